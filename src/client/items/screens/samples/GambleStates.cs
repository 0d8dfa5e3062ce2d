/*
 * Sets up sample situations for the gambling screen and for the popup with its prizes. Open
 * settles a city with the given changes and pushes GambleMenu; Great does the same and then hands
 * the live menu a round to show. Prizes pushes the popup alone, with the ids it is given.
 */
namespace Highmarch.Client;

/// <summary>The witch's game, and the nine prizes of a great round.</summary>
internal static class GambleStates
{
    [ScreenState("GambleMenu", "full")]
    private static void Tokens() => Open("""{"items": {"i599": 4}, "hasFreePlay": 0, "hasAdvanced": 2}""", 0);

    [ScreenState("GambleMenu", "free")]
    private static void Free() => Open("""{"hasFreePlay": 1, "hasAdvanced": 2}""", 0);

    [ScreenState("GambleMenu", "empty")]
    private static void Locked() => Open("""{"hasFreePlay": 0, "hasAdvanced": 0}""", 1);

    [ScreenState("GambleMenu", "first")]
    private static void First() => Great(2);

    [ScreenState("GambleMenu", "event")]
    private static void Event() => Great(1, "fortuna_gamble.Event", 10007, 60002, 2103);

    /// <summary>
    /// The third argument of the round follows from the number of rarer ids: "first" passes none
    /// and gets false, "event" passes three and gets true. Three dollar signs let the single and
    /// double braces of the JSON stand as text, while {{{played}}} is filled in.
    /// </summary>
    private static void Great(int played, string occasion = "", params int[] rarer)
    {
        Open($$$"""{"items": {"i599": 14}, "hasFreePlay": 0, "hasAdvanced": {{{played}}}, "player": {"title": 12, "gems": 2480}}""", 1);
        MenuScreens.Menus.getMenuAndCall("GambleMenu", menu => (menu as GambleMenu)?.Take(new(3, occasion, rarer.Length > 0, rarer)));
    }

    [ScreenState("GambleChestPopMenu", "full")]
    private static void Nine() => Prizes([3, 101, 111, 1001, 1012, 501, 941, 10005, 2101]);

    [ScreenState("GambleChestPopMenu", "empty")]
    private static void None() => Prizes([]);

    /// <summary>
    /// The popup gets a fixed rectangle and a callback that does nothing, so no GambleMenu has to
    /// be open beneath it.
    /// </summary>
    private static void Prizes(int[] ids)
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("GambleChestPopMenu", new GambleParam(new(44, 356, 172, 136), ids, () => { }), "trans_immediate");
    }

    /// <summary>
    /// The menu takes a bool, not a number: 1 becomes true and any other tab becomes false.
    /// </summary>
    private static void Open(string changes, int tab)
    {
        SampleCity.Settle(changes);
        MenuScreens.Menus.PushMenu("GambleMenu", tab == 1, "trans_immediate");
    }
}
