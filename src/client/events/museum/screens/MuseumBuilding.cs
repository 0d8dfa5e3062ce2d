/*
 * Runs the museum's screen: it picks the tab, fetches what belongs there and hands it to
 * EventDetail. Init asks for the tab names, while OnPush waits for the inventory before the first
 * offers are fetched, so these answers can come in any order. Each of them checks menuHead before
 * it touches the screen. Where cards exist, the scroll view takes the place of EventDetail both in
 * updating and in drawing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The museum: the building, its artifacts, and what the curators look for just now.</summary>
public sealed partial class MuseumBuilding : BuildingMenu
{
    /// <summary>
    /// Artifacts and Events are places in the tool bar, so they must match the order of the titles
    /// in ShowTitles.
    /// </summary>
    private const int Artifacts = 1, Events = 2, Pause = 10;
    private const string LastTab = "RoundPowerToolBar";

    public EventDetail eventDetail = null!;
    public GearInformationTip? tip;

    private readonly GearArmTip gearTip = new();
    private TipCycle? tipCycle;
    private HashObject[]? eventTabs, artifactTabs;
    private bool canFetch;

    private static ISettings Settings => Stage.Current.Services.Settings;
    /// <summary>
    /// Property and type share a name; C# allows this and takes Museum.Instance here as the type's
    /// static member.
    /// </summary>
    private static Museum Museum => Museum.Instance;

    /// <summary>A tip lies over the rows.</summary>
    internal bool ShowsTip => tipCycle is { IsBusy: true };

    public override void Init()
    {
        base.Init();
        eventDetail.Init();
        scrollView.Init();
        ClearArtifacts();
        // Set before OnPush opens a tab. Until canFetch is true, Fetch only empties the list and
        // shows the tabs.
        toolBar.indexChangedFunc = Fetch;
        if (tip != null)
        {
            gearTip.tip = tip;
            gearTip.Init();
            tipCycle = new(gearTip);
        }
        VeskNet.reqRoundTab(reply =>
        {
            if (menuHead == null) return;
            (eventTabs, artifactTabs) = (Tabs("event"), Tabs("artifact"));
            ShowTabs(selectedIndex);

            // The highest priority comes first; equal ones keep the server's order.
            HashObject[] Tabs(string kind) => [.. EventCenterUtils.Elements(reply.At("data", kind)).OrderByDescending(tab => _Global.INT32(tab["priority"]))];
        });
    }

    /// <param name="param">The building, or a <see cref="BuildingPage"/>.</param>
    public override void OnPush(object? param)
    {
        canFetch = false;
        var page = param as BuildingPage;
        base.OnPush(page == null ? param : page.Info);
        // A page names its tab; otherwise the one saved by OnPopOver is opened, or 0 if none was.
        Open(page?.Tab ?? Settings.Get(LastTab, 0));
        MyItems.Instance.getInventoryData(() =>
        {
            if (menuHead == null) return;
            canFetch = true;
            // Takes the tab selected by now, as the player may have changed it while the inventory
            // was loading.
            Fetch(toolBar.selectedIndex);
        });
    }

    public override void UpdateData(object? param)
    {
        base.UpdateData(param);
        ShowTitles();
    }

    private void ShowTitles() => toolBar.toolbarStrings =
        [Datas.getArString("Common.Details"), Datas.getArString("Common.Artifacts"), Datas.getArString("Common.Events") + (Museum.HasEvent ? $" ({Museum.eventNum})" : "")];

    /// <summary>Anew with each look. An answer for a tab that was left counts only in the museum's own lists.</summary>
    private void Fetch(int tab)
    {
        if (tab is not (Artifacts or Events)) return;
        // Empties the list before the tabs change, so offers of the old tab do not stand under the
        // new ones.
        eventDetail.hideSelf();
        ShowTabs(tab);
        if (!canFetch) return;
        Action<List<EventEntity>> show = offers =>
        {
            if (menuHead == null) return;
            // GetEvents may just have changed the number of events, which is part of the title.
            ShowTitles();
            if (toolBar.selectedIndex == tab) eventDetail.setDisplay(offers);
        };
        if (tab == Artifacts) Museum.GetArtifacts(show);
        else Museum.GetEvents(show);
    }

    /// <summary>The curators look for other things when a round is over. They are asked until they tell.</summary>
    protected override object?[] Now => HasGone ? [GameMain.unixtime / Pause] : [];

    /// <summary>
    /// Counts only on the events tab; a list that was not fetched yet has nothing that is gone.
    /// </summary>
    private bool HasGone => selectedIndex == Events && Museum.getOrderedEvents?.Exists(offer => offer.HasGone) == true;

    protected override void ShowNow()
    {
        // Now also changes when the last ended offer has left the list. Nothing is to be fetched
        // then, hence the second look.
        if (HasGone) Fetch(Events);
    }

    private void ShowTabs(int tab) => eventDetail.ShowTabs((tab == Artifacts ? artifactTabs : eventTabs) ?? []);

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        switch (type)
        {
            case "MutiClaimSucess": eventDetail.resetDisplay(); break;
            // Without a tip there is no tipCycle, and the message is passed over.
            case "OnShowTip" when body is Arm arm && tipCycle is { MayOpen: true }:
                gearTip.SetIsShowCompare(false);
                gearTip.ShowTip(arm);
                tipCycle.Open();
                break;
            case "CloseShowGearTip": gearTip.CloseTip(); break;
        }
    }

    protected override void UpdatePage()
    {
        // DrawPage must choose by the same condition, or the view that is drawn would not be the
        // one that is updated.
        if (cards.Count > 0) scrollView.Update();
        else eventDetail.Update();
        if (tipCycle?.Update() == true) gearTip.CloseTip();
    }

    protected override void DrawPage()
    {
        if (cards.Count > 0) scrollView.Draw();
        else eventDetail.Draw();
        // Drawn last, so that it lies over the page.
        if (tip != null) gearTip.Draw();
    }

    public override void OnPopOver()
    {
        Settings.Set(LastTab, toolBar.selectedIndex);
        eventDetail.Clear();
        ClearArtifacts();
        if (tip != null) gearTip.OnPopOver();
        base.OnPopOver();
    }
}
