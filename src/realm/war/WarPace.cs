namespace Highmarch.Realm;

/// <summary>How strong those are in a war who don't play: as strong as it takes to be worth a fight for the players who are there.</summary>
internal static class WarPace
{
    private const int Marches = 4, Least = 200, HighestTier = 4;

    /// <summary>The might that the strongest of the players can bring to bear with those troops.</summary>
    public static long Of(Turn turn, IEnumerable<Player> players, Func<Player, IReadOnlyDictionary<int, long>> troops) =>
        Math.Max(Least, players.Select(player => Of(turn, player, troops(player))).DefaultIfEmpty().Max());

    /// <summary>The same for an alliance before anybody has marched: all that its players have counts, and their enemies once they are known, wherever it stands.</summary>
    public static long Of(Turn turn, int band)
    {
        var war = WarCalendar.At(turn, WarCalendar.Region(turn, band), turn.Now).ActId;
        var enemies = Field.Fought(turn, band, war) is { } field ? Bands.Known(turn, field.Enemy(band)) : [];
        return Of(turn, Bands.Known(turn, band).Concat(enemies), All);
    }

    private static long Of(Turn turn, Player player, IReadOnlyDictionary<int, long> troops)
    {
        var table = turn.Realm.Tables.Get<GDS_Troop>();
        var (room, all, march) = (WarRules.TroopLimit(WarSkills.Row(turn.Realm.Tables, player, WarRules.MarchSkill), 0, 0), 0L, 0L);
        foreach (var (worth, count) in troops.Select(troop => (Worth: table.GetItemById(troop.Key)?.MIGHT ?? 0, troop.Value)).OrderByDescending(kind => kind.Worth))
        {
            all += worth * count;
            march += worth * Math.Min(room, count);
            room -= Math.Min(room, count);
        }
        return Math.Min(all, Marches * march);
    }

    private static Dictionary<int, long> All(Player player)
    {
        var troops = Deployed.Troops(player);
        foreach (var city in player.Seed.Children("units"))
            foreach (var (kind, count) in TroopCounts.Read(city.Value, "unt")) troops[kind] = troops.GetValueOrDefault(kind) + count;
        return troops;
    }

    /// <summary>An army of somebody who doesn't play: a part of that might, more or less.</summary>
    public static IReadOnlyDictionary<int, long> Muster(GDS_Troop table, long pace, double part, long of)
    {
        var tier = 1 + (int)Math.Log(Math.Max(1, pace / 500.0), 4);
        return Guards.Muster(table, Math.Max(20, (long)(pace * part * (0.7 + 0.6 * Chance.Share(of, 149)))), Math.Clamp(tier, 1, HighestTier));
    }
}
