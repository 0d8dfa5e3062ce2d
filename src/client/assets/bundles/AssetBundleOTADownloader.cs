using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Fetches single bundles when they are needed, and holds them in memory. The work is done by one of two components beside it.</summary>
public sealed class AssetBundleOTADownloader : Component
{
    private const bool USING_LEGACY_IMPLEMENTATION = true;

    public AssetBundleOTADownloaderImp_Base? m_impLegacy, m_impCached;

    private AssetBundleOTADownloaderImp_Base m_imp = null!;

    public static AssetBundleOTADownloader? Instance => Stage.Current.Has<AssetBundleOTADownloader>();

    protected override void OnCreate()
    {
        m_impLegacy ??= Object.Get<AssetBundleOTADownloaderImp_Legacy>() ?? Object.Add<AssetBundleOTADownloaderImp_Legacy>();
        m_impCached ??= Object.Get<AssetBundleOTADownloaderImp_Cached>() ?? Object.Add<AssetBundleOTADownloaderImp_Cached>();
        m_imp = USING_LEGACY_IMPLEMENTATION ? m_impLegacy : m_impCached;
        Stage.Current.Set(this);
    }

    protected override void OnDestroy() => Stage.Current.Set<AssetBundleOTADownloader>(null);

    /// <summary>Bundles are loaded later on other devices only.</summary>
    public static bool isSupportingOTAOnThisDevice() => false;

    /// <summary>Sets who is told when the list of the server is known.</summary>
    public void setOwner(GameMain owner) => m_imp.setOwner(owner);

    /// <summary>Tells how a bundle stands. One that is on the disk is opened.</summary>
    public void queryAssetBundleState(string name, Action<string, AssetBundleState> callback) => m_imp.queryAssetBundleState(name, callback);

    /// <summary>Downloads a bundle and tells of it each frame, from 0 to 1. While it is on its way, a further
    /// caller hears of it once, and from then on if he takes the first one's place.</summary>
    public void subscribeDownloadProgress(string name, Action<string, DownloadState, float> callback, bool replaceCallbackIfAlreadyExists) =>
        m_imp.subscribeDownloadProgress(name, callback, replaceCallbackIfAlreadyExists);

    /// <summary>A picture, sound or text of an open bundle.</summary>
    public object? retrieveAsset(string assetName, string assetBundleKey) => m_imp.retrieveAsset(assetName, assetBundleKey);

    /// <summary>Forgets an open bundle. What was taken from it stays.</summary>
    public void releaseAssetBundle(string assetBundleKey) => m_imp.releaseAssetBundle(assetBundleKey);

    public void releaseAllAssetBundles() => m_imp.releaseAllAssetBundles();
    public bool checkAssetBundleExistenceOnServer(string name) => m_imp.checkAssetBundleExistenceOnServer(name);

    /// <summary>Takes the list of the server: the address "url" and the version "ver" of each bundle. Gives a copy.</summary>
    public HashObject filterAssetBundleListOnGameStart(HashObject list) => m_imp.filterAssetBundleListOnGameStart(list);

    internal static string KeyOf(string name) => TextureMgr.otaPackageNameToType(name) ?? name;
}
