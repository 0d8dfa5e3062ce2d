namespace Highmarch.Realm;

/// <summary>A fight as each of its players reads it: the same numbers for all, with the reader's own army at the head of his side.</summary>
internal sealed class FightReport(Turn turn, int marchType, Spot target, Battle battle, Loot loot, bool conquered)
{
    /// <summary>Percent of the fallen whom the hospital can take, without any study.</summary>
    private const int Cured = 50;
    private static readonly int[] Rallies = [Constant.MarchType.RALLY_ATTACK, Constant.MarchType.JION_RALLY_ATTACK];
    private static readonly int[] Taking = [Constant.MarchType.ATTACK, .. Rallies];

    private readonly GDS_Troop troops = turn.Realm.Tables.Get<GDS_Troop>();
    private readonly FightLog log = new(turn, target, battle);

    /// <summary>The players who get the report: both sides, and whose city it is, even if it stood empty.</summary>
    public IEnumerable<int> Readers => battle.Attackers.Concat(battle.Defenders).Select(fighter => fighter.Party.Ruler).Append(target.Ruler).Where(Rulers.IsPlayer).Distinct();

    /// <summary>Wild land that was won in vain stays wild: the attacker may hold no more.</summary>
    private bool HasNoRoom => battle.Won && !conquered && Taking.Contains(marchType) && target.Kind is < Constant.TileType.CITY and not Constant.TileType.BOG;

    /// <summary>A player builds his walls himself.</summary>
    private bool HasWall => target.Kind == Constant.TileType.CITY
        && (turn.Player(target.Ruler) is not { } player || !player.Cities.Contains(target.City) || player.City(target.City).Level(Constant.Building.WALL) > 0);

    public HashObject For(int reader)
    {
        var (came, stood) = (Leader(battle.Attackers, reader, reader), Leader(battle.Defenders, reader, target.Ruler));
        var attacks = Attacks(reader);
        var there = !attacks && stood?.Party.Ruler == reader ? reader : target.Ruler;
        // Whom a rally attacks is attacked like any other: there is no title for him else.
        var type = !attacks && Rallies.Contains(marchType) ? Constant.MarchType.ATTACK : marchType;
        var nobody = new Party(0, 0, target.X, target.Y, new Dictionary<int, long>(), 0, []);
        return ReportForm.Record(turn, type, came?.Party ?? nobody, target, there, battle.Won, Body(type, reader, attacks, came, stood));
    }

    /// <summary>The log with the reader's own side under his name.</summary>
    public HashObject Log(HashObject report, int reader) => log.For(report, Leader(battle.Attackers, reader, reader), Leader(battle.Defenders, reader, target.Ruler));

    /// <summary>Whether the reader was among those who came.</summary>
    public bool Attacks(int reader) => battle.Attackers.Any(fighter => fighter.Party.Ruler == reader);

    /// <summary>The might of those whom the player's army has felled: of all who fell on the other side, by his share in his own.</summary>
    public long Felled(int reader)
    {
        var (own, others) = Attacks(reader) ? (battle.Attackers, battle.Defenders) : (battle.Defenders, battle.Attackers);
        var (mine, all) = (own.Where(fighter => fighter.Party.Ruler == reader).Sum(Fought), own.Sum(Fought));
        return all == 0 ? 0 : (long)((double)MightLost(others) * mine / all);
    }

    /// <summary>On which side he stood, whether that won, and what his own fallen were worth.</summary>
    public (bool Attacked, bool Won, long Lost) Fared(int reader)
    {
        var attacked = Attacks(reader);
        return (attacked, battle.Won == attacked, MightLost((attacked ? battle.Attackers : battle.Defenders).Where(fighter => fighter.Party.Ruler == reader)));
    }

    /// <summary>Who has brought this upon the reader, and what it cost him: his fallen, his goods, his land.</summary>
    public ReportCause CauseFor(int reader)
    {
        var (attacked, _, lost) = Fared(reader);
        if (!attacked && reader == target.Ruler) lost += loot.Goods.Sum() + loot.Items.Values.Sum() + (conquered ? 1 : 0);
        return new(attacked ? reader : battle.Attackers.Select(fighter => fighter.Party.Ruler).FirstOrDefault(), Lost: lost);
    }

    private HashObject Body(int type, int reader, bool attacks, Fighter? came, Fighter? stood)
    {
        var isMist = type == Constant.MarchType.MistExpedition;
        // Tiles that a ruler holds know his city, too. Who helped him has lost nothing of his stores.
        var (isTheft, isHis) = (target is { Kind: Constant.TileType.CITY, City: not 0 }, attacks || reader == target.Ruler);
        var found = ReportForm.Counts("", loot.Items);
        var hasItems = isTheft || type is Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE;
        var left = battle.Attackers.Concat(battle.Defenders).Where(fighter => fighter.Party.Ruler == reader).Select(fighter => fighter.Left).ToList();
        var body = Tree.Of(
            ("winner", battle.Won ? 1 : 0), ("conquered", conquered ? 1 : 0), ("show", false), ("isDoubleReward", 0), ("stealFail", reader == target.Ruler ? loot.TheftFailed : 0),
            ("tooWeakToInspect", attacks && battle.Attackers.All(fighter => fighter.Troops.Values.All(fate => fate.Survived == 0))),
            (isMist ? "unitsJS" : "fght", Armies(type, reader)),
            // Of a city one item is taken at most, and its number stands there alone.
            ("loot", ReportForm.Loot(loot with { Goods = isHis ? loot.GoodsOf(reader) : [] }, !hasItems || !isHis ? new() : isTheft ? Tree.List(loot.Items.Keys.Take(1)) : found)),
            ("dropItems", hasItems || !attacks ? new HashObject() : ReportForm.Counts("i", loot.ItemsOf(reader))),
            ("rnds", Tree.Of((Text(reader), Enumerable.Range(0, left.Count == 0 ? 0 : left.Max(rounds => rounds.Count))
                .Select(round => left.Sum(rounds => rounds.Count == 0 ? 0 : rounds[Math.Min(round, rounds.Count - 1)])).ToArray()))));
        if (Rallies.Contains(type)) body["playerName"] = Names(reader);
        if (type == Constant.MarchType.COLLECT_RESOURCE && Deposits.At(turn, target.X, target.Y) is { } goods) body["type"] = new(goods.Type);
        if (type == Constant.MarchType.PVP) body["tileKind"] = new(target.Mark);
        if (type == Constant.MarchType.ALLIANCEBOSS) body["reportUnixTime"] = new(turn.Now);
        if (conquered || HasWall) body["wall"] = new(0);        // there was something to take, and it is told so
        if (HasNoRoom && attacks) body["noRoom"] = new(1);
        AddBoosts(body, came, stood);
        AddLeaders(body, came, stood);
        return body;
    }

    /// <summary>All attackers are side 1, all defenders side 0. A rally tells of each member too: the reader is side 2, the others follow.</summary>
    private HashObject Armies(int type, int reader)
    {
        var armies = Tree.Of(("s1", Fates(battle.Attackers)), ("s0", Fates(battle.Defenders)));
        if (!Rallies.Contains(type)) return armies;
        foreach (var (side, member) in Members(reader)) armies["s" + Text(side)] = Fates(battle.Attackers.Where(fighter => fighter.Party.Ruler == member));
        return armies;
    }

    private HashObject Names(int reader)
    {
        var names = new HashObject();
        foreach (var (side, member) in Members(reader)) names["s" + Text(side)] = new(Rulers.Find(turn, member)?.Name ?? "");
        return names;
    }

    private IEnumerable<(int Side, int Ruler)> Members(int reader) =>
        battle.Attackers.Select(fighter => fighter.Party.Ruler).Distinct().OrderBy(ruler => ruler != reader).Select((ruler, place) => (place + 2, ruler));

    /// <summary>{u5: [fought, survived, fallen, wounded among them]}.</summary>
    private static HashObject Fates(IEnumerable<Fighter> side)
    {
        var told = new HashObject();
        foreach (var kind in side.SelectMany(fighter => fighter.Troops).GroupBy(troop => troop.Key, troop => troop.Value).OrderBy(kind => kind.Key))
        {
            var (fought, survived) = (kind.Sum(fate => fate.Fought), kind.Sum(fate => fate.Survived));
            told[(TroopRules.IsDefence(kind.Key) ? "f" : "u") + Text(kind.Key)] = Tree.List(new[] { fought, survived, fought - survived, kind.Sum(fate => fate.Wounded) });
        }
        return told;
    }

    private void AddBoosts(HashObject body, Fighter? came, Fighter? stood)
    {
        var (boosts, summary) = (body.Make("playerBoost"), body.Make("newEmailInfo"));
        summary["s1MightLost"] = new(MightLost(battle.Attackers));
        summary["s0MightLost"] = new(MightLost(battle.Defenders));
        foreach (var (side, fighter) in new[] { ("s1", came), ("s0", stood) })
        {
            var isPlayers = fighter != null && turn.Player(fighter.Party.Ruler)?.Cities.Contains(fighter.Party.City) == true;
            var told = isPlayers ? ReportBoosts.Of(turn, marchType, target, fighter!) : ReportBoosts.None;
            var cured = isPlayers ? (int)Math.Round(Cured * fighter!.Strength.Healing) : 0;
            body[side.Replace("s", "side", StringComparison.Ordinal) + "CureRatio"] = Tree.Of(("base", Cured), ("buff", cured));
            boosts[side] = Tree.Of(("atkBoost", told.Attack), ("lifeBoost", told.Life), ("atkFoeBoost", told.FoesAttack), ("lifeFoeBoost", told.FoesLife));
            (summary[side + "SpeedBoost"], summary[side + "LoadBoost"], summary[side + "MarchSizeBoost"]) = (new(told.Speed), new(told.Load), new(told.Room));
        }
    }

    private void AddLeaders(HashObject body, Fighter? came, Fighter? stood)
    {
        var others = new HashObject();
        foreach (var (side, fighter) in new[] { ("s1", came), ("s0", stood) })
        {
            var heroes = fighter == null ? new HashObject() : ReportLeaders.Heroes(turn, fighter);
            body[side + "Hero"] = heroes;
            if (heroes.HasChildren) others[side] = Tree.Of(("assignHero", heroes));
            if (fighter == null) continue;
            Champion.Of(turn, fighter.Party)?.Tell(body, side);
            if (ReportRelics.Of(turn, fighter.Party) is { } relics) body["fght"]?[side == "s1" ? "attacker" : "defender"] = relics;
        }
        if (others.HasChildren) body["newHeroInfo"] = Tree.Of(("heroBoosts", ReportLeaders.Boosts(others)), ("newOtherHeroInfo", others));
    }

    private static Fighter? Leader(IReadOnlyList<Fighter> side, int reader, int owner) =>
        side.FirstOrDefault(fighter => fighter.Party.Ruler == reader) ?? side.FirstOrDefault(fighter => fighter.Party.Ruler == owner) ?? side.FirstOrDefault();

    private static long Fought(Fighter fighter) => fighter.Troops.Values.Sum(fate => fate.Fought);

    private long MightLost(IEnumerable<Fighter> side) =>
        side.SelectMany(fighter => fighter.Troops).Sum(troop => (troop.Value.Fought - troop.Value.Survived) * (troops.GetItemById(troop.Key)?.MIGHT ?? 0));
}
