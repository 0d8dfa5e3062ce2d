/*
 * Draws the points of an expedition's road, keeps their looks in step with the expedition and
 * passes taps on to them. The points are gathered once from the scene into mapSlotDic, keyed by
 * place, and all later drawing and lookups go through it. RefreshMap derives a look for each point
 * from its place, the current point and the route. While the land is in front, one event redraws
 * the road and lets the camera follow, and another swaps a point's pictures during a fight.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The land in the mist: fifteen floors of points, and on them the road that the expedition takes.</summary>
public sealed partial class MistExpeditionMapController : SlotBuildController
{
    /// <summary>Whoever stands further down the road stands nearer to the player.</summary>
    private const float Nearer = 0.2f;
    /// <summary>Half of what the camera shows from top to bottom; nobody zooms here.</summary>
    private const float Zoom = 8;

    public Camera? sceneCamera;
    /// <summary>The points stand below it, each with the name of its place.</summary>
    public SceneObject? slotPosTrans;

    private readonly Dictionary<MistSlot, MistExpeditionMapSlot> mapSlotDic = [];
    private int lastSceneLevel;
    /// <summary>
    /// True while the two handlers are registered; it keeps Hear from registering or removing them
    /// twice.
    /// </summary>
    private bool hears;

    private static readonly string[] AllPictures =
    [
        "mist_base_forbid", "mist_base_inactive", "mist_base_select", "mist_base_inactive_boss", "mist_arrow",
        "mist_point_flag", "mist_point_battle_normal", "mist_point_battle_elite", "mist_point_merchant",
        "mist_point_supplystation", "mist_point_random", "mist_point_chest", "mist_point_battle_boss",
    ];

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    protected override void OnCreate()
    {
        curCamera = sceneCamera;
        Init();
        RefreshMap();           // what stands there comes with the land
        Arrive(GameMain.MISTEXPEDITION_LEVEL, 0);
    }

    /// <summary>Has the land and all that stands on it painted while the player reads at the entrance: the clouds open soon then.</summary>
    internal static void PaintAhead()
    {
        if (TextureMgr.Instance.FindPicture("mist_land") is { } land) Painted([new Needed(land, MistPlan.Unit)], Zoom);
        // Names for which no picture is found give null, and OfType drops them.
        Painted([.. AllPictures.Select(TextureMgr.Instance.FindPicture).OfType<ITexture>()], Zoom);
    }

    protected override bool Painted(IReadOnlyCollection<Needed> pictures) => Painted(pictures, Zoom);

    /// <summary>A scene that goes for good must not be asked to draw itself.</summary>
    protected override void OnDestroy()
    {
        Hear(false);
        base.OnDestroy();
    }

    /// <summary>
    /// A place that is known already, or that has no object of its name below slotPosTrans, is
    /// skipped, so a second call neither adds a point twice nor runs its Init again.
    /// </summary>
    public void Init()
    {
        foreach (var place in MistPlan.Places)
        {
            if (mapSlotDic.ContainsKey(place) || slotPosTrans?.Child(place.ToString())?.Get<MistExpeditionMapSlot>() is not { } slot) continue;
            var at = MistPlan.At(place);
            // The plan's Y becomes the height Z, and the depth Y shrinks as the floor rises: with
            // fifteen floors, floor 1 lies at 14 * 0.2 = 2.8 and floor 15 at 0.
            slot.Object.LocalPosition = new(at.X, (MistSlot.Floors - place.Floor) * Nearer, at.Y);
            slot.Init(this);
            mapSlotDic.Add(place, slot);
        }
    }

    public override void toFront()
    {
        base.toFront();
        RefreshMap();
        ShowFloor(Expedition.Here);
        // RefreshMap has just set each collider by its point's state, and this turns them all on,
        // those of Inactive and Forbid points too. From here the checks in OnClick and IsCanClick
        // decide what a tap does, until the next refresh sets the colliders by state again.
        EnableAllMapSlotClickEvent();
        Hear(true);
    }

    public override void toBack()
    {
        base.toBack();
        Hear(false);
    }

    private void Hear(bool on)
    {
        // Without an event source hears stays as it was, so a later call can still register.
        if (on == hears || Game.Event is not { } events) return;
        hears = on;
        if (on)
        {
            events.RegisterHandler((int)EventId.MistExpeditionMapRefresh, OnEvent_MistExpeditionMapRefresh);
            events.RegisterHandler((int)EventId.MistExpeditionBattling, OnEvent_MistExpeditionBattling);
        }
        else
        {
            events.UnregisterHandler((int)EventId.MistExpeditionMapRefresh, OnEvent_MistExpeditionMapRefresh);
            events.UnregisterHandler((int)EventId.MistExpeditionBattling, OnEvent_MistExpeditionBattling);
        }
    }

    public void OnEvent_MistExpeditionMapRefresh(object? sender, GameEventArgs e)
    {
        RefreshMap();
        FollowTo(Expedition.Here);
    }

    public void OnEvent_MistExpeditionBattling(object? sender, GameEventArgs e)
    {
        if (e is MistExpeditionBattleAnimeEventArgs fight) SetSlotBattleAnimeState(Expedition.GetMapSlotIdByEventPointId(fight.EventPointId), fight.IsBattling);
    }

    /// <summary>Shows the road as it is. Points that look as before are left alone.</summary>
    public void RefreshMap()
    {
        var here = Expedition.Here;
        var state = Expedition.StateOf(here);
        // The flag marks the last point won: the current one once it is won, until then the one
        // before it.
        var flag = state.win ? here : Before();
        foreach (var (place, slot) in mapSlotDic) slot.Show(LookOf(place, here, state, flag));
    }

    /// <summary>The last point that was passed before the current one.</summary>
    private static MistSlot Before()
    {
        var route = Expedition.GetSelectedEventPointRouteList();
        // The route ends with the current point, so the one before it is second from the end: of
        // A, B, C it is B. With fewer than two points there is none, and default matches no place.
        return route.Count < 2 ? default : route[^2].Slot;
    }

    /// <summary>
    /// Floors below show just the points on the route, and floors above show all, Active where the
    /// expedition may go next. Example: the current point on floor 3 is won and its reward waits.
    /// It becomes Uncomplete with flag, arrow and chest but without its event picture, its
    /// neighbours on floor 3 vanish, and Reachable is told that the point is not passed yet.
    /// </summary>
    private static MistSlotLook LookOf(MistSlot place, MistSlot here, MistExpeditionEventPointState state, MistSlot flag)
    {
        var type = Expedition.TypeOf(place);
        var passed = state.win && state.reward;
        if (place.Floor < here.Floor) return new(Expedition.IsOnRoute(place), Flag: place == flag);
        if (here != default && place == here)
            return !state.win ? new(true, MistExpeditionMapSlotStateType.Select, type, Arrow: true)
                : passed ? new(true, Flag: true)
                : new(true, MistExpeditionMapSlotStateType.Uncomplete, type, IsEmpty: true, Flag: true, Arrow: true, Reward: true);
        // The points beside the chosen one stay visible, without event or arrow, until the fight
        // is won.
        if (place.Floor == here.Floor) return new(!state.win);
        return MistRules.Reachable(here, passed, place)
            ? new(true, MistExpeditionMapSlotStateType.Active, type, Arrow: true)
            : new(true, MistExpeditionMapSlotStateType.Inactive, type);
    }

    public override void hitSlot(Hit hit)
    {
        // The collider sits on the child that carries the pictures, so the name of the place is
        // read from its parent.
        if (hit.Object.Parent is { } holder && mapSlotDic.TryGetValue(MistSlot.Parse(holder.Name), out var slot)) slot.OnClick();
    }

    /// <summary>Taps reach the points through <see cref="hitSlot"/>.</summary>
    public void OnHitSlot(int slotId) { }

    public void SetLastSceneLevel(int level) => lastSceneLevel = level;
    /// <summary>
    /// A level other than these three, such as the expedition's own, leads back to the city.
    /// </summary>
    public int GetBackToSceneLevel() => lastSceneLevel is GameMain.CITY_SCENCE_LEVEL or GameMain.FIELD_SCENCE_LEVEL or GameMain.WORLD_SCENCE_LEVEL
        ? lastSceneLevel
        : GameMain.CITY_SCENCE_LEVEL;

    public bool IsSlotExist(string slotID) => mapSlotDic.ContainsKey(MistSlot.Parse(slotID));
    internal MistExpeditionMapSlot? Slot(string slotID) => mapSlotDic.GetValueOrDefault(MistSlot.Parse(slotID));

    public void SetMapSlotClickState(string slotName, bool isState) => Slot(slotName)?.SetColliderState(isState);
    public void EnableMapSlotClickEvent(string slotID) => SetMapSlotClickState(slotID, true);
    public void DisableMapSlotClickEvent(string slotID) => SetMapSlotClickState(slotID, false);
    public void EnableAllMapSlotClickEvent() => SetAll(true);
    public void DisableAllMapSlotClickEvent() => SetAll(false);

    private void SetAll(bool isState)
    {
        foreach (var slot in mapSlotDic.Values) slot.SetColliderState(isState);
    }

    /// <summary>
    /// The event picture goes during a fight but slotEventType stays, and that is how the same
    /// picture can be put back afterwards. The fight picture also blocks taps, since IsCanClick
    /// looks for it. An unknown slotId changes nothing.
    /// </summary>
    public void SetSlotBattleAnimeState(string slotId, bool isBattling)
    {
        if (Slot(slotId) is not { } slot) return;
        if (isBattling)
        {
            slot.AddSlotBattleAnimeObj();
            slot.DeleteSlotEventObj();
            slot.DeleteSlotArrowObj();
        }
        else
        {
            slot.CreateSlotByCurrentEventType();
            slot.AddSlotArrowObj();
            slot.DeleteSlotBattleAnimeObj();
        }
    }
}
