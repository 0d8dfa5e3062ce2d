/*
 * Plays a random war between three rulers and checks after each act that no soldier or good has
 * appeared or vanished unexplained. Step draws a ruler, lets Next and March choose an order from
 * the realm's present state, and sends it through his client. Check wraps orders, waits and
 * restarts alike: it counts before and after, and compares the difference with what losses has
 * read from the reports. The random source, the faults and the losses are shared by all of this,
 * so steps have to run one after the other.
 */
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// Three neighbours, now allies, now enemies: they attack, scout, guard, trade, gather and rally, and alliances break meanwhile. Each soldier is counted:
/// he is somewhere, or a report tells of his death. Goods that move are neither lost nor doubled.
/// </summary>
internal sealed class Feud : Rivals
{
    /// <summary>
    /// Rulers have the numbers 1 to Size. Militia is the number of a troop kind, which orders send
    /// as "u5".
    /// </summary>
    private const int Size = 3, Militia = 5;
    /// <summary>What grows by itself, or is eaten, in a few seconds.</summary>
    private const long Grown = 3000;

    /// <summary>The tournament's tiles for which they contend.</summary>
    private readonly List<Arena> arenas;

    /// <summary>
    /// Prepares everybody in a single turn, before anything is counted. Only then are the
    /// tournament's tiles chosen, and the losses so far are read away.
    /// </summary>
    public Feud(int number) : base(number, Size)
    {
        test.Realm.Do(turn =>
        {
            foreach (var player in test.Realm.Players.All.Select(one => turn.Player(one.Id)!).ToList())
            {
                Settle(turn, player);
                player.Own.Set(1, "helpedByAllies");
                // Cities are numbered by their ruler: the first of ruler 2 is 201, his second 202.
                // His own heroes all move to the first, at places 1, 2, 3 and so on.
                foreach (var (at, hero) in Heroes.All(test.Realm.Tables, player).Where(hero => !hero.IsStranger).Index()) hero.Move(player.Id * 100 + 1, at + 1);
                // Band 0 stands for no alliance, so all three begin alone.
                Bands.Join(turn, player.Id, 0);
            }
        });
        // The four weakest tiles around the place where the cities lie. At least one has to be
        // found, since March draws from this list.
        arenas = test.Realm.Do(turn => turn.Realm.Of<Arenas>().Near(404, 408, 5).OrderBy(arena => TournamentFights.Strength(turn, arena)).Take(4).ToList());
        losses.Read();       // of the fights of which grown rulers know at once
    }

    /// <summary>A second city from which armies go out, and nobody is protected.</summary>
    public static void Settle(Turn turn, Player player)
    {
        // Throws if there is no free land left around here, as the feud can't go on without the
        // second city: some orders draw from two cities.
        var (x, y) = Land.Free(turn, 404, 408, 60)!.Value;
        NewPlayer.Found(turn, player, 2, "Away", x, y);
        var away = player.City(player.Id * 100 + 2);
        foreach (var (slot, type) in new[] { (9, 12), (10, 22), (11, 14), (12, 7), (13, 16) }) new Construction(turn.Realm, away).Finish(slot, type, 9, "x");
        player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
    }

    /// <summary>One order, and now and then time passes: until just after the next army is there, or for hours.</summary>
    /// <returns>What was wrong with it.</returns>
    public async Task<List<string>> Step()
    {
        // The same list is returned from each step and emptied here, so a caller who wants to keep
        // faults has to copy them before the next step.
        faults.Clear();
        var ruler = 1 + chance.Next(Size);
        // Next may hand out items, goods or troops that the order needs. This happens before Check
        // counts for the first time, so such gifts don't look like goods from nowhere.
        var (what, endpoint, form) = test.Realm.Do(turn => Next(turn, turn.Player(ruler)!));
        await Check($"{ruler} {what} {string.Join(' ', form.Select(field => $"{field.Name}={field.Value}"))}", true,
            async () => Note(what, endpoint, (await clients[ruler - 1].Ask(endpoint, form)).Int("error_code")));
        // In one step of three time passes, and in one of sixty the realm restarts. Both go
        // through Check, so a restart must not change any count either.
        if (chance.Next(3) == 0) await Wait();
        if (chance.Next(60) == 0) await Check("restart", true, Restart);
        LookRound();
        faults.AddRange(test.Realm.Players.All.SelectMany(player => OrderBook.Debts(player.Seed)));
        return faults;
    }

    private async Task Wait()
    {
        // Seconds until the next army arrives or is home, leaving out those due within two
        // seconds. At 1000, with arrivals at 1001 and 1040, it is 40. If no army is on its way,
        // the minimum is 0 and the result negative.
        var due = test.Realm.Do(turn => test.Realm.Players.All.SelectMany(Outgoing.All)
            .Select(march => march.Status == MarchStatus.RETURNING ? march.Home : march.Arrival).Where(time => time > turn.Now + 2).DefaultIfEmpty().Min() - turn.Now);
        // Five times of six the wait aims at that arrival: with 40 due, 39 seconds pass first and
        // then 3, which takes it from just before to just after. Otherwise up to 2999 seconds
        // pass.
        if (due > 0 && chance.Next(6) > 0)
        {
            // Over a long wait goods grow by more than Grown allows, so only troops are compared.
            // The three seconds around the arrival are short enough to compare goods too.
            await Check($"{due - 1} s pass", false, () => Pass(due - 1));
            await Check("they are there", true, () => Pass(3));
        }
        else if (chance.Next(3000) is var seconds) await Check($"{seconds} s pass", false, () => Pass(seconds));
    }

    /// <summary>Does it, and counts what was there before and is there afterwards.</summary>
    private async Task Check(string what, bool goods, Func<Task> act)
    {
        Tell(what);
        // The realm beats before both counts, so that work already due isn't blamed on this act,
        // and what the act sets off is included.
        test.Realm.Beat();
        var (before, stored) = (Wealth.Of(test), Wealth.Goods(test));
        await act();
        test.Realm.Beat();
        // The losses are read once per check, and the same result serves troops and goods. A
        // second reading in between would take reports away from the comparison.
        var (after, now, changes) = (Wealth.Of(test), Wealth.Goods(test), losses.Read());
        // Kinds from both counts are joined, so one that has vanished or is new is compared with
        // 0. Troops must match exactly.
        foreach (var kind in before.Keys.Union(after.Keys).Where(good => good.StartsWith("troop", StringComparison.Ordinal)))
            Compare(kind, before.GetValueOrDefault(kind), after.GetValueOrDefault(kind), 0);
        if (goods) foreach (var good in stored.Keys) Compare(good, stored[good], now[good], Grown);

        void Compare(string good, long had, long has, long most)
        {
            // Losses count as negative changes. With 500 before, a change of -20 and 480 now, the
            // difference is 0; with 481 a troop kind is at fault, while goods may differ by up to
            // 3000 either way.
            if (Math.Abs(had + changes.GetValueOrDefault(good) - has) > most)
                faults.Add($"{good}: there were {had}, reports tell of {changes.GetValueOrDefault(good)}, and now there are {has} ({what})");
        }
    }

    /// <summary>
    /// Chooses what the ruler does, as a name for the messages, an endpoint and its form. It runs
    /// within a turn and may prepare the realm for the order, but the order itself is sent later by
    /// Step.
    /// </summary>
    private (string What, string Endpoint, (string Name, object Value)[] Form) Next(Turn turn, Player player)
    {
        var (band, post) = Bands.Of(turn, player.Id);
        var others = Enumerable.Range(1, Size).Where(one => one != player.Id).ToList();
        // Next(5) / 4 is 0 for the draws 0 to 3 and 1 for 4, so four orders of five come from his
        // first city and one from his second.
        var (other, city) = (One(others), player.City(player.Cities.ElementAt(chance.Next(5) / 4)));
        var founded = Charters.Founded(turn).ToList();
        // The draws 22 to 29 have no case of their own, and a case whose condition fails isn't
        // replaced by another order: all these end in March, which is therefore by far the most
        // frequent.
        switch (chance.Next(30))
        {
            case 0 when band > 0 && chance.Next(3) == 0: return ("leave", "allianceLeave.php", []);
            case 1 when band > 0 && chance.Next(3) == 0: return ("send away", "allianceRemoveMember.php", [("memberId", other)]);
            case 2 when band > 0: return ("hand over", "allianceNewChancellor.php", [("newChancellorId", other)]);
            case 3 or 4 or 5 when band == 0:
                return founded.Count == 0 || chance.Next(4) == 0
                    ? ("found", "allianceCreate.php", [("allianceName", $"Band {chance.Next(10_000)}"), ("allianceDescription", "x"), ("cityId", city.Id), ("languageId", 0)])
                    : ("ask to join", "allianceJoinRequest.php", [("requestToAllianceId", One(founded))]);
            // The same draws as above, for one who has an alliance: its leader lets both others
            // in, whether they have asked or not. A plain member sends an army instead.
            case 3 or 4 or 5 when post == Bands.Leader:
                return ("let in", "alliancePendingAction.php", [("targetUserIds", string.Join(',', others)), ("actionType", "approve")]);
            // The pattern on One always matches. It is there to draw a march and name it, after
            // the count has made sure that there is one.
            case 6 or 7 or 8 when Outgoing.All(player).ToList() is { Count: > 0 } out_ && One(out_) is var march:
                return ("call back", "undefend.php", [("mid", march.Id)]);
            case 9 or 20 when Outgoing.All(player).Where(march => march.Status is MarchStatus.OUTBOUND or MarchStatus.RETURNING).ToList() is { Count: > 0 } marches && One(marches) is var march:
                // The item is given first, so the order doesn't fail for want of it. Armies of a
                // rally are hurried through the rally's own endpoint.
                player.GiveItem(1, 1);
                return Rallies.Is(march.Type)
                    ? ("hurry a rally", "rally.php", [("type", 4), ("rallyId", march.Record.Int("rallyId")), ("marchId", march.Id), ("itemId", 1)])
                    : ("hurry", "speedupMarch.php", [("cid", march.City.Id), ("iid", 1), ("mid", march.Id)]);
            // Friendly stands twice among four choices, so half of these orders make friends.
            case 21 when post == Bands.Leader && founded.Where(one => one != band).ToList() is { Count: > 0 } neighbours:
                return ("turn to others", "allianceSetDiplomacies.php", [("allianceSelected", One(neighbours)), ("diplomacyStatus", One([Bands.Friendly, Bands.Friendly, Bands.Neutral, Bands.Hostile]))]);
            case 10 when Outgoing.All(player).FirstOrDefault(march => march.Type == MarchType.RALLY_ATTACK) is { } called:
                return ("call off", "rally.php", [("type", 3), ("rallyId", called.Record.Int("rallyId"))]);
            case 11:
                var (spiedX, spiedY) = Place(turn.Player(other)!, other * 100 + 1);
                return ("scout", "scouting.php", [("cid", city.Id), ("txcoord", spiedX), ("tycoord", spiedY), ("instant", "false"), ("gems", 0), ("ilist", "")]);
            case 12 when player.Seed.Children("wilderness", city.Key).Select(tile => tile.Value).FirstOrDefault() is { } tile:
                return ("give up land", "abandonWilderness.php", [("tid", tile.Int("tileId"))]);
            case 13 when Outgoing.All(player).FirstOrDefault(march => march.Status == MarchStatus.DEFENDING && Tile(player, march) is { } tile && tile.Int("tileType") is >= 10 and < 50) is { } there:
                // Ends the tile's pause between searches, so the search needn't wait for it.
                Tile(player, there)!.Set(0, "freezeEndTime");
                return ("search land", "survey.php", [("xcoord", there.To.X), ("ycoord", there.To.Y), ("tileid", there.Record.Int("toTileId")), ("kid", there.Party.Knight), ("cid", there.City.Id), ("mid", there.Id)]);
            case 14 when Outgoing.All(player).FirstOrDefault(Surveys.IsOn) is { } searches:
                return ("search no more", "cancelsurvey.php", [("xcoord", searches.To.X), ("ycoord", searches.To.Y), ("cid", searches.City.Id), ("mid", searches.Id)]);
            // Only a city without any army out is moved. If there is none, the result is 0 and the
            // case doesn't apply.
            case 15 when player.Cities.FirstOrDefault(one => !Outgoing.All(player.City(one)).Any()) is > 0 and var free:
                player.GiveItem(Constant.ItemId.Stars[0], 1);
                var (freeX, freeY) = Land.Free(turn, 400 + chance.Next(8), 404 + chance.Next(8), 60)!.Value;
                return ("move a city", "relocate.php", [("cid", free), ("iid", Constant.ItemId.Stars[0]), ("xcoord", freeX), ("ycoord", freeY)]);
            case 16 when chance.Next(3) == 0:
                player.GiveItem(Constant.ItemId.Doves[0], 1);
                return ("let out a dove", "doveOut.php", [("iid", Constant.ItemId.Doves[0])]);
            case 17 when TroopCounts.Read(player.Seed.At("hospital_data", Outgoing.Key(city.Id)), "unit") is { Count: > 0 } wounded:
                // Fills up stocks below 100,000, so that healing can be paid.
                foreach (var good in Marches.Goods) if (city.Stock(good) < 100_000) city.Give(good, 1_000_000);
                // Heals at least one and at most 50 of the first wounded kind: with 12 wounded the
                // number lies between 1 and 12.
                return ("heal", "hospitalCure.php", [("cid", city.Id), ($"u{wounded[0].Key}", 1 + chance.Next(Math.Min(50, wounded[0].Value)))]);
            case 18: return ("move the gate", "gate.php", [("cid", city.Id), ("state", chance.Next(2))]);
            case 19: return ("lead out", "deployCityDefense.php", [("cid", city.Id), ("u5", 1 + chance.Next(900))]);
            default: return March(turn, player, city, turn.Player(other)!, band);
        }
    }

    /// <summary>
    /// Builds a march in three steps: its type, its target, and what goes along. Friends mostly get
    /// help and goods and strangers attacks, but in one case of eight the two lists are swapped, so
    /// that refusals are tried as well.
    /// </summary>
    private (string, string, (string, object)[]) March(Turn turn, Player player, City city, Player other, int band)
    {
        var army = new Army(test.Realm.Tables, city);
        // No march asks for more than 2000 of a kind, so topping up below that number keeps enough
        // soldiers at home for it.
        foreach (var kind in new[] { 1, Militia })
            if (army[kind] < 2000) army.Add(kind, 9000);
        // He joins only where a rally still waits and none of its armies is his, and then only
        // half the time.
        var joins = Rally.Of(turn, band).Any(rally => rally.Status == Rally.Waiting && rally.Armies(turn).All(army => army.Party.Ruler != player.Id)) && chance.Next(2) == 0;
        // Now and then they ask for what friends don't do, or strangers.
        var type = joins ? MarchType.JION_RALLY_ATTACK : One<int>(Errands.IsFriend(turn, player.Id, other.Id) != (chance.Next(8) == 0)
            ? [MarchType.REINFORCE, MarchType.REINFORCE, MarchType.TRANSPORT, MarchType.REASSIGN]
            : [MarchType.ATTACK, MarchType.ATTACK, MarchType.RALLY_ATTACK, MarchType.COLLECT_RESOURCE]);
        // The usual target, which the lines below may replace: his own other city for a move of
        // troops, or else a city of the other ruler.
        var ((x, y), rally) = (type == MarchType.REASSIGN ? Place(player, player.Cities.Last(one => one != city.Id)) : Place(other, One(other.Cities.ToList())), 0);
        // The first branch that fits wins, so the chances add up in order: an attack goes to wild
        // land in one case of three, and while the tournament runs, to one of its tiles in a third
        // of the rest. A great tile is sometimes aimed at one field further right. If no branch
        // fits, the city stays the target.
        if (type == MarchType.JION_RALLY_ATTACK && Rally.Of(turn, band).FirstOrDefault(rally => rally.Status == Rally.Waiting) is { } open) ((x, y), rally) = (open.From, open.Id);
        else if (type is MarchType.ATTACK or MarchType.REINFORCE && chance.Next(3) == 0) (x, y) = Wild(turn, other);
        else if (type is MarchType.ATTACK or MarchType.REINFORCE && Tournament.Of(turn).Runs && chance.Next(3) == 0) (x, y) = One(arenas) is var arena ? (arena.X + (arena.IsGreat ? chance.Next(8) / 7 : 0), arena.Y) : default;
        else if (type == MarchType.COLLECT_RESOURCE) (x, y) = Near(turn, spot => spot.Left > 0);
        else if (type is MarchType.ATTACK or MarchType.RALLY_ATTACK && chance.Next(6) == 0 && WorldBoss.Now(turn) is { IsAlive: true } beast) (x, y) = beast.Place;
        var knight = player.Seed.Children("knights", city.Key).Select(one => one.Value).FirstOrDefault(one => KnightPosts.IsFree(player.Seed, city.Key, one)).Int("knightId");
        (string, object)[] goods = Errands.Carries(type) ? [("gold", chance.Next(5000)), ("r1", chance.Next(9000)), ("r2", chance.Next(9000))] : [("gold", 0), ("r1", 0)];
        // Whoever carries goods takes no heroes. Others take up to two of those at home.
        var heroes = Errands.Carries(type) ? [] : MarchHeroes.AtHome(test.Realm.Tables, city, turn.Now).Take(chance.Next(3)).Select(hero => hero.Id).ToList();
        // The two zeros mean no item, which is so in two marches of five.
        var item = One([0, 0, MarchItems.WarHorn, MarchItems.MarchingSong, MarchItems.StrongAxles]);
        if (item > 0) player.GiveItem(item, 1);
        return ($"march {type}{(arenas.Exists(arena => (arena.X, arena.Y) == (x, y)) ? " to the tournament" : "")}", "march.php", [("type", type), ("xcoord", x), ("ycoord", y), ("cid", city.Id), ("mid", Departure.FreePlace(city)), ("kid", knight),
            ("u1", 1 + chance.Next(300)), ($"u{Militia}", 1 + chance.Next(2000)), .. goods, ("userHeroIds", string.Join(',', heroes)), ("buffItems", item == 0 ? "" : Text(item)),
            ("rallyTime", 1 + chance.Next(10)), ("rallyId", rally), ("alRequestId", 0)]);
    }

    /// <summary>
    /// Looks through the land of all his cities, as the march names the tile but not its holder
    /// city. Null if he doesn't hold the tile.
    /// </summary>
    private static HashObject? Tile(Player player, Outgoing march) =>
        player.Seed.Children("wilderness").Select(city => city.Value["t" + march.Record.Text("toTileId")]).FirstOrDefault(tile => tile != null);

    private static (int X, int Y) Place(Player player, int id) => player.City(id).Entry is var city ? (city.Int("a2"), city.Int("a3")) : default;

    /// <summary>Land that the other holds, or nobody.</summary>
    private (int X, int Y) Wild(Turn turn, Player other)
    {
        // Two times of three it is land that the other holds, if he has any. Otherwise it is
        // unowned land below level 4.
        var held = other.Seed.Children("wilderness").SelectMany(city => city.Value.Children()).Select(tile => (tile.Value.Int("xCoord"), tile.Value.Int("yCoord"))).ToList();
        return held.Count > 0 && chance.Next(3) > 0 ? One(held) : Near(turn, spot => spot is { Ruler: 0, Left: 0, Level: < 4, Kind: < Constant.TileType.CITY });
    }

    /// <summary>
    /// Draws from the first twelve fitting spots around the middle, never from a bog. If none fits,
    /// the middle itself is the answer, so One never gets an empty list from here.
    /// </summary>
    private (int X, int Y) Near(Turn turn, Func<Spot, bool> fits) =>
        One(Land.Around(404, 408, 8).Select(at => Land.At(turn, at.X, at.Y)).Where(spot => spot.Kind != Constant.TileType.BOG && fits(spot))
            .Take(12).Select(spot => (spot.X, spot.Y)).DefaultIfEmpty((404, 408)).ToList());

    /// <summary>
    /// The list must not be empty, or the index throws; callers check this first or add a default.
    /// </summary>
    private T One<T>(IReadOnlyList<T> all) => all[chance.Next(all.Count)];
}
