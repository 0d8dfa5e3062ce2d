/*
 * Works out the colour of each sample that shows a face. Light has to run first: it sets up maps
 * for five suns close together and twelve directions of sky, which Sunlit and Open then ask what
 * part of the light reaches a point. Shade blends the corners of the face under a sample and hands
 * the point to Lit for its colour. GroundShadow asks the same maps about the bare ground.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>The light on a model: a sun with soft edges, a sky of many far lights, and the warm ground below.</summary>
internal sealed partial class Render
{
    static readonly Vector3 SunColor = new Vector3(1.0f, 0.90f, 0.70f) * 1.75f;
    static readonly Vector3 SkyColor = new Vector3(0.62f, 0.76f, 1.0f) * 0.80f;
    static readonly Vector3 GroundColor = new Vector3(0.62f, 0.56f, 0.32f) * 0.38f;

    DepthMap[] suns = [], skies = [];

    void Light()
    {
        int near = Math.Clamp((int)(scale * 3.2f), 128, 640);
        // Five directions stand on a ring about the sun, 0.045 from its middle or some 2.6
        // degrees, so a shadow's edge fades in steps. The cross product needs a sun that is not
        // straight overhead.
        var across = Vector3.Normalize(Vector3.Cross(View.Sun, Vector3.UnitY));
        var along = Vector3.Cross(View.Sun, across);
        suns = new DepthMap[5];
        for (int i = 0; i < suns.Length; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 5);
            suns[i] = new(model, Vector3.Normalize(View.Sun + (across * c + along * s) * 0.045f), near);
        }
        skies = new DepthMap[12];
        for (int i = 0; i < skies.Length; i++)
        {
            // Seven lights stand low at 0.42, four at 0.78 and one straight up, where level
            // becomes 0. Taking level from the height keeps each direction one unit long.
            float height = i < 7 ? 0.42f : i < 11 ? 0.78f : 1;
            var (s, c) = MathF.SinCos(i < 7 ? i * MathF.Tau / 7 : i * MathF.Tau / 4 + 0.4f);
            float level = MathF.Sqrt(1 - height * height);
            skies[i] = new(model, Vector3.Normalize(new(c * level, height, s * level)), 150);
        }
    }

    float Sunlit(Vector3 at)
    {
        int sum = 0;
        foreach (var s in suns) sum += s.Lit(at);
        return sum / (float)suns.Length;
    }

    float Open(Vector3 at)
    {
        int sum = 0;
        foreach (var s in skies) sum += s.Lit(at);
        return sum / (float)skies.Length;
    }

    float GroundShadow(int x, int y)
    {
        // On the ground the height is 0, so nearness has to cancel what Up adds: in the City view
        // a point one unit up the picture lies 0.84 / 0.54, about 1.54 units, farther away.
        float up = (foot.Y - y - 1) / scale;
        var at = Place(x, y, -up * shot.View.Up.Y / shot.View.Near.Y) + new Vector3(0, 0.02f, 0);
        // Only what closes off a good part of the sky darkens the ground: a far spire does not.
        return (1 - Sunlit(at)) * 0.72f + MathF.Max(0, 0.82f - Open(at)) * 0.7f;
    }

    void Shade()
    {
        Light();
        var coats = model.Coats.ToArray();
        for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++)
        {
            int at = y * wide + x;
            if (face[at] < 0) continue;
            var f = model.Faces[face[at]];
            Vector3 a = seen[f.A], b = seen[f.B], c = seen[f.C];
            // The weights of the three corners at the sample's middle add up to 1. The area has
            // the sign that Fill sees for A, C, B, so for a face that was drawn it is above 1e-6
            // and can be divided by.
            float area = (c.X - a.X) * (b.Y - a.Y) - (b.X - a.X) * (c.Y - a.Y), px = x + 0.5f, py = y + 0.5f;
            float u = ((px - b.X) * (c.Y - b.Y) + (py - b.Y) * (b.X - c.X)) / area, v = ((px - c.X) * (a.Y - c.Y) + (py - c.Y) * (c.X - a.X)) / area, w = 1 - u - v;
            Model.Corner ca = model.Corners[f.A], cb = model.Corners[f.B], cc = model.Corners[f.C];
            var normal = Vector3.Normalize(ca.Normal * u + cb.Normal * v + cc.Normal * w);
            normals[at] = normal;
            colors[at] = Lit(coats[f.Coat], ca.Grain * u + cb.Grain * v + cc.Grain * w, normal, Place(x, y, depth[at]));
        }
    }

    Vector3 Lit(in Coat coat, Vector2 grain, Vector3 normal, Vector3 at)
    {
        var spot = Grains.Of(coat, grain);
        var own = coat.Color * spot.Light;
        if (coat.Grain == Grain.Glow) return own;
        own *= own;                                            // light adds up in even steps only on squared colours
        // The lookup starts a little off the surface, along the normal before the pattern bends
        // it, so that a face hardly shades itself.
        var from = at + normal * 0.035f;
        if (spot.Lean != default)
        {
            var along = MathF.Abs(normal.Y) > 0.98f ? Vector3.UnitX : Vector3.Normalize(Vector3.Cross(Vector3.UnitY, normal));
            normal = Vector3.Normalize(normal + along * (spot.Lean.X * 0.5f) + Vector3.Cross(normal, along) * (spot.Lean.Y * 0.5f));
        }
        float sun = Vector3.Dot(normal, View.Sun);
        float open = Open(from);
        float lit = sun > 0 ? sun * Sunlit(from) : 0;
        float up = normal.Y * 0.5f + 0.5f;
        // The ground keeps 0.35 of its light where no sky is seen: an upright wall in a closed
        // corner still gets 0.5 * 0.35 = 0.175 of it.
        var light = SunColor * lit + SkyColor * (up * open) + GroundColor * ((1 - up) * (0.35f + 0.65f * open));
        // A warm rim where a surface turns away from the eye towards the light.
        float rim = 1 - MathF.Max(0, Vector3.Dot(normal, shot.View.Near));
        light += new Vector3(1, 0.85f, 0.6f) * (rim * rim * rim * MathF.Max(0, sun + 0.25f) * 0.55f * open);
        var color = own * light;
        if (coat.Shine > 0)
        {
            var half = Vector3.Normalize(View.Sun + shot.View.Near);
            float glint = MathF.Pow(MathF.Max(0, Vector3.Dot(normal, half)), 28);
            color += new Vector3(1, 0.96f, 0.84f) * (glint * coat.Shine * (0.3f + 0.7f * lit)) + own * (SkyColor * (coat.Shine * rim));
        }
        color = Vector3.SquareRoot(Vector3.Max(color, Vector3.Zero));
        // A soft shoulder keeps sunlit walls from burning out.
        return color / (Vector3.One + Vector3.Max(Vector3.Zero, color - new Vector3(0.72f)) * 0.42f);
    }
}
