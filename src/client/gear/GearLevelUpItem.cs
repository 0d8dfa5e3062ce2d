namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public static class GearLevelUpItem
{
    public static int GlobalMaxLevel { get; set; } = -1;
}
