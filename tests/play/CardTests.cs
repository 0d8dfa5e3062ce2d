/*
 * Shows one drawing in a window on a virtual X screen, by processor or by graphics card, and
 * compares a picture of that screen with the same drawing made in memory. Both go through the
 * local Draw, so a difference comes from the way to the screen.
 */
using Highmarch.Engine;
using SDL;
using SkiaSharp;

namespace Highmarch.Play.Tests;

/// <summary>
/// xUnit runs the classes of one collection one after another; LateFrameTests shares it and sets
/// DISPLAY for the whole process too.
/// </summary>
[Collection("window")]
public sealed class CardTests : IDisposable
{
    readonly VirtualScreen screen = new();

    public void Dispose() => screen.Dispose();

    [Theory]
    [InlineData(Drawing.Cores)]
    [InlineData(Drawing.Gl)]
    public void BothPresentersShowTheSamePicture(Drawing drawing)
    {
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_VIDEO_DRIVER);
        SDL3.SDL_setenv_unsafe("DISPLAY", screen.Name, 1);
        using var host = new Host("test", 640, 960, drawing);
        if (drawing == Drawing.Gl && !host.DrawsWithCard) return;   // this machine has no GL at all
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Gold };
        void Draw(SKCanvas canvas)
        {
            canvas.Clear(SKColors.Navy);
            canvas.DrawRoundRect(40, 60, 500, 800, 30, 30, paint);
        }
        using var right = new SKBitmap(new SKImageInfo(640, 960, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(right)) Draw(canvas);
        screen.Do("mousemove", "639", "959");   // the pointer is in the picture too
        var other = int.MaxValue;
        for (var i = 0; i < 50 && other > 200; i++)   // the first pictures may come before the window is mapped
        {
            host.Show(Draw);
            Thread.Sleep(20);
            using var shown = screen.Look();
            // A pixel counts as other when red or blue is off by more than 8. Up to 200 of 614,400
            // may be, which leaves room for the pointer.
            other = shown.Pixels.Zip(right.Pixels).Count(p => Math.Abs(p.First.Red - p.Second.Red) > 8 || Math.Abs(p.First.Blue - p.Second.Blue) > 8);
        }
        Assert.InRange(other, 0, 200);
    }
}
