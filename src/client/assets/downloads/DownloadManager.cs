/*
 * Numbers the downloads, queues them in a task pool and turns what the pool's agents report into
 * public events. A helper that is added becomes an agent of the pool, and at least one must be
 * there before a download is added. Update and Shutdown only pass on to the pool, so time reaches
 * the agents through it.
 */
namespace Highmarch.Client;

/// <summary>The framework's module for downloads.</summary>
public sealed class DownloadManager(Framework framework) : FrameworkModule(framework), IDownloadManager
{
    private readonly TaskPool<DownloadTask> m_TaskPool = new();
    private int nextSerial;

    public override string Name => "Download";

    public int TotalAgentCount => m_TaskPool.TotalAgentCount;
    public int FreeAgentCount => m_TaskPool.FreeAgentCount;
    public int WorkingAgentCount => m_TaskPool.WorkingAgentCount;
    public int WaitingTaskCount => m_TaskPool.WaitingTaskCount;
    public int FlushSize { get; set; } = 1048576;
    public float TimeOut { get; set; } = 30;

    public event EventHandler<DownloadStartEventArgs>? DownloadStart;
    public event EventHandler<DownloadUpdateEventArgs>? DownloadUpdate;
    public event EventHandler<DownloadSuccessEventArgs>? DownloadSuccess;
    public event EventHandler<DownloadFailureEventArgs>? DownloadFailure;

    public override void Update(float elapseSeconds, float realElapseSeconds) => m_TaskPool.Update(elapseSeconds, realElapseSeconds);
    public override void Shutdown() => m_TaskPool.Shutdown();

    public void AddDownloadAgentHelper(IDownloadAgentHelper downloadAgentHelper)
    {
        if (downloadAgentHelper == null) throw new FrameworkException("Download agent helper is invalid.");
        // The callbacks are set before the pool gets the agent, so it cannot start a task that
        // nobody hears of. A failure hands over the task instead of the agent, and its event tells
        // no length.
        m_TaskPool.AddAgent(new DownloadAgent(downloadAgentHelper)
        {
            DownloadAgentStart = agent => DownloadStart?.Invoke(this, Progress<DownloadStartEventArgs>(agent)),
            DownloadAgentUpdate = agent => DownloadUpdate?.Invoke(this, Progress<DownloadUpdateEventArgs>(agent)),
            DownloadAgentSuccess = agent => DownloadSuccess?.Invoke(this, Progress<DownloadSuccessEventArgs>(agent)),
            DownloadAgentFailure = (task, message) => DownloadFailure?.Invoke(this, new()
            {
                SerialId = task.SerialId, DownloadPath = task.DownloadPath, DownloadUri = task.DownloadUri, UserData = task.UserData, ErrorMessage = message,
            }),
        });
    }

    public int AddDownload(string downloadPath, string downloadUri, object? userData)
    {
        if (string.IsNullOrEmpty(downloadPath)) throw new FrameworkException("Download path is invalid.");
        if (string.IsNullOrEmpty(downloadUri)) throw new FrameworkException("Download uri is invalid.");
        if (TotalAgentCount <= 0) throw new FrameworkException("You must add download agent first.");
        // FlushSize and TimeOut are copied into the task here, so a later change leaves it alone.
        // The number goes up only after the pool has taken the task: the first gets 0, and one
        // that makes AddTask throw uses none up.
        m_TaskPool.AddTask(new(nextSerial, downloadPath, downloadUri, FlushSize, TimeOut, userData));
        return nextSerial++;
    }

    public void RemoveDownload(int serialId) => m_TaskPool.RemoveTask(serialId);
    public void RemoveAllDownload() => m_TaskPool.RemoveAllTasks();

    private static T Progress<T>(DownloadAgent agent) where T : DownloadProgressEventArgs, new()
    {
        // The agent must still hold its task, since its Reset clears both task and length. At
        // success the file is closed already, and CurrentLength gives the length kept on closing:
        // 500 bytes from an earlier try and 300 new ones are told as 800.
        var task = agent.Task!;
        return new() { SerialId = task.SerialId, DownloadPath = task.DownloadPath, DownloadUri = task.DownloadUri, UserData = task.UserData, CurrentLength = agent.CurrentLength };
    }
}
