using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Fetches single bundles when they are needed, and holds them in memory. Only those count that a list named at the start of
/// the game; without one every question is answered with "not on the server".
/// </summary>
public sealed class AssetBundleOTADownloader : Component
{
    private sealed record Remote(string Url, string Version);

    private sealed class Download(Action<string, DownloadState, float> told)
    {
        public Action<string, DownloadState, float> Told = told;
        public float Progress;
    }

    private const int Largest = 256 << 20;

    /// <summary>Open bundles, by the folders that their assets belong to.</summary>
    private readonly Dictionary<string, AssetBundle> m_assetBundleCache = [];
    private readonly Dictionary<string, Remote> m_remoteAssetBundle = [];
    private readonly Dictionary<string, Download> m_downloadContexts = [];

    public static AssetBundleOTADownloader? Instance => Stage.Current.Has<AssetBundleOTADownloader>();

    protected override void OnCreate() => Stage.Current.Set(this);

    protected override void OnDestroy()
    {
        releaseAllAssetBundles();
        Stage.Current.Set<AssetBundleOTADownloader>(null);
    }

    public static bool isSupportingOTAOnThisDevice() => false;

    public bool checkAssetBundleExistenceOnServer(string name) => m_remoteAssetBundle.ContainsKey(name);

    /// <summary>Takes the list of the server: the address "url" and the version "ver" of each bundle. Gives a copy.</summary>
    public HashObject filterAssetBundleListOnGameStart(HashObject list)
    {
        foreach (var (name, entry) in list)
            if (TextureMgr.castBundleName(name) is { } known) m_remoteAssetBundle[known] = new(_Global.GetString(entry["url"]), _Global.GetString(entry["ver"]));
        return _Global.CopyHashObject(list)!;
    }

    /// <summary>Tells at once how a bundle stands. One that is on the disk is opened.</summary>
    public void queryAssetBundleState(string name, Action<string, AssetBundleState> callback) => callback(name, StateOf(name));

    private AssetBundleState StateOf(string name)
    {
        if (!m_remoteAssetBundle.TryGetValue(name, out var remote)) return AssetBundleState.ASSET_BUNDLE_STATE_NOT_EXIST_ON_SERVER;
        if (m_downloadContexts.ContainsKey(name)) return AssetBundleState.ASSET_BUNDLE_STATE_DOWNLOAD_IN_PROGRESS;
        if (Stage.Current.Services.Settings.Get(name, "0") != remote.Version) return AssetBundleState.ASSET_BUNDLE_STATE_OUT_OF_DATE;
        if (m_assetBundleCache.ContainsKey(KeyOf(name))) return AssetBundleState.ASSET_BUNDLE_STATE_UP_TO_DATE;
        if (AssetBundle.Open(Path.Combine(GameMain.GetApplicationDataSavePath(), "ota", _Global.GetString(Datas.Instance.getGameTheme()), name)) is not { } opened)
            return AssetBundleState.ASSET_BUNDLE_STATE_NOT_EXIST_ON_DEVICE;
        m_assetBundleCache.Add(KeyOf(name), opened);
        return AssetBundleState.ASSET_BUNDLE_STATE_UP_TO_DATE;
    }

    /// <summary>Downloads a bundle and tells of it each frame, from 0 to 1. While it is on its way, a further caller hears of it once, and from then on if he takes the first one's place.</summary>
    public void subscribeDownloadProgress(string name, Action<string, DownloadState, float> callback, bool replaceCallbackIfAlreadyExists)
    {
        if (!m_remoteAssetBundle.TryGetValue(name, out var remote)) callback(name, DownloadState.DOWNLOAD_STATE_NOT_EXIST_ON_SERVER, 0);
        else if (m_downloadContexts.TryGetValue(name, out var running))
        {
            if (replaceCallbackIfAlreadyExists) running.Told = callback;
            callback(name, DownloadState.DOWNLOAD_STATE_IN_PROGRESS, running.Progress);
        }
        else
        {
            m_downloadContexts.Add(name, running = new(callback));
            Run(Bring(name, remote, running));
        }
    }

    private IEnumerator<Wait?> Bring(string name, Remote remote, Download download)
    {
        var web = Stage.Current.Services.Web;
        var bytes = Task.Run(() => Fetch(web, remote.Url, download));
        while (!bytes.IsCompleted)
        {
            download.Told(name, DownloadState.DOWNLOAD_STATE_IN_PROGRESS, download.Progress);
            yield return null;
        }
        m_downloadContexts.Remove(name);
        if (!bytes.IsCompletedSuccessfully || AssetBundle.Open(bytes.Result) is not { } opened)
        {
            _ = bytes.Exception;        // told by the state
            download.Told(name, DownloadState.DOWNLOAD_STATE_NETWORK_ERROR, 0);
            yield break;
        }
        releaseAssetBundle(KeyOf(name));
        m_assetBundleCache.Add(KeyOf(name), opened);
        Stage.Current.Services.Settings.Set(name, remote.Version);
        download.Told(name, DownloadState.DOWNLOAD_STATE_IN_PROGRESS, 1);
        download.Told(name, DownloadState.DOWNLOAD_STATE_DOWNLOAD_COMPLETE, 1);
    }

    private static async Task<MemoryStream> Fetch(IWeb web, string url, Download download)
    {
        using var loader = await AsyncWebHttpFileLoader.BeginRead(web, url, 0, -1, default);
        var bytes = new MemoryStream();
        var part = new byte[131072];
        for (int count; (count = await loader.Read(part, default)) > 0;)
        {
            if (bytes.Length + count > Largest) throw new InvalidDataException("The bundle is too large.");
            bytes.Write(part, 0, count);
            if (loader.Size > 0) download.Progress = (float)bytes.Length / loader.Size;
        }
        return bytes;
    }

    /// <summary>A picture, sound or text of an open bundle.</summary>
    public object? retrieveAsset(string assetName, string assetBundleKey) => m_assetBundleCache.GetValueOrDefault(assetBundleKey)?.Load(assetName);

    /// <summary>Forgets an open bundle. What was taken from it stays.</summary>
    public void releaseAssetBundle(string assetBundleKey)
    {
        if (m_assetBundleCache.Remove(assetBundleKey, out var open)) open.Dispose();
    }

    public void releaseAllAssetBundles()
    {
        foreach (var key in m_assetBundleCache.Keys.ToArray()) releaseAssetBundle(key);
    }

    internal static string KeyOf(string name) => TextureMgr.otaPackageNameToType(name) ?? name;
}
