namespace Highmarch.Client;

/// <summary>
/// What each step presses on which screen, and the step whose action opens that screen. Light and hand follow the widget: the records know numbers only
/// for some of them.
/// </summary>
internal static class StepPlaces
{
    private const int FirstPlot = 10;

    private sealed record Place(string Screen, string Widget, int OpenedBy);

    private static readonly Dictionary<int, Place> Table = new()
    {
        [303] = new("CreatBuilding", "buildingList.GetItem(0).btnDefault", 302),
        [304] = new("CreatBuilding", "st2_btn_build", 302),
        [402] = new("Mission", "", 401),
        [403] = new("Mission", "", 401),
        [405] = new("Mission", "menuHead.btn_back", 401),
        [602] = new("StandardBuilding", "buildingContent.btn_ac1", 601),
        [605] = new("SpeedUpMenu", "", 604),
        [703] = new("Mission", "", 701),
        [704] = new("Mission", "menuHead.btn_back", 701),
        [902] = new("AcademyBuilding", "toolBar.arrayItem1", 901),
        [903] = new("AcademyBuilding", "technologyList.scroll.GetItem(0).btnDefault", 901),
        [904] = new("AcademyBuilding", "", 901),
        [1002] = new("SpeedUpMenu", "", 1001),
        [1101] = new("LevelupMenu", "bntClaim", 0),
        [1102] = new("LevelRewards", "bntClaim", 0),
        [1202] = new("InventoryMenu", "itemShop.arrayItem1", 1201),
        [1203] = new("InventoryMenu", "ChestTab", 1201),
        [1204] = new("InventoryMenu", "Shown.List.GetItem(0).btnSelect", 1201),
    };

    /// <summary>The plot on which the player has just built: he is to see it while he is told of it.</summary>
    public static int? PlotSeenIn(int step) => step is FTEConstant.Step.BUILD_HOUSE_WAIT or FTEConstant.Step.BUILD_HOUSE_COMPLETE ? FirstPlot : null;

    /// <summary>The path to what a step points at; null where its record names that itself, or has none.</summary>
    public static string? Of(int step) => Table.GetValueOrDefault(step) is { Widget: not "" } place ? $"{place.Screen}.{place.Widget}" : null;

    /// <summary>The screen on which the step happens, and the step that opens it; 0 when it comes by itself.</summary>
    public static (string Screen, int OpenedBy)? ScreenOf(int step) => Table.GetValueOrDefault(step) is { } place ? (place.Screen, place.OpenedBy) : null;
}
