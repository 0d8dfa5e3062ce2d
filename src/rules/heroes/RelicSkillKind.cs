namespace Highmarch.Rules;

/// <summary>What a relic's further skill raises, always by a share. The last two make the enemies of his army weaker.</summary>
public enum RelicSkillKind
{
    Attack = 1, Health, Load, Critical, CriticalDamage, FoesAttack, FoesHealth,
}
