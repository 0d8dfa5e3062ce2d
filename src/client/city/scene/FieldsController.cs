/*
 * Lays out the fields of the current city and the castle in their midst. init clears the slots,
 * opens as many as the castle's level allows and fills them from the seed data;
 * onCastleLevelChanged later adds to them, with groundCnt keeping the count between the two. The
 * castle is no slot building: changeCastleDisplay swaps its picture under a holder of its own.
 * PaintAhead is static, so the city can call it before this scene exists.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The fields around the current city, with the castle seen from outside. The larger the castle, the more fields.</summary>
public sealed class FieldsController : SlotBuildController
{
    /// <summary>
    /// Lies outside 100 to 139, so the loops over the field slots never touch the castle.
    /// </summary>
    public const int CASTLE_SLOT_ID = 1000;
    internal const int FirstSlot = 100;
    private const int LastSlot = 139;

    /// <summary>Holds the castle's picture.</summary>
    public SceneObject? castle;

    /// <summary>
    /// Fields open now: they fill the slots from FirstSlot to FirstSlot + groundCnt - 1.
    /// </summary>
    private int groundCnt;

    protected override void OnCreate()
    {
        curCamera = Stage.Current.Find("fieldCamera")?.Get<Camera>();
        curCamera?.Object.Attach(null, Keep.World);
        // The plan is flat: its Y becomes the depth of the scene, and 1.9 is the height.
        castle?.LocalPosition = new(ScenePlan.Fields[CASTLE_SLOT_ID].X, 1.9f, ScenePlan.Fields[CASTLE_SLOT_ID].Y);
        // The castle is left out because it is placed by hand and gets no slot marker.
        SetMarkers(ScenePlan.Fields.Where(place => place.Key != CASTLE_SLOT_ID).ToDictionary());
        init();
        Arrive(GameMain.FIELD_SCENCE_LEVEL, GameMain.Instance.getFieldScaleFactor());
    }

    /// <summary>Has the pictures of the fields painted while the player looks at his city, so that they are there at once.</summary>
    internal static void PaintAhead()
    {
        var game = GameMain.Instance;
        // A stored zoom above 0 is raised to at least MIN_SCALE_FACTOR; 0 or less counts as none
        // and gives MAX_SCALE_FACTOR. The answer is dropped, since asking is what starts the work.
        Painted(Surroundings.Seen(game.getCurCityId(), "f"),
            (game.getFieldScaleFactor() is > 0 and var scale ? Math.Max(scale, MIN_SCALE_FACTOR) : MAX_SCALE_FACTOR) / BetweenBars);
    }

    internal override bool IsPaintedFor(int cityId) => ArePainted(Surroundings.Seen(cityId, "f"));

    protected override void OnEnable()
    {
        if (castle != null) Colour(castle, "FieldBuilding");
    }

    /// <summary>Builds the scene anew for the current city.</summary>
    public void init()
    {
        var game = GameMain.Instance;
        // Clears the whole range, not just the fields about to open: going from a city with 20
        // fields to one with 10 would otherwise leave slots 110 to 119 standing.
        for (var slot = FirstSlot; slot <= LastSlot; slot++) destroyOldBuilding(slot);
        var buildings = game.getSeed().At("buildings", "city" + game.getCurCityId());
        var busy = BuildingQueueMgr.instance.first(game.getCurCityId())?.slotId ?? -1;
        // Type 0 is the castle, whose highest level in this city decides the number.
        groundCnt = Building.CountFields(Building.Instance.getMaxLevelForType(0, game.getCurCityId()));
        for (var slot = FirstSlot; slot < FirstSlot + groundCnt; slot++)
        {
            if (buildings?["pos" + slot] is not { } record) addBuilding(slot, EmptyGround, 0);
            else if (slot == busy) addBuildingAnimation(slot, record.AsSlot.Type);
            else addBuilding(slot, record.AsSlot.Type, record.AsSlot.Level);
        }
        changeCastleDisplay(getCastleLevel(buildings));
        DressGround();
        SetLevelObjsVisible(false);
    }

    private void DressGround()
    {
        var look = 2 - GameMain.Instance.getCurCityOrder() % 2;
        if (Object.Get<Sprite>() is { } land)
        {
            land.Picture = TextureMgr.Instance.LoadTexture($"c{look}_f_1", TextureType.MAP17D3A_TILE);
            MaterialColorScheme.instance?.ApplyColorScheme(land, "FieldBackground");
        }
        Surroundings.Dress(Object, $"f{look}");
        // Removed even on weak devices, which then get no new water.
        Object.Child("water")?.Destroy();
        if (!_Global.IsLowEndProduct()) SceneSprites.Make($"w{look}_f_1", "Water", Object, "water", new(0, 1, 0))?.Add<WaterLight>();
    }

    public static int getCastleLevel(HashObject? buildings) => _Global.INT32(buildings?.At("pos0", "a1"));

    /// <summary>A larger castle opens more fields; none is ever taken away.</summary>
    public void onCastleLevelChanged(int newLevel)
    {
        changeCastleDisplay(newLevel);
        // groundCnt moves along with the loop: from 10 to a count of 13 it opens slots 110, 111
        // and 112. A smaller count ends the loop at once, so fields are kept when the level falls.
        for (var count = Building.CountFields(newLevel); groundCnt < count; groundCnt++) addBuilding(FirstSlot + groundCnt, EmptyGround, 0);
    }

    public void ReplacePlayerCitySkin() => changeCastleDisplay(Building.Instance.buildingInfo(0, 0).curLevel);

    /// <summary>The castle in its dress; without a picture the old one stays.</summary>
    public void changeCastleDisplay(int level)
    {
        if (castle == null) return;
        var skin = CitySkinDataManager.Instance.GetCurrentUseCitySkinData();
        // Must be gathered into a list before Make runs, because the new picture gets the same
        // name; a query read later would find it too and destroy it with the old ones.
        var old = castle.Children.Where(child => child.Name == Text(CASTLE_SLOT_ID)).ToList();
        var shown = skin is { isdefault: false } ? Make($"skinres_{skin.skinid}_f") : null;
        // Reached with the default skin, with none, or when the skin has no picture for the
        // fields.
        shown ??= Make(Building.Instance.getCastleImgNameForField(GameMain.Instance.getCurCityOrder(), level));
        // The old pictures are still untouched here, so leaving now keeps the castle visible.
        if (shown == null) return;
        Surroundings.Season(shown);
        foreach (var one in old) one.Destroy();
        if (skin != null) CityController.SkinEffect(shown, $"skinres_{skin.skinid}_f_fx");
        Colour(castle, "FieldBuilding");

        // The name given here is the one by which the next change finds the picture to remove.
        SceneObject? Make(string name) => SceneSprites.Make(name, "Building", castle, Text(CASTLE_SLOT_ID));
    }

    protected override SceneObject? instantiateBuilding(int buildingTypeId, int level)
    {
        // Bare ground and fields differ in template and picture, and only fields show a level,
        // even when their picture had to be replaced.
        var empty = buildingTypeId == EmptyGround;
        if (Instance(empty ? groundSlot : normalBuilding) is not { } holder) return null;
        var picture = empty ? "c1_999_1_1" : Building.Instance.getBuildingImgName(GameMain.Instance.getCurCityOrder(), buildingTypeId, level);
        // A field without a picture can still be opened: it looks like one in work.
        if (SceneSprites.Make(picture, "Building", holder, "building") == null) SceneSprites.Make("b_ani1_bg", "BuildingAnimation", holder, "building");
        if (!empty) ShowLevel(holder.Child("level"), buildingTypeId, level);
        Colour(holder, "FieldBuilding");
        return holder;
    }

    public override void Unload()
    {
        if (Object.Get<Sprite>() is { } land) land.Picture = null;
        // The camera was detached in OnCreate and would outlive the scene's object.
        curCamera?.Object.Destroy();
    }
}
