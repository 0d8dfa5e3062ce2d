/*
 * Enters sprites of birds, a cloud and small grains into the painting book, each name with a
 * function that draws it. The frames of a bird share the outline in Bird and differ in the span,
 * which Beat yields. Cloud is computed point by point from the field in Puff, which serves for
 * both its shade and its opacity.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What flies, drifts and falls over the scenes: birds, clouds, and the grains of which smoke, snow and sparks consist.</summary>
internal static class AirFamily
{
    public static void Enter(PaintingBook book)
    {
        // The last picture of each bird glides, those before beat the wings.
        for (int i = 1; i <= 7; i++) Bird(book, "bird" + i, i == 7 ? 1 : Beat(i, 6), new(0x6b, 0x48, 0x2c), new(0xd8, 0xb4, 0x78), 1.15f);
        for (int i = 1; i <= 6; i++) Bird(book, "pigeon" + i, i == 6 ? 1 : Beat(i, 5), new(0xf4, 0xf2, 0xee), new(0xb8, 0xc4, 0xd2), 0.9f);
        book.Add(new("cloud", 512, 320, Cloud));
        foreach (var (name, color, soft) in ((string, SKColor, float)[])
            [("smoke", new(0xd8, 0xd4, 0xce), 0.5f), ("snow", SKColors.White, 0.8f), ("spark", Palette.Ember(255), 0.75f),
                ("dust", Palette.Sand, 0.45f), ("glow", new(0xff, 0xf2, 0xc8), 0.4f)])
            book.Flat(name, 32, 32, c =>
            {
                // The colour keeps its own alpha in the middle, has 60 per cent of it at soft and
                // none at 15, one unit short of the edge, so no grain shows its square. Snow at
                // 0.8 stays dense for 12 units; glow at 0.4 thins out after 6.
                using var grain = SKShader.CreateRadialGradient(new(16, 16), 15,
                    [color, color.WithAlpha((byte)(color.Alpha * 0.6f)), color.WithAlpha(0)], [0, soft, 1],
                    SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = grain };
                c.DrawRect(0, 0, 32, 32, paint);
            });
        book.Flat("rain", 128, 256, c =>
        {
            for (int i = 0; i < 60; i++)
            {
                // Multiples of these two never fall into rows.
                float x = 4 + i * 0.7549f % 1 * 122, y = i * 0.5698f % 1 * 236, length = 8 + i * 7 % 11;
                // A streak starts above 236 and is at most 18 long, so it ends by 254 of the 256.
                c.Line(x, y, x - 1, y + length, SKColors.White.WithAlpha((byte)(60 + i * 13 % 60)), 0.7f);
            }
        }, sprite: true);
        book.Flat("leaf", 24, 24,
            c => { using var leaf = Strokes.Path("M3 20 Q3 5 21 4 Q21 18 3 20 Z"); c.Fill(leaf, Palette.Gold, Palette.Amber); c.Line(4, 19, 19, 6, Palette.Brick, 1.2f); },
            sprite: true);
        book.Flat("petal", 24, 24,
            c => { using var petal = Strokes.Path("M4 20 Q0 6 13 3 L15 6 L19 5 Q22 18 4 20 Z"); c.Fill(petal, SKColors.White, new(0xe8, 0xd8, 0xdc)); },
            sprite: true);
    }

    /// <summary>
    /// With a count of 6 the third frame is the narrowest at 0.35 and the sixth is back at 1; with
    /// 5 the second and third tie at about 0.55.
    /// </summary>
    static float Beat(int frame, int count) => 0.35f + 0.65f * MathF.Abs(MathF.Cos(frame * MathF.PI / count));

    /// <summary>Seen from above, flying to the right; the span shrinks while the wings are up or down.</summary>
    static void Bird(PaintingBook book, string name, float span, SKColor back, SKColor edge, float size) => book.Flat(name, 96, 96, c =>
    {
        c.Translate(48, 48);
        c.Scale(size);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            c.Save();
            // A negative side mirrors the wing across the body. The restore below keeps the
            // squeeze away from the other wing and the body.
            c.Scale(1, side * span);
            using var wing = Strokes.Path("M10 3 C12 12 6 22 -2 35 C-5 38 -9 38 -11 34 L-12 29 L-15 30 L-15 24 L-18 24 L-16 17 C-15 10 -12 6 -8 3 Z");
            // The ink goes first, and the fill then covers its inner half.
            c.Line(wing, Palette.Ink, 2.6f);
            c.Fill(wing, back, edge);
            c.Line(2, 6, -4, 28, Palette.Shade(back, -0.25f), 1.2f);
            c.Restore();
        }
        using var body = Strokes.Path("M21 0 C17 -5 8 -6 0 -5 C-9 -4 -14 -3 -17 -2 L-30 -6 L-27 0 L-30 6 L-17 2 C-14 3 -9 4 0 5 C8 6 17 5 21 0 Z");
        c.Line(body, Palette.Ink, 2.6f);
        c.Fill(body, Palette.Shade(back, 0.15f), back);
        using var beak = Strokes.Path("M20 -2 L27 0 L20 2 Z");
        c.Fill(beak, Palette.Amber);
    }, sprite: true);

    static SKImage Cloud(float density) => Surfaces.Draw(512, 320, density, p =>
    {
        // Compares with a point up and to the left: where the cloud is thicker here than there, it
        // faces the light. A difference of about 0.2 gives white, -0.25 the full bluish grey.
        float here = Puff(p), above = Puff(p - new Vector2(14, 22));
        return Vector3.Lerp(new Vector3(0.82f, 0.86f, 0.93f), Vector3.One, Math.Clamp(0.55f + (here - above) * 2.2f, 0, 1));
    }, p => Math.Clamp((Puff(p) - 0.22f) * 3.2f, 0, 0.86f));

    static float Puff(Vector2 p)
    {
        // The noise fades out where away reaches 1.1, about 231 by 124 from the middle, so the
        // cloud ends inside its picture.
        float x = (p.X - 256) / 220, y = (p.Y - 165) / 118, away = x * x + y * y;
        return MathF.Max(0, 1 - away) * 0.75f + (Noise.Cloud(p.X * 0.014f, p.Y * 0.019f, 5, 81) - 0.5f) * 1.25f * MathF.Max(0, 1.1f - away);
    }
}
