namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's alliance in the war.</summary>
public sealed class AvaAlliance
{
    public int Level { get; set; }
}
