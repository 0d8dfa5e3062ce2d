namespace Highmarch.Client.Tests;

/// <summary>A war's points count once, and its prize waits until it was really taken.</summary>
public sealed class WarResultTests : NetTest
{
    private const int Prize = 97;

    public WarResultTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        SampleWar.Begin(3700);
        GameMain.Ava.Player.ExpendablePoint = 100;
        GameMain.Instance.HasAvAReward = true;
    }

    private static AvaResultMenu Open(PBMsgAVAResult result, AvaResultMenu.AvaResultType type = AvaResultMenu.AvaResultType.CurrentResult)
    {
        MenuMgr.Instance.PushMenu("AvaResultMenu", new WarResult(result.ToBytes(), type == AvaResultMenu.AvaResultType.CurrentResult), "trans_immediate");
        return (AvaResultMenu)MenuMgr.Instance.getMenu("AvaResultMenu")!;
    }

    [Theory]
    [InlineData(0, 160)]
    [InlineData(100, 100)]      // he has heard of them before
    public void PointsCountOnceHoweverOftenTheResultIsSeen(int total, int expected)
    {
        for (var time = 0; time < 3; time++) Open(new() { userScore = 5, winOrLost = 1, userGainedEAP = 60, userEAP = total }).close();
        Assert.Equal(expected, GameMain.Ava.Player.ExpendablePoint);
    }

    [Theory]
    [InlineData(true, 1, false)]
    [InlineData(false, 0, true)]
    public void ThePrizeWaitsUntilItIsThere(bool answers, int gained, bool waits)
    {
        var (before, reward) = (MyItems.Instance.countForItem(Prize), new PBMsgAVAReward());
        reward.items.Add(new() { itemId = Prize, itemCount = 1 });
        Server.Messages["ava.php"] = reward;
        var result = Open(new() { userScore = 5, winOrLost = 1 });
        if (!answers) Server.Status = 500;
        if (answers) result.OnBackButton();        // both ways on take it
        else result.btnBattleRank.OnClick!();
        Settle();
        Assert.Equal((gained, waits), (MyItems.Instance.countForItem(Prize) - before, GameMain.Instance.HasAvAReward));
    }

    [Theory]
    [InlineData(AvaResultMenu.AvaResultType.CurrentResult, 1, "wyx tournament 3.2 victory")]
    [InlineData(AvaResultMenu.AvaResultType.CurrentResult, 0, "wyx tournament 3.3 failure")]
    [InlineData(AvaResultMenu.AvaResultType.LastResult, 1, null)]
    public void TheEndOfAWarIsHeardOnce(AvaResultMenu.AvaResultType type, int won, string? expected)
    {
        Open(new() { userScore = 5, winOrLost = won }, type);
        Assert.Equal(expected, Sound.Played.Find(name => name.StartsWith("wyx tournament", StringComparison.Ordinal)));
    }

    [Fact]
    public void TheKeyClosesAnOldResultAndTakesNothing()
    {
        Assert.False(Open(new() { userScore = 5 }, AvaResultMenu.AvaResultType.LastResult).OnBackButton());
        Assert.True(GameMain.Instance.HasAvAReward);
    }
}
