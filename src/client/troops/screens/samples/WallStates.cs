/*
 * Sets up sample cities and opens the wall in them, one named screen state per attributed method.
 * Settle writes the wall, its defences and three empty slots into a seed and starts Walls from it;
 * Order can then fill slots, and Push opens the menu on tab 0 for the building, 1 for the defences
 * or 2 for the orders. Settle comes first, because it replaces the queue.
 */
namespace Highmarch.Client;

/// <summary>The wall, young and grown.</summary>
internal static class WallStates
{
    private const string Screen = nameof(WallMenu), At = "trans_immediate";
    /// <summary>
    /// Must match "pos1" in the seed, since Push looks the building up by this number.
    /// </summary>
    private const int Slot = 1;

    /// <summary>A wall of that level with some defences.</summary>
    internal static void Settle(int level, bool defences = true)
    {
        var seed = SampleCity.Settle();
        SampleCity.Read<GDS_Troop>();
        seed.Make("buildings", "city0")["pos1"] = JSONParse.ParseStatic($$"""["19", "{{level}}", "1", "9002"]""")!;
        seed["fortifications"] = JSONParse.ParseStatic(defences ? """{"city0": {"fort52": 420, "fort53": 60, "fort54": 12, "fort55": 9, "fort56": 3000}}""" : "{}")!;
        seed["fortify_queue"] = JSONParse.ParseStatic("""{"c0": {"f1": {"id": 1}, "f2": {"id": 2}, "f3": {"id": 3}}}""")!;
        // Walls takes its data from the seed here, so the entries above must already be written.
        Walls.Instance.init(seed);
    }

    /// <summary>Puts an order into a slot.</summary>
    internal static void Order(int slot, int type, int count, int start, int seconds)
    {
        // Start is relative to now: -300 with 900 seconds means a third is done and 600 seconds
        // are left.
        var now = GameMain.unixtime;
        Walls.Instance.queue.updateSlot(slot, new() { { "type", type }, { "quant", count }, { "ticker", now + start }, { "eta", now + start + seconds }, { "canCancel", 1 } });
        Walls.Instance.queue.SynDataWithSeed();
    }

    private static void Push(int tab)
    {
        MenuScreens.Menus.PushMenu(Screen, Building.Instance.buildingInfo(Slot, Constant.Building.WALL), At);
        MenuScreens.Menus.getMenuAndCall(Screen, it => ((WallMenu)it!).titleTab!.SelectTab(tab));
    }

    [ScreenState(Screen, "building")]
    private static void Details()
    {
        Settle(8);
        Push(0);
    }

    [ScreenState(Screen, "young")]
    private static void Young()
    {
        Settle(1, false);
        Push(1);
    }

    [ScreenState(Screen, "full")]
    private static void Defences()
    {
        Settle(12);
        Push(1);
    }

    [ScreenState(Screen, "empty")]
    private static void Idle()
    {
        Settle(12);
        Push(2);
    }

    [ScreenState(Screen, "building defences")]
    private static void Work()
    {
        Settle(12);
        Order(1, 53, 25, -300, 900);
        // This order begins at 600, when the first one ends (-300 + 900), and so is shown waiting.
        Order(2, 57, 8, 600, 400);
        Push(2);
    }

    [ScreenState(Screen, "train page")]
    private static void Page() => TrainPage(53, 12);

    [ScreenState(Screen, "locked")]
    private static void Locked() => TrainPage(60, 1);

    private static void TrainPage(int defence, int level)
    {
        Settle(level);
        Push(1);
        // First throws when the current city's list lacks this kind, so the number passed must be
        // one that the list holds, locked or not.
        MenuScreens.Menus.getMenuAndCall(Screen, it => ((WallMenu)it!).ClickTroop(Walls.Instance.GetTroopListInCurCity().First(kind => kind.typeId == defence)));
    }
}
