namespace Highmarch.Client;

// What new and better skills do to the hero himself.
public sealed partial class HeroManager
{
    public void AddHeroElevateNewSkill(HeroInfo hero) => Learn(hero, hero.ElevateNewSkill(), hero.Skill);
    public void AddHeroElevateNewFate(HeroInfo hero) => Learn(hero, hero.ElevateNewFate(), hero.Fate);

    /// <summary>Adds to the hero's strength what the skill's level gives more than the one below, and what his relics make of that.</summary>
    public void RefreshHeroAtbBySkill(HeroSkill? skill)
    {
        if (skill is not { Actived: true } || GetHeroInfoByType(skill.Type / 100) is not { } hero) return;
        var (now, before) = (hero.Reckon(skill, skill.Level), hero.Reckon(skill, skill.Level - 1));
        if (now != before) hero.Become(hero.Strength.Changed(before, now));
    }

    /// <summary>Asks in the background by how much the flames of awakened heroes raise what a march can take, and how fast it is.</summary>
    public void UpdataAwakedHeroDestinyFlameBuffEffect() => VeskNet.reqAwakedHeroDestinyFlameTroopLimitBoost(reply =>
    {
        try
        {
            foreach (var (id, effect) in reply["destinyEffect"] ?? [])
            {
                if (GetHeroInfo(_Global.INT64(id)) is not { } hero) continue;
                if (effect.At("limit", "v") is { } limit) hero.DestinyFlameBuffTroopLimitBoostCount = _Global.INT64(limit);
                (hero.FlameSpeed, hero.FlameLoad) = (_Global.FLOAT(effect.At("speed", "v")), _Global.FLOAT(effect.At("load", "v")));
            }
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning("update hero destiny falme effect error!!\n" + e.Message);
        }
    }, null, true);

    private void Learn(HeroInfo hero, HeroSkill? skill, List<HeroSkill> known)
    {
        if (skill == null || known.Exists(it => it.Type == skill.Type)) return;     // what he knows already has made him stronger once
        known.Add(skill);
        if (GameMain.GdsManager.GetGds<GDS_HeroSkillFate>()?.GetItemById(skill.Type) is not { } row || skill.GetItemById(skill.Type, 1) is not { } first)
        {
            Oops("OnHeroElevateOK: skillId : '{0}' is not exsited.", skill.Type);
            return;
        }
        skill.Actived = hero.Level >= row.SKILL_RENOWN && (row.FATE_HERO_IDS == 0 || LivesWith(hero, row.FATE_HERO_IDS));
        skill.FillCondition();
        skill.EffectId = row.EFFECT;
        skill.EffectParam.Clear();
        skill.EffectParam.Add(HeroRules.Value(first.PARAMS, row.EFFECT, hero.Strength));
        RefreshHeroAtbBySkill(skill);
    }

    /// <summary>Whether the hero lives in the same city as the one of that type. Two who live in no city count as together.</summary>
    private bool LivesWith(HeroInfo hero, int type) => GetHeroInfoByType(type) is { } other && GetHeroCityIndex(other.Id) == GetHeroCityIndex(hero.Id);
}
