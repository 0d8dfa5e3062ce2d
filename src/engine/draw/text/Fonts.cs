using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Highmarch.Engine;

/// <summary>
/// The machine's faces by role. No font comes with the game: each role names families in order of liking,
/// first those that the start commands install, then those that other systems bring.
/// </summary>
public sealed class Fonts : IDisposable
{
    static readonly Dictionary<string, string[]> Roles = new()
    {
        ["title"] = ["EB Garamond 12", "EB Garamond", "Hoefler Text", "Palatino Linotype", "Palatino", "Georgia", "DejaVu Serif"],
        ["heading"] = ["EB Garamond 12", "EB Garamond", "Hoefler Text", "Palatino Linotype", "Palatino", "Georgia", "DejaVu Serif"],
        ["text"] = ["Lato", "Trebuchet MS", "Gill Sans", "Segoe UI", "Helvetica Neue", "DejaVu Sans"],
        ["numbers"] = ["Lato", "Trebuchet MS", "Segoe UI", "Helvetica Neue", "DejaVu Sans"],
    };

    readonly Dictionary<(string, bool, bool), Face> faces = [];
    readonly Dictionary<nint, HarfBuzzSharp.Font> shapers = [];
    readonly Dictionary<(int, bool), SKTypeface?> others = [];
    readonly Dictionary<(nint, float, bool, bool), SKFont> fonts = [];

    /// <summary>A typeface, and what has to be imitated because the family lacks it.</summary>
    public sealed record Face(SKTypeface Type, bool Embolden, bool Slant)
    {
        /// <summary>Height of capitals for a size of 1: lines are centred by it.</summary>
        public float Capital { get; init; }
    }

    /// <summary>The face of a role or a family; unknown names give the role of plain text.</summary>
    public Face Find(string name, bool bold, bool italic)
    {
        if (faces.TryGetValue((name, bold, italic), out var known)) return known;
        using var style = new SKFontStyle(bold || name is "title" or "heading" ? SKFontStyleWeight.Bold : SKFontStyleWeight.Normal, SKFontStyleWidth.Normal,
            italic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
        var chain = Roles.TryGetValue(name, out var role) ? role : [name, .. Roles["text"]];
        var type = chain.Where(f => f != "").Select(f => SKFontManager.Default.MatchFamily(f, style)).FirstOrDefault(f => f != null) ?? SKTypeface.Default;
        using var font = new SKFont(type, 100);
        var capital = font.Metrics.CapHeight / 100;
        return faces[(name, bold, italic)] = new(type, style.Weight >= 600 && type.FontWeight < 600, italic && !type.IsItalic) { Capital = capital > 0.3f ? capital : 0.7f };
    }

    /// <summary>The face itself where it has the letter, else one of the machine that has it.</summary>
    public Face For(Face face, int letter)
    {
        if (Font(face, TextLook.DefaultSize).ContainsGlyph(letter)) return face;
        var bold = face.Type.FontWeight >= 600 || face.Embolden;
        if (!others.TryGetValue((letter, bold), out var other))
            others[(letter, bold)] = other = SKFontManager.Default.MatchCharacter(null, bold ? SKFontStyle.Bold : SKFontStyle.Normal, null, letter);
        return other == null ? face : new(other, bold && other.FontWeight < 600, face.Slant || face.Type.IsItalic) { Capital = face.Capital };
    }

    public SKFont Font(Face face, float size)
    {
        var key = (face.Type.Handle, size, face.Embolden, face.Slant);
        if (!fonts.TryGetValue(key, out var font))
            fonts[key] = font = new(face.Type, size) { Subpixel = true, Hinting = SKFontHinting.None, Embolden = face.Embolden, SkewX = face.Slant ? -0.2f : 0 };
        return font;
    }

    /// <summary>Places letters and joins them; it reckons in <see cref="ShaperScale"/> units for the font's size.</summary>
    public HarfBuzzSharp.Font Shaper(Face face)
    {
        if (shapers.TryGetValue(face.Type.Handle, out var shaper)) return shaper;
        using var file = face.Type.OpenStream(out var index);
        using var blob = file.ToHarfBuzzBlob();
        using var inner = new HarfBuzzSharp.Face(blob, index) { UnitsPerEm = face.Type.UnitsPerEm };
        shaper = new(inner);
        shaper.SetScale(ShaperScale, ShaperScale);
        shaper.SetFunctionsOpenType();
        return shapers[face.Type.Handle] = shaper;
    }

    public const int ShaperScale = 1024;

    public void Dispose()
    {
        foreach (var shaper in shapers.Values) shaper.Dispose();
        foreach (var font in fonts.Values) font.Dispose();
        shapers.Clear();
        fonts.Clear();
    }
}
