/*
 * Paints the cave of the seer, the altar, the orb with its light effects, and the treasure map
 * with its mark and frame. Lit renders the models for cave and altar and tints them by distance
 * from the point Light, which the darkening picture uses as well, so the three agree on where the
 * orb shines. The dim orb and the glowing one come from the same Orb painter with other colours.
 * Map works apart from these: it takes its lands from MapFamily and lays them on paper.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Where heroes explore: the seer's cave with his orb, and the map on which treasure lies.</summary>
internal static class ExploreFamily
{
    private const float Wide = 640, High = 960;
    /// <summary>
    /// Both are in pixels of the 640 by 960 pictures. Foot goes to the camera that renders cave and
    /// altar alike, so moving it shifts the two together; Light is only used for shading in 2D.
    /// </summary>
    private static readonly Vector2 Foot = new(320, 640), Light = new(320, 430);
    private static readonly SKColor Night = new(0x1a, 0x16, 0x34), Dusk = new(0x4a, 0x46, 0x86);
    private static readonly Coat Wall = Look.Solid(new(0x5c, 0x58, 0x86)) with { Grain = Grain.Rock }, Ground = Look.Solid(new(0x4e, 0x4c, 0x70)) with { Grain = Grain.Rock };

    public static void Enter(PaintingBook book)
    {
        book.Add(new("ui_hero_ex_cave", Wide, High, density => Lit(density, Cave, Backdrop)) { Detail = 0.8f });
        // Without a backdrop the picture stays transparent around the altar, so it can be laid
        // over the cave.
        book.Add(new("ui_hero_ex_altar", Wide, High, density => Lit(density, Altar, null)) { Detail = 0.9f });
        book.Flat("ui_hero_ex_orb", 240, 240, c => Orb(c, new(0x5a, 0x72, 0x9c), new(0x22, 0x2a, 0x4c), 0.25f));
        book.Flat("ui_hero_ex_orbglow", 400, 400, c =>
        {
            Halo(c, 200, 200, 200, Palette.Sky, 0.85f);
            // Half of 400 less 240: the orb lands in the middle, so this picture and the dim orb
            // line up when their centres do.
            c.Translate(80, 80);
            Orb(c, new(0xd8, 0xf6, 0xff), new(0x2c, 0x74, 0xc8), 1);
        });
        book.Flat("ui_hero_ex_flash", 256, 256, c => Halo(c, 128, 128, 128, Palette.Cream, 1));
        book.Flat("ui_hero_ex_beam", 256, 32, c =>
        {
            using var along = SKShader.CreateLinearGradient(new(0, 0), new(256, 0),
                [Palette.Amber.WithAlpha(0), Palette.Gold.WithAlpha(230), Palette.Cream], [0, 0.3f, 1],
                SKShaderTileMode.Clamp);
            using var across = SKShader.CreateLinearGradient(new(0, 0), new(0, 32),
                [SKColors.White.WithAlpha(0), SKColors.White, SKColors.White.WithAlpha(0)],
                SKShaderTileMode.Clamp);
            // DstIn keeps the colours of the first shader and multiplies them by the alpha of the
            // second. Swapped, the beam would come out white. The result fades at the upper and
            // lower edge and is brightest at the right end.
            using var both = SKShader.CreateCompose(along, across, SKBlendMode.DstIn);
            using var paint = new SKPaint { Shader = both };
            c.DrawRect(0, 0, 256, 32, paint);
        });
        book.Flat("ui_hero_ex_touch", 260, 260, Touch);
        book.Add(new("ui_hero_ex_dark", Wide, High, density => Sheet.Draw(Wide, High, density, c =>
        {
            // Around the orb it stays light.
            using var shade = SKShader.CreateRadialGradient(new(Light.X, Light.Y), 520,
                [Night.WithAlpha(0), Night.WithAlpha(10), Night.WithAlpha(160), new(0x0c, 0x0a, 0x1c, 225)], [0, 0.26f, 0.5f, 1],
                SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shade };
            c.DrawRect(0, 0, Wide, High, paint);
        })) { Detail = 0.5f });
        book.Flat("ui_hero_ex_mark", 84, 84, Mark);
        book.Flat("ui_hero_ex_frame", 96, 96, c =>
        {
            // At an inset of 3 the 6 wide line just reaches the edge of the picture. The gold on
            // top leaves 1.5 of bark on each side.
            c.Line(Strokes.Round(3, 3, 90, 90, 9), Palette.Bark, 6);
            c.Line(Strokes.Round(3, 3, 90, 90, 9), Palette.Gold, 3);
        }, new(14, 14, 14, 14));
        book.Add(new("ui_hero_ex_map", 612, 560, Map) { Detail = 0.9f });
    }

    /// <summary>A place in the cave as the orb lights it.</summary>
    private static SKImage Lit(float density, Action<Model> build, Func<Vector2, Vector3>? behind)
    {
        var model = new Model();
        build(model);
        using var place = Render.Draw(model, new Shot(Wide, High, Foot) { View = View.From(0, 24), Zoom = 125 / View.Unit, Shadow = 0, Line = 1.2f }, density);
        // Null means nothing behind. A using declaration accepts null and then disposes nothing.
        using var back = behind == null ? null : Surfaces.Draw(Wide, High, density, behind);
        return Sheet.Draw(Wide, High, density, c =>
        {
            var all = SKRect.Create(0, 0, Wide, High);
            c.SaveLayer();
            if (back != null) c.DrawImage(back, all, SKSamplingOptions.Default);
            c.DrawImage(place, all, SKSamplingOptions.Default);
            using var glow = SKShader.CreateRadialGradient(new(Light.X, Light.Y), 640,
                [new(0xff, 0xff, 0xff), new(0xe4, 0xe6, 0xff), new(0x9c, 0x98, 0xd4), new(0x4a, 0x42, 0x78)], [0, 0.25f, 0.6f, 1],
                SKShaderTileMode.Clamp);
            // Multiplying with opaque colours leaves alpha as it is, so the empty space around the
            // altar stays empty; a normal blend would fill the whole picture.
            using var light = new SKPaint { Shader = glow, BlendMode = SKBlendMode.Modulate };
            c.DrawRect(all, light);
            c.Restore();
        });
    }

    private static Vector3 Backdrop(Vector2 p)
    {
        float rock = Noise.Cloud(p.X * 0.012f, p.Y * 0.007f, 4, 21), crack = Noise.Cloud(p.X * 0.05f, p.Y * 0.02f, 3, 22);
        // The share of Dusk is 0 for rock up to about 0.15 and 1 from about 0.92. The finer noise
        // then varies the brightness.
        return Vector3.Lerp(Palette.Mix(Night), Palette.Mix(Dusk), Math.Clamp(rock * 1.3f - 0.2f, 0, 1)) * (0.75f + 0.5f * crack);
    }

    private static void Cave(Model m)
    {
        m.Box(0, -0.05f, 3.2f, 9, 0.05f, 12, Ground, Ground);
        var dice = new Dice(5);
        for (var i = 0; i < 15; i++)
        {
            var x = -3.3f + i * 0.47f;
            // The wall bends: z is -2.8 in the middle and about -1.5 at the ends of the row, where
            // x is about 3.3.
            m.Boulder(x, 0, -2.8f + 0.12f * x * x, dice.Between(0.7f, 1.15f), Wall);
        }
        foreach (var (x, z, size) in ((float, float, float)[])[
            (-2.7f, 0.2f, 0.8f), (2.75f, 0.1f, 0.85f), (-2.6f, 1.7f, 0.6f), (2.7f, 1.8f, 0.65f), (-2.3f, 2.9f, 0.5f), (2.2f, 3, 0.55f)])
            m.Boulder(x, 0, z, size, Wall);
        // Stone drips from above.
        for (var i = 0; i < 15; i++)
        {
            // Lengths grow away from the eighth stone, by up to 1.12 at the ends, so the view over
            // the orb stays open. The dice goes on from the boulders, so their number affects
            // these lengths too.
            var (x, long_) = (-2.7f + i * 0.385f, dice.Between(0.5f, 1.1f) + 0.16f * MathF.Abs(i - 7));
            m.Turned(x, 4.6f - long_, -2.5f + 0.3f * (i % 3), Wall, [(0, 0), (0.07f, long_ * 0.4f), (0.2f, long_), (0.3f, long_ + 1)], 7);
        }
        foreach (var (x, z, high, color) in ((float, float, float, SKColor)[])[
            (-2.25f, -1.3f, 1, Palette.Plum), (2.2f, -1.45f, 1.15f, Palette.Teal),
            (-2.1f, 2.3f, 0.7f, Palette.Teal), (2.15f, 2.2f, 0.75f, Palette.Plum)])
            Crystals(m, x, z, high, color);
    }

    /// <summary>
    /// Builds a tuft of five crystals from one foot: each has an offset, a lean in degrees and a
    /// share of the full height. A negative lean tips towards positive x, so the outer crystals
    /// point away from the middle one.
    /// </summary>
    private static void Crystals(Model m, float x, float z, float high, SKColor color)
    {
        // The rotation sits inside the move, so each crystal tips about its own foot and not about
        // the origin of the cave. The column widens by 1.15 from 0.13 to about 0.15, the radius of
        // the cone on it, so the two meet without a ledge. Together they are 1.03 times high times
        // part.
        foreach (var (dx, lean, part) in ((float, float, float)[])[(0, 4, 1), (0.2f, -20, 0.7f), (-0.2f, 24, 0.6f), (0.08f, -42, 0.45f), (-0.1f, 44, 0.4f)])
            m.At(x + dx, 0, z + dx * 0.4f, n => n.At(Matrix4x4.CreateRotationZ(lean * MathF.PI / 180), c =>
                c
                    .Column(0, 0, 0, high * part * 0.13f, high * part * 0.75f, Look.Solid(Palette.Shade(color, 0.35f), 1), 1.15f, 6)
                    .Cone(0, high * part * 0.75f, 0, high * part * 0.15f, high * part * 0.28f, Look.Solid(Palette.Shade(color, 0.55f), 1), 6)));
    }

    /// <summary>Steps around the pillar that bears the orb, and six bowls for fires: the scene's file has their places.</summary>
    private static void Altar(Model m)
    {
        // Three discs of 0.12 each, stacked: their top at 0.36 is where the pillar begins. A
        // change in one height must be carried through to everything above it.
        m.Column(0, 0, 0, 2.35f, 0.12f, Look.DarkStone, 1, 40).Column(0, 0.12f, 0, 1.35f, 0.12f, Look.Stone, 1, 32).Column(0, 0.24f, 0, 0.8f, 0.12f, Look.PaleStone, 1, 28);
        m.Turned(0, 0.36f, 0, Look.PaleStone, [(0.42f, 0), (0.3f, 0.1f), (0.22f, 0.3f), (0.26f, 0.5f), (0.46f, 0.62f), (0.46f, 0.7f)], 24);
        // Starts 0.02 below the pillar's top at 1.06, so the gold ring shows no gap.
        m.Turned(0, 1.04f, 0, Look.Gold, [(0.5f, 0), (0.54f, 0.06f), (0.46f, 0.1f)], 28);
        for (var i = 0; i < 6; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 6);
            // The bowls stand on an ellipse, 60 degrees apart, with the first at x 2 and z 0. With
            // a foot of 0.2 they reach 2.2, still on the lowest disc of 2.35.
            var (x, z) = (2 * c, 1.5f * s);
            m.Column(x, 0.1f, z, 0.2f, 0.08f, Look.Iron, 1, 12).Column(x, 0.15f, z, 0.06f, 0.55f, Look.Iron, 1, 10);
            // The ball fills the bowl as its dark inside.
            m.Turned(x, 0.66f, z, Look.Gold, [(0.06f, 0), (0.2f, 0.08f), (0.27f, 0.2f), (0.24f, 0.2f), (0.18f, 0.1f)], 16).Ball(x, 0.76f, z, 0.17f, Look.Hollow, 0.4f, 10);
        }
    }

    /// <summary>A ball of glass, 240 wide, with mist in it.</summary>
    private static void Orb(SKCanvas c, SKColor core, SKColor rim, float life)
    {
        // The centre and radius for a canvas of 240. The numbers in this method count from them,
        // and Enter relies on the size when it centres the glowing orb.
        const float m = 120, r = 104;
        // The bright centre lies a little to the lower left, opposite the small lower reflection,
        // so the glass looks round and not flat.
        using var inside = SKShader.CreateRadialGradient(new(m - 14, m + 10), r * 1.1f, [core, Palette.Between(core, rim, 0.55f), rim], [0, 0.55f, 1], SKShaderTileMode.Clamp);
        using (var glass = new SKPaint { Shader = inside, IsAntialias = true }) c.DrawCircle(m, m, r, glass);
        c.Save();
        // Keeps the blurred mist inside the glass, 2 pixels short of its rim. The edge is drawn
        // after the Restore, so it isn't clipped and covers that border.
        c.ClipRoundRect(Strokes.Round(m - r + 2, m - r + 2, r * 2 - 4, r * 2 - 4, r - 2), antialias: true);
        using (var mist = new SKPaint {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round,
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5) })
            for (var i = 0; i < 9; i++)
            {
                // life sets how strong the mist is: 0.25 gives alpha 77 and 1 gives 160. It should
                // stay within 0 to 1, so that the result fits in a byte.
                mist.Color = (i % 3 == 0 ? Palette.Plum : Palette.Cream).WithAlpha((byte)(50 + 110 * life));
                // Widths go round through 5, 8, 11 and 14. One paint serves all nine arcs, so
                // colour and width must be set before each is drawn.
                mist.StrokeWidth = 5 + i % 4 * 3;
                var reach = 18 + i * 9f;
                c.DrawArc(new(m - reach, m - reach * 0.6f, m + reach, m + reach * 0.6f), i * 77, 120, false, mist);
            }
        c.Restore();
        using (var edge = new SKPaint { Color = Palette.Shade(rim, 0.5f).WithAlpha(200), Style = SKPaintStyle.Stroke, StrokeWidth = 3, IsAntialias = true })
            c.DrawCircle(m, m, r - 2, edge);
        using var shine = new SKPaint { Color = SKColors.White.WithAlpha(190), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4) };
        c.Save();
        // Turns about the centre of the highlight, so it tilts in place. The Restore comes before
        // the small dot, which would otherwise swing away with it.
        c.RotateDegrees(-38, m - 44, m - 52);
        c.DrawOval(m - 44, m - 52, 30, 15, shine);
        c.Restore();
        c.DrawCircle(m + 50, m + 56, 7, shine);
    }

    /// <summary>
    /// Full colour up to 0.2 of the radius, then a fall to nothing at the rim, so the circle shows
    /// no edge. strong must lie within 0 to 1: above that 255 times it no longer fits in a byte.
    /// </summary>
    private static void Halo(SKCanvas c, float x, float y, float radius, SKColor color, float strong)
    {
        using var shade = SKShader.CreateRadialGradient(new(x, y), radius,
            [color.WithAlpha((byte)(255 * strong)), color.WithAlpha((byte)(110 * strong)), color.WithAlpha(0)],
            [0.2f, 0.55f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        c.DrawCircle(x, y, radius, paint);
    }

    /// <summary>Two arrows that run around the orb: rub here.</summary>
    private static void Touch(SKCanvas c)
    {
        using var line = new SKPaint { Color = Palette.Gold.WithAlpha(235), Style = SKPaintStyle.Stroke, StrokeWidth = 8, StrokeCap = SKStrokeCap.Round, IsAntialias = true };
        using var glow = new SKPaint {
            Color = Palette.Gold.WithAlpha(120), Style = SKPaintStyle.Stroke, StrokeWidth = 18,
            IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7) };
        // The second pass is the same arrow turned by half a circle about the centre at 130.
        foreach (var turn in (float[])[0, 180])
        {
            c.Save();
            c.RotateDegrees(turn, 130, 130);
            c.DrawArc(new(14, 14, 246, 246), 205, 120, false, glow);
            c.DrawArc(new(14, 14, 246, 246), 205, 120, false, line);
            // The arc starts at 205 degrees and spans 120, so it ends at 325. The head is drawn at
            // angle 0, where the circle of radius 116 passes x 246, and this turn carries it to
            // that end. Change the three angles together.
            c.RotateDegrees(325, 130, 130);
            using var head = Strokes.Path("M 232 122 L 246 146 L 260 122 Z");
            using var fill = new SKPaint { Color = Palette.Gold, IsAntialias = true };
            c.DrawPath(head, fill);
            c.Restore();
        }
    }

    /// <summary>A cross on a map.</summary>
    private static void Mark(SKCanvas c)
    {
        using var spot = new SKPaint { Color = Palette.Parchment.WithAlpha(220), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5) };
        c.DrawCircle(42, 42, 32, spot);
        using var ring = new SKPaint {
            Color = Palette.Crimson.WithAlpha(200), Style = SKPaintStyle.Stroke, StrokeWidth = 3,
            IsAntialias = true, PathEffect = SKPathEffect.CreateDash([9, 6], 0) };
        c.DrawCircle(42, 42, 33, ring);
        // Each bar is finished, ink and colour, before the next, so the second lies visibly over
        // the first where they cross.
        foreach (var (x0, x1) in ((float, float)[])[(24, 60), (60, 24)])
        {
            c.Line(x0, 24, x1, 60, Palette.Ink, 15);
            c.Line(x0, 24, x1, 60, Palette.Crimson, 10);
        }
    }

    /// <summary>Small lands drawn on old paper, with a way that joins them.</summary>
    private static SKImage Map(float density)
    {
        const float wide = 612, high = 560;
        var model = new Model();
        // Only fills the model; camera, shadow and tone are set here.
        MapFamily.Treasure(model);
        using var lands = Render.Draw(model, new Shot(wide, high, new(wide / 2, high / 2 + 20))
            { View = View.From(0, 48), Zoom = 62 / View.Unit, Shadow = 0.35f, Line = 1.3f }, density);
        using var paper = Surfaces.Draw(wide, high, density, p =>
        {
            // The distance to the nearest border, made uneven by noise so that the dark margin
            // looks worn. Paper is at 0.72 of its brightness at the border and full from 46 pixels
            // inwards.
            var edge = MathF.Min(MathF.Min(p.X, wide - p.X), MathF.Min(p.Y, high - p.Y)) + 18 * (Noise.Cloud(p.X * 0.03f, p.Y * 0.03f, 3, 12) - 0.5f);
            return Surfaces.Paper(p) * (0.72f + 0.28f * Math.Clamp(edge / 46, 0, 1));
        });
        return Sheet.Draw(wide, high, density, c =>
        {
            var all = SKRect.Create(0, 0, wide, high);
            c.Save();
            c.ClipRoundRect(Strokes.Round(0, 0, wide, high, 14), antialias: true);
            c.DrawImage(paper, all, SKSamplingOptions.Default);
            // Drawn before the lands, so the dashes pass beneath them and show only in between.
            // The curve is fixed: if the lands move, it has to be redrawn to join them.
            using var way = Strokes.Path("M 96 452 C 150 380 90 300 168 250 S 250 120 320 132 S 470 90 500 170 S 420 300 330 320 S 330 430 440 440 S 540 380 540 320");
            using (var dashes = new SKPaint {
                Color = Palette.Brick.WithAlpha(200), Style = SKPaintStyle.Stroke, StrokeWidth = 5,
                StrokeCap = SKStrokeCap.Round, IsAntialias = true, PathEffect = SKPathEffect.CreateDash([12, 12], 0) })
                c.DrawPath(way, dashes);
            // The filter multiplies the lands by a warm tone and the alpha of 235 lets some paper
            // through, so they look printed on it.
            using (var faded = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new(0xff, 0xf0, 0xd8), SKBlendMode.Modulate), Color = SKColors.White.WithAlpha(235) })
                c.DrawImage(lands, all, SKSamplingOptions.Default, faded);
            Rose(c, 556, 500);
            c.Restore();
            // Comes after the Restore, so the rounded clip can't cut into the border.
            c.Line(Strokes.Round(3, 3, wide - 6, high - 6, 12), Palette.Bark, 4);
        });
    }

    /// <summary>The compass on the map.</summary>
    private static void Rose(SKCanvas c, float x, float y)
    {
        // Eight rays, 45 degrees apart: even ones reach 36 and odd ones 20. Each is drawn pointing
        // up while the canvas is turned about the centre.
        for (var i = 0; i < 8; i++)
        {
            c.Save();
            c.RotateDegrees(i * 45, x, y);
            var reach = i % 2 == 0 ? 36 : 20;
            // The invariant culture is needed: where the decimal sign is a comma, a fraction such
            // as 556.5 would be read as two numbers and break the path. The dark and the pale half
            // share the middle line, which makes the ray look folded.
            using (var dark = Strokes.Path(FormattableString.Invariant($"M {x} {y} L {x - 6} {y - 8} L {x} {y - reach} Z"))) c.Fill(dark, Palette.Bark);
            using (var pale = Strokes.Path(FormattableString.Invariant($"M {x} {y} L {x + 6} {y - 8} L {x} {y - reach} Z"))) c.Fill(pale, Palette.Sand);
            c.Restore();
        }
    }
}
