namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>An offer of the store.</summary>
public sealed class PaymentOfferData
{
    public int Id, Type, offerType, RewardChestId;
    public long RewardChestValue;
    public bool IsMonthlyCard;
    public HashObject? subItems;
}
