/*
 * Checks that an item is neither used up nor sold when it would bring nothing, and that the
 * refusal tells the right reason. Most tests send requests to a fresh realm and compare error
 * codes with what is left in the bag or the purse; a code of 0 means that the request went
 * through. The rules behind the refusals are also asked directly through UseRules.WhyNot, once on
 * a small hand-made seed and once beside the real endpoint, where both must agree.
 */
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
            // Three are given, so the second request can't fail for want of an item.
            player.GiveItem(item, 3);
            var people = player.City(101).Stats.Make("pop");
            // People stand one below a1, so the first use has something to fill and the second
            // meets a full city. The hero is put to sleep below for the same reason: the first use
            // wakes him.
            people.Set(people.Long("a1") - 1, "a0");
            people.Set(50, "a2");
            Heroes.All(realm.Realm.Tables, player).First().Sleep(realm.Realm.Now, 30);
        });
        var hero = Heroes.All(realm.Realm.Tables, realm.Player).First().Id;
        (string, object)[] order = [("cid", 101), (field, item), ("mid", hero)];
        Assert.Equal(0, (await client.Ask(endpoint, order)).Int("error_code"));
        // Taken after the first use, which may cost something. Only the second one must leave gems
        // and items as they are.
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
    [InlineData("useItem.php", 0, 3401, Constant.ErrorCode.NobodyEats)]
    [InlineData("useVipItem.php", 0, 21503, Constant.ErrorCode.HasRank)]
    [InlineData("useVipItem.php", 0, 21504, 0)]
    [InlineData("useVipItem.php", 21505, 21504, Constant.ErrorCode.HasRank)]
    [InlineData("useVipItem.php", 0, 21001, 0)]
    [InlineData("useVipItem.php", 0, 21001, Constant.ErrorCode.HasHighestRank, 10)]
    public async Task NothingIsUsedUpForNothing(string endpoint, int first, int then, int code, int rank = 3)
    {
        // A first of 0 means that nothing is used beforehand, and rank is 3 unless a row says
        // otherwise.
        using var realm = new TestRealm();
        var client = await realm.Ruler();
        realm.Player.Seed.Set(rank, "vip", "vipLevel");
        realm.Player.Seed.Set(CampaignRules.FirstLevel, "player", "title");
        // When both are the same item, four are in the bag: 411 after 411 goes from 4 to 3 by the
        // first use and to 2 by the second.
        foreach (var item in new[] { first, then }) realm.Player.GiveItem(item, 2);
        // The endpoints call the city and the item by different names, so both spellings are sent
        // each time.
        Task<HashObject> Use(int item) => client.Ask(endpoint, ("cid", 101), ("cityId", 101), ("iid", item), ("itemId", item), ("itemQty", 1), ("luckType", 1), ("cnt", 1));
        if (first > 0) Assert.Equal(0, (await Use(first)).Int("error_code"));
        // The boosts are kept as text, so that any change in that part of the seed shows, such as
        // a weaker boost that replaces or lengthens the running one.
        var (boosts, had) = ($"{realm.Player.Seed["bonus"]}", realm.Player.Items(then));
        Assert.Equal(code, (await Use(then)).Int("error_code"));
        // A use that works takes exactly one item, and a refused one takes none.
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
        // The calls run from left to right. The young city is refused first, and the great one
        // then opens the same kind of crate, so the refusal depends on the city and not on the
        // ruler.
        Assert.Equal((Constant.ErrorCode.CastleTooLow, 0), (await Open(102), await Open(101)));
    }

    /// <summary>While a field kitchen works its city's troops eat nothing, and may have another one. A city without troops needs none.</summary>
    [Fact]
    public async Task AFieldKitchenIsForACityThatHasTroops()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        var client = await realm.Ruler();
        FoundASecondCity(realm);
        realm.Player.GiveItem(3401, 3);
        async Task<int> Cook(int city) => (await client.Ask("useItem.php", ("cityId", city), ("itemId", 3401), ("itemQty", 1))).Int("error_code");
        // Two of the three kitchens go to the first city, the second while the first still works.
        // One is left for the city without troops, so its refusal is not for want of a kitchen.
        Assert.Equal((0, 0, Constant.ErrorCode.NobodyEats), (await Cook(101), await Cook(101), await Cook(102)));
    }

    /// <summary>The shop sells it to everybody, and asks first who has no use for it yet.</summary>
    [Theory]
    [InlineData(4308, 22, 0, Constant.ErrorCode.NoInventors)]       // an hourglass for 500 gems, for a hall that comes weeks later
    [InlineData(4308, 23, 0, 0)]
    [InlineData(Constant.ItemId.GoldenSickle, 21, 0, Constant.ErrorCode.CastleTooLow)]
    [InlineData(Constant.ItemId.GoldenSickle, 22, 0, 0)]
    [InlineData(Constant.ItemId.Mule, 9, 0, Constant.ErrorCode.NobodyGathersYet)]
    [InlineData(Constant.ItemId.Mule, 10, 0, 0)]
    [InlineData(MarchItems.StrongAxles, 9, 0, Constant.ErrorCode.NobodyGathersYet)]
    [InlineData(MarchItems.StrongAxles, 10, 0, 0)]
    [InlineData(MarchItems.Everybody, 30, 0, Constant.ErrorCode.HasOneCity)]
    [InlineData(MarchItems.Everybody, 30, 0, 0, 1, 2)]
    [InlineData(BoostItems.LuckOnLand + 1, 30, 0, Constant.ErrorCode.HasNoLand)]
    [InlineData(Constant.ItemId.Clover, 2, 0, Constant.ErrorCode.RoadIsClosed)]
    [InlineData(Constant.ItemId.Clover, 3, 0, 0)]
    [InlineData(Constant.ItemId.AlliedStar, 7, 5, Constant.ErrorCode.CastleTooHigh)]
    [InlineData(Constant.ItemId.AlliedStar, 6, 5, 0)]
    [InlineData(WarItems.GreatHorn, 30, 0, Constant.ErrorCode.WarIsForAlliances)]
    [InlineData(WarItems.GreatHorn, 1, 5, 0)]
    [InlineData(Constant.ItemId.EmblemDye, 30, 0, Constant.ErrorCode.NoMember)]
    [InlineData(Constant.ItemId.LastRoadBread, 30, 0, Constant.ErrorCode.NoMember)]
    [InlineData(6416, 30, 0, Constant.ErrorCode.NoMember)]
    [InlineData(6416, 30, 5, 0)]
    [InlineData(Constant.ItemId.LastSpearBag, 4, 0, Constant.ErrorCode.NoMonstersYet)]
    [InlineData(Constant.ItemId.LastSpearBag, 5, 0, 0)]
    [InlineData(Constant.ItemId.Passport, 4, 0, Constant.ErrorCode.TooYoungToMove)]
    [InlineData(Constant.ItemId.Passport, 5, 0, 0)]
    [InlineData(Constant.PassMission.RefreshRandomQuestItemId, 30, 0, Constant.ErrorCode.NoPass)]
    [InlineData(2300, 1, 0, 0, 150)]
    [InlineData(2300, 1, 0, Constant.ErrorCode.NoKnightForThat, 149)]
    [InlineData(2350, 1, 0, Constant.ErrorCode.NoKnightForThat, 199)]
    [InlineData(2350, 1, 0, 0, 249)]
    [InlineData(5004, 30, 5, Constant.ErrorCode.NoBlacksmith)]
    [InlineData(64004, 30, 5, Constant.ErrorCode.NoBlacksmith)]
    public void WhatIsOfNoUseYet(int item, int castle, int alliance, int why, int knight = 1, int cities = 1)
    {
        // WhyNot needs only a seed, so no realm is started. Rows mostly stand in pairs on both
        // sides of a border: the hourglass is refused at castle 22 and allowed at 23, and the star
        // is allowed at 6 and refused at 7.
        var seed = Tree.Of(("player", Tree.Of(("allianceId", alliance))), ("serverSetting", Tree.Of(("allianceTeleportLevel", BagRealm.AlliedTeleportLevel))));
        seed.Set(Constant.Building.PALACE, "buildings", "city101", "pos0", "a0");
        seed.Set(castle, "buildings", "city101", "pos0", "a1");
        // Cities are numbered from 101, so a row with two has 101 and 102. The palace, the knight
        // and his level belong to 101.
        for (var city = 0; city < cities; city++) seed.Set(101 + city, "cities", $"a{city}", "a0");
        // The knight's level decides for 2300 and 2350: 149 is too low for the first and 150 is
        // enough, while the second refuses 199 and takes 249.
        seed.Set(knight, "knights", "city101", "knt10101", "knightLevel");
        // The gear is there in each row, so the refusals for 64004 are for the missing blacksmith
        // and not for a missing piece.
        seed.Set(1, "gearItems", "i64004");
        // The title follows the castle's number, so a row that tests a title, such as the one for
        // the clover, gives it as castle.
        seed.Set(castle, "player", "title");
        Assert.Equal(why, UseRules.WhyNot(seed, item, 0, null));
    }

    /// <summary>Letters that bring knights cost 600 gems each. In a ruler's only city none can use one when its hall is full, or when that knight is there.</summary>
    [Fact]
    public async Task ALetterIsForACityWithRoomForItsKnight()
    {
        using var realm = new TestRealm();
        var client = await realm.Ruler();
        realm.Player.GiveItem(Constant.ItemId.FirstLetter, 2);
        async Task<int> Hire(int letter) => (await client.Ask("hireknight.php", ("cityId", 101), ("itemId", letter))).Int("error_code");
        // Without a city, WhyNot answers for the ruler as a whole; with one, it answers for that
        // city alone.
        int Told(int letter, string? city = null) => UseRules.WhyNot(realm.Player.Seed, letter, 0, null, city);
        // Told must be asked before Hire, since hiring changes its answer. The second letter is
        // still in the bag for the next line, where the same knight already serves.
        Assert.Equal((0, 0), (Told(Constant.ItemId.FirstLetter), await Hire(Constant.ItemId.FirstLetter)));
        Assert.Equal((Constant.ErrorCode.ServesAlready, Constant.ErrorCode.ServesAlready), (Told(Constant.ItemId.FirstLetter), await Hire(Constant.ItemId.FirstLetter)));
        // The loop counts the knights in the hall and not its own rounds, because the one just
        // hired already takes a place. Each round adds another key, from knt10151 on, until the
        // hall is full.
        for (var number = 1; realm.Player.Seed.Children("knights", "city101").Count < KnightRules.MostInHall; number++)
            realm.Player.Seed.Set(number, "knights", "city101", $"knt{10150 + number}", "knightName");
        // This test hands out no LastLetter, and the full hall is still the reason that is told.
        Assert.Equal((Constant.ErrorCode.HallIsFull, Constant.ErrorCode.HallIsFull), (Told(Constant.ItemId.LastLetter), await Hire(Constant.ItemId.LastLetter)));
        FoundASecondCity(realm);
        // The new city has room, so the letter is of use to the ruler again, though not in the
        // first city.
        Assert.Equal((0, Constant.ErrorCode.HallIsFull), (Told(Constant.ItemId.LastLetter), Told(Constant.ItemId.LastLetter, "city101")));
    }

    /// <summary>
    /// Gives player 1 a city of number 2, which the tests address as 102. The free tile is sought
    /// in the same turn that founds the city, so nothing can take it in between. First throws if no
    /// tile around 400, 400 is free.
    /// </summary>
    private static void FoundASecondCity(TestRealm realm) => realm.Realm.Do(turn =>
    {
        var place = Land.Around(400, 400, 20).First(tile => Land.IsFree(turn, tile.X, tile.Y));
        NewPlayer.Found(turn, turn.Player(1)!, 2, "Port", place.X, place.Y);
    });

    /// <summary>A frame, the deed of a city, or a leader's oath, used or not, and what is never used up: the second one would serve nobody.</summary>
    [Theory]
    [InlineData(47201, "avatar")]
    [InlineData(47302, "chat")]
    [InlineData(47203, "")]
    [InlineData(1202, "")]
    [InlineData(1202, "city")]
    [InlineData(4711, "")]
    [InlineData(4711, "leader")]
    [InlineData(Constant.ItemId.BraveHeart, "")]
    [InlineData(924, "")]
    public async Task NobodyPaysForASecondOneThatHeNeverNeeds(int item, string use)
    {
        using var realm = new TestRealm();
        var client = await realm.Ruler();
        // The purse must hold enough for two, or the second purchase could be refused for want of
        // gems.
        realm.Player.GiveGems(5000);
        if (use == "city") FoundASecondCity(realm);
        async Task<int> Buy() => (await client.Ask("buyItemBatch.php", ("iid", item), ("buyitemamount", 1))).Int("error_code");
        // With a second city already founded, the deed has done its work, so even the first
        // purchase must be refused. In the other cases it has to go through.
        if (use != "city") Assert.Equal(0, await Buy());
        // Unlocking a frame or appointing the leader puts the item to use, so the next purchase
        // must be refused for what was done with it, and not merely because one lies in the bag.
        if (use is "avatar" or "chat") Assert.Equal(0, (await client.Ask("decorationUnlock.php", ("type", use), ("itemId", item))).Int("error_code"));
        if (use == "leader") Assert.Equal(0, (await client.Ask("checkLeader.php", ("leaderId", 302), ("type", 1))).Int("error_code"));
        var gems = realm.Player.Gems();
        // The purchase runs before the gems are read again, so the comparison shows that the
        // refusal cost nothing.
        Assert.Equal((Constant.ErrorCode.OneIsEnough, gems), (await Buy(), realm.Player.Gems()));
    }
}
