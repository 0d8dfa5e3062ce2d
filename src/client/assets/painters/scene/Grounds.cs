using System.Numerics;
using System.Runtime.InteropServices;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// The land that a scene stands on, 44 by 40 units: meadow, trodden paths, a river and woods at the edge. What a wide window shows around it
/// is painted in pieces that fit to it. Two variants: a green one, and an autumn one for every second city.
/// </summary>
internal sealed partial class Grounds
{
    public const float Wide = ScenePlan.Wide, High = ScenePlan.High;

    /// <summary>A piece of land: its left and upper edge, and its size.</summary>
    internal readonly record struct Piece(float Left, float Top, float Across, float Down)
    {
        public static readonly Piece Middle = new(-Wide / 2, High / 2, Wide, High);
    }

    const float Foot = 0.72f;           // where things stand in their own pictures, from the top

    const int Net = 4;                  // places a unit at which distances are reckoned; between them they run evenly

    readonly Piece piece;
    readonly int row, rows;             // of the net
    readonly bool city, late;
    readonly float[] ways, shores;
    readonly List<(Vector2 From, Vector2 To, float Half)> paths = [];

    Grounds(int variant, bool city, Piece piece)
    {
        (this.city, this.piece) = (city, piece);
        (row, rows) = ((int)MathF.Ceiling(piece.Across * Net) + 2, (int)MathF.Ceiling(piece.Down * Net) + 2);
        late = variant == 2;
        if (city) CityPaths(); else FieldPaths();
        // PERF: the distance to forty lanes for each of four million pixels took longer than all the rest.
        ways = new float[row * rows];
        shores = new float[ways.Length];
        Parallel.For(0, rows, Aside.Loop, j =>
        {
            for (int i = 0; i < row; i++)
            {
                var p = new Vector2(i / (float)Net + piece.Left, piece.Top - j / (float)Net);
                int at = j * row + i;
                ways[at] = Trodden(p);
                shores[at] = River(p.X, p.Y);
            }
        });
    }

    float Between(float[] known, Vector2 p)
    {
        float x = (p.X - piece.Left) * Net, y = (piece.Top - p.Y) * Net;
        int i = Math.Clamp((int)x, 0, row - 2), j = Math.Clamp((int)y, 0, rows - 2), at = j * row + i;
        float u = x - i, v = y - j, a = known[at], b = known[at + 1], c = known[at + row], d = known[at + row + 1];
        return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;
    }

    public static SKImage Land(int variant, bool city, float density) => new Grounds(variant, city, Piece.Middle).Draw(density);

    void Path(float x0, float z0, float x1, float z1, float half = 0.42f) => paths.Add((new(x0, z0), new(x1, z1), half));

    /// <summary>The high street from the castle to the gate, a round place on it, and lanes from plot to plot.</summary>
    void CityPaths()
    {
        Path(0, 7, 0, -20, 0.85f);
        Path(0, 1.2f, 0.01f, 1.2f, 2.0f);
        Path(-13, 8.6f, -3, 6.9f);
        Path(13, 8.8f, 3, 6.9f);
        Path(-14, -10.9f, 14, -10.9f, 0.5f);
        Lanes(ScenePlan.City, 2, 35);
    }

    void FieldPaths()
    {
        Path(0, 8, 0, -20, 0.6f);
        Lanes(ScenePlan.Fields, 100, 139);
    }

    void Lanes(IReadOnlyDictionary<int, Vector2> places, int first, int last)
    {
        for (int slot = first; slot <= last; slot++)
        {
            if (slot is 33 or 34 || !places.TryGetValue(slot, out var p) || MathF.Abs(p.X) > 10) continue;
            float side = MathF.Sign(p.X), inner = MathF.Abs(p.X) - 2.1f, down = p.Y < -8 ? -1.4f : inner < 1.5f ? 1.6f : 2.4f;
            Path(p.X, p.Y - 0.5f, inner < 1.5f ? 0 : side * inner, p.Y - down, 0.3f);
        }
    }

    /// <summary>How far a place is from the middle of the river; below its half width it is water.</summary>
    float River(float x, float z)
    {
        float bank = city ? -16.6f + 0.5f * MathF.Sin(x * 0.35f) : 14.5f + 1.1f * MathF.Sin(x * 0.23f + 1);
        float pond = city ? new Vector2((x + 17.4f) * 0.75f, z + 3.4f).Length() - 1.5f : new Vector2((x - 12.4f) * 0.7f, z + 13.4f).Length() - 1.2f;
        return MathF.Min(MathF.Min(MathF.Abs(z - bank) - (city ? 1.35f : 1.2f), pond), FarPonds(x, z));
    }

    float Trodden(Vector2 p)
    {
        float near = 9;
        foreach (var (from, to, half) in paths)
        {
            var run = to - from;
            float t = Math.Clamp(Vector2.Dot(p - from, run) / run.LengthSquared(), 0, 1);
            near = MathF.Min(near, (p - from - run * t).Length() - half);
        }
        return near;
    }

    SKImage Draw(float density)
    {
        int w = (int)MathF.Ceiling(piece.Across * View.Unit * density - 0.01f), h = (int)MathF.Ceiling(piece.Down * View.Unit * density - 0.01f);
        // PERF: without mixing it takes a quarter less of each frame. It is painted where it stays: each copy would take 15 MB and more.
        using var bitmap = new SKBitmap(Pixels.Info(w, h).WithAlphaType(SKAlphaType.Opaque));
        Parallel.For(0, h, Aside.Loop, y =>
        {
            var row = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()).Slice(y * w, w);
            for (int x = 0; x < w; x++)
            {
                var p = new Vector2((x + 0.5f) / w * piece.Across + piece.Left, piece.Top - (y + 0.5f) / h * piece.Down);
                var c = Vector3.Clamp(Spot(p), Vector3.Zero, Vector3.One) * 255;
                row[x] = 0xff000000u | (uint)c.X << 16 | (uint)c.Y << 8 | (uint)c.Z;
            }
        });
        using (var canvas = new SKCanvas(bitmap)) Growth(canvas, w / piece.Across);
        bitmap.SetImmutable();      // so that the image takes the pixels instead of copying them
        return SKImage.FromBitmap(bitmap);
    }

    Vector3 Spot(Vector2 p)
    {
        float big = Noise.Cloud(p.X * 0.16f + 40, p.Y * 0.22f + 40, 3), mid = Noise.Cloud(p.X * 1.1f, p.Y * 1.7f, 3, 5);
        float blade = Noise.Smooth(p.X * 17, p.Y * 9, 3);
        var (deep, fresh, dry) = late
            ? (Rgb(0x8a, 0x8f, 0x3c), Rgb(0xb3, 0xa9, 0x4a), Rgb(0xcf, 0xa9, 0x52))
            : (Rgb(0x5f, 0x9a, 0x3c), Rgb(0x86, 0xb8, 0x48), Rgb(0xb4, 0xc4, 0x5a));
        var grass = Vector3.Lerp(Vector3.Lerp(deep, fresh, Math.Clamp(big * 1.6f - 0.3f, 0, 1)), dry, Math.Clamp(mid * 1.7f - 0.95f, 0, 0.6f));
        grass *= 0.93f + 0.1f * blade + 0.06f * mid;

        // Paths: sand with pebbles, a worn edge, and a darker rim under the grass.
        float way = Between(ways, p);
        if (way < 0.6f) way += (Noise.Cloud(p.X * 1.9f, p.Y * 1.9f, 3, 9) - 0.5f) * 0.62f;
        if (way < 0.22f)
        {
            var sand = Rgb(0xd9, 0xbd, 0x86) * (0.9f + 0.16f * Noise.Cloud(p.X * 3, p.Y * 4, 3, 2) + (Noise.Smooth(p.X * 14, p.Y * 14, 6) > 0.8f ? 0.05f : 0));
            float t = Math.Clamp((0.1f - way) / 0.16f, 0, 1);
            grass = Vector3.Lerp(way is > -0.06f and < 0.14f ? grass * 0.86f : grass, sand, t * 0.96f);
        }

        float shore = Between(shores, p);
        if (shore < 0.8f) shore += (Noise.Cloud(p.X * 0.9f, p.Y * 0.9f, 2, 11) - 0.5f) * 0.5f;
        if (shore < 0.45f)
        {
            if (shore > 0) return Vector3.Lerp(Rgb(0xd6, 0xc0, 0x8c), grass, Math.Clamp((shore - 0.12f) / 0.33f, 0, 1)) * (shore < 0.07f ? 0.78f : 1);
            float depth = Math.Clamp(-shore / 1.1f, 0, 1);
            var water = Vector3.Lerp(Rgb(0x86, 0xd2, 0xcf), Rgb(0x33, 0x8c, 0xbd), depth) * (0.95f + 0.1f * Noise.Cloud(p.X * 0.7f, p.Y * 1.6f, 2, 13));
            return Vector3.Lerp(water, Rgb(0xf0, 0xfb, 0xf8), shore > -0.09f ? 0.6f : Glint(p, 0) * 0.5f);
        }
        return grass;
    }

    /// <summary>Curved lines of light on water, from 0 to 1.</summary>
    static float Glint(Vector2 p, float shift)
    {
        float bend = Noise.Smooth(p.X * 0.9f + shift, p.Y * 2.2f, 17) * 0.7f;
        float line = 1 - MathF.Abs(Noise.Smooth(p.X * 1.1f + bend, p.Y * 3.4f - shift + bend, 13) * 2 - 1);
        return Math.Clamp((line - 0.9f) * 14, 0, 1) * Noise.Smooth(p.X * 0.5f, p.Y * 0.9f, 19);
    }

    /// <summary>A second sheet of light for the water alone; a scene lets it drift.</summary>
    public static SKImage Water(bool city, float density)
    {
        var land = new Grounds(1, city, Piece.Middle);
        return Surfaces.Draw(Wide * View.Unit, High * View.Unit, density, _ => new Vector3(0.93f, 0.99f, 1), p =>
        {
            var at = new Vector2(p.X / View.Unit - Wide / 2, High / 2 - p.Y / View.Unit);
            float shore = land.Between(land.shores, at);
            return shore > -0.25f ? 0 : Glint(at, 3.7f) * Math.Clamp((-shore - 0.25f) * 4, 0, 1) * 0.7f;
        });
    }

    static Vector3 Rgb(int r, int g, int b) => new Vector3(r, g, b) / 255f;

    /// <summary>Woods around the edge, bushes, flowers and stones in the open.</summary>
    void Growth(SKCanvas canvas, float unit)
    {
        // Every piece throws the dice as the middle does, so that a tree on a seam stands in both.
        List<Landmarks.Place> marks = Marks(piece), inMiddle = Marks(Piece.Middle);
        var kinds = Things(unit, marks);
        var dice = new Dice(city ? 21 : 22);
        var places = new List<(Vector2 At, int Kind)>();
        for (int i = 0; i < marks.Count; i++) places.Add((marks[i].At, kinds.Length - marks.Count + i));
        for (int i = 0; i < 2600; i++)
        {
            var p = new Vector2(dice.Between(-22, 22), dice.Between(-20, 20));
            float edge = MathF.Max(
                MathF.Abs(p.X) - (city ? 16.6f : 17.6f) - 1.6f * Noise.Smooth(p.Y * 0.3f, 3),
                MathF.Max(p.Y - (city ? 12.6f : 12.2f), (city ? -18.2f : -15.6f) - p.Y));
            if (inMiddle.Any(m => (m.At - p).Length() < m.Radius)) continue;
            if (Plots(p)) continue;
            bool wood = edge > dice.Between(-0.4f, 1.4f);
            float roll = dice.Next();
            if (River(p.X, p.Y) < 0.55f || Trodden(p) < 0.45f) continue;
            if (wood) places.Add((p, roll < 0.45f ? 0 : roll < 0.75f ? 1 : roll < 0.9f ? 2 : 3));
            else if (i % 4 == 0) places.Add((p, roll < 0.5f ? 5 : roll < 0.78f ? 6 : roll < 0.9f ? 3 : 4));
        }
        FarGrowth(places, marks);
        foreach (var (at, kind) in places.OrderByDescending(p => p.At.Y))
        {
            var image = kinds[kind];
            float x = (at.X - piece.Left) * unit - image.Width / 2f, y = (piece.Top - at.Y) * unit - image.Height * Foot;
            if (x > piece.Across * unit || y > piece.Down * unit || x < -image.Width || y < -image.Height) continue;
            canvas.DrawImage(image, MathF.Round(x), MathF.Round(y), SKSamplingOptions.Default);
        }
        foreach (var image in kinds) image.Dispose();
    }

    SKImage[] Things(float unit, IReadOnlyList<Landmarks.Place> marks)
    {
        var leaf = late ? Look.Cloth(Palette.Amber) with { Grain = Grain.Leaves } : Look.Leaf;
        var light = late ? Look.Cloth(Palette.Gold) with { Grain = Grain.Leaves } : Look.LightLeaf;
        Action<Model>[] makes =
        [
            m => m.Tree(0, 0, 0, 1.7f, leaf),
            m => m.Fir(0, 0, 0, 1.8f),
            m => m.Tree(0, 0, 0, 1.35f, light),
            m => m.Bush(0, 0, 0, 1.5f, leaf).Bush(0.2f, 0, 0.1f, 1.1f, light),
            m => m.Boulder(0, 0, 0, 0.17f).Boulder(0.2f, 0, 0.12f, 0.1f),
            m => Flowers(m, Palette.Cream, Palette.Gold),
            m => Flowers(m, Palette.Rose, Palette.Plum),
        ];
        var images = new SKImage[makes.Length + marks.Count];
        Parallel.For(0, images.Length, Aside.Loop, i =>
        {
            var model = new Model();
            bool small = i < makes.Length;
            if (small) makes[i](model); else marks[i - makes.Length].Build(model);
            float size = small ? 96 : 400;
            images[i] = Render.Draw(model, new Shot(size, size, new(size / 2, size * Foot)) { Line = i is 5 or 6 ? 0 : 1.2f }, unit / View.Unit);
        });
        return images;
    }

    /// <summary>Whether a place lies under a plot, where a tree would look through the house.</summary>
    bool Plots(Vector2 p)
    {
        foreach (var at in (city ? ScenePlan.City : ScenePlan.Fields).Values)
        {
            var d = Vector2.Abs(p - at);
            if (d.X < 2.1f && d.Y < 1.35f) return true;
        }
        return false;
    }

    static void Flowers(Model m, SKColor a, SKColor b)
    {
        for (int i = 0; i < 6; i++)
            m.Ball(Noise.Cell(i, 1) * 0.5f - 0.25f, 0.01f, Noise.Cell(i, 2) * 0.5f - 0.25f, 0.034f, Look.Solid(i % 2 == 0 ? a : b), 1, 6);
    }
}
