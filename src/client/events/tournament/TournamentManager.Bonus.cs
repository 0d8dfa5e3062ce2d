using System.Globalization;

namespace Highmarch.Client;

// What holding a tile earns: five steps, each with its time and points.
public sealed partial class TournamentManager
{
    private const int Steps = 5;

    private readonly int[] bonusTimes = new int[Steps], bonusPoints = new int[Steps];

    /// <summary>Takes the steps of such a tile; false where holding it earns nothing.</summary>
    public bool getTileBonus(int kind, int level)
    {
        if (GameMain.GdsManager.GetGds<GDS_WorldMap>()?.GetItemById(kind, level) is not { SCORE: not ("" or "0"), TIME_COST: not ("" or "0") } row) return false;
        Read(row.TIME_COST, bonusTimes);
        Read(row.SCORE, bonusPoints);
        return true;
    }

    private static void Read(string list, int[] into)
    {
        var parts = list.Split(['_', ':', '*', ',', ';']);
        for (var i = 0; i < Steps; i++) into[i] = i < parts.Length && int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;
    }

    public int getBonusTime(int index) => bonusTimes[index];
    public int getBonusPoints(int index) => bonusPoints[index];

    /// <summary>How far the tile that was looked at last is on its way to the last step; beyond 1 from then on. 0 while nobody holds it.</summary>
    public float getBonusProgressPerc() => TileOccupiedTime <= 0 || bonusTimes[^1] == 0 ? 0 : Math.Max(0, (GameMain.unixtime - TileOccupiedTime) / (float)bonusTimes[^1]);
}
