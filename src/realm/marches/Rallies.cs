/*
 * Leads a rally from its call to its end. Begin serves players, Call and Join serve rulers who
 * don't play; all of them tie a march to a Rally record. Arrive, reached through the march event,
 * lets an army that comes to the starter wait there. The Departure event then runs Leave, which
 * sends off all who are there with one common arrival, planned under the first army's march only.
 * When that event comes, Arrive finds the rally Marching and runs Fight, which sends the survivors
 * home and removes the record. Dissolve is the other way to end, for rallies that are called off
 * or have lost their target or starter.
 */
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>Rallies from the call to the way home.</summary>
internal sealed partial class Rallies : IArea, IHost
{
    private const string Departure = "rallyLeaves";
    /// <summary>
    /// Places grows by the level of the starter's war hall, so level 5 gives 3 + 5 = 8 armies.
    /// LongestWait is in minutes.
    /// </summary>
    private const int Places = 3, PlacesOfOthers = 6, LongestWait = 2000;
    private const int List = 1, Detail = 2, CallOff = 3, Speed = 4;

    public void Open(Endpoints at)
    {
        at.AddEnd(Ending.Membership, (turn, ruler, band) =>
        {
            // The list is copied first, because Withdraw can remove a rally from the records that
            // are being walked through.
            foreach (var rally in Rally.Of(turn, band).Where(rally => rally.Status == Rally.Waiting).ToList()) Withdraw(turn, rally, ruler);
        });
        at.AddEvent(Departure, (turn, id) => Leave(turn, (int)id));
        at.Add("rally.php", call => call.Form.Int("type") switch
        {
            List => Tree.Of(("rally", Tree.List(Rally.Of(call.Turn, Band(call)).Select(rally => rally.Describe(call.Turn))))),
            // Whoever heard that it changes asks for it, and it may be over by then.
            Detail => Find(call) is { } rally ? Tree.Of(("rally", Describe(call.Turn, rally))) : null,
            CallOff => End(call),
            Speed => Hurry(call),
            var other => throw new Refusal(Refusal.BadRequest, $"There is no order {other} for rallies."),
        });
        // The first function gives the seconds left, or null if the army isn't moving. The second
        // hurries it by just these seconds, so that it arrives now.
        at.AddGemFinish(JobKinds.PLAYER_ACTION_RALLY,
            call => Moving(call, "mid") is { } army ? Left(call, army) : null,
            call => Hurry(call, Moving(call, "mid")!, Left(call, Moving(call, "mid")!)));
        at.Add("getWorldRallyList.php", call =>
        {
            // Armies leaves out those on their way home, so the player's own rally marches are
            // added from his own list. Distinct drops those found in both.
            var allies = Rally.Of(call.Turn, Band(call)).SelectMany(rally => rally.Armies(call.Turn)).Select(army => army.Party.March);
            var own = Outgoing.All(call.Player).Where(march => Is(march.Type)).Select(march => march.Id);
            return Tree.Of(("marches", Tree.List(allies.Concat(own).Distinct().Select(id => Line(call.Turn, id)).OfType<HashObject>())));
        });
    }

    public static bool Is(int type) => type is MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK;

    public bool Takes(Turn turn, int marchType, Party army, Spot target) => Is(marchType);

    /// <summary>
    /// Only the starter's march answers yes here. A march that joins is marked in Begin, where it
    /// is known whether the rally goes against a ruler.
    /// </summary>
    public bool BreaksPeace(int marchType) => marchType == MarchType.RALLY_ATTACK;

    /// <summary>An event whose tile can be attacked, and is no friend's: a rally fights there as one army does.</summary>
    /// <param name="foe">Against whom it was called; 0 for guards.</param>
    private static IHost? EventAt(Turn turn, Party army, Spot target, int foe) =>
        Errands.MayGuard(turn, army.Ruler, target) || Marches.IsLeft(foe, target) ? null : Marches.EventOf(turn, MarchType.ATTACK, army, target);

    /// <summary>A rally is called against cities and camps; whoever joins goes to the starter's city, and is there in time.</summary>
    public void Begin(Call call, Party army, Spot target)
    {
        var (turn, march, size) = (call.Turn, Outgoing.Of(call.Player, army.March)!, army.Troops.Values.Sum());
        Rally rally;
        if (march.Type == MarchType.RALLY_ATTACK)
        {
            // A caller without an alliance is refused, and so is a target that is neither an
            // event's tile nor a city or camp that he can attack.
            if (Band(call) == 0 || EventAt(turn, army, target, target.Ruler) == null && !CanAttack(turn, army.Ruler, target)) throw MarchOrder.Misfit;
            HighCamps.Count(turn, call.Player, target);
            // The cap comes before the minutes are turned into seconds: who asks for 5000 gets
            // 2000, which is 120000 seconds.
            var minutes = (int)Math.Min(call.Form.Count("rallyTime"), LongestWait);
            var places = Places + march.City.Level(Constant.Building.WAR_HALL);
            rally = Rally.Call(turn, call.Player.Id, Band(call), (march.Party.X, march.Party.Y), target,
                turn.Now + minutes * 60L, places, places * new Bonuses(call.Realm.Tables, march.City, call.Now).MarchRoom);
            // The time for the way home must be taken before both times are overwritten below.
            // With arrival at 1000 and home at 1600 it is 600, so a rally that ends at 5000 has
            // him home at 5600.
            var way = march.Home - march.Arrival;
            march.Record.Set(MarchStatus.RALLY_WAITING, "marchStatus");
            march.Record.Set(rally.End, "destinationUnixTime");
            march.Record.Set(rally.End + way, "returnUnixTime");
            // The starter's army doesn't travel yet, so its own arrival event is taken away with
            // time 0. The departure event moves it instead.
            turn.Plan(Marches.Event, march.Id, 0);
            turn.Plan(Departure, rally.Id, rally.End);
        }
        else
        {
            // He may have looked at its page while it set out.
            if (Rally.Find(turn, call.Form.Int("rallyId")) is not { Status: Rally.Waiting } waiting) throw Left();
            rally = waiting;
            if (rally.Band != Band(call)) throw Membership.Parted(call);
            var armies = rally.Armies(turn);
            // Whoever joins must march to the starter's city, not to the rally's target, and each
            // ruler has one army in it at most.
            if (rally.From != (target.X, target.Y) || armies.Exists(other => other.Party.Ruler == army.Ruler)) throw MarchOrder.Misfit;
            // Armies still on their way count too, so their places and room are taken from the
            // moment they set out. With room for 40000 and 35000 in it, 6000 more are refused.
            if (armies.Count >= rally.Places || armies.Sum(other => other.Size) + size > rally.Room) throw new Refusal(Constant.ErrorCode.RallyIsFull, "The rally is full.");
            if (march.Arrival > rally.End) throw new Refusal(Constant.ErrorCode.TooLateForRally, "They would come too late.");
            if (rally.Foe > 0)
            {
                // The target may have come under protection since the rally was called, so it is
                // tested again for everyone who joins.
                if (Rulers.IsProtected(turn, Land.At(turn, rally.To.X, rally.To.Y))) throw new Refusal(Constant.ErrorCode.Protected, "It is under protection by now.");
                march.Record.Set(1, MarchOrder.BreaksPeace);
            }
        }
        // This must be set before the rally is told: Armies passes over a march whose rally id
        // isn't its own, and the news would count one army too few.
        march.Record.Set(rally.Id, "rallyId");
        if (WorldBossHost.IsAgainst(turn, march)) WorldBossHost.CheckRoom(turn, march.City, march.Id);
        rally.Add(march.Id);
        rally.Tell(turn);
    }

    public static Refusal Left() => new(Constant.ErrorCode.RallyIsGone, "The rally has left, or was called off.");

    private static bool CanAttack(Turn turn, int ruler, Spot target) => target.Kind == TileType.CITY && Fights.CanAttack(turn, ruler, target);

    /// <summary>Whether its target is still there, and can be attacked.</summary>
    private static bool CanStrike(Turn turn, Rally rally, Spot target) =>
        rally.Finds(target) && CanAttack(turn, rally.Starter, target) && !Rulers.IsProtected(turn, target);

    /// <summary>
    /// One army is enough to find the rally and, through it, all the others. The result is null
    /// because Fight does its own reports and burials.
    /// </summary>
    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
    {
        Arrive(turn, army[0].March);
        return null;
    }

    /// <summary>An army is with the starter, or the whole rally at its target.</summary>
    public static void Arrive(Turn turn, int march)
    {
        if (Rally.Army.Find(turn, march) is not { } army) return;
        // A rally can end while an army is still on its way to it; that army turns back.
        if (Rally.Find(turn, army.Rally) is not { } rally) army.GoHome(turn);
        else if (rally.Status == Rally.Marching) Fight(turn, rally);
        else
        {
            // It waits until the rally's end, and Wait notes how long its way was, so that Go can
            // add it to the way home later.
            army.Wait(turn, rally.End);
            rally.Tell(turn);
        }
    }

    /// <summary>Lets a ruler who doesn't play call a rally.</summary>
    public static Rally? Call(Turn turn, Ruler starter, Spot target, long seconds)
    {
        var home = starter.Places[0];
        // Half the castle level is rounded down: castle 15 gives 6 + 7 = 13 places, and room for
        // 13 * (5000 + 15000) = 260000 troops.
        var places = PlacesOfOthers + home.Castle / 2;
        if (Visitor.Send(turn, starter, MarchType.RALLY_ATTACK, target.X, target.Y, Neighbours.Troops(turn, starter)) is not { } army) return null;
        var rally = Rally.Call(turn, starter.Id, starter.Band, (home.X, home.Y), target, turn.Now + seconds, places, places * (5000L + 1000 * home.Castle));
        // Visitors keep these values under other keys than players' marches, which have rallyId
        // and marchStatus. Rally.Army reads both kinds.
        army.Record.Set(rally.Id, "rally");
        army.Record.Set(MarchStatus.RALLY_WAITING, "status");
        turn.Plan(Marches.Event, army.Id, 0);
        turn.Plan(Departure, rally.Id, rally.End);
        rally.Add(army.Id);
        return rally;
    }

    /// <summary>Lets a ruler who doesn't play join a rally.</summary>
    public static void Join(Turn turn, Ruler ruler, Rally rally)
    {
        // The army goes to the starter's city like a player's, but places, room and time aren't
        // tested here. If it is late, Leave turns it back.
        if (Visitor.Send(turn, ruler, MarchType.JION_RALLY_ATTACK, rally.From.X, rally.From.Y, Neighbours.Troops(turn, ruler)) is not { } army) return;
        army.Record.Set(rally.Id, "rally");
        rally.Add(army.Id);
    }

    /// <summary>The waiting is over. The slowest sets the pace; who is not there turns back.</summary>
    private static void Leave(Turn turn, int id)
    {
        // Nothing is done if the rally is gone or no longer waits when the event comes.
        if (Rally.Find(turn, id) is not { Status: Rally.Waiting } rally) return;
        var (there, armies, target) = (new List<Rally.Army>(), rally.Armies(turn), Land.At(turn, rally.To.X, rally.To.Y));
        // Only a tile with a boss can set this; for cities and camps it stays false.
        var hasFallen = target.Boss > 0 && WorldBoss.Now(turn) is not { IsAlive: true };
        // Nobody gives up his own truce for nothing, or goes against a beast that lies dead.
        if (armies.Count > 0 && (hasFallen || EventAt(turn, armies[0].Party, target, rally.Foe) == null && !CanStrike(turn, rally, target)))
        {
            Dissolve(turn, rally, armies, InVain.OutOfReach);
            return;
        }
        foreach (var army in armies)
            if (army.IsThere) there.Add(army); else army.GoHome(turn);
        // Armies lists the starter first, so the first one there must be his. If not, the rally
        // ends; those who were late are already on their way home, so only the others are passed
        // on.
        if (there.Count == 0 || there[0].Party.Ruler != rally.Starter)
        {
            Dissolve(turn, rally, there);
            return;
        }
        // The lowest speed counts for all, so that they share one arrival: with speeds of 10, 8
        // and 12 all go at 8.
        var speed = there.Min(army => army.Speed(turn, target));
        var arrival = turn.Now + MarchRules.Time(rally.From.X, rally.From.Y, rally.To.X, rally.To.Y, speed);
        foreach (var army in there)
        {
            army.Go(turn, rally.From, rally.To, arrival);
            // A truce ends only now that the army really leaves, and only if the rally is against
            // a ruler. Waiting costs nobody his truce.
            if (rally.Foe > 0 && turn.Player(army.Party.Ruler) is { } player) MarchOrder.EndPeace(turn, player);
        }
        // This comes before the warning, which reads the new arrival from the rally's end. Arrive
        // also needs the status Marching to start the fight.
        rally.Step(Rally.Marching, turn.Now, arrival);
        rally.Tell(turn);
        turn.Plan(Marches.Event, there[0].Party.March, arrival);
        Warn(turn, rally, there);
    }

    private static void Warn(Turn turn, Rally rally, List<Rally.Army> armies)
    {
        // Nobody is warned for a tile without a ruler, nor if the city has gone and no event's
        // tile is there instead.
        if (Land.At(turn, rally.To.X, rally.To.Y) is { Ruler: > 0 } target && (rally.Finds(target) || EventAt(turn, armies[0].Party, target, rally.Foe) != null))
            Incoming.Tell(turn, MarchType.ATTACK, Together(armies), target, rally.End);
    }

    /// <summary>What a watchtower sees of them: the starter, and everybody's troops.</summary>
    private static Party Together(List<Rally.Army> armies) => armies[0].Party with
    {
        Troops = armies.SelectMany(army => army.Party.Troops).GroupBy(troop => troop.Key).ToDictionary(kind => kind.Key, kind => kind.Sum(troop => troop.Value)),
    };

    private static void Fight(Turn turn, Rally rally)
    {
        var (armies, target) = (rally.Armies(turn), Land.At(turn, rally.To.X, rally.To.Y));
        // The warning goes by the first army's march, so it is forgotten before the list below can
        // change.
        Incoming.Forget(turn, armies[0].Party.March);
        // Who belongs to the target's alliance by now has no quarrel with it. Without the starter nobody has.
        foreach (var friend in armies.Where(army => army.Party.Ruler != rally.Starter && Errands.IsFriend(turn, army.Party.Ruler, target.Ruler)).ToList())
        {
            friend.GoHome(turn);
            friend.TellVain(turn, InVain.Gone);
            armies.Remove(friend);
        }
        // Null stays if there was no battle at all, which is something else than a lost one: only
        // then are the armies told below that they came in vain.
        bool? won = null;
        if (armies.Count > 0 && EventAt(turn, armies[0].Party, target, rally.Foe) is { } host)
        {
            var outcome = host.Arrive(turn, MarchType.RALLY_ATTACK, [.. armies.Select(army => army.Party)], target);
            if (outcome?.Battle is { } battle) Marches.Bury(turn, battle);
            won = outcome?.Battle?.Won;
        }
        else if (armies.Count > 0 && CanStrike(turn, rally, target))
        {
            // Attackers come back in the order of the armies, and the loops below rely on the same
            // index in both. The list must not change from here on.
            var battle = BattleRules.Fight(turn.Realm.Tables.Get<GDS_Troop>(), [.. armies.Select(army => army.Strong(turn))], Garrison.Of(turn, target));
            var loads = armies.Select((army, i) => Fights.Load(turn, battle.Attackers[i], army.Bonus(turn))).ToList();
            var loot = battle.Won ? Fights.Plunder(turn, target, loads.Sum()) : Fights.Nothing;
            // Each army gets goods by its part of the whole load, rounded down: of 1000, loads of
            // 300 and 100 bring 750 and 250. The key is the ruler, so two armies of one ruler
            // would make ToDictionary throw.
            loot = loot with { Shares = armies.Select((army, i) => (army.Party.Ruler, Share(loot.Goods, loads[i], loads.Sum()))).ToDictionary() };
            won = battle.Won;
            // Spoils of a camp aren't shared out: each player gets his own, by the camp's level.
            if (battle.Won && target.Ruler == 0)
                loot = loot with
                {
                    Own = armies.Select(army => turn.Player(army.Party.Ruler)).OfType<Player>().ToDictionary(player => player.Id, player => Spoils.OfCamp(player, target.Level)),
                };
            Reports.Fought(turn, MarchType.RALLY_ATTACK, target, battle, loot);
            Marches.Bury(turn, battle);
            for (var i = 0; i < armies.Count; i++)
            {
                // An army without survivors carries no goods, but its player still gets his items,
                // and the deed counts for him whether the battle was won or lost.
                if (armies[i].Size > 0) armies[i].Load(new(loot.GoodsOf(armies[i].Party.Ruler), new Dictionary<int, long>()));
                if (turn.Player(armies[i].Party.Ruler) is not { } player) continue;
                player.GiveItems(loot.ItemsOf(player.Id));
                Deeds.Done(turn, player, target.Ruler > 0 ? Deed.FightPlayer : Deed.FightCamp, level: target.Level);
            }
        }
        foreach (var army in armies)
        {
            if (army.Size > 0) army.GoHome(turn, won); else army.End(turn);
            if (won == null) army.TellVain(turn, Rulers.IsProtected(turn, target) ? InVain.Protected : InVain.Gone);
        }
        // The alliance hears of the end before the record is removed.
        rally.Step(Rally.Over, turn.Now, turn.Now);
        rally.Tell(turn);
        rally.Remove(turn);
    }

    /// <summary>What one army carries home of all that they take.</summary>
    private static long[] Share(long[] goods, long load, long all) => [.. goods.Select(amount => all == 0 ? 0 : (long)((double)load / all * amount))];

    /// <summary>Takes a ruler out of a rally of the alliance that he has left. Once all are on their way they stay together.</summary>
    private static void Withdraw(Turn turn, Rally rally, int ruler)
    {
        var armies = rally.Armies(turn);
        if (rally.Starter == ruler) Dissolve(turn, rally, armies);
        else if (armies.Find(army => army.Party.Ruler == ruler) is { } left)
        {
            if (left.HasItems) left.TellVain(turn, InVain.Parted);
            // Once the army is returning, Armies no longer counts it, so the news after this shows
            // its place as free.
            left.GoHome(turn);
            rally.Tell(turn);
        }
    }

    /// <summary>An army is gone with its city; the others go on without it.</summary>
    public static void Lose(Turn turn, int id, int ruler)
    {
        if (Rally.Find(turn, id) is not { } rally) return;
        var left = rally.Armies(turn);
        // A waiting rally falls with its starter, but one that marches goes on without him as long
        // as any army is left.
        if (rally.Status == Rally.Waiting && rally.Starter == ruler || left.Count == 0)
        {
            Dissolve(turn, rally, left);
            return;
        }
        rally.Tell(turn);
        if (rally.Status == Rally.Marching)
        {
            // All go by the first one: the event, and what the target's watchtower sees.
            turn.Plan(Marches.Event, left[0].Party.March, rally.End);
            Warn(turn, rally, left);
        }
    }

    private static HashObject? End(Call call)
    {
        // Once the rally marches it can't be called off any more, not even by its starter.
        if (Find(call) is not { Status: Rally.Waiting } rally) throw Left();
        if (rally.Starter != call.Player.Id) throw new Refusal(Refusal.NotNow, "Only its starter calls a rally off.");
        Dissolve(call.Turn, rally, rally.Armies(call.Turn));
        return null;
    }

    /// <param name="why">What all are told, if nobody has called it off.</param>
    private static void Dissolve(Turn turn, Rally rally, List<Rally.Army> armies, string? why = null)
    {
        // This gives back what Begin counted for the camp. It must come before Step, which
        // overwrites both the waiting status and the start that are read here. A rally that has
        // already left gets nothing back.
        if (rally is { Status: Rally.Waiting, Foe: 0 } && turn.Player(rally.Starter) is { } starter)
            HighCamps.GiveBack(turn, starter, Land.At(turn, rally.To.X, rally.To.Y), rally.Record.Long("start"));
        rally.Step(Rally.CalledOff, turn.Now, turn.Now);
        rally.Tell(turn);
        rally.Remove(turn);
        // Time 0 takes the planned departure away, since the rally that it would lead off is gone.
        turn.Plan(Departure, rally.Id, 0);
        foreach (var army in armies)
        {
            // With a reason everybody is told; without one, only those whose march has items.
            if (why != null || army.HasItems) army.TellVain(turn, why ?? InVain.CalledOff);
            if (army.Party.Ruler == rally.Starter) army.StayHome(turn); else army.GoHome(turn);
        }
    }

    /// <summary>
    /// A rally of another alliance is treated as if there were none, so its id alone shows nothing.
    /// </summary>
    private static Rally? Find(Call call) => Rally.Find(call.Turn, call.Form.Int("rallyId")) is { } rally && rally.Band == Band(call) ? rally : null;

    private static int Band(Call call) => Bands.Of(call.Turn, call.Player.Id).Band;
}
