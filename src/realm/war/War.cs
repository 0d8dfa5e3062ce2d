namespace Highmarch.Realm;

/// <summary>What the realm keeps of all wars together: the calendar, who has signed up, how players fared.</summary>
internal static class War
{
    /// <summary>Calendar, regions, points and who fights where.</summary>
    public const string File = "war";
    private const string Applied = "applied";

    public static int BandOf(Turn turn, Player player) => Bands.Of(turn, player.Id).Band;

    public static WarTimes Times(Turn turn, int ruler) => WarCalendar.At(turn, WarCalendar.Region(turn, Bands.Of(turn, ruler).Band), turn.Now);

    /// <summary>
    /// The war whose end the ruler's troops await: that of his alliance, or the battle that he has left, if it goes on for longer, or he has no part in the other.
    /// </summary>
    public static WarTimes Awaited(Turn turn, Player player) =>
        Times(turn, player.Id) is var own && OutpostHost.Battle(turn, player) is { } left && (left.End > own.End || !CameInTime(turn, player.Id, own)) ? left : own;

    /// <summary>Whether the alliance takes part in a war for the great wonder. A leader who doesn't play sees to it himself, whoever are his deputies.</summary>
    public static bool HasApplied(Turn turn, int band, WarTimes times) =>
        SignedUp(turn, band, times.ActId) || (turn.Now >= times.Prepare && !Bands.Players(turn, band).Any(player => Bands.Of(turn, player).Post == Bands.Leader));

    /// <summary>Whether the ruler belonged to his alliance when the war was drawn. Its field may be laid out later, when somebody looks.</summary>
    public static bool CameInTime(Turn turn, int ruler, WarTimes times) => Bands.Since(turn, ruler) < times.Match;

    /// <summary>Whether the alliance's officers have signed it up for the war.</summary>
    public static bool SignedUp(Turn turn, int band, int war) => turn.File(File).Int(Applied, Text(band)) == war;

    /// <summary>What it was in the wars is over. The other side of its last one keeps the field.</summary>
    public static void Forget(Turn turn, int band)
    {
        foreach (var list in new[] { Applied, WarCalendar.Regions, Field.Fights }) turn.File(File)[list]?.Remove(Text(band));
        WarStandings.Forget(turn, band);
    }

    /// <summary>From the draw on it takes part that was drawn, whoever are its officers now.</summary>
    public static bool TakesPart(Turn turn, int band, WarTimes times) =>
        times.IsGreat && turn.Now >= times.Match && turn.Now < times.Over ? Opponents.Drawn(turn, times).ContainsKey(band) : HasApplied(turn, band, times);

    /// <summary>The others fight for the great wonder, and this alliance was not drawn for it.</summary>
    public static bool Rests(Turn turn, int band, WarTimes times) => times.IsGreat && turn.Now >= times.Match && !TakesPart(turn, band, times);

    /// <summary>
    /// An alliance's players or posts are about to change: who takes part in a war that has begun is settled before. For one that is near a leader who doesn't
    /// play has signed up; that holds also when a player leads from now on.
    /// </summary>
    public static void Settle(Turn turn, int band)
    {
        var times = WarCalendar.At(turn, WarCalendar.Region(turn, band), turn.Now);
        if (band == 0 || !times.IsGreat || turn.Now >= times.End) return;
        if (turn.Now >= times.Match) Opponents.Drawn(turn, times);
        else if (Bands.Members(turn, band).Any(member => !Rulers.IsPlayer(member) && Bands.Of(turn, member).Post == Bands.Leader)) Apply(turn, band, times.ActId);
    }

    /// <summary>The ruler leaves the alliance: he fights for it no more.</summary>
    public static void Leave(Turn turn, int ruler, int band)
    {
        var times = WarCalendar.At(turn, WarCalendar.Region(turn, band), turn.Now);
        if (turn.Now < times.End && Field.Fought(turn, band, times.ActId) is { } field) field.Leave(ruler);
    }

    /// <summary>Whether the ruler has troops in a battle that his alliance fights now.</summary>
    public static bool IsIn(Turn turn, int ruler, int band) => turn.Player(ruler) is { } player && Deployed.Of(player).Any()
        && Field.Of(turn, band) is { } field && turn.Now < field.Times.End && field.SideOf(ruler) == band;

    public static void Apply(Turn turn, int band, int war) => turn.File(File).Set(war, Applied, Text(band));

    /// <summary>Whether the ruler is the chancellor of his alliance, or one of his deputies.</summary>
    public static bool IsOfficer(Turn turn, int ruler) => Bands.Of(turn, ruler) is { Band: > 0, Post: <= Bands.Leader + 1 };
}
