namespace Highmarch.Realm;

/// <summary>The seconds at which a war's phases begin.</summary>
/// <param name="Frozen">The field opens; nobody moves until <paramref name="Combat"/>.</param>
internal sealed record WarTimes(int ActId, string Region, long Prepare, long Match, long Frozen, long Combat, long End, long Reward)
{
    private const int GreatWonders = 3, Closing = 300, Patience = 120;

    /// <summary>Every third war is for the great wonder, and alliances have to sign up for it.</summary>
    public bool IsGreat => IsForGreatWonder(ActId);
    public static bool IsForGreatWonder(int war) => war % GreatWonders == 0;
    /// <summary>For so many seconds from the opening of the field nobody can take the great wonder: a quarter of the battle's length.</summary>
    public long GreatProtection => (End - Combat) / 4;
    public long Closes => End + Closing;
    /// <summary>The field is open: an alliance learns nothing meanwhile.</summary>
    public bool IsOpen(long now) => now >= Frozen && now < Closes;
    /// <summary>The second from which on a prize that was not taken comes by mail.</summary>
    public long Over => Reward + Patience;
}
