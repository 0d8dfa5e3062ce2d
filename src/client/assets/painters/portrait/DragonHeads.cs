/*
 * Paints fifteen dragon heads and enters them in the painting book under numbered names. Each
 * comes from a row of colours, a gaze, an opening of the mouth and optional trimmings. The painter
 * for a row moves the origin to the middle of the head, and the parts are then laid on from back
 * to front with coordinates around that point. So the parts here and the trimmings from DragonWear
 * fit together without measuring one another. Ember sends a head from outside the table through
 * the same parts and leaves the origin to its caller.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The heads of the dragon below the old road: one for each hall, from the one that sleeps to the one whose dream it is.</summary>
internal static class DragonHeads
{
    public const int Size = 520;
    /// <summary>
    /// Height is the y of the head's middle, not an extent. The neck ends 258 below it, and 262 +
    /// 258 = 520 puts the cut just on the lower edge of the picture.
    /// </summary>
    private const int Middle = Size / 2, Height = 262;

    /// <summary>
    /// Burning lights eye and nostrils and adds a slit pupil. Blind leaves a pale eye but keeps the
    /// light in the throat. Asleep draws a lid and puts that light out.
    /// </summary>
    private enum Gaze { Burning, Asleep, Blind }

    /// <param name="Open">How far the mouth is open: 0 to 1.</param>
    /// <param name="Horns">Pairs of them.</param>
    private sealed record Head(SKColor Hide, SKColor Belly, SKColor Eye, SKColor Horn, Gaze Gaze = Gaze.Burning,
        float Open = 0.5f, int Horns = 2, Action<SKCanvas>? Behind = null, Action<SKCanvas>? Before = null);

    /// <summary>
    /// These must stand above the table: static fields are set in the order of the text, so further
    /// down they would still be transparent when the rows read them.
    /// </summary>
    private static readonly SKColor
        bone = new(0xe8, 0xdc, 0xbe), throat = new(0x5c, 0x10, 0x14), ash = new(0x34, 0x30, 0x38);

    /// <summary>
    /// The place in the list makes the name: row 0 becomes Dragon1, row 14 Dragon15. Draw also
    /// picks out row 10, the brick one, by its index, so a row put in before it shifts the
    /// two-headed picture to another dragon unless that number moves too.
    /// </summary>
    private static readonly Head[] heads =
    [
        new(Palette.Leaf, Palette.Straw, Palette.Gold, bone, Gaze.Asleep, 0.06f),
        new(Palette.Slate, Palette.Stone, Palette.Cream, bone, Gaze.Blind, 0.35f, Before: DragonWear.Scars),
        new(Palette.Oak, Palette.Sand, new(0xff, 0xc8, 0x30), bone, Open: 1, Before: c => DragonWear.Drops(c, new(0xd8, 0xf0, 0xb0))),
        new(Palette.Teal, Palette.Plaster, Palette.Sky, Palette.Sand, Open: 0.25f, Before: DragonWear.Beard),
        new(Palette.Plum, Palette.Straw, Palette.Gold, Palette.Gold, Open: 0.3f, Before: DragonWear.Crown),
        new(Palette.Royal, Palette.Sky, Palette.Cream, bone, Gaze.Asleep, 0.9f),
        new(Palette.Sky, Palette.Cream, new(0x9c, 0xf4, 0xff), DragonWear.Frost, Open: 0.45f, Horns: 3, Before: DragonWear.Icicles),
        new(ash, Palette.Iron, new(0xff, 0x6a, 0x20), Palette.Iron, Open: 0.2f, Behind: DragonWear.Smoke, Before: DragonWear.Smoke),
        new(Palette.Meadow, Palette.Straw, new(0xf0, 0xff, 0x60), bone, Open: 0.8f),
        new(Palette.Iron, Palette.Steel, new(0xff, 0x50, 0x30), Palette.Steel, Open: 0.3f, Before: DragonWear.Rivets),
        new(Palette.Brick, Palette.Straw, Palette.Gold, bone, Open: 0.4f),
        new(new(0x3c, 0x22, 0x22), new(0x7a, 0x30, 0x1c), DragonWear.Fire, ash, Open: 0.6f, Before: DragonWear.Embers),
        new(new(0x4a, 0x34, 0x66), Palette.Plum, new(0xd8, 0x8c, 0xff), bone, Open: 0.02f, Before: DragonWear.Chain),
        new(Palette.Plaster, Palette.Cream, new(0xff, 0x40, 0x40), Palette.Gold, Open: 0.5f, Horns: 3),
        new(Palette.Crimson, Palette.Amber, new(0xff, 0xe0, 0x60), Palette.Gold, Open: 1, Horns: 3, Behind: DragonWear.Blaze, Before: DragonWear.Embers),
    ];

    public static void Enter(PaintingBook book)
    {
        for (var i = 0; i < heads.Length; i++)
        {
            // A for loop has one i for all its rounds. A painter that runs after the loop would
            // find 15 there and reach past the end of the list, hence the copy.
            var number = i;
            book.Flat("bigpotrait_Dragon" + (i + 1), Size, Size, c => Draw(c, number));       // the neck goes on below
        }
    }

    /// <summary>A young red one, or its closed eyes alone.</summary>
    internal static void Ember(SKCanvas c, bool blinks)
    {
        // One set of colours serves both cases, so closed eyes laid over the open head match its
        // hide and horns. The caller must already have moved the origin to the middle of the head.
        var ember = new Head(Palette.Brick, Palette.Straw, Palette.Gold, bone, blinks ? Gaze.Asleep : Gaze.Burning, 0.75f, 3);
        if (blinks) Eyes(c, ember);
        else Draw(c, ember);
    }

    private static void Draw(SKCanvas c, int number)
    {
        c.Translate(Middle, Height);
        if (number != 10)
        {
            Draw(c, heads[number]);
            return;
        }
        // Two on one neck, each looking past the other.
        foreach (var side in (int[])[-1, 1])
        {
            c.Save();
            // Move, turn, scale, in this order, makes each head shrink and tilt about its own
            // middle. For side -1 that is (-96, 92) and 7 degrees to the left, for side 1 (96, 64)
            // and 7 degrees to the right.
            c.Translate(96 * side, 78 - 14 * side);
            c.RotateDegrees(7 * side);
            c.Scale(0.74f);
            // The darker left head comes first, so the right one lies in front where they meet.
            // The row itself stays unchanged, as with makes a copy.
            Draw(c, heads[number] with { Hide = side > 0 ? Palette.Brick : Palette.Shade(Palette.Brick, -0.25f) });
            c.Restore();
        }
    }

    /// <summary>
    /// The order is the depth: the skull hides the roots of the horns and the hinge of the jaw, and
    /// the eyes need the skull beneath them. Behind and Before get the same origin and scale as the
    /// head; null leaves them out.
    /// </summary>
    private static void Draw(SKCanvas c, Head head)
    {
        head.Behind?.Invoke(c);
        Neck(c, head);
        Horns(c, head);
        Jaw(c, head);
        Skull(c, head);
        Eyes(c, head);
        head.Before?.Invoke(c);
    }

    private static void Neck(SKCanvas c, Head head)
    {
        using (var neck = Inks.Soft(-78, 20, -112, 120, -150, 258, 150, 258, 112, 120, 78, 20)) c.Plump(neck, Inks.Deep(head.Hide, 0.35f), 30, 3);
        using (var belly = Inks.Soft(-46, 100, -62, 180, -80, 262, 80, 262, 62, 180, 46, 100)) c.Plump(belly, Inks.Deep(head.Belly, 0.35f), 18, 2);
        for (var i = 0; i < 5; i++)
        {
            var y = 168 + i * 22f;
            using var fold = Inks.Curve(-52 - i * 5, y, -20, y + 16, 20, y + 16, 52 + i * 5, y);
            c.Line(fold, Inks.Deep(head.Belly, 0.75f), 3);
        }
        c.Both(s =>
        {
            for (var i = 0; i < 3; i++) s.Lock(head.Horn, 12, 1, 104 + i * 14, 120 + i * 44, 130 + i * 14, 112 + i * 44, 150 + i * 12, 104 + i * 42, 172 + i * 10, 84 + i * 42);
        });
    }

    private static void Horns(SKCanvas c, Head head)
    {
        c.Both(s =>
        {
            // Spines along the cheeks, with skin between them.
            using (var frill = Inks.Soft(64, -60, 150, -96, 132, -40, 178, -28, 138, 8, 158, 52, 104, 46, 70, 40)) s.Plump(frill, Inks.Deep(head.Hide, 0.4f), 16, 2.5f);
            s.Lock(head.Horn, 11, 1, 70, -46, 104, -66, 134, -80, 166, -106);
            s.Lock(head.Horn, 11, 1, 80, -10, 120, -22, 152, -26, 192, -28);
            s.Lock(head.Horn, 10, 1, 76, 26, 108, 30, 136, 42, 170, 60);
            // Horns is a switch here rather than a count: 3 adds this upright pair, 2 or fewer
            // changes nothing else. The great horn follows and covers it where they cross.
            if (head.Horns > 2) s.Lock(head.Horn, 14, 1, 30, -106, 34, -150, 52, -186, 44, -226);
            s.Lock(head.Horn, 27, 2, 58, -88, 106, -122, 168, -150, 150, -238);
            for (var i = 0; i < 5; i++)
            {
                using var ring = Inks.Curve(70 + i * 17, -88 - i * 15, 76 + i * 17, -98 - i * 17, 74 + i * 17, -112 - i * 18, 66 + i * 17, -120 - i * 18);
                s.Line(ring, Inks.Deep(head.Horn, 0.6f).WithAlpha(120), 3);
            }
        });
    }

    private static void Jaw(SKCanvas c, Head head)
    {
        // The chin stands at 134 + drop, so at 134 for a shut mouth and at 200 for Open 1. The
        // points above it take a part of drop and the hinge at y 34 none, so the jaw stretches
        // open instead of sliding down.
        var drop = 66 * head.Open;
        using (var jaw = Inks.Soft(-74, 34, -70, 84 + drop * 0.6f, -38, 122 + drop, 0, 134 + drop, 38, 122 + drop, 70, 84 + drop * 0.6f, 74, 34))
            c.Plump(jaw, Inks.Deep(head.Hide, 0.15f), 18, 3);
        // The rows with 0.06 and 0.02 stop here, with a jaw but no throat, tongue or lower teeth.
        if (head.Open < 0.1f) return;
        using (var mouth = Inks.Soft(-60, 52, -54, 86 + drop * 0.5f, -26, 104 + drop * 0.86f, 26, 104 + drop * 0.86f, 54, 86 + drop * 0.5f, 60, 52))
        {
            c.Fill(mouth, throat, Inks.Deep(throat, 0.5f));
            c.Save();
            // The tongue reaches down to 118 + drop but the mouth to 104 + 0.86 drop, at full
            // opening 184 against about 161; the clip cuts off the rest. It is lifted before the
            // rim is drawn, which would otherwise lose its outer half.
            c.ClipPath(mouth, antialias: true);
            if (head.Gaze != Gaze.Asleep) c.Glow(0, 74 + drop * 0.3f, 54, 20 + drop * 0.5f, head.Eye.WithAlpha(190));
            using var tongue = Inks.Soft(-22, 84 + drop * 0.5f, 0, 70 + drop * 0.6f, 22, 84 + drop * 0.5f, 20, 118 + drop, -20, 118 + drop);
            c.Plump(tongue, Palette.Rose, 8, 1.5f);
            c.Restore();
            c.Line(mouth, Inks.Deep(head.Hide, 0.8f), 3);
        }
        c.Both(s =>
        {
            for (var i = 0; i < 3; i++)
            {
                // The outermost tooth is the longest. Teeth grow with the mouth until Open reaches
                // 0.6: at 0.2 they are 18 and 12 high, from 0.6 on 30 and 20.
                float x = 46 - i * 14, y = 88 + drop * (0.56f + 0.12f * i) + i * 5, high = (i == 0 ? 30 : 20) * Math.Min(1, 0.4f + head.Open);
                using var tooth = Inks.Soft(x - 6, y, x, y - high, x + 6, y);
                s.Plump(tooth, Palette.Cream, 4, 1.6f);
            }
        });
    }

    private static void Skull(SKCanvas c, Head head)
    {
        using var skull = Inks.Soft(0, -130, 40, -124, 84, -92, 104, -52, 96, -8, 84, 30, 66, 58, 40,
            72, 0, 78, -40, 72, -66, 58, -84, 30, -96, -8, -104, -52, -84, -92, -40, -124);
        c.Plump(skull, head.Hide, 30, 3.4f);
        c.Save();
        // The scales are a plain grid that runs out past the sides of the skull, so the clip gives
        // them its outline.
        c.ClipPath(skull, antialias: true);
        Scales(c, head.Hide);
        c.Restore();
        // The muzzle comes towards us.
        using (var muzzle = Inks.Soft(-22, -46, 0, -52, 22, -46, 34, -6, 52, 26, 60, 54, 44, 80, 0, 88, -44, 80, -60, 54, -52, 26, -34, -6))
            c.Plump(muzzle, Palette.Shade(head.Hide, 0.06f), 20, 2.6f);
        for (var i = 0; i < 5; i++)
        {
            var (y, wide) = (-34 + i * 17f, 15 + i * 3.5f);
            using var plate = Inks.Soft(-wide, y, 0, y - 8, wide, y, 0, y + 13);
            c.Plump(plate, Palette.Shade(head.Hide, 0.14f), 7, 1.8f);
        }
        c.Both(s =>
        {
            using (var pad = Inks.Soft(14, 48, 30, 38, 48, 44, 50, 60, 34, 68, 18, 64)) s.Plump(pad, Palette.Shade(head.Hide, 0.1f), 9, 2);
            using (var nostril = Inks.Soft(24, 54, 36, 46, 44, 52, 36, 59)) s.Fill(nostril, new SKColor(0x1c, 0x0c, 0x10));
            if (head.Gaze == Gaze.Burning) s.Glow(35, 53, 11, 8, head.Eye.WithAlpha(150));
            // The fangs of the upper jaw hang over the lower one.
            for (var i = 0; i < 4; i++)
            {
                float x = 16 + i * 13, y = 80 - i * i * 2.6f, high = i == 2 ? 42 : 22;
                using var fang = Inks.Soft(x - 7, y, x + 1, y + high, x + 7, y - 2);
                s.Plump(fang, Palette.Cream, 5, 1.8f);
            }
            using var lip = Inks.Curve(0, 86, 30, 86, 56, 76, 66, 46);
            s.Line(lip, Inks.Deep(head.Hide, 0.7f), 4);
        });
    }

    private static void Eyes(SKCanvas c, Head head) => c.Both(s =>
    {
        // The socket encloses the points of the eye, so a blink painted over an open head covers
        // the eye below.
        using (var socket = Inks.Soft(28, -26, 44, -54, 74, -66, 92, -58, 84, -34, 58, -18, 38, -16)) s.Plump(socket, Inks.Deep(head.Hide, 0.62f), 10, 2);
        using var eye = Inks.Soft(36, -28, 50, -46, 74, -56, 84, -52, 76, -36, 54, -24);
        if (head.Gaze == Gaze.Asleep)
        {
            using var lid = Inks.Soft(30, -30, 48, -54, 76, -62, 88, -52, 78, -30, 54, -17);
            s.Plump(lid, Palette.Shade(head.Hide, 0.16f), 10, 2);
            using var lashes = Inks.Curve(33, -27, 50, -10, 74, -18, 88, -48);
            s.Line(lashes, Inks.Deep(head.Hide, 0.9f), 4);
        }
        else
        {
            if (head.Gaze == Gaze.Burning) s.Glow(60, -41, 58, 46, head.Eye.WithAlpha(120));
            s.Fill(eye, head.Gaze == Gaze.Blind ? Palette.Cream : Palette.Shade(head.Eye, 0.35f), head.Gaze == Gaze.Blind ? Palette.Steel : Inks.Deep(head.Eye, 0.18f));
            s.Line(eye, new(0x18, 0x0a, 0x0c), 3);
            if (head.Gaze == Gaze.Burning)
            {
                using var slit = Inks.Soft(59, -52, 65, -40, 59, -27, 54, -40);
                s.Fill(slit, new SKColor(0x16, 0x06, 0x08));
                s.Dot(52, -43, 3, SKColors.White);
            }
        }
        // The brow makes him angry.
        using var brow = Inks.Soft(14, -34, 22, -58, 52, -84, 96, -96, 116, -84, 100, -68, 66, -58, 38, -36, 24, -22);
        s.Plump(brow, Palette.Shade(head.Hide, 0.1f), 13, 2.8f);
        for (var i = 0; i < 3; i++) s.Lock(head.Horn, 8 - i, 1, 52 + i * 22, -78 - i * 6, 60 + i * 24, -92 - i * 6, 70 + i * 25, -100 - i * 6, 74 + i * 30, -118 - i * 3);
    });

    private static void Scales(SKCanvas c, SKColor hide)
    {
        using var edge = Strokes.Pen(Inks.Deep(hide, 0.6f).WithAlpha(130), 1.8f);
        using var light = Strokes.Pen(Palette.Shade(hide, 0.5f).WithAlpha(90), 1.3f);
        for (var row = 0; row < 18; row++)
            for (var i = -9; i <= 9; i++)
            {
                // Odd rows shift by half a scale, 7.5, like bricks. Skia counts angles clockwise
                // from the right, so 10 to 170 degrees is the lower rim of a scale.
                float x = (i + row % 2 * 0.5f) * 15, y = -136 + row * 12;
                c.DrawArc(new(x - 8, y - 8, x + 8, y + 8), 10, 160, false, edge);
                c.DrawArc(new(x - 6, y - 8, x + 6, y + 5), 30, 70, false, light);
            }
    }
}
