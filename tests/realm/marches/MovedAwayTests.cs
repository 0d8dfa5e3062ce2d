/*
 * Sends armies and scouts to the city of one ruler, moves that city away before they arrive, and
 * checks that whoever stands there then is left alone. Ruler 1 sends, ruler 2 moves away and ruler
 * 3 settles in the place, each through a client of his own. Setup remembers the place, Swap does
 * the moving, and the tests then pass the clock to the arrival and let the realm beat. The result
 * is read from the march's status, from the number of reports each side has, and from letters.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>While armies are on their way to a city it moves away, and a stranger settles in its place: nobody has come for him.</summary>
public sealed class MovedAwayTests : IAsyncLifetime
{
    /// <summary>
    /// Friends is the band that rulers join, and Star the item that pays for moving a city. Away
    /// and Stranger are the numbers of the players, and the first city of player n has the id n *
    /// 100 + 1.
    /// </summary>
    private const int Militia = 5, Cart = 2, Friends = 191, Star = 912, Away = 2, Stranger = 3;

    private readonly TestRealm test = new();
    private TestClient one = null!, two = null!, three = null!;
    /// <summary>
    /// Where the city of Away stood at the start. It is not updated when he moves, for the armies
    /// are sent there.
    /// </summary>
    private (int X, int Y) place;

    /// <summary>
    /// Makes three rulers alike, so that each could send, be attacked or move. A test that moves a
    /// second time must give out another star.
    /// </summary>
    public async Task InitializeAsync()
    {
        (one, two, three) = (await test.Ruler(), await test.Ruler("device-two"), await test.Ruler("device-three"));
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, Away, Stranger })
            {
                var city = turn.Player(ruler)!.City(ruler * 100 + 1);
                new Army(turn.Realm.Tables, city).Add(Militia, 1000);
                new Army(turn.Realm.Tables, city).Add(Cart, 100);
                foreach (var (slot, type) in new[] { (9, 12), (10, 22), (11, 14) }) new Construction(turn.Realm, city).Finish(slot, type, 9, "x");
                // The id and the key must name the same knight: city 101 gives 10101 and knt10101.
                city.Player.Seed.Set(Tree.Of(("knightId", city.Id * 100 + 1), ("knightName", "3"), ("knightStatus", 1)), "knights", city.Key, $"knt{city.Id}01");
                // Ends the protection of beginners, which would otherwise stand in the way of the
                // attacks.
                city.Player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
                city.Player.GiveItem(Star, 1);
            }
            var home = turn.Player(Away)!.City(201).Entry;
            place = (home.Int("a2"), home.Int("a3"));
        });
        foreach (var client in new[] { one, two, three }) await client.Ask("getSeed.php");
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// The march of ruler 1, read anew on each access. All orders he gives here use this slot.
    /// </summary>
    private HashObject March => test.Player.Seed.At("outgoing_marches", "c101", "m10101")!;

    private void Befriend(params int[] rulers) => test.Realm.Do(turn =>
    {
        foreach (var ruler in rulers) Bands.Join(turn, ruler, Friends, Bands.Member);
    });

    /// <summary>
    /// The order matters: the place has to be empty before the stranger can move in. With andSettle
    /// false it stays empty. Each move uses up one star of its ruler.
    /// </summary>
    private async Task Swap(bool andSettle = true)
    {
        var (x, y) = test.Realm.Do(turn => Land.Free(turn, 440, 440, 30)!.Value);
        Assert.Equal(0, (await two.Ask("relocate.php", ("iid", Star), ("cid", 201), ("xcoord", x), ("ycoord", y))).Int("error_code"));
        if (andSettle) Assert.Equal(0, (await three.Ask("relocate.php", ("iid", Star), ("cid", 301), ("xcoord", place.X), ("ycoord", place.Y))).Int("error_code"));
    }

    /// <summary>
    /// Counts the reports a ruler can read. A battle would leave one with each side, so 0 for both
    /// shows that nobody has fought.
    /// </summary>
    private async Task<int> Reports(TestClient client) => (await client.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Count;

    /// <summary>His land stays where it is, and so do those who are on their way to it.</summary>
    [Fact]
    public async Task TheWatchtowerForgetsOnlyWhoComesToTheCity()
    {
        test.Realm.Do(turn =>
        {
            // Two marches of one ruler, told apart by their number: 30101 goes to the city and
            // 30102 to a tile beside it that belongs to the same city.
            var army = new Party(Stranger, 301, 400, 400, new Dictionary<int, long> { [Militia] = 9 }, 0, [], 30101);
            Incoming.Tell(turn, MarchType.ATTACK, army, new(place.X, place.Y, Constant.TileType.CITY, 1, Away, 201, 0), turn.Now + 900);
            Incoming.Tell(turn, MarchType.ATTACK, army with { March = 30102 }, new(place.X + 1, place.Y, 30, 1, Away, 201, 0), turn.Now + 900);
        });
        Assert.Equal(2, Seen().Count);
        await Swap(andSettle: false);
        // The city has left its tile, so the warning about it is dropped. The land has not moved,
        // so its attacker must still be announced.
        Assert.Equal("m30102", Assert.Single(Seen()).Key);

        List<KeyValuePair<string, HashObject>> Seen() => [.. test.Realm.Players.Find(Away)!.Seed.Children("queue_atkinc")];
    }

    [Theory]
    [InlineData(MarchType.ATTACK, true)]
    [InlineData(MarchType.ATTACK, false)]
    [InlineData(MarchType.RALLY_ATTACK, true)]
    [InlineData(MarchType.TRANSPORT, true)]
    [InlineData(MarchType.REINFORCE, true)]
    public async Task WhoComesForAnotherTurnsBack(int type, bool isTakenByAStranger)
    {
        // The stranger is made a friend as well. He would be allowed to receive goods and troops,
        // so they turn back only because they were meant for somebody else.
        if (type is MarchType.TRANSPORT or MarchType.REINFORCE) Befriend(1, Away, Stranger);
        else Befriend(1);
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(MarchItems.MarchingSong, 1));
        var sent = await one.Ask("march.php", ("type", type), ("xcoord", place.X), ("ycoord", place.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("rallyTime", 5), ("buffItems", MarchItems.MarchingSong),
            type == MarchType.TRANSPORT ? ("u2", 50) : ("u5", 900), ("gold", type == MarchType.TRANSPORT ? 100 : 0));
        Assert.True(sent.Int("error_code") == 0, ReplyText.Of(sent));
        if (type == MarchType.RALLY_ATTACK)      // else it would not even leave
        {
            // While a rally gathers, destinationUnixTime is the moment it sets out. The city may
            // move only after that, when the army is really on its way.
            test.Clock.Pass(March.Long("destinationUnixTime") - test.Realm.Now);
            test.Realm.Beat();
            Assert.Equal(MarchStatus.OUTBOUND, March.Int("marchStatus"));
        }
        await Swap(isTakenByAStranger);
        // At least one second passes in each round, so the loop can't stand still when the arrival
        // is already reached but not yet settled.
        while (March.Int("marchStatus") is MarchStatus.OUTBOUND or MarchStatus.RALLY_WAITING)
        {
            test.Clock.Pass(Math.Max(1, March.Long("destinationUnixTime") - test.Realm.Now));
            test.Realm.Beat();
        }
        Assert.Equal(MarchStatus.RETURNING, March.Int("marchStatus"));
        // All that left comes back: 50 carts with their 100 gold, or 900 militia without a loss.
        Assert.Equal(type == MarchType.TRANSPORT ? (50, 0, 100) : (0, 900, 0), (March.Int("unit2Return"), March.Int("unit5Return"), March.Int("gold")));
        Assert.Equal((0, 0), (await Reports(one), await Reports(three)));
        // When nobody has settled there the tile is empty, and the army must not take it as if it
        // had been sent for land.
        Assert.Empty(test.Player.Seed.Children("wilderness", "city101"));
        // He reads why, and has back what went along for nothing.
        Assert.Equal(1, test.Player.Items(MarchItems.MarchingSong));
        // One letter and no more, however many beats the way home has begun with.
        Assert.Single(test.Realm.Do(turn => Mail.Box(turn, 1, Mail.Inbox).Children().Where(letter => letter.Value.Text("subject") == "Your troops turn back").ToList()));
    }

    /// <summary>A ruler's two cities change places. Also those who don't play are led astray so.</summary>
    [Theory]
    [InlineData(MarchType.ATTACK)]
    [InlineData(MarchType.RALLY_ATTACK)]
    [InlineData(0)]
    public async Task NorDoesAStrongCityStandInForAWeakOne(int type)
    {
        Befriend(1);
        test.Realm.Do(turn =>
        {
            var (x, y) = Land.Free(turn, 420, 420, 30)!.Value;
            NewPlayer.Found(turn, turn.Player(Away)!, 2, "Strong", x, y);
            turn.Player(Away)!.GiveItem(Star, 1);
            // Type 0 stands for an attack by a ruler who doesn't play. For the others the player
            // gives the order through the client afterwards.
            if (type != 0) return;
            // Takes the first ruler near the middle who has a place to send from; First throws if
            // there is none.
            var raider = Travellers.Blocks(400, 400, 30).Select(block => Rulers.Find(turn, Rulers.FirstOther + block)!).First(ruler => ruler is { Places.Count: > 0 });
            Visitor.Send(turn, raider, MarchType.ATTACK, place.X, place.Y, new Dictionary<int, long> { [Militia] = 50 });
        });
        if (type != 0)
            Assert.Equal(0, (await one.Ask("march.php", ("type", type), ("xcoord", place.X), ("ycoord", place.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("rallyTime", 5), ("u5", 900))).Int("error_code"));
        await Swap(false);
        // The place now holds a city of the same ruler, so comparing owners isn't enough: the army
        // must know which city it was sent to.
        Assert.Equal(0, (await two.Ask("relocate.php", ("iid", Star), ("cid", 202), ("xcoord", place.X), ("ycoord", place.Y))).Int("error_code"));
        // 20 steps of 300 seconds make 6000, enough for the rally to gather and for the armies to
        // arrive, with a beat after each.
        for (var i = 0; i < 20; i++)
        {
            test.Clock.Pass(300);
            test.Realm.Beat();
        }
        Assert.Equal((0, 0), (await Reports(one), await Reports(two)));
    }

    [Fact]
    public async Task WhoIsBackInTimeIsFound()
    {
        // The second star pays for the way back.
        test.Realm.Do(turn => turn.Player(Away)!.GiveItem(Star, 1));
        Assert.Equal(0, (await one.Ask("march.php", ("type", MarchType.ATTACK), ("xcoord", place.X), ("ycoord", place.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("u5", 900))).Int("error_code"));
        await Swap(false);
        // The same city is at the same place again before the army arrives. What counts is who is
        // there at the arrival, so the battle takes place and both sides have a report.
        Assert.Equal(0, (await two.Ask("relocate.php", ("iid", Star), ("cid", 201), ("xcoord", place.X), ("ycoord", place.Y))).Int("error_code"));
        test.Clock.Pass(March.Long("destinationUnixTime") - test.Realm.Now);
        Assert.Equal((1, 1), (await Reports(one), await Reports(two)));
    }

    /// <summary>The starter loses his city on the way, and the others go on; the stranger's watchtower has nothing to tell.</summary>
    [Fact]
    public async Task NorDoesARallyWithoutItsStarterStrikeAStranger()
    {
        var four = await test.Ruler("device-four");
        test.Realm.Do(turn =>
        {
            var city = turn.Player(4)!.City(401);
            new Army(turn.Realm.Tables, city).Add(Militia, 500);
            new Construction(turn.Realm, city).Finish(9, 12, 9, "x");
            city.Player.Seed.Set(Tree.Of(("knightId", 40101), ("knightName", "3"), ("knightStatus", 1)), "knights", city.Key, "knt40101");
            // Gives the stranger a tower that could see an attack, or his empty list of warnings
            // would prove nothing.
            new Construction(turn.Realm, turn.Player(Stranger)!.City(301)).Finish(12, Constant.Building.WATCH_TOWER, 9, "x");
        });
        await four.Ask("getSeed.php");
        Befriend(1, 4);
        var rally = await one.Ask("march.php", ("type", MarchType.RALLY_ATTACK), ("xcoord", place.X), ("ycoord", place.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("rallyTime", 60), ("u5", 900));
        var home = test.Player.City(101).Entry;
        // Who joins marches to the starter's city first, not to the goal, and names the rally by
        // its id.
        Assert.Equal(0, (await four.Ask("march.php", ("type", MarchType.JION_RALLY_ATTACK), ("xcoord", home.Int("a2")), ("ycoord", home.Int("a3")), ("cid", 401), ("mid", 40101), ("kid", 40101),
            ("rallyId", rally.Int("rallyId")), ("u5", 300))).Int("error_code"));
        test.Clock.Pass(3600);
        test.Realm.Beat();
        await Swap();
        HashObject Joined() => test.Realm.Players.Find(4)!.Seed.At("outgoing_marches", "c401", "m40101")!;
        // The joined army has set out from the starter's city: its march now points to the place
        // itself.
        Assert.Equal((place.X, MarchStatus.OUTBOUND), (Joined().Int("toXCoord"), Joined().Int("marchStatus")));
        // Takes the starter out while the rally is under way: his own march ends, and the rally
        // loses ruler 1. The joined army goes on without him.
        test.Realm.Do(turn =>
        {
            Marches.End(turn, Outgoing.All(turn.Player(1)!).Single());
            Rallies.Lose(turn, rally.Int("rallyId"), 1);
        });
        Assert.Empty(test.Realm.Players.Find(Stranger)!.Seed.Children("queue_atkinc"));
        test.Clock.Pass(Joined().Long("destinationUnixTime") - test.Realm.Now);
        test.Realm.Beat();
        // The goal was the city that has moved, and that still holds without the starter. The 300
        // turn back without a loss.
        Assert.Equal((MarchStatus.RETURNING, 300), (Joined().Int("marchStatus"), Joined().Int("unit5Return")));
        Assert.Equal((0, 0), (await Reports(four), await Reports(three)));
    }

    /// <summary>An older realm has not written for whom such an army was meant: it goes where it was sent.</summary>
    [Theory]
    [InlineData(MarchType.ATTACK, false, false)]
    [InlineData(MarchType.REINFORCE, false, false)]
    [InlineData(MarchType.ATTACK, true, true)]
    public async Task SoDoTheArmiesOfThoseWhoDontPlay(int type, bool isOfBefore, bool strikes)
    {
        var army = test.Realm.Do(turn =>
        {
            // Both are in the sender's band, so the stranger too would be somebody who may be
            // reinforced.
            if (type == MarchType.REINFORCE) foreach (var ruler in new[] { Away, Stranger }) Bands.Join(turn, ruler, Friends, Bands.Member);
            // Reinforcements come from a member of the band who is no player, attacks from a ruler
            // nearby. In both cases he needs a place to send from.
            var sender = type == MarchType.REINFORCE
                ? Bands.Members(turn, Friends).Where(member => !Rulers.IsPlayer(member)).Select(member => Rulers.Find(turn, member)!).First(ruler => ruler.Places.Count > 0)
                : Travellers.Blocks(400, 400, 30).Select(block => Rulers.Find(turn, Rulers.FirstOther + block)!).First(ruler => ruler is { Places.Count: > 0 });
            return Visitor.Send(turn, sender, type, place.X, place.Y, new Dictionary<int, long> { [Militia] = 50 })!.Id;
        });
        await Swap();
        test.Clock.Pass(test.Realm.Do(turn =>
        {
            var record = Visitor.Find(turn, army)!.Record;
            // Without these two entries nothing says for whom the army was meant, as in a record
            // of an older realm. It then strikes whoever is there.
            if (isOfBefore) foreach (var name in new[] { "toKind", "toRuler" }) record.Remove(name);
            return record.Long("end") - turn.Now;
        }));
        test.Realm.Beat();
        Assert.Equal(strikes ? 1 : 0, await Reports(three));
        // Nor may it be left standing as a guest in the stranger's city, which is where
        // reinforcements would end up.
        Assert.DoesNotContain(army, test.Realm.Do(turn => Guests.On(turn, place.X, place.Y).ToList()));
        if (!strikes) Assert.Equal(MarchStatus.RETURNING, test.Realm.Do(turn => Visitor.Find(turn, army)!.Status));
    }

    /// <summary>Nobody pays for a look at what the one whom he wanted to see has left behind.</summary>
    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public async Task NoScoutLeavesForWhoHasMovedAway(string instant)
    {
        await Swap();
        Assert.Equal(Constant.ErrorCode.WrongTarget, (await Scout(Away)).Int("error_code"));
        // Only this one refusal is ruled out; whether the scout leaves for other reasons is not
        // the point here.
        Assert.NotEqual(Constant.ErrorCode.WrongTarget, (await Scout(Stranger)).Int("error_code"));

        // owner is the ruler the player believes to be there. The realm compares him with the one
        // who really is before it takes anything.
        Task<HashObject> Scout(int owner) => one.Ask("scouting.php",
            ("cid", 101), ("txcoord", place.X), ("tycoord", place.Y), ("instant", instant), ("gems", 500), ("ilist", ""), ("owner", owner));
    }

    /// <summary>He looks only at the one whom the player has seen there, if the order names him.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(Away)]
    public async Task AScoutTellsWhoIsThereNow(int owner)
    {
        // The scout leaves while Away is still at home, so this order is accepted with either
        // owner. 0 names nobody.
        var sent = await one.Ask("scouting.php", ("cid", 101), ("txcoord", place.X), ("tycoord", place.Y), ("instant", "false"), ("owner", owner));
        Assert.Equal(0, sent.Int("error_code"));
        await Swap();
        test.Clock.Pass(sent.Long("scoutingUnixtime") - test.Realm.Now);
        // With a name the scout finds the wrong ruler: there is no report, only a letter that says
        // why.
        if (owner > 0)
        {
            Assert.Equal(0, await Reports(one));
            Assert.Single(test.Letters("Your scouts turn back"));
            return;
        }
        var report = (await one.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Single().Value;
        // Without a name he looks at whoever is there on his arrival, which is the stranger by
        // now.
        Assert.Equal((Stranger, 1), (report.Int("side0PlayerId"), report.Int("boxContent", "success")));
    }
}
