/*
 * Paints a giant's head and shoulders from straight-edged polygons, in units about the middle of
 * the face. Mossy and Burning call the same Draw with other colours, and add moss on top or a glow
 * behind. Draw lays broad Joint shapes and sets blocks over them, so that the joint colour shows
 * in the gaps. The blocks go through Rock, which works out bevels, light and grain from the corner
 * points; Pair adds a mirrored twin. The two painters of lids close the eyes in the matching
 * stone.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Rocks that woke up: with moss in their joints, or with fire.</summary>
internal static class StoneGiants
{
    private static readonly SKColor fire = new(0xff, 0x8c, 0x1e), embers = new(0xff, 0xd8, 0x70), basalt = new(0x50, 0x46, 0x4a), throat = new(0x1c, 0x12, 0x12);

    public static void Mossy(SKCanvas c)
    {
        Draw(c, Palette.Slate, Inks.Deep(Palette.Leaf, 0.45f), new(0x9c, 0xf0, 0x68), false);
        // On top of the finished stones; drawn earlier, the blocks would hide it.
        Moss(c);
    }

    public static void Burning(SKCanvas c)
    {
        // Before the stones, so that it is seen only where it reaches past them.
        c.Glow(0, 40, 256, 236, fire.WithAlpha(90));
        Draw(c, basalt, fire, fire, true);
    }

    public static void MossyLids(SKCanvas c) => Lids(c, Palette.Slate);
    public static void BurningLids(SKCanvas c) => Lids(c, basalt);

    /// <param name="joints">What shows between the blocks.</param>
    private static void Draw(SKCanvas c, SKColor rock, SKColor joints, SKColor eye, bool burns)
    {
        // The order of calls is the depth. These outer blocks come before the first joint shape,
        // which covers their feet.
        Pair(c, Inks.Deep(rock, 0.3f), 124, 86, 146, 4, 180, 74);
        Pair(c, Inks.Deep(rock, 0.35f), 184, 78, 232, 18, 236, 100);
        Joint(c, joints, burns, -252, 262, -246, 146, -196, 78, -114, 76, -60, 120, 60, 120, 114, 76, 196, 78, 246, 146, 252, 262);
        Pair(c, Inks.Deep(rock, 0.22f), 178, 152, 234, 122, 256, 172, 254, 268, 182, 268);
        Pair(c, Inks.Deep(rock, 0.3f), 90, 122, 116, 138, 170, 152, 174, 268, 86, 268);
        Pair(c, Inks.Deep(rock, 0.05f), 110, 84, 160, 56, 216, 74, 232, 114, 176, 142, 120, 128);
        Rock(c, Inks.Deep(rock, 0.26f), -78, 146, -30, 140, 36, 142, 78, 150, 80, 268, -80, 268);

        Rock(c, Inks.Deep(rock, 0.25f), -72, -112, -60, -182, -26, -128);
        Rock(c, Inks.Deep(rock, 0.2f), -22, -130, 8, -214, 34, -130);
        Rock(c, Inks.Deep(rock, 0.3f), 34, -126, 70, -174, 78, -110);
        Joint(c, joints, burns, -102, -92, -58, -136, 58, -136, 102, -92, 112, 28, 84, 108, -84, 108, -112, 28);
        Rock(c, rock, -44, -134, 2, -144, 46, -136, 54, -94, 30, -62, -30, -62, -52, -92);
        Pair(c, Inks.Deep(rock, 0.06f), 54, -134, 94, -104, 106, -64, 62, -66, 62, -94);
        // After the joint shape of the head and before the cheeks, which overlap the corners of
        // the mouth.
        Mouth(c, rock, burns);
        Pair(c, Inks.Deep(rock, 0.04f), 40, 6, 88, -12, 112, 2, 104, 42, 74, 60, 36, 46);
        Eyes(c, eye);
        Pair(c, Palette.Shade(rock, 0.1f), 8, -34, 32, -62, 102, -68, 118, -46, 64, -38, 18, -14);
        Rock(c, Palette.Shade(rock, 0.12f), -15, -34, 15, -34, 30, 26, 0, 42, -30, 26);
    }

    /// <summary>Two rows of broken stones for teeth.</summary>
    private static void Mouth(SKCanvas c, SKColor rock, bool burns)
    {
        using (var mouth = Strip([-82, 44, 82, 44, 78, 92, -78, 92])) c.Fill(mouth, burns ? fire : throat, burns ? embers : throat);
        Rock(c, Inks.Deep(rock, 0.12f), -88, 74, -62, 92, 62, 92, 88, 74, 82, 116, 42, 142, -42, 142, -82, 116);
        // Each row gives a tooth's place, half its width and its length. The first hangs from 1 to
        // 17 with its tip at a height of 61; its partner below stands from 9 to 23 with its tip at
        // 79. The shift makes the lower teeth point between the upper ones, and 18 units stay
        // open.
        foreach (var (x, wide, high) in ((float, float, float)[])[(9, 8, 17), (28, 9, 22), (48, 8, 16), (65, 7, 20)])
        {
            Pair(c, Palette.Shade(rock, 0.36f), x - wide, 44, x + wide, 44, x + wide * 0.2f, 44 + high);
            Pair(c, Palette.Shade(rock, 0.28f), x - wide + 8, 94, x + wide + 6, 94, x + 7, 96 - high);
        }
        // The upper lip comes last, to cover the roots of the upper teeth at 44.
        Rock(c, Palette.Shade(rock, 0.04f), -74, 34, -30, 26, 30, 26, 74, 34, 66, 52, 24, 46, -24, 46, -66, 52);
    }

    private static void Eyes(SKCanvas c, SKColor eye) => c.Both(s =>
    {
        using (var socket = Strip([20, -22, 40, -44, 96, -52, 100, -18, 60, 4, 30, 2])) s.Fill(socket, throat);
        // Between socket and light, so that the glow tints the dark hollow and leaves the bright
        // slit clear.
        s.Glow(62, -24, 56, 40, eye.WithAlpha(170));
        using var light = Strip([34, -20, 84, -40, 86, -20, 56, -6]);
        s.Fill(light, Palette.Shade(eye, 0.7f), eye);
    });

    private static void Lids(SKCanvas c, SKColor rock)
    {
        // Slightly smaller than the socket in Eyes, so a dark rim remains, yet large enough to
        // hide the light.
        Pair(c, Inks.Deep(rock, 0.08f), 26, -22, 44, -44, 96, -52, 98, -18, 60, 2, 32, 0);
        // The same points and shade as the brow in Draw. If one changes, the other has to follow,
        // or the brow would shift when the eyes close.
        Pair(c, Palette.Shade(rock, 0.1f), 8, -34, 32, -62, 102, -68, 118, -46, 64, -38, 18, -14);
    }

    private static void Joint(SKCanvas c, SKColor color, bool burns, params ReadOnlySpan<float> points)
    {
        using var body = Strip(points);
        c.Fill(body, burns ? embers : color, color);
        c.Line(body, Inks.Deep(color, burns ? 0.35f : 0.7f), 4);
    }

    private static void Moss(SKCanvas c)
    {
        // The seed is fixed and the numbers are used up in turn, so one more call to Next changes
        // the moss that comes after it.
        var dice = new Dice(5);
        foreach (var (x, y, wide) in ((float, float, float)[])[(4, -138, 44), (-168, 66, 46), (172, 68, 44), (-84, 0, 20), (50, 150, 26)])
        {
            for (var i = 0; i < 6; i++)
            {
                // Six strands, spread from -0.9 to 0.9 of the width. They come before the tufts,
                // which then hide their upper ends.
                var at = x + (i - 2.5f) * wide * 0.36f;
                c.Lock(Inks.Deep(Palette.Leaf, 0.2f), 6, 1, at, y + 2, at - 2, y + 10, at + 2, y + 16, at, y + 16 + dice.Next() * 22);
            }
            for (var i = 0; i < 26; i++)
            {
                var (dx, dy) = ((dice.Next() * 2 - 1) * wide, dice.Next() * 12 - 8);
                // The farther from the middle, the lower: 44 units out a tuft sinks by about 6,
                // which bends the cushion over the stone.
                c.Plump(x + dx, y + dy + MathF.Abs(dx) * 0.14f, 8, 6, Palette.Shade(dice.Next() < 0.5f ? Palette.Leaf : Palette.Meadow, dice.Next() * 0.2f - 0.15f), 3, 0.8f);
            }
        }
        foreach (var (x, y, size) in ((float, float, float)[])[(-26, -148, 1), (186, 52, 1.3f), (-192, 54, 0.9f), (-166, 50, 1.1f)])
        {
            c.Plump(x, y, 5 * size, 13 * size, Palette.Cream, 3, 1.6f);
            using var cap = Inks.Form(x - 17 * size, y - 8 * size, x - 15 * size, y - 28 * size, x + 15 * size, y - 28 * size, x + 17 * size, y - 8 * size);
            c.Plump(cap, Palette.Crimson, 6, 2);
            c.Dot(x - 5 * size, y - 15 * size, 2.6f * size, Palette.Cream);
            c.Dot(x + 6 * size, y - 13 * size, 2 * size, Palette.Cream);
        }
    }

    /// <summary>A block of rock on the left and its twin on the right, each in its own light.</summary>
    private static void Pair(SKCanvas c, SKColor color, params ReadOnlySpan<float> points)
    {
        Rock(c, color, points);
        // Only the x values change sign. This reverses the direction in which the corners run,
        // which Rock allows for. Mirroring the points and not the canvas keeps the light on the
        // same side for both blocks.
        var other = points.ToArray();
        for (var i = 0; i < other.Length; i += 2) other[i] = -other[i];
        Rock(c, color, other);
    }

    /// <summary>A block with chiselled edges: each is lit as it lies towards the sun.</summary>
    private static void Rock(SKCanvas c, SKColor color, params ReadOnlySpan<float> points)
    {
        const float bevel = 0.2f;
        using var rock = Strip(points);
        c.Fill(rock, color);
        var (count, middle) = (points.Length / 2, default(SKPoint));
        for (var i = 0; i < count; i++) middle += new SKPoint(points[2 * i] / count, points[2 * i + 1] / count);
        var face = new float[points.Length];
        // The front face: each corner moves a fifth of the way to the middle, so with the middle
        // at 0 a corner at (100, 50) goes to (80, 40).
        for (var i = 0; i < count; i++)
            (face[2 * i], face[2 * i + 1]) = (points[2 * i] + (middle.X - points[2 * i]) * bevel, points[2 * i + 1] + (middle.Y - points[2 * i + 1]) * bevel);
        for (var i = 0; i < count; i++)
        {
            var (a, b) = (2 * i, 2 * ((i + 1) % count));
            var (dx, dy) = (points[b] - points[a], points[b + 1] - points[a + 1]);
            // The sign tells on which side of the edge the middle lies, so corners may run either
            // way round. Dividing by the length leaves only the direction to count, and Max keeps
            // two equal corners from dividing by zero. A top edge 10 long gives 8.5 * 0.1 * 0.4 =
            // 0.34 lighter, a bottom edge as much darker: the sun stands at the upper left.
            var away = Math.Sign((middle.X - points[a]) * dy - (middle.Y - points[a + 1]) * dx) / MathF.Max(1, MathF.Sqrt(dx * dx + dy * dy));
            using var edge = Strip([points[a], points[a + 1], points[b], points[b + 1], face[b], face[b + 1], face[a], face[a + 1]]);
            c.Fill(edge, Palette.Shade(color, (0.5f * dy - 0.85f * dx) * away * 0.4f));
        }
        using var front = Strip(face);
        c.Fill(front, Palette.Shade(color, 0.12f), Inks.Deep(color, 0.16f));
        c.Save();
        c.ClipPath(rock, antialias: true);
        // Seeded from the first x and the last y, so blocks differ in their grain: the nose has
        // -15 * 7 + 26 = -79.
        var dice = new Dice((int)(points[0] * 7 + points[^1]));
        for (var i = 0; i < 34; i++)
            c.Dot(middle.X + (dice.Next() * 2 - 1) * 110, middle.Y + (dice.Next() * 2 - 1) * 90,
                0.8f + dice.Next() * 2.2f,
                (dice.Next() < 0.5f ? Palette.Shade(color, 0.4f) : Inks.Deep(color, 0.5f)).WithAlpha(110));
        // The clip has to end before the outline, or the outer half of the line would be cut off.
        c.Restore();
        c.Line(rock, Inks.Deep(color, 0.85f), 3.2f);
    }

    /// <summary>
    /// Takes x and y in turn and needs at least one pair. The caller owns the path and has to
    /// dispose of it.
    /// </summary>
    private static SKPath Strip(ReadOnlySpan<float> points, bool close = true)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0], points[1]);
        for (var i = 2; i < points.Length; i += 2) path.LineTo(points[i], points[i + 1]);
        if (close) path.Close();
        return path.Detach();
    }
}
