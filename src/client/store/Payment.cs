using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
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
    public bool CheckGems(long require)
    {
        if (DisplayGems >= require) return true;
        PushPaymentMenu(0);
        return false;
    }

    public void AddGems(long count) => GameMain.Instance.getSeed().Make("player", "gems").Value = DisplayGems + count;
    /// <summary>Free ones, which stand among the others too.</summary>
    public void AddShadowGems(long count)
    {
        AddGems(count);
        var free = GameMain.Instance.getSeed().Make("player", "shadowGems");
        free.Value = _Global.INT64(free) + count;
    }
    public void SubtractGems(long cost, bool isReal) => GameMain.Instance.getSeed().Make("player", "gems").Value = Math.Max(0, DisplayGems - cost);
}
