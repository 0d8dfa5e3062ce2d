/*
 * Turns a chest's id, category and contents into the texts, flags and item rows that a screen
 * shows. CreateWithHashObject reads a server-style record and hands it to Of, which builds the
 * object and runs Init once. Init sets the plain name and description first, then the branch for
 * the category may overwrite them and fill the list. Texts come from Datas, levels and mystery
 * texts from MystryChest. The static helpers for offers and keys work without an instance.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>What a screen shows of a chest: its texts, and what is or was in it.</summary>
public sealed class ChestDetailDisplayData
{
    public const int GearDropChestBeginId = 64000, GearDropChestEndId = 65000;

    private readonly List<InventoryInfo> itemList = [];

    public int Id { get; private init; }
    public string Name { get; private set; } = "";
    public string Desc { get; private set; } = "";
    /// <summary>The long text, on what may be in it.</summary>
    public string DescMyst { get; private set; } = "";
    public bool ShouldShowDescMyst { get; private set; }
    public string DescMyst2 { get; private set; } = Datas.getArString("itemDesc.MysteryChest_1");
    public bool ShouldShowDescMyst2 { get; private set; }
    public bool ShouldShowItemList { get; private set; }
    /// <summary>
    /// Each read copies the list into a new array, so take it once before a loop.
    /// </summary>
    public InventoryInfo[] Items => [.. itemList];

    /// <summary>
    /// The end is exclusive: 64999 still counts, 65000 does not.
    /// </summary>
    private bool FromSmith => Id is >= GearDropChestBeginId and < GearDropChestEndId;

    /// <param name="record">"ID" and "Category"; "subItems" and "gearDrop" when it has been opened, "inShop" when it can be bought.</param>
    public static ChestDetailDisplayData CreateWithHashObject(HashObject? record)
    {
        if (record == null) throw new ArgumentException("Cannot create from null.");
        return Of(new(_Global.INT32(record["ID"]), _Global.INT32(record["Category"]))
        {
            SubItems = record["subItems"], GearDrop = record["gearDrop"], InShop = _Global.GetBoolean(record["inShop"]),
        });
    }

    public static ChestDetailDisplayData Of(ChestContents chest)
    {
        var shown = new ChestDetailDisplayData { Id = chest.Id };
        shown.Init(chest);
        return shown;
    }

    private void Init(ChestContents chest)
    {
        Name = Datas.getArString("itemName.i" + Text(Id));
        Desc = Datas.getArString("itemDesc.i" + Text(Id));
        // The wheel's key keeps its plain name and description, whatever category it is told with.
        if (Id == WheelRules.Key) return;
        switch ((MyItems.Category)chest.Category)
        {
            // A plain chest takes its contents from the game data, not from the server's answer;
            // without an entry there the list is shown empty.
            case MyItems.Category.Chest: InitItemListData(Datas.Instance.chestlist()?["i" + Text(Id)], null, false); break;
            case MyItems.Category.MystryChest: ShowMystery(chest); break;
            case MyItems.Category.LevelChest: ShowLevel(chest); break;
            // A card without contents falls through, like any category not named here, and shows
            // only its name and description.
            case MyItems.Category.MonthlyCard when chest.SubItems is { } contents: InitItemListData(contents, null, true); break;
        }
    }

    private void ShowMystery(ChestContents chest)
    {
        var chests = MystryChest.Instance;
        Name = chests.GetChestName(Id);
        // Both parts must be there for the chest to count as opened; with only one of them it is
        // shown as unopened.
        if (chest.GearDrop is { } gear && chest.SubItems is { } contents)
        {
            Desc = Datas.getArStringWithParams(FromSmith ? "itemDesc.Blacksmith_2" : "itemDesc.MysteryChest_2", 1);
            InitItemListData(contents, gear, false);
            return;
        }
        (Desc, DescMyst, ShouldShowDescMyst) = (chests.GetChestDesc(Id), chests.GetChestDescMyst(Id), true);
        ShouldShowDescMyst2 = chest.InShop;
        if (FromSmith) DescMyst2 = Datas.getArString("itemDesc.Blacksmith_1");
    }

    private void ShowLevel(ChestContents chest)
    {
        var level = MystryChest.Instance.GetLevelOfChest(Id);
        Name = Datas.getArStringWithParams("Common.LevelChestName", level);
        if (chest.SubItems is { } contents)
        {
            // DescMyst2 still holds its initial text here, since only ShowMystery changes it.
            Desc = DescMyst2;
            InitItemListData(contents, null, true);
            return;
        }
        Desc = Datas.getArStringWithParams("Common.LevelChestDesc", level);
        ShouldShowDescMyst2 = chest.InShop;
    }

    /// <summary>By their ids; chests for players of a level may come first, and gear is last.</summary>
    private void InitItemListData(HashObject? subItems, HashObject? gearDrop, bool isLevelChest)
    {
        ShouldShowItemList = true;
        itemList.Clear();
        foreach (var row in Rows(subItems))
        {
            // Rows arrive by rising id, and inserting at the front turns the level chests round:
            // with level chests 5 and 9 and item 7 the list becomes 9, 5, 7.
            if (isLevelChest && MystryChest.Instance.IsLevelChest(row.id)) itemList.Insert(0, row);
            else itemList.Add(row);
        }
        // Each piece gets its own row, so two of the same gid are not added up. Only these rows
        // get a category here.
        foreach (var piece in _Global.GetObjectValues(gearDrop)) itemList.Add(new() { id = _Global.INT32(piece["gid"]), quant = 1, category = (int)MyItems.Category.GearItem });
    }

    /// <summary>
    /// The query is lazy and makes new InventoryInfo objects each time it is walked; a null tree
    /// gives no rows.
    /// </summary>
    private static IEnumerable<InventoryInfo> Rows(HashObject? subItems) =>
        (subItems ?? []).Select(item => new InventoryInfo { id = GetIdFromKey(item.Key), quant = _Global.INT64(item.Value) }).OrderBy(row => row.id);

    /// <summary>What an offer brings.</summary>
    public static InventoryInfo[] GetOfferItems(HashObject? subItems)
    {
        // ToArray fixes the rows before their categories are set; walking the query again would
        // yield fresh rows without them.
        var rows = Rows(subItems).ToArray();
        foreach (var row in rows) row.category = (int)MyItems.GetItemCategoryByItemId(row.id);
        return rows;
    }

    /// <summary>Items are told as "i1001" or as "1001".</summary>
    public static int GetIdFromKey(string key) => int.TryParse(key.AsSpan(key.StartsWith('i') ? 1 : 0), CultureInfo.InvariantCulture, out var id) ? id : 0;

    /// <summary>
    /// Compares by number, not by text: "i12" against "7" gives 5, so "7" comes first. Unreadable
    /// keys count as 0.
    /// </summary>
    public static int SortItemKeys(string one, string other) => GetIdFromKey(one) - GetIdFromKey(other);

    public override string ToString() =>
        $"[ChestDetailDisplayData: Id={Text(Id)}, Name=\"{Name}\", Desc=\"{Desc}\", DescMyst=\"{DescMyst}\", ShouldShowDescMyst={ShouldShowDescMyst}, DescMyst2=\"{DescMyst2}\", ShouldShowDescMyst2={ShouldShowDescMyst2}, itemList.Count={Text(itemList.Count)}, ShouldShowItemList={ShouldShowItemList}]";
}
