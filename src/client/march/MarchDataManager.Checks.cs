using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Why a march can't leave.
public sealed partial class MarchDataManager
{
    /// <summary>Marches that carry goods, without knight or heroes.</summary>
    private bool Carries => march_type is MarchType.TRANSPORT or MarchType.REASSIGN or MarchType.GIANTTPWER;

    /// <summary>The first thing that is missing, as the player reads it; "" when the march can go.</summary>
    public string check2Next()
    {
        if (march_type < 0) return Datas.getArString("Error.March_NeedType");
        if (tx == 0 || ty == 0) return Datas.getArString("Error.March_NeedXY");
        if (item_general_data is { } knight && CheckKnight(knight.knightId))
            return Datas.getArStringWithParams("Preset.KnightNotInCity", _Global.Plain(General.Instance.getKnightShowName(knight.knightName, GameMain.Instance.getCurCityOrder())));
        if (item_general_data == null && !Carries) return Datas.getArString("Error.March_NeedGeneral");
        if (WrongCount is { } wrong) return Datas.getArString(wrong);
        if (CheckTroops()) return Datas.getArString("Preset.TroopsLack");
        return Carries ? CheckGoods() : CheckLeaders();
    }

    /// <summary>The text that says that nobody is chosen, or more than can go; null when neither is so.</summary>
    public string? WrongCount => RallyRoom < Math.Max(1, select_troops) ? "Error.err_262"
        : select_troops < 1 || troopList.Count == 0 ? "Error.March_NeedTroops"
        : select_troops > Limit ? "ModalAttack.OverMarch" : null;

    private string CheckGoods()
    {
        if (select_resources < 1 && march_type == MarchType.TRANSPORT) return Datas.getArString("Error.March_NeedResources");
        if (BringsCarmotInVain) return Datas.getArString("Error.err_4119");
        return select_resources > max_resource ? Datas.getArString("Error.March_ResourceLimited") : "";
    }

    /// <summary>
    /// The castle there is too young for it. Once the order is given all that was chosen is gone, also when it is refused. What the map was told long ago doesn't
    /// count: castles grow.
    /// </summary>
    private bool BringsCarmotInVain => resourceList.Exists(row => row is { id: Carmot, selectNum: > 0 })
        && MapMemCache.instance.World is var map && map.getBlockForTile(tx, ty) is { } block && MapMemCache.valideBlock(block)
        && map.getTileInfoData(tx, ty) is { } there && _Global.INT32(there["tileLevel"]) < MarchRules.CastleForCarmot;

    private string CheckLeaders()
    {
        if (General.LacksHall) return Datas.getArString("March.Need_GeneralsQuarters");
        foreach (var (name, text) in new[] { (CheckHero(), "Preset.HeroNotInCity"), (CheckSleepHero(), "Preset.HeroSleep") })
        {
            if (name == "") continue;
            ClearHero();
            return Datas.getArStringWithParams(text, name);
        }
        if (CheckBuff() is not { Length: > 0 } item) return "";
        oneTimeBuffs = "";
        return Datas.getArStringWithParams("Preset.NoBuffItem", item);
    }

    /// <summary>Why the list of those who could lead is empty.</summary>
    public string NoKnightText => Datas.getArString(
        isAVA ? IsNobodyAtOutpost ? "AVA.Outpost_Nobody" : IsDefenderAlone ? "AVA.Outpost_DefenderAlone" : "Generals.NoGeneral"
        : General.LacksHall ? "March.Need_GeneralsQuarters" : "Generals.NoGeneral");

    private static bool IsNobodyAtOutpost => GameMain.Ava.Units is { KnightList.Count: 0 } war && !war.TroopList.Exists(troop => troop.owned > 0);
    private static bool IsDefenderAlone => GameMain.Ava.Units.KnightList.Exists(knight => knight.knightStatus == AvaUnits.AvaGeneralStatus.Assigned);

    /// <summary>Whether the knight can't lead the march: he is away, or busy.</summary>
    public bool CheckKnight(int knightId) => !General.Instance.getMarchAbleKinghtList(-1).Exists(knight => knight.knightId == knightId);

    /// <summary>The city has fewer troops than were chosen.</summary>
    public bool CheckTroops() => troopList.Exists(troop => troop.selectNum > Barracks.Instance.getUnitCountForType(troop.typeId, City));

    /// <summary>The first hero who isn't here: he marches, or has moved away since the army was kept.</summary>
    public string CheckHero() => NameOf(static hero => hero.Status is HeroStatus.Marching or HeroStatus.Unassigned || LivesElsewhere(hero));
    public string CheckSleepHero() => NameOf(static hero => hero.Status == HeroStatus.Sleeping);

    private static bool LivesElsewhere(HeroInfo hero) => HeroManager.Instance.GetHeroCityIndex(hero.Id) is >= 0 and var city && city != GameMain.Instance.getCurCityOrder() - 1;

    private string NameOf(Func<HeroInfo, bool> stays) =>
        marchHeroId.Select(HeroManager.Instance.GetHeroInfo).OfType<HeroInfo>().FirstOrDefault(stays) is { } found ? Datas.getArString("HeroName.h" + found.Type) : "";

    /// <summary>A boost that was chosen and isn't there any more.</summary>
    public string CheckBuff()
    {
        foreach (var item in BaseVO.getIntArrayFromString(oneTimeBuffs, ','))
            if (item > 0 && MyItems.Instance.countForItem(item) < 1) return Datas.getArString("itemName.i" + item);
        return "";
    }
}
