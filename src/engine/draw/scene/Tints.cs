using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>Colour filters that multiply: kept, for the same tints come back each frame. Alpha is the paint's business.</summary>
sealed class Tints : IDisposable
{
    const int Most = 256, Steps = 64;

    readonly Dictionary<int, SKColorFilter> filters = [];

    /// <summary>The filter for a colour, brightened by a factor; null when it changes nothing.</summary>
    public SKColorFilter? Find(Color color, float light = 1)
    {
        int r = Step(color.R * light), g = Step(color.G * light), b = Step(color.B * light);
        if (r == Steps && g == Steps && b == Steps) return null;
        var key = r << 20 | g << 10 | b;
        if (filters.TryGetValue(key, out var filter)) return filter;
        if (filters.Count >= Most) Clear();
        return filters[key] = r > Steps || g > Steps || b > Steps
            ? SKColorFilter.CreateColorMatrix([r / (float)Steps, 0, 0, 0, 0, 0, g / (float)Steps, 0, 0, 0, 0, 0, b / (float)Steps, 0, 0, 0, 0, 0, 1, 0])
            : SKColorFilter.CreateBlendMode(new Color(r / (float)Steps, g / (float)Steps, b / (float)Steps).ToSkia(), SKBlendMode.Modulate);
    }

    static int Step(float part) => (int)Math.Clamp(part * Steps + 0.5f, 0, 1023);

    void Clear()
    {
        foreach (var filter in filters.Values) filter.Dispose();
        filters.Clear();
    }

    public void Dispose() => Clear();
}
