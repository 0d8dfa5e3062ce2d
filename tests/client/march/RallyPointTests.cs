/*
 * Checks what the game makes of marches that are already out, of land and outposts where they
 * stand, and of attacks on their way to the player. Send writes a small realm into the seed and
 * runs init on the managers, which are then called as singletons; Server answers their requests,
 * and the clock is moved by hand. Status numbers run through the tests: 0 is an empty slot, 1 is
 * on the way, 2 camps, 8 goes home. Now is 1700000000, the second in which the beginner's
 * protection of this realm ends.
 */
using Troop = Highmarch.Rules.DataTable.Troop;

namespace Highmarch.Client.Tests;

/// <summary>How many marches may leave, who should stay at home, and how those come back that have left.</summary>
public sealed class RallyPointTests : NewsTest
{
    private const int Soldier = 5;

    /// <summary>Three marches may leave; each is given with its status and its city.</summary>
    private void Send(params (int Status, int City)[] marches)
    {
        // The 3 in EFFECT=15_3 is the number of marches that may leave.
        TableText.Load<GDS_Building, DataTable.Building>(GameMain.GdsManager.GetGds<GDS_Building>()!, "ID=12 LEVEL=2 EFFECT=15_3");
        Load<GDS_Troop, Troop>($"ID={Soldier} MIGHT=2");
        Grow("""{"cities":[[0,"Home",400,400,1,0,1],[7,"Away",410,400,1,0,2]],"buildings":{"city0":[[12,2,1,1]]},"player":{"beginnerProtectionExpireUnixTime":1700000000}}""");
        // Ids run from 1 over the whole list, whichever city a march belongs to. Each left 100
        // seconds ago, arrives in 100 and would be home in 300; the tests below reckon with these
        // times.
        for (var i = 0; i < marches.Length; i++)
            Seed.Make("outgoing_marches", "c" + marches[i].City)["m" + (i + 1)] = JSONParse.ParseStatic($$"""
                {"marchId":{{i + 1}},"marchType":4,"marchStatus":{{marches[i].Status}},"fromCityId":{{marches[i].City}},"toXCoord":3,"toYCoord":4,"toTileId":9,
                "marchUnixTime":{{Now - 100}},"destinationUnixTime":{{Now + 100}},"returnUnixTime":{{Now + 300}}}
                """);
        foreach (var init in (Action<HashObject>[])[Building.Instance.init, March.Instance.init, Attack.Instance.init, RallyPoint.Instance.init]) init(Seed);
        March.Instance.updateQueue();
        _ = Told;
    }

    [Theory]
    [InlineData(true, 1, 1, 8)]
    [InlineData(false, 0, 1, 2, 8)]
    [InlineData(true, 1, 1, 2, 0)]
    public void SoManyMayBeOut(bool another, int free, params int[] statuses)
    {
        // The march of city 7 is added to each case and must not use up a place of city 0. With 1,
        // 2 and 0 one of three places is free, since 0 is no march; one that is going home, 8,
        // still takes a place.
        Send([.. statuses.Select(status => (status, 0)), (1, 7)]);
        Assert.Equal((another, free), (Attack.Instance.checkOverMarch(), Attack.Instance.GetVisibleMarchCount()));
    }

    /// <summary>
    /// The answer may bring new times or none. With them the march is home at 1700000050, which is
    /// Now + 50; without them the returnUnixTime from Send, Now + 300, stays valid.
    /// </summary>
    [Theory]
    [InlineData("""{"returnUnixTime":1700000050,"destinationUnixTime":1700000000}""", 50)]
    [InlineData("{}", 300)]
    public void ACalledMarchComesHome(string times, int seconds)
    {
        Send((2, 0));
        // Puts ok into the object. For {}, whose length is 2, the comma is left out, because
        // nothing follows it.
        Server.Answer = _ => times.Replace("{", """{"ok":true""" + (times.Length > 2 ? "," : ""));
        var called = 0;
        RallyPoint.Instance.recall(1, 4, 0, _ => called++);
        Settle();
        Assert.Equal(("cid=0 mid=1", 1, 8, Now + seconds), (Server.Own("undefend.php"), called, March.Instance.getMarch(1)!.marchStatus, March.Instance.getMarch(1)!.endTime));
        Assert.Single(RallyPoint.Instance.getMoveMentList(0));
        // In the very second of its return the march has to be gone from the list.
        GameMain.unixtime = Now + seconds;
        Assert.Empty(RallyPoint.Instance.getMoveMentList(0));
    }

    /// <summary>Once the opponents are drawn the outpost is shut: nobody is offered what would be refused.</summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(-60, false)]
    public void TroopsAtTheOutpostAreCalledBackOnlyBeforeTheDraw(int draw, bool can)
    {
        // The other times are the same in both cases and only the draw lies 60 seconds ahead or
        // back, so matchTime alone decides.
        GameMain.Ava.Event.OnAvaEventOK(new() { prepareTime = Now - 100, matchTime = Now + draw, startTime = Now + 200, frozenTime = Now + 300, endTime = Now + 400 });
        var march = new MarchVO { marchType = Constant.MarchType.AVA_SENDTROOP, marchStatus = Constant.MarchStatus.DEFENDING };
        march.calcRemainingTime();
        Assert.Equal(can, march.showSpeedUp);
    }

    [Theory]
    [InlineData("There are no troops in this city.", 1, 8)]
    [InlineData("There are no troops in this city. 78 camp at (3,4). Call them back under \"March\".", 1, 2)]
    public void AnEmptyCityTellsWhereItsTroopsCamp(string told, params int[] statuses)
    {
        Send([.. statuses.Select(status => (status, 0))]);
        // Each march is given 78 soldiers, but only one with status 2 may be counted: the second
        // row tells 78 and not 156, and in the first nobody camps.
        foreach (var march in March.Instance.getMarchListByFilter(null)) march.unitTotalReturn = 78;
        Assert.Equal(told, RallyPoint.Instance.TellOfEmptyCity());
    }

    [Theory]
    [InlineData(51, 0, 49, 0, true)]                     // a camp of 100
    [InlineData(51, 0, 50, 0, false)]
    [InlineData(51, 8, 1, 0, false)]                     // a ruler's city
    [InlineData(30, 8, 499, 0, true)]                    // land of 1000
    [InlineData(30, 8, 500, 0, false)]
    [InlineData(30, 8, 1, 1, false)]                     // protected no more
    public void BeginnersAreWarned(int type, int owner, long soldiers, int later, bool warned)
    {
        // A soldier has a might of 2, and the ruler is warned while the army's might is below the
        // power for the tile's level: 49 x 2 = 98 against 100, or 499 x 2 = 998 against 1000. The
        // second in which protection ends still counts; one later there is no warning.
        Send([]);
        Files["Data/d"] = """{"ok":true,"version":1,"data":{"itemlist":{},"npcpowerlevels":{"l3":100},"wildpowerlevels":{"l3":1000}}}""";
        Datas.Instance.loadDataFromLocal();
        GameMain.unixtime = Now + later;
        var tile = JSONParse.ParseStatic($$"""{"tileType":{{type}},"tileUserId":{{owner}},"tileLevel":3}""");
        // The null stands for an empty entry among the troops and has to be passed over.
        Assert.Equal(warned, RallyPoint.Instance.checkMarchWarn(tile, [null, new() { typeId = Soldier, selectNum = soldiers }]));
    }

    [Fact]
    public void WhoStandsOnLandThatIsGivenUpGoesHome()
    {
        // No march has the id 55 from the answer, so it must be passed over. The way there took
        // from Now - 100 to Now + 100, and 200 seconds are needed back again. Only the tile of
        // city 7 is struck off; city 0 keeps its own.
        Send((2, 7));
        Seed["wilderness"] = JSONParse.ParseStatic("""{"city0":{"t8":{"tileId":8}},"city7":{"t9":{"tileId":9}}}""");
        Server.Answer = _ => """{"ok":true,"returningMarches":{"c7":[1,55]}}""";
        Attack.Instance.wildernessAbandon(9, 3, 4, null);
        Settle();
        var march = March.Instance.getMarchWithCityId(1, 7)!;
        Assert.Equal((8, Now + 200), (march.marchStatus, march.endTime));
        Assert.Equal((1, 0), (Seed.At("wilderness", "city0")!.Count(), Seed.At("wilderness", "city7")!.Count()));
    }

    /// <summary>Somebody may come at any time, not only while the game starts.</summary>
    [Fact]
    public void AnAttackIsSignalledWithinASecond()
    {
        // The first Update runs with nothing to report, so the alarm afterwards comes in the
        // middle of the game. The clock stands still between the two: the next Update has to
        // notice the news itself.
        Send([]);
        Watchtower.Instance.init(Seed);
        Watchtower.Instance.Update();
        Assert.Equal(0, BuffAndAlert.Instance.attackNum);
        Seed["queue_atkinc"] = JSONParse.ParseStatic($$"""{"m8":{"marchType":4,"toCityId":0,"score":3,"fromPlayerId":9,"arrivalTime":{{Now + 60}} } }""");
        Watchtower.Instance.SynDataWithSeed();
        Watchtower.Instance.Update();
        Assert.Equal((1, true), (BuffAndAlert.Instance.attackNum, BuffAndAlert.Instance.isUpdateAlert));
    }

    [Fact]
    public void OneDrumServesForOneMarch()
    {
        // Only one item can be ticked: after the second toggle the size is 25,000 and not 75,000.
        // ResetBuffListData drops the choice and reads the stock again, so the two pieces of 3293
        // put into the seed show up in the list.
        Send([]);
        var sizes = AddMarchSizeData.getInstance();
        sizes.OnToggleBuffItem(sizes.BuffItemList[2]);
        Assert.Equal((3294, 50_000), (sizes.GetSelectedBuffItemId(), sizes.GetSelectedBuffSize()));
        sizes.OnToggleBuffItem(sizes.BuffItemList[1]);
        Assert.Equal(25_000, sizes.GetSelectedBuffSize());
        Seed.Make("items", "i3293").Value = 2;
        sizes.ResetBuffListData();
        Assert.Equal((0, 0, 2), (sizes.GetSelectedBuffItemId(), sizes.GetSelectedBuffSize(), sizes.BuffItemList[1].itemCount));
    }
}
