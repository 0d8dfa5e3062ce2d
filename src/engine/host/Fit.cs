using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// Where the game picture lies among a window's pixels: whole, in proportion and centred. What the window shows beside it is drawn too.
/// </summary>
public readonly record struct Fit(float Scale, float Left, float Top)
{
    public const int Width = 640, Height = 960;

    public static Fit Into(int width, int height)
    {
        var scale = Math.Max(0.01f, Math.Min(width / (float)Width, height / (float)Height));
        return new(scale, MathF.Round((width - Width * scale) / 2), MathF.Round((height - Height * scale) / 2));
    }

    public Vector2 ToCanvas(Vector2 pixel) => new((pixel.X - Left) / Scale, (pixel.Y - Top) / Scale);
    public Vector2 ToPixels(Vector2 canvas) => new(canvas.X * Scale + Left, canvas.Y * Scale + Top);

    /// <summary>The whole window in canvas units: the game picture, and what lies left and right of it, or above and below.</summary>
    public RectF Window
    {
        get
        {
            // Half a pixel may be left over on the far side.
            float left = Left / Scale, top = Top / Scale, more = 1 / Scale;
            return new(-left, -top, Width + (left > 0 ? 2 * left + more : 0), Height + (top > 0 ? 2 * top + more : 0));
        }
    }

    /// <summary>Draws on a canvas of pixels in canvas units, on black.</summary>
    public void Draw(SKCanvas canvas, Action<SKCanvas> draw)
    {
        canvas.Save();
        canvas.Clear(SKColors.Black);
        canvas.Translate(Left, Top);
        canvas.Scale(Scale);
        draw(canvas);
        canvas.Restore();
    }
}
