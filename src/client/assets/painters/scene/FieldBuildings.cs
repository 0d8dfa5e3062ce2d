/*
 * Builds the four works outside the walls as models made of simple solids, and offers them in a
 * table from building number to name, colour and painter. Each painter lays its ground with Plot,
 * then adds shapes to the Model it is given and returns nothing. The Look passed in carries the
 * tier, which decides counts, heights, materials and extras, so one method serves all stages of a
 * building. Corn, Windmill and Crane are parts set at a given spot, while houses come from
 * CityBuildings. Coordinates run around the plot's middle, with y up.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>The works outside the walls: farm, sawmill, quarry and mine. They fill up with their tier.</summary>
internal static class FieldBuildings
{
    public static IReadOnlyDictionary<int, CityBuildings.Kind> Kinds { get; } = new Dictionary<int, CityBuildings.Kind>
    {
        [1] = new("Farm", Palette.Brick, Farm),
        [2] = new("Sawmill", Palette.Amber, Sawmill),
        [3] = new("Quarry", Palette.Slate, Quarry),
        [4] = new("Mine", Palette.Iron, Mine),
    };

    /// <summary>
    /// The plate ends 2.36 / 2 = 1.18 from the middle on each side, and its top lies at 0.06.
    /// Things standing on it use 0.06 as their foot; corn, cabbages and sleepers start a little
    /// lower and so are sunk in. A change of thickness has to be carried into those numbers.
    /// </summary>
    static void Plot(Model m, Coat top) => m.Box(0, 0, 0, 2.36f, 0.06f, 2.36f, Look.Soil, top);

    static void Farm(Model m, Look k)
    {
        Plot(m, Look.Soil);
        // Beds of corn in rows, of cabbage in dots.
        for (int i = 0; i < 5; i++)
        {
            float z = -0.05f + i * 0.25f;
Corn(m, -1.05f, 0.45f, z, 0.2f + 0.02f * k.Tier);
        }
        // Two columns, filled from z 1.02 backwards: i % 2 picks the column and i / 2, a whole
        // division, the row. Tier 1 gives 4 heads in 2 rows; tier 5 gives 8 in 4, the last row at
        // 1.02 - 3 * 0.26 = 0.24.
        for (int i = 0; i < 3 + k.Tier; i++) m.Ball(0.78f + i % 2 * 0.26f, 0.03f, 1.02f - i / 2 * 0.26f, 0.095f, Look.LightLeaf, 0.85f, 9);
        m.At(-0.5f, 0.06f, -0.7f, n => CityBuildings.House(n, k, 0.95f, 0.72f, 0.48f + 0.04f * k.Tier, 0.5f, true, null, 2));
        // The mill takes the place of the hay, so only one of the two is drawn.
        if (k.Tier >= 2) Windmill(m, 0.62f, -0.6f, k);
        else m.Ball(0.55f, 0, -0.6f, 0.27f, Look.Hay, 0.9f).Ball(0.92f, 0, -0.45f, 0.2f, Look.Hay, 0.9f);
        // The pairs are radius and height of an outline spun around the upright axis; the last
        // radius of 0 closes the top to a point.
        if (k.Tier >= 3) m.Turned(0.1f, 0.06f, -0.95f, k.Tier >= 5 ? Look.PaleStone : Look.Planks, [(0.2f, 0), (0.2f, 0.75f), (0.24f, 0.78f), (0, 1.05f)], 14);
        m.Fence(-1.1f, 1.12f, 0.5f, 1.12f, 0.06f, 0.18f);
        if (k.Tier >= 4) m.Crate(0.3f, 0.06f, -0.3f, 0.2f, 15).Bag(0.1f, 0.06f, -0.3f, 0.9f);
    }

    /// <summary>A row of ripe corn along x: sheaves of ears that lean a little, each in its own gold.</summary>
    internal static void Corn(Model m, float from, float to, float z, float high)
    {
        var ear = new Coat(Palette.Mix(Palette.Gold), Grain.Thatch, 0.45f);
        // The cast drops the remainder, so a row stops short of its end: the farm's 1.5 / 0.095 =
        // 15.8 gives 15 sheaves, the last at -1.05 + 14 * 0.095 = 0.28. If to is not beyond from,
        // nothing is drawn.
        int count = (int)((to - from) / 0.095f);
        for (int i = 0; i < count; i++)
        {
            // The row's z goes into the noise too, so that rows differ from each other in height
            // and tint.
            float x = from + i * 0.095f, tall = high * (0.85f + 0.35f * Noise.Cell(i, (int)(z * 40)));
            m.Turned(x, 0.05f, z + 0.03f * (i % 2),
                ear.Tint(0.9f + 0.22f * Noise.Cell(i, (int)(z * 40), 3)),
                [(0.045f, 0), (0.062f, tall * 0.6f), (0.045f, tall * 0.85f), (0, tall)], 6);
        }
    }

    static void Windmill(Model m, float x, float z, Look k)
    {
        // 1.01 at tier 2, 1.25 at tier 5. Roof and hub are reckoned from it and rise with the
        // tower.
        float high = 0.85f + 0.08f * k.Tier;
        m.Turned(x, 0.06f, z, k.Tier >= 3 ? Look.PaleStone : k.Wall, [(0.4f, 0), (0.26f, high)], 14).Cone(x, high + 0.02f, z, 0.36f, 0.42f, k.RichRoof, 14);
        m.Door(x, 0.06f, z + 0.36f, k.Trim, 0.2f, 0.32f);
        // The sails lie flat in the hub's z plane, 0.38 before the axis. That is just beyond the
        // roof's radius of 0.36, so they don't cut into it.
        var hub = new Vector3(x + 0.05f, high + 0.02f, z + 0.38f);
        m.Bar(new(x, high + 0.02f, z), hub, 0.04f, Look.Wood).Ball(hub.X, hub.Y - 0.05f, hub.Z, 0.055f, Look.Gold, 1, 8);
        for (int i = 0; i < 4; i++)
        {
            // A slant of 0.5 radians, then a quarter turn for each sail. out1 runs along the arm
            // and side is square to it, so the cloth lies on one side of its arm.
            var (s, c) = MathF.SinCos(0.5f + i * MathF.PI / 2);
            var (out1, side) = (new Vector3(c, s, 0), new Vector3(-s, c, 0));
            m.Bar(hub, hub + out1 * 0.72f, 0.02f, Look.Wood, 1, 5);
            Vector3 a = hub + out1 * 0.18f, b = hub + out1 * 0.7f;
            m.Flat(Look.White, a + side * 0.01f, b + side * 0.01f, b + side * 0.19f, a + side * 0.19f);
        }
    }

    static void Sawmill(Model m, Look k)
    {
        Plot(m, Look.Earth);
        m.At(-0.35f, 0.06f, -0.5f, n => CityBuildings.House(n, k, 1.25f, 0.9f, 0.55f + 0.05f * k.Tier, 0.58f, false, null, 2));
        // The saw bench with its blade.
        m.Box(0.1f, 0.06f, 0.5f, 0.95f, 0.2f, 0.34f, Look.Planks)
            .At(Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.2f, 0.3f, 0.49f),
                n => n.Turned(0, 0, 0, Look.Steel, [(0, 0), (0.23f, 0), (0.23f, 0.02f), (0, 0.02f)], 18));
        // The log ends at x 0.12, within the blade's radius of 0.23 around x 0.2, so that it looks
        // half sawn.
        m.Bar(new(-0.35f, 0.34f, 0.58f), new(0.12f, 0.34f, 0.58f), 0.075f, Look.PaleWood);
        // Whole division makes the two piles grow in turn: this one gets 2, 3, 3, 4, 4 for tiers 1
        // to 5, the next one 3, 3, 4, 4, 5. Each step up adds to just one of them.
        m.Pile(-0.6f, 0.06f, 0.9f, 2 + k.Tier / 2, 0.75f, 0.085f, 8);
        m.Pile(0.82f, 0.06f, -0.1f, 2 + (k.Tier + 1) / 2, 0.65f, 0.08f, 90);
        m.Fir(0.55f, 0.06f, -0.95f, 1.15f).Fir(0.95f, 0.06f, -0.9f, 0.95f);
        if (k.Tier <= 3) m.Fir(-1.0f, 0.06f, 0.35f, 0.9f);
        m.Column(0.95f, 0.06f, 0.75f, 0.13f, 0.14f, Look.PaleWood, 0.95f, 10).Column(0.65f, 0.06f, 1.0f, 0.11f, 0.12f, Look.PaleWood, 0.95f, 10);
        if (k.Tier >= 3) m.At(-1.0f, 0.06f, -0.5f, n => n.Wheel(0, 0, 0, 0.42f, 90));
        if (k.Tier >= 5) m.Flag(-0.9f, 1.3f, -0.5f, 0.5f, k.Accent);
    }

    static void Quarry(Model m, Look k)
    {
        Plot(m, Look.Earth);
        var face = new Coat(Palette.Mix(Palette.Shade(Palette.Stone, 0.15f)), Grain.Rock);
        m
            .Box(-0.25f, 0.06f, -0.7f, 1.7f, 0.95f, 0.85f, face, face, 0.86f)
            .Box(-0.75f, 0.06f, -0.15f, 0.8f, 0.62f, 0.9f, face, face, 0.9f)
            .Box(0.25f, 0.06f, -0.2f, 0.95f, 0.36f, 0.6f, face, face, 0.92f)
            .Box(-0.6f, 0.9f, -0.75f, 0.7f, 0.32f, 0.55f, face, Look.Grass, 0.85f);
        // The tree's foot at 1.2 is just under the grassy top of the highest block, 0.9 + 0.32 =
        // 1.22.
        m.Tree(-0.65f, 1.2f, -0.75f, 0.7f).Boulder(-0.95f, 0.06f, 0.55f, 0.16f, face).Boulder(0.95f, 0.06f, -0.45f, 0.2f, face);
        // Three blocks to a layer, and layers 0.2 apart, which is a block's height, so they rest
        // on each other. Tier 1 has 3 blocks in one layer; tier 5 has 7, the last alone on a
        // third.
        for (int i = 0; i < 2 + k.Tier; i++)
            m.Box(0.55f + i % 3 * 0.24f, 0.06f + i / 3 * 0.2f, 0.65f + i % 2 * 0.06f, 0.22f, 0.2f, 0.28f, Look.PaleStone with { Grain = Grain.Rock });
        Crane(m, 0.15f, 0.35f);
        if (k.Tier >= 2)
            m.At(-0.7f, 0.06f, 0.85f, n => n
                .Wheel(0.12f, 0, 0.16f, 0.1f)
                .Wheel(0.12f, 0, -0.16f, 0.1f)
                .Box(0, 0.14f, 0, 0.5f, 0.12f, 0.28f, Look.Planks)
                .Boulder(0, 0.27f, 0, 0.1f, face), 15);
        if (k.Tier >= 3) m.At(0.85f, 0.06f, -0.85f, n => CityBuildings.House(n, k, 0.62f, 0.5f, 0.42f, 0.38f, true, null, 1), 90);
        if (k.Tier >= 4) m.Pile(-0.15f, 0.06f, 1.0f, 2, 0.45f, 0.06f);
    }

    /// <summary>
    /// The parts meet by their numbers: the strut ends just under the jib, and the rope runs from
    /// the jib down to 0.72, the top of the hanging block (0.52 + 0.2). Move one and the others
    /// have to follow.
    /// </summary>
    static void Crane(Model m, float x, float z)
        => m
            .Box(x, 0.06f, z, 0.09f, 1.15f, 0.09f, Look.Wood)
            .Bar(new(x, 1.18f, z), new(x + 0.42f, 1.38f, z + 0.42f), 0.04f, Look.Wood)
            .Bar(new(x, 0.75f, z), new(x + 0.2f, 1.26f, z + 0.2f), 0.03f, Look.Wood)
            .Bar(new(x + 0.4f, 1.36f, z + 0.4f), new(x + 0.4f, 0.72f, z + 0.4f), 0.013f, Look.Sack, 1, 4)
            .Box(x + 0.4f, 0.52f, z + 0.4f, 0.2f, 0.2f, 0.2f, Look.PaleStone with { Grain = Grain.Rock });

    static void Mine(Model m, Look k)
    {
        Plot(m, Look.Earth);
        var dark = new Coat(Palette.Mix(Palette.Shade(Palette.Slate, 0.08f)), Grain.Rock);
        m.Boulder(-0.25f, 0.1f, -0.5f, 0.82f, dark).Boulder(-0.85f, 0.06f, 0.0f, 0.42f, dark).Boulder(0.55f, 0.06f, -0.8f, 0.48f, dark).Boulder(0.15f, 0.5f, -0.75f, 0.5f, dark);
        m
            .Box(-0.25f, 0.06f, 0.32f, 0.75f, 0.72f, 0.24f, Look.DarkWood)
            .Arch(-0.25f, 0.06f, 0.42f, 0.46f, 0.56f, Look.Wood)
            .Box(-0.25f, 0.76f, 0.36f, 0.92f, 0.11f, 0.36f, Look.Planks);
        // Rails out of the dark with a full cart.
        foreach (float x in (ReadOnlySpan<float>)[-0.38f, -0.12f]) m.Box(x, 0.07f, 0.82f, 0.035f, 0.045f, 0.75f, Look.Iron);
        // The sleepers reach up to 0.08 and the rails begin at 0.07, so no gap shows between them.
        for (int i = 0; i < 5; i++) m.Box(-0.25f, 0.05f, 0.55f + i * 0.14f, 0.4f, 0.03f, 0.06f, Look.Wood);
        m.At(-0.25f, 0.1f, 0.85f, n => n
            .Box(0, 0.07f, 0, 0.34f, 0.2f, 0.4f, Look.Iron, Look.Hollow, 1.12f)
            .Boulder(0.02f, 0.24f, 0.05f, 0.11f, k.Tier >= 4 ? Look.Gold : Look.Rock)
            .Boulder(-0.04f, 0.24f, -0.1f, 0.1f, Look.Steel));
        // One crystal for each tier, blue and gold in turn.
        for (int i = 0; i < k.Tier; i++)
        {
            var gem = i % 2 == 0 ? Look.Solid(Palette.Sky, 0.9f) : Look.Gold;
            m.Turned(0.62f + i % 3 * 0.18f, 0.06f, 0.1f + i * 0.13f, gem, [(0.05f, 0), (0.075f, 0.12f), (0, 0.28f)], 6);
        }
        m
            .Barrel(0.95f, 0.06f, 0.85f, 0.9f)
            .Crate(0.65f, 0.06f, 0.95f, 0.24f, 10)
            .Box(-0.72f, 0.06f, 0.75f, 0.05f, 0.45f, 0.05f, Look.Wood)
            .Box(-0.72f, 0.45f, 0.75f, 0.1f, 0.14f, 0.1f, Look.Warm);
        if (k.Tier >= 3) m.At(0.8f, 0.06f, -0.35f, n => CityBuildings.House(n, k, 0.62f, 0.5f, 0.42f, 0.38f, true, null, 1), 90);
    }
}
