using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Attacks on their way to the player.</summary>
public sealed class Watchtower
{
    public void init(HashObject seed) { }
    public void Update() { }
    public static Watchtower Instance => Stage.Current.One<Watchtower>();

    public void SynDataWithSeed() { }
}
