/*
 * Ranks the members of the caller's alliance on two boards that differ only in the score function
 * handed to Page: gifts, or points of the season. Page scores and sorts all members before it cuts
 * out the page, so that the total and the caller's own place hold for the whole alliance.
 */
namespace Highmarch.Realm;

/// <summary>The members of an alliance by what they have given, and by their points of the season's wars.</summary>
internal sealed class BandBoards : IArea
{
    private const int Largest = 100;

    public void Open(Endpoints at)
    {
        at.AddMessage<PBMsgReqLeaderboard, PBMsgLeaderboard>("allianceLeaderboardDonate.php", (call, asked) => Page(call, asked, member => Gifts.Given(call.Turn, member)));
        at.AddMessage<PBMsgReqLeaderboard, PBMsgLeaderboard>("allianceLeaderboardAvaScore.php", (call, asked) => Page(call, asked, RulerScores.OfSeason(call.Turn)));
    }

    private static PBMsgLeaderboard Page(Call call, PBMsgReqLeaderboard asked, Func<int, long> score)
    {
        var own = Membership.Of(call);
        if (asked.page < 1 || asked.pageSize is < 1 or > Largest) throw new Refusal(Refusal.BadRequest, "There is no such page.");
        var places = Bands.Members(own.Turn, own.Band)
            .Select(member => (Member: member, Score: score(member)))
            .OrderByDescending(place => place.Score)
            .ToList();
        var told = new PBMsgLeaderboard {
            total = places.Count,
            position = 1 + places.FindIndex(place => place.Member == call.Player.Id),
            score = score(call.Player.Id), page = asked.page };
        // The offset is worked out as a long and capped at the number of members before the cast,
        // so a huge page number can't overflow: page 2,000,000,000 simply comes back without
        // entries.
        foreach (var (member, points) in places.Skip((int)Math.Min(places.Count, (asked.page - 1L) * asked.pageSize)).Take(asked.pageSize))
            told.data.Add(new() { userId = member, score = points, displayName = Rulers.Find(own.Turn, member)?.Name
                ?? "", allianceId = own.Band, allianceName = Charters.Name(own.Turn, own.Band) });
        return told;
    }
}
