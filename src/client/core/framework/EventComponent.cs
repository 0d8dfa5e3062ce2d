/*
 * Passes each event call on to the IEventManager that Game hands over through Init. The handlers
 * and the queue belong to that manager; the component keeps only the reference to it. Init has to
 * run before the first event call.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The game events, as the areas reach them.</summary>
public sealed class EventComponent : Component, IEventManager
{
    private IEventManager? m_EventManager;

    /// <summary>
    /// Stops a call made before Init with a clear message instead of a null reference.
    /// </summary>
    private IEventManager Manager => m_EventManager ?? throw new FrameworkException("Event manager is invalid.");

    public void Init(IEventManager manager)
    {
        m_EventManager = manager ?? throw new FrameworkException("Event manager is invalid.");
        Stage.Current.Services.Log.Write(LogKind.Line, "Event component has been initialized.");
    }

    public bool HasHandler(int id, EventHandler<GameEventArgs> handler) => Manager.HasHandler(id, handler);
    public bool RegisterHandler(int id, EventHandler<GameEventArgs> handler) => Manager.RegisterHandler(id, handler);
    public bool UnregisterHandler(int id, EventHandler<GameEventArgs> handler) => Manager.UnregisterHandler(id, handler);
    public void Fire(object? sender, GameEventArgs e) => Manager.Fire(sender, e);
    public void FireNow(object? sender, GameEventArgs e) => Manager.FireNow(sender, e);
}
