namespace Highmarch.Realm;

/// <summary>The strongest camps can be attacked a few times a day, all others as often as one likes. Both are counted.</summary>
internal static class HighCamps
{
    private const string Kept = "highCamps", Low = "lowCamps";
    private const int Daily = 5;

    public static int Left(Player player, long now) => Daily - Today(player, Kept, now);

    /// <summary>How many attacks the player has sent to the other camps today.</summary>
    public static int Others(Player player, long now) => Today(player, Low, now);

    private static int Today(Player player, string kind, long now) => player.Own.Long(kind, "day") == now / Day ? player.Own.Int(kind, "count") : 0;

    /// <summary>As which of the two it counts; null for what is no camp.</summary>
    private static string? KindOf(Spot target) =>
        target is not { Kind: Constant.TileType.CITY, Ruler: 0 } ? null : target.Level > MarchRules.HighestCamp ? Kept : Low;

    public static void Count(Turn turn, Player player, Spot target)
    {
        if (KindOf(target) is not { } kind) return;
        var sent = Today(player, kind, turn.Now);
        if (kind == Kept && sent >= Daily) throw new Refusal(Constant.ErrorCode.StormedEnough, "Enough strongholds were stormed today.");
        player.Own[kind] = Tree.Of(("day", turn.Now / Day), ("count", sent + 1));
    }

    /// <summary>A rally that never sets out has attacked nothing.</summary>
    public static void GiveBack(Turn turn, Player player, Spot target, long calledAt)
    {
        if (KindOf(target) is not { } kind || calledAt / Day != turn.Now / Day || Today(player, kind, turn.Now) == 0) return;
        player.Own[kind]!.Add(-1, "count");
        News.Forget(player, "restAttackNpcNum");        // the client may have counted an attack by itself since the last news: as many are left as then
    }
}
