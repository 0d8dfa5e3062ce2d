using System.Numerics;

namespace Highmarch.Client;

/// <summary>Tells where the things of a layer appear, counted from a corner of the window in which they live.</summary>
public abstract class PositionAllocator
{
    protected Vector2 Outer { get; private set; }
    private Vector2 inner, way;

    /// <summary>How many there are at a time.</summary>
    public abstract int MaxCount { get; }

    public virtual void Init(Vector2 outerSize, Vector2 innerSize) => (Outer, inner) = (outerSize, innerSize);
    /// <summary>Before the living ones are told with <see cref="Add"/>.</summary>
    public virtual void Reset() { }
    public virtual void Add(Vector2 at) { }
    public abstract Vector2 New(bool isRespawn);
    public void SetCameraMovement(Vector2 way) => this.way = Vector2.Abs(way);

    /// <summary>Two parts from 0 to 1 make a place: anywhere at first, later only at the sides towards which the camera moves.</summary>
    protected Vector2 Spread(float a, float b, bool isRespawn)
    {
        if (!isRespawn) return new Vector2(a, b) * Outer;
        return way.X >= way.Y ? new(Beside(a, Outer.X, inner.X), b * Outer.Y) : new(a * Outer.X, Beside(b, Outer.Y, inner.Y));
    }

    private static float Beside(float part, float outer, float inner)
    {
        var free = outer - inner;
        return part * free > free / 2 ? part * free + inner : part * free;
    }
}

/// <summary>Gives places anywhere in the area, by chance.</summary>
public sealed class RandomPositionAllocator : PositionAllocator
{
    public int count = 1;
    public override int MaxCount => count;
    public override Vector2 New(bool isRespawn) => Spread(Random.Shared.NextSingle(), Random.Shared.NextSingle(), isRespawn);
}

/// <summary>Evenly, though no order can be seen: along a row of points that fill a square without gaps.</summary>
public sealed class HammersleyPositionAllocator : PositionAllocator
{
    /// <summary>How many times more points than things there are; as many are passed over.</summary>
    private const int randomGroup = 3;

    public int count = 1;
    private Vector2[] hammersleyPoints = [];
    private int curIdx;

    public override int MaxCount => count;

    public override void Init(Vector2 outerSize, Vector2 innerSize)
    {
        base.Init(outerSize, innerSize);
        var all = count * randomGroup;
        hammersleyPoints = [.. Enumerable.Range(0, all).Select(i => new Vector2(Mirrored(i), (i + 0.5f) / all))];
    }

    /// <summary>The binary digits mirrored at the point: 1, 2, 3 become a half, a quarter, three quarters.</summary>
    internal static float Mirrored(int number)
    {
        var (sum, part) = (0f, 0.5f);
        for (; number > 0; number >>= 1, part /= 2) sum += (number & 1) * part;
        return sum;
    }

    public override void Reset() => curIdx = Random.Shared.Next(hammersleyPoints.Length);

    public override Vector2 New(bool isRespawn)
    {
        var point = hammersleyPoints[curIdx];
        curIdx = curIdx + randomGroup < hammersleyPoints.Length ? curIdx + randomGroup : 0;
        return Spread(point.X, point.Y, isRespawn);
    }
}

/// <summary>Puts one thing into each cell of a grid, beginning with the cells farthest from the middle.</summary>
public sealed class GridPositionAllocator : PositionAllocator
{
    public int gridNumInX = 1, gridNumInZ = 1;
    /// <summary>What stays free at the sides of a cell; nothing where the cell is too small for that.</summary>
    public Vector2 gap;

    private readonly List<(int X, int Z)> availableCells = [];
    private Vector2 cellSize;

    public override int MaxCount => gridNumInX * gridNumInZ;

    public override void Init(Vector2 outerSize, Vector2 innerSize)
    {
        base.Init(outerSize, innerSize);
        cellSize = outerSize / new Vector2(gridNumInX, gridNumInZ);
        gap = new(cellSize.X < 2 * gap.X ? 0 : gap.X, cellSize.Y < 2 * gap.Y ? 0 : gap.Y);
    }

    public override void Reset()
    {
        availableCells.Clear();
        for (var z = 0; z < gridNumInZ; z++)
            for (var x = 0; x < gridNumInX; x++) availableCells.Add((x, z));
    }

    public override void Add(Vector2 at) => availableCells.Remove(((int)(at.X / cellSize.X), (int)(at.Y / cellSize.Y)));

    public override Vector2 New(bool isRespawn)
    {
        if (availableCells.Count == 0) return default;
        var farthest = availableCells[0];
        foreach (var cell in availableCells)
            if (Distance(cell) > Distance(farthest)) farthest = cell;
        availableCells.Remove(farthest);
        return new Vector2(farthest.X, farthest.Z) * cellSize + gap + new Vector2(Random.Shared.NextSingle(), Random.Shared.NextSingle()) * (cellSize - 2 * gap);
    }

    private int Distance((int X, int Z) cell) => Math.Abs(cell.X - gridNumInX / 2) + Math.Abs(cell.Z - gridNumInZ / 2);
}
