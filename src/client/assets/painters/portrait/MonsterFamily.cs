using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// The monsters before the gate: "monster_1" to "monster_6", each with its closed eyes ("monster_1_eyes"), the land behind each
/// ("monster_land_1"), and the battlements over which the player sees them.
/// </summary>
internal static class MonsterFamily
{
    private const int Size = DragonHeads.Size, Middle = Size / 2, Height = 262;
    private static readonly SKColor bone = new(0xe8, 0xdc, 0xbe), fire = new(0xff, 0x9a, 0x2a);

    private static readonly (Action<SKCanvas> Head, Action<SKCanvas> Lids)[] monsters =
    [
        (Tusker, c => Lids(c, 50, -34, 17, Palette.Bark)),
        (c => Golem(c, Palette.Slate, false), c => Lids(c, 48, -20, 26, Palette.Slate)),
        (GreatWolves.Grey, GreatWolves.GreyLids),
        (c => DragonHeads.Ember(c, false), c => DragonHeads.Ember(c, true)),
        (c => Golem(c, new(0x4a, 0x40, 0x44), true), c => Lids(c, 48, -20, 26, new(0x4a, 0x40, 0x44))),
        (GreatWolves.Queen, GreatWolves.QueenLids),
    ];

    public static void Enter(PaintingBook book)
    {
        for (var i = 0; i < monsters.Length; i++)
        {
            var (head, lids) = monsters[i];
            foreach (var (name, draw) in ((string, Action<SKCanvas>)[])[($"monster_{i + 1}", head), ($"monster_{i + 1}_eyes", lids)])
                book.Flat(name, Size, Size, c =>
                {
                    c.Translate(Middle, Height);
                    draw(c);
                });
        }
        MonsterLands.Enter(book);
    }

    private static void Lids(SKCanvas c, float x, float y, float wide, SKColor hide) => c.Both(s =>
    {
        s.Plump(x, y, wide + 3, wide * 0.7f, Palette.Shade(hide, 0.08f), 8, 2);
        using var lashes = Inks.Curve(x - wide, y + 2, x - wide / 2, y + wide * 0.5f, x + wide / 2, y + wide * 0.5f, x + wide, y);
        s.Line(lashes, Inks.Deep(hide, 0.9f), 4);
    });

    /// <summary>A boar as high as a house, with a ring in his nose.</summary>
    private static void Tusker(SKCanvas c)
    {
        SKColor hide = Palette.Shade(Palette.Oak, -0.12f), dark = Palette.Bark, snout = new(0xb8, 0x78, 0x68);
        c.Both(s =>
        {
            for (var i = 0; i < 9; i++) s.Lock(dark, 20, 2, 60 + i * 8, -40 + i * 30, 110 + i * 9, -70 + i * 34, 150 + i * 7, -70 + i * 36, 178 + i * 6, -30 + i * 34);
            for (var i = 0; i < 4; i++) s.Lock(dark, 20, 2, 6 + i * 18, -90, 8 + i * 24, -140, 14 + i * 32, -170 + i * 6, 26 + i * 38, -214 + i * 18);
        });
        using (var body = Inks.Form(-90, 60, -150, 110, -200, 180, -210, 262, -60, 262, 60, 262, 210, 262, 200, 180, 150, 110, 90, 60)) c.Plump(body, Inks.Deep(hide, 0.3f), 30, 3);
        c.Both(s =>
        {
            using (var ear = Inks.Form(62, -84, 80, -130, 128, -164, 168, -158, 166, -116, 136, -70, 96, -46)) s.Plump(ear, hide, 14, 3);
            using var inner = Inks.Form(80, -84, 92, -114, 124, -140, 150, -140, 146, -112, 124, -80, 100, -62);
            s.Plump(inner, snout, 10, 1.6f);
        });
        using (var head = Inks.Form(0, -128, 62, -126, 108, -88, 114, -30, 122, 26, 104, 96, 60, 124, 30, 140, -30, 140, -60, 124, -104, 96, -122, 26, -114, -30, -108, -88, -62, -126, 0, -128)) c.Plump(head, hide, 32, 3.4f);
        for (var i = -3; i <= 3; i++) c.Lock(dark, 9, 1, i * 13, -120 + i * i, i * 15, -100, i * 15 + 5, -88, i * 12, -64 + i * i * 2);
        // Tusks stand out of the lower jaw, before the snout's sides.
        using (var jaw = Inks.Form(-66, 84, -58, 138, -26, 150, 0, 150, 26, 150, 58, 138, 66, 84)) c.Plump(jaw, Inks.Deep(hide, 0.25f), 14, 3);
        c.Both(s =>
        {
            s.Lock(bone, 17, 2, 52, 112, 102, 118, 132, 70, 116, 4);
            s.Lock(bone, 9, 1, 34, 116, 50, 112, 58, 96, 56, 76);
        });
        using (var nose = Inks.Form(0, 0, 40, 0, 66, 22, 64, 58, 62, 92, 34, 104, 0, 104, -34, 104, -62, 92, -64, 58, -66, 22, -40, 0, 0, 0)) c.Plump(nose, snout, 22, 3);
        c.Both(s =>
        {
            s.Plump(26, 56, 12, 18, new(0x4a, 0x20, 0x20), 6, 2);
            using (var fold = Inks.Curve(10, -4, 30, -16, 56, -14, 74, 8)) s.Line(fold, Inks.Deep(hide, 0.7f), 4);
            s.Plump(50, -34, 18, 13, Palette.Ink, 4, 2);
            s.Glow(50, -34, 34, 24, new(0xff, 0x50, 0x30, 90));
            s.Dot(50, -34, 8, new(0xff, 0x6a, 0x30));
            s.Dot(50, -34, 3.5f, Palette.Ink);
            using var brow = Inks.Form(14, -40, 30, -62, 64, -82, 96, -66, 92, -54, 62, -56, 30, -30);
            s.Plump(brow, dark, 10, 2.6f);
        });
        using var gold = Strokes.Pen(Palette.Ink, 13);
        c.DrawArc(new(-24, 70, 24, 122), -20, 220, false, gold);
        (gold.Color, gold.StrokeWidth) = (Palette.Gold, 8);
        c.DrawArc(new(-24, 70, 24, 122), -20, 220, false, gold);
    }

    /// <summary>Rocks that woke up: with moss on their shoulders, or with fire in their cracks.</summary>
    private static void Golem(SKCanvas c, SKColor rock, bool burns)
    {
        var eye = burns ? fire : new SKColor(0xb0, 0xf0, 0x70);
        if (burns) c.Glow(0, 40, 250, 230, fire.WithAlpha(70));
        c.Both(s =>
        {
            Rock(s, Inks.Deep(rock, 0.35f), 92, 120, 150, 84, 214, 108, 246, 178, 240, 262, 70, 262);
            Rock(s, Inks.Deep(rock, 0.15f), 120, 106, 168, 72, 222, 92, 232, 148, 184, 172, 126, 158);
        });
        Rock(c, Inks.Deep(rock, 0.4f), -84, 70, 84, 70, 130, 262, -130, 262);
        Rock(c, Inks.Deep(rock, 0.2f), -62, 150, 10, 138, 70, 160, 62, 240, -50, 244);
        Rock(c, rock, -96, -92, -44, -134, 46, -128, 100, -86, 108, 24, 74, 62, -76, 62, -108, 20);
        // The jaw is a slab of its own.
        Rock(c, Inks.Deep(rock, 0.1f), -84, 58, 84, 58, 70, 116, 34, 134, -36, 134, -72, 114);
        using (var mouth = Strip([-66, 50, -44, 58, -22, 48, 0, 58, 22, 48, 44, 58, 66, 50, 60, 74, 40, 66, 20, 78, 0, 66, -20, 78, -40, 66, -60, 74]))
        {
            c.Fill(mouth, burns ? fire : Palette.Ink);
            c.Line(mouth, Palette.Ink, 3);
        }
        c.Both(s =>
        {
            using (var socket = Strip([20, -26, 76, -44, 82, -10, 34, 0])) s.Fill(socket, Palette.Ink);
            s.Glow(50, -20, 46, 34, eye.WithAlpha(140));
            using (var light = Strip([28, -22, 72, -36, 76, -14, 38, -6])) s.Fill(light, Palette.Shade(eye, 0.5f), eye);
            Rock(s, Palette.Shade(rock, 0.06f), 8, -34, 30, -58, 92, -66, 104, -44, 60, -36, 16, -18);
        });
        Rock(c, Palette.Shade(rock, 0.1f), -14, -30, 14, -30, 26, 26, 0, 38, -26, 26);
        if (burns) Cracks(c);
        else Moss(c);
    }

    private static void Cracks(SKCanvas c)
    {
        foreach (var points in (float[][])[[-60, -120, -48, -92, -62, -72, -40, -52], [70, -100, 56, -84, 66, -66], [-96, 20, -70, 12, -58, 34], [-180, 110, -160, 140, -176, 168, -150, 200], [176, 96, 190, 130, 168, 160, 186, 210], [-10, 146, 6, 176, -14, 202, 8, 240], [40, 90, 30, 108, 44, 124]])
        {
            using var crack = Strip(points, false);
            c.Line(crack, fire.WithAlpha(110), 16);
            c.Line(crack, fire, 7);
            c.Line(crack, new(0xff, 0xee, 0xa0), 2.6f);
        }
    }

    private static void Moss(SKCanvas c)
    {
        var dice = new Dice(5);
        foreach (var (x, y, wide) in ((float, float, float)[])[(-40, -130, 52), (60, -116, 40), (-182, 84, 60), (178, 86, 54), (-70, 60, 26), (20, 158, 36)])
            for (var i = 0; i < 9; i++)
            {
                var (dx, dy) = ((dice.Next() * 2 - 1) * wide, dice.Next() * 16 - 6);
                c.Plump(x + dx, y + dy + MathF.Abs(dx) * 0.16f, 15, 11, Palette.Shade(dice.Next() < 0.5f ? Palette.Leaf : Palette.Meadow, -0.1f), 5, 1.4f);
            }
        foreach (var (x, y, size) in ((float, float, float)[])[(-60, -140, 1), (-36, -150, 1.4f), (186, 72, 1.3f), (-200, 72, 0.9f)])
        {
            c.Plump(x, y, 5 * size, 13 * size, Palette.Cream, 3, 1.6f);
            using var cap = Inks.Form(x - 17 * size, y - 8 * size, x - 15 * size, y - 28 * size, x + 15 * size, y - 28 * size, x + 17 * size, y - 8 * size);
            c.Plump(cap, Palette.Crimson, 6, 2);
            c.Dot(x - 5 * size, y - 15 * size, 2.6f * size, Palette.Cream);
            c.Dot(x + 6 * size, y - 13 * size, 2 * size, Palette.Cream);
        }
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
        for (var i = 0; i < count; i++) (face[2 * i], face[2 * i + 1]) = (points[2 * i] + (middle.X - points[2 * i]) * bevel, points[2 * i + 1] + (middle.Y - points[2 * i + 1]) * bevel);
        for (var i = 0; i < count; i++)
        {
            var (a, b) = (2 * i, 2 * ((i + 1) % count));
            var (dx, dy) = (points[b] - points[a], points[b + 1] - points[a + 1]);
            var away = Math.Sign((middle.X - points[a]) * dy - (middle.Y - points[a + 1]) * dx) / MathF.Max(1, MathF.Sqrt(dx * dx + dy * dy));
            using var edge = Strip([points[a], points[a + 1], points[b], points[b + 1], face[b], face[b + 1], face[a], face[a + 1]]);
            c.Fill(edge, Palette.Shade(color, (0.5f * dy - 0.85f * dx) * away * 0.4f));
        }
        using var front = Strip(face);
        c.Fill(front, Palette.Shade(color, 0.12f), Inks.Deep(color, 0.16f));
        c.Save();
        c.ClipPath(rock, antialias: true);
        var dice = new Dice((int)(points[0] * 7 + points[^1]));
        for (var i = 0; i < 34; i++) c.Dot(middle.X + (dice.Next() * 2 - 1) * 110, middle.Y + (dice.Next() * 2 - 1) * 90, 0.8f + dice.Next() * 2.2f, (dice.Next() < 0.5f ? Palette.Shade(color, 0.4f) : Inks.Deep(color, 0.5f)).WithAlpha(110));
        c.Restore();
        c.Line(rock, Inks.Deep(color, 0.85f), 3.2f);
    }

    private static SKPath Strip(ReadOnlySpan<float> points, bool close = true)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0], points[1]);
        for (var i = 2; i < points.Length; i += 2) path.LineTo(points[i], points[i + 1]);
        if (close) path.Close();
        return path.Detach();
    }
}
