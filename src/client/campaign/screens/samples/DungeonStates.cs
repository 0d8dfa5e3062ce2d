/*
 * Puts the screens of the alliance's dungeon into named states. All go through Open, which settles
 * the sample data, builds the dungeon's info message, lets the caller change it, feeds it to the
 * controller as bytes and then pushes the menu. A state therefore differs only in its menu, its
 * param, the change and the number of seals. The two leaderboards also feed a reply to
 * LeaderBoardController once their menu is open.
 */
namespace Highmarch.Client;

/// <summary>The alliance's dungeon, in its second layer.</summary>
internal static class DungeonStates
{
    /// <summary>
    /// Level IDs run on from First, five to a layer: layer 1 has 401100001 to 401100005, layer 2
    /// goes on to 401100010 and layer 3 to 401100015.
    /// </summary>
    private const int First = 401100001, InLayer = 5;

    private static AllianceBossController Dungeon => AllianceBossController.Instance;

    [ScreenState("AllianceBossListMenu", "full")]
    private static void Layers() => Open("AllianceBossListMenu", null);

    /// <summary>
    /// Back at the first level of layer 1 with no attacks left; the layer and the level must be
    /// changed together to agree.
    /// </summary>
    [ScreenState("AllianceBossListMenu", "empty")]
    private static void Failed() => Open("AllianceBossListMenu", null, news => (news.leftAttackNum, news.curLayer, news.curLevelId) = (0, 1, First));

    [ScreenState("PveResultMenu", "withdrawn")]
    private static void Withdrawn() => Open("PveResultMenu", "alliance_boss", news => news.leftAttackNum = 0);

    [ScreenState("AllianceBossMenu", "full")]
    private static void Fought() => Open("AllianceBossMenu", 1);

    [ScreenState("AllianceBossMenu", "empty")]
    private static void Beaten() => Open("AllianceBossMenu", 0);

    [ScreenState("AllianceBossResetMenu", "full")]
    private static void CanBeCalled() => Open("AllianceBossResetMenu", null, seals: 2);

    [ScreenState("AllianceBossResetMenu", "empty")]
    private static void NoSeal() => Open("AllianceBossResetMenu", null);

    [ScreenState("AllianceBossChangeMenu", "full")]
    private static void NextLayer() => Open("AllianceBossChangeMenu", null);

    /// <summary>
    /// First + 14 is the last level of layer 3, here with no health left.
    /// </summary>
    [ScreenState("AllianceBossChangeMenu", "empty")]
    private static void Cleared() => Open("AllianceBossChangeMenu", null, info => (info.curLayer, info.curLevelId, info.curBossHp) = (3, First + 14, 0));

    [ScreenState("AllianceBossLeaderBoardMenu", "full")]
    private static void Ranked()
    {
        Open("AllianceBossLeaderBoardMenu", null);
        // The best score of 1,820,000 gives the own alliance, in fourth place, 455,000.
        LeaderBoardController.instance().OkMsgAllianceBossDamageLeaderBoard(Board(1_820_000, """{"10005":2}""", [1, 1, 0, 1]));
    }

    [ScreenState("AllianceBossLeaderBoardMenu", "empty")]
    private static void NobodyRanked()
    {
        Open("AllianceBossLeaderBoardMenu", null);
        LeaderBoardController.instance().OkMsgAllianceBossDamageLeaderBoard(Nobody);
    }

    [ScreenState("AllianceBossBuffLeaderBoardMenu", "full")]
    private static void Stronger()
    {
        Open("AllianceBossBuffLeaderBoardMenu", null);
        LeaderBoardController.instance().OkMsgAllianceBossBuffLeaderBoard(Board(44, "", []));
    }

    [ScreenState("AllianceBossBuffLeaderBoardMenu", "empty")]
    private static void NobodyFought()
    {
        Open("AllianceBossBuffLeaderBoardMenu", null);
        LeaderBoardController.instance().OkMsgAllianceBossBuffLeaderBoard(Nobody);
    }

    /// <summary>
    /// Has no rows but still four numbers in addIntData, the same count as the full damage board
    /// sends.
    /// </summary>
    private static byte[] Nobody => new PBMsgLeaderboard { page = 1, addIntData = { 0, 0, 0, 0 } }.ToBytes();

    /// <summary>
    /// Builds a reply of ten rows in which the score is the best divided by the place, in whole
    /// numbers: 44 gives 44, 22, 14, 11 and so on. The fourth row carries the player's own user and
    /// alliance IDs, and it matches the header, where position is 4 and score is best / 4. The
    /// flags are passed on as they are.
    /// </summary>
    private static byte[] Board(long best, string reward, int[] flags)
    {
        var board = new PBMsgLeaderboard { total = 35, position = 4, score = best / 4, page = 1 };
        foreach (var (place, name) in ((string[])[
            "The Grey Harriers", "Oakenhelm", "Riders of the Moor", "Thistle and Thorn", "Ravens",
            "The Long Watch", "Saltmarsh", "Anvilfall", "Ember Court", "Foxglove"]).Index())
            board.data.Add(new()
            {
                userId = place == 3 ? Datas.Instance.tvuid() : place + 2,
                allianceId = place == 3 ? Alliance.Instance.MyAllianceId() : place + 500,
                displayName = name, allianceName = name, score = best / (place + 1), reward = reward
            });
        board.addIntData.AddRange(flags);
        return board.ToBytes();
    }

    /// <summary>Opens a screen of the dungeon without the scene that lies behind it.</summary>
    internal static void Open(string menu, object? param, Action<PBMsgAllianceBossInfo>? change = null, int seals = 0)
    {
        var now = GameMain.unixtime;
        // This JSON takes the place of SampleRoad's default, so the level of 20 has to be repeated
        // here. The event began 50 minutes ago, ends in 3 hours 10 minutes, and its reward time
        // runs 2 hours longer.
        SampleRoad.Settle(
            $$"""{"xp": {"lvl": 20}, "items": {"i999": {{seals}} }, "pveAllianceBoss": {"startTime": {{now - 3000}}, "eventEndTime": {{now + 11400}}, "rewardEndTime": {{now + 18600}} } }""");
        GameMain.Instance.curScenceLevel = GameMain.ALLIANCE_BOSS_LEVEL;
        // First + 6 is the second level of layer 2, so curLayer and curLevelId agree.
        var info = new PBMsgAllianceBossInfo {
            curLayer = 2, curLevelId = First + 6, disappearTime = now + 540, leftAttackNum = 23, buff = 97,
            totalBossHp = 2_400_000, curBossHp = 1_500_000, joinPlayerNum = 9, hasReward = 1 };
        // The factors come to 100, 150 and 200. Messages and avatars are given for two of the five
        // levels, and the first of each is empty.
        for (var layer = 0; layer < 3; layer++)
        {
            var told = new PBMsgAllianceBossInfo.PBMsgLayerInfo { layer = layer + 1, factor = 100 + 50 * layer };
            told.levelList.AddRange(Enumerable.Range(First + layer * InLayer, InLayer));
            told.leaveMsg.AddRange(["", "Riders first, then <everything> you have left. Do not look it in the eyes!"]);
            told.avatar.AddRange(["", "2_1_3"]);
            info.layerList.Add(told);
        }
        // The change must come before ToBytes, or the controller would not see it.
        change?.Invoke(info);
        Dungeon.OkMsgAllianceBossInfo(info.ToBytes());
        // Lets the controller work on the new info once before the menu is pushed.
        Dungeon.Update();
        MenuScreens.Menus.PushMenu(menu, param, "trans_immediate");
    }
}
