/*
 * Sums up what the relics of one hero do and applies it to a strength. The constructor reads the
 * relics once into points, percentage shares and pairs of set and tier; everything else only reads
 * these. Add asks SetOf which set bonuses hold, raises attack, health and load, and lets WithFour
 * put the bonus for four pieces on top. Critical, CriticalDamage and OnFoes come from the shares
 * alone, without set bonuses.
 */
namespace Highmarch.Realm;

/// <summary>What the relics of a hero do together: points, shares, and the bonuses of their sets.</summary>
internal readonly struct RelicGains
{
    private const int PlainSkills = 3;

    private readonly GDS_RelicSet sets;
    private readonly (int Set, int Tier)[] pieces;
    /// <summary>By <see cref="RelicSkillKind"/>; shares in per cent.</summary>
    private readonly float[] points = new float[PlainSkills + 1], shares = new float[(int)RelicSkillKind.FoesHealth + 1];

    public RelicGains(Tables tables, IReadOnlyList<HashObject> relics)
    {
        var (kinds, levels, skills) = (tables.Get<GDS_Relic>(), tables.Get<GDS_RelicUpgrade>(), tables.Get<GDS_RelicSkill>());
        sets = tables.Get<GDS_RelicSet>();
        // A relic of an unknown kind counts as set 0, but it still makes the array non-empty.
        pieces = [.. relics.Select(relic => (kinds.GetItemById(relic.Int("relicTypeId"))?.SET_ID ?? 0, relic.Int("tier")))];
        foreach (var relic in relics)
        {
            var main = relic.Int("mainSkill");
            var value = levels.getMainSkillValue(relic.Int("relicTypeId"), relic.Int("level"), main);
            // Main skills up to 3 give points; higher ones are shares, three places further down:
            // main skill 5 adds to shares[2]. Deputy skills need no such shift, since their TYPE
            // is the index itself.
            if (main > PlainSkills) shares[main - PlainSkills] += value;
            else points[main] += value;
            for (var i = 1; i <= RelicStore.Skills; i++)
                if (skills.GetItemById(relic.Int(RelicStore.Skill(i))) is { } skill) shares[skill.TYPE] += skills.getDeputySkillValue(skill.SKILL_ID, relic.Int(RelicStore.SkillLevel(i)));
        }
    }

    /// <summary>In ten-thousandths.</summary>
    public int Critical => (int)MathF.Round(100 * shares[(int)RelicSkillKind.Critical]);
    /// <inheritdoc cref="Critical"/>
    public int CriticalDamage => (int)MathF.Round(100 * shares[(int)RelicSkillKind.CriticalDamage]);

    /// <summary>By what share enemies strike weaker, and endure less.</summary>
    public (double Attack, double Life) OnFoes => (shares[(int)RelicSkillKind.FoesAttack] / 100, shares[(int)RelicSkillKind.FoesHealth] / 100);

    public HeroRelicSet SetOf(HeroStrength hero) => HeroRelicSet.Of(pieces, sets, hero);

    public HeroStrength Add(HeroStrength hero)
    {
        if (pieces.Length == 0) return hero;
        var set = SetOf(hero);
        var two = sets.GetItemById(set.OneSetId)?.TWO_EFFECT ?? 0;
        var other = set.setType == RelicSetType.Two_Two_Effect ? sets.GetItemById(set.TwoSetId)?.TWO_EFFECT ?? 0 : 0;
        // A local function in a struct can't reach this, so Raise works on a copy that has the
        // same arrays.
        var (gains, more) = (this, set);
        var strong = new HeroStrength(hero.Level, Raise(hero.Attack, RelicSkillKind.Attack, HeroRules.AttackUp), Raise(hero.Health, RelicSkillKind.Health, HeroRules.HealthUp),
            Raise(hero.Load, RelicSkillKind.Load, HeroRules.LoadUp));
        return set.setType == RelicSetType.One_Foue_Effect ? WithFour(strong, set.TwoSetId) : strong;

        int Raise(int value, RelicSkillKind kind, int effect)
        {
            // Percentages add up before they multiply, and points come last, unraised: 1000 with a
            // share of 10, a matching set bonus of 5 and 50 points makes 1000 * 1.15 + 50 = 1200.
            var share = gains.shares[(int)kind] + (two == effect ? more.OneSetValue : 0) + (other == effect ? more.TwoSetValue : 0);
            return (int)MathF.Round(value * (1 + share / 100) + gains.points[(int)kind]);
        }
    }

    /// <summary>The bonus for four depends on the strength that it gives itself, so it is reckoned until it stands still.</summary>
    private HeroStrength WithFour(HeroStrength hero, int set)
    {
        const int Steps = 4;
        var (strong, effect) = (hero, sets.GetItemById(set)?.FOUR_EFFECT ?? 0);
        // Each pass starts again from hero and takes only the size of the bonus from the pass
        // before, so that bonuses don't pile up.
        for (var i = 0; i < Steps; i++) strong = HeroRules.Add(hero, effect, (int)MathF.Round(sets.GetFourSetValue(set, strong.Level, strong.Attack, strong.Health, strong.Load)));
        return strong;
    }
}
