/*
 * Paints two foes whose heads are not built by Face. Wolf is made wholly from its own shapes, with
 * a short form that supplies grey fur. Bones draws its own skull but borrows the hood, neck and
 * clothes painters, handing them a Face that describes a robe. Both leave the canvas moved to the
 * head's origin, so a caller that goes on drawing must save and restore around them.
 */
using SkiaSharp;

namespace Highmarch.Client;

// Foes that are no people, but wear fur or a hood.
internal static partial class Portrait
{
    public static void Wolf(SKCanvas c) => Wolf(c, new(0x7c, 0x84, 0x92), new(0xd2, 0xd4, 0xd4), new(0x4e, 0x54, 0x62));

    /// <summary>
    /// Works from back to front: body, ears, ruff, head, muzzle, jaw, teeth, nose and eyes. The
    /// three colours allow other coats; ear lining, mouth, nose and eyes keep fixed ones.
    /// </summary>
    public static void Wolf(SKCanvas c, SKColor fur, SKColor pale, SKColor dark)
    {
        c.Translate(100, 92);
        using (var body = Inks.Form(-88, 114, -88, 80, -62, 46, -30, 34, -10, 28, 10, 28, 30, 34, 62, 46, 88, 80, 88, 114)) c.Plump(body, dark, 14);
        c.Both(s =>
        {
            using var ear = Inks.Form(14, -44, 20, -66, 34, -84, 50, -88, 58, -66, 56, -42, 46, -18);
            s.Plump(ear, fur, 9);
            using var inner = Inks.Form(26, -44, 30, -60, 38, -72, 47, -76, 51, -62, 49, -44, 42, -30);
            s.Plump(inner, new(0x8a, 0x62, 0x62), 6, 1.4f);
        });
        // A ruff of tufts, the outer ones first.
        for (int row = 0; row < 3; row++)
            for (int i = 4; i >= 0; i--)
            {
                // Angles run from 0.25, almost level, to 1.57, straight down, and i counts down so
                // that the lowest tuft comes first. The rows have radius 62, 50 and 38, so each
                // inner row covers the roots of the one outside it, and the middle row is pale.
                float a = 0.25f + i * 0.33f, far = 62 - row * 12;
                c.Both(s => s.Lock(row == 1 ? pale : fur, 12, 0.6f,
                    MathF.Cos(a) * far * 0.5f, MathF.Sin(a) * far * 0.45f,
                    MathF.Cos(a) * far * 0.8f, MathF.Sin(a) * far * 0.7f + 4,
                    MathF.Cos(a) * far, MathF.Sin(a) * far * 0.95f + 4,
                    MathF.Cos(a) * far * 1.12f, MathF.Sin(a) * far * 1.2f + 10));
            }
        using (var head = Inks.Form(0, -56, 26, -56, 46, -38, 48, -10, 58, 8, 40, 22, 26, 28, 18, 46,
            8, 54, 0, 54, -8, 54, -18, 46, -26, 28, -40, 22, -58, 8, -48, -10, -46, -38, -26, -56, 0, -56))
            c.Plump(head, fur, 14);
        c.Both(s =>
        {
            using var cheek = Inks.Form(8, 6, 20, -2, 34, 0, 46, 6, 38, 18, 24, 26, 15, 26);
            s.Fill(cheek, pale);
            using var brow = Inks.Form(4, -14, 14, -26, 30, -32, 42, -26, 34, -24, 24, -18, 12, -8);
            s.Fill(brow, dark);
        });
        using (var muzzle = Inks.Form(-11, -10, -8, -14, 8, -14, 11, -10, 13, 8, 22, 18, 20, 32, 14, 46, -14, 46, -20, 32, -22, 18, -13, 8, -11, -10))
            c.Plump(muzzle, pale, 9, 1.4f);
        // The open mouth comes after the muzzle and before the fangs, which must stand out against
        // its red.
        using (var jaw = Inks.Form(-17, 33, -10, 42, 10, 42, 17, 33, 16, 52, 8, 60, 0, 60, -8, 60, -16, 52, -17, 33)) c.Plump(jaw, new(0x6e, 0x20, 0x24), 5);
        c.Both(s =>
        {
            using var fang = Inks.Form(8, 36, 9, 44, 10, 48, 11, 51, 13, 46, 14, 40, 14.5f, 34);
            s.Plump(fang, Palette.Cream, 2, 1.2f);
            using var lip = Inks.Curve(0, 32, 4, 42, 14, 40, 21, 28);
            s.Line(lip, Palette.Ink, 2.4f);
        });
        c.Plump(0, 23, 10, 7.5f, new(0x34, 0x2c, 0x34), 4);
        c.Glow(-3, 20, 4, 2.4f, SKColors.White.WithAlpha(170));
        c.Both(s =>
        {
            using var eye = Inks.Form(11, -2, 16, -12, 26, -15, 33, -14, 30, -5, 20, 1, 11, -2);
            s.Fill(eye, Palette.Gold);
            s.Dot(22, -8, 3.4f, Palette.Ink);
            s.Dot(20.5f, -9.5f, 1.2f, SKColors.White);
            // The outline comes last, to tidy the edge where the gold and the pupil were laid.
            s.Line(eye, Palette.Ink, 2.4f);
        });
    }

    /// <summary>Bones in a monk's hood.</summary>
    public static void Bones(SKCanvas c)
    {
        // Hair and beard are none because only the shared painters read this Face; HoodBehind and
        // Hood take their cloth and trim from it, and Hat.Hood makes Hood choose the wider form.
        var robe = new Face(Outfit.Robe, new(0x46, 0x48, 0x5c), Hair.None, Palette.Iron, Beard.None, Hat.Hood) { Trim = new(0x74, 0x6c, 0x88), Skin = new(0x30, 0x2c, 0x38) };
        var bone = new SKColor(0xec, 0xe2, 0xc8);
        // HoodBehind needs the head's origin, but Neck and Clothes are called on the canvas as it
        // came in. The move is therefore undone for them and made again for the skull.
        c.Save();
        c.Translate(HeadX, HeadY);
        HoodBehind(c, robe);
        c.Restore();
        Neck(c, robe);
        Clothes(c, robe);
        c.Translate(HeadX, HeadY);
        using (var jaw = Inks.Form(-20, 22, -19, 38, -14, 48, 0, 48, 14, 48, 19, 38, 20, 22)) c.Plump(jaw, Inks.Deep(bone, 0.12f), 7);
        // Drawn after the jaw, so the upper teeth overlap it from y 22 to 33.
        using (var skull = Inks.Form(0, -48, 28, -48, 38, -28, 35, -4, 34, 8, 28, 14, 23, 18, 21, 26, 18, 32,
            14, 33, -14, 33, -18, 32, -21, 26, -23, 18, -28, 14, -34, 8, -35, -4, -38, -28, -28, -48, 0, -48))
            c.Plump(skull, bone, 12);
        c.Both(s =>
        {
            using var socket = Inks.Form(5, 2, 6, -12, 18, -15, 27, -9, 29, 4, 20, 11, 12, 10, 7, 9, 5, 6, 5, 2);
            s.Plump(socket, new(0x2a, 0x1c, 0x24), 5, 1.6f);
            // The glow and its bright core must follow the socket, whose dark fill would hide
            // them.
            s.Glow(16, -1, 8, 8, new(0x7c, 0xff, 0x9c, 220));
            s.Dot(16, -1, 2.2f, new(0xe8, 0xff, 0xea));
            using var nose = Inks.Form(1, 10, 3, 13, 6, 18, 5, 20, 3, 21, 2, 20, 1, 18);
            s.Fill(nose, new(0x2a, 0x1c, 0x24));
            // Three strokes a side, at x 2.5, 7.5 and 12.5, part the teeth. They lean inward
            // toward the jaw and cross the bite line drawn at y 33.5 below.
            for (int i = 0; i < 3; i++) s.Line(2.5f + i * 5, 27, 2.4f + i * 4.6f, 39, Inks.Deep(bone, 0.7f), 1.5f);
        });
        c.Line(-15, 33.5f, 15, 33.5f, Inks.Deep(bone, 0.7f), 1.8f);
        // Comes last, so that its shadow falls on the bones and its edge covers the sides of the
        // skull.
        Hood(c, robe);
    }
}
