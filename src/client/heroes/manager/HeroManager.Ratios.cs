namespace Highmarch.Client;

// What the skills of heroes do for the rest of the game, as ratios that others add to their own.
// PERF: fields and clocks ask each second and while screens draw, so nothing is allocated here.
public sealed partial class HeroManager
{
    /// <summary>Of all who live in that city, also while they march or sleep.</summary>
    public float GetHeroSkillAffectedRatio(int cityIndex, HeroSkillAffectedProperty property)
    {
        if (!m_CheckResult || cityIndex < 0 || cityIndex >= m_HeroSlotLists.Count) return 0;
        var (sum, effect) = (0f, HeroRules.EffectOf(property));
        foreach (var slot in m_HeroSlotLists[cityIndex])
            if (slot.AssignedHero is { } hero) sum = Add(sum, hero, effect);
        return sum;
    }

    /// <summary>Of these heroes; one that stands there twice counts twice.</summary>
    public float GetHeroSkillAffectedRatio(List<int> heroIDList, HeroSkillAffectedProperty property)
    {
        var (sum, effect) = (0f, HeroRules.EffectOf(property));
        foreach (var id in heroIDList)
            if (GetHeroInfo(id) is { } hero) sum = Add(sum, hero, effect);
        return sum;
    }

    /// <inheritdoc cref="GetHeroSkillAffectedRatio(List{int}, HeroSkillAffectedProperty)"/>
    public float GetHeroSkillAffectedRatioLong(List<long> heroIDList, HeroSkillAffectedProperty property)
    {
        var (sum, effect) = (0f, HeroRules.EffectOf(property));
        foreach (var id in heroIDList)
            if (GetHeroInfo(id) is { } hero) sum = Add(sum, hero, effect);
        return sum;
    }

    /// <summary>By how much his flame raises the troops of a march that he leads.</summary>
    public long GetHeroAwakedDestinyFlameBuffTroopLimitBoost(long heroID) => GetHeroAwakedDestinyFlameBuffTroopLimitBoost(GetHeroInfo(heroID));
    public long GetHeroAwakedDestinyFlameBuffTroopLimitBoost(HeroInfo? heroInfo) => heroInfo is { isAwake: true } ? heroInfo.DestinyFlameBuffTroopLimitBoostCount : 0;

    /// <summary>Adds all that a hero gives to an effect: skills, fates, and his dresses, which help while they hang in the closet, too.</summary>
    private static float Add(float sum, HeroInfo hero, long effect)
    {
        sum = Add(Add(sum, hero.Skill, effect), hero.Fate, effect);
        foreach (var skin in hero.SkinInfo)
            if (skin.HeroSkinSkill is { IsHave: true } dress && dress.Type == effect && dress.SkinEffectParam is [var value, ..]) sum += value;
        return sum;
    }

    private static float Add(float sum, List<HeroSkill> skills, long effect)
    {
        foreach (var skill in skills)
            if (skill.Actived && skill.EffectId == effect && skill.EffectParam.Count > 0) sum += skill.EffectParam[0];
        return sum;
    }
}
