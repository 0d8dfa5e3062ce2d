/*
 * Draws the pictures of the forge and enters them into the painting book: the disc and its ring,
 * stars, grounds and sockets for skills, and the links leading outwards. Enter does this and also
 * calls StoveFamily.Enter, so whoever calls it gets those pictures too. Positions on a circle come
 * from Round, which takes a part of a full turn, 0 at the top and growing clockwise; 0.25 is the
 * point on the right.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The forge's disc: a ring around a piece, and what leads from it to the places of skills.</summary>
internal static class ForgeFamily
{
    /// <summary>The parts of the ring at which the places lie, clockwise from the top.</summary>
    private static readonly float[] places = [0.165f, 0.297f, 0.492f, 0.765f];

    /// <summary>
    /// The colours for ranks 1 to 6, read as ranks[rank - 1]. The loop in Enter counts to a fixed
    /// 6, so a longer or shorter table needs a change there as well.
    /// </summary>
    private static readonly SKColor[] ranks = [Palette.Iron, Palette.Leaf, Palette.Royal, Palette.Plum, Palette.Crimson, Palette.Gold];

    public static void Enter(PaintingBook book)
    {
        book.Flat("Forging_disc_bg", 270, 270, c =>
        {
            c.Dot(135, 135, 132, Palette.Ink);
            c.Orb(135, 135, 128, Palette.Bark);
            c.Dot(135, 135, 111, Palette.Ink);
            c.Dot(135, 135, 108, Palette.Shade(Palette.Bark, -0.55f));
            for (var at = 0; at < 24; at++)
            {
                // The studs sit at radius 120, in the band of wood between the inner ink at 111
                // and the edge at 128. Numbers 0, 6, 12 and 18 are larger and mark top, right,
                // bottom and left.
                var (x, y) = Round(135, at / 24f, 120);
                c.Orb(x, y, at % 6 == 0 ? 6 : 3.4f, Palette.Gold);
            }
        });
        book.Flat("Forging_disc", 170, 170, c =>
        {
            c.Dot(85, 85, 84, Palette.Ink);
            c.Orb(85, 85, 81, Palette.Iron);
            c.Dot(85, 85, 72, Palette.Ink);
            c.Orb(85, 85, 70, Palette.Shade(Palette.Oak, -0.35f));
        });
        book.Flat("progress_rate_red", 220, 220, c =>
        {
            // A box of 188 with corners of 94, half its side, is a circle. The three strokes on it
            // get narrower, so red shows outside amber and amber outside cream.
            var ring = Strokes.Round(16, 16, 188, 188, 94);
            c.Line(ring, Palette.Crimson, 17);
            c.Line(ring, Palette.Amber, 9);
            c.Line(ring, Palette.Cream, 2.6f);
        });
        for (var star = 0; star <= 6; star++) Star(book, star);
        book.Flat("Rise", 32, 32, c =>
        {
            using var arrow = Strokes.Path("M16 3 L28 16 L21 16 L21 29 L11 29 L11 16 L4 16 Z");
            c.Line(arrow, Palette.Ink, 4);
            c.Fill(arrow, Palette.Shade(Palette.Meadow, 0.3f), Palette.Leaf);
        });
        book.Flat("Hammer_level", 40, 40, c =>
        {
            c.Dot(20, 20, 18, Palette.Ink);
            c.Orb(20, 20, 16, Palette.Royal);
        });
        book.Flat("Connection_slots", 80, 40, c =>
        {
            c.Line(4, 20, 76, 20, Palette.Ink, 20);
            c.Line(4, 20, 76, 20, Palette.Gold, 14);
            c.Line(4, 17, 76, 17, Palette.Cream, 3);
        });
        for (var rank = 1; rank <= 6; rank++)
        {
            // Both looks of a rank share its colour. The plain one is shaded by 0 and "_Dark" by
            // -0.6, from which Ground derives its other tones: -0.85 for the second colour and
            // -0.3 for the edge.
            Ground(book, "gear_skill" + rank, ranks[rank - 1], 0);
            Ground(book, $"gear_skill{rank}_Dark", ranks[rank - 1], -0.6f);
        }
        Socket(book, "Properties_box", Palette.Gold, Palette.Oak);
        Socket(book, "Properties_box_default", Palette.Iron, Palette.Slate);
        StoveFamily.Enter(book);
        for (var at = 0; at < places.Length; at++)
        {
            var place = places[at];
            book.Flat("Forging_out_" + at, 60, 60, c =>
            {
                // A negative radius gives the point opposite, so the two ends make a line of 54
                // through the middle, pointing towards its place. For 0.165 it runs from about (7,
                // 44) to (53, 16).
                var ((x0, y0), (x1, y1)) = (Round(30, place, -27), Round(30, place, 27));
                c.Line(x0, y0, x1, y1, Palette.Ink, 15);
                c.Line(x0, y0, x1, y1, Palette.Gold, 10);
                c.Line(x0, y0, x1, y1, Palette.Cream, 3);
            });
            // A plug with a cross. The place has no part in the drawing, so the four pictures
            // differ just in name.
            book.Flat("Forging_disc_stuck" + at, 44, 44, c =>
            {
                c.Dot(22, 22, 20, Palette.Ink);
                c.Orb(22, 22, 17, Palette.Iron);
                c.Line(14, 14, 30, 30, Palette.Ink, 5);
                c.Line(30, 14, 14, 30, Palette.Ink, 5);
            });
        }
    }

    /// <summary>What lies behind a skill: bright while the stone under the pointer fits it.</summary>
    private static void Ground(PaintingBook book, string name, SKColor color, float light) => book.Flat(name, 120, 120, c =>
    {
        // The ground is filled at alpha 150 so that what lies behind shows through, while the edge
        // is drawn without that and stays firm.
        var box = Strokes.Round(2, 2, 116, 116, 12);
        c.Fill(box, Palette.Shade(color, light).WithAlpha(150), Palette.Shade(color, light - 0.25f).WithAlpha(150));
        c.Line(box, Palette.Shade(color, light / 2), 3);
    }, new(20, 20, 20, 20));

    /// <summary>An advance star; 0 is one that is still to come. The higher, the warmer.</summary>
    private static void Star(PaintingBook book, int star) => book.Flat("star" + star, 64, 64, c =>
    {
        using var shape = Strokes.Path("M32 3 L40.5 22.5 L61 24.5 L45.5 38.5 L50 59 L32 48 L14 59 L18.5 38.5 L3 24.5 L23.5 22.5 Z");
        // Star 0 is slate, 1 and 2 are straw, 3 and 4 gold, and anything higher amber. Star 0 also
        // gets no lightening in its fill, which keeps it dull beside the others.
        var color = star == 0 ? Palette.Slate : star <= 2 ? Palette.Straw : star <= 4 ? Palette.Gold : Palette.Amber;
        c.Line(shape, Palette.Ink, 5);
        c.Fill(shape, Palette.Shade(color, star == 0 ? 0 : 0.45f), Palette.Shade(color, -0.25f));
        c.Line(shape, Palette.Shade(color, 0.5f), 1.6f);
    });

    /// <summary>Where a skill sits; one that stays empty is made of iron.</summary>
    private static void Socket(PaintingBook book, string name, SKColor rim, SKColor ground) => book.Flat(name, 135, 135, c =>
    {
        c.Dot(67.5f, 67.5f, 60, Palette.Ink);
        c.Orb(67.5f, 67.5f, 57, rim);
        c.Dot(67.5f, 67.5f, 49, Palette.Ink);
        c.Dot(67.5f, 67.5f, 46, Palette.Shade(ground, -0.5f));
        for (var at = 0; at < 4; at++)
        {
            // The added 0.125 turns the four studs by an eighth, onto the diagonals. Their radius
            // of 53 is the middle of the rim, which shows between 49 and 57.
            var (x, y) = Round(67.5f, at / 4f + 0.125f, 53);
            c.Dot(x, y, 4.6f, Palette.Ink);
            c.Orb(x, y, 3.4f, Palette.Shade(rim, 0.3f));
        }
    });

    /// <summary>A point on a circle around the middle of a square.</summary>
    private static (float X, float Y) Round(float middle, float turn, float radius) =>
        (middle + radius * MathF.Sin(turn * MathF.Tau), middle - radius * MathF.Cos(turn * MathF.Tau));
}
