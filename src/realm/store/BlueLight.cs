namespace Highmarch.Realm;

/// <summary>Who has bought so many gems wins a chest, and begins anew.</summary>
internal sealed class BlueLight : IArea
{
    private const int Goal = 500, Chest = Constant.ItemId.CaptainsTrunk;

    public void Open(Endpoints at) =>
        at.AddState((_, seed) => seed.Complete(Tree.Of(("blueLight", Tree.Of(("cur", 0), ("max", Goal), ("level", 0))))));

    /// <summary>What the client is told of it; "chest" only when one was won.</summary>
    public static HashObject Count(Player player, int gems)
    {
        var light = player.Seed["blueLight"]!;
        var isWon = light.Add(gems, "cur") >= light.Long("max");
        if (isWon)
        {
            light.Set(light.Long("cur") % light.Long("max"), "cur");
            light.Add(1, "level");
            player.GiveItem(Chest, 1);
        }
        return Tree.Of(("cur", light.Int("cur")), ("max", light.Int("max")), ("level", light.Int("level")), ("type", 8), ("isRunning", 1), ("chest", isWon ? Chest : 0));
    }
}
