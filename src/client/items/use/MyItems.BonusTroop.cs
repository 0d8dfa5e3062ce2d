namespace Highmarch.Client;

// The item that doubles the troops of the training that runs.
public sealed partial class MyItems
{
    /// <summary>Uses the item for the training of the current city. Does nothing for any other item.</summary>
    public void UseItemBonusTroop(int itemId)
    {
        if (itemId != Constant.ItemId.DrillSergeant) return;
        var city = GameMain.Instance.getCurCityId();
        VeskNet.UseBonusTroopItem(itemId, city, reply =>
        {
            if (reply["ratio"] is not { } ratio) return;
            subtractItem(itemId);
            var queue = Barracks.Instance.Queue;
            if (city != GameMain.Instance.getCurCityId()) GameMain.isUpdateSeed = true;     // he looks at another city by now
            else if (queue.First() is { } job) queue.UpdateSlotRatio(job.id, (int)Math.Max(1, job.ratio) * _Global.INT32(ratio));
            MenuMgr.Instance.PushMessage(Datas.getArString("DoubleTroopItem.Toaster"));
            MenuMgr.Instance.sendNotification(Constant.Notice.USE_RADIO, null);
        });
    }
}
