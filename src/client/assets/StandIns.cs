using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The downloaded bundles.</summary>
public sealed class AssetBundleManager
{
    public static AssetBundleManager Instance => Stage.Current.One<AssetBundleManager>();

    public void ClearAll() { }
    public bool IsResExist(string asset) => false;
    public AssetBundle? GetAssetBundle(string asset) => null;
    public void UnLoadAssetBundles(string asset) { }
}

public sealed partial class TextureMgr
{
    public delegate void LoadTextureFinishHandle(bool isOK, string key, ITexture? tex);

    private static ITexture? LoadRemote(string name, LoadTextureFinishHandle? done) => Stage.Current.Pictures(name);
}

public interface IDownloadManager;

/// <summary>The downloads.</summary>
public sealed class DownloadManager(Framework framework) : FrameworkModule(framework), IDownloadManager
{
    public override string Name => "Download";
}
