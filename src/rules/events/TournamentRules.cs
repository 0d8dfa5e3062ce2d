namespace Highmarch.Rules;

/// <summary>What holding a tile of the tournament earns: points after each of its steps, and then from the first step anew.</summary>
public static class TournamentRules
{
    /// <summary>How many tiles a ruler can hold at a time.</summary>
    public const int MostTiles = 5;

    /// <summary>The numbers of a list such as "20_80_180".</summary>
    public static int[] Steps(string list) => [.. list.Split('_').Select(part => Cells.Int(part))];

    /// <summary>What the tile has earned when it was held for so long. Nothing where the table tells no steps.</summary>
    public static long Points(DataTable.WorldMap? tile, long seconds)
    {
        if (tile == null) return 0;
        var (scores, times) = (Steps(tile.SCORE), Steps(tile.TIME_COST));
        if (scores.Length != times.Length || times[^1] <= 0 || seconds <= 0) return 0;
        var step = Array.FindLastIndex(times, time => time <= seconds % times[^1]);
        return seconds / times[^1] * scores[^1] + (step < 0 ? 0 : scores[step]);
    }
}
