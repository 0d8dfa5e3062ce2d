namespace Highmarch.Rules;

/// <summary>One time that an event takes place, in seconds since 1970. Prizes can be claimed from its end until the last of them.</summary>
public readonly record struct EventRound(int Id, int Kind, long Start, long End, long RewardEnd)
{
    public bool Runs(long now) => now >= Start && now < End;
    /// <summary>Whether it has ended and its prizes can be claimed.</summary>
    public bool Pays(long now) => now >= End && now < RewardEnd;
}
