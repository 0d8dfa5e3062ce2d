using System.Runtime.ExceptionServices;

namespace Highmarch.Client;

/// <summary>The downloads and the game events, which live as long as the process.</summary>
public sealed class Framework
{
    private readonly List<FrameworkModule> m_FrameworkModules = [];
    private readonly DownloadManager m_DownloadManager;
    private readonly EventManager m_EventManager;

    public Framework()
    {
        m_DownloadManager = new(this);
        m_EventManager = new(this);
    }

    public IDownloadManager Download => m_DownloadManager;
    public IEventManager Event => m_EventManager;

    public void RegisterModule(FrameworkModule module)
    {
        if (module == null) throw new FrameworkException("Game framework module is invalid.");
        if (m_FrameworkModules.Exists(known => known.Name == module.Name)) throw new FrameworkException($"Already exist module '{module.Name}'.");
        m_FrameworkModules.Add(module);
    }

    public void Init() => m_FrameworkModules.ForEach(module => module.Init());

    /// <summary>Updates every module, also when one fails; the first failure is then told.</summary>
    public void Update(float elapseSeconds, float realElapseSeconds)
    {
        ExceptionDispatchInfo? failure = null;
        foreach (var module in m_FrameworkModules)
        {
            try
            {
                module.Update(elapseSeconds, realElapseSeconds);
            }
            catch (Exception e)
            {
                failure ??= ExceptionDispatchInfo.Capture(e);
            }
        }
        failure?.Throw();
    }

    /// <summary>Ends the modules, the last one first.</summary>
    public void Shutdown()
    {
        foreach (var module in m_FrameworkModules.AsEnumerable().Reverse()) module.Shutdown();
        m_FrameworkModules.Clear();
    }
}
