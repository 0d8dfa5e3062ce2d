using static Highmarch.Rules.Constant;

namespace Highmarch.Client.Tests;

/// <summary>The war room: rallies that can be joined, tiles that are shared, and the log.</summary>
public sealed class WarRoomTests : NetTest
{
    private const int Me = 1, Ally = 8, OtherAlly = 9;

    private AvaCoopMenu menu = null!;

    public WarRoomTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        SampleWar.Begin(1200);
    }

    private void Open(bool rallies)
    {
        MenuMgr.Instance.PushMenu("AvaCoopMenu", rallies, "trans_immediate");
        menu = (AvaCoopMenu)MenuMgr.Instance.getMenu("AvaCoopMenu")!;
        Steps();
    }

    private void Steps()
    {
        for (var i = 0; i < 60; i++) Stage.Step(0.02f);
    }

    /// <summary>A rally that leaves in so many seconds and marches two minutes.</summary>
    private static void Rally(int starter, int leavesIn, int room, params int[] others)
    {
        var now = (int)GameMain.unixtime;
        var march = new PBMsgAVAMarchList.MarchInfo
        {
            marchId = 31, marchType = AvaMarchType.RALLYATTACK, marchStatus = AvaMarchStatus.RALLYING,
            fromPlayerId = starter, fromPlayerName = "<b>Marwen", fromXCoord = 28, fromYCoord = 22, toXCoord = 38,
            toYCoord = 41,
            toTileType = TileType.TILE_TYPE_AVA_WONDER, marchTimestamp = now - 60, oneWaySecond = 120,
            destinationEta = now + leavesIn + 120,
            rallyAttackInfo = new() { rallyNumber = room, leaveTime = now + leavesIn },
        };
        foreach (var player in others.Prepend(starter))
            march.rallyAttackInfo.rallyPlayerList.Add(new() {
                role = player == starter ? 1 : 2, playerId = player, playerName = "R", arrivalTime = now + 30,
                marchId = player * 100, unitlist = { new() { unitId = 5, count = 100 } } });
        GameMain.Ava.March.AddMarch(march);
    }

    [Theory]
    [InlineData(Ally, 60, 10, new int[0], true, true, "Leaves in", 0.5f)]
    [InlineData(Ally, 0, 10, new int[0], true, true, "Leaves in", 1f)]
    [InlineData(Ally, -30, 10, new int[0], true, false, "Fights in", 0.25f)]
    [InlineData(Ally, 60, 2, new[] { OtherAlly }, true, false, "Leaves in", 0.5f)]
    [InlineData(Ally, 60, 10, new[] { OtherAlly, Me }, true, false, "Leaves in", 0.5f)]
    [InlineData(Me, 60, 10, new[] { OtherAlly }, false, false, "Leaves in", 0.5f)]
    public void WhoCanJoinARallyIsOfferedTo(int starter, int leavesIn, int room, int[] others, bool offered, bool can, string caption, float progress)
    {
        Rally(starter, leavesIn, room, others);
        Open(rallies: true);
        Assert.Equal(others.Length + 1 < room ? 1 : 0, menu.notifyRally.GetCnt());
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaCoopInspectRallyDetail, 31);
        var detail = menu.rally.rallyDetail;
        Assert.Equal((offered, offered && can), (detail.btnJoin.visible, detail.btnJoin.visible && !detail.btnJoin.disabled));
        Assert.StartsWith(caption, detail.lbLeaveTime.txt, StringComparison.Ordinal);
        Assert.Equal(progress, detail.progressBar.GetCurValue(), 0.01);
        Assert.Equal(others.Length + 1, detail.scrollView.numUIObject);
    }

    [Fact]
    public void ARallyThatLeavesWhileItIsLookedAtCanNoLongerBeJoined()
    {
        Rally(Ally, 3, 10);
        Open(rallies: true);
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaCoopInspectRallyDetail, 31);
        Assert.False(menu.rally.rallyDetail.btnJoin.disabled);
        GameMain.unixtime += 4;
        Stage.Clock.Real += 1;
        Steps();
        Assert.True(menu.rally.rallyDetail.btnJoin.disabled);
    }

    [Fact]
    public void TheListOffersNoPlacesInARallyThatHasLeft()
    {
        Rally(Ally, 3, 10);
        Open(rallies: true);
        var (row, offer) = (GameMain.Ava.RallyShare.Summary[0], Datas.getArString("AVA.WarRoom_MarchSlots_Remain"));
        Assert.Contains(offer, row.Describe("", withRoom: true), StringComparison.Ordinal);
        GameMain.unixtime += 4;
        Assert.DoesNotContain(offer, row.Describe("", withRoom: true), StringComparison.Ordinal);
    }

    [Fact]
    public void BackLeadsFromARallyToTheListAndThenOut()
    {
        Rally(Ally, 60, 10);
        Open(rallies: true);
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaCoopInspectRallyDetail, 31);
        Assert.True(menu.OnBackButton());       // it still slides in
        Steps();
        GameMain.Ava.March.MarchList.Clear();
        Assert.True(menu.OnBackButton());
        Steps();
        Assert.Equal((0, false), (menu.rally.rallyList.scrollList.GetDataLength(), menu.OnBackButton()));
    }

    [Fact]
    public void AHornBlownForTheOwnMarchIsSeenAtOnce()
    {
        Rally(Ally, 60, 10, Me);
        Open(rallies: true);
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaCoopInspectRallyDetail, 31);
        var (me, now) = (GameMain.Ava.RallyShare.CurrentDetail![1], (int)GameMain.unixtime);
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaUseSpeedUpItemOk,
            new AvaSpeedUp.AvaSpeedUpData { type = AvaSpeedUpType.AvaHeroSpeedUp, id = Me * 100, endTime = now - 1 });
        Assert.NotEqual(now - 1, me.ArrivalTime);
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaUseSpeedUpItemOk,
            new AvaSpeedUp.AvaSpeedUpData { type = AvaSpeedUpType.AvaMarchSpeedUp, id = Me * 100, endTime = now - 1 });
        Assert.Equal((now - 1, true), (me.ArrivalTime, me.HasArrived));
    }

    /// <summary>He has chosen knight and troops for minutes; an ally has taken the tile meanwhile.</summary>
    [Fact]
    public void WhoComesBackFromAMarchSeesWhoHoldsTheTilesNow()
    {
        Server.Messages["ava.php"] = Page(60, 20);
        Open(rallies: false);
        GameMain.Ava.TileShare.RefreshShareList(AvaTileShare.SubCommand.Alliance, 2, 20);
        Settle();
        Steps();
        MenuMgr.Instance.PushMenu("EmailMenu", null, "trans_immediate");
        Steps();
        menu.share.scrollList.SetOffSet(-40);
        var now = Page(60, 20);
        now.items[0].status = 4;
        Server.Messages["ava.php"] = now;
        MenuMgr.Instance.PopMenu("EmailMenu");
        Steps();
        Settle();
        Assert.Equal((4, 2, -40), (GameMain.Ava.TileShare.Data[0].flagid, menu.share.pageNav.getCurPage(), menu.share.scrollList.GetOffset()));
    }

    private static PBMsgAVAShare Page(int total, int shown)
    {
        var page = new PBMsgAVAShare { isLeader = true, total = total, myTileCount = 2 };
        page.items.AddRange(Enumerable
            .Range(1, shown)
            .Select(tile => new PBMsgAVAShare.Item { tileId = tile, status = 3, tileType = TileType.TILE_TYPE_AVA_WONDER, xcoord = tile, ycoord = 1 }));
        return page;
    }

    private List<PBMsgReqAVA> Asked => [.. Server.Asked.Where(request => request.Endpoint == "ava.php")
        .Select(request => PBMessage.FromBytes<PBMsgReqAVA>(Convert.FromBase64String(DESHelper.DESDeCode_AES(request.Fields["data"], "")))).Where(asked => asked.cmd == 7)];

    [Theory]
    [InlineData(41, 3, new[] { 1 }, 2)]
    [InlineData(41, 1, new[] { 1 }, 1)]
    [InlineData(1, 1, new[] { 1 }, 1)]
    public void AfterDeletingTheLastPageThatIsLeftIsShown(int total, int page, int[] ticked, int then)
    {
        Server.Messages["ava.php"] = Page(total, page == 3 ? 1 : Math.Min(total, 20));
        Open(rallies: false);
        GameMain.Ava.TileShare.RefreshShareList(AvaTileShare.SubCommand.Alliance, page, 20);
        Steps();
        Assert.Equal((total + 19) / 20, menu.share.pageNav.getTotalPage());
        foreach (var tile in GameMain.Ava.TileShare.Data.Where(tile => ticked.Contains(tile.tileid))) tile.isTb_Selected = true;
        var deleted = new PBMsgAvaDeletedSharedTile();
        deleted.deletedTileIds.AddRange(ticked);
        Server.Messages["ava.php"] = deleted;
        menu.share.btnDelete.OnClick!();
        Steps();
        Assert.Equal((4, ticked[0]), (Asked[^2].subcmd, Asked[^2].shareDelete!.tileId.Single()));
        Assert.Equal((3, then), (Asked[^1].subcmd, Asked[^1].shareList!.page));
    }

    /// <summary>Rows that show nothing yet come into view at the end of the list: a tap on one must tick it, not leave the room.</summary>
    [Fact]
    public void EveryRowCanBeTickedWhileTheListIsEdited()
    {
        Server.Messages["ava.php"] = Page(2, 2);
        Open(rallies: false);
        menu.share.btnEdit.OnClick!();
        Assert.True(menu.share.scrollList.GetItemLists().Count > 2);
        Assert.All(menu.share.scrollList.GetItemLists().Cast<BaseTileShareItem>(), row => Assert.True(row is { IsEdit: true, IsLeader: true }));
    }

    [Fact]
    public void WhoGivesUpATileFromTheListIsAsked()
    {
        var page = Page(2, 2);
        page.items[0].status = 4;       // his own
        Server.Messages["ava.php"] = page;
        Open(rallies: false);
        Steps();
        var row = (AvaCoopTileShareItem)menu.share.scrollList.GetItemLists()[0];
        var question = MenuMgr.Instance.getConfirmDialog();
        row.buttonSelect.OnClickWithParam!(null);
        Steps();
        Assert.DoesNotContain(Asked, asked => asked.subcmd == 8);
        question.btnConfirm!.OnClickWithParam!(null);
        Steps();
        Assert.Equal(1, Assert.Single(Asked, asked => asked.subcmd == 8).giveUp!.tileId);
    }

    /// <summary>Also when the rally is called from the list of shared tiles or from the outpost.</summary>
    [Fact]
    public void WhoCallsARallyIsAskedHowLongItWaits()
    {
        GameMain.Instance.SetMarchData(new((38, 41)) { IsAtWar = true, Types = [AvaMarchType.ATTACK, AvaMarchType.RALLYATTACK], DefaultSelectType = AvaMarchType.RALLYATTACK });
        Steps();
        ((MarchTypeCon)MenuMgr.Instance.getMenu("MarchTypeCon")!).next_Btn.OnClick!();
        Steps();
        Assert.Equal("AvaRallyAttackTimeSettings", MenuMgr.Instance.GetCurMenuName());
    }

    /// <summary>As on the field: his army would win nothing more.</summary>
    [Theory]
    [InlineData(AvaMarchType.ATTACK, "SelectKnight")]
    [InlineData(AvaMarchType.RALLYATTACK, "AvaRallyAttackTimeSettings")]
    public void WhoseAllianceHoldsEnoughTilesIsAskedFirst(int type, string next)
    {
        GameMain.Ava.TileShare.OwnTotalDataCount = GameMain.Ava.Seed.OccupyTileLimit;
        GameMain.Instance.SetMarchData(new((38, 41)) { IsAtWar = true, Types = [AvaMarchType.ATTACK, AvaMarchType.RALLYATTACK], DefaultSelectType = type });
        Steps();
        var question = MenuMgr.Instance.getConfirmDialog();
        ((MarchTypeCon)MenuMgr.Instance.getMenu("MarchTypeCon")!).next_Btn.OnClick!();
        Steps();
        Assert.Null(MenuMgr.Instance.getMenu(next));
        question.btnConfirm!.OnClickWithParam!(null);
        Steps();
        Assert.Equal(next, MenuMgr.Instance.GetCurMenuName());
    }

    /// <summary>He would find it again below the result, and be led on to his troops.</summary>
    [Fact]
    public void WhoChoosesHisKnightWhenTheBattleEndsChoosesNobody()
    {
        GameMain.Instance.SetMarchData(new((38, 41)) { IsAtWar = true, Types = [AvaMarchType.ATTACK], DefaultSelectType = AvaMarchType.ATTACK });
        Steps();
        ((MarchTypeCon)MenuMgr.Instance.getMenu("MarchTypeCon")!).next_Btn.OnClick!();
        Steps();
        Assert.Equal("SelectKnight", MenuMgr.Instance.GetCurMenuName());
        SampleWar.Begin(3601);
        Steps();
        Steps();
        Assert.Null(MenuMgr.Instance.getMenu("SelectKnight"));
        Assert.Null(MenuMgr.Instance.getMenu("MarchTypeCon"));
    }

    [Fact]
    public void ATapOnEitherFilterLoadsTheListThatIsShownThen()
    {
        Server.Messages["ava.php"] = Page(1, 1);
        Open(rallies: false);
        menu.share.tbAll.selected = false;
        Steps();
        Assert.Equal((2, true), (Asked[^1].subcmd, menu.share.tbMyLot.selected));
        menu.share.tbMyLot.selected = false;
        Steps();
        Assert.Equal((3, true), (Asked[^1].subcmd, menu.share.tbAll.selected));
    }

    private static void Report(int lines)
    {
        for (var line = 0; line < lines; line++) GameMain.Ava.ActivityLog.UpdateActivityLog([new() { key = "activityLog", value = $"1#12#{line + 1}#Winter Towers" }]);
        GameMain.Ava.ActivityLog.Update();
    }

    /// <summary>Who has not looked at the log finds its newest line, also one that came while he looked at something else.</summary>
    [Fact]
    public void TheLogBeginsAtItsEnd()
    {
        Report(40);
        Open(rallies: false);
        MenuMgr.Instance.PopMenu("AvaCoopMenu");
        Steps();
        Open(rallies: false);
        Report(1);
        menu.titleTab.selectedIndex = 2;
        Steps();
        Steps();
        Assert.Equal((41, true), (menu.log.scrollList.GetDataLength(), menu.log.scrollList.HasReachedBottom()));
    }

    /// <summary>In a battle there is always one more line.</summary>
    [Fact]
    public void ALineLeadsToItsTileThoughAnotherComesDuringThePress()
    {
        for (var line = 1; line <= 40; line++) Tell(line);
        Open(rallies: false);
        menu.titleTab.selectedIndex = 2;
        Steps();
        Steps();
        menu.log.scrollList.ResetPos();
        Stage.Gui!.Recording = true;
        var player = new Pointer(Stage, 0.02f);
        for (var i = 0; i < 60; i++) player.Frame();
        player.Down(Stage.Gui.Drawn.First(it => it.Text.Contains("(38,3)", StringComparison.Ordinal)).Area.Center);
        Tell(41);
        player.Frame();
        player.Up(player.At);
        Steps();
        Assert.False(MenuMgr.Instance.hasMenuByName("AvaCoopMenu"));

        static void Tell(int line)
        {
            GameMain.Ava.ActivityLog.UpdateActivityLog([new() { key = "activityLog", value = $"3#12#{line}##7#Rowan#1#71#38#{line}#119" }]);
            GameMain.Ava.ActivityLog.Update();
        }
    }

    [Fact]
    public void ItOpensWhereThePlayerLeftIt()
    {
        Open(rallies: false);
        menu.titleTab.selectedIndex = 2;
        MenuMgr.Instance.PopMenu("AvaCoopMenu");
        Steps();
        Open(rallies: false);
        Assert.Equal(2, menu.titleTab.selectedIndex);
        MenuMgr.Instance.PopMenu("AvaCoopMenu");
        Steps();
        Open(rallies: true);
        Assert.Equal(1, menu.titleTab.selectedIndex);
    }
}
