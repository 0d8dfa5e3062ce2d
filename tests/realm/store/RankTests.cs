/*
 * Checks what a ruler's rank gives him and how visits on successive days raise it. The tests write
 * rank or points straight into the player's seed, let the realm's clock pass, and then read the
 * result through a client or from the rules themselves. Allowances of a day are dealt out anew on
 * the next one, so a rank has to be set before the day changes.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A rank brings what its page promises.</summary>
public sealed class RankTests : IDisposable
{
    private const int Flowers = 31000;

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData(0, 5, 1, 1, 60)]
    [InlineData(6, 35, 4, 4, 60 + 60 + 20)]
    public async Task ADayHasSearchesGamesArmiesAndStrength(int rank, int searches, int games, int armies, int strength)
    {
        await test.Ruler();
        // Set on the first day and read on the second, whose allowances are reckoned with the new
        // rank.
        test.Player.Seed.Set(rank, "vip", "vipLevel");
        test.Clock.Pass(Day);
        var client = await test.Ruler();
        var seed = (await client.Ask("getSeed.php"))["seed"]!;
        Assert.Equal((searches, games, armies), (seed.Int("mapSearchTimes"), seed.Int("hasFreePlay"), seed.Int("vip", "marchPreset")));
        Assert.Equal(strength, new Pools(test.Realm.Tables, test.Player, test.Realm.Now).Tell().energy);
        await client.Ask("magicalboxPick.php");
        // One free game has been played, so rank 0 has 0 left and rank 6 has 3.
        Assert.Equal(games - 1, (await client.Ask("updateSeed.php")).Int("hasFreePlay"));
    }

    /// <summary>Who plays on over midnight has come on the new day, too.</summary>
    [Fact]
    public async Task ANewDayIsAVisitAlsoForWhoIsThere()
    {
        var client = await test.Ruler();
        test.Clock.Pass(Day);
        // No new sign-in happens here: the same client only asks again. If the seed had no vip,
        // default would give (0, 0) and fail.
        Assert.Equal((20 + 30, 2), (await client.Ask("getSeed.php"))["seed"]!["vip"] is { } vip ? (vip.Int("vipPoint"), vip.Int("successionalDays")) : default);
        Assert.Equal(2, test.Player.Own.Int("calendar", "days"));
    }

    /// <summary>In New York the realm's day begins in the evening: who comes before and after it by turns skips every second one.</summary>
    [Fact]
    public async Task WhoComesEachEveningByHisOwnClockKeepsHisRow()
    {
        // Goes to half an hour before the realm's day ends: at 10:00 it passes 13.5 hours, to
        // 23:30.
        test.Clock.Pass(Day - test.Realm.Now % Day - Hour / 2);
        // Starts at 23:30 on day 0. 25 hours lead to 00:30 on day 2, skipping one day, and the row
        // grows; 23 more stay within day 2, and it doesn't. The same follows on day 4. 49 hours
        // then lead to day 7, and two missed days start it again at 1.
        foreach (var (hours, row) in new[] { (0, 1), (25, 2), (23, 2), (25, 3), (23, 3), (49, 1) })
        {
            test.Clock.Pass(hours * Hour);
            await test.Ruler();
            Assert.Equal(row, test.Player.Seed.Int("vip", "successionalDays"));
        }
    }

    /// <summary>Clients celebrate what news bring, not what the state holds at the start.</summary>
    [Fact]
    public async Task ARankThatComesByVisitsIsNews()
    {
        var client = await test.Ruler();
        test.Player.Seed.Set(90, "vip", "vipPoint");
        test.Clock.Pass(Day);
        client = await test.Ruler();
        // The seed still tells the old rank; only the update after it brings the new one.
        Assert.Equal(0, (await client.Ask("getSeed.php"))["seed"]!.Int("vip", "vipLevel"));
        Assert.Equal(1, (await client.Ask("updateSeed.php")).Int("vip", "vipLevel"));
    }

    [Fact]
    public async Task WhenAHigherSeatHasEndedSoHasWhatItGave()
    {
        var client = await test.Ruler();
        test.Player.GiveItem(Constant.Vip.TempVipItemEnd, 1);
        await client.Ask("getSeed.php");
        var armies = (await client.Ask("useVipItem.php", ("iid", Constant.Vip.TempVipItemEnd), ("cid", 101))).Int("updateSeed", "vip", "marchPreset");
        Assert.True(armies > 1);
        // One second more than a day, so the seat is surely over.
        test.Clock.Pass(Day + 1);
        Assert.Equal(1, (await client.Ask("updateSeed.php")).Int("vip", "marchPreset"));
    }

    /// <summary>Six things lie hidden, so nobody can look for more.</summary>
    [Fact]
    public void NoRankPromisesMoreTriesThanThereAreFinds()
    {
        // The best hero's own tries and the best rank's extra ones together must give exactly 6.
        var tries = test.Realm.Tables.Get<GDS_HeroBasic>().GetItems().Cast<DataTable.HeroBasic>().Max(hero => hero.EXPLORE_HP);
        Assert.Equal(6, tries + test.Realm.Tables.Get<GDS_Vip>().GetItems().Cast<DataTable.Vip>().Max(rank => rank.HERO_EXPLORE_TIMES));
    }

    [Fact]
    public async Task HeroesExploreOftenerSleepLessAndLikeGiftsMore()
    {
        await test.Ruler();
        var tables = test.Realm.Tables;
        Heroes.Add(tables, test.Player, 101);
        var hero = Heroes.All(tables, test.Player).First();
        (int Explorations, long Sleep, int Gift) Told() => (hero.Explorations(test.Realm.Now) - hero.Row.EXPLORE_TIMES, Bonuses.Of(tables, test.Player, test.Realm.Now).Sleep(1000),
            HeroRules.GiftWorth(HeroRealm.Common(tables), Flowers, Bonuses.Of(tables, test.Player, test.Realm.Now).Vip));
        var before = Told();
        test.Player.Seed.Set(6, "vip", "vipLevel");
        // Told reckons afresh at each call, so the same hero shows the new rank. The gift is cut
        // to a whole number: 30 becomes 37.
        Assert.Equal(((0, 1000L), (2, 800L, before.Gift * 125 / 100)), ((before.Explorations, before.Sleep), Told()));
    }
}
