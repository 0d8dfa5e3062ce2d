using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How long tiles of the field are protected: a countdown above each of them.</summary>
public sealed class AvaTileProtectionTimeHUDMgr
{
    private const float OFFSET_Y = 88, HUD_OFFSET_X = 0.35f, HUD_OFFSET_Z = 0.64f;

    private sealed record Pair(Vector3 TilePos, AvaTileProtectionTimeHUD Hud)
    {
        public long Time { get; set; }
    }

    private readonly Dictionary<int, Pair> m_table = [];
    private readonly List<int> over = [];

    public int Count => m_table.Count;
    public AvaTileProtectionTimeHUD? findHUD(int tile) => m_table.GetValueOrDefault(tile)?.Hud;

    /// <param name="tile">The key tile of a great one.</param>
    /// <param name="showTime">For own and for free tiles.</param>
    public void activateTileProtectionHUD(int tile, Vector3 tilePos, long time, bool is2x2, bool showTime)
    {
        if (!m_table.TryGetValue(tile, out var pair))
        {
            if (Stage.Current.Objects.Make("WorldMap17d3a/Prefab/AVATileProtectionHUD")?.Get<AvaTileProtectionTimeHUD>() is not { } hud) return;
            m_table[tile] = pair = new(tilePos, hud);
        }
        (pair.Time, pair.Hud.Time, pair.Hud.Is2x2) = (time, time, is2x2);
        pair.Hud.SetVisible(showTime);
    }

    public void deactivateTileProtectionHUD(int tile)
    {
        if (m_table.Remove(tile, out var pair)) pair.Hud.Object.Destroy();
    }

    public void cleanup()
    {
        foreach (var (_, pair) in m_table) pair.Hud.Object.Destroy();
        m_table.Clear();
    }

    /// <summary>Each frame: they stay above their tiles, however the map moves.</summary>
    /// <returns>Whether a protection has ended: its tile looks different now.</returns>
    public bool Advance(Camera camera)
    {
        if (m_table.Count == 0) return false;
        var seen = camera.Seen;
        foreach (var (tile, pair) in m_table)
        {
            var at = seen.ToCanvas(pair.TilePos + new Vector3(HUD_OFFSET_X, 0, HUD_OFFSET_Z));
            pair.Hud.Above(new(at.X, at.Y), OFFSET_Y);
            if (pair.Time < GameMain.unixtime) over.Add(tile);
        }
        if (over.Count == 0) return false;
        foreach (var tile in over) deactivateTileProtectionHUD(tile);
        over.Clear();
        return true;
    }
}
