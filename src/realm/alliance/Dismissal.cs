namespace Highmarch.Realm;

/// <summary>
/// An alliance sends a ruler away. Who leaves has read what he loses; from him nobody can take what he has earned there: he keeps his points, and has part in
/// the prizes for which he has fought with the others.
/// </summary>
internal static class Dismissal
{
    /// <summary>In the ruler's own things, in each world: the alliance that has sent him away last, since when he had belonged to it, and when that was.</summary>
    public const string Kept = "dismissed";
    private const string By = "by", Since = "since", At = "at";

    public static void Give(Turn turn, int ruler)
    {
        var (player, band, since) = (turn.Player(ruler), Bands.Of(turn, ruler).Band, Bands.Since(turn, ruler));
        var points = player == null ? 0 : Gifts.Saved(player, turn.Now);
        Bands.Join(turn, ruler, 0);
        if (player == null) return;
        Gifts.Earn(player, points);
        player.Own[Kept] = Tree.Of((By, band), (Since, since), (At, turn.Now));
    }

    /// <summary>The alliance that has sent him away after that second, and since when he had belonged to it; 0 for none.</summary>
    public static (int Band, long Since) After(Player player, long when) =>
        player.Own[Kept] is { } last && last.Long(At) >= when ? (last.Int(By), last.Long(Since)) : default;
}
