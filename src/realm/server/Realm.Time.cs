using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>How the realm's time passes: whoever asks, all that is due happens first, in the order of the seconds.</summary>
public sealed partial class Realm
{
    private const int BeatSeconds = 2, RetrySeconds = 60, MostEvents = 100_000;

    private readonly Dictionary<Type, object> kept = [];
    private bool closed, isBehind;
    private long toldFull;
    private Timer? beat;
    private int isBeating = 1;

    /// <summary>This realm's only T, made on first use: what a class remembers hangs here, so that several realms run in one process.</summary>
    public T Of<T>() where T : class, new()
    {
        lock (kept) return (T)(kept.TryGetValue(typeof(T), out var it) ? it : kept[typeof(T)] = new T());
    }

    /// <summary>Runs a turn of its own: all that it changes is kept, or nothing.</summary>
    public T Do<T>(Func<Turn, T> act)
    {
        if (gate.IsHeldByCurrentThread) throw new InvalidOperationException("A turn is under way: go on in that one.");
        lock (gate)
        {
            ObjectDisposedException.ThrowIf(closed, this);
            Happen();
            return Alone(act);
        }
    }

    public void Do(Action<Turn> act) => Do(turn =>
    {
        act(turn);
        return true;
    });

    /// <summary>What happens every two seconds while a client listens, or something is still due: the events that are due, then what areas have to tell by themselves.</summary>
    public void Beat()
    {
        lock (gate)
        {
            if (closed) return;
            Happen();
            foreach (var call in Endpoints.Beats)
                try
                {
                    Alone(turn =>
                    {
                        call(turn);
                        return true;
                    });
                }
                catch (Exception failure) { LogBeat(failure); }
            isBehind = Events.Next?.Due <= Now;
        }
    }

    /// <summary>A full disk is no fault of the realm, and lasts: it is told in a line, once a minute.</summary>
    private void LogBeat(Exception failure)
    {
        if (!SafeFile.IsFull(failure)) Log("a beat failed: " + failure);
        else if (Now - toldFull >= RetrySeconds)
        {
            toldFull = Now;
            Log("what happens by itself waits for room on the disk: " + failure.Message);
        }
    }

    /// <summary>
    /// Lets the realm look regularly at what happens by itself, at first when it starts: nobody who asks should wait for all that has ended meanwhile.
    /// The beat rests while no client has a line and nothing is due.
    /// </summary>
    private void StartBeat()
    {
        if (!options.Beats) return;
        beat = new(_ =>
        {
            try { Beat(); }
            catch (Exception failure) { LogBeat(failure); }
            finally
            {
                Interlocked.Exchange(ref isBeating, 0);     // first: who signs up from now on starts it himself
                if (Push.Lines.Count > 0 || isBehind) Next();
            }
        });
        Push.SignedUp += _ => Next();
        beat.Change(TimeSpan.Zero, Timeout.InfiniteTimeSpan);

        // A beat that is on its way comes when it should, however often clients sign up meanwhile.
        void Next()
        {
            if (Interlocked.Exchange(ref isBeating, 1) == 1) return;
            try { beat?.Change(TimeSpan.FromSeconds(BeatSeconds), Timeout.InfiniteTimeSpan); }
            catch (ObjectDisposedException) { }     // the realm is closing
        }
    }

    private T Alone<T>(Func<Turn, T> act) => Try(turn =>
    {
        var result = act(turn);
        turn.Keep();
        return result;
    });

    /// <summary>A turn that fails is taken back. When only an area's share has failed, it is tried again without that.</summary>
    private T Try<T>(Func<Turn, T> act, Func<int>? who = null)
    {
        for (var leftOut = new HashSet<(string, int)>(); ;)
        {
            var turn = new Turn(this) { LeftOut = leftOut };
            try
            {
                return act(turn);
            }
            catch (ShareFault fault) when (!leftOut.Contains((fault.Share, fault.Ruler)))
            {
                leftOut.Add((fault.Share, fault.Ruler));
                // Who is new goes with his turn.
                Of<FaultyShares>().Note(this, fault.Ruler > 0 ? fault.Ruler : who?.Invoke() ?? 0, fault);
                turn.TakeBack();
            }
            catch
            {
                turn.TakeBack();
                throw;
            }
        }
    }

    /// <summary>Events that are due together are one turn. When one of them fails, all are taken back, and each runs for itself.</summary>
    private void Happen()
    {
        Dice.Take(options.Dice);
        Files.Tidy();
        Tables.LookAgain();
        var until = Now;
        if (Next() == null) return;
        try
        {
            Alone(turn =>
            {
                for (var i = 0; Next() is { } next; i++)
                {
                    if (i == MostEvents) throw new InvalidOperationException("Events plan each other again and again.");
                    Happen(turn, next);
                }
                return true;
            });
        }
        catch (Exception failure) when (!SafeFile.IsFull(failure))
        {
            for (var i = 0; i < MostEvents && Next() is { } next; i++) HappenAlone(next);
        }

        Events.Entry? Next() => Events.Next is { } next && next.Due <= until ? next : null;
    }

    private void Happen(Turn turn, Events.Entry next)
    {
        turn.Now = next.Due;
        turn.Plan(next.Kind, next.Id, 0);
        if (Endpoints.Events.TryGetValue(next.Kind, out var happen)) happen(turn, next.Id);
        else Log($"the event {next.Kind} {next.Id} is of an older realm, and nobody knows what happens then");
    }

    /// <summary>An event that fails changes nothing and is tried again after a minute: a bad march never stops the realm.</summary>
    private void HappenAlone(Events.Entry next)
    {
        try
        {
            Alone(turn =>
            {
                Happen(turn, next);
                return true;
            });
        }
        catch (Exception failure) when (!SafeFile.IsFull(failure))
        {
            Log($"the event {next.Kind} {next.Id} failed: {failure}");
            Alone(turn =>
            {
                turn.Plan(next.Kind, next.Id, Now + RetrySeconds);
                return true;
            });
        }
    }
}
