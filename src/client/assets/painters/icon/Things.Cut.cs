/*
 * Builds models for symbols, some cut from a flat outline and some put together from balls, boxes,
 * cones and turned profiles. Star, Heart, Bolt and Bubble compute a ring of corners and leave the
 * faces to Pillow; the others add their parts to the model directly. They share one frame: x runs
 * across, y rises from the ground at 0 to a height of about 1, and the front looks towards
 * positive z.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

internal static partial class Things
{
    /// <summary>A flat outline given a thickness and a raised middle, so that light plays on its facets.</summary>
    static void Pillow(Model m, Coat coat, ReadOnlySpan<Vector2> ring, Vector2 middle, float thick = 0.12f, float rise = 0.1f)
    {
        // Each edge of the ring gives a front triangle up to the raised middle and a slightly
        // darker side wall; no back is made. Corners run anticlockwise as seen from the front, so
        // that the faces wind outwards. The last corner joins the first, so the ring must not
        // repeat it.
        Vector3 At(Vector2 p, float z) => new(p.X, p.Y, z);
        for (int i = 0; i < ring.Length; i++)
        {
            Vector2 a = ring[i], b = ring[(i + 1) % ring.Length];
            m.Flat(coat, At(a, thick / 2), At(b, thick / 2), At(middle, thick / 2 + rise));
            m.Flat(coat.Tint(0.85f), At(a, -thick / 2), At(b, -thick / 2), At(b, thick / 2), At(a, thick / 2));
        }
    }

    static void Star(Model m, SKColor color)
    {
        Span<Vector2> ring = stackalloc Vector2[10];
        for (int i = 0; i < 10; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.PI / 5);
            // Even corners are tips and odd ones notches, 36 degrees apart, starting with the tip
            // at the top, at height 1.
            float r = i % 2 == 0 ? 0.5f : 0.24f;
            ring[i] = new(-s * r, 0.5f + c * r);
        }
        Pillow(m, Solid(color, 0.9f), ring, new(0, 0.5f), 0.14f, 0.13f);
    }

    static void Heart(Model m, SKColor color)
    {
        const int n = 28;
        Span<Vector2> ring = stackalloc Vector2[n];
        for (int i = 0; i < n; i++)
        {
            float t = i * MathF.Tau / n;
            float s = MathF.Sin(t);
            // The cubed sine draws the sides in towards the notch and the point. At t = 0 the
            // cosines add up to 5, which puts the notch at 0.66; at half a turn they give -17, and
            // the point at 0.044.
            ring[i] = new(-s * s * s * 0.46f, 0.52f + (13 * MathF.Cos(t) - 5 * MathF.Cos(2 * t) - 2 * MathF.Cos(3 * t) - MathF.Cos(4 * t)) * 0.028f);
        }
        Pillow(m, Solid(color, 0.8f), ring, new(0, 0.56f), 0.2f, 0.13f);
    }

    static void Bolt(Model m)
    {
        ReadOnlySpan<Vector2> ring = [new(0.1f, 1), new(-0.3f, 0.45f), new(-0.04f, 0.45f), new(-0.14f, 0), new(0.3f, 0.6f), new(0.04f, 0.6f)];
        // From the middle at 0.52 all six edges are in view, so the triangles do not overlap in
        // spite of the outline's two inward corners.
        Pillow(m, Solid(Palette.Gold, 0.8f), ring, new(0, 0.52f), 0.14f, 0.06f);
    }

    static void Gem(Model m, SKColor color)
    {
        var coat = Solid(color, 1.4f);
        // The profile runs from the point below to the wide girdle at 0.44, then in to a flat top
        // of radius 0.28. Eight sides make the facets.
        m.Turned(0, 0.06f, 0, coat, [(0, 0), (0.44f, 0.46f), (0.44f, 0.5f), (0.28f, 0.7f), (0, 0.7f)], 8);
    }

    static void Skull(Model m)
    {
        var bone = Solid(Palette.Cream, 0.2f);
        m.Ball(0, 0.22f, 0, 0.38f, bone, 0.95f, 18).Box(0, 0.06f, 0.1f, 0.4f, 0.28f, 0.3f, bone, null, 1.1f);
        foreach (float s in (ReadOnlySpan<float>)[-1, 1]) m.Ball(0.155f * s, 0.4f, 0.25f, 0.12f, Look.Hollow, 1, 12);
        m.Ball(0, 0.33f, 0.33f, 0.045f, Look.Hollow, 1.3f, 6);
        // The jaw's front is at 0.25 and these strips reach from 0.25 to 0.26, just before it, or
        // the bone would hide them.
        for (int i = -1; i <= 1; i++) m.Box(i * 0.1f, 0.05f, 0.255f, 0.018f, 0.14f, 0.01f, Look.Hollow);
    }

    static void Die(Model m, float size)
    {
        m.Box(0, 0, 0, size, size, size, Solid(Palette.Cream, 0.4f));
        float h = size / 2, d = size * 0.25f, r = size * 0.09f;
        // A ball is placed by its lowest point, hence y - r to centre the pip at y.
        void Pip(float x, float y, float z) => m.Ball(x, y - r, z, r, Solid(Palette.Crimson), 1, 8);
        // Three pips in front, four at the side and two on top. Their centres lie a little inside
        // the face: for size 1 at 0.465 of 0.5, so a pip of radius 0.09 stands out by 0.055.
        foreach (var (x, y) in ((float, float)[])[(-d, h - d), (d, h + d), (0, h)]) Pip(x, y, h * 0.93f);
        foreach (var (z, y) in ((float, float)[])[(-d, h - d), (d, h + d), (-d, h + d), (d, h - d)]) Pip(h * 0.93f, y, z);
        foreach (var (x, z) in ((float, float)[])[(-d, -d), (d, d)]) Pip(x, size * 0.965f, z);
    }

    /// <summary>A wheel of fortune.</summary>
    static void Fortune(Model m)
    {
        SKColor[] colors = [Palette.Crimson, Palette.Gold, Palette.Royal, Palette.Leaf, Palette.Plum, Palette.Amber, Palette.Teal, Palette.Rose];
        for (int i = 0; i < 8; i++)
        {
            var (s0, c0) = MathF.SinCos(i * MathF.Tau / 8);
            var (s1, c1) = MathF.SinCos((i + 1) * MathF.Tau / 8);
            var (sm, cm) = MathF.SinCos((i + 0.5f) * MathF.Tau / 8);
            Vector3 P(float c, float s) => new(c * 0.4f, 0.5f + s * 0.4f, 0.03f);
            // The extra corner at half the angle gives the wheel 16 sides rather than 8, so less
            // of a gap shows inside the ring.
            m.Flat(Solid(colors[i], 0.3f), new(0, 0.5f, 0.05f), P(c0, s0), P(cm, sm), P(c1, s1));
        }
        Ring(m, 0.42f, 0.5f, Look.Gold, 0.055f);
        // The cone is turned upside down and hung at 1.06, so that it points down at the wheel.
        m.Ball(0, 0.42f, 0.05f, 0.08f, Look.Gold, 1, 12).Lean(180, 0, n => n.Cone(0, 0, 0, 0.08f, 0.2f, Solid(Palette.Crimson), 8), 0, 1.06f, 0.08f);
    }

    static void Bubble(Model m, SKColor color)
    {
        Span<Vector2> ring = stackalloc Vector2[26];
        for (int i = 0; i < 24; i++)
        {
            // Starts at -108 degrees so that the round ends at the lower left, where corners 24
            // and 25 add the tail before the ring closes.
            var (s, c) = MathF.SinCos(i * MathF.Tau / 24 - MathF.PI * 0.6f);
            // A power below 1 swells the ellipse towards a box: at 45 degrees 0.71 becomes 0.78.
            // It is taken of the absolute value and the sign put back, since a negative base would
            // give NaN.
            ring[i] = new(MathF.CopySign(MathF.Pow(MathF.Abs(c), 0.7f), c) * 0.48f, 0.58f + MathF.CopySign(MathF.Pow(MathF.Abs(s), 0.7f), s) * 0.32f);
        }
        ring[24] = new(-0.32f, 0.3f);
        ring[25] = new(-0.3f, 0.06f);
        Pillow(m, Solid(color, 0.3f), ring, new(0, 0.58f), 0.14f, 0.05f);
        for (int i = -1; i <= 1; i++) m.Ball(i * 0.2f, 0.52f, 0.1f, 0.06f, Solid(Palette.Royal), 1, 10);
    }

    static void Wings(Model m)
    {
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            for (int i = 0; i < 5; i++) m.Lean(s * (-28f - i * 17), 0, n => n.Ball(0, 0.1f, 0, 0.09f, Look.White, 2.9f - i * 0.3f, 8), s * 0.1f, 0.32f, -0.02f * i);
        m.Ball(0, 0.22f, 0.06f, 0.17f, Look.Gold, 1, 12);
    }

    /// <summary>The head of a horned beast.</summary>
    internal static void Beast(Model m, SKColor color)
    {
        var hide = Solid(color) with { Grain = Grain.Tiles, Size = 0.5f };
        m.Ball(0, 0.2f, -0.08f, 0.34f, hide, 1, 18).Ball(0, 0.12f, 0.2f, 0.22f, hide, 0.8f, 14);
        // The sign mirrors eyes, nostrils, horns, ears and fangs to both sides.
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            m
                .Ball(0.15f * s, 0.5f, 0.2f, 0.085f, Look.Warm, 0.8f, 10)
                .Ball(0.14f * s, 0.53f, 0.27f, 0.035f, Solid(Palette.Ink), 1.2f, 6)
                .Ball(0.07f * s, 0.3f, 0.4f, 0.03f, Look.Hollow, 1, 6);
            m
                .Bar(new(0.2f * s, 0.76f, -0.05f), new(0.4f * s, 0.98f, -0.1f), 0.075f, Solid(Palette.Plaster), 0.2f)
                .Bar(new(0.34f * s, 0.5f, -0.05f), new(0.52f * s, 0.55f, -0.15f), 0.07f, hide, 0.2f);
            m.Lean(180, 0, n => n.Cone(0, 0, 0, 0.035f, 0.1f, Solid(Palette.Cream), 6), 0.11f * s, 0.2f, 0.38f);
        }
        // A crest of four spikes runs backwards from 0.12 to -0.27, sinking slightly with the
        // head.
        for (int i = 0; i < 4; i++) m.Cone(0, 0.84f - i * 0.01f, 0.12f - i * 0.13f, 0.05f, 0.14f, Solid(Palette.Amber), 6);
    }
}
