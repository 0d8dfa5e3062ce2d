/*
 * Checks the queue of marches against the seed from which it is built. Settle grows two cities,
 * fills the three slots of Home and calls init; Tick then sets the clock and runs updateQueue, so
 * nothing arrives or comes home unless a test ticks. Reading Told empties it, so a test sees only
 * the news since it last looked. Results are read in three places that must agree: the queue, the
 * knights in the seed and the troops in the Barracks. The last tests cover the claims on free
 * slots that getMarchId hands out before a march exists.
 */
namespace Highmarch.Client.Tests;

/// <summary>The player's marches from the day they leave until they are home.</summary>
public sealed class MarchQueueTests : NewsTest
{
    /// <summary>
    /// The seed's keys differ by what they hold: marches lie under "c101", knights and units under
    /// "city101".
    /// </summary>
    private const int Home = 101, Away = 201;

    private static March Marches => March.Instance;

    public MarchQueueTests()
    {
        Settle("");
    }

    /// <summary>Marches of the first city: each with its type, status and seconds until it arrives; the way takes 100.</summary>
    private static void Settle(params string[] marches)
    {
        Grow(
            """{"cities":[[101,"Home",400,400,1,0,1],[201,"Away",410,400,1,0,2]],"units":{"city101":{"unt4":10},"city201":{"unt4":20}},"knights":{"city101":{"knt7":{"knightStatus":"1","knightName":"Ada"}}}}""");
        Look(Home);
        var slots = Seed.Make("outgoing_marches", "c" + Home);
        // Slots 10101 to 10103 are filled in order; one that is missing or "" becomes a free one
        // with status 0. Settle("4 1 500") thus leaves 10102 and 10103.
        for (var i = 0; i < 3; i++) slots["m" + (10101 + i)] = marches.Length > i && marches[i] != "" ? Record(10101 + i, marches[i]) : Free(10101 + i);
        // init comes after the slots are written, because it builds the queue from them.
        Marches.init(Seed);
        Tick(0);
        // Drops the news of the setup, so that the tests find only their own.
        _ = Told;
    }

    private static void Look(int city)
    {
        Datas.Instance.saveCityId(city);
        GameMain.Instance.ChooseCity();
    }

    private static HashObject Free(int id) => JSONParse.ParseStatic($$"""{"marchId":{{id}},"marchStatus":0,"toXCoord":0,"toYCoord":0}""")!;

    /// <summary>
    /// The text holds type, status and seconds until arrival. "4 1 50" left at Now - 50, arrives at
    /// Now + 50 and is home at Now + 150. Of 80 troops 60 return, and the tests below count on
    /// these numbers.
    /// </summary>
    private static HashObject Record(int id, string march)
    {
        var parts = march.Split(' ').Select(int.Parse).ToArray();
        var (type, status, arrives) = (parts[0], parts[1], Now + parts[2]);
        return JSONParse.ParseStatic($$"""
            {"marchId":{{id}},"marchType":{{type}},"marchStatus":{{status}},"fromCityId":101,"toXCoord":403,"toYCoord":404,"knightId":7,"unit4Count":80,"unit4Return":60,
            "marchUnixTime":{{arrives - 100}},"destinationUnixTime":{{arrives}},"returnUnixTime":{{arrives + 100}}}
            """)!;
    }

    /// <summary>
    /// The seconds count from Now and not from the last tick: Tick(50) and then Tick(51) are one
    /// second apart.
    /// </summary>
    private static void Tick(int seconds)
    {
        GameMain.unixtime = Now + seconds;
        Marches.updateQueue();
    }

    /// <summary>The player looks at another city in the second in which they are back: the queues are made anew.</summary>
    [Fact]
    public void ACampaignsMarchEndsAlsoWhenTheQueuesAreMadeAnewMeanwhile()
    {
        Settle("10 1 50");
        Assert.Equal("10", Knight);
        // The clock reaches the arrival without updateQueue, and init makes the queue anew in that
        // very second. The knight must still be freed by the ticks that follow.
        GameMain.unixtime = Now + 50;
        Marches.init(Seed);
        Tick(51);
        Tick(52);
        Assert.Equal("1", Knight);
        Assert.Empty(Marches.getMarchListByFilter(march => march.marchStatus > 0));
    }

    private static long Troops(int city) => Barracks.Instance.getUnitCountForType(4, city);
    /// <summary>
    /// Read from the seed and not from the queue: "10" while he is out with a march, "1" once he is
    /// free.
    /// </summary>
    private static string Knight => _Global.GetString(Seed.At("knights", "city101", "knt7", "knightStatus"));

    [Theory]
    [InlineData("4 1 50", 50, true, false, "", "Attack on (403,404)")]
    [InlineData("4 2 -50", 1, true, false, "RECALL", "Camp at (403,404): 60 troops")]
    [InlineData("4 5 -50", 1, false, false, "", "Attack on (403,404)")]
    [InlineData("4 8 -50", 50, true, false, "", "Returning")]
    [InlineData("9 1 50", 50, true, true, "", "Searching (403,404)")]
    [InlineData("9 2 -50", 1, true, false, "OPENREWARD", "Treasure found at (403,404)")]
    [InlineData("13 2 -50", 1, true, false, "RECALL", "60 troops in the war")]
    [InlineData("20 1 50", 50, true, false, "OPERATE", "Gatherers for (403,404)")]
    [InlineData("20 2 50", 1, true, false, "GOHOME", "Gathering")]
    [InlineData("23 8 -50", 50, true, false, "OPERATE", "Gatherers come home")]
    [InlineData("21 10 50", 50, false, true, "", "Gathering ( 403,404)")]
    [InlineData("21 6 50", 50, true, false, "", "Rally ( 403,404)")]
    [InlineData("22 1 50", 50, true, false, "", "Marching ( 403,404)")]
    [InlineData("22 6 50", 50, false, false, "", "Rally ( 403,404)")]
    public void ARowTellsWhatCanBeDone(string march, int left, bool button, bool extra, string action, string title)
    {
        var row = new MarchVO();
        row.mergeDataFrom(Record(1, march));
        row.calcRemainingTime();
        // Status 1 counts down to the arrival, status 8 to the return: "4 8 -50" arrived 50
        // seconds ago, is home 100 seconds after that, and so has 50 left. In the rows with status
        // 2 or 5 there is nothing to count down, and 1 is expected.
        Assert.Equal((left, button, extra, action, title), ((int)row.timeRemaining, row.showSpeedUp, row.showExtraButton, row.btnAction, row.titleStr));
    }

    [Fact]
    public void TroopsAreCountedOnceHoweverOftenTheyAreTold()
    {
        var (row, record) = (new MarchVO(), Record(1, "4 7 -50"));
        record["winner"] = new(0);
        record["buffItems"] = new("3290,,15,3299");
        row.mergeDataFrom(record);
        // The second merge must replace the counts and not add to them, or 80 would become 160.
        // From the list of buffs the empty entry and 15 are dropped.
        row.mergeDataFrom(record);
        Assert.Equal((80, 80, 1, "3290 3299", "Ada"), (row.unitTotalReturn, row.unitReturnHash[4], row.isWinner, string.Join(' ', row.buffs!), row.knightName));
    }

    [Fact]
    public void AMarchArrivesAndComesHome()
    {
        Settle("4 1 50");
        Assert.Equal("10", Knight);
        Look(Away);                    // the player looks at another city when they come
        // In the second of arrival itself the march still has status 1; the change to 5 comes with
        // the next tick. The return at 150 and 151 goes the same way.
        Tick(50);
        Assert.Equal(1, Marches.getMarchWithCityId(10101, Home)!.marchStatus);
        Tick(51);
        Assert.Equal((5, "In battle"), (Marches.getMarchWithCityId(10101, Home)!.marchStatus, Marches.getMarchWithCityId(10101, Home)!.titleStr));
        // Stands for the realm's news: the record in the seed turns to status 8, and
        // setMarchReturn makes the queue take it over.
        Seed.At("outgoing_marches", "c101", "m10101")!["marchStatus"] = new(8);
        Marches.setMarchReturn(Home, 10101);
        Tick(150);
        Tick(151);
        Assert.Null(Marches.getMarchWithCityId(10101, Home));
        // The 60 who return go to the city they came from: 10 + 60 = 70 at Home, while Away keeps
        // its 20 although the player looks at it.
        Assert.Equal((70, 20, "1"), (Troops(Home), Troops(Away), Knight));
        Assert.Contains("marchItemRemoved", Told);

        // The seed still holds the march with status 8 and a return time that has passed. If
        // either call took it for a new arrival, Home would have 130 troops.
        Marches.init(Seed);                                      // still told as coming home: nobody comes twice
        Marches.getMarchesInfo(JSONParse.ParseStatic("""{"marches":{}}""")!);
        Assert.Equal(70, Troops(Home));
    }

    /// <summary>The next march in a slot shows also when nobody told that the last one has ended.</summary>
    [Fact]
    public void ASlotIsUsedAgain()
    {
        // Home at Now + 1, so the second tick has removed it.
        Settle("4 8 -99");
        Tick(1);
        Tick(2);
        Assert.Null(Marches.getMarch(10101));
        Seed.At("outgoing_marches", "c101")!["m10101"] = Record(10101, "1 1 50");
        Marches.setMarchReturn(Home, 10101);
        Assert.Equal(1, Marches.getMarch(10101)!.marchType);
        // The first call adds the new march, since the queue no longer knows the slot. Told again,
        // it must find that row and not add a second one.
        Marches.setMarchReturn(Home, 10101);
        Assert.Single(Marches.getQueue(Home)!.itemList);
    }

    [Fact]
    public void AFreeSlotEndsWhoWasKnownThere()
    {
        Settle("4 1 50");
        Marches.getMarchesInfo(
            JSONParse.ParseStatic("""{"marches":{"c101":{"m10101":{"marchId":10101,"marchStatus":0,"toXCoord":0,"toYCoord":0},"m10102":{"marchId":10102,"marchStatus":0}}}}""")!);
        Assert.Equal(("marchItemRemoved", "1"), (Told, Knight));
        // The march was removed when its slot was told as free. Later ticks must not remove it or
        // announce it once more.
        Tick(1);
        Tick(2);
        Assert.Equal((0, ""), (Marches.getQueue(Home)!.itemList.Count, Told));
    }

    /// <summary>The socket was silent while the rally came home, and tells of its way back too late.</summary>
    [Fact]
    public void ARallyEndsWithTheNews()
    {
        Settle("21 10 1");
        Tick(3);
        UpdateSeed.Instance.init(Seed);
        // The news frees the slot. What the socket tells next has an end that lies 100 seconds
        // back, and must not bring the march to life again.
        UpdateSeed.Instance.update_march(JSONParse.ParseStatic("""{"c101":{"m10101":{"marchStatus":0}}}""")!);
        Marches.changeRallyMarchItem(new() { marchId = 10101, marchType = 21, marchStatus = 11, startTimeStamp = (int)Now - 200, endTimeStamp = (int)Now - 100 });
        Tick(4);
        Assert.Null(Marches.getMarch(10101));
    }

    /// <summary>The socket may be silent, and what it tells goes to the city in front only.</summary>
    [Fact]
    public void HowARallyStandsIsAskedWhenItFightsAndWhenItsCityComesToTheFront()
    {
        int Asked()
        {
            // The base class's Settle lets the requests finish. Without "base." the call would
            // mean the static Settle above, with no marches, and make the cities anew.
            base.Settle();
            return Server.Asked.Count(request => request.Endpoint == "getWorldRallyList.php");
        }

        Settle("22 1 10");
        Tick(6);
        var before = Asked();
        Tick(10);
        Tick(11);
        Tick(20);
        // The rally arrives at 10. However many ticks follow, that is worth one question.
        Assert.Equal(before + 1, Asked());
        Look(Away);
        Tick(21);
        // A change to another city asks nothing about the rally at Home; only the way back to Home
        // does, and again just once for two ticks.
        Assert.Equal(before + 1, Asked());
        Look(Home);
        Tick(22);
        Tick(23);
        Assert.Equal(before + 2, Asked());
    }

    [Theory]
    [InlineData("20 1 0", 2)]                                    // gatherers begin at once
    [InlineData("21 10 0", 22)]
    [InlineData("4 9 0", 9)]
    public void WhoseTimeIsOverWaitsForNews(string march, int status)
    {
        // With 0 the march would already be due in the tick that Settle makes. One second later
        // its change falls into the ticks below, whose news are then dropped, so that Tick(3)
        // shows whether the state rests.
        Settle(march.Replace(" 0", " 1"));
        Tick(1);
        Tick(2);
        _ = Told;
        Tick(3);
        Assert.Equal((status, ""), (Marches.getMarch(10101)!.marchStatus, Told));
    }

    [Fact]
    public void TheMarchOfTheCampaignEndsByItself()
    {
        Marches.addPveQueueItem(Home, Record(10103, "10 1 0"), 10);
        // A campaign march whose time is already over isn't taken into the queue at all.
        Assert.Null(Marches.getPveQueItem());
        Marches.addPveQueueItem(Home, Record(10103, "10 1 5"), 10);
        Tick(5);
        Tick(6);
        // When it ends, the row stays with status -1 and the knight is free, but the troops remain
        // 10: the 60 of the record aren't added. It was never among the ordinary marches of Home.
        Assert.Equal((-1, 10, "1", 0), (Marches.getPveQueItem()!.marchStatus, Troops(Home), Knight, Marches.getQueue(Home)!.itemList.Count));
    }

    /// <summary>The page stood open through a whole war: its schedule is the old one, and the troops are there for the next.</summary>
    [Fact]
    public void TroopsForTheNextWarStayWhereTheyAre()
    {
        // This war ended 500 seconds ago, and the troops left only 100 seconds ago. They belong to
        // the next war, so the old schedule must not send them home.
        GameMain.Ava.Event.OnAvaEventOK(new() {
            prepareTime = Now - 9000, matchTime = Now - 8000, startTime = Now - 7500, frozenTime = Now - 7000, endTime = Now - 500, rewardTime = Now - 100 });
        Settle("13 2 0");           // sent 100 seconds ago
        Tick(1);
        Tick(2);
        Assert.Equal(("10", 2), (Knight, Marches.getMarchWithCityId(10101, Home)!.marchStatus));
    }

    /// <summary>Until the first answer about the war nobody knows that there is none.</summary>
    [Fact]
    public void TroopsInTheWarComeHomeWhenPeaceIsTold()
    {
        Settle("13 2 -50");
        Tick(1);
        Tick(2);
        Assert.Equal((2, "10"), (Marches.getMarch(10101)!.marchStatus, Knight));
        // The schedule now told begins in the future, so there is peace, and troops that stand in
        // the war have no reason to stay.
        GameMain.Ava.Event.OnAvaEventOK(new() {
            actId = 12, prepareTime = Now + 1000, matchTime = Now + 2000, startTime = Now + 3000,
            frozenTime = Now + 4000, endTime = Now + 5000, rewardTime = Now + 6000 });
        Tick(3);
        Tick(4);
        Assert.Equal((null, "1"), (Marches.getMarch(10101), Knight));
    }

    [Fact]
    public void EachVictoryIsCheered()
    {
        // One map manager lives through both rounds, and both marches use slot 10101. If it
        // remembered cheered victories by slot alone, the second would be silent.
        var (map, cheers) = (new MapMoveAnimMgr(), 0);
        foreach (var _ in Enumerable.Range(0, 2))
        {
            Settle("4 1 50");
            map.Advance(Now);
            var back = Record(10101, "4 8 -50");
            back["winner"] = new(1);
            Seed.At("outgoing_marches", "c101")!["m10101"] = back;
            Marches.setMarchReturn(Home, 10101);
            // The second call must not cheer the same victory again.
            for (var i = 0; i < 2; i++) map.Advance(Now);
            // Played keeps the sounds of both rounds, so the count is set anew and not added up.
            cheers = Sound.Played.Count(name => name.Contains("victory", StringComparison.Ordinal));
        }
        Assert.Equal(2, cheers);
    }

    /// <summary>Or whoever has all other armies out would read for a minute that there are too many.</summary>
    [Fact]
    public void ARefusedMarchLeavesItsSlotToTheNext()
    {
        Settle("4 1 500", "4 1 500");
        // While the screen is blocked an order may still be under way, so the claim on 10103 holds
        // and no slot is left: getMarchId gives 0. Once the block is gone and no march has come of
        // it, the next tick frees the slot.
        MenuMgr.Instance.netBlock = true;
        var slot = Marches.getMarchId(Home);
        Tick(1);
        Assert.Equal((10103, 0), (slot, Marches.getMarchId(Home)));
        MenuMgr.Instance.netBlock = false;
        Tick(2);
        Assert.Equal(slot, Marches.getMarchId(Home));
    }

    /// <summary>News that are asked for uncover the screen, and the next army is composed while the first one's order is on its way.</summary>
    [Fact]
    public void AMarchWithoutAnAnswerKeepsItsSlot()
    {
        Settle("4 1 500");
        var line = new TaskCompletionSource();
        // The server's answers wait for this task, so march.php stays unanswered until SetResult.
        Server.Line = line.Task;
        var first = Marches.getMarchId(Home);
        VeskNet.shortRequest("march.php", null, null, null);
        VeskNet.shortRequest("updateSeed.php", null, null, null);
        Tick(2);
        // The second request has lifted the block, but the first order is still open. The next
        // claim must therefore get 10103 and not 10102 again.
        Assert.Equal((false, 10103), (MenuMgr.Instance.netBlock, Marches.getMarchId(Home)));
        line.SetResult();
        base.Settle();
        Tick(3);
        // The answer has come without a march in the slot, so the claim on 10102 has lapsed.
        Assert.Equal(first, Marches.getMarchId(Home));
    }

    [Fact]
    public void SlotsAreClaimedAndGivenBack()
    {
        Settle("4 1 500");
        Assert.Equal([10102, 10103], Marches.getAvaliableMarchIds(Home));
        var (one, two) = (Marches.getMarchId(Home), Marches.getMarchId(Home));
        // Both free slots are claimed, so a third call gives 0. Away has no slots in the seed and
        // gives 0 too.
        Assert.Equal((10102, 10103, 0, 0), (one, two, Marches.getMarchId(Home), Marches.getMarchId(Away)));
        Marches.Release(Home, one);
        Assert.Equal([one], Marches.getAvaliableMarchIds(Home));
        // A march in the seed takes slot one for good, whereas the mere claim on two is gone by
        // second 61.
        Marches.addToSeed(Home, _Global.GetString(one), 1000, 1600, "3", "4", "4", "7", null, "", "", 0, 1, 0, 0);
        Tick(61);                                                // the other claim came to nothing
        Assert.Equal([two], Marches.getAvaliableMarchIds(Home));
        // The way back takes as long as the way there: 1600 + (1600 - 1000) = 2200.
        Assert.Equal(2200, _Global.INT64(Seed.At("outgoing_marches", "c101", "m" + one, "returnUnixTime")));
    }

    [Theory]
    [InlineData(1, 900, 900)]
    [InlineData(8, 1000, 900)]
    [InlineData(2, 1000, 1000)]
    public void ASpeedUpMovesWhatComesAfter(int status, long arrives, long back)
    {
        var march = new MarchVO { marchStatus = status, startTime = 0, endTime = 500, destinationUnixTime = 1000, returnUnixTime = 1000 };
        // The end moves from 500 to 400, so 100 seconds are saved. The start moves along to -100,
        // which keeps the whole length at 500. On the way out arrival and return both come 100
        // earlier, on the way home only the return, and with status 2 neither.
        march.speed2EndTime(400);
        Assert.Equal((-100, 400, arrives, back), (march.startTime, march.endTime, march.destinationUnixTime, march.returnUnixTime));
    }
}
