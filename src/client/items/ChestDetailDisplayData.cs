namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What is in a chest or an offer.</summary>
public static class ChestDetailDisplayData
{
    public static List<InventoryInfo> GetOfferItems(HashObject? subItems) => [];
}
