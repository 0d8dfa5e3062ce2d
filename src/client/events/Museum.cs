using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The museum and its events.</summary>
public sealed class Museum
{
    public static Museum Instance => Stage.Current.One<Museum>();

    public void init(HashObject seed) { }
    public void updateEvent(HashObject events) { }

    /// <summary>Whether the museum takes the item.</summary>
    public bool isItemExist(int itemId) => itemId is >= 20410 and <= 21000 or >= 21100 and <= 21103;
}
