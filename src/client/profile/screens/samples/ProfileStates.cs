namespace Highmarch.Client;

/// <summary>The player's own page, and those of his cities.</summary>
internal static class ProfileStates
{
    [ScreenState("PlayerInfo", "full")]
    private static void Details() => Open(0, """{"players": {"u0": {"n": "Rowan"}}, "xp": {"xp": 340, "lvl": 12, "nextlvlxp": 999}, "player": {"title": 12, "might": 12480}}""");

    [ScreenState("PlayerInfo", "empty")]
    private static void Unknown() => Open(0, """{"player": {}, "players": {}, "xp": {}}""");

    [ScreenState("PlayerInfo", "city")]
    private static void City() => Open(1);

    [ScreenState("PlayerInfo", "new city")]
    private static void NewCity() => Open(2, """{"cityReleaseTime": {"city2": -1}}""");

    private static void Open(int city, string changes = "{}")
    {
        SampleCity.Settle(changes);
        MenuScreens.Menus.PushMenu("PlayerInfo", null, "trans_immediate");
        if (city > 0) MenuScreens.Menus.getMenuAndCall("PlayerInfo", menu => (menu as PlayerInfo)?.ViewCity(city));
    }
}
