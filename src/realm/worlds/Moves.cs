namespace Highmarch.Realm;

/// <summary>
/// A household moves to another world when its ruler first comes back after the time of waiting. Whatever fails on the way, it arrives once and whole when
/// he signs up again.
/// </summary>
internal static class Moves
{
    public const int Waiting = 1, Done = 2, Failed = 3, Passport = Constant.ItemId.Passport, Price = 5, Regret = 1;
    public const string Status = "playerMigrateStatus";
    /// <summary>In the ruler's own things: the world that he goes to.</summary>
    private const string To = "moves";
    /// <summary>Kept in the new world: the last move that has brought him, by the world from which he came and its second.</summary>
    public const string Arrived = "arrived";
    private const long MostTroops = 9000;

    public static long Begin(Call call, int target)
    {
        var (player, due) = (call.Player, call.Now + (call.Realm.Worlds.At(Worlds.First).IsDemo ? 60 : 300));
        player.SpendItem(Passport, Price);
        player.Own.Set(target, To);
        player.Seed[Status] = Told(Waiting, call.Realm.Number, target, due);
        return due;
    }

    public static void Cancel(Player player)
    {
        if (!player.Own.Contains(To)) throw new Refusal(Refusal.NotNow, "Nobody is about to move.");
        player.Own.Remove(To);
        player.Seed.Remove(Status);
        player.GiveItem(Passport, Price - Regret);
    }

    /// <summary>Who ends before he has left gets back what he has paid for it.</summary>
    public static List<(int Item, long Count)> Unused(Player player)
    {
        if (!IsPacking(player)) return [];
        player.Own.Remove(To);
        return [(Passport, Price)];
    }

    public static bool IsPacking(Player player) => player.Own.Contains(To);

    public static bool IsFull(int world) => Worlds.Find(world)!.Crowd > 1;

    private static HashObject Told(int status, int from, int to, long due, int error = 0) => Tree.Of(
        ("status", status), ("migrateTime", due),
        ("sourceServerName", Worlds.Find(from)!.Name), ("targetServerName", Worlds.Find(to)!.Name), ("itemAmount", 1), ("errorCode", error));

    /// <summary>How many of each kind a household has, and how many of them the other world takes in.</summary>
    public static IEnumerable<(string Kind, long Total, long Limit)> Troops(HashObject seed) => seed.Children("units").SelectMany(city => city.Value.Children())
        .GroupBy(kind => kind.Key, kind => kind.Value.Long()).Select(kind => (kind.Key, kind.Sum(), MostTroops)).Where(kind => kind.Item2 > 0);

    /// <summary>The same with those who are being trained or healed: they may be ready when he leaves.</summary>
    public static IEnumerable<(string Kind, long Total, long Limit)> AllTroops(Player player)
    {
        var coming = TrainRealm.Coming(player).Concat(HospitalRealm.Coming(player)).ToLookup(troop => "unt" + Text(troop.Kind), troop => troop.Count);
        var there = Troops(player.Seed).ToDictionary(kind => kind.Kind, kind => kind.Total);
        return there.Keys.Union(coming.Select(kind => kind.Key)).Select(kind => (kind, there.GetValueOrDefault(kind) + coming[kind].Sum(), MostTroops));
    }

    /// <summary>Whoever signs up in a world from which he was to move finds himself in the other one. The number of the world where he is.</summary>
    public static int Finish(Worlds worlds, int person, int number)
    {
        var here = worlds.At(number);
        if (here.Do(turn => TargetOf(turn, person)) is > 0 and var target)
        {
            var isOpen = !IsFull(target) && Merges.Open(Merges.IsDone(worlds, person)).Any(place => place.Number == target);
            here.Do(turn =>
            {
                if (TargetOf(turn, person) != target) return;       // he has thought better of it in this moment
                var ruler = turn.Player(person)!;
                if (isOpen)
                {
                    Household.Leave(turn, ruler, target);
                    return;
                }
                ruler.Own.Remove(To);
                ruler.GiveItem(Passport, Price);
                ruler.Seed[Status] = Told(Failed, number, target, turn.Now, Constant.ErrorCode.WorldIsFull);
            });
        }
        // Also from other worlds: the realm may have been stopped while he was between two.
        foreach (var left in worlds.Settled.ToList())
            if (left.Do(turn => Household.OnTheRoad(turn, person)) is { } household && household.Own.Int(To) is > 0 and var home)
            {
                worlds.At(home).Do(turn => Arrive(turn, household, person, left.Number));
                left.Do(turn => Household.Forget(turn, person));
                if (left == here) number = home;
            }
        return number;
    }

    /// <summary>The world to which he goes now; 0 when he stays for the time being.</summary>
    private static int TargetOf(Turn turn, int person) =>
        turn.Player(person) is { } ruler && IsPacking(ruler) && ruler.Seed.Long(Status, "migrateTime") <= turn.Now && !Household.IsBound(turn, ruler) ? ruler.Own.Int(To) : 0;

    private static void Arrive(Turn turn, Household household, int person, int from)
    {
        var move = $"{Text(from)} {household.Seed.Long(Status, "migrateTime")}";
        // The realm was stopped before the old world knew that he is here. What he has done since is his.
        if (turn.Player(person)?.Own.Text(Arrived) == move) return;
        var player = household.Settle(turn, person);
        StayBehind(turn, player);
        player.Own.Remove(To);
        player.Own.Set(move, Arrived);
        player.Seed[Status] = Told(Done, from, turn.Realm.Number, turn.Now);
    }

    /// <summary>Troops that the new world does not take in. They are neither fed nor counted any more.</summary>
    private static void StayBehind(Turn turn, Player player)
    {
        foreach (var (key, total, limit) in Troops(player.Seed).ToList())
        {
            var (over, kind) = (total - limit, _Global.INT32(key["unt".Length..]));
            foreach (var army in player.Cities.Select(city => new Army(turn.Realm.Tables, player.City(city))))
            {
                if (over <= 0) break;
                var gone = Math.Min(over, army[kind]);
                army.Take(kind, gone);
                over -= gone;
            }
        }
    }
}
