using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Highmarch.Realm.Tests;

/// <summary>
/// Whatever a client claims, each ruler keeps what he paid for: a hostile order is refused and changes nothing, or does what its
/// honest form does. The orders stand in the folder "orders", a file for each area: "why: honest orders; the hostile one = its
/// honest form", and {1,}900 repeats what stands in the brackets.
/// </summary>
public sealed partial class HostileOrderTests : ArmyTest
{
    public static TheoryData<string> Orders => [.. Directory.EnumerateFiles(Folder(), "*.txt").SelectMany(File.ReadLines).Where(line => line.Length > 0 && line[0] != '#')];

    [Theory]
    [MemberData(nameof(Orders))]
    public async Task HostileOrdersTakeAndGiveNothing(string line)
    {
        await Test.Ruler("device-two");
        Theirs.Set(10, "units", "city101", "unt2");
        Theirs.Set(0, "items", "i9");
        Theirs.Set(30, "hospital_data", "c101", "unit2");
        Theirs.Set(Tree.Of(("knightId", 7), ("knightName", "3"), ("knightStatus", 1)), "knights", "city101", "knt7");
        var orders = line[(line.IndexOf(':') + 1)..].Split(" = ");
        var steps = orders[0].Split(';', StringSplitOptions.TrimEntries);
        foreach (var step in steps[..^1]) Assert.Equal(0, await Post(step));
        var before = State;
        if (orders.Length == 1)
        {
            Assert.NotEqual(0, await Post(steps[^1]));
            Assert.Equal(before, State);
            return;
        }
        var file = Test.Player.File.Remember();
        Assert.Equal(0, await Post(orders[1].Trim()));
        var honest = State;
        Test.Player.File.TakeBack(file);
        await Post(steps[^1]);
        Assert.Equal(honest, State);
    }

    [Theory]
    [InlineData("after many other orders")]
    [InlineData("after a restart of the realm")]
    [InlineData("after a restart of the client")]
    public async Task TheSameBytesAreObeyedOnce(string when)
    {
        var start = Client.Sent;
        await Ask("buyItemBatch.php", "iid=2 buyitemamount=1");
        var order = Client.Sent;
        for (var i = 0; when.EndsWith("orders") && i < 120; i++) await Ask("buyItemBatch.php", "iid=1 buyitemamount=1");
        if (when.EndsWith("realm"))
        {
            Test.Restart();
            Client = new(Client, Test.Realm.SubDomain);
        }
        if (when.EndsWith("client")) await RestartClient();
        await Ask("buyItemBatch.php", "iid=2 buyitemamount=1");     // whoever plays on is not disturbed
        foreach (var (endpoint, packet) in new[] { start, order }) await Client.Post(endpoint, packet);
        Assert.Equal(2, Theirs.Int("items", "i2"));
    }

    /// <summary>Otherwise his first order would look like an old one.</summary>
    [Fact]
    public async Task WhoStartsAfterTheClockWasSetBackCanPlay()
    {
        await Ask("buyItemBatch.php", "iid=2 buyitemamount=1");
        Test.Restart(() => Test.Clock.Set(-Day));
        await RestartClient();
        await Ask("buyItemBatch.php", "iid=2 buyitemamount=1");
        Assert.Equal(2, Theirs.Int("items", "i2"));
    }

    [Theory]
    [InlineData("/.")]
    [InlineData("/x/..")]
    public async Task NoLanguageLeadsOutOfItsFolder(string way)
    {
        var folder = Directory.CreateTempSubdirectory("secret-");
        File.WriteAllText(Path.Combine(folder.FullName, "notes.txt"), "password:hunter2\n");
        folder.CreateSubdirectory("x");
        Assert.DoesNotContain("hunter2", Test.Realm.Texts[folder.FullName + way].Text);
        Assert.DoesNotContain("hunter2", await Client.Fetch("upgrade.php", ("type", "string"), ("language", folder.FullName + way), ("version", "")));
        folder.Delete(true);
    }

    /// <summary>All rulers, but for the numbers of their requests, and the files that they share.</summary>
    private string State => string.Join('\n', Test.Realm.Players.All
        .SelectMany(player => player.Own.Where(part => part.Key is not ("numbers" or "orders")).Select(part => part.Key + ReplyText.Of(part.Value)).Prepend(ReplyText.Of(player.Seed)))
        .Concat(Directory.EnumerateFiles(Test.Folder, "*.json", SearchOption.AllDirectories).Where(file => !file.Contains("players")).Order().Select(File.ReadAllText)));

    /// <summary>Posts "train.php cid=101 type=2" and returns the code with which it was refused.</summary>
    private async Task<int> Post(string order)
    {
        var (endpoint, form) = (order.Split(' ', 2)[0], order.Split(' ', 2)[1]);
        return (await Ask(endpoint,
            Repeated.Replace(Uri.UnescapeDataString(form), many => string.Concat(Enumerable.Repeat(many.Groups[1].Value, int.Parse(many.Groups[2].Value)))))).Int("error_code");
    }

    [GeneratedRegex(@"\{(.+?)\}(\d+)")]
    private static partial Regex Repeated { get; }

    private static string Folder([CallerFilePath] string test = "") => Path.Combine(Path.GetDirectoryName(test)!, "orders");
}
