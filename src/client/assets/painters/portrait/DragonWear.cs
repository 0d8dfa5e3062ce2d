/*
 * Draws the trimmings that DragonHeads hangs on its rows, behind a head or over it. Each method
 * gets the canvas with the origin in the middle of the head and y running down, and keeps no state
 * between calls. They are not told how the head is built or how far its mouth is open, so the
 * fixed numbers have to suit the rows that use them. Drops alone takes a colour as well, which is
 * why its row wraps it in a lambda.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What tells the dragon's heads apart: scars, crowns, chains, ice and fire.</summary>
internal static class DragonWear
{
    public static readonly SKColor Fire = new(0xff, 0x9a, 0x2a), Frost = new(0xc8, 0xf0, 0xff);

    public static void Scars(SKCanvas c)
    {
        foreach (var (x, lean) in ((float, float)[])[(-66, 10), (-52, 8), (74, -14)])
        {
            // The lean swings the cut from side to side: for -66 and 10 it passes x -56, -76 and
            // -56 on its way down. The wide dark line must come first to leave a rim around the
            // pale one.
            using var scar = Inks.Curve(x, -92, x + lean, -62, x - lean, -30, x + lean, 6);
            c.Line(scar, new(0x5c, 0x30, 0x34), 6);
            c.Line(scar, new(0xd8, 0xa4, 0x9c), 2.5f);
        }
    }

    public static void Drops(SKCanvas c, SKColor color)
    {
        foreach (var (x, y, long_) in ((float, float, float)[])[(-36, 104, 60), (22, 108, 84), (44, 96, 36)])
        {
            using var drop = Inks.Soft(x - 2, y, x + 2, y, x + 6, y + long_, x, y + long_ + 9, x - 6, y + long_);
            c.Plump(drop, color.WithAlpha(210), 3, 1);
        }
    }

    public static void Beard(SKCanvas c)
    {
        for (var i = -4; i <= 4; i++) c.Lock(Palette.Cream, 11, 1, i * 12, 120 - Math.Abs(i) * 7, i * 15, 150, i * 14 + 8, 186, i * 18, 236 - Math.Abs(i) * 14);
        c.Both(s => s.Lock(Palette.Cream, 7, 1, 52, 58, 96, 66, 120, 96, 158, 92));
    }

    public static void Crown(SKCanvas c)
    {
        using var crown = Strokes.Path("M-66 -100 L-84 -178 L-44 -142 L-26 -200 L0 -148 L26 -200 L44 -142 L84 -178 L66 -100 Q0 -122 -66 -100 Z");
        c.Plump(crown, Palette.Gold, 12, 3);
        // The four orbs sit on the tips of the path above, so the two sets of numbers must change
        // together.
        foreach (var (x, y, color) in ((float, float, SKColor)[])[(-84, -178, Palette.Crimson), (-26, -200, Palette.Royal), (26, -200, Palette.Royal), (84, -178, Palette.Crimson)])
            c.Orb(x, y, 9, color);
        foreach (var (x, color) in ((float, SKColor)[])[(-38, Palette.Teal), (0, Palette.Crimson), (38, Palette.Teal)]) c.Plump(x, -124, 8, 10, color, 4);
    }

    public static void Icicles(SKCanvas c)
    {
        for (var i = -4; i <= 4; i++)
        {
            // The remainder makes the lengths uneven yet the same at each painting: from the
            // middle outwards 34, 41, 62, 37 and 56. Squaring i keeps both sides alike.
            float x = i * 15, y = 104 - Math.Abs(i) * 6, high = 34 + (i * i * 7) % 30;
            using var ice = Inks.Soft(x - 6, y, x, y + high, x + 6, y);
            c.Plump(ice, Frost.WithAlpha(230), 4, 1.4f);
        }
        c.Glow(0, 150, 120, 60, Frost.WithAlpha(90));
        c.Both(s => s.Glow(70, -96, 50, 22, SKColors.White.WithAlpha(130)));
    }

    public static void Smoke(SKCanvas c) => c.Both(s =>
    {
        // The alpha falls from 150 to 48 over the seven puffs. A tenth would come to -3, which the
        // cast to byte turns into a nearly solid 253.
        for (var i = 0; i < 7; i++) s.Glow(48 + i * 17, 58 - i * 26 + i * i * 1.6f, 18 + i * 7, 16 + i * 6, new SKColor(0x70, 0x6a, 0x78, (byte)(150 - i * 17)));
    });

    public static void Rivets(SKCanvas c)
    {
        using (var mask = Strokes.Path("M0 -118 L54 -100 L30 -58 L18 -12 L0 6 L-18 -12 L-30 -58 L-54 -100 Z")) c.Plump(mask, Palette.Steel, 12, 3);
        foreach (var (x, y) in ((float, float)[])[(0, -104), (36, -94), (-36, -94), (20, -56), (-20, -56), (0, -12)]) c.Orb(x, y, 5, Palette.Gold);
    }

    public static void Embers(SKCanvas c)
    {
        foreach (var (x, y, dx, dy) in ((float, float, float, float)[])[
            (-30, -112, -8, 44), (34, -106, 14, 40), (-80, -6, 12, 34), (82, -2, -14, 34),
            (-96, 150, 24, 54), (100, 140, -18, 62), (-118, 206, 18, 40)])
        {
            // The crack bends out by dx, back by half of it and out again. Glow, broad line and
            // thin bright line go from back to front.
            using var crack = Inks.Curve(x, y, x + dx, y + dy * 0.3f, x - dx * 0.5f, y + dy * 0.6f, x + dx, y + dy);
            c.Glow(x + dx * 0.4f, y + dy / 2, 16, 26, Fire.WithAlpha(110));
            c.Line(crack, Fire, 4.5f);
            c.Line(crack, new(0xff, 0xee, 0xa0), 1.8f);
        }
    }

    public static void Chain(SKCanvas c)
    {
        for (var i = -6; i <= 6; i++)
        {
            float x = i * 15, y = 78 - i * i * 1.3f;
            c.Save();
            c.Translate(x, y);
            // Even links lie flat and odd ones are seen edge on. In C# the remainder of a negative
            // odd number is -1, so the test is against 0; a test for 1 would miss the left half.
            c.RotateDegrees(-i * 4 + (i % 2 == 0 ? 0 : 90));
            using var ring = Strokes.Pen(Palette.Ink, 10);
            using var metal = Strokes.Pen(Palette.Steel, 5.5f);
            c.DrawOval(0, 0, i % 2 == 0 ? 13 : 4, i % 2 == 0 ? 8 : 11, ring);
            c.DrawOval(0, 0, i % 2 == 0 ? 13 : 4, i % 2 == 0 ? 8 : 11, metal);
            c.Restore();
        }
        using (var lock_ = new SKPathBuilder())
        {
            lock_.AddRoundRect(Strokes.Round(-20, 76, 40, 38, 6));
            using var body = lock_.Detach();
            c.Plump(body, Palette.Gold, 8, 2.6f);
        }
        c.Dot(0, 92, 5, Palette.Ink);
    }

    public static void Blaze(SKCanvas c)
    {
        c.Glow(0, -20, 256, 236, Fire.WithAlpha(150));
        c.Both(s =>
        {
            // The short gold flames come last and so stand in front of the tall ones.
            foreach (var (x, y, high, color) in ((float, float, float, SKColor)[])[
                (200, 90, 210, Palette.Amber), (160, 110, 290, Fire),
                (120, 60, 270, Palette.Amber), (186, 120, 130, Palette.Gold),
                (140, 100, 180, Palette.Gold)])
            {
                using var flame = Inks.Soft(x - 30, y, x - 34, y - high * 0.35f, x - 6, y - high * 0.62f,
                    x + 4, y - high, x + 20, y - high * 0.56f, x + 32, y - high * 0.28f, x + 26, y);
                using var soft = new SKPaint { Color = color.WithAlpha(190), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4) };
                s.DrawPath(flame, soft);
            }
        });
    }
}
