namespace Highmarch.Client;

/// <summary>Remembers what each widget shows, so that its text is made only when that changes.</summary>
internal sealed class ShownNumbers
{
    private readonly Dictionary<object, long> shown = [];
    private readonly Dictionary<object, (string Text, float Width)> names = [];

    /// <summary>The widget has to show another number than before. Never for a widget that there is not.</summary>
    public bool Changes(object? widget, long number, out long same)
    {
        same = number;
        if (widget == null || shown.TryGetValue(widget, out var old) && old == number) return false;
        shown[widget] = number;
        return true;
    }

    /// <summary>The widget has to show another name, or has another width for it.</summary>
    public bool Changes(object widget, string name, float width)
    {
        if (names.TryGetValue(widget, out var old) && old.Width == width && old.Text == name) return false;
        names[widget] = (name, width);
        return true;
    }

    /// <summary>The widget shows something else now.</summary>
    public void Forget(object? widget)
    {
        if (widget != null) shown.Remove(widget);
    }

    public void Forget()
    {
        shown.Clear();
        names.Clear();
    }
}
