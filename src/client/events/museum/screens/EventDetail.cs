/*
 * Filters one list of offers by the selected tab. Tabs and offers come by separate calls, ShowTabs
 * and setDisplay, in either order, and both end in ShowOffers, which works with whatever is there.
 * Changing the tab only filters the held list again and asks the server for nothing. Init has to
 * come first, as it ties the list and the tab bar together.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Offers under the tabs that the server has for them.</summary>
public sealed class EventDetail : UIObject
{
    private const int TabWidth = 150, Width = 600;

    public Label desLabel = null!, emptyBack = null!;
    public ScrollList offers = null!;
    public MuseumListItem scrollItem = null!;
    public ToolBar tabBar = null!;
    public ScrollView toolBarView = null!;
    public Button leftIcon = null!, rightIcon = null!;

    private HashObject[] tabs = [];
    private List<EventEntity>? list;

    public override void Init()
    {
        offers.Init(scrollItem);
        tabBar.Init();
        tabBar.ToSubTabTexture();
        tabBar.indexChangedFunc = _ => ShowOffers();
        toolBarView.Init();
        toolBarView.addUIObject(tabBar);
        toolBarView.AutoLayout();
        leftIcon.OnClick = toolBarView.MoveToTop;
        rightIcon.OnClick = toolBarView.MoveToBottom;
        (tabs, list) = ([], null);
        ShowOffers();
    }

    public void ShowTabs(HashObject[] tabs)
    {
        // The same array again changes nothing, so the player's tab and the scroll position
        // survive a repeated call.
        if (ReferenceEquals(this.tabs, tabs)) return;
        this.tabs = tabs;
        tabBar.toolbarStrings = [.. tabs.Select(tab => _Global.GetString(tab["tabName"]))];
        // Four tabs fill the 600 exactly and need no arrows; five make 750, and the arrows appear.
        tabBar.rect.Width = Math.Max(Width, TabWidth * tabs.Length);
        leftIcon.SetVisible(tabBar.rect.Width > Width);
        rightIcon.SetVisible(tabBar.rect.Width > Width);
        // Comes before ShowOffers, which reads the selected index to choose the offers.
        tabBar.SelectTab(0);
        toolBarView.AutoLayout();
        toolBarView.MoveToTop();
        ShowOffers();
    }

    /// <summary>Empties the list until the next offers come.</summary>
    public void hideSelf()
    {
        list = null;
        ShowOffers();
    }

    /// <summary>Shows the events of a list, which may come before their tabs do.</summary>
    public void setDisplay(List<EventEntity> list)
    {
        this.list = list;
        ShowOffers();
    }

    private void ShowOffers()
    {
        // The tab's own tabMapIndex is compared, not its place in the bar. An index past the end,
        // as before the tabs have come, gives 0.
        var tab = tabBar.selectedIndex < tabs.Length ? _Global.INT32(tabs[Math.Max(0, tabBar.selectedIndex)]["tabMapIndex"]) : 0;
        var shown = list?.Where(offer => offer.tab == tab).ToArray() ?? [];
        offers.SetData(shown);
        offers.ResetPos();
        desLabel.txt = Museum.Instance.getNoEventDes;
        // A null list means that the answer is still awaited, so the text stays hidden. It shows
        // once a list is there but has nothing for this tab, even if other tabs have offers.
        desLabel.SetVisible(list != null && shown.Length == 0);
        emptyBack.SetVisible(desLabel.isVisible());
    }

    /// <summary>The bag holds something else now: the same rows show it.</summary>
    public void resetDisplay() => offers.ForEachItem(row =>
    {
        // Each row gets its own data again; the choice of offers and the scroll position stay as
        // they are.
        row.SetRowData((row as MuseumListItem)?.data);
        return true;
    });

    public override void Update()
    {
        toolBarView.Update();
        offers.Update();
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        emptyBack.Draw();
        offers.Draw();
        toolBarView.Draw();
        desLabel.Draw();
        leftIcon.Draw();
        rightIcon.Draw();
        Gui.Current.EndGroup();
    }

    public void Clear()
    {
        offers.Clear();
        (tabs, list) = ([], null);
    }
}
