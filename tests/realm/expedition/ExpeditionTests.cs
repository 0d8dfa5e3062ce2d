/*
 * Drives whole expeditions through the realm's endpoints and compares the replies with the stored
 * player. Begin asks for the state and chooses the leader. Step then reads the state again, picks
 * a reachable cell, has it turned over and answers what lies there, so the tests can walk floor by
 * floor. Where a walk would take too long, they write straight into the stored "mist" tree, mostly
 * under "run", and go on from there. xUnit makes a new instance, and so a new realm and ruler, for
 * each test and each row of a theory.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Expeditions, from the free ticket to the settlement, as a client plays them.</summary>
public sealed class ExpeditionTests : IAsyncLifetime
{
    private const int Militia = 5, Leader = 301, Round = 6 * Hour;

    /// <summary>
    /// The kinds of troops that Begin puts into the city and that Fight sends. A test that lets
    /// Step fight must have called Begin with enough of them.
    /// </summary>
    private static readonly int[] Best = [25, 27, 28];

    private readonly TestRealm test = new();
    private TestClient ruler = null!;

    public async Task InitializeAsync() => ruler = await test.Ruler();

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// One endpoint serves the whole road, and the type says what is asked: 1 tells the state, 2
    /// sends a march, 3 brings its result, 5 chooses a point and 6 tells what the entrance shows.
    /// </summary>
    private Task<HashObject> Tower(int type, params (string, object)[] fields) => ruler.Ask("pveTowerMarch.php", [("type", type), .. fields]);
    private async Task<HashObject> Told() => (await Tower(1))["result"]!;
    private static bool Ok(HashObject reply) => _Global.GetBoolean(reply["ok"]);

    /// <summary>
    /// With zero troops the city keeps the army it has. The state is asked for before the leader is
    /// chosen, and that earlier answer is what the caller gets.
    /// </summary>
    private async Task<HashObject> Begin(long troops = 0)
    {
        foreach (var kind in troops > 0 ? Best : []) test.Player.Seed.Set(troops, "units", "city101", $"unt{kind}");
        var told = await Told();
        Assert.True(Ok(await ruler.Ask("checkLeader.php", ("leaderId", Leader), ("type", 0))));
        return told;
    }

    /// <summary>Takes the leftmost way and passes what waits there.</summary>
    private async Task<int> Step(Action? whileFighting = null)
    {
        var told = await Told();
        // The last point of the route is where the expedition stands. On an empty route it is the
        // default slot, from which the first floor has to be reachable.
        var (from, map) = (told.Children("towerRoute").Select(point => MistSlot.Of(point.Value.Int("pointId"))).LastOrDefault(), told.Int("towerMapId"));
        // The cells are searched in the order of the reply, so the first reachable one is taken.
        var cell = told.Children("mapDetails").First(cell => MistRules.Reachable(from, true, MistSlot.Of(cell.Value.Int("a0")))).Value;
        var point = cell.Int("a0");
        Assert.Equal(map, MistSlot.MapOf(point));
        Assert.True(Ok(await Tower(5, ("lid", point))));
        await ruler.Ask("getExpeditionRandPoint.php", ("lid", point), ("floor", 1), ("mapType", 5), ("mapId", map));
        // Asked again because turning the point over can change its kind. Only the kind in this
        // second answer decides how the cell is passed, and 5 must not be left standing there.
        told = await Told();
        Assert.Equal(point, told.Int("checkedPoint"));
        var kind = told.Children("mapDetails").First(cell => cell.Value.Int("a0") == point).Value.Int("a4");
        Assert.NotEqual(5, kind);
        // A merchant is left without buying and a camp heals. A chest gives its first find, and
        // the other kinds are fought.
        var reply = kind switch
        {
            3 => await ruler.Ask("merChant.php", ("type", 4), ("pointId", point)),
            4 => await ruler.Ask("recoveryTroops.php", ("type", 1), ("pointId", point)),
            6 => await Chest(),
            _ => await Fight()
        };
        Assert.True(Ok(reply));
        return kind;

        async Task<HashObject> Chest()
        {
            var found = (await ruler.Ask("getExpeditionChest.php", ("mapId", map), ("lid", point))).Text("result", "data", "0");
            return await ruler.Ask("receiveReward.php", ("rewardtype", 1), ("pointId", point), ("rewardId", found));
        }

        async Task<HashObject> Fight()
        {
            // Sends 1666 of each of the three kinds, 4998 in all. The text becomes the inside of a
            // JSON object such as {"25":1666,"27":1666,"28":1666}.
            var (floor, troops) = (MistSlot.Of(point).Floor, string.Join(',', Best.Select(kind => $"\"{kind}\":1666")));
            var march = (await Tower(2, ("cid", 101), ("hid", Leader), ("lid", point), ("floor", floor), ("mapType", kind), ("units", "{" + troops + "}"))).Int(
                "result", "data", "marchId");
            // Runs while the march is out and its result hasn't been asked for. The state asked
            // for next must still name the same march, even if the realm was restarted here.
            whileFighting?.Invoke();
            Assert.Equal(march, (await Told()).Int("march"));
            var result = (await Tower(3, ("cid", 101), ("mid", march), ("lid", point)))["result"];
            Assert.Equal(1, result.Int("win"));
            // A result can be fetched once. A second request for the same march must be refused,
            // or a victory would pay twice.
            Assert.False(Ok(await Tower(3, ("cid", 101), ("mid", march), ("lid", point))));
            // After the last guard no find is chosen, so there is nothing to receive and the step
            // answers for itself. After other fights the finds on offer stand with the last point
            // of the route.
            if (kind == 7) return Tree.Of(("ok", true));
            var find = (await Told()).Children("towerRoute").Last().Value.Text("rewardList", "1");
            return await ruler.Ask("receiveReward.php", ("rewardtype", 1), ("pointId", point), ("rewardId", find));
        }
    }

    /// <summary>Whatever a client claims, the road is as it is.</summary>
    [Theory]
    [InlineData("pveTowerMarch.php", "type=5 lid=1{0:00}1503")]
    [InlineData("pveTowerMarch.php", "type=2 cid=101 hid=301 lid=1{0:00}0101 floor=1 mapType=1 units={{\"5\":500}}")]
    [InlineData("receiveReward.php", "rewardtype=1 pointId=1{0:00}0101 rewardId=10013")]
    [InlineData("getExpeditionChest.php", "mapId=1 lid=1{0:00}0101")]
    [InlineData("recoveryTroops.php", "type=1 pointId=1{0:00}0101")]
    [InlineData("merChant.php", "type=1 pointId=1{0:00}0101")]
    [InlineData("expeditonImproveBuff.php", "bbid=10103 tbid=[10011] mid=1")]
    [InlineData("checkLeader.php", "leaderId=302 type=0")]
    [InlineData("checkLeader.php", "leaderId=302 type=1")]
    [InlineData("useExpeditionItem.php", "type=2 pointId=0")]
    public async Task NothingComesFromWhereNobodyStands(string endpoint, string form)
    {
        var map = (await Begin()).Int("towerMapId");
        // Format puts the number of the map into the point, in two digits: on map 3, 1{0:00}1503
        // becomes 1031503. The double braces around the units come out as single ones. Each field
        // is split at its first equals sign only.
        var fields = string
            .Format(System.Globalization.CultureInfo.InvariantCulture, form, map)
            .Split(' ')
            .Select(field => field.Split('=', 2))
            .Select(field => (field[0], (object)field[1]))
            .ToArray();
        // The whole stored tree is compared as text, so a refused request that still changes
        // something in it fails the test, too.
        var before = test.Player.Own["mist"]!.ToString();
        Assert.False(Ok(await ruler.Ask(endpoint, fields)));
        Assert.Equal(before, test.Player.Own["mist"]!.ToString());
    }

    [Fact]
    public async Task ARoundEndsWithALetterToWhoeverCameHomeInIt()
    {
        await Begin();
        // Writes the coins into the run instead of fighting for them. The settlement turns them
        // into the score on the board, 1200.
        test.Player.Own.Set(1200, "mist", "run", "earned");
        await ruler.Ask("settlement.php");
        var told = (await ruler.Ask("getExpeditionLeaderboard.php"))["result"]!;
        Assert.Equal((75, 1200), (told.Children("currentWeekLeaderboard").Count, told.Int("currentWeekUserLeaderboard", "score")));
        // The letter comes only when the round is over, and there is exactly one, with one
        // feather.
        test.Clock.Pass(Round);
        Assert.Equal(1, Assert.Single(test.Letters("The mist gives back")).Int("itemRewards", $"{MistRules.Feather}"));
    }

    [Fact]
    public async Task AStrongArmyComesHomeWithTheDragonsHoard()
    {
        await Begin(troops: 200_000);
        // Four each of two finds are laid into the run before the first step, so that the army is
        // strong enough for all floors.
        test.Player.Own.Set(4, "mist", "run", "finds", "10013");
        test.Player.Own.Set(4, "mist", "run", "finds", "10023");
        var kinds = new List<int>();
        // One step a floor. The restart is handed to the second step, and Step passes it on to
        // Fight, so it falls between sending a march and fetching its result. The client is made
        // anew from the old one, since the realm it spoke to is gone.
        for (var floor = 1; floor <= MistSlot.Floors; floor++)
            kinds.Add(await Step(floor != 2 ? null : () =>
            {
                test.Restart();                                                   // between the march and its result
                ruler = new(ruler, test.Realm.SubDomain);
            }));
        Assert.Equal(7, kinds[^1]);
        // Each battle on the way was won, so the season must count as many victories as there were
        // battles among the kinds.
        Assert.Equal(kinds.Count(MistRules.IsBattle), test.Season(Deed.Victory));
        var told = await Told();
        // Read before the settlement, which ends the run. Afterwards the same numbers must be in
        // its reply and among the player's items.
        var (coins, hoard) = (told.Long("currentExpeditionResidueCoin"), told.Children("bossChest").ToDictionary(item => item.Key, item => item.Value.Long()));
        Assert.True(coins > 400 && hoard[$"{MistRules.Mark}"] == 1);
        Assert.Equal(coins, (await ruler.Ask("settlement.php")).Long("result", "data", "currentExpeditionResidueCoin"));
        Assert.Equal(coins, test.Player.Items(MistRules.Coin));
        Assert.All(hoard, item => Assert.Equal(item.Value, test.Player.Items(int.Parse(item.Key))));
        Assert.Equal("", (await Told()).Text("mapDetails"));                       // the free ticket is spent
        Assert.Equal((1, 0, 1), ((await Tower(6)).Int("result", "rewardCount"), (await Tower(6)).Int("result", "isFree"), (await Tower(6)).Int("result", "FrequencyCount")));
        test.Clock.Pass(Round);
        Assert.Equal(1, (await Tower(6)).Int("result", "isFree"));
        // copies went
        Assert.Contains((await ruler.Ask("getSeed.php"))["seed"]!.Children("units", "city101"), kind => kind.Key == $"unt{Best[0]}" && kind.Value.Long() == 200_000);
    }

    [Fact]
    public async Task AYoungRulerGoesWithAThousandMilitiamenAndAFeatherBringsHalfOfTheFallenBack()
    {
        var told = await Begin();
        Assert.True(told.Long("survivedPlayerUnits", $"{Militia}") >= 1000);
        // Lets the whole army fall without a fight. The feather then brings back half of the
        // thousand militiamen, 500, and two of the three feathers are left.
        foreach (var (kind, _) in test.Player.Own.Children("mist", "run", "troops")) test.Player.Own.Set(0, "mist", "run", "troops", kind);
        test.Player.GiveItem(MistRules.Feather, 3);
        Assert.True(Ok(await ruler.Ask("useExpeditionItem.php", ("type", 2), ("pointId", 0))));
        told = await Told();
        Assert.Equal((500, 1, 2), (told.Long("survivedPlayerUnits", $"{Militia}"), told.Int("resurrectionCount"), (int)test.Player.Items(MistRules.Feather)));
    }

    /// <summary>One expedition a round is free. Nobody loses it because his army was on the road, or stood before the castle, when he set out.</summary>
    [Fact]
    public async Task WhoIsNotInTheRanksIsCopiedToo()
    {
        test.Player.Seed.Set(100, "units", "city101", $"unt{Best[1]}");
        await ruler.Ask("deployCityDefense.php", ("cid", 101), ($"u{Best[1]}", 60));
        // Puts 700 on a march that is still on its way out, without taking them from the city.
        // With the 60 of the other kind that were sent before the castle, this leaves only 40 of
        // 100 in the ranks. The expedition must copy 700 and 100 all the same.
        test.Realm.Do(turn => Outgoing.Begin(turn.Player(1)!.City(101), 10101, Tree.Of(
            ("marchId", 10101), ("marchType", Constant.MarchType.PVP), ("marchStatus", Constant.MarchStatus.OUTBOUND), ($"unit{Best[0]}Return", 700))));
        var told = await Begin();
        Assert.Equal((700, 100), (told.Long("survivedPlayerUnits", $"{Best[0]}"), told.Long("survivedPlayerUnits", $"{Best[1]}")));
    }

    [Fact]
    public async Task AHornBeginsWhatNoTicketDoesAndOnlyBoughtGemsPayForIt()
    {
        await Begin();
        await ruler.Ask("settlement.php");
        // The free ticket is spent and he has no horn yet, so there is nothing to begin with.
        Assert.False(Ok(await ruler.Ask("useExpeditionItem.php", ("type", 1))));
        var price = (await Tower(6)).Int("result", "ticketCost");
        // The gems include the shadow gems, which can't pay for a horn. With 60 shadow gems, price
        // + 50 - 60 leaves 10 too few; with 50, exactly the price is left, and after buying both
        // counts stand at 50.
        test.Player.Seed.Set(price + 50, "player", "gems");
        test.Player.Seed.Set(60, "player", "shadowGems");
        Assert.False(Ok(await ruler.Ask("buyItemBatch.php", ("type", 2), ("iid", MistRules.Horn), ("buyitemamount", 1), ("pointId", 0))));
        test.Player.Seed.Set(50, "player", "shadowGems");
        var reply = await ruler.Ask("buyItemBatch.php", ("type", 2), ("iid", MistRules.Horn), ("buyitemamount", 1), ("pointId", 0));
        Assert.Equal((50, 50, 1), (reply.Int("gemsData", "gems"), reply.Int("gemsData", "shadowgems"), reply.Int("amount")));
        Assert.True(_Global.GetBoolean((await ruler.Ask("useExpeditionItem.php", ("type", 1)))["result"]));
        Assert.Equal((0, 1), ((int)test.Player.Items(MistRules.Horn), (await Tower(6)).Int("result", "isContinue")));

        await ruler.Ask("settlement.php");
        test.Player.GiveItem(MistRules.Horn, 1);
        test.Clock.Pass(Round);                 // the page was opened before
        // A new round has brought a free ticket, so the request for a horn uses the ticket
        // instead. The horn is still there, and the ticket is gone.
        Assert.True(_Global.GetBoolean((await ruler.Ask("useExpeditionItem.php", ("type", 1)))["result"]));
        Assert.Equal((1, 0), ((int)test.Player.Items(MistRules.Horn), (await Tower(6)).Int("result", "isFree")));
    }

    /// <summary>Coins and marks of the mist: what is asked for is taken, for what is open, and no more than a round gives.</summary>
    [Theory]
    [InlineData("eventId=9001 claimCount=3", true, 910, 1)]
    [InlineData("eventId=9001 claimCount=6", false, 1000, 1)]                     // five in a round
    [InlineData("eventId=9003 claimCount=2", false, 1000, 1)]                     // one at a time
    [InlineData("eventId=9002 claimCount=1", false, 1000, 1)]                     // coins or a mark?
    [InlineData("eventId=9002 crestId=4710 claimCount=1", true, 1000, 0)]
    [InlineData("eventId=9002 crestId=5 claimCount=1", false, 1000, 1)]
    [InlineData("eventId=9004 claimCount=1", false, 1000, 1)]                     // no dragon was beaten
    public async Task TheExchangeTakesWhatItAsksFor(string form, bool isGiven, long coins, long marks)
    {
        // Three claims on offer 9001 cost 30 coins each, so 1000 become 910. A refused row expects
        // both balances untouched, which shows that nothing is taken before the whole request has
        // been checked.
        test.Player.GiveItem(MistRules.Coin, 1000);
        test.Player.GiveItem(MistRules.Mark, 1);
        var reply = await ruler.Ask("claimExpeditionEventReward.php", [.. form.Split(' ').Select(field => field.Split('=')).Select(field => (field[0], (object)field[1]))]);
        Assert.Equal((isGiven, coins, marks), (Ok(reply), test.Player.Items(MistRules.Coin), test.Player.Items(MistRules.Mark)));
        // The form names the offer by its id, so the one whose id occurs in it is looked up again.
        // It must count what was given, or nothing after a refusal.
        var told = (await ruler.Ask("getExpeditionEvents.php")).Children("data", "events").First(offer => form.Contains(offer.Value.Text("eventId"))).Value;
        Assert.Equal(isGiven ? reply.Int("claimCount") : 0, told.Int("rewardCount"));
    }

    [Fact]
    public async Task AMerchantTakesCoinsForFindsAndForksImproveThem()
    {
        await Begin();
        var (run, map) = (test.Player.Own.At("mist", "run")!, (await Told()).Int("towerMapId"));
        var point = new MistSlot(1, 3).PointId(map);
        // Places the run on a merchant by hand: the point where it stands, the kind 3 turned up
        // there, and 1000 coins to spend.
        run.Set(point, "point");
        run.Set(3, "turned", $"{point}");
        run.Set(1000, "earned");
        var offers = (await ruler.Ask("merChant.php", ("type", 1), ("pointId", point)))["result"];
        Assert.Equal((6, 4), (offers.Children("coin").Count, offers.Children("gems").Count));
        var (find, price) = (offers.Int("coin", "a0", "buff"), offers.Int("coin", "a0", "price"));
        var bought = (await ruler.Ask("merChant.php", ("type", 2), ("pointId", point), ("buffId", find)))["result"];
        Assert.Contains($"\"{find}\":1", bought.Text("data", "playerBuffs"));
        Assert.Equal((1000 - price, 1), (bought.Int("data", "currentExpeditionResidueCoin"), bought.Int("data", "buffInfo", "purchased")));
        // An offer is sold once, so buying the same find again is refused although coins may be
        // left.
        Assert.False(Ok(await ruler.Ask("merChant.php", ("type", 2), ("pointId", point), ("buffId", find))));

        test.Player.Own.At("mist", "run")!["finds"] = Tree.Of(("10011", 2), ("10023", 1), ("10102", 1));           // the fork can be used twice
        // Both requests are refused and must leave the finds as they are: the first names a find
        // that this fork doesn't improve, the second three pieces where only two are held.
        Assert.False(Ok(await ruler.Ask("expeditonImproveBuff.php", ("bbid", 10102), ("tbid", "[10023]"), ("mid", map))));
        Assert.False(Ok(await ruler.Ask("expeditonImproveBuff.php", ("bbid", 10102), ("tbid", "[10011,10011,10011]"), ("mid", map))));
        // Both pieces of 10011 become 10012. The text is compared as it stands, so the order
        // counts: the used up entry is gone and the new one comes last.
        Assert.Equal("""{"10023":1,"10102":1,"10012":2}""",
            (await ruler.Ask("expeditonImproveBuff.php", ("bbid", 10102), ("tbid", "[10011,10011]"), ("mid", map))).Text("result", "data", "buffs"));
        // The fork is still listed among the finds, but the two pieces have used it up.
        Assert.False(Ok(await ruler.Ask("expeditonImproveBuff.php", ("bbid", 10102), ("tbid", "[10012]"), ("mid", map))));
    }
}
