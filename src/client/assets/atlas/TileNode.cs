using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One image of a tile.</summary>
public sealed class TileNode : ICopied
{
    /// <summary>The image's name; a node without one draws nothing.</summary>
    public string? m_name = "";
    public TileSprite? m_sprite;
    /// <summary>Where the image is drawn when no place is told.</summary>
    public RectF rect;
    /// <summary>A node without an image draws the default icon.</summary>
    public AtlasGroup.Image? m_prop;

    public static TileNode CreateTileNode(string? inName, AtlasGroup.Image? inProp, TileSprite? source) =>
        new() { m_name = inName, m_prop = inProp, m_sprite = source, rect = inProp?.LogicRect ?? default };

    [Live]
    public string? name { get => m_name; set => TryChangeImage(value, false); }

    public TileSprite? sprite => m_sprite;
    public AtlasGroup.Image? prop => m_prop;
    public bool IsValid => m_sprite != null;

    /// <summary>The page on which the image lies, as it is loaded now.</summary>
    public ITexture? SourceImage => m_prop == null ? null : m_sprite?.GetTextureInfo(m_prop.texIdx)?.texHandle;

    /// <summary>Shows another image of the atlas, in its natural place if wanted. False, and no change, where the atlas lacks the name. No name: nothing is drawn.</summary>
    public bool TryChangeImage(string? name, bool cpRect)
    {
        if (string.IsNullOrEmpty(name))
        {
            (m_name, m_prop) = (null, null);
            return true;
        }
        if (m_sprite == null || !m_sprite.prot_tryGetFirstImage(name, out var image)) return false;
        (m_name, m_prop) = (name, image);
        if (cpRect) rect = image.LogicRect;
        return true;
    }

    public void Draw(bool useGraphics = false) => Draw(rect, useGraphics);

    public void Draw(RectF position, bool useGraphics = false)
    {
        if (m_name != null) m_sprite?.Draw(this, position, useGraphics);
    }

    public void Draw(RectF position, Material? mat)
    {
        if (m_name != null) m_sprite?.Draw(this, position, mat);
    }
}
