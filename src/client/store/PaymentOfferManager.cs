using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Offers.</summary>
public sealed class PaymentOfferManager
{
    public static PaymentOfferManager Instance => Stage.Current.One<PaymentOfferManager>();

    public PaymentOfferData? GetOfferForAutoPopup() => null;
    public static void MakeInstance() => _ = Instance;
    public static void ClearInstance() => Stage.Current.Set<PaymentOfferManager>(null);
    public void UpdateDataWithHashObject(HashObject? offers) { }
    public bool IsHaveOffer() => false;
    public int GetOfferListCount() => 0;
    /// <summary>The first to show.</summary>
    public PaymentOfferData? GetDisplayDataByDisplayPosition() => null;
    public PayingStatusType PayingStatus => PayingStatusType.HasNotPaid;

    public enum PayingStatusType { HasNotPaid = 1, HasPaid }
}
