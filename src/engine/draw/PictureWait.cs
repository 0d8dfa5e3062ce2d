using System.Diagnostics;

namespace Highmarch.Engine;

/// <summary>
/// How long a frame waits for pictures that are still being made. What isn't ready then shows in a later frame: a page of sixty icons
/// that nobody has seen yet opens at once, and they appear one after the other. From then on no frame waits until all are there.
/// </summary>
public sealed class PictureWait
{
    /// <summary>Milliseconds in which a player notices nothing, but in which most pictures are read from the disk.</summary>
    public const float Short = 6;

    double waited;

    /// <summary>Whether this frame has been drawn without a picture, or the last one before <see cref="NextFrame"/>.</summary>
    internal bool IsMissing { get; private set; }

    /// <summary>Milliseconds a frame. Without end every picture is there at once.</summary>
    public float Most { get; set; } = float.PositiveInfinity;

    public void NextFrame() => (waited, IsMissing) = (IsMissing ? Most : 0, false);

    /// <summary>Whether the picture can be drawn now; else it is being made on another thread.</summary>
    public bool Has(ITexture picture, float density)
    {
        if (picture.Ask(density) || float.IsPositiveInfinity(Most)) return true;
        var start = Stopwatch.GetTimestamp();
        // Without time left it still comes before all that is only prepared.
        var there = picture.Await(density, (int)Math.Ceiling(Math.Max(Most - waited, 0)));
        waited += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        IsMissing |= !there;
        return there;
    }
}
