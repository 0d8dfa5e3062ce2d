namespace Highmarch.Realm;

/// <summary>
/// The great beast's tile. It answers each army with as much might as that brings, for a few rounds: so everybody can hurt it, and
/// whoever comes from behind, or while it is weak, hurts it more and loses less.
/// </summary>
internal sealed class WorldBossHost : IHost
{
    /// <summary>Boosts count less on the way to it, to that power.</summary>
    public const float SpeedPower = 0.5f;
    public const int Marches = 2;
    private const int Rounds = 4;

    public Spot? At(Turn turn, int x, int y) =>
        WorldBoss.On(turn, x, y) is > 0 and var boss ? new(x, y, Constant.TileType.PLAIN, 1, 0, 0, 0, boss) : null;

    public bool Takes(Turn turn, int marchType, Party army, Spot target) => marchType == Constant.MarchType.ATTACK && target.Boss > 0;

    public long Send(Turn turn, int marchType, Party army, Spot target, long seconds)
    {
        if (WorldBoss.Now(turn) is not { IsAlive: true }) throw new Refusal(Refusal.Over, "The beast has fallen.");
        CheckRoom(turn, turn.Player(army.Ruler)!.City(army.City), army.March);
        return seconds;
    }

    /// <summary>Whether the army goes against the beast, or waits for a rally that does.</summary>
    public static bool IsAgainst(Turn turn, Outgoing army) =>
        army.Record.Int("worldBossId") > 0 || (Rally.Find(turn, army.Record.Int("rallyId")) is { } rally && WorldBoss.On(turn, rally.To.X, rally.To.Y) > 0);

    /// <summary>Refuses the army when enough others of its city are out against the beast.</summary>
    public static void CheckRoom(Turn turn, City city, int army)
    {
        if (Outgoing.All(city).Count(other => other.Id != army && IsAgainst(turn, other)) >= Marches + Skins.Number(turn.Realm.Tables, city, SkinTarget.BossMarches))
            throw new Refusal(Constant.ErrorCode.EnoughAgainstBeast, "No more of this city's armies can go against the beast.");
    }

    /// <summary>Troops in the order in which the client lists them: the speed of the last ones counts.</summary>
    public static IEnumerable<(int Id, long Count)> AsShown(Tables tables, IEnumerable<(int Id, long Count)> troops) =>
        troops
            .Select(troop => (Troop: troop, Row: tables.Get<GDS_Troop>().GetItemById(troop.Id)))
            .OrderByDescending(it => it.Row?.TIER)
            .ThenByDescending(it => it.Row?.Type)
            .Select(it => it.Troop);

    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
    {
        if (WorldBoss.Now(turn) is not { IsAlive: true } boss) return new(Vain: InVain.Gone);
        var (tables, row, place) = (turn.Realm.Tables, boss.Row, boss.Message());
        var isFront = place.IsHitInFront(army[0].X, army[0].Y);
        var rage = (_Global.INT32(row.boss_buff) + _Global.INT32(isFront ? row.front_buff : row.back_buff)
            + boss.Status switch { WorldBoss.Angry => _Global.INT32(row.angry_buff), WorldBoss.Weak => _Global.INT32(row.weak_buff), _ => 0 }) / 100.0;
        var each = WorldBoss.Might(tables, boss.Kind);
        var came = army.Select(party => party.Troops.Sum(troop => troop.Value * WorldBoss.Might(tables, troop.Key))).ToList();
        var claws = new Party(0, 0, target.X, target.Y, new Dictionary<int, long> { [boss.Kind] = Math.Max(1, Math.Min(came.Sum(), boss.Left) / each) }, 0, []);
        var battle = BattleRules.Fight(tables.Get<GDS_Troop>(), [.. army.Select(party => Strong(turn, party))], [new(claws, rage, rage)], Rounds);
        var isLast = boss.Left - claws.Troops[boss.Kind] * each < each && battle.Defenders[0].Troops[boss.Kind].Survived == 0;
        var felled = isLast ? boss.Left : Math.Max(1, MarchParty.Felled(tables, battle.Defenders[0]));
        battle = battle with { Won = felled >= battle.Attackers.Sum(fighter => MarchParty.Felled(tables, fighter)) };
        for (var i = 0; i < army.Count; i++)
        {
            var damage = boss.Strike(turn, new(turn.Now, army[i].Ruler, army[i].X, army[i].Y, (long)Math.Ceiling(felled * (double)Math.Max(1, came[i]) / Math.Max(1, came.Sum()))));
            if (turn.Player(army[i].Ruler) is not { } player) continue;
            if (damage > 0 && !boss.IsAlive) Talk.Announce(turn, $"{player.Name}:{boss.Place.X},{boss.Place.Y}:Chat.BeastFelled", "worldBoss");
            var won = WorldBossBoard.Struck(turn, player, boss, killed: damage > 0 && !boss.IsAlive);
            // Each reads of his own army, and of the whole beast: only some of its claws have answered.
            var health = new Dictionary<int, Fate> { [boss.Kind] = new(Claws(boss.Left + damage), Claws(boss.Left), 0) };
            var told = battle with { Attackers = [battle.Attackers[i]], Defenders = [battle.Defenders[0] with { Troops = health }] };
            Reports.Fought(turn, Constant.MarchType.EMAIL_WORLDBOSS, target, told, new(new long[8], won),
                more: Tree.Of(("boxContent", Tree.Of(("worldBossScore", damage), ("isFront", isFront ? 1 : 0), ("bossStatus", place.status)))));
            Deeds.Done(turn, player, Deed.WorldBoss);
        }
        WorldBossNews.Tell(turn);
        return new(battle);

        long Claws(long health) => (health + each - 1) / each;
    }

    private static Contender Strong(Turn turn, Party party) =>
        Outgoing.Find(turn, party.March) is { } march ? MarchParty.Strong(turn, march, true) : Garrison.Led(turn, party);
}
