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
public sealed class MyItems
{
    public static MyItems Instance => Stage.Current.One<MyItems>();

    /// <summary>The inventory is to be fetched again.</summary>
    public bool M_bNeedUpdate;

    public long countForItem(long itemId) => _Global.INT64(GameMain.Instance.getSeed()["items"]?["i" + itemId]);

    public int GetItemCount(int itemId) => (int)countForItem(itemId);
}

/// <summary>The boosts that run, and the alarm.</summary>
public sealed class BuffAndAlert
{
    public static BuffAndAlert Instance => Stage.Current.One<BuffAndAlert>();

    public void resetBuffAndAlert() { }
}

/// <summary>The chests with prizes that nobody knows before.</summary>
public sealed class MystryChest
{
    public static MystryChest Instance => Stage.Current.One<MystryChest>();

    public bool IsMystryChest(int id) => false;
    public bool IsLevelChest(int id) => false;
    public bool IsExchangeChest(int id) => false;
    public string GetChestImage(int id) => "";
    public string GetLevelChestImage(int id) => "";
}
