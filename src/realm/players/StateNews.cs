namespace Highmarch.Realm;

/// <summary>What changes in a ruler's state without his client's doing, under the names by which clients are told.</summary>
/// <remarks>Buildings, studies and their queues are never told: clients end these jobs by the same times.</remarks>
internal sealed class StateNews : IArea
{
    public void Open(Endpoints at)
    {
        at.AddNews("beginnerProtectionExpireUnixTime", call => call.Player.Seed.Long("player", "beginnerProtectionExpireUnixTime"));
        at.AddNews("player", call => Tree.Of(
            ("allianceId", call.Player.Seed.Long("player", "allianceId")), ("truceExpireUnixTime", call.Player.Seed.Long("player", "truceExpireUnixTime"))));
        at.AddNews("cityWilderness", call => call.Player.Seed["wilderness"]);
        foreach (var key in Whole) at.AddNews(key, call => call.Player.Seed[key]);
        at.AddCounts("city_unit_count", call => ByCity(call.Player.Seed["units"], "city", "unt"));
        at.AddCounts("city_defense_count", call => ByCity(call.Player.Seed["selective_defense"], "c", "u"));
    }

    private static readonly string[] Whole =
        ["vip", "leaders", "queue_atkinc", "fortifications", "hospital_data", "hospital_queue", "selective_defense_queue", "hideTroopQueue"];

    /// <summary>Counts under the short names of the news: {c101: {u2: 130}}.</summary>
    private static HashObject ByCity(HashObject? counts, string city, string unit)
    {
        var told = new HashObject();
        foreach (var (name, units) in counts.Children())
            foreach (var (kind, count) in units.Children()) told.Set(count.Long(), "c" + name[city.Length..], "u" + kind[unit.Length..]);
        return told;
    }
}
