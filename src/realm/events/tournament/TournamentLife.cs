namespace Highmarch.Realm;

/// <summary>What happens by itself while players take part: neighbours attack their tiles, and the tournament ends.</summary>
internal static class TournamentLife
{
    public const string Event = "tournament", Raid = "tournament raid", PrizesSubject = "The tournament's prizes";
    private const int Reach = 20;

    /// <summary>When a tile is raided next: once an hour, but not all tiles at the same time.</summary>
    public static long NextRaid(Turn turn, Arena arena) => turn.Now + Hour - 600 + Chance.Below(1200, arena.Number + turn.Now, 185);

    /// <summary>A neighbour comes with more or fewer than stand there.</summary>
    public static void Attack(Turn turn, long number)
    {
        var (x, y) = Terrain.Place((int)number);
        var (tournament, target) = (Tournament.Of(turn), Land.At(turn, x, y));
        if (!tournament.Runs || !TournamentHost.IsKey(target) || !Rulers.IsPlayer(target.Ruler)) return;
        var arena = turn.Realm.Of<Arenas>().At(x, y)!.Value;
        turn.Plan(Raid, number, NextRaid(turn, arena));
        var (table, band, of) = (turn.Realm.Tables.Get<GDS_Troop>(), Bands.Of(turn, target.Ruler).Band, number + turn.Now);
        var might = Math.Max(TournamentFights.Might(table, tournament.NaturalGuards(arena)),
            TournamentFights.Might(table, Garrison.Of(turn, target).SelectMany(army => army.Party.Troops)));
        var rivals = Travellers.Blocks(x, y, Reach).Select(block => Rulers.FirstOther + block)
            .Where(ruler => Bands.Of(turn, ruler).Band is > 0 and var other && other != band && Bands.Stance(turn, band, other) != Bands.Friendly).ToList();
        if (rivals.Count == 0 || Rulers.Find(turn, rivals[Chance.Below(rivals.Count, of, 186)]) is not { } raider) return;
        var troops = Guards.Muster(table, (long)(might * (0.5 + 0.8 * Chance.Share(of, 187))), (arena.Level + 1) / 2);
        if (Visitor.Send(turn, raider, Constant.MarchType.ATTACK, x, y, troops) is { } army)
            Incoming.Tell(turn, army.Type, army.Party, target, army.Record.Long("end"));
    }

    /// <summary>The tournament's time is up. The next one ends, too, and has prizes, whether anybody fights in it or looks at it.</summary>
    public static void End(Turn turn, long id)
    {
        var tournament = Tournament.In(turn, EventCalendar.ById(EventCalendar.Tournament, (int)id));
        var round = tournament.Round;
        if (turn.Now < round.End) turn.Plan(Event, id, round.End);
        else if (tournament.Close())
        {
            foreach (var hold in tournament.Fought.ToList()) SendHome(turn, hold);
            TournamentRanks.Pay(turn, tournament);
            var next = EventCalendar.ById(EventCalendar.Tournament, round.Id + 1);
            if (turn.Realm.Players.All.Any(player => TournamentRanks.IsNear(player, next))) turn.Plan(Event, next.Id, next.End);
        }
    }

    /// <summary>The tile is given up, or belongs to nobody any more.</summary>
    public static void SendHome(Turn turn, Hold hold)
    {
        if (turn.Player(hold.Ruler) is { } player)
            foreach (var march in Outgoing.All(player).Where(march => march.Status == Constant.MarchStatus.DEFENDING && march.To == (hold.Arena.X, hold.Arena.Y)).ToList())
                Marches.GoHome(turn, march);
        Guests.SendHome(turn, hold.Arena.X, hold.Arena.Y, Tournament.Of(turn).Runs ? hold.Ruler : 0);      // at the end all go home
        TournamentFights.Changed(turn, hold.Arena);
    }
}
