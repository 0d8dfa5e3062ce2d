using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Arranges the objects below it in a row of cells: their local places are those of the screen.</summary>
public sealed class UIGrid : Component
{
    public float cellWidth = 60, top;

    public void Reposition()
    {
        for (var i = 0; i < Object.Children.Count; i++) Object.Children[i].LocalPosition = new(i * cellWidth, top, 0);
    }
}
