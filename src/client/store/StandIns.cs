using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The store and the player's gems.</summary>
public sealed class Payment
{
    public void AndroidPaymentOk(string message) { }
    /// <summary>A product of the platform's store.</summary>
    public sealed record PaymentElement(int payoutId, string cents, int currency, string currencyCode, string PriceWithoutCurrencySymbol)
    {
        /// <summary>As the player reads it.</summary>
        public string price => PriceWithoutCurrencySymbol;
    }

    public PaymentElement? GetOrderInfo(int payoutId) => null;
    public void SetBuyOfferData(bool buyOffer, int offerId) { }
    public void setCurNoticeType(int type) { }
    public void setValideProducts(HashObject? products) { }
    public BlueLightData BlueLightData { get; } = new();
    public void reqPaymentData() { }
    public void DirectPurchaseItem(HashObject product) { }
    /// <summary>A monthly card has just been bought.</summary>
    public bool buyMonthlyCardOk;
    public void Update() { }
    public void updateQueue() { }
    public static Payment Instance => Stage.Current.One<Payment>();

    public long Gems => DisplayGems;
    /// <summary>Not those of a test world.</summary>
    public bool IsDisplayRealGems() => true;
    public long DisplayGems => _Global.INT64(GameMain.Instance.getSeed()["player"]?["gems"]);
    public void PushPaymentMenu(int biType) => MenuMgr.Instance?.PushMessage(Datas.getArString("Common.ComingSoon"));
    /// <summary>Opens the gem store when there are too few.</summary>
    public bool CheckGems(int require)
    {
        if (DisplayGems >= require) return true;
        PushPaymentMenu(0);
        return false;
    }

    public void SubtractGems(int cost, bool isReal) => GameMain.Instance.getSeed().Make("player", "gems").Value = Math.Max(0, DisplayGems - cost);
}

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

/// <summary>A sale of the store.</summary>
public sealed class BlueLightData
{
    public void init(HashObject seed) { }
    public bool showIcon => false;
    public bool hide_flag;
    /// <summary>Looks anew whether it is offered.</summary>
    public void openWithMainChrome() { }
}

/// <summary>Sales on the main screen.</summary>
public sealed class saleNotices
{
    public static saleNotices Instance => Stage.Current.One<saleNotices>();

    public void InitsaleNotices() { }
    public List<SaleNotice>? GetNoticesList() => null;
}

/// <summary>A sale that the main screen tells of.</summary>
public sealed class SaleNotice;

/// <summary>Its button there.</summary>
public sealed class SaleIconItem : FullClickItem
{
    public void Init(SaleNotice notice) { }
}

/// <summary>An offer of the store.</summary>
public sealed class PaymentOfferData
{
    public int Id, Type, offerType, RewardChestId;
    public long RewardChestValue;
    public bool IsMonthlyCard;
    public HashObject? subItems;
}

public sealed class AmazonPayment
{
    public static AmazonPayment Instance => Stage.Current.One<AmazonPayment>();

    public void BuyAppProduct(string productId) { }
}
