using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The armies that fight for the tournament's tile at which the player looks: on the map from the moment he does so until shortly after they are there.</summary>
public sealed class TournamentMarchManager
{
    /// <summary>Seconds for which an army that has arrived stays.</summary>
    private const float durationAfterDone = 3;

    private readonly Dictionary<int, MapMoveAnim> armies = [];
    private List<TournamentMarchData>? tournamentMarches;
    private string? currentTile;

    public static TournamentMarchManager Instance => Stage.Current.One<TournamentMarchManager>();

    public IEnumerable<MapMoveAnim> All => armies.Values;
    /// <summary>Whether the tournament draws this march: then nobody else need do it.</summary>
    public bool Shows(int march) => armies.Count > 0 && armies.ContainsKey(march);

    /// <summary>Where no marches are known yet, the next call for the same tile looks again.</summary>
    public void showMarch(string tileName)
    {
        if (tileName.Length == 0 || tileName == currentTile) return;
        cleanup();
        tournamentMarches = MapMemCache.instance.World.getTournamentMarchInfo(tileName);
        if (tournamentMarches != null) currentTile = tileName;
    }

    public void cleanup()
    {
        armies.Clear();
        (tournamentMarches, currentTile) = (null, null);
    }

    /// <summary>Moves the marches on, once in each frame.</summary>
    public void Advance(double now, in TileFrame frame)
    {
        if (tournamentMarches == null) return;
        var time = Stage.Current.Clock.Now;
        foreach (var march in tournamentMarches)
        {
            if (march.doneTime != null) continue;
            if (!armies.TryGetValue(march.marchId, out var army))
                armies[march.marchId] = army = new() {
                    Id = march.marchId, From = march.From, To = march.To, Start = march.startTime,
                    End = march.endTime, Look = MarchLook.Walking, HasFigure = true };
            army.Advance(now);
            var at = Arc(frame.MarchPoint(march.From.X, march.From.Y), frame.MarchPoint(march.To.X, march.To.Y), army.Progress);
            army.Stand((at.X - frame.xOrg) / frame.W + 1, (frame.yOrg - at.Z) / frame.H + 1);
            if (army.Progress >= 1) march.doneTime = time;
        }
        for (var i = tournamentMarches.Count - 1; i >= 0; i--)
            if (tournamentMarches[i] is { doneTime: { } done } over && time - done > durationAfterDone)
            {
                armies.Remove(over.marchId);
                tournamentMarches.RemoveAt(i);
            }
    }

    /// <summary>Around the corner of the world, not straight ahead.</summary>
    internal static Vector3 Arc(Vector3 from, Vector3 to, float part)
    {
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(from), Vector3.Normalize(to)), -1, 1));
        if (angle is < 1e-4f or float.NaN || MathF.Sin(angle) < 1e-4f) return Vector3.Lerp(from, to, part);
        var way = (MathF.Sin((1 - part) * angle) * Vector3.Normalize(from) + MathF.Sin(part * angle) * Vector3.Normalize(to)) / MathF.Sin(angle);
        return way * float.Lerp(from.Length(), to.Length(), part);
    }
}
