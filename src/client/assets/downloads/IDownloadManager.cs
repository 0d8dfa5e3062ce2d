namespace Highmarch.Client;

/// <summary>Downloads files one after the other, each going on where an earlier try ended.</summary>
public interface IDownloadManager
{
    int TotalAgentCount { get; }
    int FreeAgentCount { get; }
    int WorkingAgentCount { get; }
    int WaitingTaskCount { get; }
    /// <summary>Bytes written between two flushes of a file. For downloads that are added from now on, like the next.</summary>
    int FlushSize { get; set; }
    /// <summary>Seconds without any new byte after which a download fails.</summary>
    float TimeOut { get; set; }

    event EventHandler<DownloadStartEventArgs>? DownloadStart;
    event EventHandler<DownloadUpdateEventArgs>? DownloadUpdate;
    event EventHandler<DownloadSuccessEventArgs>? DownloadSuccess;
    event EventHandler<DownloadFailureEventArgs>? DownloadFailure;

    /// <summary>Adds a helper: with each, one more download can run at the same time.</summary>
    void AddDownloadAgentHelper(IDownloadAgentHelper downloadAgentHelper);
    /// <returns>The download's number.</returns>
    int AddDownload(string downloadPath, string downloadUri, object? userData);
    void RemoveDownload(int serialId);
    void RemoveAllDownload();
}
