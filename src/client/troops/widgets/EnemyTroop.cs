namespace Highmarch.Client;

/// <summary>A kind of an enemy's troops.</summary>
public sealed class EnemyTroop : ListItem;
