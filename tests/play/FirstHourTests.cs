/*
 * Leads one new ruler through building, raising the castle, taxes, naming and pulling down, then
 * restarts on the same directory and looks for the results. The steps share one city and depend on
 * their order: PullDown needs the cottage from BuildCottage, and each leaves the game where the
 * next can begin. Clicks go to fixed places in the window, while success is read from the realm's
 * saved state through RealmKnows, and pages are recognised by the colour of a pixel.
 */
namespace Highmarch.Play.Tests;

/// <summary>What a new ruler does first, with a real mouse and the realm behind it. On the next day all is as he left it.</summary>
public sealed class FirstHourTests : IDisposable
{
    /// <summary>
    /// Slot numbers, which come back in the saved state as pos0 and pos3.
    /// </summary>
    private const int Castle = 0, Plot = 3;

    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void ACityIsBuiltRuledAndNamed()
    {
        using (var game = new PlayedGame(data))
        {
            game.WaitForLog("Playing on");
            BuildFarm(game);
            BuildCottage(game);
            RaiseCastle(game);
            ChangeTax(game);
            NameCity(game);
            PullDown(game);
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        using var again = new PlayedGame(data);
        again.WaitForLog("Playing on");
        again.OpenBuilding(Castle);
        // In a building's entry the second string is the level: the castle has to stand at 2 and
        // the farm at 1. The other two are the tax of 35 and the new name.
        foreach (var state in (string[])["\"pos0\":[\"0\",\"2\"", "\"pos100\":[\"1\",\"1\"", ",35],\"pop\"", "\"Rivertown\""]) Assert.True(again.RealmKnows(state), state);
        Assert.False(again.RealmKnows("\"pos3\""));
        Assert.Equal(0, again.Close());
        Assert.DoesNotContain("EXCEPTION", again.Log);
    }

    private static void BuildFarm(PlayedGame game)
    {
        game.OpenBuilding(Castle);                  // the city is there
        game.GoHome();
        game.SwitchView();
        game.Until(() => game.Click(227, 390), () => game.IsPaper(600, 225), "list of fields");
        game.BuildFirst();
        game.WaitFor(() => game.RealmKnows("\"pos100\":[\"1\",\"1\""), "farm");
        // Back from the fields to the city, where the next step taps a slot.
        game.SwitchView();
    }

    private static void BuildCottage(PlayedGame game)
    {
        game.Until(() => game.TapSlot(Plot), () => game.IsPaper(600, 225), "list of what can be built");
        game.BuildFirst();
        game.WaitFor(() => game.RealmKnows("\"pos3\":[\"5\",\"1\""), "cottage");
    }

    /// <summary>Begun, called off, begun again and paid with a gem.</summary>
    private static void RaiseCastle(PlayedGame game)
    {
        game.OpenBuilding(Castle);
        game.Press(241, 462);
        // Work in progress is saved with slot and target level, so "[[0,2," means slot 0 on its
        // way to level 2. It must appear, vanish when called off, and appear again.
        game.WaitFor(() => game.RealmKnows("[[0,2,"), "work at the castle");
        game.OpenBuilding(Castle);
        game.Press(241, 462);
        game.Press(194, 564);
        game.WaitFor(() => !game.RealmKnows("[[0,2,"), "end of that work");
        game.OpenBuilding(Castle);
        game.Press(241, 462);
        game.WaitFor(() => game.RealmKnows("[[0,2,"), "new work at the castle");
        game.OpenBuilding(Castle);
        game.Press(465, 462);
        game.Press(320, 250);
        // Level and gems are checked together, so a castle that merely finished in time, with no
        // gem spent, would not pass.
        game.WaitFor(() => game.RealmKnows("\"pos0\":[\"0\",\"2\"") && game.RealmKnows("\"gems\":499"), "castle of the second level");
    }

    private static void ChangeTax(PlayedGame game)
    {
        game.OpenBuilding(Castle);
        // The whole way is repeated until the realm has the tax, page and all, because a lost
        // click or a drag that ends beside the mark spoils the later steps.
        game.Until(() =>
        {
            game.Click(194, 108);
            game.WaitForStill(2).Dispose();
            game.Drag(134, 472, 246, 472);
            game.Click(306, 533);
        }, () => game.RealmKnows(",35],\"pop\""), "new tax");
        game.GoHome();
    }

    private static void NameCity(PlayedGame game)
    {
        game.Until(() => game.Click(78, 27), () => game.Pixel(20, 110) is { Red: > 120, Green: < 100 }, "page of the ruler");
        game.Press(478, 110);
        game.Click(299, 490);
        game.Type("Rivertown");
        game.Click(415, 603);
        game.WaitFor(() => game.RealmKnows("\"Rivertown\""), "new name");
        game.GoHome();
    }

    private static void PullDown(PlayedGame game)
    {
        // The plot is no longer empty, so the tap opens the cottage's own screen; another pixel is
        // asked for than with the list in BuildCottage.
        game.Until(() => game.TapSlot(Plot), () => game.IsPaper(60, 760), "screen of the cottage");
        game.Press(320, 865);
        game.Press(194, 564);
        game.WaitFor(() => !game.RealmKnows("\"pos3\""), "empty plot");
    }
}
