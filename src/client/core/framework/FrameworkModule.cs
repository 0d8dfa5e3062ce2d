namespace Highmarch.Client;

/// <summary>A part of the framework; it registers itself when it is made.</summary>
public abstract class FrameworkModule
{
    protected readonly Framework m_Framework;

    protected FrameworkModule(Framework framework)
    {
        m_Framework = framework ?? throw new FrameworkException("Game framework is invalid.");
        framework.RegisterModule(this);
    }

    public abstract string Name { get; }
    public virtual void Init() { }
    public virtual void Update(float elapseSeconds, float realElapseSeconds) { }
    public virtual void Shutdown() { }
}
