/*
 * Stages the screens that shorten a construction or a march, and the question asked before gems
 * are spent. Construction and March settle the sample city, make a running job and push the screen
 * with that job as its parameter.
 */
namespace Highmarch.Client;

/// <summary>The screens that make jobs shorter.</summary>
internal static class SpeedUpStates
{
    private const string Alone = "{}", InAlliance = """{"config": {"allianceHelp": 1}, "allianceDiplomacies": {"allianceId": 7}}""";

    [ScreenState("SpeedUpMenu", "full")]
    private static void WithHelp() => Construction(InAlliance);

    [ScreenState("SpeedUpMenu", "alone")]
    private static void WithoutAlliance() => Construction(Alone);

    [ScreenState("SpeedUpMenu", "rally")]
    private static void Rally() => March("SpeedUpMenu", 21);

    /// <summary>
    /// Both nodes are replaced whole, leaving a player with no items and no gems.
    /// </summary>
    [ScreenState("SpeedUpMenu", "empty")]
    private static void NoItems() => Construction("""{"items": {}, "player": {"title": 1, "gems": 0}}""");

    [ScreenState("CollectSpeedUpMenu", "full")]
    private static void Gathering() => March("CollectSpeedUpMenu", 20);

    [ScreenState("CollectSpeedUpMenu", "empty")]
    private static void Collecting() => March("CollectSpeedUpMenu", 23);

    [ScreenState("SpeedUpDialog", "full")]
    private static void Question()
    {
        SampleCity.Settle();
        // Confirm opens the dialog itself, and the action does nothing, so agreeing has no effect
        // here.
        GemSpending.Confirm(1280, () => { });
    }

    [ScreenState("SpeedUpDialog", "empty")]
    private static void NoPrice() => Open("SpeedUpDialog", null);

    private static void Construction(string changes)
    {
        SampleCity.Settle(changes);
        // Takes the type 5 building in slot 2 from level 4 to 5, matching the sample city's pos2.
        Open("SpeedUpMenu", SampleCity.Work(2, 5, 5, 4));
    }

    private static void March(string screen, int type)
    {
        SampleCity.Settle();
        var now = GameMain.unixtime;
        // 900 of 3600 seconds are gone, and timeRemaining has to agree with endTime less now.
        Open(screen, new MarchVO { classType = QueueType.MarchQueue, marchType = type, startTime = now - 900, endTime = now + 2700, timeRemaining = 2700 });
    }

    private static void Open(string screen, object? param) => MenuScreens.Menus.PushMenu(screen, param, "trans_zoomComp");
}
