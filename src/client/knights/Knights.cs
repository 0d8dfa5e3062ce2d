namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The knights who bear gear.</summary>
public sealed class Knights : IParser
{
    public void Clear() { }
}
