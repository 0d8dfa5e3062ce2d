/*
 * Paints the stove of the blacksmith as separate layers: the stone body, the iron trim, a door,
 * the pictures of the fire and the two parts of the success banner. Enter gives the book a
 * painting function for each name. Body and trim share one size and the path in Arch, so they fit
 * when laid over each other. Flame paints one picture of the fire, its shape reckoned from the
 * frame number alone.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The blacksmith's stove: a hearth of stones, iron doors, the fire behind them, and the banner of a good blow.</summary>
internal static class StoveFamily
{
    private const float Wide = 400, High = 380, DoorWide = 108, DoorHigh = 172;
    private const int Flames = 7;
    /// <summary>The outline of the stove's opening, in the stove's own units.</summary>
    private const string Arch = "M92 210 L92 110 A108 92 0 0 1 308 110 L308 210 Z";

    public static void Enter(PaintingBook book)
    {
        book.Flat("Stove", Wide, High, c =>
        {
            using var body = Strokes.Path("M20 376 L34 96 Q40 14 130 10 L270 10 Q360 14 366 96 L380 376 Z");
            // The line goes down before the fill, which then covers its inner half, so 4 of the 8
            // units stay as a dark rim outside.
            c.Line(body, Palette.Ink, 8);
            c.Fill(body, Palette.Shade(Palette.Slate, 0.18f), Palette.Shade(Palette.Slate, -0.4f));
            // The clip holds only until Restore. It keeps the stones inside the body, whose
            // slanted sides would otherwise be overrun.
            c.Save();
            c.ClipPath(body, antialias: true);
            for (var row = 0; row < 11; row++)
                for (var at = -1; at < 8; at++)
                {
                    // Odd rows are shifted by 29, half a stone's step, as in a wall. Counting from
                    // -1 fills the gap this leaves at the left: there the stone runs from -26 to
                    // 26.
                    var stone = Strokes.Round(at * 58 + row % 2 * 29 + 3, row * 36 + 3, 52, 30, 7);
                    // The remainder gives one of four tones in a pattern that stays the same at
                    // every painting. Row 1, stone 2: 17 % 4 = 1, so the shade is 0.05 - 0.07 =
                    // -0.02.
                    c.Fill(stone, Palette.Shade(Palette.Stone, 0.05f - (row * 7 + at * 5) % 4 * 0.07f), Palette.Shade(Palette.Slate, -0.12f));
                    c.Line(stone, Palette.Ink.WithAlpha(150), 2);
                }
            c.Restore();
            using var hole = Strokes.Path(Arch);
            c.Fill(hole, Palette.Shade(Palette.Crimson, -0.75f), Palette.Amber);
        });
        book.Flat("Stove_exterior", Wide, High, c =>
        {
            using var hole = Strokes.Path(Arch);
            // Three lines on one path, widest first: the iron of 14 leaves 3 units of ink on
            // either side, and the thin light one runs along its middle.
            c.Line(hole, Palette.Ink, 20);
            c.Line(hole, Palette.Iron, 14);
            c.Line(hole, Palette.Shade(Palette.Iron, 0.5f), 2.4f);
            foreach (var (x, y) in ((float, float)[])[(92, 130), (92, 190), (308, 130), (308, 190), (130, 44), (200, 18), (270, 44)]) c.Orb(x, y, 5, Palette.Gold);
            var ledge = Strokes.Round(64, 204, 272, 30, 8);
            c.Fill(ledge, Palette.Shade(Palette.Iron, 0.25f), Palette.Shade(Palette.Iron, -0.45f));
            c.Line(ledge, Palette.Ink, 4);
        });
        book.Flat("Stove_Door", DoorWide, DoorHigh, c =>
        {
            var plate = Strokes.Round(1, 1, DoorWide - 2, DoorHigh - 2, 4);
            c.Fill(plate, Palette.Shade(Palette.Iron, 0.1f), Palette.Shade(Palette.Iron, -0.5f));
            c.Line(plate, Palette.Ink, 4);
            foreach (var y in (int[])[52, 104, 152])
            {
                c.Line(4, y, DoorWide - 4, y, Palette.Ink, 11);
                c.Line(4, y, DoorWide - 4, y, Palette.Slate, 7);
                // Four rivets to a band, at 14, 40, 66 and 92.
                for (var x = 14; x < DoorWide; x += 26) c.Orb(x, y, 3.2f, Palette.Stone);
            }
        });
        // Eight pictures, Fire-1 to Fire6. Frame -1 lies a whole round of seven before frame 6, so
        // both have the same shape.
        for (var frame = -1; frame < Flames; frame++)         // they begin before the first
        {
            // A for loop has one variable for all its rounds, so the lambda takes a copy. Were it
            // run after the loop, it would otherwise find 7 in every picture.
            var at = frame;
            book.Flat("Fire" + frame, 72, 110, c => Flame(c, at));
        }
        book.Flat("StrengthenSuccess", 150, 190, c =>
        {
            using var laurel = Strokes.Path("M110 180 C 40 160 20 90 60 20");
            c.Line(laurel, Palette.Ink, 9);
            c.Line(laurel, Palette.Gold, 5);
            for (var leaf = 0; leaf < 7; leaf++)
            {
                // A parabola that follows the bow of the stem from the bottom up: leaf 0 is at
                // (92, 156), leaf 3 furthest left at (33.5, 90), leaf 6 at (83, 24).
                var (x, y) = (38 + MathF.Abs(leaf - 3) * MathF.Abs(leaf - 3) * 6 - leaf * 1.5f, 156 - leaf * 22f);
                foreach (var side in (int[])[-1, 1])
                {
                    c.Save();
                    c.Translate(x + 6, y);
                    // The pair stands at -68 and 28 degrees, 48 to either side of a common lean of
                    // -20.
                    c.RotateDegrees(side * 48 - 20);
                    using var shape = Strokes.Path("M0 0 Q 13 -15 0 -34 Q -13 -15 0 0 Z");
                    c.Line(shape, Palette.Ink, 4);
                    c.Fill(shape, Palette.Shade(Palette.Gold, 0.4f), Palette.Amber);
                    c.Restore();
                }
            }
        });
        book.Flat("StrengthenSuccessBG", 400, 390, c =>
        {
            for (var ray = 0; ray < 18; ray++)
            {
                c.Save();
                c.Translate(200, 195);
                c.RotateDegrees(ray * 20);
                using var beam = Strokes.Path("M-4 0 L-22 -190 L22 -190 L4 0 Z");
                // The fill runs from top to bottom of the unturned beam, whose top is the outer
                // end. So a ray is clear at its tip and strongest at the middle, whichever way it
                // is turned.
                c.Fill(beam, Palette.Gold.WithAlpha(0), Palette.Gold.WithAlpha(120));
                c.Restore();
            }
        });
    }

    /// <summary>Tongues that sway a little further in each picture; the last leads over to the first.</summary>
    private static void Flame(SKCanvas c, int frame)
    {
        // One full sine over seven frames, so frame 7 would equal frame 0 and the round closes
        // without a jump. Frame 2 sways by about 8.8 units.
        var sway = MathF.Sin(frame * MathF.Tau / Flames) * 9;
        foreach (var (size, color) in ((float, SKColor)[])[(1, Palette.Crimson), (0.74f, Palette.Amber), (0.46f, Palette.Cream)])
        {
            c.Save();
            // The tongues share this foot, so the smaller ones, painted later, stand inside the
            // larger.
            c.Translate(36, 108);
            c.Scale(size, size * (1 + 0.06f * MathF.Cos(frame * MathF.Tau / Flames)));
            // Invariant, because a decimal comma would be read as a separator in path data and
            // split the number in two.
            using var tongue = Strokes.Path(FormattableString.Invariant($"M-30 0 C -38 -40 -12 -48 {sway - 4} -98 C 10 -64 36 -46 30 0 Z"));
            c.Fill(tongue, color.WithAlpha(235), color.WithAlpha(170));
            c.Restore();
        }
    }
}
