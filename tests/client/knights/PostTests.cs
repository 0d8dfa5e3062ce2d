/*
 * Tests who holds which post and what it yields, first by reading the seeded posts and then by
 * giving and taking them through the server. Requests complete only in Settle, so a test can
 * change the city in view between asking and the answer.
 */
namespace Highmarch.Client.Tests;

/// <summary>The posts of a city, who holds them, and what that brings.</summary>
public sealed class PostTests : KnightTest
{
    private static string Holder(string post) => _Global.GetString(Seed.At("leaders", "city101", post));

    [Fact]
    public void EachPostHasItsRow()
    {
        // Rows come in the order of the menu, not of their ids, and an empty post reads as knight
        // 0.
        Assert.Equal(["11  0", "13  0", "14  0", "15 Berwin 2", "12 Aldous 1"], Rows());
        Assert.Equal((12, 15, -1, -1), (Model.getPosition("1"), Model.getPosition("2"), Model.getPosition("3"), Model.getPosition("0")));
        // A holder earns 20 for each of his levels: 30 * 20 is 600, and 12 * 20 adds 240.
        Assert.Equal((600, 0, 840L, 0L), (Model.getLeadersalary(1), Model.getLeadersalary(0), Model.getLeadersalarySum(Home), Model.getLeadersalarySum(Port)));
        Seed.Make("hideTroopQueue", "isHideTroopLimitServer").Value = 1;
        Assert.Equal((4, 15), (Rows().Length, Model.getPosition("2")));

        static string[] Rows() => [.. Model.getLeaders().Select(row => $"{row["positionId"]!.Value} {row["incumbent"]!.Value} {row["kid"]!.Value}")];
    }

    /// <summary>
    /// A bonus is half a percent for each level of the holder. In post 12 the newcomer of level 5
    /// replaces one of level 30, so building falls from 30 to 5.
    /// </summary>
    [Theory]
    [InlineData(11, "resourcefulnessKnightId", 30, 0, 0)]
    [InlineData(12, "politicsKnightId", 5, 0, 0)]
    [InlineData(13, "combatKnightId", 30, 5, 0)]
    [InlineData(14, "intelligenceKnightId", 30, 0, 5)]
    [InlineData(15, "defenseKnightId", 30, 0, 0)]
    public void AKnightTakesAPostAndLeavesIt(int post, string entry, int building, int training, int studies)
    {
        var done = 0;
        Model.assignJob(post, 3, () => done++);
        Look(Port);                                 // the post is in the city that was asked for
        Settle();
        Look(Home);
        // Taking a post costs one point of energy, from 7 to 6.
        Assert.Equal(($"cid=101 kid=3 pos={post}", "3", "6", 1), (Server.Own("assignknight.php"), Holder(entry), Field(3, "knightEnergy"), done));
        Assert.Equal((0.005f * building, 0.005f * training, 0.005f * studies), (Model.politicsBonus(), Model.combatBonus(), Model.intelligenceBonus()));
        Model.unassignKnight(post, 3, () => done++);
        Settle();
        Assert.Equal(("kid=3 cid=101", "0", 2, -1), (Server.Own("unassignKnight.php"), Holder(entry), done, Model.getPosition("3")));
    }

    [Fact]
    public void ARefusalChangesNothing()
    {
        Server.Answer = _ => """{"ok":false,"error_code":3,"msg":"No."}""";
        // The callback is for success only, so a refusal must not reach it.
        Model.assignJob(13, 3, () => Assert.Fail("He was refused."));
        Settle();
        Assert.Equal(("0", "7"), (Holder("combatKnightId"), Field(3, "knightEnergy")));
    }
}
