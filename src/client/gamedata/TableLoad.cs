using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A game-data table's way from server, cache file or built-in copy into its rows, and how far it is.
/// Nothing that a server or a file holds makes loading fail: what can't be read is logged, and the table goes on with the rows it has.
/// </summary>
public sealed partial class TableLoad(NewGDS table) : IResponseHandler
{
    string? m_strData;
    int m_iVer;
    int refusedVersion;
    bool cacheDamaged;
    string? cacheFile;          // that of the version
    Lazy<DataTable?>? ahead;    // the rows of the cache file, while they are read
    string FileName => table.FileName;

    /// <summary>The load has finished; an empty table counts.</summary>
    public bool IsLoaded { get; set; }

    /// <summary>The table was downloaded in this run.</summary>
    public bool IsReloaded { get; set; }

    /// <summary>A download was asked for and has not arrived. One that failed leaves it so.</summary>
    public bool IsDownloading { get; private set; }

    /// <summary>Why the start has not got the table, until it asks again.</summary>
    public string[]? Failure { get; set; }

    /// <summary>A download said that the game must restart; stays so for the rest of the run.</summary>
    public bool NeedRestartGame { get; private set; }

    public bool NeedDownLoad { get; set; } = true;

    public void LoadData() => LoadData(FileName);

    public void LoadData(string filename)
    {
        if (NeedDownLoad)
        {
            DownLoadFromServer(filename);
            return;
        }
        cacheDamaged = false;
        LoadFromLocal(filename);
        if (!cacheDamaged) return;
        IsLoaded = false;   // whoever waits for the table waits for the server's text
        DownLoadFromServer(filename);
    }

    public void LoadFromLocal() => LoadFromLocal(FileName);

    public void LoadFromLocal(string filename)
    {
        var timer = FileName + nameof(LoadFromLocal);
        LoadingProfiler.Instance.StartTimer(timer);
        if (filename == FileName && ahead?.Value is { } rows)
        {
            table.Take(rows);
            IsLoaded = true;
        }
        else
        {
            var cache = ReadLocal(filename);
            if (!TryParse(m_strData, m_iVer) && cache != null) ThrowAway(cache);
        }
        ahead = null;
        LoadingProfiler.Instance.EndTimer(timer);
        FreeStrData();
    }

    public void DownloadFromServer() => DownLoadFromServer(FileName);

    /// <summary>While the start waits for the table, a failure is kept for it; later it is the request layer's.</summary>
    public void DownLoadFromServer(string filename)
    {
        (IsDownloading, Failure) = (true, null);
        var request = new PBMsgReqGds { type = filename, version = m_iVer, worldId = getWorldId() };
        if (IsLoaded || table.Category != GdsCategory.Default) VeskNet.SendRequestWithOutErrorFunc("gds.php", request, this, true);
        else VeskNet.RequestForGPB("gds.php", request, OKHandler, ErrorHandler, true);
    }

    /// <summary>Takes the server's text: rows first, then the cache file, so that a text that can't be read never gets there.</summary>
    public void OKHandler(byte[]? data)
    {
        var timer = FileName + nameof(OKHandler);
        IsDownloading = false;
        LoadingProfiler.Instance.StartTimer(timer);
        var reply = _Global.DeserializePBMsgFromBytes<PBMsgGDS>(data ?? []);
        if (reply.type != FileName) KeepForOther(reply);
        else if (TryParse(reply.data, reply.version)) Save(reply.type, reply.version, reply.data, reply.restart);
        else Refuse(reply.version);
        LoadingProfiler.Instance.EndTimer(timer);
        FreeStrData();
    }

    public void ErrorHandler(string[] erorrs) => (IsDownloading, Failure) = (false, erorrs);

    /// <summary>Makes the text current: cache file, version and load state.</summary>
    void Save(string fileName, int iVer, string strData, bool bRestart)
    {
        m_strData = strData;
        m_iVer = iVer;
        WriteToFile(fileName, strData);
        IsLoaded = IsReloaded = true;
        if (bRestart) NeedRestartGame = true;
    }

    /// <summary>The server names this version, and its text was refused in this run: no use in asking again.</summary>
    internal bool WasRefused(int version) => version != 0 && version == refusedVersion;

    public string? getData() => m_strData;
    public int getVersion() => m_iVer;
    public int getWorldId() => Datas.Instance.worldid();
    public void FreeStrData() => m_strData = null;

    bool TryParse(string? text, int version)
    {
        try
        {
            table.Read(text);
            return true;
        }
        catch (TableTextException e)
        {
            Stage.Current.Services.Log.Write(LogKind.Error, $"Table {FileName}, version {version}, {e.Message}");
            return false;
        }
    }

    /// <summary>An unreadable text leaves version and cache file as they were; a table without rows yet takes the older text.</summary>
    void Refuse(int version)
    {
        refusedVersion = version;
        if (!IsLoaded) LoadFromLocal(FileName);
        IsLoaded = true;
    }

    /// <summary>A reply may name another table: then its text is that table's next cache file, and this one goes on with what it has.</summary>
    void KeepForOther(PBMsgGDS reply)
    {
        if (GameMain.GdsManager.Knows(reply.type)) WriteToFile(reply.type, reply.version, reply.data);
        else Stage.Current.Services.Log.Write(LogKind.Error, $"Table {FileName}: the reply is for \"{reply.type}\", which is no table");
        if (!IsLoaded) LoadFromLocal(FileName);
    }
}
