using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The offers of the store and the pages on which they stand.</summary>
public sealed class PaymentOfferManager
{
    public enum PayingStatusType { HasNotPaid = 1, HasPaid }

    /// <summary>Every offer that was ever seen, as it was when it came first.</summary>
    private readonly Dictionary<int, PaymentOfferData> allOfferDatas = [];
    /// <summary>The offers of now, in the order of their keys.</summary>
    private readonly List<PaymentOfferData> data = [];
    private readonly List<OfferCategoryData> offerCategoryDatas = [];

    public PayingStatusType PayingStatus { get; private set; }
    /// <summary>Whether other offers than the beginner's may open by themselves.</summary>
    public bool NonBeginnerAutoPopup { get; private set; }

    public static PaymentOfferManager Instance => Stage.Current.One<PaymentOfferManager>();

    public static void MakeInstance()
    {
        if (Stage.Current.Has<PaymentOfferManager>() != null) throw new NotSupportedException("An instance of PaymentOfferManager already exists.");
        _ = Instance;
    }

    public static void ClearInstance() => Stage.Current.Set<PaymentOfferManager>(null);

    private static bool RecallIsOpen => GameMain.Instance.IsOpenNewRecallEvent();
    private static bool FreeOfferWaits => GameMain.Instance.IsNewRecallZeroElementEvent();

    public void UpdateDataWithHashObject(HashObject? ho)
    {
        if (ho == null) return;
        data.Clear();
        offerCategoryDatas.Clear();
        PayingStatus = (PayingStatusType)_Global.INT32(ho["payingStatus"]);
        NonBeginnerAutoPopup = _Global.INT32(ho["nonBeginnerAutoPopup"]) != 0;
        foreach (var node in Sorted(ho["offers"]))
        {
            var offer = PaymentOfferData.CreateFromHashObject(node);
            if (offer.IsRecall && !RecallIsOpen || GetPaymentOfferDataById(offer.Id) != null) continue;
            data.Add(offer);
            allOfferDatas.TryAdd(offer.Id, offer);
        }
        // The gems' own page.
        offerCategoryDatas.Add(new() { categoryName = Datas.getArString("Offer.title1") });
        foreach (var node in Sorted(ho["offerCategory"]))
            if (OfferCategoryData.CreateFromHashObject(node) is var page && !offerCategoryDatas.Exists(known => known.priority == page.priority)) offerCategoryDatas.Add(page);
    }

    /// <summary>By their keys, letter for letter: "10" comes before "9".</summary>
    private static IEnumerable<HashObject> Sorted(HashObject? nodes) => (nodes ?? []).OrderBy(entry => entry.Key, StringComparer.Ordinal).Select(entry => entry.Value);

    public PaymentOfferData? GetPaymentOfferDataById(int offerId)
    {
        foreach (var offer in data)
            if (offer.Id == offerId) return offer;
        return null;
    }

    public PaymentOfferData? GetSpecialPaymentOfferDataById(int offerId) => allOfferDatas.GetValueOrDefault(offerId);

    public PaymentOfferData[] GetOfferList() => [.. data.Where(IsListed)];
    /// <summary>The first offer that is listed, even if it has ended.</summary>
    public PaymentOfferData? GetDisplayDataByDisplayPosition() => data.Find(IsListed);
    private static bool IsListed(PaymentOfferData offer) => !offer.IsRecall || RecallIsOpen;

    public bool IsHaveOffer() => data.Count > 0;

    private static bool IsOnSale(PaymentOfferData offer) => GameMain.unixtime < offer.EndTime && offer.SurplusTimes > 0;
    private static bool StandsOn(PaymentOfferData offer, int page) =>
        offer.offerPriority == page && IsOnSale(offer) && (offer.PricePoint != PaymentOfferData.FreePricePoint || FreeOfferWaits);

    public List<PaymentOfferData> GetPaymentList() => data.FindAll(IsOnSale);

    // PERF: asked each second.
    public int GetOfferListCount()
    {
        var count = 0;
        foreach (var offer in data)
            if (IsOnSale(offer)) count++;
        return count;
    }

    public List<PaymentOfferData> GetPaymentListByPriority(int priority) => data.FindAll(offer => StandsOn(offer, priority));

    public int GetCategoryOfferListCount(int priority)
    {
        var count = 0;
        foreach (var offer in data)
            if (StandsOn(offer, priority)) count++;
        return count;
    }

    public List<OfferCategoryData> GetOfferCategoryList() =>
        [.. offerCategoryDatas.Where(page => page.categoryName != PaymentOfferData.Recall || RecallIsOpen).OrderBy(page => page.priority)];

    public int GetOfferCategoryById(int offerId) => GetPaymentOfferDataById(offerId)?.offerPriority ?? -1;

    public void RemoveOfferCategory(int offerId)
    {
        var page = GetOfferCategoryById(offerId);
        if (GetCategoryOfferListCount(page) == 0) offerCategoryDatas.RemoveAll(known => known.priority == page);
    }

    public bool GetRecallOfferExists() => offerCategoryDatas.Exists(page => page.categoryName == PaymentOfferData.Recall);

    /// <summary>Counts a purchase of the offer. Any purchase ends the beginner's offers.</summary>
    public void UpdateSurplusTimes(int offerId)
    {
        data.RemoveAll(offer => offer.Type == Constant.PayNoticeType.Begginer);
        if (GetPaymentOfferDataById(offerId) is { } bought && --bought.SurplusTimes < 1) data.Remove(bought);
    }

    /// <summary>A monthly card was bought: it runs, and there is none beside it.</summary>
    public void RemovePaymentMonthlyCardOffer(int offerId)
    {
        foreach (var offer in data)
            if (offer.Id == offerId) offer.day = 30;
            else if (offer.IsMonthlyCard) offer.day = -1;
    }

    /// <summary>The one that opens by itself. It must not be over, or it would close at once, and who returns finds his on a page of their own.</summary>
    public PaymentOfferData? GetOfferForAutoPopup() => GetBeginnerOrVipOfferForAutoPopup() ?? GetLatestOfferForAutoPopup();

    private static bool MayPopUp(PaymentOfferData offer) => !offer.IsOver && !offer.IsRecall;

    public PaymentOfferData? GetBeginnerOrVipOfferForAutoPopup() =>
        data.FindLast(offer => MayPopUp(offer) && (offer.IsBeginnerOffer && PayingStatus == PayingStatusType.HasNotPaid || offer.IsVip && NonBeginnerAutoPopup))
        ?? data.FindLast(offer => MayPopUp(offer) && offer.IsPopUp);

    public PaymentOfferData? GetLatestOfferForAutoPopup() => NonBeginnerAutoPopup ? data.Where(MayPopUp).MaxBy(offer => offer.Id) : null;

    public List<PaymentOfferData?> GetPopOfferDatas() => [GetOfferForAutoPopup()];
}
