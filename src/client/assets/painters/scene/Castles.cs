/*
 * Assembles castles from the parts that Model offers. Build turns the city's order into a roof
 * colour, and the tier into a size and one of five builders; Dressed uses the citadel for each
 * dress and strews seasonal things around it. Both lay the Mound first and pass on half, the
 * distance from the centre to the outer wall, from which ground, walls and gate take their places.
 * Apart from Timber, the builders ring the court with Curtain and stack Body blocks, whose heights
 * are matched by hand.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The castle: a timber keep that grows over five tiers into a palace of many towers. Its roofs tell the order of the city.</summary>
internal static class Castles
{
    /// <summary>
    /// Build picks by position, so a colour inserted in the middle would repaint the orders after
    /// it.
    /// </summary>
    public static IReadOnlyList<SKColor> Roofs { get; } = [Palette.Royal, Palette.Crimson, Palette.Leaf, Palette.Plum, Palette.Amber];

    public static void Build(Model m, int tier, int order)
    {
        // Orders count from 1: 0 and less are taken as 1, and 6 starts again with the first
        // colour.
        var color = Roofs[(Math.Max(order, 1) - 1) % Roofs.Count];
        var k = new Look(tier, color);
        var roof = Look.Tiles(color);
        // From 1.52 at tier 1 to 2.2 at tier 5.
        float half = 1.35f + 0.17f * k.Tier;
        Mound(m, k, half);
        // A tier that the switch does not name gets the palace.
        Action<Model, Look, Coat, float> keep = k.Tier switch { 1 => Timber, 2 => Keep, 3 => Stronghold, 4 => Citadel, _ => Palace };
        keep(m, k, roof, half);
    }

    /// <summary>So many dresses are painted; a new one is one more.</summary>
    public const int Dresses = 4;

    /// <summary>The castle in a dress of its own: winter, harvest, roses, or the dragon's keep.</summary>
    public static void Dressed(Model m, int skin)
    {
        var roof = skin switch { 1 => Palette.Sky, 2 => Palette.Amber, 3 => Palette.Rose, _ => Palette.Iron };
        var k = new Look(4, roof);
        // The same formula as in Build with tier 4 put in, which gives 2.03; the citadel's fixed
        // measures have to fit inside it.
        float half = 1.35f + 0.17f * 4;
        Mound(m, k, half);
        Citadel(m, k, Look.Tiles(roof), half);
        var dice = new Dice(skin);
        for (int i = 0; i < 26; i++)
        {
            // Around the walls lies what belongs to the season.
            var (s, c) = MathF.SinCos(i * 2.4f);
            // Steps of 2.4 radians scatter the things without lining them up. Stretching the
            // circle by 1.4 and clamping it to far makes it nearly a square that follows the
            // walls. Far runs from about 2.44 to 2.68, outside the edge of the ground at 2.28.
            float far = half * dice.Between(1.2f, 1.32f), x = Math.Clamp(c * far * 1.4f, -far, far), z = Math.Clamp(s * far * 1.4f, -far, far);
            // The first three dresses get one thing at each step; the dragon's keep has a flame at
            // every third, nine in all.
            if (skin == 1) m.Ball(x, -0.04f, z, dice.Between(0.1f, 0.22f), Look.Solid(Palette.Cream), 0.6f, 8);
            else if (skin == 2) m.Ball(x, 0, z, dice.Between(0.07f, 0.13f), Look.Solid(Palette.Amber, 0.3f), 0.8f, 8);
            else if (skin == 3) m.Bush(x, 0, z, dice.Between(0.9f, 1.3f), i % 2 == 0 ? Look.Cloth(Palette.Rose) with { Grain = Grain.Leaves } : Look.Leaf);
            else if (i % 3 == 0) m.Flame(x, 0, z, dice.Between(0.9f, 1.5f));
        }
        if (skin >= 4) m.At(0, 1.65f, 0.85f, n => Things.All["dragon"](n), 45, 0.95f);
    }

    static void Mound(Model m, Look k, float half)
    {
        // Reaches 0.25 past the wall line on each side, which leaves room for the bushes 6 per
        // cent outside it.
        float size = half * 2 + 0.5f;
        m.Box(0, 0, 0, size, 0.1f, size, k.Tier == 1 ? Look.Soil : Look.PaleStone, k.Tier == 1 ? Look.Grass : Look.Paving, 0.97f);
        foreach (var (x, z) in ((float, float)[])[(-half, half * 0.2f + 1.1f), (half * 0.2f + 1.2f, -half), (half, half)])
            m.Bush(x * 1.06f, 0.1f, z * 1.06f, 1.3f).Bush(x * 1.06f - 0.2f, 0.1f, z * 1.06f + 0.1f, 0.9f, Look.Leaf);
    }

    /// <summary>A curtain wall around the court with a gate in the side that faces z, and towers on the corners.</summary>
    static void Curtain(Model m, Look k, Coat? roof, float half, float high, float tower, float towerHigh)
    {
        var wall = k.Tier >= 4 ? Look.PaleStone : Look.Stone;
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            // One turn lays two walls, this one along x and the next along z. The battlements
            // start at 0.1 + high, where the wall ends. The towers come to stand where the walls
            // cross.
            m.Box(0, 0.1f, half * s, half * 2, high, 0.24f, wall).Teeth(0, 0.1f + high, half * s, half * 2, 0.24f, wall, 0.16f);
            m.Box(half * s, 0.1f, 0, 0.24f, high, half * 2, wall).Teeth(half * s, 0.1f + high, 0, 0.24f, half * 2, wall, 0.16f);
        }
        foreach (var (x, z) in ((float, float)[])[(-half, -half), (half, -half), (-half, half), (half, half)])
            m.Tower(x, 0.05f, z, tower, towerHigh, wall, k.Trim, roof, tower * 2.5f);
        Gate(m, k, half, high);
    }

    static void Gate(Model m, Look k, float half, float high)
    {
        // A depth of 0.5 about half + 0.05 puts the front at half + 0.3, where the arch and the
        // banners are set; if it moves, they have to follow.
        m.Box(0, 0.1f, half + 0.05f, 0.85f, high + 0.3f, 0.5f, Look.PaleStone).Teeth(0, 0.4f + high, half + 0.05f, 0.85f, 0.5f, Look.PaleStone, 0.15f);
        m.Arch(0, 0.1f, half + 0.3f, 0.46f, high * 0.82f, k.Trim, Look.DarkWood);
        m.Banner(-0.33f, high + 0.3f, half + 0.3f, k.Accent, 0.15f, 0.42f).Banner(0.33f, high + 0.3f, half + 0.3f, k.Accent, 0.15f, 0.42f);
        m.Box(0, 0.02f, half + 0.6f, 0.7f, 0.1f, 0.55f, Look.Planks);
    }

    /// <summary>A square body with windows on both seen sides and a steep roof.</summary>
    static void Body(Model m, Look k, float x, float y, float z, float wide, float high, Coat wall, Coat roof, float roofHigh, int rows = 1)
    {
        m.At(x, y, z, n =>
        {
            n.Box(0, 0, 0, wide, high, wide, wall).Box(0, high - 0.05f, 0, wide + 0.14f, 0.1f, wide + 0.14f, Look.PaleStone with { Grain = Grain.Plain });
            // The quarter turn reuses the same windows for the second side, which works because
            // the body is as deep as it is wide.
            foreach (int turn in (ReadOnlySpan<int>)[0, 90])
                n.At(0, 0, 0, q =>
                {
                    // With two rows and a height of 1.4 the windows sit at 0.245 and 0.679.
                    for (int row = 0; row < rows; row++)
                    for (int i = -1; i <= 1; i += 2)
                        q.Arch(i * wide * 0.24f, high * (0.35f + 0.62f * row) / rows, wide / 2 - 0.03f, 0.17f, 0.3f, k.Trim, Look.Glass);
                }, turn);
            // A roof height of 0 leaves a flat top with battlements, on which another body can
            // stand.
            if (roofHigh > 0) n.Hip(0, high + 0.05f, 0, wide, roofHigh, wide, roof, 0.1f).Ball(0, high + roofHigh, 0, 0.07f, Look.Gold, 1, 8);
            else n.Teeth(0, high + 0.05f, 0, wide + 0.14f, wide + 0.14f, wall, 0.17f);
        });
    }

    static void Timber(Model m, Look k, Coat roof, float half)
    {
        // At a half of 1.52 this makes 16 steps of 0.19. The sum of floats may end a hair above
        // half, and the 0.01 keeps the last post from being lost.
        for (float a = -half; a <= half + 0.01f; a += 0.19f)
        {
            Post(-half, a);
            Post(a, -half);
            Post(half, a);
            // Leaves the gateway open: the five posts from -0.38 to 0.38 are skipped on this side.
            if (MathF.Abs(a) > 0.42f) Post(a, half);
        }
        // The height hangs on the position alone, so the fence is uneven but the same at each
        // build.
        void Post(float x, float z) => m
            .Column(x, 0.08f, z, 0.09f, 0.5f + 0.06f * Noise.Cell((int)(x * 50), (int)(z * 50)), Look.Planks, 1, 7)
            .Turned(x, 0.56f, z, Look.PaleWood, [(0.09f, 0), (0, 0.16f)], 7);
        foreach (var (x, z) in ((float, float)[])[(-0.5f, half), (0.5f, half), (half, -half)])
            m.Box(x, 0.08f, z, 0.3f, 1.0f, 0.3f, Look.Planks).Hip(x, 1.08f, z, 0.34f, 0.36f, 0.34f, Look.Hay, 0.08f);
        m.Box(-0.1f, 0.1f, -0.25f, 1.5f, 0.3f, 1.3f, Look.Stone);
        m.At(-0.1f, 0.3f, -0.25f, n => CityBuildings.House(n, k, 1.4f, 1.2f, 0.95f, 0.8f, true, Look.Hay with { Size = 1 }, 3));
        // The windows sit on the faces of this box: -0.6 + 0.31 = -0.29 in front, and -0.45 + 0.31
        // = -0.14 at the side, turned by 90.
        m
            .Box(-0.45f, 0.3f, -0.6f, 0.62f, 2.0f, 0.62f, Look.Planks)
            .Hip(-0.45f, 2.3f, -0.6f, 0.7f, 0.7f, 0.7f, roof, 0.12f)
            .At(-0.45f, 0, -0.29f, n => n.Window(0, 1.85f, 0, k.Trim, 0.18f, 0.24f))
            .At(-0.14f, 0, -0.6f, n => n.Window(0, 1.85f, 0, k.Trim, 0.18f, 0.24f), 90);
        m.Flag(-0.45f, 2.9f, -0.6f, 0.75f, k.Accent).Barrel(0.95f, 0.1f, 0.9f).Crate(0.7f, 0.1f, 1.0f, 0.25f, 20).Bag(1.05f, 0.1f, 0.6f, 1.1f);
    }

    static void Keep(Model m, Look k, Coat roof, float half)
    {
        // The null is the roof of the corner towers, which the higher tiers do pass.
        Curtain(m, k, null, half, 0.55f, 0.24f, 0.85f);
        Body(m, k, -0.15f, 0.1f, -0.2f, 1.5f, 1.4f, Look.Stone, roof, 0.85f, 2);
        m.Tower(0.72f, 0.1f, -0.95f, 0.34f, 2.0f, Look.Stone, k.Trim, roof, 0.85f);
        m.Tower(-0.95f, 0.1f, 0.5f, 0.28f, 1.5f, Look.Stone, k.Trim, roof, 0.75f);
        // The flag starts just below the tip of the roof at 0.1 + 1.4 + 0.85 = 2.35.
        m.Flag(-0.15f, 2.3f, -0.2f, 0.7f, k.Accent).At(0.95f, 0.1f, 0.75f, n => CityBuildings.House(n, k, 0.75f, 0.6f, 0.45f, 0.4f, true, null, 1), 90);
    }

    static void Stronghold(Model m, Look k, Coat roof, float half)
    {
        Curtain(m, k, roof, half, 0.65f, 0.28f, 1.1f);
        // Ends at 0.1 + 1.35 = 1.45, the height at which the next body starts; changing one calls
        // for changing the other, and the flag above both.
        Body(m, k, 0, 0.1f, -0.3f, 1.9f, 1.35f, Look.Stone, roof, 0, 2);
        Body(m, k, -0.05f, 1.45f, -0.35f, 1.15f, 0.85f, Look.PaleStone, roof, 0.95f, 1);
        foreach (var (x, z) in ((float, float)[])[(-0.95f, 0.62f), (0.95f, -1.2f), (0.95f, 0.62f)]) m.Tower(x, 0.1f, z, 0.31f, 1.95f, Look.PaleStone, k.Trim, roof, 0.85f);
        m.Flag(-0.05f, 3.2f, -0.35f, 0.65f, k.Accent).Banner(0, 1.3f, 0.64f, k.Accent, 0.3f, 0.75f).At(0.94f, 0, -0.3f, n => n.Banner(0, 1.3f, 0, k.Accent, 0.3f, 0.75f), 90);
    }

    static void Citadel(Model m, Look k, Coat roof, float half)
    {
        Curtain(m, k, roof, half, 0.72f, 0.3f, 1.2f);
        // The terrace ends at 0.45. The body starts at 0.4 and the towers at 0.35, a little sunk
        // in, so that no gap shows.
        m.Box(0, 0.1f, -0.15f, 2.7f, 0.35f, 2.7f, Look.Stone, Look.Paving);
        Body(m, k, 0, 0.4f, -0.25f, 2.05f, 1.35f, Look.PaleStone, roof, 0, 2);
        Body(m, k, -0.05f, 1.75f, -0.35f, 1.3f, 1.0f, Look.PaleStone, roof, 1.0f, 1);
        foreach (var (x, z, h) in ((float, float, float)[])[(-1.05f, 0.78f, 1.9f), (1.05f, -1.3f, 2.4f), (1.05f, 0.78f, 1.9f), (-1.0f, -1.2f, 2.7f)])
            m.Tower(x, 0.35f, z, 0.32f, h, Look.PaleStone, k.Trim, roof, 0.95f);
        // Rises from the top of the lower body, at 0.4 + 1.35 = 1.75, and starts slightly inside
        // it.
        m.Tower(0.45f, 1.7f, -0.85f, 0.27f, 1.75f, Look.PaleStone, k.Trim, roof, 0.9f);
        m.Flag(-0.05f, 3.7f, -0.35f, 0.65f, k.Accent).Banner(0, 1.65f, 0.77f, k.Accent, 0.34f, 0.8f).At(1.02f, 0, -0.25f, n => n.Banner(0, 1.65f, 0, k.Accent, 0.34f, 0.8f), 90);
    }

    static void Palace(Model m, Look k, Coat roof, float half)
    {
        Curtain(m, k, roof, half, 0.75f, 0.32f, 1.3f);
        foreach (float x in (ReadOnlySpan<float>)[-0.62f, 0.62f]) m.Tower(x, 0.05f, half + 0.05f, 0.24f, 1.25f, Look.PaleStone, k.Trim, roof, 0.7f);
        m.Box(0, 0.1f, -0.15f, 3.0f, 0.45f, 3.0f, Look.PaleStone, Look.Paving);
        // The three bodies stack up: 0.5 + 1.4 = 1.9, then 1.9 + 1.05 = 2.95, and the roof ends at
        // 2.95 + 0.7 + 1.05 = 4.7, just above the foot of the flag.
        Body(m, k, 0, 0.5f, -0.25f, 2.3f, 1.4f, Look.PaleStone, roof, 0, 2);
        Body(m, k, -0.05f, 1.9f, -0.35f, 1.55f, 1.05f, Look.PaleStone, roof, 0, 1);
        Body(m, k, -0.05f, 2.95f, -0.35f, 0.85f, 0.7f, Look.PaleStone, roof, 1.05f, 1);
        foreach (var (x, z, h) in ((float, float, float)[])[(-1.18f, 0.88f, 2.0f), (1.18f, -1.4f, 2.5f), (1.18f, 0.88f, 2.0f), (-1.12f, -1.35f, 2.9f)])
            m.Tower(x, 0.45f, z, 0.33f, h, Look.PaleStone, k.Trim, roof, 1.0f);
        // These smaller towers stand on the first body, whose top is at 1.9, and start 0.05 below
        // it.
        foreach (var (x, z, h) in ((float, float, float)[])[(0.72f, 0.38f, 1.55f), (-0.8f, 0.38f, 1.55f), (0.72f, -1.1f, 1.9f)])
            m.Tower(x, 1.85f, z, 0.22f, h, Look.PaleStone, k.Trim, roof, 0.85f);
        m
            .Flag(-0.05f, 4.6f, -0.35f, 0.6f, k.Accent)
            .Banner(0, 1.85f, 0.9f, k.Accent, 0.38f, 0.85f, Look.Gold)
            .At(1.15f, 0, -0.25f, n => n.Banner(0, 1.85f, 0, k.Accent, 0.38f, 0.85f, Look.Gold), 90);
    }
}
