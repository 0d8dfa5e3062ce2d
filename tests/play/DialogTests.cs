/*
 * Opens dialogs in the real window and answers them by mouse, once started straight from the
 * command line and once called up in the city with Escape.
 */
namespace Highmarch.Play.Tests;

/// <summary>A dialog in the real window.</summary>
public sealed class DialogTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void AClickOnItsButtonClosesIt()
    {
        using var game = new WindowGame(data, "--screen", "ConfirmDialog");
        game.WaitForText("Word from the border");
        using var open = game.WaitForStill();
        game.Click(186, 628);
        game.WaitForLog("to PopMenu");
        // The log tells that the dialog was dismissed; a pixel that differs from the earlier
        // picture proves that it is gone from the screen too.
        game.WaitFor(() => game.Pixel(320, 300) != open.GetPixel(320, 300), "screen without the dialog");
        Assert.Equal(0, game.Close());
    }

    [Fact]
    public void TheBackKeyAsksWhetherToLeaveTheCityAndTheAnswerEndsTheGame()
    {
        using var game = new WindowGame(data);
        game.WaitFor(() =>
        {
            game.Key("Escape");   // heard as soon as the city stands
            Thread.Sleep(1000);
            return game.Shows("Do you want to leave the game?");
        }, "question");
        // The answer itself ends the game, so Wait just collects the exit code.
        game.Press("OK", () => game.HasEnded);
        Assert.Equal(0, game.Wait());
    }
}
