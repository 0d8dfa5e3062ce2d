using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

/// <summary>What every army takes that leaves a city: a place among the marches, and who leads it.</summary>
internal static class Departure
{
    /// <summary>Refuses a place that is taken, and a march too many.</summary>
    public static void CheckPlace(Turn turn, City city, int id)
    {
        if (city.Player.Seed.At("outgoing_marches", Outgoing.Key(city.Id), "m" + Text(id)) is not { } place)
            throw new Refusal(Refusal.BadRequest, "There is no such place for a march.");
        if (place.Int("marchStatus") != MarchStatus.INACTIVE || Outgoing.All(city).Count() >= new Bonuses(turn.Realm.Tables, city, turn.Now).Marches)
            throw new Refusal(Refusal.NotNow, "No other march can leave.");
    }

    public static int FreePlace(City city) => city.Player.Seed.Children("outgoing_marches", Outgoing.Key(city.Id)).Select(place => place.Value)
        .Where(place => place.Int("marchStatus") == MarchStatus.INACTIVE).Select(place => place.Int("marchId")).DefaultIfEmpty().Min();

    /// <summary>A knight who has nothing else to do leads them.</summary>
    public static int TakeKnight(City city, int id)
    {
        if (city.Player.Seed.At("knights", city.Key, "knt" + Text(id)) is not { } knight || !KnightPosts.IsFree(city.Player.Seed, city.Key, knight))
            throw new Refusal(Refusal.NotNow, "This knight is not here.");
        knight.Set(Constant.GeneralStatus.MARCH, "knightStatus");
        return id;
    }

    /// <summary>How fast an army is on its way there: by its troops, by who leads it, and by what it has taken along.</summary>
    public static double Speed(Turn turn, City city, int type, Party army, IEnumerable<MarchItem> items, Spot target)
    {
        var (tables, troops) = (turn.Realm.Tables, army.Troops.Select(troop => (troop.Key, troop.Value)));
        var bonus = new Bonuses(tables, city, turn.Now).OfMarches(type, army.Heroes);
        if (city.Player.Seed.At("knights", city.Key, "knt" + Text(army.Knight)) is { } leader) bonus = GearStore.Of(turn, city.Player).Equip(bonus, leader, gathers: false);
        if (target.Boss > 0) (bonus, troops) = (bonus with { BossPower = WorldBossHost.SpeedPower }, WorldBossHost.AsShown(tables, troops));
        return MarchRules.Speed(troops, bonus, tables.Get<GDS_Troop>()) * (1 + items.Sum(item => item.Speed));
    }

    /// <summary>The troops have left the ranks. They are on their way until somebody says what happens then.</summary>
    public static Outgoing Begin(Turn turn, City city, int type, Party army, Spot target, long[] goods, long seconds, long back = -1)
    {
        var record = Tree.Of(
            ("marchId", army.March), ("marchType", type), ("marchStatus", MarchStatus.OUTBOUND),
            ("knightId", army.Knight), ("rallyId", 0), ("worldBossId", target.Boss), ("surveyStatus", 0),
            ("fromPlayerId", city.Player.Id), ("fromCityId", city.Id), ("fromXCoord", army.X), ("fromYCoord", army.Y),
            ("toXCoord", target.X), ("toYCoord", target.Y),
            ("toTileId", target.X > 0 ? Terrain.Number(target.X, target.Y) : 0), ("toTileType", target.Kind),
            ("toTileLevel", target.Level),
            ("toPlayerId", target.Ruler), ("toCityId", target.City),
            ("marchUnixTime", turn.Now), ("destinationUnixTime", turn.Now + seconds), ("returnUnixTime", turn.Now + seconds + (back < 0 ? seconds : back)));
        foreach (var (kind, count) in army.Troops)
        {
            record.Set(count, "unit" + Text(kind) + "Count");
            record.Set(count, "unit" + Text(kind) + "Return");
        }
        for (var resource = 0; resource < goods.Length; resource++)
            if (goods[resource] > 0) record.Set(goods[resource], Marches.NameOf(resource));
        for (var i = 0; i < army.Heroes.Count; i++) record.Set(army.Heroes[i], "hero" + Text(i));
        return Outgoing.Begin(city, army.March, record);
    }
}
