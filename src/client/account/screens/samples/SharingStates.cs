/*
 * Shows the share menu before and after its code has come. Invitation opens it as Open does and
 * then hands TakeCode a ready reply, so the code takes the same path as one from the server.
 */
namespace Highmarch.Client;

/// <summary>The player's invitation, with its code and before it has come.</summary>
internal static class SharingStates
{
    [ScreenState("ShareMenu", "full")]
    [ScreenState("NewShareMenu", "full")]
    private static void Invitation()
    {
        Open();
        MenuScreens.Menus.shareMenu!.TakeCode(JSONParse.ParseStatic("""{"invite_code": "K7PQ2MXA", "world_name": "Highmarch"}""")!);
    }

    [ScreenState("ShareMenu", "empty")]
    [ScreenState("NewShareMenu", "empty")]
    private static void Open()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("ShareMenu", null, "trans_immediate");
    }
}
