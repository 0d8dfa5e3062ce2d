/*
 * Stages the hospital menu and its healing and dismissal pop-ups on the sample city. Each state
 * hands a JSON text of wounded to Settle, which lays it over the city, loads the troop and VIP
 * tables and starts the heal queue from the result. Only then is the screen pushed, since building
 * info and wounded are read from that data at the push. The pop-up states with wounded go on to
 * choose a part of each row.
 */
namespace Highmarch.Client;

/// <summary>The hospital and its pop-ups, with and without wounded.</summary>
internal static class HospitalStates
{
    /// <summary>
    /// Slot has to agree with the pos6 entry in City, because Open asks for the building info of
    /// that slot.
    /// </summary>
    private const string Screen = "HospitalMenu", Heal = "HospitalHealPopMenu", Dismiss = "HospitalDismissPopMenu", At = "trans_immediate";
    private const int Slot = 6;

    private const string City = """
        {"buildings": {"city0": {"pos0": ["0", "12", "0", "9001"], "pos6": ["22", "7", "6", "9007"]}}, "serverSetting": {"healTime": {"base": 1, "a1": 0, "a2": 0, "a3": 0}},
         "hospital_data": {"c0": {}}, "hospital_queue": {}}
        """;

    internal const string Wounded = """{"hospital_data": {"c0": {"unit4": 380, "unit1": 1240, "unit7": 96, "unit8": 12, "unit11": 5, "unit2": 60, "unit12": 3, "unit6": 800}}}""";

    [ScreenState(Screen, "empty")]
    private static void Nobody() => Page("{}");

    [ScreenState(Screen, "full")]
    private static void Waiting() => Page(Wounded);

    [ScreenState(Screen, "healing")]
    private static void Healing() => Page(Wounded, true);

    [ScreenState(Screen, "building")]
    private static void Building() => Open(Wounded);

    [ScreenState(Heal, "empty")]
    private static void NobodyToHeal() => Choose(Heal, "{}");

    [ScreenState(Heal, "full")]
    private static void Choice()
    {
        Choose(Heal, Wounded);
        Chosen(Heal);
    }

    [ScreenState(Heal, "too many")]
    private static void TooMany()
    {
        Choose(Heal, Wounded, true);
        // With part 4 a row of 800 troops gives 200, where the default of 16 gives 50.
        Chosen(Heal, 4);
    }

    [ScreenState(Dismiss, "empty")]
    private static void NobodyToDismiss() => Choose(Dismiss, "{}");

    [ScreenState(Dismiss, "full")]
    private static void Dismissal()
    {
        Choose(Dismiss, Wounded);
        Chosen(Dismiss);
    }

    private static void Page(string changes, bool healing = false)
    {
        // Set before the push, as the menu is opened afterwards. The "building" state calls Open
        // directly and so leaves the index as it stands.
        HospitalMenu.gm_startPageIndex = 1;
        Open(changes, healing);
    }

    private static void Open(string changes, bool healing = false)
    {
        Settle(changes, healing);
        MenuScreens.Menus.PushMenu(Screen, Client.Building.Instance.buildingInfo(Slot, Constant.Building.HOSPITAL), At);
    }

    private static void Choose(string menu, string changes, bool healing = false)
    {
        Settle(changes, healing);
        MenuScreens.Menus.PushMenu(menu, HospitalMenu.GetWoundedInHospital(), At);
    }

    /// <summary>A part of each kind, once the pop-up stands.</summary>
    private static void Chosen(string menu, int part = 16) => MenuScreens.Menus.getMenuAndCall(menu, it => (it as WoundedMenu)?.Choose(row => row.troopCount / part));

    internal static void Settle(string changes, bool healing = false)
    {
        var seed = SampleCity.Settle(City);
        // Replaces whole top-level keys: Wounded swaps out all of hospital_data, while "{}" keeps
        // the empty one from City. It has to precede the queue's init, which is given this seed.
        foreach (var (key, node) in JSONParse.ParseStatic(changes)!) seed[key] = node;
        SampleCity.Read<GDS_Troop>();
        SampleCity.Read<GDS_Vip>();
        HealQueue.Instance.init(seed);
        // The job began 1500 seconds ago and has 2700 left, so it runs 4200 in all.
        if (healing) HealQueue.Instance.AddQueue(7, 0, GameMain.unixtime - 1500, GameMain.unixtime + 2700, [new(1, 300), new(4, 120)]);
    }
}
