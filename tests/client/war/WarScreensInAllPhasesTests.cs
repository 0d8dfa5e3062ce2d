/*
 * Moves the clock through the phases of a war while its menus are open, and checks that they stay,
 * close on demand and lead on. The tests open the outpost tab in peace and push a menu by name;
 * after that the clock moves only through Pass. Clock, event and menus are shared global state, so
 * the order of push, pass and pop matters.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The war goes on while the player looks at it: no screen of its breaks or locks him in when the phase changes.</summary>
public sealed class WarScreensInAllPhasesTests : OutpostTest
{
    // Peace, preparation, pairing, the open field, the battle, its end, the prizes, and the next peace.
    private static readonly int[] phases = [-100, 10, 1010, 1190, 1310, 4910, 5210, 5510];

    [Theory]
    [InlineData("OutpostMenu")]
    [InlineData("AvAEventMenu")]
    [InlineData("AvaRewardsPreview")]
    [InlineData("OutpostSelectTimePopMenu")]
    [InlineData("OutpostGWWonderPopMenu")]
    [InlineData("AvaLastRankMenu")]
    [InlineData("AvaCoopMenu")]
    [InlineData("AvaStatsMenu")]
    [InlineData("AvaBuffInfoPopMenu")]
    [InlineData("AvaIncomingAttackMenu")]
    public void AScreenOutlivesThePhaseInWhichItWasOpened(string screen)
    {
        Open<OutpostTabDetail>(phases[0]);
        for (var first = 0; first < phases.Length; first++)
        {
            Pass(phases[first]);
            MenuMgr.Instance.PushMenu(screen, null, "trans_immediate");
            // A screen has to live through the phase it was opened in and those after it, which
            // makes 8 + 7 + ... + 1 = 36 checks for one screen.
            for (var later = first; later < phases.Length; later++)
            {
                Pass(phases[later]);
                Assert.True(MenuMgr.Instance.hasMenuByName(screen), $"{screen}, opened at {phases[first]}, is gone at {phases[later]}.");
            }
            MenuMgr.Instance.PopMenu(screen);
            // The inner loop left the clock at the last phase, so this turns it back to the phase
            // of this round and gives the menu time to go.
            Pass(phases[first]);
            Assert.False(MenuMgr.Instance.hasMenuByName(screen), $"{screen} does not close.");
        }
        // Read after the last round, so an error logged in any phase fails the test even if the
        // menu stayed open.
        Assert.DoesNotContain(Log.Lines, line => line.Kind is LogKind.Error or LogKind.Exception);
    }

    [Fact]
    public void TheWaysIntoTheWarLeadSomewhereInEachPhase()
    {
        Open<OutpostTabDetail>(phases[0]);
        foreach (var phase in phases)
        {
            MenuMgr.Instance.PushMenu("AvAEventMenu", null, "trans_immediate");
            Pass(phase);
            // Counted before the click, so that requests sent while the menu opened cannot satisfy
            // the check below.
            var before = Server.Asked.Count;
            ((AvAEventMenu)MenuMgr.Instance.getMenu("AvAEventMenu")!).detail.btnOutPost.OnClick!();
            Pass(phase);
            if (GameMain.Ava.Event.CanEnterAvaMiniMap()) Assert.Contains(Server.Asked.Skip(before), request => request.Endpoint == "ava.php");
            else Assert.Equal("OutpostMenu", MenuMgr.Instance.GetCurMenuName());
            MenuMgr.Instance.pop2Menu("MainChrom");
            Pass(phase);
        }
    }

    /// <summary>"To the field" is for those who don't stand there already.</summary>
    [Theory]
    [InlineData(GameMain.CITY_SCENCE_LEVEL, "AVA.battle_intobattlebtn")]
    [InlineData(GameMain.AVA_MINIMAP_LEVEL, "AVA.detailst_intooutpostbtn")]
    public void TheWaysButtonSaysWhereItLeads(int scene, string told)
    {
        Open<OutpostTabDetail>(phases[0]);
        MenuMgr.Instance.PushMenu("AvAEventMenu", null, "trans_immediate");
        Pass(phases[4]);
        GameMain.Instance.curScenceLevel = scene;
        // The scene changes while the menu is open, so the label is read only after the stage has
        // run again.
        Pass(phases[4] + 1);
        Assert.Equal(Datas.getArString(told), ((AvAEventMenu)MenuMgr.Instance.getMenu("AvAEventMenu")!).detail.btnOutPost.txt);
    }

    private void Pass(int second)
    {
        GameMain.unixtime = Now + second;
        GameMain.Ava.Event.Update();
        // 40 steps of 0.05 s give the stage two seconds to react, however far the clock has
        // jumped.
        for (var i = 0; i < 40; i++) Stage.Step(0.05f);
    }
}
