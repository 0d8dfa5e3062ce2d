/*
 * Leads a grown ruler through academy, hall and workshop by clicks on fixed points, and takes what
 * the realm writes down as proof of each step. A second game on the same realm then checks that
 * the levels are still there and that the recipe studied before can be crafted. The three steps of
 * the first game each start with OpenPage, which needs the city in front.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>A grown ruler's scholars, engineers and craftsmen at work, with a night between.</summary>
public sealed class LearningTests : Road
{
    private const int Academy = 2, Hall = 37, Workshop = 11;

    [Fact]
    public void WhatIsLearnedIsKnownOnTheNextDay()
    {
        using (var game = Play(demo: true))
        {
            game.WaitForLog("Playing on");
            Study(game);
            RaiseTechnology(game);
            MakeGems(game);
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        using var again = Play(demo: true);
        again.WaitForLog("Playing on");
        OpenPage(again, Workshop);
        again.Press(300, 520);
        again.WaitFor(() => IsBlue(again, 230, 725), "button that crafts what was studied yesterday");
        Assert.True(again.RealmKnows("\"tch1\":7") && again.RealmKnows("[[1020,4,"));
        Assert.Equal(0, again.Close());
        Assert.DoesNotContain("EXCEPTION", again.Log);
    }

    /// <summary>One study is paid off for another, which is made shorter and ended; the next level is bought.</summary>
    private static void Study(StagedGame game)
    {
        OpenPage(game, Academy);
        game.Press(300, 230);
        game.Press(230, 395);
        game.Press(320, 560);
        // The 1 and the 6 come back as "tch1":6 when this study is ended, and the bought level
        // makes it 7.
        game.WaitFor(() => game.RealmKnows("[[1,6,"), "study");
        OpenPage(game, Academy);
        game.Press(300, 230);
        game.Press(470, 395);
        game.Press(320, 255);
        game.WaitFor(() => game.RealmKnows("\"tch1\":6"), "end of the study");
        // The button turns blue when it can be used; a click before that would be lost, and it is
        // clicked just once.
        game.WaitFor(() => IsBlue(game, 130, 395), "next level");
        // Click and not Press, which repeats until the screen changes and might buy a second
        // level.
        game.Click(470, 395);
        game.WaitFor(() => game.RealmKnows("\"tch1\":7"), "bought level");
        game.Press(33, 40);
    }

    private static void RaiseTechnology(StagedGame game)
    {
        OpenPage(game, Hall);
        game.Press(195, 535);
        game.Press(320, 752);
        game.Press(320, 560);
        game.WaitFor(() => game.RealmKnows("[[1020,4,"), "technology");
    }

    private static void MakeGems(StagedGame game)
    {
        OpenPage(game, Workshop);
        game.Press(300, 290);
        // A single click here too: the realm's count of 51 is the proof, and a repeated click
        // could make another gem.
        game.Click(320, 725);
        game.WaitFor(() => game.RealmKnows("\"i42000\":51"), "new gem");
        game.Pass(3);                         // the news of it goes away
        game.Press(60, 215);
        game.Press(300, 520);
        game.Press(320, 515);
        game.WaitFor(() => game.RealmKnows("{\"id\":\"3\",\"status\":\"1\"}"), "studied recipe");
    }

    private static void OpenPage(StagedGame game, int slot)
    {
        game.OpenBuilding(slot);
        game.Press(470, 110);
    }

    /// <summary>
    /// Blue must be above 110 and more than 40 above red: red 80 with blue 121 passes, with blue
    /// 120 it does not, and grey fails.
    /// </summary>
    private static bool IsBlue(StagedGame game, int x, int y) => game.Pixel(x, y) is { Blue: > 110 } color && color.Blue > color.Red + 40;
}
