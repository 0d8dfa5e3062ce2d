using System.Collections.Concurrent;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Loads pictures by their web addresses. Whoever asks gets a texture at once, empty at first: it shows the picture as soon as it
/// has arrived. Nobody keeps it but those who use it.
/// </summary>
public sealed class AsyncLoadTextureMgr(RemoteFileMgr m_fileMgr, Action decoded)
{
    /// <summary>Told when the picture has arrived, or cannot be shown.</summary>
    public delegate void LoadTextureFinishHandle(bool isOK, string key, ITexture? tex);

    private sealed record Text2Buf(string key, WeakReference<RemoteTexture> texRef)
    {
        public LoadTextureFinishHandle? OnLoadTextureFinish;
        public FilePicture? picture;
    }

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    private readonly ConcurrentDictionary<string, Text2Buf> m_dicKeyToTexture = [];
    private readonly ConcurrentQueue<Text2Buf> m_texWithBuf = new();

    /// <summary>The pictures that have arrived and are still used.</summary>
    internal IEnumerable<FilePicture> Pictures =>
        m_dicKeyToTexture.Values.Select(entry => entry.texRef.TryGetTarget(out var texture) ? texture.Picture : null).OfType<FilePicture>();

    /// <summary>A second caller hears at once that all is well, also while the picture is still on its way.</summary>
    public ITexture GetTexture(string key, LoadTextureFinishHandle? loadHandle = null)
    {
        if (m_dicKeyToTexture.TryGetValue(key, out var known))
        {
            if (known.texRef.TryGetTarget(out var there))
            {
                loadHandle?.Invoke(true, key, there);
                return there;
            }
            loadHandle = known.OnLoadTextureFinish + loadHandle;
        }
        var made = new RemoteTexture();
        var entry = m_dicKeyToTexture[key] = new(key, new(made)) { OnLoadTextureFinish = loadHandle };
        m_fileMgr.DownloadFile(key, key).OnDownloadFinish(DateTime.Now + Patience, entry, Arrived);
        return made;
    }

    /// <summary>Puts what has arrived into its textures; once a frame.</summary>
    public void LoadTexturesFromBuffer()
    {
        while (m_texWithBuf.TryDequeue(out var entry))
        {
            // From here on only the texture holds them: this entry outlives it.
            var (picture, told) = (entry.picture, entry.OnLoadTextureFinish);
            (entry.picture, entry.OnLoadTextureFinish) = (null, null);
            if (!entry.texRef.TryGetTarget(out var texture)) continue;
            texture.Show(picture);
            told?.Invoke(picture != null, entry.key, texture);
        }
    }

    private void Arrived(object? entry, RemoteFileInfo file, bool isLoadOK)
    {
        if (isLoadOK && ((Text2Buf)entry!).texRef.TryGetTarget(out _))
            file.AsyncRead(entry, 0, (int)file.fileTotalSize, (data, start, count, bytes) => Read(data, bytes, file.fileFullPath));
    }

    /// <summary>PERF: on a worker, for large pictures take longer to decode than a frame lasts.</summary>
    private void Read(object? usrData, byte[]? dat, string path)
    {
        var entry = (Text2Buf)usrData!;
        try
        {
            var picture = dat == null ? null : new FilePicture(new(entry.key, () => dat), 1, decoded);
            picture?.Image(1);
            entry.picture = picture is { Damaged: false } ? picture : null;
        }
        catch (InvalidDataException) { }
        if (entry.picture == null && dat != null) RemoteFileInfo.Forget(path);
        m_texWithBuf.Enqueue(entry);
    }
}
