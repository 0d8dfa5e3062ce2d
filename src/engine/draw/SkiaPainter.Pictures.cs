using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class SkiaPainter
{
    const int PlainSize = 64;

    static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest), Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear), Linear = new(SKFilterMode.Linear);

    /// <summary>How long a frame waits for pictures.</summary>
    public PictureWait Wait { get; } = new();

    readonly RasterCache rasters = new();
    readonly Dictionary<SKColor, SKColorFilter> filters = [];
    readonly ConditionalWeakTable<SKImage, StrongBox<SKColor?>> plains = [];
    /// <summary>PERF: what triangles are filled from. Made anew for each stroke, the wheel's took 2 KB a frame.</summary>
    readonly ConditionalWeakTable<SKImage, SKShader> sources = [];

    public void Picture(RectF to, ITexture picture, RectF part, RectOffset border, Color tint, Material? material)
    {
        if (tint.A <= 0 || to.Width <= 0 || to.Height <= 0) return;
        if (picture.IsRound && upright && border.IsEmpty) to = Round(to, Slim);
        var flat = upright || straight && material == null;
        var area = flat ? Snap(to) : ToSkia(to);
        Apply(flat ? SKMatrix.Identity : ToSkia(device));
        if (canvas.QuickReject(area) || Take(picture) is not { } image || image.Handle == 0) return;
        var from = SKRect.Create(part.X * image.Width, part.Y * image.Height, part.Width * image.Width, part.Height * image.Height);
        if (material != null)
        {
            Shade(area, image, from, tint, material);
            return;
        }
        var colour = tint.ToSkia();
        paint.Color = SKColors.White.WithAlpha(colour.Alpha);
        colour = colour.WithAlpha(255);
        if (flat && Plain(image) is { } plain) Fill(area, plain, tint);
        else if (flat) Copy(area, image, from, border, image.Width / picture.Size.X, colour);
        else if (border.IsEmpty && from == SKRect.Create(image.Width, image.Height))
        {
            paint.ColorFilter = Filter(colour);
            canvas.DrawImage(image, from, area, Smooth, paint);
            paint.ColorFilter = null;
        }
        else
        {
            // Turned one by one, the parts of a frame would show their joints, those of an atlas their neighbours.
            var size = new SKSizeI((int)Math.Max(1, Round(to.Width * Density)), (int)Math.Max(1, Round(to.Height * Density)));
            canvas.DrawImage(rasters.Find(RasterJob.Make(image, from, border, image.Width / picture.Size.X, Density, size, colour), true), area, Smooth, paint);
        }
    }

    /// <summary>The largest circle's place in the middle of an area whose units are narrower than high by that share.</summary>
    static RectF Round(RectF area, float slim)
    {
        var size = Math.Min(area.Width / slim, area.Height);
        return new(area.Center.X - size * slim / 2, area.Center.Y - size / 2, size * slim, size);
    }

    SKImage? Take(ITexture picture) => Wait.Has(picture, Density) ? picture.Image(Density) : before > 0 && picture.Has(before) ? picture.Image(before) : null;

    public void Triangles(Mesh mesh, ITexture picture, Color tint)
    {
        if (tint.A <= 0 || Take(picture) is not { } image || image.Handle == 0) return;
        var colour = tint.ToSkia();
        paint.Color = SKColors.White.WithAlpha(colour.Alpha);
        paint.ColorFilter = Filter(colour.WithAlpha(255));
        if (mesh.Sheets is { } sheets)
        {
            paint.IsAntialias = false;      // sheets that lie side by side would show their joints
            foreach (var (part, way) in sheets)
            {
                Apply(ToSkia(device).PreConcat(way));
                canvas.DrawImage(image, new(part.Left * image.Width, part.Top * image.Height, part.Right * image.Width, part.Bottom * image.Height), part, Linear, paint);
            }
            paint.IsAntialias = true;
        }
        else
        {
            Apply(ToSkia(device));
            if (!sources.TryGetValue(image, out var source))
                sources.Add(image, source = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Linear, SKMatrix.CreateScale(1f / image.Width, 1f / image.Height)));
            paint.Shader = source;
            canvas.DrawVertices(mesh.Vertices, SKBlendMode.Modulate, paint);
            paint.Shader = null;
        }
        paint.ColorFilter = null;
    }

    /// <summary>The colour of a small picture that has only one; none for any other. A dense window has more pixels of it.</summary>
    SKColor? Plain(SKImage image)
    {
        if (Math.Max(image.Width, image.Height) > MathF.Ceiling(PlainSize * Math.Max(Density, 1))) return null;
        if (!plains.TryGetValue(image, out var known)) plains.Add(image, known = new(Look(image)));
        return known.Value;

        static SKColor? Look(SKImage image)
        {
            using var pixels = SKBitmap.FromImage(image);
            var all = pixels.Pixels;
            return all.AsSpan().ContainsAnyExcept(all[0]) ? null : all[0];
        }
    }

    /// <summary>PERF: the dark behind a dialog covers the whole window. Filled, it costs a third of what its stretched picture does.</summary>
    void Fill(SKRect area, SKColor plain, Color tint)
    {
        paint.Color = new Color(plain.Red / 255f * tint.R, plain.Green / 255f * tint.G, plain.Blue / 255f * tint.B, plain.Alpha / 255f * tint.A).ToSkia();
        canvas.DrawRect(area, paint);
    }

    void Copy(SKRect area, SKImage image, SKRect from, RectOffset border, float imageScale, SKColor colour)
    {
        var job = RasterJob.Make(image, from, border, imageScale, Density, new((int)area.Width, (int)area.Height), colour);
        if (!upright)
        {
            // PERF: most windows lie on a background that was made upside down; mirroring it each frame took 130 ms.
            job = job with { Across = device.M11 < 0, Down = device.M22 < 0 };
            canvas.DrawImage(rasters.Find(job, true), area.Left, area.Top, Exact, paint);
        }
        else if (job.IsCopy) canvas.DrawImage(image, from, area, Exact, paint);
        else if (rasters.Find(job) is { } ready) canvas.DrawImage(ready, area.Left, area.Top, Exact, paint);
        else
        {
            paint.ColorFilter = Filter(colour);
            job.Draw(canvas, area.Left, area.Top, paint);
            paint.ColorFilter = null;
        }
    }

    /// <summary>The filter that multiplies by a colour. A few are kept; fading tints pass through.</summary>
    SKColorFilter? Filter(SKColor colour)
    {
        if (colour == SKColors.White) return null;
        if (filters.TryGetValue(colour, out var filter)) return filter;
        if (filters.Count >= 64) FreeFilters();
        return filters[colour] = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
    }

    void FreeFilters()
    {
        foreach (var filter in filters.Values) filter.Dispose();
        filters.Clear();
    }
}
