/*
 * Paints the land of the expeditions, whole or in cut-outs, from MistPlan's places and the paths
 * between them. Draw lays three layers on each other: the ground, computed point by point through
 * Ground with its ledges and paths, then the growth, then the fog. The layers reckon in the land's
 * own units, with x from the middle and y up from the foot. Noise and dice depend on the place in
 * the whole land and not on the cut-out, so a part shows the same land as the full picture.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The land of the expeditions: paths that climb from terrace to terrace, out of fog and dark firs into evening light, up to the dragon's lair.</summary>
internal static class MistLand
{
    private const float Wide = MistPlan.Wide, High = MistPlan.High, Unit = MistPlan.Unit;
    /// <summary>
    /// Half is half the width of a path. Foot is how far down a plant's picture its foot lies;
    /// Growth needs the same share for rendering and for placing, or things would float.
    /// </summary>
    private const float Half = 0.3f, Foot = 0.78f;
    /// <summary>Edges of the terraces: between two floors each.</summary>
    private static readonly float[] ledges = [.. new[] { 3, 6, 9, 12, 14 }.Select(floor => Up(MistPlan.At(new(floor, 3)).Y) + (floor == 14 ? 1.5f : 1.05f))];
    private static readonly (Vector2 From, Vector2 To)[] paths = [.. Paths()];

    public static void Enter(PaintingBook book)
    {
        book.Add(new("mist_land", Wide * Unit, High * Unit, density => Draw(density, SKRect.Create(0, 0, Wide * Unit, High * Unit))) { Detail = 0.7f });
        book.Add(new("mistexpedition_detail_theme_img", 620, 390, density => Draw(density, Part(620, 390, 20), canvas =>
        {
            using var boss = MistPoints.Boss(density);
            canvas.DrawImage(boss, SKRect.Create(120, 35, 380, 355), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        })));
        book.Add(new("mist_scene_fight", 592, 270, density => Draw(density, Part(592, 270, 1330))));
    }

    /// <summary>The part of the land around the road that begins so far from the top.</summary>
    private static SKRect Part(float wide, float high, float top) => SKRect.Create((Wide * Unit - wide) / 2, top, wide, high);

    /// <summary>
    /// The plan counts y from the middle of the land, the painters from its foot.
    /// </summary>
    private static float Up(float y) => y + High / 2;

    private static IEnumerable<(Vector2, Vector2)> Paths()
    {
        // The places of the first floor join at one point near the foot, from which the road runs
        // on to -1, below the picture's edge, so that it does not end in sight.
        foreach (var first in MistPlan.Places.Where(place => place.Floor == 1)) yield return (Lifted(first), new(0, 0.2f));
        yield return (new(0, 0.2f), new(0, -1));
        foreach (var from in MistPlan.Places)
            foreach (var to in MistPlan.Places.Where(to => MistRules.Reachable(from, true, to))) yield return (Lifted(from), Lifted(to));

        static Vector2 Lifted(MistSlot slot) => MistPlan.At(slot) with { Y = Up(MistPlan.At(slot).Y) };
    }

    /// <summary>Draws a part of the land, with something on it.</summary>
    private static SKImage Draw(float density, SKRect part, Action<SKCanvas>? more = null)
    {
        var corner = new Vector2(part.Left, part.Top);
        using var land = Surfaces.Draw(part.Width, part.Height, density, at => Ground(Place(at + corner)));
        using var fog = Surfaces.Draw(part.Width, part.Height, density, at => Veil(Place(at + corner)), at => Thick(Place(at + corner)));
        return Sheet.Draw(part.Width, part.Height, density, canvas =>
        {
            var all = SKRect.Create(0, 0, part.Width, part.Height);
            canvas.DrawImage(land, all, SKSamplingOptions.Default);
            canvas.Save();
            // Growth places things on the whole land, so the canvas is shifted for it. Fog and
            // extras are laid out in the part itself and come after Restore.
            canvas.Translate(-part.Left, -part.Top);
            Growth(canvas, density, part);
            canvas.Restore();
            canvas.DrawImage(fog, all, SKSamplingOptions.Default);
            more?.Invoke(canvas);
        });
    }

    /// <summary>
    /// Turns picture units, with y down, into the land's, with y up: the middle of the upper edge
    /// becomes (0, High).
    /// </summary>
    private static Vector2 Place(Vector2 at) => new(at.X / Unit - Wide / 2, High - at.Y / Unit);

    private static Vector3 Ground(Vector2 p)
    {
        var height = p.Y / High;
        var (big, mid, fine) = (Noise.Cloud(p.X * 0.22f + 9, p.Y * 0.3f, 3, 4), Noise.Cloud(p.X * 1.1f, p.Y * 1.6f, 3, 5), Noise.Smooth(p.X * 15, p.Y * 9, 3));
        var moss = Vector3.Lerp(Rgb(0x35, 0x5c, 0x55), Rgb(0x5d, 0x86, 0x5c), Math.Clamp(big * 1.8f - 0.4f, 0, 1));
        var meadow = Vector3.Lerp(Rgb(0x6b, 0x8a, 0x4c), Rgb(0x9c, 0xa8, 0x55), Math.Clamp(big * 1.8f - 0.4f, 0, 1));
        var heath = Vector3.Lerp(Rgb(0xa8, 0x7a, 0x55), Rgb(0xd0, 0x9c, 0x5c), Math.Clamp(big * 1.8f - 0.4f, 0, 1));
        // Moss at the foot, meadow halfway, heath at the top. At a height of 0.25 the blend is
        // Ease(0.5), half moss and half meadow.
        var c = height < 0.5f ? Vector3.Lerp(moss, meadow, Ease(height * 2)) : Vector3.Lerp(meadow, heath, Ease(height * 2 - 1));
        c *= 0.86f + 0.14f * fine + 0.18f * mid;

        // The noise makes the path's edge waver; the tests below use this changed distance.
        var way = Way(p) + (Noise.Cloud(p.X * 1.9f, p.Y * 1.9f, 3, 9) - 0.5f) * 0.36f;
        var (cliff, drop) = Ledge(p, way);
        // A ledge hides both grass and sand, so it is settled first. Where a path crosses it, the
        // stone is shaded as a stair.
        if (cliff > 0) return Cliff(p, drop, height) * (way < Half ? Stair(p) : 1);
        if (drop < 0) c *= 1 + drop * 0.55f;                                    // the shade at a terrace's foot
        if (way < Half + 0.12f)
        {
            var sand = Vector3.Lerp(Rgb(0xa9, 0xa0, 0x8a), Rgb(0xe6, 0xc2, 0x88), height)
                * (0.9f + 0.16f * Noise.Cloud(p.X * 3, p.Y * 4, 3, 2) + (Noise.Smooth(p.X * 11, p.Y * 11, 6) > 0.8f ? 0.06f : 0));
            // Sand starts at a distance of 0.3 and reaches 0.95 near 0.19. The ground between 0.2
            // and 0.42 is darkened, which leaves a dark rim along the path: at 0.24 it is half
            // sand, half darkened ground.
            c = Vector3.Lerp(c * (way > Half - 0.1f ? 0.82f : 1), sand, Math.Clamp((Half - way) / 0.12f, 0, 0.95f));
        }
        return c;
    }

    /// <summary>Whether a place lies on a terrace's wall, and how far down it; below 0 in the shade at its foot.</summary>
    private static (float Inside, float Down) Ledge(Vector2 p, float way)
    {
        foreach (var ledge in ledges)
        {
            // The edge wavers with x and rises by 0.06 for each unit away from the middle. The
            // ledge's own height goes into the noise, so the terraces do not repeat one line.
            var edge = ledge + 0.9f * (Noise.Cloud(p.X * 0.35f, ledge, 3, 12) - 0.5f) + 0.12f * MathF.Abs(p.X) * 0.5f;
            var high = 0.85f + 0.5f * (Noise.Smooth(p.X * 0.7f, ledge, 15) - 0.5f);
            // 0 at the upper edge and 1 at the foot: with an edge at 10 and a wall 0.8 high, y =
            // 9.6 gives 0.5.
            var down = (edge - p.Y) / high;
            if (down is >= 0 and <= 1) return (1, down);
            // The shade is -1 right at the foot and fades to 0 at 1.7. At 1.35 it is -0.5, and
            // Ground multiplies its colour by 0.725.
            if (down is > 1 and < 1.7f && way > 0) return (0, -(1.7f - down) / 0.7f);
        }
        return (0, 0);
    }

    private static Vector3 Cliff(Vector2 p, float down, float height)
    {
        // The noise changes faster across than along the height, so the cracks run upright.
        var crack = Noise.Cloud(p.X * 2.3f, p.Y * 0.7f, 4, 31);
        var stone = Vector3.Lerp(Rgb(0x55, 0x66, 0x6c), Rgb(0xa8, 0x80, 0x6c), height) * (0.55f + 0.9f * crack);
        // The top tenth is a bright lip, pure light at the edge and seven tenths stone where it
        // ends.
        if (down < 0.1f) stone = Vector3.Lerp(Vector3.Lerp(Rgb(0x9c, 0xb4, 0xa0), Rgb(0xff, 0xde, 0x9c), height), stone, down * 7);
        return stone * (1.1f - 0.45f * down);
    }

    /// <summary>
    /// Seven steps to one unit of height, each with a dark joint over three tenths of it.
    /// </summary>
    private static float Stair(Vector2 p) => p.Y * 7 % 1 < 0.3f ? 0.9f : 1.75f;

    private static float Way(Vector2 p)
    {
        var near = 99f;
        foreach (var (from, to) in paths)
        {
            // A path more than 1 above or below the point is passed over to save work. Distances
            // below 1 are therefore exact, while larger ones may come out too large.
            if (p.Y > MathF.Max(from.Y, to.Y) + 1 || p.Y < MathF.Min(from.Y, to.Y) - 1) continue;
            var run = to - from;
            // Squared distance to the nearest point of the stretch; the clamp keeps that point
            // between the two ends. The ends must differ, since the length divides. The root is
            // taken once, after the loop; with no path near, 99 gives about 9.95.
            near = MathF.Min(near, Vector2.DistanceSquared(p, from + run * Math.Clamp(Vector2.Dot(p - from, run) / run.LengthSquared(), 0, 1)));
        }
        return MathF.Sqrt(near);
    }

    private static Vector3 Veil(Vector2 p) => Vector3.Lerp(Rgb(0xb4, 0xd0, 0xd6), Rgb(0xff, 0xe6, 0xb4), Ease(p.Y / High));

    /// <summary>Thick at the foot and at both sides, thin where the paths run, gone in the upper half but for a golden haze.</summary>
    private static float Thick(Vector2 p)
    {
        var height = p.Y / High;
        var cloud = Noise.Cloud(p.X * 0.24f + 3, p.Y * 0.5f, 5, 51);
        // 0 up to 3.6 from the middle, 1 from 8.6 on.
        var side = Math.Clamp((MathF.Abs(p.X) - 3.6f) / 5, 0, 1);
        var low = Math.Clamp(1.2f - height * 2.2f, 0, 1);
        // The last bound caps the fog: 0.72 at the foot's outer edges, about 0.53 in its middle,
        // and 0.3 from a height of about 0.55 upwards, where low is 0. The second term adds the
        // haze at the upper sides.
        return Math.Clamp((cloud - 0.6f + 0.2f * low + (0.14f + 0.2f * low) * side) * 3, 0, 0.3f + 0.42f * low * (0.55f + 0.45f * side))
            + Math.Clamp(0.4f * (height - 0.75f), 0, 0.12f) * side;
    }

    /// <summary>Firs below, pines and old walls further up, bare rocks near the lair.</summary>
    private static void Growth(SKCanvas canvas, float density, SKRect part)
    {
        // A kind is its index in this list, and the dice below name kinds by number. Lair and Gate
        // are found from the end, so they have to stay the last two.
        Action<Model>[] makes =
        [
            m => m.Fir(0, 0, 0, 2.1f), m => m.Fir(0, 0, 0, 1.6f).Fir(0.3f, 0, 0.2f, 1.2f), m => DeadTree(m), m => m.Boulder(0, 0, 0, 0.24f).Boulder(0.3f, 0, 0.14f, 0.14f),
            m => m.Tree(0, 0, 0, 1.5f, Look.Cloth(Palette.Amber) with { Grain = Grain.Leaves }), m => Ruin(m),
            m => m.Boulder(0, 0, 0, 0.6f).Boulder(0.6f, 0, 0.1f, 0.4f).Boulder(-0.1f, 0.3f, -0.4f, 0.45f),
            m => m.Bush(0, 0, 0, 1.4f, Look.Pine).Bush(0.2f, 0, 0.1f, 1), Lair, Gate,
        ];
        var images = new SKImage[makes.Length];
        // Each kind is rendered once and then drawn many times. The rounds may run side by side
        // because each has its own model and writes its own slot.
        Parallel.For(0, makes.Length, Aside.Loop, i =>
        {
            var model = new Model();
            makes[i](model);
            var size = i >= makes.Length - 2 ? 860f : 190;
            images[i] = Render.Draw(model, new(size, size, new(size / 2, size * Foot)), density);
        });
        var (dice, places) = (new Dice(77), new List<(Vector2 At, int Kind)> { (new(0, High - 4.1f), makes.Length - 2), (new(0, 1.7f), makes.Length - 1) });
        for (var i = 0; i < 3200; i++)
        {
            // The four draws are made before any test can skip the round, so a changed test does
            // not shift the places that follow.
            var (p, roll, wood) = (new Vector2(dice.Between(-Wide / 2, Wide / 2), dice.Between(-0.5f, High + 1)), dice.Next(), dice.Next());
            var (height, open) = (p.Y / High, 5.1f + 0.7f * Noise.Smooth(p.Y * 0.5f, 3));
            // Between the woods, one try in fourteen may stay, and then at 1.15 or more from a
            // path.
            if (MathF.Abs(p.X) < open && (i % 14 != 0 || Way(p) < 1.15f)) continue;
            // Keeps three grounds free: the paths, the place before the lair, and the road's
            // beginning at the gate.
            if (Way(p) < 0.9f || p.Y > High - 6.5f && MathF.Abs(p.X) < 5 || p.Y < 2.6f && MathF.Abs(p.X) < 2.6f) continue;
            if (MathF.Abs(p.X) < open) places.Add((p, roll < 0.5f ? 3 : roll < 0.8f ? 7 : 2));
            else if (wood < 1.05f - height * 0.75f) places.Add((p, height < 0.45f ? roll < 0.5f ? 0 : roll < 0.85f ? 1 : 2 : roll < 0.4f ? 0 : roll < 0.75f ? 4 : 1));
            else if (roll < 0.24f) places.Add((p, roll < 0.04f ? 5 : roll < 0.11f + 0.08f * height ? 6 : 3));
        }
        // Higher places lie further back and are drawn first, so nearer things cover them.
        foreach (var (at, kind) in places.OrderByDescending(place => place.At.Y))
        {
            // Dividing by the density turns pixels back into picture units.
            var (image, size) = (images[kind], images[kind].Width / density);
            var corner = new SKPoint((at.X + Wide / 2) * Unit - size / 2, (High - at.Y) * Unit - size * Foot);
            var place = SKRect.Create(corner.X, corner.Y, size, size);
            if (place.IntersectsWith(part)) canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear));
        }
        // The pictures belong to this method and are let go after the last drawing.
        foreach (var image in images) image.Dispose();
    }

    private static void DeadTree(Model m)
    {
        var bark = Look.Solid(Palette.Shade(Palette.Slate, -0.3f)) with { Grain = Grain.Planks, Size = 0.6f };
        m.Bar(new(0, 0, 0), new(0.05f, 0.9f, 0), 0.08f, bark, 0.6f);
        foreach (var (from, to) in ((Vector3, Vector3)[])[
            (new(0.02f, 0.45f, 0), new(0.4f, 0.85f, 0.1f)), (new(0.03f, 0.6f, 0), new(-0.35f, 0.95f, 0)),
            (new(0.05f, 0.85f, 0), new(0.2f, 1.25f, -0.1f)), (new(0.05f, 0.85f, 0), new(-0.12f, 1.2f, 0.1f))])
            m.Bar(from, to, 0.045f, bark, 0.3f);
    }

    private static void Ruin(Model m) => m
        .Box(0, 0, 0, 1.2f, 0.1f, 1.2f, Look.DarkStone).Column(-0.4f, 0.1f, -0.4f, 0.11f, 0.95f, Look.PaleStone).Column(0.4f, 0.1f, -0.4f, 0.11f, 0.55f, Look.PaleStone)
        .Column(-0.4f, 0.1f, 0.4f, 0.11f, 0.3f, Look.PaleStone).Bar(new(0.1f, 0.2f, 0.45f), new(0.7f, 0.16f, 0.2f), 0.1f, Look.PaleStone).Bush(0.1f, 0.1f, 0, 1.2f, Look.Pine);

    /// <summary>Where the road begins: two old pillars with lanterns.</summary>
    private static void Gate(Model m)
    {
        // Opposite signs of x and z put the pillars to the left and right in the slanted view,
        // with the road between.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.At(1.1f * side, 0, -1.1f * side, n => n.Box(0, 0, 0, 0.5f, 0.2f, 0.5f, Look.DarkStone)
                .Box(0, 0.2f, 0, 0.36f, 1.1f, 0.36f, Look.Stone).Box(0, 1.3f, 0, 0.5f, 0.1f, 0.5f, Look.DarkStone)
                .Box(0, 1.4f, 0, 0.2f, 0.24f, 0.2f, Look.Warm).Hip(0, 1.64f, 0, 0.34f, 0.16f, 0.34f, Look.Iron)
                .Bush(0.3f, 0, 0.2f, 1.2f, Look.Pine));
    }

    /// <summary>A cave between rocks, with all that a dragon has gathered before it.</summary>
    private static void Lair(Model m)
    {
        var rock = new Coat(Palette.Mix(Palette.Between(Palette.Slate, Palette.Oak, 0.45f)), Grain.Rock);
        // The dark ball is the cave's mouth. The rocks around it come in pairs with x and z
        // swapped, or lie on x = z, so the lair looks even from the front.
        m.Ball(-1.95f, -0.6f, -1.95f, 1.35f, Look.Hollow, 1.1f, 22);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])
            [(-2.75f, 0, -0.35f, 0.85f), (-0.35f, 0, -2.75f, 0.85f), (-2.75f, 0.75f, -0.7f, 0.8f), (-0.7f, 0.75f, -2.75f, 0.8f),
             (-2.4f, 1.35f, -1.2f, 0.72f), (-1.2f, 1.35f, -2.4f, 0.72f), (-1.75f, 1.62f, -1.75f, 0.78f),
             (-3.7f, 0, 0.5f, 0.85f), (0.5f, 0, -3.7f, 0.85f), (-4.2f, 0, 1.7f, 0.6f), (1.7f, 0, -4.2f, 0.6f),
             (-3.9f, 0.4f, -1.1f, 1.25f), (-1.1f, 0.4f, -3.9f, 1.25f), (-3.1f, 1.5f, -2.2f, 1.2f),
             (-2.2f, 1.5f, -3.1f, 1.2f), (-3.1f, 2.2f, -3.1f, 1.3f), (-4.8f, 0, 0.2f, 1), (0.2f, 0, -4.8f, 1)])
            m.Boulder(x, y, z, size, rock);
        var dice = new Dice(8);
        foreach (var (x, z) in ((float, float)[])[(-1.9f, 0.7f), (0.7f, -1.9f), (-1.2f, 0.1f)])
        {
            // Sunk into the ground, so that a low mound of gold shows.
            m.Ball(x, -0.24f, z, 0.55f, Look.Gold, 0.75f, 16);
            for (var i = 0; i < 14; i++)
                m.Ball(x + dice.Between(-0.8f, 0.8f), 0, z + dice.Between(-0.7f, 0.7f), 0.08f, i % 4 == 0 ? Look.Solid(Palette.Crimson, 1) : Look.Gold, 0.5f, 7);
        }
        foreach (var (x, z, turn) in ((float, float, float)[])[(-2.2f, 2.1f, 20), (2.3f, -1.9f, 70), (1.2f, -1.2f, -30)])
            m.At(x, 0, z, n => n
                .Ball(0, 0, 0, 0.14f, Look.Solid(Palette.Plaster), 0.85f, 10)
                .Bar(new(0.1f, 0.03f, 0.2f), new(0.5f, 0.03f, 0.3f), 0.035f, Look.Solid(Palette.Plaster))
                .Bar(new(0.1f, 0.03f, 0.4f), new(0.45f, 0.03f, 0.15f), 0.035f, Look.Solid(Palette.Plaster)), turn);
    }

    private static float Ease(float t) => t <= 0 ? 0 : t >= 1 ? 1 : t * t * (3 - 2 * t);
    private static Vector3 Rgb(int r, int g, int b) => new Vector3(r, g, b) / 255f;
}
