using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>A picture with a logical size in canvas units, whatever the window.</summary>
public interface ITexture
{
    Vector2 Size { get; }
    /// <summary>The edges that keep their size when it is stretched, where a style tells none.</summary>
    RectOffset Border => default;
    /// <summary>Coins and seals: the GUI paints them round in the middle of their place, whatever its proportions.</summary>
    bool IsRound => false;

    /// <summary>The raster for a density in device pixels a unit. It belongs to the texture: the caller never disposes it.</summary>
    SKImage Image(float density);

    /// <summary>Whether that raster is ready. Where it takes long to make, it is begun on another thread; a zoom shows the one it has meanwhile.</summary>
    bool Ask(float density) => true;

    /// <summary>Whether that raster is ready after so many milliseconds at most; it is begun if need be.</summary>
    bool Await(float density, int milliseconds) => Ask(density);

    /// <summary>Whether that raster is ready. Nothing is begun.</summary>
    bool Has(float density) => true;
}
