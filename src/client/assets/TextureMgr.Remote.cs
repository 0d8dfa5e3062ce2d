using Highmarch.Engine;

namespace Highmarch.Client;

// Pictures at an address of the web.
public sealed partial class TextureMgr
{
    private RemoteFileMgr? m_remoteFileMgr;
    private AsyncLoadTextureMgr? m_asyncLoadTextureMgr;

    /// <summary>Names come from servers and from texts that players write: nothing but the web is asked.</summary>
    private ITexture LoadRemote(string name, AsyncLoadTextureMgr.LoadTextureFinishHandle? done)
    {
        if (Uri.TryCreate(name, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" && Remote() is { } loader) return loader.GetTexture(name, done);
        var nothing = new RemoteTexture();
        done?.Invoke(false, name, nothing);
        return nothing;
    }

    /// <summary>Made for the first picture; none, and another try with the next one, while the disk refuses.</summary>
    private AsyncLoadTextureMgr? Remote()
    {
        if (m_asyncLoadTextureMgr != null) return m_asyncLoadTextureMgr;
        try
        {
            var services = Stage.Current.Services;
            m_remoteFileMgr = new(Path.Combine(services.Files.Cache, "AsyncTexture"), services.Web);
            m_remoteFileMgr.Start();
            return m_asyncLoadTextureMgr = new(m_remoteFileMgr, Trim);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("Pictures of the web cannot be kept: " + e.Message);
            return null;
        }
    }

    protected override void OnDestroy() => m_remoteFileMgr?.Dispose();
}
