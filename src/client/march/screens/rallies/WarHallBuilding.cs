/*
 * Joins a building menu with the alliance's rallies on tab 1, where a page stack has the list at
 * its root and one rally's page above it. OnPush asks RallyController for the list and a tap asks
 * for one rally's details; notifications then refill the list or push the page. The field
 * refreshed marks a request that was made for the open page without a tap, so that its answer
 * doesn't bring back a page the player has left.
 */
namespace Highmarch.Client;

/// <summary>The war hall: the building, and the rallies of the player's alliance, which he can join.</summary>
public sealed class WarHallBuilding : BuildingMenu, IEventHandler
{
    private const int Rallies = 1;

    public ScrollList rallyPanel = null!;
    public RallyAttackItem rallyAttackItem = null!;
    public RallyDetailedInfo rallyDetailedInfo = null!;
    public Label blankTip = null!;

    private readonly NavigatorController nc = new();
    /// <summary>The rally whose page is being brought up to date; -1 for none. The player may go back meanwhile.</summary>
    private int refreshed = -1;

    public override void Init()
    {
        base.Init();
        buildingContent?.HideDestroyAndDeconstructBtn();
        toolBar.ToMainTabTexture();
        toolBar.toolbarStrings = [Datas.getArString("Bulding.Warhall"), Datas.getArString("WarHall.Rally")];
        blankTip.txt = Datas.getArString("WarHall.Quiet");
        rallyPanel.Init(rallyAttackItem);
        rallyPanel.itemDelegate = this;
        nc.clear();
        nc.Init();
        nc.push(rallyPanel);
        rallyDetailedInfo.Init(nc, Locate);
    }

    /// <summary>The building, or a <see cref="BuildingPage"/>.</summary>
    public override void OnPush(object? param)
    {
        var page = param as BuildingPage;
        nc.pop2Root();
        refreshed = -1;
        // The base is given the building's info itself, so a BuildingPage is unwrapped first.
        base.OnPush(page == null ? param : page.Info);
        if (page?.Tab == Rallies)
        {
            Open(Rallies);
            menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        }
        // Shows the rallies known so far, so the list isn't blank while the request below is on
        // its way.
        ShowRallies();
        rallyPanel.ResetPos();
        RallyController.instance.getRallList();
    }

    /// <summary>Whoever has no war hall joins rallies, too: then the first page tells of the building, and offers nothing.</summary>
    public override void UpdateData(object? param)
    {
        // A negative slotId marks a city without the building. The info is changed before the base
        // reads it, and the title is set afterwards so that the base can't replace it.
        var absent = param is Building.BuildingInfo { slotId: < 0 } info ? info : null;
        if (absent != null) (absent.isTopLevel, absent.nextLevel_description) = (true, Datas.getArString("WarHall.None"));
        base.UpdateData(param);
        if (absent != null) menuHead?.setTitle(absent.buildName);
    }

    private void ShowRallies() => rallyPanel.SetData(RallyController.instance.GetRallyList());

    private void Locate(int x, int y)
    {
        MenuMgr.Instance.pop2Menu("MainChrom");         // the alliance's page may lie below
        GameMain.Instance.gotoMap(x, y);
    }

    public void handleItemAction(string action, object? param)
    {
        if (action == RallyAttackItem.Select && param is PBMsgRallySocket rally) RallyController.instance.getRallyDetailedInfo(rally.rallyId);
        else if (action == RallyAttackItem.Locate && param is (int x, int y)) Locate(x, y);
    }

    /// <summary>
    /// Gives -1 while the list is on top or no detail has been loaded, which stands for no rally in
    /// the comparisons below.
    /// </summary>
    private int ShownRally => nc.topUI == rallyDetailedInfo ? rallyDetailedInfo.detailedData?.pBMsgRallySocket.rallyId ?? -1 : -1;

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        switch (type)
        {
            case Constant.Action.RALLY_DATA_UPDATE:
                ShowRallies();
                // Only news of the open rally leads to a request. The id is stored while the
                // arguments are worked out, so it is in place even if the answer comes within the
                // call.
                if (body is PBMsgRallySocket rally && rally.rallyId == ShownRally) RallyController.instance.getRallyDetailedInfo(refreshed = rally.rallyId, quiet: true);
                break;
            case Constant.Action.RALLY_DATA_REMOVE:
                ShowRallies();
                // The page is popped only if it shows the removed rally; on the list, or on
                // another rally's page, nothing is left.
                if (_Global.INT32(body) == ShownRally) nc.pop();
                break;
            case Constant.Action.RALLY_DETAILED_INFO_PUSH when body is RallyDetailedData detail && selectedIndex == Rallies:
                // With 7 refreshed and the list back on top, 7 differs from -1, so wasLeft is true
                // and the answer is dropped. With 7 still open its page is filled anew. When no
                // refresh is pending, refreshed is -1 and the answer to a tap opens the page.
                var wasLeft = detail.pBMsgRallySocket.rallyId == refreshed && refreshed != ShownRally;
                refreshed = -1;
                if (wasLeft) break;
                rallyDetailedInfo.OnPush(detail);
                nc.push(rallyDetailedInfo);
                break;
        }
    }

    protected override void UpdatePage() => nc.u_Update();

    public override void FixedStep()
    {
        base.FixedStep();
        if (selectedIndex == Rallies) nc.u_FixedUpdate();
    }

    public override void DrawTitle()
    {
        // The base can change selectedIndex while it draws the tabs. Comparing before and after
        // catches that, so the rallies start at their list again after a change of tab.
        var before = selectedIndex;
        base.DrawTitle();
        if (selectedIndex != before) nc.pop2Root();
    }

    protected override void DrawPage()
    {
        if (nc.topUI == rallyPanel && rallyPanel.GetDataLength() == 0) blankTip.Draw();
        nc.DrawItems();
    }

    public override void OnPopOver()
    {
        nc.pop2Root();
        rallyPanel.Clear();
        rallyDetailedInfo.Clear();
        base.OnPopOver();
    }
}
