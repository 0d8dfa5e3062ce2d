using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The health of tiles that are under attack: a bar for each, until nothing is told of it any more.</summary>
public sealed class TileStateUnderAttackManager
{
    public const int CLEANUP_TIME_THRESHOLD = 50;
    private const float OFFSET_Y = 88, HUD_OFFSET_X = 0.35f, HUD_OFFSET_Z = 0.64f;

    private sealed record Pair(Vector3 TilePos, TileStateUnderAttackHUD Hud)
    {
        public long LastUpdateTime { get; set; }
    }

    private readonly Dictionary<string, Pair> m_table = [];
    private readonly List<string> over = [];

    public static TileStateUnderAttackManager getInstance() => Stage.Current.One<TileStateUnderAttackManager>();

    /// <summary>The tile's first news tells where it lies, the last how it is.</summary>
    public void activateTileStateHUD(string key, Vector3 position, long curHP, long maxHP, bool is2x2)
    {
        if (!m_table.TryGetValue(key, out var pair))
        {
            if (Stage.Current.Objects.Make("parts/TileStateUnderAttack")?.Get<TileStateUnderAttackHUD>() is not { } hud) return;
            m_table[key] = pair = new(position, hud);
        }
        pair.LastUpdateTime = GameMain.unixtime;
        (pair.Hud.MaxHP, pair.Hud.Is2x2) = (maxHP, is2x2);
        pair.Hud.CurHP = curHP;
    }

    public TileStateUnderAttackHUD? findHUD(string key) => m_table.GetValueOrDefault(key)?.Hud;

    public void remove(string key)
    {
        if (m_table.Remove(key, out var pair)) pair.Hud.Object.Destroy();
    }

    public void cleanup()
    {
        foreach (var (_, pair) in m_table) pair.Hud.Object.Destroy();
        m_table.Clear();
    }

    /// <summary>Each frame: bars stay above their tiles, however the map moves.</summary>
    public void Advance(Camera camera, in TileFrame frame)
    {
        if (m_table.Count == 0) return;
        var seen = camera.Seen;
        foreach (var (key, pair) in m_table)
        {
            var great = pair.Hud.Is2x2 ? new Vector3(frame.W / 2, 0, -frame.H / 2) : default;
            var at = seen.ToCanvas(pair.TilePos + new Vector3(HUD_OFFSET_X, 0, HUD_OFFSET_Z) + great);
            pair.Hud.Above(new(at.X, at.Y), OFFSET_Y);
            if (GameMain.unixtime - pair.LastUpdateTime >= CLEANUP_TIME_THRESHOLD) over.Add(key);
        }
        foreach (var key in over) remove(key);
        over.Clear();
    }
}
