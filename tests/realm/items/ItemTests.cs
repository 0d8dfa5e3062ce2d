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
        Assert.Equal(100, (await client.Ask("depositShadowGems.php", ("itemId", 2108), ("count", 2))).Long("addedShadowGems"));
        Assert.Equal((before + 100, 100, 1), (test.Player.Gems(), test.Player.Seed.Int("player", "shadowGems"), test.Player.Items(2108)));
    }
}
