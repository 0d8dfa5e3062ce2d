/*
 * Answers two questions about the war that the caller is in: how both sides stand, and how all
 * their fighters rank by score. Nothing is stored here; each answer is worked out anew from the
 * Field that WarRealm finds for the call. Of sums up one side, with Longest for its wonders.
 */
namespace Highmarch.Realm;

/// <summary>Who has earned how much in the running war, ruler by ruler and side by side.</summary>
internal sealed class WarBoards : IArea
{
    private const int Page = 10, MostPages = 100;

    public void Open(Endpoints at)
    {
        at.AddWar(1, 4, (call, _) =>
        {
            var stats = new PBMsgAVAStats();
            if (WarRealm.Of(call) is not { } war) return stats;         // a client that slept on the page asks before it knows that the field has closed
            // The caller's own side comes first, then the enemy.
            foreach (var side in new[] { war.Side, war.Field.Enemy(war.Side) }) stats.alliances.Add(Of(war.Field, side));
            return stats;
        });
        at.AddWar(1, 6, (call, request) =>
        {
            var (war, page) = (WarRealm.Need(call), (int)Given.Count(request.scoreRank?.page ?? 1, MostPages, "The page"));
            // Comes before any score is read, so that list, own score and rank all rest on the
            // settled field.
            war.Field.Settle();
            var all = war.Field
                .Fighters(war.Side)
                .Concat(war.Field.Fighters(war.Field.Enemy(war.Side)))
                .Select(ruler => (Ruler: ruler, Score: war.Field.ScoreOf(ruler)))
                .OrderByDescending(entry => entry.Score)
                .ToList();
            // FindIndex gives -1 for a player who is not among the fighters, so his rank becomes
            // 0.
            var rank = new PBMsgAVAScoreRank
            {
                totals = all.Count, page = page,
                userScore = war.Field.ScoreOf(call.Player.Id), userRank = all.FindIndex(entry => entry.Ruler == call.Player.Id) + 1,
            };
            // Places are numbered before the page is cut out, so page 2 starts with rank 11.
            foreach (var ((ruler, score), place) in all.Select((entry, place) => (entry, place)).Skip((page - 1) * Page).Take(Page))
                rank.players.Add(new()
                {
                    rank = place + 1, userId = ruler, userName = Rulers.Find(call.Turn, ruler)?.Name ?? "", score = score,
                    allianceId = war.Field.SideOf(ruler), allianceName = war.Field.NameOf(war.Field.SideOf(ruler)), serverId = call.Realm.Number,
                });
            return rank;
        });
    }

    private static PBMsgAVAStats.SignalAlliance Of(Field field, int side)
    {
        // Points for kills are what tiles don't explain: 1,200 in all with 900 from tiles leaves
        // 300.
        var (score, held) = (field.Score(side), field.TilePoints(side));
        var wonders = field.Held(side).Where(tile => field.Kind(tile) == Constant.TileType.TILE_TYPE_AVA_WONDER).ToList();
        var great = field.Held(side).Where(tile => Field.IsGreatWonder(field.Kind(tile))).ToList();
        return new()
        {
            allianceId = side, serverId = field.Turn.Realm.Number,
            totalScore = score, wonderScore = held, troopKillScore = score - held, troopKills = field.Felled(side),
            wonders = wonders.Count, wonderTime = Longest(field, wonders),
            superWonders = great.Count, superWonderTime = Longest(field, great),
            buffTiles = field.Held(side).Count(tile => WarLand.IsBanner(field.Kind(tile))),
        };
    }

    /// <summary>
    /// The longest time that one of these tiles has been held, not the sum: held since 100 and 400,
    /// they give 900 at second 1,000. The clock stops at the war's end, and an empty list gives 0
    /// before Min is reached.
    /// </summary>
    private static int Longest(Field field, List<int> tiles) => tiles.Count == 0 ? 0 : (int)(Math.Min(field.Turn.Now, field.Times.End) - tiles.Min(field.Since));
}
