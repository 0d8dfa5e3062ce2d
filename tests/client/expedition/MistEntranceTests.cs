namespace Highmarch.Client.Tests;

/// <summary>The button at the way into the mist.</summary>
public sealed class MistEntranceTests : NewsTest
{
    /// <summary>When the realm can't tell, what was known before counts.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void NobodySetsOutBeforeTheRealmHasToldWhetherAnExpeditionIsUnderWay(bool tells)
    {
        Server.Answer = _ => """{"ok": true, "result": {"isContinue": 0, "FrequencyCount": 1, "limitCount": 5}}""";
        MistExpeditionManager.GetInstance().RequestMistExpeditionEntranceInfo(null);
        Settle();
        var page = new MistExpeditionMenuDetailInfo
        {
            themeDescBG = new(), themeImg = new(), timeBG_Back = new(), timeBG_Front = new(), timeLabel = new(), descLabel = new(),
            expeditionConditionLabel = new(), expeditionLimitLabel = new(), scroll = new(), expeditionBtn = new(),
        };
        page.Init();
        if (!tells) Server.Answer = _ => """{"ok": false, "error_code": 401, "msg": "Not now"}""";
        page.SetData(null);
        Assert.True(page.expeditionBtn.disabled);
        Settle();
        Assert.False(page.expeditionBtn.disabled);
    }

    /// <summary>Nobody is offered a second horn for the one that he has just bought.</summary>
    [Fact]
    public void AHornFromTheMistsOwnShopCounts()
    {
        Server.Answer = _ => """{"ok": true, "result": {"isContinue": 0, "ticketCount": 1}}""";
        MistExpeditionManager.GetInstance().RequestMistExpeditionEntranceInfo(null);
        Settle();
        MistExpeditionMenuShop.TakeGoods(new(), MistRules.Horn, 2);
        Assert.Equal(3, MistExpeditionManager.GetInstance().GetExpeditionHornHaveCount());
    }
}
