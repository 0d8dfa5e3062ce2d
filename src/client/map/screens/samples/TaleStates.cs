/*
 * Pushes one dialog in three named states, which differ only in the number handed over as its
 * parameter; nothing is set up before.
 */
namespace Highmarch.Client;

/// <summary>The sorceress's tales.</summary>
internal static class TaleStates
{
    [ScreenState("RoziriIntroDialog", "full")]
    private static void Technologies() => Open(2);

    [ScreenState("RoziriIntroDialog", "carmot")]
    private static void Carmot() => Open(0);

    [ScreenState("RoziriIntroDialog", "empty")]
    private static void Travel() => Open(1);

    private static void Open(int type) => MenuScreens.Menus.PushMenu("RoziriIntroDialog", type, "trans_pop");
}
