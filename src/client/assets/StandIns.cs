using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The pictures and other built-in or downloaded things.</summary>
public sealed class TextureMgr
{
    public static TextureMgr? Instance => Stage.Current.Has<TextureMgr>();

    public string LoadTileNameOfItem(int itemId) => "";
}

/// <summary>The downloaded bundles.</summary>
public static class AssetBundleManager
{
    public static void ClearAll() { }
}

public interface IDownloadManager;

/// <summary>The downloads.</summary>
public sealed class DownloadManager(Framework framework) : FrameworkModule(framework), IDownloadManager
{
    public override string Name => "Download";
}
