namespace Highmarch.Client;

// Building defences and calling it off. Each reply changes the city of the request at once; the next news confirm it.
public sealed partial class Walls
{
    /// <summary>A job of the walls.</summary>
    public sealed class TrainInfo : Barracks.TrainInfo;

    public sealed class QueueClass : SlotChain<TrainInfo>
    {
        protected override string Node => "fortify_queue";
        protected override string Letter => "f";

        public static TrainInfo ParseQueue(HashObject slot, int cityId)
        {
            var job = new TrainInfo { classType = QueueType.WallTrainingQueue };
            Read(job, slot, cityId);
            job.itemName = Datas.getArString("fortName.f" + Text(job.itemType));
            job.owned = Instance.getUnitCountForType(job.itemType);
            return job;
        }

        protected override TrainInfo Make(HashObject slot, int cityId) => ParseQueue(slot, cityId);

        protected override void Ended(TrainInfo job) => UpdateSeed.Instance.followCheckQuest(2);

        protected override long StoppedAt(long now) => now;
    }

    /// <summary>Orders defences; an item may go with them. Tells the player when there is no free place.</summary>
    public void trainDefense(int id, int num, int itemId, Action? okCallback)
    {
        if (queue.nextEmpty() is not { } place)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Wall.NoEnoughSlotError"));
            return;
        }
        var city = City;
        VeskNet.reqTrainDefense([city, id, num, itemId, _Global.INT32(place["id"])], reply =>
        {
            TrainOrders.Pay(Table, id, num, city);
            subtractTroopsForTrain(id, num, city);
            queue.Take(reply, "fortifyId", id, num, city, new() { { "needed", _Global.INT64(reply["ticksNeeded"]) } });
            queue.Refresh();
            SoundMgr.Instance.PlayEffect("start_train", TextureType.AUDIO);
            okCallback?.Invoke();
        });
    }

    /// <summary>Calls an order off: half of the resources come back, and some of the defences that it has used up.</summary>
    public void removeFortifications(int queueId, int cityId, int typefrt, int numtrpfrt, long frtETA, long frtTmp, long frtNeeded, Action? okCallBack) =>
        VeskNet.reqRemoveFortifications(["CANCEL_FORTIFICATIONS", cityId, typefrt, numtrpfrt, frtETA, frtTmp, frtNeeded, queueId], reply =>
        {
            GameMain.adjustUnixtime(reply);
            queue.stopSlotId(queueId, cityId, reply["moved"]);
            TrainOrders.Refund(Table, typefrt, numtrpfrt, cityId);
            refundTroopsFromCancelTrain(typefrt, numtrpfrt, cityId);
            okCallBack?.Invoke();
        });
}
