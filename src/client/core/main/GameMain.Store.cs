/*
 * Takes a purchase from the player's tap to the booked reward, and keeps track of the monthly
 * card. buyAppProduct and buyAppOfferProduct look the product up, raise isBuyAppProduct and hand
 * over to the platform's store. A booked purchase comes back through TakePurchase, which calls
 * paymentOk and then adds the alliance points; a failed one ends in paymentError. Both ends go
 * through EndPurchase, which lowers the flag and the menus' network block together. The offer and
 * the success callback are held in Payment.Instance between these steps.
 */
using System.Globalization;

namespace Highmarch.Client;

// The player buys something, and the monthly card.
public sealed partial class GameMain
{
    /// <summary>
    /// A copy of what the seed said at the last RefreshMonthlyCard. After the seed's card changes,
    /// call that again, or a newly added card stays unseen by GetMonthlyCard.
    /// </summary>
    private bool isHaveMonthlyCard;

    /// <summary>A purchase was begun here and has not ended yet.</summary>
    public bool isBuyAppProduct { get; private set; }

    public bool IsHaveMonthlyCard() => isHaveMonthlyCard;
    public HashObject? GetMonthlyCard() => isHaveMonthlyCard ? seed["monthlyCard"] : null;
    public void RefreshMonthlyCard() => isHaveMonthlyCard = seed["monthlyCard"] is { HasChildren: true };
    public void buyMonthCardOk() => getCityController()?.buyMonthCardOk();

    /// <summary>Hands a product to the platform's store; nothing happens when the game's own list lacks it.</summary>
    public void buyAppProduct(string productId, int payoutId)
    {
        if (Known(payoutId) is not { } product) return;
        // An offer left from an earlier attempt must not be attached to this plain purchase.
        Payment.Instance.ForgetOffer();
        isBuyAppProduct = true;
        if (Datas.GetPlatform() == (int)Datas.AppStore.Amazon) AmazonPayment.Instance.BuyAppProduct(productId);
        else
        {
            TellPurchase(product, payoutId, "base paid", []);
            NativeCaller.BuyAppProduct(productId, Datas.Instance.getHashedNaid());
        }
    }

    public void buyAppOfferProduct(string productId, int payoutId, PaymentOfferData offerData)
    {
        // The block check comes last because it may show a message: it is not reached when offers
        // are not meant or the product is unknown.
        if (!Payment.IsMeant || Known(payoutId) is not { } product || Payment.Instance.CheckBlockAndPopMessage()) return;
        Payment.Instance.resetBuyItemOkCallback();
        Payment.Instance.SetBuyOfferData(true, offerData.Id);
        isBuyAppProduct = true;
        // Offers are reported under the offer's id, while plain purchases are reported under the
        // payout id.
        TellPurchase(product, offerData.Id, offerData.offerType switch { 0 => "liveops offer", 1 => "monthly card", _ => "protection cover" }, Contents(offerData));
        NativeCaller.BuyOfferProduct(productId, Datas.Instance.getHashedNaid(), offerData.Id);
    }

    /// <summary>
    /// A missing product ends this attempt, but asks for the payment list again, so that a later
    /// tap can succeed.
    /// </summary>
    private static Payment.PaymentElement? Known(int payoutId)
    {
        if (Payment.Instance.GetOrderInfo(payoutId) is { } product) return product;
        Payment.Instance.reqPaymentData();
        return null;
    }

    private static IEnumerable<(string Name, long Count)> Contents(PaymentOfferData offer)
    {
        // The && binds before the ||: a chest stands for the whole content if the offer is no
        // monthly card and has a chest id, or if there are no sub-items. Otherwise the sub-items
        // are listed, each id once with the quantity of its first entry.
        if (!offer.IsMonthlyCard && offer.RewardChestId != 0 || offer.subItems == null) return [(_Global.GetString(offer.RewardChestId), offer.RewardChestValue)];
        return ChestDetailDisplayData.GetOfferItems(offer.subItems).DistinctBy(item => item.id).Select(item => (_Global.GetString(item.id), item.quant));
    }

    private static void TellPurchase(Payment.PaymentElement product, int id, string type, IEnumerable<(string Name, long Count)> contents)
    {
        // Plain digits such as "499" are read directly; text that fails to parse, or gives 0, goes
        // through the filter instead.
        if (!int.TryParse(product.cents, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) || value == 0)
            value = _Global.INT32(_Global.FilterStringToNumberStr(product.cents));
        // A price that can't be read is reported as 0, since TryParse then leaves 0 in price. The
        // invariant culture keeps the decimal point independent of the device's language.
        double.TryParse(product.PriceWithoutCurrencySymbol, CultureInfo.InvariantCulture, out var price);
        AnalyticsManager.Instance.TrackEvent("recharge", new()
        {
            ["product_value"] = value, ["resource_value"] = product.currency, ["currency_type"] = product.currencyCode, ["pay_method"] = "",
            ["is_first"] = Datas.Instance.GetPlayerisFirstBuyState(), ["product_id"] = id, ["product_type"] = type, ["pay_amount"] = price, ["platform"] = "google",
            ["product_detail"] = contents.Prepend(("gems", product.currency))
                .Select(item => new Dictionary<string, object> { ["resource_name"] = item.Item1, ["resource_num"] = item.Item2 }).ToList(),
        });
    }

    /// <summary>The realm has booked a purchase.</summary>
    public void TakePurchase(HashObject reply)
    {
        var payment = Payment.Instance;
        payment.SetGames(reply);
        // Sent after SetGames, so that menus which redraw on this notice find the new amount.
        MenuMgr.Instance.sendNotification(Constant.Notice.GEMS_UPDATED, null);
        // Set before paymentOk, so that the offer is known when the success callback runs.
        if (reply["offer"] is { } offer && _Global.INT32(offer) != Payment.NoOffer) payment.SetBuyOfferData(true, _Global.INT32(offer));
        paymentOk(_Global.GetString(reply["product"]));
        payment.addBeginnerOfferReward(reply);
        paymentRewardByVerify(reply);
        invokeUpdateSeedInTime(1);
    }

    /// <summary>Purchases bring points, to the buyer and to his alliance.</summary>
    public static void paymentRewardByVerify(HashObject reply)
    {
        // Needs both an alliance and a positive "eap". With 50, the player's two totals and the
        // alliance's spendable points each rise by 50, whereas the alliance's cumulated points and
        // level are overwritten with the reply's values.
        if (Alliance.Instance.myAlliance is not { allianceId: > 0 } || _Global.INT32(reply["eap"]) is not (> 0 and var points)) return;
        var (player, alliance) = (Ava.Player, Ava.Alliance);
        player.SelfPurchaseAp += points;
        player.ExpendablePoint += points;
        alliance.ExpendablePoint += points;
        (alliance.CumulatePoint, alliance.Level) = (_Global.INT64(reply["cap"]), _Global.INT32(reply["level"]));
    }

    /// <summary>A purchase has ended well, or a gift was claimed, which has no text.</summary>
    public void paymentOk(string message)
    {
        Datas.Instance.SetPlayerFirstBuyState(0);
        EndPurchase();
        SoundMgr.Instance.PlayEffect("WYX_Purchase4", TextureType.AUDIO);
        MenuMgr.Instance.sendNotification(Constant.Notice.PAYMENT_CLOSE, null);
        Payment.Instance.AndroidPaymentOk();
        // With an empty text the success callback is neither run nor dropped.
        if (message == "") return;
        Payment.Instance.BuyItemOkCallback();
        Payment.Instance.resetBuyItemOkCallback();
    }

    /// <summary>The player has thought better of it, or the store did not sell.</summary>
    public void paymentError(string text)
    {
        EndPurchase();
        Payment.Instance.resetBuyItemOkCallback();
        Payment.Instance.ForgetOffer();
    }

    private void EndPurchase()
    {
        // The network block is lifted only for a purchase begun here, so a gift claimed meanwhile
        // does not release a block that something else has set.
        if (isBuyAppProduct) MenuMgr.Instance.netBlock = isBuyAppProduct = false;
    }

    /// <summary>
    /// A named method, because cancelrecoverBuyObserver passes the same one to Cancel.
    /// </summary>
    private void recoverBuyObserver() => Payment.Instance.reqPaymentData();

    /// <summary>The store's list was asked for by the player: it needs no asking later.</summary>
    public void cancelrecoverBuyObserver() => Cancel(recoverBuyObserver);

    /// <summary>The store tells which products are sound: a JSON text, or "v2" when it does not know.</summary>
    public void valideProducts(string msg) => Payment.Instance.setValideProducts(msg == "v2" ? null : JSONParse.defaultInst().Parse(msg));
}
