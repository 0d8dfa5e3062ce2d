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
        var battle = BattleRules.Fight(tables.Get<GDS_Troop>(), [Garrison.Strong(turn, march)], Garrison.Of(turn, target));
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
