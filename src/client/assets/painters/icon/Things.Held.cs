/*
 * Shapes arms, headwear, containers, papers, locks, flasks and flags by adding simple solids to
 * the Model passed in. The name table calls these methods, often inside a Lean or At that tilts,
 * moves or shrinks the result, and picks variants through a colour, a coat or a flag such as open
 * or shut. They build around x 0 with the ground near y 0 and the viewer on the +z side, so
 * details laid over a surface need a slightly greater z. ChestBox serves both chest fillings, and
 * Ring hands its Model back so that calls can go on in a chain.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

internal static partial class Things
{
    /// <summary>
    /// Stands upright with the foot of the grip at the origin, which is the point a Lean turns it
    /// about. The pommel hangs below, at -0.1, so callers lift the sword to keep it in the picture.
    /// </summary>
    static void Sword(Model m)
    {
        m.Column(0, 0, 0, 0.045f, 0.2f, Look.DarkWood, 1, 10).Ball(0, -0.1f, 0, 0.065f, Look.Gold, 1, 10).Box(0, 0.19f, 0, 0.36f, 0.07f, 0.09f, Look.Gold);
        m.Ball(-0.18f, 0.17f, 0, 0.055f, Look.Gold, 1, 8).Ball(0.18f, 0.17f, 0, 0.055f, Look.Gold, 1, 8);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            // The blade has two slopes that meet in a ridge along its middle.
            Vector3 a = new(0.085f * s, 0.26f, 0), b = new(0.07f * s, 0.84f, 0), tip = new(0, 0.99f, 0), foot = new(0, 0.26f, 0.035f), top = new(0, 0.86f, 0.03f);
            // The mirrored half needs its own point order: both lists then run anticlockwise seen
            // from the front. With one shared order, one half would run the other way round. The
            // two tints make the slopes differ, so the ridge can be seen.
            if (s > 0) m.Flat(Look.Steel.Tint(0.82f), foot, a, b, tip, top); else m.Flat(Look.Steel.Tint(1.1f), a, foot, top, tip, b);
        }
    }

    static void Shield(Model m, SKColor color)
    {
        Plate(0.06f, 1, Look.Gold);
        // The coloured plate is smaller and 0.03 nearer than the gold one, which leaves the gold
        // showing as a border.
        Plate(0.09f, 0.84f, Solid(color, 0.5f));
        m.Turned(0, 0.42f, 0.1f, Look.Gold, [(0, 0)], 3);
        m.Lean(0, 90, n => n.Turned(0, 0, 0, Look.Gold, [(0.13f, 0), (0.09f, 0.05f), (0, 0.07f)], 14, false), 0, 0.55f, 0.11f);

        void Plate(float near, float size, Coat coat)
        {
            const int steps = 9;
            // Holds 19 points: the lowest at 0, the right side upwards in 1 to 9 and the left side
            // downwards in 10 to 18. Filling from both ends keeps them in order round the rim, as
            // the fan needs.
            Span<Vector3> ring = stackalloc Vector3[steps * 2 + 1];
            // Shrinks about the point (0, 0.52) but takes the backward curve from the unscaled x,
            // so both plates bend by the same amount and keep their distance.
            Vector3 P(float x, float y) => new(x * size, 0.52f + (y - 0.52f) * size, near - x * x * 0.25f);
            ring[0] = P(0, 0);
            for (int i = 0; i < steps; i++)
            {
                // The half width grows from 0.19 at the first step to 0.42. Min stops the sine at
                // its peak once t passes 0.87; without it the shield would narrow again at the
                // top.
                float t = (i + 1f) / steps, x = 0.42f * MathF.Sqrt(MathF.Sin(MathF.Min(t * 1.15f, 1) * MathF.PI / 2)), y = t * 0.93f;
                ring[1 + i] = P(x, y);
                ring[ring.Length - 1 - i] = P(-x, y);
            }
            // The plate is made as a fan from its middle, so that it may bulge.
            var boss = P(0, 0.5f) + new Vector3(0, 0, 0.05f);
            for (int i = 0; i < ring.Length; i++) m.Flat(coat, boss, ring[i], ring[(i + 1) % ring.Length]);
        }
    }

    static void Bow(Model m)
    {
        Vector3 P(float a) => new(-0.25f + 0.42f * (1 - a * a), 0.5f + a * 0.48f, 0);
        // Ten bars follow a from -1 to 1 in steps of 0.2. Bars 4 and 5 cover -0.2 to 0.2, the
        // middle of the bow, and form the gold grip.
        for (int i = 0; i < 10; i++) m.Bar(P(-1 + i * 0.2f), P(-0.8f + i * 0.2f), 0.035f, i is 4 or 5 ? Look.Gold : Look.Wood, 1, 8);
        m.Bar(P(-1), P(1), 0.01f, Look.White, 1, 5);
        m.Bar(new(-0.42f, 0.5f, 0.04f), new(0.36f, 0.5f, 0.04f), 0.018f, Look.PaleWood, 1, 6).Lean(-90, 0, n => n.Cone(0, 0, 0, 0.06f, 0.14f, Look.Steel, 6), 0.34f, 0.5f, 0.04f);
        foreach (float y in (ReadOnlySpan<float>)[0.46f, 0.54f]) m.Bar(new(-0.42f, y, 0.04f), new(-0.28f, 0.5f, 0.04f), 0.025f, Solid(Palette.Crimson), 1, 5);
    }

    static void Helmet(Model m)
    {
        m.Turned(0, 0.08f, 0, Look.Steel, [(0.34f, 0), (0.36f, 0.3f), (0.3f, 0.56f), (0.12f, 0.72f), (0, 0.74f)], 20, false);
        m
            .Turned(0, 0.06f, 0, Look.Gold, [(0.36f, 0), (0.36f, 0.06f)], 20)
            .Box(0, 0.34f, 0.33f, 0.46f, 0.06f, 0.1f, Look.Hollow)
            .Box(0, 0.12f, 0.34f, 0.06f, 0.5f, 0.08f, Look.Gold);
        // The sine makes the crest rise and fall from front to back: y is 0.72 at i = 0, about
        // 0.77 at i = 3 and 0.73 at i = 5.
        for (int i = 0; i < 6; i++) m.Ball(0, 0.72f + 0.05f * MathF.Sin(i * 0.6f), 0.18f - i * 0.1f, 0.11f, Solid(Palette.Crimson) with { Grain = Grain.Leaves }, 1.2f, 10);
    }

    static void Crown(Model m)
    {
        m
            .Turned(0, 0.12f, 0, Solid(Palette.Crimson), [(0.36f, 0), (0.38f, 0.25f), (0.2f, 0.42f), (0, 0.44f)], 18, false)
            .Turned(0, 0.08f, 0, Look.Gold, [(0.4f, 0), (0.42f, 0.18f), (0.38f, 0.18f)], 20);
        for (int i = 0; i < 8; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 8 + 0.2f);
            m.Turned(c * 0.41f, 0.24f, s * 0.41f, Look.Gold, [(0.09f, 0), (0.035f, 0.22f), (0, 0.27f)], 7)
                .Ball(c * 0.42f, 0.46f, s * 0.42f, 0.05f, i % 2 == 0 ? Solid(Palette.Sky, 1) : Look.Gold, 1, 8);
            m.Ball(c * 0.42f, 0.13f, s * 0.42f, 0.04f, i % 2 == 0 ? Solid(Palette.Crimson, 1) : Solid(Palette.Teal, 1), 1, 8);
        }
    }

    static Model Ring(Model m, float radius, float y, Coat coat, float thick)
    {
        for (int i = 0; i < 20; i++)
        {
            var (s0, c0) = MathF.SinCos(i * MathF.Tau / 20);
            // The end lies 1.15 steps on instead of one, so each bar runs 2.7 degrees into the
            // next and covers the wedge that would open at the outer side of the joint.
            var (s1, c1) = MathF.SinCos((i + 1.15f) * MathF.Tau / 20);
            m.Bar(new(c0 * radius, y + s0 * radius, 0), new(c1 * radius, y + s1 * radius, 0), thick, coat, 1, 8);
        }
        return m;
    }

    static void Chest(Model m, bool open)
    {
        ChestBox(m, open);
        if (!open) return;
        var dice = new Dice(4);
        for (int i = 0; i < 22; i++)
            m.Lean(dice.Between(-40, 40), dice.Between(-40, 60),
                n => n.Turned(0, 0, 0, Look.Gold, [(0.09f, 0), (0.09f, 0.03f), (0, 0.03f)], 12), dice.Between(-0.34f, 0.34f),
                0.42f + 0.09f * dice.Next(), dice.Between(-0.2f, 0.22f));
        m
            .Turned(-0.12f, 0.46f, 0.1f, Solid(Palette.Crimson, 1.2f), [(0.05f, 0), (0.11f, 0.08f), (0.07f, 0.15f), (0, 0.17f)], 7)
            .Turned(0.2f, 0.45f, 0.02f, Solid(Palette.Sky, 1.2f), [(0.05f, 0), (0.11f, 0.08f), (0.07f, 0.15f), (0, 0.17f)], 7);
    }

    static void ChestBox(Model m, bool open)
    {
        m.Box(0, 0, 0, 0.92f, 0.42f, 0.6f, Look.Planks, open ? Look.Hollow : null);
        foreach (float x in (ReadOnlySpan<float>)[-0.4f, 0.4f]) m.Box(x, 0, 0, 0.1f, 0.44f, 0.64f, Look.Gold);
        m.Box(0, 0.36f, 0, 0.95f, 0.08f, 0.64f, Look.Gold, open ? Look.Hollow : null)
            .Box(0, 0.26f, 0.32f, 0.17f, 0.2f, 0.06f, Look.Gold).Box(0, 0.31f, 0.36f, 0.05f, 0.08f, 0.02f, Look.Hollow);
        // The lid is a full cylinder turned from the y axis onto x, so it spans -0.46 to 0.46 like
        // the box. Its bands start at 0.01 and 0.81 and are 0.1 wide, which centres them on x -0.4
        // and 0.4, over the bands of the box.
        void Lid(Model n) => n.At(Matrix4x4.CreateRotationZ(-MathF.PI / 2) * Matrix4x4.CreateTranslation(-0.46f, 0, 0), q =>
        {
            q.Turned(0, 0, 0, Look.Planks, [(0, 0), (0.3f, 0), (0.3f, 0.92f), (0, 0.92f)], 20);
            foreach (float y in (ReadOnlySpan<float>)[0.01f, 0.81f]) q.Turned(0, y, 0, Look.Gold, [(0, 0), (0.32f, 0), (0.32f, 0.1f), (0, 0.1f)], 20);
        });
        // Shut, the cylinder's axis lies at the top of the box and its lower half is hidden
        // inside. Open, it is raised by its radius of 0.3 and set back, so it clears the box.
        m.At(0, open ? 0.72f : 0.42f, open ? -0.42f : 0, Lid);
    }

    /// <summary>A heap of gems, the largest on top.</summary>
    static void GemChest(Model m)
    {
        ChestBox(m, true);
        foreach (var (x, y, z, side, size) in ((float, float, float, float, float)[])[
            (-0.3f, 0.36f, 0.02f, 24, 0.34f), (0.3f, 0.36f, 0.02f, -22, 0.34f), (-0.16f, 0.38f, 0.2f, -14, 0.3f), (0.17f, 0.38f, 0.2f, 16, 0.3f), (0, 0.46f, 0.04f, 0, 0.52f)])
            m.Lean(side, 12, n => Gem(n, Palette.Sky), x, y, z, size);
    }

    static void Scroll(Model m)
    {
        m.Lean(0, -10, n =>
        {
            n.Box(0, 0.16f, 0, 0.62f, 0.68f, 0.03f, Look.Cloth(Palette.Parchment));
            // The topmost line, i = 4, is shorter, and its shift of -0.08 gives it the same left
            // edge as the others: -0.08 - 0.15 = -0.23.
            for (int i = 0; i < 5; i++) n.Box(i == 4 ? -0.08f : 0, 0.34f + i * 0.1f, 0.02f, i == 4 ? 0.3f : 0.46f, 0.03f, 0.01f, Solid(Palette.Oak));
            foreach (float y in (ReadOnlySpan<float>)[0.12f, 0.86f])
                n
                    .Bar(new(-0.34f, y, 0.02f), new(0.34f, y, 0.02f), 0.085f, Look.Cloth(Palette.Parchment), 1, 14)
                    .Bar(new(-0.44f, y, 0.02f), new(0.44f, y, 0.02f), 0.04f, Look.Gold, 1, 10)
                    .Ball(-0.45f, y - 0.055f, 0.02f, 0.055f, Look.Gold, 1, 8)
                    .Ball(0.45f, y - 0.055f, 0.02f, 0.055f, Look.Gold, 1, 8);
            n.Lean(0, 90, q => q.Turned(0, 0, 0, Solid(Palette.Crimson, 0.5f), [(0.09f, 0), (0.08f, 0.03f), (0, 0.03f)], 12), 0.18f, 0.26f, 0.03f);
        });
    }

    static void Letter(Model m, bool open)
    {
        m.Lean(0, -12, n =>
        {
            if (open)
                n
                    .Box(0, 0.42f, -0.01f, 0.72f, 0.5f, 0.02f, Look.Cloth(Palette.Cream))
                    .Box(0, 0.75f, 0.01f, 0.5f, 0.03f, 0.01f, Solid(Palette.Oak))
                    .Box(0, 0.65f, 0.01f, 0.5f, 0.03f, 0.01f, Solid(Palette.Oak));
            n.Box(0, 0.12f, 0, 0.96f, 0.62f, 0.06f, Look.Cloth(Palette.Parchment));
            Vector3 P(float x, float y, float z) => new(x, y, z);
            n
                .Flat(Look.Cloth(Palette.Shade(Palette.Parchment, -0.14f)), P(-0.48f, 0.12f, 0.035f), P(0, 0.46f, 0.05f), P(-0.48f, 0.74f, 0.035f))
                .Flat(Look.Cloth(Palette.Shade(Palette.Parchment, -0.14f)), P(0.48f, 0.12f, 0.035f), P(0.48f, 0.74f, 0.035f), P(0, 0.46f, 0.05f));
            // The closed flap lies at z 0.045 to 0.075, in front of the side folds at 0.035 to
            // 0.05. The seal goes in front of that again and is drawn in both states.
            if (!open) n.Flat(Look.Cloth(Palette.Cream), P(-0.48f, 0.74f, 0.045f), P(0, 0.36f, 0.075f), P(0.48f, 0.74f, 0.045f));
            n.Lean(0, 90, q => q.Turned(0, 0, 0, Solid(Palette.Crimson, 0.6f), [(0.13f, 0), (0.12f, 0.04f), (0, 0.045f)], 14), 0, 0.38f, 0.06f);
        });
    }

    static void Book(Model m, SKColor color) => m.Lean(0, -14, n =>
    {
        n
            .Box(0, 0.04f, 0, 0.7f, 0.9f, 0.2f, Solid(color))
            .Box(0.04f, 0.07f, 0, 0.68f, 0.84f, 0.15f, Solid(Palette.Cream))
            .Box(-0.34f, 0.03f, 0, 0.06f, 0.92f, 0.22f, Solid(Palette.Shade(color, -0.2f)));
        foreach (var (x, y) in ((float, float)[])[(-0.26f, 0.06f), (0.27f, 0.06f), (-0.26f, 0.8f), (0.27f, 0.8f)]) n.Box(x, y, 0.09f, 0.14f, 0.12f, 0.04f, Look.Gold);
        n.Lean(0, 90, q => q.Turned(0, 0, 0, Look.Gold, [(0.16f, 0), (0.15f, 0.03f), (0.1f, 0.03f), (0, 0.06f)], 16), 0.02f, 0.5f, 0.1f);
    });

    static void Map(Model m)
    {
        for (int i = 0; i < 3; i++)
        {
            // The depth at one panel's right edge equals that at the next panel's left edge, 0 or
            // 0.1 by turns, so the folds meet without gaps.
            float x = -0.45f + i * 0.3f, near = i % 2 == 0 ? 0 : 0.1f, next = i % 2 == 0 ? 0.1f : 0;
            m.Flat(Look.Cloth(i == 1 ? Palette.Cream : Palette.Parchment), new(x, 0.1f, near), new(x + 0.3f, 0.1f, next), new(x + 0.3f, 0.86f, next), new(x, 0.86f, near));
        }
        for (int i = 0; i < 5; i++) m.Ball(-0.34f + i * 0.14f, 0.24f + 0.1f * i + (i % 2) * 0.06f, 0.09f, 0.025f, Solid(Palette.Crimson), 1, 6);
        // Both strokes are centred on y 0.01, so the plus sign becomes an even X when turned by 45
        // degrees.
        m.Lean(45, 0, n => n
            .Box(0, -0.09f, 0, 0.05f, 0.2f, 0.03f, Solid(Palette.Crimson))
            .Box(0, -0.015f, 0, 0.2f, 0.05f, 0.03f, Solid(Palette.Crimson)), 0.32f, 0.72f, 0.07f)
            .Ball(-0.2f, 0.55f, 0.05f, 0.09f, Look.LightLeaf, 0.8f, 8);
    }

    static void Horn(Model m, Coat body, Coat rings)
    {
        for (int i = 0; i < 8; i++)
        {
            Vector3 P(float t) => new(-0.42f + t * 0.8f, 0.25f + t * t * 0.55f, 0);
            m.Bar(P(i / 8f), P((i + 1) / 8f), 0.05f + i * 0.022f, i % 4 == 1 ? rings : body, 1.2f, 12);
        }
    }

    static void Hourglass(Model m, SKColor sand, Coat? plates = null, Coat? posts = null)
    {
        foreach (float y in (ReadOnlySpan<float>)[0, 0.88f]) m.Turned(0, y, 0, plates ?? Look.Gold, [(0.33f, 0), (0.35f, 0.05f), (0.33f, 0.1f), (0, 0.1f)], 18);
        // The extra 0.9 radians puts posts at about 52 and 142 degrees, on either side of the
        // front at 90, so none stands before the sand.
        for (int i = 0; i < 4; i++) { var (s, c) = MathF.SinCos(i * MathF.PI / 2 + 0.9f); m.Column(c * 0.29f, 0.08f, s * 0.29f, 0.028f, 0.82f, posts ?? Look.DarkWood, 1, 7); }
        m
            .Turned(0, 0.1f, 0, Solid(sand, 0.2f), [(0.22f, 0), (0.23f, 0.1f), (0.05f, 0.26f), (0.03f, 0.38f)], 16, false)
            .Turned(0, 0.5f, 0, Solid(sand, 0.2f), [(0.03f, 0), (0.14f, 0.1f), (0.19f, 0.17f), (0, 0.17f)], 16, false);
        m.Turned(0, 0.66f, 0, Solid(Palette.Shade(Palette.Sky, 0.4f), 1), [(0.2f, 0), (0.23f, 0.1f), (0.21f, 0.22f)], 16, false);
    }

    static void Lock(Model m, bool shut)
    {
        for (int i = 0; i < 10; i++)
        {
            var (s0, c0) = MathF.SinCos(i * MathF.PI / 10);
            var (s1, c1) = MathF.SinCos((i + 1) * MathF.PI / 10);
            float up = shut ? 0.6f : 0.74f;
            m.Bar(new(c0 * 0.22f, up + s0 * 0.24f, 0), new(c1 * 0.22f, up + s1 * 0.24f, 0), 0.055f, Look.Steel, 1, 8);
        }
        // The open lock keeps the left leg alone, lengthened from 0.2 to 0.34 to meet the bow
        // raised by 0.14. Both legs start at y 0.4, inside the body.
        foreach (float x in (ReadOnlySpan<float>)[-0.22f, 0.22f]) if (shut || x < 0) m.Column(x, 0.4f, 0, 0.055f, shut ? 0.2f : 0.34f, Look.Steel);
        m
            .Box(0, 0.04f, 0, 0.72f, 0.52f, 0.3f, Look.Gold)
            .Box(0, 0.02f, 0, 0.76f, 0.07f, 0.33f, Look.Iron)
            .Box(0, 0.5f, 0, 0.76f, 0.07f, 0.33f, Look.Iron)
            .Box(0, 0.18f, 0.155f, 0.07f, 0.2f, 0.02f, Look.Hollow)
            .Ball(0, 0.27f, 0.13f, 0.07f, Look.Hollow, 1, 8);
    }

    static void Gear(Model m, Coat metal) => m.Lean(0, 90, n =>
    {
        n.Turned(0, 0, 0, metal, [(0.36f, 0), (0.36f, 0.14f), (0.28f, 0.16f), (0.26f, 0.1f), (0.15f, 0.1f), (0.14f, 0.16f), (0.08f, 0.16f), (0.08f, 0.02f)], 24);
        // Each tooth is turned about the gear's own axis before the outer Lean faces it to the
        // viewer. Teeth reach in to 0.32, under the 0.36 rim, so they join it.
        for (int i = 0; i < 8; i++) n.At(0, 0, 0, q => q.Box(0.4f, 0, 0, 0.16f, 0.14f, 0.17f, metal), i * 45);
    }, 0, 0.5f, -0.05f);

    static void Potion(Model m, SKColor color)
        => m
            .Turned(0, 0, 0, Solid(color, 1.2f), [(0.2f, 0), (0.34f, 0.12f), (0.36f, 0.28f), (0.22f, 0.5f), (0.11f, 0.58f)], 20, false)
            .Turned(0, 0.57f, 0, Solid(Palette.Shade(Palette.Sky, 0.5f), 1), [(0.11f, 0), (0.1f, 0.18f), (0.14f, 0.2f), (0.14f, 0.25f)], 16)
            .Column(0, 0.8f, 0, 0.09f, 0.13f, Look.PaleWood)
            .Turned(0, 0.55f, 0, Look.Gold, [(0.135f, 0), (0.135f, 0.05f)], 16);

    static void Flag(Model m, SKColor color)
    {
        m.Column(-0.3f, 0, 0, 0.04f, 1, Look.Wood).Ball(-0.3f, 0.97f, 0, 0.06f, Look.Gold);
        for (int i = 0; i < 8; i++)
        {
            // Takes the wave from the edge number, so neighbouring strips share the same depth
            // where they meet; the swing never passes 0.05, the depth at which the badge starts.
            float W(int k) => MathF.Sin(k * 0.9f) * 0.05f;
            float x = -0.28f + i * 0.09f;
            m.Flat(Look.Cloth(color), new(x, 0.46f, W(i)), new(x + 0.09f, 0.46f, W(i + 1)), new(x + 0.09f, 0.94f, W(i + 1)), new(x, 0.94f, W(i)));
        }
        m.Lean(0, 90, n => n.Turned(0, 0, 0, Look.Gold, [(0.11f, 0), (0.1f, 0.02f), (0, 0.02f)], 12), 0.08f, 0.7f, 0.05f);
    }
}
