using System.Globalization;

namespace Highmarch.Client;

/// <summary>A skill of a hero, or a fate: a skill that needs another hero or a piece of gear.</summary>
public partial class HeroSkill(int type, int level)
{
    /// <summary>The skill's id. Its hundreds are the hero's type.</summary>
    public int Type => type;
    public int Level { get; set; } = level;
    /// <summary>The skill's condition holds, so it is in force.</summary>
    public bool Actived { get; set; }
    public HeroSkillConditionType ConditionType { get; set; }
    /// <summary>The level, the hero's type or the piece of gear that the condition names.</summary>
    public int ConditionParam { get; set; }
    public long EffectId { get; set; }
    public List<float> EffectParam { get; } = [];

    private HeroInfo? Owner => HeroManager.Instance.GetHeroInfoByType(type / 100);
    private DataTable.HeroSkillFate? Row => GameMain.GdsManager.GetGds<GDS_HeroSkillFate>()?.GetItemById(type);

    /// <summary>The skill's id in the table; 0 when it does not know the skill.</summary>
    public int SkillId => Row?.ID ?? 0;
    public int GetEffectIdFromGDS() => Row?.EFFECT ?? 0;

    public DataTable.HeroSkillLevel? GetItemById(int id, int level) => GameMain.GdsManager.GetGds<GDS_HeroSkillLevel>()?.GetItemById(id, level);

    /// <summary>Takes the condition from the table. False, and nothing changed, when the table does not know the skill.</summary>
    public bool FillCondition()
    {
        if (Row is not { } row) return false;
        (ConditionType, ConditionParam) =
            row.SKILL_RENOWN != 0 ? (HeroSkillConditionType.Level, row.SKILL_RENOWN)
            : row.FATE_HERO_IDS != 0 ? (HeroSkillConditionType.Hero, row.FATE_HERO_IDS)
            : row.FATE_EQUIP_IDS != 0 ? (HeroSkillConditionType.Gear, row.FATE_EQUIP_IDS)
            : (HeroSkillConditionType.Actived, 0);
        return true;
    }

    /// <summary>Reckons the effect anew from the level and the hero's strength. Nothing when hero or tables are missing.</summary>
    public void RefreshEffectParam()
    {
        if (Row is not { } row || GetItemById(type, Level) is not { } step || Owner is not { } hero) return;
        EffectParam.Clear();
        EffectParam.Add(HeroRules.Value(step.PARAMS, row.EFFECT, hero.Strength));
    }

    /// <summary>Takes what the server tells of it; what it leaves out stays.</summary>
    internal void Take(IHeroSkillRecord record, bool activedGiven = true, bool effectGiven = true)
    {
        if (activedGiven) Actived = record.actived;
        FillCondition();
        if (!effectGiven) return;
        var parameters = record.Parameters;     // a bad number must not leave half of them
        EffectId = record.effectId;
        EffectParam.Clear();
        EffectParam.AddRange(parameters);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"skill {type} at level {Level}");
}
