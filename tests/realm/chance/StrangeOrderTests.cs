using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Highmarch.Client;
using MarchType = Highmarch.Client.Constant.MarchType;
using TileType = Highmarch.Client.Constant.TileType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// Two grown rulers ask a realm for whatever comes into their heads: "orders.txt" tells what there is, and now and then a field holds nonsense. The realm
/// may refuse, but it never fails, nobody has less than nothing, and a restart changes nothing. Another game: CHANCE=1234 ./test --filter Strange.
/// </summary>
public sealed partial class StrangeOrderTests : IDisposable
{
    private const int Turns = 500;
    private static readonly string[] nonsense = ["", "0", "-1", "2147483647", "-2147483648", "9223372036854775807", "9223372036854775808", "x", "1,1", ",", "01", "\u0001"];

    private readonly TestRealm test = new(options => options with { Demo = true });
    private readonly List<Spot> spots = [];
    private Random chance = new();
    /// <summary>Where the present order leads.</summary>
    private Spot spot;

    public static IEnumerable<object[]> Games => ChanceTests.Games;

    public void Dispose() => test.Dispose();

    [Theory, MemberData(nameof(Games))]
    public async Task NothingThatIsAskedBreaksTheRealm(int number)
    {
        chance = new(number);
        var (orders, story) = (File.ReadLines(Orders()).Where(line => line.Length > 0 && line[0] != '#').ToArray(), new List<string> { $"game {number}" });
        var clients = new[] { await test.Ruler(), await test.Ruler("device-two") };
        foreach (var client in clients) await client.Ask("getSeed.php");
        Furnish(orders);
        for (var turn = 0; turn < Turns; turn++)
        {
            if (chance.Next(10) == 0)
            {
                var seconds = chance.Next(3) == 0 ? chance.Next(100_000) : chance.Next(600);
                test.Clock.Pass(seconds);
                story.Add($"{seconds} s pass");
            }
            var (who, order) = (chance.Next(clients.Length), chance.Next(5) == 0 ? orders[0] : One(orders));
            var (endpoint, form) = Fill(order, test.Realm.Players.Find(who + 1)!);
            story.Add($"{who + 1}: {endpoint} {string.Join(' ', form.Select(field => $"{field.Name}={field.Value}"))}");
            await clients[who].Ask(endpoint, form);
            var faults = test.Log.Where(line => line.Contains(" failed: ")).Concat(test.Realm.Players.All.SelectMany(player => Debts(player.Seed))).ToList();
            Assert.True(faults.Count == 0, $"{string.Join('\n', faults)}\n{string.Join('\n', story)}");
        }
        test.Realm.Beat();
        var before = State;
        test.Restart();
        Assert.Equal(before, State);
    }

    private string State => string.Join('\n', test.Realm.Players.All.Select(player => ReplyText.Of(player.Seed)));

    /// <summary>Everybody has a second city, and some of each item that an order names.</summary>
    private void Furnish(string[] orders) => test.Realm.Do(turn =>
    {
        foreach (var player in test.Realm.Players.All.Select(player => turn.Player(player.Id)!))
        {
            var (x, y) = Land.Free(turn, 404, 408, 20)!.Value;
            NewPlayer.Found(turn, player, 2, "Away", x, y);
            foreach (var item in orders.SelectMany(order => Items.Matches(order)).SelectMany(named => named.Groups[1].Value.Split('|')).Distinct()) player.GiveItem(int.Parse(item, CultureInfo.InvariantCulture), 30);
        }
        spots.AddRange(Land.Around(406, 404, 25).Select(at => Land.At(turn, at.X, at.Y)).Where(spot => spot.Kind != TileType.BOG));
    });

    /// <summary>The order with a value for each field; in one of four cases one of them is nonsense.</summary>
    private (string Endpoint, (string Name, object Value)[] Form) Fill(string order, Player player)
    {
        var kind = chance.Next(4);      // cities, camps and goods more often than mere land
        spot = One(spots.Where(spot => kind switch { 0 => spot is { Kind: TileType.CITY, Ruler: > 0 }, 1 => spot.Kind == TileType.CITY, 2 => spot.Left > 0, _ => true }).DefaultIfEmpty(spots[0]).ToList());
        var fields = order.Split(' ');
        var strange = chance.Next(4) == 0 ? chance.Next(1, fields.Length + 1) : 0;
        return (fields[0], [.. fields.Skip(1).Select(field => field.Split('=', 2)).Select((field, at) => (field[0], (object)(at + 1 == strange ? One(nonsense) : Value(field[1], player))))]);
    }

    /// <summary>Mostly something of his own.</summary>
    private string Value(string choice, Player player)
    {
        var city = One((chance.Next(10) == 0 ? test.Realm.Players.All.SelectMany(other => other.Cities) : player.Cities).ToList());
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

    private T One<T>(IReadOnlyList<T> all) => all[chance.Next(all.Count)];

    private static IEnumerable<string> Debts(HashObject seed) =>
        from node in (string[])["items", "units", "fortifications", "resources", "hospital_data"]
        from entry in Leaves(node, seed[node])
        where entry.Count < 0
        select $"{entry.Name} is {entry.Count}";

    private static IEnumerable<(string Name, long Count)> Leaves(string name, HashObject? tree) =>
        tree is { HasChildren: true } ? tree.Children().SelectMany(child => Leaves($"{name}.{child.Key}", child.Value)) : tree?.Value is int or long ? [(name, tree.Long())] : [];

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string Orders([CallerFilePath] string test = "") => Path.Combine(Path.GetDirectoryName(test)!, "orders.txt");

    [GeneratedRegex(@"\b(?:iid|itemid|itemId)=([\d|]+)")]
    private static partial Regex Items { get; }
}
