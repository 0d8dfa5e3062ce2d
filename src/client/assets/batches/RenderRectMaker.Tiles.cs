using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Images of an atlas: at a point in their natural size, or filling a rectangle with their trimmed edges. A node without an
// image adds nothing.
public sealed partial class RenderRectMaker
{
    public void Add(Vector2 pos, TileNode? node) => Add(At(pos, node), node);
    public void Add(RectF rect, TileNode? node) => Add(rect, node, Color.White);

    public void Add(RectF rect, TileNode? node, Color cols)
    {
        if (node?.prop is { } image) Add(image.GetRealRect(rect), image.uvRect, cols, image.texIdx);
    }

    /// <summary>Turned about the centre of what is seen of it.</summary>
    public void Add(Vector2 pos, Quaternion quat, TileNode? node)
    {
        if (node?.prop is { } image) Add(image.GetRealRect(At(pos, node)), quat, image.uvRect, image.texIdx);
    }

    /// <summary>Adds an image that is turned about the centre of its rectangle.</summary>
    public void Add(RectF rect, Quaternion quat, TileNode? node) => Add(rect, quat, node, Color.White);

    public void Add(RectF rect, Quaternion quat, TileNode? node, Color col)
    {
        if (node?.prop is { } image) Add(image.GetRealRect(rect), rect.Center, quat, image.uvRect, col, image.texIdx);
    }

    public void Add(Vector2 pos, Tile? tile) => Each(tile, node => Add(pos, node));
    public void Add(RectF rect, Tile? tile) => Each(tile, node => Add(rect, node));
    public void Add(RectF rect, Tile? tile, Color cols) => Each(tile, node => Add(rect, node, cols));
    public void Add(Vector2 pos, Quaternion quat, Tile? tile) => Each(tile, node => Add(pos, quat, node));
    public void Add(RectF rect, Quaternion quat, Tile? tile) => Each(tile, node => Add(rect, quat, node));
    public void Add(RectF rect, Quaternion quat, Tile? tile, Color col) => Each(tile, node => Add(rect, quat, node, col));

    private static RectF At(Vector2 pos, TileNode? node) => node?.prop is { } image ? new(pos.X, pos.Y, image.LogicRect.Width, image.LogicRect.Height) : default;

    private static void Each(Tile? tile, Action<TileNode> add)
    {
        foreach (var node in tile?.TileNodes ?? []) add(node);
    }
}
