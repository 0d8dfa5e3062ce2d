using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The wheel of fortune.</summary>
public sealed class Gamble
{
    public static Gamble Instance => Stage.Current.One<Gamble>();

    public void updateActivity(HashObject told) { }
}
