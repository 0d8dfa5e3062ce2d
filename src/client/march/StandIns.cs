using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Attacks on their way to the player.</summary>
public sealed class Watchtower
{
    public static Watchtower Instance => Stage.Current.One<Watchtower>();

    public void SynDataWithSeed() { }
}
