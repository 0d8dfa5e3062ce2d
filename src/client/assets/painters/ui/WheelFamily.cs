/*
 * Paints the parts of a wheel of fortune. Enter gives the book the disc's quarter, the slot's
 * highlight, the pointer, the locks and a keyhole, and calls Stand and Box for the rest. Much is
 * drawn only in part: a quarter of the disc, left halves of the stand and a door on either side of
 * a seam. Shapes therefore run past the picture's edge on purpose, where the matching piece goes
 * on. Changing such an edge in one picture means checking its counterpart.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The wheel of fortune: a quarter of its disc, its stand as left halves, the box with its doors, and the locks.</summary>
internal static class WheelFamily
{
    /// <summary>
    /// Half is both the side of the quarter picture and the disc's reach, so the middle lies at (0,
    /// Half). Wide is the width of the stand's left halves.
    /// </summary>
    private const float Half = 190, Wide = 214;

    public static void Enter(PaintingBook book)
    {
        book.Flat("Rotary_table", Half, Half, Quarter);
        book.Flat("Winning", 180, 180, Winning, sprite: true);
        book.Flat("Pointer", 64, 72, Pointer, sprite: true);
        Stand(book);
        Box(book);
        // One painter for both locks; the colours alone tell them apart.
        book.Flat("Lock", 54, 54, c => Lock(c, Palette.Slate, Palette.Iron), sprite: true);
        book.Flat("Lock_black", 54, 54, c => Lock(c, SKColors.White, new(0xc8, 0xc8, 0xc8)), sprite: true);
        book.Flat("Keyhole", 26, 26, c =>
        {
            using var hole = Strokes.Path("M13 4 A5.5 5.5 0 0 1 16 14 L18 23 L8 23 L10 14 A5.5 5.5 0 0 1 13 4 Z");
            c.Fill(hole, Palette.Ink);
        }, sprite: true);
    }

    /// <summary>The upper right quarter of the disc, with two of the eight slots: its lower left corner is the middle.</summary>
    private static void Quarter(SKCanvas c)
    {
        // The circles below are centred on a corner of the picture, so three quarters of each fall
        // outside and are cut here.
        c.ClipRect(new(0, 0, Half, Half));
        // Largest first, so each leaves a ring of the one before: 2 units of ink, 5 of amber, 8 of
        // gold, then the dark ground.
        foreach (var (radius, color) in ((float, SKColor)[])[(Half - 1, Palette.Ink), (Half - 3, Palette.Amber), (Half - 8, Palette.Gold), (Half - 16, Palette.Bark)])
            c.Dot(0, Half, radius, color);
        foreach (var (from, color) in ((float, SKColor)[])[(0, Palette.Crimson), (45, Palette.Parchment)])
        {
            // Each slot spans 45 degrees. The first goes from Rim(0, 170) = (0, 20) clockwise to
            // 45 degrees, the second on to Rim(90, 170) = (170, 190).
            var (start, end) = (Rim(from, 170), Rim(from + 45, 170));
            using var slot = Strokes.Path(FormattableString.Invariant($"M0 {Half} L{start.X} {start.Y} A170 170 0 0 1 {end.X} {end.Y} Z"));
            using var light = SKShader.CreateRadialGradient(new(0, Half), 170,
                [Palette.Shade(color, 0.32f), color, Palette.Shade(color, -0.24f)], [0.3f, 0.68f, 1],
                SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = light, IsAntialias = true };
            c.DrawPath(slot, paint);
        }
        using (var ring = Strokes.Pen(Palette.Gold.WithAlpha(150), 2)) c.DrawCircle(0, Half, 94, ring);
        // Painted after the slots to cover their borders. The spokes at 0 and 90 degrees run along
        // the picture's edges, so only half their width shows; the neighbouring quarter brings the
        // other half.
        foreach (var angle in (float[])[0, 45, 90])
        {
            var (end, stud) = (Rim(angle, 170), Rim(angle, 179));
            c.Line(0, Half, end.X, end.Y, Palette.Amber, 5);
            c.Line(0, Half, end.X, end.Y, Palette.Shade(Palette.Gold, 0.4f), 2);
            c.Orb(stud.X, stud.Y, 6, Palette.Cream);
        }
        // Last, to cover the inner ends of the spokes.
        foreach (var (radius, color) in ((float, SKColor)[])[(66, Palette.Ink), (63, Palette.Amber), (57, Palette.Shade(Palette.Bark, -0.2f))]) c.Dot(0, Half, radius, color);
    }

    /// <summary>Clockwise from the top, about the lower left corner.</summary>
    private static SKPoint Rim(float angle, float radius) => new(radius * MathF.Sin(angle * MathF.PI / 180), Half - radius * MathF.Cos(angle * MathF.PI / 180));

    private static void Winning(SKCanvas c)
    {
        using var slot = Strokes.Path("M76 172 L24 32 Q90 -8 156 32 L104 172 Z");
        // From broad to thin: the wide line lies under the fill as a halo, and the cream edge goes
        // on top to stay sharp.
        c.Line(slot, Palette.Ember(80), 14);
        c.Fill(slot, Palette.Ember(150), Palette.Ember(30));
        c.Line(slot, Palette.Cream, 3);
    }

    private static void Pointer(SKCanvas c)
    {
        using var tip = Strokes.Path("M8 10 Q32 0 56 10 L36 62 Q32 70 28 62 Z");
        // Of the 6 units of ink, the fill hides the inner 3, and the gold line then takes 1.25 of
        // the outer ones. A dark rim of 1.75 is left.
        c.Line(tip, Palette.Ink, 6);
        c.Fill(tip, Palette.Shade(Palette.Crimson, 0.2f), Palette.Crimson);
        c.Line(tip, Palette.Gold, 2.5f);
        c.Orb(32, 20, 9, Palette.Gold);
    }

    /// <summary>Left halves: what lies on their right edge goes on in the mirror.</summary>
    private static void Stand(PaintingBook book)
    {
        book.Flat("RotaryTable_pedestal1", Wide, 90, Roof);
        // The two heights share one painter. Unlike a for loop, foreach has a fresh variable in
        // each round, so the lambdas may hold high directly.
        foreach (var (name, high) in ((string, float)[])[("RotaryTable_pedestal2", 340), ("RotaryTable_pedestal4", 178)]) book.Flat(name, Wide, high, c => Posts(c, high));
        foreach (var (name, high) in ((string, float)[])[("RotaryTable_pedestal3", 60), ("RotaryTable_pedestal5", 100)]) book.Flat(name, Wide, high, c => Beam(c, high));
        book.Flat("Wheelgame_Background_gray", 640, 891, Curtain);
    }

    /// <summary>Grey, so that it takes any colour: heavy folds, lit from above.</summary>
    private static void Curtain(SKCanvas c)
    {
        const int folds = 16;
        // Sixteen folds of 40 units, the brightest place 13.6 from the left of each.
        const float wide = 640f / folds;
        for (var i = 0; i < folds; i++)
        {
            var x = i * wide;
            using var fold = SKShader.CreateLinearGradient(new(x, 0), new(x + wide, 0),
                [new(0x58, 0x58, 0x58), new(0xe8, 0xe8, 0xe8), new(0xa8, 0xa8, 0xa8), new(0x48, 0x48, 0x48)], [0, 0.34f, 0.7f, 1],
                SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = fold };
            // One unit too wide, to leave no gap; the next fold paints over it.
            c.DrawRect(x, 0, wide + 1, 891, paint);
        }
        // Clear at (400, 260), slightly dark 304 units away and darkest from 760 on, so the
        // corners sink back.
        using var shade = SKShader.CreateRadialGradient(new(400, 260), 760,
            [SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(40), SKColors.Black.WithAlpha(200)], [0, 0.4f, 1],
            SKShaderTileMode.Clamp);
        using var dark = new SKPaint { Shader = shade };
        c.DrawRect(0, 0, 640, 891, dark);
    }

    /// <summary>An awning in stripes, with a plate for the words.</summary>
    private static void Roof(SKCanvas c)
    {
        // The roof ends 12 units beyond the picture, so its right outline is never seen and no
        // line stands where the mirrored half joins.
        using (var roof = Strokes.Path($"M{Wide + 12} 3 Q118 6 58 38 Q24 54 3 58 L3 78 L{Wide + 12} 78 Z"))
        {
            c.Line(roof, Palette.Ink, 6);
            c.Save();
            c.ClipPath(roof, antialias: true);
            // A stripe is 33 units wide at the foot and 14 at the top, and steps by the same
            // amounts, so neighbours share their edges. The clip trims them to the roof.
            for (var i = 0; i < 7; i++)
            {
                // The stripes run together towards the ridge.
                using var stripe = Strokes.Path(FormattableString.Invariant($"M{i * 33 - 8} 92 L{118 + i * 14} 0 L{132 + i * 14} 0 L{i * 33 + 25} 92 Z"));
                c.Fill(stripe, Palette.Shade(i % 2 == 0 ? Palette.Crimson : Palette.Cream, 0.1f), Palette.Shade(i % 2 == 0 ? Palette.Crimson : Palette.Plaster, -0.16f));
            }
            c.Restore();
            c.Line(roof, Palette.Gold, 2.6f);
        }
        // Flaps of 31 units from 4 to 221, so the last is cut by the edge at 214. They begin at
        // 70, above the roof's lower edge at 78, and hide it. Their colours alternate as the
        // stripes do.
        for (var i = 0; i < 7; i++)
        {
            using var flap = Strokes.Path(FormattableString.Invariant($"M{4 + i * 31} 70 L{35 + i * 31} 70 L{35 + i * 31} 78 Q{19.5f + i * 31} 96 {4 + i * 31} 78 Z"));
            c.Line(flap, Palette.Ink, 3);
            c.Fill(flap, Palette.Shade(i % 2 == 0 ? Palette.Crimson : Palette.Cream, 0.05f), Palette.Shade(i % 2 == 0 ? Palette.Crimson : Palette.Plaster, -0.25f));
        }
        // Reaches to 250, past the right edge, so the plate shows only its left end.
        var plate = Strokes.Round(16, 20, Wide + 20, 34, 17);
        c.Line(plate, Palette.Ink, 5);
        c.Fill(plate, Palette.Shade(Palette.Crimson, -0.45f), Palette.Shade(Palette.Crimson, -0.65f));
        c.Line(plate, Palette.Gold, 2.4f);
    }

    /// <summary>A turned post with golden rings, and the boards between the two.</summary>
    private static void Posts(SKCanvas c, float high)
    {
        var boards = Strokes.Round(12, -10, Wide, high + 20, 0);
        c.Fill(boards, Palette.Shade(Palette.Plum, -0.55f), Palette.Shade(Palette.Plum, -0.72f));
        c.Glow(Wide, high / 2, 190, high * 0.7f, Palette.Shade(Palette.Plum, 0.1f).WithAlpha(150));
        // Rows are 34 apart, and every second one is moved by 21, half the step across: the row at
        // 18 starts at 46, the row at 52 at 67.
        for (var y = 18f; y < high; y += 34)
            for (var x = 46f + (int)(y / 34) % 2 * 21; x < Wide; x += 42)
            {
                using var star = MarkFamily.StarPath(x, y, 4.5f, 4, 0.35f);
                c.Fill(star, Palette.Gold.WithAlpha(90));
            }
        // The gradient spans the post's own width, 6 to 32, with the light left of its middle, so
        // the flat rectangle looks round.
        using (var wood = SKShader.CreateLinearGradient(new(6, 0), new(32, 0),
            [Palette.Shade(Palette.Oak, 0.1f), Palette.Shade(Palette.Straw, 0.15f), Palette.Oak, Palette.Shade(Palette.Bark, -0.2f)],
            [0, 0.3f, 0.7f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = wood }) c.DrawRect(6, 0, 26, high, paint);
        c.Line(6, 0, 6, high, Palette.Ink, 3);
        c.Line(32, 0, 32, high, Palette.Ink, 3);
        // Three rings, 10 from the top, in the middle and 10 from the bottom: 10, 170 and 330 at a
        // height of 340. The height must be above 20; at 20 the step is 0 and the loop would not
        // end.
        for (var y = 10f; y < high; y += high / 2 - 10)
        {
            var ring = Strokes.Round(2, y - 5, 34, 12, 5);
            c.Line(ring, Palette.Ink, 4);
            c.Fill(ring, Palette.Shade(Palette.Gold, 0.4f), Palette.Shade(Palette.Amber, -0.2f));
        }
    }

    /// <summary>A carved beam; the tall one has room for words.</summary>
    private static void Beam(SKCanvas c, float high)
    {
        c.Fill(Strokes.Round(12, -10, Wide, high + 20, 0), Palette.Shade(Palette.Plum, -0.7f));
        var beam = Strokes.Round(2, 6, Wide + 24, high - 12, 9);
        c.Line(beam, Palette.Ink, 6);
        c.Fill(beam, Palette.Shade(Palette.Oak, 0.28f), Palette.Oak, Palette.Shade(Palette.Bark, -0.1f));
        c.Line(beam, Palette.Gold, 2.6f);
        // Both beams get 30 here, the low one as half of 60, so their diamonds sit at the same
        // height.
        var middle = high < 80 ? high / 2 : 30;
        // Five diamonds, from 62 to 214. The last is centred on the right edge, so that the mirror
        // completes it.
        for (var x = 62f; x < Wide + 10; x += 38)
        {
            using var diamond = Strokes.Path(FormattableString.Invariant($"M{x - 13} {middle} L{x} {middle - 8} L{x + 13} {middle} L{x} {middle + 8} Z"));
            c.Line(diamond, Palette.Ink, 3);
            c.Fill(diamond, Palette.Shade(Palette.Crimson, 0.2f), Palette.Shade(Palette.Crimson, -0.2f));
            c.Line(diamond, Palette.Gold, 1.6f);
        }
        // The tall beam has its plate from 58 to 88 and leaves here; only the low one gets the
        // lion's head.
        if (high > 80)
        {
            var plate = Strokes.Round(14, high - 42, Wide + 20, 30, 8);
            c.Fill(plate, Palette.Shade(Palette.Bark, -0.55f), Palette.Shade(Palette.Bark, -0.35f));
            c.Line(plate, Palette.Gold.WithAlpha(170), 1.6f);
            return;
        }
        Lion(c, 24, middle);
    }

    /// <summary>A golden head; its eyes shine while the wheel turns.</summary>
    private static void Lion(SKCanvas c, float x, float y)
    {
        c.Save();
        c.Translate(x, y);
        for (var i = 0; i < 12; i++)
        {
            // Undoes each turn before the next, so tuft 3 stands at 90 degrees. Without it the
            // angles would add up.
            c.Save();
            c.RotateDegrees(i * 30);
            c.Plump(0, -17, 6, 9, Palette.Amber, 4, 1.6f);
            c.Restore();
        }
        c.Plump(0, 0, 16, 16, Palette.Gold, 8, 2);
        c.Both(s =>
        {
            s.Dot(6, -4, 2.6f, Palette.Ink);
            s.Plump(4.5f, 7, 5, 4, Palette.Shade(Palette.Gold, 0.4f), 2, 1.2f);
        });
        using var nose = Strokes.Path("M-4 1 L4 1 L0 6 Z");
        c.Fill(nose, Palette.Bark);
        c.Restore();
    }

    private static void Box(PaintingBook book)
    {
        book.Flat("Boxes_background", 190, 150, c =>
        {
            var box = Strokes.Round(5, 5, 180, 140, 12);
            c.Fill(box, Palette.Shade(Palette.Plum, -0.5f), Palette.Shade(Palette.Plum, -0.2f));
            c.Glow(95, 75, 88, 68, Palette.Ember(170));
            // Both lines come after the fill and the glow. The narrower gold one leaves 1.3 units
            // of ink on either side.
            c.Line(box, Palette.Ink, 6);
            c.Line(box, Palette.Gold, 3.4f);
        }, sprite: true);
        // The doors meet in the middle, as the quarters of the disc do: such edges are no sprite's.
        foreach (var (name, top) in ((string, bool)[])[("Door1", true), ("Door2", false)]) book.Flat(name, 190, 75, c => Door(c, top));
    }

    /// <summary>Steel with bands, rivets and half of a golden seal.</summary>
    private static void Door(SKCanvas c, bool top)
    {
        // Where the doors meet, in this picture's units: the bottom of the upper door, the top of
        // the lower.
        var seam = top ? 75f : 0;
        // Both are 85 high in a picture of 75 and pass the seam by 14, so the rounded corners
        // there fall outside and the doors meet in a straight line.
        var door = Strokes.Round(4, top ? 4 : -14, 182, 85, 10);
        c.Fill(door, Palette.Shade(Palette.Steel, top ? 0.3f : -0.1f), Palette.Shade(Palette.Slate, top ? 0.25f : -0.1f));
        c.Save();
        c.ClipRoundRect(door, antialias: true);
        using (var shine = Strokes.Path("M20 -20 L60 -20 L20 100 L-20 100 Z M86 -20 L100 -20 L60 100 L46 100 Z")) c.Fill(shine, SKColors.White.WithAlpha(50));
        // The bands mirror each other about the middle at 95: 22 to 44 and 146 to 168. Like the
        // shine, they are longer than the door and cut by its clip.
        foreach (var x in (float[])[22, 146])
        {
            var band = Strokes.Round(x, -8, 22, 92, 2);
            c.Fill(band, Palette.Shade(Palette.Iron, 0.25f), Palette.Iron);
            c.Line(band, Palette.Ink.WithAlpha(190), 2);
            foreach (var y in (float[])[16, 38, 60]) c.Orb(x + 11, y, 4, Palette.Gold);
        }
        c.Restore();
        c.Line(door, Palette.Ink, 5);
        c.Line(door, Palette.Gold, 2.6f);
        // Ring, star and disc are centred on the seam, so each door shows half of the seal. Both
        // must use the same sizes, or the halves won't match when shut.
        c.Dot(95, seam, 33, Palette.Ink);
        c.Orb(95, seam, 30, Palette.Gold);
        using (var rim = Strokes.Pen(Palette.Shade(Palette.Amber, -0.25f), 2.4f)) c.DrawCircle(95, seam, 23, rim);
        using (var star = MarkFamily.StarPath(95, seam, 18, 5, 0.45f)) c.Fill(star, Palette.Shade(Palette.Crimson, 0.15f), Palette.Crimson);
        c.Line(0, seam, 190, seam, Palette.Ink, 3);
    }

    private static void Lock(SKCanvas c, SKColor top, SKColor bottom)
    {
        // The shackle comes first, because its ends at 26 must vanish behind the body, which
        // begins at 22.
        using var shackle = Strokes.Path("M17 26 L17 17 A10 10 0 0 1 37 17 L37 26");
        c.Line(shackle, Palette.Ink, 9);
        c.Line(shackle, top, 5);
        var body = Strokes.Round(9, 22, 36, 28, 7);
        c.Line(body, Palette.Ink, 5);
        c.Fill(body, top, bottom);
    }
}
