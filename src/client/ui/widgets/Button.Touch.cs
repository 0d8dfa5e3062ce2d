/*
 * Holds what touch handling asks of a button: a touch area, a name, a z order and a callback.
 * UpdateAbsoluteVector stores where the corner of the area lies on the canvas, and GetAbsoluteRect
 * joins that stored corner with the current size, so its position is only as fresh as the last
 * update.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// How gestures see a button.
public partial class Button
{
    private Vector2 mAbsoluteVector;
    private Action<ITouchable>? mActivated;
    private string mName = "";
    private int mZOrder;
    private RectF mTouchRect;

    /// <summary>The whole button unless it was told otherwise.</summary>
    [Live]
    public RectF TouchRect { get => mTouchRect == default ? rect : mTouchRect; set => mTouchRect = value; }

    /// <summary>
    /// Fixes the area at the present rect: a later change of rect no longer moves TouchRect.
    /// </summary>
    public void InitTouchable() => mTouchRect = rect;
    public void SetZOrder(int order) => mZOrder = order;
    public int GetZOrder() => mZOrder;
    public void SetName(string name) => mName = name;
    public string GetName() => mName;
    public bool IsVisible() => visible;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
    public RectF GetAbsoluteRect() => new(mAbsoluteVector.X, mAbsoluteVector.Y, TouchRect.Width, TouchRect.Height);
    public void UpdateAbsoluteVector() => mAbsoluteVector = Gui.Current.ToCanvas(TouchRect.Position);
    /// <summary>Tells the gestures that the button is being drawn.</summary>
    public void DrawInterface() => mActivated?.Invoke(this);

    void ITouchable.Draw() { }
}
