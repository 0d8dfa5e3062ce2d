namespace Highmarch.Rules;

/// <summary>A skill or fate that is in force.</summary>
public readonly record struct ActiveSkill(int Id, long Effect, int Level);

/// <summary>What makes a hero strong.</summary>
/// <param name="Level">With the levels that he has risen since his awakening.</param>
public sealed record HeroSources(int Type, int Level, int Risen, IEnumerable<ActiveSkill> Skills, RelicGains Relics);

/// <summary>How strong a hero is. Client and realm reckon with the same function.</summary>
public static class HeroSums
{
    /// <summary>A hero's strength: that of his level, what his active skills add, and what his relics make of it.</summary>
    public static HeroStrength Strength(HeroSources hero, GDS_HeroLevel? levels, GDS_HeroAwakeLevel? risen, GDS_HeroSkillLevel? skills)
    {
        var row = levels?.GetItemById(hero.Type, hero.Level - hero.Risen);
        var strength = new HeroStrength(hero.Level, row?.ATTACK ?? 0, row?.LIFE ?? 0, row?.TROOP_NUM ?? 0);
        for (var level = 1; level <= hero.Risen; level++)
            if (risen?.GetItemByLevel(level) is { } step)
                strength = strength with { Attack = strength.Attack + step.ATTACK, Health = strength.Health + step.LIFE, Load = strength.Load + step.WISE };
        if (skills != null)
            foreach (var skill in hero.Skills)
                for (var level = 1; level <= skill.Level; level++) strength = HeroRules.Add(strength, skill.Effect, HeroRules.Gain(skills, skill.Id, level, hero.Level));
        return hero.Relics.Add(strength);
    }
}
