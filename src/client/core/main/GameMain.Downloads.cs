namespace Highmarch.Client;

// Bundles that did not arrive are fetched again, from their second address.
public sealed partial class GameMain
{
    private void OnDownloadFailure(object? sender, GameEventArgs e)
    {
        if (e is DownloadFailureEventArgs told) AssetBundleManager.Instance.RetryDownload(told.DownloadPath, told.DownloadUri, told.UserData as string);
    }

    private void OnDownloadCheckFailure(object? sender, GameEventArgs e)
    {
        if (e is DownloadCheckFailureEventArgs told) AssetBundleManager.Instance.RetryDownload(told.DownloadPath, told.DownloadUri, told.UserData as string);
    }

    /// <summary>Lets the player try again when he wants to.</summary>
    public void RetryDownloadAssetBundle(Action retry) =>
        ErrorMgr.Instance.PushError("", Datas.getArString("Error.Network_error"), false, Datas.getArString("FTE.Retry"), retry);
}
