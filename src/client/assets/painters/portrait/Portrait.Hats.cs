/*
 * Paints headgear over a finished head, in the head's own coordinates. Hats picks the painter by
 * f.Hat and draws nothing for a hat without a case, such as Hat.None. Within each hat the order
 * runs from back to front, so that brims, rims and domes hide the roots of feathers, horns and
 * plumes. Hood is half of a pair: HoodBehind must be drawn before neck and face, and Hood after
 * them.
 */
using SkiaSharp;

namespace Highmarch.Client;

// What is worn on the head.
internal static partial class Portrait
{
    /// <summary>
    /// Fleece has two uses, for the horns of a helmet and as the fur that replaces a gold trim.
    /// </summary>
    static readonly SKColor Steel = new(0xb4, 0xbe, 0xca), Fleece = new(0xf0, 0xe6, 0xd2);

    static void Hats(SKCanvas c, Face f)
    {
        switch (f.Hat)
        {
            case Hat.Crown: Crown(c); break;
            case Hat.Circlet:
                using (var ring = Inks.Curve(-39, -25, -22, -13, 22, -13, 39, -25))
                {
                    // The same curve is drawn three times, ever thinner: width 7 under width 4
                    // leaves a dark edge of 1.5 on either side, and the last stroke is the shine.
                    c.Line(ring, Inks.Deep(f.Trim, 0.8f), 7);
                    c.Line(ring, f.Trim, 4);
                    c.Line(ring, Palette.Shade(f.Trim, 0.6f), 1.2f);
                }
                c.Plump(0, -17, 5.5f, 6.5f, f.Trim, 2);
                c.Orb(0, -17, 3.8f, f.Cloth);
                break;
            case Hat.Helmet or Hat.Horned or Hat.Plumed: Helmet(c, f); break;
            case Hat.Hood or Hat.Scarf: Hood(c, f); break;
            case Hat.Feathered:
                using (var crown = Inks.Form(-34, -30, -40, -66, 28, -76, 38, -32)) c.Plump(crown, f.Cloth, 10);
                // The feather stands between crown and brim, so the brim covers its quill.
                c.Lock(f.Trim, 7, 1, 22, -32, 40, -50, 54, -70, 78, -66);
                using (var brim = Inks.Form(-50, -16, -44, -36, 34, -46, 52, -34, 58, -28, 50, -22, 40, -24, 16, -34, -18, -26, -36, -12, -46, -8, -50, -10, -50, -16))
                    c.Plump(brim, Inks.Deep(f.Cloth, 0.12f), 7);
                break;
            case Hat.Pointed:
                using (var cone = Inks.Form(-32, -26, -27, -50, -20, -74, 4, -84, 22, -90, 42, -80, 46, -62, 36, -70, 24, -68, 22, -60, 24, -48, 30, -38, 32, -26))
                    c.Plump(cone, f.Cloth, 11);
                using (var ribbon = Inks.Form(-33, -25, -31, -30, -30, -34, -29, -39, -12, -32, 12, -32, 27, -39, 30, -34, 31, -30, 33, -25)) c.Plump(ribbon, f.Trim, 4);
                using (var brim = Inks.Form(-66, -18, -50, -34, -34, -30, -30, -28, -12, -21, 12, -21,
                    30, -28, 34, -30, 50, -34, 66, -18, 44, -8, 26, -17, 0, -17, -26, -17, -44, -8, -66, -18))
                    c.Plump(brim, f.Cloth, 7);
                break;
            case Hat.Fur:
                using (var dome = Inks.Form(-36, -30, -40, -76, 40, -76, 36, -30)) c.Plump(dome, f.Cloth, 10);
                // A trim equal to Palette.Gold gives way to Fleece, so this hat does not get
                // golden fur; other trims are used as they are.
                Fur(c, f.Trim == Palette.Gold ? Fleece : f.Trim, 42, -38, 5, 17);
                break;
            case Hat.Band:
                using (var band = Inks.Form(-39, -30, -18, -20, 18, -20, 39, -30, 40, -27, 40, -24, 39, -20, 18, -10, -18, -10, -39, -20, -40, -24, -40, -27, -39, -30))
                    c.Plump(band, f.Cloth, 4);
                // The two loose ends start on the band's right edge and hang down beside the head.
                c.Lock(f.Cloth, 5, 2, 38, -24, 54, -26, 50, -6, 62, 4);
                c.Lock(f.Cloth, 5, 2, 38, -24, 48, -20, 44, 0, 50, 14);
                break;
        }
    }

    static void Crown(SKCanvas c)
    {
        // The far inside of the crown, seen between the points, so it has to come first.
        using var back = Inks.Form(-37, -38, -20, -52, 20, -52, 37, -38, 20, -30, -20, -30, -37, -38);
        c.Fill(back, Inks.Deep(Palette.Gold, 0.5f));
        using var build = new SKPathBuilder();
        build.MoveTo(-38, -28);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-47, -64), (-30, -48), (-24, -73), (-10, -46), (0, -80), (10, -46), (24, -73), (30, -48), (47, -64), (38, -28)])
            build.LineTo(x, y);
        // The zigzag ends at the right, and this curve leads back to the start. With its handles
        // at y -18 the lower edge sags to -20.5 in the middle, as a ring seen from slightly above
        // would.
        build.CubicTo(20, -18, -20, -18, -38, -28);
        build.Close();
        using var crown = build.Detach();
        c.Plump(crown, Palette.Gold, 8);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-47, -65), (-24, -74), (0, -81), (24, -74), (47, -65)]) c.Plump(x, y, 4, 4, Palette.Gold, 2, 1.5f);
        using var hem = Inks.Curve(-39, -39, -20, -29, 20, -29, 39, -39);
        c.Line(hem, Inks.Deep(Palette.Gold, 0.6f), 1.6f);
        foreach (var (x, y, gem) in (ReadOnlySpan<(float, float, SKColor)>)[(-27, -29, Palette.Sky), (0, -26, Palette.Crimson), (27, -29, Palette.Sky)])
        {
            // The ink dot is 0.8 larger in radius than the stone and remains as its setting.
            c.Dot(x, y, 4.6f, Palette.Ink);
            c.Orb(x, y, 3.8f, gem);
        }
    }

    /// <summary>
    /// Serves three hats. Plumes and horns come before the dome, which covers where they join it;
    /// cheek guards, dome, ridge and rim are common to the three.
    /// </summary>
    static void Helmet(SKCanvas c, Face f)
    {
        if (f.Hat == Hat.Plumed) for (int i = 0; i < 6; i++) c.Lock(f.Cloth, 9, 1, 2, -62, -6 + i * 6, -88 + i * 2, 20 + i * 8, -92 + i * 6, 34 + i * 6, -74 + i * 13);
        if (f.Hat == Hat.Horned) c.Both(s => s.Lock(Fleece, 10, 0.6f, -33, -36, -58, -34, -68, -52, -56, -82));
        using (var cheek = Inks.Form(-40, -16, -45, 8, -38, 30, -23, 36, -27, 22, -31, 8, -31, -14)) { c.Both(s => s.Plump(cheek, Steel, 6)); }
        using (var dome = Inks.Form(-41, -14, -47, -48, -28, -70, 0, -70, 28, -70, 47, -48, 41, -14, 26, -26, -26, -26, -41, -14)) c.Plump(dome, Steel, 13);
        c.Glow(-17, -50, 9, 13, SKColors.White.WithAlpha(150));
        using (var ridge = Inks.Form(-4, -70, -5, -50, -4, -36, -4, -24, 4, -24, 4, -36, 5, -50, 4, -70)) c.Plump(ridge, f.Trim, 3, 1.6f);
        using (var rim = Inks.Form(-42, -20, -26, -33, 26, -33, 42, -20, 43, -16, 42, -12, 40, -9, 26, -23, -26, -23, -40, -9, -42, -12, -43, -16, -42, -20))
            c.Plump(rim, f.Trim, 4);
        // Four rivets at x 14 and 28 on either side follow the bend of the rim, at y -24.9 and
        // -21.6. The middle one is skipped, as the ridge and the nose guard meet there.
        for (int i = -2; i <= 2; i++) if (i != 0) c.Orb(i * 14, -26 + i * i * 1.1f, 2, Inks.Deep(f.Trim, 0.1f));
        // Only the plain helmet has a nose guard, so anything added below this line is lost on the
        // horned and plumed ones.
        if (f.Hat != Hat.Helmet) return;
        float to = f.Turn * 4;
        // The upper end stays fixed to the rim and only the lower part moves with Turn, so the
        // guard leans the way the face looks.
        using var guard = Inks.Form(-5, -28, -5, -14, -4 + to, -6, -4 + to, 8, 0 + to, 13, 0 + to, 13, 4 + to, 8, 4 + to, -6, 5, -14, 5, -28);
        c.Plump(guard, Steel, 4);
    }

    /// <summary>
    /// Same cloth as Hood but darkened, so that it reads as the shaded inside behind the head.
    /// </summary>
    static void HoodBehind(SKCanvas c, Face f)
    {
        using var back = Inks.Form(0, -72, 40, -68, 56, -30, 50, 10, 48, 40, 56, 56, 44, 70, 20, 80, -20, 80, -44, 70, -56, 56, -48, 40, -50, 10, -56, -30, -40, -68, 0, -72);
        c.Plump(back, Inks.Deep(f.Cloth, 0.45f), 10);
    }

    /// <summary>Cloth about the face; a scarf lies closer than a hood.</summary>
    static void Hood(SKCanvas c, Face f)
    {
        // Used as a factor: 0 for a scarf, 1 for a hood. It lifts the peak from -66 to -76 and the
        // top of the opening from -38 to -48.
        float near = f.Hat == Hat.Scarf ? 0 : 1;
        using var build = new SKPathBuilder();
        using var outer = Inks.Form(3 * near, -66 - 10 * near, 38, -66, 54 + 2 * near, -30, 48, 8, 46, 34, 50, 50, 34, 62, 16,
            72, -16, 72, -34, 62, -50, 50, -46, 34, -48, 8, -54 - 2 * near, -30, -38, -66, 3 * near, -66 - 10 * near);
        using var inner = Inks.Form(0, -38 - 10 * near, 24, -38 - 9 * near, 36, -24, 36, -2, 36, 22, 26 + 2 * near, 46,
            0, 52, -26 - 2 * near, 46, -36, 22, -36, -2, -36, -24, -24, -38 - 9 * near, 0, -38 - 10 * near);
        // Cutting the opening out of the cloth leaves a ring, so filling it does not paint over
        // the face.
        using var ring = outer.Op(inner, SKPathOp.Difference);
        c.Save();
        // The blurred stroke is centred on the edge of the opening. The clip keeps its inner half,
        // which falls on the face as the shadow of the cloth.
        c.ClipPath(inner, antialias: true);
        using (var shade = Strokes.Pen(Palette.Ink.WithAlpha(120), 15))
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
            shade.MaskFilter = blur;
            c.DrawPath(inner, shade);
        }
        c.Restore();
        c.Plump(ring, f.Cloth, 11);
        c.Line(inner, Inks.Deep(f.Trim, 0.75f), 5);
        c.Line(inner, f.Trim, 2.8f);
        c.Both(s => { using var fold = Inks.Curve(-43, 0, -48, -26, -38, -50, -16, -60); s.Line(fold, Inks.Deep(f.Cloth, 0.6f).WithAlpha(120), 1.6f); });
    }

    /// <summary>A band of fur along an arch, smooth above and ragged below.</summary>
    static void Fur(SKCanvas c, SKColor color, float wide, float middle, float drop, float high)
    {
        const int tufts = 15;
        (float X, float Y) At(float t, float down) => (t * (wide + down * 0.3f), middle + drop * t * t + down);
        using var build = new SKPathBuilder();
        build.MoveTo(-wide, middle + drop);
        // This curve equals At with down 0: height middle at the centre and middle + drop at both
        // ends. Changing one without the other would part the hairs from the band.
        build.QuadTo(0, middle - drop, wide, middle + drop);
        for (int i = 0; i <= tufts * 2; i++)
        {
            // Goes back from right to left, with notches at 0.78 of high and tips between 1.12 and
            // 1.32 of it. The float cast is needed, as whole-number division would leave just
            // three values of t.
            var (x, y) = At(1 - i / (float)tufts, i % 2 == 0 ? high * 0.78f : high * (1.12f + i * 7 % 5 * 0.05f));
            build.LineTo(x, y);
        }
        build.Close();
        using var fur = build.Detach();
        c.Plump(fur, color, high * 0.5f);
        for (int i = 0; i < 44; i++)
        {
            // The remainder scatters the hairs without a random source, so the fur looks the same
            // at each drawing. They start at 0.18 to 0.72 of high and are 0.3 of it long.
            float t = (i + 0.5f) / 22 - 1, top = 0.18f + i * 5 % 7 * 0.09f;
            var (x0, y0) = At(t, high * top);
            var (x1, y1) = At(t * 1.02f, high * (top + 0.3f));
            c.Line(x0, y0, x1, y1, i % 3 == 0 ? Palette.Shade(color, 0.55f).WithAlpha(190) : Inks.Deep(color, 0.45f).WithAlpha(170), 1.5f);
        }
    }
}
