namespace Highmarch.Realm;

/// <summary>
/// What stands and lies in the cities of those who don't play. It follows from might and castle. What a fight took is missed for a day,
/// and less with every hour.
/// </summary>
internal static class Neighbours
{
    private const string Losses = "losses", Since = "since";
    private const int LevelsForATier = 4;
    private const double Store = 2500;

    /// <summary>The troops of a ruler who doesn't play: they make half of his might.</summary>
    public static IReadOnlyDictionary<int, long> Troops(Turn turn, Ruler ruler)
    {
        var troops = new Dictionary<int, long>();
        foreach (var (kind, count) in Muster(turn, ruler))
            if (count - Missed(turn, ruler.Id, "u" + Text(kind)) is > 0 and var left) troops[kind] = left;
        return troops;
    }

    /// <summary>Gold, food, wood, stone and ore, by resource id.</summary>
    public static long[] Goods(Turn turn, Ruler ruler)
    {
        var goods = new long[8];
        var castle = Castle(ruler);
        for (var resource = City.Gold; resource <= City.Ore; resource++)
        {
            var luck = 0.6 + 0.8 * Chance.Share(ruler.Id + turn.Now / Day * 1_000_000, 70 + resource);
            var full = (long)(Store * castle * Math.Sqrt(castle) * luck);
            goods[resource] = Math.Max(0, full - Missed(turn, ruler.Id, "r" + Text(resource)));
        }
        return goods;
    }

    /// <summary>The fallen and what was taken are missing from now on.</summary>
    public static void Suffer(Turn turn, int ruler, Fighter? losses, long[] taken)
    {
        var missed = new HashObject();
        foreach (var (name, _) in turn.File(Marches.File).Children(Losses, Text(ruler)))
            if (name != Since && Missed(turn, ruler, name) is > 0 and var still) missed[name] = new(still);
        if (losses != null)
            foreach (var (kind, fate) in losses.Troops)
                if (fate.Fought > fate.Survived) missed.Add(fate.Fought - fate.Survived, "u" + Text(kind));
        for (var resource = 0; resource < taken.Length; resource++)
            if (taken[resource] > 0) missed.Add(taken[resource], "r" + Text(resource));
        var all = turn.File(Marches.File).Make(Losses);
        foreach (var (name, old) in all.Children())
            if (old.Long(Since) + Day <= turn.Now) all.Remove(name);
        if (!missed.HasChildren) return;
        missed[Since] = new(turn.Now);
        all[Text(ruler)] = missed;
    }

    private static IReadOnlyDictionary<int, long> Muster(Turn turn, Ruler ruler) =>
        Guards.Muster(turn.Realm.Tables.Get<GDS_Troop>(), ruler.Might / 2, 1 + Castle(ruler) / LevelsForATier);

    private static int Castle(Ruler ruler) => ruler.Places.Count > 0 ? Math.Max(1, ruler.Places[0].Castle) : 1;

    private static long Missed(Turn turn, int ruler, string what) =>
        turn.File(Marches.File).At(Losses, Text(ruler)) is { } lost ? lost.Long(what) * Math.Max(0, lost.Long(Since) + Day - turn.Now) / Day : 0;
}
