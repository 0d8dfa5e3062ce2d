/*
 * Gives the record of fights that profiles show. Fought and Scouted add to counters in a player's
 * Own node, and Of reads them back; for other rulers Of reckons the same six fields from level,
 * might, the realm's age and draws keyed by the ruler's number.
 */
namespace Highmarch.Realm;

/// <summary>What rulers have done in fights. Players' deeds are counted; those of others follow from their might and from how long the realm stands.</summary>
internal static class Renown
{
    /// <summary>
    /// Joined, these are both the stored keys and the names sent, as in attackVictories; a changed
    /// word would no longer find the old counts.
    /// </summary>
    private const string Record = "fights", Victories = "Victories", Losses = "Losses", Attack = "attack", Defence = "defense", Lost = "lossedMight", Scouts = "scoutCount";

    /// <summary>
    /// Rulers who are not players are passed over. The lost might is added whether he won or not.
    /// </summary>
    public static void Fought(Turn turn, int ruler, bool attacked, bool won, long lost)
    {
        if (turn.Player(ruler) is not { } player) return;
        player.Own.Add(1, Record, (attacked ? Attack : Defence) + (won ? Victories : Losses));
        player.Own.Add(lost, Record, Lost);
    }

    public static void Scouted(Turn turn, int ruler) => turn.Player(ruler)?.Own.Add(1, Record, Scouts);

    /// <summary>{attackVictories, attackLosses, defenseVictories, defenseLosses, lossedMight, scoutCount}</summary>
    public static HashObject Of(Turn turn, Ruler ruler)
    {
        if (Rulers.IsPlayer(ruler.Id))
        {
            var own = turn.Realm.Players.Find(ruler.Id)?.Own;
            return Tree.Of([
                .. ((string[])[Attack + Victories, Attack + Losses, Defence + Victories, Defence + Losses, Lost, Scouts]).Select(name => (name, (object?)own.Long(Record, name)))]);
        }
        // Level 10 after two whole days gives 10 * (1 + 2) = 30 fights, hence 15 attacks and 5
        // defences before the draws.
        var fights = ruler.Level * (1 + (turn.Now - Holdings.Began(turn)) / Day);
        var (attacks, defences) = (fights / 2 + Chance.Below(5, ruler.Id, 120), fights / 6 + Chance.Below(3, ruler.Id, 121));
        // The cast drops fractions: 15 attacks at a share of 0.5 give 10.5, so 10 won. Losses are
        // the remainder, so both add up to the attacks.
        var (won, held) = ((long)(attacks * (0.5 + 0.4 * Chance.Share(ruler.Id, 122))), (long)(defences * (0.3 + 0.6 * Chance.Share(ruler.Id, 123))));
        return Tree.Of(
            (Attack + Victories, won), (Attack + Losses, attacks - won),
            (Defence + Victories, held), (Defence + Losses, defences - held),
            (Lost, (long)(ruler.Might * Chance.Share(ruler.Id, 124) / 2)), (Scouts, fights + Chance.Below(9, ruler.Id, 125)));
    }
}
