/*
 * Paints six backdrops of 640 by 460 and a battlement strip as wide as they are. A Land holds the
 * colours and switches of one backdrop, and Draw lays it out from far to near: sky, moon or glow,
 * five ridges with their woods, fires, and a darkening over everything. Ridge gives the height of
 * the ground for both the hills and the trees on them. Chance comes from seeds made of the land's
 * index and the row, so a land looks the same each time.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The land before the gate, where a monster has come from: "monster_land_1" and so on. "monster_wall" hides its feet.</summary>
internal static class MonsterLands
{
    private const int Wide = 640, High = 460, WallHigh = 110;

    /// <param name="Trees">How dense the woods are: 0 to 1.</param>
    private sealed record Land(SKColor Sky, SKColor Light, SKColor Hill, float Trees, SKColor Glow, bool Moon = false, bool Burns = false);

    /// <summary>
    /// The position sets both the picture's name and its seeds. An entry put in the middle would
    /// rename the later lands and reshape their hills.
    /// </summary>
    private static readonly Land[] lands =
    [
        new(Palette.Sky, Palette.Cream, Palette.Meadow, 0.4f, Palette.Gold),
        new(Palette.Teal, Palette.Parchment, Palette.Pine, 1, Palette.Cream),
        new(Palette.Royal, new(0xc8, 0xd4, 0xe8), Palette.Slate, 0.9f, Palette.Cream, Moon: true),
        new(Palette.Plum, Palette.Amber, Palette.Bark, 0.5f, Palette.Gold, Burns: true),
        new(Palette.Ink, Palette.Brick, Palette.Iron, 0, new(0xff, 0x9a, 0x2a), Burns: true),
        new(new(0x24, 0x20, 0x44), Palette.Plum, Palette.Iron, 1, Palette.Steel, Moon: true),
    ];

    public static void Enter(PaintingBook book)
    {
        for (var i = 0; i < lands.Length; i++)
        {
            var (number, land) = (i, lands[i]);
            book.Flat($"monster_land_{i + 1}", Wide, High, c => Draw(c, land, number));
        }
        book.Flat("monster_wall", Wide, WallHigh, Wall);
    }

    private static void Draw(SKCanvas c, Land land, int number)
    {
        var all = SKRect.Create(0, 0, Wide, High);
        // Light is given twice, which holds the lower end of the sky at one colour behind the
        // hills.
        c.Fill(Strokes.Round(0, 0, Wide, High, 0), land.Sky, Palette.Between(land.Sky, land.Light, 0.6f), land.Light, land.Light);
        if (land.Moon) Moon(c, land);
        else c.Glow(320, 250, 330, 240, land.Glow.WithAlpha(170));
        for (var row = 0; row < 5; row++)
        {
            // Seeds step by 7 for each land and by 1 for each of the 5 rows, so no two ridges
            // share one: the first land has 0 to 4, the second 7 to 11. The share far goes from
            // 0.2 to 1, so distant rows stay close to the light and near ones take the dark hill
            // colour.
            var (seed, far) = (number * 7 + row, 0.2f + row * 0.2f);
            var color = Palette.Between(land.Light, Palette.Shade(land.Hill, -0.5f), far);
            using var build = new SKPathBuilder();
            build.MoveTo(0, High);
            // The step of 4 divides 640, so the last point falls exactly on the right edge.
            for (var x = 0; x <= Wide; x += 4) build.LineTo(x, Ridge(x, row, seed));
            build.LineTo(Wide, High);
            build.Close();
            using var ridge = build.Detach();
            c.Fill(ridge, Palette.Shade(color, 0.14f), Palette.Shade(color, -0.25f));
            // The farthest ridge stays bare. Trees are drawn straight after their own ridge, so
            // the next ridge covers their feet where it rises higher.
            if (row > 0) Woods(c, row, seed, land, Palette.Shade(color, -0.22f));
        }
        if (land.Burns) Fires(c, number);
        // Comes last so that it dims woods and fires too. It fades out by y 138, leaves the
        // picture clear down to 276 and darkens again to the lower edge.
        using var dusk = SKShader.CreateLinearGradient(default, new(0, High),
            [Palette.Ink.WithAlpha(120), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(150)],
            [0, 0.3f, 0.6f, 1], SKShaderTileMode.Clamp);
        using var shade = new SKPaint { Shader = dusk };
        c.DrawRect(all, shade);
    }

    /// <summary>Far ones are high and steep, near ones low; all leave the middle open.</summary>
    private static float Ridge(float x, int row, int seed)
    {
        // The distance from the middle, 0 at the centre and 1 at either edge. Squared, it lifts
        // the ridge by up to 34 at the sides, since a smaller y is higher.
        var side = MathF.Abs(x - Wide / 2f) / (Wide / 2f);
        return 210 + row * 44 - (110 - row * 16) * Noise.Cloud(x * (0.006f + row * 0.002f) + seed * 13, row, 4, seed) - 34 * side * side;
    }

    private static void Woods(SKCanvas c, int row, int seed, Land land, SKColor color)
    {
        var dice = new Dice(seed + 40);
        // Starts at -10 so that a tree can be cut by the left edge. Trees stand 18 apart in row 1
        // and 33 in row 4.
        for (float x = -10; x < Wide; x += 13 + row * 5)
        {
            var side = MathF.Abs(x - Wide / 2f) / (Wide / 2f);
            // Both draws happen before the tree may be skipped. So a change of Trees adds or
            // removes trees without moving or resizing the rest.
            var (keep, size) = (dice.Next(), (14 + row * 13) * (0.7f + 0.6f * dice.Next()));
            // With Trees at 1 the limit is 0.35 in the middle and passes 1 towards the sides,
            // where no tree is dropped; with 0.4 it runs from 0.14 to 0.54.
            if (keep > land.Trees * (0.35f + side)) continue;
            using var fir = Strokes.Path("M0 0 L6 -10 L3 -10 L8 -19 L4 -19 L9 -30 L14 -19 L10 -19 L15 -10 L12 -10 L18 0 Z");
            // The drawn fir is 30 high with its foot at 0, so it becomes twice size in height. The
            // extra 6 sinks the foot below the ridge line, which hides gaps on a slope.
            fir.Transform(SKMatrix.CreateScaleTranslation(size / 16, size / 15, x, Ridge(x + size / 2, row, seed) + 6));
            c.Fill(fir, Palette.Shade(color, 0.1f), Palette.Shade(color, -0.3f));
        }
    }

    private static void Moon(SKCanvas c, Land land)
    {
        c.Glow(510, 90, 200, 200, land.Glow.WithAlpha(90));
        c.Dot(510, 90, 40, Palette.Shade(land.Glow, 0.3f));
        foreach (var (x, y, size) in ((float, float, float)[])[(498, 80, 9), (524, 98, 7), (508, 108, 5)]) c.Dot(x, y, size, Palette.Shade(land.Glow, -0.12f));
        // The seed does not depend on the land, so moonlit lands share one starry sky. The stars
        // stay above y 170, and ridges drawn later cover some of them.
        var dice = new Dice(3);
        for (var i = 0; i < 60; i++) c.Dot(dice.Next() * Wide, dice.Next() * 170, 0.6f + dice.Next() * 1.2f, Palette.Cream.WithAlpha((byte)(90 + dice.Next() * 150)));
    }

    private static void Fires(SKCanvas c, int seed)
    {
        var dice = new Dice(seed + 9);
        for (var i = 0; i < 9; i++)
        {
            // Even rounds fall into the left 30 percent and odd ones into the right 30, which
            // leaves the middle free of flames.
            float x = (i % 2 == 0 ? dice.Next() * 0.3f : 0.7f + dice.Next() * 0.3f) * Wide, y = 290 + dice.Next() * 90, size = 0.6f + dice.Next();
            c.Glow(x, y, 60 * size, 44 * size, new(0xff, 0x8a, 0x20, 150));
            // Three flames share one foot and go from the largest to the smallest, so each colour
            // shows as a layer around the next.
            foreach (var (high, color) in ((float, SKColor)[])[(42, Palette.Amber), (26, Palette.Gold), (13, Palette.Cream)])
            {
                using var flame = Inks.Form(x, y - high * size, x + high * 0.14f * size, y - high * 0.6f * size, x + high * 0.36f * size,
                    y - high * 0.3f * size, x + high * 0.26f * size, y, x, y + 4, x, y + 4, x - high * 0.26f * size, y,
                    x - high * 0.36f * size, y - high * 0.3f * size, x - high * 0.1f * size, y - high * 0.5f * size, x, y - high * size);
                c.Fill(flame, color);
            }
        }
        for (var i = 0; i < 40; i++) c.Dot(dice.Next() * Wide, 60 + dice.Next() * 300, 0.8f + dice.Next() * 1.8f, new(0xff, 0xb0, 0x50, (byte)(80 + dice.Next() * 150)));
    }

    /// <summary>Merlons and the walk behind them.</summary>
    private static void Wall(SKCanvas c)
    {
        const int merlon = 80, gap = 48, tooth = 44;
        using var stone = Strokes.Pen(Palette.Shade(Palette.Slate, -0.45f).WithAlpha(170), 2);
        // Teeth start at -40 and repeat every 128, up to 600. As 640 is five steps, half a tooth
        // shows at either edge. Each reaches 12 below the top of the wall, which is drawn next and
        // covers its lower edge.
        for (var x = -merlon / 2; x < Wide; x += merlon + gap) Block(c, x, 4, merlon, tooth + 8, 11 + x, stone);
        // Wider and deeper than the picture, so that outline and round corners at the sides and
        // below fall outside it.
        Block(c, -6, tooth, Wide + 12, WallHigh - tooth + 8, 5, stone);
        using var shadow = SKShader.CreateLinearGradient(new(0, tooth), new(0, WallHigh), [Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(130)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shadow };
        c.DrawRect(0, tooth, Wide, WallHigh - tooth, paint);
    }

    /// <summary>
    /// The joint paint belongs to Wall, which uses it for several blocks, so it must not be
    /// disposed here.
    /// </summary>
    private static void Block(SKCanvas c, float x, float y, float wide, float high, int seed, SKPaint joint)
    {
        var box = Strokes.Round(x, y, wide, high, 5);
        c.Fill(box, Palette.Shade(Palette.Stone, 0.05f), Palette.Shade(Palette.Slate, -0.1f));
        c.Save();
        c.ClipRoundRect(box, antialias: true);
        var dice = new Dice(seed);
        for (var row = 0; row * 22 < high; row++)
            for (var at = x - row % 2 * 22; at < x + wide; at += 44)
            {
                var brick = Strokes.Round(at + 1, y + row * 22 + 1, 42, 20, 4);
                c.Fill(brick, Palette.Shade(Palette.Stone, dice.Next() * 0.24f - 0.14f), Palette.Shade(Palette.Slate, dice.Next() * 0.24f - 0.12f));
                c.DrawRoundRect(brick, joint);
            }
        c.Restore();
        // The clip has to be lifted first, or the outer half of the outline would be lost.
        c.Line(box, Palette.Ink, 3);
        c.Line(x + 4, y + 2.5f, x + wide - 4, y + 2.5f, Palette.Cream.WithAlpha(120), 2);
    }
}
