using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>How a model becomes a picture: its size in units, where its ground point stands, and what surrounds it.</summary>
internal readonly record struct Shot(float Wide, float High, Vector2 Foot)
{
    public float Zoom { get; init; } = 1;
    public View View { get; init; } = View.City;
    /// <summary>The dark line around the whole, in units.</summary>
    public float Line { get; init; } = 1.5f;
    /// <summary>How dark the shadow on the ground is.</summary>
    public float Shadow { get; init; } = 0.5f;
}

/// <summary>Draws a model with sun, sky light, soft shadows, pattern and line. Nothing is shared between two runs.</summary>
internal sealed partial class Render
{
    const int Fine = 2;                 // samples along each side of a device pixel
    static readonly Vector3 Ink = new(0.17f, 0.1f, 0.07f);

    readonly Model model;
    readonly Shot shot;
    readonly int wide, high;
    readonly float scale;               // samples for one model unit
    readonly Vector2 foot;
    readonly Vector3[] seen;
    readonly float[] depth;
    readonly int[] face;
    readonly Vector3[] normals, colors;

    Render(Model model, in Shot shot, int pixelsWide, int pixelsHigh, float density)
    {
        this.model = model;
        this.shot = shot;
        wide = pixelsWide * Fine;
        high = pixelsHigh * Fine;
        scale = View.Unit * shot.Zoom * density * Fine;
        foot = shot.Foot * density * Fine;
        depth = new float[wide * high];
        face = new int[wide * high];
        normals = new Vector3[wide * high];
        colors = new Vector3[wide * high];
        Array.Fill(depth, float.MinValue);
        Array.Fill(face, -1);
        seen = new Vector3[model.Corners.Count];
        for (int i = 0; i < seen.Length; i++)
        {
            var p = shot.View.See(model.Corners[i].At);
            seen[i] = new(p.X * scale + foot.X, foot.Y - p.Y * scale, p.Z);
        }
    }

    /// <summary>The picture at a density, in device pixels.</summary>
    public static SKImage Draw(Model model, in Shot shot, float density)
    {
        int w = Math.Max(1, (int)MathF.Ceiling(shot.Wide * density - 0.01f)), h = Math.Max(1, (int)MathF.Ceiling(shot.High * density - 0.01f));
        var render = new Render(model, shot, w, h, density);
        for (int i = 0; i < model.Faces.Count; i++) render.Fill(i);
        render.Shade();
        render.Carve();
        return render.Develop(w, h, density);
    }

    void Fill(int index)
    {
        var f = model.Faces[index];
        Vector3 a = seen[f.A], b = seen[f.B], c = seen[f.C];
        float area = (c.X - a.X) * (b.Y - a.Y) - (b.X - a.X) * (c.Y - a.Y);
        if (area <= 1e-6f) return;
        int x0 = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), x1 = Math.Min(wide - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        int y0 = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), y1 = Math.Min(high - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        float ux = (c.Y - b.Y) / area, uy = (b.X - c.X) / area, vx = (a.Y - c.Y) / area, vy = (c.X - a.X) / area;
        for (int y = y0; y <= y1; y++)
        {
            float px = x0 + 0.5f, py = y + 0.5f;
            float u = (px - b.X) * ux + (py - b.Y) * uy, v = (px - c.X) * vx + (py - c.Y) * vy;
            int at = y * wide + x0;
            for (int x = x0; x <= x1; x++, at++, u += ux, v += vx)
            {
                if (u < 0 || v < 0 || u + v > 1) continue;
                float z = u * a.Z + v * b.Z + (1 - u - v) * c.Z;
                if (z <= depth[at]) continue;
                depth[at] = z;
                face[at] = index;
            }
        }
    }

    /// <summary>The point of the model that a sample shows.</summary>
    Vector3 Place(int x, int y, float near)
        => shot.View.Right * ((x + 0.5f - foot.X) / scale) + shot.View.Up * ((foot.Y - y - 0.5f) / scale) + shot.View.Near * near;

    /// <summary>Darkens folds and lights edges, and draws a fine line between parts.</summary>
    void Carve()
    {
        int step = Math.Max(1, (int)MathF.Round(scale / 128));
        float jump = 0.09f;
        for (int y = 0; y < high - step; y++)
        for (int x = 0; x < wide - step; x++)
        {
            int at = y * wide + x;
            if (face[at] < 0) continue;
            float factor = 1;
            for (int k = 0; k < 2; k++)
            {
                int next = k == 0 ? at + step : at + step * wide;
                if (face[next] < 0) continue;
                float d = depth[next] - depth[at];
                if (MathF.Abs(d) > jump) { factor *= 0.62f; continue; }
                var (n, m) = (normals[at], normals[next]);
                var turn = m - n;
                if (turn.LengthSquared() < 0.15f) continue;
                var way = k == 0 ? shot.View.Right : -shot.View.Up;
                float bend = Vector3.Dot(turn, way);
                factor *= bend > 0 ? 1.22f : 0.72f;
            }
            colors[at] *= Math.Clamp(factor, 0.5f, 1.35f);
        }
    }

    SKImage Develop(int w, int h, float density)
    {
        var cover = new float[w * h];
        var color = new Vector3[w * h];
        for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++)
        {
            var sum = Vector3.Zero;
            int n = 0;
            for (int j = 0; j < Fine; j++)
            for (int i = 0; i < Fine; i++)
            {
                int at = (y * Fine + j) * wide + x * Fine + i;
                if (face[at] < 0) continue;
                sum += colors[at];
                n++;
            }
            cover[y * w + x] = n / (float)(Fine * Fine);
            if (n > 0) color[y * w + x] = sum / n;
        }

        float reach = shot.Line * density;
        int r = (int)MathF.Ceiling(reach);
        float edge = 22 * density;                              // a long shadow fades before the picture ends
        var pixels = new uint[w * h];
        for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++)
        {
            int at = y * w + x;
            float body = cover[at], line = body;
            if (body < 1 && r > 0)
                for (int j = Math.Max(0, y - r); j <= Math.Min(h - 1, y + r); j++)
                for (int i = Math.Max(0, x - r); i <= Math.Min(w - 1, x + r); i++)
                {
                    float near = cover[j * w + i];
                    if (near <= line) continue;
                    float away = MathF.Sqrt((i - x) * (i - x) + (j - y) * (j - y));
                    line = MathF.Max(line, near * Math.Clamp(reach + 0.5f - away, 0, 1));
                }
            float ground = body < 1 && shot.Shadow > 0 ? GroundShadow(x * Fine, y * Fine) * shot.Shadow * Math.Clamp((Math.Min(Math.Min(x, w - 1 - x), Math.Min(y, h - 1 - y)) - 1) / edge, 0, 1) : 0;
            // Body over line over shadow, all premultiplied.
            float lineOnly = line - body;
            var c = color[at] * body + Ink * (lineOnly * 0.9f);
            float alpha = body + lineOnly * 0.9f;
            c += new Vector3(0.05f, 0.09f, 0.06f) * (ground * (1 - alpha));
            alpha += ground * (1 - alpha);
            pixels[at] = Pack(c, alpha);
        }
        return Pixels.Image(pixels, w, h);
    }

    static uint Pack(Vector3 premultiplied, float alpha)
    {
        var c = Vector3.Clamp(premultiplied, Vector3.Zero, new(alpha)) * 255 + new Vector3(0.5f);
        return (uint)c.Z | (uint)c.Y << 8 | (uint)c.X << 16 | (uint)(alpha * 255 + 0.5f) << 24;
    }
}
