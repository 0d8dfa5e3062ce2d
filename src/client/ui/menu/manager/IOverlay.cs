using System.Numerics;

namespace Highmarch.Client;

/// <summary>A menu that lies over a scene and leaves free what its controls do not cover.</summary>
public interface IOverlay
{
    /// <summary>Whether one of its controls lies under a point of the screen (y upwards).</summary>
    bool isHitUI(Vector2 pos);
}
