/*
 * Decides what the ruler builds, studies, heals and trains, and orders it. Look calls Heal, Train,
 * Build and Study for each city, and then RaiseTechnology once. The choice is made inside
 * game.Ask, and the request goes out through game.Send afterwards. Build, Study and
 * RaiseTechnology share one loop: choose the next Work, spend hourglasses on the running job if
 * something can follow it, then begin the new one. Methods that list candidates use Fits to turn a
 * Refusal into a plain no.
 */
using Highmarch.Client;
using Kind = Highmarch.Rules.Constant.Building;

namespace Highmarch.Realm.Tests.Chance;

// What he builds, studies and trains.
internal sealed partial class LongLife
{
    /// <summary>
    /// Slots for fields are counted from FirstField. Above castle level Young, fields and farms are
    /// kept from lagging. Research gets hourglasses only while at least ForBuildings hours of them
    /// are left, and the hall rises when fewer than FewTechnologies skills are open.
    /// </summary>
    private const int FirstField = 100, Young = 7, ForBuildings = 100, FewTechnologies = 5;
    /// <summary>A work that costs less than one part of so many of what he saves for doesn't hold it up.</summary>
    private const int Cheap = 4;
    /// <summary>
    /// Kinds that Others proposes at level 1 as long as the city has none of them; after that they
    /// rise like any other building.
    /// </summary>
    private static readonly int[] alone = [Kind.ACADEMY, Kind.RALLY_SPOT, Kind.WALL, Kind.STOREHOUSE, Kind.WATCH_TOWER, Kind.GENERALS_QUARTERS, Kind.EMBASSY, Kind.STABLE, Kind.BLACKSMITH, Kind.WORKSHOP, Kind.RELIEF_STATION, Kind.MUSEUM, Kind.HOSPITAL];

    /// <summary>Kinds of works that could be begun on this day.</summary>
    private HashSet<string> begun = [];

    /// <summary>
    /// One request ready to be sent. Costs serve the choice only, while Form is sent as it stands;
    /// Why also reads the form of a building by position, so its order matters.
    /// </summary>
    private sealed record Work(string Name, string Endpoint, IReadOnlyList<(int Good, long Amount)> Costs, (string, object)[] Form)
    {
        /// <summary>
        /// Adds up different goods unit for unit, so 500 gold and 300 wood make 800. That is good
        /// enough to rank works, but whether he can pay is decided good by good in CanPay.
        /// </summary>
        public long Cost => Costs.Sum(cost => cost.Amount);
    }

    /// <summary>
    /// The next work is sought even while a job runs, because hourglasses are worth spending only
    /// if something he can pay for follows. The loop ends when nothing follows, the hourglasses
    /// don't last or the realm refuses; twenty rounds are the limit.
    /// </summary>
    private void Build(City city)
    {
        for (var works = 0; works < 20; works++)
        {
            var next = game.Ask(turn => NextBuilding(turn, city));
            if (city.Jobs["a0"] is { } job && (next == null || !Hurry("speedupConstruction.php", city, job.AsConstruction.End, ("bid", job.AsConstruction.Id)))) return;
            if (next == null || !Begin(next)) return;
        }
    }

    private bool Begin(Work work)
    {
        if (!game.Send(work.Endpoint, work.Form)) return false;
        // Noted only after the realm has accepted the request, so a refused work doesn't count as
        // begun.
        begun.Add(work.Name);
        return true;
    }

    /// <summary>
    /// Hourglasses for a work whose end would let him begin the next one; false when they don't last. What he needs for his buildings goes into nothing else.
    /// </summary>
    private bool Hurry(string endpoint, City city, long end, params (string, object)[] what)
    {
        // Uses one item in each round and reckons the remaining time itself: end is moved forward
        // by the minutes of the item and is not read again from the job.
        for (var used = 0; used < 30; used++)
        {
            // Comes before the test of the time, so that a job whose end has passed is booked as
            // finished before the caller begins the next one.
            Settle();
            if (end - game.Now <= 0) return true;
            // Tested before each item, so research can stop halfway when the reserve for buildings
            // is reached.
            if (endpoint == "speedupResearch.php" && UnusedHours < ForBuildings) return false;
            // Rounds up to whole minutes: 60 seconds are 1 minute, 61 are 2. With 20 minutes left,
            // a 15 minute item goes first; if he has only larger ones, 30 is accepted, being no
            // more than twice the need, and 60 is not. Up to 15 minutes an item is accepted
            // however little is left.
            var minutes = (end - game.Now + 59) / 60;
            var own = Hourglasses(endpoint == "speedupTechnology.php").Where(item => Ruler.Items(item) > 0).ToList();
            // The largest that is not too large, or the smallest of those that are, if not much is lost.
            var best = own.Where(item => SpeedUpItems.MinutesOf(item) <= minutes).OrderByDescending(SpeedUpItems.MinutesOf)
                .Concat(own.Where(item => SpeedUpItems.MinutesOf(item) is var worth && worth > minutes && (worth <= 15 || worth <= 2 * minutes)).OrderBy(SpeedUpItems.MinutesOf)).FirstOrDefault();
            // Zero means that no item he owns fits.
            if (best == 0 || !game.Send(endpoint, [("cid", city.Id), ("iid", best), .. what])) return false;
            end -= 60 * SpeedUpItems.MinutesOf(best);
        }
        return false;
    }

    /// <summary>
    /// Counts only the general hourglasses, in whole hours: 5999 minutes are 99 hours, which is
    /// still below the reserve of 100.
    /// </summary>
    private long UnusedHours => Hourglasses(false).Sum(item => Ruler.Items(item) * SpeedUpItems.MinutesOf(item)) / 60;

    private static IEnumerable<int> Hourglasses(bool technology) => technology
        ? Enumerable.Range(SpeedUpItems.FirstTechnology, SpeedUpItems.TechnologyCount)
        : Enumerable.Range(1, SpeedUpItems.HourglassCount).Select(SpeedUpItems.ItemOf).Concat(SpeedUpItems.Extras);

    /// <summary>
    /// Having exactly the price is enough, and a work without costs can always be paid. Treasure is
    /// not looked at here.
    /// </summary>
    private static bool CanPay(City city, IEnumerable<(int Good, long Amount)> costs) => costs.All(cost => cost.Amount <= city.Stock(cost.Good));

    /// <summary>What the quests want, then the castle and all that it needs, and beside that what is cheap.</summary>
    private Work? NextBuilding(Turn turn, City city)
    {
        // The order of these tests is the order of importance, and each wins only if its work can
        // be begun and paid for now; otherwise the next is tried. A kind of field he lacks counts
        // as level 0. At castle level 9 a lowest field of 5 is raised, since 15 is less than 18,
        // but one of 6 is not. With 100 food a farm comes first once wood or stone exceeds 400.
        if (Hall(turn, city) is { } hall && CanPay(city, hall.Costs)) return hall;
        // Fields that lag behind feed no great castle.
        if (city.CastleLevel > Young && Enumerable.Range(Kind.FARM, 4).Select(kind => (Kind: kind, Lowest: city.Levels(kind).DefaultIfEmpty().Min())).MinBy(field => field.Lowest) is var (field, lowest)
            && lowest * 3 < city.CastleLevel * 2 && Raise(turn, city, field, lowest + 1) is { } more && CanPay(city, more.Costs)) return more;
        // Soldiers and workers eat: where food is what he lacks, he doesn't build quarries.
        if (city.CastleLevel > Young && city.Stock(City.Food) * Cheap < Math.Max(city.Stock(City.Wood), city.Stock(City.Stone)) && city.Levels(Kind.FARM).DefaultIfEmpty().Min() is var farm && farm < city.CastleLevel
            && Raise(turn, city, Kind.FARM, farm + 1) is { } food && CanPay(city, food.Costs)) return food;
        // What he finds lies in his bag until it can be shown.
        if (city.Order == 1 && city.Level(Kind.MUSEUM) == 0 && Thieves.Finds(Ruler).Count > 0 && Raise(turn, city, Kind.MUSEUM, 1) is { } museum && CanPay(city, museum.Costs)) return museum;
        // The dearest goal he can't pay for yet. It stays 0 if no goal could be begun at all, and
        // then nothing limits the other works.
        long saved = 0;
        foreach (var (type, level) in Wanted(turn, city).Take(3).Concat(Barracks(turn, city)).Append((Kind.PALACE, city.CastleLevel + 1)))
        {
            // A goal that can't be begun now is passed over and doesn't make him save.
            if (Before(turn, city, type, level, 0) is not { } work) continue;
            if (CanPay(city, work.Costs)) return work;
            saved = Math.Max(saved, work.Cost);
        }
        // If he saves for a work of 1,000,000, only works below 250,000 may go ahead of it.
        return Others(turn, city).Where(work => saved == 0 || work.Cost * Cheap < saved).FirstOrDefault();
    }

    /// <summary>
    /// Reads goals of two kinds: 1 names a building and its level, 15 is taken as level 1 of the
    /// building. Goals that are met already are dropped, and cities other than the first get none.
    /// </summary>
    private IEnumerable<(int Type, int Level)> Wanted(Turn turn, City city) =>
        from quest in OpenQuests(turn)
        let goal = quest.Quest["objective"]
        where goal.Int("a0") is 1 or 15 && city.Order == 1 && !QuestRules.IsMet(Ruler.Seed, quest.Id, quest.Quest, city.Id, city.Stock)
        select (goal.Int("a1"), goal.Int("a0") == 15 ? 1 : goal.Int("a2"));

    /// <summary>The hall grows before it has nothing left to teach: at first that takes minutes, and whatever else he builds takes days.</summary>
    private Work? Hall(Turn turn, City city) => city.Order == 1 && city.Building(TechnologyRules.Slot) is { } hall && OpenTechnologies(turn, city).Count() < FewTechnologies
        ? Before(turn, city, hall.Int("a0"), hall.Int("a1") + 1, 0) : null;

    /// <summary>Better troops need better barracks: they follow the castle.</summary>
    private static IEnumerable<(int Type, int Level)> Barracks(Turn turn, City city)
    {
        var table = turn.Realm.Tables.Get<GDS_Troop>();
        // Takes only the nearest step that the castle allows. If troops ask for barracks of 3, 7
        // and 10, his are at 4 and the castle is at 9, the answer is 7; Before then leads there
        // one level at a time.
        return table.OfKind("u").Select(row => table.GetRequirementData("", row.ID).Int("r1_" + Text(Kind.BARRACKS))).Where(level => level > city.Level(Kind.BARRACKS) && level <= city.CastleLevel)
            .Order().Take(1).Select(level => (Kind.BARRACKS, level));
    }

    /// <summary>The next level of that building, or what it takes first; null where that is not in his hands.</summary>
    private static Work? Before(Turn turn, City city, int type, int level, int depth)
    {
        var table = turn.Realm.Tables.Get<GDS_Building>();
        // A far goal becomes the very next step: level 10 with a building of 6 gives 7, and
        // without any building it gives 1.
        if (city.Level(type) is var there && there > 0 && level > there + 1) level = there + 1;
        if (there == 0) level = 1;
        // The depth ends the search if requirements lead in a circle or too far down.
        if (depth > 12 || table.GetItemById(type, level) is not { } row) return null;
        // Follows the first requirement that isn't met and returns whatever comes of it, even
        // null. If castle 8 asks for a wall of 7 and the wall is at 5, the search goes on with
        // wall 6, which may have needs of its own.
        foreach (var (key, asked) in table.getBuildRequirementData(type, level).Children())
            if (key.StartsWith("r1_", StringComparison.Ordinal) && _Global.INT32(key[3..]) is var other && city.Level(other) < asked.Int())
                return Before(turn, city, other, city.Level(other) + 1, depth + 1);
        // Where people are missing, a villa comes first. A villa itself is exempt and goes
        // straight to Raise.
        if (row.Population > city.Stock(City.Population) && type != Kind.VILLA) return House(turn, city);
        return Raise(turn, city, type, level);
    }

    /// <summary>
    /// Up to eight villas he prefers a new one. With eight, or when no new one can be placed, the
    /// lowest villa below the castle's level that can be raised is taken.
    /// </summary>
    private static Work? House(Turn turn, City city) => Raise(turn, city, Kind.VILLA, 1) is { } another && city.Levels(Kind.VILLA).Count() < 8 ? another
        : city.Levels(Kind.VILLA).Where(level => level < city.CastleLevel).Order().Select(level => Raise(turn, city, Kind.VILLA, level + 1)).FirstOrDefault(work => work != null);

    /// <summary>
    /// Turns a kind and a level into a request, or null if the level doesn't exist, no slot fits, a
    /// rule refuses or an item is missing. It doesn't ask whether he can pay; the callers do that
    /// with CanPay.
    /// </summary>
    private static Work? Raise(Turn turn, City city, int type, int level)
    {
        var plan = new Construction(turn.Realm, city);
        // To reach level 5 there must be a building of that kind at exactly level 4; of several,
        // the first found is taken.
        var below = city.Buildings.Select(slot => slot.Value).FirstOrDefault(slot => slot.Int("a0") == type && slot.Int("a1") == level - 1);
        // A rise keeps the slot of the building. A new field takes the first empty slot from 100
        // on, as many as the castle unlocks, so ten of them are 100 to 109. The wall has only slot
        // 1, and other buildings use 2 to 32.
        var slots = level > 1 ? below == null ? [] : [below.Int("a2")]
            : (type <= Kind.MINE ? Enumerable.Range(FirstField, turn.Realm.Tables.Get<GDS_Building>().getBuildingEffect(Kind.PALACE, city.CastleLevel, Constant.BuildingEffectType.EFFECT_TYPE_UNLOCK_FIELD_COUNT)) : type == Kind.WALL ? [1] : Enumerable.Range(2, 31)).Where(slot => city.Building(slot) == null);
        // The default of -1 stands for no slot, so that a missing slot isn't mistaken for slot 0.
        if (turn.Realm.Tables.Get<GDS_Building>().GetItemById(type, level) is not { } row || slots.FirstOrDefault(-1) is not (>= 0 and var slot)) return null;
        // A new building has no id yet and sends 0. Above level 1 the building below exists here,
        // or there would have been no slot.
        var id = level > 1 ? below!.Text("a3") : "0";
        if (city.Jobs["a0"] is { } job && job.AsConstruction.Slot == slot || !Fits(() => plan.CheckRequirements(row))) return null;
        // Asked only when no job runs. While one does, the work can still be named as the next,
        // which Build needs to decide about hourglasses.
        if (city.Jobs["a0"] == null && !Fits(() => plan.CheckPlace(slot, type, level, id))) return null;
        if (turn.Realm.Tables.Get<GDS_Building>().getBuildNeedItems(type, level).Any(item => city.Player.Items(item.Int("itemId")) < item.Int("num"))) return null;
        return new("build", "construct.php", [.. Construction.Costs(row)], [("cid", city.Id), ("pos", slot), ("type", type), ("lv", level), ("bid", id)]);
    }

    /// <summary>
    /// Offers one level more for standing buildings up to the castle's level, the kinds still
    /// missing, one more field of the rarest sort, and a barracks until there are three, then a
    /// villa. Distinct merges equal steps, such as two farms that both go to 5.
    /// </summary>
    private static IEnumerable<Work> Others(Turn turn, City city)
    {
        var kinds = city.Buildings.Select(slot => (Type: slot.Value.Int("a0"), Level: slot.Value.Int("a1") + 1)).Where(next => next.Type != Kind.PALACE && next.Level <= city.CastleLevel)
            .Concat(alone.Where(kind => city.Level(kind) == 0).Select(kind => (kind, 1)))
            .Concat(Enumerable.Range(Kind.FARM, 4).OrderBy(kind => city.Levels(kind).Count()).Take(1).Select(kind => (kind, 1)))
            .Append((city.Levels(Kind.BARRACKS).Count() < 3 ? Kind.BARRACKS : Kind.VILLA, 1)).Distinct();
        var table = turn.Realm.Tables.Get<GDS_Building>();
        // Cheapest first, and only what he can pay. Raise runs as the results are drawn, so a
        // caller who takes the first work checks no further candidates.
        return kinds.Select(next => (Next: next, Costs: table.GetItemById(next.Item1, next.Item2) is { } row ? Construction.Costs(row).ToList() : null))
            .Where(it => it.Costs != null && CanPay(city, it.Costs)).OrderBy(it => it.Costs!.Sum(cost => cost.Amount)).Select(it => Raise(turn, city, it.Next.Item1, it.Next.Item2)).OfType<Work>();
    }

    private void Study(City city)
    {
        if (city.Level(Kind.ACADEMY) == 0) return;
        for (var works = 0; works < 10; works++)
        {
            var next = game.Ask(turn => NextStudy(turn, city));
            // The same loop as in Build, but Hurry may give up earlier here to keep the reserve
            // for buildings.
            if (Ruler.Seed.At("queue_tch", city.Key, "a0") is { } job && (next == null || !Hurry("speedupResearch.php", city, job.AsStudy.End, ("tid", job.AsStudy.Type)))) return;
            if (next == null || !Begin(next)) return;
        }
    }

    /// <summary>
    /// Passes over what is too dear, so a cheap study goes ahead of one that a quest wants if he
    /// can't pay for that yet.
    /// </summary>
    private Work? NextStudy(Turn turn, City city) => Studies(turn, city).FirstOrDefault(work => CanPay(city, work.Costs));

    /// <summary>What he could begin if he had the goods, the best first.</summary>
    private IEnumerable<Work> Studies(Turn turn, City city)
    {
        // Lines that open quests ask for; they come before the others, and cost decides only
        // within the two groups.
        var asked = OpenQuests(turn).Select(quest => quest.Quest["objective"]).Where(goal => goal.Int("a0") == 2).Select(goal => goal.Int("a1")).ToHashSet();
        // Offers the next level of a line unless its top is reached or some city of his is
        // studying it already.
        return ResearchRules.Lines.Select(line => (Line: line, Level: ResearchRules.Level(Ruler.Seed, line) + 1, Study: turn.Realm.Tables.Data.At("researchData", "t" + Text(line))))
            .Where(next => next.Study != null && next.Level <= ResearchRules.Top(next.Line) && !Ruler.Seed.Children("queue_tch").Any(other => other.Value.Children().Any(job => job.Value.AsStudy.Type == next.Line)))
            .Where(next => Fits(() =>
            {
                // The first check that throws a Refusal drops the line. Costs aren't among these
                // checks, because Treasure also wants to know studies he can't pay for yet.
                Needs.Check(city, 11, 0, ResearchRules.Ruler(next.Study!, next.Level));
                foreach (var (building, need) in ResearchRules.Buildings(next.Study!, next.Level)) Needs.Check(city, 1, building, need);
                foreach (var (other, need) in ResearchRules.Studies(next.Study!, next.Level)) Needs.Check(city, 2, other, need);
                Needs.CheckPeople(city, ResearchRules.Population(next.Study!, next.Level));
                Ruler.CheckItem(ResearchRules.Ink, ResearchRules.InkCount(next.Study!, next.Level));
            }))
            .Select(next => (next.Line, Work: new Work("study", "research.php",
                [.. Enumerable.Range(City.Gold, City.Ore + 1).Select(good => (good, ResearchRules.Cost(next.Study!, good, next.Level))), (City.Carmot, ResearchRules.Carmot(next.Study!, next.Level))],
                [("cid", city.Id), ("tid", next.Line), ("lv", next.Level)])))
            .OrderBy(next => asked.Contains(next.Line) ? 0 : 1).ThenBy(next => next.Work.Cost).Select(next => next.Work);
    }

    private void RaiseTechnology()
    {
        var city = Home;
        // Without a hall he first sends the request that the page makes; if that is refused, there
        // is nothing to do today.
        if (city.CastleLevel < TechnologyRules.CastleNeeded || city.Building(TechnologyRules.Slot) == null && !game.Send("checkPopUp.php", ("cityId", city.Id))) return;
        for (var works = 0; works < 10; works++)
        {
            var next = game.Ask(turn => NextTechnology(turn, city));
            // Looks through the queues of all cities and takes the first job found, not only one
            // of this city.
            var job = Ruler.Seed.Children("queue_technology").SelectMany(one => one.Value.Children()).Select(one => one.Value).FirstOrDefault();
            if (job != null && (next == null || !Hurry("speedupTechnology.php", city, job.AsStudy.End, ("tid", job.AsStudy.Type)))) return;
            if (next == null || !Begin(next)) return;
        }
    }

    private Work? NextTechnology(Turn turn, City city)
    {
        var table = turn.Realm.Tables.Get<GDS_Technology>();
        return OpenTechnologies(turn, city)
            .Select(next => new Work("technology", "technology.php", [.. TechnologyRules.Resources.Select(good => (good, (long)table.getCostResource(next.Skill, next.Level, good)))],
                [("cid", city.Id), ("tid", next.Skill), ("lv", next.Level)]))
            .OrderBy(work => work.Cost).FirstOrDefault(work => CanPay(city, work.Costs));
    }

    /// <summary>What he could begin if he had the goods.</summary>
    private IEnumerable<(int Skill, int Level)> OpenTechnologies(Turn turn, City city)
    {
        var table = turn.Realm.Tables.Get<GDS_Technology>();
        // A skill at its highest level drops out, because the table has no row for the next one.
        // Hall counts this list, so stricter checks here make the hall rise sooner.
        return Technologies(turn).Select(skill => (Skill: skill, Level: TechnologyRules.Level(Ruler.Seed, skill) + 1))
            .Where(next => table.GetItemById(next.Skill, next.Level) != null && Fits(() =>
            {
                Needs.Check(city, table.getTechnologyUnlockSkillRequirementData(next.Skill, next.Level));
                Needs.Check(city, table.getTechnologyRequirementData(next.Skill, next.Level));
                foreach (var (item, count) in TechnologyRules.Items(table, next.Skill, next.Level)) Ruler.CheckItem(item, count);
            }));
    }

    /// <summary>
    /// The table is keyed by skill and level, so the same id turns up repeatedly.
    /// </summary>
    private static IEnumerable<int> Technologies(Turn turn) => turn.Realm.Tables.Get<GDS_Technology>().GetItems().Cast<DataTable.Technology>().Select(row => row.id).Distinct();

    /// <summary>The wounded, the best first, as long as there are beds and goods for them: that costs a third of new ones.</summary>
    private void Heal(City city)
    {
        var wounded = game.Ask(turn =>
        {
            var (table, bonuses) = (turn.Realm.Tables.Get<GDS_Troop>(), new Bonuses(turn.Realm.Tables, city, turn.Now));
            // Those already being healed take up beds, so only the rest is free.
            var free = bonuses.HealedAtOnce - Ruler.Seed.Children("hospital_queue", city.Key).Sum(job => TroopCounts.Read(job.Value, "unit").Sum(troop => (long)troop.Value));
            var (chosen, bill) = (new List<(string, object)>(), new HealBill().Start(bonuses.HealingSaved));
            foreach (var (kind, count) in TroopCounts.Read(Ruler.Seed.Make("hospital_data", city.Key), "unit").OrderByDescending(troop => table.GetItemById(troop.Key)?.MIGHT))
            {
                // A bill for a single soldier gives the price of one, with the savings of the
                // city. With 1000 of a good, 400 already billed and a price of 50, twelve can be
                // paid for, unless beds or wounded are fewer.
                var one = new HealBill().Start(bonuses.HealingSaved);
                one.Add(table.GetItemById(kind), 1);
                var most = Enumerable.Range(City.Gold, City.Ore + 1).Where(good => one[good] > 0).Select(good => (city.Stock(good) - bill[good]) / one[good]).Append(free).Append(count).Min();
                // Goes on instead of stopping, because a cheaper kind may still be paid for.
                if (most <= 0) continue;
                // The bill and the free beds carry over to the next kind, so that together they
                // never exceed the stock or the room.
                bill.Add(table.GetItemById(kind), most);
                free -= most;
                chosen.Add(("u" + Text(kind), most));
            }
            return chosen;
        });
        if (wounded.Count > 0) game.Send("hospitalCure.php", [("cid", city.Id), .. wounded]);
    }

    /// <summary>Gold that stays there for the next great work, and for the next study.</summary>
    private long Treasure(Turn turn, City city) => Wanted(turn, city).Take(3).Append((Kind.PALACE, city.CastleLevel + 1)).Select(next => Before(turn, city, next.Item1, next.Item2, 0))
        .Append(Studies(turn, city).FirstOrDefault()).Max(work => work?.Costs.Where(cost => cost.Good == City.Gold).Sum(cost => cost.Amount) ?? 0);

    /// <summary>The time of one order in a first barracks; later ones take a third of it.</summary>
    private const int LongestDrill = 12 * Hour;
    /// <summary>So many times as many are ordered where a great castle lets two days' gold lie idle.</summary>
    private const int Idle = 4;
    /// <summary>The might of all whom he has trained so far.</summary>
    private long trained;

    /// <summary>The best troops that the barracks can make, for a part of what lies there.</summary>
    private void Train(City city)
    {
        // Reckoned once, before any order, so that the gold set aside is the same for all orders
        // of this round.
        var treasure = game.Ask(turn => Treasure(turn, city));
        // One order for each barracks at most, each from a smaller share of what is left: of
        // 60,000 gold without a treasure the first may use a quarter, 15,000, and the second a
        // fifth of the remaining 45,000, which is 9,000. The first order that fails ends the
        // round.
        for (var orders = 0; orders < city.Levels(Kind.BARRACKS).Count() && TrainSome(city, 4 + orders, treasure); orders++) { }
    }

    private bool TrainSome(City city, int part, long treasure)
    {
        var order = game.Ask(turn =>
        {
            var table = turn.Realm.Tables.Get<GDS_Troop>();
            // With as many orders running as there are barracks, the empty default goes back,
            // whose count of 0 means no order.
            if (new Drill(city, "training_queue", "t").Orders.Count >= city.Levels(Kind.BARRACKS).Count()) return default;
            var place = Ruler.Seed.Children("training_queue", "c" + Text(city.Id)).Select(one => one.Value).FirstOrDefault(one => one.Int("status") != 1).Int("id");
            var (able, isRich) = (new List<(int Id, long Count, long Might)>(), city.CastleLevel > CarmotCastle && city.Stock(City.Gold) > 2 * DailyGold(turn, city));
            var quest = OpenQuests(turn).Select(one => one.Quest["objective"]).Where(goal => goal.Int("a0") == 3 && Ruler.Seed.Long("units", city.Key, "unt" + Text(goal.Int("a1"))) < goal.Int("a2")).Select(goal => goal.Int("a1")).ToHashSet();
            // Wanted by a quest first, then the higher tier, then the kind he has fewest of. This
            // order decides below, where the first good enough candidate wins.
            foreach (var row in table.OfKind("u").Where(row => row.TRAINABLE != 0 && BuildRules.AllowsCity(row.CITY, city.Order) && row.Type is 2 or 3 or 4)
                .OrderBy(row => quest.Contains(row.ID) ? 0 : 1).ThenByDescending(row => row.TIER).ThenBy(row => Ruler.Seed.Long("units", city.Key, "unt" + Text(row.ID))))
            {
                if (!Fits(() => Needs.Check(city, table.GetRequirementData("", row.ID)))) continue;
                if (TroopRules.Troops(table, Ruler.Seed, row.ID).Any() || TroopRules.Items(table, row.ID).Any()) continue;
                // The scarcest thing sets the number: goods, people or time. With 100,000 gold,
                // 40,000 of it set aside, a part of 4 and a price of 50, gold allows 300. Troops
                // that need no people get no limit from them, and a rich city may drill four times
                // as long.
                var most = TroopRules.Resources.Select(good => (Good: good, Cost: (long)TroopRules.PlainCost(table, row.ID, good))).Where(cost => cost.Cost > 0)
                    .Select(cost => Math.Max(0, city.Stock(cost.Good) - (cost.Good == City.Gold ? treasure : 0)) / part / cost.Cost).Append(row.Population > 0 ? city.Stock(City.Population) / row.Population : long.MaxValue)
                    .Append((isRich ? Idle : 1) * LongestDrill / Math.Max(1, row.Time)).Min();
                // An army that eats more than the fields bring starves them.
                if (Economy.Hourly(turn.Realm.Tables, city, City.Food, turn.Now) < most * row.UPKEEP) most = Math.Max(0, Economy.Hourly(turn.Realm.Tables, city, City.Food, turn.Now)) / Math.Max(1, row.UPKEEP);
                // A quest's troops are ordered at once, without comparing might; fewer than five
                // are not worth an order.
                if (most >= 5 && quest.Contains(row.ID)) return (ID: row.ID, Count: most, place, Might: most * row.MIGHT);
                // Kept in order of preference for the choice below. If the best kind brings a
                // might of 400 and the next 1000, the first falls short of half and the second is
                // taken. Find tests nothing in an empty list, so Max is never asked of one.
                if (most >= 5) able.Add((row.ID, most, most * row.MIGHT));
            }
            // The best, but not a handful of them where hundreds of others could serve.
            return able.Find(some => 2 * some.Might >= able.Max(other => other.Might)) is { Count: > 0 } chosen ? (ID: chosen.Id, Count: chosen.Count, place, chosen.Might) : default;
        });
        if (order.Count == 0 || !game.Send("train.php", ("cid", city.Id), ("type", order.ID), ("quant", order.Count), ("tid", order.place))) return false;
        // Counted only after the realm has accepted the order; Why reports the sum.
        trained += order.Might;
        return true;
    }
}
