using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The downloads, as the areas reach them. What happens to them becomes game events.</summary>
public sealed class DownloadComponent : Component
{
    private IDownloadManager? m_DownloadManager;

    /// <summary>How many files are downloaded at a time.</summary>
    public int m_DownloadAgentHelperCount = 1;
    public float m_TimeOut = 30;
    public int m_FlushSize = 1048576;

    /// <summary>An object with the helper that downloads, copied for each. Without one they download over HTTP to the disk.</summary>
    public SceneObject? m_DownloadAgentHelperTemplate;

    private IDownloadManager Manager => m_DownloadManager ?? throw new FrameworkException("Download manager is invalid.");

    public int TotalAgentCount => Manager.TotalAgentCount;
    public int FreeAgentCount => Manager.FreeAgentCount;
    public int WorkingAgentCount => Manager.WorkingAgentCount;
    public int WaitingTaskCount => Manager.WaitingTaskCount;
    [Live]
    public float TimeOut { get => Manager.TimeOut; set => Manager.TimeOut = m_TimeOut = value; }
    [Live]
    public int FlushSize { get => Manager.FlushSize; set => Manager.FlushSize = m_FlushSize = value; }

    /// <summary>The game events go through the component beside this one.</summary>
    public void Init(IDownloadManager manager)
    {
        m_DownloadManager = manager ?? throw new FrameworkException("Download manager is invalid.");
        manager.DownloadStart += Relay;
        manager.DownloadUpdate += Relay;
        manager.DownloadSuccess += Relay;
        manager.DownloadFailure += Relay;
        (manager.FlushSize, manager.TimeOut) = (m_FlushSize, m_TimeOut);
        for (var i = 0; i < m_DownloadAgentHelperCount; i++)
        {
            var helper = m_DownloadAgentHelperTemplate?.Copy() ?? new SceneObject("");
            helper.Name = $"Download Agent Helper - {i}";
            helper.Attach(Object, Keep.Local);
            manager.AddDownloadAgentHelper(helper.Get<IDownloadAgentHelper>() ?? helper.Add<HttpDownloadAgentHelper>());
        }
        Stage.Current.Services.Log.Write(LogKind.Line, "Download component has been initialized.");
    }

    /// <returns>The download's number.</returns>
    public int AddDownload(string downloadPath, string downloadUri, object? userData = null) => Manager.AddDownload(downloadPath, downloadUri, userData);
    public void RemoveDownload(int serialId) => Manager.RemoveDownload(serialId);
    public void RemoveAllDownload() => Manager.RemoveAllDownload();

    private void Relay(object? sender, GameEventArgs e) => Object.Get<EventComponent>()?.Fire(this, e);
}
