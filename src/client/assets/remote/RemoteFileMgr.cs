using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Keeps files of the web on the disk, for this start and all later ones. They come one after the other, the last one asked for
/// first, and go on where they ended.
/// </summary>
public sealed partial class RemoteFileMgr : IDisposable
{
    private static readonly TimeSpan BetweenSaves = TimeSpan.FromSeconds(30), BetweenTries = TimeSpan.FromSeconds(30);

    private readonly string m_rootPath;
    private readonly IWeb web;
    private readonly Lock gate = new();
    private readonly StreamCache m_streamCache = new(5);
    private Dictionary<string, RemoteFileInfo> _keyToFileInfo = [];
    /// <summary>What is to be fetched, the next one first.</summary>
    private readonly LinkedList<RemoteFileInfo> _keyForNeedLoad = [];
    /// <summary>What an earlier run has not finished. It waits for the first request, which would otherwise stand behind a slow server.</summary>
    private List<RemoteFileInfo> leftovers = [];
    private readonly SemaphoreSlim _waitForLoadEvent = new(0, 1);
    private readonly CancellationTokenSource exit = new();
    private Task worker = Task.CompletedTask, transfer = Task.CompletedTask;
    private DateTime m_lastSaveConfigTime;
    private volatile bool m_isNeedSaveConfig, soon;

    public RemoteFileMgr(string rootPath, IWeb web)
    {
        (m_rootPath, this.web) = (Directory.CreateDirectory(rootPath).FullName, web);
        ReadIndex();
    }

    /// <summary>Begins to fetch what is asked for.</summary>
    public void Start()
    {
        if (worker.IsCompleted) worker = Task.Run(Work);
    }

    public RemoteFileInfo DownloadFile(string key, string urlWeb) => DownloadFile(key, null, urlWeb);

    /// <summary>The file of a key, which is fetched when it is not here, or is here with another label.</summary>
    public RemoteFileInfo DownloadFile(string key, string? md5, string urlWeb)
    {
        RemoteFileInfo? file;
        lock (gate)
        {
            if (!_keyToFileInfo.TryGetValue(key, out file)) _keyToFileInfo.Add(key, file = new(key, urlWeb, md5 ?? "", m_rootPath, m_streamCache));
            else if (file.Settled || file.fileURLPath == urlWeb && file.fileMD5 == (md5 ?? "") && file.IsHere) return file;
            else if (file != fetching) file.fileDownloadSize = 0;       // nobody knows whether the rest would still fit
            if (file.fileState == RemoteFileState.FileDone) file.Become(RemoteFileState.FileWaiting);
            _keyForNeedLoad.Remove(file);
            _keyForNeedLoad.AddFirst(file);
            foreach (var old in leftovers)
                if (old != file) _keyForNeedLoad.AddLast(old);
            leftovers = [];
        }
        Wake();
        return file;
    }

    private async Task Work()
    {
        while (!exit.IsCancellationRequested)
        {
            Housekeep(DateTime.Now);
            await _waitForLoadEvent.WaitAsync(1000).ConfigureAwait(false);
            if (fetching != null) continue;
            await transfer.ConfigureAwait(false);       // it wakes this loop just before it ends
            if (Next() is { } file) transfer = Fetch(file);
        }
        await transfer.ConfigureAwait(false);
        if (m_isNeedSaveConfig) WriteIndex();
    }

    private void Wake()
    {
        lock (_waitForLoadEvent)
            if (_waitForLoadEvent.CurrentCount == 0) _waitForLoadEvent.Release();
    }

    private RemoteFileInfo? Next()
    {
        lock (gate)
        {
            var now = DateTime.Now;
            for (var left = _keyForNeedLoad.Count; left > 0; left--)
            {
                var file = _keyForNeedLoad.First!.Value;
                if (file.fileState is not (RemoteFileState.FileLoadLost or RemoteFileState.FileDownloading) || now - file.lastDownloadTime >= BetweenTries) return fetching = file;
                ToTheEnd(file);
            }
            return null;
        }
    }

    private void ToTheEnd(RemoteFileInfo file)
    {
        _keyForNeedLoad.Remove(file);
        _keyForNeedLoad.AddLast(file);
    }

    private void Housekeep(DateTime now)
    {
        RemoteFileInfo[] all;
        lock (gate) all = [.. _keyToFileInfo.Values];
        foreach (var file in all) file.TellLate(now);
        if (!m_isNeedSaveConfig || !soon && now - m_lastSaveConfigTime <= BetweenSaves) return;
        m_isNeedSaveConfig = soon = false;
        WriteIndex();
        m_lastSaveConfigTime = now;
    }

    /// <summary>Ends the fetching and writes the index.</summary>
    public void Dispose()
    {
        exit.Cancel();
        Wake();
        worker.Wait();
    }
}
