/*
 * Tests QuestRules as plain functions of a seed: IsMet for whether a goal is reached, IsOpen for
 * whether a quest may be shown. Seeds and quests are written as JSON in the cases, so no server,
 * menu or shared state takes part. Most cases come in pairs, one that just suffices and one that
 * just fails, which fixes the limit from both sides.
 */
namespace Highmarch.Client.Tests;

/// <summary>When goals are reached, and when quests open.</summary>
public sealed class QuestRulesTests
{
    /// <summary>
    /// A goal reads as kind, what, and number. Amounts of resources come through the function
    /// passed last, which gives 500 for resource 2 and 0 for others; goals of kind 5 and 9 are
    /// measured by it.
    /// </summary>
    private static bool IsMet(string seed, string goal, int id = 1, int city = 7) => QuestRules.IsMet(
        JSONParse.ParseStatic(seed)!, id, JSONParse.ParseStatic($$"""{"objective":{{goal}}}""")!, city, resource => resource == 2 ? 500 : 0);

    /// <summary>
    /// Of kind 5 the highest level is 3, two stand at level 1 or more, and the levels add up to 3 +
    /// 2 + 0 = 5. These are the limits of the first three cases. The level 9 belongs to kind 6 and
    /// must not count.
    /// </summary>
    private const string Buildings = """{"buildings":{"city7":{"pos1":["5","3","1","1"],"pos2":["5","2","2","2"],"pos3":["5","0","3","3"],"pos4":["6","9","4","4"]}}}""";
    /// <summary>
    /// Level 4 is the best that counts for city 7: the 9 has no tileType, and the 8 belongs to city
    /// 8.
    /// </summary>
    private const string Land = """{"wilderness":{"city7":{"t1":{"tileType":"10","tileLevel":"4"},"t2":{"tileLevel":9}},"city8":{"t3":{"tileType":10,"tileLevel":8}}}}""";
    /// <summary>
    /// Gold is worked out from the first number of pop and the second of gold: 205 * 10 / 100 =
    /// 20.5, which reaches 20 but not 21.
    /// </summary>
    private const string Stats = """{"citystats":{"city7":{"gold":[0,10],"pop":[205,400,90,120]}},"resources":{"city7":{"rec1":[0,0,1500,0]}}}""";

    /// <summary>
    /// City 8 holds 99 of unit 2, yet the goal for city 7 ends at its own 20. A number of 0 is
    /// reached with an empty seed, but kind 1000, which the rules do not know, is not reached even
    /// then.
    /// </summary>
    [Theory]
    [InlineData(Buildings, "[1,5,3]", "[1,5,4]")]
    [InlineData(Buildings, "[15,5,2]", "[15,5,3]")]                      // the third is still being built
    [InlineData(Buildings, "[6,5,5]", "[6,5,6]")]
    [InlineData("""{"tech":{"tch1":2}}""", "[2,1,2]", "[2,1,3]")]
    [InlineData("""{"units":{"city7":{"unt2":20},"city8":{"unt2":99}}}""", "[3,2,20]", "[3,2,21]")]
    [InlineData("""{"fortifications":{"city7":{"fort53":50}}}""", "[4,53,50]", "[4,53,51]")]
    [InlineData("{}", "[5,2,500]", "[9,2,501]")]
    [InlineData(Stats, "[6,0,20]", "[6,0,21]")]                          // 20.5 gold
    [InlineData(Stats, "[6,1,1500]", "[6,1,1501]")]
    [InlineData(Stats, "[6,9,400]", "[6,9,401]")]
    [InlineData(Land, "[7,10,4]", "[7,10,5]")]
    [InlineData(Land, "[7,0,4]", "[7,0,5]")]                             // what has no kind is no land
    [InlineData("{}", "[7,10,0]", "[7,20,1]")]
    [InlineData("{}", "[8,0,0]", "[8,0,1]")]
    [InlineData("{}", "[14,0,-1]", "[1000,0,0]")]
    public void AGoalIsReachedAtItsNumber(string seed, string reached, string beyond) => Assert.Equal((true, false), (IsMet(seed, reached), IsMet(seed, beyond)));

    /// <summary>
    /// The goal is the same in all cases, so the id picks the rule. Quest 1502 wants two cities,
    /// 999010 is done at 20 and open at 21, and 999020 is done once i10020 is gone. For 999021 a
    /// name made of the default word and a number is not yet the player's own: Ruler5 fails where
    /// newuserstring is Ruler, while Rule passes. In 7901 the march must stand on land the city
    /// holds.
    /// </summary>
    [Theory]
    [InlineData(11002, """{"xp":{"lvl":2}}""", """{"xp":{"lvl":1}}""")]
    [InlineData(1082, """{"allianceDiplomacies":{"allianceId":3}}""", """{"allianceDiplomacies":{"allianceId":0}}""")]
    [InlineData(1502, """{"cities":[[7],[8]]}""", """{"cities":[[7]]}""")]
    [InlineData(3500, """{"artifactSets":{"inventory":{"as20110":1}}}""", """{"artifactSets":{"inventory":{"as20110":0}}}""")]
    [InlineData(8002, """{"items":{"i1202":1}}""", """{"num_neighbors":4}""")]
    [InlineData(8003, """{"items":{"i1103":1}}""", """{"items":{"i1101":3,"i1102":1}}""")]
    [InlineData(8004, """{"items":{"i1104":3}}""", """{"items":{"i1103":3,"i1104":2,"i1105":9}}""")]
    [InlineData(999001, """{"knights":{"city7":{}}}""", """{"knights":{"city8":{}}}""")]
    [InlineData(999002, """{"leaders":{"city7":{"defenseKnightId":4}}}""", """{"leaders":{"city7":{"defenseKnightId":0}}}""")]
    [InlineData(999010, """{"citystats":{"city7":{"gold":[0,20]}}}""", """{"citystats":{"city7":{"gold":[0,21]}}}""")]
    [InlineData(999020, """{"items":{"i1":1}}""", """{"items":{"i10020":1}}""")]
    [InlineData(999021, """{"player":{"userId":5},"players":{"u5":{"n":"Ada"}}}""", """{"player":{"userId":5},"players":{"u5":{"n":"NewUser12"}}}""")]
    [InlineData(999021, """{"player":{"userId":5},"players":{"u5":{"n":"Rule"}},"newuserstring":"Ruler"}""", """{"player":{"userId":5},"players":{"u5":{"n":"Ruler5"}},"newuserstring":"Ruler"}""")]
    [InlineData(7901, """
        {"cities":[[7]],"wilderness":{"city7":{"t1":{"xCoord":3,"yCoord":4}}},"outgoing_marches":{"c7":{"m1":{"marchStatus":2,"toXCoord":3,"toYCoord":4,
        "unit1Count":250,"gold":10000,"resource1":10000,"resource2":10000,"resource3":10000,"resource4":10000}}}}
        """, """{"cities":[[7]],"wilderness":{"city7":{"t1":{"xCoord":3,"yCoord":4}}},"outgoing_marches":{}}""")]
    public void SomeQuestsLookAtSomethingOfTheirOwn(int id, string done, string open) =>
        Assert.Equal((true, false), (IsMet(done, "[999,0,2]", id), IsMet(open, "[999,0,2]", id)));

    /// <summary>
    /// The number wanted is 0, so a count of nothing would suffice; the answer is false because no
    /// rule exists for 1201.
    /// </summary>
    [Fact]
    public void WhatNobodyKnowsIsNeverDone() => Assert.False(IsMet("{}", "[999,0,0]", 1201));

    /// <summary>
    /// A claimed quest may be stored as text or as a number. All named prerequisites must be met:
    /// 1000 alone does not help while 1002 is missing. The level is player.title, here 3, and
    /// reaching it exactly is enough. A condition that the quest leaves out holds nothing back.
    /// </summary>
    [Theory]
    [InlineData(true, "\"prerequisite\":\"\"")]
    [InlineData(true, "\"prerequisite\":\"1000,1001\"")]
    [InlineData(false, "\"prerequisite\":\"1000,1002\"")]                // not claimed
    [InlineData(false, "\"prerequisite\":\"1003\"")]                     // told as something else
    [InlineData(true, "\"prerequisite\":\"9999\"")]                      // whatever it holds
    [InlineData(false, "\"prerequisite\":\"99999\"")]                    // but it must be there
    [InlineData(true, "\"levelreq\":3")]
    [InlineData(false, "\"levelreq\":4")]
    public void AQuestOpensAfterOthersAndAtALevel(bool open, string quest) => Assert.Equal(open, QuestRules.IsOpen(
        JSONParse.ParseStatic("""{"player":{"title":3},"quests":{"q1000":"1","q1001":1,"q1003":"0","q9999":"0"}}""")!, JSONParse.ParseStatic("{" + quest + "}")!));
}
