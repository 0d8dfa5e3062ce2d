using System.Text;
using Highmarch.Engine;
using Names = Highmarch.Rules.Constant.AssetBundleManager;

namespace Highmarch.Client;

// Which bundles there should be, and which are here.
public sealed partial class AssetBundleManager
{
    /// <summary>Seconds after which a start has come to its end.</summary>
    private const float QuietTime = 30;

    /// <summary>Bundles that were checked once. One whose file is gone counts as absent.</summary>
    public void LoadBundleListFromLocal()
    {
        foreach (var (bundle, md5) in BundleList.ReadLocal(ReadList(Names.BundleMd5List)))
            if (File.Exists(PathOf(bundle))) m_BundleNameMd5sFromLocal.TryAdd(bundle, md5);
    }

    /// <summary>Reads the list of bundles that the server sent at the last start.</summary>
    public void LoadResourceListFromLocal() => ParseResourceList(ReadList(Names.ResourceList));

    /// <summary>Adds a list to what is known; later lines win.</summary>
    public void ParseResourceList(string text)
    {
        foreach (var (assets, bundle, md5) in BundleList.ReadServer(text))
        {
            foreach (var asset in assets) m_BundleNames[asset] = bundle;
            m_BundleNameMd5sFromServer[bundle] = md5;
        }
        BundleListReady = true;
    }

    /// <summary>Asks the server for its list; without an answer that of the last start counts.</summary>
    public void ReqResourceList()
    {
        BundleListReady = false;
        VeskNet.DoRequest("otaResourceList.php", new() { { "md5", DigestOf(ListPath(Names.ResourceList)) } }, OnGetResourceListOK, OnGetResourceListFailed);
    }

    internal void OnGetResourceListOK(HashObject reply)
    {
        if (reply["data"] is not { } data)      // no list is not an empty list
        {
            OnGetResourceListFailed([]);
            return;
        }
        var text = _Global.GetString(data);
        ParseResourceList(text);
        Write(ListPath(Names.ResourceList), text);
        CheckResourceList();
        ReqOTAURL();
    }

    internal void OnGetResourceListFailed(string[] errors)
    {
        LoadResourceListFromLocal();
        CheckResourceList();
        ReqOTAURL();
    }

    /// <summary>Queues what is missing or has changed, and deletes what the server has taken back.</summary>
    public void CheckResourceList()
    {
        foreach (var (bundle, md5) in m_BundleNameMd5sFromServer)
        {
            var known = m_BundleNameMd5sFromLocal.GetValueOrDefault(bundle);
            if (known != md5)
            {
                if (known != null) DeleteBundleFile(bundle);
                m_NeedDownLoadQueue.Enqueue(new($"{bundle}{Names.JointBundleNameAndMd5}{md5}{Names.AssetBundleNameSuffix}.android", PathOf(bundle)));
            }
            m_BundleDownloadOKDic.TryAdd(bundle, known == md5);
            m_BundleReadyDic.TryAdd(bundle, false);
        }
        foreach (var bundle in m_BundleNameMd5sFromLocal.Keys.Where(bundle => !m_BundleNameMd5sFromServer.ContainsKey(bundle))) DeleteBundleFile(bundle);
    }

    /// <summary>Writes down which bundles are here and current.</summary>
    private void SaveBundleList() => Write(ListPath(Names.BundleMd5List),
        string.Concat(m_BundleDownloadOKDic
            .Where(entry => entry.Value && m_BundleNameMd5sFromServer.ContainsKey(entry.Key))
            .Select(entry => $"{entry.Key}:{m_BundleNameMd5sFromServer[entry.Key]}\n")));

    /// <summary>
    /// PERF: reading all bundles takes long, so a worker does it while the game runs. One that is not as it was when it was checked goes,
    /// and the next start fetches it.
    /// </summary>
    private void CheckLater() => Game.Download.After(QuietTime, () =>
    {
        var stage = Stage.Current;
        var here = m_BundleDownloadOKDic.Where(entry => entry.Value).Select(entry => (Bundle: entry.Key, Md5: m_BundleNameMd5sFromServer.GetValueOrDefault(entry.Key))).ToArray();
        Task.Run(() =>
        {
            foreach (var (bundle, md5) in here)
                if (DigestOf(PathOf(bundle)) != md5) stage.Post(() => DeleteBundleFile(bundle));
        });
    });

    /// <summary>A file's digest; "" also where it can't be read.</summary>
    private static string DigestOf(string path)
    {
        try
        {
            return GetMd5(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    public bool DeleteBundleFile(string bundle) => Delete(PathOf(bundle));

    /// <summary>The MD5 of a file in small letters, "" without the file.</summary>
    public static string GetMd5(string path)
    {
        if (!File.Exists(path)) return "";
        using var file = File.OpenRead(path);
        return _Global.GetMD5Hash(file);
    }

    private string ReadList(string name)
    {
        try
        {
            return SealedFile.Read(ListPath(name)) is { } whole ? Encoding.UTF8.GetString(whole) : "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>A list that cannot be written only costs downloads at the next start.</summary>
    private static void Write(string path, string text)
    {
        try
        {
            SealedFile.Write(path, Encoding.UTF8.GetBytes(text));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning($"{Path.GetFileName(path)} cannot be written: {e.Message}");
            Delete(path);
        }
    }

    private static bool Delete(string path)
    {
        try
        {
            if (!File.Exists(path)) return false;
            File.Delete(path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning($"{Path.GetFileName(path)} cannot be deleted: {e.Message}");
            return false;
        }
    }
}
