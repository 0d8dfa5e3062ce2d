namespace Highmarch.Realm;

/// <summary>A kind of march: where it may go, and what it does there. An event can have tiles of its own on the land, too.</summary>
/// <remarks>Marches are sent, speeded up and called back as ever; losses and loot are booked by <see cref="Marches"/>.</remarks>
public interface IHost
{
    /// <summary>Whether marches of this type against that target are ours: asked when they leave, and again when they are there.</summary>
    bool Takes(Turn turn, int marchType, Party army, Spot target);

    /// <summary>Whether it is war on who holds the target: he may be under protection, and who sends it gives up his own truce.</summary>
    bool BreaksPeace(int marchType) => false;

    /// <summary>Refuses an army, warns those to whom it comes, and tells how long its way takes: as a rule the seconds given.</summary>
    long Send(Turn turn, int marchType, Party army, Spot target, long seconds) => seconds;

    /// <summary>An army is about to set out. Here belongs what the order says of this kind of march alone; it can still be refused.</summary>
    void Begin(Call call, Party army, Spot target) { }

    /// <summary>The armies have arrived: they fight, and the reports are written. A rally brings several parties.</summary>
    /// <remarks>Armies of those who don't play come to events, too. If they stay, it is the host who remembers them.</remarks>
    /// <returns>Null when the host has seen to it himself what becomes of them.</returns>
    Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target);

    /// <summary>What of ours stands on the tile; null for nothing.</summary>
    Spot? At(Turn turn, int x, int y) => null;

    /// <summary>Who stands on a tile of this host's; null for all other tiles.</summary>
    IReadOnlyList<Contender>? Defenders(Turn turn, Spot target) => null;

    /// <summary>Adds what this host knows to the answer for the map's tiles.</summary>
    void Show(Turn turn, HashObject tiles) { }
}

/// <summary>What an arrival has led to: by itself, that the army turns back.</summary>
/// <param name="Stays">The army stays there until <see cref="Marches.Home"/> calls it.</param>
/// <param name="Vain">Why they have come for nothing: their ruler reads it, and has the items back that went along.</param>
public record Outcome(Battle? Battle = null, Loot? Loot = null, bool Stays = false, string? Vain = null);
