/*
 * Checks the question that stands before a large spending of gems. The first test shows that the
 * choice to switch it off is kept for each ruler in each realm. The second opens many screens,
 * presses their buying button and expects the dialog first and the request only after it is
 * confirmed.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>"Ask before many gems are spent" holds for each button that spends them.</summary>
public sealed class GemSpendingTests : PlayedScreensTest
{
    private const string Shop = "buyItemBatch.php";

    [Fact]
    public void EachRulerOfAMachineChoosesForHimself()
    {
        const string Friends = "http://friend:8080/w/";
        // The steps build on each other: ruler 1 switches the question off, which must hold on his
        // return but touch neither ruler 2 nor ruler 1 of another realm.
        foreach (var (realm, ruler, isAsked) in ((string, int, bool)[])[("", 1, true), ("", 2, true), ("", 1, false), ("", 2, true), (Friends, 1, true)])
        {
            Datas.PlayOn(realm);
            Datas.Instance.setTvuid(ruler);
            Assert.Equal(!isAsked, SpeedUp.GetSpeedUpIsOpenHint());
            if (ruler == 1) SpeedUp.SetSpeedUpIsOpenHint(true);
        }
    }

    [Theory]
    [InlineData("WheelGameTurnplate", "empty", "WheelGame.button_buy1", "wheelGameStart.php")]
    [InlineData("WheelGameTurnplate", "empty", "WheelGame.button_buy9", "wheelGameStart.php")]
    [InlineData("GambleMenu", "full", "Buy 5 tokens", Shop)]
    [InlineData("TreasurePopmenu", "full", "Common.BuyAndOpenBtn", Shop)]
    [InlineData("BoostResource", "empty", "Common.BuyAndUse_button", Shop)]
    [InlineData("MonsterShopMenu", "full", "Labyrinth.Buy", Shop)]
    [InlineData("PlayerInfo", "new city", "Common.Buy", Shop)]
    [InlineData("HeroDestinyFlameBuffRefreshPopMenu", "empty", "Buy and use: 300", Shop)]
    [InlineData("MistExpeditionMenuExpeditionHorn", "full", "Common.BuyAndUse_button", Shop)]
    [InlineData("RefillStaminaMenu", "full", "Common.BuyAndUse_button", "pve.php")]
    [InlineData("ScoutMenu", "full", "Scout.ScoutInstantly", "scouting.php")]
    public void ManyGemsAreSpentOnlyAfterAQuestion(string screen, string state, string button, string endpoint)
    {
        ScreenStates.Show(screen, state);
        Frames();
        var seed = GameMain.Instance.getSeed();
        // The limit is set low so that these prices reach it, and the gems are plentiful so that
        // no purchase fails for want of them.
        seed.Make("gemCostMsgNum").Value = 1;
        seed.Make("player", "gems").Value = 100_000;
        // Counted beforehand, since only the increase matters.
        var before = Spent();
        // A name with a space is the caption itself; any other is a key to be looked up.
        Press(button.Contains(' ') ? button : Text(button));
        Assert.Equal(("SpeedUpDialog", before), (Top, Spent()));
        Press(Text("Gear.GearNotUnlockButton"));
        // Exactly one more: the confirmation must not send the request twice.
        Assert.Equal(before + 1, Spent());

        int Spent() => Requests.Count(request => request == endpoint);
    }
}
