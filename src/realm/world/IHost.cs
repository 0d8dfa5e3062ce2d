namespace Highmarch.Realm;

/// <summary>An event with tiles of its own on the land, or with marches of its own kind: a tournament, a boss, troops for the war.</summary>
/// <remarks>Marches are sent, speeded up and called back as ever; losses and loot are booked by <see cref="Marches"/>.</remarks>
public interface IHost
{
    /// <summary>What of ours stands on the tile; null for nothing.</summary>
    Spot? At(Turn turn, int x, int y);

    /// <summary>Whether marches of this type against that target are ours.</summary>
    bool Takes(int marchType, Spot target);

    /// <summary>Refuses an army, or tells how long its way takes: as a rule the seconds given.</summary>
    long Send(Turn turn, int marchType, Party army, Spot target, long seconds);

    /// <summary>They are there: they fight, and the reports are written. A rally brings several parties.</summary>
    /// <remarks>Armies of those who don't play come, too. If they stay, it is the host who remembers them.</remarks>
    Outcome Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target);

    /// <summary>Who stands on one of our tiles; null for all others.</summary>
    IReadOnlyList<Contender>? Defenders(Turn turn, Spot target) => null;

    /// <summary>Adds to the answer for the map's tiles.</summary>
    void Show(Turn turn, HashObject tiles) { }
}

/// <summary>What an arrival has led to.</summary>
/// <param name="Stays">The army stays there until <see cref="Marches.Home"/> calls it.</param>
public record Outcome(Battle? Battle = null, Loot? Loot = null, bool Stays = false);
