/*
 * Lifts a piece to its next tier for the items that the tier table asks. RaiseTier takes the costs
 * and notes them in the reply, numbered from 1, then sets the tier and lets the store draw skills
 * for places that it opens.
 */
namespace Highmarch.Realm;

// Higher tiers: they make a piece stronger, and some bring a skill.
internal sealed partial class ForgeRealm
{
    private static HashObject RaiseTier(Call call)
    {
        var (store, tables) = (GearStore.Of(call.Turn, call.Player), call.Realm.Tables);
        var piece = store.Need(call.Form.Int("gearId"));
        var (kind, category, star, tier) = (piece.Int("gid"), piece.Int("t"), piece.Int("ls"), piece.Int("tier"));
        var (rows, gear) = (tables.Get<GDS_TierSkill>(), tables.Get<GDS_Gear>());
        if (tier >= HighestTier || rows.GetUpgradeItemID(category, tier) == "") throw new Refusal(Refusal.NotNow, "There is no higher tier.");
        var costs = rows.GetUpgradeItemIDs(category, tier)!.Zip(rows.GetUpgradeItemNums(category, tier)!).ToArray();
        var reply = Tree.Of(("gearid", piece.Int("uid")), ("currentLevel", tier + 1));
        for (var at = 0; at < costs.Length; at++)
        {
            var (item, count) = costs[at];
            call.Player.SpendItem(item, count);
            reply.Set(item, FormattableString.Invariant($"requireitem{at + 1}"));
            reply.Set(count, FormattableString.Invariant($"requirecount{at + 1}"));
        }
        // The tier must be set before Awaken, which reads it from the piece to learn how many
        // places are open.
        piece.Set(tier + 1, "tier");
        store.Awaken(piece);
        store.Reckon(piece);
        // Might is kept as a sum, so just the difference between the two tiers is added.
        GainMight(call.Player, gear.GetMight(kind, star, tier + 1) - gear.GetMight(kind, star, tier));
        // Copied after Awaken, so that the reply holds the new skills.
        reply["s"] = piece["s"];
        return reply;
    }
}
