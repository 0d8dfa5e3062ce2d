namespace Highmarch.Realm;

/// <summary>
/// What an office is worth that nobody who plays has given. A leader who doesn't play raises whoever gives, within a minute: with such an office one helps all,
/// but has no power over players who were there before, nor over what they hold or have made. And what is everybody's is up to those of them who have a say in it.
/// </summary>
internal static class Elders
{
    /// <summary>The players who were in the ruler's alliance before him; none where a player leads.</summary>
    public static IEnumerable<int> Of(Turn turn, int ruler)
    {
        if (!Rulers.IsPlayer(ruler) || Bands.Of(turn, ruler) is not (> 0 and var band, > Bands.Leader)) return [];
        var players = Bands.Players(turn, band).ToList();
        return players.Exists(player => Bands.Of(turn, player).Post == Bands.Leader) ? [] : players.Where(player => Bands.Since(turn, player) < Bands.Since(turn, ruler));
    }

    public static bool Include(Turn turn, int member, int ruler) => Of(turn, ruler).Contains(member);

    /// <summary>Whether the ruler can't send that member away: an elder, or while elders are here anybody whom he found there.</summary>
    public static bool Keep(Turn turn, int member, int ruler) =>
        Include(turn, member, ruler) || Bands.Since(turn, member) < Bands.Since(turn, ruler) && Here(turn, ruler).Any();

    /// <summary>Those who haven't been away for long.</summary>
    public static IEnumerable<int> Here(Turn turn, int ruler) => Of(turn, ruler).Where(elder => turn.Realm.Players.Find(elder)?.LastSeen > turn.Now - Offices.Away);

    /// <summary>Whether one of those who are here has that right, too. Before them all nobody asks for the lead, whatever their office: it is power over them.</summary>
    public static bool Decide(Turn turn, IEnumerable<int> here, BandRight right) =>
        here.Any(elder => right == BandRight.Impeach || BandRights.IsGiven(turn, elder, right));
}
