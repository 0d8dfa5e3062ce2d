/*
 * Checks the offer page where time matters: a purchase confirmed during an animation, taps just
 * after opening, and offers that change under a held finger. The menus are driven frame by frame
 * through Player, and prices are found among the recorded drawings by their "Test " prefix. Shop
 * takes the platform's place and counts purchases, so a test can tell whether a tap really bought
 * something.
 */
namespace Highmarch.Client.Tests;

public sealed class OfferMenuTests : MenuTest
{
    public OfferMenuTests() => Stage.Gui!.Recording = true;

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
        // No frame runs between these calls, so the store is told to close while the question
        // above it is only beginning to slide away.
        Menus.sendNotification(Constant.Notice.PAYMENT_CLOSE, null);
        Menus.PushMessage("Thank you");
        Settle();
        for (var i = 0; i < 50; i++) Player.Frame();
        Assert.Equal(("MainChrom", 800f), (Menus.GetCurMenuName(), Menus.floatMessage!.rect.Y));
    }

    /// <summary>It opens by itself three seconds after the start.</summary>
    [Fact]
    public void WhoTapsOnWhereAPriceComesUpBuysNothing()
    {
        var shop = new Shop();
        Stage.Set<IPlatform>(shop);
        StoreStates.Settle(true);
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
        Menus.PushMenu("OfferMenu", 1, "trans_immediate");
        Settle();
        // The place is remembered while the price can be seen, because later taps have to hit it
        // before the page is ready.
        var price = Stage.Gui!.Drawn.First(it => it.Text.StartsWith("Test ", StringComparison.Ordinal)).Area.Center;
        Menus.PopMenu("");
        Settle();
        Tap();
        Menus.PushMenu("OfferMenu", 1, "trans_immediate");
        // Each tap is followed by 35 frames, so even the fourth, 105 frames after the opening,
        // must not buy. Only after 60 frames without a tap does one count.
        for (var i = 0; i < 4; i++) Tap();
        Assert.Equal(0, shop.Asked);
        for (var i = 0; i < 60; i++) Player.Frame();
        Tap();
        Assert.Equal(1, shop.Asked);

        void Tap()
        {
            Player.Click(price);
            for (var i = 0; i < 35; i++) Player.Frame();
        }
    }

    /// <summary>At midnight the offers are told anew, and some may end.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void APressCountsForTheOfferOnWhichItBegan(bool isOver, int bought)
    {
        var shop = new Shop();
        Stage.Set<IPlatform>(shop);
        StoreStates.Settle(true);
        Menus.PushMenu("OfferMenu", 1, "trans_immediate");
        Settle();
        // The page has to be open long enough for a press to count at all; otherwise the row that
        // expects no purchase would prove nothing.
        for (var i = 0; i < 90; i++) Player.Frame();
        Player.Down(Stage.Gui!.Drawn.First(it => it.Text.StartsWith("Test ", StringComparison.Ordinal)).Area.Center);
        var offer = PaymentOfferManager.Instance.GetPaymentListByPriority(((OfferMenu)Menus.GetCurMenu()!).offerPageIndex)[0];
        // The finger is already down. Either the offer ends now, or it just gets another end and
        // stays the same offer. The next second makes the page look at its offers again before the
        // finger is lifted.
        offer.EndTime += isOver ? -9_999_999 : 50;
        GameMain.unixtime++;
        Player.Frame();
        Player.Up(Player.At);
        for (var i = 0; i < 35; i++) Player.Frame();
        Assert.Equal(bought, shop.Asked);
    }

    [Fact]
    public void TabsStayWhereHeHasTurnedThem()
    {
        StoreStates.Settle(true);
        Menus.PushMenu("OfferMenu", 0, "trans_immediate");
        Settle();
        var tabs = ((OfferMenu)Menus.GetCurMenu()!).pageScrList;
        Assert.True(tabs.m_nMaxOffset > 0);
        // Offsets run from 0 down to -m_nMaxOffset, so this is the far end of the tabs. The change
        // of an offer below must not bring them back to the start.
        tabs.SetOffSet(-tabs.m_nMaxOffset);
        PaymentOfferManager.Instance.GetPaymentList()[0].EndTime += 50;
        GameMain.unixtime++;
        Player.Frame();
        Assert.Equal(-tabs.m_nMaxOffset, tabs.GetOffset());
    }

    private sealed class Shop : IPlatform
    {
        public int Asked;
        /// <summary>
        /// Only BuyProduct is counted; any other call to the platform gets null.
        /// </summary>
        public object? Call(string owner, string method, params object?[] arguments) => method == "BuyProduct" ? ++Asked : null;
    }
}
