/*
 * Opens the hourglass list with two kinds owned or with none; the city is settled first, because
 * Prop is filled from the seed that GameMain holds.
 */
namespace Highmarch.Client;

/// <summary>The list of hourglasses.</summary>
internal static class PropStates
{
    [ScreenState("PropUseDialog", "full")]
    private static void Hourglasses() => Open("""{"items": {"i1": 7, "i3": 2}}""");

    [ScreenState("PropUseDialog", "empty")]
    private static void None() => Open("{}");

    private static void Open(string changes)
    {
        SampleCity.Settle(changes);
        Prop.Instance.init(GameMain.Instance.getSeed());
        MenuScreens.Menus.PushMenu("PropUseDialog", null, "trans_immediate");
    }
}
