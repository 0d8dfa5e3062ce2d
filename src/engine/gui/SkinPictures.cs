/*
 * Draws the widgets' backgrounds as stacks of rounded shapes, painted from back to front. Each
 * picture method gives Draw a size and a drawing function, in which Round makes a shape and Fill
 * paints it with a gradient from top to bottom. Shades are mixed from a few base colours, Lighter
 * going towards Cream and Darker towards Shadow, so changing either of these two reaches far
 * beyond its direct uses.
 */
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>The pictures of the default styles.</summary>
static class SkinPictures
{
    /// <summary>
    /// Has to cover the rounded corners. The tightest is the face of a button: it ends at 6 + 49 =
    /// 55 and curves from 46 on, exactly 18 above the picture's lower edge at 64.
    /// </summary>
    public static readonly RectOffset Edge = new(18, 18, 18, 18);
    public static readonly Color Ink = Of(0x3b2413), Cream = Of(0xfbf3df), Gold = Of(0xf2b738), Wood = Of(0x8f5f36),
        LightWood = Of(0xa87243), Sand = Of(0xe8d3a4), Leaf = Of(0x4e8634), Rust = Of(0x7a2f14), Paper = Of(0xf3e3bd);

    public static readonly Color Shadow = Of(0x2b1a12);

    /// <summary>A raised or pressed button in a gold rim.</summary>
    public static ITexture Face(Color body, bool pressed) => Draw(72, 64, c =>
    {
        Fill(c, Round(1, 3, 70, 60, 13), Shadow.WithAlpha(0.5f), Shadow.WithAlpha(0.5f));
        Fill(c, Round(1, 1, 70, 59, 13), Lighter(Gold, 0.4f), Darker(Gold, 0.45f));
        Fill(c, Round(4.5f, 4.5f, 63, 52, 10), Darker(body, 0.7f), Darker(body, 0.7f));
        var face = Round(6, 6, 60, 49, 9);
        if (pressed) Fill(c, face, Darker(body, 0.3f), Darker(body, 0.05f));
        else
        {
            Fill(c, face, Lighter(body, 0.3f), Darker(body, 0.25f));
            Fill(c, Round(8, 7.5f, 56, 2, 1), Color.White.WithAlpha(0.35f), Color.White.WithAlpha(0.2f));
        }
    });

    /// <summary>A sheet of parchment with a wooden rim.</summary>
    public static ITexture Sheet() => Draw(72, 72, c =>
    {
        Fill(c, Round(1, 3, 70, 68, 12), Shadow.WithAlpha(0.4f), Shadow.WithAlpha(0.4f));
        Fill(c, Round(1, 1, 70, 68, 12), Lighter(Wood, 0.2f), Darker(Wood, 0.4f));
        Fill(c, Round(4, 4, 64, 62, 9), Darker(Gold, 0.2f), Darker(Gold, 0.4f));
        Fill(c, Round(5.5f, 5.5f, 61, 59, 8), Lighter(Paper, 0.3f), Paper);
    });

    /// <summary>A sunken field for writing; lit while it is written into.</summary>
    public static ITexture Hollow(bool lit) => Draw(60, 56, c =>
    {
        Fill(c, Round(1, 1, 58, 54, 9), lit ? Gold : Darker(Wood, 0.2f), lit ? Lighter(Gold, 0.3f) : Wood);
        Fill(c, Round(3.5f, 3.5f, 53, 49, 7), Darker(Paper, 0.25f), Darker(Paper, 0.1f));
        // The paper starts 2.5 below the shade behind it but only 0.5 in from its sides; this dark
        // strip on top makes the field look sunken.
        Fill(c, Round(4, 6, 52, 46, 6), lit ? Cream : Paper, lit ? Cream : Lighter(Paper, 0.2f));
    });

    public static ITexture Groove(float width, float height) => Draw(width, height, c =>
    {
        // Half the shorter side rounds the ends fully, lying or standing: 10 for 60 by 20, 5 for
        // 10 by 40.
        var r = Math.Min(width, height) / 2;
        Fill(c, Round(0, 0, width, height, r), Darker(Gold, 0.5f), Darker(Gold, 0.3f));
        Fill(c, Round(1.5f, 1.5f, width - 3, height - 3, r - 1.5f), Shadow, Lighter(Shadow, 0.15f));
    });

    public static ITexture Rod(float width, float height) =>
        Draw(width, height, c => Fill(c, Round(1, 1, width - 2, height - 2, width / 2 - 1), Lighter(Gold, 0.3f), Darker(Gold, 0.2f)));

    public static ITexture Knob(float size, bool pressed) => Draw(size, size, c =>
    {
        var r = size / 2;
        Fill(c, Round(1, 3, size - 2, size - 3, r), Shadow.WithAlpha(0.5f), Shadow.WithAlpha(0.5f));
        Fill(c, Round(1, 0, size - 2, size - 2, r), Lighter(Gold, 0.5f), Darker(Gold, 0.4f));
        Fill(c, Round(5, 4, size - 10, size - 10, r), pressed ? Darker(Wood, 0.4f) : Lighter(Wood, 0.3f), pressed ? Wood : Darker(Wood, 0.3f));
    });

    static DrawnPicture Draw(float width, float height, Action<SKCanvas> draw) => new(width, height, draw);

    static SKRoundRect Round(float x, float y, float width, float height, float radius) => new(SKRect.Create(x, y, width, height), radius);

    /// <summary>
    /// Disposes the shape it is given, so each call needs a new one from Round. The gradient spans
    /// the shape's own height, not the picture's.
    /// </summary>
    static void Fill(SKCanvas canvas, SKRoundRect shape, Color top, Color bottom)
    {
        using (shape)
        using (var shader = SKShader.CreateLinearGradient(new(0, shape.Rect.Top), new(0, shape.Rect.Bottom), [top.ToSkia(), bottom.ToSkia()], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shader, IsAntialias = true })
            canvas.DrawRoundRect(shape, paint);
    }

    static Color Lighter(Color c, float by) => Color.Lerp(c, Cream.WithAlpha(c.A), by);
    static Color Darker(Color c, float by) => Color.Lerp(c, Shadow.WithAlpha(c.A), by);
    /// <summary>
    /// Takes red, green and blue from the hex digits, two each: 0x3b2413 gives 59, 36 and 19, each
    /// divided by 255.
    /// </summary>
    static Color Of(uint bits) => new((bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
}
