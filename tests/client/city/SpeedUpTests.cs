/*
 * Checks SpeedUp without any screen: a test writes a small seed with Begin, calls apply or
 * useInstantSpeedUp, lets the answer arrive with Settle, and compares the request with what
 * changed in the game's state. Items shift the times of a job, or take the new end from the server
 * for marches; gems end the job at once. Server.Answer has to be set before the call whose answer
 * it replaces.
 */
namespace Highmarch.Client.Tests;

/// <summary>What is asked of the server to make jobs faster, and how the jobs change with the answer.</summary>
public sealed class SpeedUpTests : NetTest
{
    private static HashObject seed => GameMain.Instance.getSeed();

    /// <summary>
    /// The clock is fixed at 100,000, the seed's table is replaced, and only then is the seed
    /// handed out, so that the managers read the new state.
    /// </summary>
    private void Begin(string state)
    {
        GameMain.unixtime = 100_000;
        seed.Table = JSONParse.ParseStatic(state)!.Table;
        TestStage.GiveSeed();
    }

    private const string Building2 = """
        {"player":{"gems":50},"items":{"i3":2,"i97":1},"buildings":{"city0":{"pos2":["11","1","2","9002"]}},
        "queue_con":{"city0":[["11","2","9002",99000,200000,101000,0,0,0,"2","1"]]}}
        """;

    [Fact]
    public void AnItemMovesTheConstruction()
    {
        Begin(Building2);
        var job = BuildingQueueMgr.instance.first(0)!;
        var told = 0;
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_CONSTRUCT, 3, 9002, job, () => told++);
        Settle();
        // The item takes 3,600 seconds from the start as well as from the end (99,000 to 95,400
        // and 200,000 to 196,400). The length of the job stays 101,000, one of the two items is
        // used, and the callback runs once.
        Assert.Equal(("cid=0 iid=3 bid=9002", 95_400, 196_400, 1, 1), (Server.Own("speedupConstruction.php"), job.startTime, job.endTime, MyItems.Instance.GetItemCount(3), told));
    }

    [Fact]
    public void ARefusedItemIsKeptAndMovesNothing()
    {
        Begin(Building2);
        Server.Answer = _ => """{"ok":false,"error_code":"3","msg":"no"}""";
        // The callback fails the test, so a refusal must not reach it.
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_CONSTRUCT, 3, 9002, BuildingQueueMgr.instance.first(0), () => Assert.Fail());
        Settle();
        Assert.Equal((200_000, 2), (BuildingQueueMgr.instance.first(0)!.endTime, MyItems.Instance.GetItemCount(3)));
    }

    [Fact]
    public void GemsEndTheConstructionAtOnce()
    {
        Begin(Building2);
        // One gem more than the 50 in the purse: no request may leave. The 30 after it are paid
        // and leave 20.
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_CONSTRUCT, 51, "7,6", 9002);
        Settle();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "speedupUseGems.php");
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_CONSTRUCT, 30, "7,6", 9002);
        Settle();
        Assert.Equal("cid=0 act=1 gems=30 ilist=7,6 directBuyflag=0 dollar=", Server.Own("speedupUseGems.php"));
        Assert.Equal((null, 2, 20), (BuildingQueueMgr.instance.first(0), _Global.INT32(seed.At("buildings", "city0", "pos2", "a1")), GameMain.Instance.getPlayerGems()));
    }

    /// <summary>
    /// The same id, 8, goes out as mid, as qid or not at all, depending on the kind of job.
    /// </summary>
    [Theory]
    [InlineData(SpeedUp.PLAYER_ACTION_RESEARCH, "cid=0 act=3 gems=1 ilist=1 directBuyflag=0 dollar=")]
    [InlineData(SpeedUp.PLAYER_ACTION_PVE, "cid=0 act=10 gems=1 ilist=1 mid=8 directBuyflag=0 dollar=")]
    [InlineData(SpeedUp.PLAYER_ACTION_HERO, "cid=0 act=16 gems=1 ilist=1 mid=8 directBuyflag=0 dollar=")]
    [InlineData(SpeedUp.PLAYER_ACTION_HEAL, "cid=0 act=14 gems=1 ilist=1 qid=8")]
    [InlineData(SpeedUp.PLAYER_ACTION_TRAIN, "cid=0 act=4 gems=1 ilist=1 directBuyflag=0 dollar=")]
    public void EachKindNamesItsJob(int kind, string fields)
    {
        Begin("""{"player":{"gems":5}}""");
        SpeedUp.Instance.useInstantSpeedUp(kind, 1, "1", 8);
        Settle();
        Assert.Equal((fields, 4), (Server.Own("speedupUseGems.php"), GameMain.Instance.getPlayerGems()));
    }

    /// <summary>The popup still has the march as it was when it opened; the row has it as the news have made it since.</summary>
    [Fact]
    public void AMarchThatWasMadeAnewIsFasterInItsRowToo()
    {
        Begin("""{"outgoing_marches":{"c0":{"m8":{"marchId":8,"fromCityId":0,"marchType":4,"marchStatus":8,"toXCoord":3,"toYCoord":4,"marchUnixTime":99000,"destinationUnixTime":99900,"returnUnixTime":100080}}}}""");
        March.Instance.init(seed);
        var chosen = March.Instance.getMarch(8)!;
        // This puts a new object in the march's place, while chosen is still the old one. The new
        // end has to reach both.
        March.Instance.setMarchReturn(0, 8);
        Server.Answer = _ => """{"ok":true,"neweta":100020}""";
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_MARCH, 3, 8, chosen, null);
        Settle();
        var shown = March.Instance.getMarch(8)!;
        Assert.NotSame(chosen, shown);
        Assert.Equal((100_020, 100_020), (chosen.endTime, shown.endTime));
    }

    [Theory]
    [InlineData(SpeedUp.PLAYER_ACTION_MARCH, "speedupMarch.php", "cid=7 iid=3 mid=8 until=9000", 5000)]
    [InlineData(SpeedUp.PLAYER_ACTION_WORLDBOSS, "speedupWorldBossMarch.php", "cid=0 iid=3 mid=8 until=9000", 5000)]
    [InlineData(SpeedUp.RLAYER_ACTION_COLLECT_RESOURCE_MARCH, "speedupMineMarch.php", "iid=3 cid=7 mid=8", 5000)]
    [InlineData(SpeedUp.PLAYER_ACTION_RALLY, "rally.php", "type=4 itemId=3 marchId=8 rallyId=9 until=9000 cityId=0", 6000)]
    public void MarchesTakeTheirEndFromTheServer(int kind, string endpoint, string fields, long end)
    {
        Begin("""{"outgoing_marches":{"c7":{"m8":{"destinationUnixTime":"1"}}}}""");
        // Both spellings are answered with different times, which shows who reads which: a rally
        // takes newEta, the others neweta.
        Server.Answer = _ => """{"ok":true,"neweta":5000,"newEta":6000}""";
        var march = new MarchVO { marchId = 8, rallyId = 9, fromCityId = 7, startTime = 1000, endTime = 9000, destinationUnixTime = 77 };
        SpeedUp.Instance.apply(kind, 3, 8, march, null);
        Settle();
        // The start moves with the end so that the length of 8,000 stays: an end of 5,000 gives a
        // start of -3,000.
        Assert.Equal((fields, end, end - 8000), (Server.Own(endpoint), march.endTime, march.startTime));
        // The seed held "1" and now has the march's own 77. It is found under the march's city, 7,
        // even for the world boss, whose request says cid=0.
        if (kind != SpeedUp.PLAYER_ACTION_RALLY) Assert.Equal("77", seed.At("outgoing_marches", "c7", "m8", "destinationUnixTime")!.Value);
    }
}
