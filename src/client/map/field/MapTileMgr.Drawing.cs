using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Everything upright is drawn from far to near: land, castles and whoever walks between them.
public sealed partial class MapTileMgr
{
    /// <summary>A tile's diamond in its picture.</summary>
    internal const float Diamond = 256;
    /// <summary>Tiles beyond the lower edge of which the tops still show.</summary>
    private const int Tops = 2;
    /// <summary>Tiles beyond the left edge of which great ones still reach into the picture.</summary>
    private const int Great = 3;

    private readonly List<(float Depth, IUpright It)> upright = [];

    /// <summary>Those who stand on the field without being part of a tile.</summary>
    public List<IUpright> Figures { get; } = [];

    /// <summary>The dressed castles that were drawn last.</summary>
    internal List<(int X, int Y, string Skin)> Dressed { get; } = [];

    /// <summary>Canvas units for each unit of a tile's picture, at a place.</summary>
    internal float Unit(in Projection seen, Vector3 at)
    {
        var (a, b) = (seen.ToCanvas(at), seen.ToCanvas(at + seen.Right));
        return (b.X - a.X) * Frame.W * MathF.Sqrt(2) / Diamond;
    }

    public override void Draw(SceneCanvas canvas)
    {
        var seen = canvas.Projection;
        if (Visible(seen) is not { } range) return;
        upright.Clear();
        Dressed.Clear();
        (set, isPatient) = (0, float.IsPositiveInfinity(canvas.Wait.Most));
        if (!isBehind || isPatient) goal = Now;
        isBehind = false;
        foreach (var figure in Figures) upright.Add((figure.X - figure.Y, figure));
        upright.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        var next = 0;
        // Diagonals of equal distance: x - y falls towards the viewer.
        for (var row = range.Far; row >= range.Near; row--)
        {
            for (; next < upright.Count && upright[next].Depth > row + 0.5f; next++) upright[next].It.Draw(canvas, this);
            for (var sum = range.Left + ((range.Left ^ row) & 1); sum <= range.Right; sum += 2) Draw(canvas, seen, Shown((sum + row) / 2, (sum - row) / 2));
        }
        for (; next < upright.Count; next++) upright[next].It.Draw(canvas, this);
        canvas.IsWhole &= !isBehind;
    }

    /// <summary>So many records are set in a frame, more only where there is none.</summary>
    private const int Share = 150;

    /// <summary>How many records were set since this frame began.</summary>
    private int set;
    private bool isPatient;

    /// <summary>The changes that are being shown. Later ones wait until all tiles show these: else the last tiles would never have their turn.</summary>
    private int goal;
    private bool isBehind;

    /// <summary>PERF: each answer changes all tiles. One that was drawn before keeps its look for some frames more, until its turn comes.</summary>
    private TilePrefabData Shown(int x, int y)
    {
        if (set < Share || isPatient || Cell(x, y) is not { Stamp: >= 0 } cell || cell.X != x || cell.Y != y) return At(x, y, goal);
        isBehind |= cell.Stamp != goal;
        return cell;
    }

    /// <summary>Sets a share of the tiles that a camera will see; whether all are set.</summary>
    public bool Prepare(in Projection seen)
    {
        if (Visible(seen) is not { } range) return true;
        set = 0;
        var stamp = Now;
        for (var row = range.Far; row >= range.Near; row--)
            for (var sum = range.Left + ((range.Left ^ row) & 1); sum <= range.Right; sum += 2)
            {
                At((sum + row) / 2, (sum - row) / 2, stamp);
                if (set >= Share) return false;
            }
        return true;
    }

    /// <summary>The seen tiles: x - y from near to far, x + y from left to right of the screen.</summary>
    private (int Near, int Far, int Left, int Right)? Visible(in Projection seen)
    {
        float near = float.MaxValue, far = float.MinValue, left = float.MaxValue, right = float.MinValue;
        var shown = seen.Shown;
        foreach (var corner in (ReadOnlySpan<Vector2>)[shown.Position, new(shown.Right, shown.Y), new(shown.X, shown.Bottom), new(shown.Right, shown.Bottom)])
        {
            if (TileFrame.Meet(seen.Ray(corner)) is not { } ground) return null;
            var (x, y) = ((ground.X - Frame.xOrg) / Frame.W + 1, (Frame.yOrg - ground.Z) / Frame.H + 1);
            (near, far) = (MathF.Min(near, x - y), MathF.Max(far, x - y));
            (left, right) = (MathF.Min(left, x + y), MathF.Max(right, x + y));
        }
        return ((int)near - Tops, (int)MathF.Ceiling(far) + 1, (int)left - Great, (int)MathF.Ceiling(right) + 1);
    }

    private void Draw(SceneCanvas canvas, in Projection seen, TilePrefabData cell)
    {
        if (!cell.Shown || cell.Layers.Count == 0) return;
        if (cell.Skin != "") Dressed.Add((cell.X, cell.Y, cell.Skin));
        var place = Frame.Tile(cell.X, cell.Y);
        var at = seen.ToCanvas(place);
        var unit = Unit(seen, place);
        foreach (var layer in cell.Layers)
        {
            var scale = unit * layer.Width / layer.Picture.Size.X;
            var size = layer.Picture.Size * scale;
            Paint(canvas, layer.Picture, new(at.X + layer.Right * unit, at.Y + layer.Down * unit), size, layer.Mirrored, Color.White);
        }
    }

    // PERF: a picture that is still being painted is left out, so that no frame waits for it; once it has shown, it always does.
    // Only where frames wait without end, as for a picture to keep, nothing is left out.
    private readonly HashSet<ITexture> painted = [];

    private bool IsPainted(SceneCanvas canvas, ITexture picture, float wanted)
    {
        if (painted.Contains(picture) || float.IsPositiveInfinity(canvas.Wait.Most)) return true;
        if (!picture.Ask(SceneCanvas.Detail(wanted, canvas.Density))) return canvas.IsWhole = false;
        painted.Add(picture);
        return true;
    }

    /// <summary>Draws a picture around a point of the canvas. False while it is still being painted.</summary>
    internal bool Paint(SceneCanvas canvas, ITexture picture, Vector2 middle, Vector2 size, bool mirrored, Color color)
    {
        var to = new RectF(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
        // Out of view it is not asked for: it would be painted for a size that nobody sees, and the frame would wait for the one that shows.
        if (!to.Overlaps(canvas.Projection.Shown)) return true;
        if (!IsPainted(canvas, picture, size.X / picture.Size.X * canvas.Density)) return false;
        if (!mirrored)
        {
            canvas.Picture(to, picture, color);
            return true;
        }
        canvas.Enter(new(middle.X, 0), new(-1, 0), new(0, 1));
        canvas.Picture(to with { X = -size.X / 2 }, picture, color);
        canvas.Leave();
        return true;
    }
}

/// <summary>Somebody who stands on the field, at a place between tiles.</summary>
public interface IUpright
{
    float X { get; }
    float Y { get; }
    void Draw(SceneCanvas canvas, MapTileMgr field);
}
