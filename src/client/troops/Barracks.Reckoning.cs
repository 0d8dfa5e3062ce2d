namespace Highmarch.Client;

// What the train page tells before an order is given. The server decides.
public sealed partial class Barracks
{
    /// <summary>Seconds for so many troops in the current city.</summary>
    public int trainTime(int unitId, int quant)
    {
        var hero = Table?.GetItemById(unitId)?.Type switch
        {
            Constant.TroopActType.Supply => HeroSkillAffectedProperty.Supply,
            Constant.TroopActType.Hourse => HeroSkillAffectedProperty.Horse,
            Constant.TroopActType.Ground => HeroSkillAffectedProperty.Ground,
            Constant.TroopActType.Artillery => HeroSkillAffectedProperty.Artillery,
            _ => (HeroSkillAffectedProperty?)null,
        };
        return TroopRules.Time(Table, seed, City, unitId, quant, new(
            General.Instance.combatBonus(), Research.Instance.bonusForType(Constant.Research.TACTICS), Technology.Instance.getCutDownTrainTroopTime(),
            hero is { } skill ? HeroManager.Instance.GetHeroSkillAffectedRatio(Game.getCurCityOrder() - 1, skill) : 0,
            SeasonLeagueMgr.Instance.GetTrainTroopBuff(Game.GetAllianceLeague()),
            GameMain.GdsManager.GetGds<GDS_Vip>()?.GetItemById(Game.GetVipOrBuffLevel())?.TRAIN_SPEED ?? 0));
    }

    /// <summary>How many of them the current city can pay for.</summary>
    public int trainMax(int unitId)
    {
        if (Table?.GetItemById(unitId) == null) return 0;
        var (most, city) = (long.MaxValue, City);
        var reduction = Technology.Instance.getReduceTrainTroopResConsume();
        foreach (var resource in TroopRules.Resources)
            Limit(TroopRules.CautiousCost(Table, seed, unitId, resource, reduction), Resource.Instance.getCountForTypeInSeed(resource, city));
        Limit(Table.GetTrainCostResource(Constant.TroopType.UNITS, unitId, Constant.ResourceType.POPULATION), Resource.Instance.populationIdle(city));
        foreach (var (id, count) in TroopRules.Troops(Table, seed, unitId)) Limit(count, getUnitCountForType(id, city));
        foreach (var (id, count) in TroopRules.Items(Table, unitId)) Limit(count, MyItems.Instance.countForItem(id));
        return (int)Math.Min(int.MaxValue, most);

        void Limit(long need, long have)
        {
            if (need > 0) most = Math.Min(most, Math.Max(0, have) / need);
        }
    }
}
