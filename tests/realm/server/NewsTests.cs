/*
 * Asks a test realm for its news and compares what comes back with what was changed just before.
 * Most tests first ask getSeed.php, which gives the client its whole state, then alter the ruler's
 * data directly in the realm and ask updateSeed.php or another endpoint. A second ask right after
 * shows whether the realm has noted the first answer as told. The last test instead runs a whole
 * game against the realm and edits a table under it.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What a playing client is told every half minute.</summary>
public sealed class NewsTests : IDisposable
{
    /// <summary>
    /// Told subtracts these names, so a part that comes with each news must stand here, or the
    /// comparisons with an empty string fail.
    /// </summary>
    private static readonly string[] Always = [
        "ok", "owned", "resmicrotime", "strVersion", "dataVersion", "updateSeed", "hasNewReceiveMail",
        "hasNewSentMail", "chatSales", "dailyLoginReward", "wheelgame", "pveAllianceBoss"];

    private readonly TestRealm test = TestRealm.OfRoundValues();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Read from the test realm at each use, so that no player is held over a restart.
    /// </summary>
    private Player Ruler => test.Player;

    /// <summary>The names of the parts that are told now, without those that always are.</summary>
    private static async Task<string> Told(TestClient client) => string.Join(' ', (await client.Ask("updateSeed.php")).Keys.Except(Always));

    [Fact]
    public async Task OnlyWhatHasChangedIsToldAndOnlyOnce()
    {
        var client = await test.Ruler();
        await client.Ask("getSeed.php");
        // The whole state has just been told, so the first news has nothing to add.
        Assert.Equal("", await Told(client));

        // Four changes make three parts: both kinds of troops are in city_unit_count. The
        // comparison below is of one joined string, so the order of the parts counts too.
        Ruler.Seed.Set(Tree.Of(("c101", Tree.Of(("unit2", 12)))), "hospital_data");
        Ruler.Seed.Set(500, "units", "city101", "unt2");
        Ruler.Seed.Set(20, "units", "city101", "unt3");
        Ruler.Seed.Set(1, "wilderness", "city101", "t7", "tileLevel");
        Assert.Equal("cityWilderness hospital_data city_unit_count", await Told(client));
        Assert.Equal("", await Told(client));

        // A kind that is gone from the realm's data must be told as 0, since silence would leave
        // the client with its 500. The other kind, still 20, is not repeated. This answer is read
        // directly because Told gives names without values, and it uses up the news as Told would.
        Ruler.Seed.At("units", "city101")!.Remove("unt2");
        Assert.Equal("""{"city_unit_count":{"c101":{"u2":0}}}""", ReplyText.Of(Tree.Of(("city_unit_count", (await client.Ask("updateSeed.php"))["city_unit_count"]))));
        Assert.Equal("", await Told(client));
    }

    /// <summary>The client has taken the troops away by itself, and heard of nobody who came home: the number is the old one for the realm only.</summary>
    [Fact]
    public async Task TroopsThatLeftAndCameHomeBetweenTwoNewsAreTold()
    {
        var client = await test.Ruler();
        Ruler.Seed.Set(500, "units", "city101", "unt2");
        await client.Ask("getSeed.php");
        Assert.Equal(0, (await client.Ask("dismissUnits.php", ("cid", 101), ("type", 2), ("quant", 100))).Int("error_code"));
        // The client was told 500 and took off 100 by itself, so it shows 400. With these 100 the
        // realm is back at 500, the number it told last: a mere comparison with that would find
        // nothing to tell.
        Ruler.Seed.Add(100, "units", "city101", "unt2");
        Assert.Equal(500, (await client.Ask("updateSeed.php")).Long("city_unit_count", "c101", "u2"));
    }

    /// <summary>He has marched, come home and rested while the client heard nothing.</summary>
    [Fact]
    public async Task AHeroWhoIsHomeAgainIsTold()
    {
        using var grown = new TestRealm(options => options with { Demo = true });
        var client = await grown.Ruler();
        await client.Ask("getSeed.php");
        // Takes up whatever the first news holds, so that the hero's march is the change that
        // follows.
        await client.Ask("updateSeed.php");
        var hero = grown.Realm.Do(turn =>
        {
            var (player, tables) = (turn.Player(1)!, grown.Realm.Tables);
            var free = Heroes.All(tables, player).First(one => one.City == 0 && !one.IsStranger);
            // He needs a city before he can march from it; all three steps happen in one turn,
            // with no news between them.
            free.Move(101, 9);
            MarchHeroes.Take(turn.Now, player.City(101), 10101, [free.Id]);
            MarchHeroes.Return(turn, player, 10101);
            return free.Id;
        });
        grown.Clock.Pass(100_000);
        Assert.Contains(hero, (await client.Ask("updateSeed.php")).Children("updateIdealHero").Select(told => told.Value.Long()));
    }

    /// <summary>Whatever he asks, and whatever has changed them: the counts come with the answer, once for each of his clients.</summary>
    [Fact]
    public async Task EachAnswerTellsWhatHasChangedOfAllThatHeOwns()
    {
        var client = await test.Ruler();
        await client.Ask("getSeed.php");
        Assert.Null((await client.Ask("showShop.php"))["owned"]);
        // Brings the count to exactly 10, whatever he had before. Together with the gems that
        // makes two counts, and the key of an item is "i" with its number.
        Ruler.GiveItem(3, 10 - Ruler.Items(3));
        Ruler.GiveGems(5);
        var told = (await client.Ask("showShop.php"))["owned"]!;
        Assert.Equal((2, 10, Ruler.Gems()), (told["counts"]!.Keys.Count(), told.Long("counts", "i3"), told.Long("counts", "gems")));
        Ruler.SpendItem(3, 4);
        // The same counts on the other road: a message answer carries them as JSON text in field
        // 5. 10 less 4 leaves 6, and the number has grown, which puts the two answers in order.
        var next = WireMessage.Read((await client.Send("getWorldBossList.php", [])).ToArray());
        Assert.Equal(6, JSONParse.ParseStatic(next.Text(5)).Long("counts", "i3"));
        Assert.True(JSONParse.ParseStatic(next.Text(5)).Long("number") > told.Long("number"));
    }

    /// <summary>
    /// In each case the client can't read the answer and throws. The realm must then not take the
    /// change for told; the next answer has to bring it, and the one after that is silent again.
    /// </summary>
    [Theory]
    [InlineData(Trouble.CutShort)]
    [InlineData(Trouble.Nonsense)]
    [InlineData(Trouble.Empty)]
    public async Task WhatWasLostOnItsWayIsToldAgain(Trouble trouble)
    {
        var client = await test.Ruler();
        await client.Ask("getSeed.php");
        Ruler.Seed.Set(Tree.Of(("c101", Tree.Of(("unit2", 12)))), "hospital_data");
        test.Realm.Troubles.Make("updateSeed.php", trouble);
        await Assert.ThrowsAnyAsync<Exception>(() => client.Ask("updateSeed.php"));
        Assert.Contains("hospital_data", await Told(client));
        Assert.Equal("", await Told(client));
    }

    [Fact]
    public async Task ARestartOfTheRealmTellsNothingAnew()
    {
        var client = await test.Ruler();
        await client.Ask("getSeed.php");
        test.Restart();
        // The new client stands for the same ruler and asks for news without getSeed.php, so the
        // realm must still know what it had told before it stopped.
        client = await test.Ruler();
        Assert.Equal("", await Told(client));
    }

    [Fact]
    public void AnEditedTableReachesTheRunningGame()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        // Looks the table up afresh at each call; a row kept from before would go on saying 200
        // after the edit.
        int Food() => GameMain.GdsManager.GetGds<GDS_Building>()!.GetItemById(1, 2)!.Food;
        Assert.Equal(200, Food());
        // The replaced text has to occur in the test table just so, or the edit changes nothing
        // and the wait below runs out.
        test.Edit("tables/building.tsv", TestTables.Buildings.Replace("11111\t0\t200\t200", "11111\t0\t250\t200", StringComparison.Ordinal));
        game.Until("the new table", () => Food() == 250);
    }
}
