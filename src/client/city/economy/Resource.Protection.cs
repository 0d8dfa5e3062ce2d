namespace Highmarch.Client;

// What the storehouse keeps from robbers.
public sealed partial class Resource
{
    /// <summary>The amount of each resource that is safe.</summary>
    public long GetProtCnt(int cityId) => Protected(cityId, StoreRules.SafeEffect, Vip?.STORE_HOUSE_CAP ?? 0);

    /// <summary>The amount of carmot that is safe; -1 while the city has none.</summary>
    public long GetRoziriProtCnt(int cityId) => GetCastleLevel() < Constant.RoziriLimitLevel ? -1 : Protected(cityId, StoreRules.SafeCarmotEffect, 0);

    private long Protected(int cityId, int effect, int vipPercent)
    {
        var level = Building.Instance.getMaxLevelForType(Constant.Building.STOREHOUSE, cityId);
        var amount = GameMain.GdsManager.GetGds<GDS_Building>()?.getBuildingEffect(Constant.Building.STOREHOUSE, level, effect) ?? 0;
        var boost = GameMain.PlayerBuffs.HomeRunningBuffs.GetRunningBuffsValueBy(
            BuffScene.Home, BuffTarget.Storage, new BuffSubtarget(BuffSubtargetType.BuildingType, Constant.Building.STOREHOUSE));
        var hero = HeroManager.Instance.GetHeroSkillAffectedRatio(GameMain.Instance.getCurCityOrder() - 1, HeroSkillAffectedProperty.Protection);
        return StoreRules.Safe(amount, Research.Instance.bonusForType(Constant.Research.STORAGE), Technology.Instance.getIncreaseStorehouseProtection(), hero + boost.Percentage, vipPercent) + boost.Number;
    }
}
