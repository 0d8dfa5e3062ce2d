using System.Globalization;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// What the screens promise, and what he gets.
internal sealed partial class Wanderer
{
    private const string Level = "Level";

    private (Dictionary<string, long> Before, Dictionary<string, long> Changes, long Since, int City)? promised;
    private string offered = "";
    private HashSet<string> named = [];         // what the last promises were about
    private bool isBack;                // what he gave away has partly come home already
    private string gifts = "";          // which friends have sent him on his request
    private long attacked, attackedThen;        // how often he had been attacked when the deed began, and by then: that costs troops, and perhaps goods
    private long cheaper;               // by how many gems less than the screen said it may have cost
    private Realm? land;                // where it was promised: in another world he has other enemies

    private static readonly Dictionary<string, int> goods = new() { ["Gold"] = City.Gold, ["Food"] = City.Food, ["Wood"] = City.Wood, ["Stone"] = City.Stone, ["Ore"] = City.Ore };

    /// <summary>What the realm holds for him, by the names on the screens: in the bag, at the blacksmith, and in that city.</summary>
    private Dictionary<string, long> Holdings(int cityId)
    {
        var gear = Ask(turn => GearStore.Of(turn, turn.Player(Ruler.Id)!).List);          // first: the realm reckons his goods when it looks at him
        var city = new City(Ruler, cityId);
        var all = goods.ToDictionary(good => good.Key, good => city.Stock(good.Value));
        (all["Gems"], all[Level]) = (Ruler.Gems(), Ruler.Seed.Long("xp", "lvl"));
        foreach (var (id, count) in Ruler.Seed.Children("items")) Add("itemName." + id, count);
        foreach (var (id, count) in Ruler.Seed.Children("units", city.Key)) Add("unitName." + id.Replace("unt", "u", StringComparison.Ordinal), count);
        foreach (var (_, piece) in gear) Add("gearName.g" + piece.Text("gid"), new(1));
        return all;

        void Add(string key, HashObject count) => all[Datas.getArString(key)] = all.GetValueOrDefault(Datas.getArString(key)) + count.Long();
    }

    private void Promise(IEnumerable<(string What, long Change)> promises)
    {
        CountHisThings();
        (offered, gifts, attackedThen, land, cheaper) = (Screen, Gifts, Attacked, World, 0);
        named = [.. promises.Select(one => Datas.getArString(one.What))];
        promised = (Holdings(CityId), promises.GroupBy(one => Datas.getArString(one.What)).ToDictionary(one => one.Key, one => one.Sum(part => part.Change)), Now, CityId);
    }

    /// <summary>The answer tells of more that he has got.</summary>
    public void PromiseMore(IEnumerable<(string What, long Change)> promises)
    {
        if (promised is not var (_, changes, _, _)) return;
        foreach (var (what, change) in promises) changes[Datas.getArString(what)] = changes.GetValueOrDefault(Datas.getArString(what)) + change;
    }

    /// <summary>The price has fallen since the screen showed it.</summary>
    public void MayCostLess(long gems) => cheaper = gems;

    /// <summary>An army that marched comes home within the deed: less may be missing than was promised.</summary>
    public void ExpectThemBack() => isBack = true;

    /// <summary>What was promised has come, and nothing else is gone. When something else ended meanwhile, more may have come.</summary>
    private void Keep(Dictionary<string, long> before, Dictionary<string, long> changes, long since, int city)
    {
        var (now, ended) = (Holdings(city), isBack || HasSeenAnEnd || Ends(since - 1, Now).Any());
        ended |= now[Level] > before[Level] || gifts != Gifts;        // a new level brings some, too
        foreach (var what in before.Keys.Union(now.Keys).Union(changes.Keys))
        {
            var (change, wanted) = (now.GetValueOrDefault(what) - before.GetValueOrDefault(what), changes.GetValueOrDefault(what));
            if (haste != null && named.Contains(what)) continue;        // an impatient hand may have done it twice
            var grows = goods.TryGetValue(what, out var good) ? 300 + Growth(new(Ruler, city), good, Now - since) + Math.Abs(wanted) / 50 : 0;      // and the screens round large numbers
            var most = wanted + grows + (what == Datas.getArString("Common.Gems") ? cheaper : 0);
            if (isUnsure && Math.Abs(change) <= grows) continue;        // of two orders that follow each other, the first alone may have been obeyed
            if (change < wanted - grows && Attacked == attackedThen && land == World || change > most && changes.ContainsKey(what) && !ended)
                Find($"{what} changed by {change}, and {wanted} was promised\n    by the screen {offered}");
        }
    }

    private bool IsUnchanged(Dictionary<string, long> before, IEnumerable<string> things, int city)
    {
        var now = Holdings(city);
        return things.All(what => Math.Abs(now.GetValueOrDefault(what) - before.GetValueOrDefault(what)) <= (goods.ContainsKey(what) ? 300 : 0));
    }

    /// <summary>What a good changes by itself in that time, and before it since the realm has last reckoned it. It does so with each request.</summary>
    private long Growth(City city, int good, long seconds)
    {
        var hourly = good == City.Gold ? Economy.HourlyGold(Tables, city, Now) : Economy.Hourly(Tables, city, good, Now);
        return Math.Abs(hourly) * (seconds + Minute) / Hour;
    }

    public bool WasAttacked => Attacked != attacked;

    private long Attacked => Ruler.Own.Long("fights", "defenseLosses") + Ruler.Own.Long("fights", "defenseVictories");

    private string Gifts => Ruler.Own["sentGoods"]?.ToString() ?? "";

    /// <summary>So that a deed never runs out of what it uses up: as many as are missing come as a gift.</summary>
    public void Need(int item, long count)
    {
        if (IsAlone || Ruler.Items(item) is var there && there >= count) return;
        World.Do(turn => turn.Player(Ruler.Id)!.GiveItem(item, count - there));
        News();
    }
}
