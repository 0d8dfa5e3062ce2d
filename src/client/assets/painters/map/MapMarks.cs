/*
 * Draws the flat signs that go over the map's tiles or on its ground: flags, stars, level plates,
 * frames, the home arrow, a waiting ring and cloud shadows. Enter gives the book a fixed name, a
 * size and a drawing delegate for each, except for the level plates, which Level makes from the
 * name asked for. The small methods below draw on the canvas they receive, in the picture's own
 * units. They share one habit: a wide dark stroke goes down before the coloured one, so the order
 * of the calls makes the outline.
 */
using System.Globalization;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What the map writes over its tiles and lays on its ground.</summary>
internal static class MapMarks
{
    public static void Enter(PaintingBook book)
    {
        for (int i = 1; i <= 5; i++)
        {
            // The name is made at once and can use i, but the delegate keeps a copy, because i
            // goes on changing.
            int number = i;
            book.Flat("icon_map_view_flag_yellow_" + i, 64, 64, c => Flag(c, number), sprite: true);
        }
        for (int i = 1; i <= 3; i++)
        {
            int count = i;
            // The row is centred on 28 for any count: two stars stand at 20.5 and 35.5, three at
            // 13, 28 and 43. The division must be by 2f, as whole numbers would push two stars to
            // the right.
            book.Flat("map_stars_" + i, 56, 28,
                c => { Plate(c, 56, 28, Palette.Crimson); for (int k = 0; k < count; k++) MarkFamily.Star(c, 28 + (k - (count - 1) / 2f) * 15, 14, 7.5f); },
                sprite: true);
        }
        book.Flat("map_open_gate", 48, 48,
            c =>
            {
                MarkFamily.Coin(c, 24, 24, 20, Palette.Leaf);
                using var gate = Strokes.Path("M15 34 L15 22 C15 14 33 14 33 22 L33 34");
                c.Line(gate, Palette.Ink, 7);
                c.Line(gate, Palette.Cream, 3.6f);
            },
            sprite: true);
        book.Flat("map_won", 48, 48, c => { MarkFamily.Coin(c, 24, 24, 20, Palette.Crimson); MarkFamily.Star(c, 24, 24, 13); }, sprite: true);
        Ground(book);
        book.Flat("map_home_arrow", 72, 88, Arrow, sprite: true);
        book.Flat("mapMoveLoad", 96, 96,
            c =>
            {
                // Ten dots in a ring, from faint to bright: the alpha goes from 60 to 60 + 9 * 19
                // = 231, which fits a byte. More dots would need a smaller step than 19.
                for (int i = 0; i < 10; i++)
                {
                    var (y, x) = MathF.SinCos(i * MathF.Tau / 10);
                    c.Dot(48 + x * 32, 48 + y * 32, 7.5f, Palette.Ink.WithAlpha(150));
                    c.Dot(48 + x * 32, 48 + y * 32, 5.6f, Palette.Shade(Palette.Gold, 0.5f).WithAlpha((byte)(60 + i * 19)));
                }
            },
            sprite: true);
        // A rule is a function from name to picture, so the plates need no entry of their own for
        // each number.
        book.Rule(Level);
        for (int i = 1; i <= 3; i++)
        {
            int seed = i;
            book.Flat("map_cloud_shadow_" + i, 256, 160, c => CloudShadow(c, seed), sprite: true);
        }
    }

    /// <summary>A small plate with a level's number, for the names "map_level_1" and on.</summary>
    static Painting? Level(string name)
    {
        const string Start = "map_level_";
        // NumberStyles.None takes digits only, so a sign, a blank or an empty rest gives null, as
        // does anything above 99, which would not fit the plate. "map_level_0" is accepted.
        if (!name.StartsWith(Start, StringComparison.Ordinal)
            || !int.TryParse(name.AsSpan(Start.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int level)
            || level > 99)
            return null;
        return new(name, 56, 28, density => Sheet.Draw(56, 28, density, c =>
        {
            Plate(c, 56, 28, Palette.Royal);
            var digits = level.ToString(CultureInfo.InvariantCulture);
            // Digits are 14 apart around the plate's middle: a single one is drawn at x = 22, two
            // at 15 and 29.
            for (int i = 0; i < digits.Length; i++) Letters.Digit(c, digits[i] - '0', 28 - 6f + (i - (digits.Length - 1) / 2f) * 14, 5.6f, 17, Palette.Cream, 2.7f);
        })) { Sprite = true, Group = "map" };
    }

    /// <summary>
    /// The fill goes on last and covers the inner half of both strokes. About 1.3 of gold and 1.2
    /// of ink remain outside the box, well within the inset of 5.
    /// </summary>
    static void Plate(SKCanvas c, float wide, float high, SKColor color)
    {
        using var box = Strokes.Round(5, 5, wide - 10, high - 10, 7);
        c.Line(box, Palette.Ink, 5);
        c.Line(box, Palette.Gold, 2.6f);
        c.Fill(box, Palette.Shade(color, 0.1f), Palette.Shade(color, -0.4f));
    }

    /// <summary>
    /// Drawn from back to front: the pole, the cloth over it, the knob on its top and the number
    /// last.
    /// </summary>
    static void Flag(SKCanvas c, int number)
    {
        c.Line(12, 8, 12, 56, Palette.Ink, 7);
        c.Line(12, 8, 12, 55, Palette.Shade(Palette.Oak, 0.25f), 3.4f);
        using var cloth = Strokes.Path("M13 11 C24 6 34 16 56 10 C52 19 52 28 57 38 C38 44 26 34 13 41 Z");
        c.Line(cloth, Palette.Ink, 4);
        c.Fill(cloth, Palette.Shade(Palette.Gold, 0.45f), Palette.Shade(Palette.Gold, -0.18f));
        c.Dot(12, 8, 4.4f, Palette.Ink);
        c.Dot(12, 8, 2.8f, Palette.Gold);
        Letters.Digit(c, number, 26, 12, 24, Palette.Cream, 3);
    }

    /// <summary>Squares of the ground: they are seen at a slant.</summary>
    static void Ground(PaintingBook book)
    {
        book.Flat("map_highlight", 256, 256, c =>
        {
            // The frame runs from 12 to 244, and the dark stroke adds 9 outside, so 3 units stay
            // free at the edge. The strokes come after the thin fill here, so they keep their full
            // width.
            using var box = Strokes.Round(12, 12, 232, 232, 25);
            c.Fill(box, Palette.Gold.WithAlpha(70), Palette.Gold.WithAlpha(70));
            c.Line(box, Palette.Ink.WithAlpha(120), 18);
            c.Line(box, Palette.Shade(Palette.Gold, 0.5f).WithAlpha(230), 11);
        }, sprite: true);
        book.Flat("map_selected", 256, 256, c => Corners(c, Palette.Cream), sprite: true);
        book.Flat("map_target", 256, 256, c => Corners(c, Palette.Crimson), sprite: true);
    }

    static void Corners(SKCanvas c, SKColor color)
    {
        // Four separate strokes, mirrored around 128, leave the middle 100 units of each side
        // open.
        using var corners = Strokes.Path(
            "M20 78 L20 34 Q20 20 34 20 L78 20 M178 20 L222 20 Q236 20 236 34 L236 78 M236 178 L236 222 Q236 236 222 236 L178 236 M78 236 L34 236 Q20 236 20 222 L20 178");
        c.Line(corners, Palette.Ink.WithAlpha(190), 26);
        c.Line(corners, color, 15);
    }

    /// <summary>The shadow of a cloud on the land, soft and without an edge.</summary>
    static void CloudShadow(SKCanvas c, int seed)
    {
        // With a seed of its own, each of the three shadows has another shape.
        var dice = new Dice(seed * 31);
        for (int i = 0; i < 9; i++)
        {
            // At the extremes a circle reaches from 16 to 240 across and from 6 to 154 down, so
            // none is cut off by the picture of 256 by 160.
            float x = 128 + dice.Between(-62, 62), y = 80 + dice.Between(-24, 24), r = dice.Between(26, 50);
            // Both stops have the same colour and only the alpha falls to 0. Where circles overlap
            // the shadow gets darker, which makes the middle denser than the rim.
            using var soft = SKShader.CreateRadialGradient(new(x, y), r, [new SKColor(18, 34, 40, 34), new SKColor(18, 34, 40, 0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = soft, IsAntialias = true };
            c.DrawCircle(x, y, r, paint);
        }
    }

    /// <summary>An arrow that points up; whoever shows it turns it.</summary>
    static void Arrow(SKCanvas c)
    {
        using var arrow = Strokes.Path("M36 6 L66 50 L46 45 L46 80 L26 80 L26 45 L6 50 Z");
        // The fill hides the inner half of the dark stroke, and the thin bright line must come
        // last to lie on the arrow's edge.
        c.Line(arrow, Palette.Ink, 8);
        c.Fill(arrow, Palette.Shade(Palette.Gold, 0.5f), Palette.Shade(Palette.Gold, -0.25f));
        c.Line(arrow, Palette.Shade(Palette.Gold, 0.8f), 1.6f);
    }
}
