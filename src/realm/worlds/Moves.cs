namespace Highmarch.Realm;

/// <summary>
/// A household moves to another world when its ruler first comes back after the time of waiting. He is written there first, and only then
/// begins anew here: whatever fails between, he is moved once more and nothing is lost.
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
        var (target, move) = here.Do(turn =>
        {
            if (turn.Player(person) is not { } ruler || !ruler.Own.Contains(To) || Household.IsBound(turn, ruler)) return (0, "");
            var due = ruler.Seed.Long(Status, "migrateTime");
            if (due > turn.Now) return (0, "");
            Household.Close(ruler);
            return (ruler.Own.Int(To), $"{Text(number)} {due}");
        });
        if (target == 0) return number;
        if (HasArrived(worlds, person, target, move)) return Leave();
        if (IsFull(target) || !Merges.Open(Merges.IsDone(worlds, person)).Any(place => place.Number == target))
        {
            here.Do(turn =>
            {
                var ruler = turn.Player(person)!;
                ruler.Own.Remove(To);
                ruler.GiveItem(Passport, Price);
                ruler.Seed[Status] = Told(Failed, number, target, turn.Now, Constant.ErrorCode.WorldIsFull);
            });
            return number;
        }
        // He may have sent armies out and joined an alliance since he gave the order.
        var household = here.Do(turn => Household.Pack(turn, turn.Player(person)!));
        worlds.At(target).Do(turn =>
        {
            var player = household.Settle(turn, person);
            StayBehind(turn, player);
            player.Own.Remove(To);
            player.Own.Set(move, Arrived);
            player.Seed[Status] = Told(Done, number, turn.Realm.Number, turn.Now);
        });
        return Leave();

        int Leave()
        {
            here.Do(turn => Household.BeginAnew(turn, turn.Player(person)!, target));
            return target;
        }
    }

    /// <summary>The realm was stopped before he could begin anew here. What he has done there since is his, and his old household is not brought again.</summary>
    private static bool HasArrived(Worlds worlds, int person, int target, string move) =>
        worlds.Settled.FirstOrDefault(world => world.Number == target)?.Do(turn => turn.Player(person)?.Own.Text(Arrived) == move) == true;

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
