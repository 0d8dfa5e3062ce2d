using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>One painted picture: its size in canvas units, the edges that stay when it is stretched, and how it is made.</summary>
internal sealed record Painting(string Name, float Wide, float High, Func<float, SKImage> Draw, RectOffset Border = default)
{
    /// <summary>Sprites stand free: nothing of them may touch the edge of the picture.</summary>
    public bool Sprite { get; init; }
    /// <summary>Other pictures of the same group stand on the same contact sheet.</summary>
    public string Group { get; init; } = "";
}
