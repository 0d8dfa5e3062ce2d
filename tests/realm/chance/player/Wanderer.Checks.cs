using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What must be true after each deed.
internal sealed partial class Wanderer
{
    private int told;                   // lines of the realm's log

    /// <summary>What was wrong, each kind once, with the way that led there.</summary>
    public Dictionary<string, string> Finds { get; } = [];

    /// <summary>All that he did, a line a deed, with the second and what stood on the screen after it: the same in each run of this number.</summary>
    public List<string> Diary { get; } = [];

    /// <summary>Notes a fault. Only its first one is told of those that differ in their numbers.</summary>
    public void Find(string what)
    {
        if (game.Prompt!.IsDead || KnownFinds.Why(this, what) != null) return;
        Finds.TryAdd(Digits.Replace(what.Split('\n')[0], "0"), $"{what}\n    deed {deeds}: {string.Join(" > ", story)}\n    orders: {string.Join(' ', game.Prompt!.Orders.TakeLast(5))}\n    the realm: {string.Join(" | ", realm.Log.TakeLast(3))}\n    on the screen: {Screen}{Covers}");
    }

    /// <summary>All answers have come, and no dialog waits.</summary>
    private void Settle()
    {
        Comes(() => game.Prompt!.IsQuiet && game.Stage.One<NetState>().UnderWay == 0, 20);
        game.Prompt!.Delay = 0;         // not before: news would come before the answer to an older order
        Wait(0.3);
    }

    private void Check()
    {
        if (promised is var (before, changes, since, city) && !(isUnsure && IsUnchanged(before, changes.Keys, city))) Keep(before, changes, since, city);
        promised = null;        // the next deed may promise nothing
        CountHisThings();
        lock (realm.Log)
        {
            foreach (var line in realm.Log.Skip(told).Where(line => ((string[])[" refused with ", " failed: ", "a client reports"]).Any(part => line.Contains(part, StringComparison.Ordinal)))) Find(line);
            told = realm.Log.Count;
        }
        var logged = game.LoggedFaults.ToList();
        foreach (var line in logged.Skip(seat.Faults)) Find(line);
        seat.Faults = logged.Count;
    }

    /// <summary>
    /// Both sides tell the same once all news have come. A job may just be ending: then they agree soon. Only the chat tells who has helped with one;
    /// it is asked every 20 seconds, and not while a page lies over the city.
    /// </summary>
    private void Compare()
    {
        for (var look = 0; ; look++)
        {
            News();
            News();
            var apart = Apart().Where(fact => !IsOfOneMoment(fact.Mine, fact.Theirs)).ToList();
            if (apart.Count > 0 && look < 8)
            {
                if (look == 0) GoHome();
                Wait(3);
                continue;
            }
            foreach (var (name, mine, theirs) in apart) Find($"{name}: the client tells {mine}, the realm {theirs}");
            return;
        }
    }

    /// <summary>Only moments differ, by the seconds that an answer has taken on a slow line: so far is the client's clock behind.</summary>
    private static bool IsOfOneMoment(string mine, string theirs)
    {
        if (Digits.Replace(mine, "0") != Digits.Replace(theirs, "0")) return false;
        return Digits.Matches(mine).Zip(Digits.Matches(theirs)).All(pair => pair.First.Value == pair.Second.Value
            || pair.First.Length == 10 && Math.Abs(Amount(pair.First.Value) - Amount(pair.Second.Value)) <= MostFrames / 30 + 1);
    }

    /// <summary>Who signs in anew finds what he knew before.</summary>
    private void SignInAnew()
    {
        story.Add("signs in anew");
        var isQuiet = IsQuiet();
        GoHome();
        Compare();
        var before = Told().ToDictionary(fact => fact.Name, fact => (fact.Mine, fact.Theirs));
        isQuiet &= IsQuiet();
        game.Restart();
        EvenTheClock();
        Compare();
        if (!isQuiet) return;
        foreach (var (name, mine, theirs) in Told())
            if (before[name] is var (old, realms) && theirs == realms && mine != old && !IsOfOneMoment(mine, old)) Find($"{name}: before signing in anew {old}, after it {mine}");

        bool IsQuiet() => !Ends(Now, Now + 2 * Even).Any();
    }
}
