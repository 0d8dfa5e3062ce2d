namespace Highmarch.Realm;

/// <summary>The bosses that step out along the road. Each has a chapter of its own and moves from level to level of it when he is beaten.</summary>
internal sealed class Monsters(Turn turn, Player player)
{
    /// <summary>Bosses of events stand on the road for two of every six hours.</summary>
    private const long Rhythm = 6 * Hour, Stays = 2 * Hour;

    private readonly Tables tables = turn.Realm.Tables;
    private readonly HashObject record = player.Own.Make(Progress.Kept, "bosses");

    private GDS_PveLevel Levels => tables.Get<GDS_PveLevel>();

    /// <summary>The monsters that can be fought now or wait to wake.</summary>
    public IEnumerable<(DataTable.PveChapter Chapter, Monster Boss)> Out() =>
        tables.Get<GDS_PveChapter>().WithBosses()
            .Select(chapter => (chapter, Find(chapter)))
            .Where(it => it.Item2 != null)
            .Select(it => (it.chapter, it.Item2!));

    /// <summary>The monster that stands at that level and can be attacked; refuses when there is none.</summary>
    public Monster At(int level) =>
        tables.Get<GDS_PveChapter>().GetItemById(CampaignRules.ChapterOf(level)) is { } chapter
        && Find(chapter) is { } boss && boss.Level == level && boss.Left(turn.Now) > 0
        && (chapter.TYPE != Constant.PveType.SOURCEBOSS || boss.Until <= turn.Now)
            ? boss
            : throw new Refusal(Refusal.Over, "This boss is not there.");

    /// <summary>The monster whom an army meets at that level. He has waited for it, also when his time has run out since it left.</summary>
    public Monster? Met(DataTable.PveChapter chapter, int level) => Make(chapter) is var boss && boss.Level == level && boss.Left(turn.Now) > 0 ? boss : null;

    private Monster? Find(DataTable.PveChapter chapter)
    {
        var known = record[Text(chapter.ID)];
        switch (chapter.TYPE)
        {
            case Constant.PveType.EVENTBOSS:
                var begin = turn.Now / Rhythm * Rhythm;
                if (turn.Now >= begin + Stays) return null;
                if (known.Long("until") != begin + Stays) Make(chapter).Stand(First(chapter), begin + Stays, turn.Now);
                break;
            case Constant.PveType.SOURCEBOSS when known == null: Make(chapter).Stand(First(chapter), 0, turn.Now); break;
            case Constant.PveType.HIDDENBOSS when known.Long("until") <= turn.Now: return null;
        }
        return Make(chapter) is var boss && boss.Left(turn.Now) > 0 ? boss : null;
    }

    private Monster Make(DataTable.PveChapter chapter) => new(tables, record.Make(Text(chapter.ID)));

    /// <summary>A march may bring a hidden boss out: surely when the stars suffice for the first time.</summary>
    public Monster? Wake(int stars)
    {
        foreach (var chapter in tables.Get<GDS_PveChapter>().OfType(Constant.PveType.HIDDENBOSS))
        {
            if (stars < chapter.UNLOCK_STAR || Find(chapter) != null) continue;
            if (record[Text(chapter.ID)] != null && Dice.Roll.Next(100) >= chapter.PROBABILITY) continue;
            return BringOut(chapter);
        }
        return null;
    }

    public Monster BringOut(DataTable.PveChapter chapter)
    {
        var boss = Make(chapter);
        boss.Stand(First(chapter), turn.Now + chapter.ACTIVE_DURATION, turn.Now);
        return boss;
    }

    /// <summary>What a battle has left of him. Beaten, he goes on to his next level; one of the sources sleeps, and begins again after the last.</summary>
    /// <returns>Where he stands from then on; 0 where he stays, or when he is gone.</returns>
    public int Suffer(Monster boss, long felled, bool won)
    {
        var left = won ? 0 : Math.Max(1, boss.Left(turn.Now) - felled);
        boss.Wound(left, turn.Now);
        if (!won) return 0;
        var chapter = tables.Get<GDS_PveChapter>().GetItemById(CampaignRules.ChapterOf(boss.Level))!;
        var next = Levels.After(boss.Level).FirstOrDefault()?.ID ?? 0;
        var source = chapter.TYPE == Constant.PveType.SOURCEBOSS;
        if (next == 0 && source) next = First(chapter);
        if (!source && boss.Until <= turn.Now) next = 0;        // he had stayed for this fight only
        if (next > 0) boss.Stand(next, source ? turn.Now + chapter.ACTIVE_DURATION : boss.Until, turn.Now);
        return next;
    }

    private int First(DataTable.PveChapter chapter) => Levels.OfChapter(chapter.ID).First().ID;
}
