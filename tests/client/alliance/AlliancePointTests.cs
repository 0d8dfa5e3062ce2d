/*
 * Covers giving goods and items to the alliance, claiming points, reading conditions and learning
 * skills. The constructor reads the real tables from the content folder, lays a small seed with
 * two cities and gives it to the game; the tests then act on Us and Me, which are views of the
 * shared GameMain.Ava. A test that needs an answer puts a message in Server.Messages under its
 * endpoint, makes the call and lets Settle deliver it before looking at the state.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What members give to their alliance, and what it learns for that.</summary>
public sealed class AlliancePointTests : NetTest
{
    private readonly HashObject seed;
    /// <summary>
    /// The two handlers added in the constructor and the callback of a gift write here in turn, so
    /// one string proves both the totals and their order.
    /// </summary>
    private string told = "";

    public AlliancePointTests()
    {
        seed = GameMain.Instance.getSeed();
        var tables = GameMain.GdsManager;
        foreach (var table in (NewGDS[])[
            tables.GetGds<GDS_AllianceDonate>()!, tables.GetGds<GDS_AllianceUpgrade>()!,
            tables.GetGds<GDS_AllianceSkill>()!, tables.GetGds<GDS_Buff>()!])
            table.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", table.FileName + ".tsv")));
        Us.OnEapChanged += (_, now) => told += $"alliance {now}; ";
        Me.OnEapChanged += (_, now) => told += $"me {now}; ";
        // City 8 holds 9000 gold, from which the gift of goods is taken.
        seed.Table = JSONParse.ParseStatic(
            """{"cities":[[0,"Home",1,1,1,0,1],[8,"Port",1,1,1,0,2]],"resources":{"city8":{"rec1":[0,0,0,0],"rec2":[0,0,0,0],"rec3":[0,0,0,0],"rec4":[0,0,0,0],"rec7":[0,0,0,0]}},"citystats":{"city8":{"gold":[9000,0],"pop":[1,1,1,1]}}}""")!.Table;
        TestStage.GiveSeed();
        Us.Level = 1;
    }

    private static AvaAlliance Us => GameMain.Ava.Alliance;
    private static AvaPlayer Me => GameMain.Ava.Player;

    [Fact]
    public void GoodsGoWhenTheServerHasThem()
    {
        // The answer brings 10 points for stone and 5 for gold. They are added one after the
        // other, for the alliance before the player, which gives the totals 10 and then 15 in the
        // log.
        Server.Messages["allianceDonate.php"] = new PBMsgAllianceDonate { goldAp = 5, stoneAp = 10, cap = 400 };
        var gift = new AvaDonateResource { Glod = 5999 };
        Me.DonateResource(8, gift, () => told += "done");
        // The amount must be fixed when the call is made: 9000 - 5999 = 3001 gold remain, although
        // the gift says 1 when the answer arrives.
        gift.Glod = 1;          // the slider moves on before the answer
        Settle();
        Assert.Equal("alliance 10; me 10; alliance 15; me 15; done", told);
        Assert.Equal((400L, 10, 5), (Us.CumulatePoint, Me.StoneAp, Me.GoldAp));
        Assert.Equal(9000 - 5999, _Global.INT64(seed.At("citystats", "city8", "gold", "a0")));
    }

    [Fact]
    public void AnItemCountsOnce()
    {
        Server.Messages["allianceDonate.php"] = new PBMsgAllianceDonate { itemAp = 2, level = 3 };
        var item = AvaDonateItem.DonateItemList()[0];
        Me.DonateItem(7, item, null);
        Settle();
        // One answer raises three things: the count for this item to 1, the alliance's level to 3
        // and the player's points by the 2 of itemAp.
        Assert.Equal((1, 3, 2L), (Me.DonateItemTime(item.Id), Us.Level, Me.ExpendablePoint));
        Assert.Equal(item.Id, Server.Message<PBMsgReqAllianceDonate>("allianceDonate.php").itemid);
    }

    [Fact]
    public void PointsAreClaimedAndLostWithTheAlliance()
    {
        Me.UnclaimedPoint = 30;
        // Claiming moves the 30 points out of UnclaimedPoint and adds them to both
        // AlliesPurchaseAp and ExpendablePoint; leaving the alliance later sets these two and the
        // alliance's level to 0.
        Me.Claim(null);
        Settle();
        Assert.Equal((30, 0, 30L), (Me.AlliesPurchaseAp, Me.UnclaimedPoint, Me.ExpendablePoint));
        GameMain.Ava.OnLeaveAlliance();
        Assert.Equal((0, 0L, 0), (Me.AlliesPurchaseAp, Me.ExpendablePoint, Us.Level));
    }

    [Theory]
    [InlineData(999, 0)]
    [InlineData(1000, 1)]
    [InlineData(2500, 2)]
    public void OnlyWholeUnitsEarn(long gold, int points)
    {
        // A unit of gold is 1000 and the division rounds down: 2500 earn 2 points, and 2 points
        // turn back into 2000, not 2500.
        Assert.Equal(points, AvaDonateResource.CountToAp(0, gold));
        Assert.Equal(points * 1000, AvaDonateResource.ApToCount(0, points));
    }

    [Fact]
    public void NobodyGivesMoreThanTheLevelAllows()
    {
        // One point below the limit leaves room for one unit, 1000 stone. Two points more put the
        // player one above the limit, and the answer must be 0 and not -1000.
        Me.StoneAp = AvaDonateResource.ApLimit(1, 3) - 1;
        Assert.Equal(1000, Me.MaxDonateStone());
        Me.StoneAp += 2;
        Assert.Equal((0L, 0), (Me.MaxDonateStone(), AvaDonateResource.ApLimit(1, 5)));
    }

    [Fact]
    public void ConditionsAreReadByTheirLetters()
    {
        // Parts are split at ';' and their numbers at '_'. The bare "p" must not wipe out the 15
        // read before it, and "b_3", which lacks its second number, adds no building.
        var read = new AvaDonateCondition("b_10_5;as_3_2;p_15;al_2;p;b_3;m_700;b_11_1");
        Assert.Equal((15, 2, 700L), (read.PlayerLevel, read.AllianceLevel, read.Might));
        Assert.Equal([(10, 5), (11, 1)], read.Buildings);
        Assert.Equal([(3, 2)], read.AllianceSkills);
    }

    [Fact]
    public void ASkillIsLearnedStepByStepAndFollowsTheServer()
    {
        var skill = Us.Skills[0];
        Assert.Equal((0, 0, 500), (skill.Level, skill.Value, skill.ToNextLevelCost.Eap));
        // 600 points cover the cost of 500, and the 100 left over are checked after the upgrade.
        Us.ExpendablePoint = 600;
        Assert.True(Us.SkillToNextLevelCostSatisfied(skill) && Us.SkillToNextLevelRequirementSatisfied(skill));
        skill.Upgrade(12, null, null);
        Settle();
        Assert.Equal((1, 100L, 10101), (skill.Level, Us.ExpendablePoint, skill.BuffId));
        Assert.False(Us.SkillToNextLevelRequirementSatisfied(skill));     // the alliance must be of level 2

        // The server's level replaces the local one even across several steps, and the unknown
        // skill 999 in the same answer must do no harm.
        Server.Messages["allianceSkillInfo.php"] = new PBMsgAllianceSkillInfo {
            skillList = { new() { skillId = skill.Id, skillLevel = skill.MaxLevel }, new() { skillId = 999, skillLevel = 1 } } };
        // Taken at level 1, to compare with what the skill reports once it stands at its last
        // level.
        var cost = skill.ToNextLevelCost.Eap;
        Us.GetSkillInfoFromServer(12, null);
        Settle();
        Assert.Equal(skill.MaxLevel, skill.Level);
        Assert.True(skill.ToNextLevelCost.Eap == cost && skill.MaxLevel > 1);      // beyond the last level the tables say nothing
    }
}
