using System.Runtime.InteropServices;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Play;

/// <summary>
/// Tells when a screen has opened: hardly anything changes from one look to the next. Small things may go on moving; a screen that
/// is all in motion is waited for in vain, but not for long.
/// </summary>
internal sealed class Stillness(Action<SKCanvas> draw)
{
    const int Width = Fit.Width / 4, Height = Fit.Height / 4, Few = Width * Height / 200, Wanted = 3;
    const double Pause = 0.1, Patience = 5;

    int[] before = [];
    int still;
    double next, end;

    public bool Reached(double now)
    {
        if (end == 0) end = now + Patience;
        if (now < next) return still >= Wanted || now > end;
        next = now + Pause;
        var seen = Look();
        var changed = 0;
        for (var i = 0; i < before.Length; i++) if (before[i] != seen[i]) changed++;
        still = before.Length > 0 && changed <= Few ? still + 1 : 0;
        before = seen;
        return still >= Wanted || now > end;
    }

    int[] Look()
    {
        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        Fit.Into(Width, Height).Draw(canvas, draw);
        return MemoryMarshal.Cast<byte, int>(picture.GetPixelSpan()).ToArray();
    }
}
