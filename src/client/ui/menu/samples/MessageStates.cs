/*
 * Shows toasts, tips and notices with sample texts of different lengths. Toasts and tips go
 * straight to the menu manager, while notices go through Show, which first puts a full header
 * screen behind them.
 */
namespace Highmarch.Client;

/// <summary>The short messages over the menus.</summary>
internal static class MessageStates
{
    private const string Long = "Your march to the iron hills has returned. It brings 4,200 ore, 380 stone, and a sword that nobody in the city has ever seen before.";

    [ScreenState("FloatMessage", "full")]
    private static void Toast()
    {
        MenuScreens.Menus.PushMessage(Long, 30, true);
        MenuScreens.Menus.showSceneMessage("(512, 384)", false, false, new(0, -100, 640, 90), new(0, 60, 640, 90), 30);
    }

    [ScreenState("FloatMessage", "short")]
    private static void ShortToast() => MenuScreens.Menus.PushMessage("The walls are repaired.", 30, true);

    [ScreenState("CommonTips", "full")]
    private static void Tips() => MenuScreens.Menus.PushTips("Troops that rest here eat half of what the others eat.", 420, 500);

    [ScreenState("CommonTips", "short")]
    private static void ShortTips() => MenuScreens.Menus.PushTips("Full", 40, 500);

    /// <summary>
    /// The text has one line break, so a third line can come only from wrapping.
    /// </summary>
    [ScreenState("CommonTips", "three lines")]
    private static void BrokenLine() => MenuScreens.Menus.PushTips("Merchant's Chest\nGoods and glasses of a rich merchant.", 220, 500);

    [ScreenState("NormalTipsMenu", "full")]
    private static void Notice() => Show(Long);

    [ScreenState("NormalTipsMenu", "short")]
    private static void ShortNotice() => Show("The walls are repaired.");

    [ScreenState("NormalTipsMenu", "empty")]
    private static void NoNotice() => Show(null);

    /// <summary>
    /// A null notice is handed on as the menu's parameter, which gives the empty state.
    /// </summary>
    private static void Show(string? notice)
    {
        HeadStates.Full();
        MenuScreens.Menus.PushMenu("NormalTipsMenu", notice, "trans_immediate");
        // The tip is reached through the pushed menu, so this must follow the push; it also
        // replaces any StopTime set during it.
        MenuScreens.Menus.getMenu<NormalTipsMenu>()!.tip!.StopTime = 30;
    }
}
