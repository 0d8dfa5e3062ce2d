/*
 * Plays rallies from the call to the homecoming by sending requests as two allied rulers, moving
 * the realm's clock and reading replies, marches and reports. InitializeAsync gives both rulers
 * the same troops, and Call opens a rally that waits 600 seconds with 700 men of ruler 1; ruler 2
 * joins through Send with type 22. Time then passes in stages: 600 seconds until they set out, on
 * to destinationUnixTime for the arrival, and on to returnUnixTime for the way home. Situations
 * that requests alone would hardly bring about are written into a Seed or the rally's record
 * within a turn.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Armies of one alliance that wait for each other, go together and share what they find.</summary>
public sealed class RallyTests : IAsyncLifetime
{
    /// <summary>
    /// Militia is the number behind "u5", "unt5" and "unit5Return", and Cart the one behind "u2";
    /// the requests spell these out, so a change here must be made there too.
    /// </summary>
    private const int Militia = 5, Cart = 2, Chest = 10011;

    private readonly TestRealm test = new();
    /// <summary>
    /// Filled by InitializeAsync before a test runs, and replaced by Restart; a copy taken before a
    /// restart is out of date after it.
    /// </summary>
    private TestClient one = null!, two = null!;

    /// <summary>
    /// xUnit makes a new instance for each test case and awaits this first, so no case sees the
    /// troops or marches of another. The rulers get the numbers 1 and 2 in the order of these
    /// calls, and their cities are 101 and 201. The sums in the tests rest on the 1000 Militia
    /// given here.
    /// </summary>
    public async Task InitializeAsync()
    {
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 })
            {
                var city = new City(turn.Player(ruler)!, ruler * 100 + 1);
                Bands.Join(turn, ruler, Bands.At(400, 400), Bands.Member);
                new Army(test.Realm.Tables, city).Add(Militia, 1000);
                new Army(test.Realm.Tables, city).Add(Cart, 100);
                // The third entry repeats the slot in the key: 9 for "pos9" here, as it is 10 for
                // "pos10" in the test of the two armies.
                city.Player.Seed.Set(new[] { "12", "9", "9", "x" }, "buildings", city.Key, "pos9");
                // City 101 gets knight 10101 and city 201 gets 20101, the very numbers that Send
                // works out for "kid".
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
    /// Looked up anew at each use, so that after a restart the values come from the realm that runs
    /// now.
    /// </summary>
    private HashObject Seed(int ruler) => test.Realm.Players.Find(ruler)!.Seed;
    /// <summary>
    /// Send uses one march number for each ruler, 10101 or 20101, so this finds his latest march.
    /// The record outlasts the homecoming: the tests then read status 0 from it.
    /// </summary>
    private HashObject March(int ruler) => Seed(ruler).At("outgoing_marches", $"c{ruler}01", $"m{ruler}0101")!;
    /// <summary>
    /// Counts those at home only. While 700 are away with a rally this is 300, and a return to 1000
    /// shows that nobody was lost.
    /// </summary>
    private long Troops(int ruler) => Seed(ruler).Long("units", $"city{ruler}01", $"unt{Militia}");

    /// <summary>
    /// Takes the first free camp of exactly this level within 60 of the alliance's place; First
    /// throws if there is none, so a poor map fails the test at once.
    /// </summary>
    private Spot Camp(int level) =>
        test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 51, Ruler: 0 } && spot.Level == level));

    /// <summary>
    /// Works out city, march and knight from the ruler: 2 gives 201, 20101 and 20101. The tests use
    /// type 21 to call a rally, 22 to join one and 4 to go alone; what differs between them, such
    /// as "rallyId" or the troops, comes in through the last parameter.
    /// </summary>
    private static Task<HashObject> Send(TestClient client, int ruler, int type, int x, int y, params (string, object)[] more) => client.Ask("march.php",
        [("type", type), ("xcoord", x), ("ycoord", y), ("cid", ruler * 100 + 1), ("mid", ruler * 10000 + 101), ("kid", ruler * 10000 + 101), .. more]);

    /// <summary>
    /// Type 1 lists the rallies, 2 asks for one and 3 calls it off. User 1 and city 101 are named
    /// whichever client asks, so when ruler 2 is refused, that follows from whose client it is and
    /// not from these fields.
    /// </summary>
    private static Task<HashObject> Ask(TestClient client, int type, int rally = 0) =>
        client.Ask("rally.php", ("type", type), ("userId", 1), ("allianceId", 1), ("cityId", 101), ("rallyId", rally));

    /// <summary>
    /// Ruler 1 leads 700 of his 1000 Militia and leaves 300 at home. A "rallyTime" of 10 means ten
    /// minutes, checked here as 600 seconds, and the tests that pass 600 or 601 seconds depend on
    /// it.
    /// </summary>
    private async Task<HashObject> Call(Spot camp, string heroes = "")
    {
        var sent = await Send(one, 1, 21, camp.X, camp.Y, ("rallyTime", 10), ("u5", 700), ("userHeroIds", heroes));
        Assert.Equal((10, 600), (sent.Int("marchState"), sent.Long("eta") - sent.Long("initTS")));
        return sent;
    }

    /// <summary>
    /// Time passes within the restart, so marches and rallies must come through it with their state
    /// intact and catch up afterwards. Both clients are then built anew from the old ones for the
    /// realm's present address.
    /// </summary>
    private void Restart(long seconds)
    {
        test.Restart(() => test.Clock.Pass(seconds));
        (one, two) = (new(one, test.Realm.SubDomain), new(two, test.Realm.SubDomain));
        // Many tests read a Seed right after this method without sending a request. The empty turn
        // gives the realm occasion to carry out what has come due before they look.
        test.Realm.Do(_ => { });
    }

    /// <summary>Whoever hears that it changes asks how it stands, and it may be over by then.</summary>
    [Fact]
    public async Task OfARallyThatIsOverNothingIsTold()
    {
        var rally = (await Call(Camp(4))).Int("rallyId");
        Assert.Equal(rally, (await Ask(two, 2, rally))["rally"]!.Int("rallyId"));
        await Ask(one, 3, rally);
        // Asking after a rally that is gone is no error: the reply has code 0 and no rally. Only
        // the attempt to call it off again is refused.
        var told = await Ask(two, 2, rally);
        Assert.Equal((0, null), (told.Int("error_code"), told["rally"]));
        Assert.Equal(Constant.ErrorCode.RallyIsGone, (await Ask(one, 3, rally)).Int("error_code"));
    }

    /// <summary>He sends his army to a friend, and plunders another ruler with him. Until they set out the friend can call it off.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public async Task WhoSetsOutWithARallyAgainstARulerHasNoPeace(bool isRuler, bool isCalledOff)
    {
        // Ruler numbers above 2 leave out the two players of this test. The target must also be
        // unprotected and open to attack by ruler 1, or the call itself would be turned down.
        var target = !isRuler ? Camp(4) : test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot is { Kind: 51, Ruler: > 2 } && !Rulers.IsProtected(turn, spot) && Fights.CanAttack(turn, 1, spot)));
        test.Realm.Do(turn => turn.Player(2)!.GiveItem(Constant.ItemId.Doves[0], 1));
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 })
            {
                turn.Player(ruler)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
                // The truce runs 900 seconds and only 601 pass below, so it can't have run out by
                // itself. A 0 at the end means that setting out has ended it.
                turn.Player(ruler)!.Seed.Set(turn.Now + 900, "player", "truceExpireUnixTime");
            }
        });
        var called = await Call(target);
        var rally = called.Int("rallyId");
        // Calling the rally neither asks ruler 1 to give up his truce nor ends it; joining is held
        // to the same rule below.
        Assert.Equal((false, false), (called["needCancelPeace"]?.Value is true, Seed(1).Long("player", "truceExpireUnixTime") == 0));
        var joined = await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300));
        Assert.Equal((0, false, false), (joined.Int("error_code"), joined["needCancelPeace"]?.Value is true, Seed(2).Long("player", "truceExpireUnixTime") == 0));
        // While he waits with a rally against a ruler he can't let out a dove either. Against a
        // camp the same dove is accepted.
        Assert.Equal(isRuler ? Constant.ErrorCode.ArmiesAttack : 0, (await two.Ask("doveOut.php", ("iid", Constant.ItemId.Doves[0]))).Int("error_code"));
        if (isCalledOff) await Ask(one, 3, rally);
        // One second more than the 600 of the wait, so that the departure is surely due when the
        // realm beats.
        test.Clock.Pass(601);
        test.Realm.Beat();
        // The truce is gone in just one of the three cases: the target is a ruler and nobody has
        // called the rally off.
        foreach (var ruler in new[] { 1, 2 }) Assert.Equal(isRuler && !isCalledOff, Seed(ruler).Long("player", "truceExpireUnixTime") == 0);
    }

    /// <summary>It would end when his rally sets out.</summary>
    [Fact]
    public async Task WhoHasCalledARallyAgainstARulerBuysNoMorePeace()
    {
        var target = test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot is { Kind: 51, Ruler: > 2 } && !Rulers.IsProtected(turn, spot) && Fights.CanAttack(turn, 1, spot)));
        test.Realm.Do(turn =>
        {
            // He still has a day of beginner protection and joined a day ago; in this state the
            // offer to extend it appears once no rally stands in the way.
            turn.Player(1)!.Seed.Set(turn.Now + Day, "player", "beginnerProtectionExpireUnixTime");
            turn.Player(1)!.Seed.Set(turn.Now - Day, "player", "datejoinUnixTime");
        });
        async Task<int> Buy() => (await one.Ask("testPurchase.php", ("product", "highmarch.gems.peace"), ("offer", -2))).Int("error_code");
        async Task<bool> IsOffered() => (await one.Ask("updateSeed.php")).Contains("extendBeginnerProtection");
        var rally = (await Call(target)).Int("rallyId");
        Assert.False(await IsOffered());        // it comes once, and he couldn't take it
        await Ask(one, 3, rally);
        // The look while the rally waited must not have used up the single offer, so it appears
        // now that the rally is off.
        Assert.True(await IsOffered());
        rally = (await Call(target)).Int("rallyId");
        // The offer has been shown by now, yet a new rally blocks the purchase itself. Once that
        // is called off too, the same purchase goes through.
        Assert.Equal(Constant.ErrorCode.ArmiesAttack, await Buy());
        await Ask(one, 3, rally);
        Assert.Equal(0, await Buy());
    }

    /// <summary>Its target has let out a dove while the rally waits: nobody gives up his own truce for that.</summary>
    [Fact]
    public async Task NobodyJoinsARallyAgainstACityThatIsProtectedByNow()
    {
        // Sorts the cities open to attack by protection: cities[false] can be marched against,
        // cities[true] are the protected ones used later. The lookup is filled at once, while the
        // turn is still open; a lazy query would be run only after it.
        var cities = test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).Where(spot => spot is { Kind: 51, Ruler: > 2 } && Fights.CanAttack(turn, 1, spot))
            .ToLookup(spot => Rulers.IsProtected(turn, spot)));
        var truce = test.Realm.Now + 900;
        test.Realm.Do(turn => turn.Player(2)!.Seed.Set(truce, "player", "truceExpireUnixTime"));
        var rally = (await Call(cities[false].First())).Int("rallyId");
        // The swap must come after the call, which needs an unprotected target to succeed.
        Protect(rally, cities[true].First());
        Assert.Equal(Constant.ErrorCode.Protected, (await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300))).Int("error_code"));
        Assert.Equal((truce, false), (Seed(2).Long("player", "truceExpireUnixTime"), Seed(2).Children("march").Any()));
    }

    /// <summary>Protection has come while all were waiting: they stay at home, and nobody loses his own truce.</summary>
    [Fact]
    public async Task NoRallyLeavesForACityThatIsProtectedByNow()
    {
        var cities = test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).Where(spot => spot is { Kind: 51, Ruler: > 2 } && Fights.CanAttack(turn, 1, spot))
            .ToLookup(spot => Rulers.IsProtected(turn, spot)));
        // A whole day, so that the truce still runs when the rally would have left after 600
        // seconds.
        var truce = test.Realm.Now + Day;
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 }) turn.Player(ruler)!.Seed.Set(truce, "player", "truceExpireUnixTime");
        });
        var rally = (await Call(cities[false].First())).Int("rallyId");
        Assert.Equal(0, (await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300))).Int("error_code"));
        Protect(rally, cities[true].First());
        test.Clock.Pass(601);
        test.Realm.Beat();
        // The starter's 700 never left his city and are home at once, which makes 1000 again. The
        // ally had to march to him first, so his army has a way back and is found returning.
        Assert.Equal((truce, truce, 1000), (Seed(1).Long("player", "truceExpireUnixTime"), Seed(2).Long("player", "truceExpireUnixTime"), Troops(1)));
        Assert.Equal(Constant.MarchStatus.RETURNING, March(2).Int("marchStatus"));
        // Each of them gets exactly one letter, and it gives the target being out of reach as the
        // reason.
        foreach (var ruler in new[] { 1, 2 }) Assert.Contains(InVain.OutOfReach, Assert.Single(test.Letters("Your troops turn back", ruler: ruler)).Text("boxContent", "messageBody"));
    }

    /// <summary>Its target is a city whose ruler has protection, as if that had come meanwhile.</summary>
    private void Protect(int rally, Spot target) => test.Realm.Do(turn =>
    {
        var waiting = Rally.Find(turn, rally)!.Record;
        foreach (var (key, value) in (IEnumerable<(string, int)>)[("toX", target.X), ("toY", target.Y), ("toRuler", target.Ruler), ("toCity", target.City)]) waiting.Set(value, key);
    });

    [Fact]
    public async Task AllGoTogetherAndShareTheLoot()
    {
        var camp = Camp(4);
        var rally = (await Call(camp)).Int("rallyId");
        var listed = (await Ask(two, 1)).Children("rally").Single().Value;
        // Only the starter is in it so far: 700 men in one army.
        Assert.Equal((rally, 1, 1, 700, 1), (listed.Int("rallyId"), listed.Int("fromUserId"), listed.Int("rallyStatus"), listed.Int("curCount"), listed.Int("curSize")));
        // An ally marches to the starter's city, not to the camp. His 100 Cart matter for the loot
        // further down.
        var joined = await Send(two, 2, 22, listed.Int("fromX"), listed.Int("fromY"), ("rallyId", rally), ("u5", 300), ("u2", 100));
        Assert.Equal((0, rally), (joined.Int("error_code"), joined.Int("rallyId")));
        var way = joined.Long("eta") - joined.Long("initTS");

        Restart(way);
        // The ally's march changes to 6 when he has arrived, while the starter's has stood at 10
        // since the call.
        Assert.Equal((6, 10), (March(2).Int("marchStatus"), March(1).Int("marchStatus")));
        var members = (await Ask(one, 2, rally)).Children("rally", "marches");
        Assert.Equal((2, 300, 6), (members.Count, members[1].Value.Int("units", "5"), members[1].Value.Int("rallyMarchStatus")));

        // The rest of the 600 seconds. The ally's way has to be shorter than the whole wait, or
        // this would be negative.
        Restart(600 - way);
        // Both are now under way, and the ally's march has been given the camp as its new goal.
        Assert.Equal((1, 1, camp.X), (March(1).Int("marchStatus"), March(2).Int("marchStatus"), March(2).Int("toXCoord")));
        Assert.Equal(March(1).Long("destinationUnixTime"), March(2).Long("destinationUnixTime"));
        // Each leg has its own start and goal: the ally sets out from the starter's city.
        Assert.Equal([(400, 400, camp.X, camp.Y), (400, 400, camp.X, camp.Y)], await Legs());

        Restart(March(1).Long("destinationUnixTime") - test.Realm.Now);
        Assert.Equal((8, 8, 1), (March(1).Int("marchStatus"), March(2).Int("marchStatus"), March(1).Int("winner")));
        // The ally gets home later than the starter by just the time he needed to join: with a way
        // of 60 seconds, 60 seconds later.
        Assert.Equal(way, March(2).Long("returnUnixTime") - March(1).Long("returnUnixTime"));
        var home = test.Realm.Players.Find(2)!.City(201).Entry;
        Assert.Equal([(camp.X, camp.Y, 400, 400), (camp.X, camp.Y, home.Int("a2"), home.Int("a3"))], await Legs());
        var (small, large) = (March(1).Long("resource1"), March(2).Long("resource1"));
        // Loot isn't shared by heads: 300 Militia with 100 Cart bring home more than 700 Militia
        // without.
        Assert.True(small > 0 && large > small, $"{small} and {large}");
        Assert.DoesNotContain((await Ask(one, 1)).Children("rally"), other => other.Value.Int("rallyId") == rally);
        // Noted before they are home, for the final sum: ruler 1 had kept 300 and ruler 2 had kept
        // 700, and each adds his own survivors.
        var (left, other) = (March(1).Long("unit5Return"), March(2).Long("unit5Return"));
        var report = (await two.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Single().Value;
        // The ally joined with type 22, yet his report carries 21, the type of the rally as a
        // whole. The chest isn't divided: each ruler gets one.
        Assert.Equal((21, 1), (report.Int("marchType"), report.Int("boxContent", "dropItems", $"i{Chest}")));
        foreach (var ruler in new[] { 1, 2 }) Assert.Equal(1, test.Realm.Players.Find(ruler)!.Items(Chest));

        // The ally is the last to be home, so waiting for him covers the starter as well.
        Restart(March(2).Long("returnUnixTime") - test.Realm.Now);
        await one.Ask("updateSeed.php");
        await two.Ask("updateSeed.php");
        Assert.Equal((300 + left, 700 + other, 0, 0), (Troops(1), Troops(2), March(1).Int("marchStatus"), March(2).Int("marchStatus")));

        // Both clients may be told of the same march, so doubles are dropped by "marchId". Sorting
        // by it puts the starter first, which the comparisons above rely on, and marches of rulers
        // who aren't players are left out.
        async Task<List<(int, int, int, int)>> Legs() => [.. (await one.Ask("getWorldRallyList.php")).Children("marches").Concat((await two.Ask("getWorldRallyList.php")).Children("marches"))
            .Select(march => march.Value).Where(march => Rulers.IsPlayer(march.Int("fromPlayerId"))).DistinctBy(march => march.Int("marchId")).OrderBy(march => march.Int("marchId"))
            .Select(march => (march.Int("fromX"), march.Int("fromY"), march.Int("toX"), march.Int("toY")))];
    }

    [Fact]
    public async Task ARallyIsCalledOffByItsStarterAlone()
    {
        test.Change(player => Heroes.Add(test.Realm.Tables, player, 101).Move(101, 1));
        var rally = (await Call(Camp(2), "1101")).Int("rallyId");
        var joined = await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300));
        Assert.NotEqual(0, (await Ask(two, 3, rally)).Int("error_code"));
        // The ally is given time to arrive before the rally is called off, so he has the full way
        // back before him.
        Restart(joined.Long("eta") - joined.Long("initTS"));
        Assert.Equal(0, (await Ask(one, 3, rally)).Int("error_code"));
        // The starter's army is home at once with its 1000, whereas the ally's is sent back with
        // status 8 and needs as long as it came.
        Assert.Equal((0, 8, 1000), (March(1).Int("marchStatus"), March(2).Int("marchStatus"), Troops(1)));
        Assert.Equal(HeroStatus.Assigned, test.Realm.Do(turn => Heroes.Find(test.Realm.Tables, turn.Player(1)!, 1101)!.Status(turn.Now)));     // who never left need not rest
        Restart(joined.Long("eta") - joined.Long("initTS"));
        await two.Ask("updateSeed.php");
        Assert.Equal((0, 1000), (March(2).Int("marchStatus"), Troops(2)));
    }

    /// <summary>One that is called off has stormed nothing.</summary>
    [Fact]
    public async Task RalliesAgainstStrongholdsCountAsAttacksDo()
    {
        var camp = Stronghold;
        // Five may be stormed. In the first round the call brings 5 down to 4, calling off gives
        // it back, and Count then uses one up for good, so the next round starts from 4 and its
        // call leaves 3.
        for (var left = 4; left >= 0; left--)
        {
            var rally = (await Call(camp)).Int("rallyId");
            Assert.Equal(left, await Left());
            await Ask(one, 3, rally);
            Assert.Equal(left + 1, await Left());
            test.Realm.Do(turn => HighCamps.Count(turn, test.Player, camp));
        }
        // After five rounds nothing is left. The refused call must not take the 700 out of the
        // city, and an ordinary camp can still be chosen afterwards.
        Assert.Equal((Constant.ErrorCode.StormedEnough, 1000), ((await Send(one, 1, 21, camp.X, camp.Y, ("rallyTime", 10), ("u5", 700))).Int("error_code"), Troops(1)));
        await Call(Camp(4));
    }

    /// <summary>His client counts the attack by itself, and the rally not at all.</summary>
    [Fact]
    public async Task ARallyIsGivenBackThoughItsStarterHasAttackedAStrongholdSince()
    {
        var camp = Stronghold;
        var rally = (await Call(camp)).Int("rallyId");
        for (var news = 0; news < 2; news++) Assert.Equal(4, await Left());       // once more after an order
        test.Realm.Do(turn => HighCamps.Count(turn, test.Player, camp));
        await Ask(one, 3, rally);
        // From 5, the waiting rally and the counted attack have taken one each, which leaves 3.
        // Calling off gives back the rally's share only, hence 4.
        Assert.Equal(4, await Left());
    }

    /// <summary>
    /// Searches the land again at each use, so the tests keep the result in a variable to stay with
    /// one place. The wider circle of 200 serves to find a level above the highest ordinary camp.
    /// </summary>
    private Spot Stronghold => test.Realm.Do(turn => Land.Around(400, 400, 200).Select(place => Land.At(turn, place.X, place.Y))
        .First(spot => spot is { Kind: 51, Ruler: 0, Level: > MarchRules.HighestCamp }));

    /// <summary>
    /// Asks the server as the client would, so each look is itself an order and the number must not
    /// change through it.
    /// </summary>
    private async Task<int> Left() => (await one.Ask("updateSeed.php")).Int("restAttackNpcNum");

    /// <summary>They never fought: the horns that were to be blown are in the bag again.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public async Task WhoGoesHomeFromARallyHasHisItems(int sentAway, int horns)
    {
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 }) turn.Player(ruler)!.GiveItem(MarchItems.WarHorn, 1);
        });
        // The cast to object lets the pair fit the last parameter of Send, which takes values of
        // differing types.
        var (camp, horn) = (Camp(2), ("buffItems", (object)$"{MarchItems.WarHorn}"));
        var rally = (await Send(one, 1, 21, camp.X, camp.Y, ("rallyTime", 10), ("u5", 700), horn)).Int("rallyId");
        Assert.Equal(0, (await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300), horn)).Int("error_code"));
        // The horns are taken when the armies are sent, not when they are blown; otherwise their
        // return below would prove nothing.
        Assert.Equal((0, 0), Horns());
        if (sentAway > 0) test.Realm.Do(turn => Bands.Join(turn, sentAway, 0));
        else Assert.Equal(0, (await Ask(one, 3, rally)).Int("error_code"));
        // The ally has his horn again in all three cases, for he goes home whoever ends it.
        Assert.Equal((horns, 1), Horns());
        Assert.Single(test.Letters("Your troops turn back", ruler: 2));

        (long, long) Horns() => (test.Realm.Players.Find(1)!.Items(MarchItems.WarHorn), test.Realm.Players.Find(2)!.Items(MarchItems.WarHorn));
    }

    /// <summary>Each reads of what he himself has won; whose city it was, of all that is gone.</summary>
    [Fact]
    public async Task WhatARallyTakesFromARulerIsSharedAndToldSo()
    {
        var three = await test.Ruler("device-three");
        var target = test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2, 3 }) turn.Player(ruler)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            var city = turn.Player(3)!.City(301);
            city.Give(City.Gold, 40_000);
            city.Give(City.Wood, 90_000);
            return Land.At(turn, city.Entry.Int("a2"), city.Entry.Int("a3"));
        });
        var rally = (await Call(target)).Int("rallyId");
        Assert.Equal(0, (await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300), ("u2", 50))).Int("error_code"));
        // Two steps: after the first the rally is on the road, and only then does March(1) hold
        // the time of arrival that the second needs.
        Restart(600);
        Restart(March(1).Long("destinationUnixTime") - test.Realm.Now);
        var told = new List<long[]>();
        // Restart renews the first two clients only, so the third is built anew here before it
        // asks.
        foreach (var client in new[] { one, two, new(three, test.Realm.SubDomain) })
        {
            var loot = (await client.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Single().Value["boxContent"]!["loot"]!;
            told.Add([loot.Long("a0"), loot.Long("a2")]);
        }
        // What a ruler reads must match what his own march carries: "a0" the gold and "a2" the
        // second resource.
        foreach (var ruler in new[] { 1, 2 }) Assert.Equal([March(ruler).Long("gold"), March(ruler).Long("resource2")], told[ruler - 1]);
        Assert.All(told, goods => Assert.All(goods, amount => Assert.True(amount > 0)));
        // The loser may read of one more than both shares together, but never of less: 101 lost
        // against 70 and 30 won would pass, 99 would not.
        foreach (var good in new[] { 0, 1 }) Assert.InRange(told[2][good] - told[0][good] - told[1][good], 0, 1);
    }

    /// <summary>He has left his alliance for the target's while all were on their way; the starter's army may be lost by then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task NobodyStrikesHisNewFriends(bool isAlone)
    {
        var target = test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 }) turn.Player(ruler)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            // The target's ruler must belong to an alliance other than theirs, for the ally is to
            // change over to it.
            return Land.Around(400, 400, 100).Select(place => Land.At(turn, place.X, place.Y)).First(spot =>
                spot is { Kind: 51, Ruler: > 0 } && !Rulers.IsPlayer(spot.Ruler) && Bands.Of(turn, spot.Ruler).Band is > 0 and var band && band != Bands.At(400, 400));
        });
        var rally = (await Call(target)).Int("rallyId");
        Assert.Equal(0, (await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300))).Int("error_code"));
        Restart(600);
        Assert.Equal((target.X, target.Y), (March(2).Int("toXCoord"), March(2).Int("toYCoord")));
        // He changes sides only after both have set out, so neither joining nor leaving could have
        // stopped him; it has to be noticed on arrival.
        test.Realm.Do(turn => Bands.Join(turn, 2, Bands.Of(turn, target.Ruler).Band));
        // Read now, because the starter's march may be ended in the next step while the ally's
        // arrival is still to be waited for.
        var arrival = March(1).Long("destinationUnixTime");
        // Ends the starter's march and strikes him from the rally, so the ally arrives as the only
        // one left in it.
        if (isAlone)
            test.Realm.Do(turn =>
            {
                Marches.End(turn, Outgoing.All(turn.Player(1)!).Single());
                Rallies.Lose(turn, rally, 1);
            });
        Restart(arrival - test.Realm.Now);
        // He turns back with all 300, and without a report there was no fight.
        Assert.Equal((8, 300), (March(2).Int("marchStatus"), March(2).Int("unit5Return")));
        Assert.Empty((await two.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports"));
    }

    /// <summary>He reads why, and keeps his troops.</summary>
    [Theory]
    [InlineData("room", 900, 262)]
    [InlineData("places", 1, 262)]
    [InlineData("end", 1, 263)]
    [InlineData("status", 2, 264)]
    public async Task WhoComesTooLateForARallyIsToldSo(string what, int most, int code)
    {
        var rally = (await Call(Camp(2))).Int("rallyId");
        test.Realm.Do(turn => Highmarch.Realm.Rally.Find(turn, rally)!.Record.Set(what == "end" ? turn.Now + most : most, what));
        Assert.Equal((code, 1000), ((await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300))).Int("error_code"), Troops(2)));
    }

    [Fact]
    public async Task SpursBringAnAllySoonerToTheRally()
    {
        test.Realm.Do(turn => turn.Player(2)!.GiveItem(4310, 1));
        var rally = (await Call(Camp(2))).Int("rallyId");
        var joined = await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300));
        var (eta, way) = (joined.Long("eta"), joined.Long("eta") - joined.Long("initTS"));
        // The spurs take off half the way, rounded up: with 101 seconds to go the arrival comes 51
        // sooner.
        Assert.Equal(eta - (way + 1) / 2, (await two.Ask("rally.php", ("type", 4), ("itemId", 4310), ("marchId", 20101), ("rallyId", rally), ("cityId", 201))).Long("newEta"));
    }

    /// <summary>What makes an army faster alone does so in its ruler's own rally, too.</summary>
    [Fact]
    public async Task ASongAndTheKnightsGearHurryARally()
    {
        var (camp, seconds) = (Camp(4), new List<long>());
        // Two songs for the two of three rounds that use one.
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(MarchItems.MarchingSong, 2));
        foreach (var (song, isArmed) in new[] { ("", false), ($"{MarchItems.MarchingSong}", false), ($"{MarchItems.MarchingSong}", true) })
        {
            if (isArmed)
                test.Realm.Do(turn =>
                {
                    // Picks any skill whose type is speed, puts it on a pair of boots and gives
                    // them to knight 10101, the one whom Send lets lead ruler 1's marches.
                    var (store, skill) = (GearStore.Of(turn, turn.Player(1)!), test.Realm.Tables.Get<GDS_GearSkill>().GetItems().Cast<DataTable.GearSkill>().First(row => row.type == (int)GearBonus.Speed));
                    var boots = store.Give(1_000_003);
                    boots["s"] = Tree.List(new[] { Tree.Of(("i", skill.skillid), ("p", 0), ("s", 0)) });
                    GearStore.Wear(boots, 10101);
                });
            // Only 300 go each time, so the 1000 would last for three rounds even if nobody came
            // back in between.
            await Send(one, 1, 21, camp.X, camp.Y, ("rallyTime", 10), ("u5", 300), ("buffItems", song));
            Restart(600);
            // Measured once the rally has set out, so this is the road to the camp without the
            // wait.
            seconds.Add(March(1).Long("destinationUnixTime") - test.Realm.Now);
            // Frees the march number and the knight, which Send uses again in the next round.
            test.Realm.Do(turn => Marches.End(turn, Outgoing.All(turn.Player(1)!).Single()));
        }
        // With the song the army is half as fast again, so 300 seconds become 200; one second
        // either way is allowed for rounding.
        Assert.Equal(seconds[0] / 1.5, seconds[1], 1.0);
        Assert.True(seconds[2] < seconds[1], string.Join(' ', seconds));
    }

    /// <summary>Each strikes the beast by himself, reads of his own army, and is paid for it.</summary>
    [Fact]
    public async Task ARallyHuntsTheGreatBeast()
    {
        var (x, y) = test.Realm.Do(turn => WorldBoss.Now(turn)!.Place);
        // The spot is made by hand, since Call takes only its coordinates.
        var rally = (await Call(new(x, y, Constant.TileType.PLAIN, 1, 0, 0, 0, 0))).Int("rallyId");
        Assert.Equal(0, (await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300))).Int("error_code"));
        Restart(600);
        Assert.Equal((x, y), (March(2).Int("toXCoord"), March(2).Int("toYCoord")));
        Restart(March(1).Long("destinationUnixTime") - test.Realm.Now);
        // ToDictionary throws on a second blow by the same ruler, so this also checks that each
        // struck just once.
        var harm = test.Realm.Do(turn => WorldBoss.Now(turn)!.Blows.Where(blow => Rulers.IsPlayer(blow.Ruler)).ToDictionary(blow => blow.Ruler, blow => blow.Damage));
        // The harm follows each army's own size, 700 against 300, and isn't shared out evenly.
        Assert.True(harm[1] > harm[2] && harm[2] > 0, string.Join(", ", harm));
        foreach (var (client, ruler) in new[] { (one, 1), (two, 2) })
        {
            var report = (await client.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Single().Value;
            Assert.Equal((Constant.MarchType.EMAIL_WORLDBOSS, harm[ruler], 8),
                (report.Int("marchType"), report.Long("boxContent", "worldBossScore"), March(ruler).Int("marchStatus")));
        }
        Assert.Equal(harm[2],
            (await two.Ask("getWorldBossInfo.php", ("action", "detail"), ("eventId", test.Realm.Do(turn => WorldBoss.Round(turn).Id)), ("page", 1))).Long(
                "event", "ranking", "myScore", "score"));
    }

    [Fact]
    public async Task NoRallyLeavesForABeastThatHasFallen()
    {
        var (x, y) = test.Realm.Do(turn => WorldBoss.Now(turn)!.Place);
        var rally = (await Call(new(x, y, Constant.TileType.PLAIN, 1, 0, 0, 0, 0))).Int("rallyId");
        Assert.Equal(0, (await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300))).Int("error_code"));
        // The greatest possible damage fells the beast while the rally still waits.
        test.Realm.Do(turn => WorldBoss.Now(turn)!.Strike(turn, new(turn.Now, 2, 400, 400, long.MaxValue)));
        test.Clock.Pass(601);
        test.Realm.Beat();
        // As with a protected city, the starter's men are simply at home, and only the ally has a
        // way back.
        Assert.Equal((1000, Constant.MarchStatus.RETURNING), (Troops(1), March(2).Int("marchStatus")));
    }

    /// <summary>As many as may go there alone.</summary>
    [Fact]
    public async Task OnlyTwoArmiesOfACityHuntTheGreatBeastInRalliesToo()
    {
        var (x, y) = test.Realm.Do(turn =>
        {
            // Three marches of one city need three knights, so two more join the one from the
            // set-up, along with another building.
            Seed(1).Set(new[] { "22", "5", "10", "x" }, "buildings", "city101", "pos10");
            foreach (var knight in (int[])[10102, 10103])
                Seed(1).Set(Tree.Of(("knightId", knight), ("knightName", "3"), ("knightStatus", 1)), "knights", "city101", $"knt{knight}");
            return WorldBoss.Now(turn)!.Place;
        });
        // Send would give each march the same number and knight; here the slot sets both, so slot
        // 2 means 10102.
        Task<HashObject> Hunt(int slot, int type) => one.Ask("march.php", ("type", type), ("xcoord", x), ("ycoord", y),
            ("cid", 101), ("mid", 10100 + slot), ("kid", 10100 + slot), ("rallyTime", 10), ("u5", 50));
        // One goes alone with type 4 and one calls a rally with type 21. They count together, so a
        // third is refused in either manner.
        Assert.Equal((0, 0), ((await Hunt(1, 4)).Int("error_code"), (await Hunt(2, 21)).Int("error_code")));
        foreach (var type in (int[])[4, 21]) Assert.Equal(Constant.ErrorCode.EnoughAgainstBeast, (await Hunt(3, type)).Int("error_code"));
    }

    /// <summary>Its holder sees them come. Who has called the rally wins the tile, and all go home.</summary>
    [Fact]
    public async Task ARallyTakesATileOfTheTournament()
    {
        var target = test.Realm.Do(turn => Land
            .Around(400, 400, 60)
            .Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot is { Ruler: 0, Mark: Arena.Treasure } && TournamentHost.IsKey(spot)));
        await test.Ruler("device-three");
        test.Realm.Do(turn =>
        {
            // The tile is free when it is chosen and is then given to ruler 3, so that the rally
            // has a holder to drive out.
            Tournament.Of(turn).Take(turn.Realm.Of<Arenas>().At(target.X, target.Y)!.Value, 3, 301);
            new Construction(turn.Realm, turn.Player(3)!.City(301)).Finish(12, Constant.Building.WATCH_TOWER, 1, "x");
        });
        var rally = (await Call(target)).Int("rallyId");
        Assert.Equal(0, (await Send(two, 2, 22, 400, 400, ("rallyId", rally), ("u5", 300))).Int("error_code"));
        Restart(600);
        // Two armies come, but the holder sees one attack.
        Assert.Single(Seed(3).Children("queue_atkinc"));
        Restart(March(1).Long("destinationUnixTime") - test.Realm.Now);
        Assert.Equal((1, 8, 8), (test.Realm.Do(turn => Land.At(turn, target.X, target.Y)).Ruler, March(1).Int("marchStatus"), March(2).Int("marchStatus")));
        Restart(March(2).Long("returnUnixTime") - test.Realm.Now);
        await two.Ask("updateSeed.php");
        // He had kept 700, so more than that means some of his 300 have lived to come home.
        Assert.Equal((0, true), (March(2).Int("marchStatus"), Troops(2) > 700));
    }

    /// <summary>One who waits for a day takes nobody else's rally away.</summary>
    [Fact]
    public async Task AlliesCallWhileAPlayersRallyWaits()
    {
        var camp = Camp(4);
        // A wait of 2000 minutes is 120,000 seconds, longer than the 86,400 of a day.
        Assert.Equal(0, (await Send(two, 2, 21, camp.X, camp.Y, ("rallyTime", 2000), ("u5", 100))).Int("error_code"));
        test.Clock.Pass(300);
        await one.Ask("updateSeed.php");
        // Numbers above FirstOther belong to rulers who don't play, so this is an ally's rally
        // beside the one of ruler 2.
        Assert.Contains((await Ask(one, 1)).Children("rally"), rally => rally.Value.Int("fromUserId") > Rulers.FirstOther);
    }

    /// <summary>Allies who don't play send help once, and call a rally each hour that a player can join.</summary>
    [Fact]
    public async Task AlliesHelpAndCall()
    {
        test.Clock.Pass(300);
        await one.Ask("updateSeed.php");
        var rally = (await Ask(one, 1)).Children("rally").Single().Value;
        Assert.True(rally.Int("fromUserId") > Rulers.FirstOther && rally.Int("curSize") > 1, ReplyText.Of(rally));
        var joined = await Send(one, 1, 22, rally.Int("fromX"), rally.Int("fromY"), ("rallyId", rally.Int("rallyId")), ("u5", 500));
        Assert.Equal(0, joined.Int("error_code"));
        Restart(rally.Long("endTimeStamp") - test.Realm.Now);
        Assert.Equal(1, March(1).Int("marchStatus"));
        Assert.Equal(2, (await one.Ask("updateSeed.php")).Children("queue_atkinc").Single().Value.Int("marchStatus"));
        Restart(March(1).Long("destinationUnixTime") - test.Realm.Now);
        var left = March(1).Long("unit5Return");
        // If nobody has survived there is no homecoming to wait for.
        if (left > 0) Restart(March(1).Long("returnUnixTime") - test.Realm.Now);
        await one.Ask("updateSeed.php");
        // 500 of the 1000 had stayed at home, and the survivors are added to them.
        Assert.Equal((0, 500 + left), (March(1).Int("marchStatus"), Troops(1)));
        test.Clock.Pass(86400);
        await one.Ask("updateSeed.php");
        // A day later there is still a single entry, so the allies have not sent their help again.
        Assert.Single(Seed(1).Children("queue_atkinc"));
    }
}
