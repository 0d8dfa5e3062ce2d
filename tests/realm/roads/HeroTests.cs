/*
 * Plays two roads through the hero house. On the first, a grown ruler without his rank sends one
 * hero to search by hand until a torch is needed, and another by luck. On the second, a new ruler
 * is raised to level 3 and wins a hero with flowers, who must still be listed after a restart.
 * Both prepare the ruler in the same order: play until the realm has written him down, close,
 * change his file, play again.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>A hero moves in, explores by hand and by luck, and brings home what he found.</summary>
public sealed class HeroTests : Road
{
    private const int House = 99;
    /// <summary>
    /// Stands on the screen once the free searches are used up. Using one of the 60 must then leave
    /// "i970":59 in the ruler's file.
    /// </summary>
    private const string Tired = "Owned: 60";

    [Fact]
    public void HeroesFindWhatTheOrbHasSeen()
    {
        using (var first = Play(demo: true))
        {
            first.WaitForLog("Playing on");
            // ChangeRuler reaches into "vip", so the file must hold it before the game closes.
            first.WaitFor(() => first.RealmKnows("\"vipLevel\""), "grown ruler");
            Assert.Equal(0, first.Close());
            first.ChangeRuler(ruler => (ruler["vip"]!["vipLevel"], ruler["vip"]!["vipBuff"]) = (0, 0));       // his rank would let them search until all is found
        }
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.OpenSlot(House, "Hero house");
        Invite(game);
        Explore(game, "The seer's cave");
        // The same spot is clicked for two ends: first until the hint shows, then until it is
        // gone.
        game.Until((320, 860), () => game.Shows("Rub the orb to and fro"), "hand that shows how");
        game.Until((320, 860), () => !game.Shows("Rub the orb to and fro"), "game");
        for (var i = 0; i < 4; i++) game.Drag(200, 420, 440, 420);
        game.WaitForText("x 3");
        // The map starts at "x 3", so the loop waits for x 2, x 1 and x 0, and the dig after it
        // finds none left and brings the offer of torches. The condition reads the loop's own
        // variable, which is sound because Dig returns before it changes.
        for (var tries = 2; tries >= 0; tries--) Dig(game, () => game.Shows($"x {tries}"));
        Dig(game, () => game.Shows(Tired));
        game.Press("Use", () => !game.Shows(Tired));
        game.WaitFor(() => game.RealmKnows("\"i970\":59"), "torch that was used up");
        game.Press("Go home", () => game.Shows("Speed up"));

        Invite(game);
        Explore(game, "Leave it to luck");
        game.Press("Leave it to luck", () => game.Shows("x 3"));
        // The first "Go home" brings a question that has "Cancel" in it, the second answers it and
        // leads to the house.
        game.Press("Go home", () => game.Shows("Cancel"));
        game.Press("Go home", () => game.Shows("Hero house"));
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>Sends whoever can go: another hero guards the outpost.</summary>
    private static void Explore(StagedGame game, string then)
    {
        var next = 0;
        game.WaitForText("Explore");
        game.Until(() =>
        {
            // The buttons are looked up for each click and taken in turn: with two of them the
            // clicks go to 0, 1, 0, 1. While none shows nothing is clicked, and the turn is kept.
            StagedGame.Shown[] ways = [.. game.Texts.Where(shown => shown.Text == "Explore")];
            if (ways.Length > 0 && ways[next++ % ways.Length].Middle is var (x, y)) game.Click(x, y);
        }, () => game.Shows(then), $"\"{then}\" after \"Explore\"");
    }

    [Fact]
    public void AYoungRulerWinsHisFirstHeroes()
    {
        using (var game = Play())
        {
            game.WaitForLog("Playing on");
            game.WaitFor(() => game.RealmKnows("city101"), "new ruler");
            Assert.Equal(0, game.Close());
            // Works on the file of the closed game. The second run then starts with a ruler whose
            // level and title are 3.
            game.ChangeRuler(ruler =>
            {
                (ruler["xp"]!["lvl"], ruler["player"]!["title"]) = (3, 3);
                (ruler["quests"]!["q11002"], ruler["quests"]!["q11003"]) = ("1", "1");      // he has got the gifts of these levels
            });
        }
        using (var game = Play())
        {
            game.WaitForLog("Playing on");
            game.OpenSlot(House, "Hero house");
            Invite(game);
            game.WaitFor(() => !game.Shows("Friendship"), "house alone");
            game.Press("Details", () => game.Shows("Story"));
            // Twenty bunches are there at first: this gift leaves 10, and the one to Ranulf
            // Stonehand leaves 0.
            Give(game, 10);
            // Asks for "Gifts" and "Story" to be gone as well, so Escape is repeated until the
            // hero's pages are closed, however many lie over the house.
            game.Until(() => game.Key("Escape"), () => game.Shows("All heroes") && !game.Shows("Gifts") && !game.Shows("Story"), "way back to the house");
            game.Press("All heroes", () => game.Shows("Ranulf Stonehand"));
            game.Press("Ranulf Stonehand", () => game.Shows("Give"));
            Give(game, 0);
            game.WaitForText("Ranulf Stonehand has joined you.");
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        using var again = Play();
        again.WaitForLog("Playing on");
        again.OpenSlot(House, "Hero house");
        again.WaitForText("Edda Millward");
        again.Press("All heroes", () => again.Shows("Ranulf Stonehand"));
        Assert.Equal(0, again.Close());
        Assert.DoesNotContain("EXCEPTION", again.Log);
    }

    /// <summary>Ten bunches of flowers; so many are left.</summary>
    private static void Give(StagedGame game, int left)
    {
        game.Press("Give", () => game.Shows("Use several"));
        game.Press("Use several", () => game.Shows("How many do you use?"));
        // One "10" is the button itself. A second one on the screen shows that the amount has been
        // taken over.
        game.Press("10", () => game.Texts.Count(shown => shown.Text == "10") > 1);
        game.Press("Use", () => game.RealmKnows($"\"i31000\":{left}"));
    }

    private static void Invite(StagedGame game)
    {
        // The same word opens the sheet and confirms it, so the sheet's title tells which of the
        // two has happened.
        game.Press("Invite", () => game.Shows("Invite a hero"));
        game.Press("Invite", () => !game.Shows("Invite a hero"));
    }

    /// <summary>Tries one cross after the other until the game answers.</summary>
    private static void Dig(StagedGame game, Func<bool> answered)
    {
        (int X, int Y)[] crosses = [(112, 238), (318, 184), (524, 258), (138, 512), (304, 442), (512, 566)];
        var next = 0;
        // Looks for the answer before each click, so no further search is spent once it is there.
        // Each call begins again at the first cross, and one that brings no answer within 0.7
        // seconds is passed over for the next.
        game.WaitFor(() =>
        {
            if (answered()) return true;
            var (x, y) = crosses[next++ % crosses.Length];
            game.Click(x, y);
            game.Pass(0.7);
            return answered();
        }, "answer of the map");
    }
}
