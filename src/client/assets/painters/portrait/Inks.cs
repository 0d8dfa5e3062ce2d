using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Round forms in ink and colour: lit from the upper left, dark towards the lower right, with a dark line about them.</summary>
internal static class Inks
{
    /// <summary>A closed form: where it begins, then six numbers for each curve.</summary>
    public static SKPath Form(params ReadOnlySpan<float> points) => Trace(points, true);

    public static SKPath Curve(params ReadOnlySpan<float> points) => Trace(points, false);

    static SKPath Trace(ReadOnlySpan<float> p, bool close)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(p[0], p[1]);
        for (int i = 2; i + 5 < p.Length; i += 6) path.CubicTo(p[i], p[i + 1], p[i + 2], p[i + 3], p[i + 4], p[i + 5]);
        if (close) path.Close();
        return path.Detach();
    }

    /// <summary>A closed form that runs smoothly through its points.</summary>
    public static SKPath Soft(params ReadOnlySpan<float> p)
    {
        using var path = new SKPathBuilder();
        var count = p.Length / 2;
        path.MoveTo(p[0], p[1]);
        for (var i = 0; i < count; i++)
        {
            int a = (i + count - 1) % count * 2, b = i * 2, d = (i + 1) % count * 2, e = (i + 2) % count * 2;
            path.CubicTo(p[b] + (p[d] - p[a]) / 6, p[b + 1] + (p[d + 1] - p[a + 1]) / 6, p[d] - (p[e] - p[b]) / 6, p[d + 1] - (p[e + 1] - p[b + 1]) / 6, p[d], p[d + 1]);
        }
        path.Close();
        return path.Detach();
    }

    /// <summary>Deeper, and as rich as before: shade on skin, cloth and hair is no mud.</summary>
    public static SKColor Deep(SKColor c, float by)
        => new((byte)(c.Red * (1 - by * 0.82f)), (byte)(c.Green * (1 - by)), (byte)(c.Blue * (1 - by * 0.94f)), c.Alpha);

    /// <summary>Draws the same on the left and, mirrored, on the right side.</summary>
    public static void Both(this SKCanvas c, Action<SKCanvas> draw, float middle = 0)
    {
        draw(c);
        c.Save();
        c.Translate(middle * 2, 0);
        c.Scale(-1, 1);
        draw(c);
        c.Restore();
    }

    public static void Plump(this SKCanvas c, SKPath path, SKColor color, float deep = 6, float line = 2)
    {
        c.Fill(path, Palette.Shade(color, 0.2f), Deep(color, 0.1f));
        c.Save();
        c.ClipPath(path, antialias: true);
        Rim(c, path, Deep(color, 0.6f).WithAlpha(150), deep, -deep * 0.5f);
        Rim(c, path, Palette.Shade(color, 0.75f).WithAlpha(130), deep * 0.45f, deep * 0.3f);
        c.Restore();
        if (line > 0) c.Line(path, Deep(Deep(color, 0.4f), 0.74f), line);
    }

    /// <summary>Soft light or shade along one side, within the clip.</summary>
    static void Rim(SKCanvas c, SKPath path, SKColor color, float wide, float shift)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, wide * 0.42f);
        using var pen = Strokes.Pen(color, wide);
        pen.MaskFilter = blur;
        c.Save();
        c.Translate(shift, shift);
        c.DrawPath(path, pen);
        c.Restore();
    }

    public static void Plump(this SKCanvas c, float x, float y, float wide, float high, SKColor color, float deep = 4, float line = 1.8f)
    {
        using var path = new SKPathBuilder();
        path.AddOval(SKRect.Create(x - wide, y - high, wide * 2, high * 2));
        using var oval = path.Detach();
        c.Plump(oval, color, deep, line);
    }

    /// <summary>A soft spot of colour.</summary>
    public static void Glow(this SKCanvas c, float x, float y, float wide, float high, SKColor color)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(wide, high);
        using var shader = SKShader.CreateRadialGradient(default, 1, [color, color.WithAlpha((byte)(color.Alpha / 2)), color.WithAlpha(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        c.DrawCircle(0, 0, 1, paint);
        c.Restore();
    }

    /// <summary>A lock of hair, a feather or a horn: along a curve, thick at its root, thin at its end, with its strands.</summary>
    public static void Lock(this SKCanvas c, SKColor color, float root, float end, params ReadOnlySpan<float> p)
    {
        const int steps = 14;
        Span<SKPoint> at = stackalloc SKPoint[steps + 1], side = stackalloc SKPoint[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps, u = 1 - t;
            at[i] = new(u * u * u * p[0] + 3 * u * u * t * p[2] + 3 * u * t * t * p[4] + t * t * t * p[6],
                u * u * u * p[1] + 3 * u * u * t * p[3] + 3 * u * t * t * p[5] + t * t * t * p[7]);
        }
        for (int i = 0; i <= steps; i++)
        {
            var along = at[Math.Min(i + 1, steps)] - at[Math.Max(i - 1, 0)];
            float t = i / (float)steps,
                half = (root + (end - root) * t) * MathF.Min(1, 0.55f + 2.2f * t) * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(t, 6))) / MathF.Max(along.Length, 0.01f);
            side[i] = new(-along.Y * half, along.X * half);
        }
        using var outline = new SKPathBuilder();
        outline.MoveTo(at[0] + side[0]);
        for (int i = 1; i <= steps; i++) outline.LineTo(at[i] + side[i]);
        for (int i = steps; i >= 0; i--) outline.LineTo(at[i] - side[i]);
        outline.Close();
        using var body = outline.Detach();
        c.Plump(body, color, root * 0.8f, 1.7f);
        for (int k = -1; k <= 1; k++)
        {
            using var strand = new SKPathBuilder();
            for (int i = 1; i < steps; i++)
            {
                var point = new SKPoint(at[i].X + side[i].X * 0.48f * k, at[i].Y + side[i].Y * 0.48f * k);
                if (i == 1) strand.MoveTo(point); else strand.LineTo(point);
            }
            using var drawn = strand.Detach();
            c.Line(drawn, Palette.Shade(color, k == 0 ? 0.4f : -0.5f).WithAlpha(110), 0.9f);
        }
    }
}
