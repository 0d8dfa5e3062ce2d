/*
 * Runs items of the bag through the realm's endpoints and compares three things: what the answer
 * tells, what the player's state gains, and how many items are left. Each test has its own realm
 * of round values, whose clock moves only when a test passes time, so exact sums can be expected.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Items of the bag bring what they promise, and only as many as there are.</summary>
public sealed class ItemTests : IDisposable
{
    private readonly TestRealm test = TestRealm.OfRoundValues();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("resourceCrate.php", 1002, "cnt", "amt", 15_000)]
    [InlineData("depositGems.php", 2102, "count", "gems", 150)]
    [InlineData("addTroopsBatchItem.php", 50021, "itemcount", "amount", 300)]
    public async Task ThreeOfAKindAreUsedAtOnce(string endpoint, int item, string field, string told, long amount)
    {
        var client = await test.Ruler();
        var city = new City(test.Player, test.Player.Cities.First());
        test.Player.GiveItem(item, 4);
        // Gold, gems and troops are added up so that one check fits all three rows. Three crates
        // bring 15,000, so 5,000 each, and of four given one is left.
        long Worth() => city.Stock(City.Gold) + test.Player.Gems() + test.Player.Seed.Long("units", city.Key, "unt2");
        var before = Worth();
        var reply = await client.Ask(endpoint, ("iid", item), ("cid", city.Id), (field, 3));
        Assert.Equal((amount, amount, 1), (reply.Long(told), Worth() - before, test.Player.Items(item)));
    }

    [Fact]
    public async Task FoundPursesHoldFreeGems()
    {
        var client = await test.Ruler();
        test.Player.GiveItem(2108, 3);
        var before = test.Player.Gems();
        // Two purses of 50 make 100. The amount must show both in all gems and in shadowGems,
        // which counts the free ones.
        Assert.Equal(100, (await client.Ask("depositShadowGems.php", ("itemId", 2108), ("count", 2))).Long("addedShadowGems"));
        Assert.Equal((before + 100, 100, 1), (test.Player.Gems(), test.Player.Seed.Int("player", "shadowGems"), test.Player.Items(2108)));
    }

    /// <summary>Clients subtract what the troops eat always, so the realm takes it from what they are told.</summary>
    [Fact]
    public async Task TroopsWithAFieldKitchenEatNothingFromTheStores()
    {
        var client = await test.Ruler();
        var city = new City(test.Player, test.Player.Cities.First());
        long Eaten() => test.Player.Seed.Long("resources", city.Key, "rec1", "a3");
        void Join(long count) => test.Realm.Do(turn => new Army(test.Realm.Tables, new(turn.Player(1)!, city.Id)).Add(2, count));
        Join(100);
        var before = Eaten();
        test.Player.GiveItem(3401, 2);
        for (var day = 1; day <= 2; day++) await client.Ask("useItem.php", ("itemId", 3401), ("itemQty", 1), ("cityId", city.Id));
        // Troops that join while the kitchen works must not bring the upkeep back.
        Join(20);
        Assert.Equal(0, Eaten());
        // Two kitchens last one after the other, so a second before twice the time the troops
        // still eat nothing.
        test.Clock.Pass(BoostRules.Seconds(3401) * 2 - 1);
        Assert.Equal(0, (await client.Ask("updateSeed.php")).Long("updateSeed", "city", city.Id.ToString(), "production", "resource1Upkeep"));
        test.Clock.Pass(1);
        await client.Ask("updateSeed.php");
        // 100 troops eat 500, so the 20 who joined later add 100. The upkeep comes back at 600,
        // not at the old value.
        Assert.Equal((500, before + 100), (before, Eaten()));
        Assert.Equal(test.Realm.Now, Rations.End(city).Long());        // as its client knows it
    }
}
