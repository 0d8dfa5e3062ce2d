namespace Highmarch.Client;

// The things that the player has brought along.
public sealed partial class AvaSeed
{
    public int GetItemNum(int itemId) => m_Seed.items.Find(item => item.itemId == itemId)?.num ?? 0;

    /// <returns>False when there were too few, or none: then none is left.</returns>
    public bool SubtractItem(int itemId, int num)
    {
        if (m_Seed.items.Find(item => item.itemId == itemId) is not { } item) return false;
        if (item.num >= num)
        {
            item.num -= num;
            return true;
        }
        item.num = 0;
        m_Seed.items.Remove(item);
        return false;
    }

    public List<PBMsgAVASeed.Item> SpeedUpItemList() => m_Seed.items.FindAll(item => MyItems.Instance.GetInventoryInfo(item.itemId, MyItems.Category.Speed) != null);
}
