/*
 * Builds a word as one outline that a painter can stroke, fill or clip, and measures it for
 * scaling. Word takes each glyph from Letter, shifts it to the right and collects it; Letter
 * assembles the glyph from simple strokes, which Join fuses. Heights run from 0 at the top to 100
 * at the foot. Paths pass from hand to hand with their ownership: Join uses up its parts, Word the
 * glyphs, and the caller must dispose of the finished word.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Capitals cut as in stone, 100 high, for the name of the game: no font is needed for them.</summary>
internal static class Lettering
{
    const float Thick = 17, Thin = 11, Serif = 6;

    /// <summary>The outline of a word and its width.</summary>
    public static (SKPath Path, float Wide) Word(string word, float gap = 9)
    {
        using var build = new SKPathBuilder();
        float x = 0;
        foreach (char letter in word)
        {
            var (shape, wide) = Letter(letter);
            shape.Transform(SKMatrix.CreateTranslation(x, 0));
            build.AddPath(shape);
            shape.Dispose();
            // "HI" with a gap of 9 comes to 78 + 9 + 30 + 9 = 126; the return takes the last gap
            // off again, which leaves 117.
            x += wide + gap;
        }
        return (build.Detach(), x - gap);
    }

    /// <summary>
    /// The number is how far the next letter moves on, not the bounds. H runs from 0.5 to 77.5 and
    /// gets 78, but the right foot of A reaches 96.5, past its 94, into the gap. Only these
    /// capitals exist; any other character throws.
    /// </summary>
    static (SKPath, float) Letter(char letter) => letter switch
    {
        'H' => (Join(Stem(15, Thick), Stem(63, Thick), Bar(15, 63, 44)), 78),
        'I' => (Stem(15, Thick), 30),
        'G' => (Join(Arc(), Stem(72, Thick, 50, 100), Bar(56, 80, 50)), 86),
        'C' => (Join(Arc(), Wedge(70, 10, 34)), 80),
        'M' => (Join(Stem(13, Thin), Stem(93, Thick), Slant(13, 0, 53, 88, Thick), Slant(93, 0, 53, 88, Thin)), 108),
        'A' => (Join(Slant(46, 0, 14, 100, Thin), Slant(46, 0, 80, 100, Thick), Bar(27, 68, 62), Foot(14, Thin), Foot(80, Thick)), 94),
        'R' => (Join(Stem(15, Thick), Bowl(), Slant(40, 52, 74, 100, Thick), Foot(76, Thick)), 88),
        _ => throw new ArgumentException($"No letter {letter}"),
    };

    /// <summary>
    /// Needs at least one part, and disposes of all but the path it returns. A true union matters
    /// because the logo strokes the outline: parts that merely overlapped would show lines inside
    /// the letter.
    /// </summary>
    static SKPath Join(params SKPath[] parts)
    {
        var whole = parts[0];
        for (int i = 1; i < parts.Length; i++)
        {
            var next = whole.Op(parts[i], SKPathOp.Union) ?? throw new InvalidOperationException("Letter parts do not join");
            whole.Dispose();
            parts[i].Dispose();
            whole = next;
        }
        return whole;
    }

    /// <summary>
    /// Invariant, because a culture with a decimal comma would write 6.5 as "6,5", which path data
    /// reads as two numbers.
    /// </summary>
    static SKPath Svg(FormattableString data) => Strokes.Path(FormattableString.Invariant(data));

    /// <summary>An upright with pointed feet.</summary>
    static SKPath Stem(float x, float wide, float top = 0, float bottom = 100)
    {
        // The feet taper into the shaft over 16 units at either end, so a stem must be more than
        // 32 high: the short one of G, 50 to 100, keeps a straight shaft from 66 to 84.
        float l = x - wide / 2, r = x + wide / 2, s = Serif;
        return Svg(
            $"M{l - s} {top} L{r + s} {top} L{r + s} {top + 4} Q{r + 1} {top + 6} {r} {top + 16} L{r} {bottom - 16} Q{r + 1} {bottom - 6} {r + s} {bottom - 4} L{r + s} {bottom} L{l - s} {bottom} L{l - s} {bottom - 4} Q{l - 1} {bottom - 6} {l} {bottom - 16} L{l} {top + 16} Q{l - 1} {top + 6} {l - s} {top + 4} Z");
    }

    static SKPath Foot(float x, float wide) =>
        Svg(
            $"M{x - wide / 2 - Serif - 2} 100 L{x + wide / 2 + Serif + 2} 100 L{x + wide / 2 + Serif + 2} 96 L{x + wide / 2} 90 L{x - wide / 2} 90 L{x - wide / 2 - Serif - 2} 96 Z");

    static SKPath Bar(float from, float to, float y) => Svg($"M{from} {y} L{to} {y} L{to} {y + 10} L{from} {y + 10} Z");

    /// <summary>
    /// The width is measured level, not across the stroke, so both ends are cut flat and meet the
    /// top and foot lines.
    /// </summary>
    static SKPath Slant(float x0, float y0, float x1, float y1, float wide) => Svg($"M{x0 - wide / 2} {y0} L{x0 + wide / 2} {y0} L{x1 + wide / 2} {y1} L{x1 - wide / 2} {y1} Z");

    static SKPath Wedge(float x, float top, float bottom) => Svg($"M{x} {top} L{x + 7} {top} L{x + 7} {bottom} L{x + 4} {bottom} Q{x - 2} {bottom - 9} {x - 14} {top + 2} Z");

    static SKPath Arc()
    {
        // Two half arcs, since one arc cannot end where it starts. The inner ellipse sits 4
        // further right, which makes the left side 19 thick and the right side 11.
        using var outer = Strokes.Path("M46 -2 A46 52 0 1 0 46 102 A46 52 0 1 0 46 -2 Z");
        using var inner = Strokes.Path("M50 7 A31 43 0 1 0 50 93 A31 43 0 1 0 50 7 Z");
        using var open = Strokes.Path("M66 -10 L140 -10 L140 110 L76 110 L74 84 L60 50 L66 20 Z");
        using var ring = outer.Op(inner, SKPathOp.Difference)!;
        return ring.Op(open, SKPathOp.Difference)!;
    }

    static SKPath Bowl()
    {
        // Starts at 15, the middle of the stem, so that the union with it leaves no seam.
        using var outer = Strokes.Path("M15 0 L46 0 A29 29 0 0 1 46 58 L15 58 Z");
        using var inner = Strokes.Path("M15 9 L42 9 A18 20 0 0 1 42 49 L15 49 Z");
        return outer.Op(inner, SKPathOp.Difference)!;
    }
}
