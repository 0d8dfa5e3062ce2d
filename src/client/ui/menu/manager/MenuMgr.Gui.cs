using Highmarch.Engine;

namespace Highmarch.Client;

// Drawing and input. Menus get input only while all stand still, and only the top one does.
public sealed partial class MenuMgr
{
    /// <summary>What widgets without a style of their own look like.</summary>
    private readonly Skin mySkin = Skin.Warm();
    private readonly List<WYXMenu> drawing = [];

    /// <summary>What is drawn now can't be clicked, for something lies over it.</summary>
    internal bool DrawsCovered { get; private set; }

    public override int GuiDepth => 1;

    protected override void OnGui()
    {
        backTime += Stage.Current.Clock.Delta;
        EndAllLeft();       // also behind a loading picture: an overlay that goes brings the city's back, and the next one hides that
        if (Stage.Current.Has<GameMain>() is { NotDrawMenu: true })
        {
            AskForTop();
            return;
        }
        IsPainted = true;
        if (curTransition?.IsFin() == true) GestureManager.Instance.Draw();
        _Global.setGUIMatrix();
        var paints = UIObject.IsPaint();
        if (IsFree)
        {
            if (!paints) return;
            mainChrom?.SetVisible(true);
            mainChrom?.Draw();
            return;
        }
        commonTips?.Update();
        if (!paints && (state != State.Idle || netBlock)) return;
        Gui.Current.Skin = mySkin;
        DrawsCovered = true;
        if (paints) DrawCovered();
        DrawsCovered = !TakesInput;
        if (Top() is { } top && (paints || !DrawsCovered)) DrawMenu(top);
        DrawsCovered = false;
        if (popMenu != null) DrawMenu(popMenu);
        if (!isAvaWaitingLabelVisible) netConnectMenu?.Draw();
        commonTips?.Draw();
        if (IsStackShallow) scenceMessage?.Draw();      // it speaks of the scene, and screens lie on that
        if (!PopupMgr.Instance.getMaintanceFlag()) FTEMgr.Instance?.Draw();
        floatMessage?.Draw();           // also what is told while the first tutorial darkens all else
        if (NewFteMgr.Instance is { IsAllFteCompleted: false } guides) guides.Draw();
    }

    /// <summary>Whether the pictures of what lies on top are there. A picture of the way hides it until then.</summary>
    internal bool IsPainted { get; private set; } = true;

    private void AskForTop()
    {
        if (!UIObject.IsPaint() || Top() is not { } top) return;
        _Global.setGUIMatrix();
        Gui.Current.Skin = mySkin;
        IsPainted = Gui.Current.AskFor(Stage.Current.Density, () => DrawMenu(top));
    }

    // PERF: a screen costs half as much when the scene behind it is not drawn.
    private static bool CoversScene() => Instance is { IsFree: false, state: State.Idle } menus
        && Stage.Current.Has<GameMain>() is null or { NotDrawMenu: false }
        && menus.menuStack.FindLastIndex(static m => m.CoversScene) is >= 0 and var page && page >= menus.menuStack.FindLastIndex(static m => m.CanBeBottom);

    /// <summary>Whether tutorial, guides and error dialogs leave the input to the top menu.</summary>
    private static bool TakesInput
    {
        get
        {
            if (NewFteMgr.Instance is { IsForbidMenuEvent: true }) return false;
            return FTEMgr.Instance is { isForbiddenMenuMgrEvent: true } ? PopupMgr.Instance.getMaintanceFlag() : !ErrorMgr.Instance.IsShowError();
        }
    }

    /// <summary>The menus below the top one, from the highest that covers all others. Drawing may change the stack, so it is copied.</summary>
    private void DrawCovered()
    {
        var bottom = menuStack.FindLastIndex(static m => m.HidesBelow);
        drawing.Clear();
        for (var i = Math.Max(0, bottom); i < menuStack.Count - 1; i++) drawing.Add(menuStack[i]);
        foreach (var menu in drawing) DrawMenu(menu);
    }

    /// <summary>
    /// How much a pop-up's sheet darkens. Where several lie on each other the land below is as dark as under the darkest: each would take more of its light.
    /// </summary>
    internal float DarknessOf(PopMenuComponent host)
    {
        if (host == popMenu) return host.Dark;
        var above = (popMenu as PopMenuComponent)?.Dark ?? 0;
        for (var i = menuStack.Count - 1; i >= 0 && menuStack[i] != host; i--)
            if (menuStack[i] is PopMenuComponent other) above = Math.Max(above, other.Dark);
        return host.Dark <= above ? 0 : 1 - (1 - host.Dark) / (1 - above);
    }

    /// <summary>Shows or hides the current menu and the overlays. The city's stays hidden while a map's own stands in its place: it would take the map's taps.</summary>
    public void SetCurVisible(bool active)
    {
        curMenu?.SetVisible(active);
        getMenu("PveMainChromMenu", true)?.SetVisible(active);
        getMenu("MainChrom", true)?.SetVisible(active && !hasMenuByName("PveMainChromMenu") && !hasMenuByName("AvaMainChrome"));
    }

    /// <summary>Queues changed: all open menus look at their data again.</summary>
    public void UpdateData()
    {
        for (var i = 0; i < menuStack.Count; i++) Tell(menuStack[i], static m => m.UpdateData());
    }
}
