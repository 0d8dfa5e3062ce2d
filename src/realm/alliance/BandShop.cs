/*
 * Sells goods for a member's own points in one pass: Buy checks the order against the shop's row,
 * the alliance's level, the war and the buyer's stock, then takes the price, then delivers. A row
 * with BUY_TIME 1 is used at once as a boost and skips the checks of war and stock; other goods go
 * among his items.
 */
namespace Highmarch.Realm;

/// <summary>Members buy things for the points that they have earned with their alliance.</summary>
internal sealed class BandShop : IArea
{
    private const int Basic = 1;

    public void Open(Endpoints at) => at.AddMessage<PBMsgReqAllianceShopBuy, PBMsgAllianceShopBuy>("allianceShopBuy.php", Buy);

    private static PBMsgAllianceShopBuy Buy(Call call, PBMsgReqAllianceShopBuy wanted)
    {
        var ((turn, band, _), player, tables) = (Membership.Of(call), call.Player, call.Realm.Tables);
        var row = tables.Get<GDS_AllianceShopItem>().GetItemById(wanted.itemId);
        if (row is not { ISSHOW: not 0 } || wanted.location != Basic || wanted.itemCount is < 1 or > 1000)
            throw new Refusal(Refusal.BadRequest, "The alliance does not sell that.");
        var level = Treasury.Level(turn, band, Bands.Members(turn, band).Count);
        if (level < row.REQ_ALLIANCE_LEVEL) throw new Refusal(Refusal.NotNow, "The alliance is too young for that.");
        var isUsed = row.BUY_TIME == 1;
        if (!isUsed && War.Times(turn, player.Id) is var war && call.Now >= war.Match && call.Now < war.End)
            throw new Refusal(Refusal.NotNow, "That is not sold until all alliances have fought.");
        // What he holds counts, too: with a limit of 10 and 7 in hand he may buy 3, not 4.
        if (!isUsed && player.Items(row.ITEMTYPE) + wanted.itemCount > ShopRules.Limit(tables.Get<GDS_AllianceUpgrade>().GetItemById(level), row.ITEMTYPE, row.QUANTITY_LIMITAION))
            throw new Refusal(Refusal.NotNow, "He has enough of these.");
        // 1000 pieces at 3,000,000 cost more than an int holds, so the price is widened before it
        // is multiplied.
        Gifts.Spend(player, (long)row.BASIC_SHOP_PRICE * wanted.itemCount);
        if (isUsed) BandBoosts.Prolong(turn, player, row.BUFF_ID, row.DURATION * wanted.itemCount);
        else player.GiveItem(row.ITEMTYPE, wanted.itemCount);
        return new() { itemId = row.ITEMTYPE, itemCount = isUsed ? 0 : wanted.itemCount, eap = Gifts.Points(player) };
    }
}
