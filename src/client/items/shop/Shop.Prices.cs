namespace Highmarch.Client;

// What things cost, and where prices are cut.
public sealed partial class Shop
{
    /// <summary>The badge of a cut goes so many seconds before the cut.</summary>
    private const int BadgeEndsEarlier = 30;

    /// <summary>The offer, first of that category, then of any; for what is not offered a new one with the price of the item table.</summary>
    public HashObject getItem(int category, int itemId)
    {
        if (Categories.Prepend(category).Select(shelf => List(shelf)?.Find(row => Id(row) == itemId)).FirstOrDefault(row => row != null) is { } offer) return offer;
        var price = TablePrice(itemId);
        return new() { ["price"] = new(price), ["salePrice"] = new(price), ["startTime"] = new(0), ["endTime"] = new(0), ["isShow"] = new(0) };
    }

    /// <summary>What it costs at this moment. Of several offers the last counts.</summary>
    public int getCurPriceOfItem(int category, int itemId)
    {
        var now = GameMain.unixtime;
        var price = 0;
        foreach (var row in List(category) ?? [])
            if (Id(row) == itemId)
                price = _Global.INT32(row[_Global.INT64(row["startTime"]) <= now && now <= _Global.INT64(row["endTime"]) ? "salePrice" : "price"]);
        return price != 0 ? price : TablePrice(itemId);
    }

    /// <summary>What the item's row in the shop asks for at this moment; 0 for what has none. A cut ends there a little early, as an order takes its time.</summary>
    public int PriceInShop(int itemId)
    {
        var now = GameMain.unixtime;
        return lists?.Values.SelectMany(rows => rows).FirstOrDefault(row => Id(row) == itemId) is { } offer && CutTimes(offer) is var (start, end)
            ? _Global.INT32(offer[start <= now && now < end - BadgeEndsEarlier ? "salePrice" : "price"])
            : 0;
    }

    /// <summary>The plain or the cut price, whenever that counts.</summary>
    public int getPriceOfItem(int category, int itemId, bool origin = false)
    {
        var price = _Global.INT32(List(category)?.Find(row => Id(row) == itemId)?[origin ? "price" : "salePrice"]);
        return price != 0 ? price : TablePrice(itemId);
    }

    /// <summary>A cut runs in the category, and the player is to see that.</summary>
    public bool HasDiscountItem(int category)
    {
        var now = GameMain.unixtime;
        return List(category)?.Exists(row => _Global.INT32(row["price"]) != _Global.INT32(row["salePrice"]) && _Global.INT32(row["isShow"]) > 0
            && CutTimes(row) is var (start, end) && start < now && now < end - BadgeEndsEarlier) == true;
    }

    /// <summary>Chests that the server tells apart have other times for their sale.</summary>
    private static (long Start, long End) CutTimes(HashObject row) => row["discountStartTime"] is { } start
        ? (_Global.INT64(start), _Global.INT64(row["discountEndTime"]))
        : (_Global.INT64(row["startTime"]), _Global.INT64(row["endTime"]));

    private static int TablePrice(int itemId) => _Global.INT32(Table(itemId)?["price"]);
}
