/*
 * Plays the emblem editor through its real screens and checks two promises: a chosen design
 * outlives a refused payment, and the save button goes when the player's office does. Both tests
 * show the editor in its "full" state, let frames pass and then take the menu from MenuMgr. They
 * change the shared seed or Alliance.Instance, and read the outcome from the editor and the
 * requests sent.
 */
namespace Highmarch.Client.Tests;

public sealed class AllianceEmblemEditorTests : PlayedScreensTest
{
    /// <summary>Who doesn't want to spend so much finds his design again.</summary>
    [Fact]
    public void ADesignStaysUntilItIsPaidFor()
    {
        ScreenStates.Show(nameof(AllianceEmblemEditor), "full");
        Frames();
        var seed = GameMain.Instance.getSeed();
        seed.Make("gemCostMsgNum").Value = 1;
        seed.Make("player", "gems").Value = 100_000;
        var editor = MenuMgr.Instance.getMenu<AllianceEmblemEditor>()!;
        // The row must differ from the symbol in use, or the check after the refusal would pass
        // without any choice having been made.
        var chosen = editor.symbolList.GetItemLists().OfType<AllianceEmblemListItem>().First(row => row.Data is { } part && part.tile != editor.emblem.Data!.symbol);
        editor.handleItemAction(AllianceEmblemListItem.Clicked, chosen);
        Frames();
        // Refusal comes first, because agreeing sends allianceEmblems.php and closes the editor;
        // the second round presses the same button on the editor that the first left open.
        foreach (var agrees in (bool[])[false, true])
        {
            Press(Text("Common.BuyAndUse_button"));
            Assert.Equal(nameof(SpeedUpDialog), Top);
            var question = (SpeedUpDialog)MenuMgr.Instance.getMenu(nameof(SpeedUpDialog))!;
            (agrees ? question.btnConfirm : question.btnClose!).Click();
            Frames();
            Assert.Equal((agrees, !agrees), (Requests.Contains("allianceEmblems.php"), MenuMgr.Instance.hasMenuByName(nameof(AllianceEmblemEditor))));
            if (!agrees) Assert.Equal(chosen.Data!.tile, editor.emblem.Data!.symbol);
        }
    }
    /// <summary>He would pay for a dye that he can't use.</summary>
    [Theory]
    [InlineData(Constant.Alliance.Member)]
    [InlineData(0)]     // sent away
    public void WhoLosesHisOfficeMeanwhileIsOfferedNothing(int office)
    {
        ScreenStates.Show(nameof(AllianceEmblemEditor), "full");
        Frames();
        var editor = MenuMgr.Instance.getMenu<AllianceEmblemEditor>()!;
        Assert.True(editor.btnSave.visible);
        // Office 0 stands for no alliance, so the id becomes 0 too; otherwise the id stays and
        // only the office changes.
        Alliance.Instance.SetMyAlliance(office == 0 ? 0 : Alliance.Instance.MyAllianceId(), null, office);
        MenuMgr.Instance.SendNotification(Constant.Notice.ALLIANCE_INFO_LOADED, null);
        // No frame runs after the notice, so the editor has to change its button and label while
        // handling it.
        Assert.Equal((false, true), (editor.btnSave.visible, editor.lblNoPermission.visible));
    }
}
