namespace Highmarch.Client;

/// <summary>The waiting picture over a dialog.</summary>
internal static class WaitingStates
{
    [ScreenState("NetConnectMenu", "full")]
    private static void Waiting()
    {
        MenuScreens.Menus.PushConfirmDialog("Shall the riders set out?", "", null, null);
        MenuScreens.Menus.netBlock = true;
    }

    [ScreenState("NetConnectMenu", "empty")]
    private static void Unseen()
    {
        Waiting();
        NetConnectMenu.ShowPure();
    }
}
