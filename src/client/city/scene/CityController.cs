using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The current city from above: castle, wall, and a slot for each building.</summary>
public sealed class CityController : SlotBuildController
{
    private const int SLOT_CNT = 39, Wall = 1, WallType = 19, EmptyGround = 999;

    protected override IReadOnlyDictionary<int, Vector2> Places => ScenePlan.City;

    protected override void OnCreate()
    {
        curCamera = Stage.Current.Find("cityCamera")?.Get<Camera>();
        init();
        Arrive(GameMain.CITY_SCENCE_LEVEL, GameMain.Instance.getCityScaleFactor());
    }

    /// <summary>Builds the scene anew for the current city.</summary>
    public void init()
    {
        var game = GameMain.Instance;
        var buildings = game.getSeed().At("buildings", "city" + game.getCurCityId());
        for (var slot = 0; slot < SLOT_CNT; slot++)
            if (buildings?["pos" + slot] is { } record) addBuilding(slot, _Global.INT32(record["a0"]), _Global.INT32(record["a1"]));
            else addBuilding(slot, slot == Wall ? WallType : EmptyGround, 0);
        Object.Child("townsfolk")?.Get<CharacterAnimationManager>()?.level = _Global.INT32(buildings?.At("pos0", "a1"));
        Object.Child("ground")?.Destroy();
        if (TextureMgr.Instance.LoadTexture($"c{2 - game.getCurCityOrder() % 2}_c_1", TextureType.MAP17D3A_TILE) is { } ground) Add("ground", ground, default);
    }

    public override void removeBuilding(int slotId)
    {
        if (slotId == Wall) addBuilding(slotId, WallType, 0);
        else base.removeBuilding(slotId);
    }

    public void setAnimationWithTypeId(int buildingTypeId, string animationType) { }
    public void ReplacePlayerCitySkin() { }
    public void buyMonthCardOk() { }
    public void ReplacePlayerCitySkin(bool isDefaultSkin, string citySkinId) { }

    protected override ITexture? Picture(int slotId, int type, int level) => TextureMgr.Instance.loadBuildingTextureFromSprite(slotId switch
    {
        33 => "NoticePad1",
        34 => "AvaOutPost",
        36 => "Monster",
        37 or 38 => "",
        _ => type switch
        {
            EmptyGround => "c1_999_1_1",
            WallType when level == 0 => "c1_19_0_1",
            0 => $"c{GameMain.Instance.getCurCityOrder()}_{Image(type, level)}",
            _ => "c1_" + Image(type, level),
        },
    });

    private static string Image(int type, int level) => GameMain.GdsManager.GetGds<GDS_Building>()?.GetItemById(type, level)?.Image ?? "";
}
