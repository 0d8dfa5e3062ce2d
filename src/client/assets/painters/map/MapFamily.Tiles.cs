/*
 * Holds the builders for the lands, camps, caves and war tiles of the map. Each adds its shapes to
 * the Model it is given, around the origin and with the ground at height 0, and returns nothing;
 * callers choose the shot, or place the result smaller inside another model. A rank scales counts
 * or sizes and opens further parts by thresholds, so the parts build up from rank to rank. Where
 * places are scattered, they come from a fixed angle step or from Dice with a seed set in the
 * code, so the order of the draws decides the layout. War is the only method here that enters
 * pictures in the book.
 */
using SkiaSharp;

namespace Highmarch.Client;

internal static partial class MapFamily
{
    static void Bog(Model m)
    {
        // The bog has no rank: its three pools, dead tree and reeds are fixed.
        var dark = new Coat(Palette.Mix(new(0x4c, 0x66, 0x4a)), Grain.Water, 1, 0.4f);
        // Each pool is a soil bank from 1.12 r down to r, with water of radius r laid at the
        // bank's upper edge, 0.03, so no gap shows between them.
        foreach (var (x, z, r) in ((float, float, float)[])[(-0.3f, -0.2f, 0.62f), (0.55f, 0.35f, 0.45f), (-0.5f, 0.75f, 0.34f)])
            m.Turned(x, 0, z, Look.Soil.Tint(0.8f), [(r * 1.12f, 0), (r, 0.03f)], 14).Turned(x, 0.03f, z, dark, [(r, 0), (0, 0.005f)], 14);
        // The branches start on the trunk's own line: at height 0.4 the trunk has come to about x
        // = 0.72, z = -0.57. Move the trunk and both starting points must follow.
        m
            .Bar(new(0.75f, 0, -0.6f), new(0.7f, 0.7f, -0.55f), 0.07f, Look.DarkWood, 0.4f)
            .Bar(new(0.72f, 0.4f, -0.57f), new(0.95f, 0.66f, -0.5f), 0.035f, Look.DarkWood, 0.3f)
            .Bar(new(0.72f, 0.5f, -0.57f), new(0.5f, 0.78f, -0.65f), 0.03f, Look.DarkWood, 0.3f);
        // The feet lie on an oval of 0.75 by 0.85. Each reed leans slightly outward along x and
        // 0.03 more to one side, and is 0.26, 0.36 or 0.46 high.
        for (int i = 0; i < 14; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            m.Bar(new(c * 0.75f, 0, s * 0.85f), new(c * 0.77f + 0.03f, 0.26f + 0.1f * (i % 3), s * 0.85f), 0.013f, Look.LightLeaf, 0.6f, 4);
        }
        m.Boulder(-1.0f, 0, 0.1f, 0.13f).Bush(0.1f, 0, -0.95f, 1.2f, Look.Leaf);
    }

    static void Grassland(Model m, int rank)
    {
        // Three to five rows; at rank 3 the last lies at z = 0.49, clear of the fence at 0.95.
        for (int i = 0; i < 2 + rank; i++) FieldBuildings.Corn(m, -0.95f, 0.45f, -0.55f + i * 0.26f, 0.22f);
        m.Tree(0.95f, 0, -0.7f, 1.35f).Ball(0.85f, -0.02f, 0.35f, 0.2f, Look.Hay, 0.85f).Ball(0.55f, -0.02f, 0.85f, 0.17f, Look.Hay, 0.85f);
        if (rank >= 2) m.At(-0.85f, 0, -0.95f, n => CityBuildings.House(n, new(2, Palette.Brick), 0.62f, 0.48f, 0.4f, 0.34f, true, null, 1), 0);
        if (rank >= 3) m.Fence(-1, 0.95f, 0.4f, 0.95f).Person(0.75f, 0, 0.0f, new(Palette.Royal, Headgear.Pointed), 30, 0.7f);
    }

    static void Lake(Model m, int rank)
    {
        var water = new Coat(Palette.Mix(Palette.Sky), Grain.Water, 1, 0.5f);
        // The water's radius is 1.04, 1.13 or 1.22. Lilies, jetty and the shore boulder are placed
        // by r and move with it, but the tree is fixed 1.34 from the middle, which is just the
        // outer edge of the bank at rank 3 (1.22 * 1.1).
        float r = 0.95f + 0.09f * rank;
        // The water lies at 0.04, a little under the bank's upper edge at 0.045, so the bank holds
        // it in.
        m.Turned(0, 0, 0, Look.Earth, [(r * 1.1f, 0), (r, 0.045f)], 24, false).Turned(0, 0.04f, 0, water, [(r, 0), (0, 0.005f)], 24);
        // Four to six leaves on a ring at 0.62 r; those with an even number carry a flower.
        for (int i = 0; i < 3 + rank; i++)
        {
            var (s, c) = MathF.SinCos(i * 1.9f + 0.5f);
            m.Turned(c * r * 0.62f, 0.05f, s * r * 0.62f, Look.Leaf, [(0.1f, 0), (0, 0.01f)], 8);
            if (i % 2 == 0) m.Ball(c * r * 0.62f, 0.04f, s * r * 0.62f, 0.04f, Look.Solid(Palette.Rose), 1, 6);
        }
        m.Boulder(r * 0.9f, 0, -0.35f, 0.15f).Tree(-0.95f, 0, -0.95f, 1.2f).Bush(0.9f, 0, 0.85f, 1.1f);
        if (rank >= 2) m.Box(-0.1f, 0.08f, r * 0.85f, 0.24f, 0.04f, 0.7f, Look.Planks);
        if (rank >= 3)
            m.At(0.35f, 0.05f, 0.1f, n => n
                .Box(0, 0, 0, 0.42f, 0.1f, 0.18f, Look.Planks, Look.Hollow, 1.2f)
                .Column(0, 0.05f, 0, 0.015f, 0.42f, Look.Wood)
                .Flat(Look.White, new(0.01f, 0.14f, 0), new(0.22f, 0.14f, 0.03f), new(0.01f, 0.45f, 0)), 30);
    }

    static void Woods(Model m, int rank)
    {
        // The seed depends on the rank alone. Each tree draws one number, whichever kind it is, so
        // an extra draw would change the size of all the trees after it.
        var dice = new Dice(rank + 7);
        int count = 5 + rank * 4;
        for (int i = 0; i < count; i++)
        {
            // The half step keeps the first tree off the exact middle and the last inside 1.12:
            // with 9 trees the radius runs from 0.26 to 1.09. The square root keeps the wood
            // equally dense from middle to edge.
            float a = i * 2.4f, r = 1.12f * MathF.Sqrt((i + 0.5f) / count), x = MathF.Cos(a) * r, z = MathF.Sin(a) * r;
            // Every third tree is a fir, and the rank shifts which: at rank 1 they are numbers 2,
            // 5 and 8.
            if ((i + rank) % 3 == 0) m.Fir(x, 0, z, dice.Between(1.2f, 1.6f)); else m.Tree(x, 0, z, dice.Between(1.1f, 1.45f), i % 2 == 0 ? Look.Leaf : Look.LightLeaf);
        }
        if (rank >= 2) m.Pile(1.0f, 0, 0.75f, 2, 0.45f, 0.07f, 30);
    }

    static void Hills(Model m, int rank)
    {
        // The radius shrinks slowly at first and fast near the top, which makes a round hill out
        // of four rings and a tip.
        foreach (var (x, z, r, h) in ((float, float, float, float)[])[(-0.35f, -0.4f, 0.85f, 0.62f), (0.55f, 0.1f, 0.68f, 0.45f), (-0.4f, 0.65f, 0.55f, 0.34f)])
            m.Turned(x, 0, z, Look.Grass.Tint(0.96f), [(r, 0), (r * 0.88f, h * 0.38f), (r * 0.55f, h * 0.8f), (r * 0.22f, h * 0.98f), (0, h)], 18, false);
        // The heights of tree, bush and boulders are set by hand to the slopes beneath: the tree
        // at 0.58 stands on the first hill, 0.62 high. If a hill changes, these must change too,
        // as must those of the higher ranks below.
        m.Tree(-0.35f, 0.58f, -0.45f, 1).Bush(0.5f, 0.4f, 0.1f, 1).Boulder(0.95f, 0, 0.75f, 0.14f).Boulder(0.15f, 0.02f, 0.85f, 0.1f);
        if (rank >= 2) m.Tree(0.75f, 0.3f, 0.35f, 0.9f, Look.LightLeaf).Boulder(0.35f, 0.08f, 0.75f, 0.2f);
        if (rank >= 3) m.At(-0.45f, 0.3f, 0.65f, n => n.Tower(0, 0, 0, 0.17f, 0.42f, Look.Stone, Look.Iron, null)).Fir(-0.9f, 0.1f, 0.3f, 1);
    }

    static void Mountain(Model m, int rank)
    {
        var rock = new Coat(Palette.Mix(Palette.Shade(Palette.Slate, 0.22f)), Grain.Rock);
        var snow = Look.Solid(Palette.Cream) with { Grain = Grain.Rock };
        // The rank raises the peaks but leaves their feet alone, so the mountain gets steeper: the
        // first peak is 1.35, 1.55 or 1.75 high on the same radius of 0.85.
        foreach (var (x, z, r, h) in ((float, float, float, float)[])[
            (-0.15f, -0.35f, 0.85f, 1.15f + 0.2f * rank), (0.65f, 0.05f, 0.58f, 0.75f + 0.14f * rank),
            (-0.65f, 0.45f, 0.52f, 0.6f + 0.12f * rank)])
        {
            // The rock ends open at 0.78 h. The snow starts lower, at 0.74 h, and is wider there,
            // 0.31 r against about 0.28 r of rock, so it covers the opening; its tip at 0.74 +
            // 0.26 completes the height h.
            m
                .Turned(x, 0, z, rock, [(r, 0), (r * 0.62f, h * 0.42f), (r * 0.24f, h * 0.78f)], 7)
                .Turned(x, h * 0.74f, z, snow, [(r * 0.31f, 0), (r * 0.18f, h * 0.12f), (0, h * 0.26f)], 7);
        }
        m.Boulder(0.35f, 0, 0.75f, 0.22f, rock).Boulder(-0.1f, 0, 0.85f, 0.16f, rock).Fir(1.05f, 0, -0.65f, 1.1f).Fir(0.85f, 0, 0.65f, 0.95f);
        if (rank >= 3) m.Fir(-1.1f, 0, 0.0f, 1).Fir(0.1f, 0, 1.1f, 0.9f);
    }

    static void Plain(Model m, int rank)
    {
        m.Turned(0, 0, 0, Look.Grass, [(1.2f, 0), (1.1f, 0.03f), (0, 0.05f)], 20);       // a low rise, which shows off the map too
        // The radius grows evenly with i, so the number of flowers decides how far out they reach.
        // At rank 2 the last of 13 lies at 1.33 * 0.9 = 1.197, just inside the ground's 1.2; a
        // higher rank would need a wider rise.
        for (int i = 0; i < 9 + rank * 2; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            float r = 0.25f + 0.09f * i;
            m.Ball(c * r * 0.9f, 0.04f, s * r * 0.9f, 0.05f, Look.Solid(i % 3 == 0 ? Palette.Cream : i % 3 == 1 ? Palette.Gold : Palette.Rose), 1, 6);
        }
        m.Bush(0.75f, 0.02f, -0.45f, 1.3f).Boulder(-0.7f, 0.02f, 0.3f, 0.12f);
    }

    /// <summary>A plain on the map, where the land around is meadow already: a few flowers and tufts, a tree and a spring on rich ones.</summary>
    static void Meadow(Model m, int rank)
    {
        var dice = new Dice(rank * 13 + 5);
        for (int i = 0; i < 9; i++)
        {
            // The first five flowers form a patch around (-0.45, 0.3), the other four one around
            // (0.4, -0.35). The tufts below draw from the same dice, so another flower would move
            // them as well.
            float x = dice.Between(-0.25f, 0.3f) + (i < 5 ? -0.45f : 0.4f), z = dice.Between(-0.3f, 0.3f) + (i < 5 ? 0.3f : -0.35f);
            m.Ball(x, -0.01f, z, 0.042f, Look.Solid(i % 3 == 0 ? Palette.Cream : i % 3 == 1 ? Palette.Gold : Palette.Rose), 1, 6);
        }
        for (int i = 0; i < 3; i++)
        {
            float x = dice.Between(-0.8f, 0.8f), z = dice.Between(-0.8f, 0.8f);
            // The tips are spaced 0.05 and the feet 0.035, so a tuft opens like a fan: the first
            // blade leans 0.02 one way, the last 0.025 the other.
            for (int k = 0; k < 4; k++) m.Bar(new(x + k * 0.035f, 0, z), new(x + k * 0.05f - 0.02f, 0.13f + 0.03f * (k % 2), z + 0.02f), 0.014f, Look.LightLeaf, 0.5f, 4);
        }
        if (rank >= 2) m.Bush(0.65f, -0.02f, 0.35f, 1.3f).Bush(0.85f, -0.02f, 0.2f, 0.9f, Look.Leaf);
        // The spring is an earth ring with its inner edge at 0.36 and water of 0.35 set just
        // inside and below it.
        if (rank >= 3)
            m
                .Turned(-0.15f, 0, -0.35f, Look.Earth, [(0.4f, 0), (0.36f, 0.02f)], 16, false)
                .Turned(-0.15f, 0.015f, -0.35f, new Coat(Palette.Mix(Palette.Sky), Grain.Water, 1, 0.5f), [(0.35f, 0), (0, 0.004f)], 16)
                .Tree(-0.75f, 0, 0.45f, 1.25f, Look.LightLeaf);
    }

    /// <summary>Land with late grass, where armies have room.</summary>
    static void Steppe(Model m)
    {
        // One fixed seed, as there is only one steppe.
        var dice = new Dice(29);
        for (int i = 0; i < 7; i++)
        {
            float x = dice.Between(-0.85f, 0.85f), z = dice.Between(-0.85f, 0.85f);
            // Five blades whose lean runs evenly from -0.04 to 0.04. Tufts 0, 3 and 6 are hay, the
            // others green.
            for (int k = 0; k < 5; k++)
                m.Bar(new(x + k * 0.04f, 0, z), new(x + k * 0.06f - 0.04f, 0.16f + 0.05f * (k % 2), z + 0.02f), 0.016f, i % 3 == 0 ? Look.Hay : Look.LightLeaf, 0.5f, 4);
        }
        m.Boulder(0.62f, 0, -0.3f, 0.09f).Boulder(-0.5f, 0, 0.55f, 0.07f).Bush(-0.55f, -0.03f, -0.5f, 0.8f, Look.Leaf);
    }

    static void Ruins(Model m, int rank)
    {
        m.Turned(0, 0, 0, Look.Soil, [(1.15f, 0), (0, 0.02f)], 16);
        m
            .Box(-0.55f, 0, -0.55f, 0.9f, 0.75f, 0.16f, Look.DarkStone, null, 0.8f)
            .Box(-0.95f, 0, -0.1f, 0.16f, 0.5f, 0.8f, Look.DarkStone, null, 0.85f)
            .Column(0.65f, 0, -0.5f, 0.16f, 0.95f, Look.Stone)
            .Column(0.95f, 0, 0.2f, 0.15f, 0.4f, Look.Stone);
        // Both ends of the bar are at height 0.12, so this shaft lies on the ground beside the two
        // that still stand.
        m.Bar(new(0.1f, 0.12f, 0.85f), new(0.75f, 0.12f, 0.6f), 0.13f, Look.Stone).Boulder(-0.2f, 0, 0.45f, 0.14f).Campfire(0.15f, 0, 0.1f, 1);
        // This is the last step that looks at the rank, so ranks 2 and 3 give the same picture.
        if (rank >= 2) m.Tent(-0.35f, 0, 0.7f, 0.6f, Look.Cloth(Palette.Brick), 30);
    }

    static void Mist(Model m, int rank)
    {
        var mist = Look.Solid(Palette.Shade(Palette.Plum, 0.55f)) with { Grain = Grain.Leaves };
        // Only the middle tower grows with the rank: 1.12, 1.24, 1.36.
        m.At(0, 0.05f, -0.1f, n => n
            .Tower(0, 0, 0, 0.3f, 1.0f + 0.12f * rank, Look.DarkStone, Look.Gold, Look.Tiles(Palette.Plum), 0.7f)
            .Tower(0.5f, 0, 0.2f, 0.2f, 0.65f, Look.DarkStone, Look.Gold, Look.Tiles(Palette.Plum), 0.5f)
            .Tower(-0.45f, 0, 0.3f, 0.2f, 0.7f, Look.DarkStone, Look.Gold, Look.Tiles(Palette.Plum), 0.5f));
        // Eleven flattened balls, sunk a little into the ground. Neighbours are about 0.48 apart
        // and their radii add up to at least 0.62, so they merge into a closed ring around the
        // towers' feet.
        for (int i = 0; i < 11; i++) { var (s, c) = MathF.SinCos(i * MathF.Tau / 11); m.Ball(c * 0.85f, -0.08f, s * 0.85f, 0.28f + 0.06f * (i % 3), mist, 0.75f, 12); }
    }

    /// <summary>A camp of raiders; with its rank it becomes a fort with bone and fire.</summary>
    static void Camp(Model m, int rank)
    {
        m.Turned(0, 0, 0, Look.Soil, [(1.25f, 0), (0, 0.02f)], 18);
        var hide = Look.Cloth(rank >= 4 ? Palette.Shade(Palette.Crimson, -0.2f) : Palette.Oak);
        for (int i = 0; i < 22; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 22);
            // Leaving out posts 2 and 3 opens the gate, centred at about 41 degrees between the x
            // and z axes.
            if (i is 2 or 3) continue;
            m.Bar(new(c * 1.12f, 0, s * 1.12f), new(c * 1.16f, 0.42f + 0.04f * rank, s * 1.16f), 0.07f, Look.DarkWood, 0.3f, 6);
        }
        m.Tent(-0.35f, 0.02f, -0.35f, 0.85f, hide, 45).Campfire(0.35f, 0.02f, 0.4f, 1.2f);
        if (rank >= 2) m.Tent(0.5f, 0.02f, -0.45f, 0.65f, hide.Tint(1.15f), -20);
        // The roof begins at 0.75, the height of the box below, and is 0.06 wider, so it hangs
        // over the walls.
        if (rank >= 3) m.Box(-0.55f, 0, 0.45f, 0.4f, 0.75f, 0.4f, Look.Planks, null, 0.9f).Hip(-0.55f, 0.75f, 0.45f, 0.46f, 0.3f, 0.46f, Look.Hay, 0.06f);
        if (rank >= 4) m.At(0, 0.02f, 0, n => n.Tower(0, 0, -0.1f, 0.28f, 0.85f, Look.DarkStone, Look.Iron, Look.Tiles(Palette.Crimson), 0.55f));
        // The skulls' angles, about 11 and 74 degrees, put them on either side of the gap in the
        // fence. They must move with it.
        if (rank >= 5) foreach (float a in (ReadOnlySpan<float>)[0.2f, 1.3f]) m.At(MathF.Cos(a) * 1.2f, 0.45f, MathF.Sin(a) * 1.2f, n => Things.All["skull"](n), 45, 0.32f);
        if (rank >= 6) m.Flame(0.95f, 0.5f, -0.45f, 1).Flame(-0.55f, 0.5f, 0.95f, 1);
        m.Flag(-0.35f, 0.55f, -0.35f, 0.75f, Look.Cloth(Palette.Crimson), 0.36f, 0.24f);
    }

    static void Cave(Model m, int level)
    {
        var rock = new Coat(Palette.Mix(Palette.Shade(Palette.Brick, -0.25f)), Grain.Rock);
        m
            .Boulder(-0.25f, 0, -0.35f, 0.75f, rock)
            .Boulder(0.5f, 0, -0.45f, 0.5f, rock)
            .Boulder(-0.8f, 0, 0.2f, 0.35f, rock)
            .Box(-0.05f, 0, 0.3f, 0.62f, 0.55f, 0.2f, Look.DarkWood)
            .Arch(-0.05f, 0, 0.38f, 0.42f, 0.45f, Look.Wood);
        // The level is simply the number of rubies beyond two, so level 0 still shows a pair. They
        // lie on an oval around the entrance that widens by 0.04 a step, and turn and size vary
        // with i so that they do not look alike.
        for (int i = 0; i < 2 + level; i++)
        {
            float a = i * 1.1f - 0.4f;
            m.At(MathF.Cos(a) * (0.75f + 0.04f * i), 0, 0.25f + MathF.Sin(a) * 0.55f, IconFamily.Ruby, i * 50, 0.38f + 0.03f * (i % 4));
        }
    }

    static void Arena(Model m, bool active, bool gold)
    {
        // The outline climbs two steps to 0.3 and then drops to 0.06, which makes the rim and the
        // sunken floor in one shape. The earth disc of radius 0.8 fills that floor exactly.
        m
            .Turned(0, 0, 0, Look.PaleStone, [(1.2f, 0), (1.18f, 0.14f), (1.0f, 0.14f), (0.98f, 0.3f), (0.85f, 0.3f), (0.8f, 0.06f), (0, 0.06f)], 20)
            .Turned(0, 0.06f, 0, Look.Earth, [(0.8f, 0), (0, 0.005f)], 20);
        // The columns stand at 0.95, on the top step between 0.85 and 0.98, and start at 0.28 so
        // that their feet sink into it. The choice of gold only shows on an active arena, since
        // the flags are its only use.
        for (int i = 0; i < 8; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 8 + 0.2f);
            m.Column(c * 0.95f, 0.28f, s * 0.95f, 0.065f, 0.45f, Look.Solid(Palette.Cream));
            if (active) m.Flag(c * 0.95f, 0.7f, s * 0.95f, 0.45f, Look.Cloth(gold ? Palette.Gold : Palette.Crimson), 0.24f, 0.16f);
        }
        if (active) m.At(0, 0.05f, 0, n => Things.All["swords"](n), 45, 0.75f);
    }

    /// <summary>The tiles of the alliance war.</summary>
    static void War(PaintingBook book)
    {
        book.Solid("ava_player", Tile, m => Camp(m, 4));
        book.Solid("ava_player2", Tile, m => m.At(0, 0, 0, c => Castles.Build(c, 2, 1), 0, 0.55f));
        book.Solid("ava_wonder", Tile, m => Wonder(m, Palette.Teal, 1));
        book.Solid("ava_plain", Tile, Steppe);
        // The great wonders pair rank 2 with the Great shot, because the corner towers reach far
        // beyond a plain tile's plinth.
        book.Solid("ava_super_wonder", Great, m => Wonder(m, Palette.Gold, 2));
        foreach (var (n, color) in ((int, SKColor)[])[(1, Palette.Royal), (2, Palette.Crimson), (3, Palette.Leaf), (4, Palette.Plum)])
            book.Solid("ava_super_wonder" + n, Great, m => Wonder(m, color, 2));
        // The plinth ends at 0.24, and the thing is set at that same height.
        foreach (var (name, thing) in ((string, string)[])[
            ("ava_attack", "swords"), ("ava_life", "heart"), ("ava_speed", "wings"), ("ava_item", "chest"), ("ava_mercenery", "soldier")])
            book.Solid(name, Tile, m => m
                .Turned(0, 0, 0, Look.DarkStone, [(0.85f, 0), (0.82f, 0.12f), (0.66f, 0.12f), (0.64f, 0.24f), (0, 0.24f)], 8)
                .At(0, 0.24f, 0, n => Things.All[thing](n), 45, 1.05f)
                .Campfire(0.95f, 0, 0.15f)
                .Campfire(0.15f, 0, 0.95f));
        // Only the first of these five is a bog; the others borrow mountain, woods, lake and
        // hills.
        book.Solid("ava_bog1", Tile, Bog);
        book.Solid("ava_bog2", Tile, m => Mountain(m, 1));
        book.Solid("ava_bog3", Tile, m => Woods(m, 2));
        book.Solid("ava_bog4", Tile, m => Lake(m, 2));
        book.Solid("ava_bog5", Tile, m => Hills(m, 1));
    }

    /// <summary>
    /// The parts are stacked by their heights: plinth to 0.26, columns to 0.88, slab to 0.98, dome
    /// to 1.73 with the ball at its tip. A change to one height must be carried to everything above
    /// it.
    /// </summary>
    internal static void Wonder(Model m, SKColor color, int rank)
    {
        m.Turned(0, 0, 0, Look.PaleStone, [(1.15f, 0), (1.12f, 0.12f), (0.92f, 0.12f), (0.9f, 0.26f), (0, 0.26f)], 8);
        for (int i = 0; i < 8; i++) { var (s, c) = MathF.SinCos(i * MathF.Tau / 8 + 0.39f); m.Column(c * 0.78f, 0.26f, s * 0.78f, 0.07f, 0.62f, Look.Solid(Palette.Cream)); }
        m
            .Turned(0, 0.88f, 0, Look.PaleStone, [(0.92f, 0), (0.92f, 0.1f), (0, 0.1f)], 8)
            .Turned(0, 0.98f, 0, Look.Solid(color, 0.5f), [(0.62f, 0), (0.6f, 0.2f), (0.42f, 0.45f), (0.1f, 0.62f), (0, 0.75f)], 18, false)
            .Ball(0, 1.68f, 0, 0.09f, Look.Gold);
        // The glowing crystal stands on the plinth between the columns and ends at 0.81, under the
        // slab.
        m.Turned(0, 0.26f, 0, Look.Solid(color, 1), [(0.1f, 0), (0.2f, 0.25f), (0, 0.55f)], 6);
        if (rank > 1) foreach (var (x, z) in ((float, float)[])[(1.05f, 1.05f), (-1.05f, 1.05f), (1.05f, -1.05f), (-1.05f, -1.05f)])
            m.Tower(x, 0, z, 0.15f, 0.7f, Look.PaleStone, Look.Gold, Look.Tiles(color), 0.4f);
    }
}
