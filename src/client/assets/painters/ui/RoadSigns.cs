/*
 * Paints the campaign's pictures: result stars, rank medals, the report ribbon, boss name strips
 * and landscapes. Enter puts them into the PaintingBook, with the small ones written inline and
 * the larger ones handed to Ribbon, Medal, Moulding and Land. Land paints from back to front and
 * takes its heights from Ridge, which gives the same value for the same input, so the keep and the
 * trees stand on the hills that were drawn. The pictures use no random numbers.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What the screens of the campaign show: stars and their places, the head of a report, and the lands behind a boss.</summary>
internal static class RoadSigns
{
    public static void Enter(PaintingBook book)
    {
        book.Flat("BIGstar", 120, 120, c =>
        {
            c.Orb(60, 62, 8, Palette.Amber);
            using var rim = MarkFamily.StarPath(60, 62, 56, 5, 0.5f);
            // The wide ink goes first; the fill then hides its inner half and leaves 4 units
            // outside the star, and the thin light line marks the edge between them.
            c.Line(rim, Palette.Ink, 8);
            c.Fill(rim, Palette.Shade(Palette.Gold, 0.3f), Palette.Between(Palette.Gold, Palette.Amber, 0.45f));
            c.Line(rim, Palette.Shade(Palette.Gold, 0.6f), 2.5f);
            using var heart = MarkFamily.StarPath(60, 62, 30, 5, 0.5f);
            c.Fill(heart, Palette.Cream.WithAlpha(150), Palette.Gold.WithAlpha(10));
        }, sprite: true);
        // Both sizes come from one drawing whose measures are shares of size. They are float
        // divisions: for 64 the line is 3.2 wide and the star sits 1.07 lower than the middle,
        // where whole numbers would give 3 and 1.
        foreach (var (name, size) in ((string, float)[])[("win-blackstar", 120), ("bossinfo-blackstar", 64)])
            book.Flat(name, size, size, c =>
            {
                var middle = size / 2;
                using var hollow = MarkFamily.StarPath(middle, middle + size / 60, size * 0.46f, 5, 0.5f);
                // The fill is partly clear, so the inner half of this pale line still shines
                // through it faintly.
                c.Line(hollow, Palette.Shade(Palette.Straw, 0.2f).WithAlpha(200), size / 20);
                c.Fill(hollow, Palette.Ink.WithAlpha(200), Palette.Bark.WithAlpha(170));
            }, sprite: true);
        book.Flat("win-top", 600, 150, Ribbon, sprite: true);
        foreach (var (rank, metal) in ((int, SKColor)[])[(1, Palette.Gold), (2, Palette.Steel), (3, new(0xc8, 0x7c, 0x48)), (4, Palette.Slate)])
            book.Flat("Rank_" + rank, 80, 80, c =>
            {
                // Shrinks the medal about the picture's middle. The ribbons' tips reach 78, or 80
                // with their ink, which becomes 40 + 40 * 0.92 = 76.8 and leaves room at the
                // bottom.
                c.Scale(0.92f, 0.92f, 40, 40);
                Medal(c, rank, metal);
            }, sprite: true);
        book.Flat("bossinfo-bg3", 552, 28, Moulding);
        book.Flat("hiddenboss-head-bg", 120, 120, c =>
        {
            // The corners take 3 + 12 = 15 units, inside the border of 24.
            var box = Strokes.Round(3, 3, 114, 114, 12);
            c.Fill(box, Palette.Shade(Palette.Plum, -0.35f), Palette.Shade(Palette.Ink, 0.05f));
            c.Line(box, Palette.Ink, 4);
            c.Line(box, Palette.Gold, 2);
        }, new(24, 24, 24, 24));
        foreach (var name in (string[])["bossname-bg", "hiddenbossname"])
            book.Flat(name, 280, 56, c =>
            {
                using var strip = Strokes.Path("M4 8 L276 8 L262 28 L276 48 L4 48 L18 28 Z");
                // The dark line lies under the fill, so that only its outer 2.5 units show at full
                // strength around the notched strip.
                c.Line(strip, Palette.Ink.WithAlpha(180), 5);
                c.Fill(strip, Palette.Shade(Palette.Crimson, -0.05f), Palette.Shade(Palette.Crimson, -0.45f));
                using var seam = Strokes.Path("M14 13 L266 13 M14 43 L266 43");
                c.Line(seam, Palette.Gold.WithAlpha(200), 2);
            }, new(30, 0, 30, 0));
        for (var i = 0; i < 4; i++)
        {
            // The callback keeps the variable, not its value, and a for loop has one i for all
            // rounds. Without this copy a callback run after the loop would see 4, and every land
            // would be the darkest.
            var hardness = i;
            book.Flat("bossinfo-land" + i, 552, 224, c => Land(c, hardness));
        }
        // The second name must be one that the loop has entered, so it depends on the loop
        // reaching 3.
        book.Also("hiddenboss-unlock-bg", "bossinfo-land3");
    }

    /// <summary>For the first places: its number on a coin with ribbons.</summary>
    private static void Medal(SKCanvas c, int rank, SKColor metal)
    {
        // The ribbons go first so that the coin, which reaches down to 32 + 30 = 62, hides their
        // upper ends at 44 to 46. The darker one follows and lies over the other where they cross.
        foreach (var (svg, color) in ((string, SKColor)[])[
            ("M22 44 L14 78 L26 70 L36 78 L38 46 Z", Palette.Crimson),
            ("M58 44 L66 78 L54 70 L44 78 L42 46 Z", Palette.Shade(Palette.Crimson, -0.15f))])
        {
            using var ribbon = Strokes.Path(svg);
            c.Line(ribbon, Palette.Ink, 4);
            c.Fill(ribbon, color);
        }
        c.Dot(40, 32, 30, Palette.Ink);
        c.Orb(40, 32, 28, metal);
        using (var rim = Strokes.Pen(Palette.Shade(metal, 0.5f), 2)) c.DrawCircle(40, 32, 22, rim);
        Letters.Digit(c, rank, 29, 17, 30, Palette.Cream);
    }

    /// <summary>A ribbon over the sheet, for the word that tells how it went.</summary>
    private static void Ribbon(SKCanvas c)
    {
        // Both tails use one path: side 1 is mirrored about X = 300, so 12 becomes 588. Save and
        // Restore keep the mirroring from reaching the next round and the band.
        foreach (var side in (int[])[0, 1])
        {
            c.Save();
            if (side == 1) c.Scale(-1, 1, 300, 0);
            using var tail = Strokes.Path("M12 62 L110 50 L110 122 L12 134 L40 97 Z");
            c.Line(tail, Palette.Ink, 5);
            c.Fill(tail, Palette.Shade(Palette.Crimson, -0.25f), Palette.Shade(Palette.Crimson, -0.55f));
            using var fold = Strokes.Path("M84 108 L110 122 L110 100 Z");
            c.Fill(fold, Palette.Ink);
            c.Restore();
        }
        // The band starts at 84 and covers the tails' inner ends, which reach 110. A curve passes
        // halfway to its control point, so the upper edge rises from 34 to 19 and the lower from
        // 108 to 93; the band stays 74 high.
        using var band = Strokes.Path("M84 34 Q300 4 516 34 L516 108 Q300 78 84 108 Z");
        c.Line(band, Palette.Ink, 6);
        c.Fill(band, Palette.Shade(Palette.Crimson, 0.12f), Palette.Shade(Palette.Crimson, -0.3f));
        // The same curves moved 9 units inwards, so the gold keeps its distance from the edges: 28
        // against 19 at the middle.
        using var hem = Strokes.Path("M90 43 Q300 13 510 43 M90 99 Q300 69 510 99");
        c.Line(hem, Palette.Gold, 3);
    }

    private static void Moulding(SKCanvas c)
    {
        // The bar runs from 8 to 20, so its middle at 14 is also the jewel's, which is painted
        // over it.
        var bar = Strokes.Round(0, 8, 552, 12, 5);
        c.Fill(bar, Palette.Shade(Palette.Gold, 0.4f), Palette.Amber, Palette.Shade(Palette.Amber, -0.5f));
        c.Line(bar, Palette.Ink, 2);
        using var jewel = Strokes.Path("M276 1 L300 14 L276 27 L252 14 Z");
        c.Line(jewel, Palette.Ink, 3);
        c.Fill(jewel, Palette.Shade(Palette.Crimson, 0.35f), Palette.Crimson);
        c.Line(jewel, Palette.Gold, 2);
    }

    /// <summary>Hills, woods and a keep against the sky: the harder the land, the later the hour.</summary>
    internal static void Land(SKCanvas c, int hardness)
    {
        // Picks the upper sky, the lower sky and the hill colour. Any value outside 0 to 2 gets
        // the last set, but hardness also goes to Ridge as its seed, so the shape of the hills
        // still changes with it.
        var (high, low, hill) = hardness switch
        {
            0 => (Palette.Sky, Palette.Cream, Palette.Leaf),
                1 => (Palette.Royal, Palette.Straw, Palette.Pine),
                2 => (Palette.Plum, Palette.Amber, Palette.Bark),
                _ => (Palette.Ink, Palette.Plum, Palette.Iron),
        };
        c.Fill(Strokes.Round(0, 0, 552, 224, 0), high, Palette.Between(high, low, 0.5f), low);
        // Painted before the hills, which cover its lower part. The glow centres on X = 400, so
        // the keep at 430 stands dark against it.
        using (var glow = SKShader.CreateRadialGradient(new(400, 128), 130,
            [Palette.Cream.WithAlpha(170), Palette.Gold.WithAlpha(70), Palette.Gold.WithAlpha(0)], [0, 0.3f, 1],
            SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = glow }) c.DrawRect(0, 0, 552, 224, paint);
        // Rows go from back to front, each lying 32 units lower on average and covering the foot
        // of the one before.
        for (var row = 0; row < 4; row++)
        {
            using var line = new SKPathBuilder();
            line.MoveTo(0, 224);
            // 552 is 92 steps of 6, so the last point falls exactly on the right edge. A step that
            // does not divide 552 would end the hill in a slant.
            for (var x = 0; x <= 552; x += 6) line.LineTo(x, Ridge(x, row, hardness));
            line.LineTo(552, 224);
            line.Close();
            using var ridge = line.Detach();
            // The share of hill colour is 0.3, 0.53, 0.76 and 0.99 from back to front, so far
            // hills sink into the sky. A fifth row would pass 1.
            var color = Palette.Between(low, Palette.Shade(hill, -0.55f), 0.3f + row * 0.23f);
            c.Fill(ridge, Palette.Shade(color, 0.12f), Palette.Shade(color, -0.2f));
            // The keep belongs to the second row, and the two rows still to come can hide its
            // foot.
            if (row == 1) Keep(c, 430, Ridge(430, row, hardness), Palette.Shade(color, -0.15f));
            if (row < 2) continue;
            // The uneven-looking gaps are plain arithmetic and repeat on every run. Row 2 starts
            // at 34 % 23 = 11 and moves on by 28; row 3 starts at 5, goes 29 to 34 and then on by
            // 22.
            for (var x = row * 17 % 23; x < 552; x += 19 + (x * 7 + row) % 14)
            {
                // The 4 extra units sink the flat foot into the slope. Sizes run from 12 to 25: X
                // = 11 in row 2 gives 12 + 153 % 14 = 25, a fir about 47 units high.
                var (foot, size) = (Ridge(x, row, hardness) + 4, 12 + (x * 13 + row * 5) % 14);
                using var fir = Strokes.Path("M0 0 L6 -10 L3 -10 L8 -19 L4 -19 L9 -30 L14 -19 L10 -19 L15 -10 L12 -10 L18 0 Z");
                fir.Transform(SKMatrix.CreateScaleTranslation(size / 16f, size / 16f, x, foot));
                c.Fill(fir, Palette.Shade(color, -0.25f));
            }
        }
        // Goes over everything at last, to bind the layers together. Without given positions the
        // three stops are evenly spread, so the clear one is at half height.
        using var dusk = SKShader.CreateLinearGradient(new(0, 0), new(0, 224),
            [Palette.Ink.WithAlpha(30), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(140)],
            SKShaderTileMode.Clamp);
        using var shade = new SKPaint { Shader = dusk };
        c.DrawRect(0, 0, 552, 224, shade);
    }

    /// <summary>
    /// Gives the height of a hill's edge as three waves around 92 + row * 32. Row 0 stays between
    /// 54 and 130 and row 3 between 159 and 217, above the lower edge at 224. Y grows downwards, so
    /// a smaller result is a higher hill.
    /// </summary>
    private static float Ridge(float x, int row, int seed) =>
        92 + row * 32 + (26 - row * 3) * MathF.Sin(x / (58f + 17 * row) + row * 2.1f + seed) + 9 * MathF.Sin(x / 19f + row + seed * 2) + 3 * MathF.Sin(x / 7f + row * 3);

    /// <summary>
    /// x and foot mark the lower left of the small tower. The walls go 8 units below foot so that
    /// no gap shows on a slope, and the window lies in the tall tower, which spans x + 26 to x +
    /// 38.
    /// </summary>
    private static void Keep(SKCanvas c, float x, float foot, SKColor color)
    {
        using var keep = Strokes.Path(
            "M0 8 L0 -34 L-3 -34 L-3 -44 L3 -44 L3 -40 L8 -40 L8 -44 L14 -44 L14 -34 L11 -34 L11 -16 L26 -16 L26 -52 L22 -52 L32 -74 L42 -52 L38 -52 L38 8 Z");
        keep.Offset(x, foot);
        c.Fill(keep, color);
        c.Fill(Strokes.Round(x + 30, foot - 44, 4, 7, 1), Palette.Ember(230), Palette.Ember(230));
    }
}
