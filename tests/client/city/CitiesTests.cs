/*
 * Tests the screens that list the player's cities, together with the choice of the current city
 * and the size of a march. SampleCity.Settle lays a few changes over a sample state, Open pushes a
 * menu and returns it, and the test then reads labels, offsets or recorded drawings. The menus
 * must exist before Open can push one, which is why the constructor sets them up first.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The row of cities, and the overview of what makes one strong.</summary>
public sealed class CitiesTests : NetTest
{
    public CitiesTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        Stage.Gui!.Recording = true;
    }

    /// <summary>
    /// The result is passed out through a callback, so the menu has to be there when getMenuAndCall
    /// runs; "trans_immediate" spares the wait for a transition. A menu of another type would come
    /// back as null.
    /// </summary>
    private static T Open<T>(string menu) where T : class
    {
        T? found = null;
        MenuMgr.Instance.PushMenu(menu, null, "trans_immediate");
        MenuMgr.Instance.getMenuAndCall(menu, it => found = it as T);
        return found!;
    }

    [Theory]
    [InlineData(59, "59s")]
    [InlineData(61, "1m1s")]
    [InlineData(2 * Day + 5 * Hour, "53h0m")]                    // hours in all, not days
    [InlineData(3 * Day + 1, "4 days")]                            // begun days count
    public void ACityThatIsToBeOpenedCountsDown(int seconds, string shown)
    {
        // Release times are absolute, hence the current time plus the seconds. The gaps between
        // the last braces are needed, because two closing braces in a row would end an
        // interpolation in this kind of string.
        SampleCity.Settle($$"""{"cityReleaseTime": {"city2": {{GameMain.unixtime + seconds}} } }""");
        // Rows count from 0, so row 1 is city 2.
        var row = (NewcityItem)Open<Cities>("Cities").cityList.GetItem(1)!;
        row.UpdateData();
        Assert.Equal(Datas.getArString("Common.ComingIn") + "\n  " + shown, row.l_coming.txt);
    }

    [Fact]
    public void ACityThatWasFoundedIsShownAndRemembered()
    {
        SampleCity.Settle("""{"cities": [[0, "Highmarch", 400, 400, 1, 0, 1], [7, "Rivertown", 410, 400, 1, 0, 2]]}""");
        // This is the city's order, the last figure of its row, and not its id 7. The second
        // ChooseCity must leave the choice as it is.
        GameRun.Current.foundedCity = 2;
        GameMain.Instance.ChooseCity();
        GameMain.Instance.ChooseCity();
        Assert.Equal((7, 7), (GameMain.Instance.getCurCityId(), Datas.Instance.getCityId()));
    }

    /// <summary>What the server leaves out is nothing, and nobody in command is a dash.</summary>
    [Fact]
    public void AllFiguresOfACityAreShown()
    {
        SampleCity.Settle();
        var cities = Open<Cities>("Cities");
        Settle();                                                        // its own question is answered
        // Most figures are missing from this answer, and the page must still draw. It is shown
        // after the page's own answer has come, so that one cannot replace it.
        cities.Show(JSONParse.ParseStatic("""{"ok": true, "showSkill": {"kills": 320, "attack": {"cavalry": {"foeEnemyLife": 7}}, "defense": {"defenseCapacity": 1234567}}}""")!);
        Stage.Step(0.02f);
        Stage.Step(0.02f);
        Assert.Equal("-", cities.GetKnightName());
        Assert.Contains(Stage.Gui!.Drawn, drawn => drawn.Text == "320");
    }

    /// <summary>The rally spot gives the room; a drum adds to it for its time, the alliance war for itself.</summary>
    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(60, false, 1000)]
    [InlineData(60, true, 1300)]
    public void AMarchHasRoomForMoreWhileADrumSounds(int seconds, bool war, int more)
    {
        // With 0 seconds the drum ends at this very moment and adds nothing.
        var ends = GameMain.unixtime + seconds;
        SampleCity.Settle($$"""{"buildings": {"city0": {"pos5": ["12", "2", "5", "77"]} }, "bonus": {"bC410": ["1000", "{{ends}}"]}, "avaBarrackEffect": 300}""");
        var room = GameMain.GdsManager.GetGds<GDS_Building>()!.getBuildingEffect(12, 2, 8);
        // Without this check a missing building table would give 0 on both sides and the first
        // case would prove nothing.
        Assert.True(room > 0);
        // The 300 of the alliance is in the state each time but counts only in war: 1000 + 300 =
        // 1300.
        Assert.Equal(room + more, March.Instance.getTroopMax(0, null, war));
    }

    /// <summary>Cities that nobody may found yet have no page.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 1)]
    public void APageTellsOfEachCity(int city, int page)
    {
        SampleCity.Settle("""{"cityReleaseTime": {"city3": -1}}""");
        var player = Open<PlayerInfo>("PlayerInfo");
        player.ViewCity(city);
        // City 2 has no release time and so no page. Two pages remain, and city 3 stands on the
        // second, one width to the left.
        Assert.Equal((-page * player.cityList.rect.Width, 2), (player.cityList.GetOffset(), player.cityList.GetDataLength()));
    }

    /// <summary>All cities are quiet once the player has looked at one.</summary>
    [Fact]
    public void ACityThatWasLookedAtBlinksNoMore()
    {
        SampleCity.Settle("""{"cityReleaseTime": {"city2": -1}}""");
        var row = (NewcityItem)Open<Cities>("Cities").cityList.GetItem(1)!;
        // Flag and icon are both switched on by hand. StopNote has to clear the flag of this row's
        // city, and UpdateData then carries it to the icon, so the order counts.
        row.cityInfo!.flash = true;
        row.flashIcon.SetVisible(true);
        CityQueue.instance.StopNote();
        row.UpdateData();
        Assert.False(row.flashIcon.visible);
    }

    [Fact]
    public void TheDetailsOfAProductionEndWithWhatItsBonusesBring()
    {
        SampleCity.Settle("""{"bonus": {"bC1100": {"bT1101": 99999999999}}, "resources": {"city0": {"rec1": [90000000, 1800000000, 1000, 0]}}}""");
        var overview = Open<NewCastleMenu>("NewCastleMenu").overviewContent;
        overview.setData();
        overview.pushSubResource(Constant.ResourceType.FOOD);
        var figures = overview.resourceSubContent.labelItemsValues.txt.Split("\n\n");
        // Values are split at blank lines. A production of 1000 with a bonus of 25% brings 250.
        Assert.Equal(("1000", "25%", "25%", "250"), (figures[0], figures[4], figures[6], figures[7]));
    }
}
