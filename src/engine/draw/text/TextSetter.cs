/*
 * Turns a tagged string into a TextLayout with finished lines. Set cuts the plain text into runs
 * of one look, face and direction, shapes them with HarfBuzz, breaks lines by the resulting
 * widths, and only then puts a line's runs into visual order and builds their Skia blobs. Shaping
 * leaves the width of letter i in edges[i + 1]; a running sum must turn these into positions
 * before lines are broken. Buffer and builder are reused, so one instance serves one call at a
 * time.
 */
using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Highmarch.Engine;

/// <summary>Sets texts: chooses faces, shapes letters, breaks lines.</summary>
sealed class TextSetter(Fonts fonts) : IDisposable
{
    /// <summary>
    /// Letter is an index into the whole plain text, not into the run, so that a line can pick its
    /// glyphs by its own bounds.
    /// </summary>
    readonly record struct Glyph(ushort Code, int Letter, float X, float Y, float Advance);

    /// <summary>Letters of one look, face and direction, with their glyphs from left to right.</summary>
    sealed record Run(int Start, int End, SKFont Font, float Capital, Color? Color, byte Level, Glyph[] Glyphs);

    // Figures as high as capitals; in counts and clocks also of one width, so that they stand still while they run.
    static readonly Feature[] Figures = [new(Tag.Parse("lnum"), 1)], Counters = [new(Tag.Parse("lnum"), 1), new(Tag.Parse("tnum"), 1)];

    readonly Buffer buffer = new();
    readonly SKTextBlobBuilder builder = new();

    /// <summary>Breaks lines at a width; 0 breaks only where the text does.</summary>
    public TextLayout Set(string source, in TextLook look, float width)
    {
        var text = RichText.Parse(source, look.Rich);
        var runs = new List<Run>();
        var edges = new float[text.Plain.Length + 1];
        var levels = Directions.Levels(text.Plain);
        foreach (var span in text.Spans) Shape(text.Plain, span, look, levels, runs, edges);
        // Widths 5, 7, 0 become edges 0, 5, 12, 12. Shaping must be over by now, since Spread
        // takes a 0 for a letter without width.
        for (var i = 0; i < text.Plain.Length; i++) edges[i + 1] += edges[i];
        var lines = new List<TextLayout.Line>();
        float top = 0, widest = 0;
        foreach (var (start, end, next) in LineBreaker.Break(text.Plain, edges, width))
        {
            var line = Line(start, end, next, top, look, runs, edges);
            lines.Add(line);
            top += line.Height;
            widest = Math.Max(widest, line.Width);
        }
        return new() { Text = text, Edges = edges, Lines = [.. lines], Size = new(MathF.Ceiling(widest - 0.01f), top) };
    }

    void Shape(string text, in RichText.Span span, in TextLook look, byte[]? levels, List<Run> runs, float[] edges)
    {
        var size = span.Size > 0 ? span.Size : look.Size;
        var wanted = fonts.Find(look.Font, look.Bold || span.Bold, look.Italic || span.Italic);
        var figures = look.Font == "numbers" ? Counters : Figures;
        var face = wanted;
        var from = span.Start;
        for (var i = span.Start; i < span.End;)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i), out var letter, out var length);
            // Marks, controls and spaces keep the face of the letters before them, so that they do
            // not split a run.
            var next = Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format
                or UnicodeCategory.Control or UnicodeCategory.SpaceSeparator && i > from ? face : fonts.For(wanted, letter.Value);
            // Faces are records compared by value, so a new Face from Fonts.For splits nothing
            // while its typeface and imitation stay the same.
            if (i > from && (next != face || text[i] == '\n' || text[i - 1] == '\n' || levels != null && levels[i] != levels[i - 1]))
            {
                runs.Add(Shape(text, from, i, face, size, span.Color, levels?[from] ?? 0, edges, figures));
                from = i;
            }
            face = next;
            i += length;
        }
        if (span.End > from) runs.Add(Shape(text, from, span.End, face, size, span.Color, levels?[from] ?? 0, edges, figures));
    }

    Run Shape(string text, int start, int end, Fonts.Face face, float size, Color? color, byte level, float[] edges, Feature[] figures)
    {
        var font = fonts.Font(face, size);
        // No glyphs and no width, but the run's size still gives an empty line its height.
        if (text[start] == '\n') return new(start, end, font, face.Capital, color, level, []);
        buffer.ClearContents();
        buffer.AddUtf16(text.AsSpan(start, end - start));
        buffer.GuessSegmentProperties();
        // Set after the guess, which also fills in the script, so that the level decides: even
        // runs left to right, odd right to left.
        buffer.Direction = level % 2 == 0 ? Direction.LeftToRight : Direction.RightToLeft;
        fonts.Shaper(face).Shape(buffer, figures);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var scale = size / Fonts.ShaperScale;
        var glyphs = new Glyph[infos.Length];
        for (var i = 0; i < glyphs.Length; i++)
        {
            var letter = start + (int)infos[i].Cluster;
            // At size 18 an advance of 512 units becomes 9. HarfBuzz counts y upwards and Skia
            // downwards, hence the minus.
            glyphs[i] = text[letter] >= ' '
                ? new((ushort)infos[i].Codepoint, letter, places[i].XOffset * scale, -places[i].YOffset * scale, places[i].XAdvance * scale)
                : new(font.GetGlyph(' '), letter, 0, 0, text[letter] == '\t' ? size : 0);   // fonts draw a box for control characters
        }
        Spread(text, start, end, glyphs, edges);
        return new(start, end, font, face.Capital, color, level, glyphs);
    }

    /// <summary>Gives each letter its width. Letters joined in one glyph share it; parts of one letter have none but the first.</summary>
    static void Spread(string text, int start, int end, Glyph[] glyphs, float[] edges)
    {
        foreach (var glyph in glyphs) edges[glyph.Letter + 1] += glyph.Advance;
        for (var i = start; i < end;)
        {
            // Finds letters swallowed by the glyph before them: "ffi" as one glyph 30 wide leaves
            // 30, 0, 0, which becomes 10, 10, 10.
            var next = i + 1;
            while (next < end && edges[next + 1] == 0 && !Array.Exists(glyphs, g => g.Letter == next)) next++;
            if (next > i + 1)
            {
                var letters = 0;
                for (var k = i; k < next; k += StringInfo.GetNextTextElementLength(text.AsSpan(k, next - k))) letters++;
                var each = edges[i + 1] / letters;
                for (int k = i, length; k < next; k += length)
                {
                    length = StringInfo.GetNextTextElementLength(text.AsSpan(k, next - k));
                    edges[k + 1] = each;
                }
            }
            i = next;
        }
    }

    TextLayout.Line Line(int start, int end, int next, float top, in TextLook look, List<Run> runs, float[] edges)
    {
        // On an empty line start equals next; start + 1 lets in the run of its line feed. InOrder
        // may reorder this copy without touching the shared runs.
        var inside = runs.Where(r => r.Start < Math.Max(next, start + 1) && r.End > start).ToList();
        var largest = inside.Count == 0 ? null : inside.MaxBy(r => r.Font.Size);
        var size = largest?.Font.Size ?? look.Size;
        var height = TextLook.HeightOf(size);
        var capital = largest?.Capital ?? 0.7f;
        var pieces = new List<TextLayout.Piece>();
        float x = 0;
        var visible = InOrder(inside);
        for (var i = 0; i < visible.Count; i++)
        {
            var run = visible[i];
            x = Add(run, start, end, x);
            // Neighbouring runs of one colour gather in the builder and become one piece; Build
            // then empties it.
            if (i + 1 < visible.Count && visible[i + 1].Color == run.Color) continue;
            if (builder.Build() is { } blob) pieces.Add(new(blob, run.Color));
        }
        // Centres the capitals: size 20 and capital 0.7 give height 24 and a base at (24 + 14) / 2
        // = 19, leaving 5 above and below.
        return new(start, end, top, height, top + MathF.Round((height + capital * size) / 2), edges[end] - edges[start], [.. pieces]);
    }

    float Add(Run run, int start, int end, float x)
    {
        // A run may cross several lines; glyphs outside this one are skipped without moving x.
        var count = run.Glyphs.Count(g => g.Letter >= start && g.Letter < end);
        if (count == 0) return x;
        var letters = new ushort[count];
        var places = new SKPoint[count];
        var i = 0;
        foreach (var glyph in run.Glyphs)
        {
            if (glyph.Letter < start || glyph.Letter >= end) continue;
            letters[i] = glyph.Code;
            places[i++] = new(x + glyph.X, glyph.Y);
            x += glyph.Advance;
        }
        builder.AddPositionedRun(letters, run.Font, places);
        return x;
    }

    /// <summary>From reading order to order from left to right.</summary>
    static List<Run> InOrder(List<Run> runs)
    {
        for (var level = runs.Count == 0 ? 0 : runs.Max(r => r.Level); level > 0; level--)
            for (var i = 0; i < runs.Count; i++)
            {
                var from = i;
                while (i < runs.Count && runs[i].Level >= level) i++;
                // Runs A B C D with levels 0, 1, 2, 1 stay put at level 2 and become A D C B at
                // level 1.
                if (i > from) runs.Reverse(from, i - from);
            }
        return runs;
    }

    public void Dispose()
    {
        // The fonts stay open: they belong to the caller, as built blobs belong to their layouts.
        buffer.Dispose();
        builder.Dispose();
    }
}
