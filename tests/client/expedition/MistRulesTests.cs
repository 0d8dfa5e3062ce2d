/*
 * Pins the arithmetic and the parsing of the expedition's rules: places and point ids, the road,
 * troop limits, boosts, improvers and the boss's drops. The rules are called directly, without a
 * screen or a server's answer. Where they need tables, TableText builds small ones from lines of
 * text.
 */
namespace Highmarch.Client.Tests;

/// <summary>What client and realm both reckon with in the mist.</summary>
public sealed class MistRulesTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A point is 1000000 + map × 10000 + floor × 100 + position: map 3 and 12_5 give 1031205. The
    /// way back must give the same place and map.
    /// </summary>
    [Theory]
    [InlineData(3, "2_5", 1030205)]
    [InlineData(12, "3_4", 1120304)]
    [InlineData(3, "12_5", 1031205)]
    public void APointTellsItsPlace(int map, string slot, int point)
    {
        Assert.Equal(point, MistSlot.Parse(slot).PointId(map));
        Assert.Equal((slot, map), (MistSlot.Of(point).ToString(), MistSlot.MapOf(point)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("3")]
    [InlineData("a_1")]
    [InlineData("_1")]
    public void WhatIsNoPlaceIsTheWayIn(string text) => Assert.Equal("0_0", MistSlot.Parse(text).ToString());

    /// <summary>
    /// A road leads one floor up and one position to the side, from a place that is passed: 4_2
    /// opens 5_1 and 5_3. From the way in, the whole first floor is open without that.
    /// </summary>
    [Theory]
    [InlineData("0_0", false, "1_1 1_3 1_5")]
    [InlineData("4_2", true, "5_1 5_3")]
    [InlineData("4_2", false, "")]
    [InlineData("14_4", true, "15_3")]
    public void TheRoadLeadsUpToNeighbours(string from, bool passed, string reached)
    {
        // Odd floors have positions 1, 3 and 5, even ones 2 and 4, and floor 15 just 3.
        var places = from floor in Enumerable.Range(1, 15) from position in (int[])(floor == 15 ? [3] : floor % 2 == 1 ? [1, 3, 5] : [2, 4]) select new MistSlot(floor, position);
        Assert.Equal(reached, string.Join(' ', places.Where(place => MistRules.Reachable(MistSlot.Parse(from), passed, place))));
    }

    /// <summary>
    /// Percents add up over the copies, and a fraction is rounded up: 333 × 1.01 = 336.33 gives
    /// 337. Find 10002 has another EFFECTTYPE and must not count.
    /// </summary>
    [Theory]
    [InlineData("1000", "15", 2, 1300)]
    [InlineData("333", "1", 1, 337)]
    [InlineData("1000", "12.5", 1, 1125)]
    [InlineData("1000", "15", 0, 1000)]
    public void FindsLetMoreTroopsFight(string common, string percent, int copies, long limit)
    {
        var battles = TableText.Load<GDS_ExpeditionBattle, DataTable.ExpeditionBattle>($"ID=901 SENDTROOP_LIMIT={common}");
        var finds = TableText.Load<GDS_ExpeditionBuff, DataTable.ExpeditionBuff>($"ID=10001 EFFECTTYPE=7 VALUE={percent}", "ID=10002 EFFECTTYPE=3 VALUE=50");
        Assert.Equal(limit, MistRules.TroopLimit(new Dictionary<int, int> { [10001] = copies, [10002] = 1 }, battles, finds));
    }

    [Fact]
    public void FindsHelpTheTroopsThatTheyAreFor()
    {
        var finds = TableText.Load<GDS_ExpeditionBuff, DataTable.ExpeditionBuff>(
            "ID=1 SUB_TARGET=1_0 EFFECTTYPE=3 VALUE=5", "ID=2 SUB_TARGET=1_2 EFFECTTYPE=4 VALUE=12.5",
            "ID=3 SUB_TARGET=1_3 EFFECTTYPE=12 VALUE=4",
            "ID=4 SUB_TARGET=1_4 EFFECTTYPE=11 VALUE=7", "ID=5 SUB_TARGET=2_0 EFFECTTYPE=3 VALUE=99",
            "ID=6 SUB_TARGET=1_1 EFFECTTYPE=3 VALUE=99", "ID=7 SUB_TARGET=1_0 EFFECTTYPE=13 VALUE=99",
            "ID=8 EFFECTTYPE=3 VALUE=99");
        // Id 9 has no row and must be passed over. Id 1 is held twice, so its 5 becomes 10 for all
        // three kinds. A 99 in the result would betray a find that should not count.
        var boosts = MistRules.Boosts(Enumerable.Range(1, 9).ToDictionary(id => id, id => id == 1 ? 2 : 1), finds);
        Assert.Equal(new MistBoosts(Foot: new(10, 0, 4, 0), Riders: new(10, 12.5, 0, 0), Archers: new(10, 0, 0, 7)), boosts);
    }

    /// <summary>
    /// The number behind "4_" chooses the tiers: 0 takes 1 to 3, 4 takes 1 and 2, and 3 takes tier
    /// 3 alone.
    /// </summary>
    [Theory]
    [InlineData("4_0", "1 2 3")]
    [InlineData("4_4", "1 2")]
    [InlineData("4_3", "3")]
    [InlineData("4_-1", "")]
    [InlineData("1_0", "")]
    [InlineData("4", "")]
    public void AnImproverIsForSomeTiers(string target, string tiers)
    {
        var improver = new DataTable.ExpeditionBuff { ID = 10009, EFFECTTYPE = 13, SUB_TARGET = target, TIER = 1 };
        Assert.Equal(tiers, string.Join(' ', Enumerable.Range(1, 3).Where(tier => MistRules.CanImprove(improver, new() { ID = 10001, EFFECTTYPE = 3, TIER = tier }))));
        Assert.False(MistRules.CanImprove(improver, improver));
        // Apart from its id this find equals the 10001 of tier 1 above, which 4_0 and 4_4 accept.
        Assert.False(MistRules.CanImprove(improver, new() { ID = 20001, EFFECTTYPE = 3, TIER = 1 }));
    }

    /// <summary>
    /// Ranges may overlap: with 3 bosses, 0_9 and 3_5 both give their item. Entries without a
    /// range, an item or a proper number are skipped, and of two entries with the same range the
    /// first counts.
    /// </summary>
    [Theory]
    [InlineData("0_2:501;3_5:502", 3, "502")]
    [InlineData("0_2:501;3_5:502", 6, "")]
    [InlineData("0_9:501;3_5:502", 3, "501 502")]
    [InlineData("", 0, "")]
    [InlineData(":9;0_2:;0_2:501", 1, "501")]
    [InlineData("0_2:501;x_2:500;0_2:502", 1, "501")]
    public void TheBossLeavesMoreToWhoeverComesOften(string drops, int bosses, string items) => Assert.Equal(items, string.Join(' ', MistRules.BossItems(drops, bosses)));
}
