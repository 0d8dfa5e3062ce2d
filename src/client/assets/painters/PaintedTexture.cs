using System.Collections.Concurrent;
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A painting as a texture: painted once for each size on the device.</summary>
internal sealed class PaintedTexture(Painting painting, PaintingCache? cache, Action made) : ITexture
{
    internal sealed class Raster(PaintedTexture owner, int wide, Func<SKImage> paint)
    {
        readonly Lazy<SKImage> image = new(paint);
        int begun;

        public long Used { get; private set; } = Environment.TickCount64;
        public bool Ready => image.IsValueCreated;
        public long Bytes => Ready ? image.Value.Info.BytesSize64 : 0;

        public SKImage Use()
        {
            Used = Environment.TickCount64;
            return image.Value;
        }

        /// <summary>Paints on another thread, once.</summary>
        public void Begin()
        {
            if (Interlocked.Exchange(ref begun, 1) == 0) Task.Run(Use);
        }

        public void Free()
        {
            if (Ready && owner.rasters.TryRemove(wide, out _)) image.Value.Dispose();
        }
    }

    readonly ConcurrentDictionary<int, Raster> rasters = new();

    public Vector2 Size { get; } = new Vector2(painting.Wide, painting.High) * painting.Scale;

    internal IEnumerable<Raster> Rasters => rasters.Values;

    public SKImage Image(float density) => At(density).Use();

    public bool Ask(float density)
    {
        var raster = At(density);
        if (!raster.Ready) raster.Begin();
        return raster.Ready;
    }

    Raster At(float density)
    {
        float own = density * painting.Scale * painting.Detail;
        int wide = Math.Max(1, (int)MathF.Ceiling(painting.Wide * own - 0.01f));
        return rasters.TryGetValue(wide, out var raster) ? raster : rasters.GetOrAdd(wide, w => new(this, w, () => Paint(own, w)));
    }

    SKImage Paint(float density, int wide)
    {
        var image = cache == null ? painting.Draw(density) : cache.Get(painting, density, wide);
        made();
        return image;
    }
}
