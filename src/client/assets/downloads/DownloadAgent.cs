namespace Highmarch.Client;

/// <summary>
/// Brings one file after the other. What has come lies beside the file, named "….download", until it is whole: then it takes the
/// file's place. After a failure it stays there, and the next try goes on from its end.
/// </summary>
internal sealed class DownloadAgent : ITaskAgent<DownloadTask>
{
    /// <summary>No file of the game is larger: an endless one must not fill the disk.</summary>
    public const long Largest = 256 << 20;

    private readonly IDownloadAgentHelper m_Helper;
    private FileStream? m_FileStream;
    private float m_WaitTime;

    public DownloadAgent(IDownloadAgentHelper helper)
    {
        m_Helper = helper;
        helper.DownloadAgentHelperUpdate += OnUpdate;
        helper.DownloadAgentHelperComplete += OnComplete;
        helper.DownloadAgentHelperError += Fail;
    }

    public Action<DownloadAgent>? DownloadAgentStart, DownloadAgentUpdate, DownloadAgentSuccess;
    public Action<DownloadTask, string>? DownloadAgentFailure;

    public DownloadTask? Task { get; private set; }

    /// <summary>How many bytes of the file are there.</summary>
    public long CurrentLength => m_FileStream?.Position ?? length;
    private long length;

    private string Beside => Task!.DownloadPath + ".download";

    public void Init() { }

    public void Start(DownloadTask task)
    {
        Reset();
        Task = task;
        task.Status = DownloadTaskStatus.Doing;
        if (!Try(() =>
        {
            if (Path.GetDirectoryName(task.DownloadPath) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
            m_FileStream = new(Beside, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read, task.FlushSize);
            if (m_FileStream.Length > Largest) m_FileStream.SetLength(0);
            m_FileStream.Seek(0, SeekOrigin.End);
        })) return;
        DownloadAgentStart?.Invoke(this);
        m_Helper.Download(task.DownloadUri, CurrentLength);
    }

    public void Update(float elapseSeconds, float realElapseSeconds)
    {
        if (Task is not { Status: DownloadTaskStatus.Doing } task) return;
        m_WaitTime += realElapseSeconds;
        if (m_WaitTime >= task.TimeOut) Fail("Timeout");
    }

    public void Reset()
    {
        m_Helper.Reset();
        Close();
        Task = null;
        (length, m_WaitTime) = (0, 0);
    }

    public void Shutdown()
    {
        Reset();
        m_Helper.DownloadAgentHelperUpdate -= OnUpdate;
        m_Helper.DownloadAgentHelperComplete -= OnComplete;
        m_Helper.DownloadAgentHelperError -= Fail;
    }

    private void OnUpdate(DownloadAgentHelperUpdateEventArgs e)
    {
        if (m_FileStream is not { } file) return;
        m_WaitTime = 0;
        if (!Try(() =>
        {
            if (e.Position != file.Position) file.SetLength(file.Position = e.Position);   // the server sends all of it anew
            if (file.Position + e.Bytes.Length > Largest)
            {
                file.SetLength(file.Position = 0);
                throw new IOException("The file is too large.");
            }
            file.Write(e.Bytes.Span);
        })) return;
        DownloadAgentUpdate?.Invoke(this);
    }

    private void OnComplete()
    {
        m_WaitTime = 0;
        m_Helper.Reset();
        if (!Try(() =>
        {
            Close();
            File.Move(Beside, Task!.DownloadPath, true);
        })) return;
        Task!.Status = DownloadTaskStatus.Done;
        DownloadAgentSuccess?.Invoke(this);
    }

    private void Fail(string message)
    {
        m_Helper.Reset();
        try
        {
            Close();
        }
        catch (IOException) { }     // its last bytes found no room: the next try begins before them
        Task!.Status = DownloadTaskStatus.Error;
        DownloadAgentFailure?.Invoke(Task, message);
    }

    /// <summary>What the disk refuses ends the download; a full one is told to the player.</summary>
    private bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            if (e is IOException disk && _Global.IsDiskFullException(disk)) DiskFull.Tell();
            Fail(e.Message);
            return false;
        }
    }

    private void Close()
    {
        if (m_FileStream is not { } file) return;
        (m_FileStream, length) = (null, file.Position);
        file.Dispose();
    }
}
