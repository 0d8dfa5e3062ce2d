using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>How a model becomes a picture: its size in units, where its ground point stands, and what surrounds it.</summary>
internal readonly record struct Shot(float Wide, float High, Vector2 Foot)
{
    public float Zoom { get; init; } = 1;
    public View View { get; init; } = View.City;
    /// <summary>How thick the dark line around the whole model is, in units.</summary>
    public float Line { get; init; } = 1.5f;
    /// <summary>How dark the shadow on the ground is.</summary>
    public float Shadow { get; init; } = 0.5f;

    /// <summary>This shot with the model in its middle, as large as the margin allows.</summary>
    public Shot Fit(Model model, float margin)
    {
        var low = new Vector2(float.MaxValue);
        var high = new Vector2(float.MinValue);
        for (int i = 0; i < model.Corners.Count; i++)
        {
            var p = View.See(model.Corners[i].At);
            low = Vector2.Min(low, new(p.X, p.Y));
            high = Vector2.Max(high, new(p.X, p.Y));
        }
        var size = Vector2.Max(high - low, new(0.01f));
        float zoom = MathF.Min((Wide - margin * 2) / size.X, (High - margin * 2) / size.Y) / ScenePlan.PictureUnit;
        var middle = (low + high) / 2 * (zoom * ScenePlan.PictureUnit);
        return this with { Zoom = zoom, Foot = new(Wide / 2 - middle.X, High / 2 + middle.Y) };
    }
}

/// <summary>Draws a model with sun, sky light, soft shadows, pattern and line. Nothing is shared between two runs.</summary>
internal sealed partial class Render : IDisposable
{
    const int Fine = 2;                 // samples along each side of a device pixel
    /// <summary>PERF: rows of samples held at a time. All of a large picture's at once were 20 MB and more, and four are painted side by side.</summary>
    const int Band = 256;
    static readonly Vector3 Ink = new(0.17f, 0.1f, 0.07f);

    readonly Model model;
    readonly Shot shot;
    readonly int pixelsWide, pixelsHigh, wide, high, step;      // step: how many samples away lies what a sample is compared with
    readonly int held;                  // rows of depth and face; the first of them is the row top
    int top;
    readonly float density, scale;      // scale: samples for one model unit
    readonly Vector2 foot;
    readonly Samples<Vector3> seen;
    readonly Samples<float> depth;
    readonly Samples<int> face;

    Render(Model model, in Shot shot, float density)
    {
        this.model = model;
        this.shot = shot;
        this.density = density;
        (pixelsWide, pixelsHigh) = Pixels(shot, density);
        (wide, high) = (pixelsWide * Fine, pixelsHigh * Fine);
        scale = View.Unit * shot.Zoom * density * Fine;
        foot = shot.Foot * density * Fine;
        step = Math.Max(1, (int)MathF.Round(scale / 128));
        held = Math.Min(high, Band + step);
        (depth, face) = (new(wide * held), new(wide * held));
        seen = new(model.Corners.Count);
        for (int i = 0; i < seen.Length; i++)
        {
            var p = shot.View.See(model.Corners[i].At);
            seen[i] = new(p.X * scale + foot.X, foot.Y - p.Y * scale, p.Z);
        }
    }

    static (int, int) Pixels(in Shot shot, float density)
        => (Math.Max(1, (int)MathF.Ceiling(shot.Wide * density - 0.01f)), Math.Max(1, (int)MathF.Ceiling(shot.High * density - 0.01f)));

    /// <summary>The picture at a density, in device pixels.</summary>
    public static SKImage Draw(Model model, in Shot shot, float density)
    {
        using var render = new Render(model, shot, density);
        return render.Develop();
    }

    public void Dispose()
    {
        depth.Dispose();
        face.Dispose();
        seen.Dispose();
        suns?.Dispose();
        skies?.Dispose();
    }

    /// <summary>Finds what the samples from this row on show.</summary>
    void Fill(int from)
    {
        top = from;
        depth.All.Fill(float.MinValue);
        face.All.Fill(-1);
        for (int i = 0; i < model.Faces.Count; i++)
        {
            var f = model.Faces[i];
            // Samples count downwards, so the corners run the other way round.
            Triangles.Fill(depth.All, face.All, wide, held, seen[f.A], seen[f.C], seen[f.B], i, top);
        }
    }

    /// <summary>The point of the model that a sample shows.</summary>
    Vector3 Place(int x, int y, float near)
        => shot.View.Right * ((x + 0.5f - foot.X) / scale) + shot.View.Up * ((foot.Y - y - 0.5f) / scale) + shot.View.Near * near;
}
