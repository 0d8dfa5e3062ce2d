namespace Highmarch.Realm;

/// <summary>The strongest camps can be attacked a few times a day.</summary>
internal static class HighCamps
{
    private const string Kept = "highCamps";
    private const int Daily = 5;

    public static int Left(Player player, long now) => player.Own.Long(Kept, "day") == now / Day ? Daily - player.Own.Int(Kept, "count") : Daily;

    public static void Count(Turn turn, Player player, Spot target)
    {
        if (target is not { Kind: Constant.TileType.CITY, Ruler: 0, Level: > MarchRules.HighestCamp }) return;
        var left = Left(player, turn.Now);
        if (left <= 0) throw new Refusal(Constant.ErrorCode.StormedEnough, "Enough strongholds were stormed today.");
        player.Own[Kept] = Tree.Of(("day", turn.Now / Day), ("count", Daily - left + 1));
    }
}
