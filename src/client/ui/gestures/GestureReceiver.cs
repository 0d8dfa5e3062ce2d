namespace Highmarch.Client;

/// <summary>Hears of gestures, with the touchables under the pointer.</summary>
public interface GestureReceiver
{
    void OnGesture(GestureEventType type, List<ITouchable> touchables, object? arg);
    /// <summary>The receiver calls this each time it is drawn.</summary>
    void SetReceiverActiveFunction(Action<GestureReceiver>? callback);
}
