namespace Highmarch.Client.Tests;

/// <summary>The merchants on the road through the mist.</summary>
public sealed class MistMerchantTests : PlayedScreensTest
{
    private const int First = 1010101, Next = 1010202;

    /// <summary>He says good-bye before the offers have come. The next merchant has others, and would refuse these.</summary>
    [Fact]
    public void WhatAMerchantOffersLateIsNotForSaleAtTheNext()
    {
        var (answer, slow) = ("""{"ok": true, "result": {"coin": {"a0": {"buff": 10011, "price": 20, "limit": 1, "purchased": 0}}}}""", new TaskCompletionSource());
        SampleCity.Settle();
        Server.Answer = request => request == "merChant.php" ? answer : """{"ok": true}""";
        var expedition = MistExpeditionManager.GetInstance();
        Server.Line = slow.Task;
        Open("MistExpeditionSceneMenuMerchantEvent", First);
        expedition.MistExpeditionShopCoinDicClear();        // as whoever leaves does
        slow.SetResult();
        Frames();
        MenuMgr.Instance.PopMenu("MistExpeditionSceneMenuMerchantEvent");
        answer = answer.Replace("10011", "10021", StringComparison.Ordinal);
        Open("MistExpeditionSceneMenuMerchantEvent", Next);
        Assert.Equal(["10021"], expedition.GitMistExpeditionShopCoinDic()!.Keys);
    }
}
