namespace Highmarch.Client;

/// <summary>The time that is left, in a label that others write to as well. PERF: a text is made only when the second has changed.</summary>
internal sealed class Countdown
{
    private long shown = -1;

    /// <summary>The label was written to, or is to show another time.</summary>
    public void Forget() => shown = -1;

    public void Show(SimpleUIObj? label, string before, long seconds)
    {
        seconds = Math.Max(0, seconds);
        if (seconds == shown) return;
        shown = seconds;
        label?.txt = before + _Global.timeFormatStr(seconds);
    }
}
