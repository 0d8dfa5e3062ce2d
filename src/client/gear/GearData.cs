namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public static class GearData
{
    public static int GachaLevelUpMaxTier { get; set; }
}
