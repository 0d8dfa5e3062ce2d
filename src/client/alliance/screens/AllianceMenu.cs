/*
 * Holds the alliance's pages and shows those that fit the player's standing. OnPush resets
 * everything and asks for the alliance; until the answer comes as a notification, curUI is null
 * and no page is drawn. allianceInfoLoaded then fills tabUI, with info2 first for members and
 * info1 for everyone else. The toolbar picks from tabUI through indexChangedFunc, and drawing,
 * updates and the back button go to curUI.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The alliance's screen. Who belongs to none can look for one or found his own; members get four tabs.</summary>
public sealed class AllianceMenu : WYXMenu
{
    /// <summary>
    /// Where the background starts: lower when the toolbar needs room above it. The tab numbers
    /// must match the order of captions, as they also index tabUI.
    /// </summary>
    private const int TabsY = 132, NoTabsY = 70, MembersTab = 1, AlliancesTabIndex = 2, WallTab = 3;
    private static readonly string[] captions = ["Common.Info", "Alliance.Members", "Common.Alliances", "Common.AllianceWall"];

    public MenuHead? clone_menuHead;
    public ToolBar toolBar = null!;
    public AllianceInfo1 info1 = null!;
    public AllianceInfo2 info2 = null!;
    public AllianceMembers tab_member = null!;
    public AlliancesTab tab_alliances = null!;
    public AllianceReportTab? tab_report;

    /// <summary>
    /// One page for each toolbar tab, whereas Tabs holds all five. Slot 0 changes between info1 and
    /// info2 when the player joins or leaves an alliance.
    /// </summary>
    private readonly BaseAllianceTab?[] tabUI = new BaseAllianceTab?[captions.Length];
    private MenuHead? menuHead;
    private BaseAllianceTab? curUI;
    private int tabIndex;
    private bool bgDrawable, isFromAllianceBossSlot;
    private string submenuOfInforMenu = "";

    /// <summary>The player has just founded his alliance.</summary>
    private static bool IsNew { get => Stage.Current.One<Founding>().Fresh; set => Stage.Current.One<Founding>().Fresh = value; }

    /// <summary>
    /// Lives with the current Stage and not with the menu, so the flag can be set without an
    /// instance of the menu.
    /// </summary>
    private sealed class Founding
    {
        public bool Fresh;
    }

    private BaseAllianceTab[] Tabs => [info1, info2, tab_member, tab_alliances, tab_report!];

    public override void Init()
    {
        base.Init();
        // OnPopOver destroys the head, so a new copy is made here; one still alive is used again.
        if (menuHead is not { Alive: true } && clone_menuHead != null) menuHead = Copies.Of(clone_menuHead);
        menuHead?.Init();
        menuHead?.SetVisible(true);
        toolBar.Init();
        toolBar.toolbarStrings = [.. captions.Select(Datas.getArString)];
        toolBar.rect.Width = 600;
        foreach (var tab in Tabs)
        {
            tab.Init();
            tab.setMenuHead(menuHead);
        }
        toolBar.SelectTab(0);
        toolBar.indexChangedFunc = indexChangedFunc;
    }

    public override void KeepWords()
    {
        info1.KeepWords();
        tab_report?.wallCon?.KeepWords();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Callers may pass a full AllianceVisit or just a number, which is taken as the embassy's
        // level. A negative level means it is looked up in the current city.
        var visit = param as AllianceVisit ?? new(_Global.INT32(param));
        (var embassies, submenuOfInforMenu, isFromAllianceBossSlot) = (visit.Embassies, visit.Submenu, visit.IsFromDungeon);
        ShowCommon(true);
        menuHead?.setTitle(Datas.getArString("ModalTitle.Alliance"));
        Alliance.Instance.reqAllianceInfo();

        info1.setEmbassLevel(embassies < 0 ? Building.Instance.getMaxLevelForType(Constant.Building.EMBASSY, GameMain.Instance.getCurCityId()) : embassies);
        info1.SetVisible(false);
        info2.SetVisible(false);
        foreach (var tab in Tabs) tab.showRoot();
        toolBar.SelectTab(0);
        // ShowCommon has just shown the toolbar; it is hidden again until it is known that the
        // player has an alliance.
        toolBar.SetVisible(false);
        (curUI, tabIndex) = (null, 0);
        SetTop(NoTabsY);
    }

    /// <summary>The create page has founded an alliance: its terms are asked for as soon as it is known.</summary>
    public static void OnCreateNewAllianceOK() => IsNew = true;

    public void SetBgDrawAble(bool flag) => bgDrawable = flag;

    /// <summary>A page that takes the whole screen hides what is common to all.</summary>
    public void ShowCommon(bool shown)
    {
        bgDrawable = shown;
        toolBar.SetVisible(shown);
        frameTop?.visible = shown;
    }

    /// <summary>Shows what fits: the tabs of a member, or the way into an alliance.</summary>
    private void allianceInfoLoaded()
    {
        // An emblem notice leads here too and may come before the alliance's data.
        if (!Alliance.Instance.hasGetAllianceInfo) return;
        if (Alliance.Instance.myAlliance is { allianceId: not 0 } alliance)
        {
            // An alliance id of 0 counts as none. The toolbar stays hidden while info2 has its
            // full-screen page for friends and enemies on top, since a reload may arrive in the
            // middle of that.
            toolBar.SetVisible(!info2.IsDipSetAsTopUI());
            (tabUI[0], tabUI[MembersTab], tabUI[AlliancesTabIndex], tabUI[WallTab]) = (info2, tab_member, tab_alliances, tab_report);
            info2.SetVisible(true);
            SetTop(TabsY);
            info2.showAllianceInfo(alliance);
            tab_member.leadCon.showLeaders();
            if (IsNew)
            {
                // Cleared before the popup opens, as this method runs again with each reload and
                // the terms should be asked for only once.
                IsNew = false;
                MenuMgr.Instance.PushMenu("AllianceConditionPopup", alliance, "trans_zoomComp");
            }
        }
        else
        {
            if (info2.IsDipSetAsTopUI()) info2.menuLeftHandler();       // he was put out while he chose friends and enemies
            SetTop(NoTabsY);
            toolBar.SetVisible(false);
            // Back to the first tab, because a player who was put out may have been on one that
            // only members have.
            toolBar.SelectTab(0);
            tabIndex = 0;
            tabUI[0] = info1;
            info1.SetVisible(true);
            info1.pushSubmenu(submenuOfInforMenu switch { "createAlli" => AllianceInfo1.Create, "joinAlli" => AllianceInfo1.Join, _ => null });
            // The wish to create or join holds for the first answer only; a later reload would
            // otherwise open that page again.
            submenuOfInforMenu = "";
        }
        // Compares pages, not indexes: after leaving an alliance the index may still be 0, yet
        // slot 0 now holds info1 instead of info2. A reload that changes nothing leaves the open
        // page alone.
        if (curUI == tabUI[tabIndex]) return;
        curUI = tabUI[tabIndex];
        ShowScenery();
    }

    private void SetTop(int y)
    {
        bgStartY = y;
        // The frame sits one above the background's start, at 131 with tabs and at 69 without.
        frameTop?.rect.Y = y - 1;
    }

    private void indexChangedFunc(int index)
    {
        (tabIndex, curUI) = (index, tabUI[index]);
        // Closes the keyboard of the page being left, including the wall's own input box, before
        // the new page loads its data.
        InputText.closeActiveInput();
        tab_report?.wallCon?.InputBoxKeyboard_OnOut();
        bgMiddleBodyPic = BackgroundTile(index == WallTab ? "ui_paper_bottomSystem" : "ui_bg_wood");
        ShowScenery();
        if (index == MembersTab) tab_member.showMembers();
        else if (index == AlliancesTabIndex) tab_alliances.showAllianceList();
        else if (index == WallTab)
        {
            tab_report?.wallCon?.getWallContext();
            tab_report?.showWall();
        }
    }

    /// <summary>Shows the embassy's picture, for which only the short page of players without an alliance has room.</summary>
    private void ShowScenery() => ShowPlace(curUI == info1 ? Constant.Building.EMBASSY : null);

    /// <summary>
    /// The members' tab gets each notification first, as its ranking waits for answers there. A
    /// promotion reloads the member list only while that tab is open.
    /// </summary>
    public override void handleNotification(string? type, object? body)
    {
        tab_member.handleNotification(type, body);
        switch (type)
        {
            case Constant.Notice.ALLIANCE_INFO_LOADED or Constant.Notice.ALLIANCE_EMBLEM_CHANGED: allianceInfoLoaded(); break;
            case Constant.Notice.ALLIANCE_MEMBER_PROMOTE when curUI == tab_member: tab_member.UpdateMemberItems(); break;
            case "AllianceRankSelect_0": Rank(Constant.AllianceRankType.LEVEL); break;
            case "AllianceRankSelect_1": Rank(Constant.AllianceRankType.LEAGUE); break;
            case "AllianceRankSelect_2": Rank(Constant.AllianceRankType.MIGHT); break;
        }
    }

    private void Rank(string type)
    {
        // Stored before the refresh, so the list is asked for by the new order. Both the page for
        // players without an alliance and the alliances' tab use this one setting.
        Alliance.Instance.RankType = type;
        if (curUI == info1) info1.UpdateAllianceRankList();
        else tab_alliances.showAllianceList();
    }

    public override NavigatorController? getmyNacigator() => curUI?.getmyNacigator();
    /// <summary>
    /// The base is asked only when no page is open; a page that answers false has the last word.
    /// </summary>
    public override bool OnBackButton() => curUI?.OnBackButton() ?? base.OnBackButton();
    public override void OnBack(string preMenuName) => info2.OnBack(preMenuName);

    public override void DrawBackground()
    {
        // Drawn even when bgDrawable is off, so a page that takes the whole screen still has the
        // head.
        menuHead?.Draw();
        if (bgDrawable) base.DrawBackground();
    }

    public override void DrawItem()
    {
        curUI?.Draw();
        frameTop?.Draw();
        toolBar.Draw();
    }

    /// <summary>
    /// The place is changed only when info1.IsRoot and the present scenery disagree, not on each
    /// update.
    /// </summary>
    public override void Update()
    {
        menuHead?.Update();
        // The mural belongs to the first page only.
        if (curUI == info1 && info1.IsRoot != scenery is not null) ShowPlace(info1.IsRoot ? Constant.Building.EMBASSY : null);
        curUI?.Update();
    }

    public override void FixedStep() => curUI?.FixedStep();

    public override void OnPopOver()
    {
        // The pages go back to their root here as well as in OnPush, so none stays in a subpage
        // while the menu is closed.
        foreach (var tab in Tabs) tab.showRoot();
        info1.Clear();
        info2.Clear();
        tab_member.Clear();
        tab_alliances.Clear();
        tab_report?.Clear();
        TryDestroy(menuHead);
        menuHead = null;
        // A visit that came from the dungeon asks for its state again on leaving; the flag is then
        // cleared so this happens once per visit.
        if (isFromAllianceBossSlot) PveController.Instance.ReqPveInfo();
        isFromAllianceBossSlot = false;
        base.OnPopOver();
    }
}
