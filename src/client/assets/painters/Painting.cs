using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>One painted picture: its size in its own units, the edges that stay when it is stretched, and how it is made.</summary>
internal sealed record Painting(string Name, float Wide, float High, Func<float, SKImage> Draw, RectOffset Border = default)
{
    /// <summary>Units of the canvas for one of the painting's own. Scenes count more of them to a unit of the world than their painters do.</summary>
    public float Scale { get; init; } = 1;
    /// <summary>Below 1 the raster is coarser than the device: for large soft things.</summary>
    public float Detail { get; init; } = 1;
    /// <summary>Sprites stand free: nothing of them may touch the edge of the picture.</summary>
    public bool Sprite { get; init; }
    /// <summary>It stays round in a place that is wider or higher.</summary>
    public bool Round { get; init; }
    /// <summary>Pictures of one group stand on the same contact sheet.</summary>
    public string Group { get; init; } = "";
}
