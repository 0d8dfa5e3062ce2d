namespace Highmarch.Rules;

/// <summary>
/// What makes a city's marches faster and lets them carry more: looked up once for a choice of troops, not for each kind.
/// Ratios add up: 0.1 stands for a tenth more than the tables say.
/// </summary>
public sealed record MarchBonus
{
    public static readonly MarchBonus None = new();

    /// <summary>Troops of that class march so much faster: a ratio and a plain number.</summary>
    public sealed record Pace(float Ratio, long Number = 0);

    /// <summary>How much faster each class of the troop table is.</summary>
    public IReadOnlyDictionary<int, Pace> ByClass { get; init; } = new Dictionary<int, Pace>();
    /// <summary>What the knight's gear adds for a kind of troops.</summary>
    public IReadOnlyDictionary<int, double> Gear { get; init; } = new Dictionary<int, double>();
    /// <summary>Makes the whole march faster: the technology.</summary>
    public float Speed { get; init; } = 1;
    /// <summary>On the way to a world boss boosts count less, to that power. 0 stands for none.</summary>
    public float BossPower { get; init; } = 1;
    /// <summary>Whether troops march as in the alliance war, where other rules make them faster.</summary>
    public bool AtWar { get; init; }

    public float Load { get; init; }
    /// <summary>Added once for each kind of troops, however many there are.</summary>
    public long LoadNumber { get; init; }
    /// <summary>How much room one unit of the goods takes. 0 stands for 1.</summary>
    public float Weight { get; init; } = 1;
}
