/*
 * Works through a queue of asset requests, of which only the head is under way. When nothing is
 * running, OnFrame asks the downloader how the head's bundle stands; OnState then delivers at
 * once, ends the request or subscribes to the download, whose reports go through OnDownload. The
 * head stays in the queue until End takes it out, so the callbacks find their request by peeking.
 * Whatever finishes a request has to go through End, or the queue stands still.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hands out assets of single bundles, one request after the other; a bundle that is not here is downloaded first.</summary>
public sealed class AssetBundleManager_Deprecate : Component
{
    public const string ASSET_BUNDLE_AUDIO = "audio.assetbundle";
    public const string ASSET_BUNDLE_CHAPTERMAP_100 = "chaptermap100.assetbundle";
    public const string ASSET_BUNDLE_CHAPTERMAP_101 = "chaptermap101.assetbundle";
    public const string ASSET_BUNDLE_CHAPTERMAP_102 = "chaptermap102.assetbundle";
    public const string ASSET_BUNDLE_CHAPTERMAP_103 = "chaptermap103.assetbundle";
    public const string ASSET_BUNDLE_CHAPTERMAP_104 = "chaptermap104.assetbundle";
    public const string ASSET_BUNDLE_CHAPTERMAP_105 = "chaptermap105.assetbundle";

    /// <summary>Told of a request: while it is on its way with its progress, and once at its end.</summary>
    public delegate void SubscriberHandle(string assetBundleFileName, IReadOnlyList<string> assetNames, RetrieveResult result, object?[] assets, float progress);

    private sealed record RetrieveApplication(IReadOnlyList<string> m_assetNames,
        string m_assetBundleFileName, bool m_releaseAssetBundleAfterLoad,
        SubscriberHandle m_subscriberHandle);

    private enum InternalHandleState { STATE_QUERYING, STATE_DOWNLOADING, STATE_DONE }

    private readonly Queue<RetrieveApplication> m_queue = new();
    private InternalHandleState m_handleState = InternalHandleState.STATE_DONE;

    private static AssetBundleOTADownloader? Downloader => AssetBundleOTADownloader.Instance;

    public void retrieveAsset(string assetName, string assetBundleFileName, bool releaseAssetBundleAfterLoad, SubscriberHandle subscriberHandle) =>
        retrieveAssets([assetName], assetBundleFileName, releaseAssetBundleAfterLoad, subscriberHandle);

    public void retrieveAssets(IReadOnlyList<string> assetNames, string assetBundleFileName, bool releaseAssetBundleAfterLoad, SubscriberHandle subscriberHandle) =>
        m_queue.Enqueue(new(assetNames, assetBundleFileName, releaseAssetBundleAfterLoad, subscriberHandle));

    public static void releaseAssetBundleCache() => Downloader?.releaseAllAssetBundles();
    public static bool checkAssetBundleExistenceOnServer(string name) => Downloader?.checkAssetBundleExistenceOnServer(name) ?? false;

    protected override void OnFrame()
    {
        if (m_handleState != InternalHandleState.STATE_DONE || !m_queue.TryPeek(out var next) || Downloader is not { } downloader) return;
        // Set before the call, because a bundle that is missing from the server's list is answered
        // within it, and OnState drops answers that find another state.
        m_handleState = InternalHandleState.STATE_QUERYING;
        downloader.queryAssetBundleState(next.m_assetBundleFileName, OnState);
    }

    private void OnState(string name, AssetBundleState state)
    {
        // While the answer is on its way somebody else may have asked, and has started the download.
        if (m_handleState != InternalHandleState.STATE_QUERYING) return;
        switch (state)
        {
            // Comes when somebody asks about the same bundle again before its answer; the answer
            // itself still follows, so the request goes on waiting.
            case AssetBundleState.ASSET_BUNDLE_STATE_QUERY_IN_PROGRESS: break;
            case AssetBundleState.ASSET_BUNDLE_STATE_UP_TO_DATE: Deliver(); break;
            case AssetBundleState.ASSET_BUNDLE_STATE_NOT_EXIST_ON_SERVER: End(RetrieveResult.RETRIEVE_RESULT_NOT_EXIST_ON_SERVER, []); break;
            // A failed query comes here too: where no address is known, the subscription reports a
            // network error at once, and that ends the request.
            default:
                m_handleState = InternalHandleState.STATE_DOWNLOADING;
                // The callback has to replace an earlier one: a caller who only joins a running
                // download hears of it once, and this request would never end.
                Downloader?.subscribeDownloadProgress(name, OnDownload, true);
                break;
        }
    }

    private void OnDownload(string name, DownloadState state, float progress)
    {
        switch (state)
        {
            case DownloadState.DOWNLOAD_STATE_IN_PROGRESS:
                var first = m_queue.Peek();
                first.m_subscriberHandle(name, first.m_assetNames, RetrieveResult.RETRIEVE_RESULT_DOWNLOAD_IN_PROGRESS, [], progress);
                break;
            case DownloadState.DOWNLOAD_STATE_DOWNLOAD_COMPLETE:
                Deliver();
                break;
            case DownloadState.DOWNLOAD_STATE_NOT_EXIST_ON_SERVER:
                End(RetrieveResult.RETRIEVE_RESULT_NOT_EXIST_ON_SERVER, []);
                break;
            default:
                End(RetrieveResult.RETRIEVE_RESULT_NETWORK_ERROR, []);
                break;
        }
    }

    private void Deliver()
    {
        var (names, bundle, release, _) = m_queue.Peek();
        var key = AssetBundleOTADownloader.KeyOf(bundle);
        // ToArray loads the assets now; a lazy sequence would look for them only after the release
        // below. They keep the order of the names, with null where the bundle is not open.
        var assets = names.Select(name => Downloader!.retrieveAsset(name, key)).ToArray();
        if (release) Downloader!.releaseAssetBundle(key);
        End(RetrieveResult.RETRIEVE_RESULT_SUCCEEDED, assets);
    }

    private void End(RetrieveResult result, object?[] assets)
    {
        // Dequeued and marked as done before the subscriber is called, so that one who asks for
        // more, or throws, leaves the queue able to go on. The progress given is 0, even on
        // success.
        var done = m_queue.Dequeue();
        m_handleState = InternalHandleState.STATE_DONE;
        done.m_subscriberHandle(done.m_assetBundleFileName, done.m_assetNames, result, assets, 0);
    }
}
