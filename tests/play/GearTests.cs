/*
 * Drags a sword from the store onto a knight, restarts the game, and takes it off again by double
 * click. Open leads to the gear page of the knight, Hold does the drag, and Worn reads the realm's
 * file and counts the pieces with status 1. The screen is used to act, the file to judge.
 */
using System.Text.Json.Nodes;

namespace Highmarch.Play.Tests;

/// <summary>A knight is dressed and undressed with a real mouse, and the realm knows it after a restart.</summary>
public sealed class GearTests : IDisposable
{
    private const int Hall = 4, Bare = 1;
    private static readonly (int X, int Y) First = (76, 772), Breast = (320, 450), Hand = (90, 426);

    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void AKnightIsDressedByHand()
    {
        int worn;
        using (var game = new PlayedGame(data, "--demo"))
        {
            game.WaitForLog("Playing on");
            Open(game);
            // The demo knights may wear something already, so the test compares with this count
            // and not with a fixed number.
            worn = Worn;
            game.Until(() => Hold(game, First, Breast), () => Worn == worn + 1, "sword in his hand");
            Assert.Equal(0, game.Close());
        }
        using (var game = new PlayedGame(data, "--demo"))
        {
            game.WaitForLog("Playing on");
            Open(game);
            // The second start has --demo as well and must still keep the sword that the first run
            // put on.
            Assert.Equal(worn + 1, Worn);
            game.Until(() => game.Screen.Do("mousemove", $"{Hand.X}", $"{Hand.Y}", "click", "--repeat", "2", "--delay", "120", "1"), () => Worn == worn, "sword back in the store");
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
    }

    /// <summary>The gear of a knight who wears nothing yet.</summary>
    private static void Open(PlayedGame game)
    {
        game.OpenSlot(Hall, "Knights");
        game.Press("Knights", () => game.Shows("Gear"));
        game.Press("Gear", () => game.Shows("Equipment"), Bare);
        game.WaitForStill().Dispose();
    }

    private static void Hold(PlayedGame game, (int X, int Y) from, (int X, int Y) to)
    {
        var middle = ((from.X + to.X) / 2, (from.Y + to.Y) / 2);
        // The button is held for 0.7 s before the pointer moves, and the way leads over the
        // middle, so that the game sees a held drag and no jump. The last 1.5 s give the realm
        // time to write before Until reads Worn.
        game.Screen.Do("mousemove", $"{from.X}", $"{from.Y}", "mousedown", "1", "sleep", "0.7", "mousemove", $"{middle.Item1}", $"{middle.Item2}", "sleep", "0.1",
            "mousemove", $"{to.X}", $"{to.Y}", "sleep", "0.2", "mouseup", "1", "sleep", "1.5");
    }

    /// <summary>How many pieces all knights wear, as the realm has it.</summary>
    private int Worn => JsonNode.Parse(File.ReadAllText(Path.Combine(data, "realm", "gear", "1.json")))!["list"]!.AsObject().Count(piece => (int)piece.Value!["status"]! == 1);
}
