using System.Numerics;

namespace Highmarch.Client;

/// <summary>Tells which size the layout should assume for the screen.</summary>
public interface IResolutionHelper
{
    bool IsLargeResolution { get; }
    bool IsMiniResolution { get; }
    bool IsIphoneX { get; }
    bool IsIphoneXR { get; }
    int ScreenWidth { get; }
    int ScreenHeight { get; }
    /// <summary>A point of the screen in that size.</summary>
    Vector2 ScreenToUISpace(Vector2 point);
}
