namespace Highmarch.Realm;

/// <summary>What the ruler's studies and technologies add.</summary>
internal readonly partial struct Bonuses
{
    /// <summary>What a study adds, as a ratio.</summary>
    public float Study(int line) => ResearchRules.Bonus(line, ResearchRules.Level(seed, line));

    /// <summary>A technology's effect as a ratio.</summary>
    public float Technology(in TechnologyEffect effect) => TechnologyRules.Bonus(tables.Get<GDS_Technology>(), seed, effect);

    /// <summary>The same as the table writes it.</summary>
    public int TechnologyValue(in TechnologyEffect effect) => TechnologyRules.Value(tables.Get<GDS_Technology>(), seed, effect);
}
