/*
 * Adds two tabs to a building menu: the city's troops, and a small page stack with the march list
 * at its root and one march's page above it. refreshData refills both lists from Barracks and
 * RallyPoint when UpdateData runs or a march notice arrives, and leaves the open page when its
 * march is gone from the new list. Init has to run first, because it pushes the list that OnPush
 * and OnPopOver later return to with pop2Root.
 */
namespace Highmarch.Client;

/// <summary>The rally point: the building, the city's troops, and its marches. New ones begin here.</summary>
public sealed class RallyPointBuilding : BuildingMenu, IEventHandler
{
    private const int Troops = 1, Movements = 2;

    public Button btn_2March = null!;
    public Label bottom_Texture = null!, blankTip = null!;
    public ScrollList con2_troopScroll = null!, con3_moveScroll = null!;
    public RallyTroopItem ins_troopItem = null!;
    public RallyMoveItem ins_moveItem = null!;
    public RallyMarchInfo rmInfo = null!;

    private readonly NavigatorController nc = new();
    private List<BarracksBase.TroopInfo> tlist = [];
    private MarchVO[] mlist = [];
    /// <summary>The march whose page was opened from the list.</summary>
    private MarchVO? viewMarchVO;

    /// <summary>
    /// True while one march's page is on top; DrawItem then leaves out the button for a new march.
    /// </summary>
    private bool ShowsMarch => selectedIndex == Movements && nc.topUI == rmInfo;

    public override NavigatorController getmyNacigator() => nc;

    public override void Init()
    {
        base.Init();
        toolBar.ToMainTabTexture();
        toolBar.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString("OpenRallyPoint.MyTroops"), Datas.getArString("OpenRallyPoint.TroopMovement")];
        btn_2March.txt = Datas.getArString("OpenRallyPoint.MarchTroops");
        btn_2March.OnClick = BeginMarch;
        bottom_Texture.setBackground("tool bar_bottom", TextureType.BACKGROUND);
        con2_troopScroll.Init(ins_troopItem);
        con3_moveScroll.Init(ins_moveItem);
        con3_moveScroll.itemDelegate = this;
        nc.clear();
        nc.Init();
        nc.push(con3_moveScroll);
        // The callback gets the stack, not the page; when the list is on top the cast gives null
        // and nothing is called.
        nc.pushedFunc = (pages, _) => (pages.topUI as RallyMarchInfo)?.didShowed();
        rmInfo.Init(nc);
    }

    public override void OnPush(object? param)
    {
        // The remembered march and the page stack are reset before the base opens, so a refresh
        // from here on finds only the list.
        viewMarchVO = null;
        nc.pop2Root();
        base.OnPush(param);
        // Comes after base.OnPush, so that the page asked for beforehand has the last word on
        // which tab is open.
        if (StartPage<RallyPointBuilding>.Next.Take(out var page)) Open(page);
        con3_moveScroll.ResetPos();
    }

    public override void UpdateData(object? param)
    {
        base.UpdateData(param);
        refreshData();
    }

    /// <summary>
    /// Takes the full troop list, while ShowNow takes the one without zeros, so a kind that falls
    /// from 5 to 0 changes a value here instead of dropping out.
    /// </summary>
    protected override object?[] Now => [.. Barracks.Instance.GetTroopList().Select(troop => (object)troop.owned)];

    protected override void ShowNow() => con2_troopScroll.SetData(tlist = Barracks.Instance.GetTroopListWithOutZero());

    private void refreshData()
    {
        ShowNow();
        con3_moveScroll.SetData(mlist = RallyPoint.Instance.getMoveMentList(GameMain.Instance.getCurCityId()));
        // viewMarchVO stays set after the player goes back, hence the test of topUI. With march 12
        // open and a new list of 10 and 15, no id matches and the page is popped; if 12 is still
        // there, it stays.
        if (viewMarchVO != null && nc.topUI == rmInfo && !Array.Exists(mlist, march => march.marchId == viewMarchVO.marchId)) nc.pop();
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type is Constant.Notice.ON_MARCH_OK or Constant.Notice.MARCH_ITEM_REMOVED or Constant.Notice.SPEED_MARCH_OK
            or Constant.Notice.SPEED_WILDER_OK or Constant.Notice.PVE_SPEED_MARCH_OK)
            refreshData();
    }

    private static void BeginMarch()
    {
        // Despite its name, checkOverMarch gives true when one more march may begin. Null means
        // that no target has been chosen yet.
        if (Attack.Instance.checkOverMarch()) GameMain.Instance.SetMarchData(null);
        else Attack.TellOfOverMarch();
    }

    public void handleItemAction(string action, object? param)
    {
        // A tap while the stack is changing pages is dropped, so one page isn't pushed on top of
        // another change.
        if (action != RallyMoveItem.Next || param is not MarchVO march || !nc.isNormaState) return;
        viewMarchVO = march;
        rmInfo.showMarchInfo(march);
        nc.push(rmInfo);
    }

    protected override void UpdatePage()
    {
        if (selectedIndex == Troops) con2_troopScroll.Update();
        else nc.u_Update();
    }

    public override void FixedStep()
    {
        base.FixedStep();
        if (selectedIndex == Movements) nc.u_FixedUpdate();
    }

    public override void DrawItem()
    {
        if (selectedIndex != 0) bottom_Texture.Draw();
        base.DrawItem();
        if (!ShowsMarch) btn_2March.Draw();
    }

    protected override void DrawPage()
    {
        if (selectedIndex == Troops) con2_troopScroll.Draw();
        else nc.DrawItems();
        // The counts are those of the lists last handed to the scrolls, so tlist and mlist must be
        // set together with SetData, as ShowNow and refreshData do.
        if ((selectedIndex == Troops ? tlist.Count : mlist.Length) > 0) return;
        blankTip.txt = Datas.getArString(selectedIndex == Troops ? "March.NO_Troop" : "March.NO_MoveMent");
        blankTip.Draw();
    }

    public override void OnPopOver()
    {
        nc.pop2Root();
        con2_troopScroll.Clear();
        con3_moveScroll.Clear();
        rmInfo.Clear();
        base.OnPopOver();
    }
}
