namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Gear that nobody bears.</summary>
public sealed class Weaponry : IParser
{
    public void Clear() { }
    public Arm? GetArm(int id) => null;
    public void AddArm(Arm? arm) { }
}
