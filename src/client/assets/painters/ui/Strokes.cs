/*
 * Short drawing calls for the painters, mostly extensions of the canvas. Round and Path make
 * shapes; Fill, Line, Dot, Orb and Shadow put them on the canvas with a paint made for that one
 * call and disposed after it. No state is shared, so the order of calls alone decides what covers
 * what.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>How flat things are drawn: fills that run from light to dark, dark lines, bevels and soft shadows.</summary>
internal static class Strokes
{
    /// <summary>
    /// Takes a corner and a size, not two corners: Round(4, 4, 64, 44, 6) reaches from 4 to 68 and
    /// from 4 to 48.
    /// </summary>
    public static SKRoundRect Round(float x, float y, float wide, float high, float radius) => new(new(x, y, x + wide, y + high), radius);

    /// <summary>
    /// The parser answers unreadable data with null, which becomes an exception here that names the
    /// text. The caller owns the path and disposes it.
    /// </summary>
    public static SKPath Path(string svg) => SKPath.ParseSvgPathData(svg) ?? throw new ArgumentException("No path: " + svg);

    /// <summary>Fills from one colour above to another below.</summary>
    public static void Fill(this SKCanvas c, SKPath path, SKColor top, SKColor bottom)
    {
        // The gradient leans to the right by a quarter of the width. Bounds also counts the
        // control points of curves, so it can begin or end outside the visible shape.
        var b = path.Bounds;
        using var shader = SKShader.CreateLinearGradient(new(b.Left, b.Top), new(b.Left + b.Width * 0.25f, b.Bottom), [top, bottom], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        c.DrawPath(path, paint);
    }

    /// <summary>
    /// Straight down, with the colours spaced evenly: of three, the second lies at half height.
    /// </summary>
    public static void Fill(this SKCanvas c, SKRoundRect box, params SKColor[] colors)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, box.Rect.Top), new(0, box.Rect.Bottom), colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        c.DrawRoundRect(box, paint);
    }

    public static void Fill(this SKCanvas c, SKPath path, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        c.DrawPath(path, paint);
    }

    public static void Line(this SKCanvas c, SKPath path, SKColor color, float width)
    {
        using var paint = Pen(color, width);
        c.DrawPath(path, paint);
    }

    public static void Line(this SKCanvas c, SKRoundRect box, SKColor color, float width)
    {
        using var paint = Pen(color, width);
        c.DrawRoundRect(box, paint);
    }

    public static void Line(this SKCanvas c, float x0, float y0, float x1, float y1, SKColor color, float width)
    {
        using var paint = Pen(color, width);
        c.DrawLine(x0, y0, x1, y1, paint);
    }

    /// <summary>
    /// The caller disposes the pen. A stroke is centred on its path, so half the width lies on each
    /// side, and round caps reach half the width beyond open ends.
    /// </summary>
    public static SKPaint Pen(SKColor color, float width)
        => new() { Color = color, StrokeWidth = width, Style = SKPaintStyle.Stroke, IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    public static void Dot(this SKCanvas c, float x, float y, float radius, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        c.DrawCircle(x, y, radius, paint);
    }

    /// <summary>A round body lit from the upper left.</summary>
    public static void Orb(this SKCanvas c, float x, float y, float radius, SKColor color)
    {
        // The light's centre is moved up and to the left. The pure colour comes at 0.45 * 1.5,
        // about 0.68 of the radius from there, and the darkest shade at the lower right edge.
        using var shader = SKShader.CreateRadialGradient(new(x - radius * 0.35f, y - radius * 0.4f), radius * 1.5f,
            [Palette.Shade(color, 0.55f), color, Palette.Shade(color, -0.45f)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        c.DrawCircle(x, y, radius, paint);
    }

    /// <summary>
    /// To be called before the box itself is drawn, or the shadow lies over it. Save and Restore
    /// keep the shift from what follows.
    /// </summary>
    public static void Shadow(this SKCanvas c, SKRoundRect box, float dx, float dy, float blur, byte alpha = 110)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { Color = Palette.Ink.WithAlpha(alpha), MaskFilter = filter, IsAntialias = true };
        c.Save();
        c.Translate(dx, dy);
        c.DrawRoundRect(box, paint);
        c.Restore();
    }
}
