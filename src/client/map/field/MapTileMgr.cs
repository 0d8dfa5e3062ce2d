using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The field of tiles that the player sees: one renderer with a record for each cell. A cell is set when it comes into view or
/// has changed, so nobody has to move tiles along with the camera.
/// </summary>
public sealed partial class MapTileMgr : Renderer
{
    /// <summary>Room for what the widest window shows: a tile's record lies at its coordinates modulo this.</summary>
    private const int Room = 64;

    private readonly TilePrefabData?[] cells = new TilePrefabData?[Room * Room];

    public TileFrame Frame { get; set; }
    /// <summary>Sets the record of a tile.</summary>
    public Action<TilePrefabData, int, int>? Look { get; set; }
    /// <summary>Counts the changes of what is known: older records are set anew.</summary>
    public Func<int>? Changes { get; set; }
    /// <summary>The tile of the window's first cell, and its size.</summary>
    public (int X, int Y) Start { get; set; } = (1, 1);
    public int Width { get; init; } = 21;
    public int Height { get; init; } = 21;

    private int touched;

    private int Now => (Changes?.Invoke() ?? 0) + touched;

    /// <summary>Where a tile's record lies, or that of another tile far away.</summary>
    private ref TilePrefabData? Cell(int x, int y) => ref cells[(y & (Room - 1)) * Room + (x & (Room - 1))];

    /// <summary>The record of a tile of the map, as it is to be shown now.</summary>
    public TilePrefabData At(int x, int y) => At(x, y, Now);

    private TilePrefabData At(int x, int y, int stamp)
    {
        ref var cell = ref Cell(x, y);
        cell ??= new();
        if (cell.Stamp == stamp && cell.X == x && cell.Y == y) return cell;
        set++;
        cell.Stamp = stamp;
        cell.Clear(x, y);
        Look?.Invoke(cell, x, y);
        Dress(cell);
        return cell;
    }

    /// <summary>The record of a cell of the window; null outside.</summary>
    public TilePrefabData? GetTileData(int i, int j) => i < 0 || j < 0 || i >= Width || j >= Height ? null : At(Start.X + i, Start.Y + j);

    /// <summary>Draws a cell of the window anew: what is known of it has changed.</summary>
    public void OnDataArrive(int i, int j) => Forget(Start.X + i, Start.Y + j);

    public void Forget(int x, int y) => Cell(x, y)?.Stamp = -1;

    /// <summary>All tiles look different: levels were switched on, a skin has changed.</summary>
    public void ForgetAll() => touched++;

    /// <summary>Whether the window holds the tile.</summary>
    public bool Holds(int x, int y) => x >= Start.X && y >= Start.Y && x < Start.X + Width && y < Start.Y + Height;

    public override RectF? Cover(in Projection seen) => seen.Shown;
    public override Vector3 Place => Object.Position;
}
