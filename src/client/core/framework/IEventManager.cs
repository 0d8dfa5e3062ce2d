namespace Highmarch.Client;

/// <summary>Brings game events to those who registered for them.</summary>
public interface IEventManager
{
    bool HasHandler(int id, EventHandler<GameEventArgs> handler);
    /// <summary>Lets a handler hear of an event. False when it is registered already.</summary>
    bool RegisterHandler(int id, EventHandler<GameEventArgs> handler);
    /// <summary>Lets a handler hear of an event no more. False when it was not registered.</summary>
    bool UnregisterHandler(int id, EventHandler<GameEventArgs> handler);
    /// <summary>Any thread may call; handlers run on the main thread, in this frame or the next.</summary>
    void Fire(object? sender, GameEventArgs e);
    /// <summary>Raises an event whose handlers run at once, within the call.</summary>
    void FireNow(object? sender, GameEventArgs e);
}
