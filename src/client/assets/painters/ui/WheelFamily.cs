using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The wheel of fortune: a quarter of its disc, its stand as left halves, the box with its doors, and the locks.</summary>
internal static class WheelFamily
{
    private const float Half = 190, Wide = 214;

    public static void Enter(PaintingBook book)
    {
        book.Flat("Rotary_table", Half, Half, Quarter);
        book.Flat("Winning", 180, 180, Winning, sprite: true);
        book.Flat("Pointer", 64, 72, Pointer, sprite: true);
        Stand(book);
        Box(book);
        book.Flat("Lock", 54, 54, c => Lock(c, Palette.Slate, Palette.Iron), sprite: true);
        book.Flat("Lock_black", 54, 54, c => Lock(c, SKColors.White, new(0xc8, 0xc8, 0xc8)), sprite: true);
        book.Flat("Keyhole", 26, 26, c =>
        {
            using var hole = Strokes.Path("M13 4 A5.5 5.5 0 0 1 16 14 L18 23 L8 23 L10 14 A5.5 5.5 0 0 1 13 4 Z");
            c.Fill(hole, Palette.Ink);
        }, sprite: true);
    }

    /// <summary>The upper right quarter of the disc, with two of the eight slots: its lower left corner is the middle.</summary>
    private static void Quarter(SKCanvas c)
    {
        c.ClipRect(new(0, 0, Half, Half));
        foreach (var (radius, color) in ((float, SKColor)[])[(Half - 1, Palette.Ink), (Half - 3, Palette.Amber), (Half - 8, Palette.Gold), (Half - 16, Palette.Bark)]) c.Dot(0, Half, radius, color);
        foreach (var (from, color) in ((float, SKColor)[])[(0, Palette.Crimson), (45, Palette.Parchment)])
        {
            var (start, end) = (Rim(from, 170), Rim(from + 45, 170));
            using var slot = Strokes.Path(FormattableString.Invariant($"M0 {Half} L{start.X} {start.Y} A170 170 0 0 1 {end.X} {end.Y} Z"));
            c.Fill(slot, Palette.Shade(color, 0.12f), Palette.Shade(color, -0.1f));
        }
        foreach (var angle in (float[])[0, 45, 90])
        {
            var (end, stud) = (Rim(angle, 170), Rim(angle, 179));
            c.Line(0, Half, end.X, end.Y, Palette.Amber, 5);
            c.Line(0, Half, end.X, end.Y, Palette.Shade(Palette.Gold, 0.4f), 2);
            c.Orb(stud.X, stud.Y, 6, Palette.Cream);
        }
        foreach (var (radius, color) in ((float, SKColor)[])[(66, Palette.Ink), (63, Palette.Amber), (57, Palette.Shade(Palette.Bark, -0.2f))]) c.Dot(0, Half, radius, color);
    }

    /// <summary>Clockwise from the top, about the lower left corner.</summary>
    private static SKPoint Rim(float angle, float radius) => new(radius * MathF.Sin(angle * MathF.PI / 180), Half - radius * MathF.Cos(angle * MathF.PI / 180));

    private static void Winning(SKCanvas c)
    {
        using var slot = Strokes.Path("M76 172 L24 32 Q90 -8 156 32 L104 172 Z");
        c.Line(slot, Palette.Ember(80), 14);
        c.Fill(slot, Palette.Ember(150), Palette.Ember(30));
        c.Line(slot, Palette.Cream, 3);
    }

    private static void Pointer(SKCanvas c)
    {
        using var tip = Strokes.Path("M8 10 Q32 0 56 10 L36 62 Q32 70 28 62 Z");
        c.Line(tip, Palette.Ink, 6);
        c.Fill(tip, Palette.Shade(Palette.Crimson, 0.2f), Palette.Crimson);
        c.Line(tip, Palette.Gold, 2.5f);
        c.Orb(32, 20, 9, Palette.Gold);
    }

    private static void Stand(PaintingBook book)
    {
        book.Flat("RotaryTable_pedestal1", Wide, 90, c =>       // the roof
        {
            using var roof = Strokes.Path($"M{Wide} 4 Q120 8 60 40 Q24 56 4 60 L4 90 L{Wide} 90 Z");
            c.Fill(roof, Palette.Shade(Palette.Crimson, 0.08f), Palette.Shade(Palette.Crimson, -0.3f));
            c.Line(roof, Palette.Ink, 5);
            c.Line(roof, Palette.Gold, 2.6f);
        });
        foreach (var (name, high) in ((string, float)[])[("RotaryTable_pedestal2", 340), ("RotaryTable_pedestal4", 178)])
            book.Flat(name, Wide, high, c =>
            {
                c.Fill(Strokes.Round(10, -10, Wide, high + 20, 0), Palette.Shade(Palette.Bark, -0.15f));
                var post = Strokes.Round(8, -10, 20, high + 20, 2);
                c.Fill(post, Palette.Shade(Palette.Oak, 0.25f), Palette.Oak);
                c.Line(post, Palette.Ink, 3);
                c.Line(13, 0, 13, high, Palette.Straw.WithAlpha(130), 2);
            });
        foreach (var (name, high) in ((string, float)[])[("RotaryTable_pedestal3", 60), ("RotaryTable_pedestal5", 100)])
            book.Flat(name, Wide, high, c =>
            {
                c.Fill(Strokes.Round(10, -10, Wide, high + 20, 0), Palette.Shade(Palette.Bark, -0.15f));
                var beam = Strokes.Round(2, 8, Wide + 20, high - 16, 8);
                c.Fill(beam, Palette.Shade(Palette.Oak, 0.2f), Palette.Shade(Palette.Oak, -0.25f));
                c.Line(beam, Palette.Ink, 4);
                c.Line(beam, Palette.Gold, 2);
            });
    }

    private static void Box(PaintingBook book)
    {
        book.Flat("Boxes_background", 190, 150, c =>
        {
            c.Fill(Strokes.Round(2, 2, 186, 146, 14), Palette.Shade(Palette.Plum, -0.5f), Palette.Shade(Palette.Plum, -0.2f));
            c.Line(Strokes.Round(4, 4, 182, 142, 12), Palette.Gold, 5);
        }, sprite: true);
        // They meet in the middle, as the quarters of the disc do: such edges are no sprite's.
        foreach (var (name, top) in ((string, bool)[])[("Door1", true), ("Door2", false)])
            book.Flat(name, 190, 75, c =>
            {
                var door = Strokes.Round(4, top ? 4 : -12, 182, 83, 10);
                c.Fill(door, Palette.Shade(Palette.Steel, top ? 0.2f : -0.05f), Palette.Shade(Palette.Steel, top ? -0.1f : -0.3f));
                c.Line(door, Palette.Ink, 4);
                c.Line(door, Palette.Gold, 2.4f);
                for (var x = 24f; x < 180; x += 142) c.Orb(x, top ? 20 : 55, 5, Palette.Gold);
                c.Orb(95, top ? 75 : 0, 20, Palette.Gold);
            });
    }

    private static void Lock(SKCanvas c, SKColor top, SKColor bottom)
    {
        using var shackle = Strokes.Path("M17 26 L17 17 A10 10 0 0 1 37 17 L37 26");
        c.Line(shackle, Palette.Ink, 9);
        c.Line(shackle, top, 5);
        var body = Strokes.Round(9, 22, 36, 28, 7);
        c.Line(body, Palette.Ink, 5);
        c.Fill(body, top, bottom);
    }
}
