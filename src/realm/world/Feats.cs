using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What a ruler has gained in might and felled in fights: in all, this week and in the last one.</summary>
public readonly record struct Feat(long All, long ThisWeek, long LastWeek);

/// <summary>Counts the players' feats by weeks. Those of others follow from their growth.</summary>
internal static class Feats
{
    public const int Week = 7 * Day;
    /// <summary>The file with a record for each player.</summary>
    public const string Kept = "feats";

    public static void Felled(Turn turn, Player player, bool attacked, long might)
    {
        var record = Of(turn, player);
        foreach (var name in (string[])["felled", "felledNow", attacked ? "attacks" : "defence"]) record.Set(record.Long(name) + might, name);
    }

    /// <summary>What he has felled as an attacker, and what at home, in hundreds.</summary>
    public static (long Attacks, long Defence) Sieges(Turn turn, int ruler)
    {
        if (Rulers.IsPlayer(ruler))
            return turn.Realm.Players.Find(ruler) is { } player && Of(turn, player) is var record ? (record.Long("attacks") / 100, record.Long("defence") / 100) : default;
        var (felled, boldness) = (Felled(turn, ruler).All, 1 + Chance.Below(9, ruler, 91));      // who likes to attack is seldom at home
        return (felled * boldness / 1000, felled * (10 - boldness) / 1000);
    }

    public static Feat Felled(Turn turn, int ruler)
    {
        if (!Rulers.IsPlayer(ruler)) return Share(Gained(turn, ruler), 0.2 + 1.2 * Chance.Share(ruler, 90));
        if (turn.Realm.Players.Find(ruler) is not { } player) return default;
        var record = Of(turn, player);
        return new(record.Long("felled"), record.Long("felledNow"), record.Long("felledBefore"));
    }

    public static Feat Gained(Turn turn, int ruler)
    {
        if (Rulers.IsPlayer(ruler))
        {
            if (turn.Realm.Players.Find(ruler) is not { } player) return default;
            var (record, might) = (Of(turn, player), player.Might);
            return new(might, Math.Max(0, might - record.Long("might")), record.Long("gainedBefore"));
        }
        var home = Block.Home(ruler - Rulers.FirstOther);
        var week = StartOfWeek(turn.Now);
        var (now, monday, before) = (Rulers.Might(turn, home), Rulers.Might(turn, home, week), Rulers.Might(turn, home, week - Week));
        // They lived here before the realm opened: its first weeks have their lists, too.
        var usual = 0.01 + 0.03 * Chance.Share(ruler, 92);
        return new(now, Math.Max(now - monday, (long)(now * usual * (turn.Now - week) / Week)), Math.Max(monday - before, (long)(monday * usual)));
    }

    private static Feat Share(Feat of, double share) => new((long)(of.All * share), (long)(of.ThisWeek * share), (long)(of.LastWeek * share));

    /// <summary>A player's record, turned over when a week has ended.</summary>
    private static HashObject Of(Turn turn, Player player)
    {
        var record = turn.File(Kept).Make(player.Id.ToString(CultureInfo.InvariantCulture));
        var (week, might) = (WeekOf(turn.Now), player.Might);
        if (record.Long("week") == week) return record;
        var follows = record.Long("week") == week - 1;
        record.Set(follows ? Math.Max(0, might - record.Long("might")) : 0, "gainedBefore");
        record.Set(follows ? record.Long("felledNow") : 0, "felledBefore");
        record.Set(0, "felledNow");
        record.Set(might, "might");
        record.Set(week, "week");
        return record;
    }
}
