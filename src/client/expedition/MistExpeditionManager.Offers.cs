namespace Highmarch.Client;

// What chests, stations and merchants have offered, and the bag.
public sealed partial class MistExpeditionManager
{
    private const int Supplies = 30601;

    private List<HashObject>? chestItemCacheData;
    /// <summary>The chest for which the offers were fetched.</summary>
    private int chestPoint;
    /// <summary>The chest that was asked for last has nothing in it: the way goes on without a find.</summary>
    internal bool IsChestEmpty { get; private set; }
    private HashObject? supplyStationData;
    private Dictionary<string, HashObject>? payGemsItems, payCoinItems;
    /// <summary>The merchant who has offered them; 0 for none.</summary>
    internal int MerchantPoint { get; private set; }

    /// <summary>The finds in a chest, "itemid" each. They are asked for once; after a failure the list is empty, and the next call asks again.</summary>
    public void GetChestItemCacheData(int eventPointId, Action<List<HashObject>> callback)
    {
        IsChestEmpty = false;
        if (chestItemCacheData != null && chestPoint == eventPointId)
        {
            callback(chestItemCacheData);
            return;
        }
        VeskNet.reqMistExpeditionGetChestItemData(GetCurrentMapID(), eventPointId, reply =>
        {
            if (Nested(reply.At("result", "data")) is { HasChildren: true } offers) KeepChest(eventPointId, offers);
            else
            {
                IsChestEmpty = true;
                _GlobalLog.Log("The chest is empty.");
            }
            callback(chestPoint == eventPointId ? chestItemCacheData ?? [] : []);
        }, errors =>
        {
            Failed("chest", errors);
            callback([]);
        });
    }

    internal void KeepChest(int eventPointId, HashObject offers)
    {
        chestPoint = eventPointId;
        chestItemCacheData = [.. offers.Select(offer => Record(("itemid", offer.Value.Value as string)))];
    }

    public void ClearChestItemCacheData() => chestItemCacheData = null;

    public List<HashObject> GetSupplyStationDataToArrByEventId(int eventId)
    {
        supplyStationData ??= new() { ["0"] = Record(("itemid", Supplies)) };
        return [.. _Global.GetObjectValues(supplyStationData)];
    }

    public HashObject? GetSupplyStationDataByEventId(int eventId) => supplyStationData;

    public List<HashObject> GetBagItemlst()
    {
        var offer = Shop.Instance.getItem(Shop.GENERAL, MistRules.Feather);
        return [Record(("id", MistRules.Feather), ("price", _Global.INT32(offer["price"])), ("salePrice", _Global.INT32(offer["salePrice"])),
            ("startTime", _Global.INT64(offer["startTime"])), ("endTime", _Global.INT64(offer["endTime"])), ("owned", MyItems.Instance.countForItem(MistRules.Feather)))];
    }

    /// <summary>What another merchant has offered is nothing to this one: on a slow line that may have come after he was left.</summary>
    public void MeetMerchant(int eventPointId)
    {
        if (MerchantPoint == eventPointId) return;
        MerchantPoint = eventPointId;
        MistExpeditionShopPayDicClear();
        MistExpeditionShopCoinDicClear();
    }

    /// <summary>Whether the merchant's offers for gems are known. The first offer makes the map: after a failure they are asked for again.</summary>
    public bool IsMistExpeditionPayDic() => payGemsItems != null;
    public bool IsMistExpeditionShopCoinDic() => payCoinItems != null;
    public void SetMistExpeditionShopPayDicItem(string key, HashObject value) => (payGemsItems ??= [])[key] = value;
    public void SetMistExpeditionShopCoinDicItem(string key, HashObject value) => (payCoinItems ??= [])[key] = value;
    public HashObject? GitMistExpeditionShopPayDicItem(string key) => payGemsItems?.GetValueOrDefault(key);
    public HashObject? GitMistExpeditionShopCoinDicItem(string key) => payCoinItems?.GetValueOrDefault(key);
    public Dictionary<string, HashObject>? GitMistExpeditionShopPayDic() => payGemsItems is { Count: > 0 } ? payGemsItems : null;
    public Dictionary<string, HashObject>? GitMistExpeditionShopCoinDic() => payCoinItems is { Count: > 0 } ? payCoinItems : null;
    public void MistExpeditionShopPayDicClear() => payGemsItems = null;
    public void MistExpeditionShopCoinDicClear() => payCoinItems = null;

    /// <summary>What one expedition was offered is nothing to the next.</summary>
    private void ForgetOffers()
    {
        MerchantPoint = 0;
        MistExpeditionShopPayDicClear();
        MistExpeditionShopCoinDicClear();
        ClearChestItemCacheData();
    }
}
