/*
 * Calls TroopRules and SlotRules directly with a small table and seeds written as JSON. The first
 * tests go through prices, refunds and times, with rows that single out a sale, a technology, a
 * building or a zero. The rest cover the room on the wall and the chain of orders, where one order
 * begins when the one before it ends. SlotRules writes new times into the slots it is given, so
 * those tests read the same slots again after the call.
 */
using Row = Highmarch.Rules.DataTable.Troop;

namespace Highmarch.Client.Tests;

/// <summary>What client and realm reckon alike: prices, refunds, times, the room on the walls, and the chain of orders.</summary>
public sealed class TroopRulesTests : IDisposable
{
    private const int Soldier = 5, Tower = 53;

    private readonly TestStage stage = new();
    private readonly GDS_Troop table;

    public void Dispose() => stage.Dispose();

    public TroopRulesTests() => table = TableText.Load<GDS_Troop, Row>(
        $"ID={Soldier} Time=60 Gold=7 Food=100 Wood=2000000000 Roziri=50 REQUIREMENT=20_2_3*8_901_1", "ID=7 Time=60", "ID=9 Time=0",
        $"ID={Tower} TIER=1 SPACE=4 Time=60 Stone=10 REQUIREMENT=20_52_1", "ID=52 TIER=1", "ID=55 TIER=2 SPACE=2", "ID=58 TIER=3");

    private static HashObject Tree(string json) => JSONParse.ParseStatic(json)!;

    /// <summary>
    /// A sale takes its percentage, and a reduction divides by one plus itself: 100 / 1.15 gives
    /// 87, and 115 / 1.15 is 100 again. Two thousand million times 99 needs more than 32 bits
    /// before it is divided by 100.
    /// </summary>
    [Theory]
    [InlineData(0, null, 0, 7, 7)]
    [InlineData(0, 50, 0, 4, 5)]              // 3.5: rounded up for the row, one more for the greatest order
    [InlineData(1, 80, 0, 80, 80)]
    [InlineData(1, null, 0.15f, 87, 87)]
    [InlineData(1, 115, 0.15f, 100, 100)]
    [InlineData(1, 0, 0, 0, 0)]
    [InlineData(2, 99, 0, 1_980_000_000, 1_980_000_000)]
    [InlineData(7, null, 0.25f, 40, 40)]
    [InlineData(3, 50, 0, 0, 0)]
    public void ASaleAndTheTechnologyLowerAPrice(int resource, int? percent, float reduction, long price, long cautious)
    {
        var seed = new HashObject();
        if (percent != null) seed.Make("gdsAdjustment", "troop", "unit", "u5", "c", "a" + resource).Value = percent;
        Assert.Equal((price, cautious), (TroopRules.Cost(table, seed, Soldier, resource, reduction), TroopRules.CautiousCost(table, seed, Soldier, resource, reduction)));
    }

    [Theory]
    [InlineData(155, 78)]
    [InlineData(157, 80)]
    [InlineData(150, 75)]
    public void HalvesOfDefencesGoToTheEvenNumber(int stone, long price)
    {
        var walls = TableText.Load<GDS_Troop, Row>($"ID=53 Stone={stone}");
        Assert.Equal(price, TroopRules.CautiousDefenceCost(walls, Tree("""{"gdsAdjustment":{"troop":{"fort":{"f53":{"c":{"a3":50}}}}}}"""), Tower, 3));
    }

    /// <summary>
    /// Each soldier uses up 3 of troop 2, so 3 ordered have used 9. Without a rate in the seed half
    /// come back, rounded down; a rate above one or with a zero divisor gives nothing.
    /// </summary>
    [Theory]
    [InlineData("{}", 3, 4)]                                              // 9 x 1 / 2
    [InlineData("""{"trianRefundTroopRate":"1:3"}""", 3, 3)]
    [InlineData("""{"trianRefundTroopRate":"3:2"}""", 3, 0)]
    [InlineData("""{"trianRefundTroopRate":"1:0"}""", 3, 0)]
    [InlineData("{}", 1_000_000_000, 1_500_000_000)]
    public void SomeOfTheTroopsThatWereUsedUpComeBack(string seed, long ordered, long back) =>
        Assert.Equal(back, TroopRules.TroopRefund(table, Tree(seed), Soldier, ordered).Sum(troop => troop.Count));

    [Fact]
    public void ASaleOfTroopsSparesNoItems()
    {
        var sale = Tree("""{"gdsAdjustment":{"troop":{"unit":{"u5":{"u":50}}}}}""");
        Assert.Equal([(2, 2L)], TroopRules.Troops(table, sale, Soldier));
        Assert.Equal([(901, 1)], TroopRules.Items(table, Soldier));
        Assert.Equal(3, TroopRules.Refund(7));
    }

    /// <summary>
    /// Ten soldiers of 60 seconds need 600, divided by the speed of buildings and bonus: 780 / 2.6
    /// is 300 and 600 / 1.25 is 480. A troop with Time 0 still takes 1 second, and six thousand
    /// million seconds are capped at int.MaxValue.
    /// </summary>
    [Theory]
    [InlineData("[13,1,1,1]", Soldier, 10, 0, 600)]
    [InlineData("[13,1,1,1],[15,10,2,2]", Soldier, 10, 0, 300)]
    [InlineData("[13,1,1,1],[15,10,2,2]", 7, 10, 0, 600)]                 // riders need a stable
    [InlineData("[13,3,1,1],[13,5,2,2]", Soldier, 13, 0, 300)]            // 2.6 times as fast
    [InlineData("[13,1,1,1]", Soldier, 10, 0.25f, 480)]
    [InlineData("[13,1,1,1]", 9, 5, 0, 1)]
    [InlineData("[13,0,1,1]", Soldier, 10, 0, 0)]                         // still being built
    [InlineData("[13,1,1,1]", Soldier, 0, 0, 0)]
    [InlineData("[13,1,1,1]", Soldier, 100_000_000, 0, int.MaxValue)]
    public void BuildingsAndBonusesShortenTraining(string buildings, int troop, long count, float knight, int seconds) =>
        Assert.Equal(seconds, TroopRules.Time(table, Tree("""{"buildings":{"city0":[ALL]}}""".Replace("ALL", buildings)), 0, troop, count, new(knight, 0, 0, 0, 0, 0)));

    /// <summary>
    /// Technology and knight together give a speed of 1.6, and 600 / 1.6 is 375. The last seed
    /// names a politician who is not among the knights.
    /// </summary>
    [Theory]
    [InlineData("{}", 10, 600)]
    [InlineData("""{"tech":{"tch16":5},"leaders":{"city0":{"politicsKnightId":3}},"knights":{"city0":{"knt3":{"knightLevel":20}}}}""", 10, 375)]
    [InlineData("""{"leaders":{"city0":{"politicsKnightId":3}}}""", 100_000_000, int.MaxValue)]
    public void CranesAndThePoliticianHelpTheWalls(string seed, long count, int seconds) =>
        Assert.Equal(seconds, TroopRules.DefenceTime(table, Tree(seed), 0, Tower, count));

    /// <summary>
    /// Technology counts in ten-thousandths, so 1000 adds a tenth. An item ratio of 0 then counts
    /// as 1, but with both at 0 the result is 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 0, 2)]
    [InlineData(0, 1000, 1.1f)]
    [InlineData(2, 1000, 2.2f)]
    public void ItemAndTechnologyMultiplyWhatComesOut(int item, int technology, float factor) =>
        Assert.Equal(factor, TroopRules.Multiplier(Tree($$"""{"ratio":{{item}},"techNumRadio":{{technology}}}""")), 4);

    [Fact]
    public void WhatStandsAndWhatIsBuiltTakesRoom()
    {
        var seed = Tree("""
            {"buildings":{"city0":[[19,2,1,1]]},"fortifications":{"city0":{"fort53":95,"fort55":1,"fort58":9}},"fortify_queue":{"c0":{
            "f1":{"type":53,"quant":15,"eta":200},"f2":{"type":55,"quant":7,"eta":100},"f3":{"type":0},"f4":{"type":53,"quant":1000,"eta":200}}}}
            """);
        var walls = TableText.Load<GDS_Building, DataTable.Building>("ID=19 LEVEL=2 EFFECT=6_1_500*6_2_1");
        Assert.Equal([380, 2, 0], TroopRules.SpaceUsed(table, seed, 0, null));
        // At 100 the 15 towers of f1 add 60, while f2 ends at that very moment and no longer
        // counts. The empty f3 and the 1000 in f4 add nothing.
        Assert.Equal([440, 2, 0], TroopRules.SpaceUsed(table, seed, 0, 100));
        Assert.Equal([500, 1, 0], new[] { 1, 2, 3 }.Select(tier => TroopRules.WallSpace(walls, seed, 0, tier)));
        // The 60 places left hold 15 towers of 4; id 52 has no SPACE and is reckoned as 1 each.
        // Tier 2 is overfull by 1, which gives 0 and not a negative number.
        Assert.Equal([15, 60, 0, 0], new[] { Tower, 52, 55, 58 }.Select(id => TroopRules.RoomFor(walls, table, seed, 0, id, 100)));
    }

    /// <summary>Three orders of 100 seconds each, the first one 40 seconds old.</summary>
    [Theory]
    [InlineData("a0", "30 200 300")]
    [InlineData("a1", "160 30 260")]
    [InlineData("a2", "160 260 30")]
    [InlineData("a3", "160 260 360")]         // was over long ago
    public void ThoseBehindACancelledOrderMoveUp(string stopped, string ends)
    {
        var slots = Tree("""[{"ticker":60,"eta":160},{"ticker":160,"eta":260},{"ticker":260,"eta":360},{"ticker":10,"eta":90}]""").Table;
        // Stopping a0 frees its remaining 60 seconds, so the others end at 200 and 300; stopping
        // the waiting a1 frees its whole 100 and moves only a2. The stopped slot gets 30 as its
        // end.
        SlotRules.Stop([.. slots.Values], slots[stopped], SlotRules.Left(slots[stopped], 100), 30);
        Assert.Equal(ends, string.Join(' ', slots.Values.Take(3).Select(SlotRules.End)));
    }

    [Fact]
    public void AnOrderWithNobodyBeforeItBeginsAtOnce()
    {
        var slots = Tree("""[{"ticker":0,"eta":100},{"ticker":200.5,"eta":500.5},{"ticker":500.5,"eta":700}]""").Table.Values;
        Assert.Equal(700, SlotRules.Next(slots, 100));
        var running = SlotRules.Running(slots, 100)!;
        // Running has moved the waiting order in the slot itself: it starts at 100 and keeps its
        // length of 300. The order behind it keeps its times, so Next is still 700.
        Assert.Equal((100, 400, 700), (SlotRules.Start(running), SlotRules.End(running), SlotRules.Next(slots, 100)));
        Assert.Null(SlotRules.Running(slots, 700));
    }
}
