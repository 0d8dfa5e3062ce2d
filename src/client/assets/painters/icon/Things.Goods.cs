/*
 * Builds small icon models of tools, wares, food and ornaments from turned profiles, bars, boxes,
 * balls and flat faces. Goods() returns a table from a name to an action, and All takes it over as
 * its starting stock; a shape appears when its action is later called with a Model. Plain shapes
 * are chained inside the table, while shapes with loops or a colour to choose have methods such as
 * Drum and HeadFrame. The actions keep nothing between calls, so icons may be drawn in any order.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

// What the shop sells for a day or a week: tools of each trade, and what cheers people up.
internal static partial class Things
{
    /// <summary>
    /// Makes a new table on each call. All calls it while the class is being initialised, so
    /// building the table must not need other static data of the class; the lambdas do not run at
    /// that point. The indexer form lets a repeated name replace the earlier entry instead of
    /// throwing.
    /// </summary>
    static IEnumerable<KeyValuePair<string, Action<Model>>> Goods() => new Dictionary<string, Action<Model>>
    {
        ["ham"] = Ham,
        ["lute"] = Lute,
        ["target"] = Target,
        ["drum"] = Drum,
        ["whetstone"] = m => m.Box(0, 0, 0.1f, 0.9f, 0.16f, 0.4f, Look.DarkWood).Box(0, 0.14f, 0.1f, 0.74f, 0.14f, 0.3f, Look.Stone).Lean(62, -20, Sword, 0.46f, 0.3f, 0.1f, 0.95f),
        ["grindstone"] = m => m.Box(-0.3f, 0, 0, 0.08f, 0.5f, 0.3f, Look.DarkWood, null, 0.7f).Box(0.3f, 0, 0, 0.08f, 0.5f, 0.3f, Look.DarkWood, null, 0.7f)
            .Lean(90, 0, n => n.Turned(0, 0, 0, Look.Stone, [(0, 0), (0.38f, 0), (0.4f, 0.03f), (0.4f, 0.17f), (0.38f, 0.2f), (0, 0.2f)], 24), 0.1f, 0.52f)
            .Bar(new(-0.42f, 0.52f, 0), new(0.42f, 0.52f, 0), 0.04f, Look.Iron)
            .Bar(new(0.42f, 0.52f, 0), new(0.42f, 0.34f, 0.08f), 0.03f, Look.Iron),
        ["plough"] = m => m
            .Bar(new(-0.5f, 0.5f, 0), new(0.46f, 0.3f, 0), 0.05f, Look.Wood)
            .Bar(new(0.2f, 0.34f, 0), new(0.5f, 0.8f, 0.08f), 0.04f, Look.Wood)
            .Bar(new(0.2f, 0.34f, 0), new(0.5f, 0.8f, -0.12f), 0.04f, Look.Wood)
            .Flat(Look.Steel, new(-0.24f, 0.02f, 0.08f), new(0.24f, 0.04f, 0.14f), new(0.16f, 0.34f, 0.06f), new(-0.04f, 0.36f, 0.04f))
            .Box(0.02f, 0.1f, 0, 0.1f, 0.34f, 0.06f, Look.Iron)
            .Wheel(-0.4f, 0, 0.06f, 0.2f, 90),
        ["saw"] = Saw,
        ["chisel"] = m => m
            .Lean(36, 0, n => n
                .Column(0, 0.5f, 0, 0.075f, 0.36f, Look.Wood, 0.85f)
                .Turned(0, 0.84f, 0, Look.Iron, [(0.08f, 0), (0.08f, 0.05f), (0, 0.05f)], 12)
                .Box(0, 0.08f, 0, 0.11f, 0.44f, 0.05f, Look.Steel), 0.26f, 0)
            .Boulder(-0.24f, 0, 0.06f, 0.24f),
        ["lantern"] = m => m
            .Turned(0, 0.04f, 0, Look.Iron, [(0.26f, 0), (0.28f, 0.08f), (0.2f, 0.12f)], 8)
            .Turned(0, 0.16f, 0, Solid(Palette.Gold, 1.4f), [(0.17f, 0), (0.2f, 0.16f), (0.17f, 0.36f)], 8, false)
            .Flame(0, 0.16f, 0.12f, 1.1f)
            .Turned(0, 0.5f, 0, Look.Iron, [(0.26f, 0), (0.12f, 0.18f), (0.05f, 0.22f), (0, 0.22f)], 8).Lean(0, 0, n => Ring(n, 0.13f, 0, Look.Iron, 0.022f), 0, 0.82f),
        ["sieve"] = m =>
        {
            // The rim's profile climbs from y 0.24 to 0.48 and comes back down inside to radius
            // 0.37 at y 0.30. The cloth disc starts at that height with radius 0.38, so it bites
            // 0.01 into the wall and leaves no gap.
            m.Turned(0, 0.24f, 0, Look.Wood, [(0.42f, 0), (0.46f, 0.24f), (0.4f, 0.24f), (0.37f, 0.06f)], 22, false).Turned(0, 0.3f, 0, Look.Sack, [(0.38f, 0), (0, 0.02f)], 22);
            Grains(m, 0.36f, Palette.Crimson);
        },
        ["furnace"] = m => m
            .Turned(0, 0, 0, Look.Stone, [(0.4f, 0), (0.42f, 0.3f), (0.22f, 0.62f), (0.2f, 0.92f), (0.14f, 0.92f)], 14)
            .Box(0, 0.06f, 0.36f, 0.3f, 0.3f, 0.1f, Look.Hollow)
            .Flame(0, 0.06f, 0.42f, 1.2f)
            .Flame(0, 0.86f, 0, 0.9f),
        ["basket"] = m =>
        {
            // Ring takes a height but no x or z, so a Lean with both angles zero serves as a plain
            // shift. The full circle then runs from y 0 to 0.72: the lower half stays inside the
            // basket and the upper half shows as a handle.
            m
                .Turned(0, 0, 0, Look.Sack, [(0.28f, 0), (0.4f, 0.34f), (0.42f, 0.4f), (0.36f, 0.38f)], 18, false)
                .Lean(0, 0, n => Ring(n, 0.36f, 0, Look.Wood, 0.03f), 0, 0.36f, -0.05f);
            foreach (var (x, z, color) in ((float, float, SKColor)[])[
                (-0.18f, 0.08f, Palette.Crimson), (0.16f, 0.1f, Palette.Leaf), (0, -0.1f, Palette.Gold), (0.02f, 0.2f, Palette.Crimson)])
                m.Ball(x, 0.3f, z, 0.13f, Solid(color, 0.6f));
        },
        ["dove"] = m => m
            .Ball(0.02f, 0.26f, 0, 0.22f, Look.White, 0.8f)
            .Ball(0.28f, 0.46f, 0.05f, 0.12f, Look.White)
            .Bar(new(0.38f, 0.56f, 0.08f), new(0.5f, 0.53f, 0.1f), 0.03f, Solid(Palette.Amber), 0.2f)
            .Ball(0.33f, 0.58f, 0.15f, 0.022f, Solid(Palette.Ink))
            .Flat(Look.White, new(-0.08f, 0.94f, 0.1f), new(-0.42f, 1, 0.06f), new(-0.16f, 0.4f, 0.2f), new(0.14f, 0.48f, 0.2f))
            .Flat(Look.White, new(-0.5f, 0.46f, 0), new(-0.54f, 0.24f, 0), new(-0.1f, 0.26f, 0.06f), new(-0.1f, 0.44f, 0.06f))
            .Bar(new(0.46f, 0.52f, 0.1f), new(0.52f, 0.34f, 0.12f), 0.016f, Look.Leaf)
            .Ball(0.52f, 0.3f, 0.12f, 0.05f, Look.LightLeaf, 0.6f)
            .Ball(0.46f, 0.36f, 0.12f, 0.045f, Look.LightLeaf, 0.6f),
        ["cauldron"] = m => m
            .Turned(0, 0.16f, 0, Look.Iron, [(0.2f, 0), (0.4f, 0.14f), (0.42f, 0.32f), (0.34f, 0.46f), (0.4f, 0.52f), (0.34f, 0.52f)], 20, false)
            .Turned(0, 0.6f, 0, Solid(Palette.Amber, 0.6f), [(0.34f, 0), (0, 0.02f)], 20)
            .Flame(-0.14f, 0, 0.2f, 0.9f)
            .Flame(0.14f, 0, 0.2f, 0.9f)
            .Bar(new(0.1f, 0.62f, 0.02f), new(0.4f, 1, -0.1f), 0.035f, Look.Wood),
        ["herbs"] = m =>
        {
            m
                .Turned(0, 0, 0, Look.Stone, [(0.2f, 0), (0.16f, 0.07f), (0.34f, 0.34f), (0.36f, 0.42f), (0.28f, 0.4f)], 18, false)
                .Bar(new(0.08f, 0.3f, 0), new(0.36f, 0.82f, -0.06f), 0.05f, Look.Wood, 1.5f);
            // Four sprigs spread from one point in the bowl. Their tips stand at x -0.34, -0.21,
            // -0.08 and 0.05, at y 0.74 and 0.84 by turns. The leaf ball repeats both terms, so
            // change stem and ball together.
            for (int i = 0; i < 4; i++)
                m
                    .Bar(new(-0.08f, 0.34f, 0.04f), new(-0.34f + i * 0.13f, 0.74f + i % 2 * 0.1f, 0.05f), 0.018f, Look.Leaf)
                    .Ball(-0.34f + i * 0.13f, 0.7f + i % 2 * 0.1f, 0.05f, 0.085f, Look.LightLeaf, 0.7f);
        },
        ["horseshoe"] = m =>
        {
            for (int i = 0; i < 14; i++)
            {
                // The arc covers pi + 1.9 radians, about 289 degrees, from -0.95 - pi at n = 0 to
                // 0.95 at n = 14. The 71 degrees left open are centred on straight up, so both
                // ends point upwards, at about y 0.85.
                Vector3 P(int n) { var (s, c) = MathF.SinCos(-0.95f + n * (MathF.PI + 1.9f) / 14 - MathF.PI); return new(c * 0.36f, 0.52f + s * 0.4f, 0); }
                m.Bar(P(i), P(i + 1), 0.085f, Look.Steel, 1, 10);
                // Odd i gives seven dark holes, at points 1, 3 and so on to 13, brought forward to
                // z 0.075 to show on the front.
                if (i % 2 == 1) m.Ball(P(i).X, P(i).Y - 0.03f, 0.075f, 0.03f, Look.Hollow);
            }
        },
        ["crystals"] = m =>
        {
            // Lean tilts a crystal about its foot before moving it to x. A positive angle tips the
            // top towards -x, so 22 degrees at x -0.2 and -20 at x 0.24 both point away from the
            // upright one.
            foreach (var (x, lean, size) in ((float, float, float)[])[(-0.2f, 22, 0.62f), (0.24f, -20, 0.7f), (0, 0, 1)])
                m.Lean(lean, 0, n => n.Turned(0, 0, 0, Solid(Palette.Shade(Palette.Plum, 0.3f), 1.6f), [(0.1f, 0), (0.17f, 0.5f), (0, 0.94f)], 6), x, 0.02f, 0, size);
            m.Boulder(0, -0.04f, 0.04f, 0.2f);
        },
        ["arrows"] = m =>
        {
            // The foot moves against the tilt: 26 degrees tips the top towards -x, while 26 *
            // 0.002 = 0.052 shifts the foot towards +x. The shafts therefore cross low down, near
            // y 0.11, and fan out above.
            foreach (float lean in (ReadOnlySpan<float>)[-26, 0, 26])
                m.Lean(lean, 0, n => n
                    .Column(0, 0.06f, 0, 0.024f, 0.8f, Look.Wood)
                    .Cone(0, 0.84f, 0, 0.07f, 0.16f, Look.Steel, 6)
                    .Box(0, 0.06f, 0, 0.14f, 0.2f, 0.02f, Solid(Palette.Crimson), null, 0.7f), lean * 0.002f, 0);
            m.Turned(0, 0.36f, 0, Solid(Palette.Oak), [(0.13f, 0), (0.13f, 0.1f)], 14);
        },
        ["lance"] = m => m.Lean(40, 0, n => n
            .Column(0, -0.1f, 0, 0.05f, 1.1f, Solid(Palette.Cream))
            .Cone(0, 1, 0, 0.08f, 0.2f, Look.Steel, 8)
            .Turned(0, 0.14f, 0, Look.Steel, [(0.06f, 0), (0.2f, 0.04f), (0.06f, 0.16f)], 14)
            .Turned(0, 0.5f, 0, Solid(Palette.Crimson), [(0.055f, 0), (0.055f, 0.14f)], 10)
            .Turned(0, 0.78f, 0, Solid(Palette.Crimson), [(0.055f, 0), (0.055f, 0.14f)], 10), 0.36f, 0.06f),
        ["coal"] = m => m.Boulder(-0.16f, 0, 0.02f, 0.27f, Coal).Boulder(0.22f, 0, -0.06f, 0.24f, Coal).Boulder(0.1f, 0, 0.28f, 0.17f, Coal).Boulder(0.02f, 0.3f, 0, 0.2f, Coal),
        ["blueingots"] = m => m
            .Box(-0.2f, 0, 0.1f, 0.36f, 0.22f, 0.8f, StarSteel, null, 0.72f)
            .Box(0.2f, 0, 0.1f, 0.36f, 0.22f, 0.8f, StarSteel, null, 0.72f)
            .Box(0, 0.23f, 0.1f, 0.36f, 0.22f, 0.8f, StarSteel, null, 0.72f),
        ["salt"] = m => m
            .Turned(0, 0, 0, Look.Wood, [(0.3f, 0), (0.42f, 0.24f), (0.36f, 0.24f)], 20, false)
            .Turned(0, 0.18f, 0, Solid(Palette.Cream), [(0.38f, 0), (0.2f, 0.22f), (0, 0.34f)], 18),
        ["leafframe"] = m => HeadFrame(m, Palette.Leaf),
        ["riverframe"] = m => HeadFrame(m, Palette.Royal),
        ["amethystframe"] = m => HeadFrame(m, Palette.Plum),
        ["rubyframe"] = m => HeadFrame(m, Palette.Crimson),
        ["amberframe"] = m => HeadFrame(m, Palette.Amber),
        ["brush"] = m => m
            .Lean(0, 74, n => n.Turned(0, 0, 0, Look.Wood, [(0.42f, 0), (0.44f, 0.04f), (0.42f, 0.07f), (0, 0.07f)], 20), -0.06f, 0.36f)
            .Ball(-0.3f, 0.34f, 0.12f, 0.07f, Solid(Palette.Crimson, 0.8f), 0.6f)
            .Ball(-0.2f, 0.54f, 0.08f, 0.07f, Solid(Palette.Gold, 0.8f), 0.6f)
            .Ball(0.02f, 0.6f, 0.06f, 0.07f, Solid(Palette.Royal, 0.8f), 0.6f)
            .Ball(-0.1f, 0.16f, 0.16f, 0.07f, Solid(Palette.Leaf, 0.8f), 0.6f)
            .Lean(-34, 0, n => n
                .Column(0, 0.2f, 0, 0.03f, 0.7f, Look.DarkWood)
                .Turned(0, 0.1f, 0, Look.Gold, [(0.045f, 0), (0.045f, 0.12f)], 10)
                .Cone(0, -0.04f, 0, 0.05f, 0.16f, Solid(Palette.Crimson), 8), 0.04f, 0.2f, 0.2f),
        ["doghead"] = m => m
            .Ball(0, 0.2f, 0, 0.3f, Solid(Palette.Oak), 0.95f)
            .Ball(0, 0.16f, 0.26f, 0.16f, Solid(Palette.Sand), 0.75f)
            .Ball(0, 0.31f, 0.42f, 0.055f, Solid(Palette.Ink), 0.8f)
            .Ball(-0.12f, 0.46f, 0.25f, 0.04f, Solid(Palette.Ink))
            .Ball(0.12f, 0.46f, 0.25f, 0.04f, Solid(Palette.Ink))
            .Bar(new(-0.2f, 0.66f, 0), new(-0.34f, 0.34f, 0.06f), 0.09f, Solid(Palette.Shade(Palette.Oak, -0.2f)), 0.7f)
            .Bar(new(0.2f, 0.66f, 0), new(0.34f, 0.34f, 0.06f), 0.09f, Solid(Palette.Shade(Palette.Oak, -0.2f)), 0.7f)
            .Turned(0, 0.06f, 0, Look.Iron, [(0.28f, 0), (0.28f, 0.09f)], 16),
        ["paint"] = m => m
            .Turned(0, 0, 0, Look.Stone, [(0.3f, 0), (0.36f, 0.2f), (0.3f, 0.2f)], 18, false)
            .Turned(0, 0.16f, 0, Solid(Palette.Crimson, 0.9f), [(0.32f, 0), (0, 0.02f)], 18)
            .Lean(26, 0, n =>
            {
                foreach (float x in (ReadOnlySpan<float>)[-0.1f, 0, 0.1f]) n.Bar(new(x, 0.2f, 0.05f), new(x * 1.6f, 0.8f, 0.05f), 0.035f, Solid(Palette.Royal, 0.6f), 0.5f);
            }, 0.04f, 0.06f, 0.05f),
    };

    /// <summary>
    /// Worked out at each use, so it does not depend on the order in which static fields of a class
    /// split over several files are set, which the language leaves open.
    /// </summary>
    static Coat Coal => Solid(Palette.Shade(Palette.Ink, 0.06f), 1.1f);
    static Coat StarSteel => Solid(Palette.Shade(Palette.Sky, 0.2f), 1.3f);

    /// <summary>What lies around a ruler's portrait, with four stones.</summary>
    static void HeadFrame(Model m, SKColor color)
    {
        const float Middle = 0.5f, Half = 0.36f, Inner = 0.27f;
        (float X, float Y)[] corners = [(-1, -1), (1, -1), (1, 1), (-1, 1)];
        for (var i = 0; i < corners.Length; i++)
        {
            // Corners are listed in order round the square, so neighbours share a side; another
            // order would draw diagonals. The remainder closes the loop: at i = 3 the bar runs
            // from corner 3 back to corner 0.
            var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
            m.Bar(new(from.X * Half, Middle + from.Y * Half, 0), new(to.X * Half, Middle + to.Y * Half, 0), 0.07f, Look.Gold);
            m.Bar(new(from.X * Inner, Middle + from.Y * Inner, 0.02f), new(to.X * Inner, Middle + to.Y * Inner, 0.02f), 0.04f, Solid(color, 0.9f));
        }
        // The stones stand at z 0.05, in front of both squares, and are lowered by 0.11, close to
        // their radius of 0.12, to sit about centred on the gold corners.
        foreach (var (x, y) in corners) m.Ball(x * Half, Middle + y * Half - 0.11f, 0.05f, 0.12f, Solid(color, 1.1f));
    }

    /// <summary>
    /// The joint is made upright and then tipped by 66 degrees. Its bone starts at -0.24 and is 0.3
    /// long, so it reaches 0.06 into the meat. After the tilt the meat lies up to the left and the
    /// bone points down to the right.
    /// </summary>
    static void Ham(Model m) => m.Turned(0, 0, 0, Look.Steel, [(0.46f, 0), (0.5f, 0.05f), (0.36f, 0.05f), (0, 0.04f)], 24)
        .Lean(66, 0, n => n
            .Turned(0, 0, 0, Solid(Palette.Shade(Palette.Brick, 0.05f), 0.9f), [(0.06f, 0), (0.2f, 0.14f), (0.26f, 0.34f), (0.2f, 0.52f), (0, 0.58f)], 18, false)
            .Column(0, -0.24f, 0, 0.05f, 0.3f, Solid(Palette.Cream))
            .Ball(-0.04f, -0.3f, 0, 0.07f, Solid(Palette.Cream))
            .Ball(0.05f, -0.3f, 0, 0.07f, Solid(Palette.Cream)), 0.22f, 0.28f, 0.02f)
        .Ball(0.3f, 0.03f, 0.2f, 0.09f, Look.LightLeaf, 0.6f).Ball(-0.3f, 0.03f, 0.24f, 0.09f, Look.LightLeaf, 0.6f).Ball(0.1f, 0.04f, 0.32f, 0.08f, Solid(Palette.Crimson, 0.8f));

    static void Lute(Model m) => m.Lean(32, 0, n =>
    {
        // Two overlapping discs make the body. A Lean of 90 turns their flat ends towards the
        // viewer, with the front at z -0.04 + 0.1 = 0.06; the sound hole, bridge and strings need
        // a greater z to be seen.
        n
            .Lean(0, 90, q => q.Turned(0, 0, 0, Look.Wood, [(0.3f, 0), (0.3f, 0.1f), (0, 0.1f)], 22), 0, 0.28f, -0.04f)
            .Lean(0, 90, q => q.Turned(0, 0, 0, Look.Wood, [(0.2f, 0), (0.2f, 0.1f), (0, 0.1f)], 20), 0, 0.5f, -0.04f);
        n
            .Lean(0, 90, q => q.Turned(0, 0, 0, Look.Hollow, [(0.09f, 0), (0, 0.005f)], 16), 0, 0.4f, 0.07f)
            .Box(0, 0.6f, 0.04f, 0.09f, 0.5f, 0.06f, Look.DarkWood)
            .Box(0, 1.06f, 0, 0.14f, 0.14f, 0.06f, Look.DarkWood)
            .Box(0, 0.14f, 0.07f, 0.18f, 0.03f, 0.03f, Look.DarkWood);
        foreach (float x in (ReadOnlySpan<float>)[-0.025f, 0, 0.025f]) n.Bar(new(x, 0.15f, 0.09f), new(x, 1.08f, 0.09f), 0.006f, Look.Gold, 1, 4);
    }, 0.3f, 0, 0, 0.92f);

    static void Target(Model m)
    {
        // The discs are stacked along y, and the quarter turn makes that stack point at the
        // viewer. Radii run 0.46, 0.34, 0.22 and 0.10, and each disc stands 0.02 nearer than the
        // one before; at equal depth the front faces would coincide and the smaller ones could be
        // lost.
        m.Lean(0, 90, n =>
        {
            float radius = 0.46f;
            for (int i = 0; i < 4; i++, radius -= 0.12f)
                n.Turned(0, i * 0.02f, 0, Solid(i % 2 == 0 ? Palette.Crimson : Palette.Cream), [(radius, 0), (radius, 0.05f), (0, 0.05f)], 26);
        }, 0, 0.5f, -0.1f);
        m
            .Bar(new(0.02f, 0.5f, 0.04f), new(0.42f, 0.82f, 0.5f), 0.025f, Look.Wood)
            .Flat(Look.White, new(0.34f, 0.76f, 0.42f), new(0.44f, 0.76f, 0.46f), new(0.54f, 0.92f, 0.56f), new(0.4f, 0.92f, 0.52f));
    }

    static void Drum(Model m)
    {
        m.Turned(0, 0.06f, 0, Solid(Palette.Royal), [(0.4f, 0), (0.4f, 0.46f)], 24).Turned(0, 0.5f, 0, Solid(Palette.Cream), [(0.4f, 0), (0, 0.01f)], 24);
        foreach (float y in (ReadOnlySpan<float>)[0.03f, 0.46f]) m.Turned(0, y, 0, Look.Gold, [(0.42f, 0), (0.43f, 0.08f), (0.38f, 0.08f)], 24);
        // Even cords climb from 0.1 to 0.46 and odd ones come down, so each starts where the last
        // ended. The count must stay even: cord 11 ends at 0.1, where cord 0 began. Radius 0.415
        // keeps the cords just outside the 0.4 body.
        for (int i = 0; i < 12; i++)
        {
            var (s0, c0) = MathF.SinCos(i * MathF.Tau / 12);
            var (s1, c1) = MathF.SinCos((i + 1) * MathF.Tau / 12);
            m.Bar(new(c0 * 0.415f, i % 2 == 0 ? 0.1f : 0.46f, s0 * 0.415f), new(c1 * 0.415f, i % 2 == 0 ? 0.46f : 0.1f, s1 * 0.415f), 0.014f, Look.White, 1, 5);
        }
        m.Bar(new(-0.1f, 0.56f, 0.1f), new(-0.42f, 0.94f, 0.2f), 0.03f, Look.Wood).Ball(-0.1f, 0.53f, 0.1f, 0.055f, Look.Wood)
            .Bar(new(0.12f, 0.56f, 0.1f), new(0.42f, 0.96f, 0.14f), 0.03f, Look.Wood).Ball(0.12f, 0.53f, 0.1f, 0.055f, Look.Wood);
    }

    static void Saw(Model m) => m.Lean(24, 0, n =>
    {
        n.Flat(Look.Steel, new(-0.46f, 0.34f, 0.02f), new(0.28f, 0.26f, 0.02f), new(0.28f, 0.6f, 0.02f), new(-0.46f, 0.48f, 0.02f));
        // Eleven teeth follow the blade's sloping lower edge: it drops 0.08 over 0.74, which is
        // about 0.0072 for each step of 0.067. Their tops start 0.005 above the edge to overlap
        // the blade, and the last one ends at x 0.277, just short of its 0.28 end.
        for (int i = 0; i < 11; i++)
            n.Flat(Look.Steel, new(-0.46f + i * 0.067f, 0.345f - i * 0.0072f, 0.02f),
                new(-0.43f + i * 0.067f, 0.28f - i * 0.0072f, 0.02f),
                new(-0.393f + i * 0.067f, 0.338f - i * 0.0072f, 0.02f));
        n.Box(0.38f, 0.24f, 0.02f, 0.24f, 0.4f, 0.1f, Look.Wood).Box(0.39f, 0.34f, 0.05f, 0.1f, 0.2f, 0.1f, Look.Hollow);
    }, 0.06f, 0.04f);

    /// <summary>
    /// Scatters fourteen balls round the axis at a height the caller picks. Each takes its angle,
    /// distance and size from the same dice in that order, so an added draw would change the grains
    /// after it.
    /// </summary>
    static void Grains(Model m, float y, SKColor color)
    {
        var dice = new Dice(9);
        for (int i = 0; i < 14; i++)
        {
            var (s, c) = MathF.SinCos(dice.Between(0, MathF.Tau));
            float away = dice.Between(0.04f, 0.3f);
            m.Ball(c * away, y - 0.02f, s * away, dice.Between(0.05f, 0.08f), Solid(color, 1.2f), 0.8f, 7);
        }
    }
}
