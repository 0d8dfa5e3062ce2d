/*
 * Feeds rally and march news to the client through pushes to BattleInfoHandler, answers of the
 * fake server and direct calls of the callbacks, then compares the rally list, the march
 * controllers and the player's own queue. The constructor makes the player 345 of alliance 9,
 * which decides whether a march counts as his own or as somebody else's. Queued puts a march into
 * his queue and Own builds the socket message that refers to it by the same id. Now stays fixed
 * while a test moves GameMain.unixtime, so expected times can still be written as offsets from
 * Now.
 */
namespace Highmarch.Client.Tests;

/// <summary>Rallies of the alliance, and marches that the player sees without leading them.</summary>
public sealed class RallyNewsTests : NewsTest
{
    private const int Me = 345, City = 0;

    private static RallyController Rallies => RallyController.instance;
    /// <summary>
    /// Written as id:status in list order, so one comparison covers which rallies are left, their
    /// status and their order.
    /// </summary>
    private static string Known => string.Join(' ', Rallies.GetRallyList().Select(rally => $"{rally.rallyId}:{rally.rallyStatus}"));

    public RallyNewsTests()
    {
        // With three dollar signs only triple braces interpolate, so the JSON keeps its own braces
        // unescaped.
        Grow($$$"""{"player":{"userId":{{{Me}}},"allianceId":9}}""");
    }

    /// <summary>
    /// A null message leaves msg unset, which lets a test push news without a body.
    /// </summary>
    private static void Push(int kind, PBMessage? message) => new BattleInfoHandler().Handle(In(new battleInfo { type = kind, msg = message?.ToBytes() }));

    /// <summary>
    /// Statuses 1 and 2 keep the rally and update its row, 3 and 4 take it out, and 4 tells of an
    /// update as well. The second rally must come through unchanged in each case.
    /// </summary>
    [Theory]
    [InlineData(1, "1:1 2:1", "RallyDataUpdate")]
    [InlineData(2, "1:2 2:1", "RallyDataUpdate")]
    [InlineData(3, "2:1", "RallyDataRemove")]
    [InlineData(4, "2:1", "RallyDataRemove RallyDataUpdate")]
    public void NewsOfAKnownRally(int status, string known, string told)
    {
        foreach (var id in (int[])[1, 2]) Rallies.AddRally(new() { rallyId = id, rallyStatus = 1 });
        Push(BattleInfoHandler.BATTLE_TYPE_RALLY, new PBMsgRallySocket { rallyId = 1, rallyStatus = status });
        Assert.Equal((known, told), (Known, Told));
    }

    [Fact]
    public void TheListReplacesWhatIsKnown()
    {
        Rallies.AddRally(new() { rallyId = 1, rallyStatus = 1 });
        // A refused answer must leave the known list alone; the successful one below replaces it,
        // so rally 1 disappears.
        Server.Answer = _ => """{"ok":false}""";
        Rallies.getRallList();
        Settle();
        Assert.Equal("1:1", Known);
        // The second id comes as a string and must still be read as the number 6.
        Server.Answer = _ => """{"ok":true,"rally":[{"rallyId":5,"rallyStatus":1},{"rallyId":"6","rallyStatus":2,"toName":"Camp"}]}""";
        Rallies.getRallList();
        Settle();
        Assert.Equal("5:1 6:2", Known);
        Assert.Equal($"type=1 userId={Me} allianceId=9 cityId={City}", Server.Own("rally.php"));

        // The detail has no toName, so the "Camp" expected below can only come from the list row
        // loaded before. That is why the list has to be fetched first.
        Server.Answer = _ => """
            {"ok":true,"rally":{"rallyId":6,"toUserName":"Bo","marches":[{"fromUserId":3,"headCount":40,"units":{"2":30,"5":10}},{"fromUserId":4,"units":{}}]}}
            """;
        Rallies.getRallyDetailedInfo(6);
        Settle();
        Assert.Equal("RallyDataUpdate RallyDetailedInfo", Told);
        var detail = About<RallyDetailedData>("RallyDetailedInfo")!;
        Assert.Equal(("Camp", "Bo", 2), (detail.pBMsgRallySocket.toName, detail.toUserName, detail.partnerInfos.Count));
        // Partners are keyed by fromUserId. The marches carry no rallyId of their own, yet partner
        // 3 gets 6, and an empty units object gives an empty collection instead of null.
        Assert.Equal((40, 10, 6, 0), (detail.partnerInfos[3].troopTotal, detail.partnerInfos[3].units[5], detail.partnerInfos[3].rallyId, detail.partnerInfos[4].units.Count));
    }

    /// <summary>The player may be clicking just now: the screen is only covered for what he asks.</summary>
    [Fact]
    public void WhatNobodyClickedForCoversNoScreen()
    {
        Rallies.getRallyMarchList();
        // The quiet requests must come first: once the plain request below has set netBlock, the
        // check for false would mean nothing.
        Rallies.getRallyDetailedInfo(6, quiet: true);
        Assert.False(MenuMgr.Instance.netBlock);
        Rallies.getRallyDetailedInfo(6);
        Assert.True(MenuMgr.Instance.netBlock);
    }

    /// <summary>Its news were lost: the row goes, as the player sees when he asks for it.</summary>
    [Fact]
    public void ARallyThatIsOverLeavesTheList()
    {
        Rallies.AddRally(new() { rallyId = 1, rallyStatus = 1 });
        // Requests of type 2 get a success without a rally, others an empty list. Settle runs
        // twice to leave room for a second request that follows from the first answer.
        Server.Answer = _ => Server.Own("rally.php").Contains("type=2", StringComparison.Ordinal) ? """{"ok":true}""" : """{"ok":true,"rally":[]}""";
        Rallies.getRallyDetailedInfo(1);
        Settle();
        Settle();
        Assert.Equal("", Known);
    }

    /// <summary>
    /// Marches come by list, by push and by JSON. The player's own are left out, and of two with
    /// the same id the later one wins, so march 3 ends with player 6.
    /// </summary>
    [Fact]
    public void OnlyOthersMarchesGoToTheMap()
    {
        PBMsgMarchInfo March(int id, int player, int type = 4, int status = 1) => new() { marchId = id, fromPlayerId = player, marchType = type, marchStatus = status };

        // The unreadable second entry must not stop the ones behind it from being taken.
        new MarchListHandler().Handle(In(new PBMsgMarchList { marchList = { In(March(1, 5)), "\xff\xff"u8.ToArray(), In(March(2, Me)), In(March(3, 5)), In(March(3, 6)) } }));
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, March(4, 5, 22));     // still gathers
        // The same type 22 was held back with status 1 just above; with status 6 it is shown. The
        // JSON below shows the same split, where 7 with status 1 is dropped and 8 with status 8
        // stays.
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, March(5, 5, 22, 6));
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, March(6, Me));
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, null);
        Rallies.getRallyMarchListOK(JSONParse.ParseStatic("""{"marches":[{"marchId":7,"fromPlayerId":5,"marchStatus":1},{"marchId":8,"fromPlayerId":5,"marchStatus":8}]}""")!);
        // An empty string in place of the array must neither throw nor clear the four marches
        // already known.
        Rallies.getRallyMarchListOK(JSONParse.ParseStatic("""{"marches":""}""")!);
        Assert.Equal("1:5 3:6 5:5 8:5", string.Join(' ', RallyBossMarchController.instance.getMarchDic().Values.Select(march => $"{march.marchId}:{march.fromPlayerId}")));
    }

    [Fact]
    public void MarchesOfTheWarComeEnciphered()
    {
        // Each line is enciphered by itself, so one bad line can be skipped without losing its
        // neighbours.
        string Line(int id, int player) => DESHelper.DESEnCodeBytes_AES(In(new PBMsgMarchInfo { marchId = id, fromPlayerId = player }));

        GameMain.Ava.NewLine([Line(1, 5), "no cipher", DESHelper.DESEnCodeBytes_AES("\xff\xff"u8), Line(2, Me), Line(3, 5)]);
        Assert.Equal([1, 3], AvaMarchController.instance.getMarchDic().Keys);
        // The setting's key starts with the player's id. At 0 new lines are ignored, while the two
        // marches already there remain.
        Settings.Set(Me + "_IsShowAVAMarch", 0);
        GameMain.Ava.NewLine([Line(4, 5)]);
        Assert.Equal(2, AvaMarchController.instance.getMarchDic().Count);
    }

    [Fact]
    public void MarchesUnderWayInTheWarAreFetched()
    {
        Server.Messages["ava.php"] = new PBMsgAVAMarchLineList
        {
            marchLineList = { new() { marchId = 1, fromPlayerId = 5, isWin = 3 }, new() { marchId = 2, fromPlayerId = Me }, new() { marchId = 1, fromPlayerId = 6, isWin = 1 } },
        };
        var map = new MapControllerAVAImp();
        map.showAVATileMarchLines(77);
        Settle();
        var asked = Server.Message<PBMsgReqAVA>("ava.php");
        // The request goes out with tile id 0, not with the 77 given to the method.
        Assert.Equal((3, 7, 0), (asked.cmd, asked.subcmd, asked.marchLine!.tileId));
        Assert.Equal("1:6:1", string.Join(' ', AvaMarchController.instance.getMarchDic().Values.Select(march => $"{march.marchId}:{march.fromPlayerId}:{march.isWin}")));
        map.newListcallback(null);
        // Server.Bytes replaces the whole answer, so the error has to be enciphered here. It must
        // open the default error dialog and leave the one known march in place, as the null list
        // before it does.
        Server.Bytes = System.Text.Encoding.ASCII.GetBytes(DESHelper.DESEnCodeBytes_AES(In(new PBMsgResponse { error_code = 7 })));
        map.showAVATileMarchLines(0);
        Settle();
        Assert.Equal((1, Datas.getArString("Error.err_default")), (AvaMarchController.instance.getMarchDic().Count, Dialog));
    }

    private static MarchVO Queued(int id, int type, int status)
    {
        var march = new MarchVO { marchId = id, marchType = type, marchStatus = status, startTime = Now - 10, endTime = Now + 50 };
        March.Instance.add2Queue(march, City);
        return march;
    }

    /// <summary>
    /// start and end are seconds relative to Now. The target 3,4 differs from the 9,9 in the seeds
    /// below, which shows whose data a march holds.
    /// </summary>
    private static PBMsgMarchInfo Own(int id, int type, int status, int start = 0, int end = 100) =>
        new() {
            marchId = id, fromPlayerId = Me, marchType = type, marchStatus = status,
            startTimeStamp = (int)Now + start, endTimeStamp = (int)Now + end, toX = 3, toY = 4,
            isWin = 1 };

    [Fact]
    public void ThePlayersOwnRallyMarchFollowsTheSocket()
    {
        var march = Queued(1, 21, 10);
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, Own(1, 21, 1));
        // The way back is reckoned as long as the way out: it ends at Now + 100, took 100 seconds,
        // and so returns at Now + 200.
        Assert.Equal((1, Now, Now + 100, Now + 200, true, false, 1),
            (march.marchStatus, march.startTime, march.endTime, march.returnUnixTime, march.showSpeedUp, march.showExtraButton, march.isWinner));
        Assert.EndsWith(" ( 3,4)", march.titleStr);
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, Own(1, 21, 11));      // turned half way: at once
        Assert.Equal(8, march.marchStatus);
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, Own(1, 21, 8, 5, 5));
        Assert.Equal(0, march.marchStatus);
        // Nothing is asserted after this: a push for a march that isn't queued just has to pass
        // without an exception.
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, Own(2, 21, 1));       // of another city
    }

    /// <summary>All marches are made anew from the player's state whenever he looks at another city.</summary>
    [Fact]
    public void WhatTheSocketToldStaysTrueInAnotherCity()
    {
        Grow($$$"""
            {"player":{"userId":{{{Me}}}},"outgoing_marches":{"c0":{"m1":{"marchId":1,"marchType":22,"marchStatus":1,"toXCoord":9,"toYCoord":9,
            "marchUnixTime":{{{Now - 90}}},"destinationUnixTime":{{{Now + 5}}},"returnUnixTime":{{{Now + 80}}} } } } }
            """);
        March.Instance.init(Seed);
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, Own(1, 22, Constant.MarchStatus.RALLYING));
        // Past the seed's arrival at Now + 5, so a rebuild from the seed alone would no longer
        // agree with the socket. The end at Now + 100 and the 3 expected below come from the push.
        GameMain.unixtime = Now + 10;
        March.Instance.init(Seed);
        var march = March.Instance.getMarch(1);
        Assert.Equal((Constant.MarchStatus.RALLYING, Now + 100, 3), (march?.marchStatus, march?.endTime, march?.toXCoord));
    }

    /// <summary>Nothing is told of the marches of a city that isn't in front: one may have arrived there, or left with the others.</summary>
    [Theory]
    [InlineData(22, Constant.MarchStatus.OUTBOUND, Constant.MarchStatus.WAITING_FOR_REPORT, Constant.MarchStatus.RALLYING)]
    [InlineData(22, Constant.MarchStatus.RALLYING, Constant.MarchStatus.CLIENT_RALLY_WAIT, Constant.MarchStatus.OUTBOUND)]
    [InlineData(21, Constant.MarchStatus.RALLY_WAITING, Constant.MarchStatus.CLIENT_RALLY_WAIT, Constant.MarchStatus.RETURNING)]     // it has fought already
    public void AMarchThatWentOnMeanwhileIsFoundAgain(int type, int last, int unknown, int now)
    {
        Grow($$$"""
            {"player":{"userId":{{{Me}}}},"outgoing_marches":{"c0":{"m1":{"marchId":1,"marchType":{{{type}}},"marchStatus":{{{last}}},"toXCoord":9,"toYCoord":9,
            "marchUnixTime":{{{Now - 90}}},"destinationUnixTime":{{{Now + 5}}},"returnUnixTime":{{{Now + 80}}} } } } }
            """);
        March.Instance.init(Seed);
        GameMain.unixtime = Now + 10;
        March.Instance.init(Seed);
        Assert.Equal(unknown, March.Instance.getMarch(1)?.marchStatus);
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, Own(1, type, now));
        // Single also proves that the push changed the existing march and did not add a second one
        // beside it.
        Assert.Equal(now, Assert.Single(March.Instance.getMarchListByFilter(null)).marchStatus);
    }

    [Fact]
    public void TroopsTurnBackWhenTheirBattleHasBeenSeen()
    {
        var march = Queued(1, 22, 5);
        (march.isFighting, march.fightingTime) = (true, (int)Now - 2);
        // The turn is held back while the battle is shown: two seconds after fightingTime the
        // status is still 5, and after four seconds it becomes 8 and the fight ends.
        Push(BattleInfoHandler.BATTLE_TYPE_MARCH, Own(1, 22, 8));
        March.Instance.checkRallyMarchBattleAnimStatus(march);
        Assert.Equal(5, march.marchStatus);
        GameMain.unixtime = Now + 2;
        March.Instance.checkRallyMarchBattleAnimStatus(march);
        Assert.Equal((8, false), (march.marchStatus, march.isFighting));
    }

    [Fact]
    public void RallyMarchesThatAreNotToldAnyMoreAreOver()
    {
        var (first, second, attack) = (Queued(1, 21, 1), Queued(2, 22, 1), Queued(3, 4, 1));
        // The answer names march 2 alone. March 1, of rally type 21, therefore ends with 0 and
        // march 2 takes the 6, but march 3 of type 4 is none of this list's business and keeps its
        // status.
        Rallies.getRallyMarchListOK(JSONParse.ParseStatic($$$"""{"marches":[{"marchId":2,"fromPlayerId":{{{Me}}},"marchType":22,"marchStatus":6}]}""")!);
        Assert.Equal((0, 6, 1), (first.marchStatus, second.marchStatus, attack.marchStatus));
    }
}
