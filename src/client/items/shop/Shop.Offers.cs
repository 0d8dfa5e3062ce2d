namespace Highmarch.Client;

// The lists are made of the server's answer; the chests that it tells apart join them as soon as they are known.
public sealed partial class Shop
{
    internal static readonly int[] NeverListed = [10018, 10019];

    /// <summary>Takes over the server's list, and tells who has asked for it.</summary>
    public void successGetShopData(HashObject reply)
    {
        if (Take(reply)) callBackFunc?.Invoke();
    }

    /// <summary>Takes over the server's list of all that is sold, if that is what it has told.</summary>
    private bool Take(HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return false;
        var (data, seed) = (reply["data"] ?? [], GameMain.Instance.getSeed());
        DefaultSelTabID = _Global.INT32(data["focusTab"]);
        lists = Categories.ToDictionary(category => category, _ => new List<HashObject>());
        MystryChest.Instance.AddLoadMystryChestCallback(priv_RecvMystryChestOK);
        foreach (var offer in _Global.GetObjectValues(data["shopOrder"]))
        {
            var id = _Global.INT32(offer["itemId"]);
            if (Table(id) is not { } item || item["category"] == null || item["price"] == null) continue;
            var key = "i" + Text(id);
            File(id, Row(id, _Global.INT32(item["category"]), _Global.INT32(offer["origPrice"]),
                data.At("featureInfo", key), data.At("gearItems", key) != null, seed.At("items", key)));
        }
        orderChestData();
        updateShop = false;
        return true;
    }

    private static HashObject Row(int id, int category, int price, HashObject? feature, bool mayDropGear, HashObject? owned) => new()
    {
        ["ID"] = new(id),
        ["price"] = new(price),
        ["salePrice"] = new(feature == null ? price : _Global.INT32(feature["price"])),
        ["Count"] = new(_Global.INT32(owned)),
        ["Category"] = new(category),
        ["startTime"] = new(_Global.INT64(feature?["startTime"])),
        ["endTime"] = new(_Global.INT64(feature?["endTime"])),
        ["isShow"] = new(feature?["isShow"] is { } shown ? _Global.INT32(shown) : 1),
        ["tMayDropGear"] = new(mayDropGear),
    };

    private void File(int id, HashObject row)
    {
        var category = _Global.INT32(row["Category"]);
        if (category is GENERAL or CHEST && NeverListed.Contains(id)) return;
        (List(category) ?? lists![GENERAL]).Add(row);
    }

    /// <summary>Puts the chests that are sold now into their list. May be called once for each answer, so those of the last time go first.</summary>
    private void priv_RecvMystryChestOK()
    {
        if (lists == null) return;
        var now = GameMain.unixtime;
        lists[CHEST] = [.. MystryChest.Instance.ChestList.Where(chest => IsOffered(chest, now)),
            .. lists[CHEST].Where(row => _Global.INT32(row["Category"]) != (int)MyItems.Category.MystryChest)];
        orderChestData();
        MyItems.Instance.dealExchangeItem();
    }

    private static bool IsOffered(HashObject chest, long now)
    {
        var (start, end) = (_Global.INT64(chest["startTime"]), _Global.INT64(chest["endTime"]));
        return (start == 0 || now >= start) && (end == 0 || now <= end);
    }

    /// <summary>First the chests that the server puts in order, then the others as they came.</summary>
    private void orderChestData()
    {
        var rest = lists![CHEST].ToList();
        var ordered = new List<HashObject>();
        foreach (var id in MystryChest.Instance.ChestOrder)
        {
            var place = rest.FindIndex(row => Id(row) == id);
            if (place < 0) continue;
            ordered.Add(rest[place]);
            rest.RemoveAt(place);
        }
        lists[CHEST] = [.. ordered, .. rest];
    }
}
