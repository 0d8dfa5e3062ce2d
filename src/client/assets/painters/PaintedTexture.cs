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

        public bool Ready => image.IsValueCreated;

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

    public SKImage Image(float density) => For(density, out _).Use();

    public bool Ask(float density)
    {
        var raster = For(density, out bool made);
        if (made) Task.Run(raster.Use);
        return raster.Ready;
    }

    Raster For(float density, out bool made)
    {
        int wide = Math.Max(1, (int)MathF.Ceiling(painting.Wide * density - 0.01f));
        made = !rasters.TryGetValue(wide, out var raster);
        return raster ?? rasters.GetOrAdd(wide, w => new(this, w, () => Paint(density, w)));
    }

    SKImage Paint(float density, int wide) => cache == null ? painting.Draw(density) : cache.Get(painting, density, wide);
}
