/*
 * Paints the season map and four place marks as flat strokes on a Skia canvas. Enter registers
 * them by name, with Land as the painter of the background. Land works from back to front: sea,
 * waves, island, river and road, then hills, trees, castles and the frame, each covering what came
 * before. One Dice with a fixed seed passes through waves, coast, hills and trees, so a throw
 * added, dropped or moved changes everything thrown after it.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The season's map, drawn on parchment, and the marks of its places: a stud where no way leads yet, a star where one does, and a flag.</summary>
internal static class SeasonMap
{
    /// <summary>
    /// The star and flag paths below are written out for a square of 30, so a change of Place moves
    /// the dots and frame but not them.
    /// </summary>
    private const float Wide = 584, High = 360, Place = 30, Middle = Place / 2;

    public static void Enter(PaintingBook book)
    {
        book.Flat("mapBg", Wide, High, Land);
        book.Flat("notUnlockable", Place, Place, c => Medal(c, Palette.Bark.WithAlpha(200), Palette.Oak, 9));
        book.Flat("unlock", Place, Place, c =>
        {
            // The glow fills the whole place with radius 15; the medal on top has radius 12 and
            // leaves a ring of 3 showing.
            c.Dot(Middle, Middle, Middle, Palette.Ember(150));
            Medal(c, Palette.Amber, Palette.Shade(Palette.Gold, 0.5f), 12);
            using var star = Strokes.Path("M15 5.5 L17.6 11.6 L24.2 12.2 L19.2 16.6 L20.7 23 L15 19.6 L9.3 23 L10.8 16.6 L5.8 12.2 L12.4 11.6 Z");
            c.Fill(star, Palette.Cream, Palette.Gold);
            c.Line(star, Palette.Bark, 1);
        });
        book.Flat("unlocked", Place, Place, c =>
        {
            // The wide dark line comes first and the narrow light one over it, which leaves an
            // outline of 0.8 on each side.
            c.Line(11, 5, 11, 27, Palette.Ink, 3);
            c.Line(11, 5, 11, 27, Palette.Straw, 1.4f);
            using var flag = Strokes.Path("M12 5 L26 10 L12 15.5 Z");
            c.Fill(flag, Palette.Crimson);
            c.Line(flag, Palette.Ink, 1.2f);
        });
        book.Flat("seasonPlaceChosen", Place, Place, c =>
        {
            // A radius of 13 on a side of 26 makes this a circle. The inset of 2 is half the
            // line's width, so the stroke just stays within the picture.
            c.Line(Strokes.Round(2, 2, Place - 4, Place - 4, 13), Palette.Ink, 4);
            c.Line(Strokes.Round(2, 2, Place - 4, Place - 4, 13), Palette.Cream, 2.2f);
        });
    }

    private static void Medal(SKCanvas c, SKColor body, SKColor rim, float radius)
    {
        // Three discs, largest first: with radius 9 they measure 9, 8 and 6.4. Ink and rim take
        // the body's alpha, or a half-clear medal would get solid rings.
        c.Dot(Middle, Middle, radius, Palette.Ink.WithAlpha(body.Alpha));
        c.Dot(Middle, Middle, radius - 1, rim.WithAlpha(body.Alpha));
        c.Dot(Middle, Middle, radius - 2.6f, body);
    }

    internal static void Land(SKCanvas c)
    {
        var dice = new Dice(14);
        c.Fill(Strokes.Round(0, 0, Wide, High, 8), Palette.Shade(Palette.Sky, 0.25f), Palette.Shade(Palette.Teal, 0.35f));
        for (var wave = 0; wave < 90; wave++)
        {
            // A crest is 16 wide, so the furthest one starts at 560 and ends at 576, still 8 short
            // of the edge.
            var (x, y) = (dice.Between(8, Wide - 24), dice.Between(8, High - 8));
            // Path data needs a decimal point; under a culture with a decimal comma the plain
            // format would break it.
            using var crest = Strokes.Path(FormattableString.Invariant($"M{x} {y} q4 -5 8 0 q4 -5 8 0"));
            c.Line(crest, Palette.Royal.WithAlpha(60), 1.2f);
        }
        // Takes 64 throws from the same dice, so it has to stay between the waves and the hills to
        // keep the picture.
        using var coast = Coast(dice);
        // Drawn before the land, which then covers the inner half of the line and leaves a band of
        // 6 along the shore.
        c.Line(coast, Palette.Royal.WithAlpha(70), 12);
        c.Fill(coast, Palette.Shade(Palette.Meadow, 0.45f), Palette.Shade(Palette.Straw, 0.25f));
        c.Save();
        // River and road are cut off at the coast. The Restore below ends this; hills, trees and
        // castles are drawn without the clip.
        c.ClipPath(coast, antialias: true);
        using var river = Strokes.Path("M300 40 C 260 110 350 140 300 190 S 210 260 250 340");
        c.Line(river, Palette.Shade(Palette.Teal, 0.2f), 7);
        c.Line(river, Palette.Sky, 4.5f);
        // The bend at 276, 176 is where the largest castle stands, and both ends lie close to
        // another castle. Move them together.
        using var road = Strokes.Path("M70 250 C 150 200 190 230 276 176 S 420 130 500 96");
        using var pen = Strokes.Pen(Palette.Oak, 2.6f);
        pen.PathEffect = SKPathEffect.CreateDash([7, 6], 0);
        c.DrawPath(road, pen);
        c.Restore();
        // Arguments are evaluated from left to right, so each hill throws x, y and size in that
        // order.
        for (var hill = 0; hill < 16; hill++) Mountain(c, dice.Between(360, 500), dice.Between(190, 300), dice.Between(12, 24));
        for (var hill = 0; hill < 9; hill++) Mountain(c, dice.Between(80, 190), dice.Between(70, 130), dice.Between(10, 20));
        for (var tree = 0; tree < 44; tree++) Tree(c, dice.Between(80, 230), dice.Between(190, 310), dice.Between(5, 8));
        for (var tree = 0; tree < 22; tree++) Tree(c, dice.Between(360, 480), dice.Between(50, 110), dice.Between(5, 8));
        foreach (var (x, y, size) in ((float, float, float)[])[(276, 176, 1.5f), (78, 240, 0.9f), (492, 100, 0.9f), (150, 160, 0.7f), (330, 290, 0.8f)]) Castle(c, x, y, size);
        c.Line(Strokes.Round(3, 3, Wide - 6, High - 6, 6), Palette.Bark.WithAlpha(160), 3);
    }

    /// <summary>An island with bays, a little different at each step around it.</summary>
    private static SKPath Coast(Dice dice)
    {
        const int steps = 64;
        return Strokes.Path("M" + string.Join('L', Enumerable.Range(0, steps).Select(i =>
        {
            var angle = i * MathF.Tau / steps;
            // Reach stays between 0.76 and 1.04. The sines take whole multiples of the angle, 3
            // and 7, so the outline meets its start without a jump.
            var reach = 0.9f + 0.07f * MathF.Sin(3 * angle + 1) + 0.05f * MathF.Sin(7 * angle) + dice.Between(-0.02f, 0.02f);
            return FormattableString.Invariant($"{Wide / 2 + MathF.Cos(angle) * reach * Wide * 0.49f} {High / 2 + MathF.Sin(angle) * reach * High * 0.49f}");
        })) + "Z");
    }

    /// <summary>
    /// The point x, y is the middle of the foot. With size 20 and y 100 the peak is at 72, the
    /// snow's corners at 80 and its lower notch at 83.
    /// </summary>
    internal static void Mountain(SKCanvas c, float x, float y, float size)
    {
        using var body = Strokes.Path(FormattableString.Invariant($"M{x - size} {y} L{x} {y - 1.4f * size} L{x + size} {y} Z"));
        using var snow = Strokes.Path(FormattableString.Invariant($"M{x - size * 0.3f} {y - size} L{x} {y - 1.4f * size} L{x + size * 0.3f} {y - size} L{x} {y - size * 0.85f} Z"));
        c.Fill(body, Palette.Stone, Palette.Slate);
        c.Fill(snow, Palette.Cream);
        // Comes after the snow, whose corners reach slightly past the slopes, and so covers that
        // edge.
        c.Line(body, Palette.Ink.WithAlpha(150), 1.2f);
    }

    private static void Tree(SKCanvas c, float x, float y, float size)
    {
        using var crown = Strokes.Path(FormattableString.Invariant($"M{x - size * 0.7f} {y} L{x} {y - 2 * size} L{x + size * 0.7f} {y} Z"));
        c.Fill(crown, Palette.Leaf, Palette.Pine);
        c.Line(crown, Palette.Ink.WithAlpha(120), 0.8f);
    }

    private static void Castle(SKCanvas c, float x, float y, float size)
    {
        c.Save();
        // Moving before scaling keeps x and y in map units. Line widths grow with size as well:
        // 1.4 becomes 2.1 for the largest castle.
        c.Translate(x, y);
        c.Scale(size);
        using var walls = Strokes.Path("M-13 6 V-7 H-9 V-4 H-6 V-7 H-4 V-14 H-1 V-11 H1 V-14 H4 V-7 H6 V-4 H9 V-7 H13 V6 Z");
        c.Fill(walls, Palette.Cream, Palette.Sand);
        c.Line(walls, Palette.Ink, 1.4f);
        using var gate = Strokes.Path("M-3 6 V1 A3 3 0 0 1 3 1 V6 Z");
        c.Fill(gate, Palette.Bark);
        using var flag = Strokes.Path("M0 -14 V-23 L9 -20 L0 -17");
        c.Fill(flag, Palette.Crimson);
        c.Line(flag, Palette.Ink, 1.1f);
        c.Restore();
    }
}
