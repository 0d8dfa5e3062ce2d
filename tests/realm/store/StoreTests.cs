/*
 * Plays a ruler who shops, signs in and redeems codes, and checks the realm's answers against the
 * player's stored state. A test builds its own TestRealm, signs in with Ruler(), sends requests
 * through that client and moves test.Clock on to reach the next day, sale or gift. Offers fetches
 * the store's list and Some picks one entry, so the list has to be fetched again after a purchase
 * or a jump of the clock. A few tests leave the client out and hold the content tables against one
 * another.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What the store gives for a yes, and what it refuses.</summary>
public sealed class StoreTests
{
    private const string Pack = "highmarch.gems.tier10";     // 100 gems

    private static async Task<HashObject> Offers(TestClient ruler) => (await ruler.Ask("getSeed.php"))["seed"]!["activity"]!;

    /// <summary>
    /// Throws when no offer fits, so picking an offer also proves that the list holds one.
    /// </summary>
    private static HashObject Some(HashObject activity, Func<HashObject, bool> which) => activity.Children("offers").Select(offer => offer.Value).First(which);

    [Fact]
    public async Task AnOfferIsBoughtSoOftenAndNoMore()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        var activity = await Offers(ruler);
        Assert.Equal((1, 5), (activity.Int("payingStatus"), activity.Children("offerCategory").Count));
        // The price of 100 matches Pack, and an offer with goods but no chest lets the gain be
        // counted item by item.
        var offer = Some(activity, offer => offer.Int("pricePoint") == 100 && offer.Contains("subItems") && offer.Int("rewardChestID") == 0);
        var (id, (item, count)) = (offer.Int("offerId"), offer.Children("subItems")[0]);
        var (gems, had) = (test.Player.Gems(), test.Player.Items(_Global.INT32(item)));
        // Gains are measured from the state before the first purchase: with 3 pieces in the offer,
        // the second round expects gems + 200 and had + 6.
        for (var n = 1; n <= offer.Int("purchaseTimes"); n++)
        {
            var reply = await ruler.Ask("testPurchase.php", ("product", Pack), ("offer", id));
            Assert.Equal((gems + 100 * n, id), (reply.Long("gems"), reply.Int("rewards", "r0", "offerId")));
            Assert.Equal(had + count.Long() * n, test.Player.Items(_Global.INT32(item)));
        }
        Assert.NotEqual(0, (await ruler.Ask("testPurchase.php", ("product", Pack), ("offer", id))).Int("error_code"));
        activity = await Offers(ruler);
        Assert.Equal((2, 0), (activity.Int("payingStatus"), activity.Children("offers").Count(other => other.Value.Int("type") == 1)));      // the beginner's has gone
        test.Clock.Pass(6 * Hour);
        // Six hours later the offer may be gone or back in the list; if it is back, its count of
        // purchases starts at zero.
        Assert.DoesNotContain((await Offers(ruler)).Children("offers"), other => other.Value.Int("offerId") == id && other.Value.Int("hasBought") > 0);
    }

    /// <summary>
    /// Bought gems fill a meter, and each full 500 turn into a chest while the rest stays in cur.
    /// 375 gems bring no chest and leave 375; 1600 pay for three chests and leave 100.
    /// </summary>
    [Theory]
    [InlineData("highmarch.gems.tier30", 0, 375)]
    [InlineData("highmarch.gems.tier60", 3, 100)]        // 1600 gems
    public async Task EachFiveHundredGemsBringAChest(string pack, int chests, int left)
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        var had = test.Player.Items(Constant.ItemId.CaptainsTrunk);
        await ruler.Ask("testPurchase.php", ("product", pack), ("offer", -2));
        Assert.Equal((had + chests, left), (test.Player.Items(Constant.ItemId.CaptainsTrunk), test.Player.Seed.Int("blueLight", "cur")));
    }

    [Fact]
    public async Task AnotherOfferOpensEachDayAndThoseWithoutAnEndLastForTheMonth()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        await ruler.Ask("testPurchase.php", ("product", Pack), ("offer", -2));      // the beginner's offer has gone
        test.Clock.Pass(Hour);
        var seen = new HashSet<int>();
        // The clock moves after the checks of each round, so the first look comes an hour after
        // the purchase and the others a day apart.
        for (var day = 0; day < 4; day++, test.Clock.Pass(Day))
        {
            var offers = (await Offers(ruler)).Children("offers").Select(offer => offer.Value).ToList();
            // Single fails on none as well as on two, so exactly one offer may pop up at a time.
            var shown = offers.Single(offer => offer.Int("isPopUp") == 1);
            Assert.NotEqual(Wares.Card, shown.Int("offerType"));
            seen.Add(shown.Int("offerId"));
            Assert.Equal(Season.EndOf(test.Realm.Now), offers.Single(offer => offer.Text("offerName") == "Season Pass").Long("endTime"));
        }
        // Four days must show at least three different offers; one repeat is allowed.
        Assert.True(seen.Count > 2);
    }

    [Fact]
    public void EachOfferGivesThingsThatThereAre()
    {
        using var test = new TestRealm();
        var items = test.Realm.Tables.Data["itemlist"]!;
        var store = JSONParse.ParseStatic(File.ReadAllText(Path.Combine(TestRealm.Content, "data", "store.json")))!;
        // The item table puts an "i" before the number, while subItems use the bare number. What
        // is left over is written as name and number, so a failure tells which offer names an
        // unknown item.
        Assert.Empty(store.Children("offers").SelectMany(offer => offer.Value.Children("subItems")
            .Where(item => !items.Contains("i" + item.Key))
            .Select(item => $"{offer.Value.Text("offerName")}: {item.Key}")));
    }

    /// <summary>The season sends players there.</summary>
    [Fact]
    public async Task TheSeasonsPageAlwaysBeginsWithItsPass()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        for (var run = 0; run < 5; run++, test.Clock.Pass(6 * Hour))
        {
            var activity = await Offers(ruler);
            // A category and its offers are tied by the same number in priority. Within the page
            // the keys decide, compared as plain text, so "10" comes before "9".
            var page = activity.Children("offerCategory").Single(page => page.Value.Text("categoryName") == "Season").Value.Int("priority");
            var first = activity.Children("offers").OrderBy(offer => offer.Key, StringComparer.Ordinal).First(offer => offer.Value.Int("priority") == page);
            Assert.Equal(1, first.Value.Int("subItems", "4600"));       // who is led there finds it at once
        }
    }

    /// <summary>
    /// Two purchases of 100 gems are made. In alliance 191 they earn 200 points for the treasury
    /// and 200 for the buyer, while eap tells of the last purchase alone, hence 100. Without an
    /// alliance all three stay at zero.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(191, 200, 100)]
    public async Task AMemberWhoBuysGemsBringsHisAllianceAsMany(int band, int points, int told)
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        if (band > 0) test.Realm.Do(turn => Bands.Join(turn, 1, band));
        long Earned() => band == 0 ? 0 : test.Realm.Do(turn => Treasury.Points(turn, band, 1).Left);
        var (before, own) = (Earned(), Gifts.Points(test.Player));
        var reply = new HashObject();
        for (var n = 0; n < 2; n++) reply = await ruler.Ask("testPurchase.php", ("product", Pack), ("offer", -2));
        Assert.Equal((points, points, told), (Earned() - before, Gifts.Points(test.Player) - own, reply.Int("eap")));
        if (band > 0) Assert.Equal(points, (await ruler.Ask("allianceGetInfo.php")).Int("personalInfo", "selfpap"));
    }

    /// <summary>Who could not pay, and whose peace ends, hears of it once; a sale stands as long as it lasts.</summary>
    [Fact]
    public async Task TheStoreTellsWhatSomebodyMayWant()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        // Names the hints in one answer, in a fixed order; a sale alone gives " sale" with its
        // leading space. Asking uses up the first two hints, which is why pairs of calls below
        // expect a hint and then nothing.
        async Task<string> News()
        {
            var news = await ruler.Ask("updateSeed.php");
            return string.Join(' ', ((string[])["pop_payment", "extendBeginnerProtection"]).Where(news.Contains)) + (news.Contains("chatSalesChrome") ? " sale" : "");
        }

        // Goes on to the next multiple of six hours: five hours ahead if one has passed, a full
        // six if it stands on the border. The sale at the end is expected five hours into such a
        // span, and the whole days between don't shift that.
        test.Clock.Pass(6 * Hour - test.Realm.Now % (6 * Hour));
        test.Player.Seed.Set(test.Realm.Now, "player", "datejoinUnixTime");
        Assert.Equal("", await News());
        await ruler.Ask("tracking.php", ("type", 400), ("pos", 1));
        Assert.Equal("", await News());
        await ruler.Ask("tracking.php", ("type", 400), ("pos", 2));
        Assert.Equal(("pop_payment", ""), (await News(), await News()));
        test.Clock.Pass(4 * Day);
        Assert.Equal("", await News());         // his peace doesn't end soon
        test.Clock.Pass(Day);
        Assert.Equal(("extendBeginnerProtection", ""), (await News(), await News()));
        var peace = test.Player.Seed.Long("player", "beginnerProtectionExpireUnixTime");
        // The two purchases together move the end of his peace by three days.
        for (var n = 0; n < 2; n++) await ruler.Ask("testPurchase.php", ("product", "highmarch.gems.peace"), ("offer", -2));
        Assert.Equal(peace + 3 * Day, test.Player.Seed.Long("player", "beginnerProtectionExpireUnixTime"));
        test.Clock.Pass(5 * Hour);
        Assert.Equal(" sale", await News());
    }

    /// <summary>
    /// A day of the card lasts one hour of the clock, so its thirty days are over in thirty hours.
    /// </summary>
    [Fact]
    public async Task TheCardBringsOneGiftADay()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        var card = Some(await Offers(ruler), offer => offer.Int("offerType") == 1);
        Assert.NotEqual(0, (await ruler.Ask("getMonthlyCardReward.php")).Int("error_code"));
        // An earlier deal with 99 purchases that has ended must not stand in the way of a new
        // card. Once the new one runs, a second purchase is refused.
        test.Change(player => player.Own.Set(Tree.Of(("start", 0), ("bought", 99), ("end", 0)), "store", "deals", Wares.Key(card.Int("offerId"))));       // he has seen many through
        Assert.Equal(0, (await ruler.Ask("testPurchase.php", ("product", "highmarch.gems.tier50"), ("offer", card.Int("offerId")))).Int("error_code"));
        Assert.NotEqual(0, (await ruler.Ask("testPurchase.php", ("product", "highmarch.gems.tier50"), ("offer", card.Int("offerId")))).Int("error_code"));
        var had = test.Player.Items(3);
        Assert.Equal(1, (await ruler.Ask("updateSeed.php")).Int("monthlyCard", "day"));
        Assert.Equal(2, (await ruler.Ask("getMonthlyCardReward.php")).Int("subItems", "3"));
        Assert.NotEqual(0, (await ruler.Ask("getMonthlyCardReward.php")).Int("error_code"));
        Assert.Equal(had + 2, test.Player.Items(3));
        test.Clock.Pass(3600);
        var news = (await ruler.Ask("updateSeed.php"))["monthlyCard"]!;
        Assert.Equal((2, 0), (news.Int("day"), news.Int("isReceive")));
        // On the second day 29 days are left, today included.
        Assert.Equal(29, Some(await Offers(ruler), offer => offer.Int("offerType") == 1).Int("day"));
        // The day ends while the player looks at his gift.
        test.Clock.Pass(3600);
        // The third day has begun and the second day's gift is still unfetched. Both can be had,
        // one for each request; the request after them is refused.
        foreach (var seen in (string[])["1013", "1023"]) Assert.Equal(3, (await ruler.Ask("getMonthlyCardReward.php")).Int("subItems", seen));
        Assert.NotEqual(0, (await ruler.Ask("getMonthlyCardReward.php")).Int("error_code"));
        // Two hours have passed since the purchase, and 27 more lead to day 1 + 2 + 27 = 30.
        test.Clock.Pass(27 * Hour);
        Assert.Equal(30, (await ruler.Ask("updateSeed.php")).Int("monthlyCard", "day"));
        // Thirty hours after the purchase the last gift can still be fetched, but once only.
        // Another hour later monthlyCard is empty.
        test.Clock.Pass(Hour);
        Assert.Equal(0, (await ruler.Ask("getMonthlyCardReward.php")).Int("error_code"));
        Assert.NotEqual(0, (await ruler.Ask("getMonthlyCardReward.php")).Int("error_code"));
        test.Clock.Pass(Hour);
        Assert.False((await ruler.Ask("updateSeed.php"))["monthlyCard"]!.HasChildren);
    }

    [Fact]
    public async Task WhatLayInTheCartsComesInOneLetter()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Realm.Do(turn => CardRealm.Begin(turn, turn.Player(1)!, 900));
        // Nine of the card's days go by without a fetch, and updateSeed sends no letter meanwhile.
        // One has come after a gift is fetched and updateSeed is asked again.
        for (var hour = 0; hour < 9; hour++, test.Clock.Pass(Hour)) await ruler.Ask("updateSeed.php");
        Assert.Empty(Letters());
        Assert.Equal(0, (await ruler.Ask("getMonthlyCardReward.php")).Int("error_code"));
        await ruler.Ask("updateSeed.php");
        var gifts = Assert.Single(Letters()).Children("itemRewards").Count;
        // An item that comes on several days takes one row in the letter, hence Distinct.
        Assert.Equal(CardRealm.gifts.SelectMany(gift => gift).Select(gift => gift.Item).Distinct().Count(), gifts);

        List<HashObject> Letters() => test.Realm.Do(turn => Mail.Box(turn, 1, Mail.Inbox).Children()
            .Select(letter => letter.Value).Where(letter => letter.Text("subject") == "Your steward's carts").ToList());
    }

    [Fact]
    public void TheCardsPagePromisesWhatItsGiftsBring()
    {
        using var test = new TestRealm();
        var card = Wares.Of(test.Realm).Offer(900)!;
        // Adds up what the gifts hold of each promised item. The key stands in both tuples so that
        // a failure names the item.
        Assert.All(card.Children("subItems"), promised =>
            Assert.Equal((promised.Key, CardRealm.AllGifts.Where(gift => Text(gift.Item) == promised.Key).Sum(gift => gift.Count)), (promised.Key, promised.Value.Long())));
    }

    [Fact]
    public async Task GemsRaiseTheRankAndWinAChest()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        // This node is kept and read again after the first purchase: the realm changes it in
        // place, so it shows the new level and points without being fetched anew.
        var vip = test.Player.Seed["vip"]!;
        Assert.Equal((0, 20, 30), (vip.Int("vipLevel"), vip.Int("vipPoint"), vip.Int("nextLoginPoint")));
        var light = (await ruler.Ask("testPurchase.php", ("product", Pack), ("offer", -2)))["blueLight"]!;
        Assert.Equal((100, 0, 1, 120), (light.Int("cur"), light.Int("chest"), vip.Int("vipLevel"), vip.Int("vipPoint")));
        light = (await ruler.Ask("testPurchase.php", ("product", "highmarch.gems.tier50"), ("offer", -2)))["blueLight"]!;
        // This pack brings 665 gems: the meter goes from 100 to 765, gives a chest for 500 and
        // keeps 265. The key chest now holds the item number of what was won.
        Assert.Equal((265, 1, 1L), (light.Int("cur"), light.Int("level"), test.Player.Items(light.Int("chest"))));
        // The first sign-in of the next day adds the 30 points announced above: 120 + 665 + 30 =
        // 815. The second one on that day adds neither points nor a day.
        test.Clock.Pass(86400);
        await test.Ruler();
        await test.Ruler();
        Assert.Equal((815, 2), (test.Player.Seed.Int("vip", "vipPoint"), test.Player.Seed.Int("vip", "successionalDays")));
    }

    [Fact]
    public async Task PatentsRaiseTheRankForADay()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        foreach (var item in (int[])[21000, 21503, 21502]) test.Player.GiveItem(item, 2);
        // Item 21000 adds 100 points to the 20 he starts with.
        Assert.Equal(120, (await ruler.Ask("useVipItem.php", ("iid", 21000), ("cid", 101))).Int("updateSeed", "vip", "vipPoint"));
        await ruler.Ask("useVipItem.php", ("iid", 21503), ("cid", 101));
        var vip = (await ruler.Ask("useVipItem.php", ("iid", 21503), ("cid", 101)))["updateSeed"]!["vip"]!;
        // Using the same patent twice adds up its time, so the rank lasts two days from now.
        Assert.Equal((3, test.Realm.Now + 2 * Day), (vip.Int("vipBuff"), vip.Long("vipBuffExpireTime")));
        // While 21503 is at work, 21502 is refused, and a refused item isn't used up: he keeps
        // both.
        Assert.NotEqual(0, (await ruler.Ask("useVipItem.php", ("iid", 21502), ("cid", 101))).Int("error_code"));
        Assert.Equal((2L, 0L), (test.Player.Items(21502), test.Player.Items(21503)));
    }

    [Fact]
    public async Task ACodeIsGoodOnceForEachRuler()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        async Task<HashObject> Type(string code) => (await ruler.Ask("exchangeCode.php", ("giftCode", code)))["result"]!;
        var had = test.Player.Items(3);
        // Status 1 answers an unknown code, 0 a good one and 2 one he has used before. The tuple
        // is evaluated from left to right, so the order of the calls is part of the check.
        Assert.Equal((1, 0, 2), ((await Type("NOTHING")).Int("status"), (await Type("HARVEST-26")).Int("status"), (await Type("HARVEST-26")).Int("status")));
        Assert.Equal(had + 5, test.Player.Items(3));
    }

    [Fact]
    public async Task AnInvitationIsAGiftForOthers()
    {
        using var test = new TestRealm();
        var (host, guest) = (await test.Ruler(), await test.Ruler("device-two"));
        var code = (await host.Ask("inviteCode.php", ("op", "get_invite_code"))).Text("invite_code");
        Assert.Equal(code, (await host.Ask("inviteCode.php", ("op", "get_invite_code"))).Text("invite_code"));
        // Reads code when it is called, so assigning a new code below changes what is typed.
        async Task<int> Type(TestClient who) => (await who.Ask("exchangeCode.php", ("giftCode", code)))["result"]!.Int("status");
        // For the host his own code counts as unknown, status 1.
        Assert.Equal((1, 0, 2), (await Type(host), await Type(guest), await Type(guest)));

        // Whoever else invites him, he has come already.
        code = (await (await test.Ruler("device-three")).Ask("inviteCode.php", ("op", "get_invite_code"))).Text("invite_code");
        // A guest can be invited once, by whomever; having invited others doesn't keep the host
        // from being a guest himself.
        Assert.Equal((2, 0), (await Type(guest), await Type(host)));

        // His friend may live in another world; nobody invites himself there.
        const string Far = "ABCDEFGH";
        // Ruler 3 of world 2 owns this code. The fourth device may use it here, but the third is
        // ruler 3 in this world too and is taken for the owner.
        test.Realm.Worlds.At(2).Do(turn => Worlds.Add(turn, 3).Own.Set(Far, "invitation"));
        code = Far;
        Assert.Equal((0, 1), (await Type(await test.Ruler("device-four")), await Type(await test.Ruler("device-three"))));
    }

    [Fact]
    public async Task AnOfferIsWorthWhatItsGoodsCostInTheShop()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        // ToDictionary throws if the shop lists an item twice. Goods the shop doesn't sell count
        // as zero in the sum below.
        var prices = (await ruler.Ask("showShop.php")).Children("data", "shopOrder").ToDictionary(offer => offer.Value.Int("itemId"), offer => offer.Value.Long("origPrice"));
        var offers = (await Offers(ruler)).Children("offers").Select(offer => offer.Value).Where(offer => offer.Int("rewardChestID") == 0 && offer.Int("pricePoint") > 0).ToList();
        Assert.NotEmpty(offers);
        Assert.All(offers, offer =>
        {
            var worth = offer.Children("subItems").Sum(good => prices.GetValueOrDefault(int.Parse(good.Key, CultureInfo.InvariantCulture)) * good.Value.Long());
            Assert.Equal((offer.Text("offerName"), worth), (offer.Text("offerName"), offer.Long("offerWorth")));
            // The bonus is a factor on the price, and the tolerance leaves room for one decimal: a
            // price of 100 with goods worth 234 gives 3.34, and "3.3" is off by 4, within 5.1.
            Assert.Equal(offer.Int("pricePoint") + worth, offer.Int("pricePoint") * double.Parse(offer.Text("worthBonus"), CultureInfo.InvariantCulture), offer.Int("pricePoint") * 0.051);
        });
    }

    [Fact]
    public void APackOfGemsPromisesWhatACoinBuys()
    {
        using var test = new TestRealm();
        // The division drops the remainder: 500 gems for 499 cents promise 100 for each coin. The
        // space after the number keeps "10" from matching "100".
        foreach (var (_, pack) in Wares.Of(test.Realm).Products)
            if (pack.Text("bonus_description") is var promise && promise.EndsWith("gems for each coin", StringComparison.Ordinal))
                Assert.StartsWith($"{100 * pack.Int("currency") / pack.Int("cents")} ", promise, StringComparison.Ordinal);
    }
}
