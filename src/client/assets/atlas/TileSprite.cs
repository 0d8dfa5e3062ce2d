using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An atlas that hands out its images as tiles and draws them.</summary>
public sealed partial class TileSprite : AtlasGroup
{
    /// <summary>An atlas from its description.</summary>
    public static TileSprite CreateSprite(TextAsset dat)
    {
        var made = new TileSprite();
        made.Read(new MemoryStream(dat.bytes));
        return made;
    }

    /// <summary>An atlas of one page without names: each of its tiles is the whole texture.</summary>
    public static TileSprite CreateSprite(ITexture image) => new() { Whole = image };

    public static Tile CreateTile(ITexture image, string name)
    {
        var tile = Tile.CreateTile(name, null, CreateSprite(image));
        tile.rect = new(0, 0, image.Size.X, image.Size.Y);
        return tile;
    }

    /// <summary>The tile of that name; null where the atlas lacks it.</summary>
    public Tile? FindTile(string? name) => Tile.TryCreateTile(name, this);

    /// <summary>Where the atlas lacks the name, the tile shows the default icon; one without a name shows nothing.</summary>
    public Tile GetTile(string? name) => Tile.TryCreateTile(name, this) ?? Tile.CreateTile(name, null, this);

    /// <summary>A node for each image of the name, none for an unknown name.</summary>
    public TileNode[]? FindTileNodes(string? name)
    {
        if (IndexOf(name) is not { } pairs) return null;
        var nodes = new TileNode[pairs.Length / 2];
        for (var i = 0; i < nodes.Length; i++) nodes[i] = TileNode.CreateTileNode(name, ImageAt(pairs, i), this);
        return nodes;
    }

    public TileNode[] GetTileNodes(string? name) => FindTileNodes(name) ?? [TileNode.CreateTileNode(name ?? "", null, this)];

    public TileNode? FindAnyTileNode(string? name) => name != null && prot_tryGetFirstImage(name, out var image) ? TileNode.CreateTileNode(name, image, this) : null;
}
