/*
 * Teaches knights, changes their gear and feeds gear to gear through the client's managers, then
 * compares knights and pieces with the realm. Changes of clothes are made in the client's own
 * state first and then queued with EnKnightQueue, while lessons and feeding are requests of their
 * own. Orders return false when chance finds no fitting knight, item or piece. The comparisons
 * write both sides as lines of the same form and leave it to HeroOrders.Difference to keep what
 * differs.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Knights learn, and wear gear that eats other gear.</summary>
internal static class KnightOrders
{
    private static IEnumerable<Arm> Gear => GearManager.Instance.GearWeaponry.GetArms();

    [Order("experienceKnight.php")]
    private static bool Teach(ChanceGame game)
    {
        // Lessons are the item kinds listed in ItemWorth that the bag still holds. The pattern
        // below takes ids above zero, so a default of 0 means no lesson.
        var lessons = ItemWorth.Lessons.Keys.Where(item => MyItems.Instance.GetItemCount(item) > 0);
        if (game.One(General.Instance.getMarchAbleKinghtList()) is not { } knight || game.One(lessons) is not (> 0 and var lesson)) return false;
        General.Instance.useExpBoost(lesson, knight.knightId, null, null);
        return true;
    }

    [Order("knightGearSave.php")]
    private static bool Dress(ChanceGame game)
    {
        var manager = GearManager.Instance;
        // A knight free to march comes from General, but gear hangs on the GearManager's knight of
        // the same id, so both must exist. The piece must be unworn, of a valid category, and one
        // that this knight can put on.
        if (game.One(General.Instance.getMarchAbleKinghtList()) is not { } free || manager.GetKnight(free.knightId) is not { } knight
            || game.One(Gear.Where(arm => !arm.IsArmed && Arm.IsValidCategory(arm.Category) && manager.CanPutArm(arm, knight))) is not { } piece) return false;
        // What he wears in that category comes off before the new piece goes on, and he is queued
        // last, when both changes are made.
        manager.RemoveArm(knight.GetArm(piece.Category), knight);
        manager.PutArm(piece, knight);
        GearNet.Instance.EnKnightQueue(knight);
        return true;
    }

    [Order("knightGearSave.php")]
    private static bool Undress(ChanceGame game)
    {
        // OfType skips empty places among his arms, so a knight who wears nothing yields no piece
        // and the order returns false.
        if (game.One(General.Instance.getMarchAbleKinghtList()) is not { } free || GearManager.Instance.GetKnight(free.knightId) is not { } knight
            || game.One(knight.Arms.OfType<Arm>()) is not { } piece) return false;
        GearManager.Instance.RemoveArm(piece, knight);
        GearNet.Instance.EnKnightQueue(knight);
        return true;
    }

    [Order("knightGearUnlockSkill.php")]
    private static bool FeedGear(ChanceGame game)
    {
        // Worn pieces are not fed. The food is chosen for this very piece, from what the armoury
        // offers as unlocked and unworn.
        if (game.One(Gear.Where(arm => !arm.IsArmed)) is not { } piece || game.One(GearManager.Instance.GearWeaponry.GetUnlockedNotArmedNotCurrentArms(0, piece)) is not { } food)
            return false;
        GearNet.Instance.knightGearUnlockSkill(piece.PlayerID, [food.PlayerID]);
        return true;
    }

    [Both]
    private static (string, string) Knights(RuledGame game) =>
        HeroOrders.Difference(Learnt(GameMain.Instance.getSeed()), Learnt(game.Ruler.Seed));

    /// <summary>
    /// An unworn piece counts as worn by knight 0 on both sides, whatever knight it still names.
    /// The client's skills are sorted by key before they are flattened into id and stone, since
    /// their order is part of the line. The realm's lines are made into a list within the turn, so
    /// the store is not read after it.
    /// </summary>
    [Both]
    private static (string, string) Pieces(RuledGame game) => HeroOrders.Difference(
        Gear.Select(arm => Told(arm.PlayerID, arm.StarLevel, arm.Experence, arm.IsArmed ? arm.KnightID : 0,
            [arm.Star, arm.TierLevel, arm.SkillLevel, arm.Locked ? 1 : 0, .. arm.Skills.OrderBy(skill => skill.Key).SelectMany(skill => (int[])[skill.Value.ID, skill.Value.Stone])], arm.RemarkName)),
        game.Ask(turn => GearStore.Of(turn, turn.Player(game.Ruler.Id)!).List.Select(entry => entry.Value)
            .Select(piece => Told(piece.Int("uid"), piece.Int("ls"), piece.Int("ce"), piece.Int("status") == 1 ? piece.Int("knight") : 0,
                [piece.Int("star"), piece.Int("tier"), piece.Int("cl"), piece.Int("il"), .. piece.Children("s").SelectMany(skill => (int[])[skill.Value.Int("i"), skill.Value.Int("s")])], piece.Text("remark"))).ToList()));

    /// <param name="forged">Advance stars, tier, level, lock, and each skill with its stone.</param>
    private static string Told(int id, int star, int learnt, int knight, int[] forged, string? name) =>
        string.Create(CultureInfo.InvariantCulture, $"{id}: star {star} learnt {learnt} worn by {knight} forged {string.Join(' ', forged)} {name}");

    /// <summary>
    /// Knights of all cities are joined in one sequence. The line names the knight's key, level and
    /// experience, but not his city.
    /// </summary>
    private static IEnumerable<string> Learnt(HashObject seed) => seed.Children("knights").SelectMany(city => city.Value.Children())
        .Select(knight => string.Create(CultureInfo.InvariantCulture, $"{knight.Key} level {knight.Value.Int("knightLevel")} learnt {knight.Value.Int("experience")}"));
}
