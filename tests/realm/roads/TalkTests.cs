/*
 * Plays one run on a new realm: a line sent in the chat has to appear on the screen, and the gift
 * in the welcome letter has to be claimed.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>A ruler is not alone: he greets the others, and reads what was written to him.</summary>
public sealed class TalkTests : Road
{
    [Fact]
    public void HeGreetsTheRealmAndClaimsHisFirstGift()
    {
        using var game = Play();
        game.WaitForLog("Playing on");
        game.Press("Chat", () => game.Shows("Send"));
        game.Press(200, 914);
        game.Type("Hello everybody");
        game.Press("Send");
        game.WaitForText("Hello everybody");
        game.Press(50, 35);
        game.Press("Mail", () => game.Shows("Welcome to Highmarch"));
        game.Press("Welcome to Highmarch", () => game.Shows("With this mail came, to be claimed within ten days:"));
        // The claim waits until two looks 0.2 seconds apart find the same areas and texts; the
        // picture itself is only disposed.
        using var still = game.WaitForStill();
        game.Press("Claim", () => game.Shows("You have claimed this."));
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }
}
