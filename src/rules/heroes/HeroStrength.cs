namespace Highmarch.Rules;

/// <summary>What the values of a hero's skills are reckoned from.</summary>
public readonly record struct HeroStrength(int Level, int Attack, int Health, int Load)
{
    /// <summary>This strength with the difference between two reckonings added; the level stays.</summary>
    public HeroStrength Changed(HeroStrength before, HeroStrength now) =>
        this with { Attack = Attack + now.Attack - before.Attack, Health = Health + now.Health - before.Health, Load = Load + now.Load - before.Load };
}
