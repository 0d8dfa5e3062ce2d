using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What reports and the fields of the wars tell of the fallen, and what was gathered: whatever else is gone is lost.</summary>
internal sealed class Losses(TestRealm test)
{
    private const int Most = 100;        // reports of a ruler between two looks

    private long told;
    private Dictionary<string, long> war = [];
    private Dictionary<string, (long Count, bool IsBack)> missing = [];

    /// <summary>By how much all that <see cref="Wealth"/> counts has changed since the last look. Each fight counts once, and the wounded live.</summary>
    public Dictionary<string, long> Read() => test.Realm.Do(turn =>
    {
        var (all, known, newest) = (new Dictionary<string, long>(), new HashSet<string>(), told);
        var reports = test.Realm.Players.All.SelectMany(player => ReportShelf.Newest(turn, turn.Player(player.Id)!, Most).TakeWhile(report => report.Long("marchReportId") > told));
        foreach (var report in reports)
        {
            newest = Math.Max(newest, report.Long("marchReportId"));
            var body = report["boxContent"]!;
            if (body.Long("amount") is > 0 and var amount) Add(body.Int("type") == Deposits.Gold ? "gold" : "resource" + body.Text("type"), amount);
            if (body["fght"] is not { } fight) continue;
            if (!known.Add($"{report.Text("reportUnixTime")} {report.Text("side0XCoord")} {ReplyText.Of(fight["s0"]!)} {ReplyText.Of(fight["s1"]!)}")) continue;
            // Neighbours who are not counted here carry away what they plunder.
            if (!Rulers.IsPlayer(report.Int("side1PlayerId")))
                foreach (var good in Marches.Goods) Add(Marches.NameOf(good), -body.Long("loot", string.Create(CultureInfo.InvariantCulture, $"a{good}")));
            foreach (var side in new[] { "0", "1" })
                if (Rulers.IsPlayer(report.Int($"side{side}PlayerId")))
                    foreach (var (kind, fate) in fight.Children("s" + side).Where(troop => troop.Key[0] == 'u')) Add("troop " + kind[1..], fate.Long("a3") - fate.Long("a2"));
        }
        told = newest;
        var now = OnTheFields(turn);
        foreach (var (fallen, count) in now) Add("troop " + fallen.Split(' ')[^1], war.GetValueOrDefault(fallen) - count);
        war = now;
        var away = Missing(turn);
        foreach (var (troop, (count, isBack)) in away)
            Add("troop " + troop.Split(' ')[^1], missing.GetValueOrDefault(troop) is var (before, wasBack) && wasBack && !isBack ? count : count - before);
        missing = away;
        return all;

        void Add(string good, long count) => all[good] = all.GetValueOrDefault(good) + count;
    });

    /// <summary>Of the fallen in a tournament or in the dungeon those who will come home, or have, by their city.</summary>
    private Dictionary<string, (long, bool)> Missing(Turn turn) => (
        from player in test.Realm.Players.All.Select(one => turn.Player(one.Id)!).ToList()
        from city in player.Cities
        from troop in Wealth.Missing(player.City(city))
        select (Name: string.Create(CultureInfo.InvariantCulture, $"{city} {troop.Where} {troop.Kind}"), Missing: (troop.Count, troop.IsBack))).ToDictionary(one => one.Name, one => one.Missing);

    /// <summary>Who has died in the last war of each alliance, by the field, its war, the ruler and the kind.</summary>
    private static Dictionary<string, long> OnTheFields(Turn turn) => (
        from file in turn.File(War.File).Children(Field.Fights).Select(fight => fight.Value.Int("file")).Distinct().ToList()
        let field = turn.File(string.Create(CultureInfo.InvariantCulture, $"war/{file}"))
        from ruler in field.Children("fallen")
        from kind in ruler.Value.Children()
        select (Name: $"{file} {field.Int("war")} {ruler.Key} {kind.Key}", Dead: kind.Value.Long() - field.Long("wounded", ruler.Key, kind.Key)))
        .ToDictionary(one => one.Name, one => one.Dead);
}
