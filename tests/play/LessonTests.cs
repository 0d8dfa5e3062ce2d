/*
 * Plays the whole tutorial from its first words to the first goal of the free game. Two kinds of
 * steps alternate: Hear waits for a speech and taps its arrow, while Until and Press do what the
 * speech asks and wait for the next sign on screen. Speeches are known by their last words through
 * Says. The order is that of the tutorial, so a step left out or moved leaves the next one waiting
 * for something that does not come.
 */
namespace Highmarch.Play.Tests;

/// <summary>The first minutes of a new ruler, with a real mouse: he taps what the light marks, and nothing else.</summary>
public sealed class LessonTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void FromTheStoryToHisOwnFirstGoal()
    {
        using var game = new PlayedGame(data, "--tutorial", "0");
        game.WaitForLog("Playing on");
        // The arrow moves with the speech: here it is at height 860, elsewhere at 480 to 800, and
        // at 640 where no number is given.
        Hear(game, "you have to earn.", 860);
        Hear(game, "before they want a ruler.");
        Hear(game, "show you which.");
        game.Until(() => game.TapSlot(10), () => game.Shows("Barracks"), "list of buildings");
        game.Press("Cottage", () => game.Shows("Needed"));
        game.Press("Build", () => !game.Shows("Needed"));
        // No Hear for this speech: it is answered by pressing "Quests" itself, not by the arrow.
        game.WaitFor(() => Says(game, "Tap Quests."), "first roof");
        game.Press("Quests", () => game.Shows("Comes first"));
        game.Press("Roofs for Hands", () => game.Shows("Reward:"));
        Hear(game, "what is yours.", 480);
        game.Press("Claim", () => Says(game, "to go home."));
        // Taps the corner until the next speech has come to its end; Hear then only has the arrow
        // left to do.
        game.Until((40, 35), () => Says(game, "out and look."), "main screen");
        Hear(game, "out and look.");
        game.Until((45, 920), () => Says(game, "make it larger."), "fields");
        Hear(game, "make it larger.");
        game.Until((224, 385), () => game.Shows("Upgrade"), "farm");
        game.Press("Upgrade", () => !game.Shows("Needed"));
        Hear(game, "under Quests.");
        game.Press("Quests", () => game.Shows("Bread First"));
        game.Press("Claim", () => !game.Shows("Claim"));
        game.Until((40, 35), () => Says(game, "into the city."), "fields again");
        Hear(game, "into the city.");
        game.Until((280, 300), () => Says(game, "large books."), "city");
        Hear(game, "large books.");
        game.Until((224, 450), () => Says(game, "at the Studies."), "academy");
        Hear(game, "at the Studies.", 620);
        game.Press("Studies", () => game.Shows("Irrigation (Lv.0)"));
        game.Press("Irrigation (Lv.0)", () => game.Shows("Needed"));
        game.Press("Study", () => !game.Shows("Needed"));
        // Half a minute is short on a busy machine: the study may end before the hourglass is found.
        game.Until(() =>
        {
            // Each round looks afresh at what is there: the speech gets its arrow, an open list
            // its "Use", and otherwise "Speed up" is tapped. "Level up" ends the rounds, whether
            // the study was sped up or ran out by itself.
            if (Says(game, "speed them up.")) game.Click(560, 640);
            else game.Tap(game.Shows("Use") ? "Use" : "Speed up");
        }, () => game.Shows("Level up"), "level 2");
        Hear(game, "comes with gifts.", 800);
        game.Press("Claim", () => game.Shows("OK"));
        game.Press("OK", () => Says(game, "under Items."));
        Hear(game, "under Items.", 680);
        game.Press("Items", () => game.Shows("My items"));
        Hear(game, "behind My items.", 680);
        game.Press("My items", () => game.Shows("Sell"));
        game.Press("Chest", () => game.Shows("Packed Chest"));
        Hear(game, "would need.", 680);
        game.Press("Use", () => Says(game, "begun with less."));
        Hear(game, "begun with less.", 590);
        Hear(game, "sleep better.", 590);
        // The realm has to write down that the tutorial is completed; a changed screen is not
        // enough.
        game.Press("Play", () => game.RealmKnows("\"completed\":true"));
        game.WaitForText("Tap the castle and raise it to level 2.");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>
    /// Only the end is compared, so a speech can be named by its last words and counts once these
    /// are on screen.
    /// </summary>
    static bool Says(PlayedGame game, string end) => game.Texts.Any(shown => shown.Text.EndsWith(end, StringComparison.Ordinal));

    /// <summary>Reads to the end, and taps the arrow below.</summary>
    static void Hear(PlayedGame game, string end, int arrow = 640)
    {
        game.WaitFor(() => Says(game, end), end);
        // The arrow is tapped until this ending is gone. Two speeches in a row with the same
        // ending would not be told apart, so the quoted words must differ from those that follow.
        game.Until((560, arrow), () => !Says(game, end), "answer to the arrow");
    }
}
