/*
 * Puts the screens of the world boss event into named states. Settle writes an event around the
 * current time and reads the boss table; each method then pushes its menu with the param that
 * makes the state. The event menu goes through Board, which also builds the ranking and the
 * rewards from JSON, and the states for its tab and its reward view start from Hunt and then work
 * on the menu it has pushed.
 */
namespace Highmarch.Client;

/// <summary>The screens of the great hunt, with a beast that rages.</summary>
internal static class WorldBossStates
{
    private const string Zoom = "trans_zoomComp";

    /// <summary>
    /// The defaults make a living beast; Fallen passes 0 for both status and blood.
    /// </summary>
    internal static PBMsgWorldBossSocket Beast(int status = 2, int blood = 4321) =>
        new() { bossId = 31, eventId = 31, bossTypeId = 1, xCoord = 403, yCoord = 397, blood = blood, direction = 2, status = status };

    /// <summary>
    /// The event began 5000 seconds ago and ends in endsIn seconds, which may be negative. The
    /// reward time ends in 14000 seconds either way, so an event that is over can still be in its
    /// reward time. The invariant culture keeps the numbers valid as JSON.
    /// </summary>
    private static void Settle(int endsIn = 9400)
    {
        SampleCity.Settle(string.Create(System.Globalization.CultureInfo.InvariantCulture, $$"""
            {"worldBossEvent": {"eventId": 31, "startTime": {{GameMain.unixtime - 5000}}, "endTime": {{GameMain.unixtime + endsIn}}, "rewardEndTime": {{GameMain.unixtime + 14000}}, "marchLimit": 2, "speedCutFactor": "0.5"} }
            """));
        SampleCity.Read<GDS_WorldBoss>();
    }

    [ScreenState("WorldBossInfoMenu", "full")]
    private static void Rages()
    {
        Settle();
        MenuScreens.Menus.PushMenu("WorldBossInfoMenu", Beast(), Zoom);
    }

    [ScreenState("WorldBossInfoMenu", "empty")]
    private static void Fallen()
    {
        Settle();
        MenuScreens.Menus.PushMenu("WorldBossInfoMenu", Beast(0, 0), Zoom);
    }

    [ScreenState("WorldBossHelpMenu", "full")]
    private static void Rules()
    {
        Settle();
        MenuScreens.Menus.PushMenu("WorldBossHelpMenu", "bossEvent", Zoom);
    }

    [ScreenState("WorldBossHelpMenu", "empty")]
    private static void Hints()
    {
        Settle();
        MenuScreens.Menus.PushMenu("WorldBossHelpMenu", "bossInfo", Zoom);
    }

    /// <summary>
    /// Both ranks and score are pieces of JSON that are put in unchanged: ranks is a list without
    /// its brackets, and an empty string gives an empty list, while score must be a whole object.
    /// The detail goes to EventCenter as well as to the menu, and it is stored there before the
    /// menu opens.
    /// </summary>
    private static void Board(string ranks, string score, int endsIn = 9400)
    {
        Settle(endsIn);
        var detail = JSONParse.ParseStatic($$"""
            {"eventId": 31, "ranking": {"page": 1, "total": 4, "timestamp": {{GameMain.unixtime}}, "myScore": {{score}}, "ranks": [{{ranks}}]},
             "scoreReward": [{"score": 1000, "scoreReward": "[10005:1]"}, {"score": 3000, "scoreReward": "[10005:1][3:2]"}, {"score": 6000, "scoreReward": "[10006:1]"}, {"score": 10000, "scoreReward": "[60002:1][10007:1]"}],
             "rankReward": [{"fromRank": 1, "toRank": 1, "reward": "[60002:3][10007:2]"}, {"fromRank": 2, "toRank": 10, "reward": "[60002:1]"}]}
            """)!;
        EventCenter.Instance.setCurBossEventDetailInfo(detail);
        MenuScreens.Menus.PushMenu("WorldBossEventMenu", detail, "trans_immediate");
    }

    private static readonly string[] names = ["Aldermoor", "Brenneth", "Celandine", "Thorwick", "Ysolde"];
    /// <summary>
    /// Makes ten rows joined by commas. The score is 90000 divided by the rank in whole numbers,
    /// from 90000 down to 9000, which keeps them all above the player's 4200 at rank 12. Ranks 3, 6
    /// and 9 have no alliance. The five names are used twice: rank 1 is Brenneth and rank 5 is
    /// Aldermoor.
    /// </summary>
    private static string Hunters => string.Join(',', Enumerable.Range(1, 10).Select(rank => $$"""
        {"rank": {{rank}}, "name": "{{names[rank % names.Length]}}", "allianceName": "{{(rank % 3 == 0 ? "" : "Silver Hawks")}}", "score": {{90000 / rank}}, "reward": [{"id": 60002, "num": 1}, {"id": 10005, "num": 2}]}
        """));

    /// <summary>
    /// A score of 4200 lies between the second and third steps of the score rewards, 3000 and 6000.
    /// </summary>
    [ScreenState("WorldBossEventMenu", "full")]
    private static void Hunt() => Board(Hunters, """{"rank": 12, "name": "Rowan", "score": 4200}""");

    [ScreenState("WorldBossEventMenu", "empty")]
    private static void NobodyYet() => Board("", """{"rank": 0, "name": "Rowan", "score": 0}""");

    /// <summary>
    /// The same board, but the event ended a minute ago.
    /// </summary>
    [ScreenState("WorldBossEventMenu", "over")]
    private static void ItHasFallen() => Board(Hunters, """{"rank": 12, "name": "Rowan", "score": 4200}""", endsIn: -60);

    [ScreenState("WorldBossEventMenu", "ranks")]
    private static void Ranks()
    {
        Hunt();
        // Hunt has to come first, because the tab is switched on the menu that it pushed. Index 1
        // is the second tab.
        MenuScreens.Menus.getMenuAndCall("WorldBossEventMenu", menu => (menu as WorldBossEventMenu)!.detail.titleTab.selectedIndex = 1);
    }

    [ScreenState("WorldBossEventMenu", "rewards")]
    private static void Rewards()
    {
        Hunt();
        MenuScreens.Menus.getMenuAndCall("WorldBossEventMenu", menu => (menu as WorldBossEventMenu)!.openReWardView());
    }

    [ScreenState("WorldBossRankAwardPreviewMenu", "full")]
    private static void OneRank()
    {
        Settle();
        // This menu takes one rank with a reward list whose items have id and num.
        MenuScreens.Menus.PushMenu("WorldBossRankAwardPreviewMenu", JSONParse.ParseStatic("""{"rank": 2, "reward": [{"id": 60002, "num": 1}, {"id": 10005, "num": 2}]}"""), Zoom);
    }

    [ScreenState("WorldBossRankAwardPreviewMenu", "empty")]
    private static void NothingYet()
    {
        Settle();
        // The list is empty but present, so the menu gets the same shape as in the full state.
        MenuScreens.Menus.PushMenu("WorldBossRankAwardPreviewMenu", JSONParse.ParseStatic("""{"rank": 2, "reward": []}"""), Zoom);
    }

    [ScreenState("WorldBossRewardMenu", "full")]
    private static void AllRanks()
    {
        Settle();
        // The shape differs from the preview's: an object with the keys a0 and a1, each a range of
        // ranks whose list has id and qty instead of num.
        MenuScreens.Menus.PushMenu("WorldBossRewardMenu", JSONParse.ParseStatic("""
            {"a0": {"from": 1, "to": 1, "list": [{"id": 60002, "qty": 3}, {"id": 10007, "qty": 2}]}, "a1": {"from": 2, "to": 10, "list": [{"id": 60002, "qty": 1}]}}
            """), Zoom);
    }

    [ScreenState("WorldBossRewardMenu", "empty")]
    private static void NoRanks()
    {
        Settle();
        MenuScreens.Menus.PushMenu("WorldBossRewardMenu", new HashObject(), Zoom);
    }
}
