/*
 * Paints a boar's head from the front, in layers from back to front, each covering roots and edges
 * of those before it. The caller moves the origin first, so x = 0 is the middle of the face and
 * negative y is up. Paired parts are written for the right side and mirrored by Both. Draw gives
 * the head with open eyes; Lids gives the closed eyes alone for a second painting with the same
 * origin, so its numbers must go on matching those in Eyes.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A boar as high as a house, with a ring in his nose.</summary>
internal static class GreatBoar
{
    private static readonly SKColor
        hide = new(0x86, 0x5c, 0x3c), bristle = new(0x4c, 0x34, 0x2c), tips = new(0xa8, 0x78, 0x4c), snout = new(0xc4, 0x86, 0x78),
        ivory = new(0xf0, 0xe2, 0xbe), black = new(0x24, 0x16, 0x14), ember = new(0xff, 0x8a, 0x28);

    /// <summary>
    /// The order is the depth: crest, mane and ears come before the skull that hides their roots,
    /// the jaw before the snout that overlaps its upper edge, and the ring last, in front of the
    /// snout.
    /// </summary>
    public static void Draw(SKCanvas c)
    {
        Crest(c);
        Mane(c);
        Ears(c);
        Skull(c);
        Jaw(c);
        Snout(c);
        Eyes(c);
        Ring(c);
    }

    public static void Lids(SKCanvas c) => c.Both(s =>
    {
        // The lid's points span 24 to 80 across, a little more than the eye's 28 to 76, so that
        // the eye is covered. The brow follows because it overlaps the lid's upper edge.
        using (var lid = Inks.Soft(24, -24, 38, -46, 62, -52, 80, -44, 72, -22, 46, -12)) s.Plump(lid, hide, 8, 2);
        using var lashes = Inks.Curve(25, -24, 42, -8, 64, -12, 79, -42);
        s.Line(lashes, black, 4);
        Brow(s);
    });

    /// <summary>The bristles that stand up from the brow to the back, the hindmost first.</summary>
    private static void Crest(SKCanvas c)
    {
        for (var row = 0; row < 3; row++)
            for (var i = 5 - row; i >= 0; i--)
            {
                // Locks get lower with each row and with the distance from the middle: in row 0
                // the height is 232 at i = 0 and 232 - 5 * 13 = 167 at i = 5. Row 1 is shifted by
                // 9, about half the spacing of 19, to fill the gaps.
                float x = i * 19 + row % 2 * 9, high = 232 - row * 26 - i * (13 - row * 2);
                var color = row == 1 ? Palette.Between(bristle, tips, 0.45f) : bristle;
                c.Both(s => s.Lock(color, 15, 1, x * 0.8f, -84, x, -high * 0.62f, x * 1.12f, -high * 0.8f, x * 1.42f + 3, -high));
            }
    }

    /// <summary>Bristles from the shoulders to the throat, the outer ones first.</summary>
    private static void Mane(SKCanvas c)
    {
        using (var body = Inks.Soft(-100, -30, -176, 60, -222, 170, -234, 290, 234, 290, 222, 170, 176, 60, 100, -30)) c.Plump(body, Inks.Deep(bristle, 0.2f), 30, 3);
        for (var row = 0; row < 6; row++)
            for (var i = 0; i < 10; i++)
            {
                // An angle and a reach. As y points down, -0.45 lies a little above level and the
                // last angle of an even row, -0.45 + 9 * 0.225 = 1.575, is about straight down,
                // where the mirrored half meets it. The reach shrinks from 244 to 109, so inner
                // rows overlap outer ones.
                var (turn, far) = (-0.45f + i * 0.225f + row % 2 * 0.11f, 244f - row * 27);
                var (x, y) = (MathF.Cos(turn), MathF.Sin(turn));
                var color = Palette.Between(bristle, row % 2 == 0 ? hide : tips, row * 0.14f);
                c.Both(s => s.Lock(color, 19 - row, 1,
                    x * far * 0.46f, 24 + y * far * 0.4f, x * far * 0.68f, 16 + y * far * 0.66f,
                    x * far * 0.88f, 26 + y * far * 0.84f, x * far * 0.97f, 54 + y * far * 0.98f));
            }
    }

    /// <summary>The boar's ears, torn in old fights.</summary>
    private static void Ears(SKCanvas c) => c.Both(s =>
    {
        using (var ear = Strokes.Path("M60 -72 Q70 -128 112 -154 Q150 -176 182 -170 L172 -146 L184 -134 Q168 -84 104 -46 Z")) s.Plump(ear, hide, 16, 3);
        using (var inner = Strokes.Path("M84 -76 Q96 -116 124 -134 Q146 -150 164 -150 L156 -134 L164 -126 Q148 -92 106 -64 Z")) s.Plump(inner, Inks.Deep(snout, 0.3f), 12, 1.6f);
        for (var i = 0; i < 5; i++) s.Lock(i % 2 == 0 ? tips : hide, 8, 1, 76 + i * 9, -72 + i * 4, 88 + i * 9, -92 + i * 3, 100 + i * 8, -104 + i * 5, 118 + i * 8, -120 + i * 10);
    });

    private static void Skull(SKCanvas c)
    {
        c.Both(s =>
        {
            for (var i = 0; i < 7; i++)
                s.Lock(i % 2 == 0 ? hide : tips, 15, 1, 84 - i * 4, -34 + i * 19, 114 - i * 4, -28 + i * 21, 138 - i * 6, -14 + i * 23, 156 - i * 10, 18 + i * 24);
        });
        using var skull = Inks.Soft(0, -122, 46, -118, 88, -92, 108, -46, 112, 10, 100, 66, 70, 108, 0, 122, -70, 108, -100, 66, -112, 10, -108, -46, -88, -92, -46, -118);
        c.Plump(skull, hide, 32, 3.2f);
        c.Save();
        // Mask, glow and hairs may run past the skull's outline, so they are painted within its
        // clip. The forelock waits until the clip is lifted, since its middle root at -134 lies
        // above the skull's top at -122 and would be cut off.
        c.ClipPath(skull, antialias: true);
        using (var mask = Inks.Soft(0, -130, 66, -122, 58, -70, 34, -40, 30, 10, 0, 20, -30, 10, -34, -40, -58, -70, -66, -122))
            c.Fill(mask, bristle.WithAlpha(190), bristle.WithAlpha(30));
        c.Both(s => s.Glow(82, 44, 44, 54, tips.WithAlpha(150)));
        var dice = new Dice(5);
        for (var i = 0; i < 330; i++)
        {
            // Each hair takes four draws in this order: direction, distance, length and, below,
            // shade. One draw more or fewer shifts the numbers for the hairs after it.
            float turn = dice.Next() * MathF.Tau, far = 40 + dice.Next() * 96, high = 10 + dice.Next() * 14;
            float x = MathF.Sin(turn), y = -MathF.Cos(turn);
            c.Line(x * far, y * far + 6, x * (far + high), y * (far + high) + 6, (dice.Next() < 0.5f ? Palette.Shade(tips, 0.3f) : Inks.Deep(hide, 0.6f)).WithAlpha(100), 1.9f);
        }
        c.Restore();
        for (var i = 5; i >= 0; i--)
            c.Both(s => s.Lock(i % 2 == 0 ? Palette.Between(bristle, tips, 0.3f) : bristle, 7.5f, 1, i * 9, -134 + i * i * 0.8f, i * 13, -112, i * 12, -90, i * 7, -50 - i * 5));
    }

    /// <summary>The great tusks stand out of it, before the snout's sides.</summary>
    private static void Jaw(SKCanvas c)
    {
        using (var jaw = Inks.Soft(-74, 78, -72, 116, -46, 148, 0, 160, 46, 148, 72, 116, 74, 78)) c.Plump(jaw, Inks.Deep(hide, 0.22f), 16, 3);
        using (var mouth = Inks.Soft(-60, 86, -56, 112, -32, 132, 0, 138, 32, 132, 56, 112, 60, 86))
        {
            c.Fill(mouth, new(0x5c, 0x14, 0x18), black);
            c.Line(mouth, black, 3.4f);
        }
        c.Both(s =>
        {
            for (var i = 0; i < 3; i++) s.Plump(7 + i * 13, 130 - i * i * 1.6f, 6.4f, 11, ivory, 4, 1.7f);
            // The tusk narrows from 20 at its root to 2 at its tip, high beside the eye. The lip
            // on the next line is laid over the root, so the tusk seems to grow out of the mouth.
            s.Lock(ivory, 20, 2, 54, 122, 122, 140, 158, 78, 126, -8);
            s.Lock(Inks.Deep(snout, 0.35f), 13, 11, 44, 116, 52, 124, 60, 126, 70, 125);
        });
    }

    private static void Snout(SKCanvas c)
    {
        using (var bridge = Inks.Soft(-28, -34, 0, -42, 28, -34, 42, 0, 66, 34, 74, 76, 58, 104, 0, 112, -58, 104, -74, 76, -66, 34, -42, 0))
            c.Plump(bridge, Palette.Between(hide, snout, 0.25f), 22, 2.8f);
        c.Both(s =>
        {
            for (var i = 0; i < 4; i++)
            {
                using var fold = Inks.Curve(3, -18 + i * 12, 14 + i * 3, -26 + i * 12, 28 + i * 4, -20 + i * 12, 38 + i * 6, -2 + i * 11);
                s.Line(fold, Inks.Deep(hide, 0.7f).WithAlpha(200), 3.8f - i * 0.3f);
            }
        });
        using (var disc = Inks.Soft(0, 26, 34, 24, 58, 40, 62, 68, 48, 94, 20, 102, 0, 99, -20, 102, -48, 94, -62, 68, -58, 40, -34, 24)) c.Plump(disc, snout, 18, 3);
        using (var inner = Inks.Soft(0, 37, 30, 35, 48, 48, 50, 68, 38, 85, 0, 89, -38, 85, -50, 68, -48, 48, -30, 35))
            c.Fill(inner, Inks.Deep(snout, 0.14f), Palette.Shade(snout, 0.1f));
        c.Both(s =>
        {
            using var hole = Inks.Soft(15, 50, 28, 45, 37, 56, 35, 74, 24, 79, 14, 68);
            s.Plump(hole, new(0x4a, 0x1c, 0x1c), 6, 2.4f);
            for (var i = 0; i < 3; i++) s.Dot(48 + i % 2 * 5, 50 + i * 13, 1.8f, Inks.Deep(snout, 0.6f));
        });
        c.Glow(-22, 35, 22, 6, SKColors.White.WithAlpha(150));
    }

    private static void Eyes(SKCanvas c) => c.Both(s =>
    {
        using (var socket = Inks.Soft(18, -18, 34, -46, 64, -58, 88, -50, 78, -20, 48, -4)) s.Plump(socket, Inks.Deep(bristle, 0.3f), 8, 2);
        using var eye = Inks.Soft(28, -22, 42, -38, 62, -44, 76, -40, 68, -24, 48, -15);
        // Painted over the socket but under the eye, so the glow spills round the eye without
        // tinting it.
        s.Glow(53, -30, 46, 34, new(0xff, 0x50, 0x20, 120));
        s.Fill(eye, Palette.Shade(ember, 0.4f), new(0xe0, 0x30, 0x18));
        s.Line(eye, black, 3.6f);
        s.Dot(53, -30, 6, black);
        s.Dot(50, -33, 2.3f, SKColors.White);
        Brow(s);
    });

    /// <summary>
    /// Draws one side only, because Eyes and Lids call it from within Both. The inner end sits
    /// lower than the outer one, -24 against -58, which makes the scowl.
    /// </summary>
    private static void Brow(SKCanvas s)
    {
        using (var brow = Inks.Soft(10, -24, 18, -52, 50, -74, 88, -76, 106, -58, 82, -50, 52, -44, 30, -24, 18, -14))
            s.Plump(brow, Palette.Between(bristle, hide, 0.3f), 12, 2.6f);
        for (var i = 0; i < 5; i++)
            s.Lock(i % 2 == 0 ? bristle : tips, 8, 1, 34 + i * 15, -58 - i * 3, 44 + i * 16, -72 - i * 3, 56 + i * 17, -80 - i * 2, 74 + i * 17, -88 + i * 5);
    }

    private static void Ring(SKCanvas c)
    {
        using var gold = Strokes.Pen(black, 14);
        SKRect ring = new(-26, 74, 26, 130);
        // Angles run clockwise from the right, so the arc goes from -28 through the bottom to 208
        // and stays open at the top, where the snout holds it. Gold 9 wide over black 14 leaves a
        // dark edge of 2.5 on each side.
        c.DrawArc(ring, -28, 236, false, gold);
        (gold.Color, gold.StrokeWidth) = (Palette.Gold, 9);
        c.DrawArc(ring, -28, 236, false, gold);
        (gold.Color, gold.StrokeWidth) = (SKColors.White.WithAlpha(170), 2.4f);
        c.DrawArc(new(-28, 72, 24, 128), 100, 60, false, gold);
    }
}
