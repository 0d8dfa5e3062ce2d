/*
 * Holds what one download needs, fixed when it is made, except for the status, which the agent
 * moves on.
 */
namespace Highmarch.Client;

public enum DownloadTaskStatus { Todo, Doing, Done, Error }

/// <summary>One file to be downloaded.</summary>
internal sealed class DownloadTask(int serialId, string downloadPath, string downloadUri, int flushSize, float timeOut, object? userData) : ITask
{
    public int SerialId => serialId;
    /// <summary>The download has ended, well or not.</summary>
    public bool Done => Status is DownloadTaskStatus.Done or DownloadTaskStatus.Error;
    public DownloadTaskStatus Status { get; set; }
    public string DownloadPath => downloadPath;
    public string DownloadUri => downloadUri;
    public int FlushSize => flushSize;
    public float TimeOut => timeOut;
    public object? UserData => userData;
}
