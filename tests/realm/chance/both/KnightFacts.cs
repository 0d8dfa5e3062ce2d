/*
 * Compares the knights and gear the client holds with what the realm keeps. Each method marked
 * Both gives a pair of texts, the client's side first and the realm's second. Learnt and Told
 * write both sides in one form, so a difference in the text means a difference in the data.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Knights, and their gear.</summary>
internal static class KnightFacts
{
    [Both]
    private static (string, string) Knights(Wanderer game) =>
        Wanderer.Difference(Learnt(GameMain.Instance.getSeed()), Learnt(game.Ruler.Seed));

    /// <summary>
    /// The city is not written, only the knight's own key, level and experience.
    /// </summary>
    private static IEnumerable<string> Learnt(HashObject seed) => seed.Children("knights").SelectMany(city => city.Value.Children())
        .Select(knight => string.Create(CultureInfo.InvariantCulture, $"{knight.Key} level {knight.Value.Int("knightLevel")} learnt {knight.Value.Int("experience")}"));

    /// <summary>
    /// A piece that nobody wears is told with knight 0 on both sides, so an old knight id left on
    /// it does not count. The numbers in the brackets must keep the same order on both sides.
    /// ToList runs the query while the turn is still open.
    /// </summary>
    [Both]
    private static (string, string) Pieces(Wanderer game) => Wanderer.Difference(
        Gear.Select(arm => Told(arm.PlayerID, arm.StarLevel, arm.Experence, arm.IsArmed ? arm.KnightID : 0,
            [arm.Star, arm.TierLevel, arm.SkillLevel, arm.Locked ? 1 : 0, .. arm.Skills.OrderBy(skill => skill.Key).SelectMany(skill => (int[])[skill.Value.ID, skill.Value.Stone])], arm.RemarkName)),
        game.Ask(turn => GearStore.Of(turn, turn.Player(game.Ruler.Id)!).List.Select(entry => entry.Value)
            .Select(piece => Told(piece.Int("uid"), piece.Int("ls"), piece.Int("ce"), piece.Int("status") == 1 ? piece.Int("knight") : 0,
                [piece.Int("star"), piece.Int("tier"), piece.Int("cl"), piece.Int("il"), .. piece.Children("s").SelectMany(skill => (int[])[skill.Value.Int("i"), skill.Value.Int("s")])], piece.Text("remark"))).ToList()));

    /// <param name="forged">Advance stars, tier, level, lock, and each skill with its stone.</param>
    private static string Told(int id, int star, int learnt, int knight, int[] forged, string? name) =>
        string.Create(CultureInfo.InvariantCulture, $"{id}: star {star} learnt {learnt} worn by {knight} forged {string.Join(' ', forged)} {name}");

    private static IEnumerable<Arm> Gear => GearManager.Instance.GearWeaponry.GetArms();

    /// <summary>What the screens call them. One who gets back his own name has it as his given one until he is read anew.</summary>
    [Both]
    private static (string, string) Names(Wanderer game)
    {
        // Both sides walk this one list from the realm, so the names stand in the same order.
        var known = game.Ruler.Seed.Children("knights").SelectMany(city => city.Value.Children()).Select(knight => (Id: knight.Value.Int("knightId"), Given: knight.Value.Text("knightRemark"))).ToList();
        return (string.Join(' ', known.Select(knight => General.Instance.getKnightNameInTotalCities(knight.Id))),
            string.Join(' ', known.Select(knight => knight.Given != "" ? knight.Given : General.Instance.getKnightShowNameById(knight.Id))));
    }
}
