/*
 * Enters pictures of light and shade in the book by name, most of them made of a gradient that
 * runs out to alpha 0. Enter walks through lists of names and hands the book a function for each
 * picture; Halo and Vignette enter theirs themselves, while Twinkle, Burst and Orbit only draw on
 * the canvas they are given. Twinkle and Burst draw single frames of a movement, so Enter numbers
 * the names and passes the moment as an angle or an age. Wave gives numbers, not paint: they
 * become the colour channels of the water picture.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Light by itself: halos, rays, sweeps, soft gradients and masks.</summary>
internal static class GlowFamily
{
    public static void Enter(PaintingBook book)
    {
        foreach (var (name, color) in ((string, SKColor)[])[
            ("BlueLight", Palette.Sky), ("payment_light", Palette.Gold), ("report-cup-bg", Palette.Gold),
            ("light_box", Palette.Gold), ("ui_elevate_ef_light", Palette.Gold), ("Aperture_Light", Palette.Cream),
            ("Light_Yellow", Palette.Gold), ("Light_red", Palette.Crimson), ("Light_black", Palette.Ink),
            ("Stove_light", Palette.Amber), ("ui_hero_collect_hlight", Palette.Gold), ("Mask_Lightcolor", Palette.Cream),
            ("button_icon_quests_Bright", Palette.Gold)])
            Halo(book, name, color);
        foreach (var name in (string[])["GetMore_bright_flash", "Progress_Glow", "sanjiaotubiao_texiao"])
            book.Flat(name, 128, 64, c =>
            {
                // The axis falls by 20 while it runs 88 to the right, so the bright band leans a
                // little. Clamp carries the alpha of 0 on beyond both ends.
                using var sweep = SKShader.CreateLinearGradient(new(20, 0), new(108, 20),
                    [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(210), SKColors.White.WithAlpha(0)],
                    SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = sweep };
                c.DrawRect(0, 0, 128, 64, paint);
            });
        foreach (var (name, color, upright) in ((string, SKColor, bool)[])[
            ("Brown_Gradients", Palette.Bark, false), ("Brown_Gradients2", Palette.Sand, false),
            ("Brown_Gradients_normal", Palette.Bark, false), ("Orange_Gradients", Palette.Amber, false),
            ("White_Gradients", Palette.Cream, false), ("Black_Gradients", Palette.Ink, false),
            ("Orange_AndDown_gradient", Palette.Amber, true), ("Rank_Down_gradient", Palette.Bark, true)])
            book.Flat(name, 200, 48, c =>
            {
                // Only the end of the axis differs: down the height of 48 when upright, else along
                // the width of 200. Both ends are clear and the middle has alpha 200.
                using var band = SKShader.CreateLinearGradient(new(0, 0), upright ? new(0, 48) : new(200, 0),
                    [color.WithAlpha(0), color.WithAlpha(200), color.WithAlpha(0)], SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = band };
                c.DrawRect(0, 0, 200, 48, paint);
            });
        // Behind what is chosen: a rim of light, whatever its shape.
        book.Flat("DailyLoginHighlight1", 96, 96, c =>
        {
            c.Fill(Strokes.Round(9, 9, 78, 78, 12), Palette.Gold.WithAlpha(45), Palette.Gold.WithAlpha(45));
            // Ten lines, one unit further in each time, grow from faint to full: alpha 30, 75, 120
            // and so on, 255 from the sixth. Without Math.Min the seventh, 30 + 45 * 6 = 300,
            // would wrap round to 44 as a byte and turn faint again.
            for (var inset = 0; inset < 10; inset++)
                c.Line(Strokes.Round(inset + 1, inset + 1, 94 - 2 * inset, 94 - 2 * inset, 18 - inset), Palette.Gold.WithAlpha((byte)Math.Min(255, 30 + 45 * inset)), 1.5f);
        }, new(24, 24, 24, 24));
        for (var i = 0; i < 8; i++)
        {
            // Eight steps of 45 degrees; a ninth would equal the first, so the frames run round
            // without a jump. The value is worked out here because the loop has a single i: a
            // function that held i itself and ran after the loop would see 8.
            var turn = i * MathF.Tau / 8;
            book.Flat("xingxing_000" + i, 96, 96, c => Twinkle(c, turn, Palette.Cream));
            book.Flat("campaign_light" + i, 96, 96, c => Twinkle(c, turn, Palette.Amber));       // on a map of paper
        }
        for (var i = 0; i < 6; i++)
        {
            // Runs from 1/6 to 1, so the first frame already shows some flash and no frame is
            // spent on age 0.
            var age = (i + 1) / 6f;
            book.Flat("tongyongbaopo000" + i, 200, 200, c => Burst(c, age));
        }
        // Gives "campaign_light-1" the picture of "campaign_light0", and likewise for the burst.
        // Both pictures come from the loops above.
        foreach (var name in (string[])["campaign_light", "tongyongbaopo000"]) book.Also(name + "-1", name + "0");     // labels begin before the first
        // These lights go round a button of the overlay, whose units are higher than wide.
        foreach (var (name, color, from, sweep) in ((string, SKColor, float, float)[])[
            ("ui_merge_ef_loop", Palette.Sky, 0, 360), ("ui_merge_ef_the arrow1", Palette.Gold, 130, 90),
            ("ui_merge_ef_the arrow2", Palette.Gold, 310, 80)])
            book.Flat(name, 104, 122, c => Orbit(c, color, from, sweep));
        foreach (var (name, depth) in ((string, byte)[])[("bg_mask", 130), ("mask", 90)]) Vignette(book, name, depth);
        foreach (var (name, radius) in ((string, float)[])[("mask_1", 8), ("black_mask_round_corner", 12), ("square_black_button_mask", 8)])
            book.Flat(name, 64, 64, c => c.Fill(Strokes.Round(0, 0, 64, 64, radius), Palette.Ink.WithAlpha(120), Palette.Ink.WithAlpha(150)), new(14, 14, 14, 14));
        // Water seen from above, whose edges fit together: how far it pushes what lies under it, to the side and up and down.
        book.Add(new("humianbowen", 128, 128, density => Surfaces.Draw(128, 128, density, p => new(Wave(p.X, p.Y, 0), Wave(p.Y, p.X, 1.7f), 0.5f))));
        // Hat, hair and robe of the sorceress waver, her face and the lower edge do not.
        book.Add(new("character_sorceress_images-Recovered_doudong", 106, 82, density => Surfaces.Draw(106, 82, density, p => Vector3.One,
            p => Math.Clamp((new Vector2((p.X - 53) / 32, (p.Y - 37) / 25).Length() - 0.8f) * 1.6f, 0, Math.Clamp((80 - p.Y) / 14, 0, 1)))));
    }

    /// <summary>Four stars that shine one after the other.</summary>
    static void Twinkle(SKCanvas c, float turn, SKColor color)
    {
        foreach (var (x, y, late) in ((float, float, float)[])[(16, 20, 0), (80, 28, 1.6f), (72, 78, 3.1f), (22, 74, 4.7f)])
        {
            // A star shines for half of the turn and is left out for the rest. The delays are
            // about a quarter turn apart: in frame 2, where turn is 1.57, the first star is at its
            // full size of 14 and the sines of the other three are below zero.
            var light = MathF.Max(0, MathF.Sin(turn - late));
            if (light < 0.05f) continue;
            using var star = MarkFamily.StarPath(x, y, 4 + 10 * light, 4, 0.3f);
            using var paint = new SKPaint { Color = color.WithAlpha((byte)(255 * light)), IsAntialias = true };
            c.DrawPath(star, paint);
        }
    }

    /// <summary>Sparks that fly apart from a flash, from its beginning to its end (1).</summary>
    static void Burst(SKCanvas c, float age)
    {
        // The factor 0.9 keeps the root above zero, so the last frame still has alpha 80, after
        // 235 in the first.
        var left = (byte)(255 * MathF.Sqrt(1 - age * 0.9f));
        using var flash = SKShader.CreateRadialGradient(new(100, 100), 30 + 60 * age,
            [Palette.Cream.WithAlpha(left), Palette.Gold.WithAlpha((byte)(left * 0.6f)), Palette.Gold.WithAlpha(0)], [0, 0.35f, 1],
            SKShaderTileMode.Clamp);
        using (var paint = new SKPaint { Shader = flash }) c.DrawRect(0, 0, 200, 200, paint);
        for (var i = 0; i < 14; i++)
        {
            // The root lets sparks start fast and slow down. The remainders of i break up the even
            // circle: i % 3 shifts the angle by up to 0.4, i % 4 scales the reach from 0.7 to 1.
            // At age 1 the furthest spark is 92 from the middle and 4 in size, which still fits
            // into the half width of 100.
            var (angle, reach) = (i * MathF.Tau / 14 + i % 3 * 0.2f, (18 + 74 * MathF.Sqrt(age)) * (0.7f + i % 4 * 0.1f));
            using var spark = MarkFamily.StarPath(100 + reach * MathF.Cos(angle), 100 + reach * MathF.Sin(angle), 10 - 6 * age, 5, 0.45f);
            using var paint = new SKPaint { Color = (i % 2 == 0 ? Palette.Gold : Palette.Cream).WithAlpha(left), IsAntialias = true };
            c.DrawPath(spark, paint);
        }
    }

    static void Orbit(SKCanvas c, SKColor color, float from, float sweep)
    {
        using var glow = SKMaskFilter.CreateBlur(SKBlurStyle.Solid, 4);
        using var pen = Strokes.Pen(color, 6);
        pen.MaskFilter = glow;
        c.DrawArc(new(8, 9, 96, 113), from, sweep, false, pen);
        // A full loop has no end on which an arrow head could sit.
        if (sweep == 360) return;
        // The arrow is described at angle 0, with its middle at 44, the arc's radius across. The
        // calls work on it in reverse: it is turned to the end of the arc, then stretched in
        // height, nearly as 52 to 44, then moved to the arc's middle. For 310 and 80 it ends at
        // 390, that is 30 degrees.
        c.Translate(52, 61);
        c.Scale(1, 1.175f);
        c.RotateDegrees(from + sweep);
        using var fill = new SKPaint { Color = SKColors.White, IsAntialias = true };
        c.DrawVertices(SKVertexMode.Triangles, [new(34, -2), new(54, -2), new(44, 14)], null, [color, color, color], fill);
    }

    static float Wave(float x, float y, float turn)
    {
        // One turn over the picture's 128 units. The factors of x and y below must stay whole
        // numbers, or opposite edges would no longer meet.
        const float once = MathF.Tau / 128;
        // The three strengths add up to 0.48, so the result stays between 0.02 and 0.98 and fits a
        // colour channel.
        return 0.5f + 0.22f * MathF.Sin((2 * x + 3 * y) * once + turn) + 0.16f * MathF.Sin((y - 3 * x) * once * 2 + 2 * turn) + 0.1f * MathF.Sin((4 * x + y) * once * 2 + 3 * turn);
    }

    /// <summary>Darkens the edges of a whole scene, and leaves its middle alone.</summary>
    static void Vignette(PaintingBook book, string name, byte depth) => book.Flat(name, 160, 200, c =>
    {
        // The radius of 128 is the way from the middle to a corner, so only the corners reach the
        // full depth. Up to 0.55 of it, about 70, nothing is darkened; at the middle of a side, 80
        // away, it is a sixth of the depth.
        using var shade = SKShader.CreateRadialGradient(new(80, 100), 128,
            [Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(depth)], [0, 0.55f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade, IsDither = true };
        c.DrawRect(0, 0, 160, 200, paint);
    });

    static void Halo(PaintingBook book, string name, SKColor color) => book.Flat(name, 160, 160, c =>
    {
        using var glow = SKShader.CreateRadialGradient(new(80, 80), 78,
            [Palette.Shade(color, 0.6f).WithAlpha(235), color.WithAlpha(150), color.WithAlpha(0)], [0, 0.4f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = glow };
        c.DrawRect(0, 0, 160, 160, paint);
        using var fade = SKShader.CreateRadialGradient(new(80, 80), 78, [Palette.Shade(color, 0.7f).WithAlpha(120), color.WithAlpha(0)], SKShaderTileMode.Clamp);
        // The same paint now draws the rays with a weaker gradient, on top of the halo. Both
        // gradients end at 78, just inside the half width of 80.
        paint.Shader = fade;
        using var rays = MarkFamily.StarPath(80, 80, 78, 12, 0.42f);
        paint.IsAntialias = true;
        c.DrawPath(rays, paint);
    });
}
