namespace Highmarch.Realm;

/// <summary>High ranks have good healers: so many battles a day on the old road and in the dungeon cost them nobody.</summary>
internal static class Revivals
{
    private const string Record = "revivals", Today = "day", Used = "used", March = "march";

    /// <summary>Tells the ruler how many are left today.</summary>
    public static void Tell(Turn turn, Player player) => player.Seed.Set(Left(turn, player), "vip", "returnTroopLeft");

    /// <summary>An army leaves: if one is left, it is for this battle.</summary>
    public static void Begin(Turn turn, Outgoing march)
    {
        var player = march.City.Player;
        var helps = Left(turn, player) > 0;
        if (helps)
        {
            player.Own.Set(UsedToday(turn, player) + 1, Record, Used);
            player.Own.Set(turn.Now / Day, Record, Today);
        }
        player.Own.Set(helps ? march.Id : 0, Record, March);
        Tell(turn, player);
    }

    /// <summary>There was no battle: it is for another one of the same day.</summary>
    public static void GiveBack(Turn turn, Outgoing march)
    {
        var player = march.City.Player;
        if (!Helps(march)) return;
        player.Own.Set(0, Record, March);
        if (UsedToday(turn, player) is > 0 and var used) player.Own.Set(used - 1, Record, Used);
        Tell(turn, player);
        News.Forget(player, "vip");         // the client has counted it by itself, and may not have asked for news since
    }

    /// <summary>What the battle has cost him who sent the army, as his report and his city have it: where healers help, nobody.</summary>
    public static Battle Heal(Outgoing march, Battle battle) => !Helps(march) ? battle : battle with
    {
        Attackers =
        [
            .. battle.Attackers.Select(army => army with { Troops = army.Troops.ToDictionary(kind => kind.Key, kind => new Fate(kind.Value.Fought, kind.Value.Fought, 0)) }),
        ],
    };

    /// <summary>Whether all who left with this march come home from its battle.</summary>
    private static bool Helps(Outgoing march) => march.City.Player.Own.Int(Record, March) == march.Id;

    private static int Left(Turn turn, Player player) =>
        Math.Max(0, Bonuses.Of(turn.Realm.Tables, player, turn.Now).Revivals - UsedToday(turn, player));
    private static int UsedToday(Turn turn, Player player) =>
        player.Own.Long(Record, Today) == turn.Now / Day ? player.Own.Int(Record, Used) : 0;
}
