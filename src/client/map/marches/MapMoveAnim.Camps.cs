using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A camp that is pitched changes whose the tile is: the map is fetched anew, once for all camps of a second.</summary>
public sealed partial class MapMoveAnim
{
    private sealed class MapUpdate { public long Time; }

    private static MapUpdate m_lastUpdate => Stage.Current.One<MapUpdate>();

    /// <summary>Whoever has just come to the map need not wait for it twice.</summary>
    public static void avoidForceUpdateWorldMapWithinSecond(int avoidingSeconds) => m_lastUpdate.Time = GameMain.unixtime + avoidingSeconds;

    internal static void CampStands()
    {
        if (GameMain.unixtime - m_lastUpdate.Time < 1) return;
        m_lastUpdate.Time = GameMain.unixtime;
        MapView.instance.AllForceUpdate = true;
        GameMain.Instance.repaintWorldMap();
        MapView.instance.AllForceUpdate = false;
    }
}
