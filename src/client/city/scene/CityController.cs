/*
 * Fills the city's slots from the seed data and runs the scene while the player looks at it.
 * OnCreate frees the camera, lets init build everything, and then hands over to Arrive, which
 * holds the scene back until its pictures are painted or its patience ends. For each slot init
 * calls addBuilding or addBuildingAnimation, and the instantiate methods supply the objects from
 * templates. The wall takes its own way through instantiateWall, and hitSlot sorts out its taps.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The current city from above: castle, wall, and a slot for each building.</summary>
public sealed partial class CityController : SlotBuildController
{
    /// <summary>
    /// Slots run from 0 to 38; the castle and the wall are the first two.
    /// </summary>
    public const int SLOT_CNT = 39;
    private const int Castle = 0, Wall = 1;
    /// <summary>By how much figures are smaller than their pictures.</summary>
    private const float WalkerSize = 0.72f;

    /// <summary>Templates of what stands in a city alone.</summary>
    public SceneObject? palace, palaceBuildingAni, heroHouse, walls, avaOutPost;

    protected override void OnCreate()
    {
        curCamera = Stage.Current.Find("cityCamera")?.Get<Camera>();
        curCamera?.Object.Attach(null, Keep.World);                      // it stays where it is when the scene behind it changes
        SetMarkers(ScenePlan.City);
        init();
        // Comes last, because Arrive waits for the pictures of the renderers that init has put
        // into the scene. A scale of 0 or less leaves the present zoom.
        Arrive(GameMain.CITY_SCENCE_LEVEL, GameMain.Instance.getCityScaleFactor());
    }

    /// <summary>Builds the scene anew for the current city.</summary>
    public void init()
    {
        var game = GameMain.Instance;
        var buildings = game.getSeed().At("buildings", "city" + game.getCurCityId());
        // With nothing in the queue this is -1, which matches no slot.
        var busy = BuildingQueueMgr.instance.first(game.getCurCityId())?.slotId ?? -1;
        for (var slot = 0; slot < SLOT_CNT; slot++)
        {
            // A missing record is tested before the queue, so a slot under work but without a
            // record shows bare ground, or for slot 1 the wall at level 0. A city without any data
            // is built the same way.
            if (buildings?["pos" + slot] is not { } record) addBuilding(slot, slot == Wall ? WallType : EmptyGround, 0);
            else if (slot == busy) addBuildingAnimation(slot, record.AsSlot.Type);
            else addBuilding(slot, record.AsSlot.Type, record.AsSlot.Level);
        }
        HeroManager.Instance.Check(true);
        Object.Child("townsfolk")?.Get<CharacterAnimationManager>()?.level = _Global.INT32(buildings?.At("pos0", "a1"));
        DressGround();
        SetLevelObjsVisible(false);
        ChangeOutPostStatus(GameMain.Ava.Event.CurStatus);
        RegistEvents();
        FindOpenings();
    }

    internal override bool IsPaintedFor(int cityId) => ArePainted(Surroundings.Seen(cityId, "c"));

    /// <summary>Every second city has other land, water and guards.</summary>
    private void DressGround()
    {
        // Odd orders give 1 and even ones 2: order 3 gives 2 - 1 = 1, order 4 gives 2 - 0 = 2.
        var look = 2 - GameMain.Instance.getCurCityOrder() % 2;
        if (Object.Get<Sprite>() is { } land)
        {
            land.Picture = TextureMgr.Instance.LoadTexture($"c{look}_c_1", TextureType.MAP17D3A_TILE);
            MaterialColorScheme.instance?.ApplyColorScheme(land, "CityBackground");
        }
        Surroundings.Dress(Object, $"c{look}");
        Layer("water", $"w{look}_c_1", "Water")?.Add<WaterLight>();
        Layer("guards", $"g{look}_c_1", "Character");
    }

    /// <summary>A sheet over the whole ground.</summary>
    private SceneObject? Layer(string name, string picture, string kind)
    {
        // Goes before the test for weak devices, so dressing the ground again neither stacks
        // sheets nor leaves an old one.
        Object.Child(name)?.Destroy();
        if (_Global.IsLowEndProduct()) return null;
        var made = SceneSprites.Make(picture, kind, buildsParent ?? Object, name, new(0, 1, 0));
        // The sheet is placed relative to buildsParent, then moved under Object, where the next
        // call looks for it; Keep.World holds it in place.
        made?.Attach(Object, Keep.World);
        return made;
    }

    protected override SceneObject? instantiateBuilding(int buildingTypeId, int level)
    {
        if (buildingTypeId == WallType) return instantiateWall(level);
        // Type 0 is the castle. A template that yields no instance ends in null, before any
        // picture is asked for.
        if (Instance(buildingTypeId switch { 0 => palace, EmptyGround => groundSlot, _ => normalBuilding }) is not { } holder) return null;
        if (buildingTypeId == EmptyGround) SceneSprites.Make("c1_999_1_1", "Building", holder, "building");
        else if (!Show(holder, buildingTypeId, level)) Replacement(holder, buildingTypeId, level);
        Colour(holder, "CityBuilding");
        return holder;
    }

    private static bool Show(SceneObject holder, int type, int level)
    {
        var picture = Building.Instance.getBuildingImgName(GameMain.Instance.getCurCityOrder(), type, level);
        // The "or" belongs to the pattern, so the test for weak devices counts for both types.
        if (type is Constant.Building.BARRACKS or Constant.Building.ACADEMY && _Global.IsLowEndProduct()) picture += "_noani";
        // Leaves before the level is shown, so a replacement carries none.
        if (SceneSprites.Make(picture, "Building", holder, "building") is not { } made) return false;
        BuildingLife.Give(made, type);
        ShowLevel(holder.Child("level"), type, level);
        return true;
    }

    /// <summary>A building without a picture can still be opened: it looks like one in work.</summary>
    private static void Replacement(SceneObject holder, int type, int level)
    {
        _GlobalLog.LogWarning($"this building has no sprite, buildingType : {type} level : {level}");
        SceneSprites.Make("b_ani1_bg", "BuildingAnimation", holder, "building");
    }

    protected override SceneObject? instantiateBuildingAnimation(int buildingTypeId)
    {
        // Only the castle has its own building site, with a template and a picture apart from the
        // others.
        if (buildingTypeId != 0) return base.instantiateBuildingAnimation(buildingTypeId);
        var site = Instance(palaceBuildingAni);
        if (site != null) SceneSprites.Make("b_ani2_bg", "BuildingAnimation", site, "building");
        return site;
    }

    /// <summary>"Open" or "Close" for all buildings of a type but the one in work.</summary>
    public void setAnimationWithTypeId(int buildingTypeId, string animationType)
    {
        // With an empty queue the slot compared against is null, which equals no number, so every
        // building of the type gets the message.
        var city = GameMain.Instance.getCurCityId();
        foreach (var record in Building.Instance.getAllOfType(buildingTypeId, city))
            if (record.AsSlot.Slot is var slot && slot != BuildingQueueMgr.instance.first(city)?.slotId)
                Standing(slot)?.Child(Text(slot))?.Send("SetState", animationType);
    }

    public override void toFront()
    {
        base.toFront();
        ChangeOutPostStatus(GameMain.Ava.Event.CurStatus);
        WYXMenu.PaintFrameAhead();
        After(0.5f, PaintWalkers);
        // The fields are painted ahead only while they have no controller, and a second late,
        // after the townsfolk's turn at half a second.
        if (GameMain.Instance.getFieldController() == null) After(1, FieldsController.PaintAhead);
    }

    /// <summary>Has the pictures of the townsfolk painted before they turn.</summary>
    private void PaintWalkers() =>
        Painted([.. Object.All<Flipbook>().SelectMany(figure => figure.Clips).SelectMany(clip => clip.Frames).Distinct()], curScaleFactor / BetweenBars / WalkerSize);

    public override void Unload()
    {
        if (Object.Get<Sprite>() is { } land) land.Picture = null;
        // OnCreate took the camera out of the scene's object, so it has to be destroyed by itself.
        curCamera?.Object.Destroy();
        UnRegistEvents();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        ShowOpenings();
        DriveCart();
    }

    public override void hitSlot(Hit hit)
    {
        // Names that begin with "collider" belong to the wall's holder, since the collider of its
        // picture is switched off. The tap is passed on to the picture, or to the collider itself
        // if there is no picture, so the wall still opens.
        if (!hit.Object.Name.StartsWith("collider", StringComparison.Ordinal)) base.hitSlot(hit);
        else Tap(wallDisBuilding?.Child("wall") ?? hit.Object, Wall);
    }
}
