using Highmarch.Engine;

namespace Highmarch.Client;

// One row fades out, then the rows behind it close the gap.
public partial class ScrollList
{
    private const float Near = 4;

    private int fadeoutItemIndex;
    private float fadeoutAlpha, post_m_nOffset;
    private bool hasMovedFadeoutItem;
    /// <summary>What is left of the gap, and how the offset follows.</summary>
    private Smooth closing, following;

    private void FadeOutRow()
    {
        var gone = m_itemsList.FindIndex(row => row.isUseOutListItem());
        if (gone < 0 || m_startIndex + gone >= dataLen) return;
        (fadeoutItemIndex, fadeoutAlpha, hasMovedFadeoutItem) = (gone, 1, false);
        State = Panel_State.PANEL_LISTITEM_FADEOUT;
    }

    private void FadeOut()
    {
        var frame = Stage.Current.Clock.Delta;
        if (fadeoutAlpha > 0) fadeoutAlpha = Math.Max(0, fadeoutAlpha - frame * fadeoutSpeed);
        else if (!hasMovedFadeoutItem) TakeOut();
        else if (Close(frame)) Settle();
        else Place();
    }

    /// <summary>The rows get other places and data: there is nothing left to close up.</summary>
    private void EndRemoval()
    {
        if (State == Panel_State.PANEL_LISTITEM_FADEOUT) Settle();
    }

    /// <summary>The list stands again, over what the data have become meanwhile.</summary>
    private void Settle()
    {
        motion.Stop();
        closing = default;
        dataLen = prot_getDataCount();
        CountShown();
        AutoLayout();
        Bind(0, m_itemsList.Count);
    }

    private void TakeOut()
    {
        var scrolledAway = fadeoutItemIndex < 0 || fadeoutItemIndex >= m_itemsList.Count;
        if (dataLen < 2 || scrolledAway)
        {
            Settle();
            return;
        }
        dataLen = prot_getDataCount();
        var row = m_itemsList[fadeoutItemIndex];
        m_itemsList.RemoveAt(fadeoutItemIndex);
        m_itemsList.Add(row);
        post_m_nOffset = Math.Clamp(motion.m_nOffSet, Math.Min(0, Pitch - m_nMaxOffset), Math.Max(0, motion.m_nOffSet));
        // Only in a single column does the gap run through the whole list.
        closing = new() { Value = PerLine == 1 ? Pitch : 0 };
        following = new() { Value = motion.m_nOffSet };
        hasMovedFadeoutItem = true;
        Place();
        Bind(0, m_itemsList.Count);
        // At the list's end those above come down.
        var still = post_m_nOffset == motion.m_nOffSet ? fadeoutItemIndex : 0;
        foreach (var moving in m_itemsList.Skip(still)) moving.ComesUnderTheHand();
    }

    private bool Close(float frame)
    {
        if (closing.Step(0, moveTime, frame) < Near) closing.Value = 0;
        if (post_m_nOffset - following.Step(post_m_nOffset, moveTime, frame) < Near) following.Value = post_m_nOffset;
        motion.m_nOffSet = following.Value;
        return closing.Value == 0 && following.Value == post_m_nOffset;
    }
}
