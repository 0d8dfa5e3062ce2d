namespace Highmarch.Rules;

/// <summary>Percents for one class of troops: its own, and by how much that class is weaker among the foes.</summary>
public readonly record struct MistBoost(double Attack, double Life, double FoesAttack, double FoesLife);

/// <summary>What all finds of an expedition do together in a fight, for each class of troops.</summary>
public readonly record struct MistBoosts(MistBoost Foot, MistBoost Riders, MistBoost Archers);
