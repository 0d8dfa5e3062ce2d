namespace Highmarch.Client;

// How many can go.
public sealed partial class March
{
    /// <summary>The most troops that one march from the city can take, led by that knight or by nobody. The alliance war allows more.</summary>
    public long getTroopMax(int cityId, Knight? knight, bool isAvaDeploy)
    {
        var room = GameMain.GdsManager.GetGds<GDS_Building>()?.getBuildingEffect(
            Constant.Building.RALLY_SPOT, Building.Instance.getMaxLevelForType(Constant.Building.RALLY_SPOT, cityId), RoomEffect) ?? 0;
        var boost = GameMain.PlayerBuffs.HomeRunningBuffs.GetRunningBuffsValueBy(
            BuffScene.Home, BuffTarget.Limit, new BuffSubtarget(BuffSubtargetType.UnitType, 0));
        var seed = GameMain.Instance.getSeed();
        var item = seed.At("bonus", "bC410");
        return MarchRules.TroopLimit(room, boost.Percentage, boost.Number,
            knight == null ? 0 : GearManager.Instance.GetKnightTroop(knight),
            GameMain.unixtime < _Global.INT64(item?["a1"]) ? _Global.INT64(item?["a0"]) : 0,
            isAvaDeploy ? _Global.INT64(seed["avaBarrackEffect"]) : 0,
            Technology.Instance.getAddMarchCount());
    }

    private const int RoomEffect = 8;
}
