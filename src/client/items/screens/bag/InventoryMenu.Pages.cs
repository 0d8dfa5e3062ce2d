using Highmarch.Engine;

namespace Highmarch.Client;

// The strip of page tabs over the player's things. It is wider than the screen: two buttons turn it by a page.
public sealed partial class InventoryMenu
{
    private const int ChestPage = 5;
    private const float timeTakenDuringLerp = 0.2f;

    public ScrollList pageScrList = null!;
    public InventoryPageItem pageTemplate = null!;
    public Button l_pageLeft = null!, l_pageRight = null!;

    private (float From, float To, double Since)? slide;

    private float pagePosMax => -pageScrList.m_nMaxOffset;

    private void InitTabPage()
    {
        l_pageLeft.OnClick = OnPageLeft;
        l_pageRight.OnClick = OnPageRight;
        pageScrList.itemDelegate = this;
        pageScrList.Init(pageTemplate);
        pageScrList.SetData(Pages.Select((page, i) => new InventoryPageItem.Page(i, Datas.getArString(page.Label))).ToArray());
        pageScrList.SetOffSet(MyItems.Instance.GetMemoryTabPos());
        slide = null;
    }

    /// <summary>Where the strip stands when the tab of the shown page is seen whole, and so much on either side of it.</summary>
    private float PlaceOfTab(float around)
    {
        var tab = Page * pageScrList.colDist;
        return Math.Clamp(Math.Clamp(pageScrList.GetOffset(), around - tab, pageScrList.rect.Width - tab - pageScrList.colDist - around), pagePosMax, 0);
    }

    private void ShowTab() => pageScrList.SetOffSet(PlaceOfTab(0));

    /// <summary>The tabs beside the chosen one come into reach.</summary>
    private void SlideToTab() => SetPageListFromAndToPos(pageScrList.GetOffset(), PlaceOfTab(pageScrList.colDist / 2f));

    public void OnPageLeft() => Turn(1);
    public void OnPageRight() => Turn(-1);

    /// <summary>By as many tabs as are seen whole, so that none is passed over; a second press goes on from where the first one leads.</summary>
    private void Turn(int way)
    {
        var (tab, from) = (pageScrList.colDist, slide?.To ?? pageScrList.GetOffset());
        var place = MathF.Round(from / tab) + way * MathF.Floor(pageScrList.rect.Width / tab);
        SetPageListFromAndToPos(pageScrList.GetOffset(), Math.Clamp(place * tab, pagePosMax, 0));
    }

    public void SetPageListFromAndToPos(float from, float to) => slide = (from, to, Stage.Current.Clock.Now);

    /// <summary>The tab of the chests, while it is in sight.</summary>
    public UIObject? ChestTab => pageScrList.GetItemLists().Find(static row => row is InventoryPageItem tab && tab.GetPageType() == ChestPage);

    /// <summary>Opens the chests, with their tab in sight wherever the strip was.</summary>
    void IGuidedMenu.ShowPage(int page)
    {
        SetMyItemPageTab(ChestPage);
        ShowTab();
        ChoosePage(page);
    }

    private void UpdatePages()
    {
        if (slide is { } way)
        {
            var part = (float)Math.Min(1, (Stage.Current.Clock.Now - way.Since) / timeTakenDuringLerp);
            pageScrList.SetOffSet(way.From + (way.To - way.From) * part);
            if (part == 1) slide = null;
        }
        if (selectedTab != MyItemsTab) return;
        pageScrList.Update();
        l_pageLeft.SetVisible(pageScrList.GetOffset() < 0);
        l_pageRight.SetVisible(pageScrList.GetOffset() > pagePosMax);
    }

    private void DrawPages()
    {
        pageScrList.Draw();
        l_pageLeft.Draw();
        l_pageRight.Draw();
    }

    private void ClosePages()
    {
        MyItems.Instance.SetMemoryTabPos(pageScrList.GetOffset());
        pageScrList.Clear();
    }
}
