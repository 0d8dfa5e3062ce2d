namespace Highmarch.Realm.Tests.Chance;

/// <summary>What there is to measure of a day of a long life.</summary>
internal sealed record LifeDay(int Day, DateTimeOffset Date)
{
    public required IReadOnlyList<int> Castles { get; init; }
    /// <summary>Of the castle's city: how many days' income lie there.</summary>
    public double IdleGold { get; init; }
    public int BestHero { get; init; }
    public int Awake { get; init; }
    public int Knight { get; init; }
    public int Set { get; init; }
    public int Quests { get; init; }
    /// <summary>Quests that are recommended now.</summary>
    public int Recommended { get; init; }
    public int Road { get; init; }
    public int Night { get; init; }
    public int Studies { get; init; }
    public int Technologies { get; init; }
    /// <summary>Technologies for which he has all but perhaps the goods.</summary>
    public int OpenTechnologies { get; init; }
    public long Ink { get; init; }
    public long Hours { get; init; }
    public long Hammers { get; init; }
    public long Charcoal { get; init; }
    /// <summary>With those that he has used up.</summary>
    public long AllHammers { get; init; }
    public long AllCharcoal { get; init; }
    public int Mightier { get; init; }
    /// <summary>Places of the season's map that he has; -1 without a pass.</summary>
    public int Season { get; init; }
    public required IReadOnlyCollection<string> Begun { get; init; }
    public int Won { get; init; }
    /// <summary>How often he has gone to each place until now, and how often something came of it.</summary>
    public required IReadOnlyDictionary<string, (int Tried, int Done)> Outings { get; init; }
    /// <summary>What each raid has taken, as a share of what all his cities bring in a day.</summary>
    public required IReadOnlyList<double> Raids { get; init; }
}
