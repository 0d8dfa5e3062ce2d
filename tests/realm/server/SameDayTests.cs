/*
 * Lets the same day pass four times and checks that it ends with the same state. Order gives two
 * rulers their orders in one realm, the morning, whose files Pass then copies into a realm of its
 * own for each habit of asking. Pass moves the clock from one end to the next, or over the whole
 * day at once, and has the rulers ask on the way. In the evening Leaves turns the files into pairs
 * of path and value, without what Apart matches, and Differences compares them with those of the
 * day on which nobody asked.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Highmarch.Client;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm.Tests;

/// <summary>Two grown rulers give their orders in the morning. What a day makes of them doesn't depend on who looks, or when.</summary>
public sealed partial class SameDayTests
{
    /// <summary>When somebody asks: so many seconds before each end, or not at all.</summary>
    private static readonly int?[] habits = [null, 0, 1, 2];

    /// <summary>
    /// What tells when a client has asked and what he was told; when a place for an order became free, which has no meaning after that; how members fight in
    /// the dungeon, which is chance; and how many letters came, for prizes add up to one until their ruler is there.
    /// </summary>
    [GeneratedRegex("/own/(told|numbers|orders|lastSeen|device|line|itemsTold|card/told|return/seen)(/|$)|^/world.json/socketPort|/own/mail/|_queue/c.*/eta|^/dungeon/.*/(boost|harm)$")]
    private static partial Regex Apart { get; }

    /// <summary>
    /// The order matters: the first becomes ruler 1 with city 101, the second ruler 2 with city
    /// 201, and Order reckons with these numbers.
    /// </summary>
    private static readonly string[] devices = ["device-one", "device-two"];

    [Fact]
    public async Task ADayEndsAlikeWhoeverAsks()
    {
        using var morning = new TestRealm(options => options with { Demo = true });
        // One after the other, since the second ruler sends a march against the city of the first
        // and has to find it on the map.
        for (var number = 1; number <= devices.Length; number++) await Order(morning, await morning.Ruler(devices[number - 1]), number);
        morning.Restart();
        // The days pass side by side. That works because each run only reads the morning's folder
        // and changes nothing but its own copy.
        var states = await Task.WhenAll(habits.Select(habit => Task.Run(() => Pass(morning.Folder, habit))));
        // The first habit is null, so the quiet day is the measure for the other three.
        foreach (var state in states.Skip(1)) Assert.Equal([], Differences(states[0], state));
    }

    /// <summary>
    /// Takes the paths of both sides, so something that only one day has is told too, with nothing
    /// on the other side of the stroke. A missing path also differs from an empty value, though
    /// both look alike in the text.
    /// </summary>
    private static List<string> Differences(Dictionary<string, string> one, Dictionary<string, string> other) =>
        [.. one.Keys.Union(other.Keys).Order().Where(path => one.GetValueOrDefault(path) != other.GetValueOrDefault(path))
            .Select(path => $"{path}: {one.GetValueOrDefault(path)} / {other.GetValueOrDefault(path)}")];

    /// <summary>
    /// With null nobody asks before the evening. Otherwise somebody asks that many seconds before
    /// each end.
    /// </summary>
    private static async Task<Dictionary<string, string>> Pass(string morning, int? before)
    {
        using var test = new TestRealm(options =>
        {
            // Copied while the options are being made, so that the files lie in the data folder
            // when the realm opens it.
            foreach (var file in Files(morning))
            {
                var to = Path.Combine(options.Data, Path.GetRelativePath(morning, file));
                Directory.CreateDirectory(Path.GetDirectoryName(to)!);
                // Doesn't overwrite: a file that is there already would make the test fail rather
                // than mix two states.
                File.Copy(file, to);
            }
            return options with { Demo = true };
        });
        // The same devices as in the morning, so these are the rulers who gave the orders.
        var rulers = await Task.WhenAll(devices.Select(device => test.Ruler(device)));
        var (evening, asked) = (test.Realm.Now + Duration.Day, 0);
        // Next leaves out every end whose moment for asking has come, so the loop moves on each
        // time. With early 2 at second 100, an end at 110 is asked for at 108; then 110 - 2 is no
        // longer greater than 108, and the next one follows. It stops when no end is left before
        // the evening.
        while (before is { } early && Next(test, early) is { } end && end < evening)
        {
            test.Clock.Pass(end - early - test.Realm.Now);
            // The rulers take turns, so ends of one are also passed while only the other asks.
            await rulers[asked++ % rulers.Length].Ask("updateSeed.php");
        }
        // All runs stop at the same distance from their morning. For the quiet day this is the
        // whole day in one step.
        test.Clock.Pass(evening - test.Realm.Now);
        foreach (var ruler in rulers.Concat(rulers)) await ruler.Ask("updateSeed.php");       // what the first one finds out comes by letter with the second
        // The path begins with the file's name, as Apart expects it, for example
        // /world.json/socketPort. ToDictionary throws if two values come under one path.
        return Files(test.Folder)
            .SelectMany(file => Leaves("/" + Path.GetRelativePath(test.Folder, file), JSONParse.ParseStatic(File.ReadAllText(file))!)).ToDictionary();
    }

    /// <summary>
    /// Looks into all folders below, but only for JSON: other files are neither copied nor
    /// compared.
    /// </summary>
    private static IEnumerable<string> Files(string folder) => Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories);

    /// <summary>The next end of anything for which nobody has asked yet.</summary>
    private static long? Next(TestRealm test, int early) => test.Realm.Players.All
        .SelectMany(player => test.Realm.Endpoints.Queues.Select(queue => queue.Next(player)))
        .Concat(test.Realm.Events.File.Tree.SelectMany(kind => kind.Value.Children()).Select(planned => (long?)planned.Value.Long()))
        .Where(end => end - early > test.Realm.Now).Min();

    /// <summary>
    /// Apart is asked at each level, so a path that matches takes all that lies below it out of the
    /// comparison. Letters are added up by Gifts instead of being followed to their leaves, since
    /// their number may differ.
    /// </summary>
    private static IEnumerable<KeyValuePair<string, string>> Leaves(string path, HashObject tree) =>
        Apart.IsMatch(path) ? []
        : path.StartsWith("/mail/", StringComparison.Ordinal) ? Gifts(path, tree)
        : tree.HasChildren ? tree.SelectMany(child => Leaves($"{path}/{child.Key}", child.Value))
        : [new(path, Convert.ToString(tree.Value, CultureInfo.InvariantCulture) ?? "")];

    /// <summary>All that letters with the same subject have brought, and how many came without a gift. In the dungeon it follows from how members fight.</summary>
    private static IEnumerable<KeyValuePair<string, string>> Gifts(string path, HashObject boxes) =>
        from letter in boxes.Children("inbox")
        where letter.Value.Text("subject") != "The dungeon's prizes"
        from gift in letter.Value.Children("itemRewards").DefaultIfEmpty(new("", new(1)))
        group gift.Value.Long() by $"{path}/{letter.Value.Text("subject")}/{gift.Key}" into same
        select new KeyValuePair<string, string>(same.Key, Text(same.Sum()));

    /// <summary>
    /// Gives one ruler orders of many kinds, so that many queues and marches run through the day.
    /// Must is for orders that have to succeed; Any is for those where it is enough that one of
    /// several does. Both show the realm's refusal when the test fails.
    /// </summary>
    private static async Task Order(TestRealm test, TestClient ruler, int number)
    {
        var (city, player) = (number * 100 + 1, test.Realm.Players.Find(number)!);
        test.Realm.Do(turn =>
        {
            // Set before any march, as ruler 2 attacks ruler 1 below.
            turn.Player(number)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            turn.Player(number)!.City(city).Stats.Set(number == 1 ? "1" : "0", "gate");
        });
        await Must("train.php", ("cid", city), ("type", 1), ("quant", 2000), ("tid", 3), ("items", ""));
        await Must("train.php", ("cid", city), ("type", 2), ("quant", 900), ("tid", 4), ("items", ""));
        await Must("fortify.php", ("cid", city), ("type", 53), ("quant", 300), ("fid", 3));
        if (number == 2) await Must("deployCityDefense.php", ("cid", city), ("u1", 100));
        // Goes through places 0 to 29, skips the empty ones and asks for one level more, so a
        // building with a1 of 4 is ordered with lv 5. The first order that the realm accepts is
        // enough.
        await Any(Enumerable.Range(0, 30).Select(place => new City(player, city).Building(place)).OfType<HashObject>().Select(there =>
            ("construct.php", new (string, object)[] { ("cid", city), ("pos", there.Int("a2")), ("type", there.Int("a0")), ("lv", there.Int("a1") + 1), ("bid", there.Text("a3")) })));
        await Any(Enumerable.Range(1, 40).Select(study => ("research.php", new (string, object)[]
            { ("cid", city), ("tid", study), ("lv", player.Seed.Int("tech", "tch" + study) + 1) })));
        await Must("buyItemBatch.php", ("iid", 1), ("buyitemamount", 20));
        // Which wheel is open depends on the time, so its id is looked up and not written down.
        var wheel = EventCalendar.Of(EventCalendar.Wheel, test.Realm.Now).Id;
        await Must("wheelGameStart.php", ("wheelid", wheel), ("wheeltype", 2), ("wheelprice", 6), ("gems", 0));
        // Asks for the prize of the game begun just before, so the two can't change places.
        await Must("wheelGameReward.php", ("wheelid", wheel), ("wheelCount", 1));
        await Must("boostProduction.php", ("iid", 101), ("cid", city));
        await Must("boostProduction.php", ("iid", 111), ("cid", city));
        await Must("useItem.php", ("itemId", 3401), ("itemQty", 1), ("cityId", city), ("luckType", 1));
        await Must("changeTax.php", ("cid", city), ("rate", 40));
        await March(1, MarchType.ATTACK, spot => spot is { Kind: 51, Ruler: 0, Level: 3 });
        await March(2, MarchType.COLLECT_RESOURCE, spot => spot.Left > 0 && spot.Ruler == 0);
        await March(3, MarchType.ATTACK, spot => spot.Kind is 10 or 20 or 30 && spot is { Ruler: 0, Left: 0, Level: 2 });
        // Needs ruler 1's city on the map, which is why he has to come first.
        if (number == 2) await March(4, MarchType.ATTACK, spot => spot.Kind == TileType.CITY && spot.Ruler == 1);

        if (number == 1) await March(4, MarchType.RALLY_ATTACK, spot => spot is { Kind: 51, Ruler: 0, Level: 4 });
        await ruler.Ask("updateSeed.php");

        Task March(int place, int type, Func<Spot, bool> fits)
        {
            // Takes the first place around the city that fits. If none does, First throws, and the
            // test ends here.
            var to = test.Realm.Do(turn => Land.Around(player.City(city).Entry.Int("a2"), player.City(city).Entry.Int("a3"), 120)
                .Select(at => Land.At(turn, at.X, at.Y)).First(fits));
            // Looked up anew for each march, so that a knight who has left with an earlier one,
            // and is no longer idle, isn't chosen again.
            var knight = player.Seed.Children("knights", "city" + city).First(it => it.Value.Int("knightStatus") == Constant.GeneralStatus.IDLE && it.Value.Int("knightLocked") == 0).Value.Int("knightId");
            // The march's number is made of city and place: the first from city 101 is 10101, the
            // fourth from city 201 is 20104.
            return Must("march.php", ("type", type), ("xcoord", to.X), ("ycoord", to.Y), ("cid", city), ("mid", city * 100 + place), ("kid", knight), ("u5", 800), ("gold", 0), ("rallyTime", 5));
        }

        async Task Must(string endpoint, params (string, object)[] form)
        {
            if (await ruler.Ask(endpoint, form) is var reply && reply.Int("error_code") != 0) Assert.Fail($"{endpoint} {string.Join(' ', form)}: {reply}");
        }

        async Task Any(IEnumerable<(string Endpoint, (string, object)[] Form)> orders)
        {
            var told = "";
            // ToList makes up all orders before the first is sent, so they rest on one and the
            // same state.
            foreach (var (endpoint, form) in orders.ToList())
                if (await ruler.Ask(endpoint, form) is var reply && reply.Int("error_code") == 0) return;
                else told += reply.Text("msg") + "\n";
            // Reached only when all were refused, and then tells each refusal.
            Assert.Fail(told);
        }
    }
}
