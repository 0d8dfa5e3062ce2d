/*
 * Draws the pictures of the gear screens and enters them into the painting book: frames, grounds,
 * rings, medals, sorting buttons and the knight in his gear. Enter is the way in and first calls
 * ForgeFamily.Enter and GearPage.Enter, so one call brings in those pictures too. Most pictures
 * are flat drawings with fixed names. The knight is rendered from a model instead, and a rule
 * makes his picture from the letters in the name that is asked for.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What the gear screens are made of: frames for pieces, the knight's places, and the badges of skills.</summary>
internal static class GearFamily
{
    private const float Body = 390;
    /// <summary>
    /// The letters of the five pieces, and the start of a name that lists the worn ones. Figure
    /// looks for these same letters, so a new piece needs a letter here and a line there.
    /// </summary>
    private const string All = "wphsa", Dressed = "body_";
    /// <summary>
    /// Index 0 is slate, for "Gear_circle_0". The rings further down count from 1 and so begin with
    /// iron.
    /// </summary>
    private static readonly SKColor[] Tiers = [Palette.Slate, Palette.Iron, Palette.Leaf, Palette.Royal, Palette.Plum, Palette.Crimson, Palette.Gold];

    public static void Enter(PaintingBook book)
    {
        ForgeFamily.Enter(book);
        GearPage.Enter(book);
        for (var tier = 0; tier < Tiers.Length; tier++) Frame(book, "Gear_circle_" + tier, Tiers[tier], false);
        // These names have a space where those of the tiers have an underscore and a capital. They
        // are different pictures, with stones and colours by star.
        for (var star = 1; star <= 3; star++) Frame(book, "gear circle_" + star, star == 1 ? Palette.Amber : star == 2 ? Palette.Gold : Palette.Shade(Palette.Gold, 0.4f), true);
        book.Flat("Equipment_bg", 112, 112, c => Field(c, Palette.Bark));
        book.Flat("Equipment_bg2", 112, 112, c => Field(c, Palette.Oak));
        book.Flat("Equipment_bg_red", 112, 112, c => Field(c, Palette.Shade(Palette.Crimson, -0.35f)));
        book.Flat("dicao_ring", 112, 112, c => Field(c, Palette.Bark));
        foreach (var name in (string[])["kuang", "kuang1"])
            book.Flat(name, 112, 112, c =>
            {
                c.Line(Strokes.Round(4, 4, 104, 104, 13), Palette.Gold.WithAlpha(110), 8);
                c.Line(Strokes.Round(4, 4, 104, 104, 13), Palette.Shade(Palette.Gold, 0.6f), 3);
            }, new(20, 20, 20, 20));
        book.Add(Knight("body", All));
        // Answers for names such as "body_wh": after the prefix just letters from All may follow,
        // in any order. "body_" alone passes too and gives a knight who wears nothing, a doubled
        // letter changes nothing, and "body_x" gets null, as the rule makes no picture for it.
        book.Rule(name => name.StartsWith(Dressed, StringComparison.Ordinal) && name.AsSpan(Dressed.Length).IndexOfAnyExcept(All) < 0
            ? Knight(name, name[Dressed.Length..])
            : null);
        book.Flat("double_deck", 200, 200, c =>
        {
            c.Line(Strokes.Round(5, 5, 190, 190, 10), Palette.Gold.WithAlpha(170), 2.4f);
            c.Line(Strokes.Round(11, 11, 178, 178, 7), Palette.Gold.WithAlpha(90), 1.4f);
        }, new(24, 24, 24, 24));
        book.Flat("corner_pattern", 70, 70, c =>
        {
            using var vine = Strokes.Path("M6 8 L6 64 L62 64 M6 36 C 22 36 34 48 34 64 M6 20 C 32 22 48 38 50 64");
            c.Line(vine, Palette.Gold.WithAlpha(190), 2.6f);
            c.Dot(20, 50, 4.4f, Palette.Gold);
        });
        book.Flat("jianbiantiao", 200, 40, c => c.Fill(Strokes.Round(0, 0, 200, 40, 4), Palette.Gold.WithAlpha(50), Palette.Gold.WithAlpha(18)), new(10, 10, 10, 10));
        book.Flat("gear_arc_back", 400, 200, c =>
        {
            // The ends lie 392 apart, twice the radius of 196, which makes this exactly half an
            // ellipse with its top at y 4. If one is changed, the other has to follow.
            using var fan = Strokes.Path("M4 198 A196 194 0 0 1 396 198 Z");
            c.Fill(fan, Palette.Ink.WithAlpha(225), Palette.Bark.WithAlpha(225));
            c.Line(fan, Palette.Gold, 3);
        });
        book.Flat("Arms_ground", 138, 46, c =>
        {
            // A plate for the tier's star, and a round place for the kind of troops.
            c.Fill(Strokes.Round(3, 6, 118, 34, 10), Palette.Shade(Palette.Royal, -0.1f), Palette.Shade(Palette.Royal, -0.5f));
            c.Line(Strokes.Round(3, 6, 118, 34, 10), Palette.Gold, 2.6f);
            // Overlaps the right end of the plate, so it must be drawn after it.
            c.Dot(117, 23, 20, Palette.Gold);
            c.Dot(117, 23, 17, Palette.Shade(Palette.Bark, 0.1f));
        });
        foreach (var (name, color) in ((string, SKColor)[])[("gear_arc_normal", Palette.Oak), ("gear_arc_down", Palette.Bark)])
            book.Flat(name, 120, 60, c =>
            {
                using var half = Strokes.Path("M3 59 A57 56 0 0 1 117 59 Z");
                c.Fill(half, Palette.Shade(color, 0.3f), Palette.Shade(color, -0.3f));
                c.Line(half, Palette.Gold, 3);
            });
        for (var star = 1; star <= 4; star++) Pips(book, star);
        // The pressed looks differ from the others in colour alone. The "high" buttons have rising
        // bars and the "Low" ones falling bars.
        foreach (var (name, best, color) in ((string, bool, SKColor)[])[
            ("Sequence_button_high", false, Palette.Oak), ("Sequence_button_high_down", false, Palette.Bark),
            ("Sequence_button_Low", true, Palette.Oak), ("Sequence_button_Low_down", true, Palette.Bark)])
            book.Flat(name, 110, 52, c => Order(c, best, color));
        for (var level = 1; level <= 6; level++)
        {
            // Levels 1 to 6 take Tiers[1] to Tiers[6], iron to gold. The debuff and dark rings
            // keep one colour, so their six pictures look alike.
            Ring(book, "Aperture_Light" + level, Tiers[level], true);
            Ring(book, $"Aperture_Light{level}_Debuff", Palette.Crimson, true);
            Ring(book, "Aperture_dark" + level, Palette.Iron, false);
        }
    }

    /// <summary>A knight in what he wears, always of the same size: w for a weapon, p for greaves, h for a helmet, s for a shield, a for armour.</summary>
    private static Painting Knight(string name, string worn) => new(name, Body, Body, density =>
    {
        // The view is fitted to the fully dressed figure, not to the one being drawn. Fitted to
        // what is worn, the knight would change size or place whenever a sword or shield came or
        // went.
        var shot = new Shot(Body, Body, default) { View = View.Shelf, Line = Body / 44, Shadow = 0.3f }.Fit(Figure(All), Body / 12);
        using var image = Render.Draw(Figure(worn), shot, density);
        // The rendered image is disposed when the lambda ends, so the result has to be the copy
        // and not the image itself.
        return Pixels.Copy(image);
    }) { Sprite = true, Group = "icon" };

    private static Model Figure(string worn)
    {
        bool Has(char piece) => worn.Contains(piece, StringComparison.Ordinal);
        return new Model().Person(0.02f, -0.05f, 0, new(Palette.Crimson, Has('h') ? Headgear.GreatHelm : Headgear.Hair, Has('w') ? Weapon.Sword : Weapon.None)
        {
            Armour = Has('a'), Greaves = Has('p'), Shield = Has('s') ? Palette.Crimson : null,
        }, 0, 1.1f);
    }

    /// <summary>Open in the middle; those of advance stars have a stone on each side.</summary>
    private static void Frame(PaintingBook book, string name, SKColor color, bool stones) => book.Flat(name, 112, 112, c =>
    {
        // Strokes without a fill keep the middle open. The colour, 5.6 wide over 8 of ink, leaves
        // 1.2 of ink on either side.
        c.Line(Strokes.Round(5, 5, 102, 102, 13), Palette.Ink, 8);
        c.Line(Strokes.Round(5, 5, 102, 102, 13), color, 5.6f);
        c.Line(Strokes.Round(3.6f, 3.6f, 104.8f, 104.8f, 14), Palette.Shade(color, 0.5f), 1.3f);
        if (!stones) return;
        foreach (var (x, y) in ((float, float)[])[(56, 6), (56, 106), (6, 56), (106, 56)])
        {
            c.Dot(x, y, 6.4f, Palette.Ink);
            c.Orb(x, y, 5, Palette.Royal);
        }
    });

    /// <summary>A medal with pips as on dice.</summary>
    private static void Pips(PaintingBook book, int count) => book.Flat("Star_Medalno" + count, 24, 24, c =>
    {
        c.Dot(12, 12, 11.6f, Palette.Ink);
        c.Orb(12, 12, 10.4f, Palette.Gold);
        (float X, float Y)[] places = count switch
        {
            1 => [(12, 12)],
            2 => [(7, 12), (17, 12)],
            3 => [(12, 6.5f), (6.5f, 16), (17.5f, 16)],
            _ => [(7, 7), (17, 7), (7, 17), (17, 17)]
        };
        foreach (var (x, y) in places)
        {
            c.Dot(x, y, 4.6f, Palette.Ink);
            c.Dot(x, y, 3.2f, Palette.Cream);
        }
    });

    /// <summary>The sign for sorting: bars that rise or fall.</summary>
    private static void Order(SKCanvas c, bool bestFirst, SKColor color)
    {
        var box = Strokes.Round(3, 3, 104, 46, 10);
        c.Fill(box, Palette.Shade(color, 0.3f), Palette.Shade(color, -0.3f));
        c.Line(box, Palette.Gold, 2.4f);
        for (var bar = 0; bar < 4; bar++)
        {
            // Gives heights of 8, 15, 22 and 29, or the same backwards when bestFirst is set. The
            // bars share a foot at y 42, so the height is subtracted to find the top: the tallest
            // starts at 13.
            var high = 8 + 7 * (bestFirst ? 3 - bar : bar);
            c.Fill(Strokes.Round(26 + bar * 16, 42 - high, 11, high, 2), Palette.Cream, Palette.Straw);
        }
    }

    /// <summary>
    /// The darker tone comes first, the reverse of the sorting buttons, which makes the field look
    /// sunken.
    /// </summary>
    private static void Field(SKCanvas c, SKColor color)
    {
        var box = Strokes.Round(3, 3, 106, 106, 14);
        c.Fill(box, Palette.Shade(color, -0.45f), Palette.Shade(color, -0.05f));
        c.Line(box, Palette.Ink, 3);
    }

    private static void Ring(PaintingBook book, string name, SKColor color, bool lit) => book.Flat(name, 105, 105, c =>
    {
        // Discs of falling size leave 3 of ink and 6 of colour as rings. The middle is a dark
        // shade of the colour when lit and plain ink when not.
        c.Dot(52.5f, 52.5f, 50, Palette.Ink);
        c.Dot(52.5f, 52.5f, 47, color);
        c.Dot(52.5f, 52.5f, 41, lit ? Palette.Shade(color, -0.6f) : Palette.Ink);
    });
}
