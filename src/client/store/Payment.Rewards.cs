/*
 * Turns a purchase reply into items and messages. addBeginnerOfferReward first books the reply's
 * rewards, then sets the notice type and hands the same reply to checkBlueLight, which can add one
 * more chest and open its prize menu. Apart from that, Update waits on buyMonthlyCardOk, which is
 * set from elsewhere, and announces the card once the main screen has been current long enough.
 */
namespace Highmarch.Client;

// What comes with a purchase beside the gems.
public sealed partial class Payment
{
    private const int MonthlyCard = 1, IntervalTime = 1;

    /// <summary>A monthly card has just been bought: its cart drives in as soon as the player is back in his city.</summary>
    public bool buyMonthlyCardOk;
    /// <summary>
    /// Counts only the Update calls that find the flag set and "MainChrom" open; leaving that menu
    /// pauses the count without resetting it.
    /// </summary>
    private int secondTimes;

    public void addBeginnerOfferReward(HashObject reply)
    {
        checkBegginerReward(reply);
        setCurNoticeType(BlueLightNotice);
        checkBlueLight(reply);
    }

    private void checkBegginerReward(HashObject reply)
    {
        var shown = false;
        foreach (var (_, reward) in reply["rewards"] ?? [])
        {
            // The lookup covers offers seen earlier too, so one that its last purchase took off
            // the current list still pays out.
            if (!reward.HasChildren || PaymentOfferManager.Instance.GetSpecialPaymentOfferDataById(_Global.INT32(reward["offerId"])) is not { } offer) continue;
            var itemId = _Global.INT32(reward["itemId"]);
            var isCard = _Global.INT32(reward["offerType"]) == MonthlyCard;
            if (offer.RewardChestId == 0)
            {
                // A card adds no items here, only a message.
                if (!isCard)
                    foreach (var item in ChestDetailDisplayData.GetOfferItems(offer.subItems)) MyItems.Instance.AddItem(item.id, item.quant);
                Say(isCard ? "Offer.NewCongratulationMonthly" : "ToastMsg.NewOfferReward");
                shown = true;
            }
            else if (isCard)
            {
                MenuMgr.Instance.PushMessageWithImage(
                    Datas.GetFormattedString("Offer.CongratulationMonthly", _Global.GetString(reward["offerName"])),
                    TextureMgr.Instance.LoadTileOfItem(itemId));
                shown = true;
            }
            else
            {
                MyItems.Instance.AddItem(itemId, _Global.INT64(reward["count"]));
                // The item is already added; only the toast is skipped, after an earlier message
                // or while chest data is still loading. In the latter case shown stays false, so
                // the general message below can still appear.
                if (shown || MystryChest.IsMystryChest_Temp(itemId) && !MystryChest.Instance.IsLoadFinish) continue;
                ShowOfferRewardToaster(itemId);
                shown = true;
            }
        }
        if (!shown) Say("ToastMsg.Payment_OK");
    }

    public void ShowOfferRewardToaster(int itemId)
    {
        if (MystryChest.Instance.IsMystryChest(itemId))
            MenuMgr.Instance.PushMessageWithImage(
                Datas.GetFormattedString("ToastMsg.OfferReward", MystryChest.Instance.GetChestName(itemId)),
                TextureMgr.Instance.LoadTileOfItem(itemId));
        else Say("ToastMsg.Payment_OK");
    }

    private static void Say(string key) => MenuMgr.Instance.PushMessage(Datas.getArString(key));

    /// <summary>True when a chest has been won.</summary>
    public bool checkBlueLight(HashObject reply)
    {
        if (reply["blueLight"] is not { } told) return false;
        var seed = GameMain.Instance.getSeed();
        if (seed["blueLight"] == null) seed.Make("blueLight", "type").Value = BlueLightNotice;
        blueLightData.updateWithData(told);
        var chest = _Global.INT32(told["chest"]);
        if (chest < 1)
        {
            updateNotice(told);
            return false;
        }
        MyItems.Instance.AddItem(chest, 1);
        MenuMgr.Instance.PushMenu("BlueLightPrize", told, "trans_zoomComp");
        return true;
    }

    /// <summary>Called each second: tells the player of a monthly card a while after he bought it.</summary>
    public void Update()
    {
        // The order matters: secondTimes rises only when both earlier checks pass. With
        // IntervalTime 1, the first such call makes it 1 and returns, the second makes it 2 and
        // goes on.
        if (!buyMonthlyCardOk || MenuMgr.Instance?.GetCurMenuName() != "MainChrom" || ++secondTimes <= IntervalTime) return;
        secondTimes = 0;
        buyMonthlyCardOk = false;
        GameMain.Instance.buyMonthCardOk();
    }
}
