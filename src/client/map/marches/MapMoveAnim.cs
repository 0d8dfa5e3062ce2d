using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A camp that is pitched changes whose the tile is: the map is fetched anew, once for all camps of a second.</summary>
public sealed class MapMoveAnim
{
    private long m_lastUpdateTime;

    private static MapMoveAnim Current => Stage.Current.One<MapMoveAnim>();

    /// <summary>Whoever has just come to the map need not wait for it twice.</summary>
    public static void avoidForceUpdateWorldMapWithinSecond(int avoidingSeconds) => Current.m_lastUpdateTime = GameMain.unixtime + avoidingSeconds;

    internal static void CampStands()
    {
        if (GameMain.unixtime - Current.m_lastUpdateTime < 1) return;
        Current.m_lastUpdateTime = GameMain.unixtime;
        MapView.instance.AllForceUpdate = true;
        GameMain.Instance.repaintWorldMap();
        MapView.instance.AllForceUpdate = false;
    }
}
