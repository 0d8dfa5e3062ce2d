/*
 * Checks how DailyQuestManager counts what the player does, orders the tasks, takes new lists from
 * the server and pays rewards, and how DailyQuestHelper turns marches into progress. Most tests
 * use Give to replace the tasks with a single one, report something, and read the count or the
 * requests sent. The manager is a shared instance, so each test loads its own list first. Whatever
 * goes through the server needs Settle before its result can be read.
 */
namespace Highmarch.Client.Tests;

/// <summary>The tasks of the day: what counts for them, and what the server tells of them.</summary>
public sealed class DailyQuestTests : NetTest
{
    private static DailyQuestManager Tasks => DailyQuestManager.Instance;
    private static HashObject Tree(string json) => JSONParse.ParseStatic(json)!;

    /// <summary>
    /// The task starts at 1 done, so an expected 1 means that nothing was counted.
    /// </summary>
    private static void Give(int type, string parameters, int wanted = 10) =>
        Tasks.InitDataWithHashObject(Tree($$"""[{"type":{{type}},"id":7,"doneCnt":1,"reqCnt":{{wanted}},"params":{{parameters}},"rewards":[]}]"""));

    /// <summary>99 means anything, and so does a parameter that is missing.</summary>
    [Theory]
    [InlineData(1, "[99,99]", """{"buildingId":5,"level":3,"lastLevel":2}""", 2)]
    [InlineData(1, "[5,10]", """{"buildingId":5,"level":3,"lastLevel":2}""", 1)]
    [InlineData(1, "[]", """{"buildingId":5,"level":0,"lastLevel":2}""", 1)]
    [InlineData(2, "[99]", """{"uid":5,"qty":4}""", 5)]
    [InlineData(2, "[6]", """{"uid":5,"qty":4}""", 1)]
    [InlineData(2, "[]", """{"uid":5,"qty":40}""", 10)]
    [InlineData(3, "[]", "{}", 2)]
    [InlineData(7, "[5]", """{"5":3,"6":4}""", 4)]
    [InlineData(7, "[99]", """{"5":3,"6":4}""", 8)]
    [InlineData(13, "[4]", """{"gearType":2,"currentLevel":3}""", 2)]
    [InlineData(13, "[0,99]", """{"gearType":2,"currentLevel":3}""", 1)]
    public void WhatIsDoneCountsWhereItIsMeant(int type, string parameters, string told, int done)
    {
        // The count grows by one or by the amount told, and stops at the number wanted: 1 + 40
        // becomes 10. For kind 7 the amounts lie under their ids, so [5] gives 1 + 3 and [99]
        // gives 1 + 3 + 4. A building told at level 0 adds nothing, even where no parameter
        // restricts it.
        Give(type, parameters);
        Tasks.CheckQuestProgress((DailyQuestType)type, Tree(told));
        // A report of the kind Invalid must add nothing, or each expected number would be one
        // higher.
        Tasks.CheckQuestProgress(DailyQuestType.Invalid, Tree(told));
        Assert.Equal(done, Tasks.Quests.Single().DoneCount);
    }

    /// <summary>Only attacks on cities count; those without a ruler are for others than those of players.</summary>
    [Theory]
    [InlineData(10, 1, 2)]
    [InlineData(10, 0, 1)]
    [InlineData(10, 2, 2)]
    [InlineData(11, 1, 1)]
    [InlineData(11, 0, 2)]
    public void FightsAreReadOutOfTheMarches(int type, int result, int done)
    {
        // The parameter is the winner wanted, and 2 takes either. Only m1 counts for kind 10 and
        // only m2 for kind 11, as s0PlayerId is 0 in the one and 9 in the other. The tile type of
        // m3, the missing winner of m4 and the entry x5 keep those three out, so no case gets
        // beyond 2.
        Give(type, $"[{result}]");
        DailyQuestHelper.CheckFightWorldMapQuestProgress(Tree("""
            {"c101":{"m1":{"winner":1,"s0TileType":51,"marchType":4,"s0PlayerId":0},"m2":{"winner":0,"s0TileType":51,"marchType":4,"s0PlayerId":9},
                     "m3":{"winner":1,"s0TileType":10,"marchType":4,"s0PlayerId":9},"m4":{"s0TileType":51,"marchType":4},"x5":{"winner":1,"s0TileType":51,"marchType":4}}}
            """));
        Assert.Equal(done, Tasks.Quests.Single().DoneCount);
    }

    /// <summary>Fights for a ruler's land, against the robber baron and in rallies count, too, and the server knows which.</summary>
    [Theory]
    [InlineData(10, """{"winner":1,"s0TileType":10,"marchType":4,"s0PlayerId":0}""", true)]
    [InlineData(11, """{"winner":0,"s0TileType":51,"marchType":10,"s0PlayerId":9}""", true)]
    [InlineData(10, """{"winner":1,"s0TileType":51,"marchType":4,"s0PlayerId":0}""", false)]
    [InlineData(10, """{"s0TileType":10,"marchType":4}""", false)]
    [InlineData(6, """{"winner":1,"s0TileType":10,"marchType":4}""", false)]
    public void TheServerIsAskedAboutOtherFights(int type, string march, bool asks)
    {
        // With 99 the result cannot be what holds a request back. What remains is the march, which
        // needs a winner and must not be one the client counts itself, and the kind of the task: 6
        // has nothing to do with fights.
        Give(type, "[99]");
        DailyQuestHelper.CheckFightWorldMapQuestProgress(Tree("{\"c101\":{\"m1\":" + march + "}}"));
        Settle();
        Assert.Equal(asks, Server.Asked.Any(request => request.Endpoint == "updateDailyQuests.php"));
    }

    [Fact]
    public void ANewDayBringsOthersAndAnUnknownKindCostsItselfOnly()
    {
        Tasks.InitDataWithHashObject(
            Tree(
                """[{"type":3,"id":1,"doneCnt":0,"reqCnt":2},{"type":77,"id":2},{"type":3,"id":3,"doneCnt":2,"reqCnt":2},{"type":3,"id":4,"doneCnt":2,"reqCnt":2,"rewards":[{"id":1,"qty":5}]}]"""));
        // Kind 77 is dropped without harm to its neighbours. Finished tasks come first, and within
        // both halves the order of the list stays: 3 and 4, then 1.
        Assert.Equal([3, 4, 1], Tasks.UnclaimedQuests.Select(task => task.Id));
        Server.Answer = endpoint => endpoint == "updateDailyQuests.php"
            ? """{"ok":true,"dailyQuests":[{"type":3,"id":4,"doneCnt":2,"reqCnt":2},{"type":3,"id":1,"doneCnt":1,"reqCnt":2},{"type":6,"id":9,"doneCnt":0,"reqCnt":1}]}"""
            : """{"ok":true}""";
        Tasks.ReqUpdateData();
        Settle();
        Assert.Equal([4, 1, 9], Tasks.UnclaimedQuests.Select(task => task.Id));
        DailyQuestDataAbstract? told = null;
        // The second list named task 4 without rewards, yet five of item 1 arrive, so the update
        // keeps the rewards told at first.
        Tasks.ReqClaimQuestReward(4, (_, task) => told = task);
        // An id that no task has, with no callback, must pass without an exception.
        Tasks.ReqClaimQuestReward(555, null);
        Settle();
        Assert.Equal((4, 5, false), (told?.Id, MyItems.Instance.countForItem(1), Tasks.CanClaimAny));
    }

    /// <summary>The server ends a building a moment before the client does, and its answer has counted it.</summary>
    [Fact]
    public void WhatEndsWhileTheTasksAreOpenedCountsOnce()
    {
        Give(1, "[]", 2);
        Server.Answer = _ => """{"ok":true,"dailyQuests":[{"type":1,"id":7,"doneCnt":1,"reqCnt":2}]}""";
        Tasks.ReqUpdateData();
        Settle();
        // The answer already holds this building as its 1 of 2. Counted again, the task would
        // reach 2 and could be claimed.
        Tasks.CheckQuestProgress(DailyQuestType.Building, Tree("""{"buildingId":5,"level":3,"lastLevel":2}"""));
        Settle();
        Assert.False(Tasks.CanClaimAny);
    }
}
