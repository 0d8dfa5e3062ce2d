/*
 * Leads a ruler through the alliance pages of the staged game: joining one, looking at its pages,
 * leaving it and founding another. Begin plays once to create the saved ruler, writes an embassy
 * into his file and starts the game again. From there Tap goes from page to page, waiting for a
 * text that only the next page is expected to show.
 */
using System.Text.Json.Nodes;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>The way into an alliance and to one of his own.</summary>
public sealed class AllianceTests : Road
{
    /// <summary>A young ruler who has just built his embassy.</summary>
    private StagedGame Begin()
    {
        // The game must have closed before the file is changed, so that it cannot write over the
        // change; the second start then reads it. The caller owns the game that is returned and
        // has to dispose of it.
        using (var game = Play())
        {
            game.WaitForLog("Playing on");
            game.WaitFor(() => game.RealmKnows("city101"), "new ruler");
            Assert.Equal(0, game.Close());
        }
        var file = Path.Combine(data, "realm", "players", "1.json");
        var state = JsonNode.Parse(File.ReadAllText(file))!;
        // Kind 8, level 1, slot 20 and then the building's id, as texts.
        state["seed"]!["buildings"]!["city101"]!["pos20"] = new JsonArray("8", "1", "20", "101920");
        File.WriteAllText(file, state.ToJsonString());
        var again = Play();
        again.WaitForLog("Playing on");
        return again;
    }

    private static void Tap(StagedGame game, string text, string then)
    {
        game.WaitForText(text);
        // Looks twice, a quarter of a second apart, and clicks only if the text has not moved.
        // This repeats until the next page shows, so a lost click does no harm.
        game.Until(() =>
        {
            var there = Last();
            game.Pass(0.25);
            if (there != null && Last() == there) game.Click(there.Value.Middle.X, there.Value.Middle.Y);      // a title that still slides would take the click elsewhere
        }, () => game.Shows(then), $"\"{then}\" after \"{text}\"");

        // The cast to a nullable type makes LastOrDefault give null when the text is not there,
        // instead of an empty Shown that would be clicked at its default place.
        StagedGame.Shown? Last() => game.Texts.Where(shown => shown.Text == text).Select(shown => (StagedGame.Shown?)shown).LastOrDefault();
    }

    [Fact]
    public void ARulerJoinsAnAllianceAndFoundsHisOwn()
    {
        using var game = Begin();
        Tap(game, "Alliance", "Join an alliance");
        Tap(game, "Join an alliance", "For you");
        Tap(game, "All", "Search");
        game.Until((200, 410), () => game.Shows("About this alliance"), "page about the first alliance");
        // Joined is judged by the realm's state and not by the page: the key is looked for
        // together with its quotes.
        game.Press("Join", () => game.RealmKnows("\"gifts\""));
        Tap(game, "Alliance", "Give items");
        Tap(game, "Members", "Last seen");
        Tap(game, "Officers", "Cities");
        Tap(game, "Alliances", "Name and leader");
        Tap(game, "Wall", "Notice");
        Tap(game, "Info", "Give items");
        // The button to leave lies below the visible part, so the wheel is turned until it
        // appears. It must then come to rest before it is clicked.
        game.Until(() => game.Wheel(320, 800, 20), () => game.Shows("Leave"), "end of the page");
        game.WaitForStill().Dispose();
        Tap(game, "Leave", "Cancel");
        // The first Leave opened a question, recognised by its Cancel; this one confirms it.
        game.Press("Leave", () => game.Shows("Home") && !game.Shows("Found your own"));      // the city is there again

        Tap(game, "Alliance", "Found your own");
        Tap(game, "Found your own", "Found the alliance");
        // The name field is clicked by its position and not by its text, so the page must have
        // stopped moving first.
        game.WaitForStill(2).Dispose();
        game.Click(300, 270);
        game.Type("Hearth");
        game.WaitForStill(2).Dispose();
        game.Press("Found the alliance", () => game.Shows("Everybody may join"));
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }
}
