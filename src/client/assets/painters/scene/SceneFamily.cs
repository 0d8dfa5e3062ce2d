/*
 * Fills a PaintingBook with the named pictures of the city and field scenes, then hands the same
 * book on to the other painters of these scenes. Enter runs through tiers, orders, skins and
 * variants and gives the book names with lambdas that build or draw the picture when called. One
 * rule answers names ending in "_late" by finding the spring picture and recolouring it through
 * Late. Wall, Meadow and EmptyPlot serve the city wall, the founding ground and the free plot.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// What stands in the scenes of city and fields. A picture's middle lies on the marker of its slot.
/// </summary>
internal static class SceneFamily
{
    static readonly Shot Plot = new(256, 256, new(128, 166));
    static readonly Shot Court = new(640, 640, new(320, 436)) { Zoom = 1.25f };

    public static void Enter(PaintingBook book)
    {
        for (int tier = 1; tier <= 5; tier++)
        {
            // A for loop has one variable for all its rounds, so a lambda called after the loop
            // would read 6 from tier; t keeps the number of its own round. The copies o, dress,
            // variant and side below are there for the same reason.
            int t = tier;
            foreach (var (type, kind) in CityBuildings.Kinds) book.Solid($"c1_{type}_{t}_1", Plot, m => kind.Build(m, new(t, kind.Accent)));
            foreach (var type in (int[])[11, 13]) book.Also($"c1_{type}_{t}_1_noani", $"c1_{type}_{t}_1");      // on slow devices nothing moves in them
            foreach (var (type, kind) in FieldBuildings.Kinds) book.Solid($"f1_{type}_{t}_1", Plot, m => kind.Build(m, new(t, kind.Accent)));
            for (int order = 1; order <= 5; order++)
            {
                int o = order;
                // The name puts the order before the tier: c3_0_2_1 is tier 2 in order 3, and
                // f3_0_2_1 is a second name for the same picture.
                book.Solid($"c{o}_0_{t}_1", Court, m => Castles.Build(m, t, o));
                book.Also($"f{o}_0_{t}_1", $"c{o}_0_{t}_1");
            }
            Wall(book, $"c1_19_{t}_1", t);
        }
        for (int skin = 1; skin <= Castles.Dresses; skin++)
        {
            int dress = skin;
            book.Solid($"skinres_{skin}_c", Court, m => Castles.Dressed(m, dress));
            book.Also($"skinres_{skin}_f", $"skinres_{skin}_c");
        }
        // The cut takes off the five characters of the ending: "c1_f_1_late" looks up "c1_f_1" and
        // copies that painting with a new name and a wrapped Draw, so its size and Detail carry
        // over. Null means that the rule does not know the name.
        book.Rule(name => name.EndsWith("_late", StringComparison.Ordinal) && book.Find(name[..^5]) is { } spring
            ? spring with { Name = name, Draw = density => Late(spring.Draw(density)) }
            : null);
        Wall(book, "c1_19_0_1", 0);
        Wall(book, "c1_19_build", -1);
        book.Solid("c1_999_1_1", Plot, EmptyPlot);
        book.Solid("city_meadow", Court, Meadow);
        GateScenes.Enter(book);
        Murals.Enter(book);
        HeroRooms.Enter(book);
        ReportScenes.Enter(book);
        SpecialObjects.Enter(book);
        MarkFamily.Enter(book);
        Townsfolk.Enter(book);
        AirFamily.Enter(book);
        DestinyMountain.Enter(book);
        MistLand.Enter(book);
        MistPoints.Enter(book);
        for (int v = 1; v <= 2; v++)
        {
            int variant = v;
            book.Add(new($"c{v}_c_1", Grounds.Wide * View.Unit, Grounds.High * View.Unit, d => Grounds.Land(variant, true, d)));
            book.Add(new($"c{v}_f_1", Grounds.Wide * View.Unit, Grounds.High * View.Unit, d => Grounds.Land(variant, false, d)));
            for (int s = 0; s < 4; s++)
            {
                int side = s;
                var piece = Grounds.Around(side);
                foreach (bool city in (bool[])[true, false])
                    book.Add(new($"{(city ? 'c' : 'f')}{v}_around_{s}", piece.Across * View.Unit, piece.Down * View.Unit, d => Grounds.Far(variant, city, side, d)));
            }
            book.Add(new($"w{v}_c_1", Grounds.Wide * View.Unit, Grounds.High * View.Unit, d => Grounds.Water(true, d)) { Detail = 0.5f });
            book.Add(new($"w{v}_f_1", Grounds.Wide * View.Unit, Grounds.High * View.Unit, d => Grounds.Water(false, d)) { Detail = 0.5f });
        }
    }

    /// <summary>Grass and leaves turn as the autumn land has them; all else stays.</summary>
    static SKImage Late(SKImage spring)
    {
        // The image handed in is used up here. It must outlive seen, which looks straight into its
        // pixels.
        using (spring)
        using (var seen = spring.PeekPixels())
        {
            using var pixels = new Samples<uint>(seen.Width * seen.Height);
            seen.GetPixelSpan<uint>().CopyTo(pixels.All);
            for (int i = 0; i < pixels.Length; i++)
            {
                uint p = pixels[i];
                // Red, green and blue sit in bits 16, 8 and 0. A pixel is green as far as g
                // exceeds both r and 1.35 b, and g + 1 keeps black from dividing by zero. For
                // (100, 140, 60) this gives 40 * 7 / 141, clamped to 1, and the pixel becomes
                // (137, 124, 60); a blue (80, 140, 200) gives 0 and stays.
                float r = p >> 16 & 255, g = p >> 8 & 255, b = p & 255, green = Math.Clamp((g - MathF.Max(r, b * 1.35f)) * 7 / (g + 1), 0, 1);
                if (green == 0) continue;
                // Past the test above r is below g, so neither result exceeds the old g: no
                // channel spills into its neighbour, and premultiplied colour stays within its
                // alpha.
                uint red = (uint)(r + (g * 0.98f - r) * green), dull = (uint)(g + (r * 0.35f + g * 0.64f - g) * green);
                pixels[i] = p & 0xff0000ff | red << 16 | dull << 8;
            }
            return Pixels.Image(pixels.All, spring.Width, spring.Height);
        }
    }

    static void Wall(PaintingBook book, string name, int tier)
    {
        book.Add(new(name, WallPainter.Wide, WallPainter.High, d => WallPainter.Draw(tier, d)));
        book.Add(new(name + "_on", WallPainter.On, WallPainter.High, d => WallPainter.GoOn(tier, d)));
    }

    /// <summary>Where a city may be founded one day: grass, a brook's stones, and a post with a flag for whoever comes.</summary>
    static void Meadow(Model m)
    {
        m.Turned(0, -0.1f, 0, Look.Soil, [(2.7f, 0), (2.9f, 0.1f), (0, 0.1f)], 24).Turned(0, 0, 0, Look.Grass, [(2.86f, 0), (2.7f, 0.05f), (0, 0.07f)], 24);
        // The draws are taken in turn, one for each tree and then two for each flower, so one more
        // tree would move the flowers too.
        var dice = new Dice(4);
        foreach (var (x, z, size) in ((float, float, float)[])[(-1.5f, -1.4f, 1.9f), (-0.7f, -1.9f, 1.6f), (1.7f, -1.2f, 1.7f), (2.1f, -0.3f, 1.4f), (-2.1f, -0.2f, 1.5f)])
            m.Tree(x, 0.05f, z, size, dice.Next() < 0.5f ? Look.Leaf : Look.LightLeaf);
        m.Fir(0.6f, 0.05f, -2.1f, 1.7f).Boulder(1.5f, 0.05f, 1.3f, 0.3f).Boulder(1.85f, 0.05f, 1.05f, 0.18f).Bush(-1.7f, 0.05f, 1.2f, 1.8f).Bush(0.9f, 0.05f, 2, 1.5f, Look.Leaf);
        for (int i = 0; i < 46; i++)
            m.Ball(dice.Between(-1.9f, 1.9f), 0.06f, dice.Between(-1.2f, 1.9f), 0.055f, Look.Solid(i % 3 == 0 ? Palette.Gold : i % 3 == 1 ? Palette.Cream : Palette.Rose), 1, 6);
        m.Flag(0, 0.05f, 0.2f, 1.5f, Look.Cloth(Palette.Cream));
    }

    /// <summary>Free ground with a post that invites to build.</summary>
    static void EmptyPlot(Model m)
    {
        m.Box(0, 0, 0, 2.2f, 0.035f, 2.2f, Look.Soil, Look.Earth);
        foreach (var (x, z) in ((float, float)[])[(1, 1), (-1, 1), (1, -1), (-1, -1)]) m.Column(x, 0, z, 0.045f, 0.3f, Look.Wood, 1, 7);
        m.Fence(-1, 1, 1, 1, 0, 0.16f).Fence(1, -1, 1, 1, 0, 0.16f);
        // The board's face looks along +z until the turn by 45 degrees brings it towards the
        // viewer.
        m.Box(-0.1f, 0.03f, 0.1f, 0.07f, 0.5f, 0.07f, Look.Wood).At(-0.1f, 0.4f, 0.16f, n => n
            .Box(0, 0, 0, 0.56f, 0.34f, 0.06f, Look.PaleWood)
            .Bar(new(-0.12f, 0.08f, 0.05f), new(0.1f, 0.27f, 0.05f), 0.025f, Look.DarkWood)
            .Box(0.11f, 0.2f, 0.05f, 0.14f, 0.1f, 0.04f, Look.Iron), 45);
        m.Boulder(0.6f, 0.03f, -0.5f, 0.09f).Bush(-0.7f, 0.03f, -0.6f, 0.8f);
    }
}
