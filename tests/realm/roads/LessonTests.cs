/*
 * Plays the opening lesson in its three ways and checks where the adviser's sheet lies after a
 * restart. Each helper ends on the text or screen with which the next one begins, so their order
 * can't be changed freely. Texts are known by their last words, and Hear taps the arrow below them
 * until they are gone. The ways differ in what is told and in whether a second quest and a study
 * belong to them.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>The first minutes of a new ruler: he taps what the light marks, and nothing else.</summary>
public sealed class LessonTests : Road
{
    /// <summary>New rulers go by the first way. The others are shorter: one learns to build there, the other to study as well.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void FromTheStoryToHisOwnFirstGoal(int way)
    {
        using var game = Play(tutorial: way);
        game.WaitForLog("Playing on");
        BuildACottage(game);
        ClaimAQuest(game, isTold: way == 0);
        EnlargeTheFarm(game);
        // Way 0 and way 2 both arrive at "into the city.", the text that Study hears first. Way 1
        // has no study and goes on until "Level up".
        if (way == 0) ClaimAnother(game);
        else Hasten(game, way == 1 ? "Level up" : "into the city.");
        if (way != 1) Study(game);
        Hear(game, "comes with gifts.", 800);
        game.Press("Claim", () => game.Shows("OK"));
        game.WaitForText("Tiny Hourglass");         // the list shows all gifts by itself
        game.Press("OK", () => Says(game, "under Items."));
        // "under Items." is still on the screen here; OpenAChest answers it in way 0 and goes
        // straight to the button in the others.
        OpenAChest(game, way);
        game.Press("Play", () => game.RealmKnows("\"completed\":true"));
        game.WaitForText("Click the castle and raise it to level 2.");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>The adviser's sheet leaves the new house free, also when the city comes after it.</summary>
    [Fact]
    public void TheFirstRoofIsSeenAfterARestartToo()
    {
        int first;
        using (var game = Play(tutorial: 0))
        {
            game.WaitForLog("Playing on");
            BuildACottage(game);
            // Kept as the height to compare with. BuildACottage has just waited for the text,
            // without which First would throw.
            first = Line(game);
            Assert.Equal(0, game.Close());
        }
        using var again = Play(tutorial: 0);
        again.WaitFor(() => Says(again, "Click Quests."), "first roof");
        // Gives the sheet time to come to rest, so that its final height is measured.
        again.Pass(2);
        Assert.Equal(first, Line(again));

        static int Line(StagedGame game) => game.Texts.First(shown => shown.Text.EndsWith("Click Quests.", StringComparison.Ordinal)).Y;
    }

    static void BuildACottage(StagedGame game)
    {
        // The arrow of this text lies at 860 and not at the usual 640. Other calls pass a height
        // for the same reason.
        Hear(game, "you have to earn.", 860);
        Hear(game, "before they want a ruler.");
        Hear(game, "show you which.");
        game.Until(() => game.TapSlot(10), () => game.Shows("Barracks"), "list of buildings");
        game.Press("Cottage", () => game.Shows("Needed"));
        game.Press("Build", () => !game.Shows("Needed"));
        game.WaitFor(() => Says(game, "Click Quests."), "first roof");
    }

    static void ClaimAQuest(StagedGame game, bool isTold)
    {
        game.Press("Quests", () => game.Shows("Comes first"));
        game.Press("Roofs for Hands", () => game.Shows("Reward:"));
        // Only way 0 has this text; waiting for it in another would end in a timeout.
        if (isTold) Hear(game, "what is yours.", 480);
        game.Press("Claim", () => game.Shows("Bread First"));
        game.Until((40, 35), () => Says(game, "out and look."), "main screen");
        Hear(game, "out and look.");
    }

    static void EnlargeTheFarm(StagedGame game)
    {
        game.Until((45, 920), () => Says(game, "make it larger."), "fields");
        Hear(game, "make it larger.");
        // From 100 on TapSlot looks in the plan of the fields, so the fields must be in front by
        // now.
        game.Until(() => game.TapSlot(100), () => game.Shows("Upgrade"), "farm");
        game.Press("Upgrade", () => !game.Shows("Needed"));
    }

    static void ClaimAnother(StagedGame game)
    {
        Hear(game, "under Quests.");
        game.Press("Quests", () => game.Shows("Bread First"));
        // Waits until no "Claim" is left on the page, which shows that the reward was taken.
        game.Press("Claim", () => !game.Shows("Claim"));
        game.Until((40, 35), () => Says(game, "into the city."), "fields again");
    }

    static void Study(StagedGame game)
    {
        Hear(game, "into the city.");
        // Slot 1000 belongs to the plan of the fields too, and a tap there leads into the city.
        // The academy at slot 2 can be tapped only after that.
        game.Until(() => game.TapSlot(1000), () => Says(game, "large books."), "city");
        Hear(game, "large books.");
        game.Until(() => game.TapSlot(2), () => Says(game, "at the Studies."), "academy");
        Hear(game, "at the Studies.", 620);
        game.Press("Studies", () => game.Shows("Irrigation (Lv.0)"));
        game.Press("Irrigation (Lv.0)", () => game.Shows("Needed"));
        game.Press("Study", () => !game.Shows("Needed"));
        Hasten(game, "Level up");
    }

    /// <summary>A job is short on a busy machine: it may end before the hourglass is found.</summary>
    static void Hasten(StagedGame game, string end) => game.Until(() =>
    {
        // The adviser's text goes first, then "Use", and "Speed up" only when there is no "Use"
        // yet. If none of them shows, nothing is clicked and Until looks again, so a job that ends
        // by itself passes as well.
        if (Says(game, "speed them up.")) game.Click(560, 640);
        else if (game.Shows("Use") || game.Shows("Speed up")) game.Tap(game.Shows("Use") ? "Use" : "Speed up");
    }, () => Says(game, end), end);

    static void OpenAChest(StagedGame game, int way)
    {
        if (way == 0) Hear(game, "under Items.", 680);
        game.Press("Items", () => game.Shows("My items"));
        Hear(game, "behind My items.", 680);
        game.Press("My items", () => game.Shows("Sell"));
        game.Press("Chest", () => game.Shows("Packed Chest"));
        if (way == 0) Hear(game, "would need.", 680);
        // The chest is answered by another text in each kind of lesson: way 0 goes on with two
        // more to hear, the others are done once the gift shows.
        game.Press("Use", () => Says(game, way == 0 ? "begun with less." : "is yours!"));
        game.WaitForText("Tiny Hourglass x2");       // he sees what was in it
        if (way != 0) return;
        Hear(game, "begun with less.", 590);
        Hear(game, "sleep better.", 590);
    }

    /// <summary>
    /// Compares the end of the text, so one that is still being written does not count until its
    /// last words are there.
    /// </summary>
    static bool Says(StagedGame game, string end) => game.Texts.Any(shown => shown.Text.EndsWith(end, StringComparison.Ordinal));

    /// <summary>Reads to the end, and taps the arrow below.</summary>
    static void Hear(StagedGame game, string end, int arrow = 640)
    {
        // Waits for the whole text before the first tap. Without this, a text that has not come
        // yet would look like one already answered.
        game.WaitFor(() => Says(game, end), end);
        game.Until((560, arrow), () => !Says(game, end), "answer to the arrow");
    }
}
