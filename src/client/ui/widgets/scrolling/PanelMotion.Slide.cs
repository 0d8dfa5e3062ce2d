using Highmarch.Engine;

namespace Highmarch.Client;

// What the content does on its own once the finger has left it.
internal sealed partial class PanelMotion
{
    private const float Flick = 200, Near = 2, LeastSpeed = 200;

    private float descending;

    private void LetGo()
    {
        m_bJudge = false;
        if (Rebound()) return;
        if (autoArrange)
        {
            var page = m_fSpeed > Flick ? NextPage() : NearestPage();
            if (m_fSpeed <= Flick) m_bMoveDown = m_bMoveRight = page > m_nOffSet;
            SlideTo(page);
        }
        else if (m_fSpeed == 0) Rest();
        else
        {
            m_nSlideDest = Math.Clamp(m_nOffSet + (TowardsStart ? s_slideDist : -s_slideDist), -m_nMaxOffset, 0);
            (m_fSpeed, m_fAcceloration) = (Math.Min(FullSpeed, m_fSpeed), s_fAcceloration);
            Enter(Slide);
        }
    }

    private float NearestPage() => -MathF.Truncate((Extent * 0.5f - m_nOffSet) / Extent) * Extent;

    private float NextPage()
    {
        var page = MathF.Truncate(-m_nOffSet / Extent) + (TowardsStart ? 0 : 1);
        return KeepsPages ? Math.Clamp(-page * Extent, -m_nMaxOffset, 0) : -page * Extent;
    }

    /// <summary>The next or the previous page; beyond an end the content bounces.</summary>
    public void MovePages(int by)
    {
        m_bMoveDown = m_bMoveRight = by < 0;
        SlideTo(-(MathF.Truncate(-m_nOffSet / Extent) + by) * Extent);
    }

    private void SlideTo(float offset)
    {
        (m_nSlideDest, m_fSpeed, m_fAcceloration, m_bJudge) = (offset, FullSpeed, s_fAcceloration, true);
        Enter(Slide);
    }

    /// <summary>Turns back from beyond an end; false when the content lies within its range.</summary>
    private bool Rebound()
    {
        var atStart = m_nOffSet > 0;
        var beyond = atStart ? m_nOffSet : -m_nOffSet - m_nMaxOffset;
        if (beyond <= 0) return false;
        m_bMoveDown = m_bMoveRight = !atStart;
        SlideTo(atStart ? 0 : -m_nMaxOffset);
        (m_fSpeed, m_fAcceloration) = (Math.Min(FullSpeed, 10 * beyond), 2 * s_fAcceloration);
        return true;
    }

    public void Rest()
    {
        Stop();
        Bar?.Hide();
    }

    /// <summary>The bar tells how much is seen and where; it shrinks while the content is pulled beyond an end.</summary>
    public void PlaceBar(RectF panel, float length, bool wholeUnits)
    {
        if (Bar == null) return;
        var beyond = Math.Max(m_nOffSet, -m_nOffSet - m_nMaxOffset);
        if (beyond > 0)
        {
            if (wholeUnits) length = MathF.Truncate(length);
            length = (panel.Height - 2 * beyond) * length / panel.Height;
            if (wholeUnits) length = MathF.Truncate(length);
        }
        length = Math.Max(4, length);
        Bar.SetLength(length);
        Bar.MoveTo(panel.Width - Bar.width, (panel.Height - length) * Math.Clamp(-m_nOffSet / m_nMaxOffset, 0, 1));
        Bar.rect.Width = Bar.width;
    }

    /// <summary>Goes on towards the end, so many units a second; false when it is there.</summary>
    public bool Descend(float gap, int pace)
    {
        if (m_nOffSet <= -m_nMaxOffset) return false;
        descending += Stage.Current.Clock.Delta;
        if (descending <= gap) return true;
        m_nOffSet -= (int)(descending * pace);
        descending = 0;
        return true;
    }

    private void UpdateSlide(float time)
    {
        if (m_bTouch && m_nOffSet < 0 && m_nOffSet > -m_nMaxOffset)
        {
            Stop();
            Caught = true;
            return;
        }
        if (m_bJudge) Seek(time);
        else Roll(time);
        if (State == Slide && m_bJudge && (m_nSlideDest == 0 || m_nSlideDest == -m_nMaxOffset)) m_fSpeed = Math.Max(LeastSpeed, m_fSpeed);
    }

    private void Seek(float time)
    {
        m_fSpeed -= m_fAcceloration * time;
        var goal = m_nOffSet > 0 ? 0 : m_nOffSet < -m_nMaxOffset ? -m_nMaxOffset : m_nSlideDest;
        spring.Value = m_nOffSet;
        m_nOffSet = spring.Step(goal, smoothTime, time);
        // A page beyond an end is where it bounces, not where it rests.
        if (Math.Abs(goal - m_nOffSet) >= Near || goal > 0 || goal < -m_nMaxOffset) return;
        m_nOffSet = goal;
        Rest();
    }

    private void Roll(float time)
    {
        var rolled = m_fSpeed - time * m_fAcceloration < 0 ? m_fSpeed / m_fAcceloration : time;
        var way = m_fSpeed * rolled - 0.5f * m_fAcceloration * rolled * rolled;
        m_nOffSet += TowardsStart ? way : -way;
        m_fSpeed -= m_fAcceloration * time;
        if (m_fSpeed > 0 && m_nOffSet <= BeyondStart && m_nOffSet >= -m_nMaxOffset - BeyondEnd) return;
        if (Rebound()) return;
        if (autoArrange) m_bJudge = true;
        else Rest();
    }
}
