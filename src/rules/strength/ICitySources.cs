namespace Highmarch.Rules;

/// <summary>
/// What one side knows of all that strengthens a city. Client and realm each answer out of their own state; the sums beside this
/// file put the answers together, for both alike. A new source is a member here, or a line in a sum.
/// </summary>
public interface ICitySources
{
    /// <summary>The ruler's tree: studies, knights, boosts from the bag and buildings are read there.</summary>
    HashObject Seed { get; }
    int CityId { get; }
    long Now { get; }

    /// <summary>The table of that type; null while it is not loaded.</summary>
    T? Table<T>() where T : NewGDS, new();

    /// <summary>While ranks are closed, most of their benefits rest.</summary>
    bool HasRanks { get; }

    /// <summary>What the ruler has of a technology's effect, as the table writes it.</summary>
    int TechnologyValue(in TechnologyEffect effect);

    /// <summary>What the skills of all who live in the city add, or in the ruler's first city: a ratio.</summary>
    float Residents(HeroSkillAffectedProperty property, bool inFirstCity = false);

    /// <summary>What the skills of these heroes add: a ratio.</summary>
    float Leaders(IReadOnlyCollection<long> heroes, HeroSkillAffectedProperty property);

    /// <summary>What the flames of those among them who are awakened add to the march that they lead: ratios.</summary>
    (float Speed, float Load) Flames(IReadOnlyCollection<long> heroes);

    /// <summary>What the alliance's skills and the goods of its shop add at home while they last.</summary>
    BuffValue Boost(BuffTarget target, BuffSubtarget what);

    /// <summary>Percent that the looks of castle and marches bring.</summary>
    int Look(SkinTarget target);
}
