using Names = Highmarch.Rules.Constant.AssetBundleManager;

namespace Highmarch.Client;

// Opens bundles, and keeps those that are open.
public sealed partial class AssetBundleManager
{
    /// <summary>The open bundle that holds an asset; none where no bundle has it or its file cannot be opened.</summary>
    public AssetBundle? GetAssetBundle(string? assetName) => assetName != null && m_BundleNames.TryGetValue(assetName, out var bundle) ? LoadAssetBundleSimple(bundle) : null;

    public AssetBundle? LoadAssetBundleSimple(string bundle)
    {
        if (m_AssetBundles.TryGetValue(bundle, out var open)) return open;
        if (AssetBundle.Open(PathOf(bundle)) is not { } opened) return null;
        m_BundleReadyDic[bundle] = true;
        return m_AssetBundles[bundle] = opened;
    }

    /// <summary>
    /// Opens a bundle. One that is damaged goes, and with it the list of checked bundles: the next start fetches and checks
    /// them all. One that is as the server sent it only cannot be read by this client, and stays.
    /// </summary>
    public void LoadAssetBundle(string bundle)
    {
        if (!File.Exists(PathOf(bundle)) || LoadAssetBundleSimple(bundle) != null) return;
        var expected = m_BundleNameMd5sFromServer.GetValueOrDefault(bundle) ?? m_BundleNameMd5sFromLocal.GetValueOrDefault(bundle);
        if (GetMd5(PathOf(bundle)) == expected) return;
        DeleteBundleFile(bundle);
        Delete(ListPath(Names.BundleMd5List));
    }

    public void LoadAllAssetBundles()
    {
        foreach (var bundle in m_BundleNameMd5sFromServer.Keys) LoadAssetBundle(bundle);
    }

    /// <summary>Closes the bundle that holds an asset. What was taken from it stays.</summary>
    public void UnLoadAssetBundles(string assetName)
    {
        if (m_BundleNames.TryGetValue(assetName, out var bundle)) Unload(bundle);
    }

    public void UnloadAllAssetBundles()
    {
        foreach (var bundle in m_AssetBundles.Values) bundle.Dispose();
        m_AssetBundles.Clear();
    }

    private void Unload(string bundle)
    {
        if (m_AssetBundles.Remove(bundle, out var open)) open.Dispose();
        if (m_BundleReadyDic.ContainsKey(bundle)) m_BundleReadyDic[bundle] = false;
    }
}
