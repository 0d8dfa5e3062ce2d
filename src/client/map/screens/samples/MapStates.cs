/*
 * Puts the bookmark, search and rules menus into fixed situations, one method for each pair of
 * menu and state in its ScreenState attribute. Each settles the sample city first, then fills what
 * the menu is to show, and pushes the menu last, with the immediate transition.
 */
namespace Highmarch.Client;

/// <summary>Bookmarks and the search of the world map.</summary>
internal static class MapStates
{
    [ScreenState("BookmarkMenu", "full")]
    private static void Bookmarks()
    {
        SampleCity.Settle();
        // The entries differ in their flags, so one list holds hostile, favourite and friendly
        // places; only the first has neither an id nor permitDel.
        Bookmark.Instance.Know([
            new() { name = "Highmarch", x = "400", y = "400", attachInfo = Datas.getArString("bookmark.BookmarkYourCity") },
            new() { name = "Raiders at the ford", x = "412", y = "396", id = 1, permitDel = true, isHostile = true },
            new() { name = "Old oaks", x = "388", y = "405", id = 2, permitDel = true, isFavorite = true },
            new() { name = "Ada's castle", x = "431", y = "377", id = 3, permitDel = true, isFriendly = true, isFavorite = true },
        ]);
        MenuScreens.Menus.PushMenu("BookmarkMenu", null, "trans_immediate");
    }

    [ScreenState("BookmarkMenu", "empty")]
    private static void NoBookmarks()
    {
        SampleCity.Settle();
        Bookmark.Instance.Know([]);
        MenuScreens.Menus.PushMenu("BookmarkMenu", null, "trans_immediate");
    }

    [ScreenState("PveSearchMenu", "full")]
    private static void Search() => OpenSearch("""{"mapSearchRoziri": 1, "mapSearchResource": 1, "mapSearchTimes": 7}""");

    [ScreenState("PveSearchMenu", "empty")]
    private static void NoSearchLeft() => OpenSearch("""{"mapSearchRoziri": 0, "mapSearchResource": 0, "mapSearchTimes": 0}""");

    /// <summary>
    /// PveSearchMenu reads its kinds and the searches left while it is pushed, so the switches must
    /// be settled before that.
    /// </summary>
    private static void OpenSearch(string switches)
    {
        SampleCity.Settle(switches);
        MenuScreens.Menus.PushMenu("PveSearchMenu", null, "trans_immediate");
    }

    [ScreenState("RoziriHelpMenu", "full")]
    private static void Rules() => Help("roziri");

    [ScreenState("RoziriHelpMenu", "empty")]
    private static void NoRules() => Help("");

    /// <summary>
    /// The topic travels as the menu's parameter; the empty state passes an empty one.
    /// </summary>
    private static void Help(string about)
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("RoziriHelpMenu", about, "trans_immediate");
    }
}
