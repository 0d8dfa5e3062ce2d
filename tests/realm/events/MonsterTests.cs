/*
 * Plays the monster event through monsterEvent.php against a realm in memory and compares the
 * replies with the player's gems and spears. Request type 1 throws a spear and type 0 asks how
 * things stand. Most tests start from Hunter, which moves the clock to the beginning of a round
 * before it makes a ruler with plenty of spears, and then call the static Throw. The last test
 * prepares its own ruler, because it also looks at the refusal that comes before the title and the
 * spears are set. Time passes only through the test clock, so each test chooses its own round.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The two monsters before the gate.</summary>
public sealed class MonsterTests : IDisposable
{
    private const int Spear = 4201;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>At the end of a round, when its hoards are full.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task ASpearBringsLessThanItCosts(int type)
    {
        // The upper bound comes from the item table: over nine bags with consecutive ids, the
        // lowest price per spear. A bag of 10 for 50 gems would give 5.
        var items = test.Realm.Tables.Data["itemlist"]!;
        var cheapest = Enumerable.Range(Constant.ItemId.FirstSpearBag, 9).Select(bag => items["i" + Text(bag)]!).Min(bag => bag.Int("price") / (double)bag.Int("inBag"));
        var ruler = await Hunter();
        test.Clock.Pass(99 * Minute);
        var (gems, spears) = (test.Player.Gems(), test.Player.Items(Spear));
        for (var i = 0; i < 1500; i++)
        {
            // The count under "taken" goes back to zero before each throw, so what was won earlier
            // can't hold back later prizes. Before the first throw there may be no record yet, and
            // then nothing is set.
            test.Player.Own.At("monsters", type == 1 ? "common" : "elite")?.Set(0, "taken");
            Assert.Equal(0, (await Throw(ruler, type)).Int("error_code"));
        }
        // Gems won are divided by the net loss of spears, so spears that come back as prizes lower
        // the divisor. Below 1 the hunt would hardly pay; above the cheapest bag's price, buying
        // spears would yield gems without end.
        Assert.InRange((test.Player.Gems() - gems) / (double)(spears - test.Player.Items(Spear)), 1, cheapest);
    }

    /// <summary>Also when the hoard is nearly empty.</summary>
    [Fact]
    public async Task EachMonsterThatFallsPays()
    {
        var (ruler, fallen) = (await Hunter(), 0);
        for (var i = 0; i < 250; i++)
        {
            // A reply without a hit and a hit that doesn't kill are both passed over; the prize is
            // checked only for a kill.
            if ((await Throw(ruler, 1))["attackResult"] is not { } hit || hit.Int("isDead") == 0) continue;
            fallen++;
            Assert.True(hit.Int("deathReward", "a0", "itemNum") > 0, $"kill {fallen}: {ReplyText.Of(hit)}");
        }
        // Without this the test would also pass if no monster ever fell.
        Assert.True(fallen > 15);
    }

    [Fact]
    public async Task ThrowsThatWereWonStayForTheNextMonster()
    {
        var ruler = await Hunter();
        await Throw(ruler, 2);
        // Four free throws are written straight into the player's record. Two hours later the same
        // number must come back in the status reply.
        test.Change(player => player.Own.Set(4, "monsters", "elite", "free"));
        test.Clock.Pass(2 * Hour);
        Assert.Equal(4, (await ruler.Ask("monsterEvent.php", ("requestType", 0), ("eventType", 0))).Int("playerInfo", "eliteFree"));
    }

    [Fact]
    public async Task EachRoundHasALuckOfItsOwn()
    {
        var (ruler, hits) = (await Hunter(), new List<string>());
        // The clock moves in the loop's own step, after the ten throws, so the second pass plays
        // two hours later.
        for (var round = 0; round < 2; round++, test.Clock.Pass(2 * Hour))
        {
            var told = new List<string>();
            for (var i = 0; i < 10; i++) told.Add($"{(await Throw(ruler, 2))["attackResult"]}");
            hits.Add(string.Join(' ', told));
        }
        // Ten whole results are compared as one text, so a single differing throw is enough.
        Assert.NotEqual(hits[0], hits[1]);
    }

    /// <summary>A ruler with many spears, as a round begins.</summary>
    private async Task<TestClient> Hunter()
    {
        var now = test.Clock.GetUtcNow().ToUnixTimeSeconds();
        // Finds the round that holds the moment two hours ahead, and goes to ten seconds after its
        // start. With a start 3000 seconds away, the clock passes 3010.
        test.Clock.Pass(EventCalendar.Of(EventCalendar.Monsters, now + 7200).Start + 10 - now);
        var ruler = await test.Ruler();
        test.Player.Seed.Set(5, "player", "title");
        test.Player.GiveItem(Spear, 5000);
        return ruler;
    }

    private static Task<HashObject> Throw(TestClient ruler, int type) => ruler.Ask("monsterEvent.php", ("requestType", 1), ("eventType", type));

    [Fact]
    public async Task SpearsAreSpentAndAKillPaysOnce()
    {
        var now = test.Clock.GetUtcNow().ToUnixTimeSeconds();
        test.Clock.Pass(EventCalendar.Of(EventCalendar.Monsters, now + 7200).Start + 10 - now);     // a round has just begun
        var ruler = await test.Ruler();
        Assert.Equal(9104, (await Throw(1)).Int("error_code"));
        test.Player.Seed.Set(5, "player", "title");
        // Brings the stock to exactly 200, whatever the ruler began with.
        test.Player.GiveItem(Spear, 200 - test.Player.Items(Spear));
        for (var i = 0; i < 60; i++)
        {
            var (spears, gems) = (test.Player.Items(Spear), test.Player.Gems());
            var free = (await ruler.Ask("monsterEvent.php", ("requestType", 0), ("eventType", 0))).Int("playerInfo", "dailyFree");
            var told = await Throw(1);
            Assert.Equal(0, told.Int("error_code"));
            // A throw costs one spear at most. The count may also rise, since prizes can contain
            // spears, so only the lower bound is checked.
            Assert.True(test.Player.Items(Spear) >= spears - 1);
            if (free > 0) Assert.True(test.Player.Items(Spear) >= spears);
            gems += told.Int("attackResult", "dropGems");
            if (told.Int("attackResult", "isDead") == 0) Assert.Equal(gems, test.Player.Gems());
            else
            {
                // Item 2111 among the prizes is paid out as gems, and so it is added to what the
                // hit itself dropped.
                var won = told.Children("attackResult", "deathReward").Select(prize => prize.Value).First(prize => prize.Int("itemId") == 2111).Int("itemNum");
                Assert.True(won > 0);
                Assert.Equal(gems + won, test.Player.Gems());
                // After the kill the reply already shows the next monster with its full 100.
                Assert.Equal(100, told.Int("playerInfo", "curCommonBossBlood"));
                return;
            }
        }
        Assert.Fail("It never fell.");

        Task<HashObject> Throw(int type) => ruler.Ask("monsterEvent.php", ("requestType", 1), ("eventType", type));
    }
}
