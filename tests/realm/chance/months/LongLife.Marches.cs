using Highmarch.Client;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm.Tests.Chance;

// Where his armies go: the old road first, then camps, land, and goods that lie open.
internal sealed partial class LongLife
{
    private const string Road = "pve.php";
    private const int Near = 12, Far = 60, CarmotCastle = 20;
    /// <summary>How much mightier his army is than those whom he attacks, also where he goes for what is found there, and by how much more he comes again after a defeat. Who stands still dares more each day.</summary>
    private const double Enough = 2, Bold = 1.2, Bolder = .4, Easy = 12, More = 1.25;

    /// <summary>The beast answers each army with as much might as that brings, so little of it is lost there.</summary>
    private const int PartForTheBeast = 20;

    private readonly Dictionary<int, double> needed = [];
    private (int Level, double Might)? fight;
    /// <summary>Fights of this day that were won and brought more than they cost.</summary>
    private int won;
    /// <summary>The days on which he last came farther on the road, by day and by night.</summary>
    private readonly int[] ahead = new int[2];

    private sealed record Army(Dictionary<int, long> Troops, double Might);

    /// <param name="isLast">He will be away for hours: who is at home can gather meanwhile.</param>
    private void March(bool isLast)
    {
        // Who has taken land stays there until he is called.
        foreach (var guards in Outgoing.All(Home).Where(march => march is { Type: MarchType.ATTACK, Status: Constant.MarchStatus.DEFENDING }).ToList()) game.Send("undefend.php", ("mid", guards.Id), ("cid", Home.Id));
        // Land feeds for ever, and carmot waits for few: they set out while the army is still at home.
        for (var marches = 0; marches < (isLast ? 4 : Home.CastleLevel > Young && RoomForLand > 0 ? 1 : 0) && Leave(isLast); marches++) { }
        for (var battles = 0; battles < 3 && Ruler.Level() >= 3 && GoOn(); battles++) { }
        // Whoever gathers comes back late: somebody must be able to leave tomorrow.
        for (var marches = 0; marches < 4 && !isLast && Leave(isLast); marches++) { }
    }

    /// <summary>The best who are at home, as many as can march together, up to that might.</summary>
    private Army Muster(double might) => Muster(might, game.Ask(turn => new Bonuses(turn.Realm.Tables, Home, turn.Now).MarchRoom));

    private Army Muster(double might, long room)
    {
        var table = game.Tables.Get<GDS_Troop>();
        var (troops, sum) = (new Dictionary<int, long>(), 0.0);
        foreach (var row in table.OfKind("u").Where(row => row.Type is 2 or 3 or 4).OrderByDescending(row => row.MIGHT))
        {
            var count = Math.Min(Math.Min(room, Ruler.Seed.Long("units", Home.Key, "unt" + Text(row.ID))), (long)Math.Ceiling((might - sum) / row.MIGHT));
            if (count <= 0) continue;
            troops[row.ID] = count;
            (room, sum) = (room - count, sum + count * row.MIGHT);
        }
        return new(troops, sum);
    }

    private bool HasAMarch => game.Ask(turn => Outgoing.All(Home).Count() < new Bonuses(turn.Realm.Tables, Home, turn.Now).Marches);

    private int Leader => Knights.Find(knight => KnightPosts.IsFree(Ruler.Seed, Home.Key, knight)).Int("knightId");

    /// <summary>A battle on the old road, from the march to its result; false when there is nothing to do there now.</summary>
    private bool GoOn()
    {
        if (game.Ask(turn => Campaign.Waits(turn.Player(Ruler.Id)!, turn.Now)) && !HearTheResult()) return false;
        if (Campaign.Current(Ruler) != null || !HasAMarch || Leader is not (> 0 and var knight)) return false;
        var might = Muster(double.MaxValue / 4).Might;
        var (next, best, strength) = game.Ask(turn =>
        {
            var (levels, chapters, maps, progress) = (turn.Realm.Tables.Get<GDS_PveLevel>(), turn.Realm.Tables.Get<GDS_PveChapter>(), turn.Realm.Tables.Get<GDS_PveMap>(), new Progress(Ruler, turn.Now));
            var all = chapters.OfType(Constant.PveType.NORMAL).Concat(chapters.OfType(Constant.PveType.ELITE)).SelectMany(chapter => levels.OfChapter(chapter.ID)).ToList();
            var open = all.Where(level => progress.Stars(level.ID) == 0 && CampaignRules.IsOpen(level.ID, progress.Stars, levels, chapters, maps)).ToList();
            var farthest = all.Where(level => progress.Stars(level.ID) > 0 && (level.DAILY_COMBAT_LIMIT == 0 || progress.Today(level.ID) < level.DAILY_COMBAT_LIMIT))
                .Where(level => Easy * Enemies(turn, level) <= might).MaxBy(level => level.REWARD_FOOD);
            var pools = new Pools(turn.Realm.Tables, Ruler, turn.Now).Tell();
            return (open, farthest, (int[])[pools.energy, pools.advancedEnergy]);
        });
        foreach (var level in next.Append(best).OfType<DataTable.PveLevel>().Where(level => strength[CampaignRules.SecondPool(level.ID, game.Tables.Get<GDS_PveChapter>()) ? 1 : 0] >= level.ENERGY))
        {
            var enemies = game.Ask(turn => Enemies(turn, level));
            var need = needed.GetValueOrDefault(level.ID, (level == best ? Easy : Math.Clamp(Enough - Bolder * (day - ahead[IsByNight(level.ID)] - 1), Bold, Enough)) * enemies);
            var army = Muster(Easy * need);
            if (army.Might < need) continue;
            var march = new PBMsgReqPve { type = (int)Constant.PVE_REQ_Type.REQ_Type_MARCH, cityId = Home.Id, levelId = level.ID, knightId = knight };
            march.heroId.AddRange(game.Ask(turn => Heroes.In(turn.Realm.Tables, Ruler, Home.Id).Where(hero => hero.Status(turn.Now) == HeroStatus.Assigned).Select(hero => hero.Id).ToList()));
            for (var kind = 1; kind <= 30; kind++) march.units.Add((int)army.Troops.GetValueOrDefault(kind));
            if (!game.Send(Road, march)) continue;
            fight = (level.ID, army.Might);
            return false;       // he does something else while they march
        }
        return false;
    }

    private static int IsByNight(int level) => CampaignRules.IsElite(CampaignRules.ChapterOf(level)) ? 1 : 0;

    private static long Enemies(Turn turn, DataTable.PveLevel level) =>
        CampaignRules.Might(level.ID, 100, turn.Realm.Tables.Get<GDS_PveLevel>(), turn.Realm.Tables.Get<GDS_PveBoss>(), turn.Realm.Tables.Get<GDS_Troop>());

    private bool HearTheResult()
    {
        if (game.Ask(turn => Puzzle.IsDue(turn.Player(Ruler.Id)!, turn.Now))) Solve();
        if (!game.Send(Road, new PBMsgReqPve { type = (int)Constant.PVE_REQ_Type.REQ_Type_MARCH_RESULT })) return false;
        if (fight is not var (level, might)) return true;
        fight = null;
        var told = PBMessage.FromBytes<PBMsgPveResultInfo>(Convert.FromBase64String(new Progress(Ruler, game.Now).Record.Text("resultShown")));
        if (told.isFirstWin) ahead[IsByNight(level)] = day;
        if (told.star > 0) won++;
        else needed[level] = More * might;
        return true;
    }

    private void Solve()
    {
        game.Send("verify.php", new PBMsgReqVerify { type = (int)Constant.PVE_VERIFY_REQ_Type.GET_INFO });
        game.Send("verify.php", new PBMsgReqVerify { type = (int)Constant.PVE_VERIFY_REQ_Type.VERIFY, x = Ruler.Own.Int("puzzle", "x") });
    }

    /// <summary>The nearest that nobody of his is on the way to. It lies far out.</summary>
    private Spot? Carmot(Turn turn)
    {
        var (x, y) = (Home.Entry.Int("a2"), Home.Entry.Int("a3"));
        seams ??= [.. Travellers.Blocks(x, y, Far).Select(Block.Home).Select(home => Block.At(home.Left + 1, home.Top + 1)).Where(block => block.Deposits.First >= 0 && Deposits.IsCarmot(block)).OrderBy(block => Math.Max(Math.Abs(block.Left - x), Math.Abs(block.Top - y))).Take(60)];
        return seams.Select(block => Deposits.Of(turn, block)).Where(goods => goods is { Left: > 200 } it && !Outgoing.All(Home).Any(march => march.To == (it.X, it.Y)))
            .Select(goods => (Spot?)Land.At(turn, goods!.Value.X, goods.Value.Y)).FirstOrDefault();
    }

    private List<Block>? seams;

    private int RoomForLand => game.Tables.Get<GDS_Building>().getBuildingEffect(Constant.Building.PALACE, Home.CastleLevel, Constant.BuildingEffectType.EFFECT_TYPE_CONQUER_TILE_COUNT)
        - Ruler.Seed.Children("wilderness", Home.Key).Count;

    /// <summary>One more army leaves: for land while the castle has room for it, for a camp, or to gather.</summary>
    private bool Leave(bool isLast)
    {
        if (Home.Level(Constant.Building.RALLY_SPOT) == 0 || !HasAMarch || Leader is not (> 0 and var knight)) return false;
        var (x, y) = (Home.Entry.Int("a2"), Home.Entry.Int("a3"));
        var all = Muster(double.MaxValue / 4).Might;
        var (type, target, might) = game.Ask(turn =>
        {
            var around = Land.Around(x, y, Near).Select(at => Land.At(turn, at.X, at.Y)).Where(spot => spot.Ruler == 0 && !Outgoing.All(Home).Any(march => march.To == (spot.X, spot.Y))).ToList();
            var camps = around.Where(spot => spot.Kind == TileType.CITY && (spot.Level <= MarchRules.HighestCamp || HighCamps.Left(Ruler, turn.Now) > 0));
            if (isLast && Home.CastleLevel >= CarmotCastle && Carmot(turn) is { } seam) return (MarchType.COLLECT, seam, Math.Min(all / 4, seam.Left));
            if (isLast && Home.CastleLevel >= MarchRules.CastleForGoods && around.Where(spot => spot.Left > 0 && Deposits.At(turn, spot.X, spot.Y) is { Type: not Deposits.Carmot }).OrderByDescending(spot => spot.Left).FirstOrDefault() is { X: > 0 } goods)
                return (MarchType.COLLECT_RESOURCE, goods, all / 4);
            if (Prey(turn, Ruler, Home, all) is { } prey) return (MarchType.ATTACK, prey, all / (prey.Boss > 0 ? PartForTheBeast : 1));
            var wantsAPlain = !Ruler.Seed.Children("wilderness").Any(city => city.Value.Children().Any(tile => FoundingRule.IsSite(tile.Value)));
            var land = RoomForLand > 0 ? around.Where(spot => spot.Kind < TileType.CITY && spot.Kind != TileType.BOG && spot.Left == 0 && spot.Boss == 0 && Fights.CanAttack(turn, Ruler.Id, spot)) : [];
            foreach (var some in new[] { land, camps })
                if (some.Where(spot => 2 * Land.Guards(spot.Kind, spot.Level) <= all).OrderByDescending(spot => wantsAPlain && spot.Kind == TileType.PLAIN).ThenByDescending(spot => spot.Level + (ProductionRules.FedBy(spot.Kind) == City.Food ? 1 : 0))
                    .FirstOrDefault() is { X: > 0 } spot) return (MarchType.ATTACK, spot, 4.0 * Land.Guards(spot.Kind, spot.Level));
            return default;
        });
        return target.X > 0 && Muster(might) is { Troops.Count: > 0 } army && game.Send("march.php",
        [
            ("type", type), ("xcoord", target.X), ("ycoord", target.Y), ("cid", Home.Id), ("mid", Departure.FreePlace(Home)), ("kid", knight),
            ("gold", 0), ("rallyTime", 0), ("userHeroIds", ""), ("buffItems", ""), ("itemCount", 0),
            .. army.Troops.Select(troop => ("u" + Text(troop.Key), (object)troop.Value)),
        ]);
    }
}
