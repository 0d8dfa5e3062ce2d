/*
 * Plays a whole merge through the game's own windows, against a test realm with a clock that the
 * test moves. The local functions wait for a state or a drawn text before the test goes on, so the
 * steps must stay in this order: rule in both worlds, choose, let the time pass, restart.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A player settles in a second world, and sees the two become one, with the mouse.</summary>
public sealed class MergeRoadTests
{
    [Fact]
    public void TwoRulersBecomeOne()
    {
        using var test = new TestRealm();
        // Declared after the realm, so it is disposed before it.
        using var game = new RunningGame(test);
        game.UntilCity();
        Enter(2);
        Enter(1);
        Assert.True(GameMain.Instance.IsServerMergeOpened());

        MenuMgr.Instance.mainChrom!.OpenServerMerge();
        See("MergeServer.Title");
        new Pointer(game.Stage, 1 / 30f).Click(new(539, 434));      // his ruler here
        Press("Common.Choose");
        Press("Common.Confirm");
        Saved(1);
        Press("MergeServer.ResetBtn");
        // Resetting brings the saved choice back to 0, so the second Saved(1) can't pass on the
        // first choice.
        Saved(0);
        Press("Common.Choose");
        Press("Common.Confirm");
        Saved(1);

        test.Clock.Pass(3600);
        GameMain.Instance.restartGame();
        See("MergeServer.Confirm_Wait");
        // 3600 + 31 seconds in all: at 3600 the game still shows the waiting text.
        test.Clock.Pass(31);
        Press("FTE.Restart");
        game.UntilCity();
        See("NewWorld.Notice_Title");
        Press("Common.OK_Button");
        Assert.Equal(Merges.New, Datas.Instance.worldid());
        Assert.Empty(game.Faults);

        void Enter(int world)
        {
            VeskNet.signup(world, _ =>
            {
                Datas.Instance.setWorldid(world);
                GameMain.Instance.restartGame();
            }, null);
            game.Until("world " + world, () => Datas.Instance.worldid() == world);
            game.Play(1);
            game.UntilCity();
        }

        void Saved(int world) => game.Until("the choice " + world, () => MergeServerManager.Instance.MyServerMergeDetail!.LastChoiceServerId == world);

        void See(string key)
        {
            // Set before the wait, which searches the drawn texts.
            game.Stage.Gui!.Recording = true;
            game.Until(Datas.getArString(key), () => game.Stage.Gui.Drawn.Any(it => it.Text == Datas.getArString(key)));
            game.Play(1);
        }

        void Press(string key)
        {
            See(key);
            new Pointer(game.Stage, 1 / 30f).ClickOn(Datas.getArString(key));
            game.Play(1);
        }
    }
}
