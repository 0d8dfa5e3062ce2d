namespace Highmarch.Realm.Tests;

public sealed class NoUseTests
{
    /// <summary>Who presses a second time while the first answer is on its way, or comes a second too late, pays nothing for nothing.</summary>
    [Theory]
    [InlineData("fertilizePeople.php", "itemid", 351, Constant.ErrorCode.CityIsFull)]
    [InlineData("antiscouting.php", "iid", 1, Constant.ErrorCode.HiddenAlready)]
    [InlineData("speedupSleepingHero.php", "iid", 1, Constant.ErrorCode.HeroIsAwake)]
    public async Task WhatChangesNothingCostsNothing(string endpoint, string field, int item, int code)
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        var client = await realm.Ruler();
        realm.Change(player =>
        {
            player.GiveItem(item, 3);
            var people = player.City(101).Stats.Make("pop");
            people.Set(people.Long("a1") - 1, "a0");
            people.Set(50, "a2");
            Heroes.All(realm.Realm.Tables, player).First().Sleep(realm.Realm.Now, 30);
        });
        var hero = Heroes.All(realm.Realm.Tables, realm.Player).First().Id;
        (string, object)[] order = [("cid", 101), (field, item), ("mid", hero)];
        Assert.Equal(0, (await client.Ask(endpoint, order)).Int("error_code"));
        var (gems, left) = (realm.Player.Gems(), realm.Player.Items(item));
        Assert.Equal(code, (await client.Ask(endpoint, order)).Int("error_code"));
        Assert.Equal((gems, left), (realm.Player.Gems(), realm.Player.Items(item)));
    }

    /// <summary>A new ruler of the third rank uses the second thing while the first one works.</summary>
    [Theory]
    [InlineData("boostMarchSize.php", 412, 411, Constant.ErrorCode.StrongerBoostRuns)]
    [InlineData("boostMarchSize.php", 411, 411, 0)]
    [InlineData("boostMarchSize.php", 411, 412, 0)]
    [InlineData("useItem.php", 3504, 3501, Constant.ErrorCode.StrongerBoostRuns)]
    [InlineData("useItem.php", 3501, 3504, 0)]
    [InlineData("useItem.php", 3513, 3511, Constant.ErrorCode.StrongerBoostRuns)]
    [InlineData("useItem.php", 3511, 3513, 0)]
    [InlineData("useItem.php", Constant.ItemId.Clover, 3513, Constant.ErrorCode.OtherBoostRuns)]
    [InlineData("useItem.php", 3511, Constant.ItemId.Clover, Constant.ErrorCode.OtherBoostRuns)]
    [InlineData("useItem.php", 3504, 3511, 0)]                                  // they have a place each
    [InlineData("boostTroopHeal.php", 0, 3301, Constant.ErrorCode.NoHospital)]
    [InlineData("boostCollectRoziri.php", 0, 144, Constant.ErrorCode.CastleTooLow)]
    [InlineData("resourceCrate.php", 0, 1077, Constant.ErrorCode.CastleTooLow)]
    [InlineData("resourceCrate.php", 0, 1007, 0)]
    [InlineData("boostCollectRoziri.php", 0, 148, Constant.ErrorCode.NobodyGathersYet)]         // baskets are for all other goods
    [InlineData("doveOut.php", 0, Constant.ItemId.Dove, Constant.ErrorCode.IsNewAndSafe)]
    [InlineData("useVipItem.php", 0, 21503, Constant.ErrorCode.HasRank)]
    [InlineData("useVipItem.php", 0, 21504, 0)]
    [InlineData("useVipItem.php", 21505, 21504, Constant.ErrorCode.HasRank)]
    [InlineData("useVipItem.php", 0, 21001, 0)]
    [InlineData("useVipItem.php", 0, 21001, Constant.ErrorCode.HasHighestRank, 10)]
    public async Task NothingIsUsedUpForNothing(string endpoint, int first, int then, int code, int rank = 3)
    {
        using var realm = new TestRealm();
        var client = await realm.Ruler();
        realm.Player.Seed.Set(rank, "vip", "vipLevel");
        foreach (var item in new[] { first, then }) realm.Player.GiveItem(item, 2);
        Task<HashObject> Use(int item) => client.Ask(endpoint, ("cid", 101), ("iid", item), ("itemId", item), ("itemQty", 1), ("luckType", 1), ("cnt", 1));
        if (first > 0) Assert.Equal(0, (await Use(first)).Int("error_code"));
        var (boosts, had) = ($"{realm.Player.Seed["bonus"]}", realm.Player.Items(then));
        Assert.Equal(code, (await Use(then)).Int("error_code"));
        Assert.Equal(code == 0 ? 1 : 0, had - realm.Player.Items(then));
        if (code != 0) Assert.Equal(boosts, $"{realm.Player.Seed["bonus"]}");
    }

    /// <summary>Carmot counts where the castle is great enough. The ruler's other cities don't help a young one.</summary>
    [Fact]
    public async Task CarmotIsOnlyForGreatCastles()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        var client = await realm.Ruler();
        FoundASecondCity(realm);
        realm.Player.GiveItem(1071, 2);
        async Task<int> Open(int city) => (await client.Ask("resourceCrate.php", ("cid", city), ("iid", 1071), ("cnt", 1))).Int("error_code");
        Assert.Equal((Constant.ErrorCode.CastleTooLow, 0), (await Open(102), await Open(101)));
    }

    private static void FoundASecondCity(TestRealm realm) => realm.Realm.Do(turn =>
    {
        var place = Land.Around(400, 400, 20).First(tile => Land.IsFree(turn, tile.X, tile.Y));
        NewPlayer.Found(turn, turn.Player(1)!, 2, "Port", place.X, place.Y);
    });

    /// <summary>A frame, used or not, and the deed of a city: the second one could never be used, nor sold again.</summary>
    [Theory]
    [InlineData(47201, "avatar")]
    [InlineData(47302, "chat")]
    [InlineData(47203, "")]
    [InlineData(1202, "")]
    [InlineData(1202, "city")]
    public async Task NobodyPaysForASecondOneThatHeNeverNeeds(int item, string use)
    {
        using var realm = new TestRealm();
        var client = await realm.Ruler();
        realm.Player.GiveGems(5000);
        if (use == "city") FoundASecondCity(realm);
        async Task<int> Buy() => (await client.Ask("buyItemBatch.php", ("iid", item), ("buyitemamount", 1))).Int("error_code");
        if (use != "city") Assert.Equal(0, await Buy());
        if (use is "avatar" or "chat") Assert.Equal(0, (await client.Ask("decorationUnlock.php", ("type", use), ("itemId", item))).Int("error_code"));
        var gems = realm.Player.Gems();
        Assert.Equal((Constant.ErrorCode.OneIsEnough, gems), (await Buy(), realm.Player.Gems()));
    }
}
