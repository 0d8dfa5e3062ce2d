using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The museum and its events.</summary>
public sealed class Museum
{
    public static Museum Instance => Stage.Current.One<Museum>();

    public void init(HashObject seed) { }
    public void updateEvent(HashObject events) { }
}
