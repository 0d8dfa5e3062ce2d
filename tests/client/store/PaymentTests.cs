/*
 * Checks the arithmetic and the rules behind the store: balances, price texts, product lists,
 * offers, the chest's light and sales. Grow sets up the player's state, and Server.Answer or a
 * parsed report supplies what the realm or the device would tell. The tests then ask Payment and
 * PaymentOfferManager directly, after Settle where a request is involved. Offers and sales are
 * judged against GameMain.unixtime, which these tests set to 1000.
 */
namespace Highmarch.Client.Tests;

/// <summary>Gems, products, prices and offers, without a screen.</summary>
public sealed class PaymentTests : NewsTest
{
    /// <summary>
    /// Two packs with the same gems and the same price, apart in category and bonus. A search by
    /// 240 gems has to choose between them, and which one it finds depends on the method asked.
    /// </summary>
    private const string Products = """
        {"ok":true,"blocked":false,"opentapjoy":0,"packageData":{"packages":[
        {"payoutid":6,"currency":240,"cents":999,"category":0,"itunes_productid":"test.tier20","bonus_name":"popular1","bonus_description":"  "},
        {"payoutid":20,"currency":240,"cents":999,"category":-2,"itunes_productid":"test.direct240","bonus_description":"a word"}]}}
        """;

    private static Payment Store => Payment.Instance;
    private static PaymentOfferManager Offers => PaymentOfferManager.Instance;
    /// <summary>
    /// All gems, the free ones among them, and those of the test world, in this order.
    /// </summary>
    private static string Balance => $"{Store.Gems} {Store.ShadowGems} {Store.TestGems}";

    /// <summary>
    /// Shadow gems are a part of the gems, not an addition. Of 100 with 30 free ones, spending 20
    /// leaves 80 with 10; spending 50 uses up all 30 and leaves 50 with 0. Bought gems raise only
    /// the total, free ones both numbers. In a test world its own gems pay alone; elsewhere they
    /// are left untouched.
    /// </summary>
    public static TheoryData<string, Action, string> Deals => new()
    {
        { """{"gems":100,"shadowGems":30}""", () => Store.SubtractGems(20, true), "80 10 0" },
        { """{"gems":100,"shadowGems":30}""", () => Store.SubtractGems(50, true), "50 0 0" },
        { """{"gems":100,"shadowGems":30}""", () => Store.AddGems(100), "200 30 0" },
        { """{"gems":100,"shadowGems":30}""", () => Store.AddShadowGems(5), "105 35 0" },
        { """{"gems":100,"shadowGems":30,"worldGems":10,"inTestWorld":1}""", () => Store.SubtractGems(4), "100 30 6" },
        { """{"gems":100,"shadowGems":30,"worldGems":10}""", () => Store.SubtractGems(4), "96 26 10" },
        { """{"gems":100,"shadowGems":30}""", () => Store.SetGames(JSONParse.ParseStatic("""{"gems":7,"shadowgems":2}""")!), "7 2 0" },
    };

    [Theory]
    [MemberData(nameof(Deals))]
    public void FreeGemsAreSpentFirst(string ruler, Action deal, string left)
    {
        Grow($$"""{"player":{{ruler}}}""");
        deal();
        Assert.Equal(left, Balance);
    }

    /// <summary>
    /// The sign or word before the number is kept. Whole results lose their decimals, and large
    /// ones are cut, not rounded: 199.99 ten times is 1999.9 and becomes 1999. A text without a
    /// number, or zero times, gives an empty price.
    /// </summary>
    [Theory]
    [InlineData("$4.99", 2, "$9.98")]
    [InlineData("$5.00", 2, "$10")]
    [InlineData("$199.99", 10, "$1999")]
    [InlineData("1,234.50", 1, "1234")]
    [InlineData("Test 4.99", 2, "Test 9.98")]
    [InlineData("free", 2, "")]
    [InlineData("$4.99", 0, "")]
    public void APriceManyTimesOver(string price, float times, string worth) => Assert.Equal(worth, Payment.getOriginalPrice(price, times));

    [Fact]
    public void TheTestStoreSellsWhatTheRealmLists()
    {
        Grow("{}");
        Payment.initPayment(JSONParse.ParseStatic("""{"prefix":"test"}"""));
        Server.Answer = _ => Products;
        var told = 0;
        Store.reqPaymentList(_ => told++, null, true, true);
        Settle();
        // The callback was served by the first list. Neither this report nor the second request
        // may call it again, so told stays 1.
        Store.setValideProducts(null);      // a later report is not for those who were told
        Store.reqPaymentData();
        Settle();
        var pack = Store.getProductIdByCurrency(240)!;
        // This is the pack with payoutid 6: "popular1" gives sale type 1, its blank description
        // becomes "", and 999 cents make "Test 9.99". The lookup below finds the pack with
        // payoutid 20 for the same 240 gems.
        Assert.Equal((1, 2, "Test 9.99", "XTS", "9.99", 1, "", 13, "240g"),
            (told, Store.getPaymentItems()!.Length, pack.price, pack.currencyCode, pack.PriceWithoutCurrencySymbol, pack.saleType, pack.bonusDescription, pack.bi, pack.icon));
        Assert.Equal((20, 6, "Test 9.99", false),
            (Store.getDBProductIdByCurrency(240)!.payoutId, Store.GetOrderByGems(240)!.payoutId, Store.getPriceByGems(240), Store.isTapjoyOpen()));
        Assert.True(Payment.IsUsualPack(pack));
    }

    /// <summary>During the first tutorial nobody answers: whoever waited for that would see a store without prices for ever.</summary>
    [Fact]
    public void AfterTheTutorialTheStoreHasItsPrices()
    {
        Grow("{}");
        Payment.initPayment(JSONParse.ParseStatic("""{"prefix":"test"}"""));
        Server.Answer = _ => Products;
        // Asking for the tutorial's manager creates it, and its presence is what marks the
        // tutorial as running.
        _ = Stage.One<FTEMgr>();
        Store.reqPaymentData();
        Settle();
        Assert.Equal("", Store.getPriceByGems(240));
        Stage.Set<FTEMgr>(null);
        // The request made during the tutorial brought no prices and must not stand in the way of
        // this one.
        Store.reqPaymentData();
        Settle();
        Assert.Equal("Test 9.99", Store.getPriceByGems(240));
    }

    [Fact]
    public void ADevicesStoreMayTellIdsAndPricesApart()
    {
        Grow("{}");
        Server.Answer = _ => Products;
        Store.reqPaymentList(null, null, false, false);
        Settle();
        // Id, price and currency of one product share the number at the end of their keys. Only
        // the product reported here stays in the list; its price is the device's, while the cents
        // are still the realm's.
        Store.setValideProducts(JSONParse.ParseStatic("""{"Products":{"a0":"test.tier20","p0":"9,99 kr","c0":"SEK","b0":" "}}"""));
        var only = Assert.Single(Store.getPaymentItems()!);
        Assert.Equal(("9,99 kr", "SEK", "999"), (only.price, only.currencyCode, only.cents));
    }

    private void Sell(string offers, int paying = 1, int others = 1)
    {
        Grow("{}");
        GameMain.unixtime = 1000;
        // Four dollar signs let the JSON keep its own braces; only four in a row insert a value.
        // Categories c2 and c3 share priority 20, so two names compete for one page.
        Offers.UpdateDataWithHashObject(JSONParse.ParseStatic($$$$"""
            {"payingStatus":{{{{paying}}}},"nonBeginnerAutoPopup":{{{{others}}}},"offers":{{{{offers}}}},"offerCategory":{"c2":{"priority":20,"categoryName":"Works"},"c3":{"priority":20,"categoryName":"Late"},"c1":{"priority":0,"categoryName":"Gems"}}}
            """));
    }

    [Fact]
    public void OffersStandOnTheirPagesInTheOrderOfTheirKeys()
    {
        Sell(
            """{"9":{"offerId":9,"endTime":2000,"purchaseTimes":1,"priority":20},"10":{"offerId":10,"endTime":1000,"purchaseTimes":1,"priority":20},"8":{"offerId":8,"endTime":2000,"purchaseTimes":2,"hasBought":2,"priority":20},"7":{"offerId":7,"endTime":2000,"purchaseTimes":1,"priority":20,"pricePoint":-1},"6":{"offerId":6,"endTime":2000,"purchaseTimes":1,"priority":20,"offerCategory":"Recall"}}""");
        // Page 20 shows only offer 9: 10 ends at this very second, 8 is bought out, 7 has a price
        // point of -1 and 6 belongs to Recall. By display position 10 comes first, as "10" stands
        // before "9" when keys are compared as text.
        Assert.Equal((10, "9", 2, "0 20"), (Offers.GetDisplayDataByDisplayPosition()!.Id,
            string.Join(' ', Offers.GetPaymentListByPriority(20).Select(offer => offer.Id)),
            Offers.GetOfferListCount(),
            string.Join(' ', Offers.GetOfferCategoryList().Select(page => page.priority))));
        // Of the two categories with priority 20 the first gives the page its name.
        Assert.Equal("Works", Offers.GetOfferCategoryList()[1].categoryName);
    }

    /// <summary>Offer 1 is for beginners, 2 for friends of the house, 3 opens when nothing better does.</summary>
    [Theory]
    [InlineData(1, 1, 2000, 2)]
    [InlineData(1, 0, 2000, -1)]
    [InlineData(2, 0, 2000, 3)]
    [InlineData(1, 1, 900, 3)]       // who has ended does not open, for it would close at once
    public void OneOfferOpensByItself(int paying, int others, long vipEnds, int chosen)
    {
        // The first offer normally has the id -1, so the -1 expected in the second row is a chosen
        // offer, not a sign that none was found. In the last row it has the id 1.
        Sell(
            $$$"""{"1":{"offerId":{{{(vipEnds < 1000 ? 1 : -1)}}},"endTime":2000,"purchaseTimes":1},"2":{"offerId":2,"isVIP":1,"endTime":{{{vipEnds}}},"purchaseTimes":1},"3":{"offerId":3,"isPopUp":1,"endTime":2000,"purchaseTimes":1}}""",
            paying, others);
        Assert.Equal(chosen, Offers.GetOfferForAutoPopup()!.Id);
    }

    [Fact]
    public void APurchaseIsCountedOnceAndForgotten()
    {
        Sell(
            """{"1":{"offerId":1,"type":1,"endTime":2000,"purchaseTimes":1},"2":{"offerId":2,"endTime":2000,"purchaseTimes":3},"3":{"offerId":3,"offerType":1,"endTime":2000,"purchaseTimes":9},"4":{"offerId":4,"offerType":1,"endTime":2000,"purchaseTimes":9}}""");
        Store.SetBuyOfferData(true, 2);
        Store.AndroidPaymentOk();
        // The second confirmation finds no purchase under way: offer 2 goes from 3 to 2 and no
        // further, and the remembered id is back at -2.
        Store.AndroidPaymentOk();
        Assert.Equal((null, 2, false, -2), (Offers.GetPaymentOfferDataById(1), Offers.GetPaymentOfferDataById(2)!.SurplusTimes, Store.IsBuyOffer(), Store.GetPaymentOfferID()));
        Store.SetBuyOfferData(true, 3);
        // A failed payment has to forget the purchase, or the confirmation that follows would
        // count for offer 3.
        GameMain.Instance.paymentError("");
        Store.AndroidPaymentOk();
        Assert.Equal(0, Offers.GetPaymentOfferDataById(3)!.day);     // nobody bought it
        Store.SetBuyOfferData(true, 3);
        Store.AndroidPaymentOk();
        // Buying one offer of this type gives it 30 days and marks the other with -1. The number
        // of purchases left stays at 9.
        Assert.Equal((30, -1, 9), (Offers.GetPaymentOfferDataById(3)!.day, Offers.GetPaymentOfferDataById(4)!.day, Offers.GetPaymentOfferDataById(3)!.SurplusTimes));
    }

    /// <summary>
    /// With 50 of 1000 missing the light shows, with 100 missing it doesn't. At level 5 it shows at
    /// first even with nothing bought, but goes out once the main screen opens.
    /// </summary>
    [Theory]
    [InlineData(12, 950, true)]
    [InlineData(12, 900, false)]
    [InlineData(5, 0, true)]
    public void TheMainScreenTellsWhenAChestIsNear(int level, int bought, bool shown)
    {
        Grow($$$"""{"player":{"title":{{{level}}} },"blueLight":{"cur":{{{bought}}},"max":1000,"level":0}}""");
        var light = Store.blueLightData;
        light.init(GameMain.Instance.getSeed());
        Assert.Equal(shown, light.showIcon);
        light.openWithMainChrome();
        Assert.Equal(shown && level > 9, light.showIcon);
    }

    [Fact]
    public void ASaleEndsASecondAfterItsTime()
    {
        Grow("{}");
        GameMain.unixtime = 1000;
        Store.updateNotice(JSONParse.ParseStatic("""{"type":1,"endTime":1000}"""));
        Store.updateQueue();
        // At 1000, its own end, the sale still stands; it goes when the clock reaches 1001.
        Assert.NotNull(Store.notice);
        GameMain.unixtime++;
        Store.updateQueue();
        Assert.Null(Store.notice);
        Store.updateNotice(JSONParse.ParseStatic("""{"type":8}"""));
        Store.updateQueue();
        // A notice without an end counts as running.
        Assert.Equal((1, 8), (Store.notice!.isRunning, Payment.currentNoticeType));
    }
}
