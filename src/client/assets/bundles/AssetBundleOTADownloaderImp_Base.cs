using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Knows the bundles of the server and holds the open ones. Its file may name a development server; ours has none.</summary>
public abstract class AssetBundleOTADownloaderImp_Base : Component
{
    protected sealed record Remote(string m_url, string m_version);

    private static readonly string[] Chapters =
    [
        AssetBundleManager_Deprecate.ASSET_BUNDLE_CHAPTERMAP_100,
        AssetBundleManager_Deprecate.ASSET_BUNDLE_CHAPTERMAP_101,
        AssetBundleManager_Deprecate.ASSET_BUNDLE_CHAPTERMAP_102,
        AssetBundleManager_Deprecate.ASSET_BUNDLE_CHAPTERMAP_103,
        AssetBundleManager_Deprecate.ASSET_BUNDLE_CHAPTERMAP_104,
        AssetBundleManager_Deprecate.ASSET_BUNDLE_CHAPTERMAP_105,
    ];

    /// <summary>Only those bundles count that the list of the start named. Otherwise the development server is asked for each.</summary>
    public bool USING_INITIAL_ASSET_BUNDLE_LIST = true;
    /// <summary>The list comes back empty, so that nobody else downloads what stands in it.</summary>
    public bool DONT_DOWNLOAD_ASSET_BUNDLE_IN_INITIAL_LIST;
    /// <summary>Where a development server has the maps of the chapters, which count when the list is empty.</summary>
    public string DEBUG_CREATE_CHAPTER_MAP_URLS_ANYWAY = "";

    /// <summary>Open bundles, by the folders that their assets belong to.</summary>
    protected readonly Dictionary<string, AssetBundle> m_assetBundleCache = [];
    protected readonly Dictionary<string, Remote> m_remoteAssetBundle = [];
    private GameMain? m_owner;

    protected static string Folder => Path.Combine(GameMain.GetApplicationDataSavePath(), "ota", _Global.GetString(Datas.Instance.getGameTheme()));

    public abstract void queryAssetBundleState(string name, Action<string, AssetBundleState> callback);
    public abstract void subscribeDownloadProgress(string name, Action<string, DownloadState, float> callback, bool replaceCallbackIfAlreadyExists);

    public void setOwner(GameMain owner) => m_owner = owner;

    public HashObject filterAssetBundleListOnGameStart(HashObject list)
    {
        foreach (var (name, entry) in list)
            if (USING_INITIAL_ASSET_BUNDLE_LIST && TextureMgr.castBundleName(name) is { } known)
                m_remoteAssetBundle[known] = new(_Global.GetString(entry["url"]), _Global.GetString(entry["ver"]));
        if (DEBUG_CREATE_CHAPTER_MAP_URLS_ANYWAY.Length > 0 && !list.Any())
            foreach (var name in Chapters) m_remoteAssetBundle[name] = new(DEBUG_CREATE_CHAPTER_MAP_URLS_ANYWAY + name + ".ios", name == Chapters[0] ? "2" : "1");
        m_owner?.onInitialAssetBundleListAcquire();
        return DONT_DOWNLOAD_ASSET_BUNDLE_IN_INITIAL_LIST ? new() : _Global.CopyHashObject(list)!;
    }

    public bool checkAssetBundleExistenceOnServer(string name) => m_remoteAssetBundle.ContainsKey(name);

    public object? retrieveAsset(string assetName, string assetBundleKey) => m_assetBundleCache.GetValueOrDefault(assetBundleKey)?.Load(assetName);

    public void releaseAssetBundle(string assetBundleKey)
    {
        if (m_assetBundleCache.Remove(assetBundleKey, out var open)) open.Dispose();
    }

    public void releaseAllAssetBundles()
    {
        foreach (var key in m_assetBundleCache.Keys.ToArray()) releaseAssetBundle(key);
    }

    protected override void OnDestroy() => releaseAllAssetBundles();
}
