using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hosts the game events and the downloads, over all scenes, until the game restarts.</summary>
public sealed class Game : Component
{
    private readonly Framework m_Framework = new();

    /// <summary>The only one, made when it is asked for first.</summary>
    public static Game Instance => KeptObject.Of<Game>();
    public static EventComponent Event => Instance.m_EventComponent;
    public static DownloadComponent Download => Instance.m_DownloadComponent;

    private EventComponent m_EventComponent = null!;
    private DownloadComponent m_DownloadComponent = null!;

    protected override void OnCreate()
    {
        if (Stage.Current.Has<Game>() is { Alive: true }) throw new FrameworkException("Game framework must have one and only one.");
        m_Framework.Init();
        m_DownloadComponent = Object.Add<DownloadComponent>();
        m_EventComponent = Object.Add<EventComponent>();
        m_DownloadComponent.Init(m_Framework.Download);
        m_EventComponent.Init(m_Framework.Event);
    }

    protected override void OnFrame()
    {
        var seconds = Stage.Current.Clock.Delta;
        m_Framework.Update(seconds, seconds);
        if (Stage.Current.Input.Down()) CheckAutoHotKey(Stage.Current.Input.Pointer);
    }

    /// <summary>Tells the server of a tool that taps in a player's place.</summary>
    private static void CheckAutoHotKey(Vector2 at)
    {
        var tap = new ATData(new(at, 0), MenuMgr.Instance?.GetCurMenu()?.menuName ?? "MainUI");
        if (!CheckAutoHotTools.Instance.addDate(tap))
            VeskNet.reportErrorToServer("CLIENT_ERROR", null, null, "AutoHotKey-->" + CheckAutoHotTools.Instance.GetPoints(), false);
    }

    /// <summary>Ends the host; the next one begins without any handlers.</summary>
    public static void Shutdown()
    {
        if (Stage.Current.Has<Game>() is not { Alive: true } host) return;
        host.Object.Destroy();
        host.m_Framework.Shutdown();
        Stage.Current.Set<Game>(null);
    }
}
