using static Highmarch.Rules.Constant;
using static Highmarch.Rules.Constant.AvaSocketMsgType;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

// What those who fight are told at once, and what they read afterwards.
internal sealed partial class Field
{
    private const int Find = 300;

    private IEnumerable<int> PlayersOf(int side) => Fighters(side).Where(Rulers.IsPlayer);

    private void Tell(int side, int type, long[] para, params (string, string)[] result)
    {
        foreach (var player in PlayersOf(side)) WarNews.Tell(turn, player, type, para, result);
    }

    public void TellMarches(int side) => Tell(side, StateUpdate_Ava_RallyMarch, []);
    public void TellTroops(int ruler)
    {
        if (Rulers.IsPlayer(ruler)) WarNews.Tell(turn, ruler, StateUpdate_Ava_Troops, []);
    }

    /// <summary>Whoever holds the target hears that an army comes, turns back or is there.</summary>
    public void TellAttack(WarMarch march)
    {
        if (Holder(march.Tile) is > 0 and var holder && SideOf(holder) != SideOf(march.Ruler)) Tell(SideOf(holder), StateUpdate_Ava_IncommingAttack, []);
    }

    /// <summary>All others see an army on its way.</summary>
    private void TellRoad(WarMarch march)
    {
        if (!march.IsOnTheWay) return;
        var readers = Players.Where(player => !march.Has(player) && turn.Realm.Push.Hears(player)).ToList();
        if (readers.Count == 0) return;
        var road = turn.Realm.Cipher.Encipher(RoadOf(march).ToBytes());
        foreach (var player in readers) WarNews.Tell(turn, player, StateUpdate_Ava_NewMarchLine, [], ("march", road));
    }

    /// <summary>Told alone it is read as any march of the map: both have the same fields.</summary>
    public PBMsgAVAMarchLineList.MarchLineInfo RoadOf(WarMarch march)
    {
        var ((x, y), (toX, toY), holder) = (WarLand.Place(march.From), WarLand.Place(march.Tile), Holder(march.Tile));
        return new()
        {
            marchId = march.Id, fromPlayerId = march.Ruler, fromX = x, fromY = y, toX = toX, toY = toY,
            marchType = march.Type, marchStatus = march.Status, isWin = march.Win,
            startTimeStamp = (int)march.Start, endTimeStamp = (int)march.Due, oneWayTime = (int)march.Way,
            fromAllianceId = SideOf(march.Ruler), toAllianceId = holder > 0 ? SideOf(holder) : 0,
        };
    }

    public void TellScores()
    {
        foreach (var side in new[] { One, Two })
            foreach (var scored in new[] { One, Two })
                Tell(side, StateUpdate_Ava_Score, [turn.Realm.Number, scored, Score(scored)], ("incRate", Text(RateOf(scored))));
    }

    /// <summary>A tile has another holder: that changes scores, wonders and boosts of both sides.</summary>
    private void TellChange(int tile, int was, int ruler)
    {
        var kind = Kind(tile);
        TellScores();
        foreach (var side in new[] { One, Two })
        {
            if (kind == TILE_TYPE_AVA_WONDER || IsGreatWonder(kind)) Tell(side, StateUpdate_Ava_WonderTileNumChange, [], ("own", Wonders(side)), ("enemy", Wonders(Enemy(side))));
            if (kind is TILE_TYPE_AVA_ATTACK or TILE_TYPE_AVA_LIFE or TILE_TYPE_AVA_SPEED or TILE_TYPE_AVA_ATTACK_REDUCE or TILE_TYPE_AVA_LIFE_REDUCE)
                Tell(side, StateUpdate_Ava_Buff, []);
            Tell(side, StateUpdate_Ava_OwnTotalDataCount, [], ("myTileCount", Text(Held(side).Count())));
        }
        TellProtection(tile);
        if (!IsGreatWonder(kind)) return;
        if (ruler > 0)
        {
            if (was > 0) Tell(SideOf(was), StateUpdate_Ava_SuperWonderOwnershipChange, [1, 0]);
            Tell(SideOf(ruler), StateUpdate_Ava_SuperWonderOwnershipChange, [0, ruler]);
            Line($"2#{Text(Number)}#{Text(turn.Now)}#{NameOf(SideOf(ruler))}###############0#0");
        }
    }

    private void TellProtection(int tile)
    {
        foreach (var side in new[] { One, Two }) Tell(side, StateUpdate_Ava_ProtectionTime, [], ("tile", Text(tile)), ("end", Text(ProtectedUntil(tile))));
    }

    /// <summary>Tells that an outpost has moved: both places look different now, and whoever was on his way to the old one attacks nobody.</summary>
    private void TellMove(int side, int from, int to)
    {
        TellProtection(from);
        TellProtection(to);
        Tell(side, StateUpdate_Ava_IncommingAttack, []);
    }

    /// <summary>The log tells when the other side takes the lead.</summary>
    public void TellLead()
    {
        var (one, two) = (Score(One), Score(Two));
        var leader = one > two ? One : Two;
        if (one == two || leader == file.Int("leads")) return;
        file.Set(leader, "leads");
        Line($"{Head(AvaActivityLogType.LOG_TYPE_WINNING_POSITION_CHANGE)}{NameOf(leader)}");
    }

    private string Wonders(int side) => $"{Text(Held(side).Count(tile => IsGreatWonder(Kind(tile))))}:{Text(Count(side, TILE_TYPE_AVA_WONDER))}";

    /// <summary>A line of the war's log, for both sides.</summary>
    private void Line(string line)
    {
        foreach (var side in new[] { One, Two }) Tell(side, StateUpdate_Ava_ActivityLog, [], ("activityLog", line));
    }

    private static string Plain(string name) => name.Replace('#', ' ').Replace(':', ' ').Replace(',', ' ');
    public string NameOf(int band) => Plain(Bands.Name(turn, band));
    private string Who(int ruler) => $"{Text(ruler)}#{Plain(Rulers.Find(turn, ruler)?.Name ?? "")}#{Text(turn.Realm.Number)}";

    private string Tile(int tile)
    {
        var (x, y) = WarLand.Place(tile);
        return $"{Text(Kind(tile))}#{Text(x)}#{Text(y)}";
    }

    private string Head(int type) => $"{Text(type)}#{Text(Number)}#{Text(turn.Now)}#";

    /// <param name="earned">Points of all who took part, by ruler; none where nobody had to be fought.</param>
    private void Log(WarMarch march, int tile, int holder, bool won, Dictionary<int, long> earned)
    {
        var type = march.Type == AvaMarchType.RALLYATTACK ? AvaActivityLogType.LOG_TYPE_RALLYATTACK : AvaActivityLogType.LOG_TYPE_ATTACK;
        var reader = march.Members.Prepend(march).Select(army => army.Ruler).Append(holder).FirstOrDefault(Rulers.IsPlayer);
        var report = reader > 0 && earned.Count > 0 ? ReportShelf.NewestOfWar(turn.Player(reader)!) : 0;
        if (report > 0) ReportShelf.Share(turn, reader, (int)report);
        Line($"{Head(type)}#{Who(march.Ruler)}#{Tile(tile)}##{(won ? 1 : 0)}#{Scores(SideOf(march.Ruler), march.Ruler)}#{Text(report > 0 ? reader : 0)}#{Text(report)}");
        if (holder > 0) Line($"{Head(AvaActivityLogType.LOG_TYPE_DEFENCE)}#{Who(holder)}#{Tile(tile)}##{(won ? 0 : 1)}#{Scores(SideOf(holder), holder)}#0#0");

        // What the side has earned, and who how much of it.
        string Scores(int side, int first)
        {
            var own = earned.Where(entry => SideOf(entry.Key) == side).ToDictionary();
            own.TryAdd(first, 0);
            return $"{Text(own.Values.Sum())}####{string.Join(',', own.Select(entry => $"{Text(entry.Key)}:{Text(entry.Value)}"))}";
        }
    }

    /// <summary>His allies read it in the war's chat as well, from where they can join him.</summary>
    public void LogRally(WarMarch march)
    {
        if (!Measure.Rally(turn, march.Ruler)) return;
        var line = $"{Head(AvaActivityLogType.LOG_TYPE_START_RALLY)}#{Who(march.Ruler)}#{Tile(march.Tile)}#{Text(march.Leaves - turn.Now)}";
        Line(line);
        Talk.Put(turn, Talk.WarMembers, SideOf(march.Ruler), Tree.Of(("from", march.Ruler), ("text", ""), ("time", turn.Now), ("kind", "1"), ("extra", line)));
    }

    /// <param name="tile">What they fight for together.</param>
    public void LogHelp(WarMarch march, int helped, int tile)
    {
        var type = march.Type == AvaMarchType.RALLYREINFORCE ? AvaActivityLogType.LOG_TYPE_JOIN_RALLYATTACK : AvaActivityLogType.LOG_TYPE_REINFOCE;
        Line($"{Head(type)}#{Who(march.Ruler)}#{Tile(tile)}####{Who(helped)}");
    }

    /// <summary>The place as reports tell it.</summary>
    private Spot Spot(int tile, int holder) => new(WarLand.Place(tile).X, WarLand.Place(tile).Y, Kind(tile), 1, holder, 0, 0);

    private HashObject OfWar => Tree.Of((ReportShelf.War, Number), ("ava", 1));

    private void Report(WarMarch march, int tile, int holder, Battle battle, bool conquered)
    {
        var (nothing, found) = (new Dictionary<int, long>(), new Dictionary<int, IReadOnlyDictionary<int, long>>());
        // A rally's leader takes what a camp has, and he alone reads of it.
        if (battle.Won && Kind(tile) == TILE_TYPE_AVA_MERCENERY) found[march.Ruler] = new Dictionary<int, long> { [GoodsOn(tile).Item] = GoodsOn(tile).Count };
        Reports.Fought(turn, march.Type, Spot(tile, holder), battle, new(new long[8], nothing, Own: found), conquered, OfWar);
        foreach (var reader in battle.Attackers.Concat(battle.Defenders).Select(fighter => fighter.Party.Ruler).Where(Rulers.IsPlayer).Distinct())
            WarNews.Tell(turn, reader, StateUpdate_Ava_Report, []);
    }

    private void Scout(WarMarch march)
    {
        var (holder, troops) = (Holder(march.Tile), new Dictionary<int, long>());
        if (holder > 0 && SideOf(holder) == SideOf(march.Ruler)) return;        // taken since they left: he would read that he was scouted by himself, or by an ally
        foreach (var (kind, count) in Defenders(march.Tile).SelectMany(army => army.Party.Troops)) troops[kind] = troops.GetValueOrDefault(kind) + count;
        var seen = Tree.Of(("unts", ReportForm.Counts("u", troops)));
        if (turn.Player(holder) is { } player)
        {
            var skills = player.Seed.Children("player", WarSkills.Kept).Where(skill => skill.Value.Int() > 0);
            seen["tch"] = Tree.Of([.. skills.Select(skill => ("avaps" + skill.Key, (object?)skill.Value.Int()))]);
        }
        var scouts = Nobody(march.From, new Dictionary<int, long>()) with { Ruler = march.Ruler };
        Reports.Scouted(turn, scouts, Spot(march.Tile, holder), seen, Tree.Of((ReportShelf.War, Number), ("ava", 1), ("marchType", AvaMarchType.SCOUT)));
        if (Rulers.IsPlayer(march.Ruler)) WarNews.Tell(turn, march.Ruler, StateUpdate_Ava_Report, []);
    }

    private static readonly (int Item, int Count)[] finds = [(6802, 1), (5002, 1), (3, 2), (10005, 1), (6803, 1)];

    private (int Item, int Count) GoodsOn(int tile) => finds[Chance.Below(finds.Length, (long)tile + turn.Now / Find * WarLand.Tiles, 150)];

    /// <summary>Gives a ruler the goods that lie on a tile.</summary>
    private void GiveGoods(int ruler, int tile)
    {
        if (turn.Player(ruler) is not { } player) return;
        var (item, count) = GoodsOn(tile);
        player.GiveItem(item, count);
        WarNews.Tell(turn, ruler, StateUpdate_Ava_Item, [], (Text(item), Text(count)));
    }

    /// <summary>Tiles of goods bring something every five minutes.</summary>
    public void Harvest()
    {
        var last = file.Long("harvest");
        if (turn.Now / Find == last / Find) return;
        file.Set(turn.Now, "harvest");
        if (last == 0) return;
        foreach (var tile in Held(One).Concat(Held(Two)).Where(tile => Kind(tile) == TILE_TYPE_AVA_ITEM).ToList()) GiveGoods(Holder(tile), tile);
    }
}
