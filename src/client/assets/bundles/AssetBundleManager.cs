using Highmarch.Engine;
using Names = Highmarch.Rules.Constant.AssetBundleManager;

namespace Highmarch.Client;

/// <summary>
/// Keeps the downloadable bundles up to date with the server's list, and opens them for those who look for an asset. Only
/// files whose MD5 was checked count as being here.
/// </summary>
public sealed partial class AssetBundleManager : IKept
{
    private string m_OTAPath = "";
    /// <summary>The bundle of each asset.</summary>
    private readonly Dictionary<string, string> m_BundleNames = [];
    private readonly Dictionary<string, AssetBundle> m_AssetBundles = [];
    private readonly Dictionary<string, string> m_BundleNameMd5sFromServer = [], m_BundleNameMd5sFromLocal = [];
    /// <summary>Whether the listed bundles are here and current, and whether they are open.</summary>
    private readonly Dictionary<string, bool> m_BundleDownloadOKDic = [], m_BundleReadyDic = [];

    public static AssetBundleManager Instance => Stage.Current.One<AssetBundleManager>();

    /// <summary>A list was read to its end since the last one was asked for.</summary>
    public bool BundleListReady { get; private set; }
    /// <summary>Bundles that arrived whole since <see cref="Init"/>, of <see cref="DownloadTotalCount"/>.</summary>
    public int DownloadCompleteCount { get; private set; }
    public int DownloadTotalCount { get; private set; }

    /// <summary>Begins with the bundles of a folder.</summary>
    public void Init(string folder)
    {
        m_OTAPath = folder;
        ClearAll();
        LoadBundleListFromLocal();
        Game.Event.RegisterHandler((int)EventId.DownloadSuccess, OnDownloadSuccess);
    }

    public void ClearAll()
    {
        UnloadAllAssetBundles();
        m_BundleNames.Clear();
        m_BundleNameMd5sFromServer.Clear();
        m_BundleNameMd5sFromLocal.Clear();
        m_BundleDownloadOKDic.Clear();
        m_BundleReadyDic.Clear();
        m_NeedDownLoadQueue.Clear();
        ForgetFailures();
        BundleListReady = goesWithout = false;
        DownloadCompleteCount = DownloadTotalCount = 0;
    }

    /// <summary>All are here, or the player goes on without those that are not.</summary>
    public bool CheckAllAssetBundlesDownloadSuccess() => goesWithout || m_BundleDownloadOKDic.Values.All(ok => ok);
    public bool CheckAllAssetBundlesReady() => m_BundleReadyDic.Values.All(ready => ready);

    /// <summary>Whether a bundle brings the asset.</summary>
    public bool IsResExist(string assetName) => m_BundleNames.ContainsKey(assetName);

    private string PathOf(string bundle) => Path.Combine(m_OTAPath, bundle + Names.AssetBundleNameSuffix);
    private string ListPath(string name) => Path.Combine(m_OTAPath, name);
}
