using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An area that is nothing to see, for gestures alone.</summary>
public sealed class OcupiedTouchable : ITouchable
{
    /// <summary>In the units of the group that the owner draws it in.</summary>
    public RectF rect;
    /// <summary>Whatever the owner wants to find again with the area.</summary>
    public object? tag;

    private Vector2 mAbsoluteVector;
    private Action<ITouchable>? mActivated;
    private string mName = "";
    private int zOrder;

    public void Draw()
    {
        mActivated?.Invoke(this);
        mAbsoluteVector = Gui.Current.ToCanvas(rect.Position);
    }

    public RectF GetAbsoluteRect() => new(mAbsoluteVector.X, mAbsoluteVector.Y, rect.Width, rect.Height);
    public int GetZOrder() => zOrder;
    public void SetZOrder(int order) => zOrder = order;
    public string GetName() => mName;
    public void SetName(string name) => mName = name;
    public bool IsVisible() => false;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
}
