namespace Highmarch.Client;

/// <summary>The screen of an empty slot.</summary>
internal static class NewBuildingStates
{
    private const string Screen = "CreatBuilding";

    [ScreenState(Screen, "full")]
    private static void List() => Open("{}", 7);

    [ScreenState(Screen, "fields")]
    private static void Fields() => Open("{}", 103);

    [ScreenState(Screen, "empty")]
    private static void NothingFits() => Open("""{"cities": [[0, "Highmarch", 400, 400, 1, 0, 9]]}""", 7);

    [ScreenState(Screen, "barracks")]
    private static void Barracks() => Detail("{}", 13);

    [ScreenState(Screen, "resources missing")]
    private static void Poor() => Detail("""{"resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0]}}}""", 13);

    [ScreenState(Screen, "castle too low")]
    private static void Unmet() => Detail("""{"buildings": {"city0": {"pos0": ["0", "1", "0", "9001"]}}}""", 12);

    [ScreenState(Screen, "builders busy")]
    private static void Busy()
    {
        SampleCity.Settle();
        SampleCity.Work(3, 13, 3, 2);
        Show(13);
    }

    private static void Detail(string changes, int type)
    {
        SampleCity.Settle(changes);
        Show(type);
    }

    private static void Open(string changes, int slot)
    {
        SampleCity.Settle(changes);
        MenuScreens.Menus.PushMenu(Screen, slot, "trans_immediate");
    }

    private static void Show(int type)
    {
        MenuScreens.Menus.PushMenu(Screen, 7, "trans_immediate");
        MenuScreens.Menus.getMenuAndCall(Screen, menu => (menu as CreatBuilding)?.gotoCreatBuilding(type));
    }
}
