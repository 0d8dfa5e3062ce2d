namespace Highmarch.Realm;

/// <summary>What the bag must know of items beside their counts.</summary>
internal sealed class BagRealm : IArea
{
    /// <summary>Of these any number can be used at once: resource crates, purses of gems, chests, relics, troops.</summary>
    private static readonly (int First, int Last)[] Many =
        [(ItemWorth.FirstCrate, ItemWorth.LastCrate), (ItemWorth.FirstPurse, ItemWorth.LastFreePurse), (10000, 19999),
            (Constant.ItemId.FirstRelic, Constant.ItemId.RelicShard), (50000, 79999)];

    public const int AlliedTeleportLevel = 6;

    public void Open(Endpoints at) => at.AddSeed((_, seed) =>
    {
        seed["batchitem"] = Tree.Of([.. Many.Select((range, i) => (
            _Global.ap + i,
            (object?)Tree.Of(("startindex", range.First), ("endindex", range.Last), ("useflag", 1), ("purchaseflag", 1))))]);
        seed.Set(AlliedTeleportLevel, "serverSetting", "allianceTeleportLevel");
    });
}
