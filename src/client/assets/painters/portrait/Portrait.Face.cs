/*
 * Paints a head's skin and features around an origin near its middle, with y growing downward, so
 * the caller must move the canvas there first. Face drives the rest: ears, then the skull, then
 * soft colour and wrinkles clipped to it, and last mouth, eyes and nose on the open canvas.
 * Nothing is stored between calls; what varies comes from the Face passed in. A turned head is
 * faked by sliding parts sideways by differing multiples of Turn: at Turn 1 the chin moves 4, the
 * eyes' base 6, the mouth 6.5 and the nose 8.5.
 */
using SkiaSharp;

namespace Highmarch.Client;

// Skin, eyes, nose and mouth.
internal static partial class Portrait
{
    /// <summary>
    /// Only the points from the jaw down shift with Turn; crown and temples stay put, so hair and
    /// hats drawn at fixed places still fit. A man with Jaw 0.5 gets jaw 27 and chin 13, with the
    /// lowest edge at y 46. The caller owns the returned path and must dispose it.
    /// </summary>
    static SKPath Skull(Face f)
    {
        float jaw = f.Woman ? 19 + 5 * f.Jaw : 23 + 8 * f.Jaw, chin = f.Woman ? 6 + 3 * f.Jaw : 9 + 8 * f.Jaw, low = f.Woman ? 43 : 46, to = f.Turn * 4;
        return Inks.Form(0, -50, 24, -50, 37, -32, 35, -6, 34.5f, 8, jaw + 7, 18, jaw + to, 28, jaw - 4 + to, 37, chin + 4 + to, low, to, low,
            -chin - 4 + to, low, -jaw + 4 + to, 37, -jaw + to, 28, -jaw - 7, 18, -34.5f, 8, -35, -6, -37, -32, -24, -50, 0, -50);
    }

    static void Face(SKCanvas c, Face f)
    {
        var dark = Inks.Deep(f.Skin, 0.66f);
        // The ears come before the skull, whose fill then hides their inner edge at x 32 to 35.
        c.Both(s =>
        {
            using var ear = Inks.Form(33, -6, 40, -14, 46, -6, 43, 4, 42, 12, 36, 16, 32, 12);
            s.Plump(ear, f.Skin, 5);
            using var shell = Inks.Curve(36, -3, 41, -6, 41, 4, 36, 8);
            s.Line(shell, dark.WithAlpha(150), 1.3f);
        });
        using var skull = Skull(f);
        c.Plump(skull, f.Skin, 13, 2.2f);
        c.Save();
        // Glows, paint, freckles and wrinkles may reach past the cheek, and this clip cuts them at
        // the outline. It ends before the mouth, because the features and the scar are drawn
        // unclipped.
        c.ClipPath(skull, antialias: true);
        float to = f.Turn * 6;
        c.Glow(to, -30, 40, 24, Inks.Deep(f.Skin, 0.45f).WithAlpha(70));
        var blush = new SKColor(0xe0, 0x50, 0x3c, (byte)(f.Woman ? 95 : 62));
        c.Glow(-19 + to, 15, 13, 9, blush);
        c.Glow(20 + to, 15, 12, 9, blush);
        // Stubble is only a tint on the skin and belongs here; Beards has no branch for it.
        if (f.Beard == Beard.Stubble) c.Glow(to * 0.8f, 34, 34, 22, Inks.Deep(f.HairColor, 0.2f).WithAlpha(120));
        if (f.Paint is { } paint)
            c.Both(s =>
            {
                using var stripe = Inks.Curve(11, 13, 18, 15, 25, 14, 33, 9);
                s.Line(stripe, paint.WithAlpha(220), 4);
                using var second = Inks.Curve(14, 20, 20, 22, 26, 21, 31, 17);
                s.Line(second, paint.WithAlpha(220), 3);
            }, to / 2);
        if (f.Freckles)
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(11, 10), (15, 14), (19, 10), (21, 16), (25, 12), (14, 19), (9, 5), (27, 17)])
                c.Both(s => s.Dot(x, y, 1, new(0x9c, 0x4c, 0x24, 150)), to / 2);
        Wrinkles(c, f, dark, to);
        c.Restore();
        Mouth(c, f, dark, f.Turn * 6.5f);
        // The nose follows the eyes so that it lies over the glow around their inner corners.
        foreach (int s in (ReadOnlySpan<int>)[-1, 1]) Eye(c, f, s, dark);
        Nose(c, f, dark, f.Turn * 8.5f);
        // What follows is for scarred faces only. The scar runs from y -24 to 22 across the right
        // eye, so it must come after Eye.
        if (!f.Scar) return;
        using var scar = Inks.Curve(19 + to, -24, 17 + to, -10, 22 + to, 8, 18 + to, 22);
        c.Line(scar, Inks.Deep(f.Skin, 0.4f), 3.2f);
        c.Line(scar, new(0xf0, 0xa0, 0x90), 1.7f);
    }

    /// <summary>
    /// Relies on the caller's clip to the skull. Each fold is given once for the left and once for
    /// the right, since to shifts both the same way.
    /// </summary>
    static void Wrinkles(SKCanvas c, Face f, SKColor dark, float to)
    {
        if (f.Age < (f.Woman ? 0.7f : 0.45f)) return;
        // A man of Age 0.45 gets alpha 109 and a woman of 0.7 gets 97. The byte cast holds for a
        // man up to an Age of about 1.77.
        var ink = dark.WithAlpha((byte)((f.Woman ? 20 : 60) + 110 * f.Age));
        void Fold(params ReadOnlySpan<float> p) { using var fold = Inks.Curve(p); c.Line(fold, ink, 1.3f); }
        Fold(-11 + to, 15, -15 + to, 19, -17 + to, 24, -16 + to, 30);
        Fold(11 + to, 15, 15 + to, 19, 17 + to, 24, 16 + to, 30);
        Fold(-21 + to, 8, -17 + to, 11, -12 + to, 11, -8 + to, 9);
        Fold(21 + to, 8, 17 + to, 11, 12 + to, 11, 8 + to, 9);
        // Forehead lines and crow's feet wait for 0.6. This holds back only men between 0.45 and
        // 0.6, as a woman gets here at 0.7 or more.
        if (f.Age < 0.6f) return;
        Fold(-16 + to, -25, -6 + to, -28, 6 + to, -28, 16 + to, -25);
        Fold(-12 + to, -31, -4 + to, -33, 4 + to, -33, 12 + to, -31);
        Fold(-27 + to, -1, -30 + to, -2, -32 + to, -4, -33 + to, -6);
        Fold(27 + to, -1, 30 + to, -2, 32 + to, -4, 33 + to, -6);
    }

    /// <summary>
    /// The side s must be -1 or 1, as it both places and mirrors the eye. At Turn 1 the right eye
    /// sits at x 19.63 with its width cut to 0.84, the left at -9.37 with 1.16, so the far eye
    /// looks narrower. Age and a negative Mood lower the height; a positive Mood leaves it alone.
    /// </summary>
    static void Eye(SKCanvas c, Face f, int s, SKColor dark)
    {
        float far = 1 - 0.16f * f.Turn * s, x = (14.5f * s) * (1 - 0.06f * f.Turn * s) + f.Turn * 6,
            w = (f.Woman ? 10 : 9) * far,
            h = (f.Woman ? 8.2f : 6.8f) * (1 - 0.22f * f.Age) * (f.Mood < 0 ? 1 + 0.2f * f.Mood : 1);
        c.Save();
        c.Translate(x, 0);
        c.Scale(s, 1);      // from here on the nose is at the left
        Brow(c, f, far);
        // A patch covers the right eye only. The brow is already drawn, so the strap crosses over
        // it, and this early exit needs its own Restore to match the Save above.
        if (f.Patch && s > 0)
        {
            using var band = Inks.Curve(-50, -34, -30, -22, 4, -10, 24, 4);
            c.Line(band, Palette.Ink, 3.4f);
            using var patch = Inks.Form(-11, -6, -4, -10, 6, -9, 12, -5, 12, 4, 8, 12, 0, 13, -8, 12, -12, 4, -11, -6);
            c.Plump(patch, new(0x4a, 0x32, 0x2a), 5);
            c.Restore();
            return;
        }
        c.Glow(0, -3, w * 1.4f, h * 1.6f, Inks.Deep(f.Skin, 0.4f).WithAlpha(105));
        using var white = Inks.Form(-w, 2, -w * 0.5f, -h * 1.25f, w * 0.5f, -h * 1.35f, w, -0.5f, w * 0.5f, h * 0.95f, -w * 0.5f, h * 0.9f, -w, 2);
        c.Fill(white, new SKColor(0xff, 0xfb, 0xf2));
        c.Save();
        // The iris can be taller than the opening: a man with Age 1 and Mood -1 has h 4.24 but an
        // iris of radius 5.9. The clip lets the lids cut it.
        c.ClipPath(white, antialias: true);
        // Multiplying by s cancels the mirroring, so both eyes look the same way and, below, both
        // catch the light at upper left.
        float look = (f.Turn * 2.3f) * s, r = f.Woman ? 6 : 5.4f;
        c.Dot(look, -0.4f, r + 0.5f, Inks.Deep(f.Eyes, 0.75f));
        c.Dot(look, -0.4f, r - 0.5f, f.Eyes);
        c.Glow(look, 2, r * 0.9f, r * 0.6f, Palette.Shade(f.Eyes, 0.75f).WithAlpha(210));
        c.Dot(look, -0.5f, r * 0.5f, new(0x18, 0x10, 0x10));
        using var shade = Inks.Curve(-w, 0, -w * 0.5f, -h * 1.2f, w * 0.5f, -h * 1.3f, w, -1);
        c.Line(shade, Palette.Ink.WithAlpha(90), 4.5f);
        c.Dot(look - 1.7f * s, -2.3f, 1.6f, SKColors.White);
        c.Dot(look + 1.6f * s, 1.5f, 0.8f, SKColors.White.WithAlpha(190));
        c.Restore();
        // Drawn after the clip is lifted, because the lashes run past the white, by 4 at a woman's
        // outer corner.
        using var lid = Inks.Form(-w - 0.6f, 2.4f, -w * 0.5f, -h * 1.3f, w * 0.5f, -h * 1.45f, w + (f.Woman ? 4 : 1.4f),
            f.Woman ? -4 : -0.4f, w * 0.6f, -h * 1.45f - (f.Woman ? 3.2f : 2.2f), -w * 0.5f, -h * 1.3f - 2.2f, -w - 0.6f, 2.4f);
        c.Fill(lid, new SKColor(0x2a, 0x18, 0x14));
        using var under = Inks.Curve(-w * 0.6f, h * 0.72f, -w * 0.2f, h * 0.95f, w * 0.4f, h * 0.95f, w * 0.9f, h * 0.3f);
        c.Line(under, dark.WithAlpha(170), 1.1f);
        using var crease = Inks.Curve(-w * 0.7f, -h * 1.05f, -w * 0.3f, -h * 1.75f, w * 0.5f, -h * 1.8f, w * 1.05f, -h * 0.85f);
        c.Line(crease, dark.WithAlpha(140), 1.1f);
        c.Restore();
    }

    /// <summary>
    /// Expects Eye's mirrored canvas, with the inner end at negative x. Mood -1 puts the inner end
    /// at -8.4 and the outer at -15, a scowl; Mood 1 gives -15.6 and -12.5, a lifted brow.
    /// </summary>
    static void Brow(SKCanvas c, Face f, float far)
    {
        float thick = f.Woman ? 2.2f : 3.6f + f.Age * 1.4f,
            inner = -13 - f.Mood * 2.6f + (f.Mood < 0 ? 2 : 0),
            outer = -12.5f + (f.Mood < 0 ? f.Mood * 2.5f : 0), arch = f.Woman ? -19.5f : -18;
        using var brow = Inks.Form(-10 * far, inner + thick * 0.6f, -5, arch + 3 - f.Mood, 5, arch, 12.5f * far,
            outer + 1.5f, 5, arch + thick + 0.6f, -4, arch + 4 + thick - f.Mood, -9.5f * far, inner + thick * 1.7f,
            -11 * far, inner + thick * 1.3f, -11 * far, inner + thick, -10 * far, inner + thick * 0.6f);
        c.Fill(brow, Inks.Deep(f.HairColor, 0.42f));
    }

    /// <summary>
    /// The shape is mirrored so that its shaded flank lies on the side the head turns to; Turn 0
    /// counts as right. Scaling from y 0 makes a larger nose hang lower: a man with Nose 1 has size
    /// 1.24 and his nose ends at 27.3, just above the upper lip at 27.4.
    /// </summary>
    static void Nose(SKCanvas c, Face f, SKColor dark, float x)
    {
        float size = (f.Woman ? 0.72f : 0.9f) + f.Nose * 0.34f, side = f.Turn >= 0 ? 1 : -1;
        c.Save();
        c.Translate(x, 0);
        c.Scale(side * size, size);
        c.Glow(7, 9, 7, 15, Inks.Deep(f.Skin, 0.55f).WithAlpha(f.Woman ? (byte)70 : (byte)110));
        using var tip = Inks.Form(-4, 4, -4, 9, -9, 12, -8, 17, -7, 21, -3, 20, 0, 22, 4, 21, 9, 21, 9, 16, 9, 11, 4, 9, 3, 2, 2, -4, -3, -4, -4, 4);
        c.Fill(tip, Palette.Shade(f.Skin, 0.12f).WithAlpha(200), Inks.Deep(f.Skin, 0.06f));
        c.Glow(1, 16, 8, 6, new(0xe0, 0x5a, 0x40, 70));
        c.Glow(-1, 13, 3.6f, 3.4f, SKColors.White.WithAlpha(150));
        using var wing = Inks.Curve(-8, 14.5f, -9.5f, 19.5f, -5, 20.5f, -3, 19.5f, -1, 22, 3, 22, 4.5f, 19.5f, 8, 21, 10.5f, 17, 8, 13);
        c.Line(wing, dark, 1.8f);
        using var bridge = Inks.Curve(3.4f, -4, 4, 2, 4.6f, 6, 7, 10);
        c.Line(bridge, dark.WithAlpha(f.Woman ? (byte)70 : (byte)150), 1.4f);
        c.Restore();
    }

    /// <summary>
    /// Mood moves corners and middle in opposite directions. Mood 1 puts the corners at -3.6 and
    /// the middle at 2.4, a smile; Mood -1 gives 3.6 and -1.2.
    /// </summary>
    static void Mouth(SKCanvas c, Face f, SKColor dark, float x)
    {
        float w = f.Woman ? 9 : 10.5f, up = f.Mood * 3.6f, y = f.Woman ? 29.5f : 31;
        var lips = f.Woman ? Palette.Between(new(0xd0, 0x3c, 0x44), f.Skin, 0.15f) : Palette.Between(f.Skin, new(0xb0, 0x48, 0x3c), 0.45f);
        c.Save();
        c.Translate(x, y);
        c.Glow(0, 7.5f, 9, 3.4f, Inks.Deep(f.Skin, 0.5f).WithAlpha(130));
        using var lower = Inks.Form(-w * 0.85f, -up * 0.7f, -w * 0.4f, 6.2f, w * 0.4f, 6.2f, w * 0.85f,
            -up * 0.7f, w * 0.3f, up * 0.5f + 0.6f, -w * 0.3f, up * 0.5f + 0.6f, -w * 0.85f, -up * 0.7f);
        c.Fill(lower, Palette.Shade(lips, 0.18f), lips);
        using var upper = Inks.Form(-w, -up, -w * 0.5f, -2.5f - up * 0.2f, -w * 0.3f, -3.6f, 0, -2, w * 0.3f, -3.6f,
            w * 0.5f, -2.5f - up * 0.2f, w, -up, w * 0.4f, up * 0.5f + 0.6f, -w * 0.4f, up * 0.5f + 0.6f, -w, -up);
        c.Fill(upper, Inks.Deep(lips, 0.2f));
        // Drawn last of the shapes, to hide the seam where the two lips share an edge.
        using var line = Inks.Curve(-w - 0.8f, -up - 0.8f, -w * 0.4f, up * 0.55f + 0.6f, w * 0.4f, up * 0.55f + 0.6f, w + 0.8f, -up - 0.8f);
        c.Line(line, Inks.Deep(dark, 0.3f), 1.7f);
        c.Glow(-1.5f, 2.6f, 3.4f, 1.3f, SKColors.White.WithAlpha(f.Woman ? (byte)170 : (byte)70));
        c.Restore();
    }
}
