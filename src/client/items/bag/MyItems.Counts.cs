namespace Highmarch.Client;

// How many there are.
public sealed partial class MyItems
{
    public long countForItem(long itemId) => _Global.INT64(Seed["items"]?[Key(itemId)]);
    public long getItemCount(int itemId) => countForItem(itemId);
    public int GetItemCount(int itemId) => (int)countForItem(itemId);

    /// <summary>The one place where a count changes: in the player's state, in the lists, and the menus hear of it.</summary>
    public void priv_setItemCount(int itemId, long count)
    {
        Seed.Make("items", Key(itemId)).Value = count;
        priv_ChangeInventoryCount(itemId, count);
        TellMenus();
    }

    public void AddItem(int itemId, long count = 1) => priv_setItemCount(itemId, countForItem(itemId) + count);

    /// <summary>Never takes more than there are. Gives what is left.</summary>
    public long subtractItem(int itemId, long count = 1)
    {
        var left = Math.Max(0, countForItem(itemId) - count);
        priv_setItemCount(itemId, left);
        return left;
    }

    public void MistExpeditionSubtractItem(int itemId, int count) => subtractItem(itemId, count);

    /// <summary>The use of some kinds may bring gear, which needs room.</summary>
    public void AddItemWithCheckDropGear(int itemId, long count)
    {
        if (mayDropGearItemIds.Contains(itemId)) AddItemDropGear(itemId, count, true);
        else AddItem(itemId, count);
    }

    public void AddItemDropGear(int itemId, bool mayDropGear) => AddItemDropGear(itemId, 1, mayDropGear);

    public void AddItemDropGear(int itemId, long count, bool mayDropGear)
    {
        AddItem(itemId, count);
        GetInventoryInfo(itemId, GetItemCategoryByItemId(itemId))?.mayDropGear = mayDropGear;
    }

    /// <summary>The tutorial lends some, and takes them back.</summary>
    public void AddFteFakeItem(int itemId, int count, int fteId)
    {
        AddItem(itemId, count);
        if (GetInventoryInfo(itemId, GetItemCategoryByItemId(itemId)) is { } row) (row.belongFteId, row.fteFakeCount) = (fteId, count);
    }

    /// <summary>The realm doesn't know of what the tutorial lends.</summary>
    internal bool IsLent(int itemId) => GetInventoryInfo(itemId, GetItemCategoryByItemId(itemId)) is { belongFteId: > 0 };

    private void priv_ChangeInventoryCount(int itemId, long count)
    {
        var category = GetItemCategoryByItemId(itemId);
        if (Shelf(category) is not { } shelf) return;
        if (shelf.Rows.Find(row => row.id == itemId) is { } known)
        {
            known.quant = count;
            if (count <= 0) shelf.Rows.Remove(known);
            TellMenus();
        }
        else if (count > 0) priv_PushNewItem(shelf, itemId, category, count);
    }

    /// <summary>A kind that the player did not have is in front, with a mark, until he has seen it.</summary>
    private void priv_PushNewItem(ItemShelf shelf, int itemId, Category category, long count)
    {
        var row = new InventoryInfo
        {
            id = itemId, category = (int)category, quant = count, description = generateItemDesc(itemId),
            useInList = priv_isItemCanUse(itemId, (int)category), isNewGet = true,
            mayDropGear = mayDropGearItemIds.Contains(itemId),
        };
        AddNewItem(row);
        shelf.Rows.Insert(0, row);
        reSort(category);
        TellMenus();
    }
}
