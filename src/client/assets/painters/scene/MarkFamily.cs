/*
 * Registers the small marks shown over buildings and on gems: the level shield, digits in two
 * sizes, gem numbers, one to three stars, a cross and a call sign. Enter gives each a name, a size
 * and a drawing function; the drawing methods take plain coordinates and keep no state. Star,
 * StarPath and Coin are also open to other painters. Outlines of shield, star and call sign are
 * stroked before the fill, which then covers their inner half.
 */
using System.Globalization;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Marks over buildings: a shield with digits, prestige stars, and signs that something waits there.</summary>
internal static class MarkFamily
{
    public static void Enter(PaintingBook book)
    {
        book.Flat("Shield", 44, 50, Shield, sprite: true);
        for (int level = 1; level <= 10; level++)      // on gems
        {
            // The loop has one variable for all its rounds, so a function run later would see 11.
            // The copy keeps the number of this round, as do digit and count below.
            int number = level;
            book.Flat("gearstone_" + number, 58, 32, c => Level(c, number), sprite: true);
        }
        for (int i = 0; i < 10; i++)
        {
            int digit = i;
            book.Flat("lv" + i, 18, 22, c => Letters.Digit(c, digit, 3.4f, 3, 16, Palette.Cream), sprite: true);
            book.Flat("g" + i, 26, 34, c => Letters.Digit(c, digit, 3.7f, 4, 26, Palette.Gold), sprite: true);
        }
        for (int i = 1; i <= 3; i++)
        {
            int count = i;
            // Centres the row on 22 with steps of 12: two stars stand at 16 and 28, three at 10,
            // 22 and 34.
            book.Flat("Star" + i, 44, 18, c => { for (int k = 0; k < count; k++) Star(c, 22 + (k - (count - 1) / 2f) * 12, 9, 6.4f); }, sprite: true);
        }
        // Both bars have their middle at height 0.38, which makes an even cross.
        book.Solid("Hospital_icon1", new Shot(64, 64, new(32, 54)) { Line = 2, Shadow = 0 },
            m => m.Box(0, 0.1f, 0, 0.2f, 0.56f, 0.2f, Look.Solid(Palette.Crimson, 0.3f)).Box(0, 0.28f, 0, 0.52f, 0.2f, 0.2f, Look.Solid(Palette.Crimson, 0.3f)));
        book.Flat("RoundTower_icon2", 64, 64, c => { Coin(c, 32, 32, 27, Palette.Crimson); Call(c, 32, 32); }, sprite: true);
    }

    static void Level(SKCanvas c, int number)
    {
        const float size = 22, advance = 15;
        var digits = number.ToString(CultureInfo.InvariantCulture);
        // A digit is 10/14 as wide as it is high, so 5/14 of the size is taken off to centre it on
        // 29. A single digit starts at about 21.1; the two of "10" start 7.5 to the left and right
        // of that. A negative number would break this, as its sign is no digit.
        for (int i = 0; i < digits.Length; i++) Letters.Digit(c, digits[i] - '0', 29 - size * 5 / 14 + (i - (digits.Length - 1) / 2f) * advance, 5, size, Palette.Cream);
    }

    static void Shield(SKCanvas c)
    {
        using var shape = Strokes.Path("M22 3 C28 7 34 8.5 40 8.5 C41 25 37 39 22 46.5 C7 39 3 25 4 8.5 C10 8.5 16 7 22 3 Z");
        c.Line(shape, Palette.Ink, 4);
        c.Fill(shape, Palette.Shade(Palette.Gold, 0.4f), Palette.Shade(Palette.Gold, -0.4f));
        using var inner = Strokes.Path("M22 8 C27 11 32 12.3 36 12.4 C36.3 25 33 35.5 22 41.7 C11 35.5 7.7 25 8 12.4 C12 12.3 17 11 22 8 Z");
        c.Fill(inner, Palette.Shade(Palette.Royal, 0.15f), Palette.Shade(Palette.Royal, -0.35f));
        c.Line(inner, Palette.Shade(Palette.Royal, -0.6f), 1.4f);
    }

    internal static void Star(SKCanvas c, float x, float y, float radius, SKColor? color = null)
    {
        using var star = StarPath(x, y, radius);
        var gold = color ?? Palette.Gold;
        // The outline grows with the star: a radius of 6.4 gives a width of about 2.7, half of it
        // outside the shape.
        c.Line(star, Palette.Ink, radius * 0.42f);
        c.Fill(star, Palette.Shade(gold, 0.6f), Palette.Shade(gold, -0.15f));
    }

    /// <summary>
    /// The caller owns the returned path and must dispose it.
    /// </summary>
    internal static SKPath StarPath(float x, float y, float radius, int points = 5, float inner = 0.46f)
    {
        using var build = new SKPathBuilder();
        for (int i = 0; i < points * 2; i++)
        {
            // The angle starts at the top and goes clockwise, since sine moves right and cosine is
            // taken off y. With five points, radius 10 and i = 1, the inner corner lies at 36
            // degrees and 4.6 out: 2.7 right and 3.7 up.
            var (s, k) = MathF.SinCos(i * MathF.PI / points);
            float r = i % 2 == 0 ? radius : radius * inner;
            if (i == 0) build.MoveTo(x + s * r, y - k * r); else build.LineTo(x + s * r, y - k * r);
        }
        build.Close();
        return build.Detach();
    }

    /// <summary>A round token: a gold rim around a coloured field.</summary>
    internal static void Coin(SKCanvas c, float x, float y, float radius, SKColor field)
    {
        // The layers go from back to front and shrink. At radius 27 the gold rim shows for about
        // 4.6 and the dark ring for 1.35 before the field begins.
        c.Dot(x, y + 1.5f, radius + 1.5f, Palette.Ink.WithAlpha(120));
        c.Dot(x, y, radius + 1, Palette.Ink);
        c.Orb(x, y, radius, Palette.Gold);
        c.Dot(x, y, radius * 0.83f, Palette.Shade(Palette.Gold, -0.55f));
        c.Orb(x, y, radius * 0.78f, field);
    }

    /// <summary>An exclamation mark: something waits here.</summary>
    static void Call(SKCanvas c, float x, float y)
    {
        // The mark is drawn around the origin, hence the shift to x and y and the Restore that
        // undoes it.
        using var mark = Strokes.Path("M-4.5 -14 L4.5 -14 L2.8 4 L-2.8 4 Z M-3.8 7 L3.8 7 L3.8 14 L-3.8 14 Z");
        c.Save();
        c.Translate(x, y);
        c.Line(mark, Palette.Ink, 3);
        c.Fill(mark, Palette.Cream, Palette.Sand);
        c.Restore();
    }
}
