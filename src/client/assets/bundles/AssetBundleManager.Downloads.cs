using Highmarch.Engine;
using Names = Highmarch.Rules.Constant.AssetBundleManager;

namespace Highmarch.Client;

// Bundles on their way. Each is checked before it counts, and fetched again until it is right.
public sealed partial class AssetBundleManager
{
    private readonly record struct DownLoadQueueItem(string remoteBundleName, string localBundleName);

    private readonly Queue<DownLoadQueueItem> m_NeedDownLoadQueue = new();
    private string m_DownLoadURL = "", m_DownLoadBackURL = "";
    private Task checks = Task.CompletedTask;

    /// <summary>Where the bundles lie. Without an answer the start goes on only when none is missing.</summary>
    private void ReqOTAURL() => VeskNet.DoRequest("ota.php", null, OnGetOTAURLOK, _ =>
    {
        if (!CheckAllAssetBundlesDownloadSuccess()) AskForMissing(ReqOTAURL);
    });

    internal void OnGetOTAURLOK(HashObject reply)
    {
        (m_DownLoadURL, m_DownLoadBackURL) = (_Global.GetString(reply.At("data", "url")), _Global.GetString(reply.At("data", "ourl")));
        if (m_DownLoadBackURL.Length == 0) m_DownLoadBackURL = m_DownLoadURL;
        DownLoadAssetBundles();
    }

    private void DownLoadAssetBundles()
    {
        CheckLater();
        DownloadTotalCount = m_NeedDownLoadQueue.Count;
        while (m_NeedDownLoadQueue.TryDequeue(out var next))
            Game.Download.AddDownload(next.localBundleName, m_DownLoadURL + next.remoteBundleName, m_DownLoadBackURL + next.remoteBundleName);
    }

    /// <summary>PERF: a file's MD5 takes long, so a worker reckons it; the files are judged in the order in which they came.</summary>
    private void OnDownloadSuccess(object? sender, GameEventArgs e)
    {
        var (stage, file) = (Stage.Current, (DownloadSuccessEventArgs)e);
        checks = checks.ContinueWith(_ =>
        {
            var md5 = "";
            try
            {
                md5 = GetMd5(file.DownloadPath);
                // It is listed as checked from now on: not even a power cut may take bytes from it.
                using var written = File.OpenHandle(file.DownloadPath, access: FileAccess.ReadWrite);
                RandomAccess.FlushToDisk(written);
            }
            catch (Exception why) when (why is IOException or UnauthorizedAccessException) { }      // counts as a wrong file
            stage.Post(() => Judge(file, md5));
        }, TaskScheduler.Default);
    }

    private void Judge(DownloadSuccessEventArgs file, string md5)
    {
        var bundle = Path.GetFileName(file.DownloadPath).Split(Names.AssetBundleNameSuffix)[0];
        if (md5 == "" || m_BundleNameMd5sFromServer.GetValueOrDefault(bundle) != md5)
        {
            Delete(file.DownloadPath);      // whoever looks for one of its assets must not find this
            if (m_BundleNameMd5sFromServer.ContainsKey(bundle))
                Game.Event.Fire(this, new DownloadCheckFailureEventArgs { DownloadPath = file.DownloadPath, DownloadUri = file.DownloadUri, UserData = file.UserData as string });
            return;
        }
        failures.Remove(file.DownloadPath);
        Unload(bundle);     // the next use opens the new file
        if (m_BundleDownloadOKDic.ContainsKey(bundle))
        {
            m_BundleDownloadOKDic[bundle] = true;
            DownloadCompleteCount = goesWithout ? DownloadTotalCount : DownloadTotalCount - m_BundleDownloadOKDic.Values.Count(ok => !ok);
        }
        else Stage.Current.Services.Log.Write(LogKind.Error, "DownLoaded an unknown bundle");
        SaveBundleList();
    }
}
