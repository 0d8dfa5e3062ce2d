using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Allies in the city.</summary>
public sealed class Embassy
{
    public static Embassy Instance => Stage.Current.One<Embassy>();

    public void init(HashObject seed) { }
}
