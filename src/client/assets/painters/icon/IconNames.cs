using System.Collections.Frozen;
using System.Globalization;
using System.Reflection;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// Which thing an icon's name shows. One line a name, or a row of numbered names: the name, the thing, its ground and
/// its colour. A name may end in a range of numbers: i1-7. The smallest range counts.
/// Each area has a file with rows of its own: every constant text of this class holds some.
/// </summary>
internal static partial class IconNames
{
    internal readonly record struct Entry(string Thing, Ground Ground, SKColor Color);

    readonly record struct Span(string Stem, int From, int To, Entry Shows);

    static readonly FrozenDictionary<string, SKColor> Colors = new Dictionary<string, SKColor>
    {
        ["gold"] = new(0xd0, 0x92, 0x2e), ["red"] = Palette.Crimson, ["blue"] = Palette.Royal, ["green"] = Palette.Leaf, ["violet"] = Palette.Plum, ["teal"] = Palette.Teal,
        ["grey"] = Palette.Slate, ["brown"] = Palette.Oak, ["sky"] = Palette.Sky,
        ["rose"] = Palette.Rose, ["sand"] = Palette.Sand, ["iron"] = Palette.Iron,
        ["rank"] = SKColor.Empty,
    }.ToFrozenDictionary();

    static readonly SKColor[] Ranks = [Palette.Slate, Palette.Leaf, Palette.Teal, Palette.Royal, Palette.Plum, Palette.Crimson, new(0xd0, 0x92, 0x2e), Palette.Rose];

    static readonly FrozenDictionary<string, Entry> Names;
    static readonly Span[] Spans;

    static IconNames()
    {
        var names = new Dictionary<string, Entry>(StringComparer.Ordinal);
        var spans = new List<Span>();
        foreach (var line in Rows())
        {
            var words = line.Split(' ');
            var entry = new Entry(words[^3], Enum.Parse<Ground>(words[^2], true), Colors[words[^1]]);
            string name = string.Join(' ', words[..^3]);
            int dash = name.LastIndexOf('-'), digits = dash;
            while (digits > 0 && char.IsAsciiDigit(name[digits - 1])) digits--;
            if (dash > 0 && digits < dash && int.TryParse(name[(dash + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out int to))
                spans.Add(new(name[..digits], int.Parse(name[digits..dash], CultureInfo.InvariantCulture), to, entry));
            else names.Add(name, entry);
        }
        Names = names.ToFrozenDictionary(StringComparer.Ordinal);
        Spans = [.. spans.OrderBy(span => span.To - span.From)];
    }

    static IEnumerable<string> Rows() => typeof(IconNames).GetFields(BindingFlags.Static | BindingFlags.NonPublic)
        .Where(field => field is { IsLiteral: true } && field.FieldType == typeof(string))
        .SelectMany(field => ((string)field.GetRawConstantValue()!).Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries));

    /// <summary>All names that are listed singly, and not as a row of numbers.</summary>
    public static IEnumerable<string> Single => Names.Keys;

    /// <summary>The first and last name of each row: enough to look at.</summary>
    public static IEnumerable<string> Samples => Spans.Select(s => s.Stem + s.From.ToString(CultureInfo.InvariantCulture)).Distinct().Where(name => !Names.ContainsKey(name));

    public static Entry? Find(string name)
    {
        if (Names.TryGetValue(name, out var entry)) return entry;
        int digits = name.Length;
        while (digits > 0 && char.IsAsciiDigit(name[digits - 1])) digits--;
        if (digits == name.Length || !int.TryParse(name.AsSpan(digits), NumberStyles.None, CultureInfo.InvariantCulture, out int number)) return null;
        foreach (var span in Spans)
            if (number >= span.From && number <= span.To && name.AsSpan(0, digits).SequenceEqual(span.Stem))
                return span.Shows.Color == SKColor.Empty ? span.Shows with { Color = Ranks[(number + 7) % 8] } : span.Shows;
        return null;
    }
}
