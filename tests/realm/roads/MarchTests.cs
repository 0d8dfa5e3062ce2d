/*
 * Plays the map: two roads through the search for ore, and one on which an army takes land and is
 * called back. OpenSearch brings the first two to the search sheet. The march is followed through
 * StatusOf, which reads the ruler's file, so each step waits for what the realm has written and
 * not only for what the screen shows. SlotOf finds the rally point in the same file.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>An army leaves, fights, and comes home.</summary>
public sealed class MarchTests : Road
{
    /// <summary>
    /// Strings and not numbers, because they are compared with what Text and ToString make of the
    /// realm's values.
    /// </summary>
    private const string RallyPoint = "12", Away = "1", Camping = "2";

    private static void OpenSearch(StagedGame game)
    {
        game.WaitForLog("Playing on");
        game.WaitFor(game.ShowsHome, "city");
        // Leaves the fields in front, and from there the button at the lower left leads to the
        // map.
        game.SwitchView();
        game.Until((50, 920), () => !game.ShowsHome(), "map");
        game.Until((590, 188), () => game.Shows("Search"), "search");
        game.Pass(1);
    }

    [Fact]
    public void ATapOnTheLandClosesTheSearchAndTellsWhatWasFound()
    {
        using var game = Play(demo: true);
        OpenSearch(game);
        game.Press("Ore");
        game.Press("Search", () => game.Texts.Any(shown => shown.Text.EndsWith(" 34", StringComparison.Ordinal)));       // one search less
        game.Pass(2);
        game.Click(306, 495);
        game.WaitFor(() => !game.Shows("Search"), "the map alone");
        game.WaitFor(() => game.Texts.Any(shown => shown.Text.EndsWith("(Lv.5)", StringComparison.Ordinal)), "what was found");
    }

    [Fact]
    public void ARulerWhoMayNotGatherYetLosesNoSearchOverIt()
    {
        using var game = Play();
        OpenSearch(game);
        var left = Left(game);
        // Until repeats both taps as one attempt, so a lost tap on "Ore" is made good before the
        // next search.
        game.Until(SearchOre, () => game.Texts.Any(shown => shown.Text.StartsWith("Raise your castle to level 10", StringComparison.Ordinal)), "refusal");
        // Compares the whole line, number included: a search that was counted would change it.
        Assert.Equal(left, Left(game));

        void SearchOre()
        {
            game.Tap("Ore");
            game.Pass(0.5);
            game.Tap("Search");
        }

        static string Left(StagedGame game) => game.Texts.First(shown => shown.Text.StartsWith("Scouts left today", StringComparison.Ordinal)).Text;
    }

    [Fact]
    public void LandIsTakenFromTheMapAndLeftFromTheRallyPoint()
    {
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.WaitFor(game.ShowsHome, "city");
        game.SwitchView();
        game.Until((50, 920), () => !game.ShowsHome(), "map");
        game.WaitForText("X");                // until then the fields' castle lies there
        game.Until((320, 380), () => game.Shows("Grassland (Lv.1)"), "land beside the city");
        game.Press("Attack", () => game.Shows("Edit"));
        game.Press("Edit", () => game.Shows("Choose troops"));
        game.Pass(1);                         // it opens out of a point
        // Until asks for "500" before it writes again. That matters because Write looks for a box
        // with "0" in it and would throw once there is none.
        game.Until(() => Write(game, "500"), () => game.Shows("500"), "number of troops");
        game.Press("Next", () => !game.Shows("Choose troops"));
        game.Press("March", () => !game.Shows("Edit"));
        game.WaitFor(() => StatusOf(game) == Away, "march on its way");

        game.Press("Speed up", () => game.Shows("Use"));
        // The hourglass is used until the march has arrived and holds the land; only then can it
        // be recalled.
        game.Press("Use", () => StatusOf(game) == Camping, 4);
        game.Until((50, 920), game.ShowsHome, "city again");
        game.OpenSlot(SlotOf(game, RallyPoint), "Send a march");
        game.Press("Marches", () => game.Shows("Holding"));
        game.Press("Details", () => game.Shows("Recall"));
        // Leaving the camp and being home are two steps: the status changes first, and is null
        // when no march is out.
        game.Press("Recall", () => StatusOf(game) != Camping);
        game.WaitFor(() => StatusOf(game) == null, "march at home");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>Into the first box.</summary>
    private static void Write(StagedGame game, string count)
    {
        // The column right of 350 holds the boxes; a "0" further left is passed over.
        var (x, y) = game.Texts.First(shown => shown is { Text: "0", X: > 350 }).Middle;
        game.Click(x, y);
        game.Pass(0.4);
        // Selects the old number, so that what is typed takes its place and is not added to it.
        game.Key("ctrl+a");
        game.Type(count);
    }

    /// <summary>Troops that wait for the alliance's war.</summary>
    private const string AtOutpost = "13";

    /// <summary>The state of the ruler's march as the realm has written it down; none when nobody is out.</summary>
    private static string? StatusOf(StagedGame game) => game.Ruler["outgoing_marches"]!["c101"]!.AsObject()
        .Select(slot => slot.Value!).FirstOrDefault(march => Text(march, "toXCoord") != "0" && Text(march, "marchType") != AtOutpost) is { } march
        && Text(march, "marchStatus") is not "0" and var status ? status : null;

    /// <summary>
    /// Numbers and strings come out alike, 1 and "1" both as "1". A missing key gives "0", which
    /// StatusOf takes as no target or no march.
    /// </summary>
    private static string Text(JsonNode node, string key) => node[key]?.ToString() ?? "0";

    /// <summary>
    /// The building's type is the first entry of its value, and the slot is the key without its
    /// first three characters, so three letters and 18 give 18. Throws when no such building
    /// stands.
    /// </summary>
    private static int SlotOf(StagedGame game, string type) =>
        int.Parse(game.Ruler["buildings"]!["city101"]!.AsObject().First(slot => slot.Value![0]!.ToString() == type).Key[3..], CultureInfo.InvariantCulture);
}
