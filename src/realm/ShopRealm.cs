/*
 * Sells items for gems. Offers lists what is on sale and Buy looks up its item in the same OnSale,
 * so nothing can be bought that the list leaves out. The price comes from the tables and not from
 * the client's form.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>What gems buy.</summary>
internal sealed class ShopRealm : IArea
{
    private const int MostAtOnce = 9999, Bags = 4201;

    public void Open(Endpoints at)
    {
        at.Add("showShop.php", Offers);
        at.Add("buyItemBatch.php", Buy);
        at.Add("payments.php", _ => Tree.Of(("packageData", Tree.Of(("packages", new HashObject()))), ("blocked", false)));
    }

    /// <summary>
    /// A key is one character followed by the id, so i123 gives 123; a key of another shape makes
    /// the parsing fail.
    /// </summary>
    private static IEnumerable<(int Id, HashObject Item)> OnSale(Call call) =>
        call.Realm.Tables.Data.Children("itemlist")
            .Where(item => item.Value.Int("price") > 0)
            .Select(item => (int.Parse(item.Key.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture), item.Value));

    private static HashObject Offers(Call call) => Tree.Of(("data", Tree.Of(
        ("shopOrder", OnSale(call).Select(offer => Tree.Of(("itemId", offer.Id), ("origPrice", offer.Item.Int("price")))).ToList()),
        ("featureInfo", new HashObject()), ("gearItems", new HashObject()), ("focusTab", 0),
        ("inventory", ItemNews.Told(call.Player)))));

    private static HashObject Buy(Call call)
    {
        var (id, count) = (call.Form.Int("iid"), call.Form.Count("buyitemamount", MostAtOnce));
        if (OnSale(call).FirstOrDefault(offer => offer.Id == id).Item is not { } offer) throw new Refusal(Refusal.NotNow, $"Item {id} is not sold.");
        call.Player.TakeGems(offer.Long("price") * count);
        // Bags of several sizes are only a way to buy the one item in them.
        var inBag = offer.Long("inBag");
        // A bag that holds 10, bought 3 times, gives 30 of item 4201; without inBag the player
        // gets 3 of the item itself.
        var (given, amount) = inBag > 0 ? (Bags, inBag * count) : (id, count);
        call.Player.GiveItem(given, amount);
        return Tree.Of(("amount", amount));
    }
}
