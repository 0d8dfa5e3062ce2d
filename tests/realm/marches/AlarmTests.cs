/*
 * Runs the client against a realm whose state is changed behind its back, and waits for the player
 * to be shown it. An attack is written straight into the queue of incoming marches; the red edges
 * are then looked for among the widgets drawn, which are there to be read only while Recording is
 * on. The last test changes a number in the seed and checks the sign on the main overlay.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>What calls the player, in a running game: the alarm, and signs on the main overlay.</summary>
public sealed class AlarmTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public void WhoStartsWhileEnemiesComeIsWarnedAsWhoWasThere()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Stage.Gui!.Recording = true;
        game.Play(1);
        Assert.False(IsRed());
        // The arrival lies 900 seconds ahead, far beyond the waits of 35 and 5, so that the enemy
        // is still on his way at each look.
        test.Change(player => player.Seed.Set(
            Tree.Of(("marchType", Constant.MarchType.ATTACK), ("toCityId", player.Cities.First()), ("score", 1), ("arrivalTime", test.Clock.GetUtcNow().ToUnixTimeSeconds() + 900)),
            "queue_atkinc", "m10000112"));
        game.Until("the red edges", IsRed, 35);
        // After this the client knows the attack only from the state it starts with, and must warn
        // within 5.
        game.Restart();
        game.Until("the red edges again", IsRed, 5);

        bool IsRed() => game.Stage.Gui!.Drawn.Any(it => it.Widget is AttackFlash);
    }

    /// <summary>He has moved his city out of their way.</summary>
    [Fact]
    public void WhoMovesAwayIsWarnedNoMore()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        var (x, y) = test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            // The move uses up this item, so he must own one before the client asks for it.
            player.GiveItem(Constant.ItemId.GuidingStar, 1);
            player.Seed.Set(
                Tree.Of(("marchType", Constant.MarchType.ATTACK), ("toCityId", player.Cities.First()), ("score", 1), ("arrivalTime", turn.Now + 900)),
                "queue_atkinc", "m10000112");
            return Land.Free(turn, 420, 420, 60)!.Value;
        });
        game.Stage.Gui!.Recording = true;
        // The edges must be seen first; otherwise peace would prove nothing.
        game.Until("the red edges", IsRed, 35);
        game.Play(2);
        MyItems.Instance.useTeleportDo(Constant.ItemId.GuidingStar, x, y);
        game.Until("peace", () => !IsRed(), 8);

        bool IsRed() => game.Stage.Gui!.Drawn.Any(it => it.Widget is AttackFlash);
    }

    /// <summary>What has come with the whole state is told by no news, which light all other signs.</summary>
    [Fact]
    public void SignsFollowTheWholeStateToo()
    {
        var free = 1;
        // The function reads the variable whenever a seed is made, so setting it to 5 later
        // changes the next answer without a second registration.
        test.Realm.Endpoints.AddSeed((_, seed) => seed["hasFreePlay"] = new(free));
        using var game = new RunningGame(test);
        game.UntilCity();
        free = 5;
        // Asks for the whole state in place of the usual news.
        GameMain.isUpdateSeed = true;
        game.Until("the witch's free games", () => MenuMgr.Instance.mainChrom!.chromBtnGamble!.notfiyNum.GetCnt() == free, 70);
    }
}
