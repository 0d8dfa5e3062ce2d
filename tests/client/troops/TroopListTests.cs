/*
 * Checks Barracks, Walls and TroopMgr against the small tables and the two cities that TroopTest
 * sets up. The expected numbers are worked out from that data, so a change there moves them here
 * too. Tests change single values of the seed through Seed.Make and ask again, which shows that
 * limits and rows follow the seed as it stands. Steps within a test build on the ones before.
 */
namespace Highmarch.Client.Tests;

/// <summary>The records of troops and defences, what they need, and how many there can be.</summary>
public sealed class TroopListTests : TroopTest
{
    [Fact]
    public void ACityKnowsAllTroopsAndTrainsSome()
    {
        Assert.Equal([2, 1, 9, 5], Troops.GetTroopList().Select(troop => troop.typeId));
        Assert.Equal([53, 55], Defences.GetTroopList().Select(defence => defence.typeId));
        GameMain.Instance.changeCity(Away);
        // Away has id 7 but is the second city, so the second digit of CITY decides: 11111, 01 and
        // 11 allow it, while troop 9 has no CITY and defence 53 has only a first digit.
        Assert.Equal([2, 1, 5], Troops.GetTroopListInCurCity().Select(troop => troop.typeId));
        Assert.Equal([55], Defences.GetTroopListInCurCity().Select(defence => defence.typeId));
        var soldier = Troops.GetTroopListInCurCity()[0];
        Assert.Equal((30, 60, 50, 3, 1, 2, true, "ui_2"),
            (soldier.owned, soldier.health, soldier.load, soldier.actType, soldier.appearTab, soldier.attackRate, soldier.trainable, soldier.troopTexturePath));
        Assert.Equal((true, false, true, false), (Troops.isIncludedUnit(9), Troops.isIncludedUnit(53), Defences.isIncludedUnit(53), Walls.IsWallUnit(9)));
    }

    [Theory]
    [InlineData("01", 1, false)]
    [InlineData("01", 2, true)]
    [InlineData("01", 3, false)]
    [InlineData("101", 3, true)]
    [InlineData("  ", 1, false)]
    [InlineData(null, 1, false)]
    public void ATroopMayBeBoundToSomeCities(string? digits, int order, bool may) => Assert.Equal(may, Barracks.CanTrainInThisCity(digits, order));

    /// <summary>
    /// The 5 carriers bear 200 each, a soldier 50. For 1050 the carriers take 1000 and one soldier
    /// takes the rest, replacing the 7 chosen before; where the carriers suffice, the 7 stay.
    /// </summary>
    [Theory]
    [InlineData(0, "1:0 2:7")]
    [InlineData(-5, "1:0 2:7")]
    [InlineData(1000, "1:5 2:7")]            // five carriers are just enough
    [InlineData(1050, "1:5 2:1")]
    [InlineData(900, "1:5 2:7")]
    [InlineData(99_999, "1:5 2:100")]
    public void CarriersAreChosenForALoad(long load, string chosen)
    {
        Troops.GetTroopList()[0].selectNum = 7;
        Assert.Equal(chosen, string.Join(' ', Troops.GetTroopListWithOutZero(load).OrderBy(troop => troop.typeId).Select(troop => $"{troop.typeId}:{troop.selectNum}")));
    }

    [Fact]
    public void NobodyIsChosenWhoHasGone()
    {
        var soldier = Troops.GetTroopList()[0];
        soldier.selectNum = 80;
        Troops.subtractUnitsToSeed(2, 0);
        Troops.subtractUnitsToSeed(2, 30);
        // The choice of 80 is cut to the 70 who are left.
        Assert.Equal((70, 70), (soldier.owned, soldier.selectNum));
        Troops.addUnitsToSeed(6, 4);          // the tree lacks these
        Assert.Equal(4, Troops.getUnitCountForType(6, Home));
    }

    [Fact]
    public void TheScarcestThingLimitsAnOrder()
    {
        Assert.Equal(40, Troops.trainMax(2));                 // people without work
        Assert.Equal(5, Troops.trainMax(5));                  // 2 of 10 items each
        Seed.Make("items", "i901").Value = 0;
        // Without items none can be made, an unknown id gives 0, and troop 9, which costs nothing,
        // has no limit.
        Assert.Equal((0, 0, int.MaxValue), (Troops.trainMax(5), Troops.trainMax(99), Troops.trainMax(9)));
        // 95 towers of 4 fill 380 of 500, and 120 / 4 is 30; the 126 below would take 504, so no
        // room is left.
        Assert.Equal(30, Defences.trainMax(53));              // room for 120 more
        Seed.Make("fortifications", "city0", "fort53").Value = 126;
        Assert.Equal((0, 20, 0), (Defences.trainMax(53), Defences.trainMax(55), Defences.trainMax(99)));
        Seed.Make("fortifications", "city0", "fort53").Value = 3;
        Assert.Equal(3, Defences.trainMax(55));               // each is made of one of them
    }

    [Fact]
    public void EachNeedHasARow()
    {
        Seed.Make("gdsAdjustment", "troop", "unit", "u5", "c", "a1").Value = 80;
        var rows = TroopMgr.Instance.GetTrainAllReqs("u", 5);
        Assert.Equal(["-", "+", "-", "-", "+", "+", "+", "+"], rows.Select(row => row.ok ? "+" : "-"));
        Assert.Equal(["2", "10", "80", "2", "1"], rows.Where(row => row.ok).Select(row => row.required));
        Assert.Equal("80", Assert.Single(rows, row => row.bSale).required);
        var wall = TroopMgr.Instance.GetTrainAllReqs("f", 55)[^1];
        Assert.Equal((Datas.getArString("fortName.f53"), "95", true), (wall.type, wall.own, wall.ok));
        Assert.Empty(TroopMgr.Instance.GetTrainAllReqs("u", 99));
    }

    [Fact]
    public void ABossIsAsMightyAsHisArmy()
    {
        TableText.Load<GDS_PveLevel, DataTable.PveLevel>(GameMain.GdsManager.GetGds<GDS_PveLevel>()!, "ID=7 BOSS_ID=3", "ID=8 BOSS_ID=4");
        TableText.Load<GDS_PveBoss, DataTable.PveBoss>(GameMain.GdsManager.GetGds<GDS_PveBoss>()!, "ID=3 UINT=10*0*5*0*3");
        // The place in UINT is the troop id: 10 of troop 1 with might 1 and 3 of troop 5 with
        // might 8 make 34, while troop 3 is not in the table and adds nothing. A level whose boss
        // is unknown, or an unknown level, gives 0.
        Assert.Equal([34, 0, 0], new[] { 7, 8, 9 }.Select(TroopMgr.Instance.GetLevelMight));
    }
}
