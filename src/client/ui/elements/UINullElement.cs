using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Takes a place in a layout and shows nothing.</summary>
public sealed class UINullElement : IUIElement
{
    public object? RealObj => null;
    public RectF rect { get; set; }
    public void Draw() { }
    public bool IsShow => false;
}
