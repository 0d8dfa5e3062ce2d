namespace Highmarch.Client;

// The lists, one for each page, and what stands where.
public sealed partial class MyItems
{
    public enum Category
    {
        General = 1, Speed, Attack, Product, Chest, Piece = 8, MystryChest, LevelChest, TreasureChest, TreasureItem, EquipStrengthen, GearItem,
        Buff = 21, Troops, Gear, Hero, Exchange, CitySkinProp, Relic, UnknowItem = 99, MonthlyCard = 101,
    }

    /// <summary>Kept in order; pieces, treasure chests and tools of the forge stay as they come.</summary>
    private static readonly Category[] Ordered =
    [
        Category.Relic, Category.General, Category.Speed, Category.Attack, Category.TreasureItem, Category.Product, Category.Chest, Category.Buff,
        Category.Troops, Category.Gear, Category.Hero, Category.Exchange, Category.CitySkinProp,
    ];

    /// <summary>What the player is told of when a whole state brings changes.</summary>
    private static readonly Category[] Watched = [.. Ordered.Where(category => category != Category.TreasureItem)];

    private readonly Dictionary<Category, ItemShelf> shelves =
        Ordered.Concat([Category.Piece, Category.TreasureChest, Category.EquipStrengthen]).ToDictionary(category => category, _ => new ItemShelf());
    private readonly List<InventoryInfo> newItemsList = [];

    public List<InventoryInfo> GetList(Category category) => Shelf(category)?.Rows ?? [];
    public List<InventoryInfo> GetList(int category) => GetList((Category)category);

    public InventoryInfo? GetInventoryInfo(int itemId, Category category) => GetList(category).Find(row => row.id == itemId);

    /// <summary>All chests share a list, and whatever has none of its own is general.</summary>
    public ItemShelf? Shelf(Category category) => category switch
    {
        < 0 => null,
        Category.MystryChest or Category.LevelChest or Category.UnknowItem => shelves[Category.Chest],
        _ => shelves.GetValueOrDefault(category) ?? shelves[Category.General],
    };

    public static Category GetItemCategoryByItemId(int itemId) =>
        ChestCategory(itemId) ?? (Category)TableCategory(itemId);

    private static Category? ChestCategory(int itemId)
    {
        var chests = MystryChest.Instance;
        return chests.IsExchangeChest(itemId) ? Category.Exchange
            : chests.IsMystryChest(itemId) ? Category.MystryChest
            : chests.IsLevelChest(itemId) ? Category.LevelChest
            : null;
    }

    private static int TableCategory(int itemId) => Table(itemId)?["category"] is { } category ? _Global.INT32(category) : (int)Category.UnknowItem;

    public void AddNewItem(InventoryInfo row) => newItemsList.Add(row);

    /// <summary>Takes the mark off new items: the player has seen them.</summary>
    public void ReseaseNewItemList()
    {
        foreach (var row in newItemsList) row.isNewGet = false;
        newItemsList.Clear();
    }

    /// <summary>Orders items by their ids, the highest first.</summary>
    public static int SortItem_Basic(InventoryInfo one, InventoryInfo other) => other.id.CompareTo(one.id);
    /// <summary>Orders items by their ids, the lowest first: the tutorial needs its chests in front.</summary>
    public static int FteChestSort(InventoryInfo one, InventoryInfo other) => one.id.CompareTo(other.id);

    public void ResortShopList() => SortAll(FTEMgr.isFTERuning());

    private void SortAll(bool tutorial)
    {
        foreach (var category in Ordered) Sort(shelves[category], tutorial && category == Category.Chest);
    }

    private void Sort(ItemShelf shelf, bool lowestFirst = false)
    {
        var rows = shelf.Rows.ToList();
        rows.Sort(lowestFirst ? FteChestSort : SortItem_Basic);
        shelf.Rows = ResortList(rows);
    }

    /// <summary>Sorts a list of the bag anew. Only the two lists of treasures need that.</summary>
    public void reSort(Category category)
    {
        if (category is Category.TreasureChest or Category.TreasureItem) Sort(shelves[category]);
    }

    public void reSort(int category) => reSort((Category)category);

    /// <summary>
    /// What can be used comes first; within both parts the ranges of ids that the data file names come in its order, and then the others.
    /// Rows of one range stay as they were.
    /// </summary>
    public List<InventoryInfo> ResortList(List<InventoryInfo> list)
    {
        if (Datas.Instance.itemOrders() is not { } groups) return list;
        var ranges = _Global.GetObjectValues(groups).SelectMany(_Global.GetObjectValues).Select(_Global.GetObjectValues)
            .Where(ends => ends.Length == 2).Select(ends => (First: _Global.INT32(ends[0]), Last: _Global.INT32(ends[1]))).ToArray();
        return [.. list.OrderBy(row => !row.useInList && !IsCanBatchUse(row.id)).ThenBy(row => Place(row.id))];

        int Place(int id)
        {
            var place = Array.FindIndex(ranges, range => range.First <= id && id <= range.Last);
            return place < 0 ? ranges.Length : place;
        }
    }

    /// <summary>The speed-ups of the alliance war, also those that the player does not have.</summary>
    public List<InventoryInfo> GetAvaSpeedItemList() =>
    [
        .. WarItems.Horns.Keys.OrderDescending().Select(id => new InventoryInfo
        {
            id = id, category = (int)Category.Speed, quant = countForItem(id), description = Datas.getArString("itemDesc." + Key(id)),
        }),
    ];

    public void saveItemCoutDic()
    {
        foreach (var category in Watched) shelves[category].saveDic();
    }

    public void checkItemCount()
    {
        foreach (var category in Watched) shelves[category].IsChanged |= !shelves[category].checkDic();
    }
}
