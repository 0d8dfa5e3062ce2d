/*
 * Builds the small pictures of the expedition map out of simple solids or flat paths and puts them
 * into a painting book under fixed names. Enter pairs each name with a size, a viewpoint and a
 * builder; a builder fills the Model or canvas it is handed and keeps nothing between calls.
 * Several builders serve more than one name, so a change to one shape shows in each picture that
 * uses it. Boss goes round the book and renders the dragon straight to an image.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What stands at the points of an expedition, each to be known by its outline, and the plates below.</summary>
internal static class MistPoints
{
    /// <summary>
    /// Width, height, then the foot: 88 is half of 176, and the foot at 134 leaves 56 units of the
    /// picture below it.
    /// </summary>
    private static readonly Shot Point = new(176, 190, new(88, 134)) { Line = 2 };
    private static readonly Shot Large = new(300, 280, new(150, 200)) { Line = 2 };
    /// <summary>
    /// The foot is the exact middle here, 75 of 150 and 55 of 110, as a plate lies flat around its
    /// point instead of rising from it.
    /// </summary>
    private static readonly Shot Plate = new(150, 110, new(75, 55)) { Line = 1.6f, Shadow = 0.35f };
    private static readonly Shot LargePlate = new(290, 200, new(145, 100)) { Line = 2, Shadow = 0.35f };

    /// <summary>
    /// The names are the keys of the pictures, so their spelling must stay as it is unless whoever
    /// asks for them changes too.
    /// </summary>
    public static void Enter(PaintingBook book)
    {
        // Full names are put together in the loop: "battle_elite" becomes mist_point_battle_elite,
        // so a search for the whole name does not lead here.
        foreach (var (name, build) in ((string, Action<Model>)[])
            [("battle_normal", Patrol), ("battle_elite", Elite), ("merchant", Merchant), ("supplystation", Station),
                ("random", Unknown), ("chest", m => Chest(m, false)), ("chest_reward", m => Chest(m, true)), ("flag", Flag)])
            book.Solid("mist_point_" + name, Point, build);
        book.Solid("mist_point_battle_boss", Large, Dragon);
        // Three states times two sizes give six plates, from mist_base_select to
        // mist_base_forbid_boss. Each turn has its own state and boss, so the lambda keeps the
        // right pair even if it runs later.
        foreach (var (state, boss) in from state in (string[])["select", "inactive", "forbid"] from boss in (bool[])[false, true] select (state, boss))
            book.Solid($"mist_base_{state}{(boss ? "_boss" : "")}", boss ? LargePlate : Plate, m => Stone(m, state, boss ? 1.9f : 1));
        // These sizes belong to the fixed coordinates inside the painters: Arrow reaches down to
        // 66 of 72, and Clash is centred on 64 of 128. Change both together.
        book.Flat("mist_arrow", 64, 72, Arrow);
        book.Flat("mist_clash", 128, 128, Clash);
        book.Flat("mist_wisp", 320, 200, Wisp);
        // The builders of the map points again, seen larger. The dragon is the biggest model, so
        // it has the smallest zoom, and its foot lies higher, at 212 instead of 226.
        foreach (var (name, build, near, foot) in ((string, Action<Model>, float, float)[])[
            ("potrait_Grim_Escort", Patrol, 1.9f, 226), ("potrait_Fey Knight", Elite, 1.75f, 226),
            ("mist_dragon", Dragon, 1.15f, 212)])
            book.Solid(name, new(340, 256, new(170, foot)) { View = View.From(45, 12), Zoom = near, Line = 3 }, build);
        book.Solid("mist_unknown", new(76, 92, new(38, 84)) { View = View.From(45, 8), Zoom = 0.6f, Shadow = 0 }, Unknown);
        // The side mirrors the trumpet: with 1 it leans about 43 degrees towards negative x, with
        // -1 as far towards positive x. The cloth changes sides with it and so stays on the under
        // side of the tube.
        foreach (var side in (int[])[-1, 1])
            book.Solid(side < 0 ? "mist_flower_l" : "mist_flower_r", new(170, 170, new(85, 126))
                { View = View.From(0, 6), Zoom = 1.1f, Shadow = 0, Line = 3 }, m => Trumpet(m, side));
        book.Flat("mist_btn_close", 54, 54, Cross);
        // Each part starts a little inside the one before, so no gap shows at the joints: the
        // handle ends at 0.3 and the guard starts at 0.28, the blade ends at 1.09 and the point
        // starts at 1.08.
        book.Solid("mist_blade", new(48, 150, new(24, 120)) { View = View.From(0, 8), Zoom = 1.3f, Shadow = 0 }, m => m
            .Bar(new(0, 0, 0), new(0, 0.3f, 0), 0.05f, Look.DarkWood)
            .Box(0, 0.28f, 0, 0.34f, 0.07f, 0.09f, Look.Gold)
            .Box(0, 0.34f, 0, 0.13f, 0.75f, 0.04f, Look.Steel, null, 0.8f)
            .Cone(0, 1.08f, 0, 0.055f, 0.14f, Look.Steel, 5));
    }

    /// <summary>
    /// Width, height, foot and zoom are those of the Large shot times about 1.27 (300 to 380, 200
    /// to 254), so the dragon keeps its place in the frame. Change them together. The line width is
    /// taken over unscaled, and the copy leaves Large as it is.
    /// </summary>
    internal static SKImage Boss(float density)
    {
        var model = new Model();
        Dragon(model);
        return Render.Draw(model, Large with { Wide = 380, High = 355, Foot = new(190, 254), Zoom = 1.27f }, density);
    }

    /// <summary>Gold runes where the player may go, moss where he can't yet, cracks where nobody goes any more.</summary>
    private static void Stone(Model m, string state, float size)
    {
        // A state with another name gets the dark colours of "forbid" but not its low height or
        // its cracks, because those compare the exact word.
        var (rim, top) = state switch
        {
            "select" => (Look.Gold, Look.PaleStone),
            "inactive" => (Look.Stone, Look.Stone.Tint(0.9f)),
            _ => (Look.DarkStone, Look.DarkStone.Tint(0.8f))
        };
        // A forbidden plate is a third as high as the others and looks sunk into the ground.
        var high = state == "forbid" ? 0.04f : 0.12f;
        // Pairs are radius and height. The top starts 0.02 below the rim and rises 0.01 to its
        // middle, so the rim stands proud; its radius of 0.7 passes under the rim's inner edge at
        // 0.68 and closes the gap.
        m.Turned(0, 0, 0, rim, [(0.84f * size, 0), (0.8f * size, high), (0.68f * size, high)], 10).Turned(0, high - 0.02f, 0, top, [(0.7f * size, 0), (0, 0.01f)], 10);
        // Eight places, 45 degrees apart. "select" fills them all, "inactive" takes 0, 3 and 6,
        // and "forbid" takes 1 and 5, which face each other.
        for (var i = 0; i < 8; i++)
        {
            // The circle has radius 0.55, inside the top. Moss is pushed out by 1.3 to about 0.72,
            // which sets it on the rim.
            var (s, c) = MathF.SinCos(i * MathF.Tau / 8 + 0.2f);
            var (x, z) = (c * 0.55f * size, s * 0.55f * size);
            if (state == "select") m.Ball(x, high - 0.015f, z, 0.05f * size, Look.Ember, 0.6f, 8);
            else if (state == "inactive" && i % 3 == 0) m.Ball(x * 1.3f, high - 0.05f, z * 1.3f, 0.13f * size, Look.Pine, 0.6f, 8);
            else if (state == "forbid" && i % 4 == 1) m.Bar(new(x, high, z), new(-z * 0.4f, high, x * 0.5f), 0.02f * size, Look.Hollow);
        }
    }

    /// <summary>
    /// Also the portrait potrait_Grim_Escort, so the group has to read well both small and close
    /// up.
    /// </summary>
    private static void Patrol(Model m)
    {
        var grey = new Dress(Palette.Slate, Headgear.Hood, Weapon.Spear) { Shield = Palette.Teal };
        m
            .Person(-0.22f, 0, 0.32f, grey, 55, 1.25f)
            .Person(0.34f, 0, -0.2f, grey with { Hand = Weapon.Axe }, 35, 1.25f)
            .Flag(-0.5f, 0, -0.5f, 1.5f, Look.Cloth(Palette.Slate), 0.5f, 0.34f);
    }

    private static void Elite(Model m)
    {
        // The leader's dress is the pattern: the two smaller guards copy it and change the weapon
        // and the shield, so armour, cape and helmet are set here for all three.
        var guard = new Dress(Palette.Crimson, Headgear.GreatHelm, Weapon.Halberd) { Armour = true, Cape = Palette.Crimson };
        m.Tent(-0.6f, 0, -0.6f, 1.25f, Look.Cloth(Palette.Crimson), 0);
        m
            .Person(0.2f, 0, 0.2f, guard, 45, 1.55f)
            .Person(0.75f, 0, -0.35f, guard with { Hand = Weapon.Sword, Shield = Palette.Gold }, 35, 1.15f)
            .Person(-0.35f, 0, 0.75f, guard with { Hand = Weapon.Sword, Shield = Palette.Gold }, 55, 1.15f);
    }

    private static void Merchant(Model m)
    {
        foreach (var (x, z) in ((float, float)[])[(0.5f, 0.5f), (-0.5f, 0.5f), (0.5f, -0.5f), (-0.5f, -0.5f)]) m.Column(x, 0, z, 0.045f, 0.95f, Look.Wood);
        // The counter is 0.34 high, and the goods below are placed at 0.34 to 0.36 to stand on it.
        // Move them along if the height changes.
        m.Box(0, 0, 0.2f, 1.05f, 0.34f, 0.45f, Look.Planks, Look.PaleWood);
        // Five stripes of 0.24 cover -0.6 to 0.6 and so overhang the posts at 0.5. They start at
        // 0.94, just under the post tops at 0.95. Even stripes are plum, which makes both outer
        // ones plum.
        for (var i = 0; i < 5; i++) m.Box(-0.48f + i * 0.24f, 0.94f, 0, 0.24f, 0.1f, 1.25f, Look.Cloth(i % 2 == 0 ? Palette.Plum : Palette.Cream));
        m.Bag(-0.3f, 0.34f, 0.2f, 1.1f).Ball(0.05f, 0.36f, 0.2f, 0.11f, Look.Solid(Palette.Sky, 1))
            .Ball(0.33f, 0.36f, 0.2f, 0.1f, Look.Solid(Palette.Rose, 1)).Barrel(0.78f, 0, 0.1f, 1.3f).Crate(-0.1f, 0, 0.75f, 0.26f, 20);
        m.Person(-0.02f, 0, -0.18f, new(Palette.Plum, Headgear.Pointed), 45, 1.15f).Box(0.5f, 0.66f, 0.62f, 0.13f, 0.17f, 0.13f, Look.Warm);
    }

    private static void Station(Model m)
    {
        m.Tent(-0.35f, 0, -0.35f, 1.35f, Look.Cloth(Palette.Meadow), 0).Campfire(0.42f, 0, 0.3f, 1.3f).Crate(-0.2f, 0, 0.72f, 0.28f, 15).Barrel(0.75f, 0, -0.3f, 1.3f);
        m.Flag(-0.8f, 0, 0.1f, 1.35f, Look.Cloth(Palette.Cream), 0.42f, 0.32f);
    }

    /// <summary>The sign of an unknown point: a question mark in a swirl of mist.</summary>
    private static void Unknown(Model m)
    {
        var (mist, sign) = (Look.Solid(Palette.Shade(Palette.Teal, 0.62f)), Look.Solid(Palette.Plum, 0.6f));
        // Five balls of mist, each sunk by 0.12 so that they rise out of the ground as one bank.
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[
            (0, 0, 0, 0.42f), (0.36f, 0, -0.2f, 0.3f), (-0.2f, 0, 0.36f, 0.3f), (-0.4f, 0.05f, -0.1f, 0.28f), (0, 0.05f, -0.42f, 0.28f)])
            m.Ball(x, y - 0.12f, z, size, mist, 0.85f, 14);
        // The sign is built flat, facing along z, and then turned by 45 degrees as a whole.
        m.At(0, 0.5f, 0, n =>
        {
            var last = new Vector3(-0.24f, 0.62f, 0);
            for (var i = 1; i <= 12; i++)
            {
                // The angle runs from the left (180 degrees) over the top to about -68 degrees,
                // which gives the hook. It ends near x 0.10, y 0.39, where the stem takes over.
                var (s, c) = MathF.SinCos(MathF.PI - i * 0.36f);
                var next = new Vector3(c * 0.25f, 0.62f + s * 0.25f, 0);
                // A ball's height is that of its underside, so taking off the radius of 0.075 puts
                // its middle on the joint, where it rounds the corner between two bars.
                n.Bar(last, next, 0.075f, sign).Ball(next.X, next.Y - 0.075f, 0, 0.075f, sign, 1, 10);
                last = next;
            }
            n.Bar(last, new(0, 0.24f, 0), 0.075f, sign).Ball(0, -0.02f, 0, 0.09f, sign, 1, 12);
        }, 45, 1.1f);
    }

    private static void Chest(Model m, bool open) => m.At(0, 0, 0, n =>
    {
        n.Box(0, 0, 0, 0.92f, 0.42f, 0.6f, Look.Planks, open ? Look.Gold : null);
        // The bands are 0.02 higher than the chest and stick out 0.02 in front and behind, so they
        // never share a face with the planks.
        foreach (var x in (ReadOnlySpan<float>)[-0.38f, 0, 0.38f]) n.Box(x, 0, 0, 0.1f, 0.44f, 0.64f, Look.Gold);
        if (!open)
        {
            // A tube stands upright until it is turned on its side, then runs from x 0.46 to
            // -0.46. Its axis lies at the top edge of the chest, so the lower half is hidden and
            // the upper half is the domed lid. The turn must come before the shift.
            n.At(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.46f, 0.42f, 0),
                lid => lid.Turned(0, 0, 0, Look.Planks, [(0.31f, 0), (0.31f, 0.92f)], 20, false));
            // Each ring runs from x + 0.1 back to x, for example -0.33 to -0.43, and so meets the
            // band on the chest centred at -0.38.
            foreach (var x in (ReadOnlySpan<float>)[-0.43f, -0.05f, 0.33f])
                n.At(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(x + 0.1f, 0.42f, 0),
                    band => band.Turned(0, 0, 0, Look.Gold, [(0.33f, 0), (0.33f, 0.1f)], 20, false));
            n.Box(0, 0.3f, 0.33f, 0.18f, 0.2f, 0.05f, Look.Gold).Ball(0, 0.36f, 0.36f, 0.04f, Look.Hollow, 1, 8);
            return;
        }
        // The lid's back edge lies at its origin, so it turns there like a hinge by about 66
        // degrees and is then moved to the back of the chest. Its front edge swings up to about
        // 0.91.
        n.At(Matrix4x4.CreateRotationX(-1.15f) * Matrix4x4.CreateTranslation(0, 0.36f, -0.3f),
            lid => lid.Box(0, 0, 0.3f, 0.92f, 0.16f, 0.6f, Look.Planks).Box(-0.38f, 0, 0.28f, 0.1f, 0.18f, 0.62f, Look.Gold).Box(0.38f, 0, 0.28f, 0.1f, 0.18f, 0.62f, Look.Gold));
        var dice = new Dice(3);
        // The spread keeps the coins inside the walls: 0.34 plus the radius of 0.085 is 0.425 of
        // 0.46 sideways, and 0.285 of 0.3 in depth. Every sixth one is a rose gem.
        for (var i = 0; i < 26; i++)
            n.Ball(dice.Between(-0.34f, 0.34f), 0.36f + 0.1f * dice.Next(), dice.Between(-0.2f, 0.2f), 0.085f, i % 6 == 0 ? Look.Solid(Palette.Rose, 1) : Look.Gold, 0.7f, 8);
        n.Ball(0, 0.44f, 0, 0.13f, Look.Ember, 1, 12);
    }, 45, 1.15f);

    private static void Flag(Model m) => m
        .Boulder(0, 0, 0, 0.2f)
        .Boulder(0.2f, 0, 0.1f, 0.13f)
        .Column(0, 0, 0, 0.045f, 1.6f, Look.Wood)
        .Ball(0, 1.58f, 0, 0.08f, Look.Gold)
        .Flag(0, 0.1f, 0, 1.5f, Look.Cloth(Palette.Royal), 0.72f, 0.48f);

    /// <summary>
    /// Serves the boss point, the portrait mist_dragon and Boss, each with its own frame, so wings
    /// or neck that grow must still fit all three.
    /// </summary>
    private static void Dragon(Model m)
    {
        var hide = Look.Solid(Palette.Crimson) with { Grain = Grain.Tiles, Size = 0.7f };
        var (belly, bone, skin) = (Look.Solid(Palette.Amber) with { Grain = Grain.Planks, Size = 0.5f },
            Look.Solid(Palette.Plaster), Look.Cloth(Palette.Shade(Palette.Crimson, -0.25f)));
        m.At(0, 0, 0, n =>
        {
            for (var i = 0; i < 40; i++)                                                   // gold under it
            {
                // Steps of 2.4 radians, about 137 degrees, while the radius grows, scatter the
                // coins without visible rows.
                var (s, c) = MathF.SinCos(i * 2.4f);
                n.Ball(c * (0.7f + i * 0.022f), -0.02f, 0.2f + s * (0.5f + i * 0.018f), 0.12f, i % 9 == 0 ? Look.Solid(Palette.Sky, 1) : Look.Gold, 0.6f, 7);
            }
            n.Ball(0, 0, -0.1f, 0.8f, hide, 0.95f, 22).Ball(0, 0.06f, 0.28f, 0.58f, belly, 1.1f, 18);
            // All x values are multiplied by s, which mirrors paw, claws and wing to the other
            // side.
            foreach (var s in (ReadOnlySpan<int>)[-1, 1])
            {
                n.Ball(0.66f * s, 0, 0.25f, 0.36f, hide, 1.1f, 14).Ball(0.68f * s, 0, 0.66f, 0.2f, hide, 0.6f, 12);
                for (var k = -1; k <= 1; k++) n.Bar(new(0.68f * s + 0.1f * k, 0.06f, 0.8f), new(0.7f * s + 0.13f * k, 0.02f, 0.96f), 0.045f, bone, 0.2f);
                Vector3 root = new(0.42f * s, 1.15f, -0.4f), tip = new(1.75f * s, 2.15f, -0.6f), mid = new(2.05f * s, 1.2f, -0.5f), low = new(1.35f * s, 0.55f, -0.45f);
                n
                    .Bar(root, tip, 0.09f, hide, 0.5f)
                    .Bar(tip, mid, 0.05f, bone, 0.4f)
                    .Bar(root, mid, 0.05f, hide, 0.6f)
                    .Bar(root, low, 0.05f, hide, 0.6f)
                    .Bar(tip, tip + new Vector3(0.06f * s, 0.25f, 0), 0.05f, bone, 0.2f);
                // A fan of three triangles from the root spans the wing. Each is entered in both
                // directions, so the skin has a face on either side; mirroring by s would turn a
                // single one round.
                foreach (var (a, b) in ((Vector3, Vector3)[])[(tip, mid), (mid, low), (low, new(0.5f * s, 0.7f, -0.45f))]) n.Flat(skin, root, a, b).Flat(skin, root, b, a);
            }
            var last = new Vector3(0, 1.1f, 0);
            for (var i = 1; i <= 7; i++)                                                    // the neck, bent like a swan's
            {
                var t = i / 7f;
                // The neck leans back at half height (z about -0.09) and comes forward to 0.55 at
                // the top, while its radius shrinks from about 0.29 to 0.2.
                var next = new Vector3(0.16f * MathF.Sin(t * 3), 1.1f + 0.95f * t, 0.1f - 0.3f * MathF.Sin(t * MathF.PI) + 0.45f * t * t);
                n
                    .Bar(last, next, 0.3f - 0.1f * t, hide, 0.95f, 14)
                    .Ball(next.X, next.Y - (0.28f - 0.1f * t), next.Z, 0.28f - 0.1f * t, hide, 1, 14)
                    .Cone(next.X, next.Y + 0.12f, next.Z - 0.2f, 0.06f, 0.2f, Look.Solid(Palette.Amber), 6);
                last = next;
            }
            // Needs the loop before it: last is now the upper end of the neck, and the head is set
            // a little below and in front of it.
            n.At(last.X, last.Y - 0.25f, last.Z + 0.08f, head => Things.Beast(head, Palette.Crimson), 0, 0.95f);
            var tail = new Vector3(-0.5f, 0.25f, -0.5f);
            for (var i = 1; i <= 9; i++)
            {
                // From 3.3 down to 0.9 radians, the tail sweeps from the back round the negative x
                // side to the front and thins from about 0.2 to 0.06.
                var (s, c) = MathF.SinCos(3.6f - i * 0.3f);
                var next = new Vector3(c * 1.2f, 0.16f, 0.2f - s * -1.1f);
                n.Bar(tail, next, 0.22f - 0.018f * i, hide, 0.9f, 10);
                tail = next;
            }
        }, 45, 0.95f);
    }

    /// <summary>The golden arrow that points down to where the expedition stands.</summary>
    private static void Arrow(SKCanvas c)
    {
        using var build = new SKPathBuilder();
        build.MoveTo(22, 6);
        foreach (var (x, y) in ((float, float)[])[(42, 6), (42, 34), (58, 34), (32, 66), (6, 34), (22, 34)]) build.LineTo(x, y);
        build.Close();
        using var shape = build.Detach();
        using var fill = SKShader.CreateLinearGradient(new(0, 6), new(0, 66), [new(0xff, 0xf2, 0xa8), new(0xff, 0xb8, 0x28)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fill, IsAntialias = true };
        using var line = new SKPaint { Color = new(0x5a, 0x2c, 0x10), Style = SKPaintStyle.Stroke, StrokeWidth = 5, StrokeJoin = SKStrokeJoin.Round, IsAntialias = true };
        // The outline goes first: the filling then covers its inner half, and 2.5 of its 5 units
        // remain around the arrow.
        c.DrawPath(shape, line);
        c.DrawPath(shape, paint);
    }

    /// <summary>A white burst behind crossing blades.</summary>
    private static void Clash(SKCanvas c)
    {
        using var build = new SKPathBuilder();
        for (var i = 0; i < 24; i++)
        {
            var (s, k) = MathF.SinCos(i * MathF.Tau / 24);
            // Even corners are rays, odd ones notches at 30. A cell of 0.5 gives a ray of 54;
            // uneven lengths keep the burst from looking like a cog.
            var far = i % 2 == 0 ? 60 - 12 * Noise.Cell(i, 4) : 30;
            if (i == 0) build.MoveTo(64 + k * far, 64 + s * far);
            else build.LineTo(64 + k * far, 64 + s * far);
        }
        build.Close();
        using var shape = build.Detach();
        using var fill = SKShader.CreateRadialGradient(new(64, 64), 60, [new(0xff, 0xff, 0xff), new(0xff, 0xe0, 0x80), new(0xff, 0x80, 0x20, 0x60)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fill, IsAntialias = true };
        c.DrawPath(shape, paint);
    }

    /// <summary>A shred of mist without edges.</summary>
    private static void Wisp(SKCanvas c)
    {
        var dice = new Dice(5);
        for (var i = 0; i < 14; i++)
        {
            // At most 75 around a middle between 80 and 125 stays within 5 and 200, so the mist is
            // not cut off above or below.
            var (x, y, size) = (dice.Between(70, 250), dice.Between(80, 125), dice.Between(40, 75));
            // Each circle fades to nothing at its own radius and is faint even in its middle (46
            // of 255); the thicker mist comes from overlaps.
            using var soft = SKShader.CreateRadialGradient(new(x, y), size, [new(255, 255, 255, 46), new(255, 255, 255, 0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = soft };
            c.DrawCircle(x, y, size, paint);
        }
    }

    /// <summary>A golden trumpet with a red cloth, for victories.</summary>
    private static void Trumpet(Model m, int side) => m.At(Matrix4x4.CreateRotationZ(side * 0.75f), n => n
        .Turned(0, 0, 0, Look.Gold, [(0.06f, 0), (0.07f, 0.7f), (0.14f, 0.95f), (0.34f, 1.2f), (0.3f, 1.2f)], 18, false)
        .Turned(0, -0.1f, 0, Look.Gold, [(0.09f, 0), (0.05f, 0.1f)], 14)
        .Box(side * -0.3f, 0.16f, 0, 0.5f, 0.46f, 0.03f, Look.Cloth(Palette.Crimson)).Box(side * -0.3f, 0.16f, 0.02f, 0.5f, 0.05f, 0.02f, Look.Gold));

    private static void Cross(SKCanvas c)
    {
        using var plate = new SKPaint { Color = new(0x9c, 0x2c, 0x22), IsAntialias = true };
        using var line = new SKPaint { Color = new(0xff, 0xe9, 0xb0), StrokeWidth = 6, StrokeCap = SKStrokeCap.Round, IsAntialias = true };
        using var rim = new SKPaint { Color = new(0xd0, 0x92, 0x2e), Style = SKPaintStyle.Stroke, StrokeWidth = 4, IsAntialias = true };
        // Plate, rim, then cross, each over the last. The rim reaches 23 + 2 = 25 of the 27 units
        // to the border.
        c.DrawCircle(27, 27, 23, plate);
        c.DrawCircle(27, 27, 23, rim);
        c.DrawLine(19, 19, 35, 35, line);
        c.DrawLine(35, 19, 19, 35, line);
    }
}
