/*
 * Turns items from the player's bag into resources, gems or troops. Each handler asks ItemWorth
 * what one item brings and refuses an item that has no such worth. Only then are the items spent,
 * and what they bring is credited last, so an item of the wrong kind leaves the bag as it was. The
 * purse calls share Empty, and the troop calls share Join.
 */
namespace Highmarch.Realm;

/// <summary>Items that bring something at once: resources, gems, troops.</summary>
internal sealed class ItemRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.Add("resourceCrate.php", OpenCrates);
        at.Add("depositGems.php", OpenPurses);
        at.Add("depositShadowGems.php", OpenFoundPurses);
        at.Add("addTroops.php", call => Join(call, 1));
        at.Add("addTroopsBatchItem.php", call => Join(call, call.Form.Count("itemcount", Limits.MostAtOnce)));
    }

    /// <summary>Opens crates of resources, which may fill a store beyond its room.</summary>
    private static HashObject OpenCrates(Call call)
    {
        var (item, count, city) = (call.Form.Int("iid"), call.Form.Count("cnt", Limits.MostAtOnce), call.Player.City(call.Form));
        if (ItemWorth.Crate(item) is not { } crate) throw Wrong(item);
        BoostRealm.Check(call, item, city);
        call.Player.SpendItem(item, count);
        // Widened before it is multiplied: 5,000 crates of 500,000 would not fit an int.
        var amount = (long)crate.Amount * count;
        city.Give(crate.Resource, amount);
        return Tree.Of(("rtype", crate.Resource), ("amt", amount));
    }

    private static HashObject OpenPurses(Call call)
    {
        var gems = Empty(call, "iid", ItemWorth.Gems);
        call.Player.GiveGems(gems);
        return Tree.Of(("gems", gems));
    }

    private static HashObject OpenFoundPurses(Call call)
    {
        var gems = Empty(call, "itemId", ItemWorth.FreeGems);
        call.Player.GiveFreeGems(gems);
        return Tree.Of(("addedShadowGems", gems));
    }

    /// <summary>Takes so many purses from the bag, and tells the gems that were in them.</summary>
    private static long Empty(Call call, string field, Func<int, int?> worth)
    {
        var (item, count) = (call.Form.Int(field), call.Form.Count("count", Limits.MostAtOnce));
        if (worth(item) is not { } each) throw Wrong(item);
        call.Player.SpendItem(item, count);
        return (long)each * count;
    }

    private static HashObject Join(Call call, long count)
    {
        var (item, city) = (call.Form.Int("iid"), call.Player.City(call.Form));
        var tables = call.Realm.Tables;
        // The troop must also stand in the game's tables, or the items would be spent on troops
        // that nothing there describes.
        if (ItemWorth.Joining(item) is not { } troops || tables.Get<GDS_Troop>().GetItemById(troops.Troop) == null) throw Wrong(item);
        call.Player.SpendItem(item, count);
        var army = new Army(tables, city);
        army.Add(troops.Troop, troops.Count * count);
        // The amount is read back from the army after the adding, not repeated from the items.
        return Tree.Of(("troopType", troops.Troop), ("amount", army[troops.Troop]));
    }

    private static Refusal Wrong(int item) => new(Refusal.BadRequest, $"Item {item} is not used so.");
}
