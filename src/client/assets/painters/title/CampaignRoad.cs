/*
 * Paints the loading picture of the campaign in three parts: the middle landscape, a wider one to
 * lie around it, and the marching army as a solid of its own. Land computes sky, ridges and road
 * point by point through Spot, then lays keep, dragons, woods and a dark foot over them, from far
 * to near. Both landscapes use the coordinates of the middle picture, so they agree where they
 * overlap. The sun, the keep and the road's middle line are shared by several steps and must stay
 * in one place for all of them.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The way into the campaign: an army sets out in the evening, over many lands, towards a dark keep with dragons over it.</summary>
internal static class CampaignRoad
{
    private const float Wide = 640, High = 960, Horizon = 520;
    /// <summary>
    /// The sun lights both the sky and the rims of the ridges; the keep's x also places the rock
    /// under its walls.
    /// </summary>
    private static readonly Vector2 sun = new(206, 398), keep = new(398, 432);

    /// <summary>From the farthest mountains to the meadows: the keep's rock stands behind the desert.</summary>
    private static readonly SKColor[] lands =
        [new(0x8a, 0x62, 0x86), new(0x8c, 0x86, 0xb8), new(0x68, 0x48, 0x70), new(0xd2, 0x8e, 0x58), new(0x8e, 0x86, 0x4a), new(0x54, 0x72, 0x46)];
    /// <summary>
    /// Indexes into the lands above. Reordering the colours means changing these too, as the ridge
    /// shapes depend on them.
    /// </summary>
    private const int Snow = 1, Rock = 2;

    public static void Enter(PaintingBook book)
    {
        book.Add(new("loading_campaign", Wide, High, density => Land(density, 0)));
        book.Add(new("loading_campaign_around", Wide + 2 * TitleFamily.Beside, High, density => Land(density, TitleFamily.Beside)) { Detail = 0.5f });
        // The army is built twice: once to fit the shot around it, with 10 as the second argument,
        // and once to be drawn.
        book.Solid("loading_campaign_army", new Shot(420, 300, default) { View = View.From(0, 33), Shadow = 0.45f }.Fit(Army(new()), 10), m => Army(m));
    }

    /// <summary>Riders with the banner ahead, spears and shields behind them. All are seen from behind.</summary>
    private static Model Army(Model m)
    {
        const float Away = 180;
        m.Rider(-0.42f, 0, -2.1f, new(Palette.Gold, Headgear.GreatHelm, Weapon.Spear) { Armour = true, Cape = Palette.Crimson }, Look.Solid(Palette.Cream), 90, 0.9f);
        m.Rider(0.45f, 0, -1.95f, new(Palette.Royal, Headgear.Helmet, Weapon.Spear) { Armour = true, Cape = Palette.Royal }, Look.Wood, 90, 0.9f);
        foreach (var (x, color) in ((float, SKColor)[])[(-0.8f, Palette.Crimson), (0.86f, Palette.Royal)])
            m.Person(x, 0, -1.1f, new(color, Headgear.Hood) { Cape = color }, Away).Flag(x + 0.16f, 0.1f, -1.16f, 1.5f, Look.Cloth(color), 0.6f, 0.4f);
        for (var i = 0; i < 12; i++)
        {
            // Three rows of four. For i = 6 that is row 1, place 2: a halberd, royal blue, at x
            // 0.5 * 0.6 = 0.3 and z 0.65. Rows widen towards the back.
            var (row, place) = (i / 4, i % 4);
            var color = place is 0 or 3 ? Palette.Crimson : Palette.Royal;
            var hand = row == 1 ? Weapon.Halberd : row == 2 && place is 1 or 2 ? Weapon.Axe : Weapon.Spear;
            m.Person((place - 1.5f) * (0.56f + 0.04f * row), 0, -0.3f + row * 0.95f, new(color, row == 2 ? Headgear.Helmet : Headgear.GreatHelm, hand)
                { Cape = color, Armour = row < 2, Shield = Palette.Gold, Step = i % 2 == 0 ? 0.7f : -0.7f }, Away);
        }
        return m;
    }

    private static SKImage Land(float density, float beside)
    {
        var woods = new Model();
        for (var i = 0; i < 9; i++) woods.Fir(i * 0.34f - 1.4f, 0, i % 2 * 0.4f, 1.7f + 0.7f * Noise.Cell(i, 3));
        // One clump of nine firs is rendered once and then stamped for each wood, at different
        // sizes and tones.
        using var firs = Render.Draw(woods, new Shot(300, 220, new(150, 170)) { Line = 1.5f }, density);
        var wide = Wide + 2 * beside;
        // Taking off the side strip gives a point the same colour in both landscapes, so the
        // middle picture lies on the wide one without a seam.
        using var ground = Surfaces.Draw(wide, High, density, p => Spot(p - new Vector2(beside, 0)), loop: Aside.Calm);     // begun long before anybody goes there
        return Sheet.Draw(wide, High, density, c =>
        {
            var smooth = new SKSamplingOptions(SKFilterMode.Linear);
            c.DrawImage(ground, SKRect.Create(0, 0, wide, High), smooth);
            // From here x = 0 is the left edge of the middle picture, and the left strip has
            // negative x. The ground had to be drawn before this.
            c.Translate(beside, 0);
            DarkKeep(c);
            foreach (var (x, y, size, turn) in ((float, float, float, float)[])[(300, 318, 0.9f, -8), (470, 262, 0.55f, 10), (524, 340, 0.36f, -4)]) Dragon(c, x, y, size, turn);
            // Beside the middle picture none may reach into it: it lies over this one.
            for (var i = 0; beside > 0 && i < 44; i++)
            {
                var (near, size) = (i / 43f, Size(i / 43f));
                // Keeps a wood in its strip: a cell of 0 sets it against the middle picture, a
                // cell of 1 against the outer edge. This needs a strip at least as wide as the
                // largest wood, 320.
                var away = (beside - size) * Noise.Cell(i, 5);
                Wood(i % 2 == 0 ? -away - size : Wide + away, near);
            }
            // Counting up goes from far to near, so nearer woods cover those behind them.
            for (var i = 0; i < 40; i++)
            {
                var near = i / 39f;
                // The distance counts from the road's middle to the wood's nearer edge, which is
                // why the left ones also take off their own width.
                var (middle, away) = (Middle(Foot(near)), 56 + 150 * near + 120 * Noise.Cell(i, 4));
                Wood(i % 2 == 0 ? middle - away - Size(near) : middle + away, near);
            }
            // Darkens the foot from 720 on; below 860 the clamp holds the full tone to the bottom.
            using var fall = SKShader.CreateLinearGradient(new(0, 720), new(0, 860), [Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(190)], SKShaderTileMode.Clamp);
            using var foot = new SKPaint { Shader = fall };
            c.DrawRect(-beside, 720, wide, High - 720, foot);

            // The nearer a wood, the larger and darker: woods frame the road, and none stands on it.
            void Wood(float x, float near)
            {
                using var dusk = new SKPaint
                    { ColorFilter = SKColorFilter.CreateBlendMode(Palette.Between(new(0xd8, 0xa8, 0x94), new(0x5c, 0x50, 0x74), near), SKBlendMode.Modulate) };
                var size = Size(near);
                // In the clump's picture the feet stand at 170 for a width of 300, about 0.56 of
                // the size, so the trees, not the image, rest on Foot.
                c.DrawImage(firs, SKRect.Create(x, Foot(near) - size * 0.56f, size, size * 220 / 300), smooth, dusk);
            }
        });

        // Grows with the square, from 70 to 320: halfway it is 132.5, while Foot has already come
        // down evenly to 755.
        static float Size(float near) => 70 + 250 * near * near;
        static float Foot(float near) => 610 + 290 * near;
    }

    /// <summary>Where the road's middle lies at that height of the picture: straight below the army, then it turns towards the keep.</summary>
    private static float Middle(float y) => 326 + 120 * MathF.Exp(-MathF.Pow(MathF.Max(0, y - Horizon - 50) / 46, 2));

    /// <summary>
    /// Starts with the sky and lets each land from far to near paint over it, so the nearest one
    /// that covers the point wins.
    /// </summary>
    private static Vector3 Spot(Vector2 p)
    {
        var c = Sky(p);
        for (var layer = 0; layer < lands.Length; layer++)
        {
            var rough = layer < Rock ? 120 - 20 * layer : 34;
            var cloud = Noise.Cloud(p.X * (layer <= Rock ? 0.011f : 0.005f) + layer * 7, 0, 4, 140 + layer);
            // The rock peaks at 422 under the keep, and its noise is off within 30 units so the
            // walls stand on an even top. Other lands step down by 27 each, leaving out the rock;
            // the two farthest fold their noise into sharp peaks, such as 486 - 120 = 366 for a
            // cloud of 0.5.
            var ridge = layer == Rock
                ? 540 - 118 * MathF.Exp(-MathF.Pow(MathF.Abs(p.X - keep.X) / 62, 2.4f)) + 26 * (cloud - 0.5f) * Math.Clamp(MathF.Abs(p.X - keep.X) / 30 - 1, 0, 1)
                : 486 + (layer < Rock ? layer : layer - 1) * 27 - rough * (layer < Rock ? 1 - MathF.Abs(cloud * 2 - 1) : cloud);
            // No early end here: a nearer ridge can rise above a farther one and still cover this
            // point.
            if (p.Y < ridge) continue;
            var deep = p.Y - ridge;
            c = Palette.Mix(lands[layer]) * (1.1f - 0.25f * Math.Clamp(deep / 160, 0, 1)) * (0.9f + 0.2f * Noise.Cloud(p.X * 0.03f, p.Y * 0.07f, 3, 160 + layer));
            // Snow that still has the sun on it; and every ridge keeps a rim of evening light.
            if (layer == Snow && deep < 10 + 34 * Noise.Cloud(p.X * 0.05f, 2, 2, 150)) c = new(0.98f, 0.82f, 0.78f);
            c += new Vector3(0.34f, 0.2f, 0.06f) * MathF.Exp(-deep / 5) * MathF.Exp(-MathF.Abs(p.X - sun.X) / 420);
        }
        if (p.Y > Horizon + 50) c = Road(p, c);
        return c;
    }

    private static Vector3 Sky(Vector2 p)
    {
        ReadOnlySpan<(float At, SKColor Tone)> tones =
            [(0, new(0x1d, 0x24, 0x54)), (190, new(0x4c, 0x3c, 0x7c)), (330, new(0xb4, 0x58, 0x74)), (430, new(0xf4, 0x96, 0x50)), (540, new(0xff, 0xd8, 0x8c))];
        // Starting at the last but one keeps at + 1 in range. The tones must be in rising order: y
        // = 250 falls between 190 and 330, 0.43 of the way.
        var at = tones.Length - 2;
        while (at > 0 && tones[at].At > p.Y) at--;
        var c = Vector3.Lerp(Palette.Mix(tones[at].Tone), Palette.Mix(tones[at + 1].Tone), Math.Clamp((p.Y - tones[at].At) / (tones[at + 1].At - tones[at].At), 0, 1));
        var away = (p - sun).Length();
        // The second sample lies about 8 units lower. Where the cloud thins out downwards, its
        // edge faces the low sun and is lit.
        float cloud = Noise.Cloud(p.X * 0.005f + 3, p.Y * 0.019f, 5, 131), below = Noise.Cloud(p.X * 0.005f + 3, p.Y * 0.019f + 0.16f, 5, 131);
        var lit = Vector3.Lerp(c * 0.72f, new(1, 0.66f, 0.44f), Math.Clamp((cloud - below) * 4 + 0.35f, 0, 1) * Math.Clamp(p.Y / 330, 0.15f, 1));
        c = Vector3.Lerp(c, lit, Math.Clamp((cloud - 0.5f) * 5, 0, 0.85f));
        c += new Vector3(0.6f, 0.4f, 0.16f) * MathF.Exp(-away / 95);
        return away < 38 ? new(1, 0.96f, 0.78f) : c;
    }

    private static Vector3 Road(Vector2 p, Vector3 land)
    {
        var near = (p.Y - Horizon) / (High - Horizon);
        // Distance outside the road's edge, negative on the road. Half the width grows from about
        // 18 at y 570 to 312 at the bottom, with a ragged edge. The power needs near not to be
        // negative, which Spot ensures by calling from below the horizon.
        var off = MathF.Abs(p.X - Middle(p.Y)) - (2 + 310 * MathF.Pow(near, 1.35f)) - 7 * near * (Noise.Cloud(p.X * 0.05f, p.Y * 0.05f, 2, 170) - 0.5f);
        if (off > 3) return land;
        // The 3 units just outside the edge are darkened land, which sets the road off.
        return off > 0 ? land * 0.75f : new Vector3(0.86f, 0.64f, 0.42f) * (0.84f + 0.26f * Noise.Cloud(p.X * 0.05f, p.Y * 0.12f, 3, 171)) * (1.1f - 0.3f * near);
    }

    private static void DarkKeep(SKCanvas c)
    {
        // Save and Restore keep the shift to the keep from moving the dragons and woods drawn
        // afterwards.
        c.Save();
        c.Translate(keep.X, keep.Y);
        using var walls = Strokes.Path(
            "M-30 12 L-30 -34 L-34 -38 L-26 -66 L-18 -38 L-22 -34 L-22 -22 L-12 -22 L-12 -66 L-17 -71 L-4 -116 L9 -71 L4 -66 L4 -30 L14 -30 L14 -48 L10 -52 L19 -84 L28 -52 L24 -48 L24 12 Z");
        var tone = new SKColor(0x3a, 0x2a, 0x50);
        c.Fill(walls, tone, new(0x68, 0x48, 0x70));
        foreach (var (x, y) in ((float, float)[])[(-4, -58), (-4, -40), (19, -38), (-26, -26)])
        {
            c.Dot(x, y, 7, Palette.Amber.WithAlpha(60));
            c.Dot(x, y, 2.2f, Palette.Ember(255));
        }
        c.Restore();
    }

    private static void Dragon(SKCanvas c, float x, float y, float size, float turn)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        // The outline is scaled first, then turned, then moved, so x and y stay the dragon's place
        // at any size. At 0.36 its 196 units become about 71.
        c.Scale(size);
        using var body = Strokes.Path(
            "M-84 2 L-72 -8 L-74 -18 L-64 -10 L-56 -12 Q-44 -6 -34 4 Q-22 6 -12 0 Q-14 -34 -40 -70 Q-2 -62 22 -30 Q28 -52 60 -74 Q56 -50 66 -38 Q52 -34 50 -18 "
            + "Q38 -18 34 -4 Q56 6 80 -2 Q94 -8 98 -20 L112 -14 L104 -4 Q92 14 66 14 Q44 16 26 12 L20 24 L14 12 Q-4 16 -22 14 L-30 24 L-32 12 Q-46 6 -56 0 Q-68 6 -84 2 Z");
        c.Fill(body, new SKColor(0x33, 0x24, 0x48), new SKColor(0x4e, 0x2c, 0x4c));
        c.Restore();
    }
}
