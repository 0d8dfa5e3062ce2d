/*
 * Checks what HeroInfo works out from its own fields and the game tables, from renown and
 * elevation to awakening, sleep, relics and copying. The constructor loads a few small rows first,
 * because the derived values look them up by type and level, and the expected numbers follow from
 * those rows. A test then sets the fields it needs on the hero and reads the results. Relic tests
 * go through Wear, which gives the relics to HeroRelicManager and only their ids to the hero.
 */
namespace Highmarch.Client.Tests;

/// <summary>What a hero's record derives from the tables. His type ends its stages at levels 2 and 4 and can be awakened from 4 on.</summary>
public sealed class HeroRecordTests : NewsTest
{
    /// <summary>
    /// xUnit builds the class anew for each case, so changes to this hero never reach another test.
    /// </summary>
    private readonly HeroInfo hero = new(9, 0) { Type = 101, Level = 1, Attack = 50, Health = 40, Load = 30, CurTotalRenown = 60, NextTotalRenown = 100 };

    public HeroRecordTests()
    {
        // A star parts the elevations and a colon the items of one: the first takes 5 of item 61
        // and 1 of 62, the second 9 of 62. MAXSKILLLEVELS has nothing after its star, so the
        // second elevation names no bound.
        Load<GDS_HeroBasic, DataTable.HeroBasic>("ID=101 ELEVATELEVEL=2*4 REQUIREMENTS=61_5:62_1*62_9 MAXSKILLLEVELS=4* AWAKELV=4 WAWKEITEM=41_10;33_2;41_5;x_1;5_5",
            "ID=102 ELEVATELEVEL=2*4 REQUIREMENTS=61_5");
        // A hero of type 101 finds these rows under HERO_ID 1. RENOWN is the total at which a
        // level ends.
        Load<GDS_HeroLevel, DataTable.HeroLevel>([
            .. Enumerable.Range(1, 5).Select(it => $"HERO_ID=1 RENOWN_LEVEL={it} RENOWN={it * 100} ATTACK={it * 10} LIFE={it * 5} TROOP_NUM={it}")]);
        // Unlike RENOWN above, these amounts count for one level each and are summed.
        Load<GDS_HeroAwakeLevel, DataTable.HeroAwakeLevel>("AWAKERENOWNLEVEL=1 AWAKERENOWN=100", "AWAKERENOWNLEVEL=2 AWAKERENOWN=200", "AWAKERENOWNLEVEL=3 AWAKERENOWN=300");
        Load<GDS_HeroDestinyFlame, DataTable.HeroDestinyFlame>("POSITION=1 REQUIREMENT=1_1 AWAKELEVEL=1", "POSITION=2 REQUIREMENT=1_1 AWAKELEVEL=2");
        // TWO_VALUE is in hundredths, so 500 gives 5.
        Load<GDS_RelicSet, DataTable.RelicSet>("SET_ID=7 TWO_VALUE=500 FOUR_VALUE=1_1_0_0_0", "SET_ID=8 TWO_VALUE=300");
        // LEVEL_VALUE pairs a level with hundredths. Skills 3 and 4 share a text, which is what
        // lets them be added up.
        Load<GDS_RelicSkill, DataTable.RelicSkill>("SKILL_ID=3 DESC={0}a LEVEL_VALUE=1_150", "SKILL_ID=4 DESC={0}a LEVEL_VALUE=2_200", "SKILL_ID=5 DESC={0}b LEVEL_VALUE=1_200");
        Load<GDS_Relic, DataTable.Relic>("RELIC_ID=7 SET_ID=7", "RELIC_ID=8 SET_ID=8");
        Grow("""{"items":{"i61":4},"heroElevateOpened":1}""");
    }

    [Theory]
    [InlineData(1, 60, 60, 100)]
    [InlineData(3, 260, 60, 100)]
    public void HisRenownIsCountedFromTheBeginningOfHisLevel(int level, int renown, int earned, int needed)
    {
        (hero.Level, hero.CurTotalRenown, hero.NextTotalRenown) = (level, renown, level * 100);
        // At level 3 the 200 that ended level 2 is taken off both numbers: 260 - 200 = 60 and 300
        // - 200 = 100.
        Assert.Equal((earned, needed), (hero.ExcessRenown, hero.NextRenown));
    }

    /// <summary>Gifts and elevations take turns; above the last level only an awakened hero rises, as far as his flame lets him.</summary>
    [Theory]
    [InlineData(1, 0, false, 0, true, false)]
    [InlineData(2, 0, false, 0, false, true)]
    [InlineData(2, 1, false, 0, true, false)]
    [InlineData(5, 2, false, 0, false, false)]
    [InlineData(5, 2, true, 1, false, false)]
    [InlineData(5, 2, true, 2, true, false)]
    public void HeRisesByGiftsOrByAnElevation(int level, int elevated, bool awake, int flames, bool byGifts, bool byElevation)
    {
        (hero.Level, hero.Elevate, hero.isAwake, hero.DestinyFlameCount) = (level, elevated, awake, flames);
        // Level 2 ends a stage, so gifts stop until Elevate is 1. At level 5, the last in the
        // table, being awake is not enough with one flame, but is with two.
        Assert.Equal((byGifts, byElevation), (hero.CanLevelup, hero.CanElevate));
    }

    /// <summary>
    /// The first method gives 0 where the table names no bound, the second gives 1 instead.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(1, 4, 4)]
    [InlineData(2, 0, 1)]       // nothing is told
    [InlineData(3, 0, 1)]
    public void HisElevationBoundsHisSkills(int elevated, int level, int atLeastOne) =>
        Assert.Equal((level, atLeastOne), (hero.MaxSkillLevelOfElevate(elevated), hero.ElevateMaxSkillLevel(elevated)));

    [Fact]
    public void SavedRenownLiftsHimAfterAnElevation()
    {
        (hero.Level, hero.CurTotalRenown) = (2, 350);
        hero.CalculateLevelAndRenown();
        // Renown of 350 would reach level 4, but without an elevation the stage holds him at 2 and
        // the surplus is kept.
        Assert.Equal((2, 200, 50), (hero.Level, hero.NextTotalRenown, hero.Attack));
        hero.Elevate = 1;
        hero.CalculateLevelAndRenown();
        // He gains the difference between rows 4 and 2: attack 50 + 40 - 20 = 70, health 40 + 20 -
        // 10 = 50, load 30 + 4 - 2 = 32. Their sum is the 152 in his might.
        Assert.Equal((new HeroStrength(4, 70, 50, 32), 400, 152 * 20 + 600), (hero.Strength, hero.NextTotalRenown, hero.Might));
    }

    [Theory]
    [InlineData(101, 2, "61 5/4, 62 1/0")]
    [InlineData(101, 3, "")]
    [InlineData(102, 2, "")]        // its table tells the cost of one elevation only
    [InlineData(999, 2, "")]
    public void AnElevationTakesItems(int type, int level, string items)
    {
        (hero.Type, hero.Level) = (type, level);
        // Level 3 ends no stage and type 999 has no row; both give an empty list rather than an
        // error.
        Assert.Equal(items, string.Join(", ", hero.GetElevateReqList().Select(item => $"{item.ID} {item.ReqNum}/{item.CurNum}")));
    }

    [Fact]
    public void AnAwakenedHeroIsCountedAnew()
    {
        Assert.False(hero.IsCanAwake);
        (hero.Level, hero.CurrentTotalAwakeRenown, hero.DestinyFlameCount) = (5, 130, 2);
        // Of 130, the first awakened level takes 100 and leaves 30 towards the 200 of the second.
        // All three levels together take 600.
        Assert.Equal((true, 30, 200, 600), (hero.IsCanAwake, hero.ExcessAwakeRenown, hero.NextAwakeRenown, hero.GetRenownForMaxLevelWhenHeroAwaked()));
        // A reversed range and a negative start count as 0, and level 2 sums 100 + 200.
        Assert.Equal((0, 0, 300, 0), (hero.GetAwakeRenown(3, 2), hero.GetAwakeRenown(-1, 5), hero.GetAwakeRenownByLevel(2), hero.GetAwakeRenownByLevel(0)));
        // Item 41 keeps its first amount, 10, and 5_5 after the unreadable entry is not reached.
        Assert.Equal([(41, 10), (33, 2)], hero.GetAwakeItems().Select(item => (item.Key, item.Value)));     // up to what can't be read
    }

    [Theory]
    [InlineData(59, "59s")]
    [InlineData(60, "1m0s")]
    [InlineData(3599, "59m59s")]
    [InlineData(3725, "1h2m")]
    [InlineData(86399, "23h59m")]
    [InlineData(90061, "1d1h")]
    public void HisSleepIsToldInTwoUnits(int seconds, string text)
    {
        hero.SleepTime = seconds;
        // Smaller units are cut off, not rounded: 3725 seconds are 1h 2m 5s and read "1h2m".
        Assert.Equal(text, hero.SleepTimeDescripiton);
    }

    /// <summary>Relics as set and tier. Sets 7 and 8 give 5 and 3 for two; four of set 7 give 1 and his level.</summary>
    [Theory]
    [InlineData("7-4 7-4 7-5 7-4", RelicSetType.One_Foue_Effect, 7, 5, 7, 2)]
    [InlineData("8-4 7-4 7-4 8-4", RelicSetType.Two_Two_Effect, 8, 3, 7, 5)]
    [InlineData("7-4 7-4 7-4 8-4", RelicSetType.One_Two_Effect, 7, 5, 0, 0)]
    [InlineData("7-3 7-4 8-4 8-4", RelicSetType.One_Two_Effect, 8, 3, 0, 0)]
    [InlineData("7-4 8-4", RelicSetType.None, 0, 0, 0, 0)]
    public void RelicsOfASetDoMoreTogether(string relics, RelicSetType type, int one, float oneValue, int two, float twoValue)
    {
        Wear([.. relics.Split(' ').Select(relic => $"'relicTypeId':{relic[0]},'tier':{relic[2]}")]);
        var set = hero.CalculateRelicSet();
        // A relic of tier 3 doesn't count towards its set, so 7-3 and 7-4 make no pair. With two
        // pairs, the set worn first comes first. Four of set 7 at level 1 give 1 + 1 = 2.
        Assert.Equal((type, one, oneValue, two, twoValue), (set.setType, set.OneSetId, set.OneSetValue, set.TwoSetId, set.TwoSetValue));
    }

    [Fact]
    public void FurtherSkillsOfRelicsAddUpByTheirTexts()
    {
        Wear("'deputySkill1':3,'deputySkill1Level':1,'deputySkill2':5,'deputySkill2Level':1,'deputySkill3Level':9", "'deputySkill1':4,'deputySkill1Level':2");
        hero.Relic.AddRange([0, 99]);     // nothing, and one that the player has no more
        // Skills 3 and 4 merge into 1.5 + 2 = 3.5, so three skills make two lines. A level without
        // a skill id adds nothing.
        Assert.Equal(("3.5a\n2b\n", 2), (hero.GetAllDeputySkillInfo(), hero.AllDeputySkillCount));
    }

    [Fact]
    public void ACopyHasValuesOfItsOwnAndTheSameSkills()
    {
        hero.Skill.Add(new(10101, 1));
        hero.Relic.Add(3);
        var copy = hero.CloneHero();
        (copy.Level, copy.Status) = (3, HeroStatus.Sleeping);
        copy.Relic.Clear();
        // The copy has its own relic list, so clearing it leaves the hero's one relic in place.
        Assert.Equal((1, HeroStatus.Locked, 1, 9L, 50), (hero.Level, hero.Status, hero.Relic.Count, copy.Id, copy.Attack));
        Assert.Same(hero.Skill[0], copy.Skill[0]);
    }

    private void Wear(params string[] relics)
    {
        // Ids start at 1 on each call, so a second call in one test would reuse them. Single
        // quotes become double ones to make valid JSON.
        for (var i = 1; i <= relics.Length; i++) HeroRelicManager.Instance.Keep(new(JSONParse.ParseStatic($"{{'relicId':{i},{relics[i - 1]}}}".Replace('\'', '"'))!));
        hero.Relic.AddRange(Enumerable.Range(1, relics.Length));
    }
}
