/*
 * Stages the building screen for an empty slot, either as a list of what can be built or as the
 * detail of one building type. Each state settles the sample city first, with the shortage it
 * wants to show, then pushes the screen with a slot number. Detail states also send the open menu
 * on to a type through Show.
 */
namespace Highmarch.Client;

/// <summary>The screen of an empty slot.</summary>
internal static class NewBuildingStates
{
    private const string Screen = "CreatBuilding";

    [ScreenState(Screen, "full")]
    private static void List() => Open("{}", 7);

    /// <summary>
    /// Slots 7 and 103 both have no entry among the sample city's buildings.
    /// </summary>
    [ScreenState(Screen, "fields")]
    private static void Fields() => Open("{}", 103);

    [ScreenState(Screen, "empty")]
    private static void NothingFits()
    {
        SampleCity.Settle();
        // Comes after Settle, which reads the building table from its file and would undo this.
        GameMain.GdsManager.GetGds<GDS_Building>()!.Read("");
        MenuScreens.Menus.PushMenu(Screen, 7, "trans_immediate");
    }

    [ScreenState(Screen, "barracks")]
    private static void Barracks() => Detail("{}", 13);

    [ScreenState(Screen, "resources missing")]
    private static void Poor() => Detail("""{"resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0]}}}""", 13);

    [ScreenState(Screen, "people missing")]
    private static void Unmet()
    {
        SampleCity.Settle("""{"citystats": {"city0": {"gold": [0, 10], "pop": [300, 1000, 100, 300]}}}""");
        Show(1, 103);
    }

    [ScreenState(Screen, "builders busy")]
    private static void Busy()
    {
        SampleCity.Settle();
        // Raises the building in slot 3, type 13, from level 2 to 3, in line with the sample
        // city's pos3.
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

    private static void Show(int type, int slot = 7)
    {
        MenuScreens.Menus.PushMenu(Screen, slot, "trans_immediate");
        // Needs the push above, because it looks the menu up by name.
        MenuScreens.Menus.getMenuAndCall(Screen, menu => (menu as CreatBuilding)?.gotoCreatBuilding(type));
    }
}
