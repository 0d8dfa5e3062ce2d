/*
 * Keeps, for a square of cells facing the light, how near to the light the model comes in each.
 * The constructor sets up three axes from the light's direction, projects and fits the corners
 * into the square, and has Fill draw each face. Lit then takes a point through the same axes,
 * scale and offsets and compares it with its cell. The depths are written only during
 * construction, so later changes to the model don't show.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>What a far light sees of a model: tells whether a point lies in its shadow.</summary>
internal sealed class DepthMap
{
    readonly int size;
    readonly float[] depth;
    readonly Vector3 right, up, near;
    readonly float offsetX, offsetY, scale;

    public DepthMap(Model model, Vector3 toLight, int size)
    {
        this.size = size;
        depth = new float[size * size];
        // A cell that no face covers keeps this value, so points over it count as lit.
        Array.Fill(depth, float.MinValue);
        // Expected to have length 1: it is used as it comes, and up gets its length from it. A
        // larger product with near means closer to the light.
        near = toLight;
        // The cross product shrinks to nothing when both vectors point the same way, so a steep
        // light is crossed with x instead of y.
        right = Vector3.Normalize(Vector3.Cross(MathF.Abs(toLight.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY, toLight));
        up = Vector3.Cross(toLight, right);

        var corners = model.Corners;
        var seen = new Vector3[corners.Count];
        var low = new Vector2(float.MaxValue);
        var high = new Vector2(float.MinValue);
        for (int i = 0; i < seen.Length; i++)
        {
            var p = corners[i].At;
            seen[i] = new(Vector3.Dot(p, right), Vector3.Dot(p, up), Vector3.Dot(p, near));
            var flat = new Vector2(seen[i].X, seen[i].Y);
            low = Vector2.Min(low, flat);
            high = Vector2.Max(high, flat);
        }
        var span = high - low;
        // One scale for both directions, with a border of one cell: the longer side runs from 1 to
        // size - 1. The 0.01 prevents division by zero for a model without extent.
        scale = (size - 2) / MathF.Max(0.01f, MathF.Max(span.X, span.Y));
        offsetX = 1 - low.X * scale;
        offsetY = 1 - low.Y * scale;
        for (int i = 0; i < seen.Length; i++) seen[i] = new(seen[i].X * scale + offsetX, seen[i].Y * scale + offsetY, seen[i].Z);
        foreach (var f in model.Faces) Fill(seen[f.A], seen[f.B], seen[f.C]);
    }

    void Fill(Vector3 a, Vector3 b, Vector3 c)
    {
        float area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        // Only what faces the light: a closed body hides the same without its far side.
        if (area <= 1e-6f) return;
        int x0 = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), x1 = Math.Min(size - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        int y0 = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), y1 = Math.Min(size - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        float inverse = 1 / area;
        // u and v are the weights of a and b, and c has the rest. They change evenly along a row,
        // so the inner loop only adds ux and vx.
        float ux = (b.Y - c.Y) * inverse, uy = (c.X - b.X) * inverse, vx = (c.Y - a.Y) * inverse, vy = (a.X - c.X) * inverse;
        for (int y = y0; y <= y1; y++)
        {
            float px = x0 + 0.5f, py = y + 0.5f;
            float u = (px - b.X) * ux + (py - b.Y) * uy, v = (px - c.X) * vx + (py - c.Y) * vy;
            int at = y * size + x0;
            for (int x = x0; x <= x1; x++, at++, u += ux, v += vx)
            {
                if (u < 0 || v < 0 || u + v > 1) continue;
                float z = u * a.Z + v * b.Z + (1 - u - v) * c.Z;
                if (z > depth[at]) depth[at] = z;
            }
        }
    }

    /// <summary>1 where the light reaches the point, 0 in shadow.</summary>
    public int Lit(Vector3 p)
    {
        int x = (int)(Vector3.Dot(p, right) * scale + offsetX), y = (int)(Vector3.Dot(p, up) * scale + offsetY);
        // As uint a negative number becomes huge, so one comparison tests both ends. Outside the
        // square nothing casts a shadow.
        if ((uint)x >= (uint)size || (uint)y >= (uint)size) return 1;
        // The slack stops a surface from shading itself, as a cell holds a single depth. With 0.50
        // stored, a point at 0.49 is lit and one at 0.48 is dark.
        return Vector3.Dot(p, near) + 0.015f >= depth[y * size + x] ? 1 : 0;
    }
}
