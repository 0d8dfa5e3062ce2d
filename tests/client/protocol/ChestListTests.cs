/*
 * Checks how a chest list already held is merged with the server's answer, and when and for how
 * much a chest is sold. Short texts build the lists and Text turns the merged one back into a
 * line, so a whole merge fits in one table row.
 */
using Chests = Highmarch.Rules.PBData.PBMsgResMystryChest;

namespace Highmarch.Client.Tests;

public class ChestListTests
{
    /// <summary>
    /// A chest's id is the code of its first letter and its icon the whole word. So "b2" and "b3"
    /// are two states of the same chest.
    /// </summary>
    private static Chests List(long version, string chests, string levels = "", params int[] order)
    {
        var list = new Chests { version = version };
        foreach (var chest in chests.Split(' ', StringSplitOptions.RemoveEmptyEntries)) list.data.Add(new() { id = chest[0], icon = chest });
        foreach (var level in levels.Split(' ', StringSplitOptions.RemoveEmptyEntries)) list.ldata.Add(new() { id = level[0], icon = level });
        list.order.AddRange(order);
        return list;
    }

    private static string Text(Chests? list) => list == null ? "none"
        : $"{list.version}: {string.Join(' ', list.data.Select(chest => chest.icon))} | {string.Join(' ', list.ldata.Select(chest => chest.icon))} | {string.Join(' ', list.order)}";

    /// <summary>
    /// An answer of version -1 changes nothing. Otherwise chests are replaced in their place, new
    /// ones go to the end, the later of two equal ids wins, and chests left out stay. Chests count
    /// just from a newer version, but levels and order are replaced whenever the answer has them.
    /// </summary>
    public static TheoryData<string, Chests?, Chests?, string, bool> Merges => new()
    {
        { "nothing at all", null, null, "none", false },
        { "no answer", List(3, "a1"), null, "3: a1 |  | ", false },
        { "nothing new", List(3, "a1"), List(-1, "b9", "x9"), "3: a1 |  | ", false },
        { "no list of our own", null, List(4, "a1"), "4: a1 |  | ", true },
        { "changed, new and twice", List(3, "a1 b1 c1", "x1", 2), List(4, "b2 d2 b3"), "4: a1 b3 c1 d2 | x1 | 2", true },
        { "no newer, yet with levels and order", List(3, "a1", "x1", 2), List(3, "a2", "y1 z1", 5, 6), "3: a1 | y1 z1 | 5 6", true },
        { "newer without chests", List(3, "a1"), List(4, ""), "3: a1 |  | ", true },
    };

    [Theory, MemberData(nameof(Merges))]
    public void TheListIsBroughtUpToDate(string what, Chests? own, Chests? answer, string text, bool news)
    {
        var merged = Chests.Merge(own, answer);
        Assert.Equal((what, text, news), (what, Text(merged.List), merged.IsNews));
    }

    [Fact]
    public void WhereAndForHowMuchAChestIsSold()
    {
        // World 0 in serverId stands for every world, so adding it opens the sale in 13 as well. A
        // discount price, once set, replaces the price, and forSale = false overrules the worlds.
        var chest = new Chests.ChestData { forSale = true, serverId = { 12 }, price = 50 };
        Assert.Equal((true, false, 50), (chest.IsSoldIn(12), chest.IsSoldIn(13), chest.SalePrice));
        chest.serverId.Add(0);
        chest.discountPrice = 40;
        Assert.Equal((true, 40), (chest.IsSoldIn(13), chest.SalePrice));
        chest.forSale = false;
        Assert.False(chest.IsSoldIn(12));
    }
}
