/*
 * Checks how the building, troop and technology tables read their rows, which are written out here
 * as lines of text. Some fields hold whole lists packed into one string, split at signs such as *
 * and _, and the lookups must cope with empty, zero, double and broken entries. What an unknown
 * key gives depends on the method: 0, an empty text, null or an exception, and these answers are
 * pinned here as well.
 */
using System.Globalization;

namespace Highmarch.Client.Tests;

using Building = Highmarch.Rules.DataTable.Building;
using Technology = Highmarch.Rules.DataTable.Technology;
using Troop = Highmarch.Rules.DataTable.Troop;

public sealed class CityTableTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void PrestigeStepsStandAtTheLevelsWithAPicture()
    {
        // Levels 1 to 35 come without a gap, pictured at 10, 20 and 30. Level 40 has a picture too
        // but stands apart, so neither the top level nor the steps may count it.
        var table = TableText.Load<GDS_Building, Building>([.. Enumerable.Range(1, 35).Select(level =>
            string.Create(CultureInfo.InvariantCulture, $"ID=7 LEVEL={level} PRESTIGE={(level is 10 or 20 or 30 ? "p" + level : "")}")), "ID=7 LEVEL=40 PRESTIGE=p40"]);
        Assert.Equal(35, table.getBuildingTopLevel(7));
        Assert.Equal(0, table.getBuildingTopLevel(8));
        // Step 0 and steps out of range give 0.
        Assert.Equal([0, 0, 10, 20, 30, 0], new[] { -1, 0, 1, 2, 3, 4 }.Select(step => table.getPrestigeLevel(7, step)));
        // A step reaches to the next picture; the last one ends at the top level, 35.
        Assert.Equal([10, 20, 30, 35], new[] { 0, 1, 2, 3 }.Select(step => table.getMaxLevelOfThisPrestige(7, step)));
        string Shown(int level) => table.getPrestigeDataFromRealLv(7, level) is var data ? $"{data["prestige"]?.Value}:{data["level"]?.Value}" : "";
        // Level 10 still belongs to step 0, and counting starts anew behind it: 11 is 1:1, and 25
        // is level 25 - 20 = 5 of step 2.
        Assert.Equal(["0:9", "0:10", "1:1", "1:10", "2:5"], new[] { 9, 10, 11, 20, 25 }.Select(Shown));
        Assert.True(table.isPrestigeLevel(7, 20));
        Assert.False(table.isPrestigeLevel(7, 40));
        Assert.Equal("", table.getPrestigeImgName(7, 11));
    }

    [Fact]
    public void ABuildingsListsAreReadByKey()
    {
        var table = TableText.Load<GDS_Building, Building>(
            "ID=12 LEVEL=1 Gold=5 Roziri=7 REQUIREMENT=1_0_3*8_2001_4**80_1_9*0*11_2*1_0_6 EFFECT=8_500*15_12*8_600*6_1_9",
            "ID=12 LEVEL=2 REQUIREMENT=0 EFFECT=8_500");
        // Key 8 stands twice and the later 600 wins. Key 6 has three parts, not two, and reads as
        // 0.
        Assert.Equal(600, table.getBuildingEffect(12, 1, 8));
        Assert.Equal(0, table.getBuildingEffect(12, 1, 6));
        Assert.Equal(12, table.getMaxMarch(12, 1));
        Assert.Equal(0, table.getMaxMarch(12, 2));   // one effect only
        Assert.Equal(0, table.getMaxMarch(12, 9));
        var needs = table.getBuildRequirementData(12, 1);
        // Empty and 0 entries drop out. The later 1_0 replaces 3 with 6 but keeps the first place,
        // and 11_2, which has no middle number, becomes r11.
        Assert.Equal("r1_0=6 r8_2001=4 r80_1=9 r11=2", string.Join(" ", needs.Select(need => need.Key + "=" + need.Value.Value)));
        Assert.False(table.getBuildRequirementData(12, 2).HasChildren);
        Assert.Equal("2001x4", string.Join(" ", table.getBuildNeedItems(12, 1).Select(item => $"{item["itemId"]?.Value}x{item["num"]?.Value}")));
        // Id 0 reads Gold and id 7 Roziri; an id without a cost gives 0.
        Assert.Equal([5, 7, 0], new[] { 0, 7, 8 }.Select(id => table.getCostResource(12, 1, id)));
        Assert.Equal("7", table.getBuildCostData(12, 1)?["a7"]?.Value);
        Assert.Null(table.getBuildCostData(12, 9));
        // A row without a picture's name and a missing row both throw, but with different
        // messages.
        Assert.Equal("Unknown error", Assert.Throws<GDS_Building.DebugException>(() => table.getBuildingImgNameWithThrow(12, 1)).Message);
        Assert.Equal("data is null", Assert.Throws<GDS_Building.DebugException>(() => table.getBuildingImgNameWithThrow(12, 9)).Message);
    }

    [Fact]
    public void TroopsAndDefencesShareATable()
    {
        var table = TableText.Load<GDS_Troop, Troop>("ID=1 Gold=-5 Roziri=3", "ID=2 REQUIREMENT=20_3_100*8_2001_2*0", "ID=50", "ID=51");
        // Ids 50 and 51 are defences, with "f" for a prefix, and stay out of the troop ids.
        Assert.Equal(["u1", "u2"], table.GetTroopIDs());
        Assert.Equal([true, false, false, true, false, false],
            new[] { ("u", 1), ("u", 3), ("u", 50), ("f", 50), ("f", 49), ("u", -1) }.Select(it => table.IsTroop(it.Item1, it.Item2)));
        // A negative cost reads as 0.
        Assert.Equal(0, table.GetTrainCostResource("u", 1, 0));
        // The single lookup gives 0 for resource 7, though the cost data carries 3 for it.
        Assert.Equal(0, table.GetTrainCostResource("u", 1, 7));
        Assert.Equal(3, table.GetTrainCostData("u", 1)?["a7"]?.Value);
        // The first number tells the kind of need: 20 is a troop, 8 an item.
        var needs = table.GetResourceRequeire("u", 2);
        Assert.Equal((3, 100), (needs.troopRequire.Single().troopId, needs.troopRequire.Single().troopCnt));
        Assert.Equal((2001, 2), (needs.itemRequire.Single().itemId, needs.itemRequire.Single().itemCnt));
        // For an unknown troop the heal costs are eight zeros, while the requirements are null.
        Assert.Equal(new int[8], table.GetTroopHealCostData(9));
        Assert.Null(table.GetRequirementData("u", 9));
    }

    [Fact]
    public void EffectsOfATechnologyCountFromOne()
    {
        var table = TableText.Load<GDS_Technology, Technology>(
            "id=1 LEVEL=1 sort=2 EFFECT=0*15*0 ITEM=2001_3:2002_1:0:broken UNLOCKREQTECH=2_3_1;2_4_2", "id=1 LEVEL=2 EFFECT=0*0", "id=2 LEVEL=1 EFFECT=0*-5");
        // Index 1 is the first entry, and one behind the end gives 0.
        Assert.Equal([0, 15, 0, 0], new[] { 1, 2, 3, 4 }.Select(index => table.getEffect(1, 1, index)));
        // Gives the place of the first effect that is not 0, and 1 when there is none or no such
        // row.
        Assert.Equal([2, 1, 2, 1], new[] { (1, 1), (1, 2), (2, 1), (3, 1) }.Select(it => table.getEffectIndex(it.Item1, it.Item2)));
        // A negative effect reads as 0 here, but its text keeps it and getEffectIndex counts it.
        Assert.Equal(0, table.getEffect(2, 1, 2));
        Assert.Equal("-5", table.getEffectString(2, 1, 2));
        // "0" and "broken" are no pairs of item and amount and drop out.
        Assert.Equal("r8_2001=3 r8_2002=1", string.Join(" ", table.getTechnologyItemsData(1, 1).Select(item => item.Key + "=" + item.Value.Value)));
        Assert.Equal("r2_3=1 r2_4=2", string.Join(" ", table.getTechnologyUnlockSkillRequirementData(1, 1).Select(need => need.Key + "=" + need.Value.Value)));
        Assert.Equal([2, 1], new[] { 1, 9 }.Select(table.getTechnologyType));
        Assert.Equal("", table.getUnlockSkillCondition(9));
        Assert.Null(table.getTechnologyCostData(1, 1)?["a5"]);
    }
}
