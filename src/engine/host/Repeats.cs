namespace Highmarch.Engine;

/// <summary>Remembers what was told, so that a fault that comes back with every frame doesn't fill the log. Any thread may ask.</summary>
public sealed class Repeats
{
    const int Most = 1000;

    readonly Dictionary<string, long> told = [];

    /// <summary>False when the same was told before, or within so many seconds.</summary>
    public bool IsNew(string text, double seconds = double.PositiveInfinity)
    {
        var now = Environment.TickCount64;
        lock (told)
        {
            if (told.TryGetValue(text, out var last) && now - last < seconds * 1000) return false;
            if (told.Count >= Most) told.Clear();
            told[text] = now;
            return true;
        }
    }
}
