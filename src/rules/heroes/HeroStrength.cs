namespace Highmarch.Rules;

/// <summary>What the values of a hero's skills are reckoned from.</summary>
public readonly record struct HeroStrength(int Level, int Attack, int Health, int Load);
