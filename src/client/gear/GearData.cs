namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public static class GearData
{
    /// <summary>Learns in which order the gear screens go through the knights.</summary>
    public static void Init() { }
    public static int GachaLevelUpMaxTier { get; set; }
}
