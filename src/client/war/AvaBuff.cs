namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Boosts of the war.</summary>
public sealed class AvaBuff
{
    public void RequestBuffList() { }
}
