/*
 * Enters the pictures of the world map in the painting book and paints the ground beneath them.
 * Enter is the way in: it names each picture and hands the book a delegate that builds a model
 * (Solid) or draws on a canvas (Flat), and calls the other groups, such as Goods, War and
 * Chapters, in turn. The names are made from type, rank and number, so they form the contract with
 * whoever looks a picture up. Ground gives the colour of one point of the meadow and gets its
 * variety from Tiled, which makes the picture repeat without a seam.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// The tiles of the world map, drawn upright on a ground diamond of 256 by 140 units whose middle is the middle of the
/// picture. Tiles bring no ground of their own: they stand on the map's.
/// </summary>
internal static partial class MapFamily
{
    static readonly Shot Tile = new(256, 256, new(128, 128)) { Line = 1.3f, Shadow = 0.42f };
    /// <summary>
    /// Width, height, middle and Zoom are all doubled against Tile, so keep them in step.
    /// </summary>
    static readonly Shot Great = new(512, 512, new(256, 256)) { Zoom = 2, Line = 1.6f, Shadow = 0.42f };

    public static void Enter(PaintingBook book)
    {
        book.Solid("w_0_1_1", Tile, Bog);
        // Each builder gives three pictures: w_30_2_1 is Hills at rank 2. Types 11 and 12 share
        // Lake and look the same.
        foreach (var (type, build) in (((int, Action<Model, int>)[])[
            (10, Grassland), (11, Lake), (12, Lake), (20, Woods), (30, Hills), (40, Mountain), (50, Meadow), (52, Ruins), (53, Mist)]))
            for (int n = 1; n <= 3; n++)
            {
                int rank = n;
                book.Solid($"w_{type}_{n}_1", Tile, m => build(m, rank));
            }
        book.Solid("plain50", Tile, m => Plain(m, 1));      // where the map's own meadow is not below it
        book.Solid("w_51_4_1", Tile, m => m.At(0, 0, 0, c => Castles.Build(c, 4, 5), 0, 0.42f));
        for (int n = 1; n <= 6; n++)
        {
            int rank = n;
            book.Solid($"Barbarian_{n}_1", Tile, m => Camp(m, rank));
        }
        for (int n = 1; n <= 9; n++)
        {
            // Castles stop growing at tier 5, so numbers 5 to 9 look alike. Higher tiers are drawn
            // smaller, from 0.525 at tier 1 to 0.385 at tier 5.
            int tier = Math.Min(n, 5);
            book.Solid($"w1_0_{n}_1", Tile, m => m.At(0, 0, 0, c => Castles.Build(c, tier, 1), 0, 0.56f - tier * 0.035f));
        }
        for (int skin = 1; skin <= Castles.Dresses; skin++)
        {
            int dress = skin;
            book.Solid($"skinres_{skin}_w", Tile, m => m.At(0, 0, 0, c => Castles.Dressed(c, dress), 0, 0.4f));
        }
        Marches.Enter(book);
        Beasts.Enter(book);
        for (int n = 1; n <= 10; n++)
        {
            int level = n;
            book.Solid($"RoziriCave_{n}_1", Tile, m => Cave(m, level));
        }
        foreach (var (name, mark) in ((string, SKColor)[])[("tile_state1", Palette.Leaf), ("tile_state2", Palette.Crimson), ("tile_state3", Palette.Royal)])
            book.Flat(name, 64, 64,
                c =>
                {
                    MarkFamily.Coin(c, 32, 32, 26, mark);
                    using var pick = Strokes.Path("M20 42 L40 22 M22 18 Q38 14 46 30");
                    // The wide dark stroke comes first, so that 1.8 of it stays as an edge on both
                    // sides of the light one.
                    c.Line(pick, Palette.Ink, 8);
                    c.Line(pick, Palette.Cream, 4.4f);
                },
                sprite: true);
        MapMarks.Enter(book);
        Goods(book);
        War(book);
        Chapters(book);
        Covers(book);
        foreach (var (name, late) in ((string, bool)[])[("map_view_bg", false), ("map_view_bg2", true)])
            book.Add(new(name, 512, 512, d => Surfaces.Draw(512, 512, d, p => Ground(p, late))));
        // The diamond is 140 high, from 58 to 198, and its side corners touch the picture's edges,
        // so grids laid side by side meet.
        book.Flat("map_grid", 256, 256, c => { using var d = Strokes.Path("M128 58 L256 128 L128 198 L0 128 Z"); c.Line(d, Palette.Cream.WithAlpha(120), 2); });
    }

    /// <summary>Endless meadow: the picture joins itself on all sides.</summary>
    static Vector3 Ground(Vector2 p, bool late)
    {
        // Three sizes of noise: broad patches, small spots and single blades. Each call has its
        // own seed, so that the layers do not repeat one another.
        float big = Tiled(p, 4, 1) * 0.6f + Tiled(p, 8, 2) * 0.4f, mid = Tiled(p, 32, 3) * 0.6f + Tiled(p, 64, 4) * 0.4f, blade = Tiled(p, 256, 5);
        var (deep, fresh, dry) = late
            ? (Palette.Mix(new(0x74, 0x86, 0x40)), Palette.Mix(new(0x94, 0x9c, 0x4c)), Palette.Mix(new(0xc8, 0xb0, 0x70)))
            : (Palette.Mix(new(0x62, 0x9c, 0x3e)), Palette.Mix(new(0x84, 0xb4, 0x4a)), Palette.Mix(new(0xae, 0xc2, 0x5c)));
        // Fresh green takes over as big goes from about 0.21 to 0.79. Dry grass starts only where
        // mid passes 0.58 and is held to 0.55, so the green always shows through.
        var c = Vector3.Lerp(Vector3.Lerp(deep, fresh, Math.Clamp(big * 1.7f - 0.35f, 0, 1)), dry, Math.Clamp(mid * 1.8f - 1.05f, 0, 0.55f));
        return c * (0.94f + 0.08f * blade + 0.05f * mid);
    }

    /// <summary>Smooth noise that repeats after 512 units, with so many hills on that way.</summary>
    static float Tiled(Vector2 p, int hills, int seed)
    {
        // One cell is 512 / hills wide: with 4 hills, x = 500 gives 3.9, so cell 3.
        float x = p.X / 512 * hills, y = p.Y / 512 * hills;
        int i = Noise.Floor(x), j = Noise.Floor(y);
        float u = x - i, v = y - j;
        // This curve is flat at 0 and 1, so no creases show where cells meet.
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        // The remainder makes the neighbour of the last cell the first one again, which closes the
        // seam. It needs p to be zero or more, since a negative remainder would name another cell.
        float C(int a, int b) => Noise.Cell((i + a) % hills, (j + b) % hills, seed);
        return C(0, 0) * (1 - u) * (1 - v) + C(1, 0) * u * (1 - v) + C(0, 1) * (1 - u) * v + C(1, 1) * u * v;
    }

    static void Covers(PaintingBook book)
    {
        book.Flat("protectionCover", 256, 256, c =>
        {
            // The glow is faint up to 0.72 of the radius, strongest at 0.95 and gone at 1. The
            // oval is only 92 high against the radius of 104, so above and below it ends before
            // the fade.
            using var glow = SKShader.CreateRadialGradient(new(128, 112), 104,
                [Palette.Sky.WithAlpha(30), Palette.Sky.WithAlpha(70), Palette.Shade(Palette.Sky, 0.6f).WithAlpha(190), Palette.Sky.WithAlpha(0)],
                [0, 0.72f, 0.95f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = glow, IsAntialias = true };
            c.DrawOval(128, 112, 104, 92, paint);
            using var shine = Strokes.Path("M58 82 Q78 46 118 36");
            c.Line(shine, SKColors.White.WithAlpha(150), 7);
        }, sprite: true);
        // The ending 2 in the name chooses gold flags over crimson ones.
        foreach (var (name, active) in ((string, bool)[])[("tournament_1x1_dummy", false), ("tournament_1x1_act", true), ("tournament_1x1_act2", true)])
            book.Solid(name, Tile, m => Arena(m, active, name.EndsWith('2')));
        // The left quarter's picture is the whole arena; the field stands it in the middle of the four tiles.
        foreach (bool active in (bool[])[false, true]) book.Solid($"tournament_2x2_lt_{(active ? "act" : "dummy")}", Great, m => Arena(m, active, true));
    }
}
