namespace Highmarch.Client.Tests;

/// <summary>What client and realm reckon alike for heroes.</summary>
public sealed class HeroRulesTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    private static readonly HeroStrength hero = new(4, 50, 100, 30);

    /// <summary>Levels 1 to 5 end at 100, 200 ... of renown.</summary>
    /// <summary>A hero who brings home 100 at the first level.</summary>
    [Theory]
    [InlineData(10101, 1, 1, 100)]
    [InlineData(10101, 1, 2, 0)]            // that tier is still too high for him
    [InlineData(10101, 2, 2, 100)]
    [InlineData(10101, 7, 7, 122)]
    [InlineData(10701, 1, 2, 0)]
    [InlineData(10701, 2, 3, 100)]          // some heroes reach one tier further
    [InlineData(10801, 6, 1, 1586)]
    public void TheFallenComeHomeByTheirTier(int skill, int level, int tier, int saved) =>
        Assert.Equal(saved, HeroRescue.Saved(skill, level, "1_40_1*2_20_0*3_0_2", new(5, 20, 7, 10), tier));

    [Theory]
    [InlineData(1, 0, 5, 1)]
    [InlineData(1, 100, 5, 1)]      // exactly the renown of a level is still that level
    [InlineData(1, 101, 5, 2)]
    [InlineData(2, 399, 5, 4)]
    [InlineData(3, 50, 5, 3)]       // it never sinks
    [InlineData(1, 450, 3, 3)]      // not above the cap
    [InlineData(1, 100000, 9, 5)]   // nor above the table
    [InlineData(2, 350, 0, 4)]      // without a cap only the table bounds it
    [InlineData(7, 900, 9, 7)]      // a level that the table lacks stays
    public void RenownEarnsLevels(int from, int renown, int cap, int level)
    {
        var levels = TableText.Load<GDS_HeroLevel, DataTable.HeroLevel>([.. Enumerable.Range(1, 5).Select(it => $"HERO_ID=1 RENOWN_LEVEL={it} RENOWN={it * 100}")]);
        Assert.Equal(level, HeroRules.Level(levels, 107, from, renown, cap));
    }

    [Theory]
    [InlineData("10_2_0_0.5_0", 10002, 68)]
    [InlineData("10_2_0_0.5_0", 20001, 0.68)]
    [InlineData("0_0_0.1_0_-1", 10003, -25)]
    [InlineData("3", 20021, 3)]                 // what a list lacks counts as nothing
    [InlineData("3_0_0_0_0_9", 10002, 3)]
    [InlineData("", 10002, 0)]
    public void SkillsAreWorthWhatTheirHeroIs(string parameters, long effect, float value) => Assert.Equal(value, HeroRules.Value(parameters, effect, hero), 4);

    /// <summary>Only what a level gives by itself and by the hero's level counts. There is no level 0.</summary>
    [Theory]
    [InlineData(1, 14)]
    [InlineData(2, 2)]
    [InlineData(3, 3)]      // 3.9: parts are cut off
    [InlineData(4, -3)]     // -3.9 too
    [InlineData(5, 0)]      // no such level
    public void ASkillGainsWhatItsLevelHasMoreThanTheOneBelow(int level, int gain)
    {
        var levels = TableText.Load<GDS_HeroSkillLevel, DataTable.HeroSkillLevel>("SKILLID=7 SKILLLV=1 PARAMS=6_2_0_0_0", "SKILLID=7 SKILLLV=2 PARAMS=8_2_9_9_9",
            "SKILLID=7 SKILLLV=3 PARAMS=11.9_2_0_0_0", "SKILLID=7 SKILLLV=4 PARAMS=8_2_0_0_0");
        Assert.Equal(gain, HeroRules.Gain(levels, 7, level, hero.Level));
    }

    [Theory]
    [InlineData(10002, 54, 100, 30, 4280)]
    [InlineData(10003, 50, 104, 30, 4280)]
    [InlineData(10006, 54, 96, 30, 4200)]
    [InlineData(10007, 46, 104, 30, 4200)]
    [InlineData(10008, 50, 100, 34, 4280)]
    [InlineData(10004, 50, 100, 30, 4200)]      // the march skill makes nobody stronger
    [InlineData(20001, 50, 100, 30, 4200)]
    public void SomeSkillsMakeTheirHeroStronger(long effect, int attack, int health, int load, int might)
    {
        var stronger = HeroRules.Add(hero, effect, 4);
        Assert.Equal((new(4, attack, health, load), might), (stronger, HeroRules.Might(stronger)));
    }
}
