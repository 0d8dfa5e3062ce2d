namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What officers may do.</summary>
public static class AllianceRights
{
    public static void UpdateBySeed(HashObject rights) { }
}
