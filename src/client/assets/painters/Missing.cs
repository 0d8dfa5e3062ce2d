using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What stands where a picture is missing: a plain sign that tells its name, so that it is seen and mended.</summary>
internal static class Missing
{
    public static Painting Sign(string name) => new(name, 64, 64, density => Sheet.Draw(64, 64, density, c =>
    {
        var board = Strokes.Round(2, 2, 60, 60, 6);
        c.Fill(board, Palette.Rose, Palette.Plum);
        c.Line(board, Palette.Ink, 2);
        using var font = new SKFont(SKTypeface.Default, 10);
        using var ink = new SKPaint { Color = Palette.Cream, IsAntialias = true };
        string left = name;
        for (int row = 0; row < 5 && left.Length > 0; row++)
        {
            int fits = Math.Clamp(font.BreakText(left, 54), 1, left.Length);
            c.DrawText(left[..fits], 5, 14 + row * 10.5f, SKTextAlign.Left, font, ink);
            left = left[fits..];
        }
    }));
}
