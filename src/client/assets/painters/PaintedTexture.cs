/*
 * Turns a density into a width in pixels and keeps one Raster for each width. Image, Ask and Await
 * reach it through At, which adds a missing one; the pixels are made only when the Raster runs
 * Paint. A freed Raster takes itself out of the dictionary, so the next call starts a new one.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A painting as a texture: painted once for each size on the device.</summary>
internal sealed class PaintedTexture(Painting painting, PaintingCache? cache, Action made) : ITexture
{
    /// <summary>
    /// Keyed by width in pixels, so densities that round to the same width share a raster. Removal
    /// compares the raster too, so a freed one can't take out its successor.
    /// </summary>
    readonly ConcurrentDictionary<int, Raster> rasters = new();

    public Vector2 Size { get; } = new Vector2(painting.Wide, painting.High) * painting.Scale;
    public RectOffset Border { get; } = painting.Border * painting.Scale;

    public bool IsRound => painting.Round;

    internal IEnumerable<Raster> Rasters => rasters.Values;

    public SKImage Image(float density)
    {
        // Tried first so that a picture already there opens no step in the log.
        if (At(density) is { Ready: true } ready && ready.Use() is { } there) return there;
        using var step = FrameLog.Begin("waits for the picture", painting.Name);
        // Use gives null if the raster was freed after At found it; another round gets its
        // successor.
        while (true)
            if (At(density).Use() is { } image) return image;
    }

    public bool Ask(float density)
    {
        var raster = At(density);
        if (raster.Ready) raster.Keep();
        else raster.Begin();
        return raster.Ready;
    }

    public bool Await(float density, int milliseconds)
    {
        using var step = FrameLog.Begin("waits a little for the picture", painting.Name);
        return At(density).Await(milliseconds);
    }

    /// <summary>
    /// Looks without At, so that asking adds no raster.
    /// </summary>
    public bool Has(float density) => rasters.TryGetValue(Wide(Own(density)), out var raster) && raster.Ready;

    Raster At(float density)
    {
        float own = Own(density);
        int wide = Wide(own);
        return rasters.TryGetValue(wide, out var raster) ? raster : Add(own, wide);
    }

    float Own(float density) => density * painting.Scale * painting.Detail;
    /// <summary>
    /// The 0.01 keeps float error from adding a pixel: 64.001 gives 64, while 64.5 gives 65.
    /// </summary>
    int Wide(float own) => Math.Max(1, (int)MathF.Ceiling(painting.Wide * own - 0.01f));

    // PERF: apart, for its closure would be made at each drawing of a picture that is there.
    Raster Add(float density, int wide) => rasters.GetOrAdd(wide, w => new(() => Paint(density, w), left => rasters.TryRemove(new(w, left))));

    SKImage Paint(float density, int wide)
    {
        var image = cache == null ? painting.Draw(density) : cache.Get(painting, density, wide);
        // The raster's Lazy is still running here, so a Trim called now counts this one as 0 bytes
        // and can't free it.
        made();
        return image;
    }
}
