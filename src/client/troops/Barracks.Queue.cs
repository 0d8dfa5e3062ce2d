namespace Highmarch.Client;

// Trainings: one runs at a time, and each barracks of a city allows one more in the chain.
public sealed partial class Barracks
{
    /// <summary>A training. Screens also fill one with the times of other jobs of troops, to show them in the same row.</summary>
    public class TrainInfo : QueueItem, ITroopJob
    {
        /// <summary>How many are trained, and how many there were before.</summary>
        public int quant, owned;
        public string description = "";
        public bool canCancel = true;
        /// <summary>What an item multiplies the troops by; 0 without one.</summary>
        public float ratio;
        /// <summary>What item and technology together multiply them by; 0 for nothing.</summary>
        public float realRatio;

        protected override bool IsSameAs(QueueItem told) => base.IsSameAs(told) && told is TrainInfo other && other.quant == quant;

        protected override void Renew(QueueItem told)
        {
            base.Renew(told);
            if (told is TrainInfo other) (canCancel, ratio, realRatio, owned) = (other.canCancel, other.ratio, other.realRatio, other.owned);
        }

        long ITroopJob.Amount => quant;
        float ITroopJob.Ratio => ratio;
    }

    public sealed class QueueClass : SlotChain<TrainInfo>
    {
        protected override string Node => "training_queue";
        protected override string Letter => "t";

        /// <summary>The busy slots that wait, the next one first.</summary>
        public override HashObject[] queuedSlotsSorted(int cityId) => [.. base.queuedSlotsSorted(cityId).Skip(1)];

        public bool enoughCapacity() =>
            base.queuedSlotsSorted(CurrentCity).Length < Building.Instance.getCountForType(Constant.Building.BARRACKS, CurrentCity);

        /// <summary>Whether a training can begin, or join the queue.</summary>
        public bool available() => enoughCapacity() && nextEmpty() != null;

        /// <summary>An item has multiplied what comes out of a training of the current city.</summary>
        public void UpdateSlotRatio(int slotId, int ratio)
        {
            if (getSlot(slotId, CurrentCity) is not { } slot) return;
            slot.Make("ratio").Value = ratio;
            SynDataWithSeed();
            MenuMgr.Instance?.UpdateTrainProgress();
        }

        /// <summary>Lets the barracks in the scene show whether somebody trains.</summary>
        public void checkSlotForAnimation() =>
            GameMain.Instance.setBuildingAnimationOfCity(Constant.Building.BARRACKS, First() != null ? "Open" : "Close");

        public static TrainInfo ParseQueue(HashObject slot, int cityId)
        {
            var job = new TrainInfo { ratio = _Global.FLOAT(slot["ratio"]), realRatio = TroopRules.Multiplier(slot), classType = QueueType.TrainningQueue };
            Read(job, slot, cityId);
            job.itemName = Datas.getArString("unitName.u" + Text(job.itemType));
            job.description = Datas.getArString("unitDesc.u" + Text(job.itemType));
            job.owned = (int)Instance.getUnitCountForType(job.itemType, cityId);
            return job;
        }

        protected override TrainInfo Make(HashObject slot, int cityId) => ParseQueue(slot, cityId);

        protected override void Ended(TrainInfo job)
        {
            Instance.UpadateTroopList(job.itemType, CurrentCity);
            UpdateSeed.Instance.followCheckQuest(4);
        }

        protected override void Changed() => checkSlotForAnimation();

        protected override long StoppedAt(long now) => now - SlotRules.LongAgo;
    }
}
