/*
 * Turns a rendered model into a pen drawing. Enter builds the castle, its folk and its trees,
 * renders them to an image, and then works in a layer of its own: Hills draws lines, the image
 * erases those behind it, the image is drawn again as ink, and two gradients fade the edges. The
 * order matters, since the erasing and fading act on what the layer holds at that moment.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A castle among its woods, drawn with brown ink on the foot of a sheet of paper.</summary>
internal static class InkDrawing
{
    private const float Wide = 540, High = 300;

    public static void Enter(PaintingBook book) => book.Add(new("ink_castle", Wide, High, density =>
    {
        var model = new Model();
        model.At(0, 0, 0, m => Castles.Build(m, 5, 1), 0, 0.8f);
        Murals.Folk(model, 2.3f);
        Murals.Grove(model, 3);
        for (var i = 0; i < 16; i++)
        {
            // Even numbers go to one side and odd ones to the other, 3 to 9.3 away, along the
            // diagonal where z is about -x.
            var (side, away) = (i % 2 * 2 - 1, 3 + 0.42f * i);
            var (x, z) = (side * away * 0.72f, -side * away * 0.72f + 0.6f * Noise.Cell(i, 8));
            if (i % 3 == 0) model.Tree(x, 0, z, 1.7f); else model.Fir(x, 0, z, 1.6f + 0.7f * Noise.Cell(i, 9));
        }
        using var place = Render.Draw(model, new Shot(Wide, High, new(Wide / 2, 210)) { View = View.From(45, 20), Zoom = 0.82f, Line = 1.6f, Shadow = 0.5f }, density);
        return Sheet.Draw(Wide, High, density, c =>
        {
            c.SaveLayer();
            Hills(c);
            // The darker it is, the more ink: light parts stay paper, and what stands in front hides the hills.
            using var paper = new SKPaint { BlendMode = SKBlendMode.DstOut };
            c.DrawImage(place, SKRect.Create(0, 0, Wide, High), SKSamplingOptions.Default, paper);
            // The colour is always the same brown; only alpha carries the picture. Opaque black
            // keeps alpha 1, middle grey gets 1 - 0.52 = 0.48, white falls below 0 and vanishes.
            using var wash = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 0.36f, 0, 0, 0, 0, 0.22f, 0, 0, 0, 0, 0.12f, -0.3f, -0.62f, -0.12f, 1, 0]);
            using var ink = new SKPaint { ColorFilter = wash };
            c.DrawImage(place, SKRect.Create(0, 0, Wide, High), SKSamplingOptions.Default, ink);
            using var fade = new SKPaint { BlendMode = SKBlendMode.DstIn };
            // Once downwards and once across. Each pass keeps at most 190 / 255 of the ink, so
            // about 0.56 is left in the middle.
            foreach (var (to, stops) in ((SKPoint, float[])[])[(new(0, High), [0, 0.2f, 0.86f, 1]), (new(Wide, 0), [0, 0.14f, 0.86f, 1])])
            {
                using var shade = SKShader.CreateLinearGradient(default, to,
                    [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(190), SKColors.White.WithAlpha(190), SKColors.White.WithAlpha(0)], stops, SKShaderTileMode.Clamp);
                fade.Shader = shade;
                c.DrawRect(0, 0, Wide, High, fade);
            }
            c.Restore();
        });
    }));

    private static void Hills(SKCanvas c)
    {
        for (var layer = 0; layer < 3; layer++)
        {
            // A crest rises where the noise passes 0.5. It can reach y 60 in the first layer, but
            // only 162 in the third, which lies lower and flatter.
            float Ridge(int x) => 150 + layer * 24 - 90 * (1 - MathF.Abs(Noise.Cloud(x * 0.011f + layer * 9, 0, 3, 90 + layer) * 2 - 1)) * (1 - 0.3f * layer);
            // Path data needs a point in its numbers, whatever the culture of the machine.
            using var line = Strokes.Path("M0 " + FormattableString.Invariant($"{Ridge(0)}")
                + string.Concat(Enumerable.Range(1, 108).Select(i => FormattableString.Invariant($" L{i * 5} {Ridge(i * 5)}"))));
            c.Line(line, Palette.Bark.WithAlpha((byte)(110 + 40 * layer)), 2);
            // Cells of 0.3 or less get no stroke, which leaves gaps in the hatching.
            for (var i = 0; i < 54; i++)
                if (Noise.Cell(i, layer, 4) is > 0.3f and var length)
                    c.Line(i * 10, Ridge(i * 10) + 4, i * 10 + 7, Ridge(i * 10) + 8 + 20 * length, Palette.Bark.WithAlpha(70), 1.3f);
        }
    }
}
