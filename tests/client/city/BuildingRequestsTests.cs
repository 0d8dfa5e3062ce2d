/*
 * Drives Building through its requests and checks three things after each: the fields sent, the
 * player's tree with its food, and the building queue. The constructor stops the clock at Now,
 * loads the price table and gives city 0 a building in slot 0 and a farm of level 1 in slot 101.
 * Settle lets a request be answered, and Seconds then moves the clock and the queue. Their order
 * matters, since a job exists only once the server has answered.
 */
using System.Globalization;

namespace Highmarch.Client.Tests;

/// <summary>Building, raising, cancelling and pulling down, as the server is asked and as the player's tree changes.</summary>
public sealed class BuildingRequestsTests : NetTest
{
    private const long Now = 100_000;

    // A farm of level n costs n thousand and one food, and takes a minute; its third level takes no time.
    private const string Table = """
        ID,LEVEL,PRESTIGE,City,Gold,Food,Wood,Stone,Iron,Population,Time,Exp,Image,Icon,REQUIREMENT,EFFECT,Roziri


        1,1,0,11111,0,1001,0,0,0,0,60,1,1_1_1,bi_1,0,0,0
        1,2,0,11111,0,2001,0,0,0,0,60,1,1_1_1,bi_1,0,0,0
        1,3,0,11111,0,3001,0,0,0,0,0,1,1_1_1,bi_1,0,0,0
        1,4,0,11111,0,9999999,0,0,0,0,60,1,1_1_1,bi_1,0,0,0

        """;

    private static HashObject seed => GameMain.Instance.getSeed();

    public BuildingRequestsTests()
    {
        GameMain.unixtime = Now;
        // The table is read with tabs between its fields. Three lines, the header and two blank
        // ones, come before the first row, here as in the last test.
        GameMain.GdsManager.GetGds<GDS_Building>()!.Read(Table.Replace(',', '\t'));
        // Stocks are kept 3600 times as large as they are shown: 36000000 in rec1 is 10,000 food.
        // A building lists its type, level, slot and id.
        seed.Table = JSONParse.ParseStatic("""
            {"player":{"gems":500,"title":5},"items":{"i9":1},"gemCostMsgNum":500,
            "buildings":{"city0":{"pos0":["0","1","0","9001"],"pos101":["1","1","101","9002"]}},"queue_con":{"city0":{}},
            "resources":{"city0":{"rec1":[36000000,360000000,0,0],"rec2":[0,0,0,0],"rec3":[0,0,0,0],"rec4":[0,0,0,0]}},
            "citystats":{"city0":{"gold":[0,0],"pop":[50,50,100,10]}}}
            """)!.Table;
        TestStage.GiveSeed();
        Server.Answer = _ => """{"ok":true,"timeNeeded":60,"resmicrotime":100000,"buildingId":"9003","help_cur":1,"help_max":5}""";
    }

    private static BuildingQueueMgr.QueueElement? Job => BuildingQueueMgr.instance.first(0);
    private static long Food => Resource.Instance.getCountForType(1, 0);
    /// <summary>
    /// The fields are sorted as text, so the result does not hang on their order in the tree: type
    /// 1, level 0, slot 100 and id 9003 give "0 1 100 9003". An empty slot gives an empty string.
    /// </summary>
    private static string Slot(int slot) =>
        string.Join(' ', (seed.At("buildings", "city0", "pos" + slot) ?? []).Select(field => _Global.GetString(field.Value)).Order(StringComparer.Ordinal));
    private int Count(string endpoint) => Server.Asked.Count(request => request.Endpoint == endpoint);

    /// <summary>
    /// Goes second by second and updates the queue each time, as a running game would. A job of 60
    /// seconds is over after 61.
    /// </summary>
    private static void Seconds(int count)
    {
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            BuildingQueueMgr.instance.update();
        }
    }

    [Fact]
    public void AFarmIsBuiltRaisedAndStands()
    {
        // The second argument is the present level, so 0 asks the server for level 1. That costs
        // 1001 of the 10,000 food and leaves 8999; the slot stays at level 0 until the job ends.
        Building.Instance.buildAction(1, 0, 100);
        Settle();
        Assert.Equal(("cid=0 pos=100 lv=1 type=1", 8999, "0 1 100 9003"), (Server.Own("construct.php"), Food, Slot(100)));
        Assert.Equal((Now + 60, 0, 1, 5), (Job!.endTime, Job.lastLevel, Job.help_cur, Job.help_max));
        Building.Instance.buildAction(1, 1, 101);           // one at a time
        Settle();
        Assert.Equal(1, Count("construct.php"));
        Seconds(61);
        Assert.Equal((null, "1 1 100 9003"), (Job, Slot(100)));
        Building.Instance.buildAction(1, 1, 100);
        Settle();
        Assert.Equal("cid=0 pos=100 lv=2 type=1 bid=9003", Server.Own("construct.php"));
    }

    [Fact]
    public void WhatIsMissingStopsABuildingAndWhatTakesNoTimeNeedsNoBuilders()
    {
        // Level 4 costs 9,999,999 food, far more than there is, so no request goes out.
        Building.Instance.buildAction(1, 3, 101);
        Settle();
        Assert.Equal(0, Count("construct.php"));
        Building.Instance.buildAction(1, 0, 100);
        Settle();
        // Level 3 takes no time, so it is asked for although slot 100 is still being built.
        Building.Instance.buildAction(1, 2, 101);
        Settle();
        Assert.Equal(2, Count("construct.php"));
    }

    [Fact]
    public void ACancelledUpgradeGivesHalfBackAndKeepsItsLevel()
    {
        Building.Instance.buildAction(1, 1, 101);
        Settle();
        Assert.Equal(7999, Food);
        // Kept in a variable because the new answer falls back on it; calling Server.Answer from
        // inside would call itself without end.
        var others = Server.Answer;
        Server.Answer = endpoint => endpoint == "cancelConstruction.php" ? """{"ok":true,"updateSeed":{"city":{"0":{"production":{"resource7x3600":36000}}}}}""" : others(endpoint);
        Building.Instance.cancelAction(1, 101);
        Settle();
        // The production in the answer is 3600 times the amount as well: 36000 makes 10.
        Assert.Equal(10, Resource.Instance.getCountForTypeInSeed(Constant.ResourceType.ROZIRI, 0));
        // Level 2 cost 2001, which left 7999; half of that, without the fraction, is 1000 and
        // brings the food back to 8999.
        Assert.Equal(("requestType=CANCEL_CONSTRUCTION cityId=0 buildingPosition=101 buildingId=9002", 8999), (Server.Own("cancelConstruction.php"), Food));
        Seconds(2);
        Assert.Equal((null, "1"), (Job, _Global.GetString(seed.At("buildings", "city0", "pos101", "a1"))));
    }

    [Fact]
    public void ACancelThatComesTooLateChangesNothing()
    {
        Building.Instance.buildAction(1, 1, 101);
        Settle();
        // No Settle follows at once, so the job runs out before the answer is taken in. The farm
        // then keeps level 2, no food comes back and no dialog opens.
        Building.Instance.cancelAction(1, 101);
        Seconds(61);                                        // it ends while the request is under way
        Settle();
        Assert.Equal(("2", 7999), (_Global.GetString(seed.At("buildings", "city0", "pos101", "a1")), Food));
        Assert.Equal("", Dialog);
    }

    [Fact]
    public void ACancelledNewBuildingLeavesAnEmptySlot()
    {
        Building.Instance.buildAction(1, 0, 100);
        Settle();
        Building.Instance.cancelAction(0, 100);
        Settle();
        Seconds(2);
        // Unlike a cancelled upgrade, a cancelled new building returns nothing: the food stays at
        // 10,000 less 1001.
        Assert.Equal(("", 8999, true), (Slot(100), Food, Building.Instance.isEmptySlot(100)));
    }

    [Fact]
    public void ABuildingIsPulledDownOrDestroyed()
    {
        Building.Instance.deleteAction(1, 1, 101);
        Settle();
        Assert.Equal("cid=0 pos=101 lv=0 type=1 bid=9002", Server.Own("destruct.php"));
        Seconds(61);
        // Pulling down takes its time in the queue and gives back 250 food, which fits a quarter
        // of the 1001 for level 1 without the fraction.
        Assert.Equal(("", 10_250), (Slot(101), Food));
        // Destroying uses up the one item 9 and empties the slot as soon as the server has
        // answered, with no seconds to wait.
        Building.Instance.destructAction(0);
        Settle();
        Assert.Equal(("requestType=DESTROY_BUILDING_DRAGON_STOMP_MEDAL cityId=0 buildingId=9001 pos=0", "", 0),
            (Server.Own("destroyBuilding.php"), Slot(0), MyItems.Instance.GetItemCount(9)));
    }

    [Fact]
    public void GemsBuildAtOnce()
    {
        Server.Answer = _ => """{"ok":true,"buildingId":"9003"}""";
        Assert.True(Building.Instance.instantBuild(1, 0, 100, 3.2f));
        Settle();
        Assert.StartsWith("cid=0 gems=", Server.Own("construct.php"), StringComparison.Ordinal);
        Assert.EndsWith("ilist=1 lv=1 pos=100 type=1 instant=1", Server.Own("construct.php"), StringComparison.Ordinal);
        // The farm stands at level 1 with no job in the queue, and the food is untouched because
        // gems paid for it.
        Assert.Equal(("1 1 100 9003", null, 10_000), (Slot(100), Job, Food));
        // A price beyond the player's 500 gems is turned down by the return value.
        Assert.False(Building.Instance.instantBuild(1, 1, 100, 100_000));
    }

    /// <summary>
    /// With a rate, each part is multiplied and rounded up by itself: 3 and 7 at 1.5 become 5 and
    /// 11, so 16 and not 15. Without a rate the fraction is dropped, and 4.2 and 7 make 11.
    /// </summary>
    [Theory]
    [InlineData(1.5, 3, 7, 16)]
    [InlineData(0.8, 0, 101, 81)]
    [InlineData(1.0, 4.2, 214_749, 214_754)]            // no overflow
    [InlineData(null, 4.2, 7, 11)]
    public void APriceCountsPartsOfGemsWhole(double? rate, float resources, long time, long price) => Assert.Equal(price, BuildRules.InstantPrice(rate, resources, time));

    [Theory]
    [InlineData(1, 100, "1 2 3 4")]
    [InlineData(1, 2, "")]                              // the table has no town houses here
    public void AnEmptySlotTellsWhatItIsFor(int order, int slot, string kinds)
    {
        // Replaces the farm table with level 1 of types 1 to 4, so that a slot for all of them can
        // list four kinds.
        var rows = Enumerable.Range(1, 4).Select(type => string.Create(CultureInfo.InvariantCulture, $"{type}\t1\t0\t11111\t0\t1\t0\t0\t0\t0\t60\t1\tx\tx\t0\t0\t0\n"));
        GameMain.GdsManager.GetGds<GDS_Building>()!.Read("ID\n\n\n" + string.Concat(rows));
        // City 7 is put into the tree before it is made the current one; the last number of its
        // row is the order under test.
        seed["cities"] = JSONParse.ParseStatic($$"""{"a":[[7,"Home",1,1,1,0,{{order}}]]}""")!["a"];
        GameMain.Instance.changeCity(7);
        Assert.Equal(kinds, string.Join(' ', Building.Instance.getCreatBuildingList(7, slot).Select(info => info.typeId)));
    }
}
