using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>
/// A household moves to another world when its ruler first comes back after the time of waiting. He is written there first, and only then
/// begins anew here: whatever fails between, he is moved once more and nothing is lost.
/// </summary>
internal static class Moves
{
    public const int Waiting = 1, Done = 2, Failed = 3, Crowded = 9002, Passport = 48090, Price = 5, Regret = 1, Gift = 922;
    public const string Status = "playerMigrateStatus";
    /// <summary>In the ruler's own things: the world that he goes to; and that he went away and nobody has come back.</summary>
    private const string To = "moves";
    public const string Left = "left";
    private const long MostTroops = 9000;

    /// <summary>Who he is stays in each world; all else goes with him.</summary>
    private static readonly string[] Person = ["device", "account", "token", "ended", "numbers", "world", "settled"];
    private static readonly string[] Files = ["gear/", "relics/"];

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

    private static HashObject Told(int status, int from, int to, long due, int error = 0) => Tree.Of(("status", status), ("migrateTime", due),
        ("sourceServerName", Worlds.Find(from)!.Name), ("targetServerName", Worlds.Find(to)!.Name), ("itemAmount", 1), ("errorCode", error));

    /// <summary>How many of each kind a household has, and how many of them the other world takes in.</summary>
    public static IEnumerable<(string Kind, long Total, long Limit)> Troops(HashObject seed) => seed.Children("units").SelectMany(city => city.Value.Children())
        .GroupBy(kind => kind.Key, kind => kind.Value.Long()).Select(kind => (kind.Key, kind.Sum(), MostTroops)).Where(kind => kind.Item2 > 0);

    /// <summary>Whoever signs up in a world from which he was to move finds himself in the other one. The number of the world where he is.</summary>
    public static int Finish(Worlds worlds, int person, int number)
    {
        var here = worlds.At(number);
        var going = here.Do(turn => turn.Player(person) is { } ruler && ruler.Own.Contains(To) && ruler.Seed.Long(Status, "migrateTime") <= turn.Now
            ? (Target: ruler.Own.Int(To), Seed: Whole(ruler.Seed), Own: Whole(ruler.Own), Files: Files.Select(file => Whole(turn.File(file + Text(person)))).ToArray()) : default);
        if (going.Target == 0) return number;
        if (Worlds.Find(going.Target)!.Crowd > 1)
        {
            here.Do(turn =>
            {
                var ruler = turn.Player(person)!;
                ruler.Own.Remove(To);
                ruler.GiveItem(Passport, Price);
                ruler.Seed[Status] = Told(Failed, number, going.Target, turn.Now, Crowded);
            });
            return number;
        }
        worlds.At(going.Target).Do(turn => Arrive(turn, person, number, going.Seed, going.Own, going.Files));
        here.Do(turn => BeginAnew(turn, turn.Player(person)!));
        return going.Target;
    }

    /// <summary>A ruler whom he had there already is set aside.</summary>
    private static void Arrive(Turn turn, int person, int from, HashObject seed, HashObject own, HashObject[] files)
    {
        var player = turn.Player(person);
        if (player == null) player = Worlds.Add(turn, person);
        else
        {
            var aside = turn.File("aside/" + Text(person));
            (aside["seed"], aside["own"]) = (Whole(player.Seed), Whole(player.Own));
            LeaveAll(turn, player);
        }
        foreach (var key in Person) own.Remove(key);
        own.Remove(To);
        foreach (var key in Person)
            if (player.Own[key] is { } mine) own[key] = mine;
        (player.File.Tree["seed"], player.File.Tree["own"]) = (seed, own);
        StayBehind(seed);
        foreach (var (_, city) in seed.Children("cities"))
        {
            var (x, y) = Clearings.Free(turn);
            city.Set(x, "a2");
            city.Set(y, "a3");
            city.Set(Terrain.Province(x, y), "a4");
            Land.Settle(turn, x, y, city.Int("a0"));
        }
        foreach (var (file, things) in Files.Zip(files))
        {
            var there = turn.File(file + Text(person));
            foreach (var key in there.Keys.ToList()) there.Remove(key);
            foreach (var (key, thing) in things) there[key] = thing;
        }
        seed.Set(turn.Realm.Number, "player", "worldId");
        seed[Status] = Told(Done, from, turn.Realm.Number, turn.Now);
        player.GiveItem(Gift, 1);       // somebody there may have his name
        NewPlayer.Complete(turn.Realm, seed, person);
        News.Forget(player);
    }

    /// <summary>Wild land goes back to whom it belonged, and troops that the other world does not take in stay.</summary>
    private static void StayBehind(HashObject seed)
    {
        foreach (var (_, tiles) in seed.Children("wilderness"))
            foreach (var tile in tiles.Keys.ToList()) tiles.Remove(tile);
        foreach (var (kind, total, limit) in Troops(seed).ToList())
        {
            var over = total - limit;
            foreach (var (_, city) in seed.Children("units"))
            {
                if (over <= 0) break;
                var gone = Math.Min(over, city.Long(kind));
                city.Set(city.Long(kind) - gone, kind);
                over -= gone;
            }
        }
    }

    /// <summary>Should he ever come back, a young city waits for him.</summary>
    private static void BeginAnew(Turn turn, Player player)
    {
        LeaveAll(turn, player);
        var (id, own) = (player.Id, player.Own);
        foreach (var key in player.Seed.Keys.ToList()) player.Seed.Remove(key);
        foreach (var key in own.Keys.Except(Person).ToList()) own.Remove(key);
        foreach (var file in Files)
        {
            var things = turn.File(file + Text(id));
            foreach (var key in things.Keys.ToList()) things.Remove(key);
        }
        player.Seed.Set(id, "player", "userId");
        NewPlayer.Make(turn, player);
        own.Set(1, Left);
        News.Forget(player);
    }

    private static void LeaveAll(Turn turn, Player player)
    {
        foreach (var city in player.Cities.ToList()) NewPlayer.Leave(turn, player.City(city));
    }

    /// <summary>Nothing in it belongs to the old tree, which changes soon.</summary>
    private static HashObject Whole(HashObject node)
    {
        var copy = new HashObject(node.Value);
        foreach (var (name, child) in node) copy[name] = Whole(child);
        return copy;
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
