namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Boosts of the player's things at home.</summary>
public sealed class PlayerBuff
{
    public void InitHomeBuffs(HashObject seed) { }
    public RunningBuffs HomeRunningBuffs { get; } = new();
}
