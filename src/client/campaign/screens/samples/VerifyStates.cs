/*
 * Shows the puzzle alone after Prepare, or over an open dialog with its slider value already set
 * to 5000.
 */
namespace Highmarch.Client;

/// <summary>The puzzle that a server may ask for.</summary>
internal static class VerifyStates
{
    [ScreenState("VerifyMenu", "empty")]
    private static void Begins()
    {
        MenuScreens.Prepare();
        VerifyMenu.GetInstance()?.SetValue("30", "87");
    }

    [ScreenState("VerifyMenu", "full")]
    private static void OverAScreen()
    {
        MenuScreens.Menus.Ask(new("Behind it") { Title = "A dialog" });
        VerifyMenu.GetInstance()?.SetValue("100", "-60");
        VerifyMenu.GetInstance()?.sldier?.SetCurValue(5000);
    }
}
