/*
 * Puts the screens of the recall event into made-up states. For the event's menu, Open pushes the
 * screen and then hands the manager a canned answer, as if the server had just sent it; it returns
 * the menu so that the caller can go on with it. The greeting and the chest need no answer and get
 * what they show with the push.
 */
namespace Highmarch.Client;

/// <summary>The event for those who were away: its greeting, its gifts, its tasks, a chest that opens.</summary>
internal static class RecallStates
{
    private const string Menu = "NewRecallEventMenu", Zoom = "trans_zoomComp";

    /// <summary>
    /// loginClaim is a string that itself holds a JSON array, so its quotes are escaped. The raw
    /// literal passes the backslashes on to the parser.
    /// </summary>
    private const string Days = """
        {"ok": true, "result": {"data": {"startTime": "2024-01-01 00:00:00", "endTime": "1970-01-06 03:20:00", "loginNum": 3, "recallEventId": 1, "userEventId": 1,
         "loginClaim": "[\"2_5_2\",\"1002_3_2\",\"3_3_1\",\"5002_2_0\",\"4_2_0\",\"10006_1_0\",\"60002_1_0\"]"}}}
        """;

    /// <summary>
    /// questStatus is 1 just where value has reached targetValue: in tasks 1, 2, 5 and 101. Of
    /// these, 1 and 5 have questReward 1 as well, so the list mixes three kinds of row.
    /// </summary>
    private const string Tasks = """
        {"ok": true, "result": [
         {"id": 1, "questId": 1, "value": 3, "targetValue": 3, "questStatus": 1, "questReward": 1}, {"id": 2, "questId": 2, "value": 10, "targetValue": 10, "questStatus": 1, "questReward": 0},
         {"id": 3, "questId": 3, "value": 240, "targetValue": 1000, "questStatus": 0, "questReward": 0}, {"id": 4, "questId": 4, "value": 1, "targetValue": 5, "questStatus": 0, "questReward": 0},
         {"id": 5, "questId": 5, "value": 50000, "targetValue": 50000, "questStatus": 1, "questReward": 1}, {"id": 6, "questId": 6, "value": 0, "targetValue": 20, "questStatus": 0, "questReward": 0},
         {"id": 101, "questId": 101, "value": 2, "targetValue": 2, "questStatus": 1, "questReward": 0}, {"id": 102, "questId": 102, "value": 2, "targetValue": 4, "questStatus": 0, "questReward": 0},
         {"id": 103, "questId": 103, "value": 2, "targetValue": 6, "questStatus": 0, "questReward": 0}]}
        """;

    [ScreenState("NewRecallEventMenu", "full")]
    private static void Gifts() => Open(Days).handleNotification(Constant.Notice.OfferMenu, null);

    [ScreenState("NewRecallEventMenu", "tasks")]
    private static void Quests()
    {
        // The table of quests is read first, before the answer comes that names them by questId.
        SampleCity.Read<GDS_RecallQuest>();
        var menu = Open(Days);
        NewRecallEventManager.GetInstance().GetNewRecallEventQuestInfo(JSONParse.ParseStatic(Tasks)!);
        menu.toolBar.selectedIndex = 1;
    }

    [ScreenState("NewRecallEventMenu", "empty")]
    private static void NothingYet() => Open("{}");

    /// <summary>
    /// With null as its parameter, the greeting does not go on with the start of the game when it
    /// is left.
    /// </summary>
    [ScreenState("NewRecallEventTipsPopMenu", "full")]
    private static void Greeting() => Push("NewRecallEventTipsPopMenu", null);

    [ScreenState("NewRecallEventTipsPopMenu", "empty")]
    private static void GreetingAgain() => Greeting();

    [ScreenState("NewRecallEventChestRewardsMenu", "full")]
    private static void ThreeGifts() =>
        Push("NewRecallEventChestRewardsMenu", new NewRecallEventChestRewards(new(20, 300, 600, 84), [new(3, 3), new(1002, 5), new(10006, 1)]));

    [ScreenState("NewRecallEventChestRewardsMenu", "empty")]
    private static void OneGift() => Push("NewRecallEventChestRewardsMenu", new NewRecallEventChestRewards(new(20, 300, 600, 84), [new(3, 3)]));

    /// <summary>
    /// The menu has to be pushed before it can be fetched by name, and the cast throws if a menu of
    /// another type has that name.
    /// </summary>
    private static NewRecallEventMenu Open(string days)
    {
        Push(Menu, null);
        NewRecallEventManager.GetInstance().OkNewRecallEventFunc(JSONParse.ParseStatic(days)!);
        return (NewRecallEventMenu)MenuScreens.Menus.getMenu(Menu)!;
    }

    private static void Push(string screen, object? with)
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu(screen, with, Zoom);
    }
}
