using System.Globalization;

namespace Highmarch.Client;

/// <summary>An item that makes a job shorter, as the speed-up screens list it.</summary>
public sealed class SpeedUpRow(int action, int itemId, QueueItem job)
{
    private const int ShopCategory = 2;

    public int itemType { get; } = action;
    public int itemId { get; } = itemId;
    public QueueItem targetData { get; } = job;
    public int targetId => targetData.id;
    /// <summary>What the shop says of it: "price", "salePrice" and when that one counts.</summary>
    public HashObject item { get; } = Shop.Instance.getItem(ShopCategory, itemId);
    /// <summary>How many the player has.</summary>
    public long count => MyItems.Instance.countForItem(itemId);

    public string itemName => Datas.getArString("itemName." + Key);
    public string itemDesc => Datas.getArString("itemDesc." + Key);

    /// <summary>The large hourglasses show the picture of the seventh.</summary>
    public string picture => itemId is >= 1 and <= SpeedUpItems.BaseItems
        or >= SpeedUpItems.FirstTechnology and <= Constant.ItemId.TeamOfMules or >= Constant.ItemId.Sickle ? Key : "i7";

    private string Key => "i" + itemId.ToString(CultureInfo.InvariantCulture);
}
