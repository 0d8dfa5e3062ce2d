using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's gear.</summary>
public sealed partial class GearManager
{
    public static GearManager Instance => Stage.Current.One<GearManager>();

    public Knights GearKnights { get; } = new();
    public Weaponry GearWeaponry { get; } = new();
    public void UpdateBySeed(HashObject seed) { }
    /// <summary>How many more follow him for his gear.</summary>
    public int GetKnightTroop(Knight? knight) => 0;
    public bool PutArm(Arm? arm, Knight? knight) => false;
    public double GetArmsAttack(Arm?[] arms) => 0;
    public double GetArmsLife(Arm?[] arms) => 0;
}
