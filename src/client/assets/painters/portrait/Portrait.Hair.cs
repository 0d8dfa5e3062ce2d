/*
 * Paints hair and beards in layers that must be drawn around the other parts of the head.
 * HairBehind belongs under neck and face, while HairBefore and Beards go over the face; each works
 * from the head's origin. Styles such as Long, Bob and Wild are split between the two hair passes,
 * so a change to one half needs a look at the other. The big masses go through Combed, which fills
 * a shape and draws strands in it, and Braid serves both hair and beard.
 */
using SkiaSharp;

namespace Highmarch.Client;

// Hair on the head and on the chin.
internal static partial class Portrait
{
    /// <summary>Long hair that falls behind neck and shoulders.</summary>
    static void HairBehind(SKCanvas c, Face f)
    {
        var back = Inks.Deep(f.HairColor, 0.28f);
        // A hood or scarf hides the back hair, so its own far side takes that place and no style
        // is drawn.
        if (f.Hat is Hat.Hood or Hat.Scarf) { HoodBehind(c, f); return; }
        // Styles without a case have nothing behind the head. A bun would poke through a hat and
        // needs Hat.None, while a tail hangs low enough to show under one.
        switch (f.Hair)
        {
            case Hair.Long or Hair.Wild:
                using (var fall = Inks.Form(-34, -36, -54, -10, -52, 30, -56, 74, -30, 92, 30, 92, 56, 74, 52, 30, 54, -10, 34, -36)) Combed(c, fall, back, 0, -60, 64, 96);
                break;
            case Hair.Bob:
                using (var fall = Inks.Form(-34, -36, -52, -12, -50, 20, -46, 46, -24, 52, 24, 52, 46, 46, 50, 20, 52, -12, 34, -36)) Combed(c, fall, back, 0, -60, 56, 56);
                break;
            case Hair.Bun when f.Hat == Hat.None: c.Plump(4, -62, 19, 17, f.HairColor, 8); Swirl(c, 4, -62, 12, f.HairColor); break;
            case Hair.Tail: c.Lock(back, 15, 4, 20, -46, 66, -54, 58, 4, 50, 60); break;
        }
    }

    static void HairBefore(SKCanvas c, Face f)
    {
        // The parentheses matter: not applies to the whole list. Crown, circlet and band leave the
        // top of the head open, and any other hat suppresses the parts that would stick out of it.
        bool covered = f.Hat is not (Hat.None or Hat.Crown or Hat.Circlet or Hat.Band);
        switch (f.Hair)
        {
            case Hair.None:
                // Under a hat even the side hair of an older bald head is left out.
                if (covered) break;
                c.Glow(-10, -38, 15, 8, SKColors.White.WithAlpha(110));
                if (f.Age > 0.5f) c.Both(s => s.Lock(f.HairColor, 6, 3, -35, -14, -41, -8, -41, 2, -36, 12));
                break;
            case Hair.Short:
                using (var cap = Inks.Form(-35, 8, -45, -20, -40, -60, -2, -59, 38, -60, 46, -22, 35, 8, 34, -4, 34, -14,
                    28, -24, 14, -22, -6, -24, -16, -34, -20, -24, -30, -18, -33, -10, -34, -4, -35, 0, -35, 8))
                    Combed(c, cap, f.HairColor, -14, -56, 46, 10);
                // The fringe is left out under a hat, but the cap above is drawn either way, as
                // its sides show below the brim.
                if (!covered) { c.Lock(f.HairColor, 8, 2, -14, -52, 4, -56, 22, -46, 30, -24); c.Lock(f.HairColor, 7, 2, -16, -52, -2, -50, 8, -40, 12, -24); }
                break;
            case Hair.Swept:
                using (var cap = Inks.Form(-35, 6, -46, -20, -38, -58, 0, -58, 38, -58, 46, -20, 35, 6,
                    34, -6, 31, -18, 26, -28, 14, -34, -14, -34, -26, -28, -31, -18, -34, -6, -35, 6))
                    Combed(c, cap, f.HairColor, 0, -34, 46, 6);
                // Five locks rise to about y -69, well above the cap's top at -58, and would
                // pierce a hat.
                if (!covered) for (int i = 0; i < 5; i++) c.Lock(f.HairColor, 8, 3, -22 + i * 11, -31, -26 + i * 12, -50, -18 + i * 12, -66 - i % 2 * 3, 2 + i * 10, -64 + i * 3);
                break;
            case Hair.Curly:
                for (int i = 0; i < 26; i++)
                {
                    // Curls lie in two arches of 13, an outer one at 1.02 and an inner one at 0.76
                    // of the radius. The angle runs from 1.06 to -0.06 of a half turn, so each
                    // arch starts a little below the level of its centre on the left and ends
                    // likewise on the right.
                    float a = (float)(Math.PI * (1.06 - 1.12 * (i % 13) / 12)), r = i < 13 ? 1.02f : 0.76f, x = MathF.Cos(a) * 41 * r, y = -8 - MathF.Sin(a) * 46 * r;
                    // Under a hat just two outer curls a side remain, since the third one in
                    // already sits at y -26.2.
                    if (covered && y < -24) continue;
                    // Inner curls low on the arch would cover the face.
                    if (i >= 13 && y > -24) continue;
                    c.Plump(x, y, 9.5f, 9, f.HairColor, 5);
                    Swirl(c, x, y, 5, f.HairColor);
                }
                break;
            case Hair.Bob:
                // The side locks go first so that the cap hides their roots.
                c.Both(s => s.Lock(f.HairColor, 11, 6, -26, -42, -46, -26, -46, 14, -34, 42));
                using (var cap = Inks.Form(-37, 2, -46, -22, -38, -60, 0, -60, 38, -60, 46, -22, 37, 2,
                    35, -6, 34, -12, 32, -17, 14, -13, -14, -13, -32, -17, -34, -12, -35, -6, -37, 2))
                    Combed(c, cap, f.HairColor, 0, -58, 44, -6);
                break;
            case Hair.Wild:
                if (!covered) Mane(c, f);
                c.Both(s => s.Lock(f.HairColor, 9, 1, -33, -22, -48, 0, -38, 24, -50, 52));
                break;
            default:    // parted in the middle; what hangs down differs
                using (var cap = Inks.Form(-36, 4, -47, -22, -38, -59, 0, -59, 38, -59, 47, -22, 36, 4, 36, -8,
                    33, -20, 24, -29, 15, -35, 6, -38, 2, -46, -4, -38, -15, -35, -24, -28, -33, -20, -36, -8, -36, 4))
                    Combed(c, cap, f.HairColor, 1, -58, 47, 6);
                if (f.Hair == Hair.Long)
                    c.Both(s => { s.Lock(f.HairColor, 8, 2, -34, -24, -46, 4, -36, 40, -46, 84); s.Lock(f.HairColor, 6, 2, -36, -16, -40, 14, -32, 40, -36, 68); });
                if (f.Hair == Hair.Braids) c.Both(s => Braid(s, f, 40, 2, 9, 8));
                // The or is part of the pattern, so the test for a hat holds for bun and tail
                // alike.
                if (f.Hair is Hair.Bun or Hair.Tail && !covered) c.Both(s => s.Lock(f.HairColor, 3, 0.6f, -33, -18, -40, -6, -38, 8, -33, 20));
                break;
        }
    }

    /// <summary>Wild hair that stands up and out in points.</summary>
    static void Mane(SKCanvas c, Face f)
    {
        const int points = 12;
        using var build = new SKPathBuilder();
        build.MoveTo(-35, 6);
        // The outline goes over the top from left to right through 25 points. Even ones are
        // notches at radius 1, odd ones are tips that alternate between 1.41 and 1.31, which gives
        // 12 uneven spikes. The loop after it returns from right to left as a ragged fringe, so
        // the order of both must be kept for one closed shape.
        for (int i = 0; i <= points * 2; i++)
        {
            var (s, k) = MathF.SinCos(MathF.PI * (1.02f - 1.04f * i / (points * 2)));
            float far = i % 2 == 0 ? 1 : 1.26f + i * 3 % 4 * 0.05f;
            build.LineTo(k * 44 * far + (i % 2 == 0 ? 0 : 3), -10 - s * 48 * far);
        }
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[
            (35, 6), (34, -12), (29, -26), (25, -18), (17, -32), (10, -20), (3, -34),
            (-6, -19), (-12, -32), (-21, -17), (-27, -27), (-34, -12)])
            build.LineTo(x, y);
        build.Close();
        using var mane = build.Detach();
        Combed(c, mane, f.HairColor, 0, -40, 50, 0);
        // Thirteen short strokes fan out up to 1.5 radians to either side of straight up, which is
        // why sine gives x and cosine gives y.
        for (int i = -6; i <= 6; i++)
        {
            var (s, k) = MathF.SinCos(i * 0.25f);
            c.Line(s * 36, -12 - k * 38, s * 45, -12 - k * 48, Inks.Deep(f.HairColor, 0.5f).WithAlpha(150), 1.3f);
        }
    }

    /// <summary>
    /// Each knot is two crossed locks, the second lower and on top, which makes the weave. Knots
    /// narrow by 0.3 each while the step stays at wide * 1.08, so wide must be well above knots *
    /// 0.3. With y 2, 9 knots and wide 8, the step is 8.64 and the end lies at 79.76.
    /// </summary>
    static void Braid(SKCanvas c, Face f, float x, float y, int knots, float wide)
    {
        for (int i = 0; i < knots; i++)
        {
            float w = wide - i * 0.3f, at = y + i * wide * 1.08f;
            c.Lock(f.HairColor, w * 0.62f, w * 0.3f, x + w * 0.8f, at - 5, x + w, at, x + 2, at + 5, x - 2, at + 8);
            c.Lock(f.HairColor, w * 0.62f, w * 0.3f, x - w * 0.8f, at - 1, x - w, at + 4, x - 2, at + 9, x + 2, at + 12);
        }
        float end = y + knots * wide * 1.08f;
        c.Lock(f.HairColor, 4.5f, 1, x, end + 2, x + 2, end + 6, x - 2, end + 10, x + 1, end + 16);
        // The tie is drawn after the tuft to cover the place where it starts.
        c.Plump(x, end + 2, 5.5f, 3.4f, f.Trim, 3, 1.5f);
    }

    /// <summary>Hair that runs from a parting to all sides, with a gleam across.</summary>
    static void Combed(SKCanvas c, SKPath form, SKColor color, float x, float y, float wide, float low)
    {
        c.Plump(form, color, 10);
        c.Save();
        // Strands are laid out without regard to the outline and are cut to it here.
        c.ClipPath(form, antialias: true);
        for (int i = 0; i <= 26; i++)
        {
            // The 27 strands take t from -1 to 1. They start within 4 of the parting x but end
            // around x 0, so a parting off the middle still covers both sides; every third one is
            // light.
            float t = i / 13f - 1, end = t * wide;
            using var strand = Inks.Curve(x + t * 4, y, x + (end - x) * 0.55f, y - 3, end * 1.04f, y + (low - y) * 0.35f, end * 0.98f, low);
            c.Line(strand, i % 3 == 0 ? Palette.Shade(color, 0.5f).WithAlpha(105) : Inks.Deep(color, 0.55f).WithAlpha(95), i % 3 == 0 ? 1.2f : 1);
        }
        // The gleam keeps to x -16 wherever the parting is, so the light stays on the left.
        c.Glow(-16, y + 12, 18, 7, Palette.Shade(color, 0.85f).WithAlpha(90));
        c.Restore();
    }

    static void Swirl(SKCanvas c, float x, float y, float r, SKColor color)
    {
        using var curl = Inks.Curve(x - r, y + r * 0.3f, x - r, y - r, x + r, y - r, x + r * 0.8f,
            y + r * 0.2f, x + r * 0.6f, y + r * 0.9f, x - r * 0.4f, y + r * 0.8f, x - r * 0.3f, y);
        c.Line(curl, Inks.Deep(color, 0.55f).WithAlpha(150), 1.2f);
    }

    static void Beards(SKCanvas c, Face f)
    {
        var color = f.HairColor;
        c.Save();
        // The same shift that Skull gives the chin; the two must change together or the beard
        // slides off the jaw.
        c.Translate(f.Turn * 4, 0);
        if (f.Beard is Beard.Short or Beard.Full or Beard.Long or Beard.Braided)
        {
            // The fallback of 72 is for Beard.Long, the only other kind this block lets in.
            float low = f.Beard switch { Beard.Short => 53, Beard.Full => 66, Beard.Braided => 64, _ => 72 }, wide = f.Beard == Beard.Short ? 33 : 37;
            // Long locks and braids go under the main shape, which hides their upper ends. The
            // lock tips form a point: 104 in the middle, 95 and then 86 outward.
            if (f.Beard == Beard.Long)
                for (int i = -2; i <= 2; i++) c.Lock(color, 12, 1, i * 9, 44, i * 12, 62, i * 9, 84, i * 5, 104 - Math.Abs(i) * 9);
            if (f.Beard == Beard.Braided) { c.Both(s => Braid(s, f, 12, 58, 4, 6.5f)); }
            // The beard leaves the mouth free.
            using var beard = Inks.Form(-35, -2, -wide - 2, 20, -wide, low - 12, -12, low, -4, low + 3, 4, low + 3, 12, low,
                wide, low - 12, wide + 2, 20, 35, -2, 32, 12, 26, 20, 15, 21, 8, 22, -8, 22, -15, 21, -26, 20, -32, 12, -35, -2);
            c.Plump(beard, color, 10);
            c.Save();
            c.ClipPath(beard, antialias: true);
            for (int i = -10; i <= 10; i++)
            {
                using var strand = Inks.Curve(i * 3.3f, 14 - Math.Abs(i), i * 4.2f, 34, i * 3.4f, 48, i * 2.4f, 74);
                c.Line(strand, i % 3 == 0 ? Palette.Shade(color, 0.5f).WithAlpha(110) : Inks.Deep(color, 0.55f).WithAlpha(105), 1.1f);
            }
            c.Restore();
            // The beard's fill starts at y 22 and covers the place where Mouth draws, so a simple
            // lip and line are painted again on top. They follow Mood as well: at 1 the corners
            // lie at 29 and the middle at 33, at -1 they lie at 33 and 31.
            using var lip = Inks.Form(-8, 31, -4, 30, 4, 30, 8, 31, 6, 37.5f, -6, 37.5f, -8, 31);
            c.Fill(lip, Palette.Between(f.Skin, new(0xb0, 0x40, 0x38), 0.55f));
            using var line = Inks.Curve(-9, 31 - f.Mood * 2, -4, 32 + f.Mood, 4, 32 + f.Mood, 9, 31 - f.Mood * 2);
            c.Line(line, Palette.Ink, 2);
        }
        if (f.Beard == Beard.Goatee)
        {
            c.Lock(color, 8, 0.8f, 0, 38, -3, 46, 2, 54, 1, 66);
            c.Both(s => s.Lock(color, 3, 0.8f, 1.5f, 25, 8, 22, 15, 26, 16, 38));
        }
        if (f.Beard is Beard.Moustache) c.Both(s => s.Lock(color, 5.6f, 0.6f, 1, 25, 12, 20, 20, 36, 31, 20));
        // The moustache lies over the beard's upper edge, and its weight follows the kind of
        // beard.
        if (f.Beard is Beard.Full or Beard.Long or Beard.Braided) c.Both(s => s.Lock(color, 6.4f, 1, 1, 25, 12, 21, 18, 30, 23, 42));
        if (f.Beard is Beard.Short) c.Both(s => s.Lock(color, 4.2f, 1.4f, 1, 25, 8, 22, 14, 26, 18, 32));
        c.Restore();
    }
}
