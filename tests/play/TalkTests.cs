/*
 * Plays one session from chat to mail. Each press gives the text that has to appear before the
 * next step, and the log is judged after the game has closed with exit code 0.
 */
namespace Highmarch.Play.Tests;

/// <summary>A ruler is not alone: he greets the others, and reads what was written to him.</summary>
public sealed class TalkTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void HeGreetsTheRealmAndClaimsHisFirstGift()
    {
        using var game = new PlayedGame(data);
        game.WaitForLog("Playing on");
        game.Press("Chat", () => game.Shows("Send"));
        game.Press(200, 914);
        game.Type("Hello everybody");
        game.Press("Send");
        game.WaitForText("Hello everybody");
        game.Press(50, 35);
        game.Press("Mail", () => game.Shows("Welcome to Highmarch"));
        game.Press("Welcome to Highmarch", () => game.Shows("With this mail came:"));
        // The claim waits for a still picture, so that the button is not sought on a moving page.
        using var still = game.WaitForStill();
        game.Press("Claim", () => game.Shows("You have claimed this."));
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }
}
