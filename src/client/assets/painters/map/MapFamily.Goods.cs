/*
 * Builds the open goods of the map, five kinds in three ranks each. Goods pairs each resource name
 * with its builder and enters the pictures as collectRes, name and rank, such as collectResOre_2.
 * Each builder lays a Clearing first and sets its goods on or just above it. The rank raises the
 * number of pieces in the loops and, past a threshold, adds a further object, so a higher rank
 * keeps what the lower one has.
 */
namespace Highmarch.Client;

internal static partial class MapFamily
{
    /// <summary>Goods that lie open on the map: more of them on richer places.</summary>
    static void Goods(PaintingBook book)
    {
        foreach (var (name, build) in (((string, Action<Model, int>)[])[("Food", Harvest), ("Wood", Timber), ("Stone", Blocks), ("Ore", Lode), ("Gold", Nuggets)]))
            for (int n = 1; n <= 3; n++)
            {
                // A for loop has one variable for all its turns, so the delegate must capture a
                // copy; with n itself, a delegate run after the loop would see 4.
                int rank = n;
                book.Solid($"collectRes{name}_{n}", Tile, m => build(m, rank));
            }
    }

    static void Clearing(Model m, Coat ground) => m.Turned(0, 0, 0, ground, [(1.18f, 0), (1.08f, 0.035f), (0, 0.05f)], 20);

    static void Harvest(Model m, int rank)
    {
        Clearing(m, Look.Soil);
        // Four to six rows, 0.24 apart. They also grow longer with the rank, ending at x = 0.02,
        // 0.14 or 0.26, which still stops short of the sheaves at 0.55.
        for (int i = 0; i < 3 + rank; i++) FieldBuildings.Corn(m, -0.95f, -0.1f + 0.12f * rank, -0.7f + i * 0.24f, 0.34f);
        // Sheaves, bound and set upright.
        for (int i = 0; i < 2 + rank; i++)
        {
            // Whole-number division pairs the sheaves: i % 2 picks the column, i / 2 the row.
            // Sheaf 4 stands at x = 0.55, z = -0.01.
            float x = 0.55f + 0.36f * (i % 2), z = 0.75f - 0.38f * (i / 2);
            // The sheaf is narrowest, 0.075, at height 0.28, and the band of 0.09 runs from 0.25
            // to 0.30, so it just clears the straw around the waist.
            m
                .Turned(x, 0.04f, z, Look.Hay, [(0.15f, 0), (0.075f, 0.24f), (0.19f, 0.5f), (0, 0.55f)], 9)
                .Turned(x, 0.25f, z, Look.Solid(Palette.Crimson), [(0.09f, 0), (0.09f, 0.05f)], 9);
        }
        m.Bag(0.2f, 0.04f, 0.9f, 1.5f).Bag(-0.1f, 0.04f, 0.95f, 1.3f);
        if (rank >= 3) m.At(-0.55f, 0.04f, 0.75f, n => CityBuildings.Wagon(n, Look.Hay), 20, 0.75f);
    }

    static void Timber(Model m, int rank)
    {
        Clearing(m, Look.Earth);
        m.Pile(0.1f, 0.04f, 0.25f, 2 + rank, 1.15f, 0.115f, 15);
        for (int i = 0; i < 4; i++) m.Column(-0.85f + 0.42f * i, 0.03f, -0.72f + 0.1f * (i % 2), 0.12f, 0.13f, Look.PaleWood, 0.95f, 10);
        m.Fir(-0.95f, 0, -0.25f, 1.25f).Fir(0.95f, 0, -0.65f, 1.35f)
            .Bar(new(-0.63f, 0.16f, -0.66f), new(-0.5f, 0.52f, -0.4f), 0.03f, Look.Wood)
            .Box(-0.64f, 0.1f, -0.67f, 0.2f, 0.1f, 0.05f, Look.Steel);
        if (rank >= 2) m.Pile(0.75f, 0.04f, -0.35f, 2, 0.7f, 0.09f, 80);
    }

    static void Blocks(Model m, int rank)
    {
        Clearing(m, Look.Earth);
        m.Boulder(-0.5f, 0, -0.55f, 0.55f).Boulder(0.15f, 0, -0.75f, 0.42f).Boulder(-0.95f, 0, 0.05f, 0.3f);
        // Blocks fill a layer of three by two before the next begins: i % 3 is the column, i % 6 /
        // 3 the row, i / 6 the layer. Block 7 thus lies in the second layer, middle column, first
        // row. The last term turns each block by -5 to 5 degrees, without dice.
        for (int i = 0; i < 3 + rank * 2; i++)
            m.At(0.15f + 0.4f * (i % 3), 0.04f + 0.26f * (i / 6), 0.1f + 0.42f * (i % 6 / 3), n => n.Box(0, 0, 0, 0.34f, 0.25f, 0.36f, Look.PaleStone), i * 7 % 11 - 5);
        m.Bar(new(-0.35f, 0.05f, 0.75f), new(-0.05f, 0.5f, 0.55f), 0.03f, Look.Wood).Bar(new(-0.2f, 0.52f, 0.6f), new(0.12f, 0.47f, 0.5f), 0.035f, Look.Steel);
    }

    static void Lode(Model m, int rank)
    {
        Clearing(m, Look.Soil);
        var rock = new Coat(Palette.Mix(Palette.Shade(Palette.Iron, -0.2f)), Grain.Rock);
        m
            .Boulder(-0.3f, 0, -0.45f, 0.72f, rock)
            .Boulder(0.5f, 0, -0.4f, 0.5f, rock)
            .Box(-0.1f, 0, 0.2f, 0.6f, 0.55f, 0.2f, Look.DarkWood)
            .Arch(-0.1f, 0, 0.29f, 0.42f, 0.45f, Look.Wood);
        // Three steps of 2.1 radians make almost a full turn, so the 6 to 10 crystals gather in
        // three clusters, and i % 4 gives those of one cluster different heights.
        for (int i = 0; i < 4 + rank * 2; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.1f);
            m.Ball(-0.15f + c * 0.55f, 0.28f + 0.12f * (i % 4), -0.35f + s * 0.45f, 0.085f, Look.Solid(Palette.Teal, 0.9f), 1, 6);
        }
        // The cart is built around its own origin, so that box, load and wheels turn together by
        // 25 degrees.
        m.At(0.6f, 0.04f, 0.55f, n =>
        {
            n.Box(0, 0.1f, 0, 0.5f, 0.26f, 0.36f, Look.Iron, Look.Hollow, 1.15f);
            for (int i = 0; i < 5; i++) n.Ball(-0.16f + 0.09f * i, 0.33f, 0.05f * (i % 2), 0.1f, i % 2 == 0 ? Look.Solid(Palette.Teal, 0.9f) : rock, 1, 6);
            n.Wheel(-0.15f, 0.09f, 0.2f, 0.09f, 0).Wheel(0.15f, 0.09f, 0.2f, 0.09f, 0);
        }, 25);
        if (rank >= 3) m.At(-0.75f, 0.04f, 0.65f, n => Things.All["ore"](n), 45, 0.5f);
    }

    static void Nuggets(Model m, int rank)
    {
        Clearing(m, Look.Earth);
        m.Boulder(-0.45f, 0, -0.5f, 0.62f).Boulder(0.3f, 0, -0.65f, 0.46f).Boulder(0.85f, 0, -0.1f, 0.26f);
        // A spiral of 9, 12 or 15 nuggets, stretched by 1.2 along x. Size and height both follow i
        // % 3, so the bigger ones also lie higher.
        for (int i = 0; i < 6 + rank * 3; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            float r = 0.16f * MathF.Sqrt(i);
            m.Ball(0.1f + c * r * 1.2f, 0.03f + 0.03f * (i % 3), 0.4f + s * r, 0.1f + 0.03f * (i % 3), Look.Gold, 0.85f, 7);
        }
        for (int i = 0; i < 5; i++) m.Ball(-0.6f + 0.22f * i, 0.42f - 0.05f * i, -0.15f - 0.04f * i, 0.065f, Look.Gold, 1, 6);
        if (rank >= 2) m.At(-0.72f, 0.04f, 0.55f, n => Things.All["chest"](n), 45, 0.5f);
    }
}
