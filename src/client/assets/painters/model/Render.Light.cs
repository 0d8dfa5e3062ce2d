using System.Numerics;

namespace Highmarch.Client;

/// <summary>The light on a model: a sun with soft edges, a sky of many far lights, and the warm ground below.</summary>
internal sealed partial class Render
{
    static readonly Vector3 SunColor = new Vector3(1.0f, 0.90f, 0.70f) * 1.75f;
    static readonly Vector3 SkyColor = new Vector3(0.62f, 0.76f, 1.0f) * 0.80f;
    static readonly Vector3 GroundColor = new Vector3(0.62f, 0.56f, 0.32f) * 0.38f;

    static readonly Vector3 RimColor = new Vector3(1, 0.85f, 0.6f) * 0.55f, GlintColor = new(1, 0.96f, 0.84f);

    Vector3 sunward, half;
    Shadows? suns, skies;
    Coat[] coats = [];
    (float Open, float Sunlit)[] above = [];       // the shadows of the last row

    void Light()
    {
        coats = [.. model.Coats];
        above = new (float, float)[wide];
        sunward = shot.View.Sun;
        half = Vector3.Normalize(sunward + shot.View.Near);
        var across = Vector3.Normalize(Vector3.Cross(sunward, Vector3.UnitY));
        var along = Vector3.Cross(sunward, across);
        Span<Vector3> lights = stackalloc Vector3[12];
        for (int i = 0; i < 4; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 4);
            lights[i] = Vector3.Normalize(sunward + (across * c + along * s) * 0.045f);
        }
        suns = new(model, lights[..4], Math.Clamp((int)(scale * 2.4f), 128, 360));
        for (int i = 0; i < 12; i++)
        {
            float height = i < 7 ? 0.42f : i < 11 ? 0.78f : 1, level = MathF.Sqrt(1 - height * height);
            var (s, c) = MathF.SinCos(i < 7 ? i * MathF.Tau / 7 : i * MathF.Tau / 4 + 0.4f);
            lights[i] = Vector3.Normalize(new(c * level, height, s * level));
        }
        skies = new(model, lights, 150);
    }

    float GroundShadow(int x, int y)
    {
        float up = (foot.Y - y - 1) / scale;
        var at = Place(x, y, -up * shot.View.Up.Y / shot.View.Near.Y) + new Vector3(0, 0.02f, 0);
        // Only what closes off a good part of the sky darkens the ground: a far spire does not.
        return (1 - suns!.Lit(at)) * 0.72f + MathF.Max(0, 0.82f - skies!.Lit(at)) * 0.7f;
    }

    /// <summary>
    /// Colours one row of samples. Along a row everything on one face changes evenly, so it is reckoned once where the
    /// face begins. Shadows are asked for once in a pixel: they are soft.
    /// </summary>
    void Shade(int y, in Row row)
    {
        int last = -1;
        bool flat = false;
        float open = 0, sunlit = 0;
        Vector2 grain = default, grainStep = default;
        Vector3 normal = default, bend = default, bendStep = default;
        Coat coat = default;
        int start = (y - top) * wide;
        for (int x = 0; x < wide; x++, grain += grainStep)
        {
            int index = face[start + x];
            if (index < 0) { last = -1; continue; }
            if (index != last)
            {
                var f = model.Faces[index];
                coat = coats[f.Coat];
                Vector3 a = seen[f.A], b = seen[f.B], c = seen[f.C];
                float part = 1 / ((c.X - a.X) * (b.Y - a.Y) - (b.X - a.X) * (c.Y - a.Y)), px = x + 0.5f, py = y + 0.5f;
                float u = ((px - b.X) * (c.Y - b.Y) + (py - b.Y) * (b.X - c.X)) * part, v = ((px - c.X) * (a.Y - c.Y) + (py - c.Y) * (c.X - a.X)) * part;
                float du = (c.Y - b.Y) * part, dv = (a.Y - c.Y) * part;
                Model.Corner ca = model.Corners[f.A], cb = model.Corners[f.B], cc = model.Corners[f.C];
                grain = ca.Grain * u + cb.Grain * v + cc.Grain * (1 - u - v);
                grainStep = ca.Grain * du + cb.Grain * dv - cc.Grain * (du + dv);
                flat = ca.Normal == cb.Normal && cb.Normal == cc.Normal;
                normal = ca.Normal;
                bend = ca.Normal * u + cb.Normal * v + cc.Normal * (1 - u - v);
                bendStep = ca.Normal * du + cb.Normal * dv - cc.Normal * (du + dv);
            }
            if (!flat)
            {
                normal = Vector3.Normalize(bend);
                bend += bendStep;
            }
            if (index != last || x % Fine == 0)
            {
                last = index;
                if (y % Fine != 0 && face[start - wide + x] == index) (open, sunlit) = above[x];
                else
                {
                    var at = Place(x, y, depth[start + x]) + normal * 0.035f;
                    open = skies!.Lit(at);
                    sunlit = Vector3.Dot(normal, sunward) > -0.3f ? suns!.Lit(at) : 0;
                }
            }
            above[x] = (open, sunlit);
            row.Normals[x] = normal;
            row.Colors[x] = Lit(coat, grain, normal, open, sunlit);
        }
    }

    Vector3 Lit(in Coat coat, Vector2 grain, Vector3 normal, float open, float sunlit)
    {
        var spot = Grains.Of(coat, grain);
        var own = coat.Color * spot.Light;
        if (coat.Grain == Grain.Glow) return own;
        own *= own;                                            // light adds up in even steps only on squared colours
        if (spot.Lean != default)
        {
            // Along the level line of the surface, and up its slope.
            float level = 1 / MathF.Sqrt(normal.X * normal.X + normal.Z * normal.Z + 1e-6f);
            var along = new Vector3(normal.Z * level, 0, -normal.X * level);
            normal += (along * spot.Lean.X + Vector3.Cross(normal, along) * spot.Lean.Y) * 0.5f;
            normal /= MathF.Sqrt(normal.LengthSquared());
        }
        float sun = Vector3.Dot(normal, sunward), lit = MathF.Max(sun, 0) * sunlit, up = normal.Y * 0.5f + 0.5f;
        var light = SunColor * lit + SkyColor * (up * open) + GroundColor * ((1 - up) * (0.35f + 0.65f * open));
        // A warm rim where a surface turns away from the eye towards the light.
        float rim = 1 - MathF.Max(0, Vector3.Dot(normal, shot.View.Near));
        light += RimColor * (rim * rim * rim * MathF.Max(0, sun + 0.25f) * open);
        var color = own * light;
        if (coat.Shine > 0)
        {
            float glint = MathF.Max(0, Vector3.Dot(normal, half));
            glint *= glint;
            glint *= glint;
            glint *= glint;
            color += GlintColor * (glint * glint * glint * glint * coat.Shine * (0.3f + 0.7f * lit)) + own * SkyColor * (coat.Shine * rim);
        }
        color = Vector3.SquareRoot(color);
        // A soft shoulder keeps sunlit walls from burning out.
        return color / (Vector3.One + Vector3.Max(Vector3.Zero, color - new Vector3(0.72f)) * 0.42f);
    }
}
