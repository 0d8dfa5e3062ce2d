using Highmarch.Client.Models;

namespace Highmarch.Client;

// Levels and elevations. Renown is counted from the beginning: a level's is what he has in all when it ends.
public sealed partial class HeroInfo
{
    /// <summary>Renown at which the level before his ended.</summary>
    public int PreviousRenown => Level < 2 ? 0 : GetRenownOfLevel(Level - 1);
    /// <summary>Renown earned on his level.</summary>
    public int ExcessRenown => CurTotalRenown - PreviousRenown;
    /// <summary>Renown that his level takes from its beginning to its end.</summary>
    public int NextRenown => NextTotalRenown - PreviousRenown;

    /// <summary>Whether gifts can raise the hero now.</summary>
    public bool CanLevelup => !IsAtThreshold && LevelRow(Level + 1) != null || isAwake && Level < HeroAwakeLimitLevel + DestinyFlamePromoteLevel;
    /// <summary>Whether the hero stands where only an elevation leads further, and can have it.</summary>
    public bool CanElevate => IsAtThreshold && GameMain.Instance.IsHeroElevateOpened() && LevelRow(Level + 1) != null;

    private bool IsAtThreshold => GameMain.GdsManager.GetGds<GDS_HeroBasic>()?.IsElevateLevel(Type, Level, Elevate) == true;

    public int GetRenownOfLevel(int level) => LevelRow(level)?.RENOWN ?? 0;
    public int MaxLevelOfElevate(int elevate) => Cells.Int(Cells.Entry(Row?.ELEVATELEVEL, '*', elevate));

    /// <summary>The highest level of skills after so many elevations; 0 before the first.</summary>
    public int MaxSkillLevelOfElevate(int elevate) => Cells.Int(Cells.Entry(Row?.MAXSKILLLEVELS, '*', elevate - 1));
    /// <summary>The highest level of skills after so many elevations; 1 where the table doesn't say.</summary>
    public int ElevateMaxSkillLevel(int elevate) =>
        Row is not { } row ? 0 : Cells.Entry(row.MAXSKILLLEVELS, '*', elevate - 1) is { IsEmpty: false } level ? Cells.Int(level) : 1;

    /// <summary>Finds the level that his renown has earned; it never sinks, and the elevation bounds it. Each level makes him stronger.</summary>
    public void CalculateLevelAndRenown()
    {
        if (GameMain.GdsManager.GetGds<GDS_HeroLevel>() is not { } levels) return;
        var (from, before) = (Level, Reckon());
        Level = HeroRules.Level(levels, Type, from, CurTotalRenown, MaxLevelOfElevate(Elevate));
        if (Level > from && LevelRow(from) != null && LevelRow(Level) != null) Become(Strength.Changed(before, Reckon()));
        NextTotalRenown = GetRenownOfLevel(Level);
    }

    /// <summary>What his next elevation takes: nothing while he does not stand at its level.</summary>
    public List<HeroElevateReqItem> GetElevateReqList()
    {
        var needed = new List<HeroElevateReqItem>();
        if (Row is not { } row || row.REQUIREMENTS.AsSpan().Count('*') != row.ELEVATELEVEL.AsSpan().Count('*')) return needed;
        var i = 0;
        foreach (var level in Cells.Entries(row.ELEVATELEVEL, '*'))
        {
            var cost = Cells.Entry(row.REQUIREMENTS, '*', i++);
            if (Cells.Int(level) != Level) continue;
            foreach (var item in Cells.Pairs(cost, ':'))
            {
                var id = Cells.Int(item.Key);
                needed.Add(new(id, (int)item.Number, (int)MyItems.Instance.countForItem(id)));
            }
        }
        return needed;
    }

    /// <summary>Takes what that elevation has cost out of the inventory.</summary>
    public void SubtractItemForElevate(int elevate) => TakeItems(Cells.Entry(Row?.REQUIREMENTS, '*', elevate - 1));

    /// <summary>What the next elevation teaches him, if anything.</summary>
    public HeroSkill? ElevateNewSkill() => Learned(Row?.NEWSKILLIDS);

    /// <inheritdoc cref="ElevateNewSkill"/>
    public HeroSkill? ElevateNewFate() => Learned(Row?.NEWFATEIDS);

    /// <summary>What his last elevation taught him, if anything.</summary>
    public HeroSkill? LastLearned => Known(Skill, Row?.NEWSKILLIDS) ?? Known(Fate, Row?.NEWFATEIDS);

    /// <summary>The might that a level gives without skills.</summary>
    public long CalculateMight(int level) => CalculateMight(level, Type);
    public long CalculateMight(int level, int type) =>
        GameMain.GdsManager.GetGds<GDS_HeroLevel>()?.GetItemById(type, level) is { } row ? HeroRules.Might(new(level, row.ATTACK, row.LIFE, row.TROOP_NUM)) : 0;

    private DataTable.HeroLevel? LevelRow(int level) => GameMain.GdsManager.GetGds<GDS_HeroLevel>()?.GetItemById(Type, level);

    private HeroSkill? Known(List<HeroSkill> all, ReadOnlySpan<char> taught)
    {
        var type = Elevate < 1 ? 0 : Cells.Int(Cells.Entry(taught, '*', Elevate - 1));
        return type == 0 ? null : all.Find(skill => skill.Type == type);
    }

    private HeroSkill? Learned(ReadOnlySpan<char> skills) => Cells.Entry(skills, '*', Elevate) is { IsEmpty: false } skill ? new(Cells.Int(skill), 1) : null;

    /// <summary>The hero's strength as the server reckons it; if a skill is named, with that one at that level.</summary>
    internal HeroStrength Reckon(HeroSkill? changed = null, int level = 0)
    {
        var rises = isAwake ? Table<GDS_HeroAwakeLevel>() : null;
        var risen = rises == null ? 0 : FlameRules.Risen(rises, CurrentTotalAwakeRenown, FlameRules.Levels(Table<GDS_HeroDestinyFlame>(), DestinyFlameCount));
        var skills = Skill.Concat(Fate).Where(skill => skill.Actived && skill != changed).Select(skill => new ActiveSkill(skill.Type, skill.EffectId, skill.Level));
        if (changed != null) skills = skills.Append(new(changed.Type, changed.EffectId, level));
        var sources = new HeroSources(Type, Level, risen, skills, RelicGains);
        return HeroSums.Strength(sources, Table<GDS_HeroLevel>(), rises, Table<GDS_HeroSkillLevel>());
    }

    /// <summary>Takes over the hero's new strength: his skills and his might follow from it.</summary>
    internal void Become(HeroStrength strength)
    {
        Strength = strength;
        RefreshSkills();
    }

    /// <summary>Reckons anew what his skills, fates and might are worth, after the hero himself has changed.</summary>
    private void RefreshSkills()
    {
        foreach (var skill in Skill) skill.RefreshEffectParam();
        foreach (var fate in Fate) fate.RefreshEffectParam();
        Might = HeroRules.Might(Strength) + (isAwake ? FlameRules.Might(Row, Table<GDS_HeroDestinyFlame>(), DestinyFlameCount) : 0);
    }
}
