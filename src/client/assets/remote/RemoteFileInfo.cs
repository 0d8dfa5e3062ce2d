namespace Highmarch.Client;

/// <summary>A file of the web in the cache, or on its way there.</summary>
public sealed class RemoteFileInfo
{
    /// <summary>Called once: with true when the whole file is here, with false when it was not by the time told. Mostly on another thread.</summary>
    public delegate void DownloadFinishHandle(object? usrData, RemoteFileInfo rfi, bool isLoadOK);

    /// <summary>Called on another thread with what was read, none where the file cannot be read.</summary>
    public delegate void AsyncReadCallback(object? usrData, long start, int rdLen, byte[]? dat);

    private readonly record struct Waiter(DateTime Timeout, object? UsrData, DownloadFinishHandle Handle);

    private readonly List<Waiter> waiters = [];
    private readonly StreamCache m_streamCache;
    private RemoteFileState state;

    internal RemoteFileInfo(string key, string url, string md5, string folder, StreamCache streams)
    {
        m_streamCache = streams;
        (fileKey, fileURLPath, fileMD5) = (key, url, md5);
        fileLocalPath = _Global.GetMD5Hash(key);
        fileFullPath = Path.Combine(folder, fileLocalPath);
    }

    public string fileKey { get; }
    public string fileURLPath { get; }
    /// <summary>A label given by the caller: a request with another one fetches the file again. "" for none.</summary>
    public string fileMD5 { get; private set; }
    /// <summary>The file's length in bytes, once it is here.</summary>
    public long fileTotalSize { get; internal set; }

    public RemoteFileState fileState
    {
        get
        {
            lock (waiters) return state;
        }
    }

    internal string fileLocalPath { get; }
    internal string fileFullPath { get; }
    /// <summary>How many bytes of the file are here already.</summary>
    internal long fileDownloadSize;
    internal DateTime lastDownloadTime, lastUseageTime, lastUpdateTime;
    internal long fileValidTime;
    internal RemoteLifeType remoteLifeType;
    /// <summary>Whether nothing more is to be expected in this run: the file has come, or never will.</summary>
    internal bool Settled;

    public void FillMD5(string md5)
    {
        if (fileMD5.Length > 0) throw new InvalidOperationException("Can't rewrite MD5");
        fileMD5 = md5;
    }

    /// <summary>Tells when the file is here; at once where it is already.</summary>
    public void OnDownloadFinish(DateTime timeout, object? usrData, DownloadFinishHandle handle)
    {
        lock (waiters)
            if (state != RemoteFileState.FileDone)
            {
                waiters.Add(new(timeout, usrData, handle));
                return;
            }
        handle(usrData, this, true);
    }

    /// <summary>Reads a part in the background. False, and nothing more, where the file is not whole.</summary>
    public bool AsyncRead(object? usrData, long start, int rdLen, AsyncReadCallback readCallback)
    {
        if (fileState != RemoteFileState.FileDone) return false;
        Task.Run(() =>
        {
            byte[]? bytes = null;
            var count = 0;
            if (m_streamCache.LockReadFile(fileFullPath, true) is { } file)
                try
                {
                    var part = new byte[rdLen];
                    for (int read; count < rdLen && (read = RandomAccess.Read(file.SafeFileHandle, part.AsSpan(count), start + count)) > 0;) count += read;
                    bytes = part;
                }
                catch (IOException) { }
                finally
                {
                    m_streamCache.ReleaseFile(fileFullPath);
                }
            readCallback(usrData, start, count, bytes);
        });
        return true;
    }

    /// <summary>Deletes a file that turned out to be damaged: the next start fetches it again.</summary>
    internal static void Forget(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }      // then it is found out once more
    }

    /// <summary>Whether the whole file still lies there.</summary>
    internal bool IsHere => fileState == RemoteFileState.FileDone && new FileInfo(fileFullPath) is { Exists: true } file && file.Length == fileTotalSize;

    internal void Become(RemoteFileState next)
    {
        Waiter[] told = [];
        lock (waiters)
        {
            state = next;
            if (next == RemoteFileState.FileDone) told = Take(waiter => true);
        }
        foreach (var waiter in told) waiter.Handle(waiter.UsrData, this, true);
    }

    /// <summary>Tells those who have waited too long for the file that it has not come.</summary>
    internal void TellLate(DateTime now)
    {
        Waiter[] late;
        lock (waiters) late = Take(waiter => now > waiter.Timeout);
        foreach (var waiter in late) waiter.Handle(waiter.UsrData, this, false);
    }

    private Waiter[] Take(Func<Waiter, bool> which)
    {
        if (waiters.Count == 0) return [];
        var taken = waiters.Where(which).ToArray();
        waiters.RemoveAll(taken.Contains);
        return taken;
    }
}
