/*
 * Decides whether a bundle is current by comparing the version in the settings with the server's,
 * and downloads bundles into memory. A query runs through Query and StateOf, a download through
 * Bring, which watches a worker in Fetch; listeners are told from the coroutine, not from the
 * worker. Two dictionaries hold what is under way, one entry for each bundle name, and an entry is
 * taken out before its final report. Open bundles lie in the inherited cache under KeyOf of their
 * name.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Compares each bundle's version with the server's, and downloads it into memory.</summary>
public sealed class AssetBundleOTADownloaderImp_Legacy : AssetBundleOTADownloaderImp_Base
{
    private sealed class Download(Action<string, DownloadState, float> told)
    {
        public Action<string, DownloadState, float> m_downloadResultCallback = told;
        /// <summary>
        /// The worker in Fetch writes it and the coroutine reads it; it stays 0 while the size is
        /// unknown.
        /// </summary>
        public float m_progress;
    }

    /// <summary>
    /// 256 &lt;&lt; 20 is 268435456 bytes, or 256 MiB; a download of exactly that size still
    /// passes.
    /// </summary>
    private const int Largest = 256 << 20;

    /// <summary>A server may be silent for so long. The other bundles wait for this one.</summary>
    internal TimeSpan Patience = TimeSpan.FromSeconds(15);

    /// <summary>The address of a development server that tells versions.</summary>
    public string REMOTE_QUERY_SERVER = "";
    /// <summary>A downloaded bundle counts as that version from then on.</summary>
    public bool DEBUG_UPDATE_LOCAL_FILE_ON_COMPLETE = true;

    /// <summary>Who asked for bundles about which the server has not answered yet.</summary>
    private readonly Dictionary<string, Action<string, AssetBundleState>> m_stateContexts = [];
    private readonly Dictionary<string, Download> m_downloadContexts = [];

    public override void queryAssetBundleState(string name, Action<string, AssetBundleState> callback)
    {
        if (USING_INITIAL_ASSET_BUNDLE_LIST && !m_remoteAssetBundle.ContainsKey(name)) callback(name, AssetBundleState.ASSET_BUNDLE_STATE_NOT_EXIST_ON_SERVER);
        else if (m_downloadContexts.ContainsKey(name)) m_stateContexts.GetValueOrDefault(name, callback)(name, AssetBundleState.ASSET_BUNDLE_STATE_DOWNLOAD_IN_PROGRESS);
        else if (m_stateContexts.TryGetValue(name, out var first)) first(name, AssetBundleState.ASSET_BUNDLE_STATE_QUERY_IN_PROGRESS);
        else
        {
            // Tell takes this entry out and calls it, so it has to be there before the query runs.
            m_stateContexts.Add(name, callback);
            Run(Query(name));
        }
    }

    private IEnumerator<Wait?> Query(string name)
    {
        // Without a saved version "0" counts, so a server version of "3" gives out of date. Texts
        // are compared, not numbers.
        var version = Stage.Current.Services.Settings.Get(name, "0");
        if (!USING_INITIAL_ASSET_BUNDLE_LIST)
        {
            var web = Stage.Current.Services.Web;
            var asked = new HashObject { [name] = new(version) };
            var answer = Task.Run(() => AskVersion(web, asked.ToString()));
            while (!answer.IsCompleted) yield return null;
            if (answer.IsCompletedSuccessfully
                && JSONParse.ParseStatic(answer.Result) is { } reply
                && !_Global.GetString(reply["ok"]).Equals("False", StringComparison.OrdinalIgnoreCase))
                m_remoteAssetBundle[name] = new(_Global.GetString(reply["url"]), _Global.GetString(reply["ver"]));
            else
            {
                _ = answer.Exception;       // told by the state
                Tell(AssetBundleState.ASSET_BUNDLE_STATE_NETWORK_ERROR);
                yield break;
            }
        }
        Tell(StateOf(name, version));

        void Tell(AssetBundleState state)
        {
            // Taken out first, so that a callback which asks about the bundle again does not hear
            // that this query is still in progress.
            m_stateContexts.Remove(name, out var callback);
            callback!(name, state);
        }
    }

    private async Task<string> AskVersion(IWeb web, string versions)
    {
        // The 15000 ms cover the whole exchange, unlike the limit in Fetch, which begins anew with
        // each part.
        using var patience = new CancellationTokenSource(15000);
        using var reply = await web.Send(new(REMOTE_QUERY_SERVER) { Form = [new("otas", versions)] }, patience.Token);
        if (reply.Status is < 200 or > 299) throw new HttpRequestException($"The server answers with the status {reply.Status}.");
        using var text = new StreamReader(reply.Body);
        var answer = new char[65536];
        // ReadBlockAsync goes on until the array is full or the text ends, so a reply that comes
        // in pieces is joined; what lies beyond 65536 characters is left out.
        return new(answer, 0, await text.ReadBlockAsync(answer, patience.Token));
    }

    /// <summary>
    /// Needs an entry for the name in m_remoteAssetBundle. The version is compared first, so an
    /// open bundle of version "1" is out of date once the server names "2", and is not handed out.
    /// </summary>
    private AssetBundleState StateOf(string name, string version)
    {
        var key = AssetBundleOTADownloader.KeyOf(name);
        if (m_remoteAssetBundle[name].m_version != version) return AssetBundleState.ASSET_BUNDLE_STATE_OUT_OF_DATE;
        if (m_assetBundleCache.ContainsKey(key)) return AssetBundleState.ASSET_BUNDLE_STATE_UP_TO_DATE;
        // Whoever asks tells the name: it must not lead elsewhere.
        if (AssetBundle.Open(Path.Combine(Folder, Path.GetFileName(name))) is not { } opened) return AssetBundleState.ASSET_BUNDLE_STATE_NOT_EXIST_ON_DEVICE;
        m_assetBundleCache.Add(key, opened);
        return AssetBundleState.ASSET_BUNDLE_STATE_UP_TO_DATE;
    }

    public override void subscribeDownloadProgress(string name, Action<string, DownloadState, float> callback, bool replaceCallbackIfAlreadyExists)
    {
        if (!m_remoteAssetBundle.TryGetValue(name, out var remote))
            callback(name, USING_INITIAL_ASSET_BUNDLE_LIST ? DownloadState.DOWNLOAD_STATE_NOT_EXIST_ON_SERVER : DownloadState.DOWNLOAD_STATE_NETWORK_ERROR, 0);
        else if (m_downloadContexts.TryGetValue(name, out var running))
        {
            // Bring reads the callback anew for each report, so the replaced listener hears no
            // more.
            if (replaceCallbackIfAlreadyExists) running.m_downloadResultCallback = callback;
            callback(name, DownloadState.DOWNLOAD_STATE_IN_PROGRESS, running.m_progress);
        }
        else
        {
            m_downloadContexts.Add(name, running = new(callback));
            Run(Bring(name, remote, running));
        }
    }

    private IEnumerator<Wait?> Bring(string name, Remote remote, Download download)
    {
        var web = Stage.Current.Services.Web;
        var bytes = Task.Run(() => Fetch(web, remote.m_url, download, Patience));
        while (!bytes.IsCompleted)
        {
            download.m_downloadResultCallback(name, DownloadState.DOWNLOAD_STATE_IN_PROGRESS, download.m_progress);
            yield return null;
        }
        m_downloadContexts.Remove(name);
        if (!bytes.IsCompletedSuccessfully || AssetBundle.Open(bytes.Result) is not { } opened)
        {
            _ = bytes.Exception;        // told by the state
            download.m_downloadResultCallback(name, DownloadState.DOWNLOAD_STATE_NETWORK_ERROR, 0);
            yield break;
        }
        // The old bundle goes only once the new one has opened, so a failed download leaves it in
        // place. Without the release, Add would throw on a key in use.
        releaseAssetBundle(AssetBundleOTADownloader.KeyOf(name));
        m_assetBundleCache.Add(AssetBundleOTADownloader.KeyOf(name), opened);
        if (DEBUG_UPDATE_LOCAL_FILE_ON_COMPLETE) Stage.Current.Services.Settings.Set(name, remote.m_version);
        download.m_downloadResultCallback(name, DownloadState.DOWNLOAD_STATE_IN_PROGRESS, 1);
        download.m_downloadResultCallback(name, DownloadState.DOWNLOAD_STATE_DOWNLOAD_COMPLETE, 1);
    }

    private static async Task<MemoryStream> Fetch(IWeb web, string url, Download download, TimeSpan patience)
    {
        // Limits the silence, not the whole time: each part that arrives sets it back to the full
        // patience, so with 15 seconds a download of minutes passes if no pause is longer. When it
        // runs out the read is cancelled, and Bring reports a network error.
        using var silence = new CancellationTokenSource(patience);
        using var loader = await AsyncWebHttpFileLoader.BeginRead(web, url, 0, -1, silence.Token);
        var bytes = new MemoryStream();
        var part = new byte[131072];
        for (int count; (count = await loader.Read(part, silence.Token)) > 0; silence.CancelAfter(patience))
        {
            if (bytes.Length + count > Largest) throw new InvalidDataException("The bundle is too large.");
            bytes.Write(part, 0, count);
            // The cast comes before the division: 3 of 12 bytes give 0.25, where whole numbers
            // would give 0.
            if (loader.Size > 0) download.m_progress = (float)bytes.Length / loader.Size;
        }
        return bytes;
    }
}
