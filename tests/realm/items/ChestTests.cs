/*
 * Asks the realm's endpoints for chests, purchases, wizard's rounds and sales, and compares the
 * replies with the ruler's stock. A test signs the ruler in through test.Ruler, sets what he owns
 * directly in his seed, sends the order and counts again. Two tests need no request: one checks
 * the data of the chests against the rules of use, the other draws the spoils of camps. Where days
 * matter the test's clock is moved on, so nothing waits for real time.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Chests of all kinds hold what the data file tells, and the shop and the merchants pay and ask what they show.</summary>
public sealed class ChestTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Gives "i2=6 i3=3" and the like, and an empty text for null, as after a refusal. The parts
    /// are sorted as text, so i1012 stands before i2.
    /// </summary>
    private static string Goods(HashObject? told) => string.Join(' ', (told ?? []).Select(good => $"{good.Key}={good.Value.Int()}").Order());

    [Theory]
    [InlineData("itemChest.php", 10005, "boxnum=3", "items", 3, 4, false)]       // everything three times
    [InlineData("itemChest.php", 60001, "boxnum=1", "items", 1, 3, false)]       // three of the goods
    [InlineData("itemChest.php", 30001, "", "items", 1, 4, false)]
    [InlineData("itemChest.php", 30003, "", "items", 0, 0, true)]                // for older rulers
    [InlineData("itemChest.php", 60101, "", "items", 0, 0, true)]                // he has to choose
    [InlineData("itemChest.php", 3, "", "items", 0, 0, true)]
    [InlineData("medals.php", 502, "", "medals", 1, 1, false)]
    [InlineData("medals.php", 10005, "", "medals", 0, 0, true)]
    public async Task AChestIsOpened(string endpoint, int item, string more, string told, int taken, int kinds, bool refused)
    {
        var client = await test.Ruler();
        // Five of the thing are there, so the expected rest is 5 less what was taken, and a
        // refusal leaves five.
        test.Player.Seed.Set(5, "items", "i" + item);
        test.Player.Seed.Set(6, "player", "title");
        var before = item == 3 ? 0 : test.Player.Items(3);
        // "boxnum=3" splits into name and value and becomes one more field. An empty text splits
        // into a single part, doesn't fit the pattern and adds none.
        var reply = await client.Ask(endpoint, [("iid", item), ("cid", 101), .. more.Split('=') is [var name, var value] ? new (string, object)[] { (name, value) } : []]);
        var goods = reply[told] ?? [];
        Assert.Equal((refused, 5 - taken, kinds), (reply.Int("error_code") != 0, test.Player.Items(item), goods.Count()));
        // What the reply tells must be in the bag. He may own some of i3 beforehand, so these are
        // added; of the other goods the whole stock has to come from the chest.
        foreach (var (key, count) in goods)
            Assert.Equal(count.Int() + (key == "i3" ? before : 0), test.Player.Seed.Long("items", key));
        if (endpoint == "itemChest.php" && item == 10005) Assert.Equal("i1012=3 i1022=3 i2=6 i3=3", Goods(goods));
    }

    /// <summary>A ruler has no hospital before his fifth city: what he can't choose must serve him sooner.</summary>
    [Fact]
    public void WhatComesByChanceNeedsNoFifthCity()
    {
        // Builds by hand the state of a ruler with one city, a castle high enough for carmot, and
        // a blacksmith. It holds just what the rules are to be asked about, so no signed-in ruler
        // is needed.
        var grown = new HashObject();
        grown.Set(Constant.Building.PALACE, "buildings", "city101", "pos0", "a0");
        grown.Set(MarchRules.CastleForCarmot, "buildings", "city101", "pos0", "a1");
        grown.Set(Constant.Building.BLACKSMITH, "buildings", "city101", "pos9", "a0");
        grown.Set(1, "buildings", "city101", "pos9", "a1");
        grown.Set(101, "cities", "a0", "a0");
        grown.Set(100, "resources", "city101", "rec1", "a3");       // his troops eat
        // Chests where he chooses are left out. For the others WhyNot must give 0 for each good;
        // the rest is written as "chest holds good", so a failure lists the misfits.
        Assert.Empty(Chest.All(test.Realm.Tables).Where(chest => chest.Chosen == 0)
            .SelectMany(chest => chest.Goods.Where(good => UseRules.WhyNot(grown, good.Item, 0, null) != 0).Select(good => $"{chest.Id} holds {good.Item}")));
    }

    /// <summary>Chests with arms bring a piece each, as long as the blacksmith has room for it.</summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(400, 0)]
    public async Task GearComesOutOfChests(int count, int pieces)
    {
        const int Chest = 64001;
        var client = await test.Ruler();
        test.Player.Seed.Set(new[] { "15", "1", "9", "x" }, "buildings", "city101", "pos9");
        // There are enough chests for both cases, so the 400 can fail only for want of room. Then
        // none is opened: no piece comes and all 500 stay.
        test.Player.Seed.Set(500, "items", "i" + Chest);
        Assert.Equal(1, test.Player.Seed.Int("gearItems", "i" + Chest));
        // Counted first, because he may have pieces already; only the difference has to match.
        var before = (await client.Ask("knightGears.php")).Children("gearList").Count();
        var found = (await client.Ask("itemChest.php", ("iid", Chest), ("boxnum", count))).Children("gearDrop").Select(piece => piece.Value).ToList();
        Assert.Equal((pieces, 500 - pieces), (found.Count, test.Player.Items(Chest)));
        // Only the last six digits are looked at, and they must be 1, 2 or 3.
        Assert.All(found, piece => Assert.InRange(piece.Int("gid") % 1_000_000, 1, 3));
        Assert.Equal(before + pieces, (await client.Ask("knightGears.php")).Children("gearList").Count());
    }

    /// <summary>Each camp leaves a chest, and now and then arms, relics or fuel: all things that there are.</summary>
    [Theory]
    [InlineData(1, 10010, 64001)]
    [InlineData(5, 10011, 64002)]
    [InlineData(12, 10012, 64003)]
    public async Task CampsHoldMoreThanGoods(int level, int chest, int arms)
    {
        await test.Ruler();
        // Two hundred draws make chance countable. The chest has to be in each of them, the arms
        // in 20 to 90; the range is wide, so that luck alone hardly breaks it.
        var finds = Enumerable.Range(0, 200).Select(_ => Spoils.OfCamp(test.Player, level)).ToList();
        Assert.All(finds, find => Assert.Equal(1, find[chest]));
        Assert.InRange(finds.Count(find => find.ContainsKey(arms)), 20, 90);
        // A number that the data file doesn't know would be a find that nobody can hold.
        Assert.All(finds.SelectMany(find => find.Keys).Distinct(), item => Assert.NotNull(test.Realm.Tables.Data.At("itemlist", $"i{item}")));
    }

    /// <summary>What a key promises is what it finds.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3002, 1)]
    public async Task ATreasureChestHoldsWhatWasTold(int key, int used)
    {
        const int Mossy = 3111;
        var client = await test.Ruler();
        test.Player.GiveItem(Mossy, 2);
        test.Player.Seed.Set(1, "items", "i3002");
        // Asks what would be found with either key. The 9 gets no entry in the answer, while "0"
        // is added and stands for opening without a key.
        var told = (await client.Ask("treasureCrest.php", ("chestId", Mossy), ("itemId", "3001,3002,9"))).At("crestMap")!;
        Assert.Equal(["3001", "3002", "0"], told.Select(find => find.Key));
        // The stock is noted before the chest is opened, under the number that was foretold for
        // this key.
        var (item, before) = (told.Int($"{key}", "itemId"), test.Player.Items(told.Int($"{key}", "itemId")));
        var found = (await client.Ask("treasureChest.php", ("chestId", Mossy), ("itemId", key), ("marchId", 0), ("cityId", 0))).At("items")!.Single().Value;
        Assert.Equal((item, told.Int($"{key}", "num")), (found.Int("itemId"), found.Int("count")));
        // One of the two chests is gone, and the key only where it was used: 1 - 0 or 1 - 1.
        Assert.Equal((1, 1 - used, before + found.Int("count")), (test.Player.Items(Mossy), test.Player.Items(3002), test.Player.Items(item)));
    }

    [Theory]
    [InlineData("3_4;599_2;", "i3=8 i599=4")]
    [InlineData("3_4;3_4;", "")]
    [InlineData("3_4;", "")]
    [InlineData("3_4;4_2;599_2;", "")]
    [InlineData("3_400;599_2;", "")]
    [InlineData("2106_4;599_2;", "")]
    public async Task ThePlayerChoosesAsManyOfItsGoodsAsAChestAllows(string chosen, string got)
    {
        var client = await test.Ruler();
        test.Player.GiveItem(60101, 2);
        // The choice is made for one chest and counts for each of the two: "3_4;599_2;" brings 2 ×
        // 4 = 8 and 2 × 2 = 4. A refused choice gives nothing and leaves both chests.
        var reply = await client.Ask("useCustomChest.php", ("cid", 60101), ("selectItemList", chosen), ("batchCount", 2));
        Assert.Equal((got, got == "" ? 2 : 0), (Goods(reply["items"]), test.Player.Items(60101)));
    }

    /// <summary>What he would choose could never be used, nor sold.</summary>
    [Theory]
    [InlineData(10103, "20521_1;", Constant.ErrorCode.HeroIsKnown)]
    [InlineData(10103, "20522_1;", 0)]
    [InlineData(10105, "47001_1;", Constant.ErrorCode.HasDress)]
    [InlineData(10105, "47002_1;", 0)]
    [InlineData(10103, "20523_1;", Constant.ErrorCode.OneIsEnough)]
    [InlineData(10105, "47003_1;", Constant.ErrorCode.OneIsEnough)]
    [InlineData(10105, "6042_10;", 0)]
    public async Task NobodyChoosesASummonsOrADressForNothing(int chest, string chosen, int code)
    {
        var client = await test.Ruler();
        // Besides the chest he already holds a summons, a dress and a 6042. A second one of the
        // first two is refused, but more of 6042 may be chosen.
        foreach (var item in new[] { chest, 20523, 47003, 6042 }) test.Player.GiveItem(item, 1);
        test.Realm.Do(turn =>
        {
            // These make two of the choices useless: one hero is known already, and the hero of
            // dress 47001 has it on his list of skins. The row is searched by item, as it tells
            // both the hero and the skin.
            Heroes.Add(turn.Realm.Tables, turn.Player(1)!, 201);
            var dress = turn.Realm.Tables.Get<GDS_HeroSkin>().GetItems().Cast<DataTable.HeroSkin>().First(row => row.ITEM == 47001);
            Heroes.Add(turn.Realm.Tables, turn.Player(1)!, dress.HERO_ID).Skins[$"{dress.SKIN_ID}"] = new(dress.SKIN_ID);
        });
        var reply = await client.Ask("useCustomChest.php", ("cid", chest), ("selectItemList", chosen), ("batchCount", 1));
        Assert.Equal((code, code == 0 ? 0 : 1), (reply.Int("error_code"), test.Player.Items(chest)));
    }

    /// <summary>Each day other prices are cut, and who buys pays what he was shown.</summary>
    [Fact]
    public async Task TheShopAsksWhatItShows()
    {
        var client = await test.Ruler();
        var seen = new HashSet<string>();
        for (var day = 0; day < 5; day++)
        {
            // Filled up each day, so that no purchase fails for want of gems.
            test.Player.Seed.Set(1_000_000, "player", "gems");
            var shop = (await client.Ask("showShop.php"))["data"]!;
            var prices = shop.Children("shopOrder").ToDictionary(offer => offer.Value.Text("itemId"), offer => offer.Value.Int("origPrice"));
            var cut = shop.Children("featureInfo");
            Assert.Equal(4, cut.Count);
            foreach (var (key, feature) in cut)
            {
                // A cut price must be at least 1 and below the usual one. The keys carry a letter
                // before the number, which key[1..] takes off to match the other list.
                Assert.InRange(feature.Int("price"), 1, prices[key[1..]] - 1);
                prices[key[1..]] = feature.Int("price");
                seen.Add(key);
            }
            var chests = await client.Ask("getMysteryChestList.php");
            // Chests come from a second list, whose keys have no letter. A discount above zero
            // goes before the price.
            foreach (var (key, chest) in chests.Children("data").Where(chest => chest.Value.Int("forSale") == 1))
                prices[key] = chest.Int("discountPrice") is > 0 and var less ? less : chest.Int("price");
            foreach (var item in (string[])[.. cut.Select(feature => feature.Key[1..]), "2", "60001", "60002", "60003"])
            {
                var before = test.Player.Gems();
                Assert.Equal(0, (await client.Ask("buyItemBatch.php", ("iid", item), ("buyitemamount", 2))).Int("error_code"));
                // Two are bought, so twice the shown price must be missing.
                Assert.Equal((item, 2 * prices[item]), (item, before - test.Player.Gems()));
            }
            test.Clock.Pass(86400);
        }
        // Four cuts on five days are 20 different things at most. At least 6 shows that it isn't
        // the same four day after day.
        Assert.InRange(seen.Count, 6, 20);
    }

    /// <summary>The first round of a day is free, the first great one cheap; nine boxes hold nine different things.</summary>
    [Theory]
    [InlineData(0, 0, 1, 0, 1)]
    [InlineData(0, 0, 2, 1, 2)]
    [InlineData(1, 0, 1, 1, 1)]
    [InlineData(1, 0, 2, 4, 2)]
    [InlineData(0, 1, 1, 9, 9)]
    [InlineData(1, 1, 1, 27, 9)]
    public async Task TheWizardTakesHisTokens(int advanced, int nine, int rounds, int tokens, int things)
    {
        // The rows follow from the prices: two simple rounds cost 0 + 1, two great ones 1 + 3 = 4.
        // Nine boxes at once cost nine times the full price, 9 or 27, so neither the free nor the
        // cheap round counts for them.
        var client = await test.Ruler();
        test.Player.Seed.Set(10, "player", "title");
        test.Player.Seed.Set(100, "items", "i599");
        // Tokens are left out of the sum, or those he pays would hide the things he wins.
        long Things() => test.Player.Seed.Children("items").Where(item => item.Key != "i599").Sum(item => item.Value.Long());
        var before = Things();
        for (var i = 0; i < rounds; i++)
        {
            var reply = await client.Ask("magicalboxPick.php", ("advanced", advanced), ("isNinePlay", nine), ("advancedGambleAmount", 1));
            Assert.Equal((0, 9), (reply.Int("error_code"), reply.Children("boxes").Select(box => box.Value.Int()).Distinct().Count()));
        }
        Assert.Equal((100 - tokens, before + things), (test.Player.Items(599), Things()));
    }

    /// <summary>A seat of rank may end, and its free game with it, before he taps on a box.</summary>
    [Fact]
    public async Task WhoHasChosenTheFreeGamePaysForNoOther()
    {
        var client = await test.Ruler();
        test.Player.Seed.Set(100, "items", "i599");
        // The first round is free and goes well. The second also says "free", but none is left: it
        // must be refused and not paid for with a token, so all 100 remain.
        foreach (var refusal in new[] { 0, Refusal.Over })
            Assert.Equal(refusal, (await client.Ask("magicalboxPick.php", ("advanced", 0), ("isNinePlay", 0), ("advancedGambleAmount", 1), ("free", 1))).Int("error_code"));
        Assert.Equal(100, test.Player.Items(599));
    }

    [Fact]
    public async Task TheGreatGameHoldsRarerThingsOnThreeDaysOfAWeek()
    {
        var client = await test.Ruler();
        var days = 0;
        for (var day = 0; day < 7; day++, test.Clock.Pass(86400))
        {
            var told = (await client.Ask("getMagicalBox.php"))["data"]!;
            // hasEvent is 0 or 1, so a day has either no icons or three. Added up over the week it
            // gives the number of such days.
            Assert.Equal(told.Int("hasEvent") * 3, told.Children("icon").Count);
            days += told.Int("hasEvent");
        }
        Assert.Equal(3, days);
    }

    [Fact]
    public async Task MerchantsBuyWhatIsNotBoundToTheRuler()
    {
        var client = await test.Ruler();
        var city = new City(test.Player, 101);
        (test.Player.Seed["items"] ??= [])["i3"] = new(5);
        test.Player.GiveItem(1202, 1);
        var gold = city.Stock(City.Gold);
        // Only the first sale counts: four of his five at 20 gold make 80, and one is left. Then
        // he offers two with one in hand, a negative number, a thing bound to him, and one from
        // city 201. Had any of these gone through, the gold or the two stocks below would differ.
        foreach (var (item, count, home) in ((int, int, int)[])[(3, 4, 101), (3, 2, 101), (3, -1, 101), (1202, 1, 101), (3, 1, 201)])
            await client.Send("sellItem.php", new PBMsgReqSellItem { itemId = item, itemNum = count, cityId = home }.ToBytes());
        Assert.Equal(gold + 80, city.Stock(City.Gold));
        Assert.Equal((1, 1), (test.Player.Items(3), test.Player.Items(1202)));
    }
}
