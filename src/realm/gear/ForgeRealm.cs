/*
 * Binds the forge's requests and holds what its actions share. Each action finds the piece in the
 * player's GearStore, checks the request against the tables, takes the cost and then changes the
 * piece. Feed, which turns other pieces into experience, stands here; Spent checks the pieces to
 * be used up and Consume removes them, for Feed and Advance alike. Might gained is added to the
 * player's total through GainMight.
 */
namespace Highmarch.Realm;

/// <summary>The forge makes a piece of gear better. The client books by itself what that costs.</summary>
internal sealed partial class ForgeRealm : IArea
{
    public const int HighestLevel = 50, HighestTier = 5;
    private const int MostFed = 100;

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) =>
        {
            foreach (var page in (string[])["gearUnlockStarControl", "gearGachaControl", "gearLevelUpControl", "gearMountControl"])
                seed.Set(1, "serverSetting", page);
            seed.Set(Seal, "serverSetting", "gearTierSkillLockItem");
        });
        at.Add("knightGearUnlockSkill.php", Feed);
        at.Add("gearUpgradationStar.php", Advance);
        at.Add("gearTierLevelUp.php", RaiseTier);
        at.Add("gearStrengthen.php", Strengthen);
        at.Add("knightGearMount.php", Mount);
        // Runs when the seed is told, so that the client sees the count of draws for the current
        // day.
        at.AddSeed((call, _) => BeginDay(call));
        at.Add("gearTierResetSkill.php", DrawSkills);
    }

    private static void GainMight(Player player, long gain) => player.Seed.Add(gain, "player", "might");

    /// <summary>A piece learns from others, up to its last skill. Each skill that wakes is a star.</summary>
    private static HashObject Feed(Call call)
    {
        var (store, table) = (GearStore.Of(call.Turn, call.Player), call.Realm.Tables.Get<GDS_Gear>());
        var piece = store.Need(call.Form.Int("uniqId"));
        var food = Spent(store, piece, call.Form.List("uniqIdList", MostFed));
        if (food.Exists(one => one.Int("il") != 0)) throw new Refusal(Refusal.NotNow, "That piece is locked.");
        // Counts the skills from the first place up to the first empty one; the experience for
        // that many stars is the most this piece can learn.
        var (kind, skills) = (piece.Int("gid"), piece.Children("s").TakeWhile(skill => skill.Value.Int("i") != GearStore.NoSkill).Count());
        var (learned, most) = (piece.Int("ce"), table.GetExperence(kind, skills));
        if (learned >= most) throw new Refusal(Refusal.NotNow, "This piece has nothing left to learn.");
        // Experience beyond the limit is lost: at 900 of 1000, food worth 300 brings the piece to
        // 1000.
        learned = (int)Math.Min(most, learned + food.Sum(one => one.Long("te")));
        var levels = Enumerable.Range(0, skills + 1).Select(star => table.GetExperence(kind, star)).ToList();
        // Starts from the threshold of the present star, held within the list, and handles each
        // newly reached star in turn, so that a jump over two stars brings the might of both.
        foreach (var star in ForgeRules.Waking(levels, levels[Math.Min(piece.Int("ls"), skills)], learned, _ => true))
        {
            piece.Set(star, "ls");
            GainMight(call.Player, table.GetLvMight(kind, star));
        }
        piece.Set(learned, "ce");
        Consume(call.Player, store, food);
        // Reckon follows the new "ce" and "ls", and the reply reads "te" after it.
        store.Reckon(piece);
        return Tree.Of(("uniqId", piece.Int("uid")), ("currentExp", learned), ("currentLevel", piece.Int("ls")), ("toExp", piece.Int("te")));
    }

    /// <summary>Uses up pieces of gear. Their stones lie in the bag again.</summary>
    private static void Consume(Player player, GearStore store, List<HashObject> spent)
    {
        foreach (var one in spent)
        {
            foreach (var (_, place) in one.Children("s"))
                if (place.Int("s") is > 0 and var stone) player.GiveItem(stone, 1);
            store.Remove(one);
        }
    }

    /// <summary>Pieces that are to be spent on another: they are there once, and nobody wears them.</summary>
    private static List<HashObject> Spent(GearStore store, HashObject piece, IReadOnlyList<int> ids)
    {
        // A repeated id would count one piece twice, and the piece itself can't be its own food.
        if (ids.Count == 0 || ids.Distinct().Count() != ids.Count || ids.Contains(piece.Int("uid")))
            throw new Refusal(Refusal.BadRequest, "A piece is spent once, and for another.");
        var spent = ids.Select(store.Need).ToList();
        return spent.Exists(one => one.Int("status") == 1) ? throw new Refusal(Refusal.NotNow, "A knight wears that piece.") : spent;
    }
}
