namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The boosts that run, on the main overlay.</summary>
public sealed class BuffIcon : UIObject
{
    /// <summary>Its own layout.</summary>
    public UIFrame? UIFrame => null;
}
