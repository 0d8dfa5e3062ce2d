using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Which tiles are seen, and the blocks that they lie in.
public sealed partial class MapController
{
    private int curDisplayTileStartX = 1, curDisplayTileStartY = 1;
    private int nextDisplayTileStartX = 1, nextDisplayTileStartY = 1;
    /// <summary>The rectangle around the blocks that were asked for last; -1 before the first.</summary>
    private int infoStartX = -1, infoStartY = -1, infoEndX, infoEndY;
    private List<string> reqBlockNames = [];
    private readonly HashSet<(int X, int Y)> asked = [];

    /// <summary>The tile in the middle of the view.</summary>
    public (int X, int Y) Middle => (Math.Clamp(nextDisplayTileStartX + Half, 1, m_mapTotalCols), Math.Clamp(nextDisplayTileStartY + Half, 1, m_mapTotalRows));

    private void computeLeftTopTile()
    {
        if (curCamera is not { Alive: true } camera) return;
        var at = camera.Object.Position;
        nextDisplayTileStartX = (int)MathF.Floor(at.X / Frame.W) + 1;
        nextDisplayTileStartY = 1 - (int)MathF.Ceiling(at.Z / Frame.H);
    }

    /// <summary>The blocks of the tiles that show in a part of the canvas, the middle ones last: a fetch begins at the end.</summary>
    private List<(int X, int Y)> Blocks(RectF part)
    {
        var found = new HashSet<(int X, int Y)>();
        if (curCamera is not { Alive: true } camera) return [];
        var seen = camera.Seen;
        float near = float.MaxValue, far = float.MinValue, left = float.MaxValue, right = float.MinValue;
        foreach (var corner in (ReadOnlySpan<Vector2>)[part.Position, new(part.Right, part.Y), new(part.X, part.Bottom), new(part.Right, part.Bottom)])
        {
            if (TileFrame.Meet(seen.Ray(corner)) is not { } ground) return [];
            var (x, y) = ((ground.X - Frame.xOrg) / Frame.W + 1, (Frame.yOrg - ground.Z) / Frame.H + 1);
            (near, far, left, right) = (MathF.Min(near, x - y), MathF.Max(far, x - y), MathF.Min(left, x + y), MathF.Max(right, x + y));
        }
        for (var row = (int)MathF.Floor(near); row <= MathF.Ceiling(far); row++)
            for (var sum = (int)MathF.Floor(left); sum <= MathF.Ceiling(right); sum++)
            {
                if (((sum ^ row) & 1) != 0) continue;
                int x = (sum + row) / 2, y = (sum - row) / 2;
                if (x >= 1 && y >= 1 && x <= m_mapTotalCols && y <= m_mapTotalRows) found.Add(MapMemCache.BlockOf(x, y));
            }
        float middleX = (left + right + near + far) / 4, middleY = (left + right - near - far) / 4;
        return [.. found.OrderByDescending(block => Vector2.DistanceSquared(new(block.X + 3, block.Y + 3), new(middleX, middleY)))];
    }

    private RectF View => curCamera is { Alive: true } camera ? camera.Seen.View : default;
    private RectF ShownPart => curCamera is { Alive: true } camera ? camera.Seen.Shown : default;

    /// <summary>Some tile that the window shows lies in none of the blocks that were asked for.</summary>
    private bool needReqTile() => infoStartX < 0 || Blocks(ShownPart).Exists(block => !asked.Contains(block));

    private void constructReqTile()
    {
        var blocks = Blocks(View);
        // What a wide window shows beside the picture comes after the picture.
        if (ShownPart is var wide && wide != View) blocks = [.. Blocks(wide).Except(blocks), .. blocks];
        if (blocks.Count == 0) return;
        asked.Clear();
        asked.UnionWith(blocks);
        infoStartX = blocks.Min(block => block.X) + 1;
        infoStartY = blocks.Min(block => block.Y) + 1;
        infoEndX = blocks.Max(block => block.X) + Constant.Map.BLOCK_TILE_CNT;
        infoEndY = blocks.Max(block => block.Y) + Constant.Map.BLOCK_TILE_CNT;
        tiles.Seen = (infoStartX, infoStartY, infoEndX, infoEndY);
        reqBlockNames = [.. blocks.Select(block => MapMemCache.BlockName(block.X, block.Y))];
        reqTileFlag = REQ_TILE_WAITING;
    }

    /// <summary>In the window, or in the blocks around what a wide screen shows beside it.</summary>
    public bool IsInView(int x, int y) => tileMgr?.Holds(x, y) == true || x >= infoStartX && x <= infoEndX && y >= infoStartY && y <= infoEndY && infoStartX > 0;
    public bool IsCityTile(int x, int y) => tiles.IsCityTile(x, y);

    /// <summary>Moves the window to the view's middle.</summary>
    private void show()
    {
        (curDisplayTileStartX, curDisplayTileStartY) = (nextDisplayTileStartX, nextDisplayTileStartY);
        if (tileMgr != null) tileMgr.Start = (curDisplayTileStartX, curDisplayTileStartY);
        if (selectedTileName == null) highlightSearchedTile();
    }
}
