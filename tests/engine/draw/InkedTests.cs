/*
 * Checks that cutting a picture down to its inked part does not change what is seen. A rectangle
 * is painted into an empty image, then drawn once whole and once after Inked.Narrow, and the two
 * results are compared byte by byte.
 */
using SkiaSharp;

namespace Highmarch.Engine.Tests;

public sealed class InkedTests
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>Whatever lies within the picture, and however it is scaled, a narrowed one shows the same.</summary>
    [Theory]
    [InlineData(20, 30, 17, 9, 0, 0, 64, 64)]
    [InlineData(0, 0, 5, 64, 0, 0, 64, 64)]         // it touches edges
    [InlineData(63, 63, 1, 1, 0, 0, 64, 64)]
    [InlineData(20, 30, 17, 9, 25, 10, 30, 25)]     // a part cuts through it
    [InlineData(20, 30, 17, 9, 40, 40, 20, 20)]     // a part in which nothing is
    [InlineData(0, 0, 0, 0, 0, 0, 64, 64)]
    public void OnlyWhatShowsNothingIsLeftOut(int x, int y, int wide, int high, int left, int top, int partWide, int partHigh)
    {
        using var surface = SKSurface.Create(new SKImageInfo(64, 64, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var paint = new SKPaint { Color = new(200, 100, 50, 230) };
        surface.Canvas.DrawRect(x, y, wide, high, paint);
        using var image = surface.Snapshot();
        foreach (var scale in (float[])[0.6f, 1, 1.37f])
        {
            // The uneven target puts edges between pixels, where smoothing would betray a cut made
            // too tight.
            RectF from = new(left, top, partWide, partHigh), to = new(10.3f, 7.7f, partWide * scale, partHigh * scale);
            // This has to be drawn first, because Narrow changes both from and to in place.
            var whole = Drawn(image, from, to);
            var parts = new Inked().Of(image);
            // No parts, or false from Narrow, means that nothing would show, so the bare
            // background is the expected picture. With ink from 20,30 to 37,39, the part starting
            // at 40,40 is such a case.
            var narrowed = parts.Length > 0 && Inked.Narrow(parts[0], ref from, ref to) ? Drawn(image, from, to) : Drawn(null, from, to);
            for (var i = 0; i < whole.Length; i++) Assert.InRange(narrowed[i] - whole[i], -2, 2);
        }
    }

    static byte[] Drawn(SKImage? image, RectF from, RectF to)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(128, 128, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Gray);
        if (image != null) canvas.DrawImage(image, new SKRect(from.X, from.Y, from.Right, from.Bottom), new SKRect(to.X, to.Y, to.Right, to.Bottom), Smooth);
        return bitmap.Bytes;
    }
}
