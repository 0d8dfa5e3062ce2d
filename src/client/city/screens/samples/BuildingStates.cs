/*
 * Opens the building screen in sample states, each a method whose ScreenState attribute names the
 * screen and the state. Most go through Open, which settles the city with some changed data, may
 * start some work, and pushes the information on one slot and type. That information is asked for
 * last, after the data it is to reflect.
 */
namespace Highmarch.Client;

/// <summary>The screen of a building, in all that it may say about the next level.</summary>
internal static class BuildingStates
{
    private const string Screen = "StandardBuilding", NewRuler = """{"player": {"name": "Rowan", "title": 1, "gems": 0}}""",
        EmptyStores = """{"resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0], "rec3": [0, 0, 0, 0], "rec4": [0, 0, 0, 0]}}}""";

    private const string Rich = """
        {"buyUpgradRateBuilding": 0.7, "buildings": {"city0": {"pos0": ["0", "28", "0", "9001"], "pos101": ["2", "14", "101", "9011"]}},
         "resources": {"city0": {"rec1": [3600000000000, 3600000000000, 0, 0], "rec2": [3600000000000, 3600000000000, 0, 0], "rec3": [3600000000000, 3600000000000, 0, 0], "rec4": [3600000000000, 3600000000000, 0, 0]}}}
        """;

    [ScreenState(Screen, "full")]
    internal static void Ready() => Open(2, 5);

    /// <summary>
    /// Pushes the screen with null in place of a building's information.
    /// </summary>
    [ScreenState(Screen, "empty")]
    private static void NoBuilding()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu(Screen, null, "trans_immediate");
    }

    [ScreenState(Screen, "in work")]
    private static void InWork() => Open(2, 5, work: 2);

    [ScreenState(Screen, "highest level")]
    private static void Top() => Open(102, 1);

    /// <summary>
    /// The work is started for 2 while the screen opens slot 100; in the state "in work" both are
    /// 2.
    /// </summary>
    [ScreenState(Screen, "builders busy")]
    private static void Busy() => Open(100, 1, work: 2);

    [ScreenState(Screen, "builders busy, new ruler")]
    private static void BusyNew() => Open(100, 1, NewRuler, 2);

    [ScreenState(Screen, "resources missing")]
    private static void Poor() => Open(2, 5, EmptyStores);

    [ScreenState(Screen, "something missing")]
    private static void Unmet() => Open(2, 5, """{"buildings": {"city0": {"pos0": ["0", "3", "0", "9001"], "pos2": ["5", "4", "2", "9003"]}}}""");

    [ScreenState(Screen, "prestige")]
    private static void LastOfItsStep() => Open(101, 2);

    /// <summary>
    /// Opens the same slot and type as the state "prestige"; only the entries for pos0 and pos101
    /// differ.
    /// </summary>
    [ScreenState(Screen, "after prestige")]
    private static void Prestiged() =>
        Open(101, 2, """{"buildings": {"city0": {"pos0": ["0", "28", "0", "9001"], "pos101": ["2", "24", "101", "9011"]}}}""");

    [ScreenState(Screen, "sale")]
    private static void Sale()
    {
        SampleCity.Settle(Rich);
        // The sale is written into the settled seed before buildingInfo is called. Its time lies
        // around the present clock: at 10000 it would run from 9900 to 19000.
        var sale = GameMain.Instance.getSeed().Make("upgradeRate", "building");
        (sale.Make("isShow").Value, sale.Make("startTime").Value, sale.Make("endTime").Value) = (1, GameMain.unixtime - 100, GameMain.unixtime + 9000);
        MenuScreens.Menus.PushMenu(Screen, Building.Instance.buildingInfo(101, 2), "trans_immediate");
    }

    private static void Open(int slot, int type, string changes = "{}", int work = -1)
    {
        SampleCity.Settle(changes);
        // The default of -1 starts no work; 0 would.
        if (work >= 0) SampleCity.Work(work, 5, 5, 4);
        MenuScreens.Menus.PushMenu(Screen, Building.Instance.buildingInfo(slot, type), "trans_immediate");
    }
}
