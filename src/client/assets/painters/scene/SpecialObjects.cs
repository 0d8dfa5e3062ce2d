/*
 * Registers the city's single objects with the book and builds them. Models put together from
 * simple solids go to book.Solid with a Shot, while Claim and the blurred oval draw straight on a
 * flat canvas. The builders share no state: each adds to the Model it is handed, and a flag, a
 * size or a colour passed by the lambda in Enter makes the variants. The notice board and the
 * skull are built facing +z and then turned by 45 degrees, which brings that face towards the
 * viewer.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The single things of a city: notice board, outpost, monster gate, card cart, hero house, building sites, guards and water.</summary>
internal static class SpecialObjects
{
    static readonly Shot Plot = new(256, 256, new(128, 166));
    static readonly Shot Site = new(640, 640, new(320, 436)) { Zoom = 1.25f };

    public static void Enter(PaintingBook book)
    {
        book.Solid("NoticePad1", Plot, NoticeBoard);
        book.Solid("AvaOutPost", Plot, m => Outpost(m, false));
        book.Also("AvaOutPost_1", "AvaOutPost");
        book.Solid("AvaOutPost_2", Plot, m => Outpost(m, true));
        book.Solid("Monster", Plot, m => MonsterGate(m, false));
        book.Solid("Monster_open", Plot, m => MonsterGate(m, true));
        book.Solid("MonthCardChe", Plot, Cart);
        book.Flat("MonthCard", 72, 80, Claim, sprite: true);
        // A soft dark oval in the middle of the canvas. Its radii of 54 and 15 leave 26 units free
        // at the sides and 17 above and below, in which the blur fades out before the edge would
        // cut it.
        book.Flat("macheyinying", 160, 64,
            c =>
            {
                using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
                using var p = new SKPaint { Color = Palette.Ink.WithAlpha(110), MaskFilter = blur, IsAntialias = true };
                c.DrawOval(80, 32, 54, 15, p);
            },
            sprite: true);
        book.Solid("HeroHouse", Plot, HeroHouse);
        book.Solid("b_ani1_bg", Plot, m => BuildingSite(m, 2.3f, 1.15f));
        book.Solid("b_ani2_bg", Site, m => { BuildingSite(m, 3.6f, 1.7f); m.Tower(0.9f, 0.06f, -1.2f, 0.35f, 1.5f, Look.Stone, Look.PaleStone, null); });
        for (int v = 1; v <= 2; v++)
        {
            int variant = v;
            // At 64 units for one unit of the scene the picture spans 12 by 22, so from its middle
            // it reaches 11 up and down, enough for the guards at 5.2 and -10.4.
            book.Solid($"g{v}_c_1", new Shot(768, 1408, new(384, 704)) { View = View.City }, m => Guards(m, variant == 1 ? Palette.Royal : Palette.Crimson));
        }
    }

    static void NoticeBoard(Model m)
    {
        m.Turned(0, 0, 0, Look.Stone, [(0.75f, 0), (0.72f, 0.09f), (0, 0.09f)], 10);
        m.At(0, 0.06f, 0, n =>
        {
            foreach (float x in (ReadOnlySpan<float>)[-0.52f, 0.52f]) n.Box(x, 0, 0, 0.1f, 1.12f, 0.1f, Look.Wood);
            n
                .Box(0, 0.36f, 0.02f, 1.0f, 0.62f, 0.07f, Look.PaleWood)
                .Box(0, 0.3f, 0.03f, 1.08f, 0.08f, 0.1f, Look.Wood)
                .Gable(0, 1.05f, 0, 1.2f, 0.28f, 0.32f, Look.Tiles(Palette.Brick), Look.Planks, 0.05f, 0.05f);
            Note(n, -0.3f, 0.58f, 0.24f, 0.3f, Palette.Cream);
            Note(n, 0.02f, 0.5f, 0.27f, 0.36f, Palette.Parchment);
            Note(n, 0.32f, 0.62f, 0.22f, 0.26f, Palette.Cream);
            n.Ball(0.03f, 0.82f, 0.08f, 0.035f, Look.Solid(Palette.Crimson, 0.6f), 1, 8);
        }, 45);
        m.Bush(0.72f, 0.05f, -0.2f, 1.2f).Bush(-0.35f, 0.05f, 0.72f, 1).Barrel(0.55f, 0.08f, 0.25f, 0.8f);

        // The sheet starts at z 0.055, where the board's face ends, and the lines start at 0.075,
        // where the sheet ends, so no two faces share a plane. For a sheet 0.36 high at y 0.5 the
        // foot is at 0.392 and the lines are at 0.482, 0.554 and 0.626.
        static void Note(Model n, float x, float y, float wide, float high, SKColor color)
        {
            n.Box(x, y - high * 0.3f, 0.065f, wide, high, 0.02f, Look.Cloth(color));
            for (int i = 0; i < 3; i++) n.Box(x, y - high * 0.3f + high * (0.25f + i * 0.2f), 0.08f, wide * 0.7f, 0.018f, 0.01f, Look.Solid(Palette.Oak));
        }
    }

    /// <summary>A frontier camp; in war its gate stands open and its fires burn.</summary>
    static void Outpost(Model m, bool war)
    {
        m.Box(0, 0, 0, 2.3f, 0.05f, 2.3f, Look.Soil, Look.Earth);
        // The step gives eleven places, from -1.08 to 0.92; the next one, 1.12, lies past the
        // bound.
        for (float a = -1.08f; a <= 1.09f; a += 0.2f)
        {
            Post(a, -1.08f);
            Post(-1.08f, a);
            Post(1.08f, a);
            // Leaving out -0.28, -0.08, 0.12 and 0.32 opens the gateway on the +z side, between
            // the posts at -0.48 and 0.52. It is there in peace as well as in war.
            if (MathF.Abs(a) > 0.35f) Post(a, 1.08f);
        }
        // The pole ends at 0.03 + 0.44 = 0.47, where the point takes over with the same radius and
        // the same seven sides, so no step shows at the joint.
        void Post(float x, float z) => m.Column(x, 0.03f, z, 0.095f, 0.44f, Look.Planks, 1, 7).Turned(x, 0.47f, z, Look.PaleWood, [(0.095f, 0), (0, 0.15f)], 7);
        m
            .Box(-0.55f, 0.05f, -0.55f, 0.62f, 1.35f, 0.62f, Look.Stone, null, 0.9f)
            .Teeth(-0.55f, 1.4f, -0.55f, 0.66f, 0.66f, Look.Stone, 0.15f)
            .Flag(-0.55f, 1.4f, -0.55f, 0.75f, Look.Cloth(war ? Palette.Crimson : Palette.Royal), 0.5f, 0.3f);
        // War shows in the colour of the flag and of this tent, in a larger fire, and in the two
        // soldiers added after the early return; the sand tent stays as it is.
        m
            .Tent(0.5f, 0.05f, -0.45f, 0.75f, Look.Cloth(war ? Palette.Shade(Palette.Crimson, 0.15f) : Palette.Cream), 0)
            .Tent(-0.5f, 0.05f, 0.45f, 0.65f, Look.Cloth(Palette.Sand), 90);
        m.Campfire(0.35f, 0.05f, 0.4f, war ? 1.5f : 0.9f);
        if (!war) return;
        m.Person(0.65f, 0.05f, 0.75f, new(Palette.Crimson, Headgear.Helmet, Weapon.Spear) { Shield = Palette.Crimson }, 30, 0.85f)
            .Person(-0.1f, 0.05f, 0.85f, new(Palette.Crimson, Headgear.Helmet, Weapon.Sword) { Shield = Palette.Gold }, 10, 0.85f);
    }

    /// <summary>A skull of rock with a portal in its mouth; open, the portal glows.</summary>
    static void MonsterGate(Model m, bool open)
    {
        var rock = new Coat(Palette.Mix(Palette.Shade(Palette.Iron, 0.12f)), Grain.Rock);
        m.Turned(0, 0, 0, Look.DarkStone, [(1.05f, 0), (1.0f, 0.1f), (0, 0.1f)], 12);
        m.At(0, 0.08f, 0, n =>
        {
            foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            {
                n.Boulder(0.68f * s, 0.08f, -0.1f, 0.36f, rock).Boulder(0.55f * s, 0.65f, -0.12f, 0.34f, rock).Boulder(0.85f * s, 0, 0.25f, 0.2f, rock);
                // Horns
                Vector3 a = new(0.5f * s, 1.22f, -0.05f), b = new(0.88f * s, 1.45f, 0), c = new(0.85f * s, 1.85f, 0.05f);
                // The two bars of a horn meet in b. The first narrows to 0.13 * 0.75, about 0.1,
                // which is the width the second starts with before it runs out to a point.
                n.Bar(a, b, 0.13f, Look.Solid(Palette.Sand), 0.75f).Bar(b, c, 0.1f, Look.Solid(Palette.Plaster), 0.1f);
                n.Ball(0.25f * s, 1.08f, 0.3f, 0.095f, open ? Look.Fire : Look.Hollow, 1, 8);
            }
            n.Boulder(0, 0.95f, -0.12f, 0.5f, rock);
            n.Arch(0, 0, 0.12f, 0.72f, 0.95f, Look.DarkStone, open ? Look.Solid(Palette.Plum) : Look.DarkWood);
            if (open)
            {
                // Three arches, each smaller and 0.012 further forward than the last, so that the
                // brighter one shows inside the darker: they are 0.56, 0.39 and 0.22 wide and
                // 0.78, 0.58 and 0.38 high.
                for (int i = 0; i < 3; i++)
                    n.At(0, 0, 0.23f + i * 0.012f, q => q.Arch(0, 0.08f * i + 0.04f, -0.08f, 0.56f - i * 0.17f, 0.78f - i * 0.2f,
                        i switch { 0 => Look.Cloth(Palette.Rose) with { Grain = Grain.Glow }, 1 => Look.Fire, _ => Look.Ember },
                        i switch { 0 => Look.Cloth(Palette.Plum) with { Grain = Grain.Glow }, 1 => Look.Cloth(Palette.Rose) with { Grain = Grain.Glow }, _ => Look.Ember }));
            }
            else
            {
                foreach (float y in (ReadOnlySpan<float>)[0.2f, 0.55f]) n.Box(0, y, 0.22f, 0.78f, 0.07f, 0.04f, Look.Iron);
                n.Box(0, 0.36f, 0.24f, 0.15f, 0.17f, 0.05f, Look.Gold);
            }
            // The profile starts at the tip, 0.16 below the place, and widens upwards, so these
            // five cones hang down as teeth.
            for (int i = -2; i <= 2; i++) n.Turned(i * 0.15f, 0.8f, 0.26f, Look.Solid(Palette.Cream), [(0, -0.16f), (0.05f, 0)], 6);
        }, 45);
        // These stand outside the turned group. Swapping x and z mirrors a place across the line
        // towards the viewer, which puts one flame on either side of the mouth.
        m.Flame(0.95f, 0.1f, 0.1f, 0.8f).Flame(0.1f, 0.1f, 0.95f, 0.8f);
    }

    /// <summary>
    /// Wagon, horse and chest are laid out along x, with the horse in front, and then turned and
    /// enlarged as one, so their distances to each other hold.
    /// </summary>
    static void Cart(Model m) => m.At(0, 0, 0, n =>
    {
        CityBuildings.Wagon(n, Look.Cloth(Palette.Crimson));
        n.At(0.98f, 0, 0, h => CityBuildings.Horse(h, Look.Solid(Palette.Oak)), 0, 1.05f);
        n.Box(0.05f, 0.3f, 0.29f, 0.3f, 0.2f, 0.06f, Look.Gold).Ball(0.05f, 0.32f, 0.32f, 0.06f, Look.Solid(Palette.Sky, 1), 1, 8);
    }, -90, 1.15f);

    /// <summary>A card with a gem in a burst of light: something waits to be taken.</summary>
    static void Claim(SKCanvas c)
    {
        // The gradient reaches 0 at radius 34, which is also the radius of the circle, so the
        // light has no visible rim.
        using (var glow = SKShader.CreateRadialGradient(new(36, 42), 34, [Palette.Ember(200), Palette.Ember(0)], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = glow }) c.DrawCircle(36, 42, 34, paint);
        c.Save();
        // The tilt turns about the middle of the 72 by 80 canvas and holds for card and gem alike,
        // until Restore.
        c.RotateDegrees(-9, 36, 40);
        var card = Strokes.Round(17, 12, 38, 52, 5);
        c.Fill(card, Palette.Shade(Palette.Crimson, 0.25f), Palette.Crimson, Palette.Shade(Palette.Crimson, -0.3f));
        // Both strokes follow the same outline. The gold one is narrower by 1.6, which leaves 0.8
        // of ink showing on each side; in the other order the ink would cover the gold.
        c.Line(card, Palette.Ink, 4);
        c.Line(card, Palette.Gold, 2.4f);
        using var gem = Strokes.Path("M36 24 L46 33 L36 50 L26 33 Z");
        c.Fill(gem, Palette.Shade(Palette.Sky, 0.6f), Palette.Royal);
        c.Line(gem, Palette.Ink, 1.8f);
        c.Restore();
    }

    static void HeroHouse(Model m)
    {
        var k = new Look(5, Palette.Amber);
        CityBuildings.Plot(m, k);
        m.At(0, 0.06f, -0.2f, n => CityBuildings.House(n, k, 1.6f, 1.1f, 1.05f, 0.62f, true, Look.Tiles(Palette.Amber), 3));
        foreach (float x in (ReadOnlySpan<float>)[-0.85f, 0.85f]) m.Tower(x, 0.06f, 0.4f, 0.25f, 1.25f, Look.PaleStone, Look.Gold, Look.Tiles(Palette.Crimson), 0.65f);
        m.Banner(-0.28f, 0.92f, 0.36f, Look.Cloth(Palette.Crimson), 0.2f, 0.45f).Banner(0.28f, 0.92f, 0.36f, Look.Cloth(Palette.Crimson), 0.2f, 0.45f);
        // A golden hero on a plinth before the door.
        m.Turned(0.15f, 0.06f, 0.88f, Look.PaleStone, [(0.24f, 0), (0.2f, 0.05f), (0.18f, 0.2f), (0.22f, 0.24f), (0, 0.24f)], 10);
        // The figure starts at 0.3, the top of the plinth (0.06 + 0.24), so the two heights must
        // change together.
        m
            .Turned(0.15f, 0.3f, 0.88f, Look.Gold, [(0.1f, 0), (0.07f, 0.12f), (0.11f, 0.24f), (0.04f, 0.3f)], 10, false)
            .Ball(0.15f, 0.57f, 0.88f, 0.075f, Look.Gold, 1, 10)
            .Bar(new(0.02f, 0.42f, 0.92f), new(-0.06f, 0.8f, 0.94f), 0.02f, Look.Gold);
        m.Flag(0, 1.6f, -0.2f, 0.6f, Look.Cloth(Palette.Crimson));
    }

    /// <summary>Foundations with half a wall, scaffolds, a crane and people at work.</summary>
    static void BuildingSite(Model m, float size, float high)
    {
        // Walls, scaffold and crane are placed by half and high, so one plan serves both sites:
        // half is 0.782 for a size of 2.3 and 1.224 for 3.6. Poles, ropes and people keep their
        // own thickness and scale.
        float half = size * 0.34f;
        m.Box(0, 0, 0, size, 0.06f, size, Look.Soil, Look.Earth);
        m.Box(0, 0.05f, -half * 0.15f, half * 2, 0.2f, half * 2, Look.Stone, Look.Soil);
        // The walls start at 0.2, a little inside the footing that ends at 0.25, so no gap opens
        // under them. They stop at 0.75, 0.5 and 0.28 of the full height, which makes the house
        // look half built.
        m
            .Box(0, 0.2f, -half * 1.1f, half * 2, high * 0.75f, 0.14f, Look.Stone)
            .Box(-half, 0.2f, -half * 0.15f, 0.14f, high * 0.5f, half * 2, Look.Stone)
            .Box(half * 0.55f, 0.2f, half * 0.8f, half * 0.9f, high * 0.28f, 0.14f, Look.Stone);
        for (int i = 0; i <= 2; i++)
        for (int j = 0; j <= 1; j++)
            m.Column(-half * 1.05f + i * half * 1.05f, 0.06f, half * (0.9f + j * 0.32f), 0.03f, high * 1.05f, Look.Wood, 1, 6);
        // The decks lie at 1.06 half, midway between the pole rows at 0.9 and 1.22, and are 0.4
        // half deep, so they reach past both rows.
        foreach (float y in (ReadOnlySpan<float>)[0.42f, 0.85f]) m.Box(0, high * y, half * 1.06f, half * 2.3f, 0.045f, half * 0.4f, Look.PaleWood);
        m.Bar(new(-half * 1.05f, 0.1f, half * 1.24f), new(half * 1.05f, high, half * 1.24f), 0.022f, Look.Wood, 1, 5);
        m
            .Box(half * 1.25f, 0.06f, -half * 0.9f, 0.1f, high * 1.75f, 0.1f, Look.Wood)
            .Bar(new(half * 1.25f, high * 1.75f, -half * 0.9f), new(half * 0.2f, high * 1.95f, half * 0.1f), 0.04f, Look.Wood);
        // The rope hangs from just inside the tip of the crane's arm; if the arm moves, rope and
        // block have to follow.
        m
            .Bar(new(half * 0.25f, high * 1.93f, half * 0.05f), new(half * 0.25f, high * 1.25f, half * 0.05f), 0.013f, Look.Sack, 1, 4)
            .Box(half * 0.25f, high * 1.08f, half * 0.05f, 0.22f, 0.18f, 0.22f, Look.PaleStone);
        m
            .Pile(size * 0.38f, 0.06f, size * 0.2f, 3, 0.5f, 0.06f, 90)
            .Box(-size * 0.36f, 0.06f, size * 0.4f, 0.26f, 0.2f, 0.2f, Look.PaleStone)
            .Box(-size * 0.28f, 0.26f, size * 0.4f, 0.2f, 0.16f, 0.2f, Look.PaleStone);
        // The second worker stands on the upper deck: 0.85 of high is that deck's height from
        // above, and 0.04 lifts the feet to about its top.
        m
            .Person(0.15f, 0.06f, size * 0.42f, new(Palette.Amber, Headgear.Cap, Weapon.Hammer), 60, 0.8f)
            .Person(-half * 0.5f, high * 0.85f + 0.04f, half * 1.06f, new(Palette.Leaf, Headgear.Hair), 20, 0.72f);
    }

    /// <summary>Guards along the high street, and people on their way: the middle of the picture is the middle of the scene.</summary>
    static void Guards(Model m, SKColor color)
    {
        var guard = new Dress(color, Headgear.Helmet, Weapon.Halberd) { Shield = color };
        // Here z is the scene's y, up the picture, and not the model's z; Stand turns the one into
        // the other.
        foreach (float z in (ReadOnlySpan<float>)[5.2f, -10.4f]) foreach (float x in (ReadOnlySpan<float>)[-1.25f, 1.25f]) Stand(x, z, guard, 45);
        Stand(-0.35f, -3.2f, guard, -30);
        Stand(0.15f, -3.5f, guard with { Hand = Weapon.Spear }, -30);
        Stand(0.4f, 4.4f, new(Palette.Plum, Headgear.Hood), 120);
        Stand(-0.5f, -6.6f, new(Palette.Leaf, Headgear.Cap), 10);
        Stand(0.5f, -8.1f, new(Palette.Amber, Headgear.Hair) { Hair = Palette.Amber }, 80);
        Stand(-0.3f, 3.7f, new(Palette.Rose, Headgear.Hair) { Hair = Palette.Straw }, 30);

        // A place in the scene lies on the ground of the model where the slanted view shows it there.
        void Stand(float x, float y, Dress d, float turn)
        {
            // A step down the picture goes along +x and +z of the model, a step to the right along
            // +x and -z. Since the slanted view shortens the way down, y is divided by that
            // shortening first, then both are turned by 45 degrees. For x = 1.25 and y = 0 the
            // person stands at (0.88, 0, -0.88).
            float down = -y / MathF.Abs(View.City.Up.X * MathF.Sqrt(2)), s = 1 / MathF.Sqrt(2);
            m.Person((x + down) * s, 0, (down - x) * s, d, turn, 0.82f);
        }
    }
}
