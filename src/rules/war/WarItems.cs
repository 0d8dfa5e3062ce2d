namespace Highmarch.Rules;

/// <summary>What is used in the war of the alliances. Each item has a twin that serves in one war only.</summary>
public static class WarItems
{
    /// <summary>They move the outpost: to a chosen place, or where chance will have it.</summary>
    public const int Road = 6800, Path = 6801;

    /// <summary>By how much higher the number of a twin is.</summary>
    public const int Twins = 100;

    /// <summary>By how many seconds each horn shortens a way or a sleep.</summary>
    public static readonly IReadOnlyDictionary<int, int> Horns = new Dictionary<int, int> { [6802] = 60, [6803] = 300, [6804] = 600, [6805] = 1800 };

    public static int[] WithTwins(params IEnumerable<int> items) => [.. items, .. items.Select(item => item + Twins)];
}
