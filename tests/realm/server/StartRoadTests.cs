/*
 * Talks to a realm through its endpoints with bare clients, without running the game. A client
 * from Ruler has signed up, while one from Client has only the values that the test sets, which is
 * how strangers and second devices are played. Several tests restart the realm between two
 * questions, so what they then read must have been stored. Each test has a realm of its own,
 * because xUnit builds the class anew for every test and disposes of it afterwards.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests;

public sealed class StartRoadTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task ANewDeviceSignsUpAndFindsItsCityAgainAfterARestart()
    {
        var ruler = await test.Ruler();
        var seed = (await ruler.Ask("getSeed.php", ("tvuid", 1)))["seed"]!;
        // The first ruler of a realm is user 1 and his first city is 101; many tests rely on these
        // numbers.
        Assert.Equal((1, 101), (seed.Int("player", "userId"), seed.Int("cities", "a0", "a0")));
        Assert.Equal(test.Realm.SocketPort, seed.Int("newSocket", "port"));

        test.Restart();
        // The new device asks before the old one does. If the restart had lost the players, it
        // would be given number 1, and the old device number 2.
        var second = await test.Ruler("device-two");
        var first = await test.Ruler();
        Assert.Equal(2, (await second.Ask("getSeed.php"))["seed"].Int("player", "userId"));
        Assert.Equal(1, (await first.Ask("getSeed.php"))["seed"].Int("player", "userId"));
    }

    [Fact]
    public async Task AnAccountIsTheSamePlayerOnEveryDeviceButOnlyWithItsToken()
    {
        await test.Ruler();
        test.Player.Bind(77, "token");
        test.Restart();
        // No sign-up happens here: account, token and world alone must lead to player 1, although
        // the device is new.
        var elsewhere = test.Client("device-two");
        (elsewhere.AccountId, elsewhere.AccessToken, elsewhere.World) = ("77", "token", "1");
        Assert.Equal(1, (await elsewhere.Ask("getSeed.php"))["seed"].Int("player", "userId"));
        elsewhere.AccessToken = "guessed";
        Assert.Equal(Refusal.LoginLost, (await elsewhere.Ask("getSeed.php")).Int("error_code"));
        Assert.DoesNotContain("device-one", File.ReadAllText(test.PlayerFile(1)));
    }

    [Fact]
    public async Task AStrangerIsSentToTheSignUp()
    {
        var stranger = test.Client("unknown");
        stranger.World = "1";
        Assert.Equal(Refusal.Reload, (await stranger.Ask("getSeed.php")).Int("error_code"));
    }

    [Fact]
    public async Task TextsAndTablesComeOnceAndAreKnownAfterwards()
    {
        var ruler = await test.Ruler();
        // The answer is the texts with a line "config:" followed by JSON, hence the split at that
        // mark.
        var texts = await ruler.Fetch("upgrade.php", ("type", "string"), ("language", "en"), ("version", "1"), ("worldId", 1), ("format", "text"));
        var config = JSONParse.ParseStatic(texts.Split("config:")[1])!;
        Assert.True((bool)config["ok"]!.Value!);
        Assert.Contains("FTE.Retry:", texts);
        // With the version from the first answer handed back, only the config line returns, with
        // ok false and no texts.
        var again = await ruler.Fetch("upgrade.php", ("type", "string"), ("language", "en"), ("version", config.Text("version")));
        Assert.Equal("config:{\"ok\":false}\n", again);

        var versions = (await ruler.Ask("gdsVersion.php", ("d", "1"), ("worldId", 1), ("building", 0), ("sysConfig", 0)))["data"]!;
        // A load of 1 means that the table has to be fetched. Further down the version just
        // received is sent back for "building", and load becomes 0.
        Assert.Equal((1, 1, 1), (versions.Int("d", "load"), versions.Int("building", "load"), versions.Int("sysConfig", "load")));
        // The table comes as a message within the reply's field 4; its own field 1 is the name and
        // field 2 the version.
        var table = WireMessage.Read((await ruler.Send("gds.php", new WireMessage().Add(1, "building").Add(2, 1).Add(3, 0).ToArray())).Bytes(4));
        Assert.Equal(("building", versions.Int("building", "version")), (table.Text(1), (int)table.Number(2)));
        versions = (await ruler.Ask("gdsVersion.php", ("building", table.Number(2))))["data"]!;
        Assert.Equal(0, versions.Int("building", "load"));
    }

    [Fact]
    public async Task EditedTextsAndTablesShowInTheRunningGame()
    {
        using var other = TestRealm.OfRoundValues();
        var ruler = await other.Ruler();
        var before = await ruler.Ask("updateSeed.php", ("lang", "en"));
        other.Edit("texts/en/own.txt", "Own.Key:Héllo");
        other.Edit("data/game/itemlist.json", """{"i2": {"category": 2, "price": 7}}""");
        var after = await ruler.Ask("updateSeed.php", ("lang", "en"));
        Assert.True(after.Int("strVersion") > before.Int("strVersion") && after.Int("dataVersion") > before.Int("dataVersion"));
        Assert.Contains("Own.Key:H\\u00e9llo\n", await ruler.Fetch("upgrade.php", ("type", "string"), ("language", "en")));
        await ruler.Ask("buyItemBatch.php", ("iid", 2), ("buyitemamount", 1));
        // The edited price counts at once: 500 gems less 7 are 493.
        Assert.Equal(493, other.Player.Gems());
    }

    [Fact]
    public async Task NumbersOfRequestsAreWatched()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("tracking.php");
        await ruler.Send("gds.php", new WireMessage().Add(1, "troop").ToArray());
        Assert.Empty(test.Realm.Journal.CounterFaults());
        // Up to here both kinds of request, Ask and Send, have kept the count. The jump of 5
        // leaves a gap, which is noted once.
        ruler.Number += 5;
        await ruler.Ask("tracking.php");
        Assert.Single(test.Realm.Journal.CounterFaults());
    }

    [Fact]
    public void TwoRealmsNeverShareAFolder()
    {
        // The player's file lies in a folder below the data folder, so two steps up lead to the
        // folder that the running realm holds.
        var folder = Path.GetDirectoryName(Path.GetDirectoryName(test.PlayerFile(1)))!;
        Assert.Throws<PlainError>(() => Realm.Start(new RealmOptions { Data = folder, Content = TestRealm.Content }));
    }

    [Fact]
    public async Task APlayerOfAnOlderGameGetsWhatIsNew()
    {
        await test.Ruler();
        // With the two keys renamed, the stored player lacks them as an older one would. Both must
        // be back in the seed, filled in for city 101.
        test.Restart(() => File.WriteAllText(test.PlayerFile(1), File.ReadAllText(test.PlayerFile(1)).Replace("\"gateCoolTime\"", "\"old\"").Replace("\"units\"", "\"older\"")));
        var seed = (await (await test.Ruler()).Ask("getSeed.php"))["seed"]!;
        Assert.Equal((101, true), (seed.Int("gateCoolTime", "a0", "cityId"), seed.At("units")!.Contains("city101")));
    }
}
