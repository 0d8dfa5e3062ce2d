using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row of the forge that can be picked up: the page hears of gestures over it.</summary>
public abstract class TouchedItem : ListItem, ITouchable
{
    private const int Order = 10;

    private Vector2 corner;
    private Action<ITouchable>? activated;

    /// <summary>Whether the cell holds something to pick up.</summary>
    protected virtual bool IsFilled => true;

    public override void Init()
    {
        base.Init();
        GestureManager.Instance.RegistTouchable(this);
    }

    /// <summary>Makes the cell deaf to touches: it is only looked at from now on.</summary>
    protected void Withdraw() => GestureManager.Instance.RemoveTouchable(this);

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        corner = gui.ToCanvas(rect.Position);
        if (IsFilled) activated?.Invoke(this);
        gui.BeginGroup(rect);
        DrawItem();
        gui.EndGroup();
    }

    public override void OnPopOver()
    {
        Withdraw();
        TryDestroy(this);
    }

    public RectF GetAbsoluteRect() => new(corner.X, corner.Y, rect.Width, rect.Height);
    public int GetZOrder() => Order;
    public string GetName() => "";
    public bool IsVisible() => visible;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => activated = callback;
    void ITouchable.Draw() { }
}
