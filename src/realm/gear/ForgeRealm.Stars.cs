/*
 * Gives a piece its next advance star in exchange for other pieces and items. Advance reads the
 * row of the star to be reached, checks that the offered pieces are of a listed kind and worth
 * enough together, and then takes items and pieces. Spent and Consume are shared with Feed, so
 * worn pieces are refused and stones return to the bag.
 */
using System.Globalization;

namespace Highmarch.Realm;

// Advance stars: a piece takes others like it, and items.
internal sealed partial class ForgeRealm
{
    private static HashObject? Advance(Call call)
    {
        var (store, table) = (GearStore.Of(call.Turn, call.Player), call.Realm.Tables.Get<GDS_GearAdvance>());
        var piece = store.Need(call.Form.Int("tgid"));
        var row = table.GetItemById(piece.Int("gid"), piece.Int("star") + 1) ?? throw new Refusal(Refusal.NotNow, "This piece has all its stars.");
        var given = Spent(store, piece, call.Form.List("sourceGears", MostFed));
        var kinds = (table.GetNeedgear(row) ?? []).Concat(table.GetGeneralgear(row) ?? []).Select(Number).ToHashSet();
        if (given.Exists(one => !kinds.Contains(one.Int("gid")))) throw new Refusal(Refusal.BadRequest, "That piece does not count for this star.");
        // Worth is summed, not the number of pieces: with a NUM of 3, one piece worth 2 and one
        // worth 1 are enough.
        if (given.Sum(one => Worth(table, one)) < row.NUM) throw new Refusal(Refusal.Missing, "These pieces are not enough.");
        foreach (var entry in table.GetItem(row) ?? [])
            if (entry.Split('_') is [var item, var count]) call.Player.SpendItem(Number(item), Number(count));
        Consume(call.Player, store, given);
        piece.Set(piece.Int("star") + 1, "star");
        return null;
    }

    /// <summary>A piece with stars of its own counts for more.</summary>
    private static int Worth(GDS_GearAdvance table, HashObject piece) =>
        table.GetItemById(piece.Int("gid"), piece.Int("star")) is { } row ? Math.Max(1, Number(row.SACRIFICENUM)) : 1;

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
