namespace Highmarch.Client;

// The lists are made of the player's state.
public sealed partial class MyItems
{
    /// <summary>The two have no rows of their own as long as the player gets no more of them.</summary>
    private static readonly int[] m_priorityItemIds = Shop.NeverListed;

    private readonly HashSet<int> mayDropGearItemIds = [];
    private IntIntervalUnion unusableItemRanges = new(), shadowGemItemRanges = new();

    public void InitItemList()
    {
        foreach (var shelf in shelves.Values) shelf.Rows = [];
        mayDropGearItemIds.Clear();
        foreach (var (key, _) in Seed["gearItems"] ?? []) mayDropGearItemIds.Add(_Global.GetIdFromKey(key));
        MystryChest.Instance.AddLoadMystryChestCallback(priv_updateCategoryIsUnknowItem);
        unusableItemRanges = Datas.Instance.GetUnusableItemRanges();
        shadowGemItemRanges = Datas.Instance.GetShadowGemItemRanges();
        priv_initItemList_LoadItems();
        SortAll(false);
    }

    private void priv_initItemList_LoadItems()
    {
        if (Datas.Instance.itemlist() == null)
        {
            Datas.Instance.DoWithoutItems();
            return;
        }
        foreach (var (key, _) in Seed["items"] ?? []) priv_initItemList_LoadItems_checkItem(_Global.GetIdFromKey(key));
    }

    private void priv_initItemList_LoadItems_checkItem(int itemId)
    {
        var count = countForItem(itemId);
        if (count < 1 || m_priorityItemIds.Contains(itemId)) return;
        // What a chest is can be told only when the list of chests has come.
        var chest = MystryChest.Instance.IsLoadFinish ? ChestCategory(itemId) : null;
        priv_pushToCategory(new()
        {
            id = itemId, quant = count, category = chest is { } kind ? (int)kind : TableCategory(itemId), mayDropGear = mayDropGearItemIds.Contains(itemId),
            description = chest is Category.MystryChest or Category.LevelChest ? "" : generateItemDesc(itemId),
        });
    }

    private void priv_pushToCategory(InventoryInfo row)
    {
        row.useInList = priv_isItemCanUse(row.id, row.category);
        Shelf((Category)row.category)?.Rows.Add(row);
    }

    /// <summary>The list of chests has come: what no table knows is one of them, or stays out of sight.</summary>
    private void priv_updateCategoryIsUnknowItem()
    {
        foreach (var row in GetList(Category.Chest))
            if (row.category == (int)Category.UnknowItem && ChestCategory(row.id) is { } chest) Become(row, chest);
        dealExchangeItem();
    }

    /// <summary>Chests for exchange have a page of their own.</summary>
    public void dealExchangeItem()
    {
        var chests = shelves[Category.Chest].Rows;
        foreach (var row in chests.FindAll(row => MystryChest.Instance.IsExchangeChest(row.id)))
        {
            Become(row, Category.Exchange);
            row.description = generateItemDesc(row.id);
            shelves[Category.Exchange].Rows.Add(row);
        }
        chests.RemoveAll(row => row.category is (int)Category.Exchange or (int)Category.UnknowItem);
    }

    private void Become(InventoryInfo row, Category category)
    {
        row.category = (int)category;
        row.useInList = priv_isItemCanUse(row.id, row.category);
    }
}
