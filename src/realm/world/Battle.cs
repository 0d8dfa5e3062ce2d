namespace Highmarch.Realm;

/// <summary>An army, as it sets out or as it waits for others.</summary>
/// <param name="Ruler">0: guards of the land.</param>
/// <param name="Troops">Counts by troop id.</param>
public record Party(int Ruler, int City, int X, int Y, IReadOnlyDictionary<int, long> Troops, int Knight, IReadOnlyList<long> Heroes, int March = 0);

/// <summary>What became of one kind of troops. The wounded are among the fallen.</summary>
public readonly record struct Fate(long Fought, long Survived, long Wounded);

/// <summary>One party's side of a fight.</summary>
/// <param name="Left">How many stood after each round.</param>
public record Fighter(Party Party, IReadOnlyDictionary<int, Fate> Troops, IReadOnlyList<long> Left)
{
    /// <summary>What the fight reckoned with.</summary>
    public Contender Strength { get; init; } = new(Party);
}

/// <summary>Who felled how many in one round, and the skills that the heroes used.</summary>
public record Round(long ByAttackers, long ByDefenders, IReadOnlyList<(long Hero, int Skill, long Value)> Skills);

public record Battle(IReadOnlyList<Fighter> Attackers, IReadOnlyList<Fighter> Defenders, bool Won, IReadOnlyList<Round> Rounds);

/// <summary>What an army carries.</summary>
/// <param name="Goods">By resource, 0 to 7.</param>
/// <param name="Items">Counts by item id.</param>
/// <param name="TheftFailed">Which text tells the owner why none of his things was taken; 0 when nobody was kept from it.</param>
/// <param name="Own">By ruler, what each of several has found for himself.</param>
public record Loot(long[] Goods, IReadOnlyDictionary<int, long> Items, int TheftFailed = 0, IReadOnlyDictionary<int, IReadOnlyDictionary<int, long>>? Own = null)
{
    /// <summary>By ruler, what of the goods each army of a rally carries home.</summary>
    public IReadOnlyDictionary<int, long[]>? Shares { get; init; }

    public IReadOnlyDictionary<int, long> ItemsOf(int ruler) => Own?.GetValueOrDefault(ruler) ?? Items;
    public long[] GoodsOf(int ruler) => Shares?.GetValueOrDefault(ruler) ?? Goods;
}
