namespace Highmarch.Client;

/// <summary>Remembers which number each widget shows, so that its text is made only when the number changes.</summary>
internal sealed class ShownNumbers
{
    private readonly Dictionary<object, long> shown = [];

    /// <summary>The widget has to show another number than before. Never for a widget that there is not.</summary>
    public bool Changes(object? widget, long number, out long same)
    {
        same = number;
        if (widget == null || shown.TryGetValue(widget, out var old) && old == number) return false;
        shown[widget] = number;
        return true;
    }

    /// <summary>The widget shows something else now.</summary>
    public void Forget(object? widget)
    {
        if (widget != null) shown.Remove(widget);
    }

    public void Forget() => shown.Clear();
}
