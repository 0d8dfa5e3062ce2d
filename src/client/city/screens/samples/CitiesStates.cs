/*
 * Opens the list of the player's cities and the founding of a new one in sample states. For the
 * list the city is settled and the menu pushed; the full state then hands the figures of strength
 * to the menu itself. The founding goes through Found, whose states differ in the plains on offer
 * and in whether one is chosen already.
 */
namespace Highmarch.Client;

/// <summary>The player's cities, and a new one.</summary>
internal static class CitiesStates
{
    private const string Strength = """
        {"ok": true, "showSkill": {"totalMight": 12400, "kills": 320, "might": 9000, "attack": {"marchLimit": 5000, "marchSpeedup": 12, "infantry": {"attack": 10, "life": 5}},
         "defense": {"defenseCapacity": 800, "units": 1200}, "economy": {"foodProductivity": 20, "woodProductivity": 10}}}
        """;

    private const string Plains =
        """{"wilderness": {"city0": {"t7": {"tileId": 7, "tileType": 50, "tileLevel": 2, "xCoord": 404, "yCoord": 399}, "t9": {"tileId": 9, "tileType": 50, "tileLevel": 4, "xCoord": 412, "yCoord": 391}}}}""";

    [ScreenState("Cities", "full")]
    private static void All()
    {
        var now = GameMain.unixtime;
        // Two release times lie just behind the clock and one ahead of it. The closing braces
        // stand apart because two together would end an interpolation in this kind of string.
        SampleCity.Settle(
            $$"""{"cities": [[0, "Highmarch", 400, 400, 1, 0, 1], [7, "Port", 431, 377, 1, 0, 2]], "cityReleaseTime": {"city2": {{now - 9}}, "city3": {{now - 9}}, "city4": {{now + 99999}} } }""");
        MenuScreens.Menus.PushMenu("Cities", null, "trans_immediate");
        MenuScreens.Menus.getMenuAndCall("Cities", menu => (menu as Cities)?.Show(JSONParse.ParseStatic(Strength)!));
    }

    [ScreenState("Cities", "empty")]
    private static void None()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("Cities", null, "trans_immediate");
    }

    [ScreenState("CreatNewCity", "full")]
    private static void ChoosePlain() => Found(Plains, null);

    [ScreenState("CreatNewCity", "empty")]
    private static void NoPlain() => Found("{}", null);

    /// <summary>
    /// 7 is the tileId of the first plain in Plains.
    /// </summary>
    [ScreenState("CreatNewCity", "name")]
    private static void Name() => Found(Plains, 7);

    private static void Found(string changes, int? plain)
    {
        SampleCity.Settle(changes);
        MenuScreens.Menus.PushMenu("CreatNewCity", new NewCitySite(new City { citySequence = 2 }, plain), "trans_immediate");
    }
}
