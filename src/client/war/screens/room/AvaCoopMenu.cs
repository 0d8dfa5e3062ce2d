/*
 * Hosts three tabs under one title bar: shared tiles, rallies and the activity log. OnTabSelected
 * puts the chosen one in currentTabContent, and FixedStep, Update and DrawItem pass on to that one
 * only. Init must come first, as it prepares the contents and sets currentTabContent; OnPush then
 * picks the tab to open, and OnPopOver closes all three contents. Notifications go to the tiles or
 * rallies only while they are current, but to the log in any case. A badge on the bar counts
 * rallies.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The war room: tiles that the alliance shares, its rallies, and what has happened.</summary>
public sealed class AvaCoopMenu : WYXMenu
{
    /// <summary>The tab that the player left last, in this run.</summary>
    private sealed class Memory
    {
        public int lastTabIndex = int.MaxValue;
    }

    private const int Tiles = 0, Rallies = 1, Log = 2, TopFrame = 132, Width = 640, Overhang = 8;

    public ToolBar titleTab = null!;
    public MenuHead menuHeadTemplate = null!;
    public AvaCoopTileShareContent share = null!;
    public AvaCoopRallyContent rally = null!;
    public AvaActivityLogTab log = null!;
    public NotifyBug notifyRally = null!;

    private MenuHead? menuHead;
    private UIObject currentTabContent = null!;

    private static Memory Last => Stage.Current.One<Memory>();

    public override void Init()
    {
        base.Init();
        canBeBottom = true;
        // A head that is still alive is used again; otherwise the template is copied. OnPopOver
        // destroys the head, so the next Init makes a new one.
        if (menuHead is not { Alive: true }) menuHead = Copies.Of(menuHeadTemplate);
        menuHead.Init();
        menuHead.SetVisible(true);
        menuHead.setTitle(Datas.getArString("AVA.coop_title"));
        menuHead.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_OUTPOST);
        share.Init();
        rally.Init();
        log.Init();
        titleTab.Init();
        titleTab.toolbarStrings = [Datas.getArString("AVA.coop_sharedinfotitle"), Datas.getArString("AVA.coop_ralllyinfotitle"), Datas.getArString("AVA.WarRoom_LogTitle")];
        titleTab.indexChangedFunc = OnTabSelected;
        titleTab.SelectTab(Tiles);
        currentTabContent = share;
        notifyRally.Init();
        notifyRally.setBackground("task_list_number_bottom", TextureType.ICON);
        var (bar, count) = (titleTab.rect, titleTab.toolbarStrings.Length);
        // Puts the badge's right edge 8 past the end of the second tab. For a bar 640 wide with 3
        // tabs, (640 - 6 + 2) / 3 = 212 per tab, so the edge lies at bar.X + 424 + 8.
        notifyRally.setXY(bar.X + 2 * (((int)bar.Width - 2 * count + 2) / count) - notifyRally.rect.Width + Overhang, bar.Y - Overhang);
    }

    /// <summary>True leads to the rallies; else the last tab opens again.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        frameTop?.rect = new(0, TopFrame, Width, 46);
        bgStartY = (int)titleTab.rect.Y;
        log.OnPush();
        notifyRally.SetCnt(GameMain.Ava.March.GetRallyAttackList().Count);      // until the list tells which have room
        if (param is true) titleTab.selectedIndex = Rallies;
        else if (Last.lastTabIndex != int.MaxValue) titleTab.selectedIndex = Last.lastTabIndex;
        // The badge needs the list of rallies on the other tabs too. For the rallies tab the same
        // request is made by OnTabSelected through rally.RequestAndInitData.
        if (titleTab.selectedIndex != Rallies) GameMain.Ava.RallyShare.RefreshRallyList();
    }

    public override void OnPushOver()
    {
        base.OnPushOver();
        share.RequestAndInitData();
    }

    /// <summary>The tiles may have other holders since a march from here was planned.</summary>
    public override void OnBack(string preMenuName)
    {
        base.OnBack(preMenuName);
        if (currentTabContent == share) share.LookAgain();
    }

    private void OnTabSelected(int index)
    {
        switch (index)
        {
            case Log: currentTabContent = log; break;
            case Rallies:
                currentTabContent = rally;
                rally.RequestAndInitData();
                break;
            case Tiles:
                currentTabContent = share;
                share.RequestAndInitData();
                break;
            // Thrown before lastTabIndex is written, so an index without a tab is not remembered.
            default: throw new ArgumentException("Invalid tab index: " + _Global.GetString(index));
        }
        Last.lastTabIndex = index;
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (currentTabContent == share) share.HandleNotification(type);
        else if (currentTabContent == rally) rally.HandleNotification(type, body);
        log.HandleNotification(type, body);     // nothing else brings its lines when the player turns to it
        // Only rallies with a free slot count: one with 3 of 5 slots taken does, one with 5 of 5
        // does not.
        if (type == Constant.Notice.AvaCoopRallyListRefreshed) notifyRally.SetCnt(GameMain.Ava.RallyShare.Summary.Count(call => call.CurMarchSlotCnt < call.MaxMarchSlotCnt));
    }

    /// <summary>
    /// True only when the rallies used the press themselves, such as to close an open detail.
    /// </summary>
    public override bool OnBackButton() => currentTabContent == rally && rally.OnBackButton();

    public override void FixedStep()
    {
        base.FixedStep();
        currentTabContent.FixedStep();
    }

    public override void Update()
    {
        base.Update();
        menuHead?.Update();
        // The log tab relies on this being called for the current content alone: its Update marks
        // it as seen.
        currentTabContent.Update();
    }

    public override void DrawTitle() => menuHead?.Draw();

    public override void DrawItem()
    {
        base.DrawItem();
        currentTabContent.Draw();
        // The order matters: the frame covers the edge of the content, the tabs lie on the frame
        // and the badge on the tabs.
        frameTop?.Draw();
        titleTab.Draw();
        notifyRally.Draw();
    }

    public override void OnPopOver()
    {
        TryDestroy(menuHead);
        menuHead = null;
        share.OnPopOver();
        rally.OnPopOver();
        log.OnPopOver();
        base.OnPopOver();
    }
}
