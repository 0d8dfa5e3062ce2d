using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// An alliance sends a ruler away, or his world becomes one with another. Who leaves has read what he loses; from him nobody can take what he has earned there:
/// he keeps his points, and has part in the prizes for which he has fought with the others.
/// </summary>
internal static class Dismissal
{
    /// <summary>
    /// In the ruler's own things, in each world: by the second in which he had to leave an alliance which one it was, since when he had belonged to it, and what
    /// he had scored in the season's wars when he fought for it last.
    /// </summary>
    public const string Kept = "dismissed";
    private const string By = "by", Since = "since", Score = "score";
    /// <summary>No event that pays alliances lasts longer.</summary>
    private const int Remembered = 30 * Day;

    public static void Give(Turn turn, int ruler)
    {
        var player = turn.Player(ruler);
        var points = player == null ? 0 : Gifts.Saved(player, turn.Now);
        if (player != null) Note(turn, player);
        Bands.Join(turn, ruler, 0);
        if (player == null) return;
        Gifts.Earn(player, points);
        // Nobody is sent away from a battle. Before one his outpost would shut behind an army that fights for nobody.
        if (Deployed.Of(player).Any()) WarLife.SendHome(turn, player);
    }

    /// <summary>He is about to leave his alliance without having wished it: he keeps his part in the prizes of this world. Nothing happens without an alliance.</summary>
    public static void Note(Turn turn, Player player)
    {
        if (Bands.Of(turn, player.Id).Band is not (> 0 and var band)) return;
        var left = player.Own.Make(Kept);
        foreach (var second in left.Keys.Where(second => At(second) < turn.Now - Remembered).ToList()) left.Remove(second);
        var season = WarStandings.Of(turn).Number;
        left[Text(turn.Now)] = Tree.Of((By, band), (Since, Bands.Since(turn, player.Id)),
            (Score, RulerScores.SideIn(player, season) == band ? RulerScores.Of(player, season) : 0));
    }

    /// <summary>
    /// The alliances that he had to leave after that second, since when he had belonged to each, and what he had scored for it: null where an older version
    /// has not written it down.
    /// </summary>
    public static IEnumerable<(int Band, long Since, long? Score)> After(Player player, long when) =>
        player.Own.Children(Kept).Where(last => At(last.Key) >= when).Select(last => (last.Value.Int(By), last.Value.Long(Since),
            last.Value[Score] is { } score ? score.Long() : (long?)null));

    /// <summary>What older versions have written there counts as long ago.</summary>
    private static long At(string second) => long.TryParse(second, NumberStyles.None, CultureInfo.InvariantCulture, out var at) ? at : 0;
}
