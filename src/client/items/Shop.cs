using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The shop.</summary>
public sealed class Shop
{
    public static Shop Instance => Stage.Current.One<Shop>();

    /// <summary>The list of goods is old.</summary>
    public bool updateShop = true;
    public void getShopData(Action? callback, bool noConnectMenu) => callback?.Invoke();
    public bool HasDiscountItem(int category) => false;
    public bool itemExistInShop(int category, int itemId) => true;
    public void getShopData(Action callBackFunc) => callBackFunc();

    /// <summary>At what price it is sold now: "price", "salePrice" and when that one counts.</summary>
    public HashObject getItem(int category, int itemId)
    {
        var price = _Global.INT32(Datas.Instance.itemlist()?.At("i" + itemId, "price"));
        return new() { ["price"] = new(price), ["salePrice"] = new(price), ["startTime"] = new(0), ["endTime"] = new(0), ["isShow"] = new(0) };
    }

    /// <summary>Buys one; the gem store opens when there are too few gems.</summary>
    public void swiftBuy(int itemId, Action? buyCallback)
    {
        var price = _Global.INT32(getItem(0, itemId)["price"]);
        if (!Payment.Instance.CheckGems(price)) return;
        VeskNet.BuyInventory(itemId, 1, reply =>
        {
            Payment.Instance.SubtractGems(price, !_Global.GetBoolean(reply["isWorldGem"]));
            MyItems.Instance.AddItem(itemId);
            buyCallback?.Invoke();
        }, null);
    }
}
