namespace Highmarch.Engine;

/// <summary>
/// Layouts by text, look and width. An unchanged text costs one look-up and allocates nothing. What was not
/// asked for while as many others came as the limit allows is thrown away.
/// </summary>
public sealed class TextCache(int limit = 3000) : IDisposable
{
    readonly record struct Key(string Text, TextLook Look, float Width);

    /// <summary>PERF: long texts are told apart by a few of their letters; equal references are equal at once.</summary>
    sealed class Keys : IEqualityComparer<Key>
    {
        public bool Equals(Key a, Key b) => a.Width == b.Width && a.Look.Size == b.Look.Size && (ReferenceEquals(a.Text, b.Text) || a.Text == b.Text) && a.Look == b.Look;

        public int GetHashCode(Key key)
        {
            var text = key.Text.AsSpan();
            var hash = text.Length <= 48 ? string.GetHashCode(text)
                : HashCode.Combine(text.Length, string.GetHashCode(text[..16]), string.GetHashCode(text.Slice(text.Length / 2, 16)), string.GetHashCode(text[^16..]));
            return hash ^ (int)(key.Width * 31 + key.Look.Size * 7919);
        }
    }

    readonly Fonts fonts = new();
    TextSetter? setter;
    Dictionary<Key, TextLayout> young = new(new Keys()), old = new(new Keys());

    public int Count => young.Count + old.Count;

    /// <summary>The layout belongs to the cache: use it at once, keep it not.</summary>
    public TextLayout Get(string text, in TextLook look, float width = 0)
    {
        var key = new Key(text, look, width);
        if (young.TryGetValue(key, out var layout)) return layout;
        if (young.Count >= limit / 2) Age();
        if (!old.Remove(key, out layout)) layout = (setter ??= new(fonts)).Set(text, look, width);
        young[key] = layout;
        return layout;
    }

    void Age()
    {
        foreach (var layout in old.Values) layout.Dispose();
        old.Clear();
        (young, old) = (old, young);
    }

    public void Dispose()
    {
        Age();
        Age();
        setter?.Dispose();
        fonts.Dispose();
    }
}
