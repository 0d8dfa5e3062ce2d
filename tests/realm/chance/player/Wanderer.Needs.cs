using System.Globalization;
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// The numbers that pages tell.
internal sealed partial class Wanderer
{
    public static string Name(int item) => Datas.getArString("itemName.i" + item.ToString(CultureInfo.InvariantCulture));

    /// <summary>A number as the game writes it: "1,200", "3.84k", "20.01M".</summary>
    public static long Amount(string text)
    {
        var unit = char.ToLowerInvariant(text[^1]) switch { 'k' => 1e3, 'm' => 1e6, 'b' => 1e9, _ => 1 };
        return (long)Math.Round(double.Parse(unit == 1 ? text : text[..^1], NumberStyles.Number, CultureInfo.InvariantCulture) * unit);
    }

    /// <summary>The goods and items that the list under "Needed" names, as promises.</summary>
    public IEnumerable<(string What, long Change)> Needed(long times = 1) =>
        from good in goods.Keys.Concat(Ruler.Seed.Children("items").Select(item => Datas.getArString("itemName." + item.Key))).Distinct()
        let name = Drawn.LastOrDefault(it => it.Text == good)
        where name.Text == good && Shows("Needed")
        let count = Beside(name).FirstOrDefault(it => it.Area.X > 200 && it.Text != "" && char.IsDigit(it.Text[0])).Text
        where count != null
        select (good, -times * Amount(count));

    /// <summary>Goods in a line of text: "Needed: 200 Food, 1,000 Ore".</summary>
    public static IEnumerable<(string What, long Count)> Listed(string text) =>
        from good in goods.Keys
        let found = Regex.Match(text, $@"([\d,.]+[kmb]?) {good}|{good}:? ([\d,.]+[kmb]?)", RegexOptions.IgnoreCase)
        where found.Success
        select (good, Amount(found.Groups[1].Value + found.Groups[2].Value));
}
