/*
 * Paints a shaded ground over the whole window with the title on it, anew at each GUI pass. The
 * ground is drawn from the first window seen, then kept until the component is destroyed.
 */
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Play;

/// <summary>What the window shows until the realm is open and the client takes over.</summary>
internal sealed class Opening : Component
{
    readonly GuiStyle name = new() { Font = "title", FontSize = 72, Alignment = Align.MiddleCenter };
    DrawnPicture? ground;

    protected override void OnCreate() => name.Normal.TextColor = new(0.85f, 0.70f, 0.42f);

    protected override void OnGui()
    {
        var window = Object.Stage.Window;
        ground ??= new(window.Width, window.Height, canvas =>
        {
            // The centre is given on the canvas, but the picture starts at the window's corner:
            // with window.X at -100, 320 becomes 420.
            using var shade = SKShader.CreateRadialGradient(new(320 - window.X, 420 - window.Y), 700, [new(0xFF3A3226), new(0xFF0E0C09)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shade };
            canvas.DrawPaint(paint);
        });
        using var beside = Gui.Current.Beside();
        Gui.Current.Picture(window, ground);
        Gui.Current.Label(new(0, 360, Fit.Width, 120), new("Highmarch"), name);
    }

    protected override void OnDestroy() => ground?.Dispose();
}
