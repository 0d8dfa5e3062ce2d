namespace Highmarch.Client.Tests;

public sealed class HeroTableTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void HeroesOfAHundredShareTheirLevels()
    {
        Assert.Equal(9, TableText.Load<GDS_HeroLevel, DataTable.HeroLevel>("HERO_ID=105 RENOWN_LEVEL=7 LIFE=9").GetItemById(10501, 7)?.LIFE);
        var heroes = TableText.Load<GDS_HeroBasic, DataTable.HeroBasic>("ID=1 ELEVATELEVEL=10*20*30");
        Assert.Equal([true, true, false, false], new[] { (20, 0), (20, 1), (20, 2), (15, 0) }.Select(it => heroes.IsElevateLevel(1, it.Item1, it.Item2)));
        var awake = TableText.Load<GDS_HeroAwakeLevel, DataTable.HeroAwakeLevel>("AWAKERENOWNLEVEL=3 ATTACK=7", "AWAKERENOWNLEVEL=1 ATTACK=1", "AWAKERENOWNLEVEL=3 ATTACK=2");
        Assert.Equal(7, awake.GetItemByLevel(3)?.ATTACK);
        Assert.Equal([1, 3, 3], awake.GetItemLst().Select(row => row.AWAKERENOWNLEVEL));
    }

    [Fact]
    public void AReloadDoesNotDoubleTheSkinsOfAHero()
    {
        string[] rows = ["SKIN_ID=501 HERO_ID=12", "SKIN_ID=601 HERO_ID=13", "SKIN_ID=502 HERO_ID=12"];
        var table = TableText.Load<GDS_HeroSkin, DataTable.HeroSkin>(rows);
        TableText.Load<GDS_HeroSkin, DataTable.HeroSkin>(table, rows);
        Assert.Equal([501, 502], table.GetHeroSKinLst(12)!.Select(skin => skin.SKIN_ID));
        Assert.Null(table.GetHeroSKinLst(14));
    }

    [Fact]
    public void RelicsKeepTheirItems()
    {
        var table = TableText.Load<GDS_Relic, DataTable.Relic>("RELIC_ID=1 ITEMID=40", "RELIC_ID=2 ITEMID=40");
        TableText.Load<GDS_Relic, DataTable.Relic>(table, "RELIC_ID=3 ITEMID=40", "RELIC_ID=4 ITEMID=41");
        Assert.Equal((1, 4), (table.relic_Diction[40], table.relic_Diction[41]));
    }

    [Theory]
    [InlineData(1234, 12.3f)]
    [InlineData(25, 0.2f)]
    [InlineData(75, 0.8f)]
    [InlineData(5, 0f)]
    public void TheBonusForTwoRelicsHasOneDecimalPlace(int hundredths, float bonus) =>
        Assert.Equal(bonus, TableText.Load<GDS_RelicSet, DataTable.RelicSet>($"SET_ID=1 TWO_VALUE={hundredths}").GetTwoSetValue(1));

    [Fact]
    public void RelicValuesFollowLevelAndPlace()
    {
        Assert.Equal(140, TableText.Load<GDS_RelicSet, DataTable.RelicSet>("SET_ID=1 FOUR_VALUE=100_2_0.5_0_0").GetFourSetValue(1, 10, 40, 7, 3));
        var skills = TableText.Load<GDS_RelicSkill, DataTable.RelicSkill>("SKILL_ID=1 LEVEL_VALUE=1_150;2_300;3_450");
        Assert.Equal([3f, 0f], new[] { 2, 4 }.Select(level => skills.getDeputySkillValue(1, level)));
        var levels = TableText.Load<GDS_RelicUpgrade, DataTable.RelicUpgrade>(
            "RELIC_ID=9 LEVEL=1 EXP=100 MAIN_VALUE=120_80_60_2500", "RELIC_ID=9 LEVEL=2 EXP=200",
            "RELIC_ID=9 LEVEL=3 EXP=300");
        Assert.Equal([100, 300, 600], levels.getExpList(9));
        Assert.Equal(0, levels.getCurLevelExp(9, 4));
        Assert.Equal([0f, 80f, 25f, 0f], new[] { 0, 2, 4, 5 }.Select(skill => levels.getMainSkillValue(9, 1, skill)));
    }

    [Fact]
    public void KnightTiersAreBoundedByLevels()
    {
        var table = TableText.Load<GDS_KnightBasic, DataTable.KnightBasic>("ID=1 PROMOTIONTIER=60*20*40 ATTACKCOEF=0.5*1.25", "ID=2 PROMOTIONTIER=20*40*");
        Assert.Equal([-1, 0, 1, -1], new[] { 20, 21, 41, 61 }.Select(level => table.GetKnightLevelTangeIndexInTiers(1, level)));
        Assert.Equal([0, 20, 40], table.GetKnightPromotionTierLvel("2"));
        Assert.Equal([0.5f, 1.25f], table.GetKnightAttackCoefList(1));
        Assert.Empty(table.GetKnightAttackCoefList(9));
    }
}
