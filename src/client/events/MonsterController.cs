using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The gate of monsters.</summary>
public sealed class MonsterController
{
    public static MonsterController Instance => Stage.Current.One<MonsterController>();

    public void UpdateSeed(HashObject monsters) { }
    public void AttackMonster(int x, int y) { }
    public bool IsMonsterOpen() => false;
}
