using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// When the tip of a piece opens and closes: the next press anywhere closes it, once it has been open for a moment, and this press
/// does nothing else.
/// </summary>
public sealed class TipCycle(GearArmTip tip)
{
    private const float OpenAtLeast = 0.55f, After = 0.6f;

    private float open, closed;

    /// <summary>A tip is open, or has only just been closed.</summary>
    public bool IsBusy { get; private set; }

    public bool MayOpen => !IsBusy;

    public void Open() => (IsBusy, open, closed) = (true, 0, -1);

    /// <summary>True in the frame in which the owner is to close the tip.</summary>
    public bool Update()
    {
        // Its owner may have closed it before the press that would have: then nothing is left to wait for.
        if (closed < 0 && !tip.IsShowTip()) IsBusy = false;
        if (!IsBusy) return false;
        open += Stage.Current.Clock.Delta;
        if (closed >= 0 && (closed += Stage.Current.Clock.Delta) >= After) IsBusy = false;
        if (!IsBusy || closed >= 0 || open < OpenAtLeast || !Stage.Current.Input.Down() || !tip.IsPointOnButton()) return false;
        closed = 0;
        return true;
    }
}
