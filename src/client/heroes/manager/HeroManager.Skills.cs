namespace Highmarch.Client;

// What new and better skills do to the hero himself.
public sealed partial class HeroManager
{
    private const int AttackUp = 10002, HealthUp = 10003, AttackForHealth = 10006, HealthForAttack = 10007, LoadUp = 10008;

    public void AddHeroElevateNewSkill(HeroInfo hero) => Learn(hero, hero.ElevateNewSkill(), hero.Skill);
    public void AddHeroElevateNewFate(HeroInfo hero) => Learn(hero, hero.ElevateNewFate(), hero.Fate);

    /// <summary>Adds to the hero's strength what the skill's level gives more than the one below.</summary>
    public void RefreshHeroAtbBySkill(HeroSkill? skill)
    {
        if (skill == null || GetHeroInfoByType(skill.Type / 100) is not { } hero) return;
        if (skill.GetItemById(skill.Type, skill.Level) is not { } row || !skill.Actived) return;
        var gain = (int)(Gift(row, hero) - Gift(skill.GetItemById(skill.Type, skill.Level - 1), hero));
        switch (skill.EffectId)
        {
            case AttackUp: hero.Attack += gain; break;
            case HealthUp: hero.Health += gain; break;
            case AttackForHealth: (hero.Attack, hero.Health) = (hero.Attack + gain, hero.Health - gain); break;
            case HealthForAttack: (hero.Attack, hero.Health) = (hero.Attack - gain, hero.Health + gain); break;
            case LoadUp: hero.Load += gain; break;
            default: return;
        }
        hero.Might = (hero.Attack + hero.Health + hero.Load) * 20 + 600;
    }

    /// <summary>Asks by how much the flames of awakened heroes raise what a march can take.</summary>
    public void UpdataAwakedHeroDestinyFlameBuffEffect() => VeskNet.reqAwakedHeroDestinyFlameTroopLimitBoost(reply =>
    {
        foreach (var (id, effect) in reply["destinyEffect"] ?? [])
            if (effect.At("limit", "v") is { } limit && GetHeroInfo(_Global.INT64(id)) is { } hero)
                hero.DestinyFlameBuffTroopLimitBoostCount = _Global.INT64(limit);
    });

    private static float Gift(DataTable.HeroSkillLevel? row, HeroInfo hero) =>
        row == null ? 0 : Cells.Decimal(Cells.Entry(row.PARAMS, '_', 0)) + Cells.Decimal(Cells.Entry(row.PARAMS, '_', 1)) * hero.Level;

    private void Learn(HeroInfo hero, HeroSkill? skill, List<HeroSkill> known)
    {
        if (skill == null) return;
        if (!known.Exists(it => it.Type == skill.Type)) known.Add(skill);
        if (GameMain.GdsManager.GetGds<GDS_HeroSkillFate>()?.GetItemById(skill.Type) is not { } row || skill.GetItemById(skill.Type, 1) is not { } first)
        {
            Oops("OnHeroElevateOK: skillId : '{0}' is not exsited.", skill.Type);
            return;
        }
        skill.Actived = hero.Level >= row.SKILL_RENOWN && (row.FATE_HERO_IDS == 0 || LivesWith(hero, row.FATE_HERO_IDS));
        skill.FillCondition();
        skill.EffectId = row.EFFECT;
        skill.EffectParam.Clear();
        skill.EffectParam.Add(HeroSkill.Value(first.PARAMS, row.EFFECT, hero));
        RefreshHeroAtbBySkill(skill);
    }

    /// <summary>Two who live in no city count as together.</summary>
    private bool LivesWith(HeroInfo hero, int type) => GetHeroInfoByType(type) is { } other && GetHeroCityIndex(other.Id) == GetHeroCityIndex(hero.Id);
}
