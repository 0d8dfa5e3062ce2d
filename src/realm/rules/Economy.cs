using System.Globalization;
using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Realm;

/// <summary>
/// What cities produce while time passes, and how they tell it. The client reckons its counters with the same formula,
/// so any change here makes them jump.
/// </summary>
public sealed class Economy : IArea
{
    private const int House = Constant.Building.VILLA, LeastPopulation = 50;

    /// <summary>What a city yields each hour without any field, and the store that it has without them.</summary>
    private static readonly Dictionary<int, int> Base = new()
    {
        [City.Food] = 1000, [City.Wood] = 1000, [City.Stone] = 500, [City.Ore] = 500, [City.Carmot] = 0,
    };
    private const int BaseCap = 100_000;

    /// <summary>The field of each resource has its type's number; its yield is the effect of that number plus eight.</summary>
    private const int YieldEffect = 8;

    public void Open(Endpoints at) => at.AddFlow(Pass);

    /// <summary>An answer's "updateSeed": the figures of all cities, the ruler's experience and his rank. What fails for one of them is left out.</summary>
    internal static HashObject News(Call call)
    {
        var cities = new HashObject();
        foreach (var id in call.Player.Cities)
        {
            var city = new City(call.Player, id);
            var told = cities.Make(id.ToString(CultureInfo.InvariantCulture));
            new Share("the figures of " + city.Key, (_, to) => to["production"] = Figures(city)).AddTo(call, told);
            new Share("who rests in " + city.Key, (_, to) => to.Make("production")["returnHero"] = MarchHeroes.Resting(call.Turn, city)).AddTo(call, told);
        }
        return Tree.Of(("city", cities), ("xp", call.Player.Seed["xp"]), ("vip", call.Player.Seed["vip"]));
    }

    /// <summary>Reckons anew what follows from the city's buildings: production, stores, labor and room for people.</summary>
    public static void Reckon(Realm realm, City city)
    {
        var fields = realm.Tables.Get<GDS_Building>();
        long labor = 0;
        foreach (var (resource, most) in Base)
        {
            long yield = most, store = BaseCap;
            if (resource <= City.Ore)
                foreach (var level in city.Levels(resource))
                {
                    yield += fields.getBuildingEffect(resource, level, YieldEffect + resource);
                    store += fields.getBuildingEffect(resource, level, EFFECT_TYPE_RESOURCE_CAPACITY);
                    labor += BuildRules.FieldLabor(level);
                }
            // The client knows nothing of looks when it reckons: what they bring is part of what grows.
            yield += yield * Skins.Percent(realm.Tables, city, SkinTarget.Production, resource) / 100;
            var record = city.Resource(resource).AsStore;
            (record.Yield, record.Room) = (yield, City.InParts(store));
        }
        city.Stats.Set(labor, "pop", "a3");
        city.Stats.Set(LeastPopulation + city.Levels(House).Sum(BuildRules.HouseRoom), "pop", "a1");
    }

    /// <summary>The hourly production of a resource after all bonuses and upkeep; below 0 when more is eaten than grown.</summary>
    public static long Hourly(Tables tables, City city, int resource, long now) =>
        ProductionRules.Hourly(city.Player.Seed, city.Key, resource, now, new Bonuses(tables, city, now).OfProduction(resource));

    /// <summary>By how much all bonuses raise a production; 1 for not at all.</summary>
    public static float Factor(Tables tables, City city, int resource, long now) =>
        ProductionRules.Factor(city.Player.Seed, city.Key, resource, now, new Bonuses(tables, city, now).OfProduction(resource));

    /// <summary>The gold that the tax brings each hour, less what the knights in office are paid.</summary>
    public static long HourlyGold(Tables tables, City city, long now)
    {
        var bonus = new Bonuses(tables, city, now).OfProduction(City.Gold);
        return ProductionRules.Gold(city.Player.Seed, city.Key, now, bonus) - KnightPosts.Salaries(city.Player.Seed, city.Key);
    }

    private static void Pass(Realm realm, Player player, long from, long to)
    {
        foreach (var end in Cuts(player, from, to))
        {
            PassEvenly(realm.Tables, player, from, end);
            from = end;
        }
    }

    /// <summary>
    /// A long absence is reckoned in parts: each boost ends in its time, and the people, who need up to twenty minutes to settle, also
    /// after a song or a feast, come and go when the clock's minute is full. So it doesn't matter how often somebody looks.
    /// </summary>
    private static IEnumerable<long> Cuts(Player player, long from, long to)
    {
        var (boosts, cheer) = (player.Seed.Children("bonus").SelectMany(group => group.Value.Children()).Select(boost => boost.Value.Long()), Cheer.Ends(player));
        return boosts
            .Append(player.Seed.Long("vip", "vipBuffExpireTime"))
            .Concat(cheer.Append(from).SelectMany(time => Enumerable.Range(1, 20).Select(minute => (time / Minute + minute) * Minute).Append(time)))
            .Where(time => time > from && time < to)
            .Append(to)
            .Distinct()
            .Order();
    }

    private static void PassEvenly(Tables tables, Player player, long from, long to)
    {
        foreach (var id in player.Cities)
        {
            var city = new City(player, id);
            foreach (var resource in Base.Keys)
            {
                var record = city.Resource(resource).AsStore;
                var (have, cap) = (record.Amount, record.Room);
                var grown = have + Hourly(tables, city, resource, from) * (to - from);
                // A full store takes nothing more, and keeps what it was given beyond its room.
                record.Amount = Math.Max(0, Math.Min(grown, Math.Max(have, cap)));
            }
            Add(city, city.Stats, HourlyGold(tables, city, from) * (to - from), "gold");
            PassPeople(city, from, (to / Minute - from / Minute) * Minute);
        }
    }

    /// <summary>High taxes make people unhappy, and unhappy people leave. Ten minutes bring a change about.</summary>
    private static void PassPeople(City city, long now, long seconds)
    {
        var pop = city.Stats.Make("pop");
        var happiness = now < Cheer.SongEnd(city) ? 100 : ProductionRules.Happiness(city.Stats.Long("gold", "a1"));
        Approach(city, "happiness", pop, "a2", happiness, 100, seconds);
        var (people, room) = (ProductionRules.People(pop.Long("a1"), pop.Long("a2")), pop.Long("a1"));
        Approach(city, "people", pop, "a0", now < Cheer.FeastEnd(city) ? Math.Max(people, pop.Long("a0")) : people, room, seconds);
    }

    /// <summary>Moves a value towards its aim by the whole range in ten minutes.</summary>
    private static void Approach(City city, string name, HashObject node, string field, long aim, long range, long seconds)
    {
        var have = node.Long(field);
        var step = WholeHours(city, name, 6 * range * seconds);
        node.Set(have < aim ? Math.Min(aim, have + step) : Math.Max(aim, have - step), field);
    }

    private static void Add(City city, HashObject stats, long amountTimesSeconds, string name) =>
        stats.Set(Math.Max(0, stats.Long(name, "a0") + WholeHours(city, name, amountTimesSeconds)), name, "a0");

    /// <summary>Whole units of an hourly amount; what is left over counts the next time.</summary>
    private static long WholeHours(City city, string name, long amountTimesSeconds)
    {
        var rest = city.Player.Own.Make("rests", city.Key);
        var sum = rest.Long(name) + amountTimesSeconds;
        rest.Set(sum % 3600, name);
        return sum / 3600;
    }

    private static HashObject Figures(City city)
    {
        var figures = Tree.Of(
            ("population", city.Stats.Long("pop", "a0")), ("laborPopulation", city.Stats.Long("pop", "a3")),
            ("populationCap", city.Stats.Long("pop", "a1")), ("happiness", city.Stats.Long("pop", "a2")),
            ("songEnd", Cheer.SongEnd(city)), ("feastEnd", Cheer.FeastEnd(city)),
            ("gold", city.Stats.Long("gold", "a0")), ("taxRate", city.Stats.Long("gold", "a1")));
        foreach (var resource in Base.Keys)
        {
            var record = city.Resource(resource).AsStore;
            figures.Set(record.Amount, $"resource{resource}x3600");
            figures.Set(record.Room, $"resource{resource}Capx3600");
            figures.Set(record.Yield, $"resource{resource}Productivity");
            figures.Set(record.Upkeep, $"resource{resource}Upkeep");
        }
        return figures;
    }
}
