namespace Highmarch.Realm;

/// <summary>Who has bought so many gems wins a chest, and begins anew; a large pack can bring several.</summary>
internal sealed class BlueLight : IArea
{
    private const int Goal = 500, Chest = Constant.ItemId.CaptainsTrunk;

    public void Open(Endpoints at) =>
        at.AddState((_, seed) => seed.Complete(Tree.Of(("blueLight", Tree.Of(("cur", 0), ("max", Goal), ("level", 0))))));

    /// <summary>What the client is told of it; "chest" only when one was won.</summary>
    public static HashObject Count(Player player, int gems)
    {
        var light = player.Seed["blueLight"]!;
        var (won, left) = Math.DivRem(light.Add(gems, "cur"), light.Long("max"));
        if (won > 0)
        {
            light.Set(left, "cur");
            light.Add(won, "level");
            player.GiveItem(Chest, won);
        }
        return Tree.Of(("cur", light.Int("cur")), ("max", light.Int("max")), ("level", light.Int("level")), ("type", 8), ("isRunning", 1), ("chest", won > 0 ? Chest : 0));
    }
}
