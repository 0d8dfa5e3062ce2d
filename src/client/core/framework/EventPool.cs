using System.Collections.Concurrent;

namespace Highmarch.Client;

/// <summary>Queues events from any thread and handles them in order, on the thread that updates it.</summary>
public sealed class EventPool<T>(bool noHandlerAllowed) where T : BaseEventArgs
{
    private readonly Dictionary<int, EventHandler<T>?> m_EventHandlers = [];
    private readonly ConcurrentQueue<(object? Sender, T EventArgs)> m_Events = new();

    public bool HasHandler(int id, EventHandler<T> handler)
    {
        if (handler == null) throw new FrameworkException("Event handler is invalid.");
        return m_EventHandlers.GetValueOrDefault(id)?.GetInvocationList().Contains(handler) ?? false;
    }

    public bool RegisterHandler(int id, EventHandler<T> handler)
    {
        if (HasHandler(id, handler)) return false;
        m_EventHandlers[id] = m_EventHandlers.GetValueOrDefault(id) + handler;
        return true;
    }

    public bool UnregisterHandler(int id, EventHandler<T> handler)
    {
        if (!HasHandler(id, handler)) return false;
        m_EventHandlers[id] -= handler;
        return true;
    }

    public void Fire(object? sender, T e) => m_Events.Enqueue((sender, e));

    public void FireNow(object? sender, T e)
    {
        if (m_EventHandlers.GetValueOrDefault(e.Id) is { } handlers) handlers(sender, e);
        else if (!noHandlerAllowed) throw new FrameworkException($"Event '{e.Id}' not have any handler.");
    }

    /// <summary>Handles all that is queued, also what handlers add. A handler's failure leaves the rest for the next update.</summary>
    public void Update()
    {
        while (m_Events.TryDequeue(out var next)) FireNow(next.Sender, next.EventArgs);
    }

    public void Shutdown()
    {
        m_Events.Clear();
        m_EventHandlers.Clear();
    }
}
