using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What a member has sent, as his alliance's leaders see it.</summary>
internal sealed record Sent(Ruler Ruler, IReadOnlyList<(int Order, HashObject Knight)> Knights, IReadOnlyList<Hero> Guests, IReadOnlyDictionary<int, long> Troops)
{
    /// <summary>Of those who don't play one in four stays at home, and the others send a third of their troops.</summary>
    private const int StaysAtHome = 4, Part = 3;

    /// <summary>Null for who has sent nobody.</summary>
    public static Sent? Of(Turn turn, int id)
    {
        if (Rulers.Find(turn, id) is not { } ruler) return null;
        if (turn.Player(id) is { } player)
            return !Deployed.Of(player).Any() ? null : new(ruler, [.. Deployed.Knights(player).Select(at => (at.City.Order, at.Knight))],
                [.. Deployed.Heroes(player).Select(hero => Heroes.Find(turn.Realm.Tables, player, hero)).OfType<Hero>()], Deployed.Troops(player));
        var times = War.Times(turn, id);
        if (turn.Now < times.Prepare || turn.Now >= times.End || Chance.Below(StaysAtHome, times.ActId, id) == 0) return null;
        var army = Neighbours.Troops(turn, ruler).Where(troop => troop.Value >= Part).ToDictionary(troop => troop.Key, troop => troop.Value / Part);
        return army.Count == 0 || Champion.Of(turn, new(id, 0, 0, 0, army, 0, [], 0)) is not { } leader ? null
            : new(ruler, [(leader.City, leader.Record)], [], army);
    }

    public long Power(Tables tables) => Troops.Sum(troop => troop.Value * (tables.Get<GDS_Troop>().GetItemById(troop.Key)?.MIGHT ?? 0));

    public HashObject Short(Tables tables) =>
        Tree.Of(("userId", Ruler.Id), ("displayName", Ruler.Name), ("avatarId", Ruler.Portrait), ("avatarFrameImg", Ruler.Frame), ("might", Ruler.Might),
        ("power", Power(tables)), ("unitNum", Troops.Values.Sum()), ("knightNum", Knights.Count), ("heroNum", Guests.Count));

    public HashObject Whole() => Tree.Of(
        ("knights",
            Tree.List(Knights.Select(at => Tree.Of(("knightId", at.Knight.Int("knightId")),
                ("knightName", at.Knight.Text("knightName")), ("knightLevel", at.Knight.Int("knightLevel")),
                ("cityOrder", at.Order))))),
        ("heroes",
            Tree.Of([
                .. Guests.Select(hero => (hero.Id.ToString(CultureInfo.InvariantCulture),
                    (object?)Tree.Of(("ID", hero.Type), ("levelInfo", Tree.Of(("RENOWN_LEVEL", hero.Level))))))])),
        ("units", Tree.List(Troops.Select(troop => Tree.Of(("unitId", troop.Key), ("num", troop.Value))))));
}
