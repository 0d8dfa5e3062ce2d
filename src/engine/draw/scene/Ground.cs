using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// An endless meadow, flat on the ground: one picture repeats over a field of equal tiles, and beyond their edge lies mist.
/// Tile (0, 0) has its upper left corner at the object's place, x grows to the right and y down the screen.
/// </summary>
public sealed class Ground : Renderer
{
    /// <summary>Pictures overlap a little: where four meet at a slant, a point of the dark behind would show.</summary>
    const float Seam = 0.01f;
    /// <summary>The density of the picture: one size of it serves all windows.</summary>
    public const float Density = 1;
    internal const int Halvings = 4;

    readonly SKPaint paint = new(), misty = new();
    /// <summary>The graphics card draws it, and needs no sheets of pixels.</summary>
    bool isOnCard;
    /// <summary>PERF: the picture in half its size, a quarter and so on. Skia makes none for itself under a tilted
    /// camera, and its repeating shader is five times slower than pictures side by side.</summary>
    readonly List<SKImage> smaller = [];

    readonly GroundPixels pixels = new();

    /// <summary>The picture of the ground, which is repeated; its edges fit each other on all sides.</summary>
    public ITexture? Picture
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            Forget();
        }
    }
    /// <summary>How many tiles lie across one picture.</summary>
    public int Across { get; set; } = 4;
    /// <summary>A tile's width and height in units.</summary>
    public Vector2 Tile { get; set; } = Vector2.One;
    /// <summary>The tiles that exist; the last column and row lie outside.</summary>
    public SKRectI Field { get; set; } = new(0, 0, 100, 100);
    /// <summary>How many tiles beyond the edge there is nothing to be seen but mist.</summary>
    public int Mist { get; set; } = 16;
    public Color MistColor { get; set; } = new(0.79f, 0.84f, 0.855f);
    /// <summary>The colour by which the picture's colours are multiplied.</summary>
    public Color Tint
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            paint.ColorFilter = Filter(value);
            pixels.Forget();
        }
    } = Color.White;

    /// <summary>The lines between tiles; without a width there are none.</summary>
    public Border Border { get; set; }

    internal static SKColorFilter Filter(Color tint) => SKColorFilter.CreateBlendMode(tint.ToSkia(), SKBlendMode.Modulate);

    /// <summary>Whether it can be drawn at once; otherwise what that needs begins on another thread.</summary>
    public bool Ask()
    {
        if (Picture == null) return true;
        return Picture.Ask(Density) && (isOnCard || pixels.Ask(Picture.Image(Density), Tint));
    }

    Plane3 Plane(in Projection seen)
    {
        var unit = Object.Plane(Stance.Flat, seen);
        return new(unit.Origin, unit.Right * Tile.X, unit.Down * Tile.Y);
    }

    /// <summary>The tiles that the camera sees, those in the mist too, on the safe side; null when it sees none.</summary>
    SKRectI? Visible(in Projection seen, in Plane3 plane)
    {
        var view = seen.Shown;
        var all = SKRectI.Inflate(Field, 2 * Mist, 2 * Mist);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        ReadOnlySpan<Vector2> corners = [view.Position, new(view.Right, view.Y), new(view.X, view.Bottom), new(view.Right, view.Bottom)];
        foreach (var corner in corners)
        {
            var (from, along) = seen.Ray(corner);
            if (Projection.Meet(from, along, plane) is not { } met) return all;   // above the horizon
            low = Vector2.Min(low, met.At);
            high = Vector2.Max(high, met.At);
        }
        low = Vector2.Clamp(low, new(all.Left, all.Top), new(all.Right, all.Bottom));
        high = Vector2.Clamp(high, new(all.Left, all.Top), new(all.Right, all.Bottom));
        var tiles = new SKRectI((int)MathF.Floor(low.X), (int)MathF.Floor(low.Y), (int)MathF.Ceiling(high.X), (int)MathF.Ceiling(high.Y));
        return tiles.Width > 0 && tiles.Height > 0 ? tiles : null;
    }

    public override RectF? Cover(in Projection seen) => Visible(seen, Plane(seen)) == null ? null : seen.Shown;

    public override void Draw(SceneCanvas canvas)
    {
        var plane = Plane(canvas.Projection);
        if (Picture == null || Visible(canvas.Projection, plane) is not { } tiles) return;
        isOnCard = canvas.Canvas.Context != null;
        if (isOnCard) pixels.Forget();
        var isInside = Field.Contains(tiles);
        var isReckoned = !isOnCard && Everywhere(tiles);
        if (isReckoned) Pixels(canvas, plane, Picture, isInside ? Border with { Width = Border.Width * canvas.Density } : default);
        else Tiles(canvas, plane, tiles, Picture.Image(Density));
        if (!isInside)
        {
            canvas.Canvas.Save();
            canvas.Canvas.Concat(canvas.Projection.Matrix(plane));
            Veil(canvas.Canvas, tiles);
            canvas.Canvas.Restore();
        }
        if (Border.Width > 0 && !(isReckoned && isInside)) Borders(canvas, plane, tiles);
    }

    void Borders(SceneCanvas canvas, in Plane3 plane, SKRectI tiles)
    {
        using var pen = new SKPaint { Color = Border.Color.ToSkia(), StrokeWidth = Border.Width, IsAntialias = true, IsStroke = true };
        for (var x = tiles.Left; x <= tiles.Right; x++) Between(plane.At(x, tiles.Top), plane.At(x, tiles.Bottom));
        for (var y = tiles.Top; y <= tiles.Bottom; y++) Between(plane.At(tiles.Left, y), plane.At(tiles.Right, y));

        void Between(Vector3 from, Vector3 to)
        {
            var seen = canvas.Projection;
            if (!seen.Clip(from, to, 4, out var start, out var end)) return;
            Vector3 first = seen.ToCanvas(Vector3.Lerp(from, to, start)), last = seen.ToCanvas(Vector3.Lerp(from, to, end));
            canvas.Canvas.DrawLine(first.X, first.Y, last.X, last.Y, pen);
        }
    }

    /// <summary>No camera sees the end of the mist, or the sky.</summary>
    bool Everywhere(SKRectI tiles) => SKRectI.Inflate(Field, 2 * Mist - 1, 2 * Mist - 1).Contains(tiles);

    void Pixels(SceneCanvas canvas, in Plane3 plane, ITexture picture, in Border border)
    {
        var on = canvas.Canvas;
        var area = on.DeviceClipBounds;
        if (area.Width <= 0 || area.Height <= 0) return;
        if (!pixels.IsReady) pixels.Make(picture.Image(Density), Tint);
        var image = pixels.Draw(on.TotalMatrix.PreConcat(canvas.Projection.Matrix(plane)), area, Across, border);
        on.Save();
        on.SetMatrix(SKMatrix.Identity);
        on.DrawImage(image, area.Left, area.Top, SKSamplingOptions.Default);
        on.Restore();
    }

    /// <summary>Picture by picture, as a graphics card likes it.</summary>
    void Tiles(SceneCanvas canvas, in Plane3 plane, SKRectI tiles, SKImage whole)
    {
        for (var y = First(tiles.Top); y < tiles.Bottom; y += Across)
            for (var x = First(tiles.Left); x < tiles.Right; x += Across)
                if (canvas.Enter(plane, new(x, y, Across, Across)))
                {
                    canvas.Canvas.DrawImage(Sized(whole, canvas.Scale * Across),
                        SKRect.Create(x - Seam, y - Seam, Across + 2 * Seam, Across + 2 * Seam),
                        SceneCanvas.Smooth, paint);
                    canvas.Leave();
                }
    }

    /// <summary>The first tile of the picture that covers the given one.</summary>
    int First(int tile) => (int)MathF.Floor(tile / (float)Across) * Across;

    /// <summary>The picture for so many pixels on the device.</summary>
    SKImage Sized(SKImage whole, float pixels) => Sized(whole, (int)Math.Clamp(MathF.Round(MathF.Log2(whole.Width / pixels)), 0, Halvings));

    SKImage Sized(SKImage whole, int halvings)
    {
        while (smaller.Count < halvings) smaller.Add(Half(smaller.Count == 0 ? whole : smaller[^1]));
        return halvings == 0 ? whole : smaller[halvings - 1];
    }

    internal static SKImage Half(SKImage image)
    {
        using var surface = SKSurface.Create(new SKImageInfo(image.Width / 2, image.Height / 2, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(image, SKRect.Create(image.Width / 2, image.Height / 2), SceneCanvas.Smooth);
        return surface.Snapshot();
    }

    /// <summary>Mist over the tiles beyond each edge, thicker with every tile. Of a long edge only what is near counts.</summary>
    void Veil(SKCanvas canvas, SKRectI near)
    {
        float left = Math.Clamp(near.Left - 1, Field.Left, Field.Right), right = Math.Clamp(near.Right + 1, Field.Left, Field.Right);
        float top = Math.Clamp(near.Top - 1, Field.Top, Field.Bottom), bottom = Math.Clamp(near.Bottom + 1, Field.Top, Field.Bottom);
        if (near.Left < Field.Left) Edge(canvas, new(Field.Left, top), new(Field.Left, bottom), new(-1, 0));
        if (near.Right > Field.Right) Edge(canvas, new(Field.Right, top), new(Field.Right, bottom), new(1, 0));
        if (near.Top < Field.Top) Edge(canvas, new(left, Field.Top), new(right, Field.Top), new(0, -1));
        if (near.Bottom > Field.Bottom) Edge(canvas, new(left, Field.Bottom), new(right, Field.Bottom), new(0, 1));
    }

    void Edge(SKCanvas canvas, Vector2 from, Vector2 to, Vector2 outwards)
    {
        // Each side widens outwards, so that at the corners two meet in a slant.
        Vector2 along = new(Math.Abs(outwards.Y), Math.Abs(outwards.X)), far = 2 * Mist * outwards, wider = 2 * Mist * along;
        using var side = new SKPathBuilder();
        side.MoveTo(Point(from));
        side.LineTo(Point(from + far - wider));
        side.LineTo(Point(to + far + wider));
        side.LineTo(Point(to));
        using var path = side.Detach();
        using var shader = SKShader.CreateLinearGradient(Point(from), Point(from + Mist * outwards),
            [MistColor.WithAlpha(0.12f).ToSkia(), MistColor.ToSkia()], SKShaderTileMode.Clamp);
        misty.Shader = shader;
        canvas.DrawPath(path, misty);
        misty.Shader = null;
    }

    static SKPoint Point(Vector2 at) => new(at.X, at.Y);

    void Forget()
    {
        foreach (var image in smaller) image.Dispose();
        smaller.Clear();
        pixels.Forget();
    }

    /// <summary>Frees the pixels in the next frame: this one may still have to be shown.</summary>
    protected override void OnDisable() => Object.Stage.Post(pixels.Rest);

    protected override void OnDestroy()
    {
        Forget();
        pixels.Dispose();
        paint.Dispose();
        misty.Dispose();
    }
}
