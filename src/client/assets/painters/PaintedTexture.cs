using System.Collections.Concurrent;
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A painting as a texture: painted once for each size on the device.</summary>
internal sealed class PaintedTexture(Painting painting, PaintingCache? cache) : ITexture
{
    internal sealed class Raster(PaintedTexture owner, int wide, Func<SKImage> paint)
    {
        readonly Lazy<SKImage> image = new(paint);

        public long Used { get; private set; } = Environment.TickCount64;
        public long Bytes => image.IsValueCreated ? image.Value.Info.BytesSize64 : 0;

        public SKImage Use()
        {
            Used = Environment.TickCount64;
            return image.Value;
        }

        public void Free()
        {
            if (owner.rasters.TryRemove(wide, out _) && image.IsValueCreated) image.Value.Dispose();
        }
    }

    readonly ConcurrentDictionary<int, Raster> rasters = new();

    public Vector2 Size { get; } = new(painting.Wide, painting.High);

    internal IEnumerable<Raster> Rasters => rasters.Values;

    public SKImage Image(float density)
    {
        int wide = Math.Max(1, (int)MathF.Ceiling(painting.Wide * density - 0.01f));
        if (!rasters.TryGetValue(wide, out var raster)) raster = rasters.GetOrAdd(wide, w => new(this, w, () => Paint(density, w)));
        return raster.Use();
    }

    SKImage Paint(float density, int wide) => cache == null ? painting.Draw(density) : cache.Get(painting, density, wide);
}
