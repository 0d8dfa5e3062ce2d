namespace Highmarch.Rules;

/// <summary>The kinds of troops that table cells name, 1+4+99, each cell read once.</summary>
internal sealed class TargetLists
{
    private readonly Dictionary<string, int[]> known = [];

    /// <summary>The numbers that a cell lists; an empty one has one entry, 0.</summary>
    public int[] Of(string cell)
    {
        if (known.TryGetValue(cell, out var troops)) return troops;
        return known[cell] = Array.ConvertAll(cell.Split('+'), entry => Cells.Int(entry));
    }
}
