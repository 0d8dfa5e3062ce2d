/*
 * Tells clients which chests there are and opens them in three ways: ordinary chests, medals, and
 * chests whose contents the player picks. Tell sorts the chests into those bound to a level and
 * those that are sold or chosen from. The three handlers find the chest, refuse what doesn't fit,
 * spend the item, and pass the goods to Give, which both books them and shapes the reply. Gear
 * goes its own way through GearStore.
 */
namespace Highmarch.Realm;

/// <summary>Chests: which there are, and what comes out of them.</summary>
internal sealed class ChestRealm : IArea
{
    /// <summary>How clients are told which chests there are: only so can there be some whose contents the player chooses.</summary>
    public const int AsTree = 1;

    public void Open(Endpoints at)
    {
        at.AddState((tables, seed) => seed["gearItems"] = ForGear(tables));
        at.AddOpen("getMysteryChestList.php", Tell);
        at.Add("itemChest.php", OpenChests);
        at.Add("medals.php", OpenMedal);
        at.Add("useCustomChest.php", OpenChosen);
    }

    /// <summary>The chests that may hold gear, and need room for it.</summary>
    internal static HashObject ForGear(Tables tables) =>
        Tree.Of([.. Chest.All(tables).Where(chest => chest.Gear > 0).Select(chest => ("i" + Text(chest.Id), (object?)1))]);

    private static HashObject Tell(Call call)
    {
        // Whole days since the clock's zero, so that prices and version change together at the
        // turn of a day.
        var (tables, today) = (call.Realm.Tables, call.Now / Day);
        var (told, ofLevels, order) = (new HashObject(), new HashObject(), new List<int>());
        foreach (var chest in Chest.All(tables))
        {
            var key = Text(chest.Id);
            // A chest with a level goes only into ldata, even if it has a price; one with neither
            // level, price nor choice is left out of both lists.
            if (chest.Level > 0) ofLevels[key] = Tree.Of(("icon", "i" + key), ("level", chest.Level));
            else if (chest.Price > 0 || chest.Chosen > 0) told[key] = Tell(tables, chest, chest.CutPrice(tables, call.Now), today);
            // Stands outside the branches above, so a priced chest with a level is in the order
            // too.
            if (chest.Price > 0) order.Add(chest.Id);
        }
        // Another day, another price; and another data file, other chests.
        return Tree.Of(("version", today * 1000 + tables.DataFile.Version), ("data", told), ("ldata", ofLevels), ("order", order));
    }

    /// <summary>
    /// The cut price holds from the first second of today to the last one before tomorrow. Only
    /// chests of choice tell their goods, in the form item_count that OpenChosen later compares as
    /// text, so both must build it alike.
    /// </summary>
    private static HashObject Tell(Tables tables, Chest chest, int cutPrice, long today) => Tree.Of(
        ("icon", "i" + Text(chest.Id)), ("starttime", 0), ("finishtime", 0),
        ("price", chest.Price), ("forSale", chest.Price > 0 ? 1 : 0), ("serverId", new[] { 0 }),
        ("discountPrice", cutPrice), ("discountStarttime", today * Day), ("discountFinishtime", (today + 1) * Day - 1),
        ("isExchange", chest.IsExchange ? 1 : 0),
        ("dropGear", Tree.Of([.. GearStore.Kinds(tables, chest.Gear).Select(kind => (Text(kind), (object?)1))])), ("selectLimit", chest.Chosen),
        ("rewardList", chest.Chosen == 0 ? "" : string.Join(';', chest.Goods.Select(good => $"{Text(good.Item)}_{Text(good.Count)}"))));

    private static HashObject OpenChests(Call call)
    {
        // Without boxnum one chest is opened.
        var (player, id, count) = (call.Player, call.Form.Int("iid"), call.Form.Has("boxnum") ? (int)call.Form.Count("boxnum", Limits.MostAtOnce) : 1);
        // The pattern demands Chosen to be 0: a chest of choice opened here would skip the checks
        // of OpenChosen.
        if (Chest.Find(call.Realm.Tables, id) is not { Chosen: 0 } chest)
            throw new Refusal(Refusal.BadRequest, $"Item {Text(id)} is no chest that is opened so.");
        if (player.Level() < chest.Level) throw new Refusal(Refusal.NotNow, $"This chest is for rulers of level {Text(chest.Level)}.");
        player.SpendItem(id, count);
        // First the gear: a full store leaves the chest closed.
        var gear = chest.Gear == 0
            ? new HashObject()
            : Tree.Of([.. GearStore.Of(call.Turn, player).Find(chest.Gear, count).Select(piece => ("g" + piece.Text("uid"), (object?)piece))]);
        return Tree.Of(("items", Give(player, chest.Open(player, count))), ("gearDrop", gear));
    }

    private static HashObject OpenMedal(Call call)
    {
        var id = call.Form.Int("iid");
        // Both must hold, being a medal and being known as a chest, because its contents come from
        // the chest's row.
        if (!ItemActions.IsMedal(id) || Chest.Find(call.Realm.Tables, id) is not { } medal)
            throw new Refusal(Refusal.BadRequest, $"Item {Text(id)} is no medal.");
        call.Player.SpendItem(id);
        return Tree.Of(("medals", Give(call.Player, medal.Open(call.Player, 1))));
    }

    /// <summary>The player tells what he has chosen: "1001_2;3_1;".</summary>
    private static HashObject OpenChosen(Call call)
    {
        var (id, count) = (call.Form.Int("cid"), call.Form.Count("batchCount", Limits.MostAtOnce));
        if (Chest.Find(call.Realm.Tables, id) is not { Chosen: > 0 } chest)
            throw new Refusal(Refusal.BadRequest, $"Nothing is chosen from item {Text(id)}.");
        var chosen = call.Form.Line("selectItemList", 500).Split(';', StringSplitOptions.RemoveEmptyEntries);
        // Goes through the chest's own list, so counts come from there and invented goods drop
        // out.
        var goods = chest.Goods.Where(good => chosen.Contains($"{Text(good.Item)}_{Text(good.Count)}")).ToList();
        // Both numbers are needed. With 2 to choose, "1001_2;1001_2" has two entries but only one
        // good, and "1001_2;3_1;9_9" finds two goods among three entries if 9_9 is not on the
        // list; both are refused.
        if (chosen.Length != chest.Chosen || goods.Count != chest.Chosen)
            throw new Refusal(Refusal.BadRequest, $"This chest holds {Text(chest.Chosen)} different goods of its own list.");
        // Every choice is checked in its full amount before the item is spent: a good of 2 from 10
        // chests counts as 20. The cast to long comes first, so the product is not cut to an int.
        foreach (var good in goods) HeroGrowth.CheckChoice(call, good.Item, (long)good.Count * count);
        call.Player.SpendItem(id, count);
        return Tree.Of(("items", Give(call.Player, goods.ToDictionary(good => good.Item, good => (long)good.Count * count))));
    }

    /// <summary>
    /// The reply tells the amounts given now, not what the player then owns.
    /// </summary>
    private static HashObject Give(Player player, Dictionary<int, long> goods)
    {
        player.GiveItems(goods);
        return Tree.Of([.. goods.Select(good => ("i" + Text(good.Key), (object?)good.Value))]);
    }
}
