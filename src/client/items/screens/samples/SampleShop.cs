/*
 * Fills the chest and shop managers with sample goods, built in the form of the data they take in.
 * Open first hands MystryChest four chests, then goes through the item list and offers each item
 * with a price above zero. Sale times are counted from the current unixtime, so the offers are
 * running whenever the sample is opened.
 */
namespace Highmarch.Client;

/// <summary>A shop with everything that has a price, and a chest of each kind that only the server tells of.</summary>
internal static class SampleShop
{
    /// <summary>
    /// These ids are also the keys of the chest data in Open, and a screen that names one must find
    /// its entry there.
    /// </summary>
    public const int Mystery = 60001, Level = 30001, Choice = 60101, Bill = 10103;

    public static void Open()
    {
        var now = GameMain.unixtime;
        // Four dollar signs are needed because the JSON itself ends in three closing braces. Chest
        // 60002 is on sale from 100 seconds ago until 9000 seconds ahead, at 110 instead of 150.
        // Choice offers five rewards with a limit of 2, Bill eight with a limit of 1.
        MystryChest.Instance.Take(JSONParse.ParseStatic($$$$"""
            {"version": 1, "order": [60002, 60001], "ldata": {"{{{{Level}}}}": {"icon": "i10006", "level": 12}}, "data": {
            "{{{{Mystery}}}}": {"icon": "i10005", "price": 60, "forSale": 1, "serverId": [0]},
            "60002": {"icon": "i10007", "price": 150, "discountPrice": 110, "discountStarttime": {{{{now - 100}}}}, "discountFinishtime": {{{{now + 9000}}}}, "forSale": 1, "serverId": [0]},
            "{{{{Choice}}}}": {"icon": "i10006", "rewardList": "1003_2;1013_2;1023_2;3_1;4_1", "selectLimit": 2},
            "{{{{Bill}}}}": {"icon": "i10103", "isExchange": 1, "rewardList": "20521_1;20522_1;20523_1;20524_1;20525_1;20526_1;20527_1;20528_1", "selectLimit": 1}}}
            """)!);
        var shop = new HashObject { ["ok"] = new(true), ["data"] = new() { ["shopOrder"] = new(), ["featureInfo"] = new() } };
        // A missing item list counts as empty. The key takes the table's count before the new
        // entry is added, so the offers are numbered 0, 1, 2 without gaps, even where items
        // without a price are passed over.
        foreach (var (key, item) in Datas.Instance.itemlist() ?? [])
            if (_Global.INT32(item["price"]) is > 0 and var price)
                shop["data"]!["shopOrder"]![_Global.ap + shop["data"]!["shopOrder"]!.Table.Count] = new() {
                    ["itemId"] = new(_Global.GetIdFromKey(key)), ["origPrice"] = new(price) };
        shop["data"]!["featureInfo"]!["i101"] = new() { ["price"] = new(30), ["startTime"] = new(now - 100), ["endTime"] = new(now + 7000) };
        Shop.Instance.successGetShopData(shop);
    }
}
