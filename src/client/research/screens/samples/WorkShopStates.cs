/*
 * Puts the workshop screen into sample states. The methods with a ScreenState attribute differ in
 * the changes, the recipe and the page that they give to Open, which settles the seed, pushes the
 * menu and then opens the recipe in it. Settle lays the changes over City, so a state names just
 * what differs.
 */
namespace Highmarch.Client;

/// <summary>The workshop: its recipes, one to craft and one to study.</summary>
internal static class WorkShopStates
{
    private const string Screen = "WorkShopMenu";
    /// <summary>
    /// Must match the "pos6" entry in City, where the workshop stands.
    /// </summary>
    private const int Slot = 6;

    private const string City = """
        {"buildings": {"city0": {"pos0": ["0", "12", "0", "9001"], "pos6": ["16", "6", "6", "9007"]}}, "tech": {"tch13": 1},
         "items": {"i42000": 4, "i42001": 3, "i42100": 2, "i42200": 0, "i42300": 5, "i4123": 2}, "playerRecipe": [{"id": "3", "status": "1"}, {"id": "4", "status": "0"}]}
        """;

    private const string Poor = """{"items": {}, "resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0], "rec3": [0, 0, 0, 0], "rec4": [0, 0, 0, 0]}}}""";

    [ScreenState(Screen, "full")]
    private static void Recipes() => Open();

    [ScreenState(Screen, "empty")]
    private static void Nothing() => Open(Poor);

    [ScreenState(Screen, "building")]
    private static void House() => Open(page: 0);

    [ScreenState(Screen, "craft")]
    private static void Craft() => Open(recipe: "3");

    /// <summary>
    /// Poor empties the items and the four stores, so recipe 2 lacks what it takes.
    /// </summary>
    [ScreenState(Screen, "craft, something missing")]
    private static void Missing() => Open(Poor, "2");

    [ScreenState(Screen, "study")]
    private static void Study() => Open(recipe: "4");

    private static void Open(string changes = "{}", string recipe = "", int page = 1)
    {
        Settle(changes);
        MenuScreens.Menus.PushMenu(Screen, Building.Instance.buildingInfo(Slot, Constant.Building.WORKSHOP), "trans_immediate");
        MenuScreens.Menus.getMenuAndCall(Screen, menu =>
        {
            if (menu is not WorkShopMenu workshop) return;
            workshop.toolBar.selectedIndex = page;
            // With the default "" no recipe is found, and the page stays without an opened one.
            if (WorkShop.Instance.getOneRecipe(recipe) is { } one) workshop.handleItemAction(CraftItem.OpenRecipe, one);
        });
    }

    internal static void Settle(params ReadOnlySpan<string> changes)
    {
        // City goes first, so that a change with the same key, such as the empty "items" in Poor,
        // wins over it.
        AcademyStates.Settle([City, .. changes]);
        WorkShop.Instance.init(GameMain.Instance.getSeed());
    }
}
