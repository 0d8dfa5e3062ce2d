using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An area of the screen that gestures can hit.</summary>
public interface ITouchable
{
    /// <summary>The area that can be hit, in canvas units.</summary>
    RectF GetAbsoluteRect();
    /// <summary>Which of several areas is hit first: the higher, the nearer to the player.</summary>
    int GetZOrder();
    /// <summary>The touchable calls this each time it is drawn.</summary>
    void SetTouchableActiveFunction(Action<ITouchable>? callback);
    string GetName();
    bool IsVisible();
    void Draw();
}
