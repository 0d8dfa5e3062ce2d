/*
 * Paints two wolf heads from one set of shapes, which differ in their Coat of colours and in the
 * queen's crown. Draw lays the parts from back to front about an origin that the caller has set
 * between the eyes, with negative y upwards. Paired parts are written for the right side and
 * mirrored by Both. The Lids methods paint closed eyes alone, for a second painting with the same
 * origin, so their shapes must keep to the place of those in Eyes.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Wolves as high as a house: the grey one, and the white queen of them all.</summary>
internal static class GreatWolves
{
    /// <param name="Pale">Muzzle, cheeks and chest.</param>
    /// <param name="Dark">The mask and the back.</param>
    private sealed record Coat(SKColor Fur, SKColor Pale, SKColor Dark, SKColor Eye);

    private static readonly SKColor throat = new(0x4c, 0x0e, 0x14), black = new(0x24, 0x1e, 0x26);
    /// <summary>
    /// The four colours go in the order fur, pale, dark, eye. They share one type, so two swapped
    /// by mistake would still compile.
    /// </summary>
    private static readonly Coat
        grey = new(new(0x74, 0x7c, 0x8c), new(0xcc, 0xce, 0xcc), new(0x40, 0x46, 0x56), new(0xff, 0xb8, 0x28)),
        white = new(new(0xc6, 0xca, 0xd8), new(0xf4, 0xee, 0xe2), new(0x86, 0x8c, 0xa6), new(0x7c, 0xe0, 0xff));

    public static void Grey(SKCanvas c) => Draw(c, grey);
    public static void GreyLids(SKCanvas c) => Lids(c, grey);
    public static void QueenLids(SKCanvas c) => Lids(c, white);

    public static void Queen(SKCanvas c)
    {
        Draw(c, white);
        // Comes after the whole head, so the crown's foot covers the top of the skull. The four
        // outer peaks are the places of the orbs below: move a peak and its orb must move too.
        using var crown = Strokes.Path("M-58 -104 L-76 -182 L-38 -148 L-22 -206 L0 -156 L22 -206 L38 -148 L76 -182 L58 -104 Q0 -126 -58 -104 Z");
        c.Plump(crown, Palette.Gold, 12, 3);
        foreach (var (x, y, color) in ((float, float, SKColor)[])[(-76, -182, Palette.Royal), (-22, -206, Palette.Crimson), (22, -206, Palette.Crimson), (76, -182, Palette.Royal)])
            c.Orb(x, y, 8, color);
        foreach (var (x, color) in ((float, SKColor)[])[(-34, Palette.Royal), (0, Palette.Crimson), (34, Palette.Royal)]) c.Plump(x, -128, 7, 9, color, 4);
    }

    private static void Draw(SKCanvas c, Coat coat)
    {
        Mane(c, coat);
        Ears(c, coat);
        Skull(c, coat);
        Jaw(c, coat);
        Muzzle(c, coat);
        Eyes(c, coat);
    }

    /// <summary>Tufts from the shoulders to the throat, the outer ones first.</summary>
    private static void Mane(SKCanvas c, Coat coat)
    {
        using (var body = Inks.Soft(-96, -10, -170, 90, -226, 200, -236, 290, 236, 290, 226, 200, 170, 90, 96, -10)) c.Plump(body, Inks.Deep(coat.Dark, 0.2f), 30, 3);
        for (var row = 0; row < 5; row++)
            for (var i = 0; i < 9; i++)
            {
                var (turn, far) = (-0.35f + i * 0.235f + row % 2 * 0.11f, 232f - row * 30);
                var (x, y) = (MathF.Cos(turn), MathF.Sin(turn));
                // The outer row is dark and the next two are plain fur. In the inner two i / 8f
                // runs from 0 at the side to 1 near the middle, which gives the pale chest; a
                // whole 8 would divide as integers and leave all but the last lock unmixed.
                var color = row switch { 0 => coat.Dark, 1 or 2 => coat.Fur, _ => Palette.Between(coat.Fur, coat.Pale, i / 8f) };
                c.Both(s => s.Lock(color, 26 - row * 2, 1.5f,
                    x * far * 0.42f, 20 + y * far * 0.36f, x * far * 0.66f, 20 + y * far * 0.66f,
                    x * far * 0.86f, 34 + y * far * 0.84f, x * far * 0.94f, 60 + y * far * 0.98f));
            }
    }

    private static void Ears(SKCanvas c, Coat coat) => c.Both(s =>
    {
        using (var ear = Inks.Soft(30, -92, 50, -162, 92, -222, 118, -232, 130, -160, 112, -84, 76, -56)) s.Plump(ear, coat.Fur, 16, 3);
        using (var inner = Inks.Soft(56, -92, 68, -148, 96, -196, 108, -204, 114, -152, 100, -88)) s.Plump(inner, new(0x6c, 0x46, 0x4c), 12, 1.6f);
        for (var i = 0; i < 4; i++) s.Lock(coat.Pale, 9, 1, 56 + i * 12, -80, 62 + i * 12, -106, 66 + i * 11, -126, 78 + i * 8, -158 + i * 12);
    });

    private static void Skull(SKCanvas c, Coat coat)
    {
        c.Both(s =>
        {
            for (var i = 0; i < 5; i++)
                s.Lock(i % 2 == 0 ? coat.Fur : coat.Pale, 17, 1, 72 - i * 4, -26 + i * 19, 106 - i * 4, -18 + i * 21, 138 - i * 8, -4 + i * 24, 158 - i * 15, 34 + i * 25);
        });
        using var skull = Inks.Soft(0, -120, 42, -116, 82, -90, 102, -48, 104, -6, 86, 32, 58, 56, 0, 66, -58, 56, -86, 32, -104, -6, -102, -48, -82, -90, -42, -116);
        c.Plump(skull, coat.Fur, 30, 3.2f);
        c.Save();
        c.ClipPath(skull, antialias: true);
        using (var mask = Inks.Soft(0, -128, 60, -122, 56, -84, 28, -56, 18, -20, 0, -10, -18, -20, -28, -56, -56, -84, -60, -122))
            c.Fill(mask, coat.Dark.WithAlpha(170), coat.Dark.WithAlpha(120));
        c.Both(s =>
        {
            // The cheek reaches to 112 where the skull ends at 104, and the clip trims it. Its
            // first colour is the pale one at alpha 0, so it fades into the fur.
            using var cheek = Inks.Soft(26, 4, 62, -16, 110, -22, 112, 40, 60, 70, 30, 60);
            s.Fill(cheek, coat.Pale.WithAlpha(0), coat.Pale);
        });
        // Must run before Restore: a hair may start up to about 130 from its centre, beyond the
        // skull's edge, and only the clip keeps it on the head.
        Hairs(c, coat);
        c.Restore();
    }

    /// <summary>The wolf's hairs, which grow away from the nose.</summary>
    private static void Hairs(SKCanvas c, Coat coat)
    {
        var dice = new Dice(8);
        for (var i = 0; i < 260; i++)
        {
            float turn = dice.Next() * MathF.Tau, far = 34 + dice.Next() * 96, high = 9 + dice.Next() * 12;
            float x = MathF.Sin(turn), y = -MathF.Cos(turn);
            // Both ends lie on one ray from (0, -14), at far and at far + high, so the hair points
            // straight away from that centre.
            c.Line(x * far, y * far - 14, x * (far + high), y * (far + high) - 14,
                (dice.Next() < 0.5f ? Palette.Shade(coat.Fur, 0.5f) : Inks.Deep(coat.Fur, 0.5f)).WithAlpha(90), 1.8f);
        }
    }

    private static void Jaw(SKCanvas c, Coat coat)
    {
        using (var jaw = Inks.Soft(-58, 40, -60, 88, -40, 128, 0, 146, 40, 128, 60, 88, 58, 40)) c.Plump(jaw, Inks.Deep(coat.Pale, 0.14f), 14, 3);
        using (var mouth = Inks.Soft(-50, 52, -48, 88, -28, 116, 0, 124, 28, 116, 48, 88, 50, 52))
        {
            c.Fill(mouth, throat, Inks.Deep(throat, 0.5f));
            c.Save();
            // The tongue reaches down to 134 but the mouth ends at 124, so the clip cuts it off at
            // the lip. The dark outline is drawn after the clip is lifted, or its outer half would
            // be lost.
            c.ClipPath(mouth, antialias: true);
            using var tongue = Inks.Soft(-24, 92, 0, 82, 24, 92, 26, 134, -26, 134);
            c.Plump(tongue, Palette.Rose, 9, 1.6f);
            c.Line(0, 92, 0, 124, Inks.Deep(Palette.Rose, 0.4f), 2.4f);
            c.Restore();
            c.Line(mouth, black, 3.4f);
        }
        c.Both(s =>
        {
            Tooth(s, 38, 100, 9, -34);
            Tooth(s, 22, 116, 6, -15);
            Tooth(s, 8, 122, 6, -13);
        });
    }

    /// <summary>The wolf's muzzle, wrinkled, with the lips drawn back.</summary>
    private static void Muzzle(SKCanvas c, Coat coat)
    {
        c.Both(s =>
        {
            // The upper teeth come before the muzzle, which hides their roots: the fang starts at
            // 66 and the muzzle's edge there is near 76. Its tip ends at 66 + 46 = 112, over the
            // lower jaw.
            Tooth(s, 40, 66, 11, 46);
            for (var i = 0; i < 3; i++) Tooth(s, 7 + i * 10, 72 - i, 5.5f, 15 - i);
        });
        using (var muzzle = Inks.Soft(-22, -44, 0, -50, 22, -44, 32, -8, 56, 22, 64, 50, 50, 74, 24, 78, 0, 70, -24, 78, -50, 74, -64, 50, -56, 22, -32, -8))
            c.Plump(muzzle, coat.Pale, 20, 2.8f);
        using (var bridge = Inks.Soft(-15, -46, 0, -52, 15, -46, 18, -10, 14, 18, -14, 18, -18, -10)) c.Fill(bridge, coat.Fur, coat.Fur.WithAlpha(90));
        c.Both(s =>
        {
            for (var i = 0; i < 3; i++)
            {
                using var fold = Inks.Curve(17 + i * 2, -16 + i * 15, 28 + i * 4, -20 + i * 14, 38 + i * 5, -10 + i * 14, 44 + i * 6, 4 + i * 13);
                s.Line(fold, Inks.Deep(coat.Pale, 0.55f).WithAlpha(190), 3.4f - i * 0.5f);
            }
            // Two rows of three whisker roots: i % 3 is the column and i / 3, a whole division,
            // the row. The last, i = 5, lands at (34 + 18, 46 + 10 + 4) = (52, 60).
            for (var i = 0; i < 6; i++) s.Dot(34 + i % 3 * 9, 46 + i / 3 * 10 + i % 3 * 2, 2, black);
            using var lip = Inks.Curve(0, 66, 6, 80, 48, 90, 65, 48);
            s.Line(lip, black, 5);
        });
        using (var nose = Inks.Soft(-26, 18, 0, 12, 26, 18, 22, 38, 6, 50, 0, 52, -6, 50, -22, 38)) c.Plump(nose, black, 9, 2.4f);
        // A line of 0 makes Plump leave out the outline, which would be lost on the black nose.
        c.Both(s => s.Plump(12, 34, 5, 4, new(0x08, 0x04, 0x08), 2, 0));
        c.Glow(-8, 21, 11, 5, SKColors.White.WithAlpha(170));
        c.Line(0, 50, 0, 68, black, 4);
    }

    /// <summary>
    /// Takes the middle of the root, half its width, and a signed length: positive hangs down from
    /// the upper jaw, negative stands up from the lower one. Tooth(s, 38, 100, 9, -34) has its root
    /// from 29 to 47 at y = 100 and its tip at y = 66.
    /// </summary>
    private static void Tooth(SKCanvas c, float x, float y, float wide, float high)
    {
        using var tooth = Inks.Soft(x - wide, y, x - wide * 0.3f, y + high * 0.6f, x + wide * 0.1f, y + high, x + wide * 0.5f, y + high * 0.5f, x + wide, y);
        c.Plump(tooth, Palette.Cream, 4, 1.7f);
    }

    /// <summary>
    /// Makes a new path at each reading, which the reader has to dispose of.
    /// </summary>
    private static SKPath Eye => Inks.Soft(24, -22, 38, -40, 64, -52, 80, -50, 70, -30, 46, -17);

    private static void Eyes(SKCanvas c, Coat coat) => c.Both(s =>
    {
        using (var socket = Inks.Soft(16, -18, 32, -48, 66, -64, 92, -58, 80, -26, 48, -8)) s.Plump(socket, Inks.Deep(coat.Dark, 0.35f), 8, 2);
        using var eye = Eye;
        s.Glow(54, -36, 54, 40, coat.Eye.WithAlpha(130));
        s.Fill(eye, Palette.Shade(coat.Eye, 0.4f), Inks.Deep(coat.Eye, 0.2f));
        s.Line(eye, black, 3.6f);
        s.Dot(55, -36, 7, black);
        s.Dot(51, -40, 2.6f, SKColors.White);
        Brow(s, coat);
    });

    /// <summary>
    /// Draws one side only, as its callers are already within Both. It goes on last, over the upper
    /// edge of the eye or the lid.
    /// </summary>
    private static void Brow(SKCanvas s, Coat coat)
    {
        using var brow = Inks.Soft(8, -28, 16, -54, 48, -80, 92, -88, 110, -72, 84, -62, 52, -50, 28, -28, 16, -18);
        s.Plump(brow, Palette.Between(coat.Dark, coat.Fur, 0.35f), 12, 2.6f);
        for (var i = 0; i < 3; i++) s.Lock(coat.Fur, 9, 1, 46 + i * 17, -68 - i * 4, 56 + i * 18, -82 - i * 4, 70 + i * 18, -88 - i * 3, 92 + i * 18, -98 + i * 4);
    }

    private static void Lids(SKCanvas c, Coat coat) => c.Both(s =>
    {
        using (var lid = Inks.Soft(19, -20, 36, -46, 66, -58, 86, -54, 74, -26, 46, -11)) s.Plump(lid, Palette.Between(coat.Dark, coat.Fur, 0.6f), 8, 2);
        using var lashes = Inks.Curve(21, -20, 40, -6, 66, -14, 84, -50);
        s.Line(lashes, black, 4);
        Brow(s, coat);
    });
}
