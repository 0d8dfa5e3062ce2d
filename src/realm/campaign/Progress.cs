/*
 * Keeps a ruler's campaign results, one record for each level inside his own data, and reckons the
 * marks of a battle. Count notes a march that leaves, Marks.Of turns a finished battle into points
 * and stars, and Take merges these into the level's record. Sums and the client's message are read
 * from the same records. Days and weeks are judged by the time given to the constructor.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What a ruler has achieved in the campaign. It is kept apart from his state: clients ask for it when they go there.</summary>
internal sealed class Progress(Player player, long now)
{
    /// <summary>
    /// Monsters and Pools hang their own branches under this key too, beside the levels kept here.
    /// </summary>
    public const string Kept = "campaign";
    private const string Levels = "levels";

    public HashObject Record { get; } = player.Own.Make(Kept);

    public int Stars(int level) => Record.Int(Levels, Text(level), "star");
    /// <summary>
    /// Chapter 0 stands for the whole campaign.
    /// </summary>
    public int Score(int chapter) => Known
        .Where(known => chapter == 0 || CampaignRules.ChapterOf(known.Level) == chapter)
        .Sum(known => known.Record.Int("score"));
    public int AllStars => Known.Sum(known => known.Record.Int("star"));

    /// <summary>
    /// The counter is not cleared at midnight: it counts only while its stamp is today's day
    /// number, and otherwise reads as 0.
    /// </summary>
    public int Today(int level) => Record.Int(Levels, Text(level), "day") == now / Day ? Record.Int(Levels, Text(level), "today") : 0;
    public int ThisWeek => Record.Int("week") == WeekOf(now) ? Record.Int("weekly") : 0;

    /// <summary>Levels that he has won himself: a grown ruler begins with others.</summary>
    public IEnumerable<int> Won => Known.Where(known => known.Record.Int("star") > 0 && known.Record.Int("fights") > 0).Select(known => known.Level);

    private IEnumerable<(int Level, HashObject Record)> Known =>
        Record.Children(Levels).Select(entry => (int.Parse(entry.Key, CultureInfo.InvariantCulture), entry.Value));

    /// <summary>
    /// The highest speed, vitality and tactics are those of the battle with the best score, not the
    /// best of each; the highest star may come from another battle.
    /// </summary>
    public IEnumerable<PBMsgPveInfo.PBMsgPveLevelInfo> Tell() => Known.Select(known => new PBMsgPveInfo.PBMsgPveLevelInfo
    {
        levelID = known.Level, highestScore = known.Record.Int("score"), highestStar = known.Record.Int("star"),
        highestSpeed = known.Record.Int("speed"), highestVitality = known.Record.Int("vitality"), highestTactics = known.Record.Int("tactics"),
        lastScore = known.Record.Int("lastScore"), lastStar = known.Record.Int("lastStar"),
        lastSpeed = known.Record.Int("lastSpeed"), lastVitality = known.Record.Int("lastVitality"), lastTactics = known.Record.Int("lastTactics"),
        attackNum = known.Record.Int("fights"), attackNumPerDay = Today(known.Level),
    });

    /// <summary>Counts a march that has left for the level.</summary>
    public void Count(int level)
    {
        var record = Record.Make(Levels, Text(level));
        // Reads the old stamp through Today, so it must come before the day is set; otherwise
        // yesterday's count would go on growing.
        record.Set(Today(level) + 1, "today");
        record.Set(now / Day, "day");
        record.Add(1, "fights");
        if (!CampaignRules.IsNormal(CampaignRules.ChapterOf(level))) return;
        // As with the day, the count comes before its stamp.
        Record.Set(ThisWeek + 1, "weekly");
        Record.Set(WeekOf(now), "week");
    }

    /// <summary>Merges a battle's marks as the client does: the best score with its marks, and the most stars.</summary>
    /// <returns>Whether it was the first victory there, and the best battle.</returns>
    public (bool First, bool Best) Take(int level, Marks marks)
    {
        var record = Record.Make(Levels, Text(level));
        // Both are judged before Write overwrites the record. An equal score is not a best one.
        var (first, best) = (marks.Stars > 0 && record.Int("star") == 0, marks.Score > record.Int("score"));
        if (best) Write("", marks);
        else if (marks.Stars > record.Int("star")) record.Set(marks.Stars, "star");
        // Lost battles are written here as well, with zeros.
        Write("last", marks);
        return (first, best);

        void Write(string of, Marks taken)
        {
            // With "last" the key "score" becomes "lastScore", as Tell reads it. Without a prefix
            // the stars never sink, even if a better score brought fewer.
            foreach (var (name, value) in new[] {
                ("score", taken.Score), ("star", of == "" ? Math.Max(taken.Stars, record.Int("star")) : taken.Stars),
                ("speed", taken.Speed), ("vitality", taken.Vitality), ("tactics", taken.Tactics) })
                record.Set(value, of == "" ? name : of + char.ToUpperInvariant(name[0]) + name[1..]);
        }
    }

    internal static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>What a battle of the campaign was worth.</summary>
internal readonly record struct Marks(int Stars, int Speed, int Vitality, int Tactics)
{
    private const int Fast = 3000, Alive = 6000, Clever = 3000, EachRound = 150, Riders = 2, Foot = 3, Artillery = 4;

    public int Score => Speed + Vitality + Tactics;

    /// <summary>Quick, with few losses, and with troops that are made for these enemies.</summary>
    public static Marks Of(GDS_Troop troops, Battle battle, int threeStars)
    {
        if (!battle.Won) return default;
        var (own, others) = (battle.Attackers[0].Troops, battle.Defenders.SelectMany(fighter => fighter.Troops).ToList());
        // Troops weigh by their might, so losing a strong one costs more than losing a weak one.
        double fought = own.Sum(troop => Might(troop.Key) * troop.Value.Fought), lives = own.Sum(troop => Might(troop.Key) * troop.Value.Survived);
        var classes = others
            .GroupBy(troop => troops.GetItemById(troop.Key)?.Type ?? 0)
            .ToDictionary(kind => kind.Key, kind => kind.Sum(troop => Might(troop.Key) * (double)troop.Value.Fought));
        var best = new[] { Riders, Foot, Artillery }.Max(kind => classes.GetValueOrDefault(kind));
        // Own might times the enemy might of the class it is made for. Against 300 artillery and
        // 100 foot, 50 riders and 50 artillery make 50 * 300 + 50 * 100 = 20000 of at most 100 *
        // 300, which gives 2000 points for tactics.
        var made = own.Sum(troop => Might(troop.Key) * troop.Value.Fought * classes.GetValueOrDefault(Prey(troops.GetItemById(troop.Key)?.Type ?? 0)));
        // One round gives 3000 for speed, and from the 21st on nothing is left. The single star
        // only holds the place until the score is known.
        var marks = new Marks(1, Math.Max(0, Fast - EachRound * (battle.Rounds.Count - 1)),
            (int)(Alive * lives / Math.Max(1, fought)),
            best <= 0 ? 0 : (int)(Clever * made / Math.Max(1, fought * best)));
        // With 9000 for three stars, 6000 gives two; any other victory keeps one.
        return marks with { Stars = marks.Score >= threeStars ? 3 : marks.Score >= threeStars * 2 / 3 ? 2 : 1 };

        double Might(int kind) => troops.GetItemById(kind)?.MIGHT ?? 0;
        static int Prey(int kind) => kind switch { Riders => Artillery, Artillery => Foot, Foot => Riders, _ => 0 };
    }
}
