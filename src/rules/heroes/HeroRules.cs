namespace Highmarch.Rules;

/// <summary>How heroes grow and what their skills are worth. Client and realm reckon with the same functions.</summary>
public static class HeroRules
{
    private const float Percent = 0.01f;
    private const int AttackForHealth = 10006, HealthForAttack = 10007;

    /// <summary>Effects that give the hero himself more of something.</summary>
    public const int AttackUp = 10002, HealthUp = 10003, LoadUp = 10008;

    private static readonly HashSet<long> percentEffects =
        [20005, 20006, 20007, 20008, 20009, 20010, 20013, 20015, 20014, 20001, 20002, 20004, 20003, 20011, 20012, 20016, 30001, 30002, 30005, 30009, 30010, 30011];

    /// <summary>The effect is a share: tables tell it in per cent, skills as a ratio.</summary>
    public static bool IsPercentEffect(long effect) => percentEffects.Contains(effect);

    /// <summary>The kind of hero whom a gift pleases: all but its last digit tell it. Some please everybody.</summary>
    public static int GiftFor(int item) => item / 10 % 1000;
    public const int ForEverybody = 100;

    /// <summary>The renown that a gift brings a hero; his ruler's rank adds to it.</summary>
    public static int GiftWorth(DataTable.HeroCommon? heroes, int item, DataTable.Vip? rank) =>
        Cells.Int(Cells.Entry(heroes?.RENOWN_VALUE_, '*', item % 10)) * (100 + (rank?.HERO_RENOWN ?? 0)) / 100;

    /// <summary>The skill effect that raises a property.</summary>
    public static long EffectOf(HeroSkillAffectedProperty property) => property switch
    {
        HeroSkillAffectedProperty.Food => 20001,
        HeroSkillAffectedProperty.Wood => 20002,
        HeroSkillAffectedProperty.Stone => 20003,
        HeroSkillAffectedProperty.Ore => 20004,
        HeroSkillAffectedProperty.Protection => 20005,
        HeroSkillAffectedProperty.Build => 20006,
        HeroSkillAffectedProperty.Supply => 20007,
        HeroSkillAffectedProperty.Horse => 20008,
        HeroSkillAffectedProperty.Ground => 20009,
        HeroSkillAffectedProperty.Artillery => 20010,
        HeroSkillAffectedProperty.Load => 20013,
        HeroSkillAffectedProperty.GroundSpeed => 20014,
        HeroSkillAffectedProperty.HorseSpeed => 20015,
        HeroSkillAffectedProperty.Fast => 30001,
        _ => throw new ArgumentOutOfRangeException(nameof(property), property, "No skill raises this."),
    };

    /// <summary>
    /// The level that a total of renown has earned, walking up from the present one. Who has exactly the renown of a level still stands on it.
    /// Nobody rises above the cap, if there is one, nor above the last level of the table.
    /// </summary>
    public static int Level(GDS_HeroLevel levels, int type, int from, int renown, int cap)
    {
        var level = from;
        while ((cap < 1 || level < cap) && levels.GetItemById(type, level) is { } row && row.RENOWN < renown && levels.GetItemById(type, level + 1) != null) level++;
        return cap < 1 ? level : Math.Min(level, cap);
    }

    /// <summary>Of "a_b_c_d_e": a + b × level + c × attack + d × health + e × load. Shares are told in per cent and come out as ratios.</summary>
    public static float Value(string parameters, long effect, HeroStrength hero)
    {
        ReadOnlySpan<float> factors = [1, hero.Level, hero.Attack, hero.Health, hero.Load];
        var (sum, i) = (0f, 0);
        foreach (var parameter in Cells.Entries(parameters, '_'))
        {
            if (i == factors.Length) break;
            sum += Cells.Decimal(parameter) * factors[i++];
        }
        return IsPercentEffect(effect) ? sum * Percent : sum;
    }

    /// <summary>How much more strength a skill gives at that level than at the one below; parts of a point are cut off.</summary>
    public static int Gain(GDS_HeroSkillLevel levels, int skill, int level, int heroLevel)
    {
        return levels.GetItemById(skill, level) is { } row ? (int)(Gift(row) - Gift(levels.GetItemById(skill, level - 1))) : 0;

        float Gift(DataTable.HeroSkillLevel? step) =>
            step == null ? 0 : Cells.Decimal(Cells.Entry(step.PARAMS, '_', 0)) + Cells.Decimal(Cells.Entry(step.PARAMS, '_', 1)) * heroLevel;
    }

    /// <summary>The hero with what a skill of that effect has gained. Most effects are no strength of his own and change nothing.</summary>
    public static HeroStrength Add(HeroStrength hero, long effect, int gain) => effect switch
    {
        AttackUp => hero with { Attack = hero.Attack + gain },
        HealthUp => hero with { Health = hero.Health + gain },
        AttackForHealth => hero with { Attack = hero.Attack + gain, Health = hero.Health - gain },
        HealthForAttack => hero with { Attack = hero.Attack - gain, Health = hero.Health + gain },
        LoadUp => hero with { Load = hero.Load + gain },
        _ => hero,
    };

    public static int Might(HeroStrength hero) => (hero.Attack + hero.Health + hero.Load) * 20 + 600;
}
