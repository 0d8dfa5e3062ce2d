namespace Highmarch.Client;

/// <summary>Who wants to hear of which event. Each hears of one event once, in the order in which they came.</summary>
public sealed class EventDispatcher
{
    private readonly Dictionary<int, List<Action<object?, object?>>> m_listeners = [];

    public void addListener(int eventID, Action<object?, object?> listener)
    {
        if (!m_listeners.TryGetValue(eventID, out var listeners)) m_listeners.Add(eventID, listeners = []);
        if (!listeners.Contains(listener)) listeners.Add(listener);
    }

    public void removeListener(int eventID, Action<object?, object?> listener)
    {
        if (m_listeners.TryGetValue(eventID, out var listeners) && listeners.Remove(listener) && listeners.Count == 0) m_listeners.Remove(eventID);
    }

    /// <summary>Listeners may come and go meanwhile: all who were there hear of it.</summary>
    public void dispatchEvent(int eventID, object? owner, object? args)
    {
        if (!m_listeners.TryGetValue(eventID, out var listeners)) return;
        foreach (var listener in listeners.ToArray()) listener(owner, args);
    }

    public void clearListeners() => m_listeners.Clear();
}
