namespace Highmarch.Client;

// Training, calling it off, and sending troops away. Each reply changes the city of the request at once; the next news confirm it.
public sealed partial class Barracks
{
    /// <summary>What the technology adds to the troops that come out, in ten-thousandths.</summary>
    public int GetTechGetIncreaseNumOfBarracks() => OwnSources.Here.TrainedMore;

    /// <summary>Orders troops; an item may go with them. Tells the player when all barracks are busy.</summary>
    public void trainUnit(int unitTypeId, int num, int itemId, Action? okCallback)
    {
        if (!Queue.available() || Queue.nextEmpty() is not { } place)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.NoTrainSlot"));
            return;
        }
        var city = City;
        VeskNet.reqTrainUnit([city, unitTypeId, num, itemId, _Global.INT32(place["id"])], reply =>
        {
            TrainOrders.Pay(Table, unitTypeId, num, city);
            subtractTroopsForTrain(unitTypeId, num, city);
            Queue.Take(reply, "trainingId", unitTypeId, num, city, new()
            {
                { "needed", _Global.INT64(reply["timeNeeded"]) }, { "ratio", 0 }, { "techNumRadio", GetTechGetIncreaseNumOfBarracks() },
            });
            if (itemId == Constant.ItemId.Recruits) MyItems.Instance.AddItem(Constant.ItemId.Recruits, -1);
            Queue.Refresh();
            okCallback?.Invoke();
            SoundMgr.Instance.PlayEffect("start_train", TextureType.AUDIO);
            InitTroopList();
        });
    }

    /// <summary>Calls a training off: half of the resources come back, and some of the troops that it has used up.</summary>
    public void removeTraining(int trainingId, int cityId, int typetrn, int amount, long trnETA, long trnTmp, long trnNeeded, Action? okCallBack) =>
        VeskNet.reqRemoveTraining(["CANCEL_TRAINING", cityId, typetrn, amount, trnETA, trnTmp, trnNeeded, trainingId], reply =>
        {
            GameMain.adjustUnixtime(reply);
            TrainOrders.Refund(Table, typetrn, amount, cityId);
            refundTroopsFromCancelTrain(typetrn, amount, cityId);
            if (reply["updateInventory"] is { } items) UpdateSeed.update_inventory(items);
            Queue.stopSlotId(trainingId, cityId, reply["moved"]);
            okCallBack?.Invoke();
            InitTroopList();
        });

    /// <summary>Sends troops away for good.</summary>
    public void dismissDo(int unitId, int barracks_dismiss_ipt)
    {
        var city = City;
        VeskNet.reqDismissUnits([city, unitId, barracks_dismiss_ipt], _ =>
        {
            addUnitsToSeed(unitId, -barracks_dismiss_ipt, city);
            var might = seed.Make("player", "might");
            might.Value = _Global.INT64(might) - (Table?.GetTroopMight(Constant.TroopType.UNITS, unitId) ?? 0) * (long)barracks_dismiss_ipt;
            MenuMgr.Instance?.OnDismiss();
            InitTroopList();
        });
    }
}
