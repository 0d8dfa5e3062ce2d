namespace Highmarch.Client;

/// <summary>A height and a width. Both belong to the area: what is written to them is copied.</summary>
public sealed class UIArea
{
    private readonly UISize m_height = new(), m_width = new();

    public UIArea() { }

    public UIArea(UIArea from) => Copy(from);

    public UISize Height { get => m_height; set => m_height.Copy(value); }
    public UISize Width { get => m_width; set => m_width.Copy(value); }

    public void Clear()
    {
        m_height.Clear();
        m_width.Clear();
    }

    public void Copy(UIArea from) => (Height, Width) = (from.m_height, from.m_width);

    /// <summary>A side that contradicts the other area's stays as it is.</summary>
    public void Cover(UIArea other)
    {
        m_height.Cover(other.m_height);
        m_width.Cover(other.m_width);
    }
}
