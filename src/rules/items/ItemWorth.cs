namespace Highmarch.Rules;

/// <summary>What families of items hold whose ids tell kind and size.</summary>
public static class ItemWorth
{
    public const int FirstCrate = 1001, LastCrate = 1079, FirstPurse = 2101, FirstFreePurse = 2107, LastFreePurse = 2109, FirstTroops = 50000;

    /// <summary>Seven sizes for each resource; carmot is ten times as dear.</summary>
    public static readonly int[] Crates = [1_000, 5_000, 10_000, 50_000, 100_000, 500_000, 1_000_000];
    public static readonly int[] Purses = [10, 50, 100, 500, 1_000, 5_000];
    public static readonly int[] Troops = [10, 100, 1_000];

    /// <summary>Cottagers who join the army, and percent of the people for whom a city has room.</summary>
    public static readonly IReadOnlyDictionary<int, int> Volunteers = new Dictionary<int, int> { [521] = 50, [522] = 200, [523] = 1_000, [524] = 5_000 },
        Feasts = new Dictionary<int, int> { [351] = 10, [352] = 30, [353] = 100 };
    /// <summary>Experience for a knight, and for the ruler.</summary>
    public static readonly IReadOnlyDictionary<int, int> Lessons = new Dictionary<int, int> { [361] = 100, [362] = 500, [363] = 2_500 },
        Maps = new Dictionary<int, int> { [3201] = 300, [3202] = 1_000 };

    private const int Carmot = 7, CarmotWorth = 10;

    public static int InCrate(int resource, int size) => Crates[size] / (resource == Carmot ? CarmotWorth : 1);

    public static (int Resource, int Amount)? Crate(int id)
    {
        var (resource, size) = Math.DivRem(id - FirstCrate, 10);
        return id >= FirstCrate && (resource is <= 4 or Carmot) && size < Crates.Length ? (resource, InCrate(resource, size)) : null;
    }

    /// <summary>The crates and purses that hold so much together, as few as there can be. What would not fill the smallest gets one all the same.</summary>
    public static IEnumerable<(int Item, long Count)> InCrates(int resource, long amount) => Packed(FirstCrate + 10 * resource, Crates, amount);
    public static IEnumerable<(int Item, long Count)> InPurses(long gems) => Packed(FirstPurse, Purses, gems);

    private static IEnumerable<(int Item, long Count)> Packed(int first, int[] sizes, long amount)
    {
        amount = (amount + sizes[0] - 1) / sizes[0] * sizes[0];
        for (var size = sizes.Length - 1; size >= 0; amount %= sizes[size--])
            if (amount >= sizes[size]) yield return (first + size, amount / sizes[size]);
    }

    public static int? Gems(int id) => id >= FirstPurse && id < FirstPurse + Purses.Length ? Purses[id - FirstPurse] : null;

    /// <summary>Found purses hold free gems, which are spent before bought ones.</summary>
    public static int? FreeGems(int id) => id is >= FirstFreePurse and <= LastFreePurse ? Purses[id - FirstFreePurse] : null;

    public static (int Troop, int Count)? Joining(int id)
    {
        var (troop, size) = Math.DivRem(id - FirstTroops, 10);
        return troop > 0 && size < Troops.Length ? (troop, Troops[size]) : null;
    }
}
