using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class SceneCanvas
{
    internal static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear), Small = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly Dictionary<SKImage, SKShader> shaders = [];
    readonly ConditionalWeakTable<ITexture, Shown> shown = [];
    readonly Inked inked = new();

    /// <summary>The density in which a picture was shown last, the one that it would need, and since when (milliseconds).</summary>
    sealed class Shown
    {
        public float Density, Wanted;
        public long Since;
    }

    const int Rest = 250;

    /// <summary>Paints a picture, or a part of it (0 to 1, y downwards), as a material tells. False while it is still being made.</summary>
    public bool Picture(RectF to, ITexture? picture, Color color, Material? material = null, RectF? part = null)
    {
        color = color with { A = color.A * Alpha };
        if (material != null) color *= material.Color;
        if (picture == null || color.A <= 0 || to.Width <= 0 || to.Height <= 0) return true;
        var wanted = to.Width * Scale / (picture.Size.X * Math.Max(material?.Repeat.X ?? 1, 0.01f));
        if (Raster(picture, wanted, IsGround(to), out var settled) is not { } image) return false;
        var from = part is { } p ? new RectF(p.X * image.Width, p.Y * image.Height, p.Width * image.Width, p.Height * image.Height) : new(0, 0, image.Width, image.Height);
        paint.ColorFilter = tints.Find(color, material?.Look == MaterialLook.Glow ? 2 * material.Amount : 1);
        paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(color.A, 0, 1) * 255 + 0.5f));
        if (material?.Look == MaterialLook.Bar)
        {
            var full = Math.Clamp(material.Amount, 0, 1);
            to.Width *= full;
            from.Width *= full;
            if (full == 0) return true;
        }
        // PERF: averages of all pictures at once, in the midst of a zoom, would take a tenth of a second.
        var sampling = settled && from.Width > to.Width * Scale * 1.7f ? Small : Smooth;
        if (material == null || material.Mask == null && material.Offset == default && material.Repeat == System.Numerics.Vector2.One)
            Draw(to, from, image, sampling);
        else if (part == null && material is { Mask: null, Repeat: { X: > 0, Y: 1 }, Offset.Y: 0 }) Strip(to, image, material.Offset.X, material.Repeat.X);
        else Tile(to, from, image, material);
        paint.ColorFilter = null;
        return true;
    }

    /// <summary>Without what is empty in it.</summary>
    void Draw(RectF to, RectF from, SKImage image, SKSamplingOptions sampling)
    {
        if (sampling == Small) canvas.DrawImage(image, ToSkia(from), ToSkia(to), sampling, paint);
        else
            foreach (ref readonly var part in inked.Of(image))
            {
                var (taken, at) = (from, to);
                if (Inked.Narrow(part, ref taken, ref at)) canvas.DrawImage(image, ToSkia(taken), ToSkia(at), sampling, paint);
            }
    }

    /// <summary>What covers half of the window is waited for: without it the scene would lie in the dark.</summary>
    bool IsGround(RectF to) => to.Width * to.Height * Scale * Scale > Projection.Shown.Width * Projection.Shown.Height * Density * Density / 2;

    public void Fill(RectF area, Color color)
    {
        paint.Color = (color with { A = color.A * Alpha }).ToSkia();
        paint.IsAntialias = true;   // PERF: not for pictures, whose edges are soft by themselves: it doubles their cost
        canvas.DrawRect(ToSkia(area), paint);
        paint.IsAntialias = false;
    }

    /// <summary>The density of the raster that serves so many pixels a picture unit: who asks a picture for it ahead finds it ready.</summary>
    public static float Detail(float wanted, float density)
    {
        var step = MathF.Round(MathF.Log2(Math.Max(wanted, 1e-3f) / density) + 0.2f);
        return density * MathF.Pow(2, Math.Clamp(step, -3, 1));
    }

    /// <summary>The raster for so many pixels a picture unit; none while the first one is still being made.</summary>
    SKImage? Raster(ITexture picture, float wanted, bool atOnce, out bool settled)
    {
        var density = DensityOf(picture, wanted, out settled);
        if (atOnce || Wait.Has(picture, density)) return picture.Image(density);
        IsWhole = false;
        return null;
    }

    /// <summary>
    /// The density in which a picture shows that needs so many pixels a picture unit. PERF: a few densities serve all sizes, so that a slow zoom does not
    /// have pictures painted anew each frame. One that is there is taken at once; any other is asked for when the zoom rests, and
    /// until it is painted, the last one does: a zoom that springs back from its limit needs no larger land.
    /// </summary>
    internal float DensityOf(ITexture picture, float wanted, out bool settled)
    {
        var density = Detail(wanted, Density);
        var last = shown.GetValue(picture, static _ => new());
        if (last.Density == 0) last.Density = density;
        else if (last.Density != density)
        {
            if (picture.Has(density)) last.Density = density;
            else if (last.Wanted != density) (last.Wanted, last.Since) = (density, Environment.TickCount64);
            else if (Environment.TickCount64 - Math.Max(last.Since, zoomed) >= Rest && picture.Ask(density)) last.Density = density;
            else if (last.Since < begun) IsWhole = false;       // one that shows in two sizes waits for ever
        }
        else last.Wanted = 0;
        settled = last.Density == density;
        return last.Density;
    }

    /// <summary>Moved and tiled. Offsets count in pictures, from the lower left corner.</summary>
    void Tile(RectF to, RectF from, SKImage image, Material material)
    {
        float across = material.Repeat.X * from.Width, down = material.Repeat.Y * from.Height;
        if (across == 0 || down == 0) return;
        float x = from.X + material.Offset.X % 1 * from.Width, y = from.Y + (1 - material.Repeat.Y - material.Offset.Y % 1) * from.Height;
        if (material.Mask != null) canvas.SaveLayer(ToSkia(to), null);
        canvas.Save();
        // In pixels of the picture: so one kept shader serves every offset and size.
        canvas.Translate(to.X, to.Y);
        canvas.Scale(to.Width / across, to.Height / down);
        canvas.Translate(-x, -y);
        paint.Shader = Shader(image);
        canvas.DrawRect(x, y, across, down, paint);
        paint.Shader = null;
        canvas.Restore();
        if (material.Mask == null) return;
        paint.ColorFilter = null;
        paint.Color = SKColors.White;
        paint.BlendMode = SKBlendMode.DstIn;
        canvas.DrawImage(Raster(material.Mask, to.Width * Scale / material.Mask.Size.X, true, out _), ToSkia(to), Smooth, paint);
        paint.BlendMode = SKBlendMode.SrcOver;
        canvas.Restore();
    }

    SKShader Shader(SKImage image)
    {
        if (shaders.TryGetValue(image, out var shader) && image.Handle != 0) return shader;
        if (shaders.Count >= 64) FreeShaders();
        return shaders[image] = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, Smooth);
    }

    void FreeShaders()
    {
        foreach (var shader in shaders.Values) shader.Dispose();
        shaders.Clear();
    }

    static SKRect ToSkia(RectF r) => new(r.X, r.Y, r.Right, r.Bottom);
}
