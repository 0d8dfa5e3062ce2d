/*
 * Lets players send, list, refresh and recall armies on a battle's field, and see the attacks and
 * the marches of others there. Requests that only read look up the battle with WarRealm.Of and
 * answer with an empty list or null where there is none, while sending and recalling go through
 * WarRealm.InBattle. Send does all its checks of target, troops, knight, heroes and room first,
 * and only then builds a record and gives it to field.Send, so an order that fails a check adds no
 * march. The marches live in the Field, and the troops, knights and heroes at the outpost are read
 * through Field and Deployed.
 */
using static Highmarch.Rules.Constant;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>Armies that players send over the field.</summary>
internal sealed class WarMarchRealm : IArea
{
    private const int ShortestWay = 30, ShortestRally = 60, LongestRally = 600;

    public void Open(Endpoints at)
    {
        at.AddWar(3, 1, Send);
        at.AddWar(3, 2, (call, _) =>
        {
            var list = new PBMsgAVAMarchList();
            if (WarRealm.Of(call) is not { } war) return list;      // clients ask while any battle is on, also those whose rulers have none
            list.marchlist.AddRange(war.Field.Armies.Where(march => IsListed(call.Player, war, march)).Select(war.Told.March));
            return list;
        });
        at.AddWar(3, 3, (call, request) =>
        {
            if (WarRealm.Of(call) is not { } war) return null;          // a client that slept through the battle's end asks for each march
            var id = request.updateMarchInfo?.marchId ?? 0;
            // Arrive comes before the lookup, so the answer shows the march as that call leaves
            // it. If March then finds nothing, or the march is the enemy's, the client is told
            // that it is gone.
            war.Field.Arrive(id);
            return war.Field.March(id) is { } march && war.Field.SideOf(march.Ruler) == war.Side ? war.Told.One(march) : Gone(call, war, id);
        });
        at.AddWar(3, 4, (call, _) =>
        {
            var list = new PBMsgAvaIncommingAttackList();
            if (WarRealm.Of(call) is not { } war) return list;
            // Only attacks already on their way count: scouts are left out by their type, and a
            // rally that still waits by its status. The holder must be above 0 before his side is
            // asked for, as 0 is a tile that nobody holds.
            var enemies = war.Field.Armies.Where(march =>
                march is { Status: AvaMarchStatus.OUTBOUND, Type: AvaMarchType.ATTACK or AvaMarchType.RALLYATTACK }
                && war.Field.SideOf(march.Ruler) != war.Side
                && war.Field.Holder(march.Tile) is > 0 and var holder
                && war.Field.SideOf(holder) == war.Side);
            list.marchlist.AddRange(enemies.Select(war.Told.Attack));
            return list;
        });
        at.AddWar(3, 5, (call, request) =>
        {
            // The number alone shows whose march it is: 20307 / 100 is 203. So ownership can be
            // checked before the lookup, and a march of his own that has ended is answered as gone
            // instead of refused.
            var war = WarRealm.InBattle(call);
            // Its tile may have been given up a moment ago: then it is on its way already.
            if (request.recallMarchId / WarMarch.OfARuler != call.Player.Id) throw new Refusal(Refusal.BadRequest, "That is no march of yours.");
            if (war.Field.March(request.recallMarchId) is not { } march) return Gone(call, war, request.recallMarchId);
            war.Field.Recall(march);
            return war.Told.One(march);
        });
        at.AddWar(3, 7, (call, _) =>
        {
            var list = new PBMsgAVAMarchLineList();
            if (WarRealm.Of(call) is not { } war) return list;      // as above
            // Due is the arrival for who goes out and the return for who comes home. A march whose
            // moment has come is left out, even if it still has its old status. Has also leaves
            // out rallies that carry troops of this player.
            list.marchLineList.AddRange(war.Field.Armies.Where(march => march.IsOnTheWay && march.Due > call.Now && !march.Has(call.Player.Id)).Select(war.Field.RoadOf));
            return list;
        });
        at.AddWar<PBMessage>(3, 8, (_, _) => null);
    }

    /// <summary>Own marches, and all rallies of the alliance. Who is with a rally already is a part of it.</summary>
    private static bool IsListed(Player player, WarRealm.Place war, WarMarch march)
    {
        // Has is true for rallies that he has joined too, so these are listed in any status. Of
        // his own marches just the returning scouts are hidden.
        if (march.Has(player.Id)) return march is not { Type: AvaMarchType.SCOUT, Status: AvaMarchStatus.RETURNING };
        return march is { Type: AvaMarchType.RALLYATTACK, Status: AvaMarchStatus.RALLYING or AvaMarchStatus.OUTBOUND } && war.Field.SideOf(march.Ruler) == war.Side;
    }

    /// <summary>A march that has ended, his own or an ally's, is told as one that comes home this second: so it leaves the client's list.</summary>
    private static PBMsgAVAMarch Gone(Call call, WarRealm.Place war, int id)
    {
        var home = war.Field.OutpostOf(call.Player.Id);
        // This record is made for the answer alone and is not given to the field. It starts and
        // ends at the asking player's outpost, whoever owned the march.
        var record = Tree.Of(
            ("id", id), ("type", AvaMarchType.REINFORCE), ("status", AvaMarchStatus.RETURNING), ("from", home), ("tile", home), ("back", call.Now), ("win", 3));
        return war.Told.One(new(record));
    }

    private static PBMsgAVAMarch Send(Call call, PBMsgReqAVA request)
    {
        var (war, wanted) = (WarRealm.InBattle(call), request.reqMarchInfo ?? throw new Refusal(Refusal.BadRequest, "Which march?"));
        var (field, player, type) = (war.Field, call.Player, wanted.marchType);
        // This must come before Number, which doesn't check its range: x = Side + 1 in row 1 would
        // give the same number as x = 1 in row 2.
        if (!WarLand.Has(wanted.toXCoord, wanted.toYCoord)) throw new Refusal(Refusal.BadRequest, "There is no such tile.");
        var (from, tile) = (field.OutpostOf(player.Id), WarLand.Number(wanted.toXCoord, wanted.toYCoord));
        CheckTarget(call, war, type, tile, wanted.joinRallyAttackMarchId);
        // The holder is compared only if the client has named one, so that an attack doesn't
        // strike somebody other than the player saw on the tile.
        if (type is AvaMarchType.ATTACK or AvaMarchType.RALLYATTACK && wanted.holderSpecified && !field.Finds(tile, wanted.holder)) throw MarchOrder.Misfit;
        var ((x, y), (toX, toY)) = (WarLand.Place(from), WarLand.Place(tile));
        // Scouts return from here, before the limit of armies: they take no troops, knight or
        // heroes, and the shortest way doesn't hold for them. A scout march of any status blocks
        // the next one.
        if (type == AvaMarchType.SCOUT)
        {
            if (field.MarchesOf(player.Id).Any(march => march.Type == AvaMarchType.SCOUT)) throw new Refusal(Constant.ErrorCode.ScoutsAreOut, "Your scouts are out.");
            return war.Told.One(field.Send(WarMarch.New(field.FreeNumber(player.Id), type, from, tile,
                new Dictionary<int, long>(), 0, [], call.Now, WarRules.ScoutSeconds(x, y, toX, toY))));
        }
        // No status is asked for, so an army on its way home still takes up a place.
        if (field.MarchesOf(player.Id).Count(march => march.Type != AvaMarchType.SCOUT) >= WarRules.MarchLimit(WarSkills.Row(call.Realm.Tables, player, WarRules.MarchSkill)))
            throw new Refusal(Constant.ErrorCode.NoMoreArmies, "No other army can march now.");
        var (troops, knight) = (Troops(war, player, wanted), Knight(field, player, wanted.knightid));
        // The knight is needed first, as his gear adds to the room. A hero named twice counts
        // once, both for the limit and for the speed.
        var (room, heroes) = (Room(field, player, knight), wanted.herolist.Select(hero => (long)hero).Distinct().ToList());
        if (field.Times.IsGreat && heroes.Count > WarRules.HeroesForGreatWonder) throw new Refusal(Refusal.NotNow, "So many heroes don't go together.");
        if (!heroes.TrueForAll(Idle(field, player).Contains)) throw new Refusal(Constant.ErrorCode.HeroNotReady, "This hero can't go.");
        if (troops.Values.Sum() > room) throw new Refusal(Constant.ErrorCode.TooManyTroops, $"{room} can march together.");
        // Speed needs the final troops, heroes and knight. A way of 12 seconds becomes 30.
        var way = Math.Max(ShortestWay, MarchRules.Time(x, y, toX, toY, Speed(field, player, troops, heroes, knight)));
        // Arriving in the very second of departure is in time: at 900, with a rally that leaves at
        // 1000, a way of 100 passes and 101 is refused. CheckTarget has already found the rally,
        // so March gives one here.
        if (type == AvaMarchType.RALLYREINFORCE && call.Now + way > field.March(wanted.joinRallyAttackMarchId)!.Leaves)
            throw new Refusal(Constant.ErrorCode.TooLateForRally, "They would come too late.");
        var record = WarMarch.New(field.FreeNumber(player.Id), type, from, tile, troops, knight?.Int("knightId") ?? 0, heroes, call.Now, way);
        // The wait is written before field.Send takes the record. The wanted time is held between
        // 60 and 600: 0 waits 60 seconds, 5000 waits 600.
        if (type == AvaMarchType.RALLYATTACK) WarDeeds.Wait(record, call.Now + Math.Clamp(wanted.rallyTime, ShortestRally, LongestRally));
        if (type == AvaMarchType.RALLYREINFORCE) record.Set(wanted.joinRallyAttackMarchId, "rally");
        var march = field.Send(record);
        // Who joins a rally marches to its caller's outpost, but the log gets the tile that the
        // rally is going for. Without a rally it is the reinforced tile itself.
        if (type == AvaMarchType.RALLYATTACK) field.LogRally(march);
        else if (type is AvaMarchType.REINFORCE or AvaMarchType.RALLYREINFORCE && field.Holder(tile) is > 0 and var helped)
            field.LogHelp(march, helped, field.March(march.Rally)?.Tile ?? tile);
        field.TellAttack(march);
        field.TellMarches(war.Side);
        return war.Told.One(march);
    }

    /// <summary>The most troops of a march that this knight leads.</summary>
    internal static long Room(Field field, Player player, HashObject? knight)
    {
        // Without a knight the gear adds nothing. The room from the flames comes on top of the
        // troop limit.
        var (turn, gear) = (field.Turn, knight == null ? 0 : GearStore.Of(field.Turn, player).Followers(knight));
        return WarRules.TroopLimit(WarSkills.Row(turn.Realm.Tables, player, WarRules.MarchSkill), gear, AllianceRoom(turn, field.SideOf(player.Id)))
            + FlameHelp.Of(turn.Realm.Tables, player, AtOutpost(field, player)).Room;
    }

    internal static double Speed(Field field, Player player, IReadOnlyDictionary<int, long> troops, IReadOnlyList<long> heroes, HashObject? knight)
    {
        // Sums up what the side's tiles and the player's own bonuses give to each kind of unit,
        // then lets the knight's gear change the result. The player must have a city, as First
        // throws without one.
        var (turn, boosts) = (field.Turn, WarBoosts.Sums(field, field.SideOf(player.Id), player));
        var bonus = new Bonuses(turn.Realm.Tables, new(player, player.Cities.First()), turn.Now)
            .OfWar(kind => (float)boosts[(BuffTarget.UnitSpeed, kind)].Sum(), heroes, [.. Deployed.Heroes(player)]);
        if (knight != null) bonus = GearStore.Of(turn, player).Equip(bonus, knight, gathers: false);
        return MarchRules.Speed(troops.Select(troop => (troop.Key, troop.Value)), bonus, turn.Realm.Tables.Get<GDS_Troop>());
    }

    private static void CheckTarget(Call call, WarRealm.Place war, int type, int tile, int rally)
    {
        var (field, kind, holder) = (war.Field, war.Field.Kind(tile), war.Field.Holder(tile));
        var isOurs = holder > 0 && field.SideOf(holder) == war.Side;
        // A rally that has left or is full is refused here with its own reason, before the general
        // refusal below could hide it.
        if (type == AvaMarchType.RALLYREINFORCE) CheckRally(field, rally);
        // Bogs are no target for any march. A tile without a holder isn't ours, so it can be
        // attacked or scouted but not reinforced. For joining a rally the tile must be where the
        // rally started, and he may neither have called it nor be in it. Any other type is
        // refused.
        var fits = !WarLand.IsBog(kind) && type switch
        {
            AvaMarchType.ATTACK or AvaMarchType.RALLYATTACK or AvaMarchType.SCOUT => !isOurs,
            AvaMarchType.REINFORCE => isOurs && tile != field.OutpostOf(call.Player.Id),
            AvaMarchType.RALLYREINFORCE => field.March(rally) is { } march
                && march.From == tile
                && field.SideOf(march.Ruler) == war.Side
                && march.Ruler != call.Player.Id
                && field.With(march).All(member => member.Ruler != call.Player.Id),
            _ => false,
        };
        if (!fits) throw new Refusal(Constant.ErrorCode.WrongTarget, "Your troops can't do that there.");
        // Scouts may go to a protected tile. Protection is over in the second that ProtectedUntil
        // gives.
        if (type is AvaMarchType.ATTACK or AvaMarchType.RALLYATTACK && (field.ProtectedUntil(tile) > call.Now || field.IsSpared(holder)))
            throw new Refusal(Constant.ErrorCode.Protected, "This tile is under protection.");
    }

    /// <summary>The others may have set out, or taken its last place, while he chose his troops.</summary>
    private static void CheckRally(Field field, int id)
    {
        if (field.March(id) is not { Status: AvaMarchStatus.RALLYING } rally) throw Rallies.Left();
        // Joining is possible while With gives fewer than Places - 1 armies.
        if (field.With(rally).Count() + 1 >= FieldTold.Places) throw new Refusal(Constant.ErrorCode.RallyIsFull, "The rally is full.");
    }

    private static Dictionary<int, long> Troops(WarRealm.Place war, Player player, PBMsgReqAVA.ReqMarchInfo wanted)
    {
        var (there, troops) = (war.Field.AtOutpost(player), new Dictionary<int, long>());
        // TryAdd refuses a kind that is listed twice. Otherwise, with 4000 there, two entries of
        // 3000 would each pass the check. A kind that isn't there counts as 0, so even one is too
        // many.
        foreach (var unit in wanted.unitlist)
            if (unit.count < 1 || unit.count > there.GetValueOrDefault(unit.unitId) || !troops.TryAdd(unit.unitId, unit.count))
                throw new Refusal(Constant.ErrorCode.FewerAtOutpost, "So many are not at your outpost.");
        return troops.Count > 0 ? troops : throw new Refusal(Refusal.BadRequest, "Who shall march?");
    }

    private static HashObject? Knight(Field field, Player player, int id)
    {
        // Null means that the army goes without a knight. Any other number must be a knight at the
        // outpost who neither defends it nor is out with another march, or the order is refused.
        if (id == 0) return null;
        var knight = Deployed.Knights(player).Select(at => at.Knight).FirstOrDefault(knight => knight.Int("knightId") == id);
        return knight != null && Deployed.Defender(player) != id && field.MarchesOf(player.Id).All(march => march.Knight != id)
            ? knight
            : throw new Refusal(Constant.ErrorCode.KnightNotAtOutpost, "This knight is not here.");
    }

    /// <summary>The heroes at the outpost. The flames of all of them make room for more troops: who rests counts, and whoever stays.</summary>
    private static IEnumerable<long> AtOutpost(Field field, Player player) => Deployed.Heroes(player).Except(field.MarchesOf(player.Id).SelectMany(march => march.Heroes));

    /// <summary>Those who could go now, or fight there.</summary>
    internal static HashSet<long> Idle(Field field, Player player) => [.. AtOutpost(field, player).Where(hero => field.Wakes(hero) == 0)];

    /// <summary>How many troops more the alliance's skill lets march together.</summary>
    internal static long AllianceRoom(Turn turn, int band)
    {
        // Where the table has no row for this level, or the row's buff isn't found, the alliance
        // adds 0.
        var level = BandSkills.Level(turn, band, WarRules.TroopsOfAlliance);
        var row = turn.Realm.Tables.Get<GDS_AllianceSkill>().GetItemById(Text(WarRules.TroopsOfAlliance), Text(level));
        return row == null ? 0 : turn.Realm.Tables.Get<GDS_Buff>().GetItemById(row.BUFF_ID)?.VALUE ?? 0;
    }
}
