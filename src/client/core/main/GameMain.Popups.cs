using Highmarch.Engine;

namespace Highmarch.Client;

// Screens that come by themselves: each looks first whether it is due, and whether it is there already.
public sealed partial class GameMain
{
    private void priv_openGamble()
    {
        if (Whole("hasFreePlay") > 0 && Whole("magicBoxCanPopup", 1) != 0) MenuMgr.Instance.SwitchMenu("GambleMenu", null, true);
    }

    private static void OpenDailyLoginRewardMenuIfNeeded()
    {
        if (DailyLoginRewardMgr.Instance is { AutoPopup: true, FirstLoginToday: true, AllClaimed: false } calendar) calendar.UpdateDataAndOpenMenu();
    }

    /// <summary>Each time the server offers to lengthen a beginner's peace, the offer is shown once.</summary>
    public void OpenBuyPeacePopMenuIfNeeded()
    {
        if (MenuMgr.Instance.hasMenuByName("BuyPeacePopMenu") || seed["extendBeginnerProtection"] is not { } offer) return;
        MenuMgr.Instance.PushMenu("BuyPeacePopMenu", offer, "trans_zoomComp");
        seed.Remove("extendBeginnerProtection");
    }

    /// <summary>True when there is an offer for today.</summary>
    public bool CheckAndShowPaymentOffer()
    {
        if (PaymentOfferManager.Instance.GetOfferForAutoPopup() is not { } offer) return false;
        Run(ShowPaymentOfferWithDelay(offer));
        return true;
    }

    private static IEnumerator<Wait?> ShowPaymentOfferWithDelay(PaymentOfferData offer)
    {
        yield return Wait.Seconds(3);
        if (MenuMgr.Instance.hasMenuByName("OfferPopMenu") || Day(unixtime) <= Day(Datas.Instance.LastTimeToShowPaymentOffer)) yield break;
        Datas.Instance.LastTimeToShowPaymentOffer = unixtime;
        Payment.Instance.setCurNoticeType(offer.Type);
        MenuMgr.Instance.PushMenu("OfferPopMenu", offer, "trans_zoomComp");
    }

    private static DateTime Day(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds).Date;

    /// <summary>News of the player's VIP level, before they are merged.</summary>
    public void CheckVipLevelUp(HashObject vipData)
    {
        if (!IsVipOpened()) return;
        var rose = _Global.INT32(vipData["vipLevel"]) > _Global.INT32(seed.At("vip", "vipLevel"));
        if (!rose && _Global.INT32(vipData["vipBuff"]) <= _Global.INT32(seed.At("vip", "vipBuff"))) return;
        if (HeroManager.Instance.Check(false)) HeroManager.Instance.RequestHeroHouseList(curCityId);
        if (!rose) return;
        MenuMgr.Instance.PushMenu("VIPLevelUpMenu", vipData, "trans_zoomComp");
        Datas.Instance.SetVipLevelUpFlag1(1);
        Datas.Instance.SetVipLevelUpFlag2(1);
    }
}
