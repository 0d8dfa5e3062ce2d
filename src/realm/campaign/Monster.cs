namespace Highmarch.Realm;

/// <summary>A boss with hit points: his might. Wounded, he brings as many troops as he has hit points left, and he recovers.</summary>
internal sealed class Monster(Tables tables, HashObject record, int factor = 100)
{
    private readonly GDS_PveLevel levels = tables.Get<GDS_PveLevel>();
    private readonly GDS_PveBoss bosses = tables.Get<GDS_PveBoss>();

    public int Level => record.Int("level");
    /// <summary>When the monster leaves or, while he rests, when he wakes.</summary>
    public long Until => record.Long("until");
    public long Whole => CampaignRules.Might(Level, factor, levels, bosses, tables.Get<GDS_Troop>());

    public long Left(long now) =>
        CampaignRules.Health(
            record.Long("left"), Whole, record.Long("since"), now,
            bosses.GetItemById(levels.GetItemById(Level)?.BOSS_ID ?? 0)?.RECOVER_TIME ?? 0);

    /// <summary>Puts the monster at a level, whole and rested.</summary>
    public void Stand(int level, long until, long now)
    {
        record.Set(level, "level");
        record.Set(until, "until");
        Wound(Whole, now);
    }

    public void Wound(long left, long now)
    {
        record.Set(left, "left");
        record.Set(now, "since");
    }

    /// <summary>The army that stands with the monster now.</summary>
    public Party Army(long now)
    {
        var (left, whole) = (Left(now), Math.Max(1, Whole));
        return new(0, 0, 0, 0, CampaignRules
            .Troops(Level, factor, levels, bosses)
            .ToDictionary(one => one.Kind, one => Math.Max(1, (long)((double)one.Count * left / whole))), 0, []);
    }
}
