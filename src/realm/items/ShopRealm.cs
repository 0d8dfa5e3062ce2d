/*
 * Sells items for gems and buys items for gold. Show lists the offers at their usual prices and,
 * beside them, the cut prices of the day with their start and end. Buy looks the offer up again at
 * the time of the call, so the price paid does not come from the client. Buy and Sell refuse what
 * can't be traded before they take anything.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What gems buy, and what the merchants pay for things.</summary>
internal sealed class ShopRealm : IArea
{
    /// <summary>
    /// The seed tells clients this price and Sell pays by it, so both reckon alike.
    /// </summary>
    private const int GoldForOne = 20;

    public void Open(Endpoints at)
    {
        at.Add("showShop.php", Show);
        at.Add("buyItemBatch.php", Buy);
        at.AddMessage<PBMsgReqSellItem, PBMsgSellItem>("sellItem.php", Sell);
        at.AddSeed((_, seed) => seed["sellItemPrice"] = new(GoldForOne));
        at.AddNews("shopUpgraded", call => Offers.Today(call.Now).Start);      // prices are others each day
    }

    private static HashObject Show(Call call)
    {
        var (tables, (start, end)) = (call.Realm.Tables, Offers.Today(call.Now));
        return Tree.Of(("data", Tree.Of(
            ("shopOrder", Offers.All(tables).Select(offer => Tree.Of(("itemId", offer.Id), ("origPrice", offer.Price))).ToList()),
            ("featureInfo", Tree.Of([.. Offers.Cut(tables, call.Now).Select(cut => (
                "i" + cut.Offer.Id.ToString(CultureInfo.InvariantCulture),
                (object?)Tree.Of(("price", cut.Price), ("startTime", start), ("endTime", end), ("isShow", 1))))])),
            ("gearItems", ChestRealm.ForGear(tables)), ("focusTab", 0), ("inventory", call.Player.Seed["items"]))));
    }

    private static HashObject Buy(Call call)
    {
        if (call.Form.Int("type", 0) is 2 or 3) return MistTrade.ForPaidGems(call);
        var (id, count) = (call.Form.Int("iid"), call.Form.Count("buyitemamount", Limits.MostAtOnce));
        if (Offers.Find(call.Realm.Tables, id, call.Now) is not { } offer) throw new Refusal(Refusal.NotNow, $"Item {id} is not sold.");
        // Asked before SpendGems, so that a refused purchase costs nothing.
        if (FaceRealm.HasFrame(call.Player, id) || FaceRealm.HasHeart(call.Player, id) || CitiesRealm.HasDeed(call, id) || Emblems.IsKnown(call, id)
            || ExpeditionRealm.HasOath(call, id) || Thieves.HasStrongbox(call.Player, id))
            throw new Refusal(Constant.ErrorCode.OneIsEnough, $"A second item {id} would be of no use.");
        call.Player.SpendGems((long)offer.Price * count);
        // Bags of several sizes are only a way to buy the one item in them.
        var inBag = offer.Item.Long("inBag");
        // The player gets the contents, not the bag: 3 bags of 10 cost three times the bag's
        // price, give 30 spears, and the reply tells 30.
        var (given, amount) = inBag > 0 ? (Constant.ItemId.Spear, inBag * count) : (id, count);
        call.Player.GiveItem(given, amount);
        return Tree.Of(("amount", amount));
    }

    private static PBMsgSellItem Sell(Call call, PBMsgReqSellItem order)
    {
        var (city, count) = (call.Player.City(order.cityId), (int)Given.Count(order.itemNum, Limits.MostAtOnce, "the number of things"));
        if (call.Realm.Tables.Get<GDS_UnSellItem>().Names(order.itemId)) throw new Refusal(Refusal.BadRequest, $"Nobody buys item {order.itemId}.");
        call.Player.SpendItem(order.itemId, count);
        // The price is the same for each thing that may be sold: 5 of them bring 100 gold to the
        // city of the order.
        var gold = GoldForOne * count;
        city.Give(City.Gold, gold);
        return new() { itemId = order.itemId, itemNum = count, totalGold = gold, cityId = city.Id };
    }
}
