/*
 * Enters into the painting book the pictures a flag is put together from: a cloth hanging from a
 * bar, twelve patterns, sixteen signs, a corner mark and a shadow. Enter is the way in; for each
 * picture it hands the book a name, a size and a lambda that draws on a canvas. The cloth, the
 * patterns and the shadow share one outline in a square of 96, so they line up when laid over the
 * same rectangle. The two tables give the shapes and, by their order, the numbers in the names.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The parts of an alliance's flag. All are white and grey: whoever draws them gives them their colours.</summary>
internal static class BannerFamily
{
    /// <summary>
    /// The one outline behind the cloth, the cut of the patterns and the shadow: x 15 to 81, with
    /// its tip at (48, 88). A change here moves those together, but the bar in "Banner" has
    /// coordinates of its own and would have to follow by hand.
    /// </summary>
    private const string Cloth = "M15 12 L81 12 L81 64 Q66 70 48 88 Q30 70 15 64 Z";

    /// <summary>The patterns on a banner's cloth, by their number.</summary>
    private static readonly string[] styles =
    [
        "M0 0 L48 0 L48 96 L0 96 Z",                                                    // split
        "M0 0 L96 0 L96 42 L0 42 Z",                                                    // upper half
        "M36 0 L60 0 L60 96 L36 96 Z",                                                  // pale
        "M0 0 L48 0 L48 42 L0 42 Z M48 42 L96 42 L96 96 L48 96 Z",                      // quarters
        "M0 0 L24 0 L96 72 L96 96 L76 96 L0 22 Z",                                      // bend
        "M48 30 L96 74 L96 96 L48 56 L0 96 L0 74 Z",                                    // chevron
        "M37 0 L59 0 L59 32 L96 32 L96 54 L59 54 L59 96 L37 96 L37 54 L0 54 L0 32 L37 32 Z",   // cross
        "M0 28 L96 28 L96 42 L0 42 Z M0 56 L96 56 L96 70 L0 70 Z",                      // bars
        "M24 0 L36 0 L36 96 L24 96 Z M60 0 L72 0 L72 96 L60 96 Z",                      // two pales
        "M0 0 L96 0 L48 50 Z",                                                          // pile
        "M0 0 L22 0 L48 28 L74 0 L96 0 L96 14 L64 42 L96 74 L96 96 L78 96 L48 58 L18 96 L0 96 L0 74 L32 42 L0 14 Z",  // saltire
        "M0 0 L96 0 L96 26 L84 20 L72 26 L60 20 L48 26 L36 20 L24 26 L12 20 L0 26 Z",   // battlements
    ];

    /// <summary>The signs on a banner, drawn in a square of 24.</summary>
    private static readonly string[] symbols =
    [
        "M12 1 L15 9 L23 9 L16.5 14 L19 22 L12 17 L5 22 L7.5 14 L1 9 L9 9 Z",                                                         // star
        "M3 6 L8 11 L12 3 L16 11 L21 6 L19 20 L5 20 Z",                                                                               // crown
        "M11 1 L13 1 L14 14 L19 14 L19 17 L13.5 17 L13.5 23 L10.5 23 L10.5 17 L5 17 L5 14 L10 14 Z",                                  // sword
        "M5 2 L8 2 L8 5 L10.5 5 L10.5 2 L13.5 2 L13.5 5 L16 5 L16 2 L19 2 L19 9 L17 11 L17 22 L14 22 L14 17 Q12 14 10 17 L10 22 L7 22 L7 11 L5 9 Z",   // tower
        "M12 1 Q19 6 20 12 Q18 17 13.5 17 L13.5 23 L10.5 23 L10.5 17 Q6 17 4 12 Q5 6 12 1 Z",                                         // tree
        "M15 2 A10.5 10.5 0 1 0 22 16 A9 9 0 1 1 15 2 Z",                                                                             // moon
        "M12 22 Q1 14 2 7 Q4 1 9 3 Q12 5 12 7 Q12 5 15 3 Q20 1 22 7 Q23 14 12 22 Z",                                                  // heart
        "M12 1 L14 6 L19 3 L18 8 L23 9 L19 12 L23 15 L18 16 L19 21 L14 18 L12 23 L10 18 L5 21 L6 16 L1 15 L5 12 L1 9 L6 8 L5 3 L10 6 Z",   // sun
        "M3 3 L12 7 L21 3 L20 8 L22 13 L12 23 L2 13 L4 8 Z M7.5 11 L10 13 L7.5 14 Z M16.5 11 L14 13 L16.5 14 Z",                      // wolf
        "M12 5 Q16 0 23 3 Q20 5 20 9 Q17 12 14 12 L16 21 L12 18 L8 21 L10 12 Q7 12 4 9 Q4 5 1 3 Q8 0 12 5 Z",                         // eagle
        "M4 2 L20 2 L20 9 L14 9 L14 22 L10 22 L10 9 L4 9 Z",                                                                          // hammer
        "M12 1 L15 8 L12 7 L9 8 Z M11 8 L13 8 L13 18 L16 22 L12 20 L8 22 L11 18 Z",                                                   // arrow
        "M10 1 L14 1 L14 8 L21 8 L21 12 L14 12 L14 23 L10 23 L10 12 L3 12 L3 8 L10 8 Z",                                              // cross
        "M4 4 L12 1 L20 4 L20 12 Q18 19 12 23 Q6 19 4 12 Z M12 5 L7.5 6.5 L7.5 12 Q9 16 12 18.5 Z",                                   // shield
        "M12 2 Q16 7 12 12 Q8 7 12 2 Z M12 12 Q18 8 22 13 Q16 17 12 12 Z M12 12 Q6 8 2 13 Q8 17 12 12 Z M11 13 L13 13 L13 23 L11 23 Z",   // lily
        "M2 14 L22 14 L18 21 L6 21 Z M11 2 L13 2 L13 13 L11 13 Z M14 3 Q21 7 19 12 L14 12 Z M10 5 Q4 8 5 12 L10 12 Z",                // ship
    ];

    public static void Enter(PaintingBook book)
    {
        book.Flat("Banner", 96, 96, c =>
        {
            using var cloth = Strokes.Path(Cloth);
            // The outline goes down before the fill. The cloth then covers the inner half of its
            // width of 5, and about 2.5 stays seen around the edge.
            c.Line(cloth, new(0x50, 0x50, 0x50), 5);
            c.Fill(cloth, SKColors.White, new(0xd0, 0xd0, 0xd0));
            // The bar reaches 3 past the cloth on both sides and, being 7 thick around y 11, hides
            // the cloth's upper edge at y 12.
            c.Line(12, 11, 84, 11, new(0x70, 0x70, 0x70), 7);
            c.Line(12, 10, 84, 10, new(0xe8, 0xe8, 0xe8), 3);
        }, sprite: true);
        for (var i = 0; i < styles.Length; i++)
        {
            // A for loop has a single i for its whole run, so a lambda reading styles[i] after the
            // loop would index past the end. This local belongs to its own turn. The name is built
            // at once: styles[0] becomes "Banner_Graph1", so a pattern put in the middle of the
            // table renumbers those after it.
            var style = styles[i];
            book.Flat($"Banner_Graph{i + 1}", 96, 96, c =>
            {
                using var cloth = Strokes.Path(Cloth);
                using var over = Strokes.Path(style);
                // The table's shapes run on to the edges of the square. Intersecting them with the
                // cloth trims that off: the first entry leaves just the cloth's left half.
                using var cut = cloth.Op(over, SKPathOp.Intersect);
                c.Fill(cut, SKColors.White, new(0xcc, 0xcc, 0xcc));
            }, sprite: true);
        }
        for (var i = 0; i < symbols.Length; i++)
        {
            var symbol = symbols[i];
            book.Flat($"Banner_Pattern{i + 1}", 96, 96, c =>
            {
                // Brings the sign's square of 24 to a width of 46 with its middle at (48, 43): the
                // point (12, 12) lands at 25 + 23 and 20 + 23. With the two calls swapped, the
                // shift would be scaled as well.
                c.Translate(48 - 23, 43 - 23);
                c.Scale(46 / 24f);
                using var sign = Strokes.Path(symbol);
                // The wolf's eyes run the same way round as its head, so the winding rule would
                // fill them; even-odd leaves them open. In return, parts of one sign that overlap
                // would make a hole where they meet.
                sign.FillType = SKPathFillType.EvenOdd;
                c.Line(sign, new(0x30, 0x30, 0x30, 0xb0), 2.2f);
                c.Fill(sign, SKColors.White, new(0xdd, 0xdd, 0xdd));
            }, sprite: true);
        }
        book.Flat("Triangle", 24, 24, c =>
        {
            using var corner = Strokes.Path("M23 1 L23 23 L1 23 Z");
            c.Fill(corner, Palette.Ink.WithAlpha(170));
        });
        book.Flat("Flag_Shadow2", 96, 96, c =>
        {
            using var cloth = Strokes.Path(Cloth);
            // The blur sits on the paint, which is why this picture uses DrawPath with its own
            // paint. Moving the canvas 3 down lets the shadow show below a cloth drawn at the same
            // place.
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
            using var paint = new SKPaint { Color = Palette.Ink.WithAlpha(120), MaskFilter = blur, IsAntialias = true };
            c.Translate(0, 3);
            c.DrawPath(cloth, paint);
        });
    }
}
