using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An entry of an inventory.</summary>
public sealed class InventoryInfo
{
    public int id, category;
    public long quant;
    public bool useInList, mayDropGear, isNewGet;
    public int belongFteId = -1, fteFakeCount = -1;
    public string description = "";
    public object? customParam1;
}

/// <summary>The player's inventory.</summary>
public sealed partial class MyItems
{
    public bool IsShowItemChangeMsg { get; set; }
    public void init(HashObject seed) { }
    public void Update() { }
    public void SetBatchConfig(HashObject seed) { }
    public void checkItemCount() { }
    public void UpdateAllItemList(HashObject seed) { }
    public void saveItemCoutDic() { }
    public void updateTreasureChest() { }
    public List<InventoryInfo> GetList(int category) => [];
    public static MyItems Instance => Stage.Current.One<MyItems>();

    /// <summary>The inventory is to be fetched again.</summary>
    public bool M_bNeedUpdate;
    public bool NeedUpdate { get => M_bNeedUpdate; set => M_bNeedUpdate = value; }

    /// <summary>Fetches the inventory again, and tells when it is there.</summary>
    public void getInventoryData(Action? callback) { }

    public long countForItem(long itemId) => _Global.INT64(GameMain.Instance.getSeed()["items"]?["i" + itemId]);

    public void Use(int itemId) => UseItemBonusTroop(itemId);

    public int GetItemCount(int itemId) => (int)countForItem(itemId);
    public void AddItem(int itemId, long count = 1) => GameMain.Instance.getSeed().Make("items", "i" + itemId).Value = countForItem(itemId) + count;
    /// <summary>Items that may bring gear are added in their own way.</summary>
    public void AddItemWithCheckDropGear(int itemId, int count) => AddItem(itemId, count);
    public void subtractItem(int itemId, long count = 1) => GameMain.Instance.getSeed().Make("items", "i" + itemId).Value = Math.Max(0, countForItem(itemId) - count);

    /// <summary>Takes an item for it. The name that the city has already changes nothing.</summary>
    public void setNewCityName(string name, int cityId)
    {
        const int item = 923;
        var city = CityQueue.instance.GetCity(cityId);
        if (!FoundingRule.IsName(name)) ErrorMgr.Instance.PushError("", Datas.getArString("Error.NameNotAllowed"));
        else if (name != city?.cityName) VeskNet.RnameCity(item, cityId, name, _ =>
        {
            subtractItem(item);
            foreach (var (_, entry) in GameMain.Instance.getSeed()["cities"] ?? [])
                if (_Global.INT32(entry["a0"]) == cityId) entry.Make("a1").Value = name;
            city?.cityName = name;
            MenuMgr.Instance.SendNotification("RenameCity", null);
        });
    }
}

/// <summary>The boosts that run, and the alarm.</summary>
public sealed class BuffAndAlert
{
    public static BuffAndAlert Instance => Stage.Current.One<BuffAndAlert>();

    public void resetBuffAndAlert() { }
    public void updateBuff(int type, int itemId) { }
    /// <summary>Those that run come first.</summary>
    public List<HashObject> getArrayForScrollList() => [];
}

/// <summary>Things that can be used.</summary>
public sealed class Prop
{
    public static Prop Instance => Stage.Current.One<Prop>();

    public void init(HashObject seed) { }
}

/// <summary>Boosts of the player's things at home.</summary>
public sealed class PlayerBuff
{
    public void InitHomeBuffs(HashObject seed) { }
    public RunningBuffs HomeRunningBuffs { get; } = new();
}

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

/// <summary>The wheel of fortune.</summary>
public sealed class Gamble
{
    public static Gamble Instance => Stage.Current.One<Gamble>();

    public void updateActivity(HashObject told) { }
}

/// <summary>What is in a chest or an offer.</summary>
public static class ChestDetailDisplayData
{
    public static List<InventoryInfo> GetOfferItems(HashObject? subItems) => [];
}

public enum BuffScene { Home = 1, Ava }
public enum BuffTarget { UnitSpeed = 1, Life, Attack, CreateSpeed, Limit, Storage, Exp, CutAttack = 12, CutLife, Roziri }
public enum BuffSubtargetType { UnitType = 1, BuildingType, KnightId, ResourceTransport }
public readonly record struct BuffSubtarget(BuffSubtargetType Type, int Id);
/// <summary>The sum of boosts: a ratio and a plain amount.</summary>
public readonly record struct BuffValue(float Percentage, long Number, long Eta);

/// <summary>The boosts that run at one place.</summary>
public sealed class RunningBuffs
{
    public BuffValue GetRunningBuffsValueBy(BuffScene scene, BuffTarget target, BuffSubtarget subTarget) => default;
}

/// <summary>The boosts that run, on the main overlay.</summary>
public sealed class BuffIcon : UIObject
{
    /// <summary>Its own layout.</summary>
    public UIFrame? UIFrame => null;
}
