using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in for what is missing of this class: whoever builds it replaces the file.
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
    public void getInventoryData(Action? callback) => callback?.Invoke();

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
