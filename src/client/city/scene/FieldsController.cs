using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The fields around the current city, with the castle seen from outside.</summary>
public sealed class FieldsController : SlotBuildController
{
    public const int CASTLE_SLOT_ID = 1000;

    private const int FirstSlot = 100, EmptyGround = 999;

    protected override IReadOnlyDictionary<int, Vector2> Places => ScenePlan.Fields;

    protected override void OnCreate()
    {
        curCamera = Stage.Current.Find("fieldCamera")?.Get<Camera>();
        init();
        Arrive(GameMain.FIELD_SCENCE_LEVEL, GameMain.Instance.getFieldScaleFactor());
    }

    /// <summary>Builds the scene anew for the current city.</summary>
    public void init()
    {
        var game = GameMain.Instance;
        var buildings = game.getSeed().At("buildings", "city" + game.getCurCityId());
        var castle = _Global.INT32(buildings?.At("pos0", "a1"));
        foreach (var slot in Places.Keys.Where(slot => slot < CASTLE_SLOT_ID))
            if (buildings?["pos" + slot] is { } record) addBuilding(slot, _Global.INT32(record["a0"]), _Global.INT32(record["a1"]));
            else if (slot - FirstSlot < 11 + castle) addBuilding(slot, EmptyGround, 0);
        addBuilding(CASTLE_SLOT_ID, 0, castle);
        Object.Child("ground")?.Destroy();
        if (TextureMgr.Instance.LoadTexture($"c{2 - game.getCurCityOrder() % 2}_f_1", TextureType.MAP17D3A_TILE) is { } ground) Add("ground", ground, default);
    }

    public void onCastleLevelChanged(int level) => init();
    public void ReplacePlayerCitySkin() { }

    protected override ITexture? Picture(int slotId, int type, int level) => TextureMgr.Instance.loadBuildingTextureFromSprite(type switch
    {
        EmptyGround => "c1_999_1_1",
        0 => $"f{GameMain.Instance.getCurCityOrder()}_{Image(type, level)}",
        _ => "f1_" + Image(type, level),
    });

    private static string Image(int type, int level) => GameMain.GdsManager.GetGds<GDS_Building>()?.GetItemById(type, level)?.Image ?? "";
}
