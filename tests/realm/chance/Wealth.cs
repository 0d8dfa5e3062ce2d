using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What all rulers of a realm own together. It moves from one place to another, but nothing joins it that nobody gave.</summary>
internal static class Wealth
{
    /// <summary>All who live, by their kind: in the cities, on marches, in the beds, in training, and those who will find their way back.</summary>
    public static Dictionary<string, long> Of(TestRealm test) => test.Realm.Do(turn =>
    {
        var all = new Dictionary<string, long>();
        foreach (var player in test.Realm.Players.All)
        {
            Add("gems", player.Seed.Long("player", "gems"));
            foreach (var (item, count) in player.Seed.Children("items")) Add(item, count.Long());
            foreach (var city in player.Cities.Select(city => new City(player, city)))
            {
                foreach (var (kind, count) in TroopCounts.Read(player.Seed.At("units", city.Key), "unt")) Add(Troop(kind), count);
                foreach (var (kind, count) in DefenceRealm.Away(city)) Add(Troop(kind), count);
                foreach (var (_, job) in player.Seed.Children("hospital_queue", Outgoing.Key(city.Id)))
                    foreach (var (kind, count) in TroopCounts.Read(job, "unit")) Add(Troop(kind), count);
                foreach (var (kind, count) in TroopCounts.Read(player.Seed.At("hospital_data", Outgoing.Key(city.Id)), "unit")) Add(Troop(kind), count);
                foreach (var job in new Drill(city, "training_queue", "t").Orders) Add(Troop(job.Int("type")), job.Long("quant"));
                foreach (var march in Outgoing.All(city))
                    foreach (var (kind, count) in march.Troops) Add(Troop(kind), count);
                foreach (var (_, kind, count, isBack) in Missing(city)) Add(Troop(kind), isBack ? 0 : count);
            }
        }
        return all;

        void Add(string good, long count) => all[good] = all.GetValueOrDefault(good) + count;
    });

    /// <summary>Gold, food and so on: in the stores, and with those who carry them.</summary>
    public static Dictionary<string, long> Goods(TestRealm test) => test.Realm.Do(turn =>
    {
        var cities = test.Realm.Players.All.SelectMany(player => player.Cities.Select(city => new City(player, city))).ToList();
        return Marches.Goods.ToDictionary(Marches.NameOf, good => cities.Sum(city => city.Stock(good) + Outgoing.All(city).Sum(march => march.Record.Long(Marches.NameOf(good)))));
    });

    /// <summary>Half of those who have fallen in tournaments and in the dungeon: they come home when it is over.</summary>
    public static IEnumerable<(string Where, int Kind, long Count, bool IsBack)> Missing(City city) =>
        from fallen in (Fallen[])[Fallen.OfDungeon, Fallen.OfTournament]
        from troop in fallen.Of(city.Player)
        where troop.City == city.Id
        select (fallen.Kept, troop.Kind, troop.Count / 2, fallen.HomeOf(city.Player) == null);

    /// <summary>Of what there is more than before.</summary>
    public static IEnumerable<string> Gained(Dictionary<string, long> before, Dictionary<string, long> now) =>
        from good in now
        where good.Value > before.GetValueOrDefault(good.Key)
        select string.Create(CultureInfo.InvariantCulture, $"{good.Key} {before.GetValueOrDefault(good.Key)} → {good.Value}");

    public static string Troop(int kind) => string.Create(CultureInfo.InvariantCulture, $"troop {kind}");
}
