/*
 * Paints the ground of the campaign maps with its road, water and plants. Enter adds one recipe
 * for the map of all lands and one for each climate; a recipe makes a RoadLands and draws it. The
 * constructor first lays the road through the given places and then fills a coarse net with
 * blended colours and road distances. Draw asks Spot for the colour of each point, which reads the
 * net through At, and Grow sets the plants on top. After the constructor road and net are only
 * read.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// The lands of the campaign: the old road through all twelve of them, and each by itself as a walk of three screens. They reach beyond the
/// view of the scenes, for wide windows.
/// </summary>
internal sealed class RoadLands
{
    /// <summary>Units of a picture for one of the scene, and what a wide window shows beside the view.</summary>
    private const float Unit = 100, Beside = 8.4f;
    /// <summary>
    /// Knots per unit of the scene, so they lie 0.2 apart. Tie walks along the whole road and is
    /// too slow for each point of a picture; At only mixes four knots.
    /// </summary>
    private const int Net = 5;
    /// <summary>
    /// How far down its picture a plant has its foot. The render and the placing in Grow both use
    /// it; with two different values plants would float or sink.
    /// </summary>
    private const float Foot = 0.72f;

    /// <summary>What the net keeps of a place: its colours, and the distance to the road.</summary>
    private record struct Knot(Vector3 Deep, Vector3 Fresh, Vector3 Dry, Vector3 Way, Vector3 Water, Vector3 Light, float Wet, float Rough, float Glow, float Road);

    private readonly float left, top, wide, high;
    private readonly int row, rows, seed;
    private readonly IReadOnlyList<(Vector2 At, Climate Climate)> lands;
    private readonly List<Vector2> road = [];
    private readonly IReadOnlyList<Vector2> places;
    private readonly Knot[] knots;

    private RoadLands(float left, float top, float wide, float high, int seed, IReadOnlyList<(Vector2, Climate)> lands, IReadOnlyList<Vector2> places)
    {
        (this.left, this.top, this.wide, this.high, this.seed, this.lands, this.places) = (left, top, wide, high, seed, lands, places);
        // The road has to be there before the net, as Tie measures the distance to it. The 3 extra
        // rows and columns give points at the far edge a next knot to mix with: a height of 9.6
        // makes 48 + 3 = 51 rows.
        Lead(places);
        (row, rows) = ((int)(wide * Net) + 3, (int)(high * Net) + 3);
        knots = new Knot[row * rows];
        // Each round writes only its own row of the net, so the threads need no lock.
        Parallel.For(0, rows, Aside.Loop, j =>
        {
            for (var i = 0; i < row; i++) knots[j * row + i] = Tie(new(left + i / (float)Net, top - j / (float)Net));
        });
    }

    public static void Enter(PaintingBook book)
    {
        book.Flat("campaign_sign", 96, 96, c => MarkFamily.Coin(c, 48, 48, 40, Palette.Oak), sprite: true);
        var (wide, high) = (2 * RoadPlan.Page + 2 * Beside, RoadPlan.PageHigh + 0.4f);
        // The places of the map lie around y = 0, so its upper edge is half the height; the left
        // edge is 1.48 - 3.2 - 8.4 = -10.12. Each chapter takes the climate of the same index, so
        // there must be at least as many climates as chapters.
        book.Add(new("campaign_land", wide * Unit, high * Unit, density =>
            new RoadLands(RoadPlan.FirstPage - RoadPlan.Page / 2 - Beside, high / 2, wide, high, 1,
                [.. RoadPlan.Chapters.Select((at, i) => (at, Climate.All[i]))], RoadPlan.Chapters).Draw(density)) { Detail = 0.8f });
        for (var i = 0; i < Climate.All.Count; i++)
        {
            // The recipe runs later, when i has already moved on, so it needs a copy of its own.
            var n = i;
            var across = RoadPlan.Maps * RoadPlan.Page + 2 * Beside;
            book.Add(new("chapter_land_" + (101 + n), across * Unit, RoadPlan.ChapterHigh * Unit, density =>
                new RoadLands(-Beside, 0, across, RoadPlan.ChapterHigh, 11 + n, [(default, Climate.All[n])], RoadPlan.Stops).Draw(density)) { Detail = 0.8f });
        }
    }

    /// <summary>A smooth way from place to place, that comes from somewhere and goes on.</summary>
    private void Lead(IReadOnlyList<Vector2> stops)
    {
        // The added points reach 20 units past the first and last stop, more than the 8.4 beside
        // the view, so the road leaves the picture instead of ending in it. The list of stops may
        // not be empty.
        List<Vector2> all = [
            stops[0] - new Vector2(20, 1), stops[0] - new Vector2(14, 0), stops[0] - new Vector2(8, 1), stops[0] - new Vector2(2.5f, 0.6f), .. stops,
            stops[^1] + new Vector2(2.5f, 0.5f), stops[^1] + new Vector2(8, -1), stops[^1] + new Vector2(14, 0), stops[^1] + new Vector2(20, 1)];
        // A Catmull-Rom curve: it passes through each stop (t = 0 gives b) and takes its bend from
        // the neighbours, which is why the outermost points only steer. Twelve stops make 20
        // points, 17 pieces and 204 points of road.
        for (var i = 1; i < all.Count - 2; i++)
            for (var k = 0; k < 12; k++)
            {
                var (a, b, c, d, t) = (all[i - 1], all[i], all[i + 1], all[i + 2], k / 12f);
                road.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
    }

    private Knot Tie(Vector2 p)
    {
        var near = 99f;
        for (var i = 1; i < road.Count; i++)
        {
            var (from, run) = (road[i - 1], road[i] - road[i - 1]);
            var t = Math.Clamp(Vector2.Dot(p - from, run) / Math.Max(run.LengthSquared(), 1e-6f), 0, 1);
            near = MathF.Min(near, (p - from - run * t).Length());
        }
        var knot = default(Knot);
        var sum = 0f;
        var bent = p + new Vector2(Noise.Cloud(p.X * 0.8f + 9, p.Y * 0.8f, 3, 31) - 0.5f, Noise.Cloud(p.X * 0.8f, p.Y * 0.8f + 9, 3, 32) - 0.5f) * 1.7f;
        foreach (var (at, climate) in lands)
        {
            // The weight falls with the eighth power of the distance: a land twice as far counts
            // 256 times less, so each keeps its own colours and blends only near a border, which
            // the bent point makes wavy. The floor of 0.05 avoids a division by zero at the middle
            // of a land. A single land needs no weighing.
            var weight = lands.Count == 1 ? 1 : MathF.Pow(Math.Max(0.05f, Vector2.DistanceSquared(bent, at)), -4);
            sum += weight;
            knot.Deep += weight * Palette.Mix(climate.Deep);
            knot.Fresh += weight * Palette.Mix(climate.Fresh);
            knot.Dry += weight * Palette.Mix(climate.Dry);
            knot.Way += weight * Palette.Mix(climate.Way);
            knot.Water += weight * Palette.Mix(climate.Water);
            knot.Light += weight * climate.Glow * Palette.Mix(climate.Light);
            knot.Wet += weight * climate.Wet;
            knot.Rough += weight * climate.Rough;
            knot.Glow += weight * climate.Glow;
        }
        return new(knot.Deep / sum, knot.Fresh / sum, knot.Dry / sum, knot.Way / sum, knot.Water / sum, knot.Light / sum, knot.Wet / sum, knot.Rough / sum, knot.Glow / sum, near);
    }

    private Knot At(Vector2 p)
    {
        float x = (p.X - left) * Net, y = (top - p.Y) * Net;
        // The clamp leaves room for the neighbour to the right and below. A point 0.3 right of the
        // edge has x = 1.5, so i = 1 and u = 0.5: half from each knot. The four weights add up to
        // 1.
        int i = Math.Clamp((int)x, 0, row - 2), j = Math.Clamp((int)y, 0, rows - 2), at = j * row + i;
        float u = x - i, v = y - j;
        ref var a = ref knots[at]; ref var b = ref knots[at + 1]; ref var c = ref knots[at + row]; ref var d = ref knots[at + row + 1];
        var (wa, wb, wc, wd) = ((1 - u) * (1 - v), u * (1 - v), (1 - u) * v, u * v);
        return new(a.Deep * wa + b.Deep * wb + c.Deep * wc + d.Deep * wd,
            a.Fresh * wa + b.Fresh * wb + c.Fresh * wc + d.Fresh * wd,
            a.Dry * wa + b.Dry * wb + c.Dry * wc + d.Dry * wd,
            a.Way * wa + b.Way * wb + c.Way * wc + d.Way * wd, a.Water * wa + b.Water * wb + c.Water * wc + d.Water * wd, a.Light * wa + b.Light * wb + c.Light * wc + d.Light * wd,
            a.Wet * wa + b.Wet * wb + c.Wet * wc + d.Wet * wd, a.Rough * wa + b.Rough * wb + c.Rough * wc + d.Rough * wd, a.Glow * wa + b.Glow * wb + c.Glow * wc + d.Glow * wd,
            a.Road * wa + b.Road * wb + c.Road * wc + d.Road * wd);
    }

    private float Hills(Vector2 p) => Noise.Cloud(p.X * 0.75f + seed * 7, p.Y * 0.95f, 4, seed);

    /// <summary>Above 0 it is water; roads and places stay dry.</summary>
    private float Depth(Vector2 p, in Knot knot) =>
        Noise.Cloud(p.X * 0.42f + 50 + seed, p.Y * 0.6f, 3, seed + 60) - (0.78f - 0.42f * knot.Wet) - 0.32f * Math.Clamp(0.95f - knot.Road, 0, 1);

    private Vector3 Spot(Vector2 p)
    {
        const float Soft = 0.005f;      // so much deeper is the ground a step or two further out: no edge is harder
        var knot = At(p);
        const float step = 0.03f;
        float hill = Hills(p), slope = (hill - Hills(p + new Vector2(step, -step))) / step;
        float mid = Noise.Cloud(p.X * 2.2f, p.Y * 3.2f, 3, 5), blade = Noise.Smooth(p.X * 26, p.Y * 15, 3);
        var c = Vector3.Lerp(Vector3.Lerp(knot.Deep, knot.Fresh, Math.Clamp(hill * 2.4f - 0.7f, 0, 1)), knot.Dry, Math.Clamp(mid * 2 - 1.05f + (hill - 0.5f) * 0.7f, 0, 0.85f));
        c *= 0.94f + 0.08f * blade + 0.05f * mid + Math.Clamp(slope * 0.16f * knot.Rough, -0.24f, 0.2f);
        // Cracks run where the noise is within 0.018 of 0.5. At a glow of 0.3 the strength is
        // still 0 (0.48 - 0.5), so the limit saves work and leaves no visible edge.
        if (knot.Glow > 0.3f)
        {
            var crack = MathF.Abs(Noise.Cloud(p.X * 1.3f + 3, p.Y * 1.6f, 3, 71) - 0.5f);
            c = Vector3.Lerp(c, knot.Light, Math.Clamp((0.018f - crack) * 46, 0, 1) * Math.Clamp(knot.Glow * 1.6f - 0.5f, 0, 0.9f));
        }

        // Wetness 0 asks for noise above 0.78, wetness 1 only above 0.36, and within 0.95 of the
        // road the ground is lifted by up to 0.3. Shore colour starts at -0.03; water fades in
        // from -0.005, is half there at 0 and full at 0.005.
        var depth = Depth(p, knot);
        if (depth > -0.03f)
        {
            c = Vector3.Lerp(c, knot.Way, 0.75f * Math.Clamp((depth + 0.03f) / Soft, 0, 1));
            if (depth > -Soft)
            {
                var water = Vector3.Lerp(Vector3.Lerp(knot.Water, Vector3.One, 0.38f), knot.Water * 0.8f, Math.Clamp(depth * 9, 0, 1));
                var line = 1 - MathF.Abs(Noise.Smooth(p.X * 2.1f, p.Y * 7, 13) * 2 - 1);
                var foam = Math.Max(0.55f * Math.Clamp((0.012f - depth) / Soft, 0, 1), Math.Clamp((line - 0.9f) * 9, 0, 0.5f));
                return Vector3.Lerp(c, Vector3.Lerp(water, Vector3.One, foam), Math.Clamp(0.5f + depth / (2 * Soft), 0, 1));
            }
        }

        // Negative on the road, which reaches about 0.15 to each side with an edge frayed by
        // noise. From 0.13 on the ground is untouched; nearer it darkens to 0.8 as a verge, and
        // stone comes in from 0.05 until it covers all at -0.01.
        var way = knot.Road - 0.15f + (Noise.Cloud(p.X * 3.4f, p.Y * 3.4f, 3, 9) - 0.5f) * 0.26f;
        if (way >= 0.13f) return c;
        var stone = knot.Way * (0.88f + 0.18f * Noise.Cloud(p.X * 6, p.Y * 8, 3, 2) + (Noise.Smooth(p.X * 22, p.Y * 22, 6) > 0.8f ? 0.06f : 0));
        return Vector3.Lerp(way > 0.02f ? c * 0.8f : c, stone, Math.Clamp((0.05f - way) / 0.06f, 0, 1));
    }

    private SKImage Draw(float density)
    {
        using var land = Surfaces.Draw(wide * Unit, high * Unit, density, p => Spot(new(left + p.X / Unit, top - p.Y / Unit)));
        using var surface = SKSurface.Create(Pixels.Info(land.Width, land.Height));
        surface.Canvas.DrawImage(land, 0, 0, SKSamplingOptions.Default);
        Grow(surface.Canvas, land.Width / wide);
        return Pixels.Keep(surface);
    }

    /// <summary>Trees, rocks and what else belongs there, those in front last.</summary>
    private void Grow(SKCanvas canvas, float unit)
    {
        var kinds = lands.Select(land => land.Climate).Distinct().ToDictionary(climate => climate, climate => climate.Growth.Select(_ => (SKImage?)null).ToArray());
        // Each plant of a climate is rendered once into its own slot, so the threads never meet,
        // and is then drawn many times. On the map of all lands plants are smaller, 0.72 against
        // 1.15.
        Parallel.ForEach(kinds.SelectMany(kind => kind.Key.Growth.Select((build, i) => (kind.Value, i, build))), Aside.Loop, it =>
        {
            var model = new Model();
            it.build(model);
            it.Value[it.i] = Render.Draw(model, new Shot(128, 160, new(64, 160 * Foot)) { Line = 1.1f }, unit / Unit * (lands.Count > 1 ? 0.72f : 1.15f));
        });
        var dice = new Dice(seed + 40);
        var growth = new List<(Vector2 At, SKImage Picture)>();
        // All four draws of a try come before the first continue, so a changed rule removes or
        // adds plants without moving the others.
        for (var i = 0; i < wide * high * 6; i++)
        {
            var p = new Vector2(left + dice.Next() * wide, top - dice.Next() * high);
            var (climate, roll, kind) = (lands.MinBy(land => Vector2.DistanceSquared(land.At, p)).Climate, dice.Next(), dice.Next());
            var knot = At(p);
            // They stand in groups, away from the road, the stops and the water.
            var group = Math.Clamp(Noise.Cloud(p.X * 0.8f, p.Y * 0.9f, 2, seed + 80) * 3.2f - 1.1f, 0.05f, 2);
            // The chance is Woods times group out of 60: with Woods of 30 and a group of 1 every
            // second try passes, with a group of 2 all do.
            if (roll * 60 > climate.Woods * group || knot.Road < 0.42f || Depth(p, knot) > -0.05f) continue;
            if (places.Any(at => Math.Abs(at.X - p.X) < 0.72f && p.Y - at.Y is > -0.62f and < 0.62f)) continue;
            // The remainder keeps the index in range should the draw reach 1. A climate that lets
            // plants grow needs at least one kind, as a remainder by zero throws.
            growth.Add((p, kinds[climate][(int)(kind * kinds[climate].Length) % kinds[climate].Length]!));
        }
        // Y points up, so the largest comes first and nearer plants cover those behind. Whole
        // pixels keep the pictures from being blurred.
        foreach (var (at, picture) in growth.OrderByDescending(one => one.At.Y))
            canvas.DrawImage(picture, MathF.Round((at.X - left) * unit - picture.Width / 2f), MathF.Round((top - at.Y) * unit - picture.Height * Foot), SKSamplingOptions.Default);
        // Many plants share one picture, so these can go only after the last has been drawn.
        foreach (var picture in kinds.Values.SelectMany(all => all)) picture?.Dispose();
    }
}
