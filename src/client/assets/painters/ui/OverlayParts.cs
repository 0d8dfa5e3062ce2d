/*
 * Enters the overlay's shield, ribbon, queue bars and row shades in the book. Shapes are built
 * from back to front, a wide dark line first and the filling over its inner half, so that only the
 * outer half remains as an edge. The bars' fillings and their track are separate pictures of the
 * same height, 57.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Parts of the main overlay and its messages, on which something is to be read.</summary>
internal static class OverlayParts
{
    public static void Enter(PaintingBook book)
    {
        book.Flat("ruler_shield", 64, 64, Shield);
        book.Flat("toast_ribbon", 220, 76, Ribbon, new(70, 70, 24, 24));
        foreach (var (name, color) in ((string, SKColor)[])[("queue_rate", Palette.Leaf), ("queue_rate_red", Palette.Crimson)])
            book.Flat(name, 96, 57, c => Filling(c, color), new(14, 14, 14, 14));
        book.Flat("queue_track", 64, 57, c =>
        {
            c.Fill(Strokes.Round(1, 1, 62, 55, 9), Palette.Ink.WithAlpha(165), Palette.Ink.WithAlpha(135));
            c.Line(Strokes.Round(1.5f, 1.5f, 61, 54, 9), Palette.Shade(Palette.Bark, -0.4f).WithAlpha(200), 2);
        }, new(14, 14, 14, 14));
        // A row that goes on beyond its window sinks into the shade of the beam.
        foreach (bool left in (bool[])[true, false])
            book.Flat(left ? "row_more_left" : "row_more_right", 48, 64, c =>
            {
                var wood = Palette.Shade(Palette.Bark, -0.25f);
                // The gradient starts at the outer edge, x 0 on the left and 48 on the right, and
                // clears towards the row. It is still at alpha 215 after 0.35 * 48, about 17
                // units.
                using var shade = SKShader.CreateLinearGradient(new(left ? 0 : 48, 0), new(left ? 48 : 0, 0),
                    [wood, wood.WithAlpha(215), wood.WithAlpha(0)], [0, 0.35f, 1], SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = shade, IsDither = true };
                c.DrawRect(0, 0, 48, 64, paint);
            });
    }

    /// <summary>A plain field for the ruler's level, in a golden rim.</summary>
    static void Shield(SKCanvas c)
    {
        using var rim = Strokes.Path("M32 3 C40 8 50 10 59 9 C61 34 54 52 32 61 C10 52 3 34 5 9 C14 10 24 8 32 3 Z");
        using var field = Strokes.Path("M32 9 C39 13 47 15 54 14.5 C55 35 49 48 32 55.5 C15 48 9 35 10 14.5 C17 15 25 13 32 9 Z");
        // The golden shape covers the inner half of this line and leaves 2 of ink outside. The
        // blue field then covers the gold except for a band of about 5 at the sides.
        c.Line(rim, Palette.Ink, 4);
        c.Fill(rim, Palette.Shade(Palette.Gold, 0.5f), Palette.Shade(Palette.Amber, -0.25f));
        c.Fill(field, Palette.Shade(Palette.Royal, -0.1f), Palette.Shade(Palette.Royal, -0.55f));
        c.Line(field, Palette.Ink.WithAlpha(170), 1.4f);
    }

    static void Filling(SKCanvas c, SKColor color)
    {
        var body = Strokes.Round(2, 2, 92, 53, 8);
        c.Fill(body, Palette.Shade(color, -0.12f), Palette.Shade(color, -0.36f), Palette.Shade(color, -0.5f));
        // A strip of gloss near the top; it is drawn before the two edge lines so that they stay
        // sharp.
        c.Fill(Strokes.Round(6, 5, 84, 9, 4), SKColors.White.WithAlpha(60), SKColors.White.WithAlpha(8));
        c.Line(body, Palette.Shade(color, -0.8f), 2);
        c.Line(Strokes.Round(3.5f, 3.5f, 89, 50, 7), Palette.Shade(color, 0.25f).WithAlpha(90), 1);
    }

    /// <summary>Dark cloth with golden hems and forked ends.</summary>
    static void Ribbon(SKCanvas c)
    {
        using var cloth = Strokes.Path("M4 6 L216 6 L207 38 L216 70 L4 70 L13 38 Z");
        // The shadow is the outline alone, 3 lower; the cloth drawn afterwards hides its inner
        // part. Restore must come first, or the cloth would be lowered with it.
        c.Save();
        c.Translate(0, 3);
        c.Line(cloth, Palette.Ink.WithAlpha(90), 6);
        c.Restore();
        c.Line(cloth, Palette.Ink, 5);
        c.Fill(cloth, Palette.Shade(Palette.Crimson, -0.42f), Palette.Shade(Palette.Crimson, -0.7f));
        c.Save();
        // The hems are drawn across the whole width, and the clip cuts them along the forked ends.
        // They lie 6.5 inside the cloth's edges at 6 and 70.
        c.ClipPath(cloth, antialias: true);
        foreach (float y in (ReadOnlySpan<float>)[12.5f, 63.5f]) c.Line(0, y, 220, y, Palette.Gold, 2.2f);
        c.Restore();
    }
}
