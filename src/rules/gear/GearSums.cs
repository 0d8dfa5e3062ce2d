using System.Runtime.InteropServices;

namespace Highmarch.Rules;

/// <summary>What worn gear adds to each kind of troop: the first seven bonuses, as ratios, and more troops as a count.</summary>
public sealed class GearSums
{
    /// <summary>A target that stands for every kind of troop.</summary>
    public const int All = 99;
    /// <summary>Tables hold ratios as whole numbers, so many for 1.</summary>
    public const int Whole = 10_000;

    private readonly int[] troops;

    /// <summary>By troop, a map for each bonus in their order.</summary>
    public Dictionary<int, double>[] Maps { get; } = [.. Enumerable.Range(0, (int)GearBonus.EnemyLife).Select(_ => new Dictionary<int, double>())];

    public GearSums(IEnumerable<int> kinds)
    {
        troops = [.. kinds];
        Clear();
    }

    public double this[GearBonus what, int troop] => Maps[(int)what - 1].GetValueOrDefault(troop);

    public void Clear()
    {
        foreach (var map in Maps)
            foreach (var troop in troops) map[troop] = 0;
    }

    /// <summary>Other bonuses than the seven, and unknown troops, add nothing.</summary>
    public void Add(GearBonus what, double value, ReadOnlySpan<int> targets)
    {
        if (what is <= GearBonus.None or > GearBonus.EnemyLife || value == 0) return;
        var map = Maps[(int)what - 1];
        foreach (var target in targets)
            if (target != All) AddTo(map, target, value);
            else foreach (var troop in troops) AddTo(map, troop, value);
    }

    // PERF: rows of knights ask for these while they are drawn, so an entry is found once.
    private static void AddTo(Dictionary<int, double> map, int troop, double value)
    {
        ref var sum = ref CollectionsMarshal.GetValueRefOrNullRef(map, troop);
        if (!System.Runtime.CompilerServices.Unsafe.IsNullRef(ref sum)) sum += value;
    }
}
