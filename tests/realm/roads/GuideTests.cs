/*
 * Clears the demo ruler's record of guides and then plays through them, from the Knights screen of
 * the hall to the stones of the forge. The clearing takes a run of its own, because the ruler's
 * file has to be written by one game before the next can start from the changed one. On the way
 * Hear reads a text away, and Try adds the gesture that the text asks for. The end is judged by
 * the realm's file and not by the screen.
 */
using System.Text.Json.Nodes;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>The guides of hall, gear and forge, one after the other. Each waits until the player has done what it shows.</summary>
public sealed class GuideTests : Road
{
    /// <summary>
    /// Guides is the count of entries that own.guides must reach. It matches the six opening texts
    /// heard on the road: This hall, A knight, Below lies, Gear learns, With every, A skill.
    /// </summary>
    private const int Hall = 4, Smith = 10, Guides = 6;
    private static readonly (int X, int Y) Back = (40, 34), Title = (300, 40), First = (76, 772), Knight = (320, 450), Piece = (320, 380), Hammer = (82, 860), Socket = (232, 392);

    [Fact]
    public void FromTheHallToTheFirstStone()
    {
        ForgetAll();
        using var game = Play(demo: true, tutorial: 0);
        game.WaitForLog("Playing on");
        game.OpenSlot(Hall, "Knights");
        Hear(game, "This hall");
        game.Press("Knights", () => Says(game, "A knight"));
        Hear(game, "A knight");
        // Takes the topmost text that reads "Gear", and looks it up anew for each click, so a list
        // that still moves is hit where it is by then.
        game.Until(() => Click(game, game.Texts.Where(shown => shown.Text == "Gear").MinBy(shown => shown.Y).Middle), () => Says(game, "Below lies"), "armoury");
        Try(game, "Below lies", First, Knight, "Look at");
        // "Post" tells the two steps back apart: it shows in the hall and is gone in the city.
        game.Until(Back, () => game.Shows("Post"), "hall");
        game.Until(Back, () => !game.Shows("Post"), "city");

        game.OpenSlot(Smith, "Gear");
        game.Press("Gear", () => game.Shows("Forge"));
        game.Press("Forge", () => Says(game, "Gear learns"));
        Try(game, "Gear learns", First, Piece, "There, its");
        game.Press("Strengthen", () => Says(game, "With every"));
        Try(game, "With every", Hammer, Piece, "Your own");
        game.Press("Stones", () => Says(game, "A skill"));
        Try(game, "A skill", First, Socket, "You may");

        game.WaitFor(() => Done == Guides, "all guides in the realm's book");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    private string Ruler => Path.Combine(data, "realm", "players", "1.json");
    private int Done => JsonNode.Parse(File.ReadAllText(Ruler))!["own"]!["guides"]!.AsObject().Count;

    /// <summary>A grown ruler, who has gear to try, knows them all.</summary>
    private void ForgetAll()
    {
        using (var game = Play(demo: true))
        {
            game.WaitFor(() => game.RealmKnows("\"grown\""), "ruler in the realm's book");
            Assert.Equal(0, game.Close());
        }
        var ruler = JsonNode.Parse(File.ReadAllText(Ruler))!;
        // An empty object and not a missing one, since Done counts its keys. The file is changed
        // only after the game above has closed.
        ruler["own"]!["guides"] = new JsonObject();
        File.WriteAllText(Ruler, ruler.ToJsonString());
    }

    /// <summary>Hears why, holds the thing, carries it to its place, and hears what came of it.</summary>
    private static void Try(StagedGame game, string why, (int X, int Y) from, (int X, int Y) to, string done)
    {
        Hear(game, why);
        game.Until(() => game.Carry(from, to), () => Says(game, done), done);
        Hear(game, done);
    }

    private static void Click(StagedGame game, (int X, int Y) at) => game.Click(at.X, at.Y);
    private static bool Says(StagedGame game, string first) => game.Texts.Any(shown => shown.Text.StartsWith(first, StringComparison.Ordinal));

    /// <summary>A click anywhere shows the whole text, and another one ends it.</summary>
    private static void Hear(StagedGame game, string first)
    {
        game.WaitFor(() => Says(game, first), first);
        // The check comes before the click in each round, so no click falls on the screen once the
        // text is gone. A text still being written takes two clicks, and the third round ends the
        // wait.
        game.WaitFor(() =>
        {
            if (!Says(game, first)) return true;
            Click(game, Title);
            game.Pass(0.5);
            return false;
        }, $"end of \"{first}\"");
    }
}
