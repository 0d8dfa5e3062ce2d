/*
 * Paints the night mountain, its fire bowl, the strip of light between fires and the sign, and
 * registers them with the book in Enter. The mountain comes in two passes: Land gives a colour for
 * each point by layering sky, two ridges and rock, then Stars and Woods draw over that image.
 * Slope and Ridge give the outlines that Land paints by and Stars tests against, so stars stay in
 * the open sky. Fires and road share one space whose x of 320 is the middle of the mountain, and
 * Rock shifts its points into it.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The mountain of the heroes' flame at night, as wide as the widest window, with a path that winds up to its summit. The fires on it are lights of the scene.</summary>
internal static class DestinyMountain
{
    public const float Wide = 2280, High = 960;
    private const float Middle = Wide / 2, Summit = 196, Road = 13;

    /// <summary>Where fires stand, from the lowest to the summit: on the canvas of the game picture.</summary>
    public static IReadOnlyList<Vector2> Fires { get; } = [new(112, 500), new(318, 530), new(522, 462), new(402, 352), new(204, 296), new(322, 186)];

    /// <summary>
    /// Must stay below Fires: static initialisers run in the order of the text, and above it Fires
    /// would still be null. Each point lies 26 under its fire, and the extra first point lets the
    /// road begin farther out on the left.
    /// </summary>
    private static readonly Vector2[] road = [new(-260, 640), .. Fires.Select(fire => fire + new Vector2(0, 26))];
    /// <summary>
    /// Points towards the light: left, up (y grows downwards) and out of the picture. Rock takes a
    /// dot product with it, so its length must be 1.
    /// </summary>
    private static readonly Vector3 light = Vector3.Normalize(new(-0.55f, -0.5f, 0.66f));

    public static void Enter(PaintingBook book)
    {
        book.Add(new("destiny_mountain", Wide, High, density =>
        {
            // Disposed when this callback returns, so it can be drawn only within the Sheet.Draw
            // call below.
            using var land = Surfaces.Draw(Wide, High, density, Land);
            return Sheet.Draw(Wide, High, density, c =>
            {
                c.DrawImage(land, SKRect.Create(0, 0, Wide, High), SKSamplingOptions.Default);
                Stars(c);
                Woods(c);
            });
        }) { Detail = 0.8f });
        book.Solid("destiny_bowl", new Shot(150, 130, new(75, 104)) { View = View.From(45, 20), Zoom = 1.25f }, Bowl);
        book.Flat("destiny_trail", 256, 32, Trail);
        book.Flat("destiny_sign", 160, 160, Sign);
    }

    /// <summary>A bowl of iron and gold on worn steps.</summary>
    private static void Bowl(Model m) => m
        .Turned(0, 0, 0, Look.DarkStone, [(0.62f, 0), (0.6f, 0.1f), (0.46f, 0.1f), (0.44f, 0.2f), (0.28f, 0.2f), (0.2f, 0.3f), (0.2f, 0.46f), (0.3f, 0.54f)], 8)
        .Turned(0, 0.54f, 0, Look.Iron, [(0.22f, 0), (0.48f, 0.16f), (0.56f, 0.34f)], 16)
        .Turned(0, 0.84f, 0, Look.Gold, [(0.55f, 0), (0.6f, 0.02f), (0.6f, 0.08f), (0.5f, 0.08f)], 16)
        .Turned(0, 0.86f, 0, Look.Hollow, [(0.5f, 0), (0, 0.03f)], 16);

    private static Vector3 Land(Vector2 p)
    {
        // Layers go from back to front, each replacing the last where the point lies below its
        // outline. Changing the order would put a far ridge over a near one.
        var sky = Sky(p);
        var (far, near) = (Ridge(p, 380, 150, 0.0042f, 5), Ridge(p, 500, 120, 0.006f, 9));
        if (p.Y > far) sky = Haze(Rgb(0x3c, 0x36, 0x62), p, far, 0.45f);
        if (p.Y > near) sky = Haze(Rgb(0x2a, 0x2a, 0x50), p, near, 0.35f);
        return p.Y > Slope(p.X) ? Rock(p) : sky;
    }

    /// <summary>Night, with the glow of a far fire behind the summit.</summary>
    private static Vector3 Sky(Vector2 p)
    {
        var c = Vector3.Lerp(Rgb(0x10, 0x12, 0x34), Rgb(0x54, 0x36, 0x6e), Math.Clamp(p.Y / 520, 0, 1));
        // Stretching y by 1.3 makes the glow wider than it is high: it falls to 1/e about 228 to
        // the side of the summit, but about 175 above or below it.
        var glow = MathF.Exp(-Vector2.DistanceSquared(p * new Vector2(1, 1.3f), new Vector2(Middle, Summit * 1.3f)) / 52000);
        var veil = Math.Clamp((Noise.Cloud(p.X * 0.0035f, p.Y * 0.011f, 5, 21) - 0.47f) * 3.2f, 0, 1);
        c = Vector3.Lerp(c, Rgb(0x7c, 0x5a, 0x96), veil * 0.5f);
        return c + (Rgb(0xff, 0x96, 0x4a) - c) * glow * (0.42f + 0.3f * veil);
    }

    /// <summary>
    /// Only p.X counts, so the outline has one height for each column. Stars repeats the numbers
    /// that Land uses for the far ridge; change both together, or stars will show on the hill.
    /// </summary>
    private static float Ridge(Vector2 p, float at, float high, float fine, int seed) => at - high * Noise.Cloud(p.X * fine, seed, 5, seed);

    /// <summary>
    /// Brightens a ridge from its crest downwards: with lit at 0.45 the factor climbs from 0.85 to
    /// 1.3 over 160 units, then stays.
    /// </summary>
    private static Vector3 Haze(Vector3 c, Vector2 p, float ridge, float lit) =>
        c * (0.85f + lit * Math.Clamp((p.Y - ridge) / 160, 0, 1)) * (0.9f + 0.2f * Noise.Cloud(p.X * 0.02f, p.Y * 0.03f, 3, 4));

    /// <summary>
    /// The y of the mountain's outline, where less is higher. In the middle it is 204; at the edge,
    /// 1140 away, the power adds about 696 and gives about 900 before roughness. The roughness
    /// fades in over the first 120 units, so noise can't shift the summit off the end of the road
    /// at y 212.
    /// </summary>
    private static float Slope(float x)
    {
        var away = MathF.Abs(x - Middle);
        return Summit + 8 + MathF.Pow(away, 1.06f) * 0.4f - 60 * MathF.Min(away / 120, 1) * (Noise.Cloud(x * 0.013f, 3, 5, 40) - 0.42f);
    }

    private static float Height(Vector2 p) =>
        Noise.Cloud(p.X * 0.008f + p.Y * 0.004f, p.Y * 0.009f, 6, 77) * 110 + MathF.Abs(Noise.Cloud(p.X * 0.018f, p.Y * 0.01f, 4, 13) - 0.5f) * 70;

    private static Vector3 Rock(Vector2 p)
    {
        const float step = 2.2f;
        var here = Height(p);
        // The slope is measured between this height and those one step to the right and below.
        // Ground that rises to the right gives a negative x, faces left and so catches the light.
        // A smaller last number makes the relief harsher.
        var normal = Vector3.Normalize(new((here - Height(p + new Vector2(step, 0))) / step, (here - Height(p + new Vector2(0, step))) / step, 0.75f));
        var shine = Math.Clamp(Vector3.Dot(normal, light), 0, 1);
        var c = Vector3.Lerp(Rgb(0x22, 0x20, 0x40), Rgb(0x8c, 0x7c, 0x9c), shine);
        // Snow needs both height and light: where the noise is 0.5 it is full above y 340 and gone
        // below 430, and faces with a shine under 0.42 stay bare.
        var snow = Math.Clamp((430 - p.Y + 150 * (Noise.Cloud(p.X * 0.02f, p.Y * 0.02f, 4, 8) - 0.5f)) / 90, 0, 1) * Math.Clamp((shine - 0.42f) * 4, 0, 1);
        c = Vector3.Lerp(c, Rgb(0xd8, 0xd4, 0xf0) * (0.5f + 0.5f * shine), snow);
        // Moves the point into the space of the road, 820 to the left: the last fire, at x 322
        // there, stands at 1142 here.
        var (way, along) = Along(p - new Vector2(Middle - 320, 0));
        if (way < Road + 5)
        {
            // Every 11 units along the road, the first 3 are darker and read as the edge of a
            // stair.
            var stair = along % 11 < 3 ? 0.62f : 1;
            // Full road up to 10 from its line, fading out by 13; from there to 18 only the
            // darkened rock remains, as a rim.
            c = Vector3.Lerp(c * 0.55f, Rgb(0xb0, 0x96, 0x8a) * stair * (0.75f + 0.4f * Noise.Cloud(p.X * 0.06f, p.Y * 0.06f, 2, 3)), Math.Clamp((Road - way) / 3, 0, 1));
        }
        return c * (1 - 0.45f * Math.Clamp((p.Y - 560) / 300, 0, 1));
    }

    /// <summary>How far a point lies from the road, and how far along it.</summary>
    private static (float Away, float Along) Along(Vector2 p)
    {
        var (best, at, before) = (float.MaxValue, 0f, 0f);
        for (var i = 1; i < road.Length; i++)
        {
            var (from, way) = (road[i - 1], road[i] - road[i - 1]);
            // Clamping keeps the nearest point on this piece, so bends and ends of the road come
            // out round.
            var part = Math.Clamp(Vector2.Dot(p - from, way) / way.LengthSquared(), 0, 1);
            var away = Vector2.Distance(p, from + way * part);
            if (away < best) (best, at) = (away, before + part * way.Length());
            // Grows for each piece, near or not, so that the stairs run on evenly across the
            // bends.
            before += way.Length();
        }
        return (best, at);
    }

    private static void Stars(SKCanvas c)
    {
        var dice = new Dice(12);
        for (var i = 0; i < 560; i++)
        {
            // All four numbers are rolled before the test, so a star that is left out doesn't
            // shift the rolls of the next ones.
            var (x, y, size, shine) = (dice.Between(0, Wide), dice.Between(0, 360), dice.Between(0.5f, 1.7f), dice.Between(60, 230));
            if (y < Slope(x) - 12 && y < Ridge(new(x, y), 380, 150, 0.0042f, 5) - 8) c.Dot(x, y, size, Palette.Cream.WithAlpha((byte)shine));
        }
    }

    /// <summary>Firs at the foot, dark before the slope.</summary>
    private static void Woods(SKCanvas c)
    {
        var dice = new Dice(31);
        // Sorted so that firs with a greater Deep, which stand lower and larger, are drawn last
        // and cover those behind.
        var firs = Enumerable.Range(0, 340)
            .Select(_ => (X: dice.Between(-20, Wide + 20), Deep: dice.Between(0, 1), Size: dice.Between(0.7f, 1.3f)))
            .OrderBy(fir => fir.Deep)
            .ToList();
        foreach (var (x, deep, size) in firs)
        {
            var open = Math.Clamp(MathF.Abs(x - Middle) / 320, 0, 1);
            // The wood sinks in the middle: the farthest firs stand at 700 there, but at 610 from
            // 320 to either side.
            var foot = 700 + 250 * deep - 90 * open * open;
            var (high, wide) = ((56 + 60 * deep) * size, (17 + 18 * deep) * size);
            using var build = new SKPathBuilder();
            for (var row = 0; row < 4; row++)
            {
                // Four triangles, each starting 0.2 of the height above the foot of the one before
                // and wider than it. The last ends at the foot with the full width.
                var (top, low, half) = (foot - high * (1 - row * 0.2f), foot - high * (0.6f - row * 0.2f), wide * (0.4f + row * 0.2f));
                build.MoveTo(x, top);
                build.LineTo(x + half, low);
                build.LineTo(x - half, low);
                build.Close();
            }
            using var tree = build.Detach();
            c.Fill(tree, Palette.Between(new(0x26, 0x2c, 0x50), new(0x0c, 0x12, 0x22), deep));
        }
    }

    /// <summary>Light that runs from one fire to the next.</summary>
    private static void Trail(SKCanvas c)
    {
        // Widest and faintest first, so the thin bright core ends on top. Nothing varies along x,
        // so the strip can be stretched lengthwise without a seam.
        foreach (var (half, color) in ((float, SKColor)[])[(15, Palette.Amber.WithAlpha(70)), (8, Palette.Gold.WithAlpha(130)), (3, Palette.Cream.WithAlpha(240))])
        {
            using var across = SKShader.CreateLinearGradient(new(0, 16 - half), new(0, 16 + half), [color.WithAlpha(0), color, color.WithAlpha(0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = across };
            c.DrawRect(0, 16 - half, 256, 2 * half, paint);
        }
    }

    /// <summary>A ring of light with a small flame above: here it goes on.</summary>
    private static void Sign(SKCanvas c)
    {
        // The gradient is brightest at 0.72 of 78, about 56 from the centre, which is the radius
        // of the cream ring drawn next.
        using (var glow = SKShader.CreateRadialGradient(new(80, 80), 78,
            [Palette.Gold.WithAlpha(0), Palette.Gold.WithAlpha(30), Palette.Gold.WithAlpha(190), Palette.Amber.WithAlpha(0)],
            [0, 0.5f, 0.72f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = glow }) c.DrawRect(0, 0, 160, 160, paint);
        c.Line(Strokes.Round(24, 24, 112, 112, 56), Palette.Cream, 3);
        using var flame = Strokes.Path("M80 46 C 92 62 102 72 98 88 C 95 100 86 106 80 106 C 74 106 65 100 62 88 C 60 78 66 72 70 64 C 73 70 75 72 77 72 C 80 64 78 54 80 46 Z");
        c.Fill(flame, Palette.Cream, Palette.Gold);
    }

    private static Vector3 Rgb(int r, int g, int b) => new Vector3(r, g, b) / 255f;
}
