/*
 * Holds one row of a might list, filled by Leaderboard from a reply or by Of from a page message.
 */
namespace Highmarch.Client;

/// <summary>A place in a list of the strongest.</summary>
public sealed class MightItem
{
    public int Rank, UserId, AllianceId;
    public string Name = "", AllianceName = "";
    public long Might;

    /// <summary>
    /// The caller gives the rank; the alliance name stays empty unless the alliance id is above 0.
    /// </summary>
    internal static MightItem Of(PBMsgPveLeaderboard.PBMsgPveLeaderboardList place, int rank) => new()
    {
        Rank = rank, UserId = place.userId, AllianceId = place.allianceId, Name = place.displayName, Might = place.score,
        AllianceName = place.allianceId > 0 ? place.allianceName : "",
    };
}
