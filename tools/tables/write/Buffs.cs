/*
 * Collects buff rows in one shared dictionary and writes them out with the tables that refer to
 * them. Add registers a row and hands its ID back, so a caller can register a buff in the middle
 * of building a row that names it. Write adds the rows for items and war tiles itself, then writes
 * all that has been gathered. Any other caller of Add must therefore have run before Write does.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The buffs that items, alliance skills and goods of the alliance give, each row made where it is needed.</summary>
public static class Buffs
{
    public const int Home = 1, War = 2;                                            // scenes
    public const int Speed = 1, Life = 2, Attack = 3, Making = 4, Limit = 5, Storage = 6, CutAttack = 12, CutLife = 13;   // targets
    public const string AllTroops = "1_0", Riders = "1_2", Foot = "1_3", Engines = "1_4", Buildings = "2_0";
    public const int Percent = 1, Number = 2, Thousand = 3;                                    // kinds of value
    const int Player = 1, Alliance = 2;

    static readonly SortedDictionary<int, DataTable.Buff> all = [];

    public static int Add(int id, int scene, int target, string subTarget, int value, int valueType = Percent, bool ofAlliance = false)
    {
        // Items and tiles share one space of IDs with every other caller; an ID that is already
        // there makes Add throw instead of replacing the row.
        all.Add(id, new() { ID = id, SCENE = scene, TARGET = target, SUB_TARGET = subTarget, VALUE = value, VALUE_TYPE = valueType, SCOPE = ofAlliance ? Alliance : Player });
        return id;
    }

    public static void Write()
    {
        (int Item, int Target, string Sub, int Value)[] items =
        [
            (3501, Attack, AllTroops, 3), (3502, Attack, AllTroops, 5), (3503, Attack, AllTroops, 8), (3504, Attack, AllTroops, 12),
            (3511, Life, AllTroops, 3), (3512, Life, AllTroops, 6), (3513, Life, AllTroops, 10),
        ];
        // Select is lazy, so these buffs are registered only while the table is being walked, and
        // a second walk would throw on the first ID.
        Output.Table("BuffItem", items.Select(item => new DataTable.BuffItem
        {
            ITEMID = item.Item, BUFFID = Add(item.Item, Home, item.Target, item.Sub, item.Value), VALUE = item.Value, VALUE_TYPE = Percent,
        }));
        // What a tile of the war's field gives is known by the tile's own kind.
        foreach (var (tile, target) in new[] { (73, Attack), (74, Life), (75, Speed), (88, CutAttack), (89, CutLife) }) Add(tile, War, target, AllTroops, 5, ofAlliance: true);
        // Comes after both groups above; the sorted dictionary gives the rows by rising ID, so
        // tile 73 stands before item 3501.
        Output.Table("Buff", all.Values);
        Output.Table("SellItem", Enumerable.Range(42000, 10).Concat(Enumerable.Range(5101, 6)).Order().Select(item => new DataTable.SellItem { ITEMID = item }));
        Output.Table<DataTable.UnSellitem>("UnSellItem",
        [
            new() { STARTITEMID = 1202, ENDITEMID = 1205 }, new() { STARTITEMID = 2101, ENDITEMID = 2106 }, new() { STARTITEMID = 4600, ENDITEMID = 4710 },
            new() { STARTITEMID = 10018, ENDITEMID = 10019 }, new() { STARTITEMID = 20500, ENDITEMID = 21599 }, new() { STARTITEMID = Constant.ItemId.FirstRelic, ENDITEMID = 47399 },
        ]);
    }
}
