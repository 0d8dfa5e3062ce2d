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

    [Fact]
    public void AShotIsTakenAndTheProgramLeaves()
    {
        var file = Path.Combine(data, "new folder", "a.png");
        using var game = new WindowGame(data, "--frames", "20", "--shot", file);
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
        game.WaitFor(() => !IsBright(235) && IsBright(300) && IsBright(715) && !IsBright(725), "picture of half the size in the middle");

        bool IsBright(int y)
        {
            using var picture = game.Screen.Look();
            return picture.GetPixel(10, y).Red > 150;
        }
    }

    static int Colors(SKBitmap picture) => picture.Pixels.Distinct().Count();
}
