namespace Highmarch.Rules;

/// <summary>A relic that a hero wears: its kind, its own skill and further ones.</summary>
public readonly record struct WornRelic(int Kind, int Level, int Tier, int MainSkill, IReadOnlyList<(int Id, int Level)> Skills);

/// <summary>What the relics of a hero do together: points, shares, and the bonuses of their sets.</summary>
public readonly struct RelicGains
{
    private const int PlainSkills = 3;

    private readonly GDS_RelicSet? sets;
    private readonly (int Set, int Tier)[] pieces;
    /// <summary>By <see cref="RelicSkillKind"/>; shares in per cent.</summary>
    private readonly float[] points = new float[PlainSkills + 1], shares = new float[(int)RelicSkillKind.FoesHealth + 1];

    public RelicGains(IReadOnlyList<WornRelic> relics, GDS_Relic? kinds, GDS_RelicUpgrade? levels, GDS_RelicSkill? skills, GDS_RelicSet? sets)
    {
        this.sets = sets;
        pieces = [.. relics.Select(relic => (kinds?.GetItemById(relic.Kind)?.SET_ID ?? 0, relic.Tier))];
        foreach (var relic in relics)
        {
            var value = levels?.getMainSkillValue(relic.Kind, relic.Level, relic.MainSkill) ?? 0;
            if (relic.MainSkill > PlainSkills) shares[relic.MainSkill - PlainSkills] += value;
            else points[relic.MainSkill] += value;
            foreach (var (id, level) in relic.Skills)
                if (skills?.GetItemById(id) is { } skill) shares[skill.TYPE] += skills.getDeputySkillValue(skill.SKILL_ID, level);
        }
    }

    /// <summary>How much more often the hero strikes critically, in ten-thousandths.</summary>
    public int Critical => (int)MathF.Round(100 * shares[(int)RelicSkillKind.Critical]);
    /// <summary>How much more his critical strikes hurt, in ten-thousandths.</summary>
    public int CriticalDamage => (int)MathF.Round(100 * shares[(int)RelicSkillKind.CriticalDamage]);

    /// <summary>By what share enemies strike weaker, and endure less.</summary>
    public (double Attack, double Life) OnFoes => (shares[(int)RelicSkillKind.FoesAttack] / 100, shares[(int)RelicSkillKind.FoesHealth] / 100);

    public HeroRelicSet SetOf(HeroStrength hero) => HeroRelicSet.Of(pieces, sets, hero);

    /// <summary>The hero's strength with all that his relics give him.</summary>
    public HeroStrength Add(HeroStrength hero)
    {
        if (pieces.Length == 0) return hero;
        var set = SetOf(hero);
        var two = sets?.GetItemById(set.OneSetId)?.TWO_EFFECT ?? 0;
        var other = set.setType == RelicSetType.Two_Two_Effect ? sets?.GetItemById(set.TwoSetId)?.TWO_EFFECT ?? 0 : 0;
        var (gains, more) = (this, set);
        var strong = new HeroStrength(hero.Level, Raise(hero.Attack, RelicSkillKind.Attack, HeroRules.AttackUp), Raise(hero.Health, RelicSkillKind.Health, HeroRules.HealthUp),
            Raise(hero.Load, RelicSkillKind.Load, HeroRules.LoadUp));
        return set.setType == RelicSetType.One_Foue_Effect ? WithFour(strong, set.TwoSetId) : strong;

        int Raise(int value, RelicSkillKind kind, int effect)
        {
            var share = gains.shares[(int)kind] + (two == effect ? more.OneSetValue : 0) + (other == effect ? more.TwoSetValue : 0);
            return (int)MathF.Round(value * (1 + share / 100) + gains.points[(int)kind]);
        }
    }

    /// <summary>The bonus for four depends on the strength that it gives itself, so it is reckoned until it stands still.</summary>
    private HeroStrength WithFour(HeroStrength hero, int set)
    {
        const int Steps = 4;
        var (strong, effect) = (hero, sets?.GetItemById(set)?.FOUR_EFFECT ?? 0);
        for (var i = 0; i < Steps; i++)
            strong = HeroRules.Add(hero, effect, (int)MathF.Round(sets?.GetFourSetValue(set, strong.Level, strong.Attack, strong.Health, strong.Load) ?? 0));
        return strong;
    }
}
