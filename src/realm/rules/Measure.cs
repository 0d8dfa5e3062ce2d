namespace Highmarch.Realm;

/// <summary>How much a ruler may say and send to others: some at once, and then one more after each pause. Nobody's box, wall or chat is filled by one alone.</summary>
/// <remarks>Only orders of players are counted. It stands in the ruler's own things, so a restart of the realm gives nobody more.</remarks>
internal static class Measure
{
    private const string Paid = "measure";
    /// <summary>How many tiles one ruler shows his alliance at a time.</summary>
    public const int MostTiles = 20;

    private readonly record struct Limit(string What, int AtOnce, int Pause);

    private static readonly Limit letters = new("letter", 60, 60), lettersToOne = new("letter to", 20, 300), lines = new("line", 20, 5), notes = new("note", 10, 300);
    private static readonly Limit partings = new("parting", 3, 6 * Hour), rallies = new("rally", 5, 60);

    /// <param name="to">A ruler, or an alliance as a negative number.</param>
    public static void Letter(Turn turn, int from, int to)
    {
        Count(turn, lettersToOne, from, to);
        Count(turn, letters, from);
    }

    /// <summary>Counts a line of any chat, or refuses it.</summary>
    public static void Line(Turn turn, int from) => Count(turn, lines, from);

    /// <summary>Counts a message on the alliance's wall, or refuses it.</summary>
    public static void Note(Turn turn, int from) => Count(turn, notes, from);

    /// <summary>Whether a host still reads that a guest has left him, or an alliance how another stands to it. Who comes and goes all day is not news each time.</summary>
    public static bool Parting(Turn turn, int guest, int host) => turn.Player(guest) == null || Free(turn, partings, guest, host) == 0;

    /// <summary>Whether his allies still read in the war's chat that he calls a rally. Who calls them and calls them off leaves room for what others say.</summary>
    public static bool Rally(Turn turn, int ruler) => turn.Player(ruler) == null || Free(turn, rallies, ruler, 0) == 0;

    private static void Count(Turn turn, Limit limit, int from, int to = 0)
    {
        if (Free(turn, limit, from, to) is > 0 and var free) throw new Refusal(Refusal.NotBefore, "That is too much at once.", Text(free));
    }

    /// <summary>Keeps until when what was sent is paid for, by what and whom. It is 0, or when one more may be sent.</summary>
    private static long Free(Turn turn, Limit limit, int from, int to)
    {
        var (paid, key) = (turn.Player(from)!.Own.Make(Paid), $"{limit.What} {Text(to)}");
        foreach (var old in paid.Children().Where(entry => entry.Value.Long() <= turn.Now).ToList()) paid.Remove(old.Key);
        var all = (long)limit.AtOnce * limit.Pause;
        if (paid.Long(key) > turn.Now + all) paid.Remove(key);      // so much was never sent: in an older realm the clock could go back
        var until = Math.Max(turn.Now, paid.Long(key)) + limit.Pause;
        var free = until - all;
        if (free > turn.Now) return free;
        paid.Set(until, key);
        return 0;
    }
}
