namespace Highmarch.Realm;

/// <summary>What all reports have in common. Side 1 came, side 0 was there.</summary>
internal static class ReportForm
{
    private const int Unread = 2;

    /// <param name="there">The reader's own side, or who holds the target; 0 for guards.</param>
    public static HashObject Record(Turn turn, int marchType, Party came, Spot target, int there, bool succeeded, HashObject body) => Tree.Of(
        ("marchType", marchType), ("reportUnixTime", turn.Now), ("reportStatus", Unread), ("messageRead", 0), ("marchTypeState", succeeded ? "1" : "0"),
        ("side1PlayerId", came.Ruler), ("side1AllianceId", Bands.Of(turn, came.Ruler).Band), ("side1CityId", came.City), ("side1XCoord", came.X), ("side1YCoord", came.Y),
        ("side0PlayerId", there), ("side0AllianceId", Bands.Of(turn, there).Band), ("side0CityId", target.City), ("side0WorldId", 0),
        ("side0XCoord", target.X), ("side0YCoord", target.Y), ("side0TileType", target.Kind), ("side0TileLevel", target.Level), ("side0LevelName", ""),
        ("boxContent", body));

    /// <summary>Always ten places: gold, food, wood, stone, ore, nothing twice, carmot, nothing, the items.</summary>
    public static HashObject Loot(Loot loot, HashObject items) =>
        Tree.List(Enumerable.Range(0, 9).Select(place => (object)(place is 5 or 6 or 8 ? 0 : loot.Goods.ElementAtOrDefault(place))).Append(items));

    /// <summary>Writes counts under their letter, such as {u5: 400}, without those that are 0.</summary>
    public static HashObject Counts(string letter, IReadOnlyDictionary<int, long> counts)
    {
        var told = new HashObject();
        foreach (var (kind, count) in counts.OrderBy(count => count.Key))
            if (count > 0) told[letter + Text(kind)] = new(count);
        return told;
    }
}
