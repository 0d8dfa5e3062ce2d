namespace Highmarch.Rules;

/// <summary>What the flame can raise, as its table numbers it.</summary>
public enum FlameBuff { Attack = 1, Life, TroopLimit, Load, Speed, EnemyAttack, EnemyLife, Critical, CriticalDamage }
