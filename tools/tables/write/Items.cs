/*
 * Gathers items in one dictionary sorted by id and writes them as data sections and texts.
 * Knights, Looks and Relics put their own items in through Add while their tables are written, and
 * Write then adds the lists, crates, purses and troops. Output therefore runs those writers first:
 * what is added after the item list is built has no entry in it.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>All items: the lists in the folder items, one for each area, and families of many alike.</summary>
public static class Items
{
    public const int General = 1, Combat = 3, Chest = 5, TreasureChest = 11, Treasure = 12, Troops = 22, Hero = 24, Skin = 26, Relic = 27;

    const string File = "item-names";

    /// <summary>Bags that only hold more of one item: the shop gives what is in them.</summary>
    static readonly Dictionary<int, int> bags = new() { [4202] = 2, [4203] = 5, [4204] = 10, [4205] = 20, [4206] = 50, [4207] = 100, [4208] = 200, [4209] = 500, [4210] = 1000 };

    /// <summary>
    /// One store for the whole run. The order by id matters beyond the output: Unusable takes
    /// neighbours in this order to be neighbours in a range.
    /// </summary>
    static readonly SortedDictionary<int, Item> all = [];

    sealed record Item(int Category, int Price, string Name, string About);

    /// <summary>Adds an item; a second one of that id is an error.</summary>
    public static int Add(int id, int category, int price, string name, string about)
    {
        // Dictionary Add throws on a known id, where the indexer would overwrite in silence. The
        // id goes back to the caller so that a table row can add its item and refer to it in one
        // expression.
        all.Add(id, new(category, price, name, about));
        return id;
    }

    public static string NameOf(int id) => all[id].Name;

    /// <summary>What the shop asks, in gems.</summary>
    public static int PriceOf(int id) => all[id].Price;

    public static void Write()
    {
        // These four fill the dictionary and must come before the sections below. ReadList checks
        // its lines against what other writers have added; a clash with the generated items shows
        // up later, in Add.
        ReadList();
        Crates();
        Coins();
        TroopItems();
        Output.Text(File, "itemDesc.Grimoire", "Adds {0}% to the base attack of your troops on marches of the campaign.");
        Output.Text(File, "itemDesc.BlessingCrystal", "Adds {0}% to the base life of your troops on marches of the campaign.");
        // Output.Data joins the entries at once, so this is a snapshot. An item added further down
        // would still get its texts from the loop at the end, but no category or price here.
        Output.Data("itemlist", all.Select(item => ("i" + item.Key, Entry(item.Key, item.Value))));
        Output.Data("unusableItems", Unusable().Select((range, i) => ($"a{i}", $"[{range.First}, {range.Last}]")));
        Output.Data("dailyCuts", Balance.DailyCuts.Select(cut => ("c" + cut.Category, cut.Percent.ToString(CultureInfo.InvariantCulture))));
        Chests.Write();
        foreach (var (id, item) in all)
        {
            Output.Text(File, "itemName.i" + id, item.Name);
            Output.Text(File, "itemDesc.i" + id, item.About);
        }
    }

    /// <summary>
    /// Price and bag content appear only where there is something to tell. With category 1 and
    /// price 0, item 4203 becomes {"category": 1, "inBag": 5}.
    /// </summary>
    static string Entry(int id, Item item) =>
        $"{{\"category\": {item.Category}" + (item.Price > 0 ? $", \"price\": {item.Price}" : "") + (bags.TryGetValue(id, out var held) ? $", \"inBag\": {held}" : "") + "}";

    /// <summary>Whatever has no action, so that no list offers to use it. Between the ids of a range there is no other item.</summary>
    static List<(int First, int Last)> Unusable()
    {
        var ranges = new List<(int First, int Last)>();
        var goesOn = false;
        foreach (var id in all.Keys)
        {
            var isUnusable = ItemActions.Of(id, new Kinds()) == ItemAction.None;
            // Stretches the last range to this id. If 10, 11 and 15 have no action, 20 has one and
            // 21 has none, the result is (10, 15) and (21, 21); the gap from 12 to 14 is covered
            // because no item lives there.
            if (isUnusable && goesOn) ranges[^1] = (ranges[^1].First, id);
            else if (isUnusable) ranges.Add((id, id));
            goesOn = isUnusable;
        }
        return ranges;
    }

    /// <summary>
    /// Answers the client's questions about an item from this program's own data. The lookups throw
    /// for an unknown id, so ask only about ids in the dictionary.
    /// </summary>
    sealed class Kinds : IItemKinds
    {
        public bool IsMystryChest(int id) => all[id].Category == 9;
        public bool IsLevelChest(int id) => all[id].Category == 10;
        public bool IsShadowGem(int id) => ItemWorth.FreeGems(id) != null;
        public bool IsRelic(int id) => all[id].Category == Relic;
        public bool IsKnight(int id) => Knights.Comes(id);
    }

    static void ReadList()
    {
        foreach (var list in Output.Lists("items"))
            foreach (var line in Output.Lines(list))
            {
                // The separator includes its spaces, so neither name nor description may contain "
                // | ". A line needs exactly five parts: id, category, price, name, description.
                var part = line.Split(" | ");
                if (part.Length != 5 || all.ContainsKey(Number(part[0]))) throw new InvalidDataException($"{list} has a line that is no new item: {line}");
                Add(Number(part[0]), Number(part[1]), Number(part[2]), part[3], part[4]);
            }
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Crates of each resource in seven sizes: 1001 to 1007 gold, 1011 to 1017 food, and so on.</summary>
    static void Crates()
    {
        (int Resource, string Name)[] goods = [(0, "Gold"), (1, "Food"), (2, "Wood"), (3, "Stone"), (4, "Ore"), (7, "Carmot")];
        int[] prices = [3, 12, 20, 80, 140, 550, 900];
        foreach (var (resource, name) in goods)
            for (var i = 0; i < prices.Length; i++)
            {
                var amount = ItemWorth.InCrate(resource, i);
                // The resource gives the tens and the size the last digit: wood (2) in the third
                // size is FirstCrate + 22. More than ten sizes would run into the ids of the next
                // resource.
                Add(ItemWorth.FirstCrate + resource * 10 + i, 4, prices[i], $"{amount:N0} {name}", $"Brings {amount:N0} {name.ToLowerInvariant()} into your city.");
            }
    }

    static void Coins()
    {
        var gems = ItemWorth.Purses;
        for (var i = 0; i < gems.Length; i++) Add(ItemWorth.FirstPurse + i, General, 0, $"{gems[i]:N0} Gems", $"A purse with {gems[i]:N0} gems.");
        // Both ends count, hence <=. Free purses take their amounts from the start of the same
        // array as the bought ones, so it must be at least as long as their range of ids.
        for (var i = 0; i <= ItemWorth.LastFreePurse - ItemWorth.FirstFreePurse; i++)
            Add(ItemWorth.FirstFreePurse + i, General, 0, $"{gems[i]:N0} Free Gems", $"Somebody lost this purse with {gems[i]:N0} gems. They are spent before bought ones.");
        (int Level, string Time)[] seats = [(1, "a day"), (2, "a day"), (3, "a day"), (4, "a day"), (5, "a day"), (6, "a day"), (7, "a day"), (8, "a day"), (9, "a day")];
        foreach (var (level, time) in seats) Add(21500 + level, General, 0, $"Seat of Rank {level}", $"The benefits of rank {level} for {time}.");
    }

    /// <summary>Troops that come to the city at once: 50000 + ten times the troop + the size.</summary>
    static void TroopItems()
    {
        // The constant Troops, a category, hides the class of that name here, so the class is
        // reached through Tables. As with crates, a troop has room for ten sizes.
        var sizes = ItemWorth.Troops;
        foreach (var (id, name, tier) in Tables.Troops.Names)
            for (var i = 0; i < sizes.Length; i++)
                Add(ItemWorth.FirstTroops + id * 10 + i, Troops, 0, $"{name} x{sizes[i]:N0}", $"{sizes[i]:N0} of them join your city. Tier {tier}.");
    }
}
