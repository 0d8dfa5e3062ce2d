/*
 * Enters panels, wooden bars, frames, boxes and dividing lines into a PaintingBook, as names with
 * a size and a callback that paints them. Enter runs the groups here and then hands the same book
 * to the other families. Textures of wood and paper are computed point by point through
 * Surfaces.Draw, while flat shapes are filled and stroked on a canvas through book.Flat. Planks
 * and window posts join both ways: a computed wood image is laid on a Sheet, then shades, metal
 * and studs are painted over it. Sizes are in picture units, and the density is only passed on to
 * the drawing calls.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Backgrounds, frames, boxes and lines of the screens.</summary>
internal static partial class PanelFamily
{
    public static void Enter(PaintingBook book)
    {
        Backgrounds(book);
        Frames(book);
        Lines(book);
        Bars(book);
        MoreFrames(book);
        ButtonFaces.Enter(book);
        SlidingParts.Enter(book);
        SignFamily.Enter(book);
        BannerFamily.Enter(book);
        GlowFamily.Enter(book);
        TreeFamily.Enter(book);
        Tongues.Enter(book);
        OverlayParts.Enter(book);
        InkDrawing.Enter(book);
        RoadSigns.Enter(book);
    }

    /// <summary>
    /// The size is used twice, for the entry and inside the callback, so taking it from one pair of
    /// parameters keeps the two equal. spot gets a point in picture units and returns its colour as
    /// a vector, which lets callers darken it by multiplying with a plain factor such as Vignette.
    /// </summary>
    static void Surface(PaintingBook book, string name, float wide, float high, Func<Vector2, Vector3> spot)
        => book.Add(new(name, wide, high, d => Surfaces.Draw(wide, high, d, spot)));

    static void Backgrounds(PaintingBook book)
    {
        foreach (var name in (string[])["ui_paper_bottom", "ui_paper_bottomSystem"])
            Surface(book, name, 640, 960, p => Surfaces.Paper(p) * Vignette(p, 640, 960, 0.12f));
        // With 0.3 the corners keep 1 - 0.3 * 2 * 0.8 = 0.52 of their brightness, against 0.808
        // for the paper above with 0.12.
        Surface(book, "ui_bg_wood", 640, 960, p => Surfaces.Boards(p, 80, Palette.Shade(Palette.Bark, 0.12f)) * Vignette(p, 640, 960, 0.3f));
        book.Add(new("window_boards", 520, 960, WindowBoards));
        book.Add(new("window_post", 88, 960, WindowPost));
        // The shift makes the 20 units sample X from 2.5 to 22.5, the middle of a stretch of 25,
        // so no multiple of 25 falls inside the small picture.
        Surface(book, "ui_bg_wood_wen", 20, 20, p => Surfaces.Boards(p + new Vector2(2.5f, 0), 25, Palette.Shade(Palette.Oak, -0.1f)));
        foreach (var (name, high) in ((string, float)[])[("tool bar_bottom", 86), ("tool bar_bottomnew", 86), ("small_bar_bottom", 64)])
            Plank(book, name, 640, high, new(0, 0, 52, 8));
        // Without studs the ends stay plain wood, but the gold lines remain.
        Plank(book, "bg_ui_second_layer", 640, 86, new(0, 0, 52, 8), studs: false);
        // A stud stands 14 units from its end and its shade reaches to 14 + 1 + 5.5 = 20.5, so
        // both lie within the border of 27.
        Plank(book, "frame_metal_top", 640, 46, new(27, 27, 0, 0));
    }

    /// <summary>
    /// The window pictures and Beam share these, since planks and shade must start exactly where
    /// the beam ends. Methods and loops with their own variable named high use that one instead of
    /// this constant.
    /// </summary>
    const float post = 40, high = 960;

    /// <summary>What a wide window shows beside a full screen without a scene: a post with iron bands, and dark planks that can be repeated.</summary>
    static SKImage WindowBoards(float density)
    {
        const float wide = 520;
        // The image is disposed when the method returns, so the canvas callback below must have
        // run by then.
        using var planks = Surfaces.Draw(wide, high, density, p =>
        {
            // Moving the boards by the post's width starts their pattern at the beam's edge. The
            // remaining 520 - 40 = 480 units hold exactly six steps of 80, which is what lets the
            // planks be repeated.
            var wood = Surfaces.Boards(p - new Vector2(post, 0), 80, Palette.Shade(Palette.Bark, -0.32f));
            // y is 0 at half height and 1 at the top and bottom, where the cube below takes off
            // the full 0.35. Halfway out, at 0.5, it takes only about 0.04. shade climbs from 0 at
            // the beam to 1 at X = 86, so the wood beside the beam starts at 0.55 of its
            // brightness.
            float y = MathF.Abs(p.Y / high * 2 - 1), shade = Math.Clamp((p.X - post) / 46, 0, 1);
            return wood * (1 - 0.35f * y * y * y) * (p.X < wide / 2 ? 0.55f + 0.45f * shade : 1);
        });
        return Sheet.Draw(wide, high, density, c =>
        {
            c.DrawImage(planks, SKRect.Create(0, 0, wide, high), SKSamplingOptions.Default);
            Beam(c, density);
        });
    }

    /// <summary>The same post before a land, on which its shade falls.</summary>
    static SKImage WindowPost(float density) => Sheet.Draw(88, high, density, c =>
    {
        // The shade falls from alpha 170 at the beam to 70 after 0.35 * 48 = 16.8 units and to 0
        // at X = 88, so the picture's right edge leaves no visible step on the land.
        using var shade = SKShader.CreateLinearGradient(new(post, 0), new(88, 0),
            [new(0, 0, 0, 170), new(0, 0, 0, 70), new(0, 0, 0, 0)], [0, 0.35f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        c.DrawRect(SKRect.Create(post, 0, 88 - post, high), paint);
        // The beam comes last because its ink line is centred on X = 40 and covers the first 1.25
        // units of the shade.
        Beam(c, density);
    });

    /// <summary>
    /// Paints the post into X 0 to 40 over the full height, for both window pictures. The canvas
    /// must already hold what lies behind, since the right ink line reaches a little past the post.
    /// </summary>
    static void Beam(SKCanvas c, float density)
    {
        using var beam = Surfaces.Draw(post, high, density, p =>
        {
            // Half a sine wave makes the flat wood look round. The 3 extra units on both sides
            // keep the edges off zero: at X = 0 the sine is about 0.2 and the brightness 0.58, in
            // the middle 1 and 1.1.
            float round = MathF.Sin(MathF.PI * Math.Clamp((p.X + 3) / (post + 6), 0, 1));
            // The shift of 20 samples X from 20 to 60, the middle of a step of 80, so the post
            // looks like one piece of timber.
            return Surfaces.Boards(p + new Vector2(20, 0), 80, Palette.Shade(Palette.Bark, 0.05f)) * (0.45f + 0.65f * round);
        });
        c.DrawImage(beam, SKRect.Create(0, 0, post, high), SKSamplingOptions.Default);
        c.Line(post, 0, post, high, Palette.Ink, 2.5f);
        // Centred on 1 instead of 0, the line keeps 2.25 of its 2.5 units inside the picture.
        c.Line(1, 0, 1, high, Palette.Ink, 2.5f);
        // The heights mirror each other about the middle at 480: 70 + 890 and 350 + 610 both make
        // 960. Keep the pairs if a band is moved.
        foreach (float y in (ReadOnlySpan<float>)[70, 350, 610, 890])
        {
            var band = SKRect.Create(0, y - 15, post, 30);
            // The light stop at 0.4 puts the gleam at X = 16, left of the middle, with the darkest
            // iron on the right.
            using var iron = SKShader.CreateLinearGradient(new(0, 0), new(post, 0),
                [Palette.Shade(Palette.Slate, -0.45f), Palette.Shade(Palette.Slate, 0.12f), Palette.Shade(Palette.Slate, -0.5f)],
                [0, 0.4f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = iron };
            c.DrawRect(band, paint);
            foreach (float edge in (ReadOnlySpan<float>)[band.Top, band.Bottom]) c.Line(0, edge, band.Right, edge, Palette.Ink, 2);
            c.Orb(post / 2, y, 5.5f, Palette.Gold);
        }
    }

    /// <summary>
    /// Gives a brightness factor of 1 at the centre that falls towards the edges. The fourth power
    /// across and the sixth along the height keep the middle almost untouched. The middle of a side
    /// loses 0.8 * dark and a corner twice that, so dark must stay below 0.625 for the factor to
    /// remain positive.
    /// </summary>
    static float Vignette(Vector2 p, float wide, float high, float dark)
    {
        float x = MathF.Abs(p.X / wide * 2 - 1), y = MathF.Abs(p.Y / high * 2 - 1);
        return 1 - dark * (x * x * x * x + y * y * y * y * y * y) * 0.8f;
    }

    /// <summary>A wooden beam with gold lines above and below. Studs hold its ends, but not where fields and buttons would cover half of them.</summary>
    static void Plank(PaintingBook book, string name, float wide, float high, RectOffset border = default, bool studs = true)
        => book.Add(new(name, wide, high, d =>
        {
            // Y is sampled from 2 to high + 2, inside the high + 8 given to Boards, so a bar of 86
            // uses 2 to 88 of 94 and no multiple of that step crosses it.
            using var wood = Surfaces.Draw(wide, high, d, p => Surfaces.Boards(p + new Vector2(0, 2), high + 8, Palette.Shade(Palette.Oak, -0.25f), false));
            return Sheet.Draw(wide, high, d, c =>
            {
                c.DrawImage(wood, SKRect.Create(0, 0, wide, high), SKSamplingOptions.Default);
                // Light fades out over the upper 0.3 and dark grows from 0.55 down. The two clear
                // stops keep the colour of their own side, so neither fade turns grey on its way.
                using var shade = SKShader.CreateLinearGradient(new(0, 0), new(0, high),
                    [SKColors.White.WithAlpha(50), SKColors.White.WithAlpha(0), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(130)],
                    [0, 0.3f, 0.55f, 1], SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = shade };
                c.DrawRect(0, 0, wide, high, paint);
                // The lower line sits at high - 3 because GoldLine's dark edge reaches 0.35 * 3 +
                // 1.5 = 2.55 units below its y, which just stays inside the picture.
                foreach (float y in (ReadOnlySpan<float>)[2.5f, high - 3]) GoldLine(c, 0, wide, y, 3);
                // This leaves only the canvas callback; the wood, shade and gold lines are already
                // painted.
                if (!studs) return;
                foreach (float x in (ReadOnlySpan<float>)[14, wide - 14]) { c.Dot(x + 1, high / 2 + 1.5f, 5.5f, Palette.Ink.WithAlpha(140)); c.Orb(x, high / 2, 5, Palette.Gold); }
            });
        }, border));

    /// <summary>
    /// Builds a raised line from three strokes, which must go from dark to light because they
    /// overlap. For thick 3 the dark one is 3 wide and 1.05 lower, the gold 2.1 wide on y itself,
    /// and the gleam 0.66 wide and 0.6 higher.
    /// </summary>
    internal static void GoldLine(SKCanvas c, float x0, float x1, float y, float thick)
    {
        c.Line(x0, y + thick * 0.35f, x1, y + thick * 0.35f, Palette.Shade(Palette.Gold, -0.6f), thick);
        c.Line(x0, y, x1, y, Palette.Gold, thick * 0.7f);
        c.Line(x0, y - thick * 0.2f, x1, y - thick * 0.2f, Palette.Shade(Palette.Gold, 0.6f), thick * 0.22f);
    }

    /// <summary>
    /// Most pictures here are canvas shapes with a border wide enough to hold their corners. The
    /// toast is computed instead: its cover is the cube of a sine over the height, 0.9 at the
    /// middle and about 0.32 at a quarter, and it fades in over the first and last 4 units of the
    /// width.
    /// </summary>
    static void Frames(PaintingBook book)
    {
        // The frame is drawn 7 units lower, because dialogs lay it 7 units above their edge.
        book.Flat("popup1_transparent", 200, 200, c =>
        {
            // Moves the dots and the frame together. The frame is therefore 193 high, 200 - 7, and
            // the lower dots stand at 193 - 15 = 178; change these three numbers together.
            c.Translate(0, 7);
            foreach (var (x, y) in ((float, float)[])[(15, 15), (185, 15), (15, 178), (185, 178)]) c.Dot(x, y, 14.8f, Palette.Ink);   // over the paper's corners
            GoldFrame(c, 200, 193, 16);
        }, new(65, 65, 65, 65));
        Box(book, "type_box", Palette.Shade(Palette.Parchment, -0.1f), Palette.Oak);
        Box(book, "type_box2", Palette.Cream, Palette.Gold);
        Box(book, "backFrame", Palette.Parchment, Palette.Oak);
        Box(book, "rank_single_background", Palette.Shade(Palette.Parchment, 0.2f), Palette.Sand);
        // A toast has only a shade, in which the message's ribbon hangs.
        book.Add(new("toast_background", 64, 160, d => Surfaces.Draw(64, 160, d, _ => Palette.Mix(Palette.Ink),
            p => MathF.Pow(MathF.Sin(MathF.PI * p.Y / 160), 3) * Math.Clamp(8 - MathF.Abs(p.X / 4 - 8), 0, 1) * 0.9f)));
        Veil(book, "dim_sheet", Palette.Ink, 0);   // whoever dims with it tells how much
        Veil(book, "square_black", Palette.Ink.WithAlpha(150), 8);
        Veil(book, "square_white", SKColors.White, 8);     // whoever draws it gives it a colour
        Veil(book, "square_black2", Palette.Ink.WithAlpha(120), 8);
        Veil(book, "square_black3", Palette.Ink.WithAlpha(120), 8);
        Veil(book, "square_blackorg", Palette.Shade(Palette.Bark, -0.2f).WithAlpha(170), 8);
        // Notices lie on it. Where it dims a whole screen, its rim is outside.
        book.Flat("black_Translucent", 64, 64, c =>
        {
            c.Fill(Strokes.Round(1, 1, 62, 62, 8), Palette.Ink.WithAlpha(220), Palette.Ink.WithAlpha(205), Palette.Ink.WithAlpha(220));
            // The gold line is narrower than the dark one on the same path, which leaves 0.6 units
            // of dark on either side.
            c.Line(Strokes.Round(2, 2, 60, 60, 7), Palette.Shade(Palette.Gold, -0.45f), 2.6f);
            c.Line(Strokes.Round(2, 2, 60, 60, 7), Palette.Gold, 1.4f);
        }, new(10, 10, 10, 10));
        // The words below a sign of the main screen stand on these.
        foreach (var (name, color) in ((string, SKColor)[])[("chrome_icon_Countdown", Palette.Ink), ("chrome_icon_Countdown2", Palette.Shade(Palette.Crimson, -0.5f))])
            book.Flat(name, 64, 20, c => c.Fill(Strokes.Round(0, 0, 64, 20, 9), color.WithAlpha(130), color.WithAlpha(130)), new(10, 10, 9, 9));
        // The plate behind an emblem, in the colour of its side.
        book.Flat("emblem_plate", 64, 64, c =>
        {
            var plate = Strokes.Round(2, 2, 60, 60, 9);
            // Only greys are used, so the plate brings no colour of its own and the side's colour
            // must come from whoever draws it.
            c.Fill(plate, new(0xc8, 0xc8, 0xc8), new(0x96, 0x96, 0x96), new(0x5e, 0x5e, 0x5e));
            c.Line(plate, new(0x20, 0x20, 0x20), 4);
            c.Line(Strokes.Round(4.5f, 4.5f, 55, 55, 7), SKColors.White.WithAlpha(110), 1.4f);
        }, new(12, 12, 12, 12));
        Veil(book, "a_0_square", SKColors.Transparent, 0);   // the face of areas that only take clicks
        Veil(book, "backcolor", Palette.Ink.WithAlpha(160), 0);
    }

    /// <summary>
    /// The soft ink line goes on before the rim, so that it shows only as a shade along the inner
    /// edge. The corners end at 2 + 10 = 12 units, well inside the border of 24.
    /// </summary>
    static void Box(PaintingBook book, string name, SKColor fill, SKColor rim) => book.Flat(name, 96, 96, c =>
    {
        var b = Strokes.Round(2, 2, 92, 92, 10);
        c.Fill(b, Palette.Shade(fill, -0.1f), fill, Palette.Shade(fill, 0.2f));
        c.Line(Strokes.Round(4.5f, 5, 87, 87, 8), Palette.Ink.WithAlpha(60), 2.5f);
        c.Line(b, Palette.Shade(rim, -0.35f), 3.5f);
        c.Line(Strokes.Round(2.5f, 2.5f, 91, 91, 9.5f), rim, 1.6f);
    }, new(24, 24, 24, 24));

    /// <summary>
    /// Giving the same colour twice makes an even fill. The largest radius in use, 8, stays inside
    /// the border of 12, so the rounding is kept out of the middle.
    /// </summary>
    static void Veil(PaintingBook book, string name, SKColor color, float radius)
        => book.Flat(name, 64, 64, c => c.Fill(Strokes.Round(0, 0, 64, 64, radius), color, color), new(12, 12, 12, 12));

    /// <summary>A frame of carved wood and gold, open in the middle, with a jewel on each corner.</summary>
    internal static void GoldFrame(SKCanvas c, float wide, float high, float thick)
    {
        // Three strokes share one centre line, and the wider ones show as edges. For thick 16 the
        // line is inset 9, ink covers 0 to 18, bark 1.5 to 16.5 and oak 3.5 to 14.5. thick must be
        // above 5, or the oak stroke has no width.
        var mid = Strokes.Round(thick / 2 + 1, thick / 2 + 1, wide - thick - 2, high - thick - 2, 14);
        c.Line(mid, Palette.Ink, thick + 2);
        c.Line(mid, Palette.Bark, thick - 1);
        c.Line(mid, Palette.Oak, thick - 5);
        c.Line(Strokes.Round(thick / 2 - 1, thick / 2 - 1, wide - thick + 2, high - thick + 2, 15), Palette.Shade(Palette.Oak, 0.3f).WithAlpha(130), 2);
        // One gold line runs near the outer edge and one near the inner; the radius shrinks with
        // the inset, to 14.7 and 8.5 for thick 16, so that the curves stay roughly parallel.
        foreach (float inset in (ReadOnlySpan<float>)[2.6f, thick - 1])
        {
            var line = Strokes.Round(inset, inset, wide - inset * 2, high - inset * 2, 16 - inset * 0.5f);
            c.Line(line, Palette.Shade(Palette.Gold, -0.45f), 3);
            c.Line(line, Palette.Gold, 1.8f);
        }
        // The jewels come last to cover the frame's bends. Their distance of 15 and their radii do
        // not follow thick, so a much thicker frame would show around them.
        foreach (var (x, y) in ((float, float)[])[(15, 15), (wide - 15, 15), (15, high - 15), (wide - 15, high - 15)])
        {
            c.Dot(x, y, 12.5f, Palette.Ink);
            c.Orb(x, y, 11.2f, Palette.Gold);
            c.Dot(x, y, 7, Palette.Shade(Palette.Gold, -0.55f));
            c.Orb(x, y, 5.8f, Palette.Crimson);
            c.Dot(x - 1.8f, y - 2, 1.5f, SKColors.White.WithAlpha(200));
        }
    }

    static void Lines(PaintingBook book)
    {
        foreach (var name in (string[])["between line", "between line_list_small", "mail_Split-line"])
            book.Flat(name, 600, 8, c =>
            {
                // Fades in over the first 120 units and out over the last 120.
                using var fade = SKShader.CreateLinearGradient(new(0, 0), new(600, 0),
                    [Palette.Bark.WithAlpha(0), Palette.Bark.WithAlpha(170), Palette.Bark.WithAlpha(170), Palette.Bark.WithAlpha(0)],
                    [0, 0.2f, 0.8f, 1], SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = fade };
                c.DrawRect(0, 2.5f, 600, 1.8f, paint);
                using var below = SKShader.CreateLinearGradient(new(0, 0), new(600, 0),
                    [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(0)],
                    [0, 0.2f, 0.8f, 1], SKShaderTileMode.Clamp);
                // The same paint now takes the light shader. The light line starts at 2.5 + 1.8 =
                // 4.3, right below the dark one, which makes the pair look like a groove.
                paint.Shader = below;
                c.DrawRect(0, 4.3f, 600, 1.2f, paint);
                using var gem = Strokes.Path("M300 0 L305 4 L300 8 L295 4 Z");
                c.Fill(gem, Palette.Gold, Palette.Shade(Palette.Gold, -0.4f));
            });
    }

    static void Bars(PaintingBook book)
    {
        book.Flat("progress_bar_bottom", 200, 26, c =>
        {
            // The round ends take 1 + 12 = 13 units, within the border of 14.
            var b = Strokes.Round(1, 1, 198, 24, 12);
            c.Fill(b, new SKColor(0x1d, 0x12, 0x0d), new SKColor(0x4a, 0x33, 0x25));
            c.Line(b, Palette.Shade(Palette.Gold, -0.5f), 2);
        }, new(14, 14, 0, 0));
        foreach (var (name, color) in ((string, SKColor)[])[
            ("progress_bar2_rate", Palette.Meadow), ("payment_Progressbar_Orange", Palette.Amber),
            ("lv_The-progress-bar1_grey_HD", Palette.Slate)])
            Filling(book, name, color);
    }

    /// <summary>What runs through a progress bar.</summary>
    static void Filling(PaintingBook book, string name, SKColor color)
        => book.Flat(name, 200, 22, c =>
        {
            // The fill's ends take 0.5 + 10.5 = 11 units and the gloss's 7 + 3 = 10, so both fit
            // in the border of 12.
            var b = Strokes.Round(0.5f, 0.5f, 199, 21, 10.5f);
            c.Fill(b, Palette.Shade(color, 0.35f), color, Palette.Shade(color, -0.3f));
            c.Fill(Strokes.Round(7, 3, 186, 6, 3), SKColors.White.WithAlpha(130), SKColors.White.WithAlpha(20));
            c.Line(b, Palette.Shade(color, -0.6f), 1.2f);
        }, new(12, 12, 0, 0));
}
