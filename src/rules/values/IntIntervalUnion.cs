namespace Highmarch.Rules;

/// <summary>A set of whole numbers, held as ascending ranges without common numbers.</summary>
public sealed class IntIntervalUnion
{
    private readonly List<IntRange> intervals = [];

    public IntIntervalUnion() { }

    /// <summary>Fails when the ranges are out of order or overlap.</summary>
    public IntIntervalUnion(IEnumerable<IntRange>? list)
    {
        foreach (var range in list ?? [])
        {
            if (intervals.Count > 0 && intervals[^1].MaxValue >= range.MinValue)
                throw new ArgumentException("Input interval list is not increasing and non-intersected");
            intervals.Add(range);
        }
    }

    /// <summary>Reads [[min, max], [min, max], ...]; a missing bound counts as 0.</summary>
    public static IntIntervalUnion CreateFromHashObject(HashObject? node) => new(
        Enumerable.Range(0, node is { HasChildren: true } ? node.Table.Count : 0)
            .Select(i => node![_Global.ap + i])
            .Select(pair => new IntRange(_Global.INT32(pair?["a0"]), _Global.INT32(pair?["a1"]))));

    public bool Contains(int value)
    {
        int beg = 0, end = intervals.Count;
        while (beg < end)
        {
            var mid = beg + (end - beg) / 2;
            if (intervals[mid].Contains(value)) return true;
            if (value < intervals[mid].MinValue) end = mid;
            else beg = mid + 1;
        }
        return false;
    }

    public override string ToString() => "IntIntervalUnion: {" + string.Concat(intervals.Select(range => range + ", ")) + "}";
}
