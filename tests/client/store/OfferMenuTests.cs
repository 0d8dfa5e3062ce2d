namespace Highmarch.Client.Tests;

public sealed class OfferMenuTests : MenuTest
{
    /// <summary>The realm may answer while the store's question still slides away: then the page closes after it has told of the purchase.</summary>
    [Fact]
    public void TheThanksForAPurchaseOutliveTheStore()
    {
        SampleCity.Settle("{}");
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
        Menus.PushMenu("OfferMenu", 2, "trans_immediate");
        Settle();
        Menus.PushConfirmDialog("Really?", "", null, null);
        Settle();
        Menus.PopMenu("");
        Menus.sendNotification(Constant.Notice.PAYMENT_CLOSE, null);
        Menus.PushMessage("Thank you");
        Settle();
        for (var i = 0; i < 50; i++) Player.Frame();
        Assert.Equal(("MainChrom", 800f), (Menus.GetCurMenuName(), Menus.floatMessage!.rect.Y));
    }
}
