/*
 * Paints the pictures of the cave: the hall, the den, a foreground layer for the den, and the
 * small signs and buttons. Hall and Den only fill a model; Lit renders it, lays it over a noisy
 * rock wall and multiplies both by a light that fades away from the fire. Front goes its own way,
 * because it must stay transparent around its stones. Signs registers the flat pieces, and the
 * small symbol painters at the end draw onto a canvas that already holds their ground.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Below the old road: the hall from which stairs lead down, the den of the dragon, and the signs on its walls.</summary>
internal static class DungeonFamily
{
    private const float Wide = 640, High = 960;
    private static readonly SKColor Night = new(0x16, 0x10, 0x18), Dusk = new(0x5a, 0x40, 0x4c), Glow = new(0xff, 0x8a, 0x38);
    private static readonly Coat Wall = Look.Solid(new(0x7a, 0x62, 0x68)) with { Grain = Grain.Rock },
        Floor = Look.Solid(new(0x5c, 0x4a, 0x50)) with { Grain = Grain.Rock },
        Hewn = Look.Solid(new(0x8a, 0x72, 0x70)) with { Grain = Grain.Blocks };

    public static void Enter(PaintingBook book)
    {
        // The point is the centre of the firelight in pixels of the picture, not of the model. If
        // the stairs or the hoard move in the model, it has to be moved by hand.
        book.Add(new("pve_cave_hall", Wide, High, density => Lit(density, Hall, new(320, 330), 0.9f)) { Detail = 0.8f });
        book.Add(new("pve_cave_den", Wide, High, density => Lit(density, Den, new(320, 430), 1)) { Detail = 0.8f });
        book.Add(new("pve_cave_front", Wide, High, density => Front(density)) { Detail = 0.8f });
        Signs(book);
    }

    /// <summary>A place in the dark as a fire lights it.</summary>
    private static SKImage Lit(float density, Action<Model> build, Vector2 fire, float strength)
    {
        var model = new Model();
        build(model);
        // Front uses the same view and zoom. Change them together, or the stones in front will no
        // longer match the den in angle and scale.
        using var place = Render.Draw(model, new Shot(Wide, High, new(320, 700)) { View = View.From(0, 22), Zoom = 125 / View.Unit, Shadow = 0, Line = 1.2f }, density);
        using var back = Surfaces.Draw(Wide, High, density, p =>
        {
            // The noise runs faster in x than in y, so the shapes in the rock are drawn out from
            // top to bottom.
            float rock = Noise.Cloud(p.X * 0.013f, p.Y * 0.008f, 4, 31), crack = Noise.Cloud(p.X * 0.05f, p.Y * 0.022f, 3, 32);
            return Vector3.Lerp(Palette.Mix(Night), Palette.Mix(Dusk), Math.Clamp(rock * 1.3f - 0.2f, 0, 1)) * (0.75f + 0.5f * crack);
        });
        return Sheet.Draw(Wide, High, density, c =>
        {
            var all = SKRect.Create(0, 0, Wide, High);
            c.DrawImage(back, all, SKSamplingOptions.Default);
            c.DrawImage(place, all, SKSamplingOptions.Default);
            // Multiplied over the picture, this leaves colours near the fire almost as they are
            // and cuts red to a quarter at 620 pixels. Beyond that the last colour goes on, as in
            // the lower corners of the hall, about 707 away.
            using var shade = SKShader.CreateRadialGradient(new(fire.X, fire.Y), 620,
                [new(0xff, 0xf0, 0xd8), new(0xff, 0xc0, 0x90), new(0xa0, 0x58, 0x58), new(0x40, 0x28, 0x3c)], [0, 0.26f, 0.62f, 1],
                SKShaderTileMode.Clamp);
            using var light = new SKPaint { Shader = shade, BlendMode = SKBlendMode.Modulate };
            c.DrawRect(all, light);
            // Added after the shade, so that the shade doesn't dim it. strength must stay low
            // enough for 110 times it to fit in a byte.
            c.Glow(fire.X, fire.Y, 330, 330, Glow.WithAlpha((byte)(110 * strength)));
        });
    }

    /// <summary>
    /// Builds the stone frame that hall and den share. near pulls only the four side boulders
    /// towards the middle: at 0.94 the one at x -2.75 moves to -2.585. One dice serves the back row
    /// first and then the hanging stones, so another number of boulders would also change the
    /// lengths above.
    /// </summary>
    private static void Rocks(Model m, int seed, float near)
    {
        var dice = new Dice(seed);
        for (var i = 0; i < 15; i++)
        {
            // The row runs from x -3.3 to 3.28 and bends: z is -3.1 in the middle and about -2 at
            // the ends.
            var x = -3.3f + i * 0.47f;
            m.Boulder(x, 0, -3.1f + 0.1f * x * x, dice.Between(0.7f, 1.2f), Wall);
        }
        foreach (var (x, z, size) in ((float, float, float)[])[(-2.75f, 0.2f, 0.85f), (2.8f, 0.1f, 0.9f), (-2.65f, 1.7f, 0.66f), (2.75f, 1.8f, 0.7f)])
            m.Boulder(x * near, 0, z, size, Wall);
        for (var i = 0; i < 17; i++)
        {
            // The ninth stone, in the middle, gets nothing added and the outer ones up to 1.36, so
            // the ceiling opens over the centre.
            var (x, long_) = (-2.9f + i * 0.36f, dice.Between(0.6f, 1.3f) + 0.17f * MathF.Abs(i - 8));
            // The profile starts at the tip. Lifting it by 5.5 less its length puts the thick part
            // of each stone at 5.5, whatever its length, and the last 1.2 reach above that.
            m.Turned(x, 5.5f - long_, -2.5f + 0.3f * (i % 3), Wall, [(0, 0), (0.07f, long_ * 0.4f), (0.2f, long_), (0.32f, long_ + 1.2f)], 7);
        }
    }

    /// <summary>Pillars on both sides, and stairs that lead down into the light.</summary>
    private static void Hall(Model m)
    {
        m.Box(0, -0.05f, 3.2f, 9, 0.05f, 12, Floor, Floor);
        Rocks(m, 11, 1);
        // Nine slabs: with each step in z they grow 0.16 wider and lie 0.02 lower, from 2.1 wide
        // at the back to 3.38.
        for (var i = 0; i < 9; i++) m.Box(0, 0.02f * (9 - i), -1.6f + i * 0.3f, 2.1f + 0.16f * i, 0.1f, 0.3f, Hewn);
        // The glowing sheet behind the arch. It is a plain rectangle, so the wall pieces below
        // must hide its upper corners.
        m.Box(0, 0, -2.35f, 1.9f, 2.6f, 0.1f, Look.Solid(Glow, 1));
        for (var i = 0; i <= 12; i++)
        {
            // SinCos gives the sine first. The 13 stones go from the right foot of the arch over
            // the top at i = 6 to the left foot, all 1.02 from a centre at height 1.55.
            var (up, across) = MathF.SinCos(i * MathF.PI / 12);
            m.Box(1.02f * across, 1.55f + 1.02f * up, -2.1f, 0.34f, 0.34f, 0.6f, Hewn);
        }
        foreach (var s in (ReadOnlySpan<int>)[-1, 1])
        {
            // Blocks 0.31 high at steps of 0.33 leave a thin joint between them. The fifth ends at
            // 1.63, just above where the arch begins.
            for (var i = 0; i < 5; i++) m.Box(1.02f * s, i * 0.33f, -2.1f, 0.36f, 0.31f, 0.6f, Hewn);
            m.Box(1.25f * s, 2.5f, -2.36f, 1.2f, 1.1f, 0.2f, Wall);        // only the arch is open
        }
        foreach (var s in (ReadOnlySpan<int>)[-1, 1])
            for (var i = 0; i < 3; i++)
            {
                // Each pair stands 0.42 farther out than the one behind it, which keeps the view
                // to the stairs open.
                float x = (1.5f + i * 0.42f) * s, z = -1.9f + i * 1.7f;
                m.Box(x, 0, z, 0.62f, 0.2f, 0.62f, Hewn).Column(x, 0.2f, z, 0.23f, 3.4f, Hewn, 1, 12).Box(x, 3.5f, z, 0.66f, 0.22f, 0.66f, Hewn);
                // The iron holder sits on the inner side: 0.36 from the axis less its own radius
                // of 0.13 gives 0.23, so it just touches the column. The flame starts 0.04 below
                // its rim.
                m.Turned(x - 0.36f * s, 1.5f, z + 0.1f, Look.Iron, [(0.03f, 0), (0.1f, 0.16f), (0.13f, 0.2f)], 8).Flame(x - 0.36f * s, 1.66f, z + 0.1f, 1.5f);
            }
    }

    /// <summary>Gold, bones, and warm cracks in the ground.</summary>
    private static void Den(Model m)
    {
        m.Box(0, -0.05f, 3.2f, 9, 0.05f, 12, Floor, Floor);
        Rocks(m, 17, 0.94f);
        var dice = new Dice(4);
        for (var i = 0; i < 150; i++)
        {
            // The height of a coin follows x alone: 0.44 in the middle, falling to -0.06 from
            // about 2.45 outwards, where Max stops it from sinking further.
            var (x, z) = (dice.Between(-2.6f, 2.6f), dice.Between(-1.7f, 0.6f));
            m.Ball(x, 0.5f * MathF.Max(0, 1 - x * x / 6) - 0.06f, z, 0.11f, i % 11 == 0 ? Look.Solid(Palette.Rose, 1) : Look.Gold, 0.5f, 7);
        }
        // The solid heap under the loose coins. It rises from -0.4 to 0.5, the same peak that the
        // coins follow, so no gap shows between them.
        m.Turned(0, -0.4f, -0.6f, Look.Gold, [(2.4f, 0), (1.8f, 0.5f), (0.9f, 0.8f), (0, 0.9f)], 30);
    }

    /// <summary>What lies in the den between the dragon and us.</summary>
    private static SKImage Front(float density)
    {
        var model = new Model();
        var dice = new Dice(9);
        for (var i = 0; i < 15; i++)
        {
            var x = -2.9f + i * 0.42f;
            // The stones are sunk by 0.3 and grow a little towards the sides, which leaves the
            // middle lower.
            model.Boulder(x, -0.3f, 0.1f * MathF.Sin(i * 2.2f), dice.Between(0.42f, 0.66f) + 0.05f * MathF.Abs(x), Wall);
        }
        for (var i = 0; i < 60; i++)
            model.Ball(dice.Between(-2.2f, 2.2f), 0.18f + dice.Between(0, 0.16f), dice.Between(0.2f, 0.8f), 0.1f, i % 9 == 0 ? Look.Solid(Palette.Sky, 1) : Look.Gold, 0.5f, 7);
        using var place = Render.Draw(model, new Shot(Wide, High, new(320, 690)) { View = View.From(0, 22), Zoom = 125 / View.Unit, Shadow = 0, Line = 1.4f }, density);
        return Sheet.Draw(Wide, High, density, c =>
        {
            var all = SKRect.Create(0, 0, Wide, High);
            // Modulate multiplies alpha too, so empty parts of the layer stay empty and only the
            // stones take the light.
            c.SaveLayer();
            c.DrawImage(place, all, SKSamplingOptions.Default);
            using var shade = SKShader.CreateLinearGradient(new(0, 560), new(0, 760), [new(0xff, 0xc8, 0x98), new(0x50, 0x38, 0x48)], SKShaderTileMode.Clamp);
            using var light = new SKPaint { Shader = shade, BlendMode = SKBlendMode.Modulate };
            c.DrawRect(all, light);
            c.Restore();
            // Drawn after the layer is closed, so this darkness also fills the empty space between
            // and below the stones: nothing at y 660, nearly solid from 800 down.
            using var below = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, 660), new(0, 800), [Night.WithAlpha(0), Night.WithAlpha(235)], SKShaderTileMode.Clamp) };
            c.DrawRect(0, 660, Wide, 300, below);
        });
    }

    private static void Signs(PaintingBook book)
    {
        book.Flat("black-Gradual-change", 16, 64, c =>
        {
            using var shade = SKShader.CreateLinearGradient(new(0, 0), new(0, 64), [Night.WithAlpha(0), Night.WithAlpha(230)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shade };
            c.DrawRect(0, 0, 16, 64, paint);
        });
        // Corners of rough stone: the first lies at the upper left.
        for (var i = 0; i < 4; i++)
        {
            // Kept in locals of the loop body because the painter captures them; i itself is one
            // variable for the whole loop, and a painter that ran later would see its last value.
            // i = 2 gives right false and low true: the lower left corner.
            var (right, low) = (i % 2 == 1, i > 1);
            book.Flat("pve-cave-bg" + (i + 1), 160, 120, c =>
            {
                // Mirrors about the centre of the 160 by 120 picture, so one outline serves all
                // four corners.
                c.Scale(right ? -1 : 1, low ? -1 : 1, 80, 60);
                using var rock = Strokes.Path("M0 0 L160 0 L152 12 L128 16 L112 30 L84 26 L70 44 L46 42 L40 66 L20 70 L18 96 L0 120 Z");
                c.Fill(rock, new(0x4c, 0x3a, 0x42), Night);
                c.Line(rock, Palette.Ink, 3);
                using var light = Strokes.Path("M150 10 L126 13 L110 26 L82 22 L67 40 L43 38 L37 62 L17 66 L14 92");
                c.Line(light, new(0xc8, 0x8a, 0x70, 150), 2);
            });
        }
        book.Flat("pve-cave-Hexagon-bg", 480, 120, c =>
        {
            using var plate = Strokes.Path("M30 6 L450 6 L474 60 L450 114 L30 114 L6 60 Z");
            // The ink goes down before the fill, which covers its inner half. The gold line then
            // hides 1.5 of the 4 pixels left outside.
            c.Line(plate, Palette.Ink, 8);
            c.Fill(plate, new(0x8a, 0x60, 0x48), new(0x4a, 0x2e, 0x2c));
            c.Line(plate, Palette.Shade(Palette.Gold, -0.1f), 3);
            using var inner = Strokes.Path("M36 16 L444 16 L463 60 L444 104 L36 104 L17 60 Z");
            c.Line(inner, Palette.Ink.WithAlpha(110), 2);
        }, new(48, 40, 48, 40));
        book.Flat("pve-cave-Attackui", 130, 130, c =>
        {
            // Three discs make a ring: gold shows from 48 to 58, with ink around and inside it.
            c.Dot(65, 65, 62, Palette.Ink);
            c.Orb(65, 65, 58, Palette.Gold);
            c.Dot(65, 65, 48, Palette.Ink);
        });
        foreach (var (name, ground, sign) in ((string, SKColor, Action<SKCanvas>)[])
        [
            ("pve-cave-Attackui1", Palette.Crimson, Swords), ("pve-cave-Attackui3", Palette.Leaf, Check),
            ("button-cave-Retry", Palette.Amber, Again), ("pve-cave-Attackui2", Palette.Slate, Lock),
        ])
            book.Flat(name, 96, 96, c =>
            {
                c.Orb(48, 48, 46, ground);
                sign(c);
            }, sprite: true);
        // A light that flickers over the sign which calls a head back.
        book.Flat("icon-cave-retry", 96, 96, c =>
        {
            c.Glow(48, 48, 48, 48, Palette.Gold.WithAlpha(230));
            Again(c);
        }, sprite: true);
        // Go by the colours here, not by the names: Scroll-point-blue is a Crimson dot.
        foreach (var (name, color, light) in ((string, SKColor, bool)[])
            [("Scroll-point-normal", Palette.Leaf, false), ("Scroll-point-blue", Palette.Crimson, false),
                ("Scroll-point-grey", Palette.Iron, false), ("Scroll-point-Select", Palette.Gold, true)])
            book.Flat(name, 40, 40, c =>
            {
                // The chosen point is only a glow and a ring. The ring's inner edge is at 13.5,
                // outside the 12.5 of a dot, so it can lie around one.
                if (light)
                {
                    c.Glow(20, 20, 20, 20, Palette.Gold.WithAlpha(220));
                    using var ring = Strokes.Pen(Palette.Gold, 3);
                    c.DrawCircle(20, 20, 15, ring);
                    return;
                }
                c.Dot(20, 20, 12.5f, Palette.Ink);
                c.Orb(20, 20, 10.5f, color);
            }, sprite: true);
    }

    /// <summary>
    /// Draws one sword, from its point at the upper left to its grip at the lower right, across the
    /// middle of the sign. The 48 is half of the sign's 96, so it has to change with that size.
    /// </summary>
    private static void Swords(SKCanvas c) => c.Both(s =>
    {
        using var blade = Strokes.Path("M20 14 L30 16 L66 60 L60 66 L22 24 Z");
        s.Plump(blade, Palette.Steel, 5, 2.4f);
        using var guard = Strokes.Path("M54 72 L72 54 L76 58 L58 76 Z");
        s.Plump(guard, Palette.Gold, 3, 2);
        using var grip = Strokes.Path("M66 68 L70 64 L82 76 L78 80 Z");
        s.Plump(grip, Palette.Oak, 3, 2);
    }, 48);

    private static void Check(SKCanvas c)
    {
        // Ink at 18 under cream at 11 leaves an outline of 3.5 on each side; the other symbols are
        // built the same way.
        using var mark = Strokes.Path("M24 50 L42 68 L74 30");
        c.Line(mark, Palette.Ink, 18);
        c.Line(mark, Palette.Cream, 11);
    }

    private static void Again(SKCanvas c)
    {
        // The large-arc flag sends the curve the long way round and leaves a gap on the right. The
        // arrowhead sits at the start of the path, and is painted last to cover the round end of
        // the line.
        using var round = Strokes.Path("M70 36 A26 26 0 1 0 74 54");
        c.Line(round, Palette.Ink, 16);
        c.Line(round, Palette.Cream, 9);
        using var tip = Strokes.Path("M54 38 L80 42 L78 16 Z");
        c.Line(tip, Palette.Ink, 5);
        c.Fill(tip, Palette.Cream);
    }

    private static void Lock(SKCanvas c)
    {
        // The bow reaches down to y 48 while the box starts at 46, so the box, painted after it,
        // hides the open ends.
        using var bow = Strokes.Path("M34 48 L34 36 A14 14 0 0 1 62 36 L62 48");
        c.Line(bow, Palette.Ink, 12);
        c.Line(bow, Palette.Steel, 7);
        var box = Strokes.Round(26, 46, 44, 30, 5);
        c.Line(box, Palette.Ink, 5);
        c.Fill(box, Palette.Gold, Palette.Amber);
        c.Dot(48, 59, 5, Palette.Ink);
    }
}
