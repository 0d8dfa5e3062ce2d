/*
 * Turns the state of a war field into the messages its clients read: the opening seed, single
 * tiles, the armies on a tile, marches and coming attacks. An instance serves one player, whose
 * side is taken once at construction and decides whose scores come first, which tiles count as
 * shared and whose armies Troops lists. Armies pass through the helpers Knight, Heroes and NameOf,
 * which give blanks or nothing when a ruler or knight isn't found, so a message can still be
 * filled. Attack alone weighs the player's watch tower, which decides how much it tells.
 */
using System.Globalization;
using static Highmarch.Rules.Constant;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>The field in messages, as one of its players may see it.</summary>
internal sealed class FieldTold(Turn turn, Field field, Player player)
{
    public const int Places = 10;
    /// <summary>
    /// MostMembers is only told to the client as a display limit; March lists the members of a
    /// rally without cutting them to it. SeesResearch serves both the flag in Seed and the last
    /// step of Attack, so what the client is promised and what it is sent change together.
    /// </summary>
    private const int MostMembers = 10, KnownKnights = 16, SeesResearch = 7;

    private readonly int side = field.SideOf(player.Id);

    public PBMsgAVASeed Seed()
    {
        var enemy = field.Enemy(side);
        // An enemy without an emblem gives null here, and enemyEmblemInfo is then null as well.
        // Without a watch tower the eagle eye is still told as level 1, while watchTower keeps the
        // real 0.
        var (emblem, tower) = (Bands.Emblem(turn, enemy), Home(Constant.Building.WATCH_TOWER));
        var seed = new PBMsgAVASeed
        {
            userId = player.Id, allianceId = side, tileId = field.OutpostOf(player.Id), defenseKnight = Deployed.Defender(player),
            eagleEye = new() { level = Math.Max(1, tower) },
            watchTower = new() { level = tower, canSeeEnemyResearch = tower >= SeesResearch },
            embassy = new() { level = Home(Constant.Building.EMBASSY) },
            rallyPoint = new() { level = Home(Constant.Building.RALLY_SPOT) },
            allianceRally = new() { level = 1, rallyLimit = Places }, rallyDetailDisplayLimit = MostMembers,
            occupyTileLimit = Field.HeldByASide, myTileCount = field.Held(side).Count(),
            wonderCount = Wonders(side), enemyWonderCount = Wonders(enemy),
            enemyAllianceName = field.NameOf(enemy),
            enemyEmblemInfo = emblem == null ? null : new()
            {
                curBanner = emblem.Text("curBanner"), curStyle = emblem.Int("curStyle"), curStyleColor = emblem.Text("curStyleColor"),
                curSymbol = emblem.Int("curSymbol"), curSymbolColor = emblem.Text("curSymbolColor"),
            },
        };
        // Both lists carry no names, so their order is the meaning: the player's own side first,
        // then the enemy.
        seed.allianceScores.AddRange([field.Score(side), field.Score(enemy)]);
        seed.scoreIncRate.AddRange([Text(field.RateOf(side)), Text(field.RateOf(enemy))]);
        return seed;
    }

    /// <summary>
    /// The level of the best such building in any one city, not a sum: levels 3 and 7 in two cities
    /// give 7. DefaultIfEmpty makes it 0 for a player without cities, where Max alone would throw.
    /// </summary>
    private int Home(int building) => player.Cities.Select(city => new City(player, city).Level(building)).DefaultIfEmpty().Max();

    /// <summary>
    /// Great wonders are found by testing the kind of each tile the side holds, the others by
    /// counting a single kind.
    /// </summary>
    private PBMsgAVASeed.WonderCount Wonders(int of) =>
        new() { superWonder = field.Held(of).Count(tile => Field.IsGreatWonder(field.Kind(tile))), wonder = field.Count(of, TILE_TYPE_AVA_WONDER) };

    public PBMsgAVAMap.Tile Tile(int tile)
    {
        // Holder 0 means that nobody has the tile; realm, side and name are then blank instead of
        // being looked up.
        var ((x, y), holder) = (WarLand.Place(tile), field.Holder(tile));
        return new()
        {
            xcoord = x, ycoord = y, tileId = tile, blockId = WarLand.Block(x, y), provinceId = 1, tileType = field.Kind(tile),
            serverId = holder > 0 ? turn.Realm.Number : 0, allianceId = holder > 0 ? field.SideOf(holder) : 0,
            userId = holder, userName = holder > 0 ? Rulers.Find(turn, holder)?.Name : "",
            protectTime = (int)field.ProtectedUntil(tile),
        };
    }

    /// <summary>What holding it is worth is reckoned by the client: a straight line by the tile's rate.</summary>
    public PBMsgAVATileInfo Info(int tile)
    {
        var ((x, y), holder, kind) = (WarLand.Place(tile), field.Holder(tile), field.Kind(tile));
        var ruler = holder > 0 ? Rulers.Find(turn, holder) : null;
        var info = new PBMsgAVATileInfo
        {
            xcoord = x, ycoord = y, tileId = tile, blockId = WarLand.Block(x, y), provinceId = 1, tileType = kind,
            serverId = holder > 0 ? turn.Realm.Number : 0, allianceId = holder > 0 ? field.SideOf(holder) : 0,
            userId = holder, userName = ruler?.Name ?? "",
            allianceName = holder > 0 ? field.NameOf(field.SideOf(holder)) : "",
            shared = field.IsShared(tile, side) ? 1 : 0, might = field.MightOn(tile),
            protectTime = (int)field.ProtectedUntil(tile), matchEndTime = (int)field.Times.End,
        };
        // A tile that nobody holds, or whose kind has a rate of 0, earns nothing. It goes out
        // without the start of the holding and the values for reckoning its worth, which the lines
        // below fill in.
        if (holder == 0 || Field.Rate(kind) == 0) return info;
        (info.occupationTime, info.scorePerSecond) = ((int)field.Since(tile), Field.Rate(kind));
        (info.avaPower, info.m, info.c, info.T, info.para1, info.avaPow, info.alliancePower) = ("1", "1", "1", "1", "1", "1", "1");
        (info.para2, info.para3, info.avaPP, info.n, info.s) = ("0", "0", "0", Text(Field.Rate(TILE_TYPE_AVA_WONDER)), Text(Field.Rate(kind)));
        return info;
    }

    /// <summary>
    /// Tells who holds the tile to anyone, but which armies are there only to the holder's own
    /// side.
    /// </summary>
    public PBMsgAvaTileTroops Troops(int tile)
    {
        var ((x, y), holder) = (WarLand.Place(tile), field.Holder(tile));
        var told = new PBMsgAvaTileTroops
        {
            tileId = tile, tileType = field.Kind(tile), xCoord = x, yCoord = y,
            playerId = holder, playerName = Rulers.Find(turn, holder)?.Name ?? "",
        };
        // This must come before the loop: past it, knights, heroes and exact numbers of troops are
        // added for each army.
        if (holder == 0 || field.SideOf(holder) != side) return told;
        // What stands at the outpost itself is no march of the field, so AtHome makes one up and
        // it goes first; the loop then treats both kinds alike.
        foreach (var march in AtHome(tile, holder).Concat(field.On(tile)))
        {
            // The coordinates are those of the tile the army set out from, not of the one it
            // stands on. For the army made by AtHome the two are the same.
            var ((fromX, fromY), knight) = (WarLand.Place(march.From), Knight(march));
            var info = new PBMsgAvaTileTroops.MarchInfo
            {
                marchId = march.Id, marchType = march.Type, marchStatus = march.Status,
                fromPlayerId = march.Ruler, fromPlayerName = NameOf(march.Ruler), fromXCoord = fromX, fromYCoord = fromY,
                knightId = march.Knight, cityOrder = knight.Order, knightName = knight.Name, knightLevel = knight.Level,
            };
            info.unitList.AddRange(march.Troops.Select(troop => new PBMsgAvaTileTroops.Unit { unitId = troop.Key, count = (int)troop.Value }));
            info.heroList.AddRange(Heroes(march).Select(hero => new PBMsgAvaTileTroops.HeroInfo { heroId = (int)hero.Id, heroTypeId = hero.Type, level = hero.Level }));
            told.marchList.Add(info);
        }
        return told;
    }

    /// <summary>Those who are at a player's outpost and not out stand there like an army, which has no number of its own.</summary>
    private IEnumerable<WarMarch> AtHome(int tile, int holder)
    {
        // Only the tile of the holder's own outpost has such an army. On other tiles he holds, the
        // field's marches are all there is to list.
        if (field.OutpostOf(holder) != tile || turn.Player(holder) is not { } host) yield break;
        var troops = field.AtOutpost(host).Where(troop => troop.Value > 0).ToDictionary();
        // Without troops there is no army, even if a knight is set to defend or heroes are
        // present.
        if (troops.Count == 0) yield break;
        // Heroes who are out on one of the ruler's marches are taken off, or they would be told
        // twice, here and with that march.
        var heroes = Deployed.Heroes(host).Except(field.MarchesOf(holder).SelectMany(march => march.Heroes));
        // The first value is reckoned from the ruler alone, so it is the same at each call. The
        // outpost is both start and target, and the knight is the defender chosen by the player.
        yield return new(WarMarch.New(holder * WarMarch.OfARuler, AvaMarchType.REINFORCE, tile, tile, troops, Deployed.Defender(host), heroes, turn.Now, 0))
        {
            Status = AvaMarchStatus.DEFENDING,
        };
    }

    /// <summary>
    /// The message for a single march has a MarchInfo type of its own. Writing the one to bytes and
    /// reading them as the other saves filling it twice, but it rests on both types having the same
    /// layout: a value added in March arrives here only if both know it.
    /// </summary>
    public PBMsgAVAMarch One(WarMarch march) => new() { marchinfo = PBMessage.FromBytes<PBMsgAVAMarch.MarchInfo>(March(march).ToBytes()) };

    public PBMsgAVAMarchList.MarchInfo March(WarMarch march)
    {
        // The holder is whoever has the target tile now, so the toPlayer and toAlliance values can
        // change while the army is under way.
        var ((x, y), (toX, toY), holder, knight) = (WarLand.Place(march.From), WarLand.Place(march.Tile), field.Holder(march.Tile), Knight(march));
        var told = new PBMsgAVAMarchList.MarchInfo
        {
            marchId = march.Id, activityid = field.Number, serverid = turn.Realm.Number,
            fromPlayerId = march.Ruler, fromPlayerName = NameOf(march.Ruler),
            fromAllianceId = field.SideOf(march.Ruler),
            fromXCoord = x, fromYCoord = y, fromTileId = march.From, fromTileType = TILE_TYPE_AVA_PLAYER,
            toserverid = turn.Realm.Number, toPlayerId = holder, toPlayerName = holder > 0 ? NameOf(holder) : "",
            toTileId = march.Tile, toTileType = field.Kind(march.Tile),
            toAllianceId = holder > 0 ? field.SideOf(holder) : 0, toXCoord = toX, toYCoord = toY,
            marchType = march.Type, marchStatus = march.Status,
            marchTimestamp = (int)march.Start, destinationEta = (int)march.Eta, returnEta = (int)march.Back,
            knightId = march.Knight, cityOrder = knight.Order, knightName = knight.Name, knightLevel = knight.Level,
            oneWaySecond = (int)march.Way, isWin = march.Win, fromPlayerSkinId = turn.Player(march.Ruler) is { } owner ? Skins.OfMarches(owner) : 0,
        };
        // unitlist is the army as it set out, returnunit what it has now; the difference is what
        // it has lost or left.
        told.unitlist.AddRange(Units(march.Sent));
        told.returnunit.AddRange(Units(march.Troops));
        told.herolist.AddRange(Heroes(march).Select(Told));
        if (march.Type != AvaMarchType.RALLYATTACK) return told;
        told.rallyAttackInfo = new() { rallyNumber = Places, leaveTime = (int)march.Leaves };
        // The army that called the rally is put before those that joined. Member gets it as the
        // second argument each time, to tell by the number which is which.
        foreach (var member in field.With(march).Prepend(march)) told.rallyAttackInfo.rallyPlayerList.Add(Member(member, march));
        return told;
    }

    private PBMsgAVAMarchList.RallyPlayerInfo Member(WarMarch member, WarMarch rally)
    {
        // calls is true for the army that called the rally. It gets role 1, march number 0 and its
        // start as arrival time, while one that joined gets role 2, its own number and the time it
        // arrives.
        var ((x, y), knight, calls) = (WarLand.Place(member.From), Knight(member), member.Id == rally.Id);
        var told = new PBMsgAVAMarchList.RallyPlayerInfo
        {
            playerId = member.Ruler, playerName = NameOf(member.Ruler), ownerXCoord = x, ownerYCoord = y,
            role = calls ? 1 : 2, marchId = calls ? 0 : member.Id, arrivalTime = (int)(calls ? member.Start : member.Eta),
            knightId = member.Knight, knightName = knight.Name, knightCityOrder = knight.Order,
        };
        told.herolist.AddRange(Heroes(member).Select(Told));
        told.unitlist.AddRange(Units(member.Troops));
        return told;
    }

    /// <summary>
    /// Tells of a coming army by steps of the best watch tower. Level 0 gives only the march and
    /// its target, 1 adds the arrival, 2 the ruler's name, 4 the troops, 5 knight and heroes, 7
    /// research and skills. A tower of level 4 thus shows troops but no heroes.
    /// </summary>
    public PBMsgAvaIncommingAttackList.MarchInfo Attack(WarMarch march)
    {
        var ((toX, toY), tower, knight) = (WarLand.Place(march.Tile), Home(Constant.Building.WATCH_TOWER), Knight(march));
        var told = new PBMsgAvaIncommingAttackList.MarchInfo
        {
            marchId = march.Id, marchType = march.Type,
            toTileId = march.Tile, toTileType = field.Kind(march.Tile), toXCoord = toX, toYCoord = toY,
        };
        // The higher the tower, the more it sees.
        if (tower >= 1) told.destinationEta = (int)march.Eta;
        if (tower >= 2) told.fromPlayerName = NameOf(march.Ruler);
        // A rally is told as one army: the troops of its members and of the march itself are
        // summed by kind. With 100 of a kind in one and 50 in another, the player reads 150.
        if (tower >= 4)
            told.unitlist.AddRange(march.Members
                .Append(march)
                .SelectMany(army => army.Troops)
                .GroupBy(troop => troop.Key, troop => troop.Value)
                .Select(kind => new PBMsgAvaIncommingAttackList.Unit { unitId = kind.Key, count = (int)kind.Sum() }));
        if (tower >= 5)
        {
            told.knightLevel = Math.Max(1, knight.Level);       // whoever is told of a knight, and of no heroes, reads that there are none
            // Unlike the troops, knight and heroes are those of the leading march only.
            told.herolist.AddRange(Heroes(march).Select(hero => new PBMsgAvaIncommingAttackList.HeroInfo { heroId = (int)hero.Id, heroTypeId = hero.Type, level = hero.Level }));
        }
        // Research and skills are read from the attacker's own records, so a ruler for whom no
        // player is found ends here even under a high tower.
        if (tower < SeesResearch || turn.Player(march.Ruler) is not { } attacker) return told;
        told.techlist.AddRange(Known(attacker, "tech", "tch").Select(study => new PBMsgAvaIncommingAttackList.Tech { Id = study.Id, level = study.Level }));
        told.avaPlayerSkillList.AddRange(
            Known(attacker, "player", WarSkills.Kept, "").Select(skill => new PBMsgAvaIncommingAttackList.AvaPlayerSkill { Id = skill.Id, level = skill.Level }));
        return told;
    }

    /// <summary>
    /// The last part of the path is the prefix of the keys, the parts before it lead to their
    /// parent. With "tech" and "tch", an entry "tch12" of value 3 gives (12, 3). The prefix is cut
    /// by its length without being compared, and what remains must be a number or the parsing
    /// throws; entries of value 0 are dropped before that.
    /// </summary>
    private static IEnumerable<(int Id, int Level)> Known(Player ruler, params string[] path) => ruler.Seed.Children(path[..^1])
        .Where(entry => entry.Value.Int() > 0).Select(entry => (int.Parse(entry.Key[path[^1].Length..], CultureInfo.InvariantCulture), entry.Value.Int()));

    private string NameOf(int ruler) => Rulers.Find(turn, ruler)?.Name ?? "";

    /// <summary>Who leads an army. A ruler who doesn't play has the same knight for all.</summary>
    private (string Name, int Order, int Level) Knight(WarMarch march)
    {
        // Reckoned from the ruler's number, so that it needs no record and never differs between
        // messages. Names run from "1" to "16" and levels from 5 to 20: ruler 35 leaves 3, which
        // gives the name "4" and level 8.
        if (!Rulers.IsPlayer(march.Ruler)) return (Text(1 + march.Ruler % KnownKnights), 1, 5 + march.Ruler % KnownKnights);
        if (turn.Player(march.Ruler) is not { } owner) return ("", 0, 0);
        // Only knights at the outpost are searched. When none matches, knight is null and the army
        // is told with an empty name and level 0.
        var (city, knight) = Deployed.Knights(owner).FirstOrDefault(at => at.Knight.Int("knightId") == march.Knight);
        return knight == null ? ("", 0, 0) : (knight.Text("knightName"), city.Order, knight.Int("knightLevel"));
    }

    /// <summary>
    /// Heroes that aren't found become null and OfType drops them, so the list may be shorter than
    /// the march's own. The class Heroes needs its full name here because this method hides it.
    /// </summary>
    private IEnumerable<Hero> Heroes(WarMarch march) =>
        march.Heroes.Select(id => turn.Player(march.Ruler) is { } owner ? Highmarch.Realm.Heroes.Find(turn.Realm.Tables, owner, id) : null).OfType<Hero>();
    private static PBMsgAVAMarchList.HeroInfo Told(Hero hero) => new() { heroId = (int)hero.Id, heroTypeId = hero.Type, level = hero.Level };
    private static IEnumerable<PBMsgAVAMarchList.Unit> Units(IReadOnlyDictionary<int, long> troops) =>
        troops.Select(troop => new PBMsgAVAMarchList.Unit { unitId = troop.Key, count = (int)troop.Value });
}
