/*
 * Sells goods to a ruler on a mist expedition: merchants at points of the road take coins or paid
 * gems, and a shop takes paid gems. Open binds the merchant and shop requests; ForPaidGems is
 * handed its request by other code. The goods on offer aren't stored: Draw works them out again
 * from the luck and the point, or from the round, so offering and buying must draw with the same
 * arguments. What is stored is how many were bought, in mist.Now for merchants and in mist.Trade
 * for the shop.
 */
using static Highmarch.Realm.ExpeditionRealm;

namespace Highmarch.Realm;

/// <summary>The merchants of the mist, and the shop before it.</summary>
internal sealed class MistTrade : IArea
{
    /// <summary>
    /// Values of TYPE in the merchant table. Draw compares them with its rows, so they must agree
    /// with the data.
    /// </summary>
    private const int ForGems = 1, InShop = 2, ForCoins = 3;
    /// <summary>
    /// How many goods a draw takes at most; fewer come when fewer rows fit. The coin offer adds one
    /// good of the leader's to its five.
    /// </summary>
    private const int Finds = 5, Items = 4, Goods = 6;

    public void Open(Endpoints at)
    {
        at.Add("merChant.php", call => call.Form.Int("type") switch
        {
            1 => Reply(Offer(Of(call), call.Form.Int("pointId"))),
            2 => Reply(Buy(Of(call), call.Form.Int("pointId"), call.Form.Int("buffId"))),
            4 => Done(() => Of(call).Pass(Of(call).At(call.Form.Int("pointId"), MistExpeditionKind.Merchant))),
            var other => throw new Refusal(Refusal.BadRequest, $"The merchant does not understand {other}."),
        });
        at.Add("showExpeditionShop.php", call => Tree.Of(("data", Shop(Of(call)))));
    }

    public static int Price(Tables tables, int item) => tables.Data.At("itemlist", "i" + Text(item)).Int("price");

    /// <summary>
    /// DISCOUNT is the percentage that is still to be paid, and the result is at least 1: 250 at 70
    /// costs 175, while 3 at 10 rounds to 0 and costs 1.
    /// </summary>
    private static int Paid(DataTable.ExpeditionMerChant good) => Math.Max(1, (int)Math.Round(good.PRICE * Cells.Int(good.DISCOUNT) / 100.0));

    /// <summary>Draws so many goods of a kind, by their weight. The same luck always gives the same goods.</summary>
    private static IEnumerable<DataTable.ExpeditionMerChant> Draw(Expedition mist, int type, int count, long luck, Func<DataTable.ExpeditionMerChant, bool>? fits = null) =>
        mist.Tables.Get<GDS_ExpeditionMerChant>().GetItems().Cast<DataTable.ExpeditionMerChant>()
            .Where(good => good.TYPE == type && good.WEIGHT > 0 && fits?.Invoke(good) != false)
            .OrderByDescending(good => Math.Pow(Chance.Share(luck, good.ID), 1.0 / good.WEIGHT))
            .Take(count);

    /// <summary>
    /// Five goods that belong to no leader, then one of this leader's own that he has not found
    /// yet. The part with Bought keeps that good eligible once it was bought here, so that it isn't
    /// replaced by another when it counts as found.
    /// </summary>
    private static List<DataTable.ExpeditionMerChant> ForCoin(Expedition mist, int point) =>
    [
        .. Draw(mist, ForCoins, Finds, mist.Luck + point, good => good.LEADERID == 0),
        .. Draw(mist, ForCoins, 1, mist.Luck + point, good =>
            good.LEADERID == mist.Leader && mist.Finds.GetValueOrDefault(good.ITEMID) == 0
            || Bought(mist, point, good.ITEMID) > 0 && good.LEADERID == mist.Leader)
    ];

    /// <summary>
    /// Coin and gem purchases at a point share this count, since Buy and ForPaidGems write to the
    /// same path.
    /// </summary>
    private static int Bought(Expedition mist, int point, int item) => mist.Now.Int("bought", Text(point), Text(item));

    private static HashObject Offer(Expedition mist, int point)
    {
        mist.At(point, MistExpeditionKind.Merchant);
        return Tree.Of(
            ("coin", ForCoin(mist, point).Select(good => Told(mist, point, good)).ToList()),
            ("gems", Draw(mist, ForGems, Items, mist.Luck + point).Select(good =>
            {
                var told = Told(mist, point, good);
                // Under this name goes the reduced price itself, not a percentage.
                told["discount"] = new(Paid(good));
                return told;
            }).ToList()));
    }

    private static HashObject Told(Expedition mist, int point, DataTable.ExpeditionMerChant good) =>
        Tree.Of(("buff", good.ITEMID), ("price", good.PRICE), ("limit", good.LIMIT), ("purchased", Bought(mist, point, good.ITEMID)));

    private static HashObject Buy(Expedition mist, int point, int find)
    {
        mist.At(point, MistExpeditionKind.Merchant);
        // The offer is drawn again, so an id that isn't part of it is refused. Coins pay the full
        // PRICE; DISCOUNT plays no part here.
        var good = ForCoin(mist, point).Find(good => good.ITEMID == find) ?? throw new Refusal(Refusal.NotNow, "The merchant does not have that.");
        Count(mist.Now, good.LIMIT, 1, "bought", Text(point), Text(find));
        mist.Pay(good.PRICE);
        mist.Take(find);
        return Tree.Of(
            ("status", true),
            ("data", Tree.Of(("playerBuffs", Expedition.Json(mist.Now["finds"])), ("buffInfo", Told(mist, point, good)), ("currentExpeditionResidueCoin", mist.CoinsLeft))));
    }

    internal static void Count(HashObject of, int limit, long count, params ReadOnlySpan<string> path)
    {
        // Add gives the new total, so reaching the limit is allowed: with a limit of 3 and 2
        // bought, one more passes and two more are refused.
        if (of.Add(count, path) > limit) throw new Refusal(Refusal.NotNow, "There are no more of them.");
    }

    /// <summary>
    /// The round takes the place of luck and point, so the goods stay the same until the round
    /// changes.
    /// </summary>
    private static IEnumerable<DataTable.ExpeditionMerChant> Today(Expedition mist) => Draw(mist, InShop, Goods, mist.Round);

    private static List<HashObject> Shop(Expedition mist) => [.. Today(mist).Select(good => Tree.Of(
        ("itemId", good.ITEMID), ("origPrice", good.PRICE), ("curPrice", Paid(good)), ("rewardLimit", good.LIMIT),
        ("alreadyCount", mist.Trade.Int("shop", Text(good.ITEMID))), ("endTime", mist.RoundEnd)))];

    /// <summary>For paid gems: from a merchant on the road, a horn before it, or from the shop.</summary>
    public static HashObject ForPaidGems(Call call)
    {
        var (mist, item, count) = (Of(call), call.Form.Int("iid"), call.Form.Count("buyitemamount", Limits.MostAtOnce));
        long price;
        if (call.Form.Int("type") == 3)
        {
            var good = Today(mist).FirstOrDefault(good => good.ITEMID == item) ?? throw new Refusal(Refusal.Over, "The shop does not have that.");
            Count(mist.Trade, good.LIMIT, count, "shop", Text(item));
            price = Paid(good);
        }
        else if (call.Form.Int("pointId") is var point && point == 0)
            price = item == MistRules.Horn ? Price(mist.Tables, item) : throw new Refusal(Refusal.NotNow, "Only horns are sold there.");
        else
        {
            mist.At(point, MistExpeditionKind.Merchant);
            var good = Draw(mist, ForGems, Items, mist.Luck + point).FirstOrDefault(good => good.ITEMID == item)
                ?? throw new Refusal(Refusal.NotNow, "The merchant does not have that.");
            Count(mist.Now, good.LIMIT, count, "bought", Text(point), Text(item));
            price = Paid(good);
        }
        // Paid gives at least 1, so this catches a horn whose price in the item list is 0 or less.
        if (price <= 0) throw new Refusal(Refusal.NotNow, "Nobody knows its price.");
        call.Player.SpendPaidGems(price * count);
        // Bags of spears are opened at once: 2 bags with an inBag of 10 give 20 spears. When inBag
        // isn't positive, the item itself is given.
        var inBag = item is >= Constant.ItemId.FirstSpearBag and <= Constant.ItemId.LastSpearBag
            ? mist.Tables.Data.At("itemlist", "i" + Text(item)).Long("inBag")
            : 0;
        var (given, amount) = inBag > 0 ? (Constant.ItemId.Spear, inBag * count) : (item, count);
        call.Player.GiveItem(given, amount);
        return Tree.Of(
            ("amount", amount),
            ("gemsData", Tree.Of(("gems", call.Player.Gems()), ("shadowgems", call.Player.Seed.Long("player", "shadowGems")))),
            ("isWorldGem", false));
    }
}
