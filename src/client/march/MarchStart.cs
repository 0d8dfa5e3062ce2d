namespace Highmarch.Client;

/// <summary>What a march begins with. What isn't told here, the player is asked for.</summary>
/// <param name="Place">Where it goes.</param>
/// <param name="Type">What it does there; one of <see cref="Constant.MarchType"/> or <see cref="Constant.AvaMarchType"/>.</param>
public sealed record MarchStart((int X, int Y)? Place = null, int? Type = null)
{
    /// <summary>Whether the march leaves the outpost for the war of the alliances.</summary>
    public bool IsAtWar { get; init; }

    /// <summary>What the player may choose from: kinds of march, or the minutes that a rally waits. Null for the usual kinds.</summary>
    public int[]? Types { get; init; }
    public int DefaultSelectType { get; init; } = Constant.MarchType.ATTACK;

    /// <summary>The target, when it is one of the ruler's own cities.</summary>
    public int? CityId { get; init; }

    /// <summary>The level of the camp that it attacks; 0 for other targets.</summary>
    public int CampLevel { get; init; }

    /// <summary>The ruler to whom the place belonged when the player looked; 0 for nobody, null where nothing told. They go to him alone.</summary>
    public int? Holder { get; init; }

    /// <summary>The ruler whose army gathered there when the player looked, 0 for nobody; null where no goods lie.</summary>
    public int? Gatherer { get; init; }

    /// <summary>The ally who has asked for it, and what he asks of each resource.</summary>
    public long RequestId { get; init; }
    public string RequestUser { get; init; } = "";
    public long[] Goods { get; init; } = [];

    /// <summary>The rally that the march joins; 0 for none.</summary>
    public int RallyId { get; init; }

    /// <summary>In the war: for how many seconds its own rally waits, and which one it joins.</summary>
    public int RallyTime { get; init; }
    public int RallyAttackId { get; init; }
}
