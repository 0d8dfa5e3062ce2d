using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What a member has sent, as his alliance's leaders see it.</summary>
internal sealed record Sent(Ruler Ruler, IReadOnlyList<(int Order, HashObject Knight)> Knights, IReadOnlyList<Hero> Guests, IReadOnlyDictionary<int, long> Troops)
{
    /// <summary>Of those who don't play one in four stays at home, and the others send a third of their troops, or what the war takes.</summary>
    private const int StaysAtHome = 4, Part = 3;

    /// <summary>What a ruler has sent to his outpost; null when he has sent nobody.</summary>
    public static Sent? Of(Turn turn, int id)
    {
        if (Rulers.Find(turn, id) is not { } ruler) return null;
        if (turn.Player(id) is { } player)
        {
            if (!Deployed.Of(player).Any()) return null;
            var knights = Deployed.Knights(player).Select(at => (at.City.Order, at.Knight));
            var heroes = Deployed.Heroes(player).Select(hero => Heroes.Find(turn.Realm.Tables, player, hero)).OfType<Hero>();
            return new(ruler, [.. knights], [.. heroes], Deployed.Troops(player));
        }
        var times = War.Times(turn, id);
        if (turn.Now < times.Prepare || turn.Now >= times.End || !Goes(times.ActId, id)) return null;
        var table = turn.Realm.Tables.Get<GDS_Troop>();
        var army = new[]
        {
            Neighbours.Troops(turn, ruler).Where(troop => troop.Value >= Part).ToDictionary(troop => troop.Key, troop => troop.Value / Part),
            WarPace.Muster(table, WarPace.Of(turn, Bands.Of(turn, id).Band), 1, id),
        }.MaxBy(troops => Might(table, troops))!;
        if (army.Count == 0 || Champion.Of(turn, new(id, 0, 0, 0, army, 0, [], 0)) is not { } leader) return null;
        return new(ruler, [(leader.City, leader.Record)], [], army);
    }

    /// <summary>Whether a ruler who doesn't play takes part in that war.</summary>
    public static bool Goes(int war, int ruler) => Chance.Below(StaysAtHome, war, ruler) > 0;

    public long Power(Tables tables) => Might(tables.Get<GDS_Troop>(), Troops);

    private static long Might(GDS_Troop table, IReadOnlyDictionary<int, long> troops) => troops.Sum(troop => troop.Value * (table.GetItemById(troop.Key)?.MIGHT ?? 0));

    /// <summary>What the list of members tells in a line. Who doesn't play may have sent more than he has at home: he is at least as mighty.</summary>
    public HashObject Short(Tables tables) => Tree.Of(
        ("userId", Ruler.Id), ("displayName", Ruler.Name), ("avatarId", Ruler.Portrait), ("avatarFrameImg", Ruler.Frame), ("might", Math.Max(Ruler.Might, Power(tables))),
        ("power", Power(tables)), ("unitNum", Troops.Values.Sum()), ("knightNum", Knights.Count), ("heroNum", Guests.Count));

    /// <summary>What the list of members leaves out.</summary>
    public HashObject Whole()
    {
        var knights = Knights.Select(at => Tree.Of(
            ("knightId", at.Knight.Int("knightId")), ("knightName", at.Knight.Text("knightName")),
            ("knightLevel", at.Knight.Int("knightLevel")), ("cityOrder", at.Order)));
        var heroes = new HashObject();
        foreach (var hero in Guests)
            heroes[hero.Id.ToString(CultureInfo.InvariantCulture)] = Tree.Of(("ID", hero.Type), ("levelInfo", Tree.Of(("RENOWN_LEVEL", hero.Level))));
        var units = Troops.Select(troop => Tree.Of(("unitId", troop.Key), ("num", troop.Value)));
        return Tree.Of(("knights", Tree.List(knights)), ("heroes", heroes), ("units", Tree.List(units)));
    }
}
