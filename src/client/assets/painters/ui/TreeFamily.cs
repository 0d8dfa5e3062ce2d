/*
 * Paints the links of a technology tree and the frames for its nodes. Enter first makes pipes and
 * studs twice, in gold and, with the ending _grey, in slate, then one glow and the node frame in
 * two states. Pipe serves both directions, and the pieces are meant to be laid end to end.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What joins the technologies of a tree: pipes and studs, and the frames of what hangs on them, lit and grey.</summary>
internal static class TreeFamily
{
    public static void Enter(PaintingBook book)
    {
        foreach (var (end, color) in ((string, SKColor)[])[("", Palette.Gold), ("_grey", Palette.Slate)])
        {
            book.Flat("tree_down" + end, 10, 40, c => Pipe(c, 10, 40, color, true));
            book.Flat("tree_across" + end, 40, 10, c => Pipe(c, 40, 10, color, false));
            book.Flat("tree_point" + end, 22, 22, c =>
            {
                c.Dot(11, 11, 10, Palette.Ink);
                c.Dot(11, 11, 8.4f, Palette.Shade(color, -0.3f));
                // Only the lit stud, the one without an ending, is brightened; the grey keeps its
                // plain colour.
                c.Orb(11, 11, 6.4f, end == "" ? Palette.Shade(color, 0.25f) : color);
            }, sprite: true);
        }
        book.Flat("tree_light", 124, 124, c =>
        {
            using var glow = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
            using var paint = new SKPaint { Color = Palette.Shade(Palette.Gold, 0.5f), IsAntialias = true, MaskFilter = glow };
            // Set in by 11 units on every side, which leaves the blur room to spread within the
            // picture.
            c.DrawRoundRect(Strokes.Round(11, 11, 102, 102, 22), paint);
        });
        foreach (var down in (bool[])[false, true])
            book.Flat("tree_node" + (down ? "_down" : ""), 96, 96, c =>
            {
                var frame = Strokes.Round(2, 2, 92, 92, 18);
                // Pressed down, only the upper end of the gradient changes, from 0.1 to -0.35, so
                // the light on the top edge goes out.
                c.Fill(frame, Palette.Shade(Palette.Gold, down ? -0.35f : 0.1f), Palette.Shade(Palette.Gold, -0.55f));
                c.Line(frame, Palette.Ink, 2.4f);
                var inner = Strokes.Round(8, 8, 80, 80, 12);
                c.Fill(inner, Palette.Shade(Palette.Bark, -0.35f), Palette.Bark);
                c.Line(inner, Palette.Ink.WithAlpha(200), 1.6f);
            });
    }

    /// <summary>A pipe between technologies. Its ends are open, so that pieces join without a seam.</summary>
    static void Pipe(SKCanvas c, float wide, float high, SKColor color, bool upright)
    {
        SKColor[] colors = [Palette.Ink, Palette.Shade(color, -0.25f), Palette.Shade(color, 0.45f), color, Palette.Shade(color, -0.45f), Palette.Ink];
        float[] places = [0.1f, 0.18f, 0.38f, 0.55f, 0.82f, 0.9f];
        // The gradient runs across the pipe, never along it, so every cross section is alike and
        // the ends carry no dark line. At a width of 10, ink fills the first and last unit, and
        // the brightest streak is at 3.8.
        using var shader = SKShader.CreateLinearGradient(new(0, 0), upright ? new(wide, 0) : new(0, high), colors, places, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        c.DrawRect(0, 0, wide, high, paint);
    }
}
