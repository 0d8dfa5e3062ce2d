/*
 * Sets up sample situations for the three screens that move a city, each once with stars in stock
 * and once without changes to the city. Every state goes through Open, which refills MyItems
 * before the push, since a menu may read its counts as soon as it is pushed.
 */
namespace Highmarch.Client;

/// <summary>The screens that move a city.</summary>
internal static class TeleportStates
{
    /// <summary>
    /// The city row carries 400 and 398 as its third and fourth values and 7 as its fifth. Items
    /// i912, i915 and i916 are in stock, and only i915 has a countdown.
    /// </summary>
    private const string Stars =
        """{"items": {"i912": 2, "i915": 1, "i916": 3}, "itemscountdowntime": {"i915": 7300}, "serverSetting": {"allianceTeleportLevel": 6}, "cities": [[0, "Highmarch", 400, 398, 7, 0, 1]]}""";

    [ScreenState("TeleportLocation", "full")]
    private static void Place() => Open("TeleportLocation", Stars, 912);

    [ScreenState("TeleportLocation", "empty")]
    private static void NoPlace() => Open("TeleportLocation", "{}", 915);

    [ScreenState("TeleportProvince", "full")]
    private static void Province() => Open("TeleportProvince", Stars, null);

    [ScreenState("TeleportProvince", "empty")]
    private static void NoProvince() => Open("TeleportProvince", "{}", null);

    [ScreenState("MoveCityMenu", "full")]
    private static void Choice() => Open("MoveCityMenu", Stars, null);

    [ScreenState("MoveCityMenu", "empty")]
    private static void NoChoice() => Open("MoveCityMenu", "{}", null);

    private static void Open(string screen, string changes, object? param)
    {
        MyItems.Instance.init(SampleCity.Settle(changes));
        MenuScreens.Menus.PushMenu(screen, param, "trans_immediate");
    }
}
