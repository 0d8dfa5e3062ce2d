using Highmarch.Engine;

namespace Highmarch.Client;

public interface IUIRegion
{
    UIArea Area { get; }
}

/// <summary>What has a size in a layout.</summary>
public abstract class _Control : ModifyPropertysContains, IUIRegion
{
    private readonly UIArea m_area = new();

    /// <summary>The declared size; some containers write what their content needs.</summary>
    public virtual UIArea Area => m_area;

    /// <summary>Whole units that are kept free inside the four edges.</summary>
    public RectOffset Border { get; set; }

    public UISize Width { get => Area.Width; set => Area.Width = value; }
    public UISize Height { get => Area.Height; set => Area.Height = value; }
    public uint MinWidth { get => Area.Width.Min; set => Area.Width.Min = value; }
    public uint MinHeight { get => Area.Height.Min; set => Area.Height.Min = value; }
    public uint MaxWidth { get => Area.Width.Max; set => Area.Width.Max = value; }
    public uint MaxHeight { get => Area.Height.Max; set => Area.Height.Max = value; }

    /// <summary>Adds the border to what the content needs.</summary>
    private protected void AddBorder()
    {
        Grow(Width, (int)Border.Horizontal);
        Grow(Height, (int)Border.Vertical);
    }

    private static void Grow(UISize size, int by)
    {
        size.Min = More(size.Min, by);
        if (size.HaveMax) size.Max = More(size.Max, by);
    }

    /// <summary>The length changed by a signed amount, never below 0.</summary>
    private protected static uint More(uint length, int by) => (uint)Math.Clamp((long)length + by, 0, uint.MaxValue);
}
