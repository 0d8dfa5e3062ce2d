/*
 * Keeps the row of tabs in step with the offer categories and the page in front. Offsets run from
 * 0 at the left end down to the negative pagePosMax at the right. RefreshOfferPage sets these
 * bounds, Glide stores a start and a target within them, and UpdateTabs moves the row a little
 * each frame until it arrives.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The row of tabs, which glides when there are more than it has room for.
public sealed partial class OfferMenu
{
    private const int TabsInView = 4;
    private const float ToTab = 0.3f, ToEnd = 0.01f;

    public ScrollList pageScrList = null!;
    public OfferPageItem offerPageItem = null!;
    public Button l_pageLeft = null!, l_pageRight = null!;

    private List<OfferCategoryData> pageDatas = [];
    private bool _isLerping, isFirstOpen, canScroll;
    private float timeTakenDuringLerp = 0.02f, pagePosFrom, pagePosTo, pagePosMax;
    private double _timeStartedLerping;

    private void InitTabs()
    {
        l_pageLeft.OnClick = () => Glide(0, ToEnd);
        l_pageRight.OnClick = () => Glide(pagePosMax, ToEnd);
    }

    private void RefreshOfferPage()
    {
        pageDatas = PaymentOfferManager.Instance.GetOfferCategoryList();
        // While IsFollowing holds, the row stays where the player had turned it; otherwise it
        // starts at the left end.
        var turned = IsFollowing ? pageScrList.GetOffset() : 0;
        pageScrList.Clear();
        pageScrList.SetData(pageDatas);
        pagePosMax = -pageScrList.m_nMaxOffset;
        canScroll = pageDatas.Count > TabsInView;
        // Fewer tabs may have made the row shorter: with a kept offset of -300 and a new limit of
        // -200, it stops at -200.
        pageScrList.SetOffSet(canScroll ? Math.Max(turned, pagePosMax) : 0);
    }

    /// <summary>Moves the row of tabs until a page's tab is seen, and no further.</summary>
    private void BringIntoView(int page)
    {
        if (pageDatas.Count == 0) return;
        var width = pageScrList.rect.Width;
        float pitch = pageScrList.colDist, offset = pageScrList.GetOffset();
        // A page without a tab gives -1, which is raised to 0 and so means the first tab.
        var x = Math.Max(0, pageDatas.FindIndex(data => data.priority == page)) * pitch;
        // With a width of 400, a pitch of 100 and offset 0, the tab at index 5 spans 500 to 600,
        // so the row glides to 400 - 500 - 100 = -200. A tab hidden on the left is brought to the
        // left edge instead.
        if (x + offset < 0) Glide(-x, ToTab);
        else if (x + pitch + offset > width) Glide(width - x - pitch, ToTab);
    }

    private void Glide(float to, float seconds)
    {
        (pagePosFrom, pagePosTo) = (pageScrList.GetOffset(), (int)Math.Clamp(to, pagePosMax, 0));
        (_isLerping, _timeStartedLerping, timeTakenDuringLerp) = (true, Stage.Current.Clock.Now, seconds);
    }

    private void StopGlide()
    {
        _isLerping = false;
        pageScrList.SetOffSet(0);
    }

    private void UpdateTabs()
    {
        pageScrList.updateable = canScroll;
        pageScrList.Update();
        if (_isLerping)
        {
            // Half the time gives 0.5. The cap at 1 ends the glide exactly on its target, however
            // late the last frame comes.
            var part = (float)Math.Min(1, (Stage.Current.Clock.Now - _timeStartedLerping) / timeTakenDuringLerp);
            _isLerping = part < 1;
            pageScrList.SetOffSet(float.Lerp(pagePosFrom, pagePosTo, part));
        }
        // Tabs are compared with the page in front on each update, so one that was just filled,
        // and is unlit, gets its light here. Only a tab whose state differs is dressed again.
        foreach (var row in pageScrList.GetItemLists())
            if (row is OfferPageItem tab && tab.isSelected != (tab.pageData?.priority == offerPageIndex)) tab.Light(!tab.isSelected);
        var offset = pageScrList.GetOffset();
        l_pageLeft.SetVisible(canScroll && offset < 0);
        l_pageRight.SetVisible(canScroll && offset > pagePosMax);
    }

    private void DrawTabs()
    {
        pageScrList.Draw();
        l_pageLeft.Draw();
        l_pageRight.Draw();
    }
}
