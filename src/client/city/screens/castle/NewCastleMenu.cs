/*
 * Holds the five tabs of the castle and passes data, time, drawing and notices on to them. OnPush
 * takes the building and the first tab, then fills that tab; later changes of tab come through
 * SwitchTab, and both use Fill. curUI is the page that is drawn, while Update and FixedStep go by
 * the toolbar's index, so the two must agree. g_buildInfor is the castle shown, and UpdateData is
 * the way to replace it while the menu is open.
 */
namespace Highmarch.Client;

/// <summary>The castle: its building, the overview of the city, its wild land, its defence and its dress.</summary>
public sealed class NewCastleMenu : HeadedMenu
{
    /// <summary>
    /// The four tab numbers are places in tabUI and in the toolbar's captions; the building's own
    /// page is 0. A new tab needs the same place in all of them.
    /// </summary>
    private const int ContentY = 145, UsualContentY = 150, Overview = 1, Conquests = 2, Defence = 3, Skins = 4;

    public ToolBar toolBar = null!;
    public ConquerContent conquerContent = null!;
    public StandardBuildingContent standardBuildingContent = null!;
    public OverviewContent overviewContent = null!;
    public CastleDefenseContent defenseContent = null!;
    public NewCastleDefenseContent new_defenseContent = null!;
    public SkinContent skinContent = null!;

    private UIObject[] tabUI = [];
    private UIObject? curUI;
    private Building.BuildingInfo? g_buildInfor;
    /// <summary>
    /// Changes only when the player picks the overview or the conquests; the back key's choice of
    /// navigator reads it.
    /// </summary>
    private int mCurrentIndex;

    private static bool HidesTroops => GameMain.Instance.IsHideTroopLimitServer();

    public override void Init()
    {
        base.Init();
        toolBar.Init();
        toolBar.selectedIndex = 0;
        toolBar.indexChangedFunc = SwitchTab;
        conquerContent.Init();
        standardBuildingContent.Init();
        overviewContent.Init();
        defenseContent.Init();
        new_defenseContent.Init();
        skinContent.Init();
        // The defence page is picked once, here, by the kind of server. Both are set up
        // beforehand, so either can take the place.
        tabUI = [standardBuildingContent, overviewContent, conquerContent, HidesTroops ? new_defenseContent : defenseContent, skinContent];
        curUI = tabUI[0];
    }

    private void SwitchTab(int index)
    {
        // Must come before Fill, which casts curUI to the defence page that it fills.
        curUI = tabUI[index];
        Fill(index);
        if (index is Overview or Conquests) mCurrentIndex = index;
        if (index == Skins) skinContent.SetData();
    }

    private void Fill(int index)
    {
        // The building's own page names no place, the conquests name "wild", and the other tabs
        // name the palace.
        ShowPlace(index switch { 0 => null, Conquests => "wild", _ => Constant.Building.PALACE });
        if (index == Overview) overviewContent.setData();
        else if (index == Conquests) conquerContent.setData(g_buildInfor);
        else if (index == Defence && HidesTroops) (curUI as NewCastleDefenseContent)?.SetData();
        else if (index == Defence) (curUI as CastleDefenseContent)?.SetData();
    }

    /// <summary>The castle itself, or a <see cref="BuildingPage"/>.</summary>
    public override void OnPush(object? param)
    {
        var castle = param as Building.BuildingInfo;
        // A bare building opens on the first tab; a BuildingPage brings its own. Any other
        // parameter leaves both the castle and the tab as they were.
        if (castle != null) (g_buildInfor, toolBar.selectedIndex) = (castle, 0);
        else if (param is BuildingPage page) (g_buildInfor, toolBar.selectedIndex) = (page.Info, page.Tab);
        // The base gets the building itself, even when the parameter was a BuildingPage.
        base.OnPush(g_buildInfor);
        // The captions stand in the same order as tabUI.
        toolBar.toolbarStrings =
        [
            Datas.getArString("Common.Details"), Datas.getArString("Common.Overview"), Datas.getArString("Common.Conquests"),
            Datas.getArString(HidesTroops ? "OpenPalace.button_Hide" : "SelectiveDefense.DefenseTab"), Datas.getArString("CastleSkin.Skin"),
        ];
        frameTop?.rect.Y = 130;
        // The building page sits at 145 while this menu is open; OnPop sets it to 150.
        standardBuildingContent.rect.Y = ContentY;
        // Comes before Fill, so that the head and the building page are up to date when the
        // opening tab is filled.
        UpdateData(g_buildInfor);
        curUI = tabUI[toolBar.selectedIndex];
        Fill(toolBar.selectedIndex);
        if (g_buildInfor != null) SoundMgr.Instance.PlayOpenBuildMenu(g_buildInfor.typeId);
    }

    public void OpenInGameHelp() => standardBuildingContent.OpenInGameHelp();

    public void UpdateData(object? buildingInfo)
    {
        // Anything but a BuildingInfo, null included, clears the castle. Fill then passes null to
        // the conquests, which keep the one they had.
        g_buildInfor = buildingInfo as Building.BuildingInfo;
        menuHead?.ShowBuilding(g_buildInfor, Datas.getArString("ModalTitle.Castle"));
        standardBuildingContent.UpdateData(g_buildInfor);
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.PREVIOUS_PROGRESS_COMPLETE: standardBuildingContent.setWaitingFlagTrue(); break;
            case Constant.Notice.BUILDING_PROGRESS_COMPLETE: handleComplete(body as BuildingQueueMgr.QueueElement); break;
            case "speed_wilder_ok": handleColddownSpeedup(body); break;
            // Asks for the tiles anew only while they are on view; at other times the notice is
            // passed over, since opening the tab asks for them anyway.
            case Constant.Notice.WILDSLOTS_UPDATE when curUI == conquerContent: conquerContent.setData(null); break;
            case "ChangeCity": MenuMgr.Instance.PopMenu("NewCastleMenu"); break;
        }
        // Runs after the switch, so a defence page on view also gets the notices handled above.
        // While another tab is shown, neither defence page hears of them.
        if (curUI is not (CastleDefenseContent or NewCastleDefenseContent)) return;
        if (HidesTroops) new_defenseContent.HandleNotification(type, body);
        else defenseContent.HandleNotification(type, body);
    }

    /// <summary>
    /// UpdateData goes along as the callback through which the finished work can bring in the new
    /// state of the building.
    /// </summary>
    private void handleComplete(BuildingQueueMgr.QueueElement? element) => this.FollowWork(g_buildInfor, element, UpdateData);

    private void handleColddownSpeedup(object? tileId) => conquerContent.updateConquerItem(_Global.INT32(tileId));

    /// <summary>The back key leaves a page of details before it leaves the castle.</summary>
    public override NavigatorController? getmyNacigator() => curUI == overviewContent && mCurrentIndex == Overview ? overviewContent.navigatorController : null;

    /// <summary>The back key leaves the items of a dress first, as their own button does.</summary>
    public override bool OnBackButton() => curUI == skinContent && skinContent.LeaveItems() || base.OnBackButton();

    public override void Update()
    {
        base.Update();
        // Only the chosen tab gets time; the others stand still until they are picked.
        tabUI[toolBar.selectedIndex].Update();
    }

    /// <summary>Moves the pages that slide within a tab.</summary>
    public override void FixedStep()
    {
        base.FixedStep();
        tabUI[toolBar.selectedIndex].FixedStep();
    }

    public override void DrawItem()
    {
        curUI?.DrawNow();
        frameTop?.Draw();
        toolBar.Draw();
    }

    public override void OnPop()
    {
        // Brings the overview back from its details, so that it does not reopen on one of them.
        overviewContent.onPop();
        standardBuildingContent.rect.Y = UsualContentY;
        base.OnPop();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // The lists are emptied here, after the base has finished, and not in OnPop.
        conquerContent.Clear();
        standardBuildingContent.Clear();
        defenseContent.Clear();
        skinContent.Clear();
    }
}
