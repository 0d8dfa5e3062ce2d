/*
 * Chooses the layout size from the current screen on each read, so a resized window counts at
 * once; subclasses replace the test or the size.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Small screens are laid out as 640 × 960, others as they are.</summary>
public class ResolutionHelper_Default : IResolutionHelper
{
    private const int LargeResolutionMinHeight = 1366;

    public bool IsLargeResolution => !IsMiniResolution && Screen.Y > LargeResolutionMinHeight;
    public virtual bool IsMiniResolution => Screen.Y <= 959 || Screen.X < 640;
    public bool IsIphoneX => false;
    public bool IsIphoneXR => false;
    public int ScreenWidth => IsMiniResolution ? (int)Mini.X : (int)Screen.X;
    public int ScreenHeight => IsMiniResolution ? (int)Mini.Y : (int)Screen.Y;

    /// <summary>
    /// Each axis scales by itself: on a 480 × 800 screen the point (240, 400) becomes (320, 480).
    /// </summary>
    public Vector2 ScreenToUISpace(Vector2 point) => IsMiniResolution ? point * Mini / Screen : point;

    protected virtual Vector2 Mini => new(640, 960);
    protected virtual Vector2 Screen => Stage.Current.Screen;
}
