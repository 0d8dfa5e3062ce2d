/*
 * Sets a tournament scene for one player through the same Take and Give that fights use, so that
 * his record reads as if he had fought. Begin changes the round only when it has all it needs: an
 * alliance, a running round, two open single tiles nearby and a ruler of an alliance that isn't
 * friendly. Then Guard sends an ally's army to the first tile, which must be the player's by then.
 */
namespace Highmarch.Realm;

/// <summary>A grown ruler finds himself in the middle of the tournament: he holds a tile that an ally
/// guards, has lost another, and the last one's prizes lie in his mail.</summary>
internal static class TournamentDemo
{
    private const int Points = 1200, FirstRaid = 900;

    public static void Begin(Turn turn, Player player)
    {
        if (Bands.Of(turn, player.Id).Band is not (> 0 and var band)) return;
        // The mail goes out before the round is looked at, so a member of an alliance gets it even
        // while no tournament runs.
        Mail.Send(turn, 0, player.Id, TournamentLife.PrizesSubject,
            "You were the twelfth among the rulers, and your alliance the seventh of all. Here are your prizes.",
            new Dictionary<int, long> { [10005] = 1, [3] = 2 });
        var tournament = Tournament.Of(turn);
        if (!tournament.Runs) return;
        var city = new City(player, player.Cities.First());
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        var near = turn.Realm.Of<Arenas>().Near(x, y, 20).Where(arena => !arena.IsGreat && TournamentHost.IsKey(Land.At(turn, arena.X, arena.Y)))
            .OrderBy(arena => (arena.X - x) * (arena.X - x) + (arena.Y - y) * (arena.Y - y)).Take(2).ToList();
        // Yields 0 when no block around has such a ruler; the check below then stops before any
        // tile changes hands.
        var foe = Travellers
            .Blocks(x, y, 30)
            .Select(block => Rulers.FirstOther + block)
            .FirstOrDefault(ruler => Bands.Of(turn, ruler).Band is > 0 and var other && other != band && Bands.Stance(turn, band, other) != Bands.Friendly);
        if (near.Count < 2 || foe == 0) return;
        tournament.Take(near[0], player.Id, city.Id);
        tournament.Take(near[1], foe, foe * 100 + 1);
        tournament.Give(player.Id, Points);
        foreach (var arena in near) tournament.Shared(band).Push(new[] { arena.Number, player.Id });
        turn.Plan(TournamentLife.Raid, near[0].Number, turn.Now + FirstRaid);
        Guard(turn, near[0], band);
    }

    private static void Guard(Turn turn, Arena arena, int band)
    {
        var ally = Bands
            .Members(turn, band)
            .Where(member => !Rulers.IsPlayer(member))
            .Select(member => Rulers.Find(turn, member))
            .FirstOrDefault(ruler => ruler is { Places.Count: > 0 });
        // The player holds the tile by now, so NaturalGuards takes 0.6 + 0.6 * Chance.Share of the
        // table's troops, not all: at a share of 0, 1000 become 600.
        if (ally == null || Visitor.Send(turn, ally, Constant.MarchType.REINFORCE, arena.X, arena.Y, Tournament.Of(turn).NaturalGuards(arena)) is not { } army)
            return;
        turn.Plan(Marches.Event, army.Id, 0);
        army.Stay();
        Guests.Enter(turn, army.Id, arena.X, arena.Y);
    }
}
