using Highmarch.Client;
using TileType = Highmarch.Client.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>What an attack on wild land or a camp leads to.</summary>
internal static class Fights
{
    private const int WildsEffect = 3;
    private const double CampGoods = 300, More = 1.5;
    private static readonly int[] Loose = [City.Gold, City.Food, City.Wood, City.Stone, City.Ore];

    /// <summary>Cities of rulers, and what belongs to the attacker already, are no targets.</summary>
    public static bool CanAttack(Player attacker, Spot target) =>
        target.Kind is not (TileType.BOG or TileType.RUINEDCAMP) && target.Kind <= TileType.CITY && target.Ruler != attacker.Id && (target.Kind != TileType.CITY || target.Ruler == 0);

    public static Outcome Attack(Turn turn, Outgoing march, Spot target)
    {
        var (tables, player) = (turn.Realm.Tables, march.City.Player);
        var battle = BattleRules.Fight(tables.Get<GDS_Troop>(), [Of(turn, march)], Defenders(turn, target));
        var camp = target.Kind == TileType.CITY;
        var taken = battle.Won && !camp && HasRoom(turn, march.City);
        var loot = battle.Won && camp ? Plunder(turn, march, battle.Attackers[0], target.Level) : new Loot(new long[8], new Dictionary<int, long>());
        if (taken) Land.Take(turn, target, player.Id, march.City.Id);
        Reports.Fought(turn, march.Type, target, battle, loot, taken);
        if (camp) Deeds.Done(turn, player, Deed.FightCamp, level: target.Level);
        if (battle.Won) Deeds.Done(turn, player, Deed.Victory, level: target.Level);
        if (taken) Deeds.Done(turn, player, Deed.Land, target.Kind, target.Level);
        return new(battle, loot, taken);
    }

    /// <summary>The guards of the land; where another player holds it, whoever of his stands there.</summary>
    private static List<Contender> Defenders(Turn turn, Spot target) => turn.Player(target.Ruler) is { } holder
        ? [.. Outgoing.All(holder).Where(army => army.Status == Constant.MarchStatus.DEFENDING && army.To == (target.X, target.Y)).Select(army => Of(turn, army))]
        : [new(Guards.Of(turn.Realm.Tables.Get<GDS_Troop>(), target))];

    private static Contender Of(Turn turn, Outgoing army)
    {
        var bonuses = new Bonuses(turn.Realm.Tables, army.City, turn.Now);
        var beds = HealRules.Capacity(HealRules.BedsOf(turn.Realm.Tables.Get<GDS_Building>(), army.City.Player.Seed, army.City.Id), bonuses.Vip?.HOSPITAL_CAP ?? 0,
            bonuses.Technology(TechnologyEffect.Wounded));
        return new(army.Party, bonuses.Attack, bonuses.Life, Math.Max(0, beds - HealRules.Wounded(army.City.Player.Seed, army.City.Id).Sum(troop => (long)troop.Value)));
    }

    /// <summary>A castle rules over so much land.</summary>
    private static bool HasRoom(Turn turn, City city) =>
        city.Player.Seed.Children("wilderness", city.Key).Count < turn.Realm.Tables.Get<GDS_Building>().getBuildingEffect(Construction.Castle, city.CastleLevel, WildsEffect);

    /// <summary>The survivors carry away what they can, of each resource the same share.</summary>
    private static Loot Plunder(Turn turn, Outgoing march, Fighter army, int level)
    {
        var load = MarchRules.Load(army.Troops.Select(troop => (troop.Key, troop.Value.Survived)), new Bonuses(turn.Realm.Tables, march.City, turn.Now).OfMarches(true), turn.Realm.Tables.Get<GDS_Troop>());
        var there = (long)(CampGoods * Math.Pow(More, level));
        var goods = new long[8];
        foreach (var resource in Loose) goods[resource] = Math.Min(there, load / Loose.Length);
        return new(goods, new Dictionary<int, long>());
    }
}
