using System.Globalization;

namespace Highmarch.Realm;

/// <summary>When there is war: a function of region and second. All alliances of a region fight at the same time.</summary>
internal static class WarCalendar
{
    public const string East = "eu", West = "na", None = "none";
    public const string Regions = "regions";
    private const string Shift = "shift";

    /// <summary>The length of a round and of its phases, in seconds. In the west the troops have longer.</summary>
    private sealed record Pace(int Round, int Prepare, int PrepareInWest, int Match, int Frozen, int Combat, int Reward);

    private static readonly Pace usual = new(10800, 2400, 4200, 180, 120, 3600, 600), quick = new(2700, 360, 600, 120, 60, 1200, 360);

    private static Pace Of(Turn turn) => turn.Realm.IsDemo ? quick : usual;

    /// <summary>The war whose round runs at that second.</summary>
    public static WarTimes At(Turn turn, string region, long now)
    {
        var since = now - turn.File(War.File).Long(Shift);
        return Of(turn, region, (int)Math.Floor(since / (double)Of(turn).Round));
    }

    public static WarTimes Of(Turn turn, string region, int war)
    {
        var pace = Of(turn);
        var prepare = (long)war * pace.Round + turn.File(War.File).Long(Shift);
        var match = prepare + (region == West ? pace.PrepareInWest : pace.Prepare);
        var combat = match + pace.Match + pace.Frozen;
        return new(war, region, prepare, match, match + pace.Match, combat, combat + pace.Combat, combat + pace.Combat + pace.Reward);
    }

    /// <summary>Moves the calendar, so that the running round is that far now. Done once, before anybody has been to war.</summary>
    public static void Begin(Turn turn, long seconds)
    {
        if (turn.File(War.File).Contains(Shift)) return;
        turn.File(War.File).Set(Math.Abs((turn.Now - seconds) % Of(turn).Round), Shift);
        WarStandings.Forget(turn);
    }

    /// <summary>The time of day as pages tell it of all days at once.</summary>
    public static string Clock(long second) => DateTimeOffset.FromUnixTimeSeconds(second).ToString("HH:mm 'UTC'", CultureInfo.InvariantCulture);

    /// <summary>The region in which an alliance fights now.</summary>
    public static string Region(Turn turn, int band) => band == 0 ? None : Region(turn, band, At(turn, East, turn.Now).ActId);

    /// <summary>Where it fights in that war. By nature every third alliance is from the west; those that players found begin in the east.</summary>
    public static string Region(Turn turn, int band, int war) =>
        turn.File(War.File).At(Regions, Text(band)) is { } chosen ? chosen.Text(war >= chosen.Int("from") ? "to" : "before")
        : band <= Bands.Count && Chance.Below(3, band, 161) == 0 ? West : East;

    /// <summary>Lets an alliance fight in that region, from the given war on.</summary>
    public static void Choose(Turn turn, int band, string region, int from) =>
        turn.File(War.File).Set(Tree.Of(("to", region), ("from", from), ("before", Region(turn, band, from - 1))), Regions, Text(band));
}
