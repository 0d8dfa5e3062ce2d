/*
 * Holds the look of one point: its plate, its collider and the pictures hung below slotTrans. The
 * controller calls Init once and then Show with each new look, while the Add, Delete and Create
 * methods change single parts, as during a fight. They all end in Set, which finds pictures by
 * child name, so the scene itself records what is shown. slotEventType and slotStateType record
 * what the point is, and the tap handling reads them.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>A point on the map of an expedition: a plate, what stands on it, and marks above.</summary>
public sealed partial class MistExpeditionMapSlot : Component
{
    /// <summary>
    /// Names of the children below slotTrans. EventObj is only a beginning: the event type follows,
    /// as in EventObjMerchant.
    /// </summary>
    private const string EventObj = "EventObj", Flag = "Flag", Arrow = "Arrow", ChestReward = "ChestReward", BattleAnime = "BattleAnime";

    /// <summary>Carries the pictures and takes the taps.</summary>
    public SceneObject? slotTrans;
    public ITexture? map_slot_base_select_sprite, map_slot_base_select_boss_sprite, map_slot_base_inactive_sprite,
        map_slot_base_inactive_boss_sprite, map_slot_base_forbid_sprite, map_slot_base_forbid_boss_sprite;
    /// <summary>What the keys of the point's texts begin with; the number of its kind follows.</summary>
    public string LangKey_EventTipsInfoTitle = "", LangKey_EventTipsInfoDesc = "", LangKey_RandomEventTipsInfo = "";

    private MistExpeditionMapController? meMapController;
    private Sprite? slotBaseSpriteRenderer;
    private Collider? boxCollider;

    public string slotID { get; private set; } = "";
    public MistSlot Place { get; private set; }
    public bool isBossSlot => Place.IsBoss;
    public MistExpeditionMapSlotEventType slotEventType { get; private set; }
    /// <summary>
    /// Starts as Forbid, so OnClick refuses taps until a state has been set.
    /// </summary>
    public MistExpeditionMapSlotStateType slotStateType { get; private set; } = MistExpeditionMapSlotStateType.Forbid;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    protected override void OnCreate()
    {
        // A slotTrans set beforehand is kept. The object's name is the point's identity: it is
        // parsed into Place, which decides whether this is the boss's point.
        slotTrans ??= Object.Child("slot");
        slotBaseSpriteRenderer = slotTrans?.Get<Sprite>();
        boxCollider = slotTrans?.Get<Collider>();
        slotID = Object.Name;
        Place = MistSlot.Parse(slotID);
    }

    public void Init(MistExpeditionMapController ctr)
    {
        meMapController = ctr;
        // The size is multiplied where it stands, so each further call would double it again. Init
        // must run once for a point, which the controller's check of mapSlotDic sees to.
        if (isBossSlot) boxCollider?.Size *= 2;
        SetSlotState(slotStateType, false);
    }

    /// <summary>Shows how the point looks now. Only what is different changes.</summary>
    internal void Show(in MistSlotLook look)
    {
        Object.Active = look.IsShown;
        // A redraw thus ends the fight picture, even if no event has told that the fight is over.
        DeleteSlotBattleAnimeObj();
        // An empty look still records the event type, so a won point knows which reward page to
        // open though its picture is gone.
        if (look.IsEmpty || look.Event == MistExpeditionMapSlotEventType.None)
        {
            // Must come before the type changes, because the name to remove is built from the old
            // one. From Random to Merchant, the other order would look for EventObjMerchant and
            // leave EventObjRandom standing.
            DeleteSlotEventObj();
            SetSlotEventType(look.Event);
        }
        else CreateSlot(look.Event);
        Set(Flag, MistExpeditionConst.MapSlot_Flag, look.Flag);
        Set(Arrow, MistExpeditionConst.MapSlot_Select_Arrow, look.Arrow);
        Set(ChestReward, MistExpeditionConst.MapSlot_Chest_Reward, look.Reward);
        // These are the three states that IsCanClick accepts as well.
        SetSlotState(look.State, look.State is MistExpeditionMapSlotStateType.Active or MistExpeditionMapSlotStateType.Select or MistExpeditionMapSlotStateType.Uncomplete);
    }

    public void SetSlotState(MistExpeditionMapSlotStateType stateType, bool isState)
    {
        slotStateType = stateType;
        SetColliderState(isState);
        // Uncomplete shares the plate of Forbid through the last case; its arrow, flag and chest
        // tell the two apart.
        slotBaseSpriteRenderer?.Picture = stateType switch
        {
            MistExpeditionMapSlotStateType.Active or MistExpeditionMapSlotStateType.Select => isBossSlot ? map_slot_base_select_boss_sprite : map_slot_base_select_sprite,
            MistExpeditionMapSlotStateType.Inactive => isBossSlot ? map_slot_base_inactive_boss_sprite : map_slot_base_inactive_sprite,
            _ => isBossSlot ? map_slot_base_forbid_boss_sprite : map_slot_base_forbid_sprite,
        };
    }

    /// <summary>
    /// Touches the collider alone; slotStateType stays and still decides what a tap does.
    /// </summary>
    public void SetColliderState(bool isState) => boxCollider?.Enabled = isState;

    public void ActiveSlot() => SetSlotState(MistExpeditionMapSlotStateType.Active, true);
    public void InactiveSlot() => SetSlotState(MistExpeditionMapSlotStateType.Inactive, false);
    public void ForbidSlot() => SetSlotState(MistExpeditionMapSlotStateType.Forbid, false);

    public void SelectSlot()
    {
        SetSlotState(MistExpeditionMapSlotStateType.Select, true);
        AddSlotArrowObj();
    }

    /// <summary>
    /// Adds only the arrow. The flag and the chest come from Show or from their own Add methods.
    /// </summary>
    public void UncompleteSlot()
    {
        SetSlotState(MistExpeditionMapSlotStateType.Uncomplete, true);
        AddSlotArrowObj();
    }

    public void CreateSlot(MistExpeditionMapSlotEventType type)
    {
        // Both conditions are needed: after a fight the type is unchanged but the picture is gone,
        // and it has to be made again.
        if (IsHaveSlotEventObj() && type == slotEventType) return;
        DeleteSlotEventObj();
        SetSlotEventType(type);
        // None has no path, so the type is recorded and nothing is drawn.
        if (PathOf(type) is { } path) Set(EventObj + type, path, true);
    }

    public void CreateSlotByCurrentEventType() => CreateSlot(slotEventType);
    public void SetSlotEventType(MistExpeditionMapSlotEventType type) => slotEventType = type;
    public bool IsHaveSlotEventObj() => slotTrans?.Child(EventObj + slotEventType) != null;

    private static string? PathOf(MistExpeditionMapSlotEventType type) => type switch
    {
        MistExpeditionMapSlotEventType.Battle_Normal => MistExpeditionConst.MapSlot_Event_Battle_Normal,
        MistExpeditionMapSlotEventType.Battle_Elite => MistExpeditionConst.MapSlot_Event_Battle_Elite,
        MistExpeditionMapSlotEventType.Merchant => MistExpeditionConst.MapSlot_Event_Merchant,
        MistExpeditionMapSlotEventType.SupplyStation => MistExpeditionConst.MapSlot_Event_SupplyStation,
        MistExpeditionMapSlotEventType.Random => MistExpeditionConst.MapSlot_Event_Random,
        MistExpeditionMapSlotEventType.Chest => MistExpeditionConst.MapSlot_Event_Chest,
        MistExpeditionMapSlotEventType.Battle_Boss => MistExpeditionConst.MapSlot_Event_Battle_Boss,
        _ => null,
    };

    public void AddSlotFlagObj() => Set(Flag, MistExpeditionConst.MapSlot_Flag, true);
    public void AddSlotArrowObj() => Set(Arrow, MistExpeditionConst.MapSlot_Select_Arrow, true);
    public void AddSlotChestRewardObj() => Set(ChestReward, MistExpeditionConst.MapSlot_Chest_Reward, true);
    public void AddSlotBattleAnimeObj() => Set(BattleAnime, isBossSlot ? MistExpeditionConst.MapSlot_Battle_Anime_Boss : MistExpeditionConst.MapSlot_Battle_Anime, true);
    /// <summary>
    /// Removes the picture of the current type only and leaves slotEventType alone, so
    /// CreateSlotByCurrentEventType can bring it back. Set doesn't use the path when it removes.
    /// </summary>
    public void DeleteSlotEventObj() => Set(EventObj + slotEventType, "", false);
    public void DeleteSlotFlagObj() => Set(Flag, "", false);
    public void DeleteSlotArrowObj() => Set(Arrow, "", false);
    public void DeleteSlotChestRewardObj() => Set(ChestReward, "", false);
    public void DeleteSlotBattleAnimeObj() => Set(BattleAnime, "", false);

    /// <summary>
    /// Takes the pictures away but keeps type, state, plate and collider.
    /// </summary>
    public void ClearSlot()
    {
        DeleteSlotEventObj();
        DeleteSlotFlagObj();
        DeleteSlotArrowObj();
        DeleteSlotChestRewardObj();
        DeleteSlotBattleAnimeObj();
    }

    public void ShowSlot() => ClearAnd(true);
    public void HideSlot() => ClearAnd(false);

    /// <summary>
    /// Showing clears as well, so a point that appears this way is a bare plate until its pictures
    /// are added again.
    /// </summary>
    private void ClearAnd(bool isShown)
    {
        ClearSlot();
        Object.Active = isShown;
    }

    /// <summary>Adds a picture to the point, or takes it away. One that nobody has painted is left out.</summary>
    private void Set(string name, string path, bool on)
    {
        var there = slotTrans?.Child(name);
        // Nothing to do when the picture is already as wanted. Past this line, off means that it
        // exists, which is why the next line may destroy it without a check.
        if (on == (there != null)) return;
        if (!on) there!.Destroy();
        else if (TextureMgr.Instance.LoadPrefab(path)?.Copy(slotTrans) is { } made)
        {
            // The copy must bear this name, or later calls would not find it and would add
            // another.
            made.Name = name;
            made.LocalPosition = default;
            made.Active = true;
        }
    }
}
