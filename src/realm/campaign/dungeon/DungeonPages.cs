/*
 * Answers the clients' questions about the dungeon's rankings and hands out their prizes. A
 * board's number selects a round and whether alliances or rulers are ranked; the board of boosts
 * is made apart, from the visitors of the asker's own dungeon. Both kinds of page go through
 * Begin, which settles the page number, and through Size, so that rows and page numbers rest on
 * the same length. Prizes are only looked up here; DungeonPrizes knows and pays them.
 */
namespace Highmarch.Realm;

/// <summary>The boards of the dungeon, a page at a time.</summary>
internal static class DungeonPages
{
    private const int First = 4, Boost = 8, LongestPage = 50;

    /// <summary>4 and 5: alliances in this round and the last one. 6 and 7: rulers.</summary>
    private static DungeonBoard Of(Turn turn, int type)
    {
        if (type is < First or >= Boost) throw new Refusal(Refusal.BadRequest, "There is no such board.");
        // DungeonRound.Now moves on to the next round an hour before that one opens. A round that
        // has closed therefore stays on the even boards for one more hour and is found on the odd
        // ones after that.
        var round = DungeonRound.Now(turn);
        return new(type % 2 == 0 ? round : round.Before, type < 6);
    }

    /// <summary>Every client asks for the first one when the dungeon closes, also that of a ruler without an alliance.</summary>
    public static PBMsgLeaderboard Page(Call call, PBMsgReqLeaderboard asked)
    {
        var (turn, player) = (call.Turn, call.Player);
        // This board has to be taken out first, because Of refuses its number.
        if (asked.leaderboardType == Boost) return ByBoost(turn, Membership.Of(call).Band, player.Id, asked);
        var board = Of(turn, asked.leaderboardType);
        var (places, me) = (board.Places(turn), board.IsOfBands ? Bands.Of(turn, player.Id).Band : player.Id);
        var page = Begin(asked, places.Count, DungeonBoard.PlaceIn(places, me), places.FirstOrDefault(place => place.Id == me).Harm);
        // The number of places before this page: page 3 with 20 rows begins at 40, and its first
        // row gets rank 41 by the increment in the loop.
        var rank = (page.page - 1) * Size(asked);
        foreach (var (id, band, harm) in places.Skip(rank).Take(Size(asked)))
        {
            rank++;
            var name = band > 0 ? Charters.Name(turn, band) : "";
            page.data.Add(new()
            {
                userId = board.IsOfBands ? 0 : id, allianceId = band, allianceName = name,
                displayName = board.IsOfBands ? name : Rulers.Find(turn, id)?.Name ?? "", score = harm,
                reward = ReplyText.Of(Tree.Of([.. DungeonPrizes.Of(board.IsOfBands, rank).Select(prize => (Text(prize.Item), (object?)prize.Count))])),
            });
        }
        // Four flags in the order of the boards 4 to 7, whichever of them was asked for.
        page.addIntData.AddRange(Enumerable.Range(First, 4).Select(type => DungeonPrizes.Waits(turn, player, Of(turn, type)) ? 1 : 0));
        return page;
    }

    public static bool AnyPrize(Turn turn, Player player) =>
        Enumerable.Range(First, 4).Any(type => DungeonPrizes.Waits(turn, player, Of(turn, type)));

    public static PBMsgLeaderboardReward Take(Call call, PBMsgReqLeaderboardReward asked)
    {
        // Only isGet 1 claims the prize. Any other value shows what the ruler's place on that
        // board is worth and leaves the ledger alone.
        var board = Of(call.Turn, asked.leaderboardType);
        var won = asked.isGet == 1
            ? DungeonPrizes.Claim(call.Turn, call.Player, board)
            : DungeonPrizes.Of(board.IsOfBands, board.Place(call.Turn, call.Player.Id));
        var told = new PBMsgLeaderboardReward { isGet = asked.isGet };
        told.itemList.AddRange(won.Select(prize => prize.Item));
        told.itemNumList.AddRange(won.Select(prize => (int)prize.Count));
        return told;
    }

    /// <summary>The members by what they have added to the strength of all.</summary>
    private static PBMsgLeaderboard ByBoost(Turn turn, int band, int me, PBMsgReqLeaderboard asked)
    {
        // Visitors are kept by the ruler's number. Who has added nothing is left out, and equal
        // boosts are ordered by number, so that a ruler keeps his place from one page to the next.
        var members = Dungeon.Of(turn, band).Visitors.Children().Select(part => (Id: Progress.Number(part.Key), Boost: part.Value.Long("boost")))
            .Where(member => member.Boost > 0).OrderByDescending(member => member.Boost).ThenBy(member => member.Id).ToList();
        // For a ruler who is not in the list FindIndex gives -1, which becomes position 0, and
        // Find gives an empty pair with a boost of 0.
        var page = Begin(asked, members.Count, members.FindIndex(member => member.Id == me) + 1, members.Find(member => member.Id == me).Boost);
        foreach (var (id, boost) in members.Skip((page.page - 1) * Size(asked)).Take(Size(asked)))
            page.data.Add(new() { userId = id, score = boost, displayName = Rulers.Find(turn, id)?.Name ?? "", allianceId = band, allianceName = Charters.Name(turn, band) });
        return page;
    }

    /// <summary>Begins a page of a ranking. Who asks for page 0 gets the one with his own place.</summary>
    private static PBMsgLeaderboard Begin(PBMsgReqLeaderboard asked, int total, int position, long score)
    {
        // Rounds up, and an empty ranking still has one page: 41 places at 20 a page give (41 +
        // 19) / 20 = 3. Without a page number, position 41 leads to 40 / 20 + 1 = 3, and position
        // 0 to page 1.
        var last = Math.Max(1, (total + Size(asked) - 1) / Size(asked));
        return new()
        {
            total = total, position = position, score = score,
            page = Math.Clamp(asked.page > 0 ? asked.page : (Math.Max(1, position) - 1) / Size(asked) + 1, 1, last)
        };
    }

    /// <summary>
    /// The length comes from the client. The lower bound keeps Begin from dividing by zero, the
    /// upper one limits the reply.
    /// </summary>
    private static int Size(PBMsgReqLeaderboard asked) => Math.Clamp(asked.pageSize, 1, LongestPage);
}
