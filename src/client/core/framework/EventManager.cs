/*
 * Joins an event pool to the framework's life. Framework calls Update, which hands queued events
 * to their handlers, while FireNow runs them within the call. Shutdown drops both the queue and
 * the handlers.
 */
namespace Highmarch.Client;

public sealed class EventManager(Framework framework) : FrameworkModule(framework), IEventManager
{
    /// <summary>
    /// True allows events without a handler: FireNow then does nothing instead of throwing.
    /// </summary>
    private readonly EventPool<GameEventArgs> m_EventPool = new(true);

    public override string Name => "Event";

    public override void Update(float elapseSeconds, float realElapseSeconds) => m_EventPool.Update();
    public override void Shutdown() => m_EventPool.Shutdown();

    public bool HasHandler(int id, EventHandler<GameEventArgs> handler) => m_EventPool.HasHandler(id, handler);
    public bool RegisterHandler(int id, EventHandler<GameEventArgs> handler) => m_EventPool.RegisterHandler(id, handler);
    public bool UnregisterHandler(int id, EventHandler<GameEventArgs> handler) => m_EventPool.UnregisterHandler(id, handler);
    public void Fire(object? sender, GameEventArgs e) => m_EventPool.Fire(sender, e);
    public void FireNow(object? sender, GameEventArgs e) => m_EventPool.FireNow(sender, e);
}
