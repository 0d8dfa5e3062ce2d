using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A tile of an atlas as a layout element.</summary>
public sealed class CUIWithTile(Tile m_tile) : IUIElement
{
    public object RealObj => m_tile;
    public RectF rect { get => m_tile.rect; set => m_tile.rect = value; }
    public void Draw() => m_tile.Draw();
    public bool IsShow => m_tile.IsValid;
}
