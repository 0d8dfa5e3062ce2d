using System.Globalization;

namespace Highmarch.Engine;

/// <summary>
/// Text with tags: color, size, b and i, nested, each with its closing tag. A tag has no width; one left open holds
/// to the end; what is no known tag, or closes nothing, is shown as it stands.
/// </summary>
public sealed class RichText
{
    /// <summary>Letters of one look. Null and 0 stand for the style's own colour and size.</summary>
    public readonly record struct Span(int Start, int End, Color? Color, float Size, bool Bold, bool Italic);

    static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = Rgb(0x00ffff), ["black"] = Rgb(0), ["blue"] = Rgb(0x0000ff), ["brown"] = Rgb(0xa52a2a), ["cyan"] = Rgb(0x00ffff),
        ["darkblue"] = Rgb(0x0000a0), ["fuchsia"] = Rgb(0xff00ff), ["green"] = Rgb(0x008000), ["gray"] = Rgb(0x808080), ["grey"] = Rgb(0x808080),
        ["lightblue"] = Rgb(0xadd8e6), ["lime"] = Rgb(0x00ff00), ["magenta"] = Rgb(0xff00ff), ["maroon"] = Rgb(0x800000), ["navy"] = Rgb(0x000080),
        ["olive"] = Rgb(0x808000), ["orange"] = Rgb(0xffa500), ["purple"] = Rgb(0x800080), ["red"] = Rgb(0xff0000), ["silver"] = Rgb(0xc0c0c0),
        ["teal"] = Rgb(0x008080), ["white"] = Rgb(0xffffff), ["yellow"] = Rgb(0xffff00),
    };

    /// <summary>The letters without their tags.</summary>
    public string Plain { get; private init; } = "";
    public IReadOnlyList<Span> Spans { get; private init; } = [];
    int total;
    int[]? source;   // where each letter stood; null when there was no tag

    /// <summary>How much of the source holds the first letters; tags behind them count only when nothing is left out.</summary>
    public int SourceLength(int letters) => letters == Plain.Length ? total : source == null || letters == 0 ? letters : source[letters - 1] + 1;

    public static RichText Parse(string text, bool rich = true)
    {
        if (!rich || !text.Contains('<')) return new() { total = text.Length, Plain = text, Spans = [new(0, text.Length, null, 0, false, false)] };
        var plain = new char[text.Length];
        var source = new int[text.Length];
        var spans = new List<Span>();
        var open = new Open();
        var look = new Span();
        int count = 0, from = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && Tag(text, i) is var (name, value, end) && open.Take(name, value))
            {
                Close();
                look = open.Look;
                i = end;
                continue;
            }
            source[count] = i;
            plain[count++] = text[i];
        }
        Close();
        return new() { total = text.Length, Plain = new(plain, 0, count), Spans = spans, source = source };

        void Close()
        {
            if (count > from) spans.Add(look with { Start = from, End = count });
            from = count;
        }
    }

    /// <summary>The tags that are open at one place.</summary>
    sealed class Open
    {
        readonly Stack<Color> colors = new();
        readonly Stack<float> sizes = new();
        int bold, italic;

        public Span Look => new(0, 0, colors.TryPeek(out var color) ? color : null, sizes.TryPeek(out var size) ? size : 0, bold > 0, italic > 0);

        /// <summary>False for what is no tag here, so that it is shown.</summary>
        public bool Take(string name, string value)
        {
            switch (name)
            {
                case "b": bold++; return true;
                case "i": italic++; return true;
                case "/b" when bold > 0: bold--; return true;
                case "/i" when italic > 0: italic--; return true;
                case "/color": return colors.TryPop(out _);
                case "/size": return sizes.TryPop(out _);
                case "color" when TryColor(value, out var color): colors.Push(color); return true;
                case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 500: sizes.Push(size); return true;
                default: return false;
            }
        }
    }

    /// <summary>Cuts a text to at most so many characters, but only between whole letters and whole tags.</summary>
    public static string Cut(string text, int max, bool rich = true)
    {
        if (text.Length <= max) return text;
        var end = 0;
        while (end < max)
        {
            var next = rich && text[end] == '<' && Tag(text, end) is var (name, _, last) && IsTag(name) ? last + 1 : end + StringInfo.GetNextTextElementLength(text.AsSpan(end));
            if (next > max) break;
            end = next;
        }
        return text[..end];
    }

    /// <summary>Reads a colour: its name, #RRGGBB or #RRGGBBAA.</summary>
    public static bool TryColor(string text, out Color color)
    {
        if (Names.TryGetValue(text, out color)) return true;
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        color = text.Length == 7 ? Rgb(bits) : Rgb(bits >> 8).WithAlpha((bits & 255) / 255f);
        return true;
    }

    static bool IsTag(string name) => name.TrimStart('/') is "b" or "i" or "color" or "size";

    /// <summary>Name, value and last place of the tag that begins here.</summary>
    static (string Name, string Value, int End)? Tag(string text, int at)
    {
        var end = text.IndexOf('>', at, Math.Min(40, text.Length - at));
        if (end < 0) return null;
        var inner = text.AsSpan(at + 1, end - at - 1);
        var equals = inner.IndexOf('=');
        var name = (equals < 0 ? inner : inner[..equals]).Trim().ToString().ToLowerInvariant();
        return (name, equals < 0 ? "" : inner[(equals + 1)..].Trim().Trim('"').ToString(), end);
    }

    static Color Rgb(uint bits) => new((bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
}
