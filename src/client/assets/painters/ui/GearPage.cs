/*
 * Paints the page as one picture of 640 by 680 units, entered in the book with a function that
 * draws it for a given density. The boards are made first as an image of their own, and the niche,
 * ribbons, papers and leather are laid over them from back to front at fixed places. Niche, Panel
 * and Ribbon fill their box before they call Rim, so that the golden edge lies on top of the
 * filling.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The page of one piece of gear: a niche for the piece, a ribbon for its name, leather with sockets for its skills, and paper for what is written.</summary>
internal static class GearPage
{
    private const float Wide = 640, High = 680;
    private static readonly SKColor leather = new(0x6e, 0x3f, 0x28);

    public static void Enter(PaintingBook book) => book.Add(new("gear_page", Wide, High, density =>
    {
        // Must live until Sheet.Draw has returned, since the function given to it draws from this
        // image.
        using var boards = Surfaces.Draw(Wide, High, density, p => Surfaces.Boards(p, 80, Palette.Shade(Palette.Bark, -0.12f)));
        return Sheet.Draw(Wide, High, density, c =>
        {
            c.DrawImage(boards, SKRect.Create(0, 0, Wide, High), SKSamplingOptions.Default);
            Niche(c);
            Ribbon(c, 242, 20, 386, 40);
            Paper(c, 242, 66, 386, 200);
            Leather(c, 12, 276, 616, 156);
            // The middles lie 156 apart. A socket reaches 43 from its middle, here from 283 down
            // to 369, so the leather below stays free as far as 432.
            foreach (var x in (float[])[78, 234, 390, 546]) Socket(c, x, 326);
            Paper(c, 12, 440, 616, 214);
            Ribbon(c, 12, 440, 616, 34);
            c.Line(286, 488, 286, 640, Palette.Oak.WithAlpha(150), 1.6f);
            using var mark = Strokes.Path("M286 556 L293 564 L286 572 L279 564 Z");
            c.Fill(mark, Palette.Gold);
        });
    }));

    /// <summary>The niche in which a piece stands, lit from above.</summary>
    private static void Niche(SKCanvas c)
    {
        var box = Strokes.Round(10, 20, 222, 246, 14);
        c.Fill(box, new SKColor(0x4a, 0x3a, 0x44), new SKColor(0x22, 0x18, 0x1c));
        // The clip keeps the light inside the round corners. It has to end before Rim, or the
        // outer half of the rim would be cut away.
        c.Save();
        c.ClipRoundRect(box, antialias: true);
        // The light starts at (121, 60) and ends 210 away, so at the foot of the niche, y 266, its
        // alpha is only 150 * (1 - 206 / 210), about 3.
        using var shine = SKShader.CreateRadialGradient(new(121, 60), 210, [Palette.Gold.WithAlpha(150), Palette.Gold.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var light = new SKPaint { Shader = shine };
        c.DrawRect(10, 20, 222, 246, light);
        c.Restore();
        Rim(c, box);
    }

    private static void Paper(SKCanvas c, float x, float y, float wide, float high)
    {
        Panel(c, x, y, wide, high, Palette.Cream, Palette.Parchment, Palette.Shade(Palette.Parchment, -0.08f));
        c.Line(Strokes.Round(x + 6, y + 6, wide - 12, high - 12, 6), Palette.Oak.WithAlpha(80), 1.2f);
    }

    private static void Panel(SKCanvas c, float x, float y, float wide, float high, params SKColor[] colors)
    {
        var box = Strokes.Round(x, y, wide, high, 10);
        c.Shadow(box, 0, 2, 3, 130);
        c.Fill(box, colors);
        Rim(c, box);
    }

    private static void Leather(SKCanvas c, float x, float y, float wide, float high)
    {
        Panel(c, x, y, wide, high, Palette.Shade(leather, 0.06f), leather, Palette.Shade(leather, -0.35f));
        // Stitches along the edge.
        using var thread = Strokes.Pen(Palette.Sand.WithAlpha(110), 1.6f);
        thread.PathEffect = SKPathEffect.CreateDash([7, 6], 0);
        c.DrawRoundRect(Strokes.Round(x + 7, y + 7, wide - 14, high - 14, 6), thread);
    }

    private static void Ribbon(SKCanvas c, float x, float y, float wide, float high)
    {
        var box = Strokes.Round(x, y, wide, high, 8);
        c.Shadow(box, 0, 2, 3, 130);
        c.Fill(box, Palette.Shade(Palette.Crimson, -0.22f), Palette.Shade(Palette.Crimson, -0.58f));
        Rim(c, box);
    }

    private static void Rim(SKCanvas c, SKRoundRect box)
    {
        // The golden line covers the middle of the dark one and leaves (5 - 2.2) / 2 = 1.4 of ink
        // on either side.
        c.Line(box, Palette.Ink, 5);
        c.Line(box, Palette.Shade(Palette.Gold, -0.12f), 2.2f);
    }

    private static void Socket(SKCanvas c, float x, float y)
    {
        // Each smaller disc leaves a ring of the one before: 2 of ink, 4 of dull gold and 2 of ink
        // around the hollow of 35.
        c.Dot(x, y, 43, Palette.Ink);
        c.Dot(x, y, 41, Palette.Shade(Palette.Gold, -0.45f));
        c.Dot(x, y, 37, Palette.Ink);
        // The place is hollow, so the light lies on its lower edge.
        using var shade = SKShader.CreateRadialGradient(new(x, y - 12), 48,
            [new(0x1c, 0x12, 0x10), new(0x2a, 0x1a, 0x16), new(0x5c, 0x40, 0x32)], [0, 0.6f, 1], SKShaderTileMode.Clamp);
        // The gradient's middle is 12 above the socket's. The upper edge is 23 away from it, at
        // 0.48 and still dark; the lower is 47 away, at 0.98 and nearly the lightest.
        using var hollow = new SKPaint { Shader = shade, IsAntialias = true };
        c.DrawCircle(x, y, 35, hollow);
    }
}
