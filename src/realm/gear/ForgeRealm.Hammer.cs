/*
 * Raises a piece of gear by one level when a hammer hits, and uses up hammer and material either
 * way. Strengthen finds the row for the next level, asks Rate for the chance, and lets
 * ForgeRules.Gems price whatever the bag lacks. Payment comes before the draw, so a miss costs as
 * much as a hit.
 */
using System.Globalization;

namespace Highmarch.Realm;

// Hammers raise a piece level by level, when they hit.
internal sealed partial class ForgeRealm
{
    private const int Sure = 10_000;

    private static HashObject Strengthen(Call call)
    {
        var (store, tables, player) = (GearStore.Of(call.Turn, call.Player), call.Realm.Tables, call.Player);
        var piece = store.Need(call.Form.Int("uniqId"));
        var (kind, level, hammer) = (piece.Int("gid"), piece.Int("cl"), call.Form.Int("hammerItemId"));
        // The row describes the level to be reached: a piece at 49 reads row 50, and one at 50 has
        // none.
        var row = level < HighestLevel ? tables.Get<GDS_GearLevelUp>().GetArmLevelData(kind, level + 1) : null;
        if (row == null) throw new Refusal(Refusal.NotNow, "No hammer can do more for this piece.");
        var rate = Rate(tables, row, hammer, level) ?? throw new Refusal(Refusal.BadRequest, $"{hammer} is no hammer for this piece.");
        var (tool, material) = (Need(hammer, 1), Need(row.BaseItem, row.BaseItem > 0 ? row.BaseItemCount : 0));
        var gems = ForgeRules.Gems(tool, material, _Global.FLOAT(player.Seed.At("gear", "useToolsRate")), _Global.FLOAT(player.Seed.At("gear", "useItemRate")))
            ?? throw new Refusal(Refusal.Missing, "The hammer is missing.");
        // The request names the gems that the player agreed to. A lower sum is refused; a higher
        // one still costs just the current price.
        if (call.Form.Long("gems") < gems) throw new Refusal(Constant.ErrorCode.OtherPrice, $"The price is {gems} gems now.");
        player.SpendGems(gems);
        player.SpendItem(hammer, tool.Taken);
        player.SpendItem(row.BaseItem, material.Taken);
        // The draw lies from 0 to 9999, so a rate of 2500 hits in a quarter of cases and Sure
        // can't miss. The growing count of draws gives each try its own luck.
        var hits = Chance.Below(Sure, player.Id * 1_000_000_000L + player.Own.Add(1, "draws"), hammer) < rate;
        if (hits) piece.Set(level + 1, "cl");
        GainMight(player, hits ? row.mightSucc : row.mightFail);
        Deeds.Done(call.Turn, player, Deed.ForgeGear, piece.Int("t"), piece.Int("cl"));
        return Tree.Of(
            ("costGems", gems), ("costHammerCnt", tool.Taken), ("costItemId", row.BaseItem),
            ("costItemCnt", material.Taken), ("currentLevel", piece.Int("cl")), ("gearType", piece.Int("t")));

        // An item without an offer gets the price 0; ForgeRules.Gems decides what that means for a
        // shortage.
        ForgeRules.Need Need(int item, long count) => new(player.Items(item), count, Offers.Find(tables, item, call.Now)?.Price ?? 0);
    }

    /// <summary>In 1/10000; null for what is no hammer. Those of a master never fail, up to their level.</summary>
    private static int? Rate(Tables tables, DataTable.GearLevelUp row, int hammer, int level)
    {
        // The key holds a level after its first character. These lists come first, so a hammer
        // found here gets Sure even if the row names a rate for it.
        foreach (var (key, list) in tables.Data.Children("gearlevelupitemlist"))
            if (int.Parse(key.AsSpan(1), CultureInfo.InvariantCulture) is > 0 and var top && top >= level && list.Children().Any(entry => entry.Value.Int() == hammer))
                return Sure;
        return row.item.Split('*').Contains(hammer.ToString(CultureInfo.InvariantCulture))
            ? Cells.Partner(row.item, row.rate, '*', hammer)
            : null;
    }
}
