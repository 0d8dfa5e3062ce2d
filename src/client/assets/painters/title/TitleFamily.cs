/*
 * Registers the logo, the icon, the loading screens with their bar and the eight frames of the
 * wheel, and paints them when the book asks. Logo stacks Crest, Ribbon and the outline from
 * Lettering, and the icon reuses Shield alone. Land lays rendered castle and groves over a
 * backdrop that Sky computes point by point. As in the night of the story, the narrow and the wide
 * land share one coordinate system, with 0 to 640 as the middle, so a change to Sky or to the
 * shifts must hold for both.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The first things that anybody sees: the name of the game, the land behind it and the turning wheel.</summary>
internal static class TitleFamily
{
    /// <summary>How far the land behind the loading bar goes on to each side of a wide window.</summary>
    public const float Beside = 840;

    public static void Enter(PaintingBook book)
    {
        book.Flat("gamelogo_en", 520, 240, Logo);
        book.Flat("game_icon", 96, 96, c =>
        {
            // Fits the arms into 96: their axis at 260 comes to (260 - 180) * 0.6 = 48, and their
            // height of 4 to 150 to 4.2 to 91.8.
            c.Scale(0.6f);
            c.Translate(-180, 3);
            Shield(c);
        }, sprite: true);
        foreach (var name in (string[])["loading_Background", "splash"]) book.Add(new(name, 640, 960, d => Land(d, 0)));
        book.Add(new("loading_Around", 640 + 2 * Beside, 960, d => Land(d, Beside)) { Detail = 0.5f });
        CampaignRoad.Enter(book);
        book.Flat("loading_progressbar", 420, 92, c =>
        {
            // The radius is half the height, so the ends are half circles. The gold stroke is
            // narrower than the ink beneath it and leaves a dark rim of 0.8 on each side.
            var b = Strokes.Round(3, 26, 409, 40, 20);   // the bar itself lies 30 below the picture's upper edge
            c.Fill(b, Palette.Ink, new SKColor(0x4a, 0x33, 0x25));
            c.Line(b, Palette.Ink, 4);
            c.Line(b, Palette.Gold, 2.4f);
        });
        for (int i = 1; i <= 8; i++)
        {
            // A copy for each round: the painters run later and would otherwise all see the loop's
            // final value, 9.
            int step = i;
            book.Flat("load_" + i, 96, 96, c => Wheel(c, step), sprite: true);
        }
    }

    /// <summary>Eight gold lozenges around a point; the lit one runs.</summary>
    static void Wheel(SKCanvas c, int step)
    {
        for (int i = 0; i < 8; i++)
        {
            c.Save();
            c.RotateDegrees(i * 45, 48, 48);
            // The stone at step - 1 is fully lit and those behind it lose an eighth each, down to
            // 0.125 just ahead of it. Adding 16 keeps the remainder from going negative: step 1
            // and stone 7 give 9 % 8 = 1, so 0.875.
            float lit = 1 - (step - 1 - i + 16) % 8 / 8f;
            using var stone = Strokes.Path("M48 8 L56 20 L48 32 L40 20 Z");
            c.Line(stone, Palette.Ink.WithAlpha((byte)(90 + 150 * lit)), 3.4f);
            c.Fill(stone, Palette.Between(Palette.Bark, Palette.Shade(Palette.Gold, 0.6f), lit), Palette.Between(Palette.Bark, Palette.Amber, lit));
            c.Restore();
        }
    }

    static void Logo(SKCanvas c)
    {
        var (name, wide) = Lettering.Word("HIGHMARCH", 12);
        // The path from Word belongs to this method; this second name only serves to dispose of it
        // at the end.
        using var owned = name;
        // The nine letters take 720 and the eight gaps 96, so 816 shrinks to 440 by 0.54. Height
        // is stretched by 1.3 to about 70. The letters then stand from 40 to 480, centred in 520.
        float scale = 440 / wide;
        name.Transform(SKMatrix.CreateScale(scale, scale * 1.3f));
        name.Transform(SKMatrix.CreateTranslation(40, 112));

        c.Save();
        // Scaling by 0.84 would pull the crest to the left; moving it by 0.16 of 260 first keeps
        // its axis at 260.
        c.Translate(260 * 0.16f, 20);
        c.Scale(0.84f);
        Crest(c);
        c.Restore();
        // Stays in force to the end, so that ribbon and letters move down together.
        c.Translate(0, 12);
        Ribbon(c);
        c.Save();
        c.Translate(0, 5);
        // Strokes go from wide to narrow, each leaving a rim of the one before: a shadow 5 lower,
        // then ink, then dark amber, and the gold face last.
        c.Line(name, Palette.Ink.WithAlpha(120), 15);
        c.Restore();
        c.Line(name, Palette.Ink, 13);
        c.Line(name, Palette.Shade(Palette.Amber, -0.45f), 6);
        var b = name.Bounds;
        // The tones turn from gold to dark between 0.48 and 0.52, almost a hard line, which gives
        // the look of polished metal.
        using var gold = SKShader.CreateLinearGradient(new(0, b.Top), new(0, b.Bottom),
            [Palette.Cream, Palette.Shade(Palette.Gold, 0.45f), Palette.Gold, Palette.Shade(Palette.Amber, -0.25f), Palette.Gold, Palette.Shade(Palette.Gold, 0.5f)],
            [0, 0.2f, 0.48f, 0.52f, 0.78f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = gold, IsAntialias = true };
        c.DrawPath(name, paint);
        // A bright edge above and a dark one below make the letters stand out.
        c.Save();
        // The clip stays where it is while the strokes move. Shifted 1.6 down, the white one shows
        // inside the upper edges; the next shift leaves the dark one 1.8 above the true outline,
        // so it shows inside the lower edges.
        c.ClipPath(name, antialias: true);
        c.Translate(0, 1.6f);
        c.Line(name, SKColors.White.WithAlpha(150), 1.6f);
        c.Translate(0, -3.4f);
        c.Line(name, Palette.Ink.WithAlpha(90), 1.6f);
        c.Restore();
    }

    static void Ribbon(SKCanvas c)
    {
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            c.Save();
            // Mirrors about x = 260, so one drawn tail serves both sides. The tails start at 440
            // and the band, painted later, reaches 498: they seem to come from behind it.
            c.Scale(s, 1, 260, 0);
            using var tail = Strokes.Path("M440 138 L516 146 L498 172 L516 200 L440 192 Z");
            c.Line(tail, Palette.Ink, 6);
            c.Fill(tail, Palette.Shade(Palette.Crimson, -0.1f), Palette.Shade(Palette.Crimson, -0.5f));
            c.Restore();
        }
        using var band = Strokes.Path("M22 128 Q260 106 498 128 L498 196 Q260 174 22 196 Z");
        c.Line(band, Palette.Ink, 7);
        c.Fill(band, Palette.Shade(Palette.Crimson, 0.12f), Palette.Shade(Palette.Crimson, -0.35f));
        using var lines = Strokes.Path("M24 135 Q260 113 496 135 M24 189 Q260 167 496 189");
        c.Line(lines, Palette.Gold, 2.6f);
    }

    /// <summary>A shield with a castle over crossed swords.</summary>
    static void Crest(SKCanvas c)
    {
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            c.Save();
            c.Scale(s, 1, 260, 0);
            // The turn lies inside the mirroring, so the swords lean 48 degrees to opposite sides
            // and cross at (260, 80), where the shield covers them.
            c.RotateDegrees(48, 260, 80);
            using var blade = Strokes.Path("M253 -26 L260 -40 L267 -26 L267 118 L253 118 Z");
            using var hilt = Strokes.Path("M236 118 L284 118 L284 126 L236 126 Z M256 126 L264 126 L264 150 L256 150 Z");
            c.Line(blade, Palette.Ink, 5);
            c.Fill(blade, Palette.Cream, Palette.Steel);
            c.Line(260, -32, 260, 116, Palette.Slate, 2);
            c.Line(hilt, Palette.Ink, 5);
            c.Fill(hilt, Palette.Shade(Palette.Gold, 0.4f), Palette.Amber);
            c.Restore();
        }
        Shield(c);
    }

    /// <summary>The arms of the game; task bars show them too.</summary>
    static void Shield(SKCanvas c)
    {
        // Drawn in the logo's coordinates around x = 260; the icon's scale and shift rely on these
        // bounds.
        using var shield = Strokes.Path("M260 4 C280 16 302 20 324 20 C328 80 312 124 260 150 C208 124 192 80 196 20 C218 20 240 16 260 4 Z");
        c.Line(shield, Palette.Ink, 9);
        c.Fill(shield, Palette.Shade(Palette.Gold, 0.5f), Palette.Shade(Palette.Amber, -0.2f));
        using var field = Strokes.Path("M260 15 C279 25 298 28 315 28 C317 78 303 115 260 138 C217 115 203 78 205 28 C222 28 241 25 260 15 Z");
        c.Fill(field, Palette.Shade(Palette.Royal, 0.2f), Palette.Shade(Palette.Royal, -0.5f));
        using var keep = Strokes.Path(
            "M222 112 L222 62 L228 62 L228 56 L234 56 L234 62 L240 62 L240 74 L246 74 L246 44 L252 44 L252 37 L257 37 L257 44 L263 44 L263 37 L268 37 L268 44 L274 44 L274 74 L280 74 L280 62 L286 62 L286 56 L292 56 L292 62 L298 62 L298 112 Z");
        c.Line(keep, Palette.Ink, 4);
        c.Fill(keep, Palette.Cream, Palette.Sand);
    }

    /// <summary>Morning over the march: sky, far hills, the castle on its rock, and the road that leads there.</summary>
    static SKImage Land(float density, float beside)
    {
        var model = new Model();
        model.At(0, 0, 0, m => Castles.Build(m, 5, 1));
        using var castle = Render.Draw(model, new Shot(460, 460, new(230, 330)) { Zoom = 0.98f, Line = 1.6f, Shadow = 0.35f }, density);
        var grove = new Model();
        for (int i = 0; i < 9; i++)
        {
            // Stones 0, 3 and 6 of the row are firs, the other six leafy trees in alternating
            // greens.
            if (i % 3 == 0) grove.Fir(i * 0.34f - 1.4f, 0, i % 2 * 0.4f, 1.9f); else grove.Tree(i * 0.34f - 1.4f, 0, i % 2 * 0.4f, 1.8f, i % 2 == 0 ? Look.Leaf : Look.LightLeaf);
        }
        using var trees = Render.Draw(grove, new Shot(300, 200, new(150, 150)) { Line = 1.5f }, density);
        float wide = 640 + 2 * beside;
        // The shift makes Sky see the same x for the same place in both forms, from -840 to 1480
        // in the wide one, so hills and clouds run on across the seam.
        using var sky = Surfaces.Draw(wide, 960, density, p => Sky(p - new Vector2(beside, 0)));
        return Sheet.Draw(wide, 960, density, c =>
        {
            var smooth = new SKSamplingOptions(SKFilterMode.Linear);
            c.DrawImage(sky, SKRect.Create(0, 0, wide, 960), smooth);
            c.Translate(beside, 0);
            // Groves to both sides, the far ones first; none reaches into the middle, which is painted without them.
            for (int i = 0; beside > 0 && i < 56; i++)
            {
                // Grows from 74 high and 111 wide at the first grove to 264 and 396 at the last.
                // With noise from 0 to 1 the inner edge stays at least 6 outside the middle, while
                // the outermost groves may be cut by about half their width.
                float near = i / 55f, high = 74 + 190 * near * near, span = high * 1.5f, away = (beside - span / 2) * Noise.Cell(i, 3) + 6;
                c.DrawImage(trees, SKRect.Create(i % 2 == 0 ? -away - span : 640 + away, 500 + 300 * near + 30 * Noise.Cell(i, 5) - high / 3, span, high), smooth);
            }
            c.DrawImage(castle, SKRect.Create(90, 238, 460, 460), smooth);
            c.DrawImage(trees, SKRect.Create(-70, 640, 300, 200), smooth);
            c.DrawImage(trees, SKRect.Create(420, 655, 300, 200), smooth);
            c.DrawImage(trees, SKRect.Create(-110, 760, 390, 260), smooth);
            c.DrawImage(trees, SKRect.Create(380, 775, 390, 260), smooth);
            // Laid over everything, trees included, so that the foot of the picture darkens.
            using var dusk = SKShader.CreateLinearGradient(new(0, 640), new(0, 960), [Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(190)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = dusk };
            c.DrawRect(-beside, 640, wide, 320, paint);
        });
    }

    static Vector3 Sky(Vector2 p)
    {
        static Vector3 Rgb(int r, int g, int b) => new Vector3(r, g, b) / 255f;
        float t = p.Y / 620;
        var c = Vector3.Lerp(Rgb(0x3c, 0x86, 0xc8), Rgb(0xf6, 0xe6, 0xbe), Math.Clamp(MathF.Pow(t, 1.3f), 0, 1));
        float sun = (p - new Vector2(150, 330)).Length();
        c += Rgb(0xff, 0xd8, 0x90) * (0.4f * MathF.Exp(-sun * sun / 30000));
        // The second sample lies a little to the right and above. Where the cloud is thinner
        // there, it counts as lit and turns cream, otherwise grey; equal values give 0.6 of the
        // way.
        float cloud = Noise.Cloud(p.X * 0.006f + 3, p.Y * 0.016f, 5, 31), lit = Noise.Cloud(p.X * 0.006f + 3.05f, p.Y * 0.016f - 0.12f, 5, 31);
        // Below 0.52 the sky is clear, from 0.72 the cloud is full. Clouds thin out downwards from
        // y = 155 and are gone at 775.
        float cover = Math.Clamp((cloud - 0.52f) * 5, 0, 1) * Math.Clamp(1.25f - t, 0, 1);
        c = Vector3.Lerp(c, Vector3.Lerp(Rgb(0xd8, 0xd0, 0xd0), Rgb(0xff, 0xfb, 0xf0), Math.Clamp((cloud - lit) * 9 + 0.6f, 0, 1)), cover * 0.92f);
        for (int layer = 0; layer < 5; layer++)
        {
            float height = 430 + layer * 52, rough = layer < 2 ? 95 : 46;
            // The two far layers fold the noise into sharp crests: 0.5 gives the full 95, 0 or 1
            // nothing. The nearer ones roll softly, and layer 3 swells by 70 around x = 320 to
            // carry the castle.
            float ridge = height
                - rough * (layer < 2
                    ? 1 - MathF.Abs(Noise.Cloud(p.X * 0.0075f + layer * 7, 0, 4, 40 + layer) * 2 - 1)
                    : Noise.Cloud(p.X * 0.006f + layer * 7, 0, 3, 40 + layer))
                - (layer == 3 ? 70 * MathF.Exp(-(p.X - 320) * (p.X - 320) / 40000) : 0);
            // Goes on to the next layer rather than ending the loop, because a nearer ridge can
            // stand higher: layer 1 may rise to 387 where layer 0 lies at 430.
            if (p.Y < ridge) continue;
            var land = layer switch { 0 => Rgb(0x9c, 0xb4, 0xcc), 1 => Rgb(0x84, 0xa6, 0xb0), 2 => Rgb(0x7c, 0xae, 0x7c), 3 => Rgb(0x7a, 0xb0, 0x50), _ => Rgb(0x62, 0x9c, 0x3e) };
            float deep = Math.Clamp((p.Y - ridge) / 130, 0, 1);
            if (layer == 0)
            {
                // Snow lies on the heights, the deeper the higher they are, and runs out in tongues.
                float snow = (height - ridge - 52) * 0.8f + 44 * (Noise.Cloud(p.X * 0.07f, p.Y * 0.03f, 3, 50) - 0.5f);
                land = Vector3.Lerp(land, Rgb(0xee, 0xf2, 0xf6), 0.9f * Math.Clamp((snow - p.Y + ridge) / 5, 0, 1));
            }
            land *= (1.08f - 0.2f * deep) * (0.93f + 0.14f * Noise.Cloud(p.X * 0.03f, p.Y * 0.06f, 3, 60 + layer));
            // Blends over the first 1.6 units below the ridge, which smooths its edge.
            c = Vector3.Lerp(c, land, Math.Clamp((p.Y - ridge) / 1.6f, 0, 1));
        }
        // The road winds up to the gate.
        if (p.Y > 628)
        {
            // From top to bottom the road widens from 13 to 87 on each side of its middle, which
            // swings from 188 out to about 363 and back to 318. So it stays inside the central 640
            // and never meets a seam.
            float down = (p.Y - 628) / 332, middle = 188 + 150 * MathF.Sin(down * 2.5f) + 40 * down, half = 13 + 74 * down * down;
            // Distance from the road's ragged edge, negative on the road itself; the next 3 units
            // outside are darkened as a verge.
            float off = MathF.Abs(p.X - middle) - half - 6 * (Noise.Cloud(p.X * 0.05f, p.Y * 0.05f, 2, 70) - 0.5f);
            if (off < 0) c = Rgb(0xd9, 0xbd, 0x86) * (0.88f + 0.2f * Noise.Cloud(p.X * 0.05f, p.Y * 0.1f, 3, 71));
            else if (off < 3) c *= 0.82f;
        }
        return c;
    }
}
