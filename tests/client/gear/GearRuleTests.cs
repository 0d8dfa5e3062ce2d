/*
 * Checks the arithmetic of gear: what pieces, skills, sets and stars add, how knights grow by
 * level, how values become text, and how battle reports are read back. Make builds a piece from
 * its kind, and Sums turns the result of Calculate into one line, so that a missing or surplus
 * bonus shows as plainly as a wrong number. Set rules are tried on GearRules directly with made-up
 * sets, without any pieces.
 */
namespace Highmarch.Client.Tests;

/// <summary>What gear adds, and how the player reads it.</summary>
public sealed class GearRuleTests : GearTest
{
    /// <summary>
    /// Without a category the last digit of the kind decides, so 12 goes to place 2 and 14 to place
    /// 4. Skill 0 means no skill; any other lies at position 0.
    /// </summary>
    private static Arm Make(int kind, int star = 0, int skill = 0, int stone = 0, int level = 1, int category = 0) => new()
    {
        GDSID = kind, Category = category == 0 ? kind % 10 : category, StarLevel = star, SkillLevel = level, KnightID = Godric, Setid = Manager.getSetid(kind),
        Threesetattribute = Manager.GetThreesetattribute(kind), Fivesetattribute = Manager.GetFivesetattribute(kind),
        Skills = skill == 0 ? [] : new() { [0] = new() { ID = skill, Position = 0, Stone = stone } },
    };

    /// <summary>
    /// The maps come in the order of GearBonus from 1 on, so the map at index 0 belongs to bonus 1.
    /// Each key is a troop type. Zeros are dropped, and rounding to six digits hides the noise of
    /// floating point.
    /// </summary>
    private static string Sums(params Arm[] arms) => string.Join(' ', GearReport.Instance.Calculate(arms)!
        .SelectMany((map, at) => map.Where(entry => entry.Value != 0).Select(entry => $"{(GearBonus)(at + 1)}{entry.Key}={GearManager.Plain(Math.Round(entry.Value, 6))}")));

    [Fact]
    public void EachPieceAddsToItsTroops()
    {
        Assert.Equal("", Sums());
        Assert.Equal("Attack1=0.1 Attack3=0.1", Sums(Make(12)));
        // The troop limit of 20 is the piece's own. Skill 103 would add 20 more for type 1, but
        // without a star it does not count, so 40 here would mean that it did.
        Assert.Equal(
            "Attack1=0.04 Attack2=0.04 Attack3=0.04 Life1=0.01 Life2=0.01 Life3=0.01 TroopLimit1=20 TroopLimit2=20 TroopLimit3=20 Load1=0.001 Load2=0.001 Load3=0.001",
            Sums(Make(11, skill: 103)));
    }

    /// <summary>Skills count where a star has opened their place.</summary>
    [Theory]
    [InlineData(0, 101, 42001, "")]
    [InlineData(1, 101, 0, "Attack1=0.01 Attack2=0.01 Attack3=0.01")]
    [InlineData(1, 101, 42001, "Attack1=0.015 Attack2=0.015 Attack3=0.015")]
    [InlineData(1, 101, 41999, "Attack1=0.01 Attack2=0.01 Attack3=0.01")]
    [InlineData(1, 103, 0, "TroopLimit1=20")]
    [InlineData(1, 107, 0, "EnemyLife1=0.03 EnemyLife2=0.03 EnemyLife3=0.03")]
    public void SkillsCountFromTheirStarOn(int star, int skill, int stone, string sums) =>
        Assert.Equal(sums, Sums(new Arm { GDSID = 99, StarLevel = star, SkillLevel = 1, Skills = Make(11, star, skill, stone).Skills }));

    /// <summary>Three pieces of both: the one that begins later counts.</summary>
    [Theory]
    [InlineData("aa", "")]
    [InlineData("aaa", "Attack=0.05 TroopLimit=200")]
    [InlineData("aaaaa", "Attack=0.05 Life=0.03 TroopLimit=200")]
    [InlineData("aaabbb", "Life=0.07")]
    [InlineData("abaabb", "Life=0.07")]
    [InlineData("aaaabb", "Attack=0.05 TroopLimit=200")]
    [InlineData("ccc", "")]
    public void OnlyTheLargestSetCounts(string worn, string gives)
    {
        // Only troop type 1 is summed, which is enough, as the sets here name no type.
        var sums = new GearSums([1]);
        // In "1_500:3_200" the colon parts bonuses and the underscore parts number from value:
        // bonus 1 gets 500 / 10000 = 0.05, but the troop limit stays a plain 200. The second text
        // of a set joins in at five pieces. The unreadable "oops:1_" must add nothing and not
        // throw.
        GearRules.AddSet(sums,
            worn.Select(set => set switch { 'a' => new GearRules.OfSet("1", "1_500:3_200", "2_300"), 'b' => new("2", "2_700", ""), _ => new("3", "oops:1_", "") }).ToArray());
        Assert.Equal(gives,
            string.Join(' ', Enum
                .GetValues<GearBonus>()
                .Where(what => what is > 0 and < GearBonus.Critical && sums[what, 1] != 0)
                .Select(what => $"{what}={GearManager.Plain(sums[what, 1])}")));
    }

    /// <summary>What the tip of a piece promises with advance stars comes in fights.</summary>
    [Theory]
    [InlineData("66666", "Attack=0.01 Life=0.009")]
    [InlineData("66661", "Attack=0.01 Life=0.003")]
    [InlineData("311", "Attack=0.0025")]
    [InlineData("", "")]
    public void StarsMakeASetStrongerInFights(string stars, string gives)
    {
        var sums = new GearSums([1]);
        // Only the extra from stars is summed, as AddSet is not called: five sixes add 0.01 to an
        // attack of 0.05. With one star at 1 the attack keeps that, but life falls from 0.009 to
        // 0.003. Fewer stars than pieces, or none, are allowed.
        GearRules.AddSetStars(sums, Enumerable.Repeat(new GearRules.OfSet("1", "1_500:3_200", "2_300"), 5).ToArray(), stars.Select(star => star - '0'));
        Assert.Equal(gives, string.Join(' ', Enum.GetValues<GearBonus>().Where(what => what is > 0 and < GearBonus.Critical && sums[what, 1] != 0)
            .Select(what => $"{what}={GearManager.Plain(Math.Round(sums[what, 1], 6))}")));
    }

    /// <summary>By rank each level counts more; beyond the last bound as much as in the last rank.</summary>
    [Theory]
    [InlineData(60, 60, 1)]
    [InlineData(61, 91.5f, 1.1f)]
    [InlineData(70, 105, 1.1f)]
    [InlineData(71, 142, 1.15f)]
    [InlineData(80, 160, 1.15f)]
    public void NoLevelMakesAKnightWeaker(int level, float strength, float skills)
    {
        var table = GameMain.GdsManager.GetGds<GDS_KnightBasic>();
        // The factor of a rank applies to the whole level, not just to the levels above the bound:
        // 61 gives 61 x 1.5 = 91.5, and 71 gives 71 x 2 = 142.
        Assert.Equal(
            (strength, skills),
            (GearRules.OfKnight(table, "1", level, 0, true, (all, name) => all.GetKnightAttackCoefList(name)), GearRules.SkillRatio(table, "1", level, 1, true)));
    }

    [Fact]
    public void AKnightIsStrongerWithGear()
    {
        Assert.Equal((40, 0), (Manager.GetShowKnightAttackLongVal(Knight(Godric)), Manager.GetKnightTroop(Knight(Godric))));
        Manager.PutArm(Make(11), Knight(Godric));
        // The troops rise from 0 to 20, the same troop limit that the sums show for a piece of
        // kind 11.
        Assert.Equal((48, 42, 20), (Manager.GetShowKnightAttackLongVal(Knight(Godric)), Manager.GetShowKnightLifeLongVal(Knight(Godric)), Manager.GetKnightTroop(Knight(Godric))));
        // Kind 12 fits Godric but not Ivo, while 14 fits Ivo, so the answer depends on both piece
        // and knight.
        Assert.Equal((true, false, true), (Manager.CanPutArm(Make(12), Knight(Godric)), Manager.CanPutArm(Make(12), Knight(Ivo)), Manager.CanPutArm(Make(14), Knight(Ivo))));
    }

    [Fact]
    public void ValuesAreReadAsTexts()
    {
        var (arm, ratio, count) = (Make(11, 1, 101, 42001), new ArmSkill { ID = 101 }, new ArmSkill { ID = 103 });
        arm.Star = 2;
        // From a thousand percent on the decimal is left out. -0.0049 is -0.49 percent and shows
        // as -0.5%, so values are rounded and not cut.
        Assert.Equal(["12.3%", "1234%", "-0.5%", "0.0%"], new[] { 0.1234, 12.345, -0.0049, 0 }.Select(Manager.GearFormatString));
        // Skill 101 is a ratio and reads as a percentage, skill 103 a plain count. Comparisons
        // carry a sign, even at zero.
        Assert.Equal(["1.0%", "20", "1.5%", "+0.5%", "+0"],
            [Manager.GetSkillData(arm, ratio), Manager.GetSkillData(arm, count), Manager.GetSkillData(arm, ratio,
                42001), Manager.GetCompareSkillData(arm, ratio, 42001), Manager.GetCompareSkillData(arm, count, 0)]);
        Assert.Equal(["2.5%", "48", "1.5%", "0.0%"],
            [Manager.GetSkillData(arm, ratio, 0, 1), Manager.GetSkillData(arm, count, 0, 2), Manager.GetStarSkillData(arm, 2, 1), Manager.GetStarSkillData(arm, 2, 6)]);
        // CompareSkill gives 2 for different skills, 1 for the same skill with another stone and 0
        // for equal ones. The 3 is no result of it: it only marks that the second comparison gave
        // 2 as well.
        Assert.Equal((2, 3, 1, 0), (Manager.CompareSkill(arm, ratio, arm, count), Manager.CompareSkill(arm, ratio, arm, new() { ID = 104 }) is 2
            ? 3
            : 0, Manager.CompareSkill(arm, ratio, arm, new() { ID = 101, Stone = 42001 }), Manager.CompareSkill(arm, ratio, arm, ratio)));
    }

    /// <summary>The knight of each side, as reports of battles tell them.</summary>
    [Fact]
    public void AReportTellsWhatTheKnightsWore()
    {
        var told = JSONParse.ParseStatic(
            """{"s0Kid":4,"s0kName":"3","s0KLv":20,"s0Gear":{"g77":{"star":1,"type":11,"level":2,"tier":1,"skill":{"sk1":101,"sl1":42001}},"g78":{"type":14,"star":2}},"s1Kid":5}""")!;
        var knight = GearReport.Instance.ParseSelf(told, 0)!;
        // The id of a piece is in its key, so "g77" becomes 77, and type 11 puts it at place 1.
        // Skills are numbered from 1 in the report but from 0 in the arm.
        Assert.Equal((4, 77, 78, 101), (knight.KnightID, knight.GetArm(1)!.PlayerID, knight.GetArm(4)!.PlayerID, knight.GetArm(1)!.Skills[0].ID));
        // Side 1 names only a knight's id, which is not enough to make a knight of it.
        Assert.Null(GearReport.Instance.ParseEnemy(told, 1));
        var more = GearReport.Instance.Minus(
            GearReport.Instance.Format(GearReport.Instance.Calculate(knight.Arms)),
            GearReport.Instance.Format(GearReport.Instance.Calculate([]))!)!;
        Assert.Equal(0.075, more[2].attack, 9);
        // False does not mean that nothing was read: ItemIds is filled all the same, with 101 from
        // "i101", while "i0" is skipped.
        Assert.False(GearReport.Instance.ParseChest(JSONParse.ParseStatic("""{"dropItems":{"i101":2,"i0":5}}""")));
        Assert.Equal([101], GearReport.Instance.ItemIds);
    }
}
