using System.Globalization;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What the event center's pages show: shields of groups, pillars, ribbons over prizes, and ticks on bars.</summary>
internal static class EventFamily
{
    private const int Frames = 8;

    public static void Enter(PaintingBook book)
    {
        Shields(book);
        Pillars(book);
        foreach (var (name, color) in ((string, SKColor)[])[("eventCenterRank1", Palette.Gold), ("eventCenterRank2", Palette.Slate), ("eventCenterRank3", Palette.Oak)]) Ribbon(book, name, color);
        book.Flat("Event_mytiao", 120, 38, c =>
        {
            var band = Strokes.Round(2, 2, 116, 34, 8);
            c.Fill(band, Palette.Shade(Palette.Oak, -0.15f), Palette.Bark);
            c.Line(band, Palette.Gold, 2);
        }, new(14, 14, 10, 10));
        book.Flat("Graduation", 12, 48, c =>
        {
            var tick = Strokes.Round(3.5f, 3, 5, 42, 2.5f);
            c.Fill(tick, Palette.Shade(Palette.Gold, 0.4f), Palette.Amber);
            c.Line(tick, Palette.Ink, 1.2f);
        }, sprite: true);
        foreach (var (name, sign) in ((string, string)[])[("jia", "M24 10 L24 38 M10 24 L38 24"), ("or", "M12 36 L36 12")])
            book.Flat(name, 48, 48, c =>
            {
                using var line = Strokes.Path(sign);
                c.Line(line, Palette.Bark, 8);
            }, sprite: true);
        for (var frame = 0; frame < Frames; frame++)
        {
            var turn = frame / (float)Frames;
            book.Flat("EventPlayerGroupAnim_" + frame.ToString("0000", CultureInfo.InvariantCulture), 150, 150, c => Rays(c, turn), sprite: true);
        }
    }

    private static readonly (SKColor Color, int Stars)[] groups = [(Palette.Oak, 1), (Palette.Slate, 2), (Palette.Royal, 3), (Palette.Crimson, 4)];

    private static void Shields(PaintingBook book)
    {
        for (var i = 0; i < groups.Length; i++)
        {
            var (color, stars) = groups[i];
            book.Flat("league_" + i.ToString(CultureInfo.InvariantCulture), 110, 110, c =>
            {
                using var shield = Strokes.Path("M55 6 L98 18 Q100 72 55 104 Q10 72 12 18 Z");
                using var inner = Strokes.Path("M55 16 L88 25 Q89 67 55 92 Q21 67 22 25 Z");
                c.Line(shield, Palette.Ink, 6);
                c.Fill(shield, Palette.Shade(Palette.Gold, 0.45f), Palette.Amber);
                c.Fill(inner, Palette.Shade(color, 0.25f), Palette.Shade(color, -0.2f));
                c.Line(inner, Palette.Shade(color, -0.5f), 2);
                using var star = Strokes.Path("M0 -11 L3 -3.5 L11 -3.5 L4.7 1.6 L7 9.5 L0 4.8 L-7 9.5 L-4.7 1.6 L-11 -3.5 L-3 -3.5 Z");
                for (var k = 0; k < stars; k++)
                {
                    c.Save();
                    c.Translate(stars < 4 ? 55 + (k - (stars - 1) / 2f) * 21 : 55 + (k % 2 == 0 ? -11 : 11), stars < 4 ? 50 : k < 2 ? 40 : 64);
                    c.Line(star, Palette.Ink.WithAlpha(160), 2.6f);
                    c.Fill(star, Palette.Cream, Palette.Gold);
                    c.Restore();
                }
            });
        }
    }

    private static void Pillars(PaintingBook book)
    {
        book.Flat("league_Column", 150, 240, c =>
        {
            var shaft = Strokes.Round(15, 22, 120, 240, 4);
            c.Fill(shaft, Palette.Shade(Palette.Bark, 0.2f), Palette.Bark);
            for (var x = 27f; x < 130; x += 24)
            {
                c.Line(x, 34, x, 238, Palette.Ink.WithAlpha(90), 5);
                c.Line(x + 6, 34, x + 6, 238, Palette.Straw.WithAlpha(60), 3);
            }
            c.Line(shaft, Palette.Ink, 3);
            var head = Strokes.Round(4, 4, 142, 26, 7);
            c.Fill(head, Palette.Shade(Palette.Gold, 0.35f), Palette.Amber);
            c.Line(head, Palette.Ink, 3);
            c.Line(12, 10, 138, 10, Palette.Cream.WithAlpha(150), 2);
        }, new(30, 30, 40, 20));
        book.Flat("league_ColumnHighlight", 150, 240, c =>
        {
            var edge = Strokes.Round(4, 4, 142, 250, 8);
            c.Line(edge, Palette.Ember(70), 12);
            c.Line(edge, Palette.Ember(220), 4);
        }, new(30, 30, 40, 20));
    }

    private static void Ribbon(PaintingBook book, string name, SKColor color) => book.Flat(name, 120, 46, c =>
    {
        using var band = Strokes.Path("M2 6 L118 6 L108 23 L118 40 L2 40 L12 23 Z");
        c.Line(band, Palette.Ink, 3.5f);
        c.Fill(band, Palette.Shade(color, -0.1f), Palette.Shade(color, -0.42f));
        c.Line(14, 10, 106, 10, Palette.Cream.WithAlpha(110), 1.6f);
        c.Line(14, 36, 106, 36, Palette.Ink.WithAlpha(90), 1.6f);
    }, new(24, 24, 0, 0));

    /// <summary>A wreath of light behind the own shield that turns by a ray in eight pictures.</summary>
    private static void Rays(SKCanvas c, float turn)
    {
        const int rays = 12;
        using var ray = Strokes.Path("M-5 -40 L5 -40 L1.5 -72 L-1.5 -72 Z");
        c.Translate(75, 75);
        for (var i = 0; i < rays; i++)
        {
            c.Save();
            c.RotateDegrees((i + turn) * 360f / rays);
            c.Fill(ray, Palette.Ember((byte)(i % 2 == 0 ? 230 : 150)));
            c.Restore();
        }
    }
}
