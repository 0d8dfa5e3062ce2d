/*
 * Makes up requests from templates, each an endpoint followed by fields of the form name=choices.
 * Next picks a template, and Fill draws one spot for the whole order and then a value for each
 * field, one of which may be nonsense. All draws come from one Random seeded with the given
 * number, so the same calls on the same realm give the same orders. Furnish prepares a ruler with
 * what the templates name, and Debts looks through his seed for amounts below zero.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Highmarch.Client;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What comes into a ruler's head: "orders.txt" tells what there is to ask for, and now and then a field holds nonsense.</summary>
public sealed partial class OrderBook(TestRealm test, int number)
{
    /// <summary>
    /// Among them are the ends of int and long, the first number beyond long, and texts that are no
    /// plain number.
    /// </summary>
    private static readonly string[] nonsense = ["", "0", "-1", "2147483647", "-2147483648", "9223372036854775807", "9223372036854775808", "x", "1,1", ",", "01", "\u0001"];
    /// <summary>
    /// Read once, when the class is first used; empty lines and those that begin with # are left
    /// out. The place in this array is the kind that Next takes. The first line has extra weight:
    /// one draw in five takes it outright and the others draw from all, so of ten lines it comes up
    /// in 28 of 100 cases.
    /// </summary>
    private static readonly string[] orders = File.ReadLines(Path()).Where(line => line.Length > 0 && line[0] != '#').ToArray();

    /// <summary>
    /// Shared by all rulers, so an additional draw anywhere changes every order that follows.
    /// </summary>
    private readonly Random chance = new(number);
    /// <summary>
    /// Filled at the first order and not looked up again: later draws choose by how the land was
    /// then.
    /// </summary>
    private readonly List<Spot> spots = [];
    /// <summary>Where the present order leads.</summary>
    private Spot spot;

    /// <summary>A second city, and some of each item that an order names.</summary>
    public static void Furnish(Turn turn, Player player)
    {
        var (x, y) = Land.Free(turn, 404, 408, 60)!.Value;
        NewPlayer.Found(turn, player, 2, "Away", x, y);
        // A field such as iid=1|2 gives the items 1 and 2. Distinct sees to it that an item named
        // in several orders is given once.
        foreach (var item in orders.SelectMany(order => Items.Matches(order)).SelectMany(named => named.Groups[1].Value.Split('|')).Distinct())
            player.GiveItem(int.Parse(item, CultureInfo.InvariantCulture), 30);
    }

    /// <summary>How many kinds of orders there are.</summary>
    public static int Kinds => orders.Length;

    /// <summary>An order of this ruler's; in one of four cases one of its fields is nonsense.</summary>
    public (string Endpoint, (string Name, object Value)[] Form) Next(int ruler) => Next(ruler, chance.Next(5) == 0 ? 0 : chance.Next(orders.Length), chance.Next(4) == 0);

    /// <summary>An order of that kind.</summary>
    public (string Endpoint, (string Name, object Value)[] Form) Next(int ruler, int kind, bool isStrange = false) => test.Realm.Do(turn =>
    {
        // Bog is left out here, so no order leads there unless a field is nonsense or a template
        // names the place itself.
        if (spots.Count == 0) spots.AddRange(Land.Around(406, 404, 25).Select(at => Land.At(turn, at.X, at.Y)).Where(spot => spot.Kind != TileType.BOG));
        return Fill(orders[kind], turn.Player(ruler)!, isStrange);
    });

    private (string Endpoint, (string Name, object Value)[] Form) Fill(string order, Player player, bool isStrange)
    {
        // 0 wants a city with a ruler, 1 any city, 2 a tile with something left, and 3 takes
        // whatever there is.
        var kind = chance.Next(4);      // cities, camps and goods more often than mere land
        // Kept in a field so that x, y, tile, block and errand of one order all speak of the same
        // place. When nothing fits, the first spot stands in, since One can't draw from an empty
        // list.
        spot = One(spots
            .Where(spot => kind switch { 0 => spot is { Kind: TileType.CITY, Ruler: > 0 }, 1 => spot.Kind == TileType.CITY, 2 => spot.Left > 0, _ => true })
            .DefaultIfEmpty(spots[0])
            .ToList());
        var fields = order.Split(' ');
        // Fields are counted from 1, so 0 means that none is strange.
        var strange = isStrange ? chance.Next(1, fields.Length + 1) : 0;
        // Split stops at the first =, so a value may hold another. Each field must have one. The
        // list is built at once, while the spot is still that of this order.
        return (fields[0],
            [.. fields.Skip(1).Select(field => field.Split('=', 2)).Select((field, at) => (field[0], (object)(at + 1 == strange ? One(nonsense) : Value(field[1], player))))]);
    }

    /// <summary>Mostly something of his own.</summary>
    private string Value(string choice, Player player)
    {
        // One field in ten may take a city of any ruler. The draw is made anew for each field,
        // even one that needs no city, so two fields of one order can speak of different cities.
        var city = One((chance.Next(10) == 0 ? test.Realm.Players.All.SelectMany(other => other.Cities) : player.Cities).ToList());
        // First one of the alternatives between the bars is drawn, then a word in braces is
        // replaced; anything else goes out as it stands. Numbers are built from the city's: city
        // 101 gives marches 10101 to 10103, knights 10101 to 10111 and buildings 101000 to 101029.
        // Upper bounds of Next are exclusive.
        return One(choice.Split('|')) switch
        {
            "{city}" => Text(city),
            "{errand}" => Text(Errand(player)),
            "{army}" => Text(One(Outgoing.All(player).Select(march => march.Id).DefaultIfEmpty(city * 100 + 1).ToList())),
            "{march}" => Text(city * 100 + chance.Next(1, 4)),
            "{knight}" => Text(city * 100 + chance.Next(1, 12)),
            "{hero}" => Text(player.Id * 1000 + chance.Next(101, 112)),
            "{gear}" => Text(5000 + chance.Next(40)),
            "{hourglass}" => Text(chance.Next(1, 8)),
            "{x}" => Text(spot.X),
            "{y}" => Text(spot.Y),
            "{tile}" => Text(Terrain.Number(spot.X, spot.Y)),
            "{block}" => $"bl_{(spot.X - 1) / Block.Side * Block.Side}_bt_{(spot.Y - 1) / Block.Side * Block.Side}",
            "{slot}" => Text(chance.Next(3) == 0 ? chance.Next(100, 130) : chance.Next(30)),
            "{building}" => Text(city * 1000 + chance.Next(30)),
            "{ruler}" => Text(chance.Next(3) > 0 ? chance.Next(1, 4) : 112721),
            "{band}" => Text(One([190, 191, 192, 210, 401, 402, 403])),
            "{count}" => Text(One([1, 5, 20, 300, 5000])),
            var plain => plain,
        };
    }

    /// <summary>What an army could do there.</summary>
    private int Errand(Player player) => One<int>(spot switch
    {
        { Left: > 0 } => [MarchType.COLLECT, MarchType.COLLECT_RESOURCE, MarchType.ATTACK],
        { Kind: TileType.CITY, Ruler: 0 } => [MarchType.ATTACK, MarchType.RALLY_ATTACK],
        { Kind: TileType.CITY } when spot.Ruler == player.Id => [MarchType.TRANSPORT, MarchType.REINFORCE, MarchType.REASSIGN],
        { Kind: TileType.CITY } => [MarchType.ATTACK, MarchType.RALLY_ATTACK, MarchType.JION_RALLY_ATTACK, MarchType.TRANSPORT, MarchType.REINFORCE],
        _ => [MarchType.ATTACK, MarchType.REINFORCE],
    });

    /// <summary>
    /// The list must not be empty: there would be no element to take.
    /// </summary>
    private T One<T>(IReadOnlyList<T> all) => all[chance.Next(all.Count)];

    /// <summary>Of what a ruler has less than nothing.</summary>
    public static IEnumerable<string> Debts(HashObject seed) =>
        from node in (string[])["items", "units", "fortifications", "resources", "hospital_data"]
        from entry in Leaves(node, seed[node])
        where entry.Count < 0
        select $"{entry.Name} is {entry.Count}";

    /// <summary>
    /// Goes down to the leaves and joins the names with dots, so -2 under "a" in "items" is told as
    /// "items.a is -2". A missing node and a value that is no number give nothing.
    /// </summary>
    private static IEnumerable<(string Name, long Count)> Leaves(string name, HashObject? tree) =>
        tree is { HasChildren: true }
            ? tree.Children().SelectMany(child => Leaves($"{name}.{child.Key}", child.Value))
            : tree?.Value is int or long or double
            ? [(name, tree.Long())]
            : [];

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The compiler fills in the path of this source file, so "orders.txt" is read from beside the
    /// source and not from the build's output. System.IO.Path is written in full because this
    /// method has the same name.
    /// </summary>
    private static string Path([CallerFilePath] string file = "") => System.IO.Path.Combine(System.IO.Path.GetDirectoryName(file)!, "orders.txt");

    /// <summary>
    /// The first group holds digits and bars, which Furnish splits. Choices in braces don't match,
    /// so what they could stand for is not given.
    /// </summary>
    [GeneratedRegex(@"\b(?:iid|itemid|itemId)=([\d|]+)")]
    private static partial Regex Items { get; }
}
