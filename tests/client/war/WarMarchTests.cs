/*
 * Tests how the war's manager moves marches from state to state, and the orders, rallies and log
 * around them. The constructor makes player 7 known, then lets the server tell the event and the
 * player's seed, so that each test starts in the middle of a running battle. Tests add marches
 * with the March and Rally helpers, set the clock against Now, and call Update and Settle to let
 * time and answers take effect. What was asked is counted from the requests that the server has
 * kept.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client.Tests;

/// <summary>Marches on the field go through their states by the clock, and ask the server where it decides.</summary>
public sealed class WarMarchTests : NewsTest
{
    private const int Me = 7;

    private static AvaManager War => GameMain.Ava;

    public WarMarchTests()
    {
        Datas.Instance.setTvuid(Me);
        Grow("""{"player":{"userId":7,"allianceId":191,"worldId":1},"hasAvAReward":false}""");
        Server.Messages["ava.php"] = new PBMsgAVAEvent {
            actId = 12, prepareTime = Now - 300, matchTime = Now - 200, startTime = Now - 100,
            frozenTime = Now - 50, endTime = Now + 3600, rewardTime = Now + 4200 };
        War.Event.RequestAvaEvent();
        Settle();
        Server.Messages["ava.php"] = new PBMsgAVASeed { userId = Me, allianceId = 191, tileId = 81, rallyDetailDisplayLimit = 3 };
        War.Seed.ConnectedAvaSeed();
        Settle();
        // Both answers of the setup have been read by now; a test that needs one from ava.php sets
        // its own.
        Server.Messages["ava.php"] = null;
    }

    /// <summary>
    /// Arrival and return fall on the same second, so one helper serves marches in both directions.
    /// With the default eta of 10 and a way of 20 seconds, a march is half way at Now, and it
    /// carries 30 + 4 = 34 troops.
    /// </summary>
    private static PBMsgAVAMarchList.MarchInfo March(int id, int type, int status, int eta = 10) => new()
    {
        marchId = id, activityid = 12, fromPlayerId = Me, marchType = type, marchStatus = status, destinationEta = (int)Now + eta, returnEta = (int)Now + eta, oneWaySecond = 20,
        toTileType = TileType.TILE_TYPE_AVA_WONDER, toXCoord = 38, toYCoord = 41, returnunit = { new() { unitId = 5, count = 30 }, new() { unitId = 2, count = 4 } },
    };

    /// <summary>How often a command was asked.</summary>
    private int Asked(int cmd, int subcmd) => Server.Asked.Where(request => request.Endpoint == "ava.php")
        .Select(request => PBMessage.FromBytes<PBMsgReqAVA>(Convert.FromBase64String(DESHelper.DESDeCode_AES(request.Fields["data"], ""))))
        .Count(asked => (asked.cmd, asked.subcmd) == (cmd, subcmd));

    /// <summary>
    /// Settles after the update, so that an answer to what Update asked has come before the next
    /// second begins.
    /// </summary>
    private void At(long second)
    {
        GameMain.unixtime = Now + second;
        War.March.Update();
        Settle();
    }

    [Theory]
    [InlineData(AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND, "7 7 7", 1)]
    [InlineData(AvaMarchType.RALLYATTACK, AvaMarchStatus.OUTBOUND, "7 7 7", 0)]
    [InlineData(AvaMarchType.REINFORCE, AvaMarchStatus.OUTBOUND, "1 1 1", 3)]
    [InlineData(AvaMarchType.SCOUT, AvaMarchStatus.OUTBOUND, "- - -", 0)]
    [InlineData(AvaMarchType.RALLYREINFORCE, AvaMarchStatus.OUTBOUND, "- - -", 0)]
    [InlineData(AvaMarchType.ATTACK, AvaMarchStatus.RETURNING, "- - -", 0)]
    [InlineData(AvaMarchType.REINFORCE, AvaMarchStatus.RETURNING, "- - -", 0)]
    [InlineData(AvaMarchType.SCOUT, AvaMarchStatus.RETURNING, "5 5 5", 0)]
    [InlineData(AvaMarchType.ATTACK, AvaMarchStatus.DEFENDING, "2 2 2", 0)]
    public void WhatFollowsAnArrival(int type, int status, string then, int asked)
    {
        War.March.AddMarch(March(1, type, status));
        At(9);
        // One second before the arrival nothing has changed yet: 10 - 9 = 1 second is left, and a
        // defending march counts no time at all.
        Assert.Equal((status, status == AvaMarchStatus.DEFENDING ? 0 : 1), (War.March.MarchList[0].Status, War.March.MarchList[0].LeftTime));
        var seen = new List<string>();
        for (var second = 10; second < 13; second++)
        {
            At(second);
            // The status is written as its number, and "-" means that the march has left the list.
            // "7 7 7" is thus an attack that waits for its report in all three seconds, 10 to 12.
            seen.Add(War.March.MarchList.FirstOrDefault()?.Status.ToString(System.Globalization.CultureInfo.InvariantCulture) ?? "-");
        }
        // With no answer prepared, a reinforcement asks in each of the three seconds, while an
        // attack asks once and goes on waiting.
        Assert.Equal((then, asked), (string.Join(' ', seen), Asked(3, 3)));
    }

    /// <summary>
    /// Each row holds an order, the whole message it must send as hex, and the notice told
    /// afterwards. The request for heroes tells nothing.
    /// </summary>
    public static TheoryData<System.Action, string, string> Orders => new()
    {
        { () => War.March.RequestHeroList(), "08031008", "" },
        { () => new MapControllerAVAImp().reqShareTile(81), "0807100152020851", "toast_start" },
        { () => War.TileShare.SetOrder(AvaTileShare.SubCommand.Alliance, [81, 82]), "08071005320408510852", Constant.Notice.AvaCoopReorderTilesOK },
        { () => War.TileShare.SetOrder(AvaTileShare.SubCommand.Player, [81]), "0807100732020851", Constant.Notice.AvaCoopReorderTilesOK },
        { () => War.TileShare.AbandonTile(81), "0807100862020851", Constant.Notice.AvaAbandonTileOK },
    };

    /// <summary>Their answer holds nothing to read; that it came is enough.</summary>
    [Theory]
    [MemberData(nameof(Orders))]
    public void OrdersAreSentWithTheirTilesAndToldWhenTheyAreObeyed(System.Action order, string sent, string told)
    {
        // Read once beforehand, so that what the setup told is not taken for the order's own
        // notice.
        _ = Told;
        order();
        // The order is out but unanswered, so nothing may be told yet; the notice is expected only
        // after Settle.
        Assert.Equal("", Told);
        Settle();
        Assert.Equal((sent, told), (Convert.ToHexString(Server.Message<PBMsgReqAVA>("ava.php").ToBytes()), Told));
    }

    /// <summary>He reads it before he has chosen knight, heroes and troops. Scouts count for none.</summary>
    [Theory]
    [InlineData(AvaMarchType.SCOUT, true)]
    [InlineData(AvaMarchType.ATTACK, false)]
    public void NoArmyIsPutTogetherThatCantLeave(int type, bool can)
    {
        War.March.AddMarch(March(1, type, AvaMarchStatus.OUTBOUND));
        // One attack on its way takes the place that a new army needs. CheckFree then returns
        // false and also shows the error itself.
        Assert.Equal(can, War.March.CheckFree());
        Assert.Equal(!can, ErrorMgr.Instance.IsShow());
    }

    [Fact]
    public void TheAnswerTakesThePlaceOfWhatWasKnown()
    {
        var march = War.March.AddMarch(March(1, AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND))!;
        // 10 of the 20 seconds are left, which makes half the way.
        Assert.Equal(0.5f, march.Progress);
        // The march is written as one message type and read as another, which works only while
        // both number their fields alike.
        Server.Messages["ava.php"] = new PBMsgAVAMarch {
            marchinfo = PBMessage.FromBytes<PBMsgAVAMarch.MarchInfo>(March(1, AvaMarchType.ATTACK, AvaMarchStatus.DEFENDING).ToBytes()) };
        for (var second = 10; second < 14; second++) At(second);
        // Read from the object that was added at the start: the answer must fill it and not put
        // another in its place. Four seconds pass, but after the first answer nothing more is
        // asked.
        Assert.Equal((AvaMarchStatus.DEFENDING, 34, 1), (march.Status, march.GetReturnUnitCount, Asked(3, 3)));
        Assert.Contains("38", march.GetStatusString(true), StringComparison.Ordinal);
    }

    [Fact]
    public void AFailureIsNoDialogAndNotRepeatedAtOnce()
    {
        War.March.AddMarch(March(1, AvaMarchType.REINFORCE, AvaMarchStatus.OUTBOUND));
        Server.Bytes = System.Text.Encoding.ASCII.GetBytes(DESHelper.DESEnCodeBytes_AES(In(new PBMsgResponse { error_code = 7 })));
        for (var second = 10; second < 16; second++) At(second);
        // Six seconds, 10 to 15, bring only two requests, so a refusal makes the manager pause
        // before it tries again.
        Assert.Equal(("", 2), (Dialog, Asked(3, 3)));
    }

    [Fact]
    public void OneOfManyThatEndsCostsNoOtherItsSecond()
    {
        for (var id = 1; id <= 3; id++) War.March.AddMarch(March(id, AvaMarchType.SCOUT, AvaMarchStatus.OUTBOUND));
        // The attack stands between scouts and a rally that all leave the list in the same update,
        // so a loop that skips a neighbour when it removes one would miss it.
        War.March.AddMarch(March(4, AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND));
        War.March.AddMarch(March(5, AvaMarchType.RALLY, AvaMarchStatus.OUTBOUND));
        At(10);
        Assert.Equal((4, AvaMarchStatus.WAITING_FOR_REPORT), (Assert.Single(War.March.MarchList).MarchId, War.March.MarchList[0].Status));
        // Marches 1, 2, 3 and 5 are gone, but their removal is told once for all.
        Assert.Single(Told.Split(' '), "AvaMarchRemoved");
    }

    /// <summary>
    /// The first of the members gets role 1, so the starter has to be named first. Each member
    /// brings 10 troops and arrives at Now + 30; the rally leaves at Now + 240.
    /// </summary>
    private static PBMsgAVAMarchList.MarchInfo Rally(int starter, params int[] members)
    {
        var rally = March(9, AvaMarchType.RALLYATTACK, AvaMarchStatus.RALLYING);
        (rally.fromPlayerId, rally.rallyAttackInfo) = (starter, new() { rallyNumber = 10, leaveTime = (int)Now + 240 });
        rally.rallyAttackInfo.rallyPlayerList.AddRange(members.Select((player, place) => new PBMsgAVAMarchList.RallyPlayerInfo
        {
            playerId = player, playerName = "R" + player, role = place == 0 ? 1 : 2, marchId = player * 100,
            arrivalTime = (int)Now + 30, unitlist = { new() { unitId = 5, count = 10 } },
        }));
        return rally;
    }

    [Theory]
    [InlineData(1, new[] { 1, 2, 3, 4, 7 }, "1 7 2", false)]
    [InlineData(1, new[] { 1, 7, 3 }, "1 7 3", false)]
    [InlineData(7, new[] { 7, 2, 3, 4 }, "7 2 3", true)]
    public void APlayerFindsHimselfInARally(int starter, int[] members, string shown, bool own)
    {
        War.March.AddMarch(Rally(starter, members));
        War.RallyShare.RefreshRallyList();
        War.RallyShare.RefreshRallyDetailInfo(9);
        var (row, detail) = (Assert.Single(War.RallyShare.Summary), War.RallyShare.CurrentDetail!);
        Assert.Equal((members.Length, 10 * members.Length, 10), (row.CurMarchSlotCnt, row.TroopCount, row.MaxMarchSlotCnt));
        // The detail shows three players, the limit given with the seed: the starter, then the
        // player himself, then others in their order. Members 1, 2, 3, 4, 7 become "1 7 2", while
        // the count still says five.
        Assert.Equal((shown, members.Length, own, !own),
            (string.Join(' ', detail.Players.Select(member => member.PlayerId)), detail.CurMarchSlotCnt, detail.IsStartedByMe, detail.IsSupportedByMe));
        // A rally of somebody else is not among the player's own marches until his troops have
        // arrived, 30 seconds later.
        Assert.Equal(own ? 1 : 0, War.March.GetMyMarchList().Count);
        GameMain.unixtime = Now + 30;
        Assert.Single(War.March.GetMyMarchList());
        // An army on its way home is no longer a rally to look at, so its detail is emptied.
        War.March.MarchList[0].Status = AvaMarchStatus.RETURNING;
        War.RallyShare.RefreshRallyDetailInfo(9);
        Assert.Null(War.RallyShare.CurrentDetail);
    }

    /// <summary>On a slow line he could send them twice, and would read that they are not there.</summary>
    [Fact]
    public void WhoHasBeenSentIsNotChosenAgainBeforeTheAnswerComes()
    {
        War.Units.OnGetAvaUnitsOk(new() { knights = { new() { knightId = 4 }, new() { knightId = 5 } }, units = { new() { unitId = 5, num = 100 } } });
        var line = new TaskCompletionSource();
        Server.Line = line.Task;
        War.March.RequestMarch(new() { marchType = AvaMarchType.ATTACK, knightid = 4, unitlist = { new() { unitId = 5, count = 70 } } });
        // The answer is still held back, yet 100 - 70 = 30 troops and only knight 5 can be chosen.
        Assert.Equal((30L, 5), (War.Units.TroopList.Single().owned, War.Units.GetMarchGeneralList().Single().knightId));
        // The second scout for tile 1 is dropped, which leaves two scouts and the attack: three
        // requests.
        foreach (var tile in (int[])[1, 1, 2]) War.March.RequestMarch(new() { marchType = AvaMarchType.SCOUT, toXCoord = tile });
        line.SetResult();
        Settle();
        Assert.Equal(3, Asked(3, 1));       // nobody scouts a tile twice, but another one meanwhile
    }

    [Fact]
    public void BeforeAndAfterTheBattleNobodyMarchesAndThePlayerReadsWhy()
    {
        // This is endTime to the second, so the battle counts as over from that second on. The
        // event has to be updated before the marches are asked for, or it would still hold its
        // former state.
        GameMain.unixtime = Now + 3600;
        War.Event.Update();
        War.March.RequestMarchList();
        War.March.RequestMarch(new() { marchType = AvaMarchType.ATTACK });
        Settle();
        Assert.Equal((0, 0, War.Event.GetLeftTimeTips()), (Asked(3, 1), Asked(3, 2), Dialog));
    }

    /// <summary>
    /// The second field is the event. A name with "&lt;" gets a zero-width space behind it, so that
    /// it is not read as a tag, and a line of unknown kind 9 is shown as it came.
    /// </summary>
    [Theory]
    [InlineData("4#12#1700000000##7#Rowan#1#71#38#41##1#1250####8:300,7:1250#7#712", "Rowan", true, 712)]
    [InlineData("4#12#1700000000##8#Mar<b>#2#71#38#41##0#5####7:1#7#712", "Mar<\u200Bb>", false, 712)]
    [InlineData("3#12#1700000000##7#Rowan#1#71#38#41#119", ">1<", true, 0)]
    [InlineData("7#12#1700000000##8#Marwen#1#71#38#41####7#Rowan#1", "Marwen", true, 0)]
    [InlineData("1#12#1700000000#Oak", "Oak", false, 0)]
    [InlineData("9#12#1700000000#new", "9#12#1700000000#new", false, 0)]
    public void ALineOfTheLogTellsWhoDidWhat(string line, string part, bool mine, int report)
    {
        Datas.Instance.setWorldid(1);
        var log = new AvaActivityLogDataItem(line);
        Assert.Contains(part, log.ColoredString, StringComparison.Ordinal);
        Assert.Equal((mine, report, 12), (AvaActivityLog.IsMine(log), log.reportId, log.EventId));
    }

    [Fact]
    public void TheLogWaitsForItsWarAndOutlivesARestart()
    {
        void Push(string line) => War.ReceiveSocketMsg(In(new PBMsgAVASocket { messagetype = 14, result = { new() { key = "activityLog", value = line } } }));
        var folder = Path.GetDirectoryName(AvaActivityLog.DataFilePath)!;
        try
        {
            // Belongs to event 13 while event 12 is running, so it must not show up among the
            // lines below.
            Push("1#13#1700000009#Next");
            Push("1#12#1700000005#Second");
            Push("4#12#1700000005#too short");
            // Comes last but has the earliest time, so the log has to order its lines by time and
            // not by arrival.
            Push("1#12#1700000001#First");
            War.ActivityLog.Update();
            Push("1#12#1700000007#Third");
            War.ActivityLog.Update();
            Assert.Equal("First Second Third", Lines());
            War.ActivityLog.Clear();
            // Clear has emptied the log in memory but not the file. Cutting "#Third" leaves a line
            // with too few fields, which Init must pass over while it reads the other two.
            File.WriteAllText(AvaActivityLog.DataFilePath, File.ReadAllText(AvaActivityLog.DataFilePath).Replace("#Third", "", StringComparison.Ordinal));
            War.ActivityLog.Init();
            Assert.Equal("First Second", Lines());
        }
        finally
        {
            // The log is a real file, so its folder is removed even after a failure; otherwise the
            // next run would read these lines.
            Directory.Delete(folder, true);
        }

        // Takes the fourth field of each raw line, which holds the word that names it here.
        static string Lines() => string.Join(' ', War.ActivityLog.Data.Select(log => log.RawData.Split('#')[3]));
    }
}
