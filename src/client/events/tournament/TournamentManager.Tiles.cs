using System.Globalization;

namespace Highmarch.Client;

// The tournament's tiles that the map knows. Too many of them at a time, and it begins anew with those in view.
public sealed partial class TournamentManager
{
    private const int FORCE_REFRESH_ACTIVITY_TILES_TIME_THRESHOLD = 2, FORCE_REFRESH_ACITIVITY_TILES_THRESHOLD = 50;

    private readonly Dictionary<int, HashObject> m_followingMap = [];
    private long m_lastForceRefreshCheckTime;
    /// <summary>How many tiles were known when the map was last fetched anew for their number. Fetching again would bring as many.</summary>
    private int m_refreshedFor;

    public void updateActivityTilesBegin() { }

    /// <summary>A tile that is known already keeps its first record.</summary>
    public void updateActivityTile(HashObject tile)
    {
        if (isTournamentStarted() && tile["tileId"]?.Value is string text && int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id))
            m_followingMap.TryAdd(id, tile);
    }

    public void updateActivityTilesEnd() { }

    // The server tells of its tiles by itself: nobody has to sign up for them.
    public void registerSocketPacket_TileInfo(int tileID) { }
    public void registerSocketPacket_TileInfoBatch() { }
    public void unregisterSocketPacket_All() { }
    public void safeSocketPacketDeliver(PBMsgWorldMapSocket? info) { }

    private void CheckTiles()
    {
        if (!m_acceptSocketData || GameMain.unixtime - m_lastForceRefreshCheckTime <= FORCE_REFRESH_ACTIVITY_TILES_TIME_THRESHOLD) return;
        m_lastForceRefreshCheckTime = GameMain.unixtime;
        if (m_followingMap.Count <= Math.Max(FORCE_REFRESH_ACITIVITY_TILES_THRESHOLD, m_refreshedFor)) return;
        m_refreshedFor = m_followingMap.Count;
        forceRefreshActivityTiles();
    }

    private void onPostSignUpHandler()
    {
        if (m_acceptSocketData) forceRefreshActivityTiles();
    }

    private void forceRefreshActivityTiles()
    {
        cleanupTileContext();
        ActivitySituationChanged = true;
    }
}
