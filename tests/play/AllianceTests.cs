/*
 * Plays two rulers through the alliance pages of the running game and checks what the screen shows
 * and what the realm has saved. The first needs an embassy, so Begin plays once, writes the
 * building into the player's file and starts again; the second begins with --demo. Tap clicks a
 * text and waits for the one that must follow, so each step starts from a known page, and Leave
 * goes back. Each test works in a temporary directory of its own, deleted at the end.
 */
using System.Text.Json.Nodes;

namespace Highmarch.Play.Tests;

/// <summary>The way into an alliance and to one of his own, with a real mouse.</summary>
public sealed class AllianceTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    /// <summary>A young ruler who has just built his embassy.</summary>
    private PlayedGame Begin()
    {
        using (var game = new PlayedGame(data))
        {
            game.WaitForLog("Playing on");
            // The player's file must hold the city before the game closes: the edit below goes
            // through city101 and would meet null without it.
            game.WaitFor(() => game.RealmKnows("city101"), "new ruler");
            Assert.Equal(0, game.Close());
        }
        var file = Path.Combine(data, "realm", "players", "1.json");
        var state = JsonNode.Parse(File.ReadAllText(file))!;
        state["seed"]!["buildings"]!["city101"]!["pos20"] = new JsonArray("8", "1", "20", "101920");
        File.WriteAllText(file, state.ToJsonString());
        // Not disposed here: the caller gets the running game and owns it.
        var again = new PlayedGame(data);
        again.WaitForLog("Playing on");
        return again;
    }

    private static void Tap(PlayedGame game, string text, string then)
    {
        game.WaitForText(text);
        game.Until(() =>
        {
            // Two looks 250 ms apart must agree before the click. When they differ, or the text is
            // missing, nothing is clicked and Until tries again.
            var there = Last();
            Thread.Sleep(250);
            if (there != null && Last() == there) game.Click(there.Value.Middle.X, there.Value.Middle.Y);      // a title that still slides would take the click elsewhere
        }, () => game.Shows(then), $"\"{then}\" after \"{text}\"");

        // When a text is shown more than once, the last one counts. The cast to a nullable makes
        // LastOrDefault give null for no match instead of a default value with a false place.
        PlayedGame.Shown? Last() => game.Texts.Where(shown => shown.Text == text).Select(shown => (PlayedGame.Shown?)shown).LastOrDefault();
    }

    [Fact]
    public void ARulerJoinsAnAllianceAndFoundsHisOwn()
    {
        using var game = Begin();
        Tap(game, "Alliance", "Join an alliance");
        Tap(game, "Join an alliance", "For you");
        Tap(game, "All", "Search");
        game.Until((200, 410), () => game.Shows("About this alliance"), "page about the first alliance");
        game.Press("Join", () => game.RealmKnows("\"gifts\""));
        Tap(game, "Alliance", "Give items");
        Tap(game, "Members", "Last seen");
        Tap(game, "Officers", "Cities");
        Tap(game, "Alliances", "Name and leader");
        Tap(game, "Wall", "Notice");
        Tap(game, "Info", "Give items");
        // "Leave" stands further down the page, so the wheel turns until it shows.
        game.Until(() => game.Wheel(320, 800, 20), () => game.Shows("Leave"), "end of the page");
        game.WaitForStill().Dispose();
        Tap(game, "Leave", "Cancel");
        // The first "Leave" brought up a question with "Cancel"; this one answers it.
        game.Press("Leave", () => game.Shows("Home") && !game.Shows("Found your own"));      // the city is there again

        Tap(game, "Alliance", "Found your own");
        Tap(game, "Found your own", "Found the alliance");
        game.WaitForStill(2).Dispose();
        // The click comes before the typing so that the letters have a field to go to.
        game.Click(300, 270);
        game.Type("Hearth");
        game.WaitForStill(2).Dispose();
        game.Press("Found the alliance", () => game.Shows("Everybody may join"));
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>In a grown city: he takes what waits for him, gives gold, buys a boost and writes on the wall. All of it is there again on the next day.</summary>
    [Fact]
    public void AMemberGivesBuysAndWrites()
    {
        using (var game = new PlayedGame(data, "--demo"))
        {
            game.WaitForLog("Playing on");
            Tap(game, "Alliance", "My points");
            Tap(game, "My points", "Take them");
            game.Press("Take them", () => game.Shows("Your points: 3,100"));
            Leave(game, "Take them");
            Tap(game, "Give goods", "For you");
            game.WaitForStill().Dispose();
            game.Until(() => game.Drag(102, 248, 400, 248), () => game.Shows("350"), "gold to give");
            game.Press("Give", () => game.Shows("You get 350 points, and your alliance gets 350."));
            game.Press("OK", () => !game.Shows("You get 350 points, and your alliance gets 350."));
            Leave(game, "For you");
            Tap(game, "Shop", "Members' shop");
            game.Until(() => game.Wheel(300, 600, 8), () => game.Shows("Buy and use"), "boosts");
            game.WaitForStill().Dispose();
            // 3,100 points and 350 for the gift make 3,450; the boost takes 300, which leaves
            // 3,150. The text is compared with its colour tags. "Confirm" may come in between or
            // not, and both ways must end at the same sum.
            game.Press("Buy and use", () => game.Shows("Your points: <color=white>3,150</color>") || game.Shows("Confirm"));
            if (game.Shows("Confirm")) game.Press("Confirm", () => game.Shows("Your points: <color=white>3,150</color>"));
            Leave(game, "Members' shop");
            Tap(game, "Wall", "Notice");
            game.WaitForStill().Dispose();
            game.Click(200, 906);
            game.Type("I guard the ford");
            game.WaitForStill(2).Dispose();
            // The sentence alone would prove little, as it was typed on this very page; the line
            // about 140 characters has to show together with it.
            game.Press("Send", () => game.Shows("140 characters at most") && game.Shows("I guard the ford"));
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        // This start has no --demo, so the points and the note on the wall have to come from the
        // directory that the first run left.
        using var again = new PlayedGame(data);
        again.WaitForLog("Playing on");
        Tap(again, "Alliance", "My points");
        Tap(again, "My points", "Take them");
        Assert.Contains(again.Texts, shown => shown.Text.StartsWith("Your points: 3,1", StringComparison.Ordinal));        // help brings some more
        Leave(again, "Take them");
        Tap(again, "Wall", "I guard the ford");
    }

    /// <summary>By the back key; a greeting that comes just then takes the first one.</summary>
    private static void Leave(PlayedGame game, string shown) => game.Until(() => game.Key("Escape"), () => !game.Shows(shown), $"end of \"{shown}\"");
}
