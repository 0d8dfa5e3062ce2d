namespace Highmarch.Client.Tests;

/// <summary>A rally's page in the war hall.</summary>
public sealed class WarHallTests : PlayedScreensTest
{
    /// <summary>He reads it before he composes an army.</summary>
    [Theory]
    [InlineData(1, 2, "")]
    [InlineData(2, 2, "Error.err_264")]
    [InlineData(1, 6, "Error.err_262")]
    public void WhoCantJoinReadsWhy(int status, int armies, string told)
    {
        MarchStates.Muster();
        var rally = new PBMsgRallySocket { rallyId = 7, fromUserId = 2, fromX = 410, fromY = 400, rallyStatus = status, maxCount = 900, maxSize = 6, curSize = armies };
        RallyController.instance.AddRally(rally);
        Open("WarHallBuilding", new BuildingPage(Building.Instance.buildingInfo(1, 24), 1));
        MenuMgr.Instance.sendNotification(Constant.Action.RALLY_DETAILED_INFO_PUSH, new RallyDetailedData(rally, []));
        Frames(30);
        Press(Text("WarHall.Jion"));
        Assert.Equal(told == "", !ErrorMgr.Instance.IsShowError());
        if (told != "") Assert.Contains(Text(told), Shown);
        else Assert.Equal("SelectKnight", Top);
    }
}
