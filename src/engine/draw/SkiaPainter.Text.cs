/*
 * Draws laid-out text and answers questions about its size, caret and letters. Layouts come from
 * the shared text cache and are reckoned in units whose width equals their height. Where the
 * device stretches units sideways, widths and x are divided by Slim on the way in and multiplied
 * by it on the way out. Drawing and measuring must use the same share, or the caret would leave
 * its letters.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class SkiaPainter
{
    public void Text(RectF to, string text, GuiStyle style, Color color)
    {
        if (color.A <= 0 || text.Length == 0) return;
        color = style.Readable(color);
        var slim = Slim;
        var layout = Layout(text, style, to.Width);
        // The layout's width is in broadened units, so it is multiplied back before it is compared
        // with the area.
        var cut = style.Clip && (layout.Size.X * slim > to.Width || layout.Size.Y > to.Height);
        // Clips before the area is broadened, since the clip goes through the device matrix, which
        // knows nothing of Slim.
        if (cut) PushClip(to);
        to = Broad(to, slim);
        var across = device.M11 * slim;
        foreach (var line in layout.Lines)
        {
            if (line.Pieces.Length == 0) continue;
            var (x, y) = (layout.Place(to, style.Alignment, line).X, layout.Place(to, style.Alignment, line).Y + line.Base - line.Top);
            if (upright)
            {
                // On whole pixels: the letters stay sharp, and their pictures are found again.
                Apply(new SKMatrix(across, 0, Round(x * across + device.M31), 0, device.M22, Round(y * device.M22 + device.M32), 0, 0, 1));
                // The matrix already holds the line's place; keeping x and y would move it twice.
                x = y = 0;
            }
            else Apply(ToSkia(device));
            if (style.Shadow.A > 0)
            {
                paint.Color = style.Shadow.WithAlpha(style.Shadow.A * color.A).ToSkia();
                foreach (var piece in line.Pieces) canvas.DrawText(piece.Letters, x, y + Math.Max(1, line.Height * 0.05f), paint);
            }
            foreach (var piece in line.Pieces)
            {
                // A piece's own colour still fades with the whole text: alpha 0.5 under 0.5 gives
                // 0.25.
                paint.Color = (piece.Color is { } own ? style.Readable(own, color).WithAlpha(own.A * color.A) : color).ToSkia();
                canvas.DrawText(piece.Letters, x, y, paint);
            }
        }
        if (cut) PopClip();
    }

    public Vector2 Measure(string text, GuiStyle style, float width = 0) =>
        text.Length == 0 ? new(0, TextLook.Of(style).LineHeight) : Layout(text, style, width).Size * new Vector2(Slim, 1);

    public int Fit(string text, GuiStyle style, float width) => texts.Get(text, TextLook.Of(style)).Fit(width / Slim);

    public Vector2 Caret(RectF to, string text, GuiStyle style, int letter) =>
        Layout(text, style, to.Width).Caret(Broad(to, Slim), style.Alignment, letter) * new Vector2(Slim, 1);

    /// <summary>
    /// Undoes Caret's scaling: the point is divided by Slim, as the area is.
    /// </summary>
    public int Letter(RectF to, string text, GuiStyle style, Vector2 at) =>
        Layout(text, style, to.Width).Letter(Broad(to, Slim), style.Alignment, at / new Vector2(Slim, 1));

    public float LineHeight(GuiStyle style) => TextLook.Of(style).LineHeight;

    /// <summary>The layout as the style wraps; it belongs to the cache.</summary>
    public TextLayout Layout(string text, GuiStyle style, float width = 0) => texts.Get(text, TextLook.Of(style), style.WordWrap ? Math.Max(width, 0) / Slim : 0);

    /// <summary>Letters keep their proportions where a unit is somewhat wider than high, as in layouts that fill the screen: the share of the width that they take.</summary>
    private float Slim => upright && device.M22 / device.M11 is > 0.7f and < 0.99f and var share ? share : 1;

    /// <summary>
    /// With a share of 0.8, an area 100 wide becomes 125; heights stay.
    /// </summary>
    private static RectF Broad(RectF area, float slim) => area with { X = area.X / slim, Width = area.Width / slim };
}
