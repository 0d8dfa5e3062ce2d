namespace Highmarch.Realm;

/// <summary>
/// Who came in where, in the rounds of events and of the wheel. When a round ends, this is reckoned for all rulers together, before the first is paid
/// and forgets his points. What they have still earned while they were away is counted first: a few rulers at a time, so that no request waits for all.
/// </summary>
internal sealed class Places : IArea
{
    private const string Event = "places", World = "world", Kept = "places";
    private const int Looked = 500, Settled = 15, KindInId = 1_000_000;

    public void Open(Endpoints at) => at.AddEvent(Event, (turn, id) =>
    {
        if (id / KindInId == EventCalendar.Wheel || Settle(turn, id)) Reckon(turn, id);
    });

    /// <summary>He takes part, and gets his place when the round ends.</summary>
    /// <param name="own">What is kept of his part in it.</param>
    public static void Expect(Turn turn, EventRound round, HashObject own)
    {
        own.Set(turn.Realm.Number, World);
        if (!turn.IsPlanned(Event, IdOf(round))) turn.Plan(Event, IdOf(round), round.End);
    }

    /// <summary>Whether it is still to be reckoned.</summary>
    public static bool Wait(Turn turn, EventRound round) => turn.IsPlanned(Event, IdOf(round));

    /// <summary>The place that he got, from 1, or 0; null while there is none, and for who took part in another world.</summary>
    public static int? Of(Turn turn, EventRound round, HashObject own, int ruler)
    {
        if (Wait(turn, round)) return null;
        // PERF: only looked at, for a file that belongs to the turn is compared at its end.
        var place = turn.Realm.Files[FileOf(IdOf(round))].Tree.Int(Text(ruler));
        // Who has earned his points in an older realm was counted with the others, though it isn't noted where he took part.
        return own.Int(World) == turn.Realm.Number || place > 0 && !own.Contains(World) ? place : null;
    }

    /// <summary>Tells it as it will be when the round ends, for who does nothing more in it: those who don't play go on.</summary>
    public static T AtEnd<T>(Turn turn, EventRound round, Func<T> tell)
    {
        var now = turn.Now;
        turn.Now = Math.Max(now, round.End);
        try { return tell(); }
        finally { turn.Now = now; }
    }

    /// <summary>Prizes are paid now: whoever has not been counted by then comes too late.</summary>
    public static void Close(Turn turn, EventRound round)
    {
        if (Wait(turn, round)) Reckon(turn, IdOf(round));
    }

    public static void Forget(Turn turn, EventRound round, int ruler)
    {
        if (turn.Realm.Files[FileOf(IdOf(round))].Tree.Contains(Text(ruler))) turn.File(FileOf(IdOf(round))).Remove(Text(ruler));
    }

    /// <summary>Ends the jobs of the next rulers. Returns whether all are done.</summary>
    private static bool Settle(Turn turn, long id)
    {
        var (file, name) = (turn.File(Kept), Text((int)id));
        // Only up to the round's end: nobody gets the prize itself before all are counted.
        turn.Now = Math.Min(turn.Now, RoundOf(id).End);
        var (last, looked, settled) = (file.Int(name), 0, 0);
        foreach (var player in turn.Realm.Players.All.SkipWhile(player => player.Id <= last))
        {
            if (looked++ == Looked || settled == Settled)
            {
                file.Set(last, name);
                turn.Plan(Event, id, turn.Realm.Now + 1);
                return false;
            }
            last = player.Id;
            if (!turn.HasEnded(player)) continue;
            turn.Player(last);
            settled++;
        }
        return true;
    }

    private static void Reckon(Turn turn, long id)
    {
        var (round, file) = (RoundOf(id), turn.File(FileOf(id)));
        turn.File(Kept).Remove(Text((int)id));
        turn.Plan(Event, id, 0);        // who was counted just now may have planned it again
        foreach (var player in turn.Realm.Players.All.Where(player => !file.Contains(Text(player.Id))))
            if ((round.Kind == EventCalendar.Wheel ? WheelPlay.RankIn(turn, player, round) : Standing.RankIn(turn, player, round)) is > 0 and var rank)
                file.Set(rank, Text(player.Id));
    }

    private static long IdOf(EventRound round) => (long)round.Kind * KindInId + round.Id % KindInId;
    private static EventRound RoundOf(long id) => EventCalendar.ById((int)(id / KindInId), (int)(id % KindInId));
    private static string FileOf(long id) => "places/" + Text((int)id);
}
