/*
 * Lets two rulers gather goods and search land in a test realm, with the requests a client would
 * send, such as march.php and updateSeed.php. InitializeAsync gives both the same troops,
 * buildings and knight before each test, for which xUnit makes a new instance. A test then finds a
 * place, sends an army, moves test.Clock past its arrival and asks updateSeed.php for the news.
 * Marches are read from that reply or, through March, from the ruler's stored seed. Goods change
 * their tile with time, so a place is picked anew once hours have gone by.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Armies that stay away for what they find: goods that lie open, and chests on their ruler's own land.</summary>
public sealed class GatheringTests : IAsyncLifetime
{
    private const int Militia = 5, Cart = 2;

    private readonly TestRealm test = new();
    private TestClient one = null!, two = null!;

    /// <summary>
    /// Both sign in first, because the turn below needs their cities, 101 and 201. They ask for
    /// their seeds afterwards, so that these already hold the troops, castle and knight given here.
    /// </summary>
    public async Task InitializeAsync()
    {
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 })
            {
                var city = new City(turn.Player(ruler)!, ruler * 100 + 1);
                new Army(test.Realm.Tables, city).Add(Militia, 1000);
                new Army(test.Realm.Tables, city).Add(Cart, 100);
                city.Player.Seed.Set(new[] { "12", "9", "9", "x" }, "buildings", city.Key, "pos9");
                // High enough for carmot, so that the castle refuses nobody by default; tests
                // about its height set their own a1.
                city.Building(0)!.Set(MarchRules.CastleForCarmot, "a1");
                // The knight gets the number that the city's first march will bear: city 101 gives
                // 10101, stored as knt10101.
                city.Player.Seed.Set(Tree.Of(("knightId", city.Id * 100 + 1), ("knightName", "3"), ("knightStatus", 1)), "knights", city.Key, $"knt{city.Id}01");
            }
        });
        await one.Ask("getSeed.php");
        await two.Ask("getSeed.php");
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Numbers are built from digits: ruler 1 has city 101, whose first march is 10101, so the path
    /// is c101 and m10101. This is the realm's own record, whatever a client has been told of it.
    /// </summary>
    private HashObject March(int ruler) => test.Realm.Players.Find(ruler)!.Seed.At("outgoing_marches", $"c{ruler}01", $"m{ruler}0101")!;

    /// <summary>
    /// Takes a ruler and sends his first march, 1 becoming 10101. The overload below takes the
    /// march itself. The compiler tells the two apart by the order of type and place, so exchanging
    /// these arguments picks the other method without an error.
    /// </summary>
    private Task<HashObject> Send(TestClient client, int ruler, int type, (int X, int Y) to, params (string, object)[] troops) => Send(client, ruler * 10000 + 101, to, type, troops);

    /// <param name="march">Its knight has the same number.</param>
    private static async Task<HashObject> Send(TestClient client, int march, (int X, int Y) to, int type, params (string, object)[] troops)
    {
        var sent = await client.Ask("march.php", [("type", type), ("xcoord", to.X), ("ycoord", to.Y), ("cid", march / 100), ("mid", march), ("kid", march), .. troops]);
        // A refused order ends the test here, which is why tests that expect a refusal ask
        // march.php themselves.
        Assert.Equal(0, sent.Int("error_code"));
        return sent;
    }

    /// <summary>Sends an army that is there at once.</summary>
    private async Task Hurry(TestClient client, int march, Deposit to, int type, params (string, object)[] troops)
    {
        // The ruler follows from the march, 20101 / 10000 being 2, and must own the item before
        // speedupMarch.php can spend it. The clock stands still meanwhile, so an army that left
        // earlier is still on the road; WhoIsOutrunTurnsBack relies on this.
        test.Realm.Do(turn => turn.Player(march / 10000)!.GiveItem(7, 1));
        await Send(client, march, (to.X, to.Y), type, troops);
        await client.Ask("speedupMarch.php", ("cid", march / 100), ("iid", 7), ("mid", march));
        await client.Ask("updateSeed.php");
    }

    /// <summary>The nearest goods of a common kind that lie there for hours still, with nobody else who gathers them, on land of another level.</summary>
    private Deposit Goods(int type = 0) => test.Realm.Do(turn => Land.Around(400, 400, 200).Select(place => Deposits.At(turn, place.X, place.Y))
        .First(goods => goods is { Left: >= 600 } there
            && (type == 0 ? there.Type <= 4 : there.Type == type)
            && there.Level != Terrain.Level(there.X, there.Y)
            && IsLeftAlone(there, turn.Now)))!.Value;

    private static bool IsLeftAlone(Deposit goods, long now)
    {
        var (block, tile) = (Block.At(goods.X, goods.Y), Block.TileOf(goods.X, goods.Y));
        // Looks at 28 moments ten minutes apart, the last 27 * 600 = 16,200 seconds from now,
        // which is four and a half hours. At each the goods must lie on the same tile and no ruler
        // who doesn't play may gather there, or a test would lose its place by chance.
        return Enumerable.Range(0, 28).Select(i => now + i * 600).All(moment => Deposits.NaturalTile(block, moment) == tile && Travellers.Gatherer(block, tile, moment) == null);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(Deposits.Gold)]
    public async Task GoodsAreGatheredAndBroughtHome(int type)
    {
        // Goods takes type 0 as any kind up to 4, and another number as just that kind. When no
        // place fits, First throws and the test ends here.
        var goods = Goods(type);
        var sent = await Send(one, 1, 23, (goods.X, goods.Y), ("u2", 10));
        var way = sent.Long("eta") - sent.Long("initTS");
        test.Clock.Pass(way);
        var told = (await one.Ask("updateSeed.php")).At("updateMarch", "c101", "m10101")!;
        Assert.Equal((2, 360), (told.Int("marchStatus"), told.Long("endTime") - told.Long("startTime")));       // 2000 at 20,000 an hour
        Assert.Equal(way, told.Long("returnUnixTime") - told.Long("endTime"));
        var tile = $"{goods.X}_{goods.Y}";
        Assert.Equal(10101, (await two.Ask("getResourceInfo.php", ("tileList", tile), ("type", 0))).Int("data", tile, "occupant", "marchId"));
        // 20,000 an hour are 20,000 / 3600 = 5.556 a second, told as text.
        Assert.Equal("5.556", (await one.Ask("fetchMarch.php", ("rid", 10101))).Text("march", "roziriCollectSpeed"));

        // The clock moves while the realm is down, so the end of the gathering falls into the gap
        // and has to be made up for after the start. The clients are then made anew from the old
        // ones with the SubDomain of the realm that runs now.
        test.Restart(() => test.Clock.Pass(360));
        (one, two) = (new(one, test.Realm.SubDomain), new(two, test.Realm.SubDomain));
        told = (await one.Ask("updateSeed.php")).At("updateMarch", "c101", "m10101")!;
        Assert.Equal((8, 10, way), (told.Int("marchStatus"), told.Int("unit2Return"), told.Long("returnUnixTime") - told.Long("returningTime")));
        Assert.Equal(2000, March(1).Long(type == Deposits.Gold ? "gold" : $"resource{goods.Type}"));
        // Goods that are used up count as 0. Others may take some as well, so the rest has an
        // upper bound and no exact value.
        var left = test.Realm.Do(turn => Deposits.At(turn, goods.X, goods.Y)?.Left ?? 0);
        Assert.InRange(left, 0, goods.Left - 2000);
        var report = (await one.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Single().Value;
        // Goods picks a place whose level differs from that of the ground, so this check can tell
        // the two apart.
        Assert.Equal((23, 2000, goods.Level), (report.Int("marchType"), report.Int("boxContent", "amount"), report.Int("side0TileLevel")));
    }

    [Fact]
    public async Task ABoostHelpsThoseWhoGatherAlready()
    {
        const int Basket = 148;                                  // half more for a day
        var goods = Goods();
        var sent = await Send(one, 1, 23, (goods.X, goods.Y), ("u2", 10));
        var way = sent.Long("eta") - sent.Long("initTS");
        test.Clock.Pass(way);
        await one.Ask("updateSeed.php");
        test.Clock.Pass(180);                                    // half of the time
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.GiveItem(Basket, 1);
            // The lowest castle from which common goods may be gathered; the boost must be
            // accepted there, too.
            new City(turn.Player(1)!, 101).Building(0)!.Set(MarchRules.CastleForGoods, "a1");
        });
        Assert.Equal(0, (await one.Ask("boostCollectRoziri.php", ("iid", Basket))).Int("error_code"));
        var told = (await one.Ask("updateSeed.php")).At("updateMarch", "c101", "m10101")!;
        // After 180 seconds 1000 are in the carts. The other 1000 come at 20,000 * 1.5 = 30,000 an
        // hour, which takes 120 seconds. The whole lasts 300 instead of 360, and the return moves
        // forward with it.
        Assert.Equal((300, way), (told.Long("endTime") - told.Long("startTime"), told.Long("returnUnixTime") - told.Long("endTime")));
        var tile = $"{goods.X}_{goods.Y}";
        Assert.Equal("0.5", (await one.Ask("getResourceInfo.php", ("tileList", tile), ("type", 0))).Text("data", tile, "occupant", "roziriBuffInfo", "a0", "bonus"));
        test.Clock.Pass(120);
        await one.Ask("updateSeed.php");
        Assert.Equal((8, 2000), (March(1).Int("marchStatus"), March(1).Long($"resource{goods.Type}")));
        var report = (await one.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Single().Value["boxContent"]!;
        Assert.Equal((2000, 334), (report.Int("amount"), report.Int("extraResource")));      // 300 seconds alone would have brought 1,666
    }

    /// <summary>Who is called back brings what he has by then. Who gathers can be driven off.</summary>
    [Fact]
    public async Task GatherersAreCalledBackAndDrivenOff()
    {
        var goods = Goods();
        // A hundred carts would need an hour for their 20,000, so they are still at work when they
        // are called back: 180 seconds have brought 1000.
        var sent = await Send(one, 1, 23, (goods.X, goods.Y), ("u2", 100));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        await one.Ask("updateSeed.php");
        test.Clock.Pass(180);
        Assert.Equal(0, (await one.Ask("undefend.php", ("cid", 101), ("mid", 10101))).Int("error_code"));
        Assert.Equal(1000, March(1).Long($"resource{goods.Type}"));
        // The hour brings the army home, so that march 10101 can be sent out again.
        test.Clock.Pass(3600);
        await one.Ask("updateSeed.php");

        goods = Goods();
        sent = await Send(one, 1, 23, (goods.X, goods.Y), ("u2", 100));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        sent = await Send(two, 2, 23, (goods.X, goods.Y), ("u5", 800));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        await two.Ask("updateSeed.php");
        // None of the carts is left to return. Status 0 means that the army is no longer out, and
        // the winners gather in its stead.
        Assert.Equal((0, 2), (March(1).Int("marchStatus"), March(2).Int("marchStatus")));
        var tile = $"{goods.X}_{goods.Y}";
        Assert.Equal(20101, (await one.Ask("getResourceInfo.php", ("tileList", tile), ("type", 0))).Int("data", tile, "occupant", "marchId"));
    }

    /// <summary>While they work, neighbours gather there, too. What lay there when they came is theirs all the same.</summary>
    [Fact]
    public async Task WhatOthersTakeMeanwhileIsNotMissing()
    {
        var goods = Goods();
        await Hurry(one, 10101, goods, 23, ("u2", 10));
        // Leaves 100 at the place, far less than the 2000 for which the ten carts have come.
        test.Realm.Do(turn => Deposits.Take(turn, Deposits.At(turn, goods.X, goods.Y)!.Value, goods.Left - 100));
        test.Clock.Pass(360);
        await one.Ask("updateSeed.php");
        Assert.Equal((8, 2000), (March(1).Int("marchStatus"), March(1).Long($"resource{goods.Type}")));
    }

    /// <summary>A look of the marches lets them carry more; it ends while they are out there.</summary>
    [Fact]
    public async Task WhatGatherersWereToldToBringComesHome()
    {
        var goods = Goods();
        test.Realm.Do(turn => turn.Player(1)!.Seed.Make("marchSkins").Set("1", "inuse"));
        await Hurry(one, 10101, goods, 23, ("u2", 10));
        var told = March(1).Long("marchLoad");
        // The 2000 of ten carts and a tenth more. At 20,000 an hour this takes 396 seconds, so the
        // 500 below are enough.
        Assert.Equal(2200, told);
        // The load has to stay as it was told. Reckoned anew at the end, it would be 2000 again.
        test.Realm.Do(turn => turn.Player(1)!.Seed.Make("marchSkins").Set("0", "inuse"));
        test.Clock.Pass(500);
        await one.Ask("updateSeed.php");
        Assert.Equal((8, told), (March(1).Int("marchStatus"), March(1).Long($"resource{goods.Type}")));
    }

    /// <summary>His carts would fight for a place that lay free when they left.</summary>
    [Fact]
    public async Task WhoIsOutrunTurnsBack()
    {
        var goods = Goods();
        var sent = await Send(one, 1, 23, (goods.X, goods.Y), ("u2", 10));
        await Hurry(two, 20101, goods, 23, ("u5", 800));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        await one.Ask("updateSeed.php");
        Assert.Equal((8, 10, 2), (March(1).Int("marchStatus"), March(1).Int("unit2Return"), March(2).Int("marchStatus")));
        Assert.Contains(InVain.Outrun, Assert.Single(test.Letters("Your troops turn back")).Text("boxContent", "messageBody"));
    }

    /// <summary>Somebody has come while he chose his carts: they would fight for the place.</summary>
    [Theory]
    [InlineData(0, Constant.ErrorCode.WrongTarget)]
    [InlineData(3, Constant.ErrorCode.WrongTarget)]
    [InlineData(2, 0)]
    public async Task WhoSawTheGoodsFreeSendsNobodyIntoAFight(int seen, int refusal)
    {
        var goods = Goods();
        await Hurry(two, 20101, goods, 23, ("u5", 800));
        // The order says in gatherer whom the client saw there: 0 nobody, 3 somebody else, 2 the
        // one who does gather. Just the view that still holds is let through. Where it is left
        // out, as in Send, an army may set out for a place that is taken.
        var sent = await one.Ask("march.php", ("type", 23), ("xcoord", goods.X), ("ycoord", goods.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("u2", 10), ("gatherer", seen));
        Assert.Equal(refusal, sent.Int("error_code"));
    }

    /// <summary>Goods have moved on, and their tile looks like land on which nobody is.</summary>
    [Theory]
    [InlineData(10102)]
    [InlineData(20101)]
    public async Task WhoComesForTheLandSendsFriendsHome(int attacker)
    {
        test.Realm.Do(turn =>
        {
            // Both join alliance 190, so that army 20101 comes as a friend. 10102 is a second army
            // of ruler 1 himself and gets a knight of its own.
            foreach (var ruler in new[] { 1, 2 }) Bands.Join(turn, ruler, 190);
            turn.Player(1)!.Seed.Set(Tree.Of(("knightId", 10102), ("knightName", "4"), ("knightStatus", 1)), "knights", "city101", "knt10102");
        });
        var goods = Goods();
        await Hurry(one, 10101, goods, 23, ("u2", 100));
        // 90 seconds at 20,000 an hour bring 500, which the carts must keep when they are sent
        // home. The goods are used up right after, and the order of type 4 is for the land
        // beneath.
        test.Clock.Pass(90);
        test.Realm.Do(turn => Deposits.Take(turn, goods, goods.Left));
        await Hurry(attacker == 20101 ? two : one, attacker, goods, 4, ("u5", 800));
        Assert.Equal((8, 100, 500), (March(1).Int("marchStatus"), March(1).Int("unit2Return"), March(1).Long($"resource{goods.Type}")));
    }

    /// <summary>Neither of them knows of the other, and either may be the stronger one.</summary>
    [Theory]
    [InlineData("u2", 100, 800)]
    [InlineData("u5", 900, 100)]
    public async Task WhoComesForTheLandLeavesStrangersAlone(string kind, int gatherers, int soldiers)
    {
        var goods = Goods();
        await Hurry(one, 10101, goods, 23, (kind, gatherers));
        test.Realm.Do(turn => Deposits.Take(turn, goods, goods.Left));
        await Hurry(two, 20101, goods, 4, ("u5", soldiers));
        // kind[1] is the digit of the troop type, "u2" giving unit2Return, which works for types
        // of one digit. Both armies are whole, so there was no fight, whoever is the stronger.
        Assert.Equal((2, gatherers), (March(1).Int("marchStatus"), March(1).Int($"unit{kind[1]}Return")));
        Assert.Equal((8, soldiers), (March(2).Int("marchStatus"), March(2).Int("unit5Return")));
        Assert.Contains(InVain.Outrun, Assert.Single(test.Letters("Your troops turn back", 2)).Text("boxContent", "messageBody"));
    }

    [Theory]
    [InlineData(MarchRules.CastleForGoods - 1, 0, Constant.ErrorCode.NobodyGathersYet)]
    [InlineData(MarchRules.CastleForGoods, 0, 0)]
    [InlineData(MarchRules.CastleForCarmot - 1, Deposits.Carmot, Constant.ErrorCode.CastleTooLow)]
    [InlineData(MarchRules.CastleForCarmot, Deposits.Carmot, 0)]
    public async Task OnlyFromAHighCastleArmiesGather(int castle, int kind, int refusal)
    {
        test.Realm.Do(turn => turn.Player(1)!.City(101).Building(0)!.Set(castle, "a1"));
        var goods = Goods(kind);
        // Common goods take a march of type 23, carmot one of type 20. Both limits are tried one
        // level below and at the level itself.
        var sent = await one.Ask("march.php", ("type", kind == 0 ? 23 : 20), ("xcoord", goods.X), ("ycoord", goods.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("u2", 10));
        Assert.Equal(refusal, sent.Int("error_code"));
    }

    /// <summary>What is left of an hourglass when they are there is lost: nobody has gathered before he came.</summary>
    [Fact]
    public async Task AHurriedMarchGathersNoSoonerThanItIsThere()
    {
        var goods = Goods();
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(7, 1));
        await Send(one, 1, 23, (goods.X, goods.Y), ("u2", 100));
        await one.Ask("speedupMarch.php", ("cid", 101), ("iid", 7), ("mid", 10101));
        var told = (await one.Ask("updateSeed.php")).At("updateMarch", "c101", "m10101")!;
        // The hourglass takes off more than is left of the way. If the surplus counted as well,
        // startTime would lie before now.
        Assert.Equal((2, test.Realm.Now), (told.Int("marchStatus"), told.Long("startTime")));
    }

    /// <summary>The files of what is to happen are gone, with their copies: nobody stays on the road for ever.</summary>
    [Fact]
    public async Task ArmiesComeHomeWhenAllEventsAreLost()
    {
        var (goods, troops) = (Goods(), test.Player.Seed.Long("units", "city101", "unt2"));
        var sent = await Send(one, 1, 23, (goods.X, goods.Y), ("u2", 10));
        test.Restart(() =>
        {
            // Both files, and the copies whose names begin alike, get JSON that breaks off, so
            // that neither can be read back at the start.
            foreach (var name in new[] { "events", "marches" })
                foreach (var file in Directory.GetFiles(test.Folder, name + ".json*")) File.WriteAllText(file, "{\"x");
        });
        one = await test.Ruler();
        await one.Ask("getSeed.php");
        // Time for the way there, 360 seconds of gathering and the way home. After 360 more the
        // army must be home with all of its carts.
        test.Clock.Pass(2 * (sent.Long("eta") - sent.Long("initTS")) + 360);
        await one.Ask("updateSeed.php");
        test.Clock.Pass(360);
        await one.Ask("updateSeed.php");
        Assert.Equal((0, troops), (March(1).Int("marchStatus"), test.Player.Seed.Long("units", "city101", "unt2")));
    }

    /// <summary>Who does not play gathers as well. Once beaten he is on his way home, and nobody finds him there any more.</summary>
    [Fact]
    public void OthersLeaveWhenTheyAreDrivenOff() => test.Realm.Do(turn =>
    {
        // A comparison with null is false, so tiles without a gatherer drop out. He has to stay
        // for more than a minute still, or his own departure could be taken for the effect of
        // Routed.Add.
        var gatherer = Land.Around(400, 400, 200).Select(place => Travellers.Gatherer(turn, place.X, place.Y)).First(journey => journey?.Leave > turn.Now + 60)!.Value;
        var (x, y) = gatherer.To;
        Routed.Add(turn, gatherer);
        Assert.Null(Travellers.Gatherer(turn, x, y));
        var seen = MapNews.Near(turn, 1, x, y).Single(march => march.marchId == Travellers.Message(turn, gatherer, turn.Now).marchId);
        Assert.Equal((Constant.MarchStatus.RETURNING, 2, turn.Now + gatherer.Travel), (seen.marchStatus, seen.isWin, seen.endTimeStamp));
    });

    [Fact]
    public async Task ALongGatheringHasFindsWhichAreGivenOnce()
    {
        var goods = Goods(Deposits.Carmot);
        // The count starts from 0, so that it holds just the finds at the end.
        test.Realm.Do(turn => turn.Player(1)!.Seed.Set(0, "items", "i31000"));
        var sent = await Send(one, 1, 20, (goods.X, goods.Y), ("u2", 100));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        await one.Ask("updateSeed.php");
        var took = March(1).Long("destinationUnixTime") - test.Realm.Now;
        test.Clock.Pass(took);
        await one.Ask("updateSeed.php");
        Assert.InRange(March(1).Long("resource7"), 500, 2000);
        // One find for each full half hour; whole division drops the rest, so 5000 seconds would
        // give 2. The second request brings an empty list, and the count of items has grown just
        // once.
        Assert.Equal(took / 1800, (await one.Ask("getRoziriLoot.php", ("marchId", 10101))).Long("data", "a0", "itemCount"));
        Assert.Empty((await one.Ask("getRoziriLoot.php", ("marchId", 10101))).Children("data"));
        Assert.Equal(took / 1800, test.Player.Items(31000));
    }

    /// <summary>
    /// The warning hangs on the place where ruler 1 gathers, while it names his city 101 as the one
    /// concerned. Calling the gatherers back has to remove it at once, though the rival is still on
    /// the road.
    /// </summary>
    [Fact]
    public async Task WhoGathersIsWarnedOfRivalsUntilHeGoes()
    {
        test.Realm.Do(turn => new Construction(turn.Realm, turn.Player(1)!.City(101)).Finish(12, Constant.Building.WATCH_TOWER, 2, "x"));
        var goods = Goods();
        var sent = await Send(one, 1, 23, (goods.X, goods.Y), ("u2", 10));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        await Send(two, 2, 23, (goods.X, goods.Y), ("u5", 100));
        var coming = (await one.Ask("updateSeed.php")).Children("queue_atkinc").Single().Value;
        Assert.Equal((23, 2, 101, goods.X, goods.Y), (coming.Int("marchType"), coming.Int("pid"), coming.Int("toCityId"), coming.Int("toTileX"), coming.Int("toTileY")));
        await one.Ask("undefend.php", ("cid", 101), ("mid", 10101));
        Assert.Empty(test.Player.Seed.Children("queue_atkinc"));
    }

    /// <summary>
    /// Follows a tile through its cycle: won by a march of type 4, at rest for 14,400 seconds,
    /// searched for 3600, then at rest again. During the rest an order to search gets error 900
    /// with the time at which the rest ends.
    /// </summary>
    [Fact]
    public async Task OwnLandIsSearchedAndRests()
    {
        var land = test.Realm.Do(turn => Land
            .Around(400, 400, 60)
            .Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot is { Ruler: 0, Left: 0, Level: 1, Kind: 10 or 20 or 30 }));
        var sent = await Send(one, 1, 4, (land.X, land.Y), ("u5", 500));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        await one.Ask("updateSeed.php");
        var tile = Terrain.Number(land.X, land.Y);
        Task<HashObject> Survey(string order = "survey.php") =>
            one.Ask(order, ("xcoord", land.X), ("ycoord", land.Y), ("tileid", tile), ("kid", 10101), ("cid", 101), ("mid", 10101));
        var refused = await Survey();
        Assert.Equal((900, tile, test.Realm.Now + 14400), (refused.Int("error_code"), refused.Int("tileid"), refused.Long("endTime")));
        Assert.True(refused["ok"]?.Value is true);
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(1, 1));
        // Item 1 takes a minute off the rest: 14,400 - 60 = 14,340.
        Assert.Equal(test.Realm.Now + 14340, (await one.Ask("speedupTileFreeze.php", ("cid", 101), ("iid", 1), ("mid", tile))).Long("neweta"));
        test.Clock.Pass(14400);

        // The pattern matches whatever comes, so the 0 is never used; it names the reply inside
        // the tuple, and both values come from a single order.
        Assert.Equal((9, test.Realm.Now + 3600), ((await Survey()) is var begun ? begun.Int("marchType") : 0, begun.Long("endTime")));
        // A search that is broken off gives the army its type 4 back and leaves no rest behind:
        // the next order begins a search again, which the count of 1 shows.
        Assert.Equal(4, (await Survey("cancelsurvey.php")).Int("marchType"));
        await Survey();
        var wilds = await one.Ask("getCityWilds.php", ("cid", 101));
        Assert.Equal((1, 10), (wilds.Int("surveyCount"), wilds.Int("surveyLimit")));
        test.Restart(() => test.Clock.Pass(3600));
        one = new(one, test.Realm.SubDomain);
        var told = (await one.Ask("updateSeed.php")).At("updateMarch", "c101", "m10101")!;
        Assert.Equal((2, 1, 1), (told.Int("marchStatus"), told.Int("surveyStatus"), told.Int("rewards", "a0", "count")));
        Assert.Equal(1, test.Player.Items(told.Int("rewards", "a0", "itemId")));
        Assert.InRange(March(1).Long("unit5Return"), 1, 499);       // some fell for the land, and the search brings nobody back
        Assert.Equal(March(1).Long("unit5Return"), told.Long("fght", "s1", "u5", "a1"));
        Assert.Equal(900, (await Survey()).Int("error_code"));

        test.Clock.Pass(14400);
        await Survey();
        test.Player.Own.Remove("told");     // a client that is told all: the end of the last search would undo this one
        Assert.Null((await one.Ask("updateSeed.php")).At("updateMarch", "c101", "m10101"));
        Assert.Equal(10101, (await one.Ask("abandonWilderness.php", ("tid", tile))).Int("returningMarches", "c101", "a0"));
        Assert.Equal(8, March(1).Int("marchStatus"));
    }
}
