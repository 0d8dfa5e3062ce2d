namespace Highmarch.Rules;

/// <summary>Who leads a march brings fallen troops home. With each level of the skill he can save another tier, and more of those below.</summary>
public static class HeroRescue
{
    public const int Tiers = 7;
    /// <summary>The effect of the skill.</summary>
    public const int Effect = 10004;
    private const float Step = 1.22f, BeyondTable = 11;

    /// <summary>By level how many he saves, and by tier how much harder each of it is.</summary>
    private static readonly float[] paramsArr = [1, 2, 4, 6, 9, 11, 13, 15, 17, 19];

    /// <summary>Whether the skill belongs to heroes who reach one tier further than others.</summary>
    private static bool IsEffectSkill(int skill) => skill is 10701 or 10702 or 10801 or 10802;

    /// <summary>How many times the number of the first level.</summary>
    public static float Growth(int skill, int level)
    {
        var isSpecial = IsEffectSkill(skill);
        var factor = level switch { <= 5 => 1, 6 => isSpecial ? Step : 1, _ => isSpecial ? Step * Step : Step };
        var reach = isSpecial && level != 1 ? level + 1 : level;
        return factor * (reach > paramsArr.Length ? BeyondTable : paramsArr[reach - 1]);
    }

    /// <summary>How many fallen troops of a tier, from 1, a hero saves if nobody else has fallen.</summary>
    /// <param name="types">As the hero's row has them: what each part of his strength counts, "kind_base_factor".</param>
    public static int Saved(int skill, int level, string types, HeroStrength hero, int tier)
    {
        var isSpecial = IsEffectSkill(skill);
        if (level < 1 || tier > level && !(isSpecial && level != 1) || isSpecial && tier > level + 1) return 0;
        ReadOnlySpan<int> strength = [hero.Attack, hero.Health, hero.Load];
        var (troops, i) = (0f, 0);
        foreach (var type in Cells.Entries(types, '*'))
        {
            if (i == strength.Length) break;
            troops += Cells.Int(Cells.Entry(type, '_', 1)) + Cells.Int(Cells.Entry(type, '_', 2)) * strength[i++];
        }
        return (int)(troops * Growth(skill, level) / paramsArr[tier - 1]);
    }
}
