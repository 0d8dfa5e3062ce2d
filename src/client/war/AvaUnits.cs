namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The troops in the war.</summary>
public sealed class AvaUnits
{
    public void RequestAvaUnits() { }
}
