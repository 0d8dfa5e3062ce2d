/*
 * Shows an urgent notice in a row of the middle frame and opens the notices at a click.
 * UpdateNotice compares the present urgent notice with the one kept in noticeUrgent; both it and
 * OpenNotice go through priv_changeNoticeStage for the layout. InitNotice has to run first, as it
 * wires the button.
 */
namespace Highmarch.Client;

// An urgent notice has a bar of its own while there is one.
public sealed partial class MainChrom
{
    /// <summary>
    /// Stays set after the bar is closed, so UpdateNotice finds the same SaleId and does not open
    /// it again.
    /// </summary>
    private Notice? noticeUrgent;

    private void InitNotice()
    {
        noticeUrgent = null;
        noticeIcon?.useTile = true;
        noticeIcon?.tile = TextureMgr.Instance.IconSpt.GetTile(null);
        noticeButton?.OnClick = OpenNotice;
    }

    private void UpdateNotice()
    {
        var urgent = FTEMgr.isFTERuning() ? null : ChatNotices.Instance.UrgentNotice;
        if (urgent == null)
        {
            priv_changeNoticeStage(false);
            buffObj?.SetDisabled(false);
        }
        else if (noticeUrgent?.SaleId != urgent.SaleId)
        {
            noticeUrgent = urgent;
            noticeRow?.txt = urgent.Title;
            noticeIcon?.TileName = urgent.Image;
            priv_changeNoticeStage(true);
        }
    }

    /// <summary>Where the second layout shows the time, the notice takes its place.</summary>
    private void priv_changeNoticeStage(bool show)
    {
        noticeRow?.SetVisible(show);
        noticeIcon?.SetVisible(show);
        noticeButton?.SetVisible(show);
        if (m_middelFrame == null || m_noticeBar == null) return;
        var (row, height) = (m_middelFrame.Row(0), show ? m_noticeBar.Height.Value : 0);
        if (timeBarHeight != 0) m_timeBar!.Row(0).Value = show ? 0 : (uint)timeBarHeight;
        // A row that already has this height ends here, so repeated calls ask for no new layout.
        if (row.Value == height) return;
        m_middelFrame.AddItem(show ? m_noticeBar : null, 0, 0);
        row.Value = height;
        m_needResort = m_needRevisite = true;
    }

    private void OpenNotice()
    {
        priv_changeNoticeStage(false);
        if (noticeUrgent != null && ChatNotices.Instance.GetNoticesList() is { Count: > 0 }) Open("ChatRotator", noticeUrgent, Zoom, noticeButton);
        buffObj?.SetDisabled(false);
    }
}
