using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Things that can be used.</summary>
public sealed class Prop
{
    public static Prop Instance => Stage.Current.One<Prop>();

    public void init(HashObject seed) { }
}
