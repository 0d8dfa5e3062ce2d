/*
 * Builds the replies that clients ask for about rallies. Describe answers the detail order with
 * one rally and a row for each army that still belongs to it, while Line turns one march id into a
 * road for the list of rally marches.
 */
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

// What clients are told of rallies and of the armies in them.
internal sealed partial class Rallies
{
    /// <summary>
    /// Where the rally's Foe is no ruler that can be found, the names stay empty and no alliance is
    /// looked up beyond 0.
    /// </summary>
    private static HashObject Describe(Turn turn, Rally rally)
    {
        var target = Rulers.Find(turn, rally.Foe);
        return Tree.Of(
            ("rallyId", rally.Id),
            ("toAllianceName", Bands.Name(turn, target?.Band ?? 0)),
            ("toUserPhoto", target?.Portrait ?? ""), ("toUserName", target?.Name ?? ""),
            ("marches", Tree.List(rally.Armies(turn).Select(Member))));

        HashObject Member(Rally.Army army)
        {
            var ruler = Rulers.Find(turn, army.Party.Ruler);
            // While the rally waits each army shows its own status; after that all of them show
            // RALLYING, whatever their record says.
            return Tree.Of(
                ("fromUserId", army.Party.Ruler), ("fromName", ruler?.Name ?? ""), ("fromUserPhoto", ruler?.Portrait ?? ""),
                ("rallyMarchStatus", rally.Status == Rally.Waiting ? army.Status : MarchStatus.RALLYING), ("destinationEta", army.Arrival),
                ("headCount", army.Size), ("units", ReportForm.Counts("", army.Party.Troops)));
        }
    }

    private static HashObject? Line(Turn turn, int id)
    {
        // An id may belong to a player's march or to a visitor, so both are tried. Null means that
        // neither knows it, and the caller drops such lines.
        var told = Outgoing.Find(turn, id) is { } march ? Roads.Message(turn, march) : Visitor.Find(turn, id) is { } visitor ? Roads.Message(turn, visitor) : null;
        return told == null ? null : Tree.Of(
            ("marchId", told.marchId), ("fromX", told.fromX), ("fromY", told.fromY), ("toX", told.toX), ("toY", told.toY),
            ("marchType", told.marchType), ("marchStatus", told.marchStatus),
            ("startTimeStamp", told.startTimeStamp), ("endTimeStamp", told.endTimeStamp),
            ("fromPlayerId", told.fromPlayerId), ("worldBossId", told.worldBossId), ("oneWayTime", told.oneWayTime),
            ("rallyId", told.rallyId), ("toAllianceId", told.toAllianceId), ("fromAllianceId", told.fromAllianceId));
    }
}
