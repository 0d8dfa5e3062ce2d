/*
 * Sets up two states of "NetConnectMenu": both ask a question and set netBlock, and "empty" then
 * calls NetConnectMenu.ShowPure.
 */
namespace Highmarch.Client;

/// <summary>The waiting picture over a dialog.</summary>
internal static class WaitingStates
{
    [ScreenState("NetConnectMenu", "full")]
    private static void Waiting()
    {
        MenuScreens.Menus.Ask(new("Shall the riders set out?"));
        MenuScreens.Menus.netBlock = true;
    }

    [ScreenState("NetConnectMenu", "empty")]
    private static void Unseen()
    {
        Waiting();
        NetConnectMenu.ShowPure();
    }
}
