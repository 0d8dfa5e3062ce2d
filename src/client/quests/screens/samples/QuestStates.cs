/*
 * Puts the level, quest and daily gift screens into made-up states, each named by the ScreenState
 * attribute on its method. Those methods only choose the data; the helpers at the end settle a
 * sample city, feed the managers and push the screen. The order matters: settling comes first, and
 * the managers are filled before the push. The daily tasks are the exception, for they are loaded
 * into a page that is already open.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>Levels and their rewards.</summary>
internal static class QuestStates
{
    [ScreenState("LevelupMenu", "full")]
    private static void NewLevel() => Open("LevelupMenu", 12);

    /// <summary>
    /// The screen takes two kinds of parameter: a plain level, as in the full state, or the outcome
    /// of a battle, as here.
    /// </summary>
    [ScreenState("LevelupMenu", "empty")]
    private static void Chapter() => Open("LevelupMenu", new AfterBattle(0, ChapterID: 101, IsWin: true));

    [ScreenState("LevelRewards", "full")]
    private static void MuchIsNew() => Rewards(4);

    [ScreenState("LevelRewards", "empty")]
    private static void OnlyGifts() => Rewards(11);

    /// <summary>
    /// Nine quests are in the display order, and four of them have an entry under "quests": 1000,
    /// 1001, 1002 and 1091. The other five have none.
    /// </summary>
    private const string Road = """
        {"questdisplayorder": [1000, 1001, 1002, 1013, 1014, 1091, 1112, 1092, 1052], "questrecommendationorder": [1000, 1001, 1002, 1013], "quests": {"q1000": "1", "q1001": "1", "q1002": "1", "q1091": "1"}}
        """;

    [ScreenState("Mission", "full")]
    internal static void SomeAreDone() => Quests(Road, "");

    [ScreenState("Mission", "page")]
    private static void OneQuest() => Quests(Road, "recommand");

    [ScreenState("Mission", "empty")]
    private static void AllIsDone() => Quests("{}", "");

    [ScreenState("Mission", "tasks")]
    private static void Tasks()
    {
        // The page is pushed before its tasks are loaded, so the notice at the end has to tell it
        // that they have come.
        Quests(Road, "daily");
        // One task is under way (1 of 3), one is complete (100 of 100) and one is not begun (0 of
        // 2).
        DailyQuestManager.Instance.InitDataWithHashObject(JSONParse.ParseStatic("""
            [{"type": 1, "id": 1, "descKey": "DailyQuest.Build", "descParams": ["3"], "doneCnt": 1, "reqCnt": 3, "params": [99, 99], "rewards": [{"id": 2, "qty": 2}, {"id": 1, "qty": 5}]},
             {"type": 2, "id": 2, "descKey": "DailyQuest.Train", "descParams": ["100"], "doneCnt": 100, "reqCnt": 100, "params": [99], "rewards": [{"id": 3, "qty": 1}]},
             {"type": 3, "id": 3, "descKey": "DailyQuest.Explore", "descParams": ["2"], "doneCnt": 0, "reqCnt": 2, "params": [], "rewards": [{"id": 97, "qty": 1}]}]
            """));
        MenuScreens.Menus.sendNotification(Constant.Notice.DailyQuestDataUpdated, null);
    }

    [ScreenState("DailyLoginRewardMenu", "full")]
    private static void Calendar() => Gifts(17, false);

    [ScreenState("DailyLoginRewardMenu", "empty")]
    private static void FirstDay() => Gifts(1, true);

    private static void Gifts(int days, bool first)
    {
        SampleCity.Settle();
        var model = DailyLoginRewardMgr.Instance;
        model.UpdateLogin(days, first, false);
        var month = new HashObject();
        int[] items = [1, 1001, 2, 1002, 3, 1003, 4];
        // The seven items repeat: day 7 gives the last of them, 4, and day 8 starts again with 1.
        // Every seventh day is special, so these are 7, 14, 21 and 28.
        for (var day = 1; day <= 31; day++)
            month.Add(_Global.GetString(day), new Hashtable { ["itemId"] = _Global.GetString(items[(day - 1) % items.Length]), ["itemCnt"] = "2", ["special"] = day % 7 == 0 });
        var detail = new HashObject { { "rowCnt", 5 }, { "colCnt", 7 }, { "month", 12 }, { "timeStamp", 202612 } };
        detail["itemlist"] = month;
        detail["playerinfo"] = JSONParse.ParseStatic("""{"claimflag": {"a": 1, "b": 2, "c": 3, "d": 4, "e": 5, "f": 7, "g": 9}}""");
        var seed = new HashObject();
        seed["dailyLoginRewardDetail"] = detail;
        model.InitDataFromGetSeed(seed);
        MenuScreens.Menus.PushMenu("DailyLoginRewardMenu", null, "trans_zoomComp");
    }

    private static void Quests(string seed, string page)
    {
        // initQuestData takes no argument, so the seed has to be settled before it is called.
        SampleCity.Settle(seed);
        Client.Quests.Instance.initQuestData();
        MenuScreens.Menus.PushMenu("Mission", page);
    }

    private static void Rewards(int level)
    {
        SampleCity.Settle();
        LevelUp.Instance.Tell(level);
        Open("LevelRewards", false);
    }

    private static void Open(string screen, object? param)
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu(screen, param, "trans_zoomComp");
    }
}
