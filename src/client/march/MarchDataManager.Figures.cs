using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// What the chosen troops can do.
public sealed partial class MarchDataManager
{
    private const int Carts = 1, Giants = 5, Carmot = 7;

    public long GetTroopLimitTotalCountWithoutVisibleMarchCount() =>
        Math.Min(RallyRoom, max_troop + AddMarchSizeData.getInstance().GetSelectedBuffSize() + GetDestinyFlameBuffTroopLimitBoostCount());
    /// <summary>For how many the rally that they join still has room.</summary>
    private long RallyRoom => march_type == MarchType.JION_RALLY_ATTACK ? RallyController.instance.RoomIn(rallyId) : long.MaxValue;
    /// <summary>What the flames of the heroes who could go add, whether they join or not.</summary>
    public long GetDestinyFlameBuffTroopLimitBoostCount() => heroList.Sum(HeroManager.Instance.GetHeroAwakedDestinyFlameBuffTroopLimitBoost);
    public long GetTroopLimitTotalCount() => VisibleMarchCount * GetTroopLimitTotalCountWithoutVisibleMarchCount();
    /// <summary>The most troops that may go, in all marches together.</summary>
    public long Limit => GetTroopLimitTotalCount() + extraMarchCount;
    public long GetSelectTroopTotalCount() => troopList.Sum(troop => troop.selectNum);

    /// <summary>Keeps only the troops that can go on the march of that type: giants march home, or against cities.</summary>
    public void KeepServing(bool isCity) => troopList = everybody.FindAll(troop => march_type switch
    {
        MarchType.GIANTTPWER => troop.actType == Giants,
        MarchType.ATTACK when isCity || GameMain.Instance.IsCityTile(tx, ty) => true,
        MarchType.AVA_SENDTROOP when GameMain.Instance.AvaU34DeploySwitch != 1 => true,
        _ => troop.actType != Giants,
    });

    /// <summary>What is left to gather at the target.</summary>
    public long LiesThere => CollectionResourcesMgr.instance().Find(tx, ty)?.resourcesCount ?? 0;

    /// <summary>For gathering as many are chosen as carry away what lies there. Carmot is nothing for carts; of other goods they take most.</summary>
    /// <remarks>Whoever the player has chosen himself, such as guards for the carts, stays chosen, as long as there is room for them.</remarks>
    public void ChooseCarriers()
    {
        if (march_type is not (MarchType.COLLECT or MarchType.COLLECT_RESOURCE) || GameMain.GdsManager.GetGds<GDS_Troop>() is not { } table) return;
        troopList = march_type == MarchType.COLLECT ? troopList.FindAll(troop => troop.actType != Carts) : [.. troopList.OrderBy(troop => troop.actType != Carts)];
        if (Chosen(troopList) is { Length: > 0 } his && !his.SequenceEqual(proposed))
        {
            Reckon();       // another knight may lead fewer
            if (select_troops <= Limit) return;
        }
        var chosen = MarchRules.Carriers([.. troopList.Select(troop => (troop.typeId, troop.owned))], LiesThere, GetTroopLimitTotalCountWithoutVisibleMarchCount(), Bonus(), table);
        for (var i = 0; i < chosen.Length; i++) troopList[i].selectNum = chosen[i];
        proposed = Chosen(troopList);
    }

    /// <summary>The carriers whom the game has chosen last.</summary>
    private (int Kind, long Count)[] proposed = [];

    /// <summary>What the chosen goods take of the load.</summary>
    public long WeighGoods() => resourceList.Sum(row => row.id == Carmot ? (long)(row.selectNum * roziriWeight) : row.selectNum);

    /// <summary>Chooses no more than the city has.</summary>
    public void CheckSelectTroops()
    {
        foreach (var troop in troopList) troop.selectNum = Math.Min(troop.selectNum, Barracks.Instance.getUnitCountForType(troop.typeId, City));
    }

    /// <summary>All figures of the march as it is composed now, for the screens that show them.</summary>
    public void Reckon()
    {
        if (troopList.Count == 0) (select_troops, max_resource, carmotload_resource) = (0, 0, 0);
        SetTroopData(troopList);
        MAXSIZE = Limit;
        select_resources = WeighGoods();
        resignSelectMarchCount = MarchRules.Marches(select_troops, GetTroopLimitTotalCountWithoutVisibleMarchCount(), VisibleMarchCount);
    }

    /// <summary>For how many troops a march has room. A study or a boost that adds to it may end while the player chooses.</summary>
    internal long RoomNow => isAVA ? GameMain.Ava.March.GetMaxTroops(Leader) : March.Instance.getTroopMax(City, Leader, march_type == MarchType.AVA_SENDTROOP);

    /// <summary>Speed, time and load of a choice of troops.</summary>
    public void SetTroopData(List<BarracksBase.TroopInfo> troops)
    {
        if (troops.Count == 0 || GameMain.GdsManager.GetGds<GDS_Troop>() is not { } table) return;
        max_troop = RoomNow;
        var (chosen, bonus) = (Chosen(troops), Bonus());
        select_troops = chosen.Sum(troop => troop.Count);
        var load = MarchRules.Load(chosen, bonus, table);
        (max_resource, carmotload_resource) = march_type is MarchType.COLLECT or MarchType.COLLECT_RESOURCE ? (0L, load) : (load, 0);
        march_time = march_type switch
        {
            MarchType.AVA_SENDTROOP => 0,
            MarchType.ALLIANCEBOSS => MarchRules.LevelTime(AllianceBossController.Instance.GetCurLevelMarchTime(), Faster.Percentage),
            MarchType.PVE => MarchRules.LevelTime(PveController.Instance.GetCurLevelMarchTime(), Faster.Percentage),
            _ => MarchRules.Time(fx, fy, tx, ty, MarchRules.Speed(chosen, bonus, table) * (1 + MarchItems.Of(oneTimeBuffs).Sum(item => item.Speed))),
        };
    }

    /// <summary>The chosen knight with his gear. Goods go without one.</summary>
    private Knight? Leader => Carries || item_general_data is not { } knight ? null : GearManager.Instance.GearKnights.GetKnight(knight.knightId);

    /// <summary>What running boosts add to the speed of all troops.</summary>
    private BuffValue Faster => Boost(BuffTarget.UnitSpeed, BuffSubtargetType.UnitType, 0);

    private static (int Kind, long Count)[] Chosen(IEnumerable<BarracksBase.TroopInfo> troops) =>
        [.. troops.Where(troop => troop.selectNum > 0).Select(troop => (troop.typeId, troop.selectNum))];

    /// <summary>What studies, technologies, heroes, buildings and boosts add for a march of that type from the current city.</summary>
    public MarchBonus Bonus()
    {
        var (arms, gathers) = (Leader?.Arms, march_type is MarchType.COLLECT or MarchType.COLLECT_RESOURCE);
        var bonus = isAVA ? BonusOfWar() : OwnSources.Here.OfMarches(march_type, marchHeroId);
        return bonus with
        {
            Gear = GearReport.Instance.Calculate(arms)?[(int)GearBonus.Speed - 1] ?? [],
            AtWar = AvaMarch.IsAvaMarch(march_type),
            BossPower = WorldBossController.instance.isWorldBoss(tx, ty) ? GameMain.Instance.GetWorldBossSqrt() : 1,
            Load = bonus.Load + (gathers ? GearReport.Instance.GetSuitAndSkillAdd(arms, (int)GearBonus.Load) : 0),
            Weight = march_type == MarchType.COLLECT ? roziriWeight : 1,
        };
    }

    private MarchBonus BonusOfWar()
    {
        var (heroes, outpost) = (HeroManager.Instance, GameMain.Ava.Units.HeroIDList);
        var carts = Boost(BuffTarget.Limit, BuffSubtargetType.ResourceTransport, 0);
        return MarchSums.OfWar(
            GameMain.Ava.PlayerSkill.Pace, heroes.GetHeroSkillAffectedRatioLong(marchHeroId, HeroSkillAffectedProperty.Fast),
            heroes.GetHeroSkillAffectedRatio(outpost, HeroSkillAffectedProperty.HorseSpeed), heroes.GetHeroSkillAffectedRatio(outpost, HeroSkillAffectedProperty.GroundSpeed),
            troopClass => Boost(BuffTarget.UnitSpeed, BuffSubtargetType.UnitType, troopClass))
            with { Load = OwnSources.Here.Carried + carts.Percentage, LoadNumber = carts.Number };
    }

    private BuffValue Boost(BuffTarget target, BuffSubtargetType type, int value)
    {
        var (boosts, of) = (GameMain.PlayerBuffs, new BuffSubtarget(type, value));
        if (!isAVA) return boosts.HomeRunningBuffs.GetRunningBuffsValueBy(BuffScene.Home, target, of);
        var sum = boosts.AvaSelfRunningBuffs.GetRunningBuffsValueBy(BuffScene.Ava, target, of);
        var tiles = boosts.AvaSelfRunningBuffs.GetRunningBuffsBy(BuffScene.Ava, target, of, BuffSource.AvaTile).Count;
        return sum with { Percentage = sum.Percentage + boosts.mySkill24BuffsValue * tiles };     // a skill of the alliance makes each tile worth more
    }
}
