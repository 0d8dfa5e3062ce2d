namespace Highmarch.Realm;

/// <summary>What an offer's goods cost in the shop. What nobody sells there counts for nothing.</summary>
internal static class Worths
{
    /// <summary>Writes into an offer what its goods are worth, in gems and beside its price.</summary>
    public static void Tell(Tables tables, HashObject offer)
    {
        var worth = Goods(offer).Sum(good => PriceOf(tables, good.Item) * good.Count);
        offer["chestWorth"] = new(worth);
        offer["offerWorth"] = new(worth);
        // Its price buys gems, and the goods come with them.
        offer["worthBonus"] = new(offer.Int("pricePoint") is > 0 and var gems ? Math.Round((gems + worth) / (double)gems, 1) : 1);
        offer["worthPercentage"] = new(1);
    }

    private static IEnumerable<(int Item, long Count)> Goods(HashObject offer) =>
        offer.Int("offerType") == Wares.Card ? CardRealm.AllGifts
            : offer.Int("rewardChestID") is not 0 and var chest ? [(chest, 1)]
            : offer.Children("subItems").Select(good => (_Global.INT32(good.Key), good.Value.Long()));

    private static long PriceOf(Tables tables, int item)
    {
        if (tables.Data.Long("itemlist", "i" + Text(item), "price") is > 0 and var price) return price;
        if (Chest.Find(tables, item) is not { } chest) return 0;
        return chest.Price > 0 || chest.Drawn > 0 || chest.Chosen > 0 ? chest.Price : chest.Goods.Sum(good => PriceOf(tables, good.Item) * good.Count);
    }
}
