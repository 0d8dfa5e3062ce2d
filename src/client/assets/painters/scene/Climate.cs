/*
 * Describes the landscapes of the campaign: ground, road and water colours, amounts of water,
 * relief, glow and growth, and the small models that grow or lie on the land. All lists the
 * climates by position, so inserting or moving a row changes which chapter gets it. A Growth entry
 * is a method or lambda that adds one plant, stone or ruin to the Model it is given, built round
 * the origin with its foot at about y 0, so the caller must do the placing. Some builders stand
 * twice in a list and so fill two of its places. Rows with a Glow of 0 leave Light at its default.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>How the land of a chapter looks.</summary>
/// <param name="Wet">How much of it lies under water.</param>
/// <param name="Rough">How deep its hills are shaded.</param>
/// <param name="Glow">Cracks through which light comes, and its colour.</param>
/// <param name="Woods">So many things grow on ten square units.</param>
/// <param name="Growth">What grows or lies there.</param>
internal sealed record Climate(SKColor Deep, SKColor Fresh, SKColor Dry, SKColor Way, SKColor Water,
    float Wet, float Rough, float Glow, SKColor Light, float Woods, Action<Model>[] Growth)
{
    /// <summary>
    /// Snow is the cream colour with the rock grain, used both for white boulders and for the caps
    /// of SnowyFir.
    /// </summary>
    private static readonly Coat snow = Look.Solid(Palette.Cream) with { Grain = Grain.Rock };
    /// <summary>
    /// Cloth colours with the grain swapped for leaves, so that trees and bushes can wear autumn
    /// colours.
    /// </summary>
    private static readonly Coat amber = Look.Cloth(Palette.Amber) with { Grain = Grain.Leaves }, gold = Look.Cloth(Palette.Gold) with { Grain = Grain.Leaves };

    /// <summary>
    /// SKColor reads its number as alpha, red, green, blue. Setting the top byte makes 0x5f9a3c
    /// into 0xff5f9a3c; without it the colour would be fully transparent.
    /// </summary>
    private static SKColor C(uint rgb) => new(0xff000000 | rgb);

    /// <summary>The climates of the campaign's chapters, in their order.</summary>
    public static IReadOnlyList<Climate> All { get; } =
    [
        new(C(0x5f9a3c), C(0x8cbc4a), C(0xc4c860), C(0xd9bd86), C(0x4aa0c4), 0.12f, 0.5f, 0, default, 16,
            [m => m.Tree(0, 0, 0, 1.5f), m => m.Tree(0, 0, 0, 1.2f, Look.LightLeaf), m => m.Bush(0, 0, 0, 1.4f), Haystack, m => m.Fence(-0.4f, 0, 0.4f, 0)]),
        new(C(0x2c5a2c), C(0x47763a), C(0x6c8a44), C(0xa88a5c), C(0x33707a), 0.1f, 0.7f, 0, default, 46,
            [m => m.Tree(0, 0, 0, 1.9f), m => m.Fir(0, 0, 0, 2f), m => m.Tree(0, 0, 0, 1.6f, Look.Pine), m => m.Fir(0, 0, 0, 1.5f), Thorns]),
        new(C(0x4c8a5a), C(0x78ac62), C(0xa8ba70), C(0xc8b080), C(0x3c8fb4), 0.42f, 0.4f, 0, default, 18,
            [Reeds, Reeds, m => m.Tree(0, 0, 0, 1.3f, Look.LightLeaf), m => m.Boulder(0, 0, 0, 0.16f), m => m.Bush(0, 0, 0, 1.2f)]),
        new(C(0x7a7c7c), C(0x9a9a92), C(0xb6ae9a), C(0xccc2a8), C(0x5a8a9a), 0.08f, 1.5f, 0, default, 24,
            [Crag, m => m.Boulder(0, 0, 0, 0.3f), m => m.Boulder(0, 0, 0, 0.2f).Boulder(0.25f, 0, 0.1f, 0.13f), m => m.Fir(0, 0, 0, 1.2f), Blocks]),
        new(C(0xd0c4a4), C(0xe6dcc2), C(0xf4ecd8), C(0xc2a87c), C(0x9ccabc), 0.16f, 0.5f, 0, default, 9,
            [Bones, m => m.Boulder(0, 0, 0, 0.15f, snow), DeadTree, Cactus]),
        new(C(0x627a5a), C(0x8a9c80), C(0xdce4e6), C(0xb4a48c), C(0x6aa4c0), 0.08f, 1.4f, 0, default, 26,
            [m => m.Fir(0, 0, 0, 1.8f), m => m.Fir(0, 0, 0, 1.3f), Crag, SnowyFir]),
        new(C(0x38261f), C(0x553a2c), C(0x7a5238), C(0x9c7a5a), C(0xd8602a), 0.1f, 1.1f, 1, C(0xff8a30), 17,
            [DeadTree, DeadTree, m => m.Boulder(0, 0, 0, 0.2f, Look.DarkStone), m => m.Campfire(0, 0, 0, 0.8f)]),
        new(C(0x86923e), C(0xb4a850), C(0xd8b660), C(0xe0cc9c), C(0x4a90b0), 0.1f, 0.45f, 0, default, 20,
            [Poplar, Poplar, Haystack, m => m.Bush(0, 0, 0, 1.4f, amber), m => m.Fence(-0.45f, 0, 0.45f, 0)]),
        new(C(0x4a8480), C(0x68a294), C(0x9cc0a4), C(0xc4c4a4), C(0x2a7488), 0.6f, 0.4f, 0, default, 14,
            [Column, Column, Reeds, Ruin, m => m.Boulder(0, 0, 0, 0.18f, Look.PaleStone)]),
        new(C(0xa8c0d6), C(0xd0e0ec), C(0xf4f8fa), C(0xb8c0cc), C(0x7cc0e0), 0.2f, 1.1f, 0, default, 24,
            [SnowyFir, SnowyFir, Ice, m => m.Boulder(0, 0, 0, 0.2f, snow)]),
        new(C(0x2c2440), C(0x44365a), C(0x625078), C(0x8e7e98), C(0x3ac8b0), 0.12f, 1.5f, 1, C(0x50f0c8), 24,
            [Crystal, Crystal, Crag, m => m.Boulder(0, 0, 0, 0.25f, Look.DarkStone)]),
        new(C(0x6f9440), C(0x9cb44c), C(0xdcc468), C(0xeadcb4), C(0x4a9cc8), 0.1f, 0.5f, 0, default, 22,
            [
                m => m.Tree(0, 0, 0, 1.6f, gold), Poplar, m => m.Tree(0, 0, 0, 1.4f, amber),
                m => m.Bush(0, 0, 0, 1.3f, Look.Cloth(Palette.Rose) with { Grain = Grain.Leaves }), Column]),
    ];

    /// <summary>
    /// The profile bulges at 0.16 and closes at radius 0, so the top needs no lid.
    /// </summary>
    private static void Haystack(Model m) => m.Turned(0, 0, 0, Look.Hay, [(0.26f, 0), (0.28f, 0.16f), (0.14f, 0.36f), (0, 0.44f)], 12);

    private static void Thorns(Model m)
    {
        // The feet are 0.08 apart and the tips 0.12, so the seven stems fan out: the first leans
        // from x -0.25 to -0.4, the last from 0.23 to 0.32. The remainder by 3 varies depth and
        // height without any chance.
        for (var i = 0; i < 7; i++) m.Bar(new(0.08f * i - 0.25f, 0, 0.05f * (i % 3)), new(0.12f * i - 0.4f, 0.3f + 0.08f * (i % 3), 0.1f), 0.03f, Look.DarkWood, 0.3f);
        m.Bush(0, 0, 0, 1, Look.Pine);
    }

    private static void Reeds(Model m)
    {
        for (var i = 0; i < 9; i++)
        {
            // Position and height use the same i with a different second number, 1, 2 or 3, so
            // they do not simply repeat one another. A value between 0 and 1 gives x from -0.25 to
            // 0.25 and z from -0.2 to 0.2.
            var (x, z) = (Noise.Cell(i, 1) * 0.5f - 0.25f, Noise.Cell(i, 2) * 0.4f - 0.2f);
            m.Bar(new(x, 0, z), new(x + 0.05f, 0.35f + 0.2f * Noise.Cell(i, 3), z), 0.018f, Look.LightLeaf, 0.6f);
            // Reeds 0, 3 and 6 carry a dark head. It shares the tip's x and z, but its height is
            // fixed at 0.42 whatever the length of the stem.
            if (i % 3 == 0) m.Ball(x + 0.05f, 0.42f, z, 0.035f, Look.DarkWood, 2, 6);
        }
    }

    /// <summary>
    /// Six and five sides keep the rock angular. The smaller spur starts 0.34 to the side, within
    /// the main foot's radius of 0.42, so the two read as one mass.
    /// </summary>
    private static void Crag(Model m) => m
        .Turned(0, 0, 0, Look.Rock, [(0.42f, 0), (0.3f, 0.3f), (0.16f, 0.62f), (0, 0.82f)], 6)
        .Turned(0.34f, 0, 0.12f, Look.Rock, [(0.24f, 0), (0.12f, 0.26f), (0, 0.4f)], 5);
    /// <summary>
    /// Two blocks lie on the ground; the third starts at 0.22, the top of the first, and overhangs
    /// it towards the second.
    /// </summary>
    private static void Blocks(Model m) => m
        .Box(0, 0, 0, 0.3f, 0.22f, 0.3f, Look.PaleStone)
        .Box(0.3f, 0, 0.1f, 0.24f, 0.2f, 0.24f, Look.Stone)
        .Box(0.08f, 0.22f, 0, 0.24f, 0.18f, 0.24f, Look.PaleStone);
    /// <summary>
    /// The arm is two bars: one leaves the trunk sideways at 0.3, the other starts inside its far
    /// end at x 0.2 and goes up.
    /// </summary>
    private static void Cactus(Model m) => m
        .Bar(new(0, 0, 0), new(0, 0.6f, 0), 0.08f, Look.Leaf, 1)
        .Bar(new(0, 0.3f, 0), new(0.2f, 0.34f, 0), 0.05f, Look.Leaf, 1)
        .Bar(new(0.2f, 0.32f, 0), new(0.2f, 0.52f, 0), 0.05f, Look.Leaf, 1);

    private static void Bones(Model m)
    {
        // Each rib is two bars that meet at one bend, so its coordinates appear twice and must
        // stay equal. The bends fall from 0.3 to 0.18 over the four ribs, which makes the row sink
        // towards one end.
        for (var i = 0; i < 4; i++) m
            .Bar(new(0.16f * i - 0.3f, 0, -0.1f), new(0.16f * i - 0.26f, 0.3f - 0.04f * i, 0.02f), 0.025f, Look.White, 0.6f)
            .Bar(new(0.16f * i - 0.26f, 0.3f - 0.04f * i, 0.02f), new(0.16f * i - 0.3f, 0.02f, 0.18f), 0.025f, Look.White, 0.5f);
    }

    /// <summary>
    /// The branches start on or close to the line of the trunk, which leans 0.04 over its height,
    /// so they seem to grow out of it.
    /// </summary>
    private static void DeadTree(Model m) =>
        m.Bar(new(0, 0, 0), new(0.04f, 0.7f, 0), 0.07f, Look.DarkWood, 0.5f).Bar(new(0.02f, 0.4f, 0), new(0.34f, 0.72f, 0), 0.04f, Look.DarkWood, 0.3f)
        .Bar(new(0.02f, 0.5f, 0), new(-0.26f, 0.86f, 0.04f), 0.04f, Look.DarkWood, 0.3f).Bar(new(0.04f, 0.68f, 0), new(0.12f, 1.02f, 0), 0.03f, Look.DarkWood, 0.3f);

    private static void SnowyFir(Model m)
    {
        m.Fir(0, 0, 0, 1.5f);
        // Caps at heights 0.42, 0.67 and 0.92 with radii 0.26, 0.19 and 0.12. They are fitted to
        // the fir of size 1.5 above and do not follow if that size changes.
        for (var i = 0; i < 3; i++) m.Turned(0, 0.42f + 0.25f * i, 0, snow, [(0.26f - 0.07f * i, 0), (0, 0.3f)], 9);
    }

    /// <summary>
    /// The crown starts at 0.2 while the trunk reaches 0.3, so the trunk's end is hidden in the
    /// leaves.
    /// </summary>
    private static void Poplar(Model m) => m
        .Bar(new(0, 0, 0), new(0, 0.3f, 0), 0.05f, Look.DarkWood, 0.8f)
        .Turned(0, 0.2f, 0, Look.Leaf, [(0.06f, 0), (0.17f, 0.25f), (0.14f, 0.7f), (0, 1.2f)], 10);
    /// <summary>
    /// The foot is 0.08 high and the shaft 0.62, so the capital rests exactly at 0.7.
    /// </summary>
    private static void Column(Model m) => m
        .Box(0, 0, 0, 0.3f, 0.08f, 0.3f, Look.PaleStone)
        .Turned(0, 0.08f, 0, Look.PaleStone, [(0.1f, 0), (0.09f, 0.62f)], 12)
        .Box(0, 0.7f, 0, 0.26f, 0.07f, 0.26f, Look.PaleStone);
    /// <summary>
    /// A broken wall: a low stretch, a higher stump on its left part, and a fallen block beside it
    /// in front.
    /// </summary>
    private static void Ruin(Model m) => m
        .Box(0, 0, 0, 0.6f, 0.4f, 0.14f, Look.PaleStone)
        .Box(-0.2f, 0.4f, 0, 0.2f, 0.24f, 0.14f, Look.PaleStone)
        .Box(0.5f, 0, 0.15f, 0.16f, 0.2f, 0.14f, Look.Stone);

    private static void Ice(Model m)
    {
        // One coat serves the three spikes, whose five sides and tapering profiles make them look
        // like shards. The side spikes start within or near the foot of the main one, so they form
        // a cluster.
        var ice = Look.Solid(Palette.Shade(Palette.Sky, 0.55f), 1.2f);
        m
            .Turned(0, 0, 0, ice, [(0.14f, 0), (0.12f, 0.3f), (0, 0.7f)], 5)
            .Turned(0.2f, 0, 0.08f, ice, [(0.1f, 0), (0.08f, 0.18f), (0, 0.42f)], 5)
            .Turned(-0.17f, 0, 0.1f, ice, [(0.08f, 0), (0, 0.34f)], 5);
    }

    private static void Crystal(Model m)
    {
        // Uses the same colour number as the Light of the climate in which crystals grow, so
        // stones and glowing cracks match; change both together.
        var carmot = new Coat(Palette.Mix(C(0x50f0c8)), Grain.Glow);
        m
            .Turned(0, 0, 0, carmot, [(0.09f, 0), (0.11f, 0.2f), (0, 0.55f)], 6)
            .Turned(0.16f, 0, 0.05f, carmot, [(0.06f, 0), (0.07f, 0.12f), (0, 0.34f)], 6)
            .Boulder(-0.14f, 0, 0.08f, 0.13f, Look.DarkStone);
    }
}
