/*
 * Paints small flags named flag_ and a language code. Enter goes through the table Plain and gives
 * the book one painting function per row; when run, it lays the stripes, lets Sign add what
 * stripes can't show, then puts a sheen over both and a dark border around them. A new flag needs
 * a row in Plain, and a case in Sign only if it bears a sign.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Flags that stand for languages.</summary>
internal static class Tongues
{
    /// <summary>
    /// These must stay above Plain: static fields are set in the order of the text, and the table
    /// copies their values.
    /// </summary>
    static readonly SKColor White = new(0xfa, 0xf8, 0xf2), Red = new(0xd0, 0x24, 0x2c),
        Blue = new(0x1f, 0x46, 0x9a), Green = new(0x1d, 0x8a, 0x48), Black = new(0x22, 0x1e, 0x1e),
        Yellow = new(0xf6, 0xc6, 0x2e);

    /// <summary>
    /// Upright stripes stand side by side, the others lie from top to bottom. A repeated colour
    /// makes a broader band: "es" has yellow over two quarters, "pt" green over two fifths. A
    /// single colour is the ground for a sign.
    /// </summary>
    static readonly (string Name, bool Upright, SKColor[] Stripes)[] Plain =
    [
        ("de", false, [Black, Red, Yellow]), ("fr", true, [Blue, White, Red]), ("it", true, [Green, White, Red]),
        ("es", false, [Red, Yellow, Yellow, Red]), ("pl", false, [White, Red]), ("ru", false, [White, Blue, Red]),
        ("pt", true, [Green, Green, Red, Red, Red]), ("en", true, [White]), ("tr", true, [Red]), ("zh", true, [Red]), ("ja", true, [White]), ("ko", true, [White]),
    ];

    public static void Enter(PaintingBook book)
    {
        foreach (var (name, upright, stripes) in Plain)
            book.Flat("flag_" + name, 72, 52, c =>
            {
                var box = Strokes.Round(4, 4, 64, 44, 6);
                c.Save();
                c.ClipRoundRect(box, antialias: true);
                for (int i = 0; i < stripes.Length; i++)
                {
                    using var paint = new SKPaint { Color = stripes[i] };
                    float part = (upright ? 64f : 44f) / stripes.Length;
                    // One unit longer than its share, so that no seam shows between stripes. The
                    // next stripe covers the excess, and the clip cuts off the last one's.
                    c.DrawRect(upright ? SKRect.Create(4 + i * part, 4, part + 1, 44) : SKRect.Create(4, 4 + i * part, 64, part + 1), paint);
                }
                // Before the sheen, so that the light falls on the sign too, and within the clip,
                // which trims the arms of a cross to the box.
                Sign(c, name);
                using var shade = SKShader.CreateLinearGradient(new(0, 0), new(72, 20),
                    [SKColors.White.WithAlpha(70), SKColors.White.WithAlpha(0), Palette.Ink.WithAlpha(60), SKColors.White.WithAlpha(40)],
                    SKShaderTileMode.Clamp);
                using var wave = new SKPaint { Shader = shade };
                c.DrawRect(4, 4, 64, 44, wave);
                c.Restore();
                // After Restore, as the clip would cut away the outer half of the border.
                c.Line(box, Palette.Ink, 3);
            }, sprite: true);
    }

    static void Sign(SKCanvas c, string name)
    {
        // A name without a case gets its stripes only.
        switch (name)
        {
            case "en": c.Line(36, 0, 36, 52, Red, 9); c.Line(0, 26, 72, 26, Red, 9); break;
            case "ja": c.Dot(36, 26, 12, Red); break;
            case "pt": c.Dot(30, 26, 8, Yellow); c.Dot(30, 26, 4.5f, Red); break;
            // The crescent is a white disc with a smaller red one over it, moved 3.5 to the right.
            // That reaches 43.1 where the white ends at 42, so the crescent is open on that side.
            case "tr": c.Dot(30, 26, 12, White); c.Dot(33.5f, 26, 9.6f, Red); MarkStar(c, 44, 26, 5.5f, White); break;
            case "zh": MarkStar(c, 18, 18, 8, Yellow); MarkStar(c, 31, 11, 2.8f, Yellow); MarkStar(c, 35, 18, 2.8f, Yellow); MarkStar(c, 34, 26, 2.8f, Yellow); break;
            case "ko":
                // Half of a disc of radius 11 about (36, 26). Two arcs of half that radius form
                // the wavy edge, which the blue half shares.
                using (var red = Strokes.Path("M25 26 A11 11 0 0 1 47 26 A5.5 5.5 0 0 1 36 26 A5.5 5.5 0 0 0 25 26 Z")) c.Fill(red, Red);
                using (var blue = Strokes.Path("M47 26 A11 11 0 0 1 25 26 A5.5 5.5 0 0 1 36 26 A5.5 5.5 0 0 0 47 26 Z")) c.Fill(blue, Blue);
                foreach (var (x, y) in ((float, float)[])[(14, 13), (58, 13), (14, 39), (58, 39)])
                    for (int i = -1; i <= 1; i++) c.Line(x - 4, y + i * 3, x + 4, y + i * 3, Black, 1.6f);
                break;
        }
    }

    static void MarkStar(SKCanvas c, float x, float y, float r, SKColor color)
    {
        using var star = MarkFamily.StarPath(x, y, r);
        c.Fill(star, color);
    }
}
