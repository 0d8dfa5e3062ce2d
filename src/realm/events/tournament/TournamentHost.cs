/*
 * Puts the arenas on the map as spots and decides what becomes of armies sent there. At builds the
 * spot from the round's record; Takes and Send check a march when it sets out, and Arrive checks
 * again, since the tile may have changed hands on the way. From there an army joins the guards,
 * turns back, or fights in TournamentFights.Attack. The class keeps no state of its own: holders
 * and guards are read from Tournament, places from Arenas.
 */
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>The tournament's tiles on the map, and the armies that fight for them.</summary>
internal sealed class TournamentHost : IHost
{
    /// <summary>
    /// Null leaves the place to others: no arena lies there, or somebody lives on it. Outside a
    /// round the spot has no holder and a closed type, which IsKey refuses, so no march can be sent
    /// to it.
    /// </summary>
    public Spot? At(Turn turn, int x, int y)
    {
        if (turn.Realm.Of<Arenas>().At(x, y) is not { } arena || !IsWild(turn, arena)) return null;
        var tournament = Tournament.Of(turn);
        if (!tournament.Runs) return new(x, y, arena.TypeAt(x, y, false), arena.Level, 0, 0, 0);
        var hold = tournament.At(arena);
        return new(x, y, arena.TypeAt(x, y, true), arena.Level, hold.Ruler, hold.City, 0, arena.Kind);
    }

    /// <summary>Whether nobody lives on the tile. A ruler who settled there before there were tournaments keeps his land.</summary>
    private static bool IsWild(Turn turn, Arena arena)
    {
        // Part 0 to 3 gives the offsets (0,0), (1,0), (0,1) and (1,1). One settled tile is enough
        // to take the whole great arena off the map.
        for (var part = 0; part < (arena.IsGreat ? 4 : 1); part++)
            if (Terrain.Number(arena.X + part % 2, arena.Y + part / 2) is var tile && (Holdings.Of(turn, tile) is { Ruler: > 0 } || Holdings.City(turn, tile) > 0))
                return false;
        return true;
    }

    /// <summary>
    /// The two march types form one pattern, so IsKey is asked for both of them.
    /// </summary>
    public bool Takes(Turn turn, int marchType, Party army, Spot target) =>
        marchType is MarchType.ATTACK or MarchType.REINFORCE && IsKey(target);

    /// <summary>An open tile, or the one that stands for a great one.</summary>
    internal static bool IsKey(Spot target) => target.Kind is Constant.TileType.WORLDMAP_1X1_ACT or Constant.TileType.WORLDMAP_2X2_LT_ACT;

    public long Send(Turn turn, int marchType, Party army, Spot target, long seconds)
    {
        if (Bands.Of(turn, army.Ruler).Band == 0) throw new Refusal(Constant.ErrorCode.NoMember, "Only alliances fight in the tournament.");
        // Who may guard the tile can only reinforce it, and who may not can only attack. This
        // stands before Incoming.Tell, so that a refused march warns nobody.
        if (Errands.MayGuard(turn, army.Ruler, target) != (marchType == MarchType.REINFORCE)) throw MarchOrder.Misfit;
        if (marchType == MarchType.ATTACK) Incoming.Tell(turn, marchType, army, target, turn.Now + seconds);
        return seconds;
    }

    public IReadOnlyList<Contender>? Defenders(Turn turn, Spot target)
    {
        if (turn.Realm.Of<Arenas>().At(target.X, target.Y) is not { } arena || target.Mark == 0) return null;
        var there = Garrison.Armies(turn, target);
        // A player's tile is defended only by the armies that stand there. Otherwise the guards
        // that are left go first in the list: Attack looks for them at that place when it notes
        // how many survived a lost attack.
        if (!Rulers.IsPlayer(target.Ruler) && Tournament.Of(turn).Guards(arena) is { Count: > 0 } guards)
            there.Insert(0, Garrison.Led(turn, new(target.Ruler, target.City, arena.X, arena.Y, guards, 0, [])));
        return there;
    }

    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
    {
        var arena = turn.Realm.Of<Arenas>().At(target.X, target.Y)!.Value;
        // This comes before the march type is looked at, so an attack on a tile that a friend has
        // taken meanwhile ends as a guard, not as a fight.
        if (Errands.MayGuard(turn, army[0].Ruler, target)) return Join(turn, marchType, army[0], target);
        var holder = Outgoing.Find(turn, army[0].March)?.Holder;
        // Reinforcements that may no longer guard the tile turn back and don't attack its new
        // holder. So what goes on from here is an attack or a rally, and Attack is told of a rally
        // by any type but ATTACK.
        if (marchType == MarchType.REINFORCE || Marches.IsLeft(holder, target)) return new(Vain: InVain.Gone);
        // Two who take the tile from each other would turn back all others: whoever has it by then is fought, if he isn't stronger.
        return TournamentFights.Attack(turn, army, target, arena, marchType != MarchType.ATTACK, Marches.Misses(holder, target));
    }

    /// <summary>An army joins those who guard the tile already. Who came to attack it reads why there was no fight.</summary>
    private static Outcome Join(Turn turn, int marchType, Party army, Spot target)
    {
        if (army.Ruler != target.Ruler)
        {
            Guests.Enter(turn, army.March, target.X, target.Y);
            if (marchType == MarchType.ATTACK)
                Mail.Send(turn, 0, army.Ruler, "Your troops stand guard",
                    $"They came to attack the tile at {Text(target.X)}, {Text(target.Y)}, but a friend holds it by now: {Rulers.Find(turn, target.Ruler)?.Name}. "
                    + "They guard it with him until you call them back.");
        }
        // A tile held by nature isn't in the record yet. Without this note Fought would not list
        // it; a holder noted before stays as he is.
        Tournament.Of(turn).Note(turn.Realm.Of<Arenas>().At(target.X, target.Y)!.Value);
        return new(Stays: true);
    }

    public void Show(Turn turn, HashObject tiles)
    {
        var (shown, open) = (new HashObject(), new HashSet<(int, int)>());
        foreach (var (name, tile) in tiles.Children("data"))
            if (tile.Int("tileType") is >= Constant.TileType.WORLDMAP_1X1_ACT and <= Constant.TileType.WORLDMAP_LAST and var type && type % 2 == 1)
            {
                shown[name] = tile;
                open.Add((tile.Int("xCoord"), tile.Int("yCoord")));
            }
        // Set even when empty, while "march" is added only if an army is on its way to one of the
        // open tiles, which are those with odd types.
        tiles["tournament"] = shown;
        if (open.Count == 0) return;
        var marches = Outbound(turn).Where(march => open.Contains((march.toX, march.toY))).Select(march => Tree.Of(
            ("marchId", march.marchId), ("marchUnixTime", march.startTimeStamp), ("destinationUnixTime", march.endTimeStamp),
            ("fromXCoord", march.fromX), ("fromYCoord", march.fromY), ("toXCoord", march.toX), ("toYCoord", march.toY))).ToList();
        if (marches.Count > 0) tiles["march"] = Tree.Of(("to", marches));
    }

    /// <summary>
    /// The reach from the middle is the whole side of the map, so armies count however far off they
    /// are.
    /// </summary>
    private static IEnumerable<PBMsgMarchInfo> Outbound(Turn turn) =>
        Roads.Near(turn, Terrain.Size / 2, Terrain.Size / 2, Terrain.Size).Where(march => march.marchStatus == MarchStatus.OUTBOUND);
}
