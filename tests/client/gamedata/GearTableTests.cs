namespace Highmarch.Client.Tests;

using Gear = Highmarch.Rules.DataTable.Gear;
using GearSkill = Highmarch.Rules.DataTable.GearSkill;
using GearTierSkill = Highmarch.Rules.DataTable.GearTierSkill;

public sealed class GearTableTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ValuesAddStarsAndTiers()
    {
        var table = TableText.Load<GDS_Gear, Gear>("gearid=7 lv_attack=10*20*30 tierAttack=5:7 tierExp=100:200 defaultToExp=50 tierColor=1::3 tierPic=a:b skill=101**102");
        Assert.Equal([30, 0, 27, 20, 20], new[] { (2, 0), (3, 0), (1, 2), (1, 0), (1, 3) }.Select(it => table.GetAttack(7, it.Item1, it.Item2)));
        Assert.Equal([0, 150, 250, 0], new[] { 0, 1, 2, 3 }.Select(tier => table.GetToExperence(7, tier)));
        Assert.Equal([1, 0, 3], table.GetTierColors(7));
        Assert.Equal(0, table.GetColorIndex(7, 2));
        Assert.Equal(["", "b", ""], new[] { 0, 2, 3 }.Select(tier => table.GetPic(7, tier)));
        var arm = new Arm { GDSID = 7 };
        Assert.Equal([101, 102], table.GetArmSkill(arm).OrderBy(skill => skill.Key).Select(skill => skill.Value.ID));
        Assert.Same(arm, table.GetArmSkill(arm)[1].TheArm);
        Assert.Equal((0, "", 0), (table.GetRare(9), table.GetReq(9), table.GetAttack(9, 0, 1)));
        Assert.Null(table.GetIntData(7, null, ':'));
    }

    [Fact]
    public void StonesStandBesideTheirValues()
    {
        var table = TableText.Load<GDS_GearSkill, GearSkill>(
            "skillid=1001 type=7 iconlevel=3 icontarget=horse lv=100*150*200 item=42001*42002 val=50*80", "skillid=20000001", "skillid=19999999 item=42001*42002 val=50");
        Assert.Equal([200, 0], new[] { 3, 4 }.Select(level => table.GetLevelData(1001, level)));
        Assert.Equal([80, 0], new[] { 42002, 42003 }.Select(stone => table.GetStoneData(1001, stone)));
        Assert.Equal(0, table.GetStoneData(19999999, 42001));
        Assert.Equal("Aperture_Light3_Debuff Aperture_dark3 horse_Light_Debuff horse_dark",
            string.Join(" ", table.GetIconLevel(1001, true), table.GetIconLevel(1001, false), table.GetIconTarget(1001, true), table.GetIconTarget(1001, false)));
        Assert.Equal([1001, 19999999], table.GetBaseSkills());
    }

    [Fact]
    public void SkillsOfATierComeInGroups()
    {
        var table = TableText.Load<GDS_TierSkill, GearTierSkill>("tier=2 partid=3 skill=11_5:12_5*21_1 levelItem=3001*3002 levelItemCount=5*10");
        Assert.Equal(["11", "12"], table.GetSkillIDs(1, 3, 2)!);
        Assert.Equal(["21"], table.GetSkillIDs(2, 3, 2)!);
        Assert.Null(table.GetSkillIDs(3, 3, 2));
        Assert.Null(table.GetSkillIDs(0, 3, 2));
        Assert.Equal([3001, 3002], table.GetUpgradeItemIDs(3, 2)!);
        Assert.Equal("", table.GetSkill(2, 3));
        Assert.Null(table.GetResetItemIDs(2, 3));
    }

    [Fact]
    public void ProgressEndsAtTheFirstGap()
    {
        var levels = TableText.Load<GDS_GearLevelUp, DataTable.GearLevelUp>(
            "gearid=7 level=1 item=501*502*503 showRate=9000*6000*3000 mightSucc=30 mightFail=5", "gearid=7 level=2 item=501*502 showRate=9000", "gearid=7 level=4");
        Assert.Equal([2, 0], new[] { 7, 8 }.Select(levels.GetArmMaxLevel));
        Assert.Equal([6000, 0, 0, 0], new[] { (1, 502), (1, 504), (2, 501), (9, 501) }.Select(it => levels.GetItemShowRate(7, it.Item1, it.Item2)));
        Assert.Equal(5, levels.GetStrengthenMight(7, 1, false));
        var advance = TableText.Load<GDS_GearAdvance, DataTable.GearAdvance>("GEARID=7 STAR=1 NEEDGEAR=0 ITEM=0 GENERALGEAR=1;2");
        var row = advance.GetItemById(7, 1);
        Assert.Null(advance.GetNeedgear(row));
        Assert.Equal(["0"], advance.GetItem(row)!);
        Assert.Equal(["1", "2"], advance.GetGeneralgear(row)!);
        Assert.Equal(0, advance.GetGearHP(7, 1));
        Assert.Equal([2101, 2102], TableText.Load<GDS_GearItemChestList, DataTable.GearItemChest>("itemId=5 chestList=2101//2102/").GetCanBuyItemList(5));
    }
}
