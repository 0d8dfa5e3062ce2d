/*
 * Enters the campaign's chapter pictures and three level pictures in the painting book. Chapters
 * walks the Lands table, which maps a chapter number to the delegate that builds its model, and
 * gives each delegate to the book with the shared Tile shot. Numbers below 200 are entered a
 * second time under a shifted number, with a delegate that builds the land first and then adds to
 * it. The lands reuse builders such as Woods, Lake and Cave, which the rest of the class also
 * uses, so a change there shows here too.
 */
namespace Highmarch.Client;

/// <summary>The places of the campaign: each chapter a small land of its own. An elite chapter is the same land with fires.</summary>
internal static partial class MapFamily
{
    /// <summary>
    /// The table holds delegates only, so filling it builds no model. The index form assigns, so a
    /// key written twice would silently keep the later land.
    /// </summary>
    static readonly IReadOnlyDictionary<int, Action<Model>> Lands = new Dictionary<int, Action<Model>>
    {
        [101] = m => { m.Person(1.1f, 0, 0.4f, new(Palette.Oak, Headgear.Pointed), 30, 0.75f); FieldBuildings.Kinds[1].Build(m, new(3, Palette.Brick)); },
        [102] = m => Woods(m, 3),
        [103] = m => Lake(m, 3),
        [104] = m => m.At(0, 0, 0, n => FieldBuildings.Kinds[3].Build(n, new(3, Palette.Slate)), 0, 0.84f),
        [105] = m =>
        {
            // Turning 2.4 radians a step while the radius grows with the square root of i spreads
            // the stones evenly: stone 0 lies in the middle, stone 6 at 0.32 * 2.45 = 0.78.
            for (int i = 0; i < 7; i++)
                m.Turned(MathF.Cos(i * 2.4f) * 0.32f * MathF.Sqrt(i), 0, MathF.Sin(i * 2.4f) * 0.32f * MathF.Sqrt(i),
                    Look.Solid(Palette.Cream) with { Grain = Grain.Rock }, [(0.24f, 0), (0.1f, 0.2f), (0, 0.26f)], 8);
            m.At(0.7f, 0, 0.6f, n => CityBuildings.Wagon(n, Look.White), -30, 0.8f);
        },
        [106] = m => { Mountain(m, 3); m.At(0.75f, 0, 0.9f, n => Foes.Heads["Wolf"](n), 45, 0.4f); },
        [107] = m =>
        {
            Plain(m, 2);
            for (int i = 0; i < 7; i++) m.Flame(MathF.Cos(i * 2.4f) * 0.35f * MathF.Sqrt(i), 0, MathF.Sin(i * 2.4f) * 0.35f * MathF.Sqrt(i), 1.2f + 0.2f * (i % 3));
            m.Bar(new(0.3f, 0, -0.5f), new(0.25f, 0.8f, -0.5f), 0.07f, Look.Solid(Palette.Ink), 0.4f);
        },
        [108] = m => m.At(0, 0, 0, n => WallPainter.Sample(n, 3), 45, 0.52f),
        [109] = m =>
        {
            // Rank 1 leaves out the jetty and the boat, which Lake adds from ranks 2 and 3, so the
            // water is free for the towers.
            Lake(m, 1);
            m
                .Tower(-0.3f, 0, -0.2f, 0.2f, 0.6f, Look.DarkStone, Look.Iron, null)
                .Tower(0.4f, -0.2f, 0.15f, 0.2f, 0.55f, Look.DarkStone, Look.Iron, Look.Tiles(Palette.Teal), 0.4f)
                .Box(0, 0, 0.45f, 0.5f, 0.25f, 0.3f, Look.DarkStone);
        },
        [110] = m =>
        {
            Mountain(m, 3);
            foreach (var (x, z) in ((float, float)[])[(0.8f, 0.5f), (0.3f, 1.0f), (-0.7f, 0.9f)])
                m.Turned(x, 0, z, Look.Solid(Palette.Shade(Palette.Sky, 0.5f), 1.2f), [(0.1f, 0), (0.14f, 0.2f), (0, 0.55f)], 6);
        },
        [111] = m => Cave(m, 6),
        [112] = m => m.At(0, 0, 0, c => Castles.Build(c, 5, 5), 0, 0.38f),
        [201] = m => { Bog(m); m.At(0.2f, 0.1f, -0.2f, n => CityBuildings.House(n, new(1, Palette.Plum), 0.6f, 0.5f, 0.42f, 0.5f, true, Look.Tiles(Palette.Plum), 1)); },
        [202] = m => { Cave(m, 0); m.At(0.6f, 0, 0.75f, n => Foes.Heads["Wolf"](n), 45, 0.45f); },
        [203] = m => Lake(m, 3),
        [204] = m => { Ruins(m, 2); m.At(0.1f, 0, 0.2f, n => Things.All["crown"](n), 45, 0.5f); },
        [301] = m => Grassland(m, 3),
        [401] = Lair,
        [501] = m => Cave(m, 9),
    };

    /// <summary>The way down to the dragon: a glowing mouth in the rock, with horns over it.</summary>
    static void Lair(Model m) => m.At(0, 0, 0, n =>
    {
        var rock = Look.Solid(new(0x6a, 0x58, 0x60)) with { Grain = Grain.Rock };
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[
            (-0.8f, 0, -0.2f, 0.62f), (0.8f, 0, -0.2f, 0.62f), (-0.42f, 0.75f, -0.35f, 0.6f), (0.42f, 0.75f, -0.35f, 0.6f),
            (0, 1.15f, -0.45f, 0.6f), (-1.1f, 0, 0.35f, 0.36f), (1.1f, 0, 0.35f, 0.36f), (0, 0, -0.9f, 0.95f)])
            n.Boulder(x, y, z, size, rock);
        // The dark box stands 0.1 in front of the glowing one and is smaller, 0.5 by 0.62 against
        // 0.86 by 0.95, so a burning rim stays visible around it.
        n.Box(0, 0, -0.08f, 0.86f, 0.95f, 0.1f, Look.Solid(new(0xff, 0x86, 0x30), 1)).Box(0, 0, 0.02f, 0.5f, 0.62f, 0.1f, Look.Hollow);
        foreach (var s in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each horn is two bars, and the second must start at the very point where the first
            // ends. The factor s mirrors the whole set to the other side.
            n
                .Bar(new(0.5f * s, 1.15f, 0.1f), new(0.95f * s, 1.7f, 0.15f), 0.13f, Look.Solid(Palette.Plaster), 0.7f)
                .Bar(new(0.95f * s, 1.7f, 0.15f), new(0.9f * s, 2.15f, 0.2f), 0.09f, Look.Solid(Palette.Plaster), 0.1f);
            for (var i = 0; i < 3; i++) n.Cone((0.12f + 0.14f * i) * s, 0.98f - 0.03f * i, 0.1f, 0.06f, -0.3f, Look.Solid(Palette.Cream), 6);
            n.Flame(0.72f * s, 0.1f, 0.55f, 1.3f).Ball(0.3f * s, 1.18f, 0.2f, 0.12f, Look.Solid(new(0xff, 0xb0, 0x40), 1), 0.7f, 10);
        }
    }, 45, 0.92f);

    static void Chapters(PaintingBook book)
    {
        foreach (var (id, land) in Lands)
        {
            book.Solid("chapter_" + id, Tile, land);
            // Chapters 101 to 112 also become chapter_601 to chapter_612, so those numbers must
            // stay free in the table or two pictures would share a name.
            if (id < 200)
                book.Solid("chapter_" + (id + 500), Tile,
                    m => { land(m); m.Campfire(1.25f, 0, 0.35f, 1.2f).Campfire(0.35f, 0, 1.25f, 1.2f).Flag(1.2f, 0, -0.2f, 0.9f, Look.Cloth(Palette.Plum)); });
        }
        for (int n = 1; n <= 3; n++)
        {
            // The three levels take every other rank of Camp: 1, 3 and 5.
            int rank = n * 2 - 1;
            book.Solid("level_" + n, Tile, m => Camp(m, rank));
        }
    }
}
