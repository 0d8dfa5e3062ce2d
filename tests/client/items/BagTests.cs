/*
 * Tests the model of the bag without opening a menu: the counts, the lists into which items are
 * sorted, and how others learn of changes. Begin writes and loads a small data file with the
 * items' categories, grows a seed and fills the bag from it. Tests then change the shared MyItems
 * through its methods or through the seed, and compare whole lists as text such as 102x4! 101x3,
 * where the mark stands for a new item.
 */
using Category = Highmarch.Client.MyItems.Category;

namespace Highmarch.Client.Tests;

/// <summary>The bag: how many there are of each item, in which list it stands and where.</summary>
public sealed class BagTests : NewsTest
{
    private static MyItems Bag => MyItems.Instance;

    private static string Rows(Category category) => string.Join(' ', Bag.GetList(category).Select(row => $"{row.id}x{row.quant}{(row.isNewGet ? "!" : "")}"));

    /// <summary>
    /// The data file goes first, because categories and order come from it and the lists are built
    /// by them. The order text is pasted in behind the item list, so it has to begin with a comma.
    /// Reading Changes at the end drops the notes made so far.
    /// </summary>
    private void Begin(string seed, string order = "")
    {
        Files["Data/d"] = """
            {"ok":true,"version":"0","data":{"unusableItems":[[3290,3299]],"itemlist":{"i5":{"category":2},"i101":{"category":4},"i102":{"category":4},"i1001":{"category":4},"i2201":{"category":1},
            "i10018":{"category":5},"i10005":{"category":5},"i700":{"category":11},"i710":{"category":11},"i42000":{"category":12},"i900":{"category":14},"i901":{"category":1},"i915":{"category":3},"i3290":{"category":21},"i77":{}}
            """ + order + "}}";
        Datas.Instance.loadDataFromLocal();
        Grow(seed);
        Bag.SetBatchConfig(Seed);
        Bag.init(Seed);
        _ = Changes;
    }

    /// <summary>How often the menus were told of changed counts since the last look.</summary>
    private static int Changes
    {
        // Reading sets the counter back to zero, so a second look right after the first finds 0.
        get
        {
            var notes = Highmarch.Engine.Stage.Current.One<Listener.Notes>();
            var changes = notes.ItemChanges;
            notes.ItemChanges = 0;
            return changes;
        }
    }

    [Fact]
    public void EachItemStandsInTheListOfItsCategory()
    {
        Begin("""{"items":{"i5":2,"i101":1,"i102":3,"i2201":4,"i10018":1,"i10005":1,"i42000":7,"i900":1,"i901":0,"i77":5,"i80001":6}}""");
        // Without an order in the data the higher id stands first here. Categories 1 and 14 share
        // the general list, and 901 with a count of 0 has no row.
        Assert.Equal(("5x2", "102x3 101x1", "2201x4 900x1", "42000x7"), (Rows(Category.Speed), Rows(Category.Product), Rows(Category.General), Rows(Category.TreasureItem)));
        Assert.Equal(("80001x6 10005x1 77x5", Rows(Category.Chest)), (Rows(Category.MystryChest), Rows(Category.UnknowItem)));
        // Owned, but kept out of the chests' rows, though 10005 of the same category is in them.
        Assert.Equal(1, Bag.GetItemCount(10018));
    }

    [Fact]
    public void UsableItemsComeFirstAndThenTheOrderOfTheDataFile()
    {
        const string seed =
            """{"items":{"i901":1,"i2201":1,"i900":1,"i101":1,"i102":1,"i1001":1},"batchitem":[{"startindex":2200,"endindex":2300,"useflag":1,"purchaseflag":0},{"startindex":2201,"endindex":2201,"useflag":0,"purchaseflag":1}]}""";
        Begin(seed, ""","itemOrder":[[[101,101],[5],[1000,1100]],[[2201,2201],[100,2000]]]""");
        Assert.Equal(("101x1 1001x1 102x1", "2201x1 901x1 900x1"), (Rows(Category.Product), Rows(Category.General)));
        // 2201 lies in both ranges and the first one counts, so its own later entry changes
        // nothing.
        Assert.Equal((true, false, false), (Bag.IsCanBatchUse(2201), Bag.IsCanBatchBuy(2201), Bag.IsCanBatchUse(1)));
    }

    [Fact]
    public void ACountChangesStateAndListAndTheMenusHearOfIt()
    {
        Begin("""{"items":{"i101":2}}""");
        Assert.Equal((0, 0, "101x2"), (Bag.subtractItem(5, 9), Bag.countForItem(5), Rows(Category.Product)));
        Assert.Equal(1, Changes);
        Bag.AddItem(102, 4);
        Bag.AddItem(101);
        // 101 was there before, so only 102 is marked as new; the two additions make four notes.
        Assert.Equal(("102x4! 101x3", 4), (Rows(Category.Product), Changes));
        Bag.ReseaseNewItemList();
        Assert.Equal((0, "102x4"), (Bag.subtractItem(101, 5), Rows(Category.Product)));
        Assert.Equal(0, Bag.GetItemCount(101));
    }

    [Fact]
    public void AFadingItemLosesOneAtItsTime()
    {
        Stage.Clock.Real = 1000;
        Begin("""{"items":{"i915":3},"itemscountdowntime":{"i915":60}}""");
        Assert.Equal((60, -1), (Bag.GetItemTimeLeft(915), Bag.GetItemTimeLeft(5)));
        Stage.Clock.Real = 1061;
        Assert.Equal(0, Bag.GetItemTimeLeft(915));
        // The second call must take nothing: the first took one and ended the countdown, which
        // then reads -1, while a countdown that has just run out reads 0.
        Bag.Update();
        Bag.Update();
        Assert.Equal((2, -1), (Bag.GetItemCount(915), Bag.GetItemTimeLeft(915)));
        Bag.SetItemTimeLeft(915, 5);
        // The seed's 60 takes the place of the 5 set by hand; without an entry in the seed the
        // countdown ends.
        Bag.UpdateAllItemList(Seed);
        Assert.Equal(55 + 5, Bag.GetItemTimeLeft(915));
        Seed.Remove("itemscountdowntime");
        Bag.UpdateAllItemList(Seed);
        Assert.Equal(-1, Bag.GetItemTimeLeft(915));
    }

    [Fact]
    public void TreasureChestsAreNeverTakenBeyondWhatThereIs()
    {
        Begin("""{"items":{"i700":3,"i710":1}}""");
        // Unlike subtractItem, a demand for more than there is takes nothing at all. After 3 - 2
        // both piles hold one, and the higher id goes first.
        Assert.Equal((0, "700x3 710x1"), (Bag.substractTreasureChest(700, 5), Rows(Category.TreasureChest)));
        Assert.Equal((1, "710x1 700x1"), (Bag.substractTreasureChest(700, 2), Rows(Category.TreasureChest)));
    }

    /// <summary>Before the server's list of chests has come nobody can tell what their ids are.</summary>
    [Fact]
    public void ChestsFindTheirPlaceWhenTheirListComes()
    {
        Begin("""{"items":{"i61000":1,"i61001":2,"i61002":3,"i10005":4,"i77":5}}""");
        Assert.Equal("61002x3 61001x2 61000x1 10005x4 77x5", Rows(Category.Chest));
        MystryChest.Instance.DataType = 1;
        Server.Answer = _ => """{"ok":true,"version":"3","data":{"61000":{"icon":"x"},"61001":{"icon":"y","isExchange":1}},"ldata":{"10005":{"level":4,"icon":"y"}},"order":[]}""";
        MystryChest.Instance.LoadType = 1;
        MystryChest.Instance.InitWithSync();
        Settle();
        // 61002 isn't in the server's list and loses its row, but not its count.
        Assert.Equal(("61000x1 10005x4", "61001x2", 3), (Rows(Category.Chest), Rows(Category.Exchange), Bag.GetItemCount(61002)));
        Assert.Equal((Category.MystryChest, Category.LevelChest, Category.Exchange),
            (MyItems.GetItemCategoryByItemId(61000), MyItems.GetItemCategoryByItemId(10005), MyItems.GetItemCategoryByItemId(61001)));
        Assert.Equal((true, false), (Bag.GetInventoryInfo(61000, Category.Chest)!.useInList, Bag.GetInventoryInfo(61001, Category.Exchange)!.useInList));
    }

    [Theory]
    [InlineData("""{"ok":true,"data":{"inventory":{"i101":9}}}""", "101x9", false, true)]
    [InlineData("""{"ok":true,"data":{}}""", "101x2", false, true)]
    [InlineData("""{"ok":false,"error_code":"3","msg":"no"}""", "101x2", true, false)]
    public void CountsAreFetchedAgain(string answer, string rows, bool stillWanted, bool told)
    {
        Begin("""{"items":{"i101":2}}""");
        Server.Answer = _ => answer;
        // Starts as false, so that true afterwards comes from the refused answer. An answer
        // without an inventory is no failure and leaves the counts alone.
        Bag.NeedUpdate = false;
        var heard = false;
        Bag.getInventoryData(() => heard = true);
        Settle();
        Assert.Equal((rows, stillWanted, told), (Rows(Category.Product), Bag.NeedUpdate, heard));
    }

    [Fact]
    public void AWholeStateTellsWhichListsHaveChanged()
    {
        Begin("""{"items":{"i101":2,"i5":1}}""");
        Seed["items"]!["i101"]!.Value = 3L;
        Bag.InitItemList();
        Bag.checkItemCount();
        Assert.Equal((true, false), (Bag.Shelf(Category.Product)!.IsChanged, Bag.Shelf(Category.Speed)!.IsChanged));
    }

    [Theory]
    [InlineData(101, 4, true)]
    [InlineData(101, 2, false)]
    [InlineData(361, 1, false)]
    [InlineData(2210, 1, false)]
    [InlineData(2211, 1, true)]
    [InlineData(3295, 21, false)]
    [InlineData(3050, 1, false)]
    [InlineData(21501, 1, false)]
    public void SomeThingsAreNotUsedFromAList(int id, int category, bool usable)
    {
        Begin("{}");
        // The category passed in matters as well as the id: 101 may be used as 4 but not as 2.
        Assert.Equal(usable, Bag.priv_isItemCanUse(id, category));
    }
}
