namespace Highmarch.Client;

// What the storehouse keeps from robbers.
public sealed partial class Resource
{
    private const int ProtectEffect = 1, RoziriEffect = 22;

    /// <summary>The amount of each resource that is safe.</summary>
    public long GetProtCnt(int cityId) => Protected(cityId, ProtectEffect, Vip?.STORE_HOUSE_CAP ?? 0);

    /// <summary>The amount of carmot that is safe; -1 while the city has none.</summary>
    public long GetRoziriProtCnt(int cityId) => GetCastleLevel() < Constant.RoziriLimitLevel ? -1 : Protected(cityId, RoziriEffect, 0);

    private long Protected(int cityId, int effect, int vipPercent)
    {
        var level = Building.Instance.getMaxLevelForType(Constant.Building.STOREHOUSE, cityId);
        var amount = GameMain.GdsManager.GetGds<GDS_Building>()?.getBuildingEffect(Constant.Building.STOREHOUSE, level, effect) ?? 0;
        var boost = GameMain.PlayerBuffs.HomeRunningBuffs.GetRunningBuffsValueBy(
            BuffScene.Home, BuffTarget.Storage, new BuffSubtarget(BuffSubtargetType.BuildingType, Constant.Building.STOREHOUSE));
        var hero = HeroManager.Instance.GetHeroSkillAffectedRatio(GameMain.Instance.getCurCityOrder() - 1, HeroSkillAffectedProperty.Protection);
        var study = _Global.INT32(seed.At("tech", "tch14")) * 0.1f;
        return (long)(amount * (Technology.Instance.getIncreaseStorehouseProtection() + (study + 1 + hero + boost.Percentage) + vipPercent * 0.01f)) + boost.Number;
    }
}
