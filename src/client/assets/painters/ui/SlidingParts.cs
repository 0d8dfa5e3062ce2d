/*
 * Gives the book the pictures of two switches, a scroll bar and two page dots, each as a name, a
 * size and a function that paints it. Switch and PageDot serve two pictures apiece, which differ
 * only in side and colour or in colour alone. Nothing is kept here between calls.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What slides: switches and scroll bars, and the dots of lists with pages.</summary>
internal static class SlidingParts
{
    public static void Enter(PaintingBook book)
    {
        Switch(book, "button_switch_small_L", true);
        Switch(book, "button_switch_small_R", false);
        book.Flat("scrollbar", 10, 40, c =>
        {
            // Set in by half a unit, because the line of width 1 is centred on this edge and so
            // just fills the picture, from 0 to 10 across.
            var bar = Strokes.Round(0.5f, 0.5f, 9, 39, 2);
            c.Fill(bar, Palette.Gold, Palette.Shade(Palette.Gold, -0.3f));
            c.Line(bar, Palette.Ink.WithAlpha(160), 1);
        }, new(3, 3, 2, 2));
        PageDot(book, "page_dot", Palette.Slate);
        PageDot(book, "page_dot_here", Palette.Gold);
    }

    static void PageDot(PaintingBook book, string name, SKColor color) => book.Flat(name, 20, 16, c =>
    {
        c.Dot(10, 8, 6.5f, Palette.Ink);
        c.Orb(10, 8, 5.3f, color);
    }, sprite: true);

    /// <summary>A groove with a knob: on the left it is on.</summary>
    static void Switch(PaintingBook book, string name, bool on) => book.Flat(name, 120, 44, c =>
    {
        var rim = Strokes.Round(1, 1, 118, 41, 20.5f);
        c.Fill(rim, Palette.Shade(Palette.Gold, -0.35f), Palette.Shade(Palette.Gold, 0.3f));
        c.Line(rim, Palette.Ink, 1.6f);
        var color = on ? Palette.Leaf : Palette.Slate;
        c.Fill(Strokes.Round(4.5f, 4.5f, 111, 34, 17), Palette.Shade(color, -0.5f), color);
        // The two places mirror each other: 22 from the left, or 120 - 22 = 98.
        float x = on ? 22 : 98;
        c.Dot(x, 23.5f, 18, Palette.Ink.WithAlpha(130));
        c.Dot(x, 21.5f, 17.5f, Palette.Ink);
        c.Orb(x, 21.5f, 16.3f, Palette.Gold);
        c.Dot(x, 21.5f, 8.5f, Palette.Shade(Palette.Gold, -0.45f));
        c.Orb(x, 21.5f, 7.5f, Palette.Shade(Palette.Gold, 0.2f));
    }, new(44, 44, 0, 0));
}
