/*
 * Draws the faces of buttons and tabs and the round closing button, and enters them into the
 * painting book under their names. Enter walks through lists of names and colours and passes them
 * to Face, Tab or Close, which each enter one picture. Face leaves the drawing to Draw, which
 * builds a button from layers, from the shadow up to the gloss, at any place and size on a canvas.
 * Normal and pressed looks are separate pictures, told apart by the ending of their names.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Button and tab faces: a coloured stone set in a gold rim. Pressed, it sits deeper and darker.</summary>
internal static class ButtonFaces
{
    static readonly (string Name, SKColor Color)[] Colors =
    [
        ("blue", Palette.Royal), ("green", Palette.Leaf), ("red", Palette.Crimson),
        ("Orange", Palette.Amber), ("grey", Palette.Slate), ("brown", Palette.Oak),
        ("play", Palette.Leaf),
    ];

    public static void Enter(PaintingBook book)
    {
        // Seven colours with four endings make 28 pictures. StartsWith catches both "down" and
        // "downnew", so the endings with "new" look the same as those without.
        foreach (var (name, color) in Colors)
            foreach (var ending in (string[])["normal", "down", "normalnew", "downnew"])
                Face(book, $"button_60_{name}_{ending}", color, ending.StartsWith("down", StringComparison.Ordinal));
        // The names are keys and are entered exactly as written, with their capitals and the space
        // in "button_speed up_green".
        foreach (var (stem, color) in ((string, SKColor)[])[
            ("button_gem_60_green", Palette.Leaf), ("button_gem_60_blue", Palette.Royal),
            ("button_speed_up_Brown", Palette.Oak), ("button_speed up_green", Palette.Leaf),
            ("button_chrome", Palette.Oak), ("button_chromepopup", Palette.Oak), ("button_chat", Palette.Royal),
            ("button_getmore", Palette.Leaf)])
            foreach (var ending in (string[])["normal", "down"]) Face(book, $"{stem}_{ending}", color, ending == "down");
        // Captions are dark on a tab and light on the selected one.
        Tab(book, "tab_normal", Palette.Straw, false);
        Tab(book, "tab_selected", Selected, true);
        Tab(book, "tab_big_normal", Palette.Straw, false);
        Tab(book, "tab_big_down", Selected, true);
        // Both looks of these tabs have light captions, so both are dark.
        Tab(book, "tab_big_Paper_normal", Palette.Shade(Palette.Oak, -0.2f), false);
        Tab(book, "tab_big_Paper_down", Selected, true);
        // Captions on paper are dark, so both looks of these tabs are light.
        Tab(book, "tab_normalEmail", Palette.Sand, false);
        Tab(book, "tab_selectedmail", Palette.Parchment, true);
        Face(book, "button_tool bar_selected", Palette.Gold, false);
        foreach (bool down in (bool[])[false, true]) Close(book, "button_popup1_close_" + (down ? "down" : "normal"), down);
    }

    static void Face(PaintingBook book, string name, SKColor color, bool down)
        => book.Flat(name, 160, 64, c => Draw(c, 0, 0, 160, 64, color, down), new(24, 24, 24, 24));

    internal static void Draw(SKCanvas c, float x, float y, float wide, float high, SKColor color, bool down)
    {
        // Corners grow with the height up to 14: a face 64 high would get 15.36 and is held at 14,
        // one 40 high gets 9.6. The inner layers subtract up to 5 from this, so a height below
        // about 21 would bring the gloss's radius under zero.
        float r = MathF.Min(14, high * 0.24f);
        // The shadow ends 3 below the rim: at a height of 64 it reaches y 63.5 and the rim 60.5.
        c.Fill(Strokes.Round(x + 0.5f, y + 2, wide - 1, high - 2.5f, r), Palette.Ink.WithAlpha(120), Palette.Ink.WithAlpha(160));
        var rim = Strokes.Round(x + 1.5f, y + 1.5f, wide - 3, high - 5, r);
        c.Fill(rim, Palette.Shade(Palette.Gold, 0.45f), Palette.Gold, Palette.Shade(Palette.Gold, -0.5f));
        c.Line(rim, Palette.Ink, 1.6f);
        // Lies 3.5 inside the rim on all four sides, which is the width of gold that stays seen.
        var body = Strokes.Round(x + 5, y + 5, wide - 10, high - 12, r - 3);
        // The pressed stone takes its tones in the opposite order, darkest first, and gets a band
        // of shade 10 high in place of the gloss. The size stays the same, so the two looks can be
        // exchanged without a jump.
        if (down) c.Fill(body, Palette.Shade(color, -0.5f), Palette.Shade(color, -0.2f), Palette.Shade(color, -0.05f));
        else c.Fill(body, Palette.Shade(color, 0.32f), color, Palette.Shade(color, -0.32f));
        c.Line(body, Palette.Shade(color, -0.72f), 1.8f);
        if (!down)
        {
            var gloss = Strokes.Round(x + 8, y + 7, wide - 16, (high - 12) * 0.42f, r - 5);
            c.Fill(gloss, SKColors.White.WithAlpha(95), SKColors.White.WithAlpha(18));
            c.Line(Strokes.Round(x + 6.6f, y + 6.6f, wide - 13.2f, high - 15.2f, r - 4), SKColors.White.WithAlpha(46), 1.2f);
        }
        else c.Fill(Strokes.Round(x + 6, y + 6, wide - 12, 10, r - 4), Palette.Ink.WithAlpha(110), Palette.Ink.WithAlpha(0));
    }

    static SKColor Selected => Palette.Shade(Palette.Brick, -0.45f);

    static void Tab(PaintingBook book, string name, SKColor color, bool on) => book.Flat(name, 160, 62, c =>
    {
        // The lower corners are square and lie on the picture's bottom edge, so the tab can stand
        // on what is below it.
        using var shape = Strokes.Path("M3 62 L3 16 Q3 4 15 4 L145 4 Q157 4 157 16 L157 62 Z");
        c.Fill(shape, Palette.Shade(color, on ? 0.22f : 0.3f), Palette.Shade(color, on ? 0 : -0.12f));
        // The ink is 4 wide and the gold over it 2, which leaves 1 of ink on either side of the
        // gold.
        c.Line(shape, Palette.Ink, 4);
        c.Line(shape, on ? Palette.Shade(Palette.Gold, 0.3f) : Palette.Shade(Palette.Gold, -0.3f), 2);
    }, new(22, 22, 20, 6));

    /// <summary>
    /// The disc's middle is (64, 43), not the picture's middle at (54, 54). The orbs and the cross
    /// share that point and have to be moved together; the shadow lies slightly lower and to the
    /// right.
    /// </summary>
    static void Close(PaintingBook book, string name, bool down) => book.Flat(name, 108, 108, c =>
    {
        c.Dot(65, 45, 29, Palette.Ink.WithAlpha(120));
        c.Dot(64, 43, 28, Palette.Ink);
        c.Orb(64, 43, 26.5f, Palette.Gold);
        c.Orb(64, 43, 21.5f, down ? Palette.Shade(Palette.Crimson, -0.35f) : Palette.Crimson);
        using var cross = Strokes.Path("M55 34 L73 52 M73 34 L55 52");
        c.Line(cross, Palette.Ink.WithAlpha(170), 9);
        c.Line(cross, Palette.Cream, 5.5f);
    });
}
