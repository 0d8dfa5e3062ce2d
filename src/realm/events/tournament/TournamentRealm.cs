/*
 * Connects the tournament to the server and answers its clients. Open registers what follows when
 * a membership or a city ends, the planned events, the queue for the fallen, the news, and one
 * handler that sends a request by its pair of command numbers to a method here or to classes such
 * as TournamentRanks and TournamentShares. The class holds no state: its methods ask Tournament.Of
 * for the present tournament, or Shown for the one on the board, and changes go to the tournament,
 * the player or the ledger. What can't be done ends in a Refusal.
 */
namespace Highmarch.Realm;

/// <summary>The tournament: every four hours alliances fight for tiles on the map, three hours long.</summary>
internal sealed class TournamentRealm : IArea
{
    private const string Endpoint = "worldmap.php", Node = "worldmap", Seen = "returned";

    public void Open(Endpoints at)
    {
        at.AddHost(new TournamentHost());
        at.AddEnd(Ending.Membership, (turn, ruler, band) => Tournament.Of(turn).Part(ruler, band));
        at.AddEnd(Ending.City, (turn, city, _) =>
        {
            // The city gives up its part in the tournament, and its fallen are forgotten too.
            // Dividing its number by CitiesOfARuler gives the ruler in whose records they are.
            Tournament.Of(turn).Leave(city);
            Fallen.OfTournament.Forget(turn.Player(city / Outgoing.CitiesOfARuler)!, city);
        });
        // At most one entry for a player: what HomeOf gives, or nothing. It leads to the same
        // GiveBack as request (2, 9), so the fallen don't depend on the client asking for them.
        at.AddQueue<long>(
            player => Fallen.OfTournament.HomeOf(player) is { } home ? [home] : [], home => home, (turn, player, _) => Fallen.OfTournament.GiveBack(turn, player), early: false);
        // TournamentLife plans its events under these same two names.
        at.AddEvent(TournamentLife.Event, TournamentLife.End);
        at.AddEvent(TournamentLife.Raid, TournamentLife.Attack);
        at.AddBeat(Storm.Beat);
        at.AddStart("tournament", TournamentDemo.Begin, demo: true, last: true);
        at.AddSeed((call, seed) => seed[Node] = News(call));
        at.AddNews(Node, News);
        // Where one tile is meant, the first of the list counts, and an empty list asks for tile
        // 0. In the pairs that share a line, the second number picks the variant: (4, 1) ranks
        // alliances, (4, 2) rulers.
        at.AddMessage<PBMsgReqWorldMap, PBMessage>(Endpoint, (call, asked) => (asked.cmd, asked.subcmd) switch
        {
            (1, 1) => TournamentRanks.Describe(Tournament.Of(call.Turn).Round, call.Now),
            (1, 2) => TournamentRanks.Describe(Tournament.Last(call.Turn).Round, call.Now),
            (2, 1) => MarchHelp.Marches(call, asked.toCityId),
            (2, 2) => Done(() => GiveUp(call, asked.tileId.FirstOrDefault())),
            (2, 4) => Done(() => SeeEnd(call)),
            (2, 5) => Lost(call),
            (2, 6) => Done(() => TournamentNews.Seen(call.Player, asked.msg ?? "")),
            (2, 7) => Status(call, asked.xcoord, asked.ycoord),
            (2, 8) => Claim(call, true),
            (2, 9) => GiveBack(call),
            (2, 10) => MarchHelp.Hurry(call, asked.toMarchId, asked.itemId, asked.endTime),
            (2, 11) => Claim(call, false),
            (3, 1) => Done(() => TournamentShares.Share(call, asked.tileId.FirstOrDefault())),
            (3, 2 or 3) => TournamentShares.Page(call, asked.subcmd == 2, asked.page, asked.pageSize),
            (3, 4 or 6) => Done(() => TournamentShares.Remove(call, asked.tileId, asked.subcmd == 6)),
            (3, 5 or 7) => Done(() => TournamentShares.MoveUp(call, asked.tileId, asked.subcmd == 7)),
            (4, 1 or 2) => TournamentRanks.Page(call, Shown(call), asked.subcmd == 1, asked.page, asked.pageSize),
            _ => throw new Refusal(Refusal.Unknown, $"Nothing answers {asked.cmd}, {asked.subcmd}."),
        });
    }

    /// <summary>
    /// Runs the order at once and answers with no message; a Refusal thrown in it still reaches the
    /// caller.
    /// </summary>
    private static PBMessage? Done(Action order)
    {
        order();
        return null;
    }

    /// <summary>While the next one is only announced, the board shows how the last one ended.</summary>
    private static Tournament Shown(Call call) => Tournament.Of(call.Turn) is var now && call.Now < now.Round.Start ? Tournament.Last(call.Turn) : now;

    private static HashObject News(Call call)
    {
        // TournamentLife.End plans the following round only while some player has been near, so
        // the row can break off. Called before a round's end, it does nothing but plan the event
        // for that end, and IsPlanned keeps it from being planned twice.
        var tournament = Tournament.Of(call.Turn);
        // Whoever comes after a long time begins the row of ends anew.
        if (call.Now < tournament.Round.End && !call.Turn.IsPlanned(TournamentLife.Event, tournament.Round.Id)) TournamentLife.End(call.Turn, tournament.Round.Id);
        // Only for a player with a record in this tournament; others are told "finished" 0 even
        // after its end. "pop" turns to 1 once SeeEnd has set its mark.
        var isOver = call.Now >= tournament.Round.End && tournament.Find(call.Player.Id) != null;
        return Tree.Of(
            ("available", 1), ("actId", tournament.Round.Id), ("tiles", tournament.Of(call.Player.Id).Count()),
            ("pop", isOver && tournament.Find(call.Player.Id)!.Contains(Seen) ? 1 : 0),
            ("finished", isOver ? 1 : 0), ("reward", 0), ("troop", 0),
            ("rewardInterval", tournament.Round.RewardEnd - tournament.Round.End), ("msg", TournamentNews.Of(call.Player)));
    }

    /// <summary>Marks the tournament's end as seen for a player who has lost no troops: there is nothing to ask him.</summary>
    private static void SeeEnd(Call call)
    {
        // Without a record nothing is marked, and none is made for it.
        if (Tournament.Of(call.Turn) is { Pays: true } tournament && Fallen.OfTournament.HomeOf(call.Player) == null) tournament.Find(call.Player.Id)?.Set(1, Seen);
    }

    private static PBMsgWorldMapReturnTroop GiveBack(Call call)
    {
        if (!Tournament.Of(call.Turn).Pays) throw new Refusal(Refusal.NotNow, "The fallen come back when the tournament is over.");
        var told = Fallen.OfTournament.GiveBack(call.Turn, call.Player);
        // Must come after GiveBack: SeeEnd sets no mark while HomeOf still finds fallen troops.
        SeeEnd(call);
        return told;
    }

    /// <summary>Who fell in the tournament that the board shows.</summary>
    private static PBMsgWorldMapUserStatus Lost(Call call)
    {
        var told = new PBMsgWorldMapUserStatus();
        // Losses from a round other than the shown one don't match its RewardEnd, and the reply
        // stays empty. Otherwise each kind is summed into one entry, cut off at the largest int.
        if (Fallen.OfTournament.Since(call.Player) == Shown(call).Round.RewardEnd)
            told.data.AddRange(Fallen.OfTournament
                .Of(call.Player)
                .GroupBy(troop => troop.Kind)
                .Select(same => new PBMsgWorldMapUserStatus.unit { unitId = same.Key, num = (int)Math.Min(int.MaxValue, same.Sum(troop => troop.Count)) }));
        return told;
    }

    private static void GiveUp(Call call, int tile)
    {
        var tournament = Tournament.Of(call.Turn);
        // The last test always binds hold, so past this line it is the player's own hold on a tile
        // of a running tournament.
        if (TournamentShares.Arena(call.Turn, tile) is not { } arena || !tournament.Runs || tournament.At(arena) is var hold && hold.Ruler != call.Player.Id)
            throw new Refusal(Constant.ErrorCode.LandIsNotYours, "This tile is not yours.");
        tournament.Take(arena, 0, 0);
        // Needs the hold as it was read before Take, since the ruler in it tells whose defending
        // marches to call back.
        TournamentLife.SendHome(call.Turn, hold);
    }

    private static PBMsgWorldMapTileStatus Status(Call call, int x, int y)
    {
        // The place is checked before it becomes a number, because Arena turns that number back
        // into a place.
        if (!Terrain.Has(x, y) || TournamentShares.Arena(call.Turn, Terrain.Number(x, y)) is not { } arena)
            throw new Refusal(Refusal.BadRequest, "Nobody fights for this tile.");
        var tournament = Tournament.Of(call.Turn);
        var (hold, strength) = (tournament.At(arena), TournamentFights.Strength(call.Turn, arena));
        // While no tournament runs, "shared" is -1, the same as for a ruler without an alliance.
        // Both mights carry the one strength reckoned above.
        return new()
        {
            tileId = arena.Number, tileLevel = arena.Level, tileKind = arena.Kind, userId = hold.Ruler,
            allianceId = Bands.Of(call.Turn, hold.Ruler).Band, occupiedTime = (int)hold.Since,
            point = tournament.Earned(hold),
            shared = tournament.Runs ? TournamentShares.Status(call.Turn, call.Player.Id, arena) : -1, totalMight = strength, leftMight = strength,
        };
    }

    private static PBMsgWorldMapReward Claim(Call call, bool ofAlliance)
    {
        var told = new PBMsgWorldMapReward();
        // TournamentRanks.Pay notes prizes under the same two names, so the alliance's prize and
        // the ruler's own are claimed apart.
        told.itemInfo.AddRange(Ledger
            .Claim(call.Turn, call.Player, TournamentRanks.PrizeOf(ofAlliance))
            .Select(prize => new PBMsgWorldMapReward.item { itemId = prize.Item, num = (int)prize.Count }));
        return told;
    }
}
