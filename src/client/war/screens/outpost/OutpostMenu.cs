/*
 * Frames the outpost's tabs with a head, a tab bar and a badge that counts undeployed marches.
 * OnPush turns its parameter into an OutpostVisit, adjusts it to the phase of the war and hands
 * the same visit to the base and to the tab control. From then on updates, drawing, the back
 * button and notifications are passed down to the tabs. The menu also listens for changes of the
 * war's status from OnPush until OnPopOver or OnDestroy, to show or hide the badge.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's outpost, wherever he is: who stands there, and who marches.</summary>
public sealed class OutpostMenu : WYXMenu
{
    private const int TopFrame = 132, Width = 640;

    public MenuHead menuHeadTemplate = null!;
    public NotifyBug undeployedMarchesCntBug = null!;
    public TabControl tabControl = null!;

    private MenuHead? menuHead;

    public override void Init()
    {
        base.Init();
        canBeBottom = true;
        // The head is a copy of the template, kept as long as it is alive; OnPopOver destroys it,
        // and the next Init then makes a new one.
        if (menuHead is not { Alive: true }) menuHead = Copies.Of(menuHeadTemplate);
        menuHead.Init();
        menuHead.setTitle(Datas.getArString("AVA.Outpost_title"));
        menuHead.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_OUTPOST);
        tabControl.Init();
        tabControl.toolBar.styles = null;       // all tabs look alike
        tabControl.toolBar.ToMainTabTexture();
        undeployedMarchesCntBug.setBackground("task_list_number_bottom", TextureType.DECORATION);
    }

    /// <summary>Takes an <see cref="OutpostVisit"/>, or nothing. The pages get it, too.</summary>
    public override void OnPush(object? param)
    {
        var visit = param as OutpostVisit ?? new();
        var phase = GameMain.Ava.Event.CurStatus;
        // Outside the battle each visit deploys, whatever the caller asked; during Combat the
        // caller's own value stays. The with expression makes a changed copy, so the caller's
        // visit isn't touched.
        if (phase != AvaEvent.AvaStatus.Combat) visit = visit with { Deploys = true };
        base.OnPush(visit);
        frameTop?.rect = new(0, TopFrame, Width, 46);
        bgStartY = (int)tabControl.rect.Y;
        // Built in the order of Items from the kind of each page, so names and pages stay matched
        // if the pages are put in another order.
        tabControl.ToolBarNames = [.. tabControl.Items.Select(page => Datas.getArString(NameOf(TabOf(page), visit.Deploys)))];
        tabControl.OnPush(visit);
        PlaceBadge();
        ShowBadge(phase);
        if (visit.Tab is { } tab) SwitchTab(tab);
        if (visit.BackButton is { } motif) menuHead?.setBackButtonMotif(motif);
        // Taken off first, so that a second push without a pop between them doesn't leave the
        // handler registered twice.
        Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        Game.Event.RegisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
    }

    /// <summary>
    /// A page of any other kind, or null, counts as Detail, so IndexOf(Detail) finds the first page
    /// that isn't one of the three named here.
    /// </summary>
    private static OutpostTab TabOf(TabContentUIObject? page) => page switch
    {
        OutpostTabMyTroops => OutpostTab.Troop,
        OutpostTabTroopsMovement => OutpostTab.Movement,
        OutpostTabInventory => OutpostTab.Inventory,
        _ => OutpostTab.Detail,
    };

    private static string NameOf(OutpostTab tab, bool deploys) => tab switch
    {
        OutpostTab.Troop => "AVA.Outpost_mytroopstitle",
        OutpostTab.Movement => deploys ? "AVA.Outpost_deploytroopstitle" : "AVA.Outpost_troopsmovementtitle",
        OutpostTab.Inventory => "AVA.Outpost_itemtitle",
        _ => "AVA.Outpost_detailstitle",
    };

    private int IndexOf(OutpostTab tab) => Array.FindIndex(tabControl.Items, page => TabOf(page) == tab);

    public void SwitchTab(OutpostTab tab)
    {
        // A tab without a page gives -1 and leaves the selection as it is.
        if (IndexOf(tab) is >= 0 and var index) tabControl.toolBar.selectedIndex = index;
    }

    public OutpostTabInventory? GetInventoryTab() => Array.Find(tabControl.Items, page => page is OutpostTabInventory) as OutpostTabInventory;

    /// <summary>Hangs the badge on the corner of the tab where troops are sent.</summary>
    private void PlaceBadge()
    {
        var (bar, count) = (tabControl.rect, tabControl.Items.Length);
        // Takes a gap of 2 between tabs off the bar and shares out the rest: 640 wide with 4 tabs
        // gives (640 - 8 + 2) / 4 = 158, the fraction cut off. Items must not be empty, for count
        // is the divisor.
        var width = ((int)bar.Width - 2 * count + 2) / count;
        var badge = undeployedMarchesCntBug.rect;
        // The badge's right edge goes 8 beyond the right end of the Movement tab, and its top 8
        // above the bar. With that tab at index 1, a width of 158 and a badge of 30, X is bar.X +
        // 316 - 30 + 8 = bar.X + 294.
        undeployedMarchesCntBug.rect = badge with { X = bar.X + (IndexOf(OutpostTab.Movement) + 1) * width - badge.Width + 8, Y = bar.Y - 8 };
    }

    private void ShowBadge(AvaEvent.AvaStatus phase) => undeployedMarchesCntBug.SetVisible(phase == AvaEvent.AvaStatus.Prepare);

    private void OnAvaStatusChanged(object? sender, GameEventArgs args)
    {
        // Uses the status the event carries and doesn't ask the war for it.
        if (args is AvaStatusEventArgs told) ShowBadge(told.Status);
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        // The count is taken over even while the badge is hidden, so it is right when Prepare
        // begins. The tabs get the notification in any case.
        if (type == Constant.Notice.AvaOutpostUpdateUndeployedAmount && body is int count) undeployedMarchesCntBug.SetCnt(count);
        tabControl.SendNotification(type, body);
    }

    public override bool OnBackButton() => tabControl.OnBackButton();

    public override void FixedStep()
    {
        base.FixedStep();
        tabControl.FixedStep();
    }

    public override void Update()
    {
        base.Update();
        menuHead?.Update();
        tabControl.Update();
    }

    public override void DrawBackground()
    {
        base.DrawBackground();
        menuHead?.Draw();
        frameTop?.Draw();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        tabControl.Draw();
        undeployedMarchesCntBug.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        tabControl.OnPop();
    }

    public override void OnPopOver()
    {
        Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        TryDestroy(menuHead);
        menuHead = null;
        tabControl.OnPopOver();
        base.OnPopOver();
    }

    /// <summary>Signs off from events here, too: a restart takes the menu away without closing it.</summary>
    protected override void OnDestroy()
    {
        // During a restart the Game may already be gone, and its events are reached only while it
        // is alive.
        if (Stage.Current.Has<Game>() is { Alive: true }) Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        base.OnDestroy();
    }
}
