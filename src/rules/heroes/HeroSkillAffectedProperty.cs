namespace Highmarch.Rules;

/// <summary>What the skills of heroes can raise.</summary>
public enum HeroSkillAffectedProperty
{
    Food, Wood, Stone, Ore, Protection, Build, Supply, Horse, Ground, Artillery, Load, GroundSpeed, HorseSpeed, Fast,
}
