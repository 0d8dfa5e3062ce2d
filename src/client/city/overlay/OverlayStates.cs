/*
 * Sets up two states in which the main overlay can be viewed by itself. Rich puts sample data into
 * the game's seed and fills the chat lines, then goes on through Empty, which selects view 2 and
 * pushes the overlay without a transition. Both need a mainChrom to exist already.
 */
namespace Highmarch.Client;

/// <summary>The overlay to be looked at alone.</summary>
internal static class OverlayStates
{
    private const string Ruler = """
        {"player": {"title": 128, "might": 12400000, "gems": 12480}, "players": {"u0": {"n": "Wilhelmina of the Long Water"}}, "xp": {"xp": 62, "nextlvlxp": 99},
         "cities": [[0, "Highmarch by the Lake", 421, 388]], "citystats": {"city0": {"gold": [999000]}},
         "resources": {"city0": {"rec1": [44640000000], "rec2": [29916000000], "rec3": [2671200000], "rec4": [3672000000000]}}}
        """;

    [ScreenState("MainChrom", "full")]
    private static void Rich()
    {
        var overlay = MenuScreens.Menus.mainChrom!;
        // Each top-level key replaces its whole node in the seed, so "cities" leaves just the one
        // sample city.
        foreach (var (key, node) in JSONParse.ParseStatic(Ruler)!) GameMain.Instance.getSeed()[key] = node;
        overlay.UpdateData();
        overlay.chatText1?.txt = "Rowan: the eastern pass is free, who rides with me?";
        overlay.chatText2?.txt = "Edda has joined the alliance.";
        Empty();
    }

    [ScreenState("MainChrom", "empty")]
    private static void Empty()
    {
        MenuScreens.Menus.mainChrom!.SetView(2);
        MenuScreens.Menus.PushMenu("MainChrom", null, "trans_immediate");
    }
}
