using Highmarch.Engine;

namespace Highmarch.Client;

// A purchase from its beginning to its end. The offer that is being bought is remembered, for the device's store tells only of the product.
public sealed partial class Payment
{
    public const int NoOffer = -2;
    private const string PAYMENT_OFFER_ID = "payment_offer_id", IS_BUY_OFFER_ID = "isBuyOffer";

    private static ISettings Store => Stage.Current.Services.Settings;

    private Action? buyItemOkCallback;

    /// <param name="okCallback">Runs once, when the purchase has ended well.</param>
    public void BuyItem(PaymentElement? payItem, Action? okCallback = null)
    {
        if (CheckBlockAndPopMessage()) return;
        buyItemOkCallback = okCallback;
        if (payItem == null) return;
        VeskNet.SendPaymentBI(payItem.bi);
        GameMain.Instance.buyAppProduct(payItem.itunesProductId, payItem.payoutId);
    }

    public Action? getBuyItemOkCallback() => buyItemOkCallback;
    public void BuyItemOkCallback() => buyItemOkCallback?.Invoke();
    public void resetBuyItemOkCallback() => buyItemOkCallback = null;

    public void SetBuyOfferData(bool buyOffer, int offerId)
    {
        Store.Set(IS_BUY_OFFER_ID, buyOffer ? 1 : 0);
        Store.Set(PAYMENT_OFFER_ID, offerId);
    }

    public int GetPaymentOfferID() => Store.Get(PAYMENT_OFFER_ID, NoOffer);
    public bool IsBuyOffer() => Store.Get(IS_BUY_OFFER_ID, 0) == 1;
    public void ForgetOffer() => SetBuyOfferData(false, NoOffer);

    /// <summary>Whether the player may not buy. If so, he is told, and whom he can ask.</summary>
    public bool CheckBlockAndPopMessage()
    {
        if (!_blocked) return false;
        MenuMgr.Instance.Ask(new(Datas.getArString("Payemnt.blockContent"), handler_contact, handler_close)
        {
            Confirm = "Settings.ContactUs", CanClose = false, StaysOpen = true, Shape = QuestionShape.Low,
        });
        return true;
    }

    public void handler_contact() => VeskNet.GetHelp(2, GetHlepOk);

    private void GetHlepOk(HashObject reply)
    {
        Linker.OpenUrl(_Global.GetString(reply["url"]));
        handler_close();
    }

    public void handler_close() => MenuMgr.Instance.SwitchMenu("MainChrom", null);

    /// <summary>The device's store has sold: "product:offer". It credits the gems itself.</summary>
    public void responseToObjectC(string? message)
    {
        if (string.IsNullOrEmpty(message)) return;
        var (productId, offerId) = message.Split(':') is [var product, var offer, ..] ? (product, _Global.INT32(offer)) : (message, NoOffer);
        Booked(offerId);
        if (GetPaymentItem(productId) is not { } bought) return;
        if (bought.category == PaymentElement.Other) GameMain.Instance.invokeUpdateSeedInTime(1);
        AddGems(bought.currency);
    }

    /// <summary>The device's store has sold what was begun here.</summary>
    public void AndroidPaymentOk()
    {
        var offerId = GetPaymentOfferID();
        if (offerId != NoOffer && IsBuyOffer()) Booked(offerId);
        ForgetOffer();
    }

    /// <summary>The one place where a purchase of an offer counts; screens only show it.</summary>
    private static void Booked(int offerId)
    {
        var offers = PaymentOfferManager.Instance;
        if (offers.GetPaymentOfferDataById(offerId) is { IsMonthlyCard: true }) offers.RemovePaymentMonthlyCardOffer(offerId);
        else offers.UpdateSurplusTimes(offerId);
        MenuMgr.Instance?.sendNotification(Constant.Notice.REFRESH_OFFER_PAYMENT_DATA, offerId);
    }

    /// <summary>The server names one product that is offered at once: "description", "productname", "productid".</summary>
    public void DirectPurchaseItem(HashObject? obj)
    {
        if (obj?["description"] != null && obj["productid"] != null) reqPaymentList(_ => DirectPurchaseGetListOK(obj), null, true, true);
    }

    public void DirectPurchaseGetListOK(HashObject obj)
    {
        if (GetPaymentItem(_Global.GetString(obj["productid"])) != null) MenuMgr.Instance.PushMenu("DirectPurchaseDlg", obj, "trans_zoomComp");
    }
}
