/*
 * Dresses the bust below the neck. Clothes sets up a frame in which x = 0 is the middle of the
 * body, fills a common body shape with the neckline of the outfit, and then adds what belongs to
 * that outfit alone. Plate and Clasp are called within that frame and rely on its shift and scale.
 * In each outfit later shapes lie over earlier ones, so the order of the calls is part of the
 * picture.
 */
using SkiaSharp;

namespace Highmarch.Client;

// What covers the shoulders.
internal static partial class Portrait
{
    static void Clothes(SKCanvas c, Face f)
    {
        c.Save();
        c.Translate(100, 0);
        // Only the width is scaled, so necklines and hems keep their heights. A jaw of 0.5 gives
        // 0.95 + 0.05 = 1, the width as drawn.
        c.Scale(f.Woman ? 0.86f : 0.95f + 0.1f * f.Jaw, 1);
        var cloth = f.Outfit == Outfit.Leather ? Palette.Between(f.Cloth, Palette.Oak, 0.6f) : f.Outfit == Outfit.Plate ? Steel : f.Cloth;
        // The neck shows in the opening.
        float open = f.Outfit switch { Outfit.Gown => 176, Outfit.Plate => 150, _ => 168 }, wide = f.Outfit == Outfit.Gown ? 40 : 20;
        // One closed outline: up the left shoulder, down into the neckline, up again and down the
        // right. For a gown the opening is 40 to each side at y = 140 and 176 at its lowest. Form
        // reads six numbers for each curve after the starting point, so points must be added in
        // threes.
        using (var body = Inks.Form(-96, 212, -94, 174, -74, 158, -42, 150, -32, 148, -26, 144, -wide, 140, -wide + 2, open - 12,
            -10, open, 0, open, 10, open, wide - 2, open - 12, wide, 140, 26, 144, 32, 148, 42, 150, 74, 158, 94, 174, 96, 212))
            c.Plump(body, cloth, 14, 2.2f);
        c.Both(s => { using var fold = Inks.Curve(-62, 212, -64, 196, -60, 184, -54, 176); s.Line(fold, Inks.Deep(cloth, 0.55f).WithAlpha(150), 1.8f); });
        switch (f.Outfit)
        {
            case Outfit.Tunic:
                c.Both(s =>
                {
                    using var collar = Inks.Form(-21, 136, -30, 144, -26, 160, -8, 178, -4, 172, -2, 168, 0, 164, -10, 158, -17, 150, -21, 136);
                    // A gold trim gives way to fleece here, as the buttons below are gold too.
                    s.Plump(collar, f.Trim == Palette.Gold ? Fleece : f.Trim, 5);
                });
                for (int i = 0; i < 3; i++) c.Plump(0, 179 + i * 11, 2.8f, 2.8f, Palette.Gold, 1.5f, 1.4f);
                break;
            case Outfit.Robe:
                using (var under = Inks.Form(22, 136, 20, 156, 6, 172, -8, 190, -2, 198, 2, 202, 6, 204, 22, 184, 34, 164, 33, 140)) c.Plump(under, f.Trim, 5);
                // Drawn second, so this side of the robe crosses over the other.
                using (var over = Inks.Form(-22, 136, -20, 156, -2, 178, 20, 212, 26, 212, 32, 212, 38, 212, 14, 176, -32, 164, -33, 140)) c.Plump(over, f.Trim, 5);
                break;
            case Outfit.Plate: Plate(c, f); break;
            case Outfit.Leather:
                using (var strap = Inks.Form(-58, 152, -52, 150, -48, 149, -44, 149, -10, 168, 20, 190, 44, 212, 34, 212, 30, 212, 22, 212, -4, 188, -32, 166, -58, 152))
                    c.Plump(strap, Inks.Deep(Palette.Oak, 0.25f), 4);
                c.Both(s =>
                {
                    using var pad = Inks.Form(-92, 186, -94, 160, -66, 148, -46, 152, -40, 164, -46, 182, -56, 192, -70, 186, -82, 186, -92, 186);
                    s.Plump(pad, Palette.Oak, 8);
                    for (int i = 0; i < 3; i++) s.Orb(-82 + i * 13, 179 - i * 5, 2.6f, Palette.Gold);
                });
                c.Plump(-8, 172, 6, 7, Palette.Gold, 3);
                c.Both(s =>
                {
                    using var collar = Inks.Form(-21, 136, -30, 142, -28, 152, -12, 170, -8, 166, -6, 162, -4, 160, -14, 152, -20, 146, -21, 136);
                    s.Plump(collar, f.Cloth, 4);
                });
                break;
            case Outfit.Gown:
                // Follows the gown's neckline, so it has to change with the opening above. The
                // trim, 5 wide over a dark 8, keeps an edge of 1.5 on each side.
                using (var hem = Inks.Curve(-38, 142, -36, 160, -14, 177, 0, 177, 14, 177, 36, 160, 38, 142)) { c.Line(hem, Inks.Deep(f.Trim, 0.8f), 8); c.Line(hem, f.Trim, 5); }
                using (var chain = Inks.Curve(-17, 140, -10, 156, 10, 156, 17, 140)) c.Line(chain, Palette.Gold, 1.8f);
                c.Dot(0, 156, 5.4f, Inks.Deep(Palette.Gold, 0.8f));
                c.Dot(0, 156, 4.4f, Palette.Gold);
                c.Orb(0, 156, 3.2f, f.Eyes);
                break;
            case Outfit.Fur:
                // The darker, wider fur goes first, the lighter one over it, and the clasp over
                // both.
                Fur(c, new(0x8c, 0x62, 0x40), 84, 150, 16, 36);
                Fur(c, new(0xb0, 0x84, 0x58), 56, 144, 4, 30);
                Clasp(c, f, 178);
                break;
            case Outfit.Ermine:
                using (var collar = Inks.Form(-24, 134, -44, 138, -70, 150, -82, 166, -66, 184, -22, 198, 0, 198, 22, 198,
                    66, 184, 82, 166, 70, 150, 44, 138, 24, 134, 20, 150, 10, 166, 0, 172, -10, 166, -20, 150, -24, 134))
                    c.Plump(collar, Fleece, 12);
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(64, 160), (46, 176), (44, 150), (27, 164), (22, 186)])
                    c.Both(s => s.Lock(Palette.Iron, 2.6f, 0.6f, x, y - 5, x, y - 2, x + 1, y + 2, x + 2, y + 6));
                Clasp(c, f, 181);
                break;
        }
        c.Restore();
    }

    /// <summary>
    /// The stone takes the colour of the eyes, but crimson stands in for oak. It is called before
    /// Clothes restores the canvas, so 0 is the middle of the chest.
    /// </summary>
    static void Clasp(SKCanvas c, Face f, float y)
    {
        c.Plump(0, y, 9, 9, Palette.Gold, 4);
        c.Dot(0, y, 5.4f, Inks.Deep(Palette.Gold, 0.7f));
        c.Orb(0, y, 4.6f, f.Eyes == Palette.Oak ? Palette.Crimson : f.Eyes);
    }

    static void Plate(SKCanvas c, Face f)
    {
        using (var ridge = Inks.Form(-2, 160, -3, 180, -3, 196, -3, 212, 3, 212, 3, 196, 3, 180, 2, 160)) c.Plump(ridge, f.Trim, 3, 1.4f);
        // A cloak over one shoulder tells whose man he is.
        using (var cloak = Inks.Form(96, 212, 96, 172, 74, 154, 40, 148, 28, 146, 18, 160, 12, 166, 30, 178, 36, 196, 34, 212)) c.Plump(cloak, f.Cloth, 11);
        // The lower plate is drawn first, then one 11 higher and narrower over it: the outer
        // corner moves from -94 - 4 = -98 to -94 * 0.86 - 4 = -84.84. The pads are not mirrored,
        // since the cloak covers the other shoulder.
        foreach (var (low, size) in (ReadOnlySpan<(float, float)>)[(0, 1), (-11, 0.86f)])
        {
            using var pad = Inks.Form(-94 * size - 4, 194 + low, -98 * size - 2, 164 + low, -70, 146 + low * 0.3f, -44, 152 + low * 0.2f,
                -36, 162 + low, -42, 182 + low, -52, 194 + low, -64, 187 + low, -80, 187 + low, -94 * size - 4, 194 + low);
            c.Plump(pad, low == 0 ? Inks.Deep(Steel, 0.12f) : Palette.Shade(Steel, 0.15f), 9);
        }
        using (var gorget = Inks.Form(-25, 130, -22, 144, 22, 144, 25, 130, 30, 138, 33, 146, 35, 152, 22, 168, -22, 168, -35, 152, -33, 146, -30, 138, -25, 130))
            c.Plump(gorget, Palette.Shade(Steel, 0.1f), 8);
        // Repeats the lower edge of the gorget, from 35 to -35 at y = 152, so the two must be
        // changed together.
        using (var rim = Inks.Curve(-35, 152, -22, 168, 22, 168, 35, 152)) { c.Line(rim, Inks.Deep(f.Trim, 0.8f), 5.5f); c.Line(rim, f.Trim, 3); }
        c.Plump(24, 164, 7, 7, f.Trim, 3);
    }
}
