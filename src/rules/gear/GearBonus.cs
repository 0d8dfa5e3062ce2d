namespace Highmarch.Rules;

/// <summary>What gear can add. Skills, sets and stars number it alike.</summary>
public enum GearBonus { None, Attack, Life, TroopLimit, Load, Speed, EnemyAttack, EnemyLife, Critical, CriticalDamage }
