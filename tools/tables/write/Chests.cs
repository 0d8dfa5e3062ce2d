/*
 * Turns chests.txt, one chest a line, into two data files and some item descriptions. Read checks
 * a line and makes its way and contents into text shaped like JSON objects; Write puts these out
 * and describes the chests that hold a choice of goods.
 */
using System.Globalization;

namespace Highmarch.Tables;

/// <summary>What is in chests. "chestlist" is what the client shows of plain ones; "chests" tells the realm how each is opened.</summary>
public static class Chests
{
    public static void Write()
    {
        var chests = Output.Lines("chests.txt").Select(Read).ToList();
        Output.Data("chestlist", chests.Select(chest => (chest.Key, chest.Contents)));
        Output.Data("chests", chests.Select(chest => (chest.Key, chest.Way)));
        // Way is searched as text, and the quotes keep "any" from matching inside a longer word.
        foreach (var chest in chests.Where(chest => chest.Way.Contains("\"any\"", StringComparison.Ordinal) && chest.Key.StartsWith("i6", StringComparison.Ordinal)))
            Output.Text("item-names", "itemDescMyst." + chest.Key, (chest.Way.Contains("\"gear\"", StringComparison.Ordinal)
                ? "It holds a piece of gear, and one of these:\n"
                : "It may hold:\n") + string.Join('\n', chest.Goods.Select(good => Items.NameOf(good.Item) + (good.Count > 1 ? $" x{good.Count}" : ""))));
    }

    sealed record Chest(string Key, string Way, string Contents, List<(int Item, int Count)> Goods);

    static Chest Read(string line)
    {
        var part = line.Split(" | ");
        if (part.Length != 3) throw new InvalidDataException($"chests.txt has a line that is no chest: {line}");
        // A word without a number counts 1: "any 2, gear" becomes {"any": 2, "gear": 1}.
        var ways = part[1].Split(", ").Select(word => word.Split(' ')).Select(word => $"\"{word[0]}\": {(word.Length > 1 ? Number(word[1]) : 1)}");
        // "3x2 5x1" means two of item 3 and one of item 5.
        var goods = part[2].Split(' ').Select(good => good.Split('x')).Select(good => (Item: Number(good[0]), Count: Number(good[1]))).ToList();
        foreach (var (item, _) in goods) Items.NameOf(item);       // there is such an item
        return new("i" + Number(part[0]), $"{{{string.Join(", ", ways)}}}", $"{{{string.Join(", ", goods.Select(good => $"\"i{good.Item}\": {good.Count}"))}}}", goods);
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
