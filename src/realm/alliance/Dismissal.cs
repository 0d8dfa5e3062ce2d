namespace Highmarch.Realm;

/// <summary>
/// An alliance sends a ruler away, or his world becomes one with another. Who leaves has read what he loses; from him nobody can take what he has earned there:
/// he keeps his points, and has part in the prizes for which he has fought with the others.
/// </summary>
internal static class Dismissal
{
    /// <summary>In the ruler's own things, in each world: the alliance that he had to leave last, since when he had belonged to it, and when that was.</summary>
    public const string Kept = "dismissed";
    private const string By = "by", Since = "since", At = "at";

    public static void Give(Turn turn, int ruler)
    {
        var player = turn.Player(ruler);
        var points = player == null ? 0 : Gifts.Saved(player, turn.Now);
        if (player != null) Note(turn, player);
        Bands.Join(turn, ruler, 0);
        if (player != null) Gifts.Earn(player, points);
    }

    /// <summary>He is about to leave his alliance without having wished it: he keeps his part in the prizes of this world. Nothing happens without an alliance.</summary>
    public static void Note(Turn turn, Player player)
    {
        if (Bands.Of(turn, player.Id).Band is > 0 and var band) player.Own[Kept] = Tree.Of((By, band), (Since, Bands.Since(turn, player.Id)), (At, turn.Now));
    }

    /// <summary>The alliance that he had to leave after that second, and since when he had belonged to it; 0 for none.</summary>
    public static (int Band, long Since) After(Player player, long when) =>
        player.Own[Kept] is { } last && last.Long(At) >= when ? (last.Int(By), last.Long(Since)) : default;
}
