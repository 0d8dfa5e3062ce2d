using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Remembers cut texts. PERF: lists cut the same fifty names in every frame, and each cut measures five times.</summary>
internal sealed class ClippedTexts
{
    private const int Most = 4096;
    private readonly Dictionary<Key, string> known = [];

    public string Get(Key key, Func<Key, string> cut)
    {
        if (known.TryGetValue(key, out var text)) return text;
        if (known.Count >= Most) known.Clear();
        return known[key] = cut(key);
    }

    /// <summary>All that a cut text depends on.</summary>
    internal readonly record struct Key(string Text, string Font, int Size, bool Bold, bool Italic,
        bool Rich, float Padding, float Width, string? Mark, string? After, float Tolerance, float Stretch)
    {
        public Key(string text, GuiStyle style, float width, string? mark, string? after, float tolerance)
            : this(text, style.Font, style.FontSize, style.Bold, style.Italic, style.RichText, style.Padding.Horizontal,
                width, mark, after, tolerance, Gui.Current.Matrix.M22 / Gui.Current.Matrix.M11) { }
    }
}
