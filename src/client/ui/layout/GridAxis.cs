namespace Highmarch.Client;

/// <summary>
/// Shares a length among the columns or rows of a grid, in whole units: fixed sizes first, the rest by weight,
/// odd units to the first ones.
/// </summary>
internal static class GridAxis
{
    /// <summary>Least and most length for each unit of weight, so that all weighted sizes keep their bounds.</summary>
    public readonly record struct Ratios(float Min, float Max);

    /// <summary>Adds up what the sizes need; none when they contradict each other.</summary>
    public static Ratios? Measure(List<UISize> sizes, UISize into)
    {
        var total = new UISize { Value = 0 };
        Fraction least = new(0, 1), most = new(1, 0);
        foreach (var size in sizes)
        {
            if (size.HaveWeight && !Weigh(size, ref least, ref most)) return null;
            total.Min += size.Min;
            if (!size.HaveMax) total.ClearMax();
            else if (total.HaveMax) total.Max += size.Max;
        }
        return into.Cover(total) ? new(least.Value, most.Value) : null;
    }

    /// <summary>Brings a weighted size and those before it to a common ratio of length to weight.</summary>
    private static bool Weigh(UISize size, ref Fraction least, ref Fraction most)
    {
        var weight = size.Weight;
        if (size.HaveValue)
        {
            var ratio = new Fraction(size.Min, weight);
            return ratio <= least && ratio >= least && ratio <= most && ratio >= most;
        }
        if (weight == 0)
        {
            // It gets nothing when the length is shared, so it has no say in the ratio.
            size.Value = 0;
            return true;
        }
        var lower = new Fraction(size.Min, weight);
        if (lower >= least) least = lower;
        else size.Min = least * weight;
        if (!size.HaveMax) return true;
        var upper = new Fraction(size.Max, weight);
        if (upper <= most) most = upper;
        else size.Max = most * weight;
        return true;
    }

    /// <summary>Makes each size's minimum the length that it gets of the total.</summary>
    /// <param name="needed">What all need together, as <see cref="Measure"/> found.</param>
    public static void Share(List<UISize> sizes, uint total, uint needed, Ratios ratios)
    {
        if (total <= needed)
        {
            foreach (var size in sizes) size.Value = size.Min;
            return;
        }
        var sum = new Sum(sizes);
        if (sum.Count == 0) return;
        var (perWeight, share, rest) = Split(sum, total, total - needed, ratios);
        var growing = 0u;
        foreach (var size in sizes)
            if (size.HaveWeight) size.Min = size.Weight * perWeight;
            else if (Grow(size, share, ref rest)) growing++;
        while (rest > 0 && growing > 0)
        {
            share = rest / growing;
            rest -= share * growing;
            growing = 0;
            foreach (var size in sizes)
                if (!size.HaveWeight && CanGrow(size) && Grow(size, share, ref rest)) growing++;
        }
        if (rest > 0 && sum.Weighted > 0) GiveToWeighted(sizes, sum, rest);
    }

    /// <summary>The first shares: for each unit of weight, for each size without weight, and what is left.</summary>
    private static (uint PerWeight, uint Share, uint Left) Split(Sum sum, uint total, uint extra, Ratios ratios)
    {
        var each = extra / sum.Count;
        if (sum.Weight == 0) return (0, each, extra - sum.Free * each);
        var perWeight = (uint)Math.Max(0, (long)total - sum.FreeMin - sum.Free * each) / sum.Weight;   // a negative border takes from the need
        if (perWeight < ratios.Min) perWeight = (uint)MathF.Ceiling(ratios.Min);
        else if (perWeight > ratios.Max) perWeight = (uint)MathF.Floor(ratios.Max);
        var taken = (ulong)perWeight * sum.Weight;
        if (taken > total) return (perWeight, 0, 0);
        var rest = total - (uint)taken;
        if (sum.Free == 0) return (perWeight, 0, rest);
        if (rest < sum.FreeMin) return (perWeight, 0, 0);
        rest -= sum.FreeMin;
        return (perWeight, rest / sum.Free, rest % sum.Free);
    }

    /// <summary>Gives a share and one unit of the rest, to which goes back what is above the maximum. False when the size is full.</summary>
    private static bool Grow(UISize size, uint share, ref uint rest)
    {
        var length = size.Min + share;
        if (rest > 0)
        {
            length++;
            rest--;
        }
        if (length > size.Max)
        {
            rest += length - size.Max;
            length = size.Max;
        }
        size.Min = length;
        return CanGrow(size);
    }

    private static bool CanGrow(UISize size) => !size.HaveMax || size.Min < size.Max;

    private static void GiveToWeighted(List<UISize> sizes, Sum sum, uint rest)
    {
        var perWeight = rest / sum.Weight;
        rest -= perWeight * sum.Weight;
        var (each, odd) = (rest / sum.Weighted, rest % sum.Weighted);
        foreach (var size in sizes)
        {
            if (!size.HaveWeight || size.Weight == 0) continue;
            size.Min += each + size.Weight * perWeight;
            if (odd == 0) continue;
            size.Min++;
            odd--;
        }
    }

    private readonly struct Sum
    {
        public readonly uint Weighted, Weight, Free, FreeMin;

        public Sum(List<UISize> sizes)
        {
            foreach (var size in sizes)
                if (!size.HaveWeight)
                {
                    Free++;
                    FreeMin += size.Min;
                }
                else if (size.Weight > 0)
                {
                    Weighted++;
                    Weight += size.Weight;
                }
        }

        public uint Count => Free + Weighted;
    }
}
