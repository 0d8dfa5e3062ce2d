/*
 * Two games join one realm, and what one ruler sends is awaited on the other's screen: first in
 * the open chat, then as whispers, then as a letter. A wait moves on only the game it is called
 * on, so each step is asked of the ruler who has to see the result. Small helpers join a game,
 * send a line and open the page of its writer.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>Two players on one realm: what one says, the other reads.</summary>
public sealed class TwoRulersTests : Road
{
    [Fact]
    public void TheyTalkWhisperAndWriteLetters()
    {
        // Declared first and so disposed last, after both games that use it.
        using var realm = new TestRealm();
        using var first = Join("first", realm);
        using var second = Join("second", realm);

        first.Press("Chat", () => first.Shows("Send"));
        second.Press("Chat", () => second.Shows("Send"));
        Say(first, "Greetings from the north");
        second.WaitForText("Greetings from the north");

        OpenRulerOf(second, "Greetings from the north");
        second.Press("Whisper", () => !second.Shows("Whisper"));
        second.Type("A quiet word");
        second.Press("Send");
        first.Press("Private", () => first.Shows("A quiet word"));
        first.Press("A quiet word", () => first.Shows("Send"));
        Say(first, "A quiet answer");
        second.Press("Private", () => second.Shows("A quiet answer"));
        second.Press("A quiet answer", () => second.Shows("Send"));
        Say(second, "It stays between us");
        first.WaitForText("It stays between us");

        second.Press("Realm", () => second.Shows("A quiet answer"));
        OpenRulerOf(second, "A quiet answer");
        second.Press("Write a letter", () => second.Shows("Subject"));
        second.Press(385, 262);
        second.Type("From the south");
        second.Until((320, 540), () => second.Pixel(320, 700).Red > 240, "field for the letter");     // the first click only ends the writing above
        second.Type("Shall we hunt together?");
        second.Press("Send", () => !second.Shows("Subject"));
        first.Press(50, 35);
        first.Press("Mail", () => first.Shows("Welcome to Highmarch"));
        first.Press("Inbox(1)", () => first.Shows("From the south"));
        first.Press("From the south", () => first.Shows("Shall we hunt together?"));

        Assert.Equal((0, 0), (first.Close(), second.Close()));
        Assert.DoesNotContain("EXCEPTION", first.Log + second.Log);
    }

    /// <summary>
    /// Each ruler has a folder of his own, which keeps their settings apart.
    /// </summary>
    private string Folder(string name) => Directory.CreateDirectory(Path.Combine(data, name)).FullName;

    /// <summary>
    /// With isAlone false a closing game leaves the realm running, so the first can close before
    /// the second.
    /// </summary>
    private StagedGame Join(string name, TestRealm realm)
    {
        var game = new StagedGame(Folder(name), realm, isAlone: false);
        game.WaitForLog("Playing on");
        return game;
    }

    /// <summary>
    /// Returns once the sender's screen has changed, which does not mean that the other has the
    /// line; callers wait for that.
    /// </summary>
    private static void Say(StagedGame game, string text)
    {
        game.Press(200, 914);
        game.Type(text);
        game.Press("Send");
    }

    /// <summary>A click on the face beside a line.</summary>
    private static void OpenRulerOf(StagedGame game, string line)
    {
        game.Until(() =>
        {
            // While the line is not drawn nothing is clicked, and Until tries again. A line at
            // (150, 400) is clicked at (82, 392).
            foreach (var shown in game.Texts.Where(shown => shown.Text == line).Take(1)) game.Click(shown.X - 68, shown.Y - 8);
        }, () => game.Shows("Write a letter"), "page of the other ruler");
    }
}
