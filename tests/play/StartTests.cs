/*
 * Starts the real program in a window and follows it from opening to exit: alone, against a realm
 * in a second process, with a lost screen, for a single shot, and resized. The tests wait for a
 * log line, a picture or a file before they act, because the program runs beside them. Close()
 * asks the game to end, while Wait() is for one that ends by itself. Runs that share the data
 * folder must follow one another.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Highmarch.Play.Tests;

public sealed class StartTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void TheGameOpensItsWindowAndClosesWithoutAFault()
    {
        using var game = new WindowGame(data);
        game.WaitForLog("Playing on http://127.0.0.1:");
        using var picture = game.Screen.Look();
        Assert.True(Colors(picture) > 50, "The window shows nothing.");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>The realm says how new rulers begin: these hear the story first.</summary>
    [Fact]
    public void TheGamePlaysOnARealmThatRunsAlone()
    {
        using var realm = WindowGame.Program(null, "--realm-only", "--data", Path.Combine(data, "realm"), "--tutorial", "0");
        try
        {
            // ReadLine blocks until the realm has announced itself, so the client starts only when
            // there is an address to give it.
            var address = Regex.Match(realm.StandardOutput.ReadLine() ?? "", @"^The realm is open at (http://[\d.:]+)").Groups[1].Value;
            // The client gets a folder of its own beside the realm's, so the two processes share
            // no files.
            using var game = new WindowGame(Directory.CreateDirectory(Path.Combine(data, "client")).FullName, "--server", address);
            game.WaitForLog($"Playing on {address}");
            game.WaitFor(() => game.Texts.Any(shown => shown.Text.EndsWith("you have to earn.", StringComparison.Ordinal)), "story");
            Assert.Equal(0, game.Close());
        }
        finally
        {
            // Disposing a Process only lets go of its handle and leaves the program running. It
            // has to be gone before Dispose() deletes the folder it writes to.
            realm.Kill();
            realm.WaitForExit();
        }
    }

    [Fact]
    public void TheGrownCityOpens()
    {
        using var game = new WindowGame(data, "--demo");
        game.WaitForLog("Playing on");
        // Waits for both sides: the home screen is shown, and the realm has written the state
        // down.
        game.WaitFor(() => game.ShowsHome() && game.RealmKnows("\"grown\""), "grown city");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>Its library ends the program then, and what was not written yet was lost.</summary>
    [Fact]
    public void AllIsSavedWhenTheScreenGoesAway()
    {
        using var game = new WindowGame(data, "--demo");
        game.WaitForLog("Playing on");
        game.WaitFor(() => game.ShowsHome() && game.RealmKnows("\"grown\""), "grown city");
        var settings = Path.Combine(data, "settings.txt");
        // With the old file gone, the one found after the exit must have been written since.
        File.Delete(settings);
        game.Screen.GoAway();
        // A lost screen gives exit code 1, unlike the 0 of an orderly close.
        Assert.Equal(1, game.Wait());
        Assert.True(File.Exists(settings));
        Assert.Contains("The end: the screen is gone.", game.Log);
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    [Fact]
    public void AShotIsTakenAndTheProgramLeaves()
    {
        // The folder doesn't exist yet, so the program has to make it for the shot.
        var file = Path.Combine(data, "new folder", "a.png");
        using var game = new WindowGame(data, "--frames", "120", "--shot", file);
        Assert.Equal(0, game.Wait());
        using var picture = SKBitmap.Decode(file);
        Assert.Equal((640, 960), (picture.Width, picture.Height));
        Assert.True(Colors(picture) > 50, "The picture shows nothing.");
    }

    [Fact]
    public void AResizedWindowShowsTheWholePictureInProportion()
    {
        using var game = new WindowGame(data, "--screen", "RowsSheet", "--state", "full");      // bright paper, while the ground around it is dark
        game.WaitFor(() => IsBright(300) && IsBright(900), "sheet");
        game.Screen.Do("search", "--name", "Highmarch", "windowsize", "320", "960");
        // At 320 wide the 640x960 picture shrinks by half to 320x480, which leaves 240 above and
        // below. It covers the rows 240 to 720, so 235 and 725 must be dark while 300 and 715 are
        // bright.
        game.WaitFor(() => !IsBright(235) && IsBright(300) && IsBright(715) && !IsBright(725), "picture of half the size in the middle");

        bool IsBright(int y)
        {
            using var picture = game.Screen.Look();
            return picture.GetPixel(10, y).Red > 150;
        }
    }

    [Fact]
    public void TheWindowOpensAsThePlayerHasLeftIt()
    {
        var settings = Path.Combine(data, "settings.txt");
        // The block ends the first game before the second one opens the same folder.
        using (var game = new WindowGame(data, isOwnSize: true))
        {
            game.WaitForLog("Playing on");
            game.Screen.Do("search", "--name", "Highmarch", "windowsize", "500", "400", "windowmove", "90", "130");
            // The order is width, height, x, y. Closing before this is written would leave the
            // second game nothing to read.
            game.WaitFor(() => File.ReadAllText(settings).Contains("window\ttext\t500 400 90 130\n"), "place among the settings");
        }
        using var next = new WindowGame(data, isOwnSize: true);
        // No log line is awaited here; --sync makes the search itself wait for the window.
        var place = next.Screen.Do("search", "--sync", "--name", "Highmarch", "getwindowgeometry");
        Assert.Contains("Position: 90,130 ", place);
        Assert.Contains("Geometry: 500x400", place);
    }

    /// <summary>
    /// Counts different colours: an empty window has very few, and the callers ask for more than
    /// 50.
    /// </summary>
    static int Colors(SKBitmap picture) => picture.Pixels.Distinct().Count();
}
