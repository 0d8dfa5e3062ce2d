/*
 * Drives the merge screen with a made-up list of accounts and checks its gems, its buttons and
 * whether it can be left. Open builds the state in order: city and merge switches, current world,
 * the server's message, and only then the menus that show it. The tests work on the menu through
 * its own controls and frames.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the screen of the merge lets its player do.</summary>
public sealed class MergeMenuTests : MenuTest
{
    private static ServerMergeMenu Menu => MenuMgr.Instance.getMenu<ServerMergeMenu>()!;

    /// <summary>
    /// A saved of 0 means that no account has been chosen yet; left is the time in seconds until
    /// the merge starts.
    /// </summary>
    private void Open(int saved = 0, long left = 5 * Day, bool forced = false, int accounts = 3)
    {
        // With three dollar signs, three braces enclose the inserted value; the two that follow it
        // close the JSON objects.
        SampleCity.Settle($$$"""{"serverMerge": {"isOpened": 1, "forceMerge": {{{(forced ? 1 : 0)}}}}}""");
        Datas.Instance.setWorldid(2);
        var mine = new PBMsgMergeServer.PBMsgMyMergeServerDetail { toServerName = "New", toServerId = 9, startTime = GameMain.unixtime + left, lastSaveServerId = saved };
        // Account n returns 100 * n gems, so three accounts hold 600 together and each choice
        // gives a sum of its own.
        for (var n = 1; n <= accounts; n++)
            mine.fromServerDetailList.Add(new() { serverId = n, serverName = "World " + n, might = n, cityCount = n, returnGems = 100 * n, level = n });
        MergeServerManager.Instance.OnGetAllMsgOK(new PBMsgMergeServer { myMergeServerDetail = mine }.ToBytes());
        Menus.PushMenu("PlayerSetting", null, "trans_immediate");
        Settle();
        Menus.PushMenu("ServerMergeMenu", null, "trans_immediate");
        Settle();
    }

    [Fact]
    public void AMarkedAccountGetsTheGemsOfAllOthers()
    {
        Open();
        Assert.True(Menu.btn_Choose.disabled);
        Assert.False(Menu.l_ReturnGems.isVisible());
        // Rows count from zero. Row 2 is account 3 and leaves 600 - 300 = 300, row 1 is account 2
        // and leaves 600 - 200 = 400. Account 2 lies in the current world set by Open, so
        // btn_Enter is disabled for it.
        foreach (var (row, gems, isElsewhere) in new[] { (2, "300", true), (1, "400", false) })
        {
            ((MyServerItem)Menu.scroll_MergeServer.GetItem(row)!).toggle.selected = true;
            Player.Frame();
            Assert.EndsWith(gems, Menu.l_ReturnGems.txt, StringComparison.Ordinal);
            Assert.Equal((false, !isElsewhere), (Menu.btn_Choose.disabled, Menu.btn_Enter.disabled));
        }
        // Row 1 was marked last, and its mark must have taken away that of row 2.
        Assert.Equal([false, true, false], MergeServerManager.Instance.MyServerMergeDetail!.MyDetailServerList.Select(account => account.bSelected));
    }

    [Theory]
    [InlineData(true, 0, 3, true)]
    [InlineData(true, 2, 3, false)]
    [InlineData(true, 0, 0, false)]     // nothing to choose from
    [InlineData(false, 0, 3, false)]
    public void OnlyWhoMustChooseCannotLeave(bool forced, int saved, int accounts, bool stays)
    {
        Open(saved, forced: forced, accounts: accounts);
        Assert.Equal((stays, stays), (Menu.btnClose!.disabled, Menu.l_Tip.isVisible()));
        // The disabled button closes just one way out, so the key is tried as well.
        Player.Key(Highmarch.Engine.GuiKey.Escape);
        Settle();
        Assert.Equal(stays, Menus.hasMenuByName("ServerMergeMenu"));
    }
}
