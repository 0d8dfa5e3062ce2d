/*
 * Registers the pictures of the opening story with the painting book: the night scene in a narrow
 * and a wide form, the king's map, a black tile, a light frame and pointing hands. Enter only
 * hands over names, sizes and painters; the drawing happens when the book calls a painter. Night
 * composes rendered models with Crown, Ridge and Glow from back to front, while Point places the
 * one drawn Hand for every direction. Both forms of the night share the coordinates of the 640
 * wide picture, so that their land meets at the seams.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What a new ruler sees first: the story's night, the king's map, and the hand and the light that show him what to tap.</summary>
internal static class StoryFamily
{
    private const float Wide = 640, High = 960, Map = 640, HandLong = 140, HandWide = 104;

    public static void Enter(PaintingBook book)
    {
        book.Add(new("fte_scene1", Wide, High, density => Night(density, 0)));
        book.Add(new("fte_scene1_around", Wide + 2 * TitleFamily.Beside, High, density => Night(density, TitleFamily.Beside)) { Detail = 0.5f });
        book.Flat("fte_King_map", Map, Map, KingsMap);
        book.Flat("fte_black", 16, 16, c => c.Clear(SKColors.Black));
        book.Flat("fte_light", 96, 96, c =>
        {
            var frame = Strokes.Round(7, 7, 82, 82, 14);
            // Six strokes 14, 12, 10, 8, 6 and 4 wide lie on one another, so the glow grows denser
            // towards the frame. The widest reaches 7 outwards from a frame that lies 7 inside,
            // just to the picture's edge.
            for (var i = 0; i < 6; i++) c.Line(frame, Palette.Gold.WithAlpha(42), 14 - 2 * i);
            c.Line(frame, Palette.Amber, 5);
            c.Line(frame, Palette.Cream, 2.4f);
        }, new(30, 30, 30, 30));
        // Left and up are mirrored as well, so that the hand never stands on its head: its upper
        // edge stays on top when it points left, and to the right when it points down or up.
        foreach (var (way, turn, mirrored) in ((string, float, bool)[])[("right", 0, false), ("down", 90, false), ("left", 0, true), ("up", 270, true)])
        {
            book.Flat("pointing_" + way, 92, 92, c => Point(c, 92, 92, turn, mirrored, 0.9f, 46), sprite: true);
            // The tutorial swings a hand of its own: the tip lies at the edge, so that it almost touches its target.
            var (wide, high) = turn == 0 ? (HandLong, HandWide) : (HandWide, HandLong);
            // With 26 before the middle and a scale of 1.02, the fingertip at 89 lands (89 - 26) *
            // 1.02 = 64 from the centre, and its outline about 67, of the 70 there are.
            book.Flat("reaching_" + way, wide, high, c => Point(c, wide, high, turn, mirrored, 1.02f, 26), sprite: true);
        }
    }

    /// <summary>A crown in the stars over a small castle with light in its windows. For wide windows the night goes on to both sides.</summary>
    private static SKImage Night(float density, float beside)
    {
        var home = new Model();
        home.At(0, 0, 0, m => Castles.Build(m, 1, 1));
        // Castle and trees are rendered once as images and then stamped, the trees many times in
        // several sizes. Both are disposed of when Night returns, so the sheet must be drawn
        // before that.
        using var castle = Render.Draw(home, new Shot(300, 300, new(150, 215)) { Zoom = 0.86f, Line = 1.5f, Shadow = 0.3f }, density);
        var grove = new Model();
        for (var i = 0; i < 9; i++) grove.Fir(i * 0.34f - 1.4f, 0, i % 2 * 0.4f, 1.5f + 0.5f * Noise.Cell(i, 7));
        using var trees = Render.Draw(grove, new Shot(300, 200, new(150, 150)) { Line = 1.5f }, density);
        // After the shift below, x = 0 is the left edge of the middle picture in both forms. With
        // 840 beside it, the sheet runs from -840 to 1480.
        var (left, wide) = (-beside, Wide + 2 * beside);
        return Sheet.Draw(wide, High, density, c =>
        {
            c.Translate(beside, 0);
            var smooth = new SKSamplingOptions(SKFilterMode.Linear);
            using var sky = SKShader.CreateLinearGradient(new(0, 0), new(0, 700),
                [new(0x0b, 0x10, 0x2a), new(0x1c, 0x2a, 0x55), new(0x4a, 0x3f, 0x70), new(0xb8, 0x6a, 0x5c)],
                [0, 0.45f, 0.78f, 1], SKShaderTileMode.Clamp);
            using var air = new SKPaint { Shader = sky };
            c.DrawRect(left, 0, wide, High, air);
            // The number of stars follows the width to keep them equally dense: 130 for 640, 472
            // for 2320. Their places depend on the width too, so the two forms scatter them
            // differently.
            for (var i = 0; i < 130 * wide / Wide; i++)
            {
                var (x, y) = (left + wide * Noise.Cell(i, 1), 560 * Noise.Cell(i, 2));
                // Stars fade towards the horizon: the part that varies is whole at the top and a
                // tenth at 560.
                c.Dot(x, y, 0.6f + 1.3f * Noise.Cell(i, 3), Palette.Cream.WithAlpha((byte)(60 + 170 * Noise.Cell(i, 4) * (1 - y / 620))));
            }
            Crown(c);
            for (var layer = 0; layer < 4; layer++) Ridge(c, layer, beside);
            // Multiplies the daylight colours of the images by a dusky blue: red and green fall to
            // about 0.42 and 0.44, blue only to 0.66.
            using var dark = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new(0x6a, 0x70, 0xa8), SKBlendMode.Modulate) };
            // Runs only for the wide form. With 840 beside, x is 350 and 640, which puts groves at
            // -410 and -700 on the left and at 760 and 1050 on the right, all clear of the middle
            // picture.
            for (var x = 350f; x < beside; x += 290)
                foreach (var at in (float[])[-60 - x, 410 + x]) c.DrawImage(trees, SKRect.Create(at, 650 + 24 * Noise.Cell((int)at, 5), 300, 200), smooth, dark);
            c.DrawImage(trees, SKRect.Create(-60, 650, 300, 200), smooth, dark);
            c.DrawImage(trees, SKRect.Create(410, 660, 300, 200), smooth, dark);
            c.DrawImage(castle, SKRect.Create(170, 600, 300, 300), smooth, dark);
            // Comes after the castle, so that the light lies on its walls, and before the nearer
            // groves, which stand dark in front of it.
            Glow(c, 322, 740);
            for (var x = 400f; x < beside; x += 400)
                foreach (var at in (float[])[-130 - x, 360 + x]) c.DrawImage(trees, SKRect.Create(at, 780 + 30 * Noise.Cell((int)at, 6), 420, 280), smooth, dark);
            c.DrawImage(trees, SKRect.Create(-130, 770, 420, 280), smooth, dark);
            c.DrawImage(trees, SKRect.Create(360, 790, 420, 280), smooth, dark);
            using var foot = SKShader.CreateLinearGradient(new(0, 820), new(0, High), [SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(200)], SKShaderTileMode.Clamp);
            using var floor = new SKPaint { Shader = foot };
            c.DrawRect(left, 820, wide, High - 820, floor);
        });
    }

    /// <summary>Light that falls out of the windows.</summary>
    private static void Glow(SKCanvas c, float x, float y)
    {
        const float far = 110;
        using var fall = SKShader.CreateRadialGradient(new(x, y), far,
            [Palette.Amber.WithAlpha(80), Palette.Amber.WithAlpha(28), Palette.Amber.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var light = new SKPaint { Shader = fall, IsAntialias = true };
        c.DrawCircle(x, y, far, light);
    }

    private static void Ridge(SKCanvas c, int layer, float beside)
    {
        // One point every 10 units: 0 to 64 for the narrow form, -84 to 148 for the wide one,
        // which is -840 to 1480. The noise takes the index itself, so the same x has the same
        // height in both forms and the ridges join at the seam.
        var more = (int)beside / 10;
        var points = string.Join(' ', Enumerable.Range(-more, 65 + 2 * more).Select(i => FormattableString.Invariant(
            $"L{i * 10} {600 + layer * 52 - (layer < 2 ? 110 : 50) * Noise.Cloud(i * 0.11f + layer * 9, 0, 4, 80 + layer)}")));
        using var land = Strokes.Path($"M{-beside} {High} {points} L{Wide + beside} {High} Z");
        SKColor[] tones = [new(0x5a, 0x4a, 0x76), new(0x3c, 0x3a, 0x62), new(0x27, 0x33, 0x4c), new(0x1d, 0x2c, 0x36)];
        // Straight down: the land beside the picture must have the same colour at the seam.
        using var fall = SKShader.CreateLinearGradient(new(0, 490 + layer * 52), new(0, High), [tones[layer], Palette.Shade(tones[layer], -0.35f)], SKShaderTileMode.Clamp);
        using var ground = new SKPaint { Shader = fall, IsAntialias = true };
        c.DrawPath(land, ground);
    }

    private static void Crown(SKCanvas c)
    {
        using var shine = SKShader.CreateRadialGradient(new(320, 236), 190, [Palette.Gold.WithAlpha(90), Palette.Gold.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var light = new SKPaint { Shader = shine, IsAntialias = true };
        c.DrawCircle(320, 236, 190, light);
        using var crown = Strokes.Path("M232 282 L214 190 L264 232 L286 168 L320 222 L354 168 L376 232 L426 190 L408 282 Q320 300 232 282 Z");
        // The outline goes first and the fill covers its inner half, so 4 of the 8 remain around
        // the crown. The band then repeats the crown's lower curve exactly; change both together.
        c.Line(crown, Palette.Shade(Palette.Amber, -0.55f), 8);
        c.Fill(crown, Palette.Shade(Palette.Gold, 0.55f), Palette.Shade(Palette.Amber, -0.15f));
        using var band = Strokes.Path("M232 282 Q320 300 408 282 L411 264 Q320 282 229 264 Z");
        c.Fill(band, Palette.Shade(Palette.Amber, 0.1f), Palette.Shade(Palette.Amber, -0.4f));
        foreach (var (x, y) in ((float, float)[])[(214, 186), (286, 163), (354, 163), (426, 186)]) c.Orb(x, y, 8, Palette.Cream);
        foreach (var (x, y, gem) in ((float, float, SKColor)[])[(262, 276, Palette.Royal), (320, 281, Palette.Crimson), (378, 276, Palette.Royal)]) c.Orb(x, y, 7, gem);
    }

    /// <summary>The march on parchment, with its middle marked.</summary>
    private static void KingsMap(SKCanvas c)
    {
        const float scale = 1.72f;
        var sheet = Strokes.Round(14, 14, Map - 28, Map - 28, 10);
        c.Shadow(sheet, 0, 5, 8, 160);
        c.Fill(sheet, Palette.Parchment, Palette.Sand);
        c.Save();
        // The clip is set before the scale and so counts in picture units; the map below counts in
        // its own.
        c.ClipRoundRect(Strokes.Round(34, 34, Map - 68, Map - 68, 6), antialias: true);
        c.Scale(scale);
        // Brings the map's point (276, 178) to the middle of the picture: 1.72 * (276 + 320 / 1.72
        // - 276) = 320. The red ring further down is drawn in picture units, so it must move
        // whenever this point or the scale changes.
        c.Translate(Map / 2 / scale - 276, Map / 2 / scale - 178);
        SeasonMap.Land(c);
        foreach (var (x, y, size) in ((float, float, float)[])[(316, 44, 14), (292, 50, 18)]) SeasonMap.Mountain(c, x, y, size);      // where the river springs
        c.Restore();
        // Clear for the first 119 units from the middle (0.3 of a radius of 397), then ever
        // browner. The corners lie 430 or more away, beyond the radius, and keep the darkest tone.
        using var age = SKShader.CreateRadialGradient(new(Map / 2, Map / 2), Map * 0.62f,
            [Palette.Sand.WithAlpha(0), Palette.Sand.WithAlpha(40), Palette.Oak.WithAlpha(190)], [0.3f, 0.62f, 1],
            SKShaderTileMode.Clamp);
        using var stain = new SKPaint { Shader = age, IsAntialias = true };
        c.DrawRoundRect(sheet, stain);
        c.Line(Strokes.Round(34, 34, Map - 68, Map - 68, 6), Palette.Bark, 3);
        c.Line(Strokes.Round(26, 26, Map - 52, Map - 52, 8), Palette.Oak, 2);
        c.Line(Strokes.Round(242, 240, 156, 136, 60), Palette.Crimson.WithAlpha(70), 12);
        c.Line(Strokes.Round(242, 240, 156, 136, 60), Palette.Crimson, 5);
    }

    /// <param name="ahead">Of the hand so much lies before the picture's middle.</param>
    private static void Point(SKCanvas c, float wide, float high, float turn, bool mirrored, float scale, float ahead)
    {
        // Canvas steps act on the hand in reverse order: its point (ahead, 46) moves to the
        // origin, then it is scaled, mirrored, turned and set in the middle. Mirroring before the
        // turn is why up flips the hand's height and not its length.
        c.Translate(wide / 2, high / 2);
        c.RotateDegrees(turn);
        if (mirrored) c.Scale(turn == 0 ? -1 : 1, turn == 0 ? 1 : -1);
        c.Scale(scale);
        c.Translate(-ahead, -46);
        Hand(c);
    }

    /// <summary>A gloved hand that points to the right.</summary>
    private static void Hand(SKCanvas c)
    {
        using var hand = Strokes.Path(
            "M24 34 C32 24 42 22 50 26 L46 34 L80 34 Q89 34 89 41 Q89 48 80 48 L60 48 Q66 50 65 56 Q65 61 60 61 Q63 64 61 69 Q59 73 54 72 Q54 79 46 79 L34 78 Q28 77 24 72 Z");
        using var cuff = Strokes.Path("M6 30 L22 28 Q26 28 26 32 L26 74 Q26 78 22 78 L6 76 Q3 76 3 72 L3 34 Q3 30 6 30 Z");
        using var folds = Strokes.Path("M60 48 L44 48 M60 61 L46 61 M54 72 L45 72");
        // Both outlines precede both fills, or the ink of the cuff would cut across the glove
        // where the two overlap, between 24 and 26.
        c.Line(hand, Palette.Ink, 6);
        c.Line(cuff, Palette.Ink, 6);
        c.Fill(hand, SKColors.White, Palette.Shade(Palette.Sand, 0.35f));
        c.Line(folds, Palette.Bark, 2.2f);
        c.Fill(cuff, Palette.Shade(Palette.Crimson, 0.2f), Palette.Shade(Palette.Crimson, -0.3f));
        c.Line(22, 32, 22, 74, Palette.Gold, 3);
    }
}
