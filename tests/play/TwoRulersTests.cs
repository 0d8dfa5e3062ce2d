/*
 * Starts a realm as a process of its own, lets two games join it over the loopback address, and
 * takes them through chat, whisper, private answer and letter. What one side sends is awaited on
 * the other, so each of these waits shows that the words have crossed the realm. The realm and
 * both players have their own folders below one temporary directory, which Dispose deletes after
 * the processes have ended.
 */
using System.Net;
using System.Net.Sockets;

namespace Highmarch.Play.Tests;

/// <summary>Two players on one realm: what one says, the other reads.</summary>
public sealed class TwoRulersTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void TheyTalkWhisperAndWriteLetters()
    {
        var port = FreePort();
        using var realm = PlayedGame.Program(null, "--realm-only", "--port", $"{port}", "--data", Folder("realm"), "--tutorial", "none");
        try
        {
            // ReadLine blocks until the realm speaks, so nobody joins too early; a realm that ends
            // in silence gives null, which becomes a failed check.
            Assert.Contains("The realm is open", realm.StandardOutput.ReadLine() ?? "");
            using var first = Join("first", port);
            using var second = Join("second", port);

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
            // The label carries its count, so this press finds it once exactly one letter is
            // counted.
            first.Press("Inbox(1)", () => first.Shows("From the south"));
            first.Press("From the south", () => first.Shows("Shall we hunt together?"));

            // Both games close while the realm still runs, and their logs are read afterwards,
            // when nothing more is added.
            Assert.Equal((0, 0), (first.Close(), second.Close()));
            Assert.DoesNotContain("EXCEPTION", first.Log + second.Log);
        }
        finally
        {
            // The games are disposed by now, as their scope ends with the try block. Waiting for
            // the exit keeps the folder from being deleted under a living realm.
            realm.Kill();
            realm.WaitForExit();
        }
    }

    private string Folder(string name) => Directory.CreateDirectory(Path.Combine(data, name)).FullName;

    private PlayedGame Join(string name, int port)
    {
        var game = new PlayedGame(Folder(name), "--server", $"http://127.0.0.1:{port}");
        game.WaitForLog("Playing on");
        return game;
    }

    private static void Say(PlayedGame game, string text)
    {
        game.Press(200, 914);
        game.Type(text);
        game.Press("Send");
    }

    /// <summary>A click on the face beside a line.</summary>
    private static void OpenRulerOf(PlayedGame game, string line)
    {
        // A face has no text to press, so the click is reckoned from the line beside it: for a
        // line at (150, 500) it goes to (82, 492). Of equal lines the first counts, and while none
        // is shown nothing is clicked.
        game.Until(() =>
        {
            foreach (var shown in game.Texts.Where(shown => shown.Text == line).Take(1)) game.Click(shown.X - 68, shown.Y - 8);
        }, () => game.Shows("Write a letter"), "page of the other ruler");
    }

    private static int FreePort()
    {
        // Port 0 lets the system choose a free number; disposing the listener on return gives it
        // up for the realm.
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        return ((IPEndPoint)door.LocalEndpoint).Port;
    }
}
