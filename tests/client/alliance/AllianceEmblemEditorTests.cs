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
        var chosen = editor.symbolList.GetItemLists().OfType<AllianceEmblemListItem>().First(row => row.Data is { } part && part.tile != editor.emblem.Data!.symbol);
        editor.handleItemAction(AllianceEmblemListItem.Clicked, chosen);
        Frames();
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
}
