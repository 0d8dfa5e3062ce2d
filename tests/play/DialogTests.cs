namespace Highmarch.Play.Tests;

/// <summary>A dialog in the real window.</summary>
public sealed class DialogTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void AClickOnItsButtonClosesIt()
    {
        using var game = new PlayedGame(data, "--screen", "ConfirmDialog");
        game.WaitForLog("First frame");
        using var open = game.WaitForStill();
        game.Click(186, 628);
        game.WaitForLog("to PopMenu");
        using var closed = game.WaitForStill();
        Assert.NotEqual(open.GetPixel(320, 300), closed.GetPixel(320, 300));
        Assert.Equal(0, game.Close());
    }

    [Fact]
    public void TheBackKeyAsksWhetherToLeaveTheCityAndTheAnswerEndsTheGame()
    {
        using var game = new PlayedGame(data);
        game.WaitFor(() =>
        {
            game.Key("Escape");   // heard as soon as the city stands
            using var picture = game.WaitForStill();
            return picture.GetPixel(60, 400) is { Red: > 200, Green: > 180, Blue: > 120 and < 220 };   // the dialog's paper
        }, "question");
        game.Click(190, 570);
        Assert.Equal(0, game.Wait());
    }
}
