/*
 * Checks the sums and the bookkeeping that the client does for a returning player's event. The
 * theories call static helpers directly, with strings that spell out chests and places. The claim
 * test runs the manager against a scripted server: it loads the quest table and the seed, asks for
 * the event, claims a task, and then claims a chest that the server refuses. Replies arrive during
 * Settle, so each look at the model comes after it, and the later steps build on the state that
 * the earlier ones left.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What the client reckons by itself of a return: the bar below the chests, their order, and where rewards stand.</summary>
public sealed class ReturnTests : NetTest
{
    /// <summary>The bar goes from chest to chest at equal distances, whatever they ask for.</summary>
    [Theory]
    [InlineData("0/3 0/5 0/8", 0)]
    [InlineData("3/3 3/5 3/8", 0)]
    [InlineData("3/3 4/5 4/8", 1.2)]
    [InlineData("3/3 5/5 5/8", 4)]
    [InlineData("3/3 5/5 6/8", 7)]
    [InlineData("3/3 5/5 8/8", 8)]
    [InlineData("", 0)]
    public void TheBarGoesFromChestToChest(string chests, float filled) =>
        Assert.Equal(filled, NewRecallEventQuestMenu.Filled([.. chests
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(chest => chest.Split('/'))
            .Select(chest => new NewRecallEventMilestone { value = int.Parse(chest[0]), targetValue = int.Parse(chest[1]) })], 0), 3);

    /// <summary>
    /// Four rewards in rows of three give a full row at x -1, 0 and 1, then a second row whose
    /// single reward is centred at x 0. Invariant formatting keeps the decimal point whatever the
    /// culture of the machine.
    /// </summary>
    [Theory]
    [InlineData(1, "0,0")]
    [InlineData(4, "-1,-0.5 0,-0.5 1,-0.5 0,0.5")]
    [InlineData(6, "-1,-1 0,-1 1,-1 -1,0 0,0 1,0")]
    public void RewardsStandInRowsAboutTheMiddle(int count, string places) =>
        Assert.Equal(places, string.Join(' ', NewRecallEventChestRewardsMenu.Places(count, 3).Select(place => FormattableString.Invariant($"{place.X},{place.Y}"))));

    /// <summary>A task fills all chests that are not full; a row that nobody knows is passed over.</summary>
    [Fact]
    public void AClaimedTaskFillsTheChests()
    {
        GameMain.GdsManager.GetGds<GDS_RecallQuest>()!.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", "RecallQuest.tsv")));
        GameMain.Instance.getSeed()["recall_unclaimed"] = new(1);
        // The event has to be answered before the quests, because its userEventId of 7 is an
        // argument of the quest request that is checked below.
        Server.Answer = endpoint => endpoint == "newRecallEvent.php"
            ? """{"ok": true, "result": {"data": {"startTime": "1970-01-01 00:00:00", "endTime": "2970-01-02 00:00:00", "loginNum": 1, "loginClaim": "[\"2_5_3\"]", "recallEventId": 1, "userEventId": 7}}}"""
            : """
            {"ok": true, "result": [{"id": 1, "questId": 1, "questStatus": 0, "value": 0, "targetValue": 3}, {"id": 2, "questId": 2, "questStatus": 1, "questReward": 1}, {"id": 3, "questId": 3, "questStatus": 1, "questReward": 0},
             {"id": 9, "questId": 999}, {"id": 101, "questId": 101, "value": 1, "targetValue": 2}, {"id": 102, "questId": 102, "value": 1, "targetValue": 2}, {"id": 103, "questId": 103, "value": 6, "targetValue": 6, "questStatus": 1, "questReward": 1}]}
            """;
        var model = NewRecallEventManager.GetInstance();
        model.RequestNewRecallEventQuestInfo(() => { });
        Settle();
        var quests = model.GetQuestManageNewRecallQuestData()!;
        // Task 3 is finished and waits to be claimed, so it leads; 1 is still running and 2 is
        // already taken. Rows 101 to 103 become chests instead of tasks.
        Assert.Equal([3, 1, 2], quests.questDataModelList.Select(task => task.questLogId));
        Assert.Equal("userEventId=7 type=0", Server.Own("getRecallQuest.php"));
        Server.Answer = _ => """{"ok": true, "result": {"status": true}}""";
        model.GetThisNewRecallEventQuestRewards(3, null, 1, 0);
        Settle();
        // The claim lifts the two chests from 1 of 2 to 2 of 2. The third was taken at 6 of 6 and
        // keeps its value.
        Assert.Equal(
            [(2, NewRecallEventMenu.StatusType.UNCLAIMED), (2, NewRecallEventMenu.StatusType.UNCLAIMED), (6, NewRecallEventMenu.StatusType.ALREADYRECEIVER)],
            quests.milestones.Select(chest => (chest.value, chest.status)));
        // One claim was open at first, task 3. Taking it closes that one and opens two chests: 1 -
        // 1 + 2 = 2.
        Assert.Equal(2, _Global.INT32(GameMain.Instance.getSeed()["recall_unclaimed"]));
        // Here ok is still true; it is the inner status that refuses, so the message is shown and
        // the chest stays unclaimed.
        Server.Answer = _ => """{"ok": true, "result": {"status": false, "msg": "Not now."}}""";
        model.GetThisNewRecallEventQuestRewards(101, null, 2, 0);
        Settle();
        Assert.Equal(("Not now.", NewRecallEventMenu.StatusType.UNCLAIMED), (Dialog, quests.milestones[0].status));
    }

    [Theory]
    [InlineData("1970-01-02 00:00:00", 86400)]
    [InlineData("soon", 0)]
    public void TimesAreUniversal(string text, long second) => Assert.Equal(second, NewRecallEventManager.GetTime(text));
}
