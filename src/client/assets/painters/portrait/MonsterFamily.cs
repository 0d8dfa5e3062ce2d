using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// The monsters before the gate: "monster_1" to "monster_6", each with its closed eyes ("monster_1_eyes"), the land behind each
/// ("monster_land_1"), and the battlements over which the player sees them.
/// </summary>
internal static class MonsterFamily
{
    private const int Size = DragonHeads.Size, Middle = Size / 2, Height = 262;
    private static readonly SKColor bone = new(0xe8, 0xdc, 0xbe);

    private static readonly (Action<SKCanvas> Head, Action<SKCanvas> Lids)[] monsters =
    [
        (Tusker, c => Lids(c, 50, -34, 17, Palette.Bark)),
        (StoneGiants.Mossy, StoneGiants.MossyLids),
        (GreatWolves.Grey, GreatWolves.GreyLids),
        (c => DragonHeads.Ember(c, false), c => DragonHeads.Ember(c, true)),
        (StoneGiants.Burning, StoneGiants.BurningLids),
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
}
