using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class Gui
{
    readonly List<(Action Deed, Group Where, Matrix3x2 Under)> later = [];

    /// <summary>
    /// What a click does waits until the frame is painted. It may close a screen or open one: then half of the frame would show what was there, and the other
    /// half what comes. It finds the GUI where it was asked for: a bubble points at the button that brings it.
    /// </summary>
    public void Later(Action deed) => later.Add((deed, group, matrix));

    /// <summary>The frame is painted. A deed that fails keeps no other from being done.</summary>
    internal void DoNow(Action<Exception> failed)
    {
        if (later.Count == 0) return;
        for (var i = 0; i < later.Count; i++)
            try
            {
                (group, Matrix) = (later[i].Where, later[i].Under);
                later[i].Deed();
            }
            catch (Exception e)
            {
                failed(e);
            }
        later.Clear();
        Reset();
    }
}
