/*
 * Plays one ruler's time in alliances within a single game, and checks it both on the screen and
 * in the JSON files that the realm keeps in the data folder. The steps build on each other: the
 * war's clock is set before the game starts, the alliance must be founded before Id can be read,
 * and the two names from TakeTwoIn decide who is raised, who is sent away and who leads in the
 * end.
 */
using System.Text.Json.Nodes;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>
/// The founder's road in a grown city: he leaves the alliance that he begins in, founds one, gives it its terms, words and flag,
/// learns with it, chooses friends and enemies, takes rulers in, raises one and sends one away, hands the lead over and leaves.
/// </summary>
public sealed class FounderTests : Road
{
    /// <summary>
    /// Seconds: the length of the war's round, and a point in it at which the war is over.
    /// </summary>
    private const int Round = 2700, AfterTheWar = 2300;
    private const int Red = 386, Cross = 102, Crown = 188;              // where they stand in the emblem's editor

    [Fact]
    public void ARulerFoundsLeadsAndHandsOver()
    {
        LetTheWarBeOver();
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.Press("Alliance", () => game.Shows("Give goods"));
        LeaveIt(game);
        Found(game);
        // The level 3 and both halves of the description were typed in Found. The level is kept
        // with the charters, the description in the alliance's own file.
        Assert.Equal((3, "Warm and dry"), ((int)Own["level"]!, (string)Kept(Path.Combine("alliances", Id))["description"]!));
        Paint(game);
        ChooseFriendsAndEnemies(game);
        Learn(game);
        var (raised, sent) = TakeTwoIn(game);
        game.Press("Members", () => game.Shows("Last seen"));
        game.Press(raised, () => game.Shows("Send away"));
        game.Press("Office", () => game.Shows("What this office may do"));
        game.WaitForStill(2).Dispose();
        game.Tap("Vice Chancellor");
        game.Press("OK", () => game.Shows("Office: Vice Chancellor"));
        game.Until(() => game.Key("Escape"), () => !game.Shows("Send away"), "list of members");
        game.Press(sent, () => game.Shows("Send away"));
        game.Press("Send away", () => !game.Shows("Send away") && !game.Shows(sent));
        // One alliance must answer with 1 and the other with 2; sorting makes it unimportant which
        // comes first. It is waited for because an offered friendship has to be answered.
        game.WaitFor(() => Realm["stances"]!.AsObject().Select(other => (int)other.Value![Id]!).Order().SequenceEqual([1, 2]), "answer of the friends");
        HandOver(game, raised);
        LeaveIt(game);
        game.Press("Alliance", () => game.Shows("Found your own"));
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>Nobody learns while it lasts.</summary>
    private void LetTheWarBeOver()
    {
        Directory.CreateDirectory(Path.Combine(data, "realm"));
        // The shift puts the present 2300 seconds into a round. With Now at 6000 it is 3700 % 2700
        // = 1000, and 6000 - 1000 = 5000 lies 2300 past the start of a round.
        File.WriteAllText(Path.Combine(data, "realm", "war.json"), $$"""{"shift": {{(Now - AfterTheWar) % Round}}}""");
    }

    /// <summary>
    /// Reads the file anew at each call, and so do the properties below; a value taken earlier does
    /// not follow the game.
    /// </summary>
    private JsonNode Kept(string name) => JsonNode.Parse(File.ReadAllText(Path.Combine(data, "realm", name + ".json")))!;
    private JsonNode Realm => Kept("alliances");
    /// <summary>
    /// The founded alliance is the one charter with a name. Single throws when there is none, so
    /// this works only after Found, and also when there are two.
    /// </summary>
    private string Id => Realm["charters"]!.AsObject().Single(charter => charter.Value!["name"] != null).Key;
    private JsonNode Own => Realm["charters"]![Id]!;

    /// <summary>
    /// For a ruler who does not lead: his "Leave" asks for a simple confirmation. A leader is asked
    /// to resign instead, which is why HandOver comes before the second call.
    /// </summary>
    private static void LeaveIt(StagedGame game)
    {
        game.Until(() => game.Wheel(320, 800, 20), () => game.Texts.Any(shown => shown is { Text: "Leave", Height: > 60 }), "end of the page");
        game.Press("Leave", () => game.Shows("Cancel"));
        game.Press("Leave", () => game.Shows("Chat") && !game.Shows("Wall") && !game.Shows("Found your own"));
    }

    private static void Found(StagedGame game)
    {
        game.Press("Alliance", () => game.Shows("Found your own"));
        game.Press("Found your own", () => game.Shows("Found the alliance"));
        Fill(game, "Name", "Hearth and Home");
        Fill(game, "Description", "Warm");
        game.Press("Found the alliance", () => game.Shows("Everybody may join"));
        game.WaitForStill().Dispose();
        game.Click(146, 524);
        game.Click(550, 524);
        // Selects what stands in the field, so that the 3 replaces it.
        game.Key("ctrl+a");
        game.Type("3");
        game.Press("Done", () => !game.Shows("Everybody may join"));
        game.Press("About us", () => game.Shows("Edit"));
        game.Press("Edit", () => game.Shows("Done"));
        game.Click(320, 400);
        // Nothing is selected here, so the words are added to "Warm".
        game.Type(" and dry");
        game.Press("Done", () => game.Shows("Edit"));
        game.Until(() => game.Key("Escape"), () => !game.Shows("Edit"), "page of the alliance");
    }

    /// <summary>Writes into the field below that text.</summary>
    private static void Fill(StagedGame game, string name, string text)
    {
        game.WaitForStill(2).Dispose();
        // The last text of that name is taken, as the same word may stand further up. A label at
        // (40, 300) with a height of 24 gives a click at (240, 354).
        var above = game.Texts.Last(shown => shown.Text == name);
        game.Click(above.X + 200, above.Y + above.Height + 30);
        game.Type(text);
    }

    private void Paint(StagedGame game)
    {
        game.Until((130, 255), () => game.Shows("Your emblem"), "editor of the emblem");
        game.WaitForStill().Dispose();
        foreach (var (x, y) in ((int, int)[])[(Red, 305), (Cross, 515), (Crown, 655)]) game.Click(x, y);
        game.Press("Use", () => !game.Shows("Your emblem"));
        // Ties the three clicked points to the values they stand for; if the editor's rows are
        // laid out anew, the constants must follow.
        Assert.Equal(("8A1F2B", 7, 2), ((string)Own["emblem"]!["curBanner"]!, (int)Own["emblem"]!["curStyle"]!, (int)Own["emblem"]!["curSymbol"]!));
    }

    private void ChooseFriendsAndEnemies(StagedGame game)
    {
        game.Until(() => game.Wheel(320, 800, 20), () => game.Shows("See who stands with us, and who against us."), "end of the page");
        game.Press("Choose friends and enemies", () => game.Shows("What was found"));
        foreach (var (name, stance, answer) in ((string, string, string)[])[("River Oaks", "Friends", "offered"), ("Black Towers", "At war", "")])
        {
            game.WaitForStill(2).Dispose();
            game.Click(230, 148);
            game.Key("ctrl+a");
            game.Type(name);
            // The name is there twice once the search has an answer: in the field and in the list.
            // That is why the last one is clicked next.
            game.Press("Search", () => game.Texts.Count(shown => shown.Text == name) == 2);
            var found = game.Texts.Last(shown => shown.Text == name);
            game.Click(49, found.Y + 30);
            // An offer of friendship is looked for in the alliance's own file, where "offered"
            // must have an entry. War shows in the realm's stances, as soon as another alliance
            // holds one towards Id; there may be no stances at all before that.
            game.Press(stance,
                () => answer == "" ? Realm["stances"]?.AsObject().Any(other => other.Value![Id] != null) == true : Ledger.Contains($"\"{answer}\":{{\"", StringComparison.Ordinal));
        }
        game.Until(() => game.Key("Escape"), () => !game.Shows("What was found"), "page of the alliance");
    }

    private string Ledger => File.ReadAllText(Path.Combine(data, "realm", "alliances", Id + ".json"));

    private void Learn(StagedGame game)
    {
        game.Until(() => game.Wheel(320, 800, -20), () => game.Shows("About us"), "top of the page");
        game.Press("Give goods", () => game.Shows("For you"));
        game.WaitForStill().Dispose();
        // Each slider is dragged until its amount, 28 above it, has at least seven characters. For
        // the slider at 248 that text stands at (428, 220).
        foreach (var y in (int[])[248, 370, 492])
            game.Until(() => game.Drag(102, y, 404, y), () => game.Texts.Any(shown => shown.X == 428 && shown.Y == y - 28 && shown.Text.Length > 6), "goods to give");
        game.Press("Give", () => game.Shows("OK"));
        game.Press("OK", () => !game.Shows("OK"));
        game.Until(() => game.Key("Escape"), () => !game.Shows("For you"), "page of the alliance");
        game.Press("Skills", () => game.Shows("Helping Hands"));
        game.Press("Helping Hands", () => game.Shows("Learn it"));
        game.Press("Learn it", () => game.Shows("1/10"));
        Assert.Contains("\"skills\":{\"", Ledger, StringComparison.Ordinal);
        game.Until((40, 35), () => !game.Shows("Learn it"), "page of the alliance");
    }

    /// <summary>Their names. They ask a minute after the alliance has begun.</summary>
    private (string First, string Second) TakeTwoIn(StagedGame game)
    {
        game.WaitFor(() => Ledger.Contains("\"asked\":2", StringComparison.Ordinal), "rulers who want to join");
        game.Until(() => game.Wheel(320, 800, 20), () => game.Shows("See who stands with us, and who against us."), "end of the page");
        game.Press("Take rulers in, or refuse them.", () => game.Shows("Accept"));
        game.WaitForText("0 of 2 ticked");
        game.WaitForStill().Dispose();
        // Picks the column of names by its place and width. This must happen before "Accept",
        // which closes the list.
        string[] names = [.. game.Texts.Where(shown => shown is { X: 88, Y: > 300, Width: 250 }).Select(shown => shown.Text)];
        // One tick at the head of the list marks both rulers.
        game.Click(49, 275);
        game.WaitForText("2 of 2 ticked");
        game.Press("Accept", () => !game.Shows("Accept"));
        return (names[0], names[1]);
    }

    /// <summary>
    /// The successor is not chosen here: the page must show his name before "Assign" is pressed.
    /// Afterwards the top of the alliance's page has to show him, and the word "Member".
    /// </summary>
    private static void HandOver(StagedGame game, string to)
    {
        game.Press("Info", () => game.Shows("Give goods"));
        game.Until(() => game.Wheel(320, 800, 20), () => game.Texts.Any(shown => shown is { Text: "Leave", Height: > 60 }), "end of the page");
        game.Press("Leave", () => game.Shows("Resign"));
        game.Press("Resign", () => game.Shows("Assign"));
        game.WaitForText(to);
        game.Press("Assign", () => !game.Shows("Assign"));
        game.Until(() => game.Wheel(320, 800, -20), () => game.Shows(to) && game.Shows("Member"), "new leader's name");
    }
}
