using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The events that the server offers.</summary>
public sealed class EventCenter
{
    public static EventCenter Instance => Stage.Current.One<EventCenter>();

    /// <summary>Fetches the list; the callback runs when it is there.</summary>
    public void reqGetEventList(Action resultFunc) => resultFunc();
    public void reqGetBossEventDetailInfo(int eventId, Action<HashObject?, object?>? resultFunc) => resultFunc?.Invoke(null, null);
}
