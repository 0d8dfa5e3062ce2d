namespace Highmarch.Realm;

/// <summary>A time in which the dungeon is open: four of every six hours. The last hour before it belongs to it already, and until the next one the ranks are paid.</summary>
internal readonly record struct DungeonRound(long Start)
{
    private const long Hour = 3600, Rhythm = 6 * Hour, Lasts = 4 * Hour, Announced = Hour;

    public long End => Start + Lasts;
    public long PaidUntil => Start + Rhythm;
    /// <summary>From then on nobody knows any more who fought in it.</summary>
    public long Forgotten => Start + 2 * Rhythm - Announced;
    public DungeonRound Before => new(Start - Rhythm);

    public bool IsOpen(long now) => now >= Start && now < End;

    /// <summary>How much of the round has passed, from 0 to 1.</summary>
    public double Passed(long now) => Math.Clamp((now - Start) / (double)Lasts, 0, 1);

    /// <summary>The present round. Rounds begin at midnight; where everything can be tried the first one begins with the world.</summary>
    public static DungeonRound Now(Turn turn)
    {
        var first = turn.Realm.IsDemo ? Holdings.Began(turn) % Rhythm : 0;
        return new((turn.Now - first + Announced) / Rhythm * Rhythm + first);
    }
}
