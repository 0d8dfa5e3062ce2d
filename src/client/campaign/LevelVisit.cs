namespace Highmarch.Client;

/// <summary>Opens the screen of a level of the old road, or of the alliance's dungeon.</summary>
/// <param name="IsHiddenBoss">It only tells of a hidden boss, and leafs through the others.</param>
public sealed record LevelVisit(int LevelID, bool IsHiddenBoss = false)
{
    /// <summary>The boss of the dungeon who stands there.</summary>
    public DungeonBoss? Dungeon { get; init; }

    /// <param name="Factor">How strong he is, in per cent of the level's own.</param>
    public sealed record DungeonBoss(int Factor, bool CanAttack, float CurHp);
}
