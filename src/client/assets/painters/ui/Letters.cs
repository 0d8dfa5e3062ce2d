/*
 * Draws a digit as a stroked path, so no font is involved. The paths are written for a box of 10
 * by 14, and Digit moves and scales the canvas to bring that box to its place, then restores it.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Digits and a few signs as shapes of our own, so that pictures look alike whatever fonts a machine has. One is 10 wide and 14 high.</summary>
internal static class Letters
{
    /// <summary>
    /// The place in the list is the digit, so the order must stay; a number outside 0 to 9 throws.
    /// </summary>
    static readonly string[] Digits =
    [
        "M5 1 C2.2 1 1.3 4 1.3 7 C1.3 10 2.2 13 5 13 C7.8 13 8.7 10 8.7 7 C8.7 4 7.8 1 5 1 Z",
        "M2.4 3.6 L5.6 1.2 L5.6 13",
        "M1.6 4.2 C1.9 2 3.3 1 5.1 1 C7 1 8.3 2.2 8.3 4.1 C8.3 6.6 4.6 8.6 1.6 12.8 L8.7 12.8",
        "M1.7 2.6 C2.6 1.5 3.8 1 5 1 C7 1 8.2 2.1 8.2 3.9 C8.2 5.7 6.9 6.7 4.8 6.7 C7.2 6.7 8.6 7.9 8.6 9.7 C8.6 11.8 7.1 13 4.9 13 C3.4 13 2.2 12.5 1.3 11.4",
        "M6.6 13 L6.6 1.2 L1.2 9.6 L9 9.6",
        "M8 1.2 L2.6 1.2 L2.1 6.3 C3 5.6 4 5.3 5 5.3 C7.2 5.3 8.6 6.7 8.6 9 C8.6 11.5 7.1 13 4.8 13 C3.3 13 2.1 12.4 1.4 11.4",
        "M7.8 2 C7 1.3 6.2 1 5.4 1 C2.7 1 1.4 4 1.4 8.2 C1.4 11.3 2.8 13 5 13 C7.2 13 8.6 11.5 8.6 9.2 C8.6 7 7.3 5.6 5.2 5.6 C3.4 5.6 2 6.7 1.5 8.4",
        "M1.4 1.3 L8.6 1.3 C6.2 4.4 4.5 8.4 4 13",
        "M5 6.5 C3 6.5 1.9 5.4 1.9 3.8 C1.9 2.1 3.1 1 5 1 C6.9 1 8.1 2.1 8.1 3.8 C8.1 5.4 7 6.5 5 6.5 C2.7 6.5 1.3 7.8 1.3 9.7 C1.3 11.7 2.7 13 5 13 C7.3 13 8.7 11.7 8.7 9.7 C8.7 7.8 7.3 6.5 5 6.5 Z",
        "M8.5 5.9 C8 7.4 6.6 8.4 4.9 8.4 C2.8 8.4 1.4 7 1.4 4.8 C1.4 2.5 2.9 1 5 1 C7.3 1 8.6 2.7 8.6 5.8 C8.6 10 7.3 13 4.6 13 C3.7 13 2.9 12.7 2.2 12",
    ];

    /// <summary>A digit in a box of 10 by 14, bold, with a dark rim.</summary>
    public static void Digit(SKCanvas c, int digit, float x, float y, float size, SKColor color, float bold = 2.4f)
    {
        c.Save();
        c.Translate(x, y);
        // The size is the height: 28 doubles the shape and its line widths too, so the strokes
        // keep their proportions.
        c.Scale(size / 14);
        using var shape = Strokes.Path(Digits[digit]);
        // Leaves 1.1 of ink on either side of the coloured stroke. The digits begin at y 1, so
        // with the usual bold the rim reaches 1.3 beyond the box, and neighbours need room for it.
        c.Line(shape, Palette.Ink, bold + 2.2f);
        using var shader = SKShader.CreateLinearGradient(new(0, 0), new(0, 14), [Palette.Shade(color, 0.6f), color, Palette.Shade(color, -0.25f)], SKShaderTileMode.Clamp);
        using var pen = Strokes.Pen(color, bold);
        pen.Shader = shader;
        c.DrawPath(shape, pen);
        c.Restore();
    }
}
