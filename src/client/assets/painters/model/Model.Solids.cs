/*
 * Turns simple measures into triangles for the other builders. Box, Gable and Hip are made of flat
 * pieces; Column, Cone and Ball only write an outline and hand it to Turned, and Bar does the same
 * inside a placement that tilts the upright axis. Corners must go counterclockwise seen from
 * outside, and outlines from the foot up, because the normals are worked out from that order.
 * NextPart comes before the faces it is to mark, since each triangle takes the part number current
 * when it is added.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>The basic bodies. Each stands on its own ground point: x and z are its middle, y its foot.</summary>
internal sealed partial class Model
{
    /// <summary>A box, standing; taper below 1 makes its top narrower.</summary>
    public Model Box(float x, float y, float z, float wide, float high, float deep, Coat side, Coat? top = null, float taper = 1)
    {
        NextPart();
        // w and d are half sizes at the foot, v and e at the top. No face is made for the
        // underside.
        float w = wide / 2, d = deep / 2, v = w * taper, e = d * taper;
        Vector3 P(float a, float h, float b) => new(x + a, y + h, z + b);
        Flat(side, P(-w, 0, d), P(w, 0, d), P(v, high, e), P(-v, high, e));
        Flat(side, P(w, 0, d), P(w, 0, -d), P(v, high, -e), P(v, high, e));
        Flat(side, P(w, 0, -d), P(-w, 0, -d), P(-v, high, -e), P(v, high, -e));
        Flat(side, P(-w, 0, -d), P(-w, 0, d), P(-v, high, e), P(-v, high, -e));
        Flat(top ?? side, P(-v, high, e), P(v, high, e), P(v, high, -e), P(-v, high, -e));
        return this;
    }

    /// <summary>A gable roof: the ridge runs along x, the eaves overhang, the gable ends are closed with their own coat.</summary>
    public Model Gable(float x, float y, float z, float wide, float high, float deep, Coat roof, Coat end, float over = 0.08f, float thick = 0.06f)
    {
        // drop carries the slope on past the wall: high 0.5 over a half depth of 0.5 with an
        // overhang of 0.08 puts the eaves 0.08 below y.
        float w = wide / 2, d = deep / 2, drop = high / d * over;
        Vector3 P(float a, float h, float b) => new(x + a, y + h, z + b);
        NextPart();
        Flat(end, P(w, 0, d), P(w, 0, -d), P(w, high, 0));
        Flat(end, P(-w, 0, -d), P(-w, 0, d), P(-w, high, 0));
        NextPart();
        float W = w + over, D = d + over, edge = thick;
        foreach (int s in (ReadOnlySpan<int>)[1, -1])
        {
            // Changing the sign of both a and b is a half turn, not a mirror image, so the second
            // slope keeps its corner order and its normals still point outwards.
            Vector3 Q(float a, float h, float b) => P(a * s, h, b * s);
            Flat(roof, Q(-W, -drop + edge, D), Q(W, -drop + edge, D), Q(W, high + edge, 0), Q(-W, high + edge, 0));
            var rim = roof with { Grain = Grain.Plain, Color = roof.Color * 0.8f };
            Flat(rim, Q(-W, -drop, D), Q(W, -drop, D), Q(W, -drop + edge, D), Q(-W, -drop + edge, D));
            Flat(rim, Q(W, -drop, D), Q(W, high, 0), Q(W, high + edge, 0), Q(W, -drop + edge, D));
            Flat(rim, Q(-W, high, 0), Q(-W, -drop, D), Q(-W, -drop + edge, D), Q(-W, high + edge, 0));
            Flat(rim, Q(W, -drop, D), Q(-W, -drop, D), Q(-W, high, 0), Q(W, high, 0));
        }
        return this;
    }

    /// <summary>A hipped roof: four slopes to a ridge along x, or to a point when it is as wide as deep.</summary>
    public Model Hip(float x, float y, float z, float wide, float high, float deep, Coat roof, float over = 0.08f, float thick = 0.05f, float ridge = -1)
    {
        NextPart();
        // With no ridge given, its length is wide - deep, which makes all four slopes equally
        // steep: 1.4 by 1 gives r = 0.2. A roof deeper than wide ends in a point.
        float w = wide / 2 + over, d = deep / 2 + over, r = ridge >= 0 ? ridge / 2 : MathF.Max(0, (wide - deep) / 2);
        Vector3 P(float a, float h, float b) => new(x + a, y + h, z + b);
        var rim = roof with { Grain = Grain.Plain, Color = roof.Color * 0.8f };
        // Box begins a part itself, so the slopes below share the slab's part. They start on its
        // top at thick, while high is counted from y.
        Box(x, y, z, w * 2, thick, d * 2, rim);
        float t = thick;
        Flat(roof, P(-w, t, d), P(w, t, d), P(r, high, 0), P(-r, high, 0));
        Flat(roof, P(w, t, d), P(w, t, -d), P(r, high, 0));
        Flat(roof, P(w, t, -d), P(-w, t, -d), P(-r, high, 0), P(r, high, 0));
        Flat(roof, P(-w, t, -d), P(-w, t, d), P(-r, high, 0));
        return this;
    }

    /// <summary>A body turned on the upright axis: pairs of radius and height from the foot up. A gap (degrees) leaves it open towards z.</summary>
    public Model Turned(float x, float y, float z, Coat coat, ReadOnlySpan<(float Radius, float High)> line, int sides = 20, bool sharp = true, float gap = 0)
    {
        // Neighbouring points of the outline must differ, because Slope normalises the step
        // between them. A body is closed only where its outline reaches radius 0.
        NextPart();
        ushort use = Use(coat);
        float run = 0;
        for (int k = 1; k < line.Length; k++)
        {
            var (r0, h0) = line[k - 1];
            var (r1, h1) = line[k];
            float length = MathF.Sqrt((r1 - r0) * (r1 - r0) + (h1 - h0) * (h1 - h0));
            var (n0, n1) = (Slope(line, k, sharp, 0), Slope(line, k, sharp, 1));
            float round = MathF.Max(r0, r1) * MathF.Tau;
            // Every band gets corners of its own, so that two bands can meet at one height with
            // different normals.
            int first = Corners.Count;
            // The last column repeats the first in place but not in pattern, where u has run on to
            // the full round.
            for (int i = 0; i <= sides; i++)
            {
                var (s, c) = MathF.SinCos(i * MathF.Tau / sides);
                float u = round * i / sides;
                Add(new(x + c * r0, y + h0, z - s * r0), new(c * n0.X, n0.Y, -s * n0.X), new(u, run));
                Add(new(x + c * r1, y + h1, z - s * r1), new(c * n1.X, n1.Y, -s * n1.X), new(u, run + length));
            }
            for (int i = 0; i < sides; i++)
            {
                // z falls as the sine grows, so 270 degrees faces z. A side is left out when its
                // middle is within half the gap: 20 sides with a gap of 90 lose the four at 243,
                // 261, 279 and 297.
                if (gap > 0 && MathF.Abs((i + 0.5f) * 360 / sides - 270) < gap / 2) continue;
                int a = first + i * 2;
                // Where a radius is 0 the two corners there coincide, so only the other triangle
                // of the side has any area.
                if (r0 > 0) Triangle(a, a + 2, a + 1, use);
                if (r1 > 0) Triangle(a + 1, a + 2, a + 3, use);
            }
            run += length;
        }
        return this;
    }

    /// <summary>
    /// Gives the normal (outwards, up) at one end of band k, square to the band. When not sharp it
    /// is averaged with the band that shares this end, so both bands get the same normal there; the
    /// outline's two outer ends keep their own.
    /// </summary>
    static Vector2 Slope(ReadOnlySpan<(float Radius, float High)> line, int k, bool sharp, int end)
    {
        static Vector2 One((float r, float h) a, (float r, float h) b) => Vector2.Normalize(new(b.h - a.h, a.r - b.r));
        var mine = One(line[k - 1], line[k]);
        int other = end == 0 ? k - 1 : k + 1;
        if (sharp || other < 1 || other >= line.Length) return mine;
        return Vector2.Normalize(mine + One(line[other - 1], line[other]));
    }

    public Model Column(float x, float y, float z, float radius, float high, Coat coat, float taper = 1, int sides = 16)
        => Turned(x, y, z, coat, [(radius, 0), (radius * taper, high), (0, high)], sides);

    /// <summary>
    /// Starting at radius 0 gives the cone an underside, which Column lacks. high must be above
    /// 0.08, or the point at half height is no longer above the rim at 0.04.
    /// </summary>
    public Model Cone(float x, float y, float z, float radius, float high, Coat coat, int sides = 20)
        => Turned(x, y, z, coat, [(0, 0), (radius, 0), (radius * 0.98f, 0.04f), (radius * 0.45f, high * 0.5f), (0, high)], sides);

    public Model Ball(float x, float y, float z, float radius, Coat coat, float squash = 1, int sides = 14)
    {
        const int rings = 8;
        Span<(float, float)> line = stackalloc (float, float)[rings + 1];
        for (int i = 0; i <= rings; i++)
        {
            float a = MathF.PI * i / rings;
            // The poles are set to exactly 0 because the sine of a rounded pi is not quite 0.
            // Heights count from the foot up to 2 * radius * squash.
            line[i] = (i is 0 or rings ? 0 : MathF.Sin(a) * radius, (1 - MathF.Cos(a)) * radius * squash);
        }
        return Turned(x, y, z, coat, line, sides, sharp: false);
    }

    /// <summary>A straight round bar between two points.</summary>
    public Model Bar(Vector3 from, Vector3 to, float radius, Coat coat, float taper = 1, int sides = 8)
    {
        var axis = Vector3.Normalize(to - from);
        // Any direction not along the bar will do for the cross product, so a nearly upright bar
        // uses x instead of y. The two ends must differ, or there is no axis.
        var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(axis.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY, axis));
        var third = Vector3.Cross(side, axis);
        // The rows send x to side, y to the bar's axis and z to third, then move the foot to from,
        // so Turned can build the bar as if it stood upright.
        var place = new Matrix4x4(side.X, side.Y, side.Z, 0, axis.X, axis.Y, axis.Z, 0, third.X, third.Y, third.Z, 0, from.X, from.Y, from.Z, 1);
        float length = (to - from).Length();
        return At(place, m => m.Turned(0, 0, 0, coat, [(0, 0), (radius, 0), (radius * taper, length), (0, length)], sides));
    }
}
