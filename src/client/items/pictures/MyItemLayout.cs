using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How the labels of a picture show an item: one icon, as large as the picture.</summary>
public class MyItemLayout
{
    protected int visibleElementsNum { get; init; } = 1;
    protected Label?[] elements { get; private set; } = [];
    protected int id { get; private set; }
    protected RectF standardRect { get; private set; }

    /// <summary>The picture's own place; the labels lie in it.</summary>
    protected RectF Whole => new(0, 0, standardRect.Width, standardRect.Height);
    protected Label? Icon => elements.Length > 0 ? elements[0] : null;

    public void init(Label?[] elements, int id, float x, float y, float width, float height)
    {
        (this.elements, this.id, standardRect) = (elements, id, new(x, y, width, height));
        reset();
        setData();
    }

    public void reset()
    {
        for (var i = 0; i < elements.Length; i++) elements[i]?.SetVisible(i < visibleElementsNum);
    }

    public virtual void setData()
    {
        Show(Icon, TextureMgr.Instance.LoadTileNameOfItem(id));
        Icon?.rect = Whole;
    }

    public virtual void setSize(float x, float y, float width, float height)
    {
        standardRect = new(x, y, width, height);
        Icon?.rect = Whole;
    }

    /// <summary>Shows an icon; without a name the label shows nothing.</summary>
    protected static void Show(Label? label, string? icon)
    {
        label?.useTile = true;
        label?.tile = TextureMgr.Instance.IconSpt.GetTile(icon);
    }
}
