namespace Highmarch.Client;

// Buying. Too few gems open the store instead, and nobody is told then. Many are asked about, unless a dialog has done that already,
// and so is what would be of no use yet.
public sealed partial class Shop
{
    /// <summary>Buys so many for a price that the caller has reckoned, of all together.</summary>
    public void BuyInventory(int itemId, long cost, long count, bool inMayDropGear, Action? successOK = null, bool isAgreed = false) =>
        Spend(itemId, count, cost, isAgreed, () => VeskNet.BuyInventory(itemId, count, reply =>
        {
            BuySucess(reply, itemId, cost, count, inMayDropGear);
            successOK?.Invoke();
        }, null), MyItems.WhyNoUse(itemId));

    /// <summary>What is cheap today may not be so any more when the player says yes: then he is asked again.</summary>
    /// <param name="count">0 where the shop's own prices don't count.</param>
    /// <param name="whyNot">Why the player can't use yet what he buys for his bag.</param>
    private void Spend(int itemId, long count, long cost, bool isAgreed, Action buy, string? whyNot = null)
    {
        if (!Payment.Instance.CheckGems(cost)) return;
        var price = PriceInShop(itemId);
        if (whyNot != null) MenuMgr.Instance.Ask(new(Datas.getArStringWithParams("BatchPurchase.ForLater", whyNot), Agree));
        else if (isAgreed) buy();
        else GemSpending.Confirm(cost, Agree);

        void Agree()
        {
            var more = (PriceInShop(itemId) - price) * count;
            if (more > 0) Spend(itemId, count, cost + more, false, buy);
            else buy();
        }
    }

    /// <summary>Buys items for gems in the shop of an expedition.</summary>
    public void MistExpeditionBuyInventory(int itemId, long cost, int count, bool inMayDropGear, Action? successOK, Action<int>? okFunc) =>
        Spend(itemId, 0, cost, false, () => VeskNet.reqMistExpeditionShopBuyInventory(itemId, count, reply =>
        {
            BuySucess(reply, itemId, cost, count, inMayDropGear);
            successOK?.Invoke();
            okFunc?.Invoke(count);
        }, null), MyItems.WhyNoUse(itemId));

    /// <summary>Bags of spears are only a way to buy what is in them.</summary>
    private static void BuySucess(HashObject reply, int itemId, long cost, long count, bool mayDropGear)
    {
        Payment.Instance.SubtractGems(cost, _Global.GetBoolean(reply["isWorldGem"]));
        if (mayDropGear) MyItems.Instance.AddItemDropGear(itemId, count, true);
        else if (itemId is >= Constant.ItemId.FirstSpearBag and <= Constant.ItemId.LastSpearBag) MyItems.Instance.AddItem(Constant.ItemId.Spear, _Global.INT64(reply["amount"]));
        else MyItems.Instance.AddItem(itemId, count);
        MenuMgr.Instance?.PushMessage(Datas.getArString("ToastMsg.BuySuccess"));
    }

    /// <summary>What one costs now where it is bought to be used at once.</summary>
    public int PriceAtOnce(int itemId) => getCurPriceOfItem(_Global.INT32(Table(itemId)?["category"]), itemId);

    /// <summary>Buys one item, to be used at once. Nothing is bought that would be of no use now.</summary>
    public void swiftBuy(int itemId, Action? buyCallback) => swiftBuy(itemId, 1, buyCallback);

    public void swiftBuy(int itemId, long buyCnt, Action? buyCallback, bool isAgreed = false)
    {
        if (!MyItems.IsOfUse(itemId)) return;
        var cost = buyCnt * PriceAtOnce(itemId);
        MyItems.Instance.AskWhatEnds(itemId, () => Spend(itemId, buyCnt, cost, isAgreed, () => VeskNet.BuyInventory(itemId, buyCnt, reply =>
        {
            Pay(cost, reply);
            MyItems.Instance.AddItem(itemId, buyCnt);
            buyCallback?.Invoke();
        }, null)));
    }

    /// <summary>For the city on the screen, which gets the look at once: no item comes into the bag.</summary>
    public void swiftCitySkinPropBuy(int itemId, int count, Action<HashObject>? buyCallback, ErrorFunc? errorFunc)
    {
        var price = PriceAtOnce(itemId);
        var city = GameMain.Instance.getCurCityId();
        Spend(itemId, count, price, false, () => VeskNet.reqCityReplaceSkinBuySkinProp(city, itemId, count, reply =>
        {
            Pay(price, reply);
            buyCallback?.Invoke(reply);
        }, errorFunc));
    }

    private static void Pay(long cost, HashObject reply) => Payment.Instance.SubtractGems(cost, !_Global.GetBoolean(reply["isWorldGem"]));
}
