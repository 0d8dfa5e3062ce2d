/*
 * Drives the two season managers, one for the map and one for the tasks, from hand-written tables,
 * seeds and server replies. The map test feeds a small table and a seed through Begin and then
 * reads the state of the final chest. The task test loads one task, asks for another in its place,
 * and compares the request, the item count and the dialog. Both managers are reached through
 * static instances, so each case first sets the state that it relies on.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the client reckons of a season by itself: the chest at its end, and which task is exchanged for what.</summary>
public sealed class SeasonTests : NetTest
{
    private static PassMissionMapManager Map => PassMissionMapManager.Instance;
    private static PassMissionQuestManager Tasks => PassMissionQuestManager.Instance;

    private static void Begin(string places, int claimed)
    {
        // The first line holds the column names, the second their types, and the rows start after
        // the empty one. Id 3 is missing, so counting stops at 2 although row 4 exists. A reward
        // text such as 2001_5;2002_1 splits into item 2001 five times and item 2002 once.
        GameMain.GdsManager.GetGds<GDS_SeasonPassMap>()!.Read("LOCATION_ID\tCOST\tREWARD\nnumber\tnumber\ttext\n\n1\t10\t2001_5;2002_1\n2\t10\t3_1\n4\t10\t3_1\n");
        var seed = JSONParse.ParseStatic(
            $$"""{"seasonPassEvent": {"unlockPass": true, "endTime": {{GameMain.unixtime}}, "rewards": 60003, "claimFinalReward": {{claimed}}}, "seasonMap": {{places}}}""")!;
        Map.InitPassMissionMap(seed);
        Map.InitMapData(seed);
    }

    /// <summary>Places behind a gap of the table are none.</summary>
    [Theory]
    [InlineData("[]", 0, 0)]
    [InlineData("""[{"locationId": 1, "status": 2}, {"locationId": 2, "status": 1}]""", 0, 0)]
    [InlineData("""[{"locationId": 1, "status": 2}, {"locationId": 2, "status": 2}, {"locationId": 9, "status": 2}]""", 0, 1)]
    [InlineData("[]", 1, 2)]
    public void TheChestWaitsForTheLastPlace(string places, int claimed, int state)
    {
        Assert.Equal(0, Map.GetBoxRewardState());       // nobody has finished a map that is not known yet
        Begin(places, claimed);
        // The chest stays at 0 until place 2, the last one counted, has status 2; then it is 1. A
        // claimed chest is 2 even when the seed lists no places.
        Assert.Equal((2, state, false), (Map.GetAllMapCount(), Map.GetBoxRewardState(), Map.CanSeeOpenBtn()));
        Assert.Equal([new(2001, 5), new(2002, 1)], Map.maps[1].rewards);
    }

    /// <summary>
    /// With the waiting time over (-1) the exchange is free: type 1, and the item is kept. With 600
    /// seconds left it costs the one item 4602: type 2. Without that item no request goes out and a
    /// dialog appears.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, "taskId=101 type=1 iid=4602", 1)]
    [InlineData(600, 1, "taskId=101 type=2 iid=4602", 0)]
    [InlineData(600, 0, "", 0)]
    public void ATaskIsExchangedForNothingOrForAnItem(int left, int items, string asked, int kept)
    {
        const string Task = """{"id": 101, "type": 1, "contentKey": "x", "value": 0, "targetValue": 3, "point": 20}""";
        var seed = GameMain.Instance.getSeed();
        (seed["seasonColdTime"], seed["items"]) = (new(0), JSONParse.ParseStatic($$"""{"i4602": {{items}}}"""));
        Server.Answer = endpoint => endpoint == "getSeasonTaskDetail.php" ? $$"""{"ok": true, "tasks": [{{Task}}], "seasonRefreshTime": {{GameMain.unixtime + left}}}"""
            : $$"""{"ok": true, "seasonRefreshTime": 7, "newTask": {{Task.Replace("101", "102")}}}""";
        Tasks.ReqQuestsData();
        Settle();
        Assert.Equal(left > 0, Tasks.FormatTimeTipText().Contains("next in", StringComparison.Ordinal));
        Tasks.RefreshRandomQuest(101);
        Settle();
        Assert.Equal(asked, Server.Asked.Any(request => request.Endpoint == "refreshSeasonTask.php") ? Server.Own("refreshSeasonTask.php") : "");
        // The new task takes the place of the old one, so there is a single task in each case: 102
        // after an exchange, 101 without.
        Assert.Equal((asked == "" ? 101 : 102, kept), (Tasks.GetRandomQuests().Single().Id, MyItems.Instance.GetItemCount(4602)));
        Assert.Equal(asked == "", Dialog != "");
    }
}
