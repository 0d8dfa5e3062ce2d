using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Play;

/// <summary>What the window shows until the game draws.</summary>
internal sealed class Opening : IDisposable
{
    readonly SKPaint ground = new() { Shader = SKShader.CreateRadialGradient(new(320, 420), 700, [new(0xFF3A3226), new(0xFF0E0C09)], SKShaderTileMode.Clamp) };
    readonly SKPaint gold = new() { Color = new(0xFFD9B36A), IsAntialias = true };
    readonly SKFont font = new(SKFontManager.Default.MatchFamily("EB Garamond") ?? SKTypeface.Default, 72) { Subpixel = true };

    public void Draw(SKCanvas canvas)
    {
        canvas.DrawRect(0, 0, Fit.Width, Fit.Height, ground);
        canvas.DrawText("Highmarch", 320, 440, SKTextAlign.Center, font, gold);
    }

    public void Dispose()
    {
        ground.Shader.Dispose();
        ground.Dispose();
        gold.Dispose();
        font.Dispose();
    }
}
