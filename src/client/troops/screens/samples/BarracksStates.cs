/*
 * Sets up sample cities and opens the barracks in them, one named screen state per attributed
 * method. Settle writes buildings, troops, studies and empty training slots into a seed and starts
 * Barracks from it. Order may then fill slots, and Push opens the menu and picks the tab: 0 for
 * the building, 1 for the troops, 2 for the orders. Orders have to come after Settle, which builds
 * the queue anew.
 */
namespace Highmarch.Client;

/// <summary>The barracks, young and grown.</summary>
internal static class BarracksStates
{
    private const string Screen = nameof(BarrackMenu), At = "trans_immediate";
    /// <summary>
    /// Must match the seed: the building stands under "pos3", and Push looks it up by this number.
    /// </summary>
    private const int Slot = 3;

    /// <summary>Barracks of that level, studies that allow most troops, and some of each kind.</summary>
    internal static void Settle(int level, bool troops = true)
    {
        var seed = SampleCity.Settle();
        SampleCity.Read<GDS_Troop>();
        SampleCity.Read<GDS_Vip>();
        seed.Make("buildings", "city0")["pos3"] = JSONParse.ParseStatic($$"""["13", "{{level}}", "3", "9004"]""");
        seed.Make("buildings", "city0")["pos6"] = JSONParse.ParseStatic($$"""["13", "{{level}}", "6", "9014"]""");
        seed["units"] = JSONParse.ParseStatic(troops ? """{"city0": {"unt1": 12400, "unt2": 60, "unt4": 380, "unt5": 2150, "unt6": 800, "unt7": 96, "unt18": 12}}""" : "{}");
        seed["tech"] = JSONParse.ParseStatic("""{"tch8": 4, "tch10": 4, "tch12": 1, "tch13": 4}""");
        // Four empty slots, t1 to t4, are written out, so Order has a slot to fill for numbers 1
        // to 4.
        var slots = string.Join(", ", Enumerable.Range(1, 4).Select(slot => $$"""
            "t{{slot}}": {"id": {{slot}}, "type": 0, "quant": 0, "eta": 0, "ticker": 0, "needed": 0, "status": 0, "canCancel": 0, "ratio": 0, "techNumRadio": 0}
            """));
        // The spaces keep the braces of the JSON apart from those that mark the inserted text.
        seed["training_queue"] = JSONParse.ParseStatic($$"""{"c0": { {{slots}} } }""");
        // Barracks reads the seed here, so all entries above have to be in place before this call.
        Barracks.Instance.init(seed);
    }

    /// <summary>Puts a training into a slot.</summary>
    internal static void Order(int slot, int type, int count, int start, int seconds, int ratio = 0)
    {
        // Start counts in seconds from now and may be negative. A start of -400 with 1200 seconds
        // gives a training that began 400 seconds ago and ends in 800.
        var now = GameMain.unixtime;
        Barracks.Instance.Queue.updateSlot(slot, new()
        {
            { "type", type }, { "quant", count }, { "ticker", now + start }, { "eta", now + start + seconds }, { "canCancel", 1 }, { "ratio", ratio },
        });
        Barracks.Instance.Queue.SynDataWithSeed();
    }

    private static void Open(int tab = 0, int level = 14, bool troops = true)
    {
        Settle(level, troops);
        Push(tab);
    }

    private static void Push(int tab)
    {
        MenuScreens.Menus.PushMenu(Screen, Building.Instance.buildingInfo(Slot, Constant.Building.BARRACKS), At);
        // The tab can be chosen only once the menu has been pushed, since it belongs to the menu.
        MenuScreens.Menus.getMenuAndCall(Screen, it => ((BarrackMenu)it!).titleTab!.SelectTab(tab));
    }

    [ScreenState(Screen, "building")]
    private static void Details() => Open();

    [ScreenState(Screen, "young")]
    private static void Young() => Open(1, 1, false);

    [ScreenState(Screen, "full")]
    private static void Troops() => Open(1);

    [ScreenState(Screen, "empty")]
    private static void Idle() => Open(2);

    [ScreenState(Screen, "training")]
    private static void Training()
    {
        // Open would settle and push in one go, so the steps stand apart here to let the orders in
        // between.
        Settle(14);
        Order(1, 4, 120, -400, 1200);
        // The second order starts at 800, just when the first ends (-400 + 1200), so one row runs
        // and the other waits.
        Order(2, 10, 40, 800, 3600);
        Push(2);
    }

    [ScreenState(Screen, "doubled")]
    private static void Doubled()
    {
        Settle(14);
        // A ratio above 0 makes TrainItem show the item's icon and withdraw its offer to double.
        Order(1, 4, 120, -400, 1200, 2);
        Push(2);
    }

    [ScreenState(Screen, "train page")]
    private static void Page() => TrainPage(4);

    [ScreenState(Screen, "locked")]
    private static void Locked() => TrainPage(27);

    private static void TrainPage(int troop)
    {
        Open(1);
        // The page opens as it does for a player, through ClickTroop on the list's menu.
        MenuScreens.Menus.getMenuAndCall(Screen, it => ((BarrackMenu)it!).ClickTroop(Barracks.Instance.GetTroopInfo(troop)));
    }
}
