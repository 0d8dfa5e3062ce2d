/*
 * Serves the store's list of offers, completes purchases without charging, and hands out free
 * offers. Listing, buying and taking a free offer all go through Wares.Running for the same player
 * and moment, so an offer can be had only while it would also be listed. In a purchase, Chosen
 * checks the offer, Give notes it and hands over its goods, and then Buy adds the product's gems
 * and rank points. What was bought, and that the ruler has paid, is kept in his own things under
 * "store", where Wares reads it on the next listing.
 */
namespace Highmarch.Realm;

/// <summary>The store. No money is taken: whoever says yes to the client's question gets what he has chosen.</summary>
internal sealed class StoreRealm : IArea
{
    private const int HasNotPaid = 1, HasPaid = 2;

    public void Open(Endpoints at)
    {
        at.Add("payments.php", call => Tree.Of(("packageData", Tree.Of(("packages", Wares.Of(call.Realm).Products))), ("blocked", false), ("opentapjoy", 0)));
        at.Add("testPurchase.php", Buy);
        at.Add("newRecallEventOffer.php", TakeFreeOffer);
        at.AddSeed((call, seed) => seed["activity"] = Told(call));
        at.AddNews("activity", Told);
    }

    private static HashObject Told(Call call)
    {
        var (wares, player) = (Wares.Of(call.Realm), call.Player);
        var (offers, pages) = (new HashObject(), new HashObject());
        var names = new Dictionary<int, string>();
        foreach (var (_, page) in wares.Pages(player))
        {
            // Running draws its deals from these same pages, so the lookup by priority below finds
            // a name for each deal.
            names[page.Int("priority")] = page.Text("categoryName");
            pages["c" + page.Text("priority")] = page;
        }
        var deals = wares.Running(player, call.Now).ToArray();
        // Another one opens by itself each day, of those that can be bought.
        var inviting = Wares.HasSettled(player, call.Now) ? deals.Where(deal => deal is { IsCard: false, Left: > 0 } && !deal.IsFree).ToArray() : [];
        // The day number picks the offer: with 4 candidates, day 20001 gives 20001 % 4 = 1, the
        // second. The test for an empty list avoids a remainder by zero.
        var invites = inviting.Length == 0 ? 0 : inviting[call.Now / Day % inviting.Length].Id;
        foreach (var deal in deals)
        {
            // The offer belongs to the realm's shared wares, and Running still needs its "always"
            // mark, so only a copy is changed.
            var offer = Tree.Copy(deal.Offer);
            offer.Remove("always");
            Worths.Tell(call.Realm.Tables, offer);
            offer.Complete(Tree.Of(("startTime", deal.Start), ("endTime", deal.End), ("hasBought", deal.Bought), ("offerCategory", names[deal.Offer.Int("priority")])));
            if (deal.Id == invites) offer["isPopUp"] = new(1);       // a new value: the copy shares the old one with the store
            // Today counts as a day left: on the card's fifth day this is 30 + 1 - 5 = 26.
            if (deal.IsCard) offer.Set(CardRealm.DaysLeft(call.Turn, player, deal.Id), "day");
            offers[Wares.Key(deal.Id)] = offer;
        }
        return Tree.Of(
            ("payingStatus", Wares.HasPaid(player) ? HasPaid : HasNotPaid),
            ("nonBeginnerAutoPopup", Wares.HasSettled(player, call.Now) ? 1 : 0), ("offers", offers),
            ("offerCategory", pages));
    }

    private static HashObject Buy(Call call)
    {
        var (wares, player) = (Wares.Of(call.Realm), call.Player);
        var (id, offerId) = (call.Form.Line("product", 80), call.Form.Int("offer", Wares.NoOffer));
        var product = wares.Product(id) ?? throw new Refusal(Refusal.BadRequest, $"The store does not sell {id}.");
        var gems = product.Int("currency");
        var reply = Tree.Of(("product", id), ("offer", offerId));
        // This must come before "paid" is set below: Running hides the beginner's offer from
        // whoever has paid, so Chosen would no longer find it.
        if (offerId != Wares.NoOffer) reply["rewards"] = Tree.Of(("r0", Give(call, Chosen(call, offerId, gems))));

        player.GiveGems(gems);
        player.Own.Set(1, "store", "paid");
        Ranks.Give(call.Turn, player, gems);
        Gifts.Bought(call, gems, reply);
        if (product.Int("peace") is > 0 and var days) StoreNews.TakePeace(call, days);
        if (gems > 0) reply["blueLight"] = BlueLight.Count(player, gems);
        reply["gems"] = new(player.Gems());
        reply["shadowgems"] = new(player.Seed.Long("player", "shadowGems"));
        return reply;
    }

    private static Wares.Deal Chosen(Call call, int offerId, int gems)
    {
        // Deal is a struct, so a miss yields a default one whose Offer is null.
        var deal = Wares.Of(call.Realm).Running(call.Player, call.Now).FirstOrDefault(deal => deal.Id == offerId);
        if (deal.Offer == null || deal.Left < 1) throw new Refusal(Refusal.Over, "This offer has ended.");
        var price = deal.Offer.Int("pricePoint");
        // A price of 500 is met by a product of 1200 gems, unless its type is Equal. Free offers
        // are ruled out first, since their price of -1 would let any product through.
        var fits = !deal.IsFree && (deal.Offer.Int("pricePointType") == Constant.PaymentOffer.PricePointType.Equal ? gems == price : gems >= price);
        if (!fits) throw new Refusal(Refusal.BadRequest, "This offer has another price.");
        // Purchases of cards are not counted, so Left cannot stop a second one. Beginning it would
        // overwrite the running card and lose its remaining days.
        if (deal.IsCard && CardRealm.Runs(call.Turn, call.Player)) throw new Refusal(Refusal.NotNow, "A card is running.");
        return deal;
    }

    private static HashObject Give(Call call, Wares.Deal deal)
    {
        var (player, offer) = (call.Player, deal.Offer);
        Wares.Note(player, deal, deal.Bought + 1);
        // With a chest, the ruler gets that one item; at 0 the offer's subItems go to him
        // directly.
        var chest = offer.Int("rewardChestID");
        if (deal.IsCard) CardRealm.Begin(call.Turn, player, deal.Id);
        else if (chest != 0) player.GiveItem(chest, 1);
        else GiveAll(player, offer["subItems"]);
        return Tree.Of(("offerType", offer.Int("offerType")), ("itemId", chest), ("count", 1), ("offerId", deal.Id), ("offerName", offer.Text("offerName")));
    }

    /// <summary>Item ids with their counts.</summary>
    internal static void GiveAll(Player player, HashObject? items)
    {
        foreach (var (item, count) in items.Children()) player.GiveItem(_Global.INT32(item), count.Long());
    }

    private static HashObject TakeFreeOffer(Call call)
    {
        var (player, id) = (call.Player, call.Form.Int("offerId"));
        var deal = Wares.Of(call.Realm).Running(player, call.Now).FirstOrDefault(deal => deal.Id == id);
        // The mark is one for the ruler, not one for each offer: once it is set, every free offer
        // is refused.
        if (deal.Offer == null || !deal.IsFree || player.Seed.Int(ReturnRealm.GiftTaken) != 0) throw new Refusal(Refusal.NotNow, "This gift was taken already.");
        player.Seed.Set(1, ReturnRealm.GiftTaken);
        GiveAll(player, deal.Offer["subItems"]);
        return Tree.Of(("result", Tree.Of(("status", true))));
    }
}
