/*
 * Puts the wheel's screens into fixed states with made-up data, each state a method marked with
 * ScreenState. Every state first settles the sample city, then pushes its menu with an immediate
 * transition. Where a screen normally waits for a server reply, the state passes parsed JSON
 * straight to the method that handles it. The JSON must therefore keep the field names and shapes
 * which those methods read.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>The wheel of fortune at rest and in play, its prizes, gifts and ranks.</summary>
internal static class WheelStates
{
    private const string Wheel = "WheelGameTurnplate", AtOnce = "trans_immediate";

    private static void Settle(int tokens)
    {
        // The end lies 9000 ahead of the game's clock, so the wheel is still running whenever the
        // state is opened.
        SampleCity.Settle(string.Create(CultureInfo.InvariantCulture,
            $$"""{"items": {"i2402": {{tokens}} }, "wheelgame": {"wheelid": 1, "endtime": {{GameMain.unixtime + 9000}} } }"""));
        // The main screen gets the wheel from the seed just settled, so this has to follow
        // SampleCity.Settle.
        MenuScreens.Menus.mainChrom?.SetWheelGameInfo(GameMain.Instance.getSeed()["wheelgame"]);
    }

    private static WheelGameTurnplate? Open(int tokens, string more)
    {
        Settle(tokens);
        MenuScreens.Menus.PushMenu(Wheel, 1, AtOnce);
        // The text in more goes in right before the closing brace, so it must start with a comma.
        // The tokensItem 2402 has to match the item i2402 that Settle puts into the city.
        MenuScreens.Menus.getMenuAndCall(Wheel, menu => (menu as WheelGameTurnplate)?.priv_onRecvWheelGameInfo(JSONParse.ParseStatic($$"""
            {"ok": true, "usegems": 1, "usetokens": 1, "tokensItem": 2402, "cumulative": 1, "ranking": 1, "gems": 60, "tokens": 6, "prizeinbox": 60003, "segment": [60002, 3, 2401, 1003, 10005, 4, 20412, 1033]{{more}}}
            """)!));
        return MenuScreens.Menus.getMenu(Wheel) as WheelGameTurnplate;
    }

    [ScreenState("WheelGameTurnplate", "full")]
    private static void Rich() => Open(60, """, "keyslot": [1, 1, 0, 1, 0]""");

    [ScreenState("WheelGameTurnplate", "empty")]
    private static void NoTokens() => Open(0, """, "keyslot": [0, 0, 0, 0, 0]""");

    [ScreenState("WheelGameTurnplate", "paid")]
    private static void WaitsForAPush() => Open(12, """, "keyslot": [1, 0, 0, 0, 0], "startflag": 1""");

    /// <summary>
    /// For screens that need nothing but their parameter; the city is settled without tokens or a
    /// wheel of its own.
    /// </summary>
    private static void Show(string screen, object? param)
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu(screen, param, AtOnce);
    }

    [ScreenState("WheelGameChestPopMenu", "full")]
    private static void OnePrize() => Show("WheelGameChestPopMenu", new WheelGameChestPopMenu.WheelGameParam(60002, WheelGameChestPopMenu.Kind.Common, _ => { }));

    [ScreenState("WheelGameChestPopMenu", "empty")]
    private static void AKey() => Show("WheelGameChestPopMenu", new WheelGameChestPopMenu.WheelGameParam(WheelRules.Key, WheelGameChestPopMenu.Kind.Key, _ => { }));

    /// <summary>
    /// Nine prizes fill three rows of three. Their counts are 0, so no numbers are shown, and 2401
    /// appears twice to show that repeats get places of their own.
    /// </summary>
    [ScreenState("WheelGameTurnplateRewardChest", "full")]
    private static void NinePrizes() =>
        Show("WheelGameTurnplateRewardChest", new WheelPrizes([(60002, 0), (3, 0), (2401, 0), (1003, 0), (10005, 0), (4, 0), (20412, 0), (2401, 0), (1033, 0)], () => { }));

    /// <summary>
    /// Two prizes make one row, centred at x 225 and 415, here with the counts x2 and x12.
    /// </summary>
    [ScreenState("WheelGameTurnplateRewardChest", "empty")]
    private static void AChestOpened() => Show("WheelGameTurnplateRewardChest", new WheelPrizes([(3, 2), (1003, 12)], () => { }));

    [ScreenState("WheelGameMenu", "full")]
    private static void Gifts()
    {
        // The menu has to be open before its gifts page can be filled. The 14 rolls reach two of
        // the four stages: the first is already received, the second can be claimed and the others
        // are still ahead.
        Menu(true);
        MenuScreens.Menus.getMenuAndCall("WheelGameMenu", menu => (menu as WheelGameMenu)?.m_wheelGameTheCumulativeRewards.ViewEventDetail(JSONParse.ParseStatic("""
            {"participationCount": 14, "wheelid": 1, "reward": [{"required": 1, "list": "[1003:2]", "canCollected": 0, "receive": 1}, {"required": 10, "list": "[10005:1]", "canCollected": 1, "receive": 0},
             {"required": 30, "list": "[60002:1]", "canCollected": 0, "receive": 0}, {"required": 60, "list": "[60003:1]", "canCollected": 0, "receive": 0}]}
            """)!));
    }

    /// <summary>
    /// The gifts page is opened but given no data, so it shows how the page looks before any stages
    /// are filled in.
    /// </summary>
    [ScreenState("WheelGameMenu", "empty")]
    private static void NoGifts() => Menu(true);

    [ScreenState("WheelGameMenu", "ranks")]
    private static void Ranks()
    {
        // Without gifts the menu opens on the ranks. The rankPos of 2 makes the third entry, with
        // 140 points, the player's own; that entry has no alliance name, and the second has an
        // empty one.
        Menu(false);
        MenuScreens.Menus.getMenuAndCall("WheelGameMenu", menu => (menu as WheelGameMenu)?.m_wheelGameLeaderboard.Show(JSONParse.ParseStatic("""
            {"rankPos": 2, "rankDetails": [], "rank": [["{\"userId\": 7, \"displayName\": \"Aldermoor\", \"allianceName\": \"Silver Hawks\"}", 410], ["{\"userId\": 8, \"displayName\": \"Brenneth\", \"allianceName\": \"\"}", 300], ["{\"userId\": 1, \"displayName\": \"Rowan\"}", 140]]}
            """)!));
    }

    private static void Menu(bool gifts)
    {
        // Settles a running wheel rather than a plain city, because both pages show the time left
        // of wheel 1.
        Settle(0);
        MenuScreens.Menus.PushMenu("WheelGameMenu", new WheelPages(1, gifts, true), AtOnce);
    }

    [ScreenState("WheelGameLeaderboardRewardsPerview", "full")]
    private static void RankRewards() => Show("WheelGameLeaderboardRewardsPerview", EventCenterGroupRewards.CreateFromHashObject(EventCenterUtils.GetGroupRewardsFromRewardConfig(
        JSONParse.ParseStatic(
            """[{"fromRank": 1, "toRank": 1, "reward": "[60003:1,10005:3]"}, {"fromRank": 2, "toRank": 5, "reward": "[60002:1,3:5,1003:5]"}, {"fromRank": 6, "toRank": 30, "reward": "[10005:1]"}]"""))));

    /// <summary>
    /// The same empty value that the ranking passes on when its rewards button is clicked before a
    /// reply.
    /// </summary>
    [ScreenState("WheelGameLeaderboardRewardsPerview", "empty")]
    private static void NoRewards() => Show("WheelGameLeaderboardRewardsPerview", new EventCenterGroupRewards());
}
