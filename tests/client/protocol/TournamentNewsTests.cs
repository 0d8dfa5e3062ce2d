/*
 * Drives TournamentManager, which handles tiles, help, battle news and the rounds, and
 * PvPToumamentInfoData, the board with prizes, ranks and shared tiles. Both send to worldmap.php,
 * so the tests tell requests apart by the cmd and subcmd that Asked deciphers. Some tests answer
 * through the fake server, others hand a message straight to a callback. The constructor seeds
 * alliance 9, two of item 5, one troop and a reward interval of 60 seconds, and later numbers
 * build on these. Event times are offsets from Now, which stays fixed when a test moves the clock.
 */
using System.Text;

namespace Highmarch.Client.Tests;

/// <summary>The tournament: its board, its tiles and what its battles bring.</summary>
public sealed class TournamentNewsTests : NewsTest
{
    private const string Endpoint = "worldmap.php";

    private static TournamentManager Tournament => TournamentManager.getInstance();
    private static PvPToumamentInfoData Board => PvPToumamentInfoData.Instance;

    public TournamentNewsTests() => Grow("""{"player":{"allianceId":9},"items":{"i5":2},"worldmap":{"actId":"4","rewardInterval":60},"units":{"city1":{"unt3":1}}}""");

    /// <summary>
    /// Negative offsets lie in the past: Event(4, -5, 50) began five seconds ago and runs for
    /// another fifty.
    /// </summary>
    private static PBMsgWorldMapEvent Event(int id, int start, int end) => new() { actId = id, starttime = Now + start, endtime = Now + end };

    /// <summary>
    /// Turns the requests sent so far into one line, such as 3/2:p3/20 for cmd 3, subcmd 2, page 3
    /// of size 20. Optional fields appear only when the request set them, so an unexpected field
    /// fails a test just as a missing one does. The list is never emptied here; it grows through a
    /// test.
    /// </summary>
    private string Asked => string.Join(' ', Server.Asked.Where(request => request.Endpoint == Endpoint).Select(request =>
        PBMessage.FromBytes<PBMsgReqWorldMap>(Convert.FromBase64String(DESHelper.DESDeCode_AES(request.Fields["data"], "")))).Select(it =>
        $"{it.cmd}/{it.subcmd}" + (it.actIdSpecified ? $":act{it.actId}" : "") + (it.tileId.Count > 0 ? ":" + string.Join(',', it.tileId) : "")
        + (it.xcoordSpecified ? $":{it.xcoord},{it.ycoord}" : "") + (it.allianceIdSpecified ? $":a{it.allianceId}" : "") + (it.pageSpecified ? $":p{it.page}/{it.pageSize}" : "")));

    /// <summary>
    /// An empty expectation means that the call must send nothing, as with the kinds 4 and 3 that
    /// have no request. For tile type 69 the coordinates 11,21 go out as 10,20, while type 63 sends
    /// them unchanged.
    /// </summary>
    public static TheoryData<Action, string> Requests => new()
    {
        { () => Tournament.requestTroopRestoreCheck(), "2/5" },
        { () => Tournament.requestTroopRestoreAcquirement(), "2/9" },
        { () => Tournament.requestTileShare(7), "3/1:7" },
        { () => Tournament.requestTileGiveUp(7), "2/2:7" },
        { () => Tournament.requestTileBonus(69, 11, 21, null), "2/7:10,20" },
        { () => Tournament.requestTileBonus(63, 11, 21, null), "2/7:11,21" },
        { () => Tournament.requestTournamentBonusAcquirementForAlliance(), "2/8:a9" },
        { () => Tournament.requestTournamentBonusAcquirementForPlayer(), "2/11:a9" },
        { () => Board.RequestToumamentFinishInfo(false), "1/2:act4" },
        { () => Board.RequestWorldMapMarch(5), "2/1" },
        { () => Board.RequestDeleteAllianceSharedTile(new object[] { 3, 1 }), "3/4:3,1" },
        { () => Board.RequestSetAllianceOrderSharedTile(new[] { 3, 1 }), "3/5:3,1" },
        { () => Board.RequestDeletePlayerSharedTile(new[] { 3 }), "3/6:3" },
        { () => Board.RequestSetPlayerOrderSharedTile(new[] { 3 }), "3/7:3" },
        { () => Board.RequestSharedInfo(2, 3, 20), "3/2:p3/20" },
        { () => Board.RequestSharedInfo(4, 3, 20), "" },
        { () => Board.PopUpNoticePad(1), "3/3:p1/20" },
        { () => Board.PopUpNoticePad(2), "4/1:p1/20" },
        { () => Board.RequestRankInfo(2, 1, 20), "4/2:p1/20" },
        { () => Board.RequestRankInfo(3, 1, 20), "" },
    };

    [Theory, MemberData(nameof(Requests))]
    public void RequestsTellWhatTheyAreAbout(Action ask, string asked)
    {
        ask();
        Settle();
        Assert.Equal(asked, Asked);
    }

    /// <summary>
    /// shown is the tournament on the board and beside the finished one kept with it, where 0
    /// stands for none. When the answer has id 0, the finished one takes the main place and nothing
    /// stands beside it.
    /// </summary>
    [Theory]
    [InlineData(4, -5, "1/1", 4, 0)]            // it runs
    [InlineData(4, 5, "1/1 1/2:act4", 4, 3)]    // announced: the last one is kept beside it
    [InlineData(0, 0, "1/1 1/2:act4", 3, 0)]    // there is none: the last one is shown
    public void TheBoardShowsTheTournamentThatMattersMost(int id, int start, string asked, int shown, int beside)
    {
        Server.Messages[Endpoint] = Event(id, start, 50);
        Board.RequestToumamentInfo(false, false);
        // Waits until the first answer is in, but for three frames at most, because the board may
        // stay empty when there is no tournament.
        for (var i = 0; i < 3 && Board.m_tournamentInfo == null; i++) Stage.Step(0.02f);
        // Swapped only now, so that the first request gets the current event and the one after it
        // the finished one.
        Server.Messages[Endpoint] = Event(3, -90, -50);
        Board.OnFinishedToumamentInfoOK(asked.Contains("1/2", StringComparison.Ordinal) ? In(Event(3, -90, -50)) : null);
        Assert.Equal((shown, beside), (Board.m_tournamentInfo!.actId, Board.m_tournamentFinishInfo?.actId ?? 0));
        Settle();
        Assert.Equal(asked, Asked);
    }

    [Fact]
    public void WhileTheNextTournamentIsAskedForNothingCoversThePage()
    {
        // Ended 70 seconds ago, which is more than the 60 seconds of the reward interval, so the
        // next round is due.
        Board.OnToumamentInfoOK(In(Event(4, -900, -70)));
        Server.Messages[Endpoint] = Event(0, 0, 0);
        Tournament.FollowRounds();
        // Looks after each frame, since a block that is set and lifted again would go unseen after
        // Settle. The limit of 500 steps of 0.02 makes ten seconds of play.
        for (var frames = 0; frames < 500 && !Asked.Contains("1/2", StringComparison.Ordinal); frames++)
        {
            Stage.Step(0.02f);
            Assert.False(MenuMgr.Instance.netBlock);
        }
        Assert.Equal("1/1 1/2:act4", Asked);
    }

    /// <summary>Who plays on into the next tournament fights in it.</summary>
    [Theory]
    [InlineData(-70, "1/1")]
    [InlineData(-50, "")]       // prizes are still given
    public void TheNextTournamentIsAskedForWhenOneIsOver(int end, string asked)
    {
        Board.OnToumamentInfoOK(In(Event(4, -900, end)));
        // Called three times on purpose: a request that is already under way must not be sent
        // again.
        for (var i = 0; i < 3; i++) Tournament.FollowRounds();
        Settle();
        Assert.Equal(asked, Asked);
    }

    [Fact]
    public void RewardsStandInRows()
    {
        var told = Event(4, -5, 50);
        // Given out of order on purpose. Rows are sorted by min and numbered from 1, and the two
        // entries for place 1 become one row with 2 + 3 = 5 of item 7.
        told.rewards.AddRange([
            new() { min = 10, max = 20, itemId = 3, num = 1 }, new() { min = 1, max = 1, itemId = 7, num = 2 },
            new() { min = 1, max = 1, itemId = 7, num = 3 }, new() { min = 2, max = 9, itemId = 9, num = 1 }]);
        Board.OnToumamentInfoOK(In(told));
        Assert.Equal("ToumamentInfoOK", Told);
        Assert.Equal([("7", "5", 1), ("9", "1", 2), ("3", "1", 3)],
            Board.itemDataList.Select(row => (row.m_bonus.Keys.Single(), _Global.GetString(row.m_bonus.First().Value), row.index)));
        // Gives the end of the range that starts at the number; 30 starts none and comes back as
        // it is.
        Assert.Equal((1, 9, 20, 30), (Board.FindMaxByMin(1), Board.FindMaxByMin(2), Board.FindMaxByMin(10), Board.FindMaxByMin(30)));
        Board.indexOfSelectTabForToumament = 1;
        // The event fills rewards but not playerRewards, and tab 1 has no rows then.
        Board.UpdateActivityInfoData();
        Assert.Empty(Board.itemDataList);
    }

    /// <summary>
    /// Pages have 20 places, so page 2 starts at 21. The player's row is added at the end unless
    /// the page already holds his place, and position 0 adds none.
    /// </summary>
    [Theory]
    [InlineData(true, 22, "21.Oak:9=2 22.Elm:8=2")]         // his place is on this page
    [InlineData(true, 7, "21.Oak:9=2 22.Elm:8=2 7.Home:4=5")]
    [InlineData(false, 30, "21.Bo:Oak=1 22.Al:Elm=1 30.Me:Home=1")]
    [InlineData(false, 0, "21.Bo:Oak=1 22.Al:Elm=1")]
    public void ThePlayersOwnPlaceIsAlwaysShown(bool alliances, int position, string rows)
    {
        Datas.Instance.setTvuid(345);
        Grow("""{"player":{"allianceId":4},"players":{"u345":{"n":"Me"}},"allianceDiplomacies":{"allianceName":"Home"}}""");
        var told = Event(4, -5, 50);
        // The ranges overlap, and a place gets the sum of those it lies in: place 7 gets 3 + 2 =
        // 5, places 21 and 22 get 2. Players are paid from playerRewards instead, which gives 1.
        told.rewards.AddRange([new() { min = 1, max = 20, itemId = 7, num = 3 }, new() { min = 1, max = 50, itemId = 7, num = 2 }]);
        told.playerRewards.Add(new() { min = 1, max = 50, itemId = 7, num = 1 });
        Board.OnToumamentInfoOK(In(told));
        Board.OnRankInfoAllianOK(In(new PBMsgLeaderboard
        {
            total = 41, position = position, score = 60, status = 1,
            data = { new() { displayName = "Bo", allianceName = "Oak", allianceId = 9 }, new() { displayName = "Al", allianceName = "Elm", allianceId = 8 } },
        }));
        Assert.Equal(rows, string.Join(' ', Board.GetRankRows(alliances, 2).Select(row =>
            $"{row.r_position}.{row.r_Name}:{(alliances ? Text(row.r_AllianceIdOfPlayer) : row.r_AllianceOfPlayer)}={_Global.GetString(row.m_bonus["7"])}")));
        // 41 places at 20 a page need a third page for the last one.
        Assert.Equal(3, Board.rankTotalPage);
        // Event 5 carries no rewards, so the amounts checked at the end can only come from the
        // finished tournament.
        Board.OnToumamentInfoOK(In(Event(5, 9, 50)));       // announced: the ranks are those of the last one
        Board.OnFinishedToumamentInfoOK(In(told));
        Assert.Equal(alliances ? "2" : "1", _Global.GetString(Board.GetRankRows(alliances, 2)[0].m_bonus["7"]));
    }

    [Fact]
    public void WithoutATournamentTilesAreNotShared()
    {
        // A finished tournament with id 0 counts as none, and the three requests below must then
        // stay unsent.
        Board.OnFinishedToumamentInfoOK(In(Event(0, 0, 0)));
        Board.RequestSharedInfo(3, 1, 20);
        Board.RequestAbandonTileByTileId(4);
        Board.RequestDeletePlayerSharedTile(new[] { 1 });
        Settle();
        Assert.Equal("", Asked);
    }

    [Fact]
    public void AnItemForAnAllysMarchIsUsedUp()
    {
        var helped = 0;
        Server.Messages[Endpoint] = new PBMsgWorldMapSpeedUp { etaTimestamp = 77 };
        // The item request takes only the item and the two callbacks; city 8 and march 3 are
        // remembered from here, so this call has to come first.
        Tournament.setAllianceHelpCityMarch(8, 3);
        Tournament.requestAllianceHelpItemUsing(5, _ => helped++, _ => helped--);
        Settle();
        Assert.Equal((1, 1, 77, "RefreshTheEndTimeOfMarchLine"), ((int)Has(5), helped, Tournament.theNewEndTime, Told));
        var asked = Server.Message<PBMsgReqWorldMap>(Endpoint);
        Assert.Equal((8, 3), (asked.toCityId, asked.toMarchId));
        // Even an empty answer uses up the item and calls back, but there is no new end time to
        // tell.
        Tournament.onNotifyServerOK_AllianceHelpDone(null);
        Assert.Equal((0, 2, ""), ((int)Has(5), helped, Told));
        // An error without a code opens the default dialog and calls the error callback, which
        // takes helped from 2 to 1.
        Tournament.onAllianceMarchHelpError(["no"]);
        Assert.Equal((1, Datas.getArString("Error.err_default")), (helped, Dialog));
        Tournament.onAllianceMarchHelpError(["no", Constant.ErrorCode.MarchIsSooner.ToString(System.Globalization.CultureInfo.InvariantCulture)]);
        Assert.Equal(1, helped);        // somebody else has hurried it: he can look again
    }

    /// <summary>On a slow line he looks at the march of another ally already.</summary>
    [Theory]
    [InlineData(3, "RefreshTheEndTimeOfMarchLine")]
    [InlineData(4, "")]
    public void HelpForOneMarchLeavesThePageOfAnotherOpen(int next, string told)
    {
        // The answer is held until line is completed, which makes room to look at another march in
        // between.
        var (helped, line) = ("", new TaskCompletionSource());
        Server.Messages[Endpoint] = new PBMsgWorldMapSpeedUp { etaTimestamp = 77 };
        Server.Line = line.Task;
        Tournament.setAllianceHelpCityMarch(8, 3);
        Tournament.requestAllianceHelpItemUsing(5, _ => helped += "first ", _ => { });
        Tournament.setAllianceHelpCityMarch(8, next);
        line.SetResult();
        Settle();
        // The first callback runs in both cases, as that help was really given. The refresh is
        // told only if the march looked at is still the one that was helped.
        Assert.Equal(("first ", told), (helped, Told));
    }

    [Fact]
    public void TroopsAndThingsComeToThePlayer()
    {
        Tournament.onNotifyServerOK_TroopRestoreCheck(null);
        Assert.Null(About<string>("WorldMapTroopRestoreOK"));
        // Troops are told as unit_number, so four of unit 3 become 3_4.
        Tournament.onNotifyServerOK_TroopRestoreCheck(In(new PBMsgWorldMapUserStatus { data = { new() { unitId = 3, num = 4 } } }));
        Assert.Equal("3_4", About<string>("WorldMapTroopRestoreOK"));
        Tournament.onNotifyServerOK_TroopRestoreAcquire(In(new PBMsgWorldMapReturnTroop { cityInfo = { new() { cityId = 1, troop = { new() { unitId = 3, num = 9 } } } } }));
        // Restored troops are added to those at home: the seed has 1, and 9 come back.
        Assert.Equal((10, "3_9"), (_Global.INT32(Seed.At("units", "city1", "unt3")), About<string>("WorldMapTroopRestoreOK")));
        // The same item stands twice in one answer and both entries must count: 2 + 2 + 3 = 7.
        Tournament.onNotifyServerOK_TournamentBonusAcquireForPlayer(In(new PBMsgWorldMapReward { itemInfo = { new() { itemId = 5, num = 2 }, new() { itemId = 5, num = 3 } } }));
        Assert.Equal(7, Has(5));
    }

    [Fact]
    public void TilesTellWhetherTheyAreShared()
    {
        var heard = "";
        Server.Messages[Endpoint] = new PBMsgWorldMapTileStatus { occupiedTime = 44, totalMight = 900 };
        Tournament.requestTileBonus(61, 1, 1, (shared, might, left) => heard += $"{shared}:{might}:{left} ");
        Settle();
        // Of the two share results only one reaches the callback. It carries no might, which is
        // then given as -1, and the occupied time of 44 stays as it was.
        Tournament.onNotifyServerOK_TileShareResult([]);        // refused
        Tournament.onNotifyServerOK_TileShareResult(null);
        Assert.Equal(("0:900:0 1:-1:0 ", 44L), (heard, Tournament.TileOccupiedTime));
    }

    /// <summary>On a slow line he looks at the next tile already when the answers about the first one come.</summary>
    [Fact]
    public void AnAnswerAboutATileIsNotHeardByTheNextOne()
    {
        var (heard, line) = ("", new TaskCompletionSource());
        Server.Messages[Endpoint] = new PBMsgWorldMapTileStatus { totalMight = 900 };
        Server.Line = line.Task;
        Look("first");
        Tournament.requestTileShare(5);
        Look("next");
        line.SetResult();
        Settle();
        // Three answers arrive, but just one text is heard: neither the first tile's status nor
        // the result of sharing it may reach the callback of the next tile.
        Assert.Equal("next 0", heard);

        void Look(string tile) => Tournament.requestTileBonus(61, 1, 1, (shared, _, _) => heard += $"{tile} {shared}");
    }

    [Fact]
    public void BlowsCountOnlyWhileTheTournamentIsWatched()
    {
        void Push(long health) =>
            new BattleInfoHandler().Handle(In(new battleInfo { type = 0, msg = In(new PBMsgWorldMapSocket { tileId = 6, maxHP = 400, curHP = health, tileType = 63 }) }));

        // Both conditions are tried one after the other: first nobody is watching, then somebody
        // is but no tournament is known. Either way the tile has no stage, which reads as -1.
        Push(400);
        Tournament.setAcceptSocketData(true);
        Push(400);
        Assert.Equal(-1, Tournament.getTileDamageStage(6));
        Board.OnToumamentInfoOK(In(Event(4, -5, 50)));
        Push(400);
        Assert.Equal(0, Tournament.getTileDamageStage(6));
        // 101 of 400 is just over a quarter of the health, which still belongs to stage 2.
        Push(101);
        Assert.Equal(2, Tournament.getTileDamageStage(6));
        // The very second of the end: the blow no longer counts and the tournament is no longer
        // started, but it stays turned on for the 60 seconds of rewards, until Now + 110.
        GameMain.unixtime = Now + 50;
        Push(1);
        Assert.Equal((2, true, false), (Tournament.getTileDamageStage(6), Tournament.isTournamentTurnedOn(), Tournament.isTournamentStarted()));
        GameMain.unixtime = Now + 111;
        Assert.False(Tournament.isTournamentTurnedOn());
    }

    [Fact]
    public void EachBattleIsToldOnce()
    {
        // The name travels as Base64, whose alphabet has no underscore, so it can't break the
        // fields that underscores separate.
        var name = Convert.ToBase64String(Encoding.UTF8.GetBytes("Bö"));
        // Two readable messages, a torn one and one with letters where numbers belong. The bad
        // ones are acknowledged too, which gives four times 2/6 besides the single 2/4 for the
        // end.
        Grow($$$"""{"worldmap":{"actId":4,"pop":0,"finished":1,"msg":["0_1_8_5_40_41_{{{name}}}_61_1_3_0","0_1_3_0_40_41_x_61_1_3_0_7_2","torn","0_1_x_0_4_4_x_x_x_x_0"]}}""");
        Tournament.analyzeSeed();
        // The same seed is read again, and nothing may be sent a second time.
        Tournament.analyzeSeed();
        Settle();
        Assert.Equal("2/4 2/6 2/6 2/6 2/6", Asked);
        Assert.True(Tournament.ActivitySituationChanged);
        // The next one: it runs for a while before it ends.
        foreach (var (finished, ends) in ((int, int)[])[(0, 1), (1, 2), (1, 2)])
        {
            Grow($$$"""{"worldmap":{"actId":5,"pop":0,"finished":{{{finished}}}}}""");
            Tournament.analyzeSeed();
            Settle();
            // Tournament 4 has accounted for one 2/4. While 5 runs the count stays at 1, its end
            // makes it 2, and reading that end again adds nothing.
            Assert.Equal(ends, Asked.Split(' ').Count(asked => asked == "2/4"));
        }
    }

    [Fact]
    public void WhatIsAcknowledgedKeepsNobodyWaiting()
    {
        // Only the tournament's endpoint fails. The player did not ask for these requests, so
        // their loss must bring neither a block nor a dialog.
        Server.Answer = endpoint => endpoint == Endpoint ? FakeServer.Fails : """{"ok":true}""";
        Grow("""{"worldmap":{"actId":4,"pop":0,"finished":1,"msg":["0_1_3_0_40_41_x_61_1_3_0_7_2"]}}""");
        Tournament.analyzeSeed();
        Assert.False(MenuMgr.Instance.netBlock);
        Settle();
        Assert.Equal("", Dialog);
        // What was lost goes again, but not each second.
        Server.Answer = _ => """{"ok":true}""";
        // After one second nothing is repeated; after 61 both requests go again and succeed this
        // time, so at 200 there is nothing left to send.
        foreach (var (later, asked) in ((int, string)[])[(1, "2/4 2/6"), (61, "2/4 2/6 2/4 2/6"), (200, "2/4 2/6 2/4 2/6")])
        {
            GameMain.unixtime = Now + later;
            Tournament.analyzeSeed();
            Settle();
            Assert.Equal(asked, Asked);
        }
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(5, 6, true)]
    [InlineData(11, 1, true)]
    [InlineData(3, 1, false)]       // a scout
    [InlineData(4, 8, false)]       // on its way home
    public void SomeMarchesCanBeHelped(int type, int status, bool can) =>
        Assert.Equal(can, new PBMsgWorldMapMarch.MarchList { marchType = type, status = status }.CanBeHelped);

    /// <summary>
    /// The share of the way covered, kept between 0 and 1: 300 of 600 seconds give 0.5, and a time
    /// before the start gives 0 instead of a negative number.
    /// </summary>
    [Theory]
    [InlineData(1300, 0.5)]
    [InlineData(900, 0)]
    [InlineData(1600, 1)]
    public void HowFarAMarchIsThatWantsHelp(long now, double part) => Assert.Equal(part, new PBMsgWorldMapMarch.MarchList { startTime = 1000, endTime = 1600 }.Progress(now));

    [Fact]
    public void SharedTilesStandInPages()
    {
        // Even with nothing shared there is one page, so the page display never shows zero here;
        // 41 tiles need a third page.
        Assert.Equal([1, 1, 3], new[] { 0, 20, 41 }.Select(total => new PBMsgWorldMapShare { total = total }.Pages(20)));
        // Has no userId, so nobody holds the tile and the names that were sent give way to the
        // text for none.
        var free = new PBMsgWorldMapShare.Item { userName = "x", allianceName = "y", status = 3 };
        Assert.Equal((Datas.getArString("Common.None"), Datas.getArString("Common.None"), true), (free.Holder, free.HoldersAlliance, free.CanBeDeleted));
        Assert.Equal(("x", false), new PBMsgWorldMapShare.Item { userId = 1, userName = "x", status = 5 } is var held ? (held.Holder, held.CanBeDeleted) : default);
    }

    /// <summary>
    /// Shows the two largest units that aren't zero, so 86460 skips the hours and gives 1d1m. If
    /// fewer than two are left, the seconds are written even as zero: 86400 gives 1d0s.
    /// </summary>
    [Theory]
    [InlineData(90061, "1d1h")]
    [InlineData(3661, "1h1m")]
    [InlineData(61, "1m1s")]
    [InlineData(86400, "1d0s")]
    [InlineData(86460, "1d1m")]
    [InlineData(0, "0s")]
    public void ShortTimes(long seconds, string text) => Assert.Equal(text, TournamentManager.getTimeFormat2Digits(seconds));
}
