namespace Highmarch.Rules;

/// <summary>What is used in the war of the alliances. Each item has a twin that serves in one war only.</summary>
public static class WarItems
{
    /// <summary>They move the outpost: to a chosen place, or where chance will have it.</summary>
    public const int Road = 6800, Path = 6801;

    /// <summary>They let troops strike harder, endure more, or march faster for a while of the battle.</summary>
    public const int Drum = 6806, GreatDrum = 6807, Salve = 6808, HealersChest = 6809, LightBoots = 6810, WingedBoots = 6811;
    public static readonly int[] Boosts = [Drum, GreatDrum, Salve, HealersChest, LightBoots, WingedBoots];

    /// <summary>By how much higher the number of a twin is.</summary>
    public const int Twins = 100;

    public const int Horn = 6802, SilverHorn = 6803, GoldenHorn = 6804, GreatHorn = 6805;

    /// <summary>By how many seconds each horn shortens a way or a sleep.</summary>
    public static readonly IReadOnlyDictionary<int, int> Horns = new Dictionary<int, int> { [Horn] = 60, [SilverHorn] = 300, [GoldenHorn] = 600, [GreatHorn] = 1800 };

    public static int[] WithTwins(params IEnumerable<int> items) => [.. items, .. items.Select(item => item + Twins)];
}
