/*
 * Plays rallies in the war hall and on the main screen and checks what the player is told or where
 * he ends up. Each test calls MarchStates.Muster first, then builds the rally or march by hand and
 * hands it to the controller or menu that shows it. Menus move over several frames, so the tests
 * let frames pass between an act and its check. The number of frames matters: thirty let a page
 * arrive, four catch it on its way.
 */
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
        // Room is curSize against maxSize. Two armies of six may be joined at status 1, six of six
        // give err_262, and status 2 gives err_264 although there is still room.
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

    /// <summary>He turns to the building, or leaves, while the rally's page still slides in.</summary>
    [Theory]
    [InlineData("tab")]
    [InlineData("menu")]
    public void TheListOfRalliesStandsInItsPlaceAgain(string left)
    {
        MarchStates.Muster();
        var rally = new PBMsgRallySocket { rallyId = 7, fromUserId = 2, fromX = 410, fromY = 400, rallyStatus = 1, maxCount = 900, maxSize = 6, curSize = 2 };
        RallyController.instance.AddRally(rally);
        Open("WarHallBuilding", new BuildingPage(Building.Instance.buildingInfo(1, 24), 1));
        var list = ((WarHallBuilding)MenuMgr.Instance.getMenu("WarHallBuilding")!).rallyPanel;
        // Read before the rally's page is pushed, since the list moves aside for it.
        var place = list.rect.X;
        MenuMgr.Instance.sendNotification(Constant.Action.RALLY_DETAILED_INFO_PUSH, new RallyDetailedData(rally, []));
        Frames(4);
        if (left == "tab") Press(Text("Bulding.Warhall"));
        else MenuMgr.Instance.pop2Menu("MainChrom");
        Frames(5);
        // Both ways out must also lift the touch lock, or the player would be left with a dead
        // screen.
        Assert.Equal((place, false), (list.rect.X, GameMain.Instance.TouchForbidden));
    }

    /// <summary>It sets out in the second in which its starter calls it off.</summary>
    [Fact]
    public void WhoCallsOffTooLateReadsSo()
    {
        MarchStates.Muster();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(5);
        var march = new MarchVO { marchId = 1, marchType = 21, marchStatus = Constant.MarchStatus.RALLY_WAITING, rallyId = 7, startTime = GameMain.unixtime, endTime = GameMain.unixtime + 9 };
        march.calcRemainingTime();
        MenuMgr.Instance.mainChrom!.addMarchProgress(march);
        Frames(60);
        // Set only now, so that the refusal meets the click on the slot's extra button.
        Server.Answer = _ => """{"ok":false,"error_code":264}""";
        ((ProgressSlot)MenuMgr.Instance.mainChrom.marchList!.getItem(0)!).btnExtra!.Click();
        Frames(30);
        Assert.Contains(Text("Error.err_264"), Shown);
    }
}
