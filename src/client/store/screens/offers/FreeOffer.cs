namespace Highmarch.Client;

/// <summary>The gift that a ruler finds who has been away for long. He takes it once.</summary>
internal static class FreeOffer
{
    public static bool IsOpen => GameMain.Instance.IsOpenNewRecallEvent() && GameMain.Instance.IsNewRecallZeroElementEvent();

    /// <summary>Marks the offer as sold out when the player has taken it.</summary>
    public static void Check(PaymentOfferData offer)
    {
        if (GameMain.Instance.IsOpenNewRecallEvent() && !GameMain.Instance.IsNewRecallZeroElementEvent()) offer.SurplusTimes = 0;
    }

    public static void Take(PaymentOfferData offer, Action taken)
    {
        if (!GameMain.Instance.IsNewRecallZeroElementEvent()) return;
        VeskNet.reqNewRecallEventOffer(offer.Id, reply =>
        {
            if (!_Global.GetBoolean(reply.At("result", "status"))) return;
            GameMain.Instance.SetNewRecallZeroElementEvent();
            foreach (var item in ChestDetailDisplayData.GetOfferItems(offer.subItems)) MyItems.Instance.AddItem(item.id, item.quant);
            offer.SurplusTimes = 0;
            taken();
            GameMain.Instance.paymentOk("");
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BuySuccess"));
        });
    }
}
