using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A named picture of an atlas, as widgets hold it. Some names have several images, drawn one over the other.</summary>
public sealed class Tile : ICopied
{
    public TileNode[] m_TileNodes = [];
    /// <summary>The image that it was made with, for when it falls back to one node.</summary>
    public AtlasGroup.Image? m_SpriteImage;
    public TileSprite? m_Sprite;

    /// <summary>The tile of that name; null where the atlas lacks it.</summary>
    public static Tile? TryCreateTile(string? inName, TileSprite source) =>
        source.FindTileNodes(inName) is { } nodes ? new() { m_TileNodes = nodes, m_Sprite = source } : null;

    public static Tile CreateTile(string? inName, AtlasGroup.Image? inProp, TileSprite source) => new()
    {
        m_SpriteImage = inProp,
        m_Sprite = source,
        m_TileNodes = source.FindTileNodes(inName) ?? [TileNode.CreateTileNode(inName, inProp, source)],
    };

    /// <summary>Setting it shows another picture of the same atlas.</summary>
    [Live]
    public string? name { get => GetTileNode(0)?.name; set => TryChangeImage(value, false); }

    public TileSprite? sprite => GetTileNode(0)?.sprite;
    public AtlasGroup.Image? prop => GetTileNode(0)?.prop;
    public bool IsValid => GetTileNode(0) is { IsValid: true };
    public ITexture? SourceImage => GetTileNode(0)?.SourceImage;
    public IReadOnlyList<TileNode> TileNodes => m_TileNodes;

    /// <summary>Where the tile is drawn when no place is told.</summary>
    [Live]
    public RectF rect
    {
        get => GetTileNode(0)?.rect ?? default;
        set
        {
            foreach (var node in m_TileNodes) node.rect = value;
        }
    }

    public TileNode? GetTileNode(int index) => index < m_TileNodes.Length ? m_TileNodes[index] : null;

    /// <summary>
    /// Shows another picture of the atlas. No name: nothing is drawn. False where the atlas lacks the name: then the default icon is drawn.
    /// </summary>
    public bool TryChangeImage(string? name, bool cpRect)
    {
        if (m_TileNodes.Length == 0) return false;
        if (m_Sprite?.FindTileNodes(name) is { } nodes)
        {
            m_TileNodes = nodes;
            return true;
        }
        if (m_TileNodes.Length != 1) m_TileNodes = [TileNode.CreateTileNode(name, m_SpriteImage, m_Sprite)];
        if (m_TileNodes[0].TryChangeImage(name, cpRect)) return true;
        m_TileNodes = [TileNode.CreateTileNode("", null, m_Sprite)];
        return false;
    }

    public void Draw(bool useGraphics = false)
    {
        foreach (var node in m_TileNodes) node.Draw(useGraphics);
    }

    public void Draw(RectF position, bool useGraphics = false)
    {
        foreach (var node in m_TileNodes) node.Draw(position, useGraphics);
    }

    public void Draw(RectF position, Material? mat)
    {
        foreach (var node in m_TileNodes) node.Draw(position, mat);
    }
}
