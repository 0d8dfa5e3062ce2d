/*
 * These tests play armies between two rulers, and now and then a third, against an in-memory realm
 * with a clock the tests move by hand. Set-up gives both rulers the same army, buildings and
 * knight. A test then changes the realm inside `Realm.Do`, sends an army through `Send` or a
 * direct request, lets it land with `Arrive` or by moving the clock, and compares the clients'
 * answers with the stored seeds. After the clock has moved, a request or a turn has to run before
 * a seed is read, since that is when due arrivals are carried out.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Rulers who attack and who help one another: both sides have what is theirs afterwards.</summary>
public sealed class WarTests : IAsyncLifetime
{
    /// <summary>
    /// These numbers are also built into keys: militia is "u5" in a request, "unt5" among a city's
    /// troops and "unit5Return" in a march, and the arrows are "fort52".
    /// </summary>
    private const int Militia = 5, Cart = 2, Arrows = 52, Alliance = 191;

    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so neither the realm nor its
    /// clock carries over from one case to the next.
    /// </summary>
    private readonly TestRealm test = new();
    /// <summary>
    /// `Arrive` replaces both clients, so read these fields anew after it instead of keeping a
    /// client in a local.
    /// </summary>
    private TestClient one = null!, two = null!;

    public async Task InitializeAsync()
    {
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            // Both rulers get the same, so either can attack or help. Tests that count losses rely
            // on exactly 1,000 militia and 100 carts at the start.
            foreach (var ruler in new[] { 1, 2 })
            {
                var city = City(turn, ruler);
                var army = new Army(test.Realm.Tables, city);
                army.Add(Militia, 1000);
                army.Add(Cart, 100);
                // A building is stored as type, level and slot, and its level is read back as
                // "a1". Slot 11 holds the watchtower, which starts at level 7 here and which some
                // tests change.
                foreach (var (slot, type, level) in new[] { (9, 12, 9), (10, 22, 9), (11, 14, 7) })
                    city.Player.Seed.Set(new[] { $"{type}", $"{level}", $"{slot}", "x" }, "buildings", city.Key, $"pos{slot}");
                // City 101 gets knight 10101 and city 201 gets knight 20101. `Send` computes the
                // same number, so the two formulas must stay in step.
                city.Player.Seed.Set(
                    Tree.Of(("knightId", city.Id * 100 + 1), ("knightName", "3"), ("knightStatus", 1), ("knightLevel", 4)),
                    "knights", city.Key, $"knt{city.Id}01");
                // Without this the two would still count as beginners, and attacks between them
                // would not be what is tested.
                city.Player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
                city.Stats.Set("1", "gate");
            }
        });
        await one.Ask("getSeed.php");
        await two.Ask("getSeed.php");
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// The first city of ruler 2 is 201; this numbering returns in the keys and march numbers
    /// below.
    /// </summary>
    private static City City(Turn turn, int ruler) => new(turn.Player(ruler)!, ruler * 100 + 1);
    /// <summary>
    /// Reads the stored seed outside a turn and so sets nothing in motion: whatever fell due since
    /// the clock moved shows up only once a request or a turn has run.
    /// </summary>
    private HashObject Seed(int ruler) => test.Realm.Players.Find(ruler)!.Seed;
    private long Troops(int ruler, int kind) => Seed(ruler).Long("units", $"city{ruler}01", $"unt{kind}");
    /// <summary>
    /// Goods keep changing as time passes, so tests compare this with a tolerance of one unit per
    /// second of marching.
    /// </summary>
    private long Stock(int ruler, int resource) => new City(test.Realm.Players.Find(ruler)!, ruler * 100 + 1).Stock(resource);
    /// <summary>
    /// March(1) reads "m10101" under "c101". The entry outlives the march: its status is 8 on the
    /// way home and 0 once the troops are back.
    /// </summary>
    private HashObject March(int ruler, int slot = 1) => Seed(ruler).At("outgoing_marches", $"c{ruler}01", $"m{ruler}010{slot}")!;

    private (int X, int Y) Home(int ruler) => test.Realm.Do(turn => (City(turn, ruler).Entry.Int("a2"), City(turn, ruler).Entry.Int("a3")));

    /// <summary>
    /// Sends an army from one ruler's first city to another's and returns the answer unchecked, so
    /// that refusals can be tested too. March and knight share one number, 10101 for ruler 1, so a
    /// second army can go out only after the first is home.
    /// </summary>
    private Task<HashObject> Send(TestClient client, int type, int from, int to, params (string, object)[] more)
    {
        var (x, y) = Home(to);
        return client.Ask("march.php", [("type", type), ("xcoord", x), ("ycoord", y), ("cid", from * 100 + 1), ("mid", from * 10000 + 101), ("kid", from * 10000 + 101), .. more]);
    }

    /// <summary>
    /// Takes the answer to a march, insists that it was accepted, moves the clock on by the length
    /// of the way and returns that length in seconds. Callers use it to wait for the way home and
    /// as a tolerance for goods.
    /// </summary>
    private async Task<long> Arrive(HashObject sent)
    {
        Assert.Equal(0, sent.Int("error_code"));
        // The time passes within a restart, so the march must also survive being stored and loaded
        // again.
        test.Restart(() => test.Clock.Pass(sent.Long("eta") - sent.Long("initTS")));
        (one, two) = (new(one, test.Realm.SubDomain), new(two, test.Realm.SubDomain));
        // An empty turn is enough to let the arrival happen, so that seeds can be read directly
        // afterwards.
        test.Realm.Do(_ => { });
        return sent.Long("eta") - sent.Long("initTS");
    }

    /// <summary>
    /// Takes the last report listed, which the tests read as that of the fight just over; call it
    /// before another fight adds one.
    /// </summary>
    private static async Task<HashObject> Report(TestClient client) => (await client.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1))).Children("arReports").Last().Value;

    [Fact]
    public async Task ACityIsSeenComingAttackedAndPlundered()
    {
        // The defender keeps 300 militia and gets 10 arrows, so 900 attackers surely win. The
        // attacker is under a truce himself, which his own attack has to end.
        test.Realm.Do(turn =>
        {
            new Army(test.Realm.Tables, City(turn, 2)).Add(Militia, -700);
            new Army(test.Realm.Tables, City(turn, 2)).Add(Arrows, 10);
            turn.Player(1)!.Seed.Set(turn.Now + 900, "player", "truceExpireUnixTime");
            turn.Player(1)!.Seed.Set(3, "tech", "tch5");
            turn.Player(2)!.Seed.Set("8", "buildings", "city201", "pos11", "a1");
        });
        // Taken before the march, because below the losses are checked against the might both had
        // at the start.
        var might = new[] { Seed(1).Long("player", "might"), Seed(2).Long("player", "might") };
        var sent = await Send(one, 4, 1, 2, ("u5", 900), ("u2", 10));
        Assert.True(sent["needCancelPeace"]?.Value is true);
        var news = await two.Ask("updateSeed.php");
        var seen = news.At("queue_atkinc", "m10101")!;
        Assert.Equal(3, seen.Int("tech", "t5"));
        // With the tower at 8 he sees everything: 900 militia, 910 heads with the 10 carts, and
        // the 4 of the knight's level.
        Assert.Equal((8, 900, 910, 4, sent.Long("eta")), (seen.Int("score"), seen.Int("unts", "u5"), seen.Int("cnt"), seen.Int("knt", "cbt"), seen.Long("arrivalTime")));
        Assert.Equal("Ruler", news.Text("players", "u1", "n"));

        var gold = Stock(2, 0);
        var way = await Arrive(sent);
        Assert.Empty((await two.Ask("updateSeed.php")).Children("queue_atkinc"));
        var (lost, body) = (March(1), (await Report(two))["boxContent"]!);
        var (left, fallen) = (lost.Long("unit5Return"), body.At("fght", "s0", "u5")!);
        // The attacker is side 1 and the defender side 0, so a winner of 1 means that the city
        // fell. Status 8 is the way home.
        Assert.Equal((8, 1, 1), (lost.Int("marchStatus"), body.Int("winner"), (await Report(one)).Int("side1PlayerId")));
        // Of 300 defenders at the start (a0) none is left standing (a1), and half, 150, are
        // wounded (a3). The same 150 must lie in the hospital below.
        Assert.Equal((300, 0, 150), (fallen.Int("a0"), fallen.Int("a1"), fallen.Int("a3")));
        Assert.Equal((0, 0, 150), (Troops(2, Militia), Seed(2).Long("fortifications", "city201", "fort52"), Seed(2).Long("hospital_data", "c201", "unit5")));
        Assert.Equal(might[0] - (900 - left) - (10 - lost.Long("unit2Return")), Seed(1).Long("player", "might"));
        // The wounded cost might as well: 300 for the militia, 10 arrows at 2 each, and 100 for
        // the carts that stood in the city, 420 in all.
        Assert.Equal(might[1] - 300 - 10 * 2 - 100, Seed(2).Long("player", "might"));
        var loot = lost.Long("gold");
        Assert.InRange(loot, 100, gold / 2);
        // The city goes on earning and spending while the army marches, hence the margin of one
        // gold per second on both sides.
        Assert.InRange(Stock(2, 0), gold - loot - way, gold - loot + way);

        // Read before the clock moves, as the survivors and the loot are added to the city only
        // when the army is home.
        var (before, stock) = (Troops(1, Militia), Stock(1, 1));
        test.Clock.Pass(way);
        await one.Ask("updateSeed.php");
        Assert.Equal((before + left, 0), (Troops(1, Militia), March(1).Int("marchStatus")));
        Assert.InRange(Stock(1, 1) - stock, lost.Long("resource1") - way, lost.Long("resource1") + way);
    }

    /// <summary>Others may come to him then, and don't wait until the week is over.</summary>
    [Fact]
    public async Task ANewRulerIsProtectedUntilHeAttacksAnother()
    {
        long Until() => Seed(1).Long("player", "beginnerProtectionExpireUnixTime");
        var end = test.Realm.Now + Week;
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.Seed.Set(end, "player", "beginnerProtectionExpireUnixTime");
            // The raid is planned for the end of his protection, so the test can see it being
            // brought forward.
            turn.Plan("raid", 1, end);
        });
        var home = Home(2);
        var scouted = await one.Ask("scouting.php", ("cid", 101), ("txcoord", home.X), ("tycoord", home.Y), ("useitem", "false"), ("instant", "false"), ("gems", 0), ("ilist", ""));
        // Scouting is no attack: it succeeds and leaves the end of his protection where it was.
        Assert.Equal((0, end), (scouted.Int("error_code"), Until()));
        var sent = await Send(one, 4, 1, 2, ("u5", 100));
        Assert.Equal((true, 0L), (sent["needCancelPeace"]?.Value is true, Until()));
        // The attack has ended his protection, so the raid no longer waits a week but comes within
        // a day, though not within the first hour.
        Assert.InRange(test.Realm.Do(turn => turn.Realm.Events.DueOf("raid", 1)), test.Realm.Now + Hour, test.Realm.Now + Day);
    }

    /// <param name="tower">How high it is when they set out.</param>
    /// <param name="seen">How many he sees until then.</param>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public async Task AHigherWatchtowerSeesMoreOfThoseWhoAreOnTheirWay(int tower, int seen)
    {
        // Sets the level and then reports the building as done, as what the tower sees is reckoned
        // anew on that deed. Level 0 stands for no tower seeing anything, so there is no deed to
        // report.
        void Raise(int level) => test.Realm.Do(turn =>
        {
            City(turn, 2).Building(11)!.Set(level, "a1");
            if (level > 0) Deeds.Done(turn, turn.Player(2)!, Deed.Build, Constant.Building.WATCH_TOWER, level);
        });
        Raise(tower);
        var sent = await Send(one, 4, 1, 2, ("u5", 900));
        await one.Ask("scouting.php", ("cid", 101), ("txcoord", March(1).Int("toXCoord")), ("tycoord", March(1).Int("toYCoord")), ("useitem", "false"),
            ("instant", "false"), ("gems", 0), ("ilist", ""));
        // An attack and a scout are under way, so level 1 shows two and level 0 none.
        Assert.Equal(2 * seen, (await two.Ask("updateSeed.php")).Children("queue_atkinc").Count);
        // The tower is raised while they march: even those who set out unseen must show up now.
        // Level 6 tells the total of 900 and that there is militia, but not how many (0); level 7
        // gives the number.
        Raise(6);
        var attack = (await two.Ask("updateSeed.php")).At("queue_atkinc", "m10101")!;
        Assert.Equal((6, 1, 900, 0, true), (attack.Int("score"), attack.Int("pid"), attack.Int("cnt"), attack.Int("unts", "u5"), attack.Contains("unts")));
        Raise(7);
        Assert.Equal(900, (await two.Ask("updateSeed.php")).Int("queue_atkinc", "m10101", "unts", "u5"));
        await Arrive(sent);
        // Raising the tower again looks for marches anew, and must not bring back those that have
        // already landed.
        Raise(8);
        Assert.Empty(Seed(2).Children("queue_atkinc"));
    }

    /// <summary>As long as he is there, and doesn't rest.</summary>
    [Fact]
    public void AHeroDefendsTheCityWhereHeLives()
    {
        test.Realm.Do(turn =>
        {
            var city = City(turn, 2);
            // The first party of the garrison is the city's own; guests would come after it.
            double Attack() => Garrison.Of(turn, Land.At(turn, city.Entry.Int("a2"), city.Entry.Int("a3")))[0].Attack;
            // The tuple is evaluated from left to right, so `alone` is measured before the hero
            // exists. Swapping the two would make the comparison worthless.
            var (alone, hero) = (Attack(), Heroes.Add(turn.Realm.Tables, city.Player, 301));
            hero.Move(city.Id, 1);
            var led = Attack();
            // A hero with a march number counts as away, even though he still belongs to the city,
            // and the attack falls back to exactly what it was.
            hero.March = 20102;
            Assert.Equal((true, alone), (led > alone, Attack()));
        });
    }

    [Fact]
    public void ADefenderMakesHisCityStronger()
    {
        test.Realm.Do(turn =>
        {
            var city = City(turn, 2);
            var home = Land.At(turn, city.Entry.Int("a2"), city.Entry.Int("a3"));
            var before = Garrison.Of(turn, home)[0];
            city.Player.Seed.Set("20101", "leaders", city.Key, "defenseKnightId");      // a knight of level 4
            var after = Garrison.Of(turn, home)[0];
            var militia = turn.Realm.Tables.Get<GDS_Troop>().GetItemById(Militia)!;
            // The knight adds 0.02 to both attack and life. The differences are rounded to six
            // places, since subtracting doubles rarely gives exactly 0.02.
            Assert.Equal((0.02, 0.02), (Math.Round(after.AttackOf(militia) - before.AttackOf(militia), 6), Math.Round(after.LifeOf(militia) - before.LifeOf(militia), 6)));
        });
    }

    /// <summary>
    /// Robbers get the smaller of what lies above 2,000 and half of the whole: 2,500 gives 500
    /// rather than 1,250, and 9,000 gives 4,500 rather than 7,000. With 1,900 there is nothing
    /// above the limit.
    /// </summary>
    [Theory]
    [InlineData(1900, 0)]
    [InlineData(2500, 500)]      // 2,000 are safe
    [InlineData(9000, 4500)]     // never more than half
    public void RobbersLeaveWhatTheStorehouseKeeps(long there, long taken)
    {
        var loot = test.Realm.Do(turn =>
        {
            var city = City(turn, 2);
            city.Player.Seed.Set(new[] { "9", "1", "12", "x" }, "buildings", city.Key, "pos12");
            // Giving the difference sets the stock to exactly `there`, whatever the city had
            // before, and a negative difference takes goods away.
            for (var resource = 0; resource <= 4; resource++) city.Give(resource, there - city.Stock(resource));
            // A million is far more than five goods can yield here, so only the storehouse and the
            // rule of half decide. No time passes, so the stock can be compared exactly
            // afterwards.
            return Fights.Plunder(turn, Land.At(turn, city.Entry.Int("a2"), city.Entry.Int("a3")), 1_000_000);
        });
        Assert.Equal((taken, taken, there - taken), (loot.Goods[0], loot.Goods[3], Stock(2, 3)));
    }

    [Fact]
    public async Task ProtectedRulersAndFriendsAreLeftAlone()
    {
        test.Realm.Do(turn => turn.Player(2)!.Seed.Set(turn.Now + 900, "player", "truceExpireUnixTime"));
        // A refused march leaves the army at home, which is why the same march number can be tried
        // again below.
        Assert.Equal(208, (await Send(one, 4, 1, 2, ("u5", 900))).Int("error_code"));
        test.Realm.Do(turn =>
        {
            // The truce has to go first, or it could be the reason for the second refusal instead
            // of the alliance.
            turn.Player(2)!.Seed.Set(0, "player", "truceExpireUnixTime");
            Bands.Join(turn, 1, Alliance, Bands.Member);
            Bands.Join(turn, 2, Alliance, Bands.Member);
        });
        Assert.Equal(206, (await Send(one, 4, 1, 2, ("u5", 900))).Int("error_code"));
    }

    /// <summary>Most allies don't play: troops stay with them too, until they are called back.</summary>
    [Fact]
    public async Task TroopsStayWithAnAllyWhoDoesNotPlay()
    {
        var (x, y) = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Alliance, Bands.Member);
            // Picks a member who is no player and has a place on the map, as the troops need
            // somewhere to go.
            var ally = Bands.Members(turn, Alliance).Where(member => !Rulers.IsPlayer(member)).Select(member => Rulers.Find(turn, member)!).First(ruler => ruler.Places.Count > 0);
            return (ally.Places[0].X, ally.Places[0].Y);
        });
        var way = await Arrive(await one.Ask("march.php", ("type", 2), ("xcoord", x), ("ycoord", y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("u5", 300)));
        Assert.Equal(2, March(1).Int("marchStatus"));
        // The guest list of the place holds march numbers, not rulers.
        Assert.Equal([10101], test.Realm.Do(turn => Guests.On(turn, x, y).ToList()));
        await one.Ask("undefend.php", ("cid", 101), ("mid", 10101));
        // They have marched the whole way, so the way home takes just as long; contrast the march
        // that turns halfway.
        test.Clock.Pass(way);
        await one.Ask("updateSeed.php");
        Assert.Equal((1000, 0), (Troops(1, Militia), March(1).Int("marchStatus")));
        Assert.Empty(test.Realm.Do(turn => Guests.On(turn, x, y).ToList()));
    }

    /// <summary>Friends bring goods, and stay as long as they are wanted: they fight for their host, and their losses are their ruler's.</summary>
    [Fact]
    public async Task AlliesHelpAndFallForEachOther()
    {
        Assert.Equal(Constant.ErrorCode.NoMember, (await Send(one, 2, 1, 2, ("u5", 300))).Int("error_code"));
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Alliance, Bands.Member);
            Bands.Join(turn, 2, Alliance, Bands.Member);
            // The host is left without militia and carts, so his guest's troops alone bear the
            // fight below and the losses are plainly theirs.
            new Army(test.Realm.Tables, City(turn, 2)).Add(Militia, -1000);
            new Army(test.Realm.Tables, City(turn, 2)).Add(Cart, -100);
        });
        var gold = Stock(2, 0);
        var way = await Arrive(await Send(one, 1, 1, 2, ("u2", 10), ("gold", 1500)));
        await two.Ask("updateSeed.php");
        Assert.InRange(Stock(2, 0), gold + 1500, gold + 1500 + way);
        // The carts must be home before the next march, which uses the same number 10101.
        test.Clock.Pass(way);
        await one.Ask("updateSeed.php");

        await Arrive(await Send(one, 2, 1, 2, ("u5", 300)));
        var guests = (await two.Ask("updateSeed.php")).At("queue_atkinc", "m10101")!;
        Assert.Equal((2, 201, 1, 300), (guests.Int("marchStatus"), guests.Int("toCityId"), guests.Int("fromPlayerId"), guests.Int("unit5Count")));

        Assert.True(IsRoomFor(1, embassy: 2));
        // An embassy of level 1 has one place. 30,000 is a hundred times the 300 guests and still
        // does not displace them, so the rule of ten below holds only for small parties.
        Assert.False(IsRoomFor(30_000, embassy: 1));        // guards stay
        Leave(30);
        // 30 guests give way to ten times their number: 300 is enough, 299 is not.
        Assert.True(IsRoomFor(300, embassy: 1));            // a handful keeps nobody out
        Assert.False(IsRoomFor(299, embassy: 1));
        // Puts back the 300 that the fight below reckons with; the checks above changed the real
        // march.
        Leave(300);
        void Leave(int guests) => test.Realm.Do(turn => Outgoing.Find(turn, 10101)!.Leave(Militia, guests));
        bool IsRoomFor(int others, int embassy) => test.Realm.Do(turn =>
        {
            var city = City(turn, 2);
            city.Player.Seed.Set(new[] { "8", $"{embassy}", "12", "x" }, "buildings", city.Key, "pos12");
            return Guests.HaveRoom(turn, Land.At(turn, city.Entry.Int("a2"), city.Entry.Int("a3")), new Dictionary<int, long> { [Militia] = others });
        });

        // The third ruler came after the set-up and has none of its army, buildings or knight, so
        // he gets what a march needs here. His knight must be 30101, as `Send` asks for that one.
        var three = await test.Ruler("device-three");
        test.Realm.Do(turn =>
        {
            var city = City(turn, 3);
            new Army(test.Realm.Tables, city).Add(Militia, 200);
            city.Player.Seed.Set(new[] { "12", "9", "9", "x" }, "buildings", city.Key, "pos9");
            city.Player.Seed.Set(Tree.Of(("knightId", 30101), ("knightName", "3"), ("knightStatus", 1)), "knights", city.Key, "knt30101");
        });
        await Arrive(await Send(three, 4, 3, 2, ("u5", 200)));
        var left = March(1).Long("unit5Return");
        Assert.InRange(left, 200, 299);
        // None of the 200 attackers survived, so his march is over at once instead of turning
        // back.
        Assert.Equal((0, 0), (March(3).Int("marchStatus"), Troops(3, Militia)));
        // Half of the fallen are wounded, rounded down, and lie in the hospital of their own
        // ruler: with 251 left, 49 fell and 24 are wounded.
        Assert.Equal((300 - left) / 2, Seed(1).Long("hospital_data", "c101", "unit5"));
        Assert.Equal(left, (await two.Ask("updateSeed.php")).Long("queue_atkinc", "m10101", "unit5Count"));
        Assert.Equal(1, (await Report(one)).Int("side0PlayerId"));

        // `way` now means what remains until they are home, taken from the answer instead of from
        // the march out.
        way = (await one.Ask("undefend.php", ("cid", 101), ("mid", 10101))).Long("returnUnixTime") - test.Realm.Now;
        await two.Ask("updateSeed.php");
        Assert.Null(Seed(2).At("queue_atkinc", "m10101"));
        test.Clock.Pass(way);
        await one.Ask("updateSeed.php");
        // 700 had stayed at home. The wounded are not among the troops, so only the survivors are
        // added.
        Assert.Equal(700 + left, Troops(1, Militia));
    }

    [Fact]
    public async Task WhoComesAndGoesAllDayDoesNotFillHisHostsBox()
    {
        for (var time = 0; time < 8; time++)
        {
            test.Realm.Do(turn =>
            {
                // Ruler 1 leaves at the end of each round and has to join again, or his next march
                // would be refused.
                Bands.Join(turn, 1, Alliance, Bands.Member);
                Bands.Join(turn, 2, Alliance, Bands.Member);
            });
            await Send(one, 2, 1, 2, ("u5", 1));
            Assert.Equal(0, (await one.Ask("allianceLeave.php")).Int("error_code"));
            // Ten minutes bring the soldier home and free his march number for the next round.
            test.Clock.Pass(600);
            await one.Ask("updateSeed.php");
        }
        // Eight visits have ended, but the host keeps only three letters about them.
        Assert.Equal(3, test.Realm.Do(turn => Mail.Box(turn, 2, Mail.Inbox).Children().Count(letter => letter.Value.Text("subject") == "Guests have left you")));
    }

    /// <summary>Whoever leaves his alliance fights neither for it nor against his own troops: all who visit turn back, both ways, and both are told.</summary>
    [Theory]
    [InlineData(1)]     // the guest
    [InlineData(2)]     // the host
    public async Task WhoPartsTakesHisTroopsAlong(int leaves)
    {
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Alliance, Bands.Member);
            Bands.Join(turn, 2, Alliance, Bands.Member);
        });
        await Arrive(await Send(one, 2, 1, 2, ("u5", 300)));
        // This army is still on its way when the alliance breaks, while the first already stands
        // in the host's city: both cases must turn back.
        await Send(two, 2, 2, 1, ("u5", 200));
        Assert.Single((await two.Ask("updateSeed.php")).Children("queue_atkinc"));
        Assert.Equal(0, (await (leaves == 1 ? one : two).Ask("allianceLeave.php")).Int("error_code"));
        Assert.Equal((8, 8), (March(1).Int("marchStatus"), March(2).Int("marchStatus")));
        Assert.Empty(Seed(2).Children("queue_atkinc"));
        foreach (var ruler in new[] { 1, 2 })
            Assert.Equal(["Guests have left you", "Your troops come home"],
                test.Realm.Do(turn => Mail.Box(turn, ruler, Mail.Inbox).Children().Select(letter => letter.Value.Text("subject")).TakeLast(2).Order()));
        // Only the city's own party is left to defend it.
        Assert.Single(test.Realm.Do(turn => Garrison.Of(turn, Land.At(turn, City(turn, 2).Entry.Int("a2"), City(turn, 2).Entry.Int("a3")))));
        // Six hours are more than either way home takes, so no exact time is needed.
        test.Clock.Pass(6 * Hour);
        await one.Ask("updateSeed.php");
        await two.Ask("updateSeed.php");
        Assert.Equal((1000, 1000), (Troops(1, Militia), Troops(2, Militia)));
    }

    /// <summary>Nobody marches home longer than he has marched away, and his client reckons the same.</summary>
    [Fact]
    public async Task WhoTurnsHalfwayIsHomeSooner()
    {
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Alliance, Bands.Member);
            Bands.Join(turn, 2, Alliance, Bands.Member);
        });
        var sent = await Send(one, 2, 1, 2, ("u5", 300));
        var way = sent.Long("eta") - sent.Long("initTS");
        test.Clock.Pass(way / 4);
        Assert.Equal(0, (await one.Ask("allianceLeave.php")).Int("error_code"));
        var told = (await one.Ask("updateSeed.php")).At("updateMarch", "c101", "m10101");
        // With a way of 400 seconds he turns after 100 and is home 100 later, not 400. Two seconds
        // are allowed for rounding.
        Assert.InRange(March(1).Long("returnUnixTime") - test.Realm.Now, way / 4 - 2, way / 4 + 2);
        // The client adds the full way to the time of turning, so it is told a time that makes the
        // sum right: if he turned at 100 and is home at 200, it hears -200.
        Assert.Equal(March(1).Long("returnUnixTime"), told.Long("returningTime") + way);
        test.Clock.Pass(way / 4 + 3);
        await one.Ask("updateSeed.php");
        Assert.Equal(1000, Troops(1, Militia));
    }

    /// <summary>The others march on, and whom they attack is still warned of them.</summary>
    [Fact]
    public async Task ARallyGoesOnWithoutACityThatIsLeft()
    {
        test.Realm.Do(turn =>
        {
            var (player, home) = (turn.Player(1)!, City(turn, 1).Entry);
            Bands.Join(turn, 1, Alliance, Bands.Member);
            var (x, y) = Land.Free(turn, home.Int("a2"), home.Int("a3"), 40)!.Value;
            // The rally starts from a second city, 102, because that is the one to be abandoned
            // later. It needs a knight, a building and troops of its own, as the set-up knows only
            // the first city.
            NewPlayer.Found(turn, player, 2, "Away", x, y);
            player.Seed.Set(Tree.Of(("knightId", 10201), ("knightStatus", 1)), "knights", "city102", "knt10201");
            player.Seed.Set(new[] { "12", "9", "9", "x" }, "buildings", "city102", "pos9");
            new Army(test.Realm.Tables, player.City(102)).Add(Militia, 50);
        });
        var (toX, toY) = test.Realm.Do(turn => (City(turn, 2).Entry.Int("a2"), City(turn, 2).Entry.Int("a3")));
        var sent = await one.Ask("march.php", ("type", 21), ("xcoord", toX), ("ycoord", toY), ("cid", 102), ("mid", 10201), ("kid", 10201), ("rallyTime", 5), ("u5", 50));
        Assert.Equal(0, sent.Int("error_code"));
        test.Realm.Do(turn =>
        {
            var friend = Bands
                .Members(turn, Alliance)
                .Where(member => !Rulers.IsPlayer(member))
                .Select(member => Rulers.Find(turn, member)!)
                .First(ruler => ruler.Places.Count > 0);
            var rally = Rally.Of(turn, Alliance).Single();
            Rallies.Join(turn, friend, rally);
            // The friend's army is made to wait for the end of the rally at once, so his way to
            // the meeting place need not be played.
            rally.Armies(turn)[1].Wait(turn, rally.End);
        });
        // The rally time of 5 is in minutes, so one second after 300 the armies have set out.
        test.Clock.Pass(301);
        Assert.Single((await two.Ask("updateSeed.php")).Children("queue_atkinc"));
        Assert.Equal(0, (await one.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        var seen = Assert.Single(Seed(2).Children("queue_atkinc"));
        // The alarm was listed under the leader's march, 10201. With his city gone it must pass to
        // an army that still marches, or the target would lose its warning.
        Assert.NotEqual("m10201", seen.Key);
        test.Clock.Pass(seen.Value.Long("arrivalTime") - test.Realm.Now + 1);
        await two.Ask("updateSeed.php");
        Assert.Empty(Seed(2).Children("queue_atkinc"));
        Assert.DoesNotContain(test.Realm.Do(turn => Rally.Of(turn, Alliance).ToList()), rally => rally.To == (toX, toY));
    }

    /// <summary>The embassy tells of those only who stay in the city, and of nobody who has gone home.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnEmbassyKnowsItsGuests(bool inCity) => test.Realm.Do(turn =>
    {
        Bands.Join(turn, 2, Alliance);
        var (x, y) = (City(turn, 2).Entry.Int("a2"), City(turn, 2).Entry.Int("a3"));
        // The other case needs a tile held by the same host, so a free plain nearby is taken for
        // his city 201.
        if (!inCity)
        {
            (x, y) = Land.Around(x, y, 20).First(at => Land.At(turn, at.X, at.Y) is { Ruler: 0, Left: 0, Kind: Constant.TileType.PLAIN });
            Land.Take(turn, Land.At(turn, x, y), 2, 201);
        }
        var friend = Bands.Members(turn, Alliance).Where(member => !Rulers.IsPlayer(member)).Select(member => Rulers.Find(turn, member)!).First(ruler => ruler.Places.Count > 0);
        var army = Visitor.Send(turn, friend, Constant.MarchType.REINFORCE, x, y, new Dictionary<int, long> { [Militia] = 100 })!;
        // The army is put in its place by hand, without a march, so nothing but the steps below
        // can change the embassy's list.
        army.Stay();
        Guests.Enter(turn, army.Id, x, y);
        // Burying the dead writes the guest's new numbers into the host's list. That may happen
        // for guests in the city only: a guest on a tile must not appear there through his losses.
        Marches.Bury(turn, new Battle([], [new(army.Party, new Dictionary<int, Fate> { [Militia] = new(100, 60, 0) }, [])], false, []));
        Assert.Equal(inCity ? 1 : 0, Seed(2).Children("queue_atkinc").Count);
        Guests.SendHome(turn, x, y);
        Assert.Empty(Seed(2).Children("queue_atkinc"));
    });

    /// <summary>Nobody can send them home. A player who came to help stays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFriendWhoDoesNotPlayGivesWayToTheNext(bool isPlayer) => test.Realm.Do(turn =>
    {
        foreach (var ruler in new[] { 1, 2 }) Bands.Join(turn, ruler, Alliance);
        var (x, y) = (City(turn, 2).Entry.Int("a2"), City(turn, 2).Entry.Int("a3"));
        var friends = Bands.Members(turn, Alliance).Where(member => !Rulers.IsPlayer(member)).Select(member => Rulers.Find(turn, member)!).Where(ruler => ruler.Places.Count > 0).ToList();
        int Arrive(Ruler friend)
        {
            var army = Visitor.Send(turn, friend, Constant.MarchType.REINFORCE, x, y, new Dictionary<int, long> { [Militia] = 100 })!;
            // Calls the arrival directly, so no time has to pass and everything stays within one
            // turn.
            Marches.Arrive(turn, army.Id);
            return army.Id;
        }
        var first = 10101;
        // The player's army is only a number on the guest list here; that it belongs to a player
        // is what protects it.
        if (isPlayer) Guests.Enter(turn, first, x, y);
        else first = Arrive(friends[0]);
        var second = Arrive(friends[1]);
        // There is one place: the second friend takes it from the first, but turns back himself if
        // a player holds it.
        Assert.Equal([isPlayer ? first : second], Guests.On(turn, x, y));
        Assert.Equal(isPlayer ? Constant.MarchStatus.RETURNING : Constant.MarchStatus.DEFENDING, Visitor.Find(turn, second)!.Status);
        if (!isPlayer) Assert.Equal(Constant.MarchStatus.RETURNING, Visitor.Find(turn, first)!.Status);
    });

    /// <summary>Nobody can ask him to leave, and he would keep the only place for good.</summary>
    [Fact]
    public async Task ASingleSoldierMakesRoomForTen()
    {
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 }) Bands.Join(turn, ruler, Alliance);
        });
        await Arrive(await Send(one, 2, 1, 2, ("u5", 1)));
        var (x, y) = Home(2);
        // The order matters: nine are turned away first, since ten times one soldier is needed,
        // and then ten take his place. Asked the other way round, he would already be gone.
        Assert.Equal((false, true), (Stay(9), Stay(10)));
        Assert.Equal(Constant.MarchStatus.RETURNING, March(1).Int("marchStatus"));
        Assert.Equal((1, 1), (test.Letters("Your troops come home").Count, test.Letters("Guests have left you", 2).Count));

        bool Stay(int count) => test.Realm.Do(turn =>
        {
            var friend = Bands.Members(turn, Alliance).Where(member => !Rulers.IsPlayer(member)).Select(member => Rulers.Find(turn, member)!).First(ruler => ruler.Places.Count > 0);
            var army = Visitor.Send(turn, friend, Constant.MarchType.REINFORCE, x, y, new Dictionary<int, long> { [Militia] = count })!;
            Marches.Arrive(turn, army.Id);
            return Guests.On(turn, x, y).Contains(army.Id);
        });
    }

    /// <summary>What its knights have worn can be worn again, and its heroes live on; friends who stood there go home.</summary>
    [Fact]
    public async Task ACityThatIsLeftKeepsNobody()
    {
        var hero = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Alliance, Bands.Member);
            Bands.Join(turn, 2, Alliance, Bands.Member);
            var (player, home) = (turn.Player(1)!, City(turn, 1).Entry);
            var (x, y) = Land.Free(turn, home.Int("a2"), home.Int("a3"), 40)!.Value;
            NewPlayer.Found(turn, player, 2, "Away", x, y);
            player.Seed.Set(Tree.Of(("knightId", 10201), ("knightStatus", 1)), "knights", "city102", "knt10201");
            new Army(test.Realm.Tables, player.City(102)).Add(Militia, 50);
            var piece = GearStore.Of(turn, player).Give(1_000_001);
            GearStore.Wear(piece, 10201);
            var hero = Heroes.Add(test.Realm.Tables, player, 101);
            // The hero lives in the city that will be given up and marches with its army, so both
            // of his ties have to be undone.
            hero.Move(102, 1);
            var heroes = MarchHeroes.Take(turn.Now, player.City(102), 10201, [hero.Id]);
            Departure.Begin(turn, player.City(102), 2, new(1, 102, x, y, new Dictionary<int, long> { [Militia] = 50 }, 10201, heroes, 10201),
                Land.At(turn, City(turn, 2).Entry.Int("a2"), City(turn, 2).Entry.Int("a3")), [], 60);
            // The departure is begun by hand rather than by a request, so its arrival after 60
            // seconds has to be planned here too.
            turn.Plan(Marches.Event, 10201, turn.Now + 60);
            return hero.Id;
        });
        test.Clock.Pass(61);
        Assert.Single((await two.Ask("updateSeed.php")).Children("queue_atkinc"));
        Assert.Equal(0, (await one.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        Assert.Empty(Seed(2).Children("queue_atkinc"));
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            Assert.Empty(Guests.On(turn, City(turn, 2).Entry.Int("a2"), City(turn, 2).Entry.Int("a3")));
            Assert.Empty(GearStore.Of(turn, player).WornBy(10201));
            // He is on no march and in no city, but he can still be found.
            Assert.Equal((0L, 0), (Heroes.Find(test.Realm.Tables, player, hero)!.March, player.Own.Int("heroes", $"{hero}", "city")));
        });
    }

    /// <summary>An attack on a tile concerns him only who holds it: he gives it up, or somebody else takes it first.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public async Task AnAlarmEndsWithTheHoldOnTheTile(int next)
    {
        // The third ruler has to exist before the tile can be given to him.
        if (next > 0) await test.Ruler("device-three");
        var tile = test.Realm.Do(turn =>
        {
            var home = City(turn, 2).Entry;
            var spot = Land.Around(home.Int("a2"), home.Int("a3"), 20).Select(at => Land.At(turn, at.X, at.Y))
                .First(at => at is { Ruler: 0, Left: 0, Kind: Constant.TileType.PLAIN });
            Land.Take(turn, spot, 2, 201);
            // The tile is read again because `spot` was read before it was taken and still shows
            // nobody as its ruler.
            return Land.At(turn, spot.X, spot.Y);
        });
        var sent = await one.Ask("march.php", ("type", 4), ("xcoord", tile.X), ("ycoord", tile.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("u5", 500));
        Assert.Equal(0, sent.Int("error_code"));
        Assert.Single((await two.Ask("updateSeed.php")).Children("queue_atkinc"));
        if (next == 0) Assert.Equal(0, (await two.Ask("abandonWilderness.php", ("tid", Terrain.Number(tile.X, tile.Y)), ("cid", 201))).Int("error_code"));
        else test.Realm.Do(turn => Land.Take(turn, tile, next, next * 100 + 1));
        Assert.Empty(Seed(2).Children("queue_atkinc"));
    }

    /// <summary>Friends who stood there go home, and his watchtower forgets those who will find nobody.</summary>
    [Fact]
    public async Task ACityThatMovesLeavesFriendsAndEnemiesBehind()
    {
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Alliance, Bands.Member);
            Bands.Join(turn, 2, Alliance, Bands.Member);
            turn.Player(2)!.GiveItem(912, 1);
        });
        await Arrive(await Send(one, 2, 1, 2, ("u5", 300)));
        // A raid that is due now adds an enemy to the friend already there, which makes the two
        // entries counted next.
        test.Realm.Do(turn => turn.Plan("raid", 2, turn.Now));
        Assert.Equal(2, (await two.Ask("updateSeed.php")).Children("queue_atkinc").Count);
        var (x, y) = test.Realm.Do(turn => Land.Around(440, 440, 30).First(at => Land.IsOpen(turn, at.X, at.Y) && !Land.IsFree(turn, at.X, at.Y)));        // beside somebody's city
        // Ruler 1 cannot move while his army stands with his friend, whereas ruler 2 can: the
        // troops in his city are guests and his own are at home.
        Assert.Equal(Constant.ErrorCode.ArmiesAreOut, (await one.Ask("relocate.php", ("iid", 912), ("cid", 101), ("xcoord", x), ("ycoord", y))).Int("error_code"));
        Assert.Equal(0, (await two.Ask("relocate.php", ("iid", 912), ("cid", 201), ("xcoord", x), ("ycoord", y))).Int("error_code"));
        Assert.Equal(8, March(1).Int("marchStatus"));
        Assert.Empty(Seed(2).Children("queue_atkinc"));
        test.Clock.Pass(6 * Hour);
        await one.Ask("updateSeed.php");
        Assert.Equal(1000, Troops(1, Militia));
        // His own troops moved with the city and the raiders found nobody, so he has lost none.
        Assert.Equal(1000, Troops(2, Militia));
    }

    /// <summary>Whoever takes a city takes one of its finds for the museum along, unless they lie in a strongbox.</summary>
    [Theory]
    [InlineData(0, 924)]
    [InlineData(1, 924)]
    [InlineData(1, 3102)]
    public async Task AFindIsStolenUnlessAStrongboxKeepsIt(int boxes, int strongbox)
    {
        const int find = 20413;
        test.Realm.Do(turn =>
        {
            new Army(test.Realm.Tables, City(turn, 2)).Add(Militia, -700);
            turn.Player(2)!.GiveItem(find, 2);
            turn.Player(2)!.GiveItem(strongbox, boxes);
        });
        await Arrive(await Send(one, 4, 1, 2, ("u5", 900), ("u2", 10)));
        var (told, report) = (await two.Ask("updateSeed.php"), await Report(two));
        // Without a box the thief gets one of the two finds and each has one (1, 1); with a box he
        // gets none and both stay (0, 2). The client must be told the same count as is stored.
        Assert.Equal((1 - boxes, 1 + boxes, 1 + boxes), (Seed(1).Long("items", $"i{find}"), Seed(2).Long("items", $"i{find}"), told.Long("owned", "counts", $"i{find}")));
        Assert.Equal((boxes == 0 ? find : 0, boxes == 1), (report.Int("boxContent", "loot", "a9", "a0"), report.Int("boxContent", "stealFail") > 0));
        Assert.Equal(0, (await Report(one)).Int("boxContent", "stealFail"));        // the thief hears nothing of it
    }

    /// <summary>A neighbour who does not play has fewer troops and goods for a day; he comes himself when his time has come.</summary>
    [Fact]
    public async Task NeighboursSufferAndRaid()
    {
        // Takes the weakest unprotected neighbour who has a place, so that 1,000 militia are sure
        // to win and to bring something home.
        var (ruler, target) = test.Realm.Do(turn => Travellers.Blocks(400, 400, 30).Select(block => Rulers.Find(turn, Rulers.FirstOther + block))
            .Where(ruler => ruler is { Places.Count: > 0 } && !Rulers.IsProtected(turn, ruler.Id))
            .Select(ruler => (ruler!, Land.At(turn, ruler!.Places[0].X, ruler.Places[0].Y)))
            .MinBy(pair => pair.Item1!.Might));
        var before = test.Realm.Do(turn => (Neighbours.Troops(turn, ruler).Values.Sum(), Neighbours.Goods(turn, ruler)[1]));
        await Arrive(await one.Ask("march.php", ("type", 4), ("xcoord", target.X), ("ycoord", target.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("u5", 1000)));
        var after = test.Realm.Do(turn => (Neighbours.Troops(turn, ruler).Values.Sum(), Neighbours.Goods(turn, ruler)[1]));
        // What he has lost is exactly what the march carries, and no troops are left to him.
        Assert.Equal((0L, before.Item2 - March(1).Long("resource1")), after);
        Assert.True(March(1).Long("resource1") > 0);
        test.Clock.Pass(86400);
        // A day later he has recovered and is at least as strong as before.
        Assert.True(test.Realm.Do(turn => Neighbours.Troops(turn, ruler).Values.Sum()) >= before.Item1);

        test.Realm.Do(turn => turn.Plan("raid", 2, turn.Now));
        var coming = (await two.Ask("updateSeed.php")).Children("queue_atkinc").Single().Value;
        Assert.Equal((4, 201), (coming.Int("marchType"), coming.Int("toCityId")));
        test.Clock.Pass(coming.Long("arrivalTime") - test.Realm.Now);
        Assert.Empty((await two.Ask("updateSeed.php")).Children("queue_atkinc"));
        var report = await Report(two);
        // This time the player is side 0, the defender, and a winner of 0 means that he held his
        // city.
        Assert.Equal((2, coming.Int("pid"), 0), (report.Int("side0PlayerId"), report.Int("side1PlayerId"), report.Int("boxContent", "winner")));
        // The survivors in the report (a1) must be the troops that the city really has left.
        Assert.Equal(report.Long("boxContent", "fght", "s0", "u5", "a1"), Troops(2, Militia));
    }
}
