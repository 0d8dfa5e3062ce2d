using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class TextureMgr
{
    public delegate void LoadTextureFinishHandle(bool isOK, string key, ITexture? tex);

    private static ITexture? LoadRemote(string name, LoadTextureFinishHandle? done) => null;
}

public sealed class AssetBundleManager_Deprecate : Component;

/// <summary>Downloads of single chapters.</summary>
public sealed class AssetBundleOTADownloader : Component
{
    public void SetOwner(GameMain owner) { }
}
