/*
 * Sets up sample states for the screens about merging worlds, each under a screen's name and a
 * state's name. A state first settles a bare city, then, where the screen needs it, Tell feeds the
 * manager a made-up reply, and last Push opens the menu. That order matters, because the menus and
 * the parameters passed to them draw on what the manager holds by then.
 */
namespace Highmarch.Client;

/// <summary>Worlds that become one.</summary>
internal static class MergeStates
{
    [ScreenState("ServerMergeMenu", "full")]
    private static void Choice() => Open(0, 1);

    [ScreenState("ServerMergeMenu", "chosen")]
    private static void Chosen() => Open(2, 0);

    [ScreenState("ServerMergeMenu", "empty")]
    private static void Nothing()
    {
        SampleCity.Settle("{}");
        // Hands over a reply of no bytes, in contrast to the full message that Tell builds.
        MergeServerManager.Instance.OnGetAllMsgOK([]);
        Push("ServerMergeMenu", null);
    }

    [ScreenState("ServerMergeConfirmMenu", "full")]
    private static void Confirm()
    {
        Tell(0, 1);
        // Tell must run first: it fills the detail read here, and the entry at 1 is the one it has
        // just marked.
        Push("ServerMergeConfirmMenu", MergeServerManager.Instance.MyServerMergeDetail!.MyDetailServerList[1]);
    }

    [ScreenState("ServerMergeConfirmMenu", "empty")]
    private static void ConfirmNobody() => Bare("ServerMergeConfirmMenu");

    [ScreenState("ServerMergeHelpMenu", "full")]
    private static void Help()
    {
        Tell(0, 0);
        Push("ServerMergeHelpMenu", null);
    }

    [ScreenState("ServerMergeHelpMenu", "groups")]
    private static void Groups()
    {
        Help();
        // The menu has to be pushed by Help before its tool bar can be switched to the second tab.
        MenuMgr.Instance.getMenuAndCall("ServerMergeHelpMenu", menu => ((ServerMergeHelpMenu)menu!).toolBar.selectedIndex = 1);
    }

    [ScreenState("ServerMergeHelpMenu", "empty")]
    private static void NoGroups() => Bare("ServerMergeHelpMenu");

    [ScreenState("ServerMergeWelcomeMenu", "full")]
    private static void Welcome() => Bare("ServerMergeWelcomeMenu", "Highmarch");

    [ScreenState("ServerMergeWelcomeMenu", "empty")]
    private static void WelcomeFromNowhere() => Bare("ServerMergeWelcomeMenu", "");

    private static void Open(int saved, int marked)
    {
        Tell(saved, marked);
        Push("ServerMergeMenu", null);
    }

    private static void Bare(string menu, object? param = null)
    {
        SampleCity.Settle("{}");
        Push(menu, param);
    }

    /// <summary>
    /// Here saved is a server's id, with 0 for no earlier choice, but marked is a place in the
    /// list. Open(2, 0) thus has Eastmere saved and nothing marked.
    /// </summary>
    private static void Tell(int saved, int marked)
    {
        SampleCity.Settle("{}");
        // The merge starts 59 minutes after the game's present time, so it still lies ahead when
        // the screen opens.
        var start = GameMain.unixtime + 3540;
        var mine = new PBMsgMergeServer.PBMsgMyMergeServerDetail { toServerName = "Highmere", toServerId = 4, startTime = start, lastSaveServerId = saved };
        mine.fromServerDetailList.Add(new() { serverId = 1, serverName = "Highmarch", might = 1_060_000, cityCount = 4, returnGems = 1200, level = 60 });
        mine.fromServerDetailList.Add(new() { serverId = 2, serverName = "Eastmere", might = 48_200, cityCount = 1, returnGems = 500, level = 9 });
        var all = new PBMsgMergeServer.PBMsgMergeServerList();
        foreach (var (target, sources) in new[] { ("Highmere", new[] { "Highmarch", "Eastmere" }), ("Southwold", ["Oldmoor", "Greywater", "Thornfell"]) })
        {
            var group = new PBMsgMergeServer.MergeServerUnit { toServerName = target, startTime = start };
            foreach (var source in sources) group.fromServerMsgList.Add(new() { serverId = 1, serverName = source });
            all.serverList.Add(group);
        }
        // The message goes in as bytes, so the manager decodes it as it would a reply, and
        // MyServerMergeDetail can be read only after this call.
        MergeServerManager.Instance.OnGetAllMsgOK(new PBMsgMergeServer { mergerServerList = all, myMergeServerDetail = mine }.ToBytes());
        // Since 0 means that nothing is marked, the first entry cannot be marked this way.
        if (marked > 0) MergeServerManager.Instance.MyServerMergeDetail!.MyDetailServerList[marked].bSelected = true;
    }

    private static void Push(string menu, object? param) => MenuMgr.Instance.PushMenu(menu, param, "trans_immediate");
}
