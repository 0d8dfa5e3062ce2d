namespace Highmarch.Client;

/// <summary>Only hands out what is open already: it neither answers questions nor downloads.</summary>
public sealed class AssetBundleOTADownloaderImp_Cached : AssetBundleOTADownloaderImp_Base
{
    public override void queryAssetBundleState(string name, Action<string, AssetBundleState> callback) { }
    public override void subscribeDownloadProgress(string name, Action<string, DownloadState, float> callback, bool replaceCallbackIfAlreadyExists) { }
}
