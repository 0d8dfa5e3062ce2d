/*
 * Starts a slide inside one tab of the alliance or castle screen, then lets TurnTo change the tab
 * in the middle of it and compare TouchForbidden before and after.
 */
namespace Highmarch.Client.Tests;

/// <summary>A page still slides in when the player turns to another tab. Nobody moves it any more, and touches count all the same.</summary>
public sealed class SlidingPageTests : PlayedScreensTest
{
    [Fact]
    public void TouchesCountOnAnotherTabOfTheAlliance()
    {
        Server.Answer = _ => """{"ok":true,"inAlliance":true,"userOfficerType":1,"allianceInfo":{"allianceId":12}}""";
        Open(nameof(AllianceMenu), 1);
        // Pushes straight onto the tab's navigator, which begins the slide without a click.
        MenuMgr.Instance.getMenu<AllianceMenu>()!.info2.getmyNacigator()!.push(MenuMgr.Instance.getMenu<AllianceMenu>()!.info2.info2_dipView);
        TurnTo("Alliance.Members");
    }

    [Theory]
    [InlineData("Common.Details")]
    [InlineData("Common.City")]
    public void TouchesCountOnAnotherTabOfTheCastle(string tab)
    {
        Open(nameof(NewCastleMenu), new BuildingPage(Building.Instance.buildingInfo(0, Constant.Building.PALACE), 1));
        var overview = MenuMgr.Instance.getMenu<NewCastleMenu>()!.overviewContent;
        Press(Text("Common.Production"));
        overview.pushSubResource(1);
        TurnTo(tab);
    }

    private void TurnTo(string tab)
    {
        Frames(4);
        // Proves that the slide is still running after four frames. Without this check the test
        // would also pass if no slide had ever begun.
        Assert.True(GameMain.Instance.TouchForbidden);
        Press(Text(tab));
        Assert.False(GameMain.Instance.TouchForbidden);
    }
}
