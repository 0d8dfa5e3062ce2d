using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>Paints one tile of a ground into the square from (0, 0) to (pixels, pixels).</summary>
public delegate void TilePainter(SKCanvas canvas, int x, int y, float pixels);

/// <summary>
/// A field of equal tiles, flat on the ground; tile (0, 0) has its upper left corner at the object's place, x grows to the
/// right and y down the screen. PERF: it is kept as pictures of 8 x 8 tiles, made when they come near; drawn one by one,
/// the tiles would cost five times as much.
/// </summary>
public sealed class Ground : Renderer
{
    const int Side = 8, MostKept = 48;
    /// <summary>Pictures overlap a little: where four meet at a slant, a point of the dark behind would show.</summary>
    const float Seam = 0.02f;

    sealed record Piece(SKImage Image, int Pixels);

    readonly Dictionary<(int X, int Y), Piece> pieces = [];
    readonly List<(int X, int Y)> leaving = [];
    readonly HashSet<(int X, int Y)> stale = [];
    readonly SKPaint plain = new(), tinted = new();

    /// <summary>A tile's width and height in units.</summary>
    public Vector2 Tile { get; set; } = Vector2.One;
    /// <summary>The tiles that exist; the last column and row lie outside.</summary>
    public SKRectI Field { get; set; } = new(0, 0, 100, 100);
    public TilePainter? Painter { get; set; }
    /// <summary>Shown where a picture is not made yet.</summary>
    public Color Color { get; set; } = new(0.27f, 0.39f, 0.2f);
    /// <summary>Multiplies all tiles.</summary>
    public Color Tint
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            tinted.ColorFilter = SKColorFilter.CreateBlendMode(value.ToSkia(), SKBlendMode.Modulate);
        }
    } = Color.White;
    /// <summary>How many pictures a frame may make, about 3 ms each.</summary>
    public int PerFrame { get; set; } = 1;
    /// <summary>The last frame had all its pictures.</summary>
    public bool Ready { get; private set; }

    /// <summary>A tile looks different now. Its old picture stays until the new one is made.</summary>
    public void Change(int x, int y) => stale.Add((Floor(x), Floor(y)));

    /// <summary>All tiles look different.</summary>
    public void ChangeAll()
    {
        foreach (var at in pieces.Keys) stale.Add(at);
    }

    static int Floor(int tile) => (int)MathF.Floor(tile / (float)Side);

    Plane3 Plane(in Projection seen)
    {
        var unit = Object.Plane(Stance.Flat, seen);
        return new(unit.Origin, unit.Right * Tile.X, unit.Down * Tile.Y);
    }

    /// <summary>The tiles that the camera sees, on the safe side; null when it sees none.</summary>
    SKRectI? Visible(in Projection seen, in Plane3 plane)
    {
        var view = seen.Shown;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        ReadOnlySpan<Vector2> corners = [view.Position, new(view.Right, view.Y), new(view.X, view.Bottom), new(view.Right, view.Bottom)];
        foreach (var corner in corners)
        {
            var (from, along) = seen.Ray(corner);
            if (Projection.Meet(from, along, plane) is not { } met) return Field;   // above the horizon
            low = Vector2.Min(low, met.At);
            high = Vector2.Max(high, met.At);
        }
        low = Vector2.Clamp(low, new(Field.Left), new(Field.Right));
        var tiles = new SKRectI(Math.Max(Field.Left, (int)MathF.Floor(low.X)), Math.Max(Field.Top, (int)MathF.Floor(low.Y)),
            (int)Math.Min(Field.Right, MathF.Ceiling(high.X)), (int)Math.Min(Field.Bottom, MathF.Ceiling(high.Y)));
        return tiles.Width > 0 && tiles.Height > 0 ? tiles : null;
    }

    public override RectF? Cover(in Projection seen) => Visible(seen, Plane(seen)) == null ? null : seen.Shown;

    public override void Draw(SceneCanvas canvas)
    {
        var seen = canvas.Projection;
        var plane = Plane(seen);
        if (Painter == null || Visible(seen, plane) is not { } tiles) return;
        int left = Floor(tiles.Left), top = Floor(tiles.Top), right = Floor(tiles.Right - 1), bottom = Floor(tiles.Bottom - 1);
        var made = 0;
        Ready = true;
        plain.Color = Color.ToSkia();
        for (var y = top; y <= bottom; y++)
            for (var x = left; x <= right; x++)
                if (canvas.Enter(plane, new(x * Side, y * Side, Side, Side)))
                {
                    Draw(canvas, x, y, ref made);
                    canvas.Leave();
                }
        if (pieces.Count > MostKept) Forget(new(left - 1, top - 1, right + 2, bottom + 2));
    }

    void Draw(SceneCanvas canvas, int x, int y, ref int made)
    {
        var pixels = 1 << (int)Math.Clamp(MathF.Round(MathF.Log2(canvas.Scale)), 3, 7);
        var have = pieces.TryGetValue((x, y), out var piece);
        if (!have || piece!.Pixels != pixels || stale.Contains((x, y)))
        {
            if (made < PerFrame)
            {
                made++;
                piece?.Image.Dispose();
                pieces[(x, y)] = piece = new(Make(x, y, pixels), pixels);
                stale.Remove((x, y));
            }
            else Ready = false;
        }
        var to = SKRect.Create(x * Side - Seam, y * Side - Seam, Side + 2 * Seam, Side + 2 * Seam);
        if (piece == null) canvas.Canvas.DrawRect(to, plain);
        else canvas.Canvas.DrawImage(piece.Image, to, SceneCanvas.Smooth, tinted);
    }

    SKImage Make(int across, int down, int pixels)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Side * pixels, Side * pixels, SKColorType.Bgra8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        for (var j = 0; j < Side; j++)
            for (var i = 0; i < Side; i++)
            {
                int x = across * Side + i, y = down * Side + j;
                if (!Field.Contains(x, y)) continue;
                canvas.Save();
                canvas.Translate(i * pixels, j * pixels);
                Painter!(canvas, x, y, pixels);
                canvas.Restore();
            }
        return surface.Snapshot();
    }

    void Forget(SKRectI near)
    {
        foreach (var at in pieces.Keys)
            if (!near.Contains(at.X, at.Y)) leaving.Add(at);
        foreach (var at in leaving)
        {
            pieces.Remove(at, out var piece);
            piece!.Image.Dispose();
            stale.Remove(at);
        }
        leaving.Clear();
    }

    protected override void OnDestroy()
    {
        foreach (var piece in pieces.Values) piece.Image.Dispose();
        pieces.Clear();
        plain.Dispose();
        tinted.Dispose();
    }
}
