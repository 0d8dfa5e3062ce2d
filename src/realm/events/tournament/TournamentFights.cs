using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>What a fight for a tile leads to.</summary>
internal static class TournamentFights
{
    /// <summary>
    /// A ruler's tile with less than this part of its guards' might is won without what lay there:
    /// two who work together would leave a single soldier for each other.
    /// </summary>
    private const int Walkover = 4;

    /// <param name="isRally">Who has called it wins the tile, and all go home.</param>
    /// <param name="vain">Why they turn back where they would lose; null for those who fight in any case.</param>
    public static Outcome Attack(Turn turn, IReadOnlyList<Party> armies, Spot target, Arena arena, bool isRally, string? vain)
    {
        var army = armies[0];
        var tournament = Tournament.Of(turn);
        var (hold, defenders) = (tournament.At(arena), Garrison.Of(turn, target));
        var battle = BattleRules.Fight(turn.Realm.Tables.Get<GDS_Troop>(),
            [.. armies.Select(one => Outgoing.Find(turn, one.March) is { } own ? Garrison.Strong(turn, own) : Garrison.Led(turn, one))],
            defenders);
        if (vain != null && !battle.Won) return new(Vain: vain);
        var isFull = tournament.Of(army.Ruler).Count() >= TournamentRules.MostTiles;
        var isWalkover = Rulers.IsPlayer(hold.Ruler) && Foes(turn, battle, fate => fate.Fought) * Walkover < Guards(turn, arena);
        var loot = battle.Won && !isRally && !isWalkover && turn.Player(army.Ruler) is { } winner ? Spoils(tournament, winner, arena) : Fights.Nothing;
        foreach (var fighter in battle.Attackers.Concat(battle.Defenders)) CountFallen(turn, tournament, fighter);
        if (battle.Won)
        {
            tournament.Take(arena, isFull ? 0 : army.Ruler, isFull ? 0 : army.City);
            if (!Rulers.IsPlayer(army.Ruler)) tournament.Leave(arena, battle.Attackers[0].Troops);
            else if (!isFull)
            {
                turn.Plan(TournamentLife.Raid, arena.Number, TournamentLife.NextRaid(turn, arena));
                Incoming.TellOfOthers(turn, Land.At(turn, arena.X, arena.Y));
            }
        }
        else if (!Rulers.IsPlayer(hold.Ruler) && battle.Defenders is [{ Party.March: 0 } guards, ..]) tournament.Leave(arena, guards.Troops);
        Reports.Fought(turn, MarchType.ATTACK, target, battle, loot, battle.Won && !isFull, Tree.Of(("boxContent", Tree.Of(("tileKind", arena.Kind)))));
        Tell(turn, army, hold, battle, loot, isFull);
        Show(turn, arena, battle);
        return new(battle, loot, battle.Won && !isFull);
    }

    /// <summary>What the winner of a tile gets when he takes it for the first time: what lies there, and the points of its guards.</summary>
    private static Loot Spoils(Tournament tournament, Player winner, Arena arena)
    {
        var record = tournament.Record(winner.Id);
        if (tournament.Row(arena) is not { } row || record.At("won", Text(arena.Number)) != null) return Fights.Nothing;
        record.Set(1, "won", Text(arena.Number));
        if (arena.Kind == Arena.Boss) tournament.Give(winner.Id, row.POINT);
        return Fights.Nothing with
        {
            Items = row.ITEM
                .Split(':')
                .Select(item => item.Split('_'))
                .Where(item => item.Length == 2 && Cells.Int(item[0]) > 0)
                .ToDictionary(item => Cells.Int(item[0]), item => (long)Cells.Int(item[1])),
        };
    }

    /// <summary>Half of those who don't lie wounded at home come back when the tournament is over.</summary>
    private static void CountFallen(Turn turn, Tournament tournament, Fighter fighter)
    {
        if (turn.Player(fighter.Party.Ruler) is not { } player) return;
        tournament.Give(player.Id, 0);      // he takes part, and is told when it ends
        Fallen.OfTournament.Note(player, fighter, tournament.Round.RewardEnd);
    }

    private static void Tell(Turn turn, Party army, Hold hold, Battle battle, Loot loot, bool isFull)
    {
        var news = (battle.Won, hold.Ruler) switch
        {
            (true, _) when isFull => TournamentNews.Overflow, (true, 0) => TournamentNews.WonFromBoss, (true, _) => TournamentNews.WonFromRuler,
            (false, 0) => TournamentNews.LostToBoss, _ => TournamentNews.Beaten,
        };
        TournamentNews.Tell(turn, army.Ruler, news, hold, 0, "", loot.Items);
        if (!battle.Won) return;
        TournamentNews.Tell(turn, hold.Ruler, TournamentNews.TileLost, hold, Tournament.Of(turn).Earned(hold), Rulers.Find(turn, army.Ruler)?.Name ?? "");
        foreach (var guest in battle.Defenders.Select(fighter => fighter.Party.Ruler).Where(ruler => ruler != hold.Ruler).Distinct())
            TournamentNews.Tell(turn, guest, TournamentNews.ReinforcementLost, hold, 0, "");
    }

    /// <summary>All who look at the tile see how much of it still stands, and whose flag is there.</summary>
    private static void Show(Turn turn, Arena arena, Battle battle)
    {
        var (fought, left) = (Foes(turn, battle, fate => fate.Fought), Foes(turn, battle, fate => fate.Survived));
        var full = Rulers.IsPlayer(battle.Defenders.FirstOrDefault()?.Party.Ruler ?? 0) ? fought : Math.Max(fought, Guards(turn, arena));
        Storm.Begin(turn, new()
        {
            tileId = arena.Number, xcoord = arena.X, ycoord = arena.Y, maxHP = Math.Max(1, full),
            curHP = left, attackerName = Rulers.Find(turn, battle.Attackers[0].Party.Ruler)?.Name ?? "",
            isBoss = arena.Kind == Arena.Boss, tileType = arena.TypeAt(arena.X, arena.Y, true),
        }, fought);
        Changed(turn, arena);
    }

    /// <summary>The might of the tile's defenders: of all who fought, or of those who are left.</summary>
    private static long Foes(Turn turn, Battle battle, Func<Fate, long> which) => Might(turn.Realm.Tables.Get<GDS_Troop>(),
        battle.Defenders.SelectMany(fighter => fighter.Troops).Select(troop => KeyValuePair.Create(troop.Key, which(troop.Value))));

    private static long Guards(Turn turn, Arena arena) => Might(turn.Realm.Tables.Get<GDS_Troop>(), Tournament.Of(turn).NaturalGuards(arena));

    public static void Changed(Turn turn, Arena arena)
    {
        for (var part = 0; part < (arena.IsGreat ? 4 : 1); part++) turn.Map.Changed(arena.X + part % 2, arena.Y + part / 2);
    }

    /// <summary>The might of all troops that stand on the tile.</summary>
    public static long Strength(Turn turn, Arena arena) =>
        Might(turn.Realm.Tables.Get<GDS_Troop>(), Garrison.Of(turn, Land.At(turn, arena.X, arena.Y)).SelectMany(army => army.Party.Troops));

    public static long Might(GDS_Troop table, IEnumerable<KeyValuePair<int, long>> troops) =>
        troops.Sum(troop => troop.Value * (table.GetItemById(troop.Key)?.MIGHT ?? 1));
}
