namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A relic of the player.</summary>
public sealed class HeroRelicInfo
{
    public int RelicSetId, Tier;

    /// <summary>Up to five further skills, 0 for none, with their values.</summary>
    public (int Skill, float Value)[] DeputySkills = [];
}
