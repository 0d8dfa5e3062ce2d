/*
 * Lays the paintings out in rows first, then renders them in parallel at the size their place
 * needs, and last paints images and names onto the sheet, whose height follows from the rows.
 */
using SkiaSharp;

using Highmarch.Client;

namespace Highmarch.Pictures;

/// <summary>All pictures of a family on one sheet, with their names: how painters are judged.</summary>
internal static class ContactSheet
{
    /// <summary>Pictures larger than a cell are shown small.</summary>
    public static SKImage Draw(IReadOnlyList<Painting> paintings, float density, float wide = 1600, float most = 1500)
    {
        const float gap = 10, text = 14;
        var at = new List<(Painting Of, SKRect Place)>();
        float x = gap, y = gap, row = 0;
        foreach (var p in paintings)
        {
            // fit only shrinks: a painting 3000 high gets 0.5 with the default most. The cell is
            // at least 70 wide to leave room for the name, while the picture keeps its own width.
            float fit = MathF.Min(1, MathF.Min(most / p.High, most * 2 / p.Wide)), w = MathF.Max(p.Wide * fit, 70), h = p.High * fit;
            if (x + w > wide) (x, y, row) = (gap, y + row + gap + text, 0);
            at.Add((p, SKRect.Create(x, y, p.Wide * fit, h)));
            x += w + gap;
            row = MathF.Max(row, h);
        }
        var images = new SKImage[at.Count];
        // Each pass writes only its own slot, so no lock is needed.
        Parallel.For(0, images.Length, i => images[i] = at[i].Of.Draw(density * MathF.Min(1, at[i].Place.Width / at[i].Of.Wide)));
        using var font = new SKFont(SKTypeface.Default, 9);
        using var ink = new SKPaint { Color = Palette.Ink, IsAntialias = true };
        return Sheet.Draw(wide, y + row + gap + text, density, c =>
        {
            c.Clear(new(0x9c, 0xae, 0x86));
            for (int i = 0; i < images.Length; i++)
            {
                var place = at[i].Place;
                c.DrawImage(images[i], place, new SKSamplingOptions(SKFilterMode.Linear));
                c.DrawText(at[i].Of.Name, place.Left, place.Bottom + 10, SKTextAlign.Left, font, ink);
                // Images are freed once drawn, so this callback can run only once.
                images[i].Dispose();
            }
        });
    }
}
