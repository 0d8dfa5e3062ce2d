/*
 * Plays the verification against a test server: a request is refused with error 2101, the client
 * asks verify.php, and the puzzle opens, is answered wrongly and is closed by a refresh. Refused
 * and Puzzle set what the server answers next, so they must run before the request they are meant
 * for. Asked reads back the type and x of the verify request. A second test covers which overlay
 * is visible in the campaign.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The puzzle that tells a player from a machine, from the refusal of a request to the battle that was held back.</summary>
public sealed class VerifyMenuTests : NetTest
{
    public VerifyMenuTests() => MenuMgr.Instance.InitMainMenu();

    private void Refused() => Server.Bytes = System.Text.Encoding.ASCII.GetBytes(DESHelper.DESEnCodeBytes_AES(new PBMsgResponse { error_code = 2101 }.ToBytes()));

    private void Puzzle(int status, int x = 0)
    {
        // Removes the fixed reply that Refused set, so that the message for verify.php is used.
        Server.Bytes = null;
        Server.Messages["verify.php"] = new PBMsgVerifyPlayerStatus { status = status, x = x, y = 40 };
    }

    private (int Type, int X) Asked => Server.Message<PBMsgReqVerify>("verify.php") is var it ? (it.type, it.x) : default;

    [Fact]
    public void ThePieceIsMovedIntoTheHole()
    {
        Assert.False(VerifyMenu.IsOpen);
        Refused();
        PveController.Instance.ReqRefillStamina(2);
        // The refusal alone must lead to the verify request; the test waits at most 100 steps for
        // it.
        for (var i = 0; i < 100 && !Server.Asked.Any(request => request.Endpoint == "verify.php"); i++) Stage.Step(0.02f);
        Assert.Equal((1, 0), Asked);
        Puzzle(2, 55);
        PveController.Instance.ReqVerify(1, 0);
        Settle();
        var puzzle = VerifyMenu.GetInstance()!;
        Assert.Equal((true, 55f, 40f, ""), (VerifyMenu.IsOpen, puzzle.x, puzzle.y, Dialog));

        var pointer = new Pointer(Stage);
        var bar = puzzle.sldier!.rect;
        // Drags 60 beyond the end of the bar, so the slider stops at its greatest value, the 150
        // that is sent below.
        pointer.Play(FormattableString.Invariant($"down {bar.X + 20},{bar.Y + 10} drag {bar.Right + 60},{bar.Y + 10} up {bar.Right + 60},{bar.Y + 10} frames 5"));
        pointer.ClickOn(Datas.getArString("Verification_Button"));
        Settle();
        Assert.Equal((2, 150), Asked);
        // The server still answers with status 2, so the puzzle stays open, shows the error and
        // puts the slider back to 0.
        Assert.Equal(Datas.getArString("Error.err_2103"), Dialog);
        Assert.Equal(0, puzzle.sldier.GetCurValue());       // a new try

        // Status 1 ends the puzzle, whereas 2 kept it open.
        Puzzle(1);
        puzzle.Refresh();
        Settle();
        Assert.Equal((3, 0), Asked);
        Assert.False(VerifyMenu.IsOpen);
    }

    /// <summary>Once it took the taps on half of the map, unseen.</summary>
    [Fact]
    public void AfterThePuzzleTheCitysOverlayStaysHiddenInTheCampaign()
    {
        var menus = MenuMgr.Instance;
        menus.PushMenu("PveMainChromMenu", null, "trans_immediate");
        Settle();
        // Hiding and showing the current menu must bring back the campaign's menu alone. The
        // city's overlay returns when that menu is popped.
        menus.SetCurVisible(false);
        menus.SetCurVisible(true);
        Assert.Equal((true, false), (menus.getMenu("PveMainChromMenu")!.visible, menus.mainChrom!.visible));
        menus.PopMenu("PveMainChromMenu");
        Settle();
        Assert.True(menus.mainChrom.visible);
    }
}
