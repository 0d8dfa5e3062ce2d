namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The alliance's emblem.</summary>
public sealed class AllianceEmblemMgr
{
    public void UpdateBySeed(HashObject seed) { }
}
