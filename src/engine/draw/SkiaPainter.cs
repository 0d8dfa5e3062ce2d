using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// Draws the GUI on a canvas. What stands upright lies on whole device pixels, so that rasters are copied, not scaled.
/// </summary>
public sealed partial class SkiaPainter : IPainter, IDisposable
{
    readonly TextCache texts = new();
    readonly SKPaint paint = new() { IsAntialias = true };
    SKCanvas canvas = null!;
    Matrix3x2 screen = Matrix3x2.Identity;   // from units of the screen to device pixels
    Matrix3x2 matrix = Matrix3x2.Identity, device = Matrix3x2.Identity;
    SKMatrix applied;
    bool upright = true;
    bool straight = true;   // upright, or mirrored
    int clips;

    /// <summary>How many device pixels a canvas unit has.</summary>
    public float Density { get; private set; } = 1;
    /// <summary>The one at which all pictures were there last. While a window changes its size, they show as they were made for that.</summary>
    float before;

    /// <summary>Draws on this canvas, whose matrix leads from units of the screen to device pixels, until <see cref="End"/>.</summary>
    public void Begin(SKCanvas on)
    {
        canvas = on;
        var m = on.TotalMatrix;
        screen = new(m.ScaleX, m.SkewY, m.SkewX, m.ScaleY, m.TransX, m.TransY);
        var density = MathF.Sqrt(Math.Abs(screen.GetDeterminant()));
        if (density != Density && !Wait.IsMissing) before = Density;
        Density = density;
        on.Save();
        applied = m;
        clips = bent = 0;
        Matrix = Matrix3x2.Identity;
        Place();
        rasters.NextFrame();
        Wait.NextFrame();
    }

    public void End()
    {
        while (clips > 0) PopClip();
        canvas.Restore();
        canvas = null!;
    }

    public Matrix3x2 Matrix
    {
        get => matrix;
        set
        {
            if (matrix == value && canvas != null) return;
            matrix = value;
            Place();
        }
    }

    void Place()
    {
        var m = matrix;
        // PERF: the game's standard matrix stretches by one part in 640. Drawn as told, every picture would be scaled by a
        // pixel, which costs ten times as much and blurs.
        // Each way for itself: the mirrored half of a picture stays at the height of the other.
        if (m.M12 == 0 && m.M21 == 0) (m.M11, m.M22) = (Whole(m.M11), Whole(m.M22));
        device = m * screen;
        straight = device is { M12: 0, M21: 0 } && device.M11 != 0 && device.M22 != 0;
        upright = straight && device is { M11: > 0, M22: > 0 };
    }

    static float Whole(float scale) => Math.Abs(scale - 1) < 0.002f ? 1 : scale;

    public void PushClip(RectF area)
    {
        clips++;
        canvas.Save();
        if (straight)
        {
            Apply(SKMatrix.Identity);
            canvas.ClipRect(Snap(area));
        }
        else
        {
            Apply(ToSkia(device));
            canvas.ClipRect(ToSkia(area), SKClipOperation.Intersect, true);
        }
    }

    public void PopClip()
    {
        if (clips == 0) return;
        clips--;
        canvas.Restore();
        applied = canvas.TotalMatrix;
    }

    /// <summary>The rectangle on whole device pixels; never thinner than one.</summary>
    SKRect Snap(RectF r)
    {
        float left = Round(r.X * device.M11 + device.M31), top = Round(r.Y * device.M22 + device.M32);
        float right = Round(r.Right * device.M11 + device.M31), bottom = Round(r.Bottom * device.M22 + device.M32);
        if (device.M11 < 0) (left, right) = (right, left);
        if (device.M22 < 0) (top, bottom) = (bottom, top);
        return new(left, top, r.Width > 0 ? Math.Max(right, left + 1) : left, r.Height > 0 ? Math.Max(bottom, top + 1) : top);
    }

    void Apply(in SKMatrix m)
    {
        if (applied == m) return;
        canvas.SetMatrix(m);
        applied = m;
    }

    static float Round(float x) => MathF.Floor(x + 0.5f);
    static SKRect ToSkia(RectF r) => new(r.X, r.Y, r.Right, r.Bottom);
    static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    public void Dispose()
    {
        texts.Dispose();
        rasters.Dispose();
        FreeFilters();
        FreeSheets();
        pie?.Dispose();
        paint.Dispose();
    }
}
