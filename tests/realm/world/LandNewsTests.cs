/*
 * Checks that clients who watch the map stay as well informed by news as by a fresh question.
 * Ruler 1 gives orders through Order, Send and Pass, and after each of them Compare asks every
 * watcher for its differences; changes made directly in the realm are followed by a Compare of
 * their own. The long tests gather the differences in one list and look at it only at the end,
 * while the short ones put a single watcher around one event. The marches share one slot, so one
 * must be home before the next sets out.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>Two rulers look at the map while a third gives orders: what they were told is what they would be told if they asked anew.</summary>
public sealed class LandNewsTests : IAsyncLifetime
{
    /// <summary>
    /// Slot is the number under which a march is sent and found again. Step is the longest stretch
    /// of time that Pass lets go by between two beats.
    /// </summary>
    private const int Slot = 10101, Step = 20;
    private static readonly (int X, int Y) Middle = (400, 400);

    private readonly TestRealm test = new(options => options with { Demo = true });
    private readonly List<MapWatcher> watchers = [];
    /// <summary>
    /// Filled by Compare and asserted at the end of a test, so that one run shows all steps that
    /// went wrong and not just the first. A test that calls Compare must look at it.
    /// </summary>
    private readonly List<string> differences = [];
    private TestClient one = null!;

    public async Task InitializeAsync()
    {
        one = await test.Ruler();
        var others = new[] { await test.Ruler("device-2"), await test.Ruler("device-3") };
        test.Realm.Do(turn =>
        {
            // The three lose their protection as new rulers, so that it plays no part in the
            // orders that follow.
            foreach (var ruler in new[] { 1, 2, 3 }) turn.Player(ruler)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
        });
        await one.Ask("getSeed.php");
        // The rulers are numbered in the order in which they came: one is 1, so the others are i +
        // 2. Only these two watch, so watchers[0] belongs to ruler 2.
        for (var i = 0; i < others.Length; i++) watchers.Add(await MapWatcher.Look(test.Realm, others[i], i + 2, Middle));
    }

    public Task DisposeAsync()
    {
        foreach (var watcher in watchers) watcher.Dispose();
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// A refused order fails the test at once, with the reply as the message, for the later steps
    /// build on it. A difference is only noted.
    /// </summary>
    private async Task Order(string what, string endpoint, params (string, object)[] form)
    {
        var reply = await one.Ask(endpoint, form);
        Assert.True(reply.Int("error_code") == 0, $"{what}: {ReplyText.Of(reply)}");
        await Compare(what);
    }

    private async Task Compare(string when)
    {
        foreach (var watcher in watchers)
            if (await watcher.Differences() is { Length: > 0 } found) differences.Add($"after {when}:\n{found}");
    }

    /// <summary>
    /// Read from the player's seed at each use, so it shows the march as it is now. There must be a
    /// march in the slot.
    /// </summary>
    private HashObject March => test.Player.Seed.At("outgoing_marches", "c101", "m" + Slot)!;

    private Task Send(string what, int type, Spot to, params (string, object)[] more)
    {
        // Takes the first knight with status 1, and throws if there is none.
        var knight = test.Player.Seed.Children("knights", "city101").First(knight => knight.Value.Int("knightStatus") == 1).Value.Int("knightId");
        return Order(what, "march.php", [("type", type), ("xcoord", to.X), ("ycoord", to.Y), ("cid", 101), ("mid", Slot), ("kid", knight), .. more]);
    }

    /// <summary>Time passes while the clients listen.</summary>
    private async Task Pass(string until, string field = "destinationUnixTime")
    {
        // The end is read once, before time moves, since the march may change its times on the
        // way. With 50 left the clock goes 20, 20 and 10, and the realm beats after each, so news
        // comes in parts and not in one leap.
        var end = March.Long(field);
        while (test.Realm.Now < end)
        {
            test.Clock.Pass(Math.Min(Step, end - test.Realm.Now));
            test.Realm.Beat();
        }
        await one.Ask("updateSeed.php");
        await Compare(until);
    }

    /// <summary>
    /// Gives the first fitting tile around the middle as the realm has it now, and throws if none
    /// fits.
    /// </summary>
    private Spot Near(Func<Turn, Spot, bool> fits) => test.Realm.Do(turn =>
        Land.Around(Middle.X, Middle.Y, 11).Select(at => Land.At(turn, at.X, at.Y)).First(spot => fits(turn, spot)));

    [Fact]
    public async Task WhoWatchesKnowsWhatHeWouldBeToldIfHeAsked()
    {
        // A plain that ruler 1 holds already is what the new city is built on. It gets the number
        // 102, which the next two orders use.
        var plain = Near((_, spot) => spot is { Ruler: 1, Kind: Constant.TileType.PLAIN });
        await Order("founding a city", "buildCity.php", ("cityType", 2), ("cname", "Away"), ("tid", Terrain.Number(plain.X, plain.Y)));
        var site = Near((turn, spot) => Land.IsOpen(turn, spot.X, spot.Y));
        await Order("moving it", "relocate.php", ("iid", Constant.ItemId.GuidingStar), ("cid", 102), ("xcoord", site.X), ("ycoord", site.Y));
        await Order("giving it up", "abandonCity.php", ("cid", 102));

        var wild = Near((_, spot) => spot is { Ruler: 0, Left: 0, Kind: > 0 and < Constant.TileType.CITY, Mark: 0 } && spot.Kind != Terrain.Lake);
        await Send("setting out for a tile", MarchType.ATTACK, wild, ("u5", 5000));
        await Pass("taking it");
        // The tile is looked up anew by its place, as wild was read before the march.
        Assert.Equal(1, Near((_, spot) => (spot.X, spot.Y) == (wild.X, wild.Y)).Ruler);
        await Order("giving the tile up", "abandonWilderness.php", ("tid", Terrain.Number(wild.X, wild.Y)), ("cid", 101));
        await Pass("coming home", "returnUnixTime");
        var lost = Near((_, spot) => spot is { Ruler: 1, Kind: < Constant.TileType.CITY });
        // The tile is taken without any order, so Order does not compare and the next line must.
        test.Realm.Do(turn => Land.Take(turn, lost, 2, 201));
        await Compare("losing one");

        // The order of the conditions matters: the deposit is read only where more than 1000 is
        // left, and its value is taken without a check for null.
        var goods = Near((turn, spot) => spot is { Ruler: 0, Left: > 1000 } && Travellers.Gatherer(turn, spot.X, spot.Y) == null
            && Deposits.At(turn, spot.X, spot.Y)!.Value.Type != Deposits.Carmot);
        await Send("setting out for goods", MarchType.COLLECT_RESOURCE, goods, ("u5", 500));
        await Order("hurrying to them", "speedupMarch.php", ("cid", 101), ("iid", 1), ("mid", Slot));
        // No time has passed since the horn, so the march must have arrived through the order
        // alone.
        Assert.Equal(MarchStatus.DEFENDING, March.Int("marchStatus"));
        await Order("calling the gatherers home", "undefend.php", ("cid", 101), ("mid", Slot));
        await Pass("bringing the goods", "returnUnixTime");

        await Order("making peace", "doveOut.php", ("iid", Constant.ItemId.Dove));
        // The city must belong to one of the other rulers and be unprotected, or the attack might
        // be refused.
        var rival = Near((turn, spot) => spot is { Kind: Constant.TileType.CITY, Ruler: > Rulers.FirstOther } && !Rulers.IsProtected(turn, spot));
        await Send("attacking a city", MarchType.ATTACK, rival, ("u5", 5000));
        await Pass("the fight");
        await Pass("the way back", "returnUnixTime");

        var camp = Near((_, spot) => spot is { Kind: Constant.TileType.CITY, Ruler: 0 });
        await Send("calling a rally", MarchType.RALLY_ATTACK, camp, ("rallyTime", 1), ("u5", 5000));
        // A rally needs one more Pass than an attack. The first destinationUnixTime is its
        // departure, after which it is OUTBOUND, and the second is its arrival at the camp.
        await Pass("the rally's departure");
        Assert.Equal((MarchStatus.OUTBOUND, MarchStatus.OUTBOUND), (March.Int("marchStatus"), watchers[0].March(Slot)?.marchStatus));
        await Pass("the rally's fight");
        await Pass("the rally's way back", "returnUnixTime");

        await Send("marching once more", MarchType.COLLECT_RESOURCE, goods, ("u5", 500));
        await Order("leaving an alliance", "allianceLeave.php");
        // The alliance changes while the march is under way, and below it changes again while the
        // troops gather. Band 0 means none.
        test.Realm.Do(turn => Bands.Join(turn, 1, 7));
        await Compare("joining another");
        await Pass("gathering for them");
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        await Compare("leaving them while gathering");
        await Order("calling all home", "undefend.php", ("cid", 101), ("mid", Slot));
        await Pass("all being home", "returnUnixTime");

        await Send("a last march", MarchType.COLLECT_RESOURCE, goods, ("u5", 500));
        var there = test.Realm.Worlds.At(2);
        var abroad = test.Client("device-2");
        await abroad.Ask("getServerTime.php");
        await abroad.Ask("signup.php", ("worldid", 2));
        abroad.World = "2";
        // From here on Compare covers both worlds, for this watcher asks the second realm while
        // the first two still ask the old one.
        watchers.Add(await MapWatcher.Look(there, abroad, 2, Middle));
        // The move has three parts: packing here, settling there, beginning anew here. They are
        // compared one by one, so that a difference can be laid to its part.
        var household = test.Realm.Do(turn => Household.Pack(turn, turn.Player(1)!));
        await Compare("packing");
        there.Do(turn => household.Settle(turn, 1));
        await Compare("arriving in another world");
        test.Realm.Do(turn => Household.BeginAnew(turn, turn.Player(1)!, 2));
        await Compare("leaving this one");
        Assert.True(differences.Count == 0, string.Join("\n\n", differences));
    }

    /// <summary>A player's peace ends at its second, that of his neighbours at midnight.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoWatchesKnowsWhosePeaceHasEnded(bool isPlayer)
    {
        // The division drops the part of the day that has gone: two and a half days give day 3,
        // and exactly two days give day 3 as well, so the end lies ahead.
        var end = isPlayer ? test.Realm.Now + 600 : (test.Realm.Now / Day + 1) * Day;
        if (isPlayer) test.Change(player => player.Seed.Set(end, "player", "truceExpireUnixTime"));
        // The watcher looks one second before the end and the clock then moves by 2, so the peace
        // ends between the look and the comparison.
        test.Clock.Pass(end - 1 - test.Realm.Now);
        test.Realm.Beat();
        using var watcher = await MapWatcher.Look(test.Realm, one, 1, Middle);
        test.Clock.Pass(2);
        test.Realm.Beat();
        Assert.Equal("", await watcher.Differences());
    }

    /// <summary>His protection as a new ruler ends at once, days before its time.</summary>
    [Fact]
    public async Task WhoWatchesKnowsWhoseCastleStandsAlone()
    {
        test.Change(player =>
        {
            player.Seed.Set(test.Realm.Now + Day, "player", "beginnerProtectionExpireUnixTime");
            // The castle is one level short of the limit, and the item given below lets a single
            // order lift it there. The protection has a day to run, so time cannot be what ends
            // it.
            player.City(101).Building(0)!.Set(Text(BuildRules.CastleThatStandsAlone - 1), "a1");
            player.GiveItem(PlanItems.OfCastle, 1);
        });
        test.Realm.Beat();
        using var watcher = await MapWatcher.Look(test.Realm, one, 1, Middle);
        await one.Ask("upgradeBuilding.php", ("cityId", 101), ("itemId", PlanItems.OfCastle));
        test.Realm.Beat();
        Assert.Equal("", await watcher.Differences());
    }

    /// <summary>Nothing is told of what was taken back, and after a restart all goes on for those who look again, in two windows at once too.</summary>
    [Fact]
    public async Task OnlyWhatWasKeptIsToldAlsoAfterARestart()
    {
        var goods = Near((turn, spot) => spot is { Ruler: 0, Left: > 1000 } && Travellers.Gatherer(turn, spot.X, spot.Y) == null
            && Deposits.At(turn, spot.X, spot.Y)!.Value.Type != Deposits.Carmot);
        await Send("setting out", MarchType.COLLECT_RESOURCE, goods, ("u5", 500));
        Assert.Throws<IOException>(() => test.Realm.Do(turn =>
        {
            Outgoing.Find(turn, Slot)!.TurnBack(turn.Now);
            Bands.Join(turn, 1, 7);
            // Thrown after both changes, so that there is something to take back. The watchers
            // must have heard of neither.
            throw new IOException("taken back");
        }));
        await Compare("a turn that was taken back");
        Assert.Equal(MarchStatus.OUTBOUND, watchers[0].March(Slot)?.marchStatus);

        test.Restart();
        foreach (var watcher in watchers) watcher.Dispose();
        watchers.Clear();
        foreach (var (device, ruler) in new[] { ("device-one", 1), ("device-2", 2), ("device-3", 3) })
        {
            var client = await test.Ruler(device);
            // Order and Pass speak through this field, so it must be the client that signed in
            // after the restart.
            if (ruler == 1) one = client;
            else watchers.Add(await MapWatcher.Look(test.Realm, client, ruler, Middle));
            // The same client gets a second window, 60 tiles further along x. The one at Middle
            // was added first and stays watchers[0].
            if (ruler == 2) watchers.Add(await MapWatcher.Look(test.Realm, client, ruler, (Middle.X + 60, Middle.Y)));
        }
        Assert.Equal(MarchStatus.OUTBOUND, watchers[0].March(Slot)?.marchStatus);
        await Order("hurrying", "speedupMarch.php", ("cid", 101), ("iid", 1), ("mid", Slot));
        await Order("calling them home", "undefend.php", ("cid", 101), ("mid", Slot));
        Assert.Equal(MarchStatus.RETURNING, watchers[0].March(Slot)?.marchStatus);
        await Pass("being home", "returnUnixTime");
        Assert.True(differences.Count == 0, string.Join("\n\n", differences));
    }
}
