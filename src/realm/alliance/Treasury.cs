namespace Highmarch.Realm;

/// <summary>The points of alliances. Members bring some every day; nobody counts them until somebody looks.</summary>
internal static class Treasury
{
    private const int PerMember = 20, StrongestByNature = 8, PerLevelLeft = 1000;

    /// <summary>The points that lead to the next level, and those that can be spent.</summary>
    public static (long Earned, long Left) Points(Turn turn, int band, int members)
    {
        var (since, earned, left) = Last(turn, band);
        var growth = (turn.Now - since) / Day * PerMember * members;
        return (earned + growth, left + growth);
    }

    public static int Level(Turn turn, int band, int members)
    {
        var earned = Points(turn, band, members).Earned;
        var rows = turn.Realm.Tables.Get<GDS_AllianceUpgrade>().GetItems();
        return (rows.Find(row => row.CAP > earned) ?? rows.LastOrDefault())?.Level ?? 1;
    }

    /// <summary>Adds the points for what a member gave.</summary>
    public static void Earn(Turn turn, int band, long points) => Change(turn, band, points, points);

    /// <summary>Takes the points that a skill costs, or refuses.</summary>
    public static void Spend(Turn turn, int band, long points)
    {
        if (Points(turn, band, Bands.Members(turn, band).Count).Left < points)
            throw new Refusal(Constant.ErrorCode.TooFewPoints, "The alliance has too few points.");
        Change(turn, band, 0, -points);
    }

    /// <summary>Writes down what was earned until now, as the number of members is about to change.</summary>
    public static void Settle(Turn turn, int band)
    {
        if (Charters.Exists(turn, band)) Change(turn, band, 0, 0);
    }

    private static void Change(Turn turn, int band, long earned, long left)
    {
        var (since, _, _) = Last(turn, band);
        var points = Points(turn, band, Bands.Members(turn, band).Count);
        var kept = Charters.Change(turn, band);
        kept.Set(points.Earned + earned, "cap");
        kept.Set(points.Left + left, "eap");
        kept.Set(since + (turn.Now - since) / Day * Day, "since");
    }

    private static (long Since, long Earned, long Left) Last(Turn turn, int band)
    {
        if (Charters.Of(turn, band) is { } kept && kept.Long("since") is > 0 and var since) return (since, kept.Long("cap"), kept.Long("eap"));
        if (band > Bands.Count) return (turn.Now, 0, 0);
        var level = 1 + Chance.Below(StrongestByNature, band, 80);
        return (Holdings.Began(turn), turn.Realm.Tables.Get<GDS_AllianceUpgrade>().GetItemById(level - 1)?.CAP ?? 0, PerLevelLeft * level);
    }
}
