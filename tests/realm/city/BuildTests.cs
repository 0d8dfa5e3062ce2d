/*
 * Sends building requests to a realm as a client would, and checks the replies and the seed for
 * times, costs, refunds, refusals and levels. A test usually logs in a ruler, gives an order
 * through Build or Gems, moves the clock on, and reads the state again through Seed. The shared
 * realm has round values, so the expected figures can be worked out by hand; two tests hide it
 * behind a realm of their own with the same name. Stocks travel as units times 3600 and are
 * divided again before they are compared.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class BuildTests : IDisposable
{
    private const int Farm = 1, Castle = 0, Barracks = 11, House = 5;
    private readonly TestRealm test = TestRealm.OfRoundValues();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task AFarmIsBuiltInItsTimeAndFeedsTheCity()
    {
        var ruler = await test.Ruler();
        var before = await Seed(ruler);
        var reply = await Build(ruler, 100, Farm, 1);
        Assert.Equal(30, reply.Int("timeNeeded"));
        // The farm takes 100 of resource 2, which leaves 9900 of the 10000 at the start.
        Assert.Equal(10000 - 100, reply.Long("updateSeed", "city", "101", "production", "resource2x3600") / 3600);

        var seed = await Seed(ruler);
        // The slot is taken as soon as the work begins: it already holds the type, but still level
        // 0.
        Assert.Equal((1, 0), (seed.Int("buildings", "city101", "pos100", "a0"), seed.Int("buildings", "city101", "pos100", "a1")));
        Assert.Equal((1, 30), (seed.Int("queue_con", "city101", "a0", "a1"), seed.Int("queue_con", "city101", "a0", "a5")));

        // Exactly the 30 seconds of the reply, so the job has to end at its very second and not
        // one later.
        test.Clock.Pass(30);
        seed = await Seed(ruler);
        Assert.Equal(1, seed.Int("buildings", "city101", "pos100", "a1"));
        Assert.False(seed.At("queue_con", "city101")!.HasChildren);
        // The 2000 in a2 is a plain hourly rate and needs no division, unlike a1 and a0 beside it.
        Assert.Equal((2000, 110000, 10), (
            seed.Int("resources", "city101", "rec1", "a2"), (int)(seed.Long("resources", "city101", "rec1", "a1") / 3600), seed.Int("citystats", "city101", "pop", "a3")));
        Assert.Equal(before.Int("xp", "xp") + 5, seed.Int("xp", "xp"));

        var food = seed.Long("resources", "city101", "rec1", "a0") / 3600;
        test.Clock.Pass(3600);
        // An hour brings 2000, or about 0.56 a second, so the upper bound leaves room for some
        // five seconds more.
        Assert.InRange((await Seed(ruler)).Long("resources", "city101", "rec1", "a0") / 3600, food + 1999, food + 2003);
    }

    [Fact]
    public async Task AllIsFoundAgainAfterARestartAlsoWhatEndedMeanwhile()
    {
        var ruler = await test.Ruler();
        await Build(ruler, 100, Farm, 1);
        // The clock moves within the restart, so the farm's 30 seconds run out while the realm is
        // down, and the job must be settled afterwards.
        test.Restart(() => test.Clock.Pass(3600));
        ruler = await test.Ruler();
        var seed = await Seed(ruler);
        Assert.Equal(1, seed.Int("buildings", "city101", "pos100", "a1"));
        // Half a minute with 1000 an hour, the rest with 2000.
        Assert.InRange(seed.Long("resources", "city101", "rec1", "a0") / 3600, 9950 + 1985, 9950 + 1999);
    }

    /// <summary>What a request may be refused for; nothing is taken then.</summary>
    [Theory]
    [InlineData("taken slot", 0, Farm, 1)]
    [InlineData("farm inside the walls", 10, Farm, 1)]
    [InlineData("barracks in the fields", 100, Barracks, 1)]
    [InlineData("a field that the castle does not open", 102, Farm, 1)]
    [InlineData("a second one of a kind", 10, Barracks, 1)]
    [InlineData("a level too many", 100, Farm, 2)]
    [InlineData("no such building", 10, 21, 1)]
    [InlineData("too dear", 10, 7, 1)]
    [InlineData("an endless level", 100, Farm, int.MaxValue)]
    public async Task WhatDoesNotFitIsRefusedWithoutAnyChange(string why, int slot, int type, int level)
    {
        var ruler = await test.Ruler();
        var before = ReplyText.Of((await Seed(ruler))["items"]!);
        // Each row breaks one rule. The level int.MaxValue would show a reckoning that overflows
        // into a level or a price that seems acceptable.
        Assert.NotEqual(0, (await Build(ruler, slot, type, level)).Int("error_code"));
        var seed = await Seed(ruler);
        // The items are compared as one text, so a change in any of them is noticed; the row's
        // reason becomes the message of a failure.
        Assert.True(before == ReplyText.Of(seed["items"]!) && !seed.At("queue_con", "city101")!.HasChildren, why);
        Assert.Equal(10000, seed.Long("resources", "city101", "rec2", "a0") / 3600);
    }

    [Fact]
    public async Task AnUpgradeNeedsTheCastleAndItemsAndOnlyHalfComesBack()
    {
        var ruler = await test.Ruler();
        var farm = (await Build(ruler, 100, Farm, 1)).Text("buildingId");
        // One second more than the farm needs, so the builders are free and the next refusal
        // cannot come from a busy queue.
        test.Clock.Pass(31);
        var refused = await Build(ruler, 100, Farm, 2, farm);
        // Refused while the castle stands at level 1; the same order passes at the end of this
        // test, when the castle has reached level 2.
        Assert.Equal((Refusal.Missing, "1-0-2"), (refused.Int("error_code"), refused.Text("feedback")));

        await Build(ruler, 0, Castle, 2, "1011");
        Assert.Equal(Refusal.NotNow, (await Build(ruler, 10, House, 1)).Int("error_code"));   // the builders are busy
        var news = await ruler.Ask("cancelConstruction.php", ("requestType", "CANCEL_CONSTRUCTION"), ("cityId", 101), ("buildingPosition", 0), ("buildingId", "1011"));
        // The castle costs 1001 food, and half of that, rounded down, is 500: 9950 - 1001 + 500 =
        // 9449. The 12 above it leave room for the food grown in the 31 seconds.
        Assert.InRange(news.Long("updateSeed", "city", "101", "production", "resource1x3600") / 3600, 9950 - 1001 + 500, 9950 - 1001 + 500 + 12);
        Assert.Equal(1, (await Seed(ruler)).Int("buildings", "city101", "pos0", "a1"));

        await Build(ruler, 0, Castle, 2, "1011");
        test.Clock.Pass(58);   // the client's clock may run up to two seconds ahead
        // The castle's 60 seconds are not quite over, yet this order must already find it at level
        // 2.
        Assert.Equal(120, (await Build(ruler, 100, Farm, 2, farm)).Int("timeNeeded"));
        Assert.Equal(3, (await Seed(ruler)).Int("items", "i1"));
    }

    /// <summary>Its builders have worked for nothing, so what the work took comes back; and it is an upgrade like any other.</summary>
    [Fact]
    public async Task APlanOnABuildingThatIsBeingRaisedGivesItsCostsBack()
    {
        var ruler = await test.Ruler();
        var built = 0;
        // Adds up the levels of the reported Build deeds. One report of level 2 gives 2; if the
        // interrupted job were reported as well, the sum would be 4.
        test.Realm.Endpoints.AddDeed((_, _, deed, _, level, _) => built += deed == Deed.Build ? level : 0);
        test.Player.GiveItem(PlanItems.OfCastle, 1);
        // Read before the castle is ordered, so equal figures at the end mean that everything came
        // back, and not half as after a cancellation.
        var before = await Seed(ruler);
        await Build(ruler, 0, Castle, 2, "1011");
        Assert.Equal(2, (await ruler.Ask("upgradeBuilding.php", ("cityId", 101), ("itemId", PlanItems.OfCastle))).Int("info", "buildingLevel"));
        var after = await Seed(ruler);
        Assert.Equal((before.Int("items", "i1"), before.Long("resources", "city101", "rec1", "a0"), false, 2),
            (after.Int("items", "i1"), after.Long("resources", "city101", "rec1", "a0"), after.At("queue_con", "city101")!.HasChildren, built));
    }

    /// <summary>With too few people for its fields a city grows nothing at all.</summary>
    [Theory]
    [InlineData("upgradeBuilding.php", PlanItems.OfFields, 19, false)]
    [InlineData("upgradeBuilding.php", PlanItems.OfFields, 20, true)]
    [InlineData("useItem.php", 48211, 59, false)]
    [InlineData("useItem.php", 48211, 60, true)]
    public async Task FieldsRiseOnlyWhenPeopleCanWorkThere(string endpoint, int item, int idle, bool isRaised)
    {
        // Hides the field of the same name: these rows need a realm that is not made of round
        // values.
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Realm.Do(turn =>
        {
            var city = turn.Player(1)!.City(101);
            // Fills fields 100 to 102 with farms of level 1; adding the slot number gives each its
            // own id, 9100 to 9102.
            foreach (var slot in Enumerable.Range(100, 3)) new Construction(test.Realm, city).Put(slot, 1, 1, Text(9000 + slot));
            // Must come after the farms and before the next line, which reads the a3 that this
            // reckoning brings up to date.
            Economy.Reckon(test.Realm, city);
            // Sets the people to a3 plus the row's idle ones. The rows lie on both sides of a
            // limit: 19 are too few for the first item and 20 are enough, as are 59 and 60 for the
            // second.
            city.Stats.Set(city.Stats.Long("pop", "a3") + idle, "pop", "a0");
            city.Player.GiveItem(item, 1);
        });
        // One form carries the fields for both endpoints, so the rows differ only in address and
        // item.
        var answer = await ruler.Ask(endpoint, ("cityId", 101), ("itemId", item), ("itemQty", 1), ("task", "building_upgrade"));
        // A refusal must leave the item with the player, and a success must use it up.
        Assert.Equal((isRaised, isRaised ? 0 : 1), (answer.Int("error_code") == 0, test.Player.Items(item)));
    }

    [Fact]
    public async Task HourglassesAndGemsMakeItFaster()
    {
        var ruler = await test.Ruler();
        await Build(ruler, 0, Castle, 2, "1011");
        await ruler.Ask("speedupConstruction.php", ("cid", 101), ("iid", 1), ("bid", "1011"));
        var seed = await Seed(ruler);
        // No time has passed since the order, so level 2 can come only from the hourglass.
        Assert.Equal((4, 2), (seed.Int("items", "i1"), seed.Int("buildings", "city101", "pos0", "a1")));

        await Build(ruler, 10, House, 1);
        Assert.Equal(Constant.ErrorCode.OtherPrice, (await Gems(ruler, 0, "1")).Int("error_code"));      // below the price
        Assert.Equal(Refusal.BadRequest, (await Gems(ruler, 5, "")).Int("error_code"));   // less than the time
        Assert.Equal(0, (await Gems(ruler, 1, "1")).Int("error_code"));
        // The same offer again is answered without an error, but the gems below show that it was
        // charged once: 500 - 1 = 499.
        Assert.Equal(0, (await Gems(ruler, 1, "1")).Int("error_code"));                   // it has ended, and costs nothing more
        seed = await Seed(ruler);
        Assert.Equal((1, 499, 150), (seed.Int("buildings", "city101", "pos10", "a1"), seed.Int("player", "gems"), seed.Int("citystats", "city101", "pop", "a1")));
    }

    [Fact]
    public async Task AJobLowersNoLevelThatWasReachedMeanwhile()
    {
        var ruler = await test.Ruler();
        await Build(ruler, 0, Castle, 2, "1011");
        // Raises the castle to 3 behind the running job, which was begun for level 2. When the job
        // ends it must leave the 3 alone and still clear the queue.
        test.Player.Seed.Set("3", "buildings", "city101", "pos0", "a1");
        test.Clock.Pass(60);
        var seed = await Seed(ruler);
        Assert.Equal((3, false), (seed.Int("buildings", "city101", "pos0", "a1"), seed.At("queue_con", "city101")!.HasChildren));
    }

    [Fact]
    public async Task GemsBuildAtOnceAndPayForMissingResources()
    {
        var ruler = await test.Ruler();
        var first = await ruler.Ask("construct.php", ("cid", 101), ("gems", 1), ("ilist", "1"), ("lv", 1), ("pos", 10), ("type", House), ("instant", 1));
        // Gems replace the time only: the cottage's 100 of resource 2 are still taken from the
        // stock.
        Assert.Equal(9900, first.Long("updateSeed", "city", "101", "production", "resource2x3600") / 3600);
        (string, object)[] dear = [("cid", 101), ("ilist", "2"), ("lv", 1), ("pos", 11), ("type", 7), ("instant", 1)];
        Assert.Equal(Constant.ErrorCode.OtherPrice, (await ruler.Ask("construct.php", [.. dear, ("gems", 7)])).Int("error_code"));
        Assert.Equal(0, (await ruler.Ask("construct.php", [.. dear, ("gems", 8)])).Int("error_code"));   // 5 for the time, 3 for the wood
        // 500 less 1 for the cottage and 8 for the dear building; the refused offer of 7 took
        // nothing.
        Assert.Equal(491, (await Seed(ruler)).Int("player", "gems"));
    }

    /// <summary>What costs 5 gems on other days costs 4; the client is told how long.</summary>
    [Fact]
    public async Task TheSecondDayIsTheBuilders()
    {
        var ruler = await test.Ruler();
        Assert.Null((await ruler.Ask("updateSeed.php"))["upgradeRate"]);
        // Ten seconds into the second day, so the day's end lies 86400 seconds after a start that
        // was ten seconds ago.
        test.Clock.Pass(86400 + 10);
        var news = await ruler.Ask("updateSeed.php");
        Assert.Equal((0.8, 1, test.Realm.Now - 10 + 86400),
            (_Global.DOULBE64(news["buyUpgradRateBuilding"]), news.Int("upgradeRate", "building", "isShow"), news.Long("upgradeRate", "building", "endTime")));
        (string, object)[] order = [("cid", 101), ("ilist", "2"), ("lv", 1), ("pos", 11), ("type", 7), ("instant", 1)];
        // 5 gems at the rate of 0.8 make 4, so 3 is just below the price; no gems for wood are
        // added this time.
        Assert.Equal(Constant.ErrorCode.OtherPrice, (await ruler.Ask("construct.php", [.. order, ("gems", 3)])).Int("error_code"));
        Assert.Equal(0, (await ruler.Ask("construct.php", [.. order, ("gems", 4)])).Int("error_code"));
    }

    /// <summary>Else who pulls all cottages down in one go would keep the people, and their taxes, for weeks.</summary>
    [Fact]
    public async Task NobodyStaysWhoseCottageIsGone()
    {
        using var test = new TestRealm(options => options with { Demo = true });
        var ruler = await test.Ruler();
        test.Change(player => player.GiveItem(Constant.ItemId.BatteringRam, 10));
        // ToList copies the slots first, because each request removes one from the collection that
        // is being walked.
        foreach (var (_, cottage) in test.Player.City(101).Buildings.Children().Where(slot => slot.Value.Int("a0") == House).ToList())
            Assert.Equal(0, (await ruler.Ask("destroyBuilding.php", ("cityId", 101), ("pos", cottage.Int("a2")), ("buildingId", cottage.Text("a3")))).Int("error_code"));
        // A city without any cottage still keeps 50 people.
        Assert.Equal(50, test.Player.City(101).Stats.Long("pop", "a0"));
    }

    [Fact]
    public async Task BuildingsArePulledDownInTimeOrAtOnceButNotTheCastle()
    {
        var ruler = await test.Ruler();
        // Noted before the cottage is built, so equality later shows that pulling it down takes
        // back just the might it gave.
        var might = test.Player.Seed.Long("player", "might");
        var house = (await Build(ruler, 10, House, 1)).Text("buildingId");
        test.Clock.Pass(31);
        // The builders are idle by now, so this refusal concerns the castle itself and not a busy
        // queue.
        Assert.Equal(Refusal.NotNow, (await ruler.Ask("destruct.php", ("cid", 101), ("pos", 0), ("lv", 0), ("type", 0), ("bid", "1011"))).Int("error_code"));
        // Pulling down takes half of the 30 seconds that building took.
        Assert.Equal(15, (await ruler.Ask("destruct.php", ("cid", 101), ("pos", 10), ("lv", 0), ("type", House), ("bid", house))).Int("timeNeeded"));
        test.Clock.Pass(16);
        // The slot's record is gone altogether and does not stay behind with level 0.
        Assert.Null((await Seed(ruler)).At("buildings", "city101", "pos10"));
        Assert.Equal(might, test.Player.Seed.Long("player", "might"));

        (string, object)[] ram = [("requestType", "DESTROY_BUILDING_DRAGON_STOMP_MEDAL"), ("cityId", 101), ("buildingId", "1012"), ("pos", 2)];
        await ruler.Ask("destroyBuilding.php", ram);
        var seed = await Seed(ruler);
        // No time has passed since the request: the ram works at once, and it is used up.
        Assert.Null(seed.At("buildings", "city101", "pos2"));
        Assert.Equal(0, seed.Int("items", "i9"));
    }

    /// <summary>
    /// Without an id this founds a new building, whose id comes back in the reply's "buildingId";
    /// an upgrade must send that id along.
    /// </summary>
    private static Task<HashObject> Build(TestClient ruler, int slot, int type, int level, string? id = null)
    {
        (string, object)[] form = [("cid", 101), ("pos", slot), ("lv", level), ("type", type)];
        return ruler.Ask("construct.php", id == null ? form : [.. form, ("bid", id)]);
    }

    private static Task<HashObject> Gems(TestClient ruler, int gems, string items) =>
        ruler.Ask("speedupUseGems.php", ("cid", 101), ("act", 1), ("gems", gems), ("ilist", items), ("directBuyflag", 0), ("dollar", ""));

    /// <summary>
    /// Asks the realm anew at each call, so a seed read earlier never shows what happened later.
    /// </summary>
    private static async Task<HashObject> Seed(TestClient ruler) => (await ruler.Ask("getSeed.php"))["seed"]!;
}
