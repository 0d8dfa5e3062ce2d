/*
 * Draws the pictures of the event center and enters them into the painting book: league shields,
 * pillars, a laurel, class plates, medals, ribbons, small signs and a turning wreath of rays in
 * eight frames. Enter calls the helpers and enters the simpler pictures itself. Most pictures are
 * a lambda on a canvas of fixed size, drawn from back to front. The class plates differ: they
 * fetch a badge from the same book while being drawn, so that badge must have been entered by
 * then.
 */
using System.Globalization;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What the event center's pages show: shields of groups, pillars, ribbons over prizes, and ticks on bars.</summary>
internal static class EventFamily
{
    /// <summary>
    /// The number of pictures in the wreath's turn. It sets both how many names are entered and how
    /// far each one turns.
    /// </summary>
    private const int Frames = 8;

    public static void Enter(PaintingBook book)
    {
        Shields(book);
        Pillars(book);
        Laurel(book);
        Classes(book);
        book.Flat("win_flag_new", 460, 90, c =>
        {
            // One tail is drawn twice, the second time mirrored by a scale of -1 around x 230, the
            // middle: its x of 150 to 226 becomes 380 to 456 on the right and 4 to 80 on the left.
            // Without Restore the second turn would start from the first one's shift and move on
            // to x 460.
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                c.Save();
                c.Translate(230, 0);
                c.Scale(side, 1);
                using var end = Strokes.Path("M150 22 L226 22 L208 52 L226 82 L150 82 Z");
                c.Line(end, Palette.Ink, 4);
                c.Fill(end, Palette.Shade(Palette.Crimson, -0.25f), Palette.Shade(Palette.Crimson, -0.5f));
                c.Restore();
            }
            // Comes after the tails to cover their inner ends: it reaches to x 412, while the
            // right tail starts at 380. The tails go down to y 82 and the band to 72, so they hang
            // out 10 below it.
            var band = Strokes.Round(48, 6, 364, 66, 6);
            c.Line(band, Palette.Ink, 5);
            c.Fill(band, Palette.Shade(Palette.Crimson, 0.12f), Palette.Shade(Palette.Crimson, -0.25f));
            c.Line(58, 14, 402, 14, Palette.Gold, 2.4f);
            c.Line(58, 64, 402, 64, Palette.Gold, 2.4f);
        });
        foreach (var (place, color) in ((int, SKColor)[])[(1, Palette.Gold), (2, Palette.Slate), (3, Palette.Oak)]) Medal(book, place, color);
        foreach (var (name, color) in ((string, SKColor)[])[("eventCenterRank1", Palette.Gold), ("eventCenterRank2", Palette.Slate), ("eventCenterRank3", Palette.Oak)])
            Ribbon(book, name, color);
        book.Flat("Event_mytiao", 120, 38, c =>
        {
            var band = Strokes.Round(2, 2, 116, 34, 8);
            c.Fill(band, Palette.Shade(Palette.Oak, -0.15f), Palette.Bark);
            c.Line(band, Palette.Gold, 2);
        }, new(14, 14, 10, 10));
        book.Flat("Graduation", 12, 48, c =>
        {
            var tick = Strokes.Round(3.5f, 3, 5, 42, 2.5f);
            c.Fill(tick, Palette.Shade(Palette.Gold, 0.4f), Palette.Amber);
            c.Line(tick, Palette.Ink, 1.2f);
        }, sprite: true);
        // A frame around a chest: what lies inside stays seen.
        book.Flat("Group_frame", 110, 110, c =>
        {
            // Four strokes on one line, each narrower than the one before: 13 of glow, 9 of ink, 6
            // of gold and 1.6 of light. So 2 of glow and 1.5 of ink stay seen on either side.
            var rim = Strokes.Round(10, 10, 90, 90, 14);
            c.Line(rim, Palette.Ember(90), 13);
            c.Line(rim, Palette.Ink, 9);
            c.Line(rim, Palette.Gold, 6);
            c.Line(rim, Palette.Shade(Palette.Gold, 0.6f), 1.6f);
            foreach (var (x, y) in ((float, float)[])[(12, 12), (98, 12), (12, 98), (98, 98)]) c.Orb(x, y, 6, Palette.Crimson);
        }, sprite: true);
        foreach (var (name, sign) in ((string, string)[])[("jia", "M24 10 L24 38 M10 24 L38 24"), ("or", "M12 36 L36 12")])
            book.Flat(name, 48, 48, c =>
            {
                using var line = Strokes.Path(sign);
                c.Line(line, Palette.Bark, 8);
            }, sprite: true);
        for (var frame = 0; frame < Frames; frame++)
        {
            // The cast keeps this from being a division of whole numbers, which would give 0 for
            // every frame. Frame 3 gets 0.375 and the name "EventPlayerGroupAnim_0003". The local
            // is new in each turn of the loop, so each lambda keeps its own value.
            var turn = frame / (float)Frames;
            book.Flat("EventPlayerGroupAnim_" + frame.ToString("0000", CultureInfo.InvariantCulture), 150, 150, c => Rays(c, turn), sprite: true);
        }
    }

    /// <summary>A plate in the colour of each class of a season, with its badge; the name stands beside that.</summary>
    private static void Classes(PaintingBook book)
    {
        const float wide = 190, high = 56, badge = 46;
        // These words are the middle part of two names, that of the plate ending in 1 and that of
        // the badge ending in 2. Their spelling has to match the badge's name in the book,
        // "chompion" included.
        foreach (var (name, color) in ((string, SKColor)[])[
            ("chompion", Palette.Crimson), ("gem", Palette.Royal),
            ("platinum", Palette.Teal), ("gold", Palette.Amber),
            ("silver", Palette.Slate),
            ("bronze", Palette.Oak), ("ore", Palette.Iron), ("stone", Palette.Shade(Palette.Slate, -0.25f)), ("wood", Palette.Bark)])
            book.Add(new($"event_{name}1", wide, high, density => Sheet.Draw(wide, high, density, c =>
            {
                var plate = Strokes.Round(3, 5, wide - 6, high - 10, 20);
                c.Fill(plate, Palette.Shade(color, 0.12f), Palette.Shade(color, -0.4f));
                c.Line(plate, Palette.Ink, 4.4f);
                c.Line(plate, Palette.Gold, 2.2f);
                // Looked up when the plate is drawn, not when it is entered, so the badge may be
                // entered after this method has run. If Find gives null, drawing the plate throws.
                // The badge is drawn at the plate's own density, which is why the plate goes
                // through Add, whose lambda receives it.
                using var icon = book.Find($"event_{name}2")!.Draw(density);
                // The badge is put into a square of 46, 5 from the left and (56 - 46) / 2 = 5 from
                // the top, whatever its own size. Linear filtering with mipmaps keeps it smooth
                // when it shrinks.
                c.DrawImage(icon, SKRect.Create(5, (high - badge) / 2, badge, badge), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }), default));
    }

    /// <summary>
    /// Drawn around (0, 0), as are the other signs of the leagues, because Shields moves the canvas
    /// to the place where a sign's middle belongs.
    /// </summary>
    private const string Star = "M0 -12 L3.3 -3.9 L12 -3.9 L5.1 1.7 L7.6 10.3 L0 5.2 L-7.6 10.3 L-5.1 1.7 L-12 -3.9 L-3.3 -3.9 Z";

    /// <summary>The leagues from the crown's down to the oak's. Groups of other contests wear the lower ones.</summary>
    private static readonly (SKColor Color, string Sign, int Signs)[] leagues =
    [
        (Palette.Plum, "M-24 14 L-28 -12 L-13 -1 L0 -20 L13 -1 L28 -12 L24 14 Z M-23 18 L23 18 L23 24 L-23 24 Z", 1), (Palette.Sky, "M-22 -8 L-12 -20 L12 -20 L22 -8 L0 22 Z", 1),
        (Palette.Gold, Star, 3), (Palette.Slate, Star, 2), (Palette.Shade(Palette.Oak, 0.15f), Star, 1),
        (Palette.Iron, "M-22 10 L0 -10 L22 10 L22 20 L0 0 L-22 20 Z", 1), (Palette.Bark, "M0 24 L-2 10 Q-22 12 -20 -2 Q-20 -16 -6 -14 Q0 -26 6 -14 Q20 -16 20 -2 Q22 12 2 10 Z", 1),
    ];

    private static void Shields(PaintingBook book)
    {
        for (var i = 0; i < leagues.Length; i++)
        {
            // Taken apart inside the loop, so each lambda holds its own colour and sign. The first
            // entry of the table becomes "league_1", and its order is therefore the order of the
            // leagues.
            var (color, sign, signs) = leagues[i];
            book.Flat("league_" + (i + 1).ToString(CultureInfo.InvariantCulture), 110, 110, c =>
            {
                using var shield = Strokes.Path("M55 6 L98 18 Q100 72 55 104 Q10 72 12 18 Z");
                using var inner = Strokes.Path("M55 16 L88 25 Q89 67 55 92 Q21 67 22 25 Z");
                using var mark = Strokes.Path(sign);
                c.Line(shield, Palette.Ink, 6);
                c.Fill(shield, Palette.Shade(Palette.Gold, 0.45f), Palette.Amber);
                c.Fill(inner, Palette.Shade(color, 0.25f), Palette.Shade(color, -0.3f));
                c.Line(inner, Palette.Shade(color, -0.55f), 2);
                for (var k = 0; k < signs; k++)
                {
                    c.Save();
                    // Spreads the signs 21 apart around x 55. Three stand at 34, 55 and 76 with
                    // the middle one lowered from y 46 to 62; two stand at 44.5 and 65.5, both at
                    // 46; a single one sits at (55, 50). The 2f matters: whole-number division
                    // would push two signs off the middle.
                    c.Translate(55 + (k - (signs - 1) / 2f) * 21, signs > 1 ? 46 + (k % 2 == 0 ? 0 : signs == 3 ? 16 : 0) : 50);
                    c.Line(mark, Palette.Ink.WithAlpha(170), 3);
                    c.Fill(mark, Palette.Cream, Palette.Gold);
                    c.Restore();
                }
            });
        }
    }

    /// <summary>Half a wreath, for the left of what it honours.</summary>
    private static void Laurel(PaintingBook book) => book.Flat("huwen_new", 70, 60, c =>
    {
        using var stem = Strokes.Path("M66 56 Q22 52 18 8");
        // A leaf lies along the x axis with its stalk at (0, 0), so moving and then turning the
        // canvas pins the stalk to the stem and swings the tip around it. Turns are in degrees,
        // clockwise on the screen: -95 points almost straight up, 165 to the left and a little
        // down.
        using var leaf = Strokes.Path("M0 0 Q8 -7 18 0 Q8 7 0 0 Z");
        c.Line(stem, Palette.Amber, 3);
        foreach (var (x, y, turn) in ((float, float, float)[])[
            (18, 12, -95), (19, 22, -150), (22, 26, -40), (25, 34, 165), (31, 38, -20),
            (34, 45, 170), (42, 47, -10), (46, 52, 190), (54, 52, -5)])
        {
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(turn);
            c.Line(leaf, Palette.Ink, 2);
            c.Fill(leaf, Palette.Shade(Palette.Gold, 0.3f), Palette.Amber);
            c.Restore();
        }
    });

    /// <summary>For the first three places of a ranking, with their number.</summary>
    private static void Medal(PaintingBook book, int place, SKColor color) => book.Flat("rank" + place.ToString(CultureInfo.InvariantCulture) + "_s", 64, 64, c =>
    {
        // The ribbons come first, so the disc, which begins at y 20, covers their lower ends where
        // they cross.
        foreach (var (side, cloth) in ((int, SKColor)[])[(-1, Palette.Royal), (1, Palette.Crimson)])
        {
            using var ribbon = Strokes.Path(side < 0 ? "M14 2 L28 2 L38 30 L26 34 Z" : "M50 2 L36 2 L26 30 L38 34 Z");
            c.Line(ribbon, Palette.Ink, 2.5f);
            c.Fill(ribbon, Palette.Shade(cloth, 0.2f), Palette.Shade(cloth, -0.2f));
        }
        // The outer disc goes from light to dark, and the smaller one on it from darker to
        // lighter, which makes the middle look pressed in.
        foreach (var (radius, light, dark) in ((float, float, float)[])[(20, 0.55f, -0.1f), (15.5f, 0.1f, 0.3f)])
        {
            var disc = Strokes.Round(32 - radius, 40 - radius, radius * 2, radius * 2, radius);
            c.Line(disc, Palette.Shade(color, -0.6f), 2);
            c.Fill(disc, Palette.Shade(color, light), Palette.Shade(color, dark));
        }
        Letters.Digit(c, place, 25, 30, 20, Palette.Cream);
    });

    private static void Pillars(PaintingBook book)
    {
        book.Flat("league_Column", 150, 240, c =>
        {
            // The shaft is 240 high from y 22 and so runs past the picture's lower edge at 240.
            // Its bottom line and corners are cut off, and the pillar looks as if it went on
            // below.
            var shaft = Strokes.Round(15, 22, 120, 240, 4);
            c.Fill(shaft, Palette.Shade(Palette.Bark, 0.2f), Palette.Bark);
            for (var x = 27f; x < 130; x += 24)
            {
                c.Line(x, 34, x, 238, Palette.Ink.WithAlpha(90), 5);
                c.Line(x + 6, 34, x + 6, 238, Palette.Straw.WithAlpha(60), 3);
            }
            c.Line(shaft, Palette.Ink, 3);
            // Drawn after the shaft, whose upper edge at y 22 disappears behind this head, which
            // reaches from 4 to 30.
            var head = Strokes.Round(4, 4, 142, 26, 7);
            c.Fill(head, Palette.Shade(Palette.Gold, 0.35f), Palette.Amber);
            c.Line(head, Palette.Ink, 3);
            c.Line(12, 10, 138, 10, Palette.Cream.WithAlpha(150), 2);
        }, new(30, 30, 40, 20));
        book.Flat("league_ColumnHighlight", 150, 240, c =>
        {
            // Has the size of the pillar's picture and, like the shaft, runs out below, so the
            // glow stays open at the foot.
            var edge = Strokes.Round(4, 4, 142, 250, 8);
            c.Line(edge, Palette.Ember(70), 12);
            c.Line(edge, Palette.Ember(220), 4);
        }, new(30, 30, 40, 20));
    }

    private static void Ribbon(PaintingBook book, string name, SKColor color) => book.Flat(name, 120, 46, c =>
    {
        using var band = Strokes.Path("M2 6 L118 6 L108 23 L118 40 L2 40 L12 23 Z");
        c.Line(band, Palette.Ink, 3.5f);
        c.Fill(band, Palette.Shade(color, -0.1f), Palette.Shade(color, -0.42f));
        c.Line(14, 10, 106, 10, Palette.Cream.WithAlpha(110), 1.6f);
        c.Line(14, 36, 106, 36, Palette.Ink.WithAlpha(90), 1.6f);
    }, new(24, 24, 0, 0));

    /// <summary>A wreath of light behind the own shield that turns by a ray in eight pictures.</summary>
    private static void Rays(SKCanvas c, float turn)
    {
        const int rays = 12;
        using var ray = Strokes.Path("M-5 -40 L5 -40 L1.5 -72 L-1.5 -72 Z");
        // From here on (0, 0) is the middle of the picture, and RotateDegrees turns each ray
        // around it. The rays reach out to 72 and stay within the half width of 75.
        c.Translate(75, 75);
        for (var i = 0; i < rays; i++)
        {
            c.Save();
            // Rays stand 30 degrees apart, and a frame adds an eighth of that, 3.75 degrees. In
            // frame 3 the first ray stands at 11.25.
            c.RotateDegrees((i + turn) * 360f / rays);
            c.Fill(ray, Palette.Ember((byte)(i % 2 == 0 ? 230 : 150)));
            c.Restore();
        }
    }
}
