using System.Numerics;
using System.Runtime.Intrinsics;

namespace Highmarch.Client;

/// <summary>Fills triangles into a depth map; the nearest wins. Points are x, y in samples and nearness.</summary>
internal static class Triangles
{
    static readonly Vector256<float> Steps = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);

    /// <summary>Only triangles that run against the clock in the given axes are filled: the far sides of bodies are hidden anyway.</summary>
    /// <param name="high">How many rows the map holds.</param>
    /// <param name="top">The first of them.</param>
    public static void Fill(Span<float> depth, Span<int> face, int wide, int high, Vector3 a, Vector3 b, Vector3 c, int index, int top = 0)
    {
        float area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        if (area <= 1e-6f) return;
        int x0 = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), x1 = Math.Min(wide - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        int y0 = Math.Max(top, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), y1 = Math.Min(top + high - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        if (y0 > y1) return;
        float inverse = 1 / area;
        float ux = (b.Y - c.Y) * inverse, uy = (c.X - b.X) * inverse, vx = (c.Y - a.Y) * inverse, vy = (a.X - c.X) * inverse;
        float za = a.Z - c.Z, zb = b.Z - c.Z, zx = ux * za + vx * zb;
        for (int y = y0; y <= y1; y++)
        {
            float px = x0 + 0.5f, py = y + 0.5f;
            float u = (px - b.X) * ux + (py - b.Y) * uy, v = (px - c.X) * vx + (py - c.Y) * vy;
            var (from, to) = Span(u, ux, v, vx, x1 - x0);
            if (from > to) continue;
            u += ux * from;
            v += vx * from;
            float z = u * za + v * zb + c.Z;
            int at = (y - top) * wide + x0 + from, count = to - from + 1, i = 0;
            // PERF: eight samples at once; most of the time goes here and into the shadows.
            if (count >= 8)
            {
                var near = Vector256.Create(z) + Steps * zx;
                var step = Vector256.Create(zx * 8);
                for (; i + 8 <= count; i += 8, near += step)
                {
                    var row = depth.Slice(at + i, 8);
                    var before = Vector256.Create<float>(row);
                    var nearer = Vector256.GreaterThan(near, before);
                    if (nearer.AsInt32() == Vector256<int>.Zero) continue;
                    Vector256.ConditionalSelect(nearer, near, before).CopyTo(row);
                    if (face.IsEmpty) continue;
                    var faces = face.Slice(at + i, 8);
                    Vector256.ConditionalSelect(nearer.AsInt32(), Vector256.Create(index), Vector256.Create<int>(faces)).CopyTo(faces);
                }
                z += zx * i;
            }
            for (; i < count; i++, z += zx)
            {
                if (z <= depth[at + i]) continue;
                depth[at + i] = z;
                if (!face.IsEmpty) face[at + i] = index;
            }
        }
    }

    /// <summary>Where on a row of samples u, v and 1 - u - v are all at least 0.</summary>
    static (int From, int To) Span(float u, float ux, float v, float vx, int last)
    {
        float from = 0, to = last;
        Cut(u, ux, ref from, ref to);
        Cut(v, vx, ref from, ref to);
        Cut(1 - u - v, -ux - vx, ref from, ref to);
        return ((int)MathF.Ceiling(from), (int)MathF.Floor(to));
    }

    static void Cut(float at, float step, ref float from, ref float to)
    {
        if (step > 0) from = MathF.Max(from, -at / step);
        else if (step < 0) to = MathF.Min(to, -at / step);
        else if (at < 0) to = -1;
    }
}
