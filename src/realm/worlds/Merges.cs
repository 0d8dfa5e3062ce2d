namespace Highmarch.Realm;

/// <summary>
/// Two worlds become one for whoever rules in both. He says which of his rulers lives on, and gets the gems of the other one; while he has not said it,
/// each day is put off to the next. It happens when he signs up after the start.
/// </summary>
internal static class Merges
{
    /// <summary>In the ruler's own things: what he has been told of the merge, and has chosen; for the first
    /// world and the new one, that it lies behind him; whence he came, until he is greeted.</summary>
    public const string Plan = "merge", Done = "merged", From = "cameFrom";
    public const int New = 4;
    public static readonly int[] Old = [Worlds.First, 2];
    private const string Start = "start", Choice = "choice", At = "at";
    private const int Notice = 3600, NoticeOfDemo = 600, Moving = 30;

    private sealed record Ruler(HashObject Plan, bool IsBusy);

    /// <summary>The second at which his worlds become one.</summary>
    public static long StartOf(HashObject plan, long now)
    {
        var start = plan.Long(Start);
        return plan.Int(Choice) > 0 || start > now ? start : start + ((now - start) / Day + 1) * Day;
    }

    public static int ChoiceOf(HashObject plan) => plan.Int(Choice);
    public static bool IsAnnounced(HashObject plan, long now) => StartOf(plan, now) - now <= Notice;
    public static bool HasBegun(HashObject plan, long now) => StartOf(plan, now) <= now;
    /// <summary>Nobody gets in while the households are carried over.</summary>
    public static bool IsUnderWay(HashObject plan, long now) => HasBegun(plan, now) && now < StartOf(plan, now) + Moving;

    /// <summary>Once it has begun the choice stands. Who chooses just after the start, on a screen that he had open, is in time.</summary>
    public static void Choose(HashObject plan, int world, long now)
    {
        if (HasBegun(plan, now)) return;
        var start = StartOf(plan, now);
        plan.Set(world > 0 && now - (start - Day) < Notice ? start - Day : start, Start);
        plan.Set(world, Choice);
        plan.Set(now, At);
    }

    public static bool IsDone(Worlds worlds, int person) => worlds.At(Worlds.First).Do(turn => turn.Player(person)?.Own.Contains(Done) == true);

    /// <summary>The worlds that are there for somebody: the new ones stand open when the old ones have become one.</summary>
    public static IEnumerable<WorldPlace> Open(bool isDone) =>
        Worlds.All.Where(place => isDone ? !Old.Contains(place.Number) : place.Number < New);

    /// <summary>Lets somebody pass who signs up in one of the old worlds. Returns the number of the world where he is now.</summary>
    public static int Pass(Worlds worlds, int person, int number)
    {
        if (!Old.Contains(number))
        {
            if (Kept(worlds, person) is { } left) Pass(worlds, person, left.Number);        // else he would wait on the road until he comes by there
            return number;
        }
        if (IsDone(worlds, person)) return Leave(worlds, person);
        // Who is between them already goes on: the realm was stopped in the middle.
        if (Kept(worlds, person) == null && !Begin(worlds, person, number)) return number;
        if (!HasArrived(worlds, person)) Carry(worlds, person);
        worlds.At(Worlds.First).Do(turn => turn.Player(person)!.Own.Set(1, Done));
        return Leave(worlds, person);
    }

    /// <summary>Tells him when his worlds become one. When that time has come, the ruler whom he has chosen sets out.</summary>
    private static bool Begin(Worlds worlds, int person, int number)
    {
        var rulers = worlds.Settled
            .Where(world => Old.Contains(world.Number))
            .Select(world => world.Do(turn => Find(turn, person)))
            .OfType<Ruler>()
            .ToList();
        if (rulers.Exists(ruler => ruler.IsBusy)) return false;
        // He may have chosen in either of them.
        var plan = rulers.Count == Old.Length ? rulers.MaxBy(ruler => ruler.Plan.Long(At))!.Plan : null;
        var now = worlds.At(Worlds.First).Now;
        if (plan?.Contains(Start) == false)
        {
            plan.Set(now + (worlds.At(Worlds.First).IsDemo ? NoticeOfDemo : Notice), Start);
            plan.Set(now, At);
        }
        if (plan == null || !HasBegun(plan, now) || IsUnderWay(plan, now))
        {
            worlds.At(number).Do(turn =>
            {
                if (turn.Player(person) is not { } ruler) return;
                if (plan != null) ruler.Own[Plan] = plan;
                else ruler.Own.Remove(Plan);
            });
            return false;
        }
        worlds.At(ChoiceOf(plan)).Do(turn => Household.Leave(turn, turn.Player(person)!, New));
        return true;
    }

    /// <summary>The old world from which a household is on its way to the new one.</summary>
    private static Realm? Kept(Worlds worlds, int person) =>
        worlds.Settled.FirstOrDefault(world => Old.Contains(world.Number) && world.Do(turn => Household.OnTheRoad(turn, person)) != null);

    private static int Leave(Worlds worlds, int person)
    {
        foreach (var old in Old)
            worlds.At(old).Do(turn =>
            {
                if (turn.Player(person) is { } ruler && !ruler.Own.Contains(Household.Left))
                {
                    Ledger.SetAside(turn, person);      // what he has won since the new world was told of him
                    Household.BeginAnew(turn, ruler, New);
                }
                Household.Forget(turn, person);
            });
        return New;
    }

    private static Ruler? Find(Turn turn, int person) => turn.Player(person) is { } ruler && !ruler.Own.Contains(Household.Left)
        ? new(ruler.Own[Plan] is { } plan ? Tree.Copy(plan) : new(), Moves.IsPacking(ruler) || Household.IsBound(turn, ruler)) : null;

    /// <summary>The ruler who ends leaves only afterwards: whatever fails between, nothing is lost.</summary>
    private static void Carry(Worlds worlds, int person)
    {
        var kept = Kept(worlds, person)!;
        var household = kept.Do(turn => Household.OnTheRoad(turn, person)!);
        var (gems, free, gifts) = worlds.At(Old.Single(old => old != kept.Number)).Do(turn =>
        {
            var ends = turn.Player(person)!;
            Household.Close(ends);
            Ledger.CallIn(turn, ends);
            Ledger.Deliver(turn, ends, all: true);
            return (ends.Gems(), ends.Seed.Long("player", "shadowGems"), Mail.Waiting(turn, ends));
        });
        worlds.At(New).Do(turn =>
        {
            var ruler = household.Settle(turn, person);
            ruler.GiveGems(gems);
            ruler.Seed.Add(free, "player", "shadowGems");       // free ones stay free
            Ledger.Send(turn, person, "Gifts for your other ruler", "They still waited for him when your worlds became one. They are yours now.", gifts);
            ruler.Own.Set(kept.Name, From);
            ruler.Own.Set(1, Done);
        });
    }

    /// <summary>The realm was stopped before the old worlds knew of it. He is not carried over again: he would lose what he has done in the new one.</summary>
    private static bool HasArrived(Worlds worlds, int person) =>
        worlds.Settled.FirstOrDefault(world => world.Number == New)?.Do(turn => turn.Player(person)?.Own.Contains(Done)) == true;
}
