using Highmarch.Engine;

namespace Highmarch.Client;

// What a screen or a listener gets wrong is logged and costs that one, not the others.
public sealed partial class MenuMgr
{
    /// <summary>After how many faults since its opening a screen is closed: the player could do nothing with it.</summary>
    private const int MostFaults = 30;

    /// <summary>
    /// Tells a menu something. False when it has failed. It measures its texts as it will draw them, also when a click on
    /// an overlay, whose letters are narrower, has opened it.
    /// </summary>
    private static bool Tell(WYXMenu menu, Action<WYXMenu> hook)
    {
        if (Gui.Here is not { } gui) return Try(menu, hook);
        var matrix = gui.Matrix;
        _Global.setGUIMatrix();
        var done = Try(menu, hook);
        gui.Matrix = matrix;
        return done;
    }

    private static bool Try(WYXMenu menu, Action<WYXMenu> hook)
    {
        if (Guard(hook!, menu)) return true;
        menu.Faults++;
        return false;
    }

    private static bool Guard(Action<WYXMenu?> call, WYXMenu? menu)
    {
        using var step = FrameLog.Begin("the screen", menu);
        try
        {
            call(menu);
            return true;
        }
        catch (Exception e)
        {
            Stage.Current.Report(e);
            return false;
        }
    }

    /// <summary>Draws a menu. One that fails in the middle leaves nothing behind that would shift or tint the others.</summary>
    private void DrawMenu(WYXMenu menu)
    {
        if (!menu.Alive || IsGivenUp(menu)) return;
        var gui = Gui.Current;
        var (matrix, color, enabled, groups) = (gui.Matrix, gui.Color, gui.Enabled, gui.GroupCount);
        if (Try(menu, static m => m.DrawNow())) return;
        gui.EndGroups(groups);
        (gui.Matrix, gui.Color, gui.Enabled) = (matrix, color, enabled);
    }

    /// <summary>Whether the menu is to be closed because it fails again and again. The lowest menu stays whatever it does.</summary>
    private bool IsGivenUp(WYXMenu menu) => menu.Faults >= MostFaults && menuStack.IndexOf(menu) != 0;

    private void CloseFaulty()
    {
        if (state != State.Idle || Top() is not { } menu || !IsGivenUp(menu)) return;
        SayFailed();
        PopMenu("");
    }

    private void SayFailed() => PushMessage(Datas.getArString("Error.err_default"));
}
