/*
 * Answers what part of a set of directional lights reaches a point. For each light the constructor
 * has See look at the model along it, fill one square depth map and store the projection used. Lit
 * sends a point through the same projections and compares it with the maps, so both must agree on
 * the layout of axes. The maps lie in unmanaged memory until Dispose.
 */
using System.Numerics;
using System.Runtime.Intrinsics;

namespace Highmarch.Client;

/// <summary>What a bundle of far lights sees of a model: tells how many of them reach a point.</summary>
internal sealed class Shadows : IDisposable
{
    const float Slack = 0.015f;             // a surface does not shade itself

    readonly int count, size;
    readonly Samples<float> depth;
    // PERF: the three axes of all lights side by side, so that eight lights are asked at once.
    readonly float[] axes;

    public Shadows(Model model, ReadOnlySpan<Vector3> toLights, int size)
    {
        count = toLights.Length;
        this.size = size;
        // Rounded up to whole groups of eight, so 12 lights take 16 lanes, because Along loads
        // eight floats at a time. The spare lanes stay 0 and Lit stops before them.
        int lanes = (count + 7) / 8 * 8;
        axes = new float[lanes * 12];
        depth = new(count * size * size, float.MinValue);
        using var seen = new Samples<Vector3>(model.Corners.Count);
        for (int i = 0; i < count; i++) See(model, i, lanes, toLights[i], seen.All);
    }

    /// <summary>
    /// near has to be one unit long, or up and the nearness would be stretched with it.
    /// </summary>
    void See(Model model, int light, int lanes, Vector3 near, Span<Vector3> seen)
    {
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(near.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY, near));
        var up = Vector3.Cross(near, right);
        var view = new Matrix4x4(right.X, up.X, near.X, 0, right.Y, up.Y, near.Y, 0, right.Z, up.Z, near.Z, 0, 0, 0, 0, 1);
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = 0; i < seen.Length; i++)
        {
            seen[i] = Vector3.Transform(model.Corners[i].At, view);
            low = Vector3.Min(low, seen[i]);
            high = Vector3.Max(high, seen[i]);
        }
        // The longer side fills size - 2 samples and leaves a border: with a size of 150 and an
        // extent of 2, scale is 74 and the points run from 1 to 149.
        float scale = (size - 2) / MathF.Max(0.01f, MathF.Max(high.X - low.X, high.Y - low.Y));
        var (grow, shift) = (new Vector3(scale, scale, 1), new Vector3(1 - low.X * scale, 1 - low.Y * scale, 0));
        for (int i = 0; i < seen.Length; i++) seen[i] = seen[i] * grow + shift;
        (right, up) = (right * scale, up * scale);
        // Four numbers each for x, y and nearness, in the order Along reads them. Slack is added
        // to the nearness of the point that is asked about, not to the map.
        ReadOnlySpan<float> own = [right.X, right.Y, right.Z, shift.X, up.X, up.Y, up.Z, shift.Y, near.X, near.Y, near.Z, Slack];
        for (int k = 0; k < 12; k++) axes[k * lanes + light] = own[k];
        var map = depth.All.Slice(light * size * size, size * size);
        for (int i = 0; i < model.Faces.Count; i++)
        {
            var f = model.Faces[i];
            // Rows count upwards here, so the corners keep their order, unlike in Render.Fill.
            Triangles.Fill(map, default, size, size, seen[f.A], seen[f.B], seen[f.C], 0);
        }
    }

    public void Dispose() => depth.Dispose();

    /// <summary>The part of the lights that reach the point, from 0 to 1.</summary>
    public float Lit(Vector3 p)
    {
        int lanes = axes.Length / 12, lit = count;
        Vector256<float> px = Vector256.Create(p.X), py = Vector256.Create(p.Y), pz = Vector256.Create(p.Z);
        Span<int> xs = stackalloc int[8], ys = stackalloc int[8];
        Span<float> zs = stackalloc float[8];
        for (int first = 0; first < lanes; first += 8)
        {
            Vector256.ConvertToInt32(Along(first, 0, lanes, px, py, pz)).CopyTo(xs);
            Vector256.ConvertToInt32(Along(first, 4, lanes, px, py, pz)).CopyTo(ys);
            Along(first, 8, lanes, px, py, pz).CopyTo(zs);
            // A point outside a light's map counts as lit. The cast to uint turns a negative index
            // into a huge one, so one comparison checks both ends.
            for (int i = 0, light = first; i < 8 && light < count; i++, light++)
                if ((uint)xs[i] < (uint)size && (uint)ys[i] < (uint)size && zs[i] < depth[(light * size + ys[i]) * size + xs[i]]) lit--;
        }
        return lit / (float)count;
    }

    Vector256<float> Along(int first, int axis, int lanes, Vector256<float> x, Vector256<float> y, Vector256<float> z)
        => Vector256.Create(axes, axis * lanes + first) * x + Vector256.Create(axes, (axis + 1) * lanes + first) * y + Vector256.Create(
            axes, (axis + 2) * lanes + first) * z + Vector256.Create(axes, (axis + 3) * lanes + first);
}
