/*
 * Breaks the realm's saved files between an end and a start, and checks that the next start finds
 * the same state or, where file and copy are both lost, begins anew. Restart runs the given action
 * while the realm is away, and Damage spoils one file there. After the start a test asks as a
 * ruler or looks into the realm directly. Some tests go through several rounds on one folder, so a
 * later round also shows whether an earlier recovery was kept.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Files that break while the game is away: it starts, and the ruler is the same.</summary>
public sealed class DamagedFileTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("cut")]
    [InlineData("\0\x1f\u0091random{")]
    [InlineData("{}")]
    [InlineData("[1,2,3]")]
    [InlineData("""{"seed":{"player":{"userId":1}}}""")]
    [InlineData("beyond all bounds")]
    [InlineData("a number that is none")]
    [InlineData("a job without an end")]
    [InlineData("none")]
    [InlineData("a folder")]
    public async Task ADamagedFileHarmsNobody(string damage)
    {
        // The four rounds share one realm, so the expected sum grows: 7, 14, 21 and 28. What one
        // round lost would still be missing in the next.
        var bought = 0;
        foreach (var file in new[] { "players/1.json", "players/1.json.copy", "world.json", "world.json.copy" }) await Survives(file, damage, bought += 7);
    }

    private async Task Survives(string file, string damage, int bought)
    {
        var ruler = await test.Ruler();
        await ruler.Ask("buyItemBatch.php", ("iid", 2), ("buyitemamount", 7));
        test.Restart(() => Damage(Path.Combine(test.Folder, file), damage));
        var seed = (await (await test.Ruler()).Ask("getSeed.php"))["seed"];
        Assert.Equal((1, bought), (seed.Int("player", "userId"), seed.Int("items", "i2")));
        // A second start without damage shows that what was recovered has also reached the files.
        test.Restart();
        Assert.Equal(bought, test.Player.Items(2));
    }

    /// <summary>A backup that somebody else made lies beside the realm's own. Whoever runs the tests may write everywhere, so a folder stands where a file should.</summary>
    [Fact]
    public async Task AForeignFolderThatTakesNoFilesKeepsNobodyFromPlaying()
    {
        test.Restart(() =>
        {
            foreach (var players in (string[])["backup/players", "players.old"])
            {
                Directory.CreateDirectory(Path.Combine(test.Folder, players, "lock"));
                File.WriteAllText(Path.Combine(test.Folder, players, "1.json"), "{}");
            }
        });
        await test.Ruler();
    }

    /// <summary>What areas share is as safe as the rulers. A ruler's reports are the one list among these files.</summary>
    [Theory]
    [InlineData("tournament", "tiles", "[1,2]")]
    [InlineData("tournament", "tiles", "a folder")]
    [InlineData("reports/1", "a0", """{"tiles":3}""")]
    public void AFileOfAnotherFormGivesWayToItsCopy(string name, string key, string damage)
    {
        // Two rounds with different values, 7 and then 8: a copy that was not renewed after the
        // first recovery would bring back 7 in the second.
        for (var value = 7; value < 9; value++)
        {
            test.Realm.Do(turn => turn.File(name).Set(value, key));
            test.Restart(() => Damage(Path.Combine(test.Folder, name + ".json"), damage));
            Assert.Equal(value, test.Realm.Do(turn => turn.File(name).Int(key)));
        }
        test.Restart();
        Assert.Equal(8, test.Realm.Do(turn => turn.File(name).Int(key)));
        // One damaged entry is set aside in each round, and the second must not replace the first.
        // Folders count too, since the damage may be one.
        Assert.Equal(2, Directory.GetFileSystemEntries(test.Folder, "*.damaged*", SearchOption.AllDirectories).Length);
    }

    /// <summary>The files stay, so that somebody may mend them, and so does the ruler's number.</summary>
    [Fact]
    public async Task WhoeverLostFileAndCopyBeginsAnewAndIsTold()
    {
        await test.Ruler();
        test.Restart(() => { foreach (var file in Directory.GetFiles(Path.Combine(test.Folder, "players"))) File.WriteAllText(file, "{\"own\":{\"mobileId\":\"dev"); });
        await test.Ruler();
        var ruler = Assert.Single(test.Realm.Players.All);
        // The same device comes back but gets number 2, for number 1 stays with the lost ruler.
        Assert.Equal((2, Constant.ErrorCode.CityIsLost), (ruler.Id, ruler.Own.Int("notice")));
        Assert.Equal(2, Directory.GetFiles(Path.Combine(test.Folder, "players"), "1.json*.damaged").Length);
    }

    /// <summary>The land's file was older than the rulers', or one of theirs than the land's.</summary>
    [Fact]
    public async Task ACityThatTheLandHasForgottenIsOnTheMapAgain()
    {
        foreach (var device in (string[])["device-one", "device-two", "device-three"]) await test.Ruler(device);
        test.Realm.Do(turn =>
        {
            var (one, two, three) = (Home(turn, 1), Home(turn, 2), Home(turn, 3));
            // City 101 vanishes from the land, and ruler three's city gets the place of ruler
            // two's. A tile names one city, so after the start three must stand elsewhere, while
            // one and two keep their places.
            Holdings.RemoveCity(turn, Terrain.Number(one.Int("a2"), one.Int("a3")));
            (three["a2"], three["a3"]) = (new(two.Int("a2")), new(two.Int("a3")));
        });
        var before = test.Realm.Do(turn => (Home(turn, 1).Int("a2"), Home(turn, 2).Int("a2")));
        test.Restart();
        await test.Ruler();
        test.Realm.Do(turn =>
        {
            for (var id = 1; id <= 3; id++) Assert.Equal(id * 100 + 1, Land.At(turn, Home(turn, id).Int("a2"), Home(turn, id).Int("a3")).City);
            Assert.Equal(before, (Home(turn, 1).Int("a2"), Home(turn, 2).Int("a2")));
        });

        static HashObject Home(Turn turn, int ruler) => turn.Player(ruler)!.City(ruler * 100 + 1).Entry;
    }

    /// <summary>
    /// The named kinds change the text that the file holds now; anything else is written as it
    /// stands. Replace changes nothing where the sought key is missing, so such a file stays whole.
    /// The file must exist, even for "none", because it is read first.
    /// </summary>
    private static void Damage(string path, string damage)
    {
        var text = File.ReadAllText(path);
        if (damage is "none" or "a folder") File.Delete(path);
        if (damage == "a folder") Directory.CreateDirectory(path);
        else if (damage != "none") File.WriteAllText(path, damage switch
        {
            "cut" => text[..(text.Length / 2)],
            "beyond all bounds" => text.Replace("\"socketPort\":", "\"socketPort\":7").Replace("\"title\":1", "\"title\":1e200"),
            "a number that is none" => text.Replace("\"tch1\":0", "\"tch1\":\"x\""),
            "a job without an end" => text.Replace("\"queue_con\":{\"city101\":{}", "\"queue_con\":{\"city101\":[[0,2,\"1011\",1,\"soon\"]]"),
            _ => damage,
        });
    }
}
