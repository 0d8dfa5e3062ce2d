using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>Where the game picture lies among a window's pixels: whole, in proportion and centred.</summary>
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

    /// <summary>Draws the game picture on a canvas of pixels, with black around it.</summary>
    public void Draw(SKCanvas canvas, Action<SKCanvas> draw)
    {
        canvas.Save();
        canvas.Clear(SKColors.Black);
        canvas.Translate(Left, Top);
        canvas.Scale(Scale);
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        draw(canvas);
        canvas.Restore();
    }
}
