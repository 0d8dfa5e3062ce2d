/*
 * Replaces the skills of a piece with newly drawn ones, except those the player locks. DrawSkills
 * checks the piece, the locks and the daily limit first, then takes the cost, and changes the
 * skills last. The day's count lies in the player's seed, where the client sees it, and BeginDay
 * clears it when the day's number differs from the stored one.
 */
namespace Highmarch.Realm;

// Skills are drawn anew, but for those that the ruler keeps.
internal sealed partial class ForgeRealm
{
    private const int Seal = 5107;
    private const string Draws = "gearSkillResetCount";

    /// <summary>Sets the count of draws back when a new day has begun.</summary>
    private static void BeginDay(Call call)
    {
        var today = call.Now / Day;
        if (call.Player.Own.Long("drawDay") == today) return;
        call.Player.Own.Set(today, "drawDay");
        call.Player.Seed.Set(0, Draws, "playercount");
    }

    private static HashObject DrawSkills(Call call)
    {
        // The day may have turned since the seed was last told, so the count is brought up to date
        // before it is read.
        BeginDay(call);
        var (store, player, rows) = (GearStore.Of(call.Turn, call.Player), call.Player, call.Realm.Tables.Get<GDS_TierSkill>());
        var piece = store.Need(call.Form.Int("gearId"));
        var (category, tier) = (piece.Int("t"), piece.Int("tier"));
        if (rows.GetResetItemID(category, tier) == "") throw new Refusal(Refusal.NotNow, "The skills of this piece stay as they are.");
        var places = piece.Children("s").Select(entry => entry.Value).ToArray();
        if (places.Any(place => place.Int("s") != 0)) throw new Refusal(Refusal.NotNow, "A stone sits in the piece.");
        // A lock on a place without a skill is ignored, so it neither costs seals nor counts as
        // kept.
        var kept = Enumerable
            .Range(0, places.Length)
            .Select(at => call.Form.Int(FormattableString.Invariant($"lockitem{at}"), 0) == 1 && places[at].Int("i") != GearStore.NoSkill)
            .ToArray();
        var (locked, skills) = (kept.Count(keep => keep), places.Count(place => place.Int("i") != GearStore.NoSkill));
        // This also refuses a piece without skills, where both numbers are 0.
        if (locked >= skills) throw new Refusal(Refusal.BadRequest, "There is no skill to draw.");
        var done = player.Seed.Int(Draws, "playercount");
        if (done >= player.Seed.Int(Draws, "maxcount")) throw new Refusal(Refusal.NotNow, "That was the last draw of the day.");
        // The list holds the price by number of locks: with "2|4|8", one lock costs 2 seals and
        // three cost 8. Locks cost seals on free draws too.
        var seals = locked == 0 ? 0 : Number(player.Seed.Text(Draws, "lockcount").Split('|')[locked - 1]);
        player.SpendItem(Seal, seals);
        if (done >= player.Seed.Int(Draws, "freecount"))
            player.SpendItem(rows.GetResetItemIDs(category, tier)![0], rows.GetResetItemNums(category, tier)![0]);
        player.Seed.Set(done + 1, Draws, "playercount");
        // Draw passes over skills the piece holds at that moment, the one being replaced included,
        // so places are filled one after another and each sees the results before it.
        for (var at = 0; at < places.Length; at++)
            if (!kept[at] && places[at].Int("i") != GearStore.NoSkill) places[at].Set(store.Draw(piece, at + 1), "i");
        Deeds.Done(call.Turn, player, Deed.ResetGear, category);
        return Tree.Of(
            ("resetcount", done + 1), ("lockitemcount", seals), ("geartype", category), ("gearid", piece.Int("uid")),
            ("skill", Tree.List(places.Select(place => place.Int("i")))), ("lockitem", Tree.List(kept.Select(keep => keep ? 1 : 0))));
    }
}
