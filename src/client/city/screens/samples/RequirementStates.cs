/*
 * Stages the pop-ups about building requirements, prestige and help for an ally's march. States
 * with content settle the sample city first, because building info is worked out from it, and then
 * push the screen with its parameter. The empty states of the first two pass null without settling
 * anything.
 */
namespace Highmarch.Client;

/// <summary>Pop-ups around buildings.</summary>
internal static class RequirementStates
{
    [ScreenState("RequirePopMenu", "full")]
    private static void Rows()
    {
        SampleCity.Settle();
        // Written by hand to cover a lone note, a need that isn't met (900 of 1,200) and one that
        // is.
        var rows = new List<Requirement>
        {
            new() { type = "11111", required = "A note that stands alone." },
            new() { type = "Ore", typeId = 4, required = "1,200", own = "900", bSale = true },
            new() { type = "Gold", typeId = 0, required = "80", own = "2,000", ok = true, bSale = true },
        };
        // Adds the real requirements of type 2 in slot 101, which need the building table that
        // Settle loads.
        rows.AddRange(Building.Instance.buildingInfo(101, 2).requirements);
        // The function copies the rows at each call, so a caller never holds this list itself.
        Open("RequirePopMenu", new RequirementsNote("The outpost", "Troops can be sent there when all of this is met.", () => [.. rows]));
    }

    [ScreenState("RequirePopMenu", "empty")]
    private static void Nothing() => Open("RequirePopMenu", null);

    [ScreenState("PrestigeConfirmMenu", "full")]
    private static void Sawmill() => Prestige(101, 2);

    /// <summary>
    /// Replaces all buildings with pos0 at level 22 and a type 19 building at level 20 in slot 1,
    /// the slot and type asked for.
    /// </summary>
    [ScreenState("PrestigeConfirmMenu", "wall")]
    private static void Wall() => Prestige(1, 19, """{"buildings": {"city0": {"pos0": ["0", "22", "0", "9001"], "pos1": ["19", "20", "1", "9002"]}}}""");

    [ScreenState("PrestigeConfirmMenu", "empty")]
    private static void NoBuilding() => Open("PrestigeConfirmMenu", null);

    [ScreenState("SpeedUpMenu4MarchHelp", "full")]
    private static void Ally()
    {
        SampleCity.Settle("""{"items": {"i21100": 3, "i21102": 1}}""");
        // 300 seconds are gone and 900 are left, 1200 in all.
        Open("SpeedUpMenu4MarchHelp", new MarchHelpOffer(GameMain.unixtime - 300, GameMain.unixtime + 900));
    }

    [ScreenState("SpeedUpMenu4MarchHelp", "empty")]
    private static void NoItems()
    {
        SampleCity.Settle("""{"items": {}}""");
        Open("SpeedUpMenu4MarchHelp", new MarchHelpOffer(GameMain.unixtime, GameMain.unixtime + 90));
    }

    private static void Prestige(int slot, int type, string changes = "{}")
    {
        SampleCity.Settle(changes);
        Open("PrestigeConfirmMenu", Building.Instance.buildingInfo(slot, type));
    }

    private static void Open(string screen, object? param) => MenuScreens.Menus.PushMenu(screen, param, "trans_zoomComp");
}
