/*
 * Checks the list of shared tiles in NoticePadMenu, whose rows offer an action that depends on the
 * tile's status. The tests set up both groups of menus, open the page, and then hand a
 * PBMsgWorldMapShare as bytes to PvPToumamentInfoData, as if the realm had told of it. Later
 * answers come from Server.Messages, and Steps lets frames pass in between.
 */
namespace Highmarch.Client.Tests;

/// <summary>The tiles that an alliance shares, on the tournament's board.</summary>
public sealed class TournamentTargetsTests : NetTest
{
    /// <summary>As on the map: his men would fall for a tile that nobody holds then.</summary>
    [Theory]
    [InlineData(TournamentRules.MostTiles - 1, false)]
    [InlineData(TournamentRules.MostTiles, true)]
    public void WhoHoldsEnoughIsAskedBeforeHeAttacksFromThere(int held, bool isAsked)
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        GameMain.Instance.getSeed()["worldmap"] = JSONParse.ParseStatic($$"""{"tiles": {{held}}}""");
        MenuMgr.Instance.PushMenu("NoticePadMenu", null, "trans_immediate");
        Steps();
        PvPToumamentInfoData.Instance.OnSharedInfoAllOK(new PBMsgWorldMapShare { total = 1, items = { new() { status = 3, xcoord = 405, ycoord = 399, tileId = 9, level = 1, tileKind = 1 } } }.ToBytes());
        var question = MenuMgr.Instance.getConfirmDialog();
        var row = (SharedInfoItem)MenuMgr.Instance.getMenu<NoticePadMenu>()!.SharedInfoList.GetItemLists()[0];
        row.buttonSelect.OnClickWithParam!(null);
        // One tile below MostTiles the click must not raise this question. The text is compared,
        // because the dialog is fetched before the click in both cases.
        Assert.Equal(isAsked, question.m_msg!.txt == Datas.getArString("PVP.NoRoomForTile"));
    }

    /// <summary>He ticks the next one, to bring it to the top, before the first one is gone.</summary>
    [Fact]
    public void OnlyWhatWasDeletedLeavesTheList()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        MenuMgr.Instance.PushMenu("NoticePadMenu", null, "trans_immediate");
        Steps();
        var tiles = new PBMsgWorldMapShare { total = 3, isLeader = true };
        // Ids and x run from 7 to 9, so the coordinates tell which tile a row holds.
        tiles.items.AddRange(Enumerable.Range(7, 3).Select(tile => new PBMsgWorldMapShare.Item { status = 3, xcoord = tile, ycoord = 399, tileId = tile, level = 1, tileKind = 1 }));
        PvPToumamentInfoData.Instance.OnSharedInfoAllOK(tiles.ToBytes());
        var board = MenuMgr.Instance.getMenu<NoticePadMenu>()!;
        board.SetisEdit(true);
        Row(0).OnSelect(true);
        board.btn_DeleteItem.OnClick!();
        // The ticks change before the deletion is answered: going by the ticks of that later
        // moment would take out tile 8 instead of 7.
        Row(0).OnSelect(false);
        Row(1).OnSelect(true);
        Steps();
        Assert.Equal((2, true), (board.SharedInfoList.GetDataLength(), Row(0).cityCoordinate.txt.Contains("(8, 399)", StringComparison.Ordinal)));

        // Looks the row up anew, since place 0 holds another tile after the deletion.
        SharedInfoItem Row(int place) => (SharedInfoItem)board.SharedInfoList.GetItemLists()[place];
    }

    /// <summary>He takes a tile, reads of it, and comes back to the board.</summary>
    [Fact]
    public void WhoComesBackToTheBoardSeesWhoHoldsTheTilesNow()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        PvPToumamentInfoData.Instance.noticeIndexOfSelectTab = 1;
        MenuMgr.Instance.PushMenu("NoticePadMenu", null, "trans_immediate");
        Steps();
        PvPToumamentInfoData.Instance.OnSharedInfoAllOK(Told(3).ToBytes());
        var row = (SharedInfoItem)MenuMgr.Instance.getMenu<NoticePadMenu>()!.SharedInfoList.GetItemLists()[0];
        Assert.Equal(Datas.getArString("Common.Attack"), row.buttonSelect.txt);
        // Status 3 offers the attack, 4 to abandon the tile, 5 to support it. This answer waits
        // until the board asks again.
        Server.Messages["worldmap.php"] = Told(4);
        MenuMgr.Instance.PushMenu("EmailMenu", null, "trans_immediate");
        Steps();
        MenuMgr.Instance.PopMenu("EmailMenu");
        Steps();
        Settle();
        // The row fetched at the start is read once more, so the board has to refresh it in place.
        Assert.Equal(Datas.getArString("Common.Abandon"), row.buttonSelect.txt);

        // While he reads, an ally takes it.
        Server.Messages["worldmap.php"] = Told(5);
        // Moves to the next multiple of ten, 1 to 10 seconds on: 1003 becomes 1010, and 1010
        // becomes 1020. The board has to ask again by itself, as no menu is opened or closed here.
        GameMain.unixtime += 10 - GameMain.unixtime % 10;
        Steps();
        Settle();
        Assert.Equal(Datas.getArString("PVP.Event_Support"), row.buttonSelect.txt);

        static PBMsgWorldMapShare Told(int status) =>
            new() { total = 1, items = { new() { status = status, xcoord = 405, ycoord = 399, tileId = 9, level = 1, tileKind = 1 } } };
    }

    /// <summary>
    /// Sixty frames of 0.02 s, 1.2 s in all, for menus to come and go.
    /// </summary>
    private void Steps()
    {
        for (var i = 0; i < 60; i++) Stage.Step(0.02f);
    }
}
