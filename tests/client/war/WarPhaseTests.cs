using static Highmarch.Client.AvaEvent.AvaStatus;

namespace Highmarch.Client.Tests;

/// <summary>The war's phases follow the clock between two answers of the server.</summary>
public sealed class WarPhaseTests : NewsTest
{
    private const int Me = 7;

    private static AvaManager War => GameMain.Ava;

    private static PBMsgAVAEvent Schedule(int war = 12) => new()
    {
        actId = war, prepareTime = Now, matchTime = Now + 1000, startTime = Now + 1180, frozenTime = Now + 1300, endTime = Now + 4900, rewardTime = Now + 5500,
        superWonderProtectTime = 900, mode = "0", isApply = "0", allianceRegion = "eu",
    };

    private void Tell(PBMsgAVAEvent schedule, long at)
    {
        GameMain.unixtime = at;
        Server.Messages["ava.php"] = schedule;
        War.Event.RequestAvaEvent();
        Settle();
    }

    public WarPhaseTests()
    {
        Datas.Instance.setTvuid(Me);
        Grow("""{"player":{"userId":7,"allianceId":191,"worldId":1},"hasAvAReward":false}""");
    }

    [Fact]
    public void WithoutAScheduleNothingHappens()
    {
        for (var i = 0; i < 3; i++) War.Update();
        Assert.Equal((false, Idle, false), (War.Event.HasSchedule, War.Event.CurStatus, Told.Contains("Ava_StatusChanged", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(-1, Idle, false)]
    [InlineData(0, Prepare, false)]
    [InlineData(1000, Match, false)]
    [InlineData(1180, Frozen, true)]
    [InlineData(1300, Combat, true)]
    [InlineData(4900, EndFrozen, true)]
    [InlineData(5194, EndFrozen, true)]
    [InlineData(5195, EndFrozen, false)]
    [InlineData(5200, ClaimReward, false)]
    [InlineData(5500, Rewward, false)]
    public void EachPhaseIsFoundByTheClockAndByTheServer(int second, AvaEvent.AvaStatus phase, bool open)
    {
        Tell(Schedule(), Now - 100);
        GameMain.unixtime = Now + second;
        War.Update();
        Assert.Equal((phase, open), (War.Event.CurStatus, War.Event.CanEnterAvaMiniMap()));
        Tell(Schedule(), Now + second);
        Assert.Equal(phase, War.Event.CurStatus);
        Assert.NotEqual("", War.Event.GetLeftTimeTips());
        Assert.NotEqual("", War.Event.GetEventDesc());
    }

    /// <summary>Until then the client only guesses when the next war begins.</summary>
    [Fact]
    public void WhenAWarIsOverTheNextOnesTimesAreAskedForAtOnce()
    {
        var (last, next) = (Schedule(), Schedule());
        last.isFinished = 1;
        next.prepareTime = Now + 9100;
        Tell(last, Now + 5499);
        Server.Messages["ava.php"] = next;
        GameMain.unixtime++;
        War.Update();
        Settle();
        Assert.Equal((Idle, Now + 9100), (War.Event.CurStatus, War.Event.GetDeployStartTime()));
    }

    /// <summary>Who is in no alliance has no outpost to which he could send troops.</summary>
    [Theory]
    [InlineData("eu", true)]
    [InlineData("none", false)]
    public void OnlyWhoFightsIsToldToSendTroops(string region, bool told)
    {
        var schedule = Schedule();
        schedule.allianceRegion = region;
        Tell(schedule, Now - 1);
        GameMain.unixtime = Now;
        War.Update();
        Assert.Equal((Prepare, told), (War.Event.CurStatus, MenuMgr.Instance.hasMenuByName("NormalTipsMenu")));
    }

    /// <summary>Nobody waits for a war for the great wonder for which his alliance has not signed up.</summary>
    [Theory]
    [InlineData("0", "0", false)]
    [InlineData("1", "1", false)]
    [InlineData("1", "0", true)]
    public void TroopsLeaveAnOutpostThatHasNoWar(string mode, string applied, bool open)
    {
        var schedule = Schedule();
        (schedule.mode, schedule.isApply) = (mode, applied);
        foreach (var second in new[] { 1010, 1200, 1400 })
        {
            Tell(schedule, Now + second);
            Assert.Equal(open, War.Event.IsOutpostOpen);
        }
        Tell(schedule, Now + 5000);
        Assert.False(War.Event.IsOutpostOpen);
    }

    [Fact]
    public void ASleepOverTheWholeBattleEndsItAllTheSame()
    {
        Tell(Schedule(), Now + 2000);
        War.March.AddMarch(new PBMsgAVAMarchList.MarchInfo { marchId = 1, marchType = 14, marchStatus = 1, destinationEta = (int)Now + 2100 });
        War.March.IncomingAttackList.Add(new() { marchId = 2 });
        War.Seed.AssignKnightId = 701;
        GameMain.unixtime = Now + 5300;
        War.Update();
        Assert.Equal((ClaimReward, 0, 0, 0), (War.Event.CurStatus, War.March.MarchList.Count, War.March.IncomingAttackList.Count, War.Seed.AssignKnightId));
        Assert.Contains("Ava_UnAssignKnightOK", Told, StringComparison.Ordinal);
    }

    [Fact]
    public void WhomOneMeetsIsForgottenWithTheNextWar()
    {
        GameMain.Instance.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;
        Tell(Schedule(), Now + 1000);
        Server.Messages["ava.php"] = new PBMsgAvaMatchMakingResult { myAllianceName = "Oak", enemyAllianceName = "Ash" };
        GameMain.unixtime = Now + 1059;
        War.Event.Update();
        Settle();
        Assert.Null(War.Event.MatchResult);
        GameMain.unixtime++;
        War.Event.Update();
        Settle();
        Assert.Equal(("Ash", "Ash"), (War.Event.MatchResult?.enemyAllianceName, War.Seed.MatchMakingResult?.enemyAllianceName));
        Tell(Schedule(), Now + 1061);
        Assert.NotNull(War.Event.MatchResult);
        Tell(Schedule(13), Now + 1062);
        Assert.Null(War.Event.MatchResult);
    }

    // While the game loads a menu would keep it from beginning, and on the field a bar tells the same.
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(GameMain.CITY_SCENCE_LEVEL, true, true)]
    [InlineData(GameMain.AVA_MINIMAP_LEVEL, true, false)]
    public void WhomOneMeetsIsToldWhereItDisturbsNobody(int scene, bool known, bool shown)
    {
        Tell(Schedule(), Now + 1000);
        GameMain.Instance.curScenceLevel = scene;
        Server.Messages["ava.php"] = new PBMsgAvaMatchMakingResult { myAllianceName = "Oak", enemyAllianceName = "Ash" };
        GameMain.unixtime = Now + 1060;
        if (scene != GameMain.CITY_SCENCE_LEVEL) War.ReceiveSocketMsg(In(new PBMsgAVASocket { messagetype = Constant.AvaSocketMsgType.StateUpdate_Ava_MarchMaking }));
        if (scene != GameMain.AVA_MINIMAP_LEVEL) War.Event.Update();
        Settle();
        Assert.Equal((known, shown), (War.Event.MatchResult != null, MenuMgr.Instance.hasMenuByName("AvaMatchResultTipsMenu")));
        if (!shown) return;
        new Pointer(Stage).Play("down 5,5");
        Assert.Equal((false, "Oak VS Ash"), (MenuMgr.Instance.hasMenuByName("AvaMatchResultTipsMenu"), MenuMgr.Instance.floatMessage!.txt));
    }

    [Fact]
    public void AnErrorThatStandsKeepsNobodyOnTheFieldWhoFightsNoMore()
    {
        Tell(Schedule(), Now + 1300);
        GameMain.Instance.curScenceLevel = GameMain.AVA_MINIMAP_LEVEL;
        War.Seed.FightsFor = 9;
        ErrorMgr.Instance.PushError("", "That is over by now.");
        War.Event.Update();
        Settle();
        Assert.Equal((false, Datas.getArString("AVA.FightsNoMore")), (War.Seed.IsStranger, MenuMgr.Instance.floatMessage!.txt));
    }

    [Fact]
    public void ScoresRunOnDuringTheBattle()
    {
        Tell(Schedule(), Now + 1300);
        Server.Messages["ava.php"] = new PBMsgAVASeed
        {
            userId = Me, allianceId = 191, tileId = 6400, allianceScores = { 100, -1 },
            scoreIncRate = { "0.5", "0" }, wonderCount = new() { wonder = 3 }, rallyDetailDisplayLimit = -3,
        };
        War.Seed.ConnectedAvaSeed();
        Settle();
        Assert.Equal((80, 80, 10, 3f, 0f),
            (War.Seed.MyOutPostTileX, War.Seed.MyOutPostTileY, War.Seed.RallyDetailDisplayLimit, War.AvaScoreStats.ownSmallWonderNum, War.AvaScoreStats.enemySmallWonderNum));
        var shown = new List<long>();
        for (var i = 0; i < 6; i++)
        {
            War.AvaScoreStats.Update();
            shown.Add(War.AvaScoreStats.UserScore);
        }
        Assert.Equal([100, 101, 102, 102, 102, 103], shown);
        Datas.Instance.setWorldid(1);
        void Push(int world, int alliance, long score, params PBMsgAVASocket.kv[] result)
        {
            var news = new PBMsgAVASocket { messagetype = 8, para = { world, alliance, score } };
            news.result.AddRange(result);
            War.ReceiveSocketMsg(In(news));
        }
        Push(1, 191, 5000);
        Push(2, 191, 70, new PBMsgAVASocket.kv { key = "incRate", value = "2.5" });
        Assert.Equal((5000, 0.5f, 70, 2.5f), (War.AvaScoreStats.UserScore, War.AvaScoreStats.MyIncreaseRate, War.AvaScoreStats.EnemyScore, War.AvaScoreStats.EnemyIncreaseRate));
    }

    [Fact]
    public void NewsThatHaveAnotherFormChangeNothing()
    {
        War.ReceiveSocketMsg(null);
        foreach (var type in Enumerable.Range(0, 20)) War.ReceiveSocketMsg(In(new PBMsgAVASocket { messagetype = type }));
        War.ReceiveSocketMsg(In(new PBMsgAVASocket { messagetype = 16, result = { new() { key = "other", value = "5" } } }));
        Assert.Equal(0, War.TileShare.OwnTotalDataCount);
        War.ReceiveSocketMsg(In(new PBMsgAVASocket { messagetype = 16, result = { new() { key = "myTileCount", value = "5" } } }));
        Assert.Equal(5, War.TileShare.OwnTotalDataCount);
    }

    /// <summary>As they come over the socket. An entry that is no number costs only itself.</summary>
    [Fact]
    public void EachNewsBringsItsOwn()
    {
        Tell(Schedule(), Now + 1300);
        GameMain.Instance.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;
        Server.Messages.Clear();
        void Push(int type, long[] para, params string[] result)
        {
            var news = new PBMsgAVASocket { messagetype = type };
            news.para.AddRange(para);
            foreach (var pair in result) news.result.Add(new() { key = pair.Split('=')[0], value = pair.Split('=')[1] });
            new BattleInfoHandler().Handle(In(new battleInfo { type = 2, msg = news.ToBytes() }));
            Settle();
        }
        string Asked(int type)
        {
            var before = Server.Asked.Count;
            Push(type, []);
            for (var i = 0; i < 2; i++) War.Units.Update();                     // troops are asked for a second later
            Settle();
            return string.Join(' ',
                Server.Asked
                    .Skip(before)
                    .Select(request => request.Endpoint == "ava.php"
                        ? $"{Server.Message<PBMsgReqAVA>("ava.php").cmd}/{Server.Message<PBMsgReqAVA>("ava.php").subcmd}"
                        : request.Endpoint));
        }
        Assert.Equal(["3/2", "3/4", "", "avaBuffList.php", "1/2", "1/5"], new[] { 1, 2, 3, 4, 6, 7 }.Select(Asked));

        Push(9, [], "x=1", "6800=2", "6801=many", "6802=3");
        Assert.Equal((2, 0, 3), (Has(6800), Has(6801), Has(6802)));
        Push(15, [], "a=x:1", "b=2:4");
        Push(15, [], "a=1:3", "b=2:y");
        Assert.Equal((1f, 3f, 2f, 4f),
            (War.AvaScoreStats.ownBigWonderNum, War.AvaScoreStats.ownSmallWonderNum, War.AvaScoreStats.enemyBigWonderNum, War.AvaScoreStats.enemySmallWonderNum));
        Push(16, [], "myTileCount=5");
        Push(16, [], "myTileCount=all");
        Assert.Equal(5, War.TileShare.OwnTotalDataCount);
        Push(8, [1, 191, 900], "incRate=fast");
        Push(10, [], "tile=here", "end=1");
        Assert.Equal(900, Math.Max(War.AvaScoreStats.UserScore, War.AvaScoreStats.EnemyScore));
    }
}
