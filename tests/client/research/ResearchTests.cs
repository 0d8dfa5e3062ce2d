/*
 * Tests the research manager and its rules without a screen, on a fixed clock and a small saved
 * data file. Begin replaces the seed with given levels and running studies and hands it on; orders
 * then go out through upgrade or instantResearch, and Settle brings the replies. Studies end when
 * Seconds moves the clock and calls updateQueue, which raises the level and empties the queue.
 * Rows of a queue hold the line, the level, the start and the end in their first four places.
 */
namespace Highmarch.Client.Tests;

/// <summary>The academy's studies: how long they take, how they begin and end, here, in other cities and while the player was away.</summary>
public sealed class ResearchTests : NetTest
{
    /// <summary>
    /// The clock starts here in each test, so an end below 100,000 lies in the past and 100,005 is
    /// five seconds ahead.
    /// </summary>
    private const long Now = 100_000;

    private static HashObject seed => GameMain.Instance.getSeed();
    private static Research Academy => Research.Instance;

    public ResearchTests()
    {
        GameMain.unixtime = Now;
        Files["Data/d"] = """
            {"ok":true,"version":1,"data":{"itemlist":{"i1":{"category":2,"price":1},"i2":{"category":2,"price":5}},
            "researchData":{"t5":{"r":{"r1":{},"r2":{}},"c":{"a1":1000,"a10":100,"a11":2}},"t9":{"r":{"r1":{},"r2":{}},"c":{"a10":"30.5"}}}}}
            """;
        Datas.Instance.loadDataFromLocal();
        MenuMgr.Instance.InitMainMenu();
        Server.Answer = _ => """{"ok":true,"timeNeeded":60,"help_cur":1,"help_max":5}""";
    }

    /// <summary>
    /// Replaces the whole seed, so nothing of an earlier state remains. The stores are kept in
    /// 3600ths: 36,000,000 / 3600 = 10,000 of the first resource.
    /// </summary>
    private static void Begin(string studies, string levels = "{}")
    {
        seed.Table = JSONParse.ParseStatic("""
            {"player":{"gems":500},"gemCostMsgNum":200,"items":{"i4123":5},"tech":LEVELS,"queue_tch":STUDIES,
            "resources":{"city0":{"rec1":[36000000,360000000,0,0],"rec2":[0,0,0,0],"rec3":[0,0,0,0],"rec4":[0,0,0,0]}},"citystats":{"city0":{"gold":[0,0],"pop":[50,50,100,10]}}}
            """.Replace("LEVELS", levels).Replace("STUDIES", studies))!.Table;
        TestStage.GiveSeed();
    }

    private static void Seconds(int count)
    {
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            Academy.updateQueue();
        }
    }

    [Theory]
    [InlineData(1, 0, 0, 0, 30)]
    [InlineData(6, 0, 0, 0, 30)]
    [InlineData(3, 0, 0.5, 0, 10)]
    [InlineData(5, 0, 0, 0, 100)]
    [InlineData(5, 2, 0.05, 0, 381)]
    [InlineData(5, 2, 0.05, 0.2, 320)]
    [InlineData(1, 9, 0, 0, 51_200)]
    public void AStudyTakesTwiceAsLongEachLevel(int line, int level, float intelligence, float technology, long seconds)
    {
        var study = JSONParse.ParseStatic("""{"c":{"a10":100}}""");
        Assert.Equal(seconds, ResearchRules.Time(study, line, level, new(intelligence, 0, technology)));
    }

    [Fact]
    public void ALevelAddsToWhatItsLineIsAbout()
    {
        Begin("{}", """{"tch6":11,"tch7":9,"tch14":"3","tch9":2}""");
        Assert.Equal([0, 0, 3 * 0.1f, 0.1f, 0], new[] { 6, 7, 14, 9, 17 }.Select(Academy.bonusForType));
        Assert.Equal([0, 4, 9, 9, 9, 9], new[] { 0, 4, 5, 7, 8, 9 }.Select(Academy.getTechIdByResource));
    }

    /// <summary>Only the highest levels take the ink that their page asks for.</summary>
    [Theory]
    [InlineData(10, 5)]
    [InlineData(11, 3)]
    public void AStudyTakesTheInkThatItsPageLists(int level, int left)
    {
        Begin("{}");
        Academy.upgrade(5, level);
        Settle();
        Assert.Equal(left, MyItems.Instance.GetItemCount(ResearchRules.Ink));
    }

    [Fact]
    public void AStudyBeginsAndEndsHere()
    {
        Begin("{}", """{"tch5":2}""");
        Academy.upgrade(5, 3);
        Settle();
        Assert.Equal("cid=0 lv=3 tid=5", Server.Own("research.php"));
        // The cost doubles with each level like the time: level 3 takes 1000 x 4, so 10,000 - 4000
        // = 6000.
        Assert.Equal((6000, 5), (Resource.Instance.getCountForType(1, 0), MyItems.Instance.GetItemCount(ResearchRules.Ink)));
        var job = Academy.getItemAtQueue(0, 0)!;
        // The 60 seconds come from the server's timeNeeded, not from the client's own reckoning.
        Assert.Equal((Now, Now + 60, 60, 3, QueueType.ResearchQueue, 1, 5), (job.startTime, job.endTime, job.needed, job.level, job.classType, job.help_cur, job.help_max));
        Academy.upgrade(9, 1);              // one at a time
        Settle();
        Assert.Single(Server.Asked, request => request.Endpoint == "research.php");
        // One second before the end the old level still holds; the sixtieth tick raises it and
        // frees the queue.
        Seconds(59);
        Assert.Equal(2, Academy.getMaxLevelForType(5));
        Seconds(1);
        Assert.Equal((3, false, 3), (Academy.getMaxLevelForType(5), Academy.priv_isHaveActiveQueue(0), Academy.getTechnologyList().Find(row => row.tid == 5)!.level));
    }

    [Fact]
    public void WhatEndedWhileThePlayerWasAwayCountsAtOnceAndIsToldLater()
    {
        // The study of city0 ended at 99,000, before the clock starts, so level 3 counts at once.
        // That of city7 ends at 100,005 and still runs; the six ticks below carry the clock past
        // it.
        const string studies = """{"city0":[[5,3,90000,99000,0,9000,0,0,0]],"city7":[[9,2,90000,100005,0,10005,0,1,3]]}""";
        Begin(studies, """{"tch5":2,"tch9":1}""");
        Assert.Equal((3, 1, false, true), (Academy.getMaxLevelForType(5), Academy.getMaxLevelForType(9), Academy.priv_isHaveActiveQueue(0), Academy.otherCityIsResearching(9)));
        Assert.Equal(ResearchRules.Lines.Count, Academy.getTechnologyList().Count);
        Seconds(1);
        Assert.Equal(3, Academy.getTechnologyList().Find(row => row.tid == 5)!.level);
        Seconds(5);
        Assert.Equal((2, false), (Academy.getMaxLevelForType(9), Academy.otherCityIsResearching(9)));
        // The record stays, but a level that was reached since is kept.
        seed.Make("tech", "tch5").Value = 4;
        // The queue still holds the finished study for level 3, while the levels now say 4.
        // Reading both again must not lower the line.
        Academy.init(seed);
        Assert.Equal(4, Academy.getMaxLevelForType(5));
    }

    [Fact]
    public void AnOrderThatWentOutTwiceCountsOnce()
    {
        Begin("{}", """{"tch5":2}""");
        Academy.upgrade(5, 3);
        // The first order has no reply yet, so the queue is still empty and this one goes out too.
        // Both are answered with ok, but the 4000 are taken once.
        Academy.upgrade(5, 3);
        Settle();
        Assert.Equal((2, 6000),
            (Server.Asked.Count(request => request.Endpoint == "research.php"), Resource.Instance.getCountForType(1, 0)));
    }

    [Fact]
    public void TheAcademyRestsOnlyWhenItsOwnCityStudiesNothing()
    {
        var work = WorkingBuilding.At(5);
        Begin("""{"city0":[[5,3,90000,100009,0,9,0,0,0]],"city7":[[9,2,90000,100005,0,5,0,1,3]]}""");
        seed["buildings"] = JSONParse.ParseStatic("""{"city0":{"pos5":["11","3","5","9001"]}}""");
        Academy.checkAnimationState();
        Assert.Equal("Open", work.State);
        // City 7 is done at 100,005, but the building belongs to city 0, whose study runs until
        // 100,009. It stays open for those four seconds more.
        Seconds(5);
        Assert.Equal((false, "Open"), (Academy.priv_isHaveActiveQueue(7), work.State));
        Seconds(4);
        Assert.Equal("Close", work.State);
    }

    [Fact]
    public void TheAllianceOnlyShortensAStudy()
    {
        Begin("""{"city0":[[5,3,100000,100500,0,500,0,0,3]]}""");
        var job = Academy.getItemAtQueue(0, 0)!;
        Help(5, 100_600);
        Help(9, 100_400);
        Assert.Equal(100_500, job.endTime);
        Help(5, 100_400);
        Assert.Equal((100_400, 400, 2), (job.endTime, job.timeRemaining, job.help_cur));

        static void Help(int line, long end) =>
            Academy.updateSearchWithHelpData(0, JSONParse.ParseStatic($$"""{"tid":{{line}},"beginTime":99900,"endTime":{{end}},"help_cur":2,"help_max":3}""")!);
    }

    /// <summary>
    /// Without a rate in the seed, 37 + 12.3 loses its fraction and costs 49, while a rate of 1.0
    /// makes it 50. A rate lowers the gems for the time: 0.5 of 37 is 18.5 and costs 19.
    /// </summary>
    [Theory]
    [InlineData(0.8, 123, 10.5f, 108)]
    [InlineData(1.0, 37, 12.3f, 50)]
    [InlineData(0.5, 37, 0f, 19)]
    [InlineData(null, 37, 12.3f, 49)]
    [InlineData(0.8, 2_000_000, 0f, 1_600_000)]
    public void ASaleLowersThePriceOfALevel(double? rate, int timeGems, float resourceGems, int price)
    {
        Begin("{}");
        if (rate != null) seed.Make("buyUpgradeRateTech").Value = rate;
        Assert.Equal(price, Studies.InstantPrice(timeGems, resourceGems));
    }

    [Fact]
    public void ALevelIsBoughtAtOnce()
    {
        Begin("{}");
        var told = 0;
        Academy.instantResearch(5, 1, () => told++, 10.5f);
        Settle();
        var gems = SpeedUp.Instance.getTotalGemCost(100) + 10;
        Assert.Equal($"cid=0 lv=1 tid=5 gems={gems} ilist={SpeedUp.Instance.getItemListString(100)}", Server.Own("research.php"));
        // The purchase still takes the 1000 of the first resource, 10,000 - 1000 = 9000, but no
        // ink at this level.
        Assert.Equal((1, 1, 500 - gems, 9000, 5),
            (told, Academy.getMaxLevelForType(5), GameMain.Instance.getPlayerGems(), Resource.Instance.getCountForType(1, 0), MyItems.Instance.GetItemCount(ResearchRules.Ink)));
        // 1000 gems are more than the player has, so the callback is not called and the count
        // stays at 1.
        Academy.instantResearch(5, 2, () => told++, 1000);
        Settle();
        Assert.Equal(1, told);
    }
}
