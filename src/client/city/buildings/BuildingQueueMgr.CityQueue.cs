/*
 * Holds the running constructions of one city and ends them when their time is over. The manager
 * passes jobs to add and drives update once a second; update hands a job that has run out to
 * Complete. There the building changes first, then the job leaves the list, and only then do
 * quests, screens and menus hear of it. The manager shortens a job by changing its times in place.
 */
using System.Collections;

namespace Highmarch.Client;

public sealed partial class BuildingQueueMgr
{
    /// <summary>The constructions of one city.</summary>
    public sealed class CityQueue(int cityId)
    {
        public const int MAX_CNT = 1;
        private static readonly int[] StepsAfterBuilding = [401, 701, 805, 607];

        public readonly int cityId = cityId;
        public readonly List<QueueElement> buildingQueue = [];

        /// <summary>
        /// At least, not exactly: an instant job beside a running one makes the count 2.
        /// </summary>
        public bool IsFull => buildingQueue.Count >= MAX_CNT;

        /// <summary>A job that takes no time is welcome in a full queue too.</summary>
        public bool add(QueueElement job)
        {
            if (IsFull && job.needed > 0) return false;
            buildingQueue.Add(job);
            if (cityId == GameMain.Instance.getCurCityId()) GameMain.Instance.onBuildingStart(job.slotId, job.itemType, job.level, job);
            return true;
        }

        /// <summary>Passes one second. A job ends in the update after the one that found its time over.</summary>
        internal void update()
        {
            // Runs backwards because Complete removes the job from this list.
            for (var i = buildingQueue.Count - 1; i >= 0; i--)
            {
                // Completing a job calls far into the game; should the list have shrunk by more
                // than one, the index may lie past its end.
                if (i >= buildingQueue.Count) continue;
                var job = buildingQueue[i];
                // cancel sets timeRemaining to 0, so its job completes here at once; finish
                // changes only endTime, which takes a recalculation first.
                if (job.timeRemaining >= 1) job.calcRemainingTime();
                else Complete(job);
            }
        }

        private void Complete(QueueElement job)
        {
            SoundMgr.Instance.PlayEffect("end_construction", "Audio/");
            if (job.level > 0) Building.Instance.Place(cityId, job.slotId, job.itemType, job.level, Text(job.id));
            else Building.Instance.Demolish(cityId, job.slotId, job.itemType);
            // A cancelled upgrade "ends" at the level that stood before: that reaches nothing new.
            if (job is { slotId: 0, level: BuildRules.CastleThatStandsAlone } && job.level > job.lastLevel) BuffAndAlert.Instance.EndProtection();
            // Until this, IsFull and slotBusy still count the job, so it goes before the listeners
            // below are called.
            buildingQueue.Remove(job);
            if (job.itemType is Constant.Building.GENERALS_QUARTERS or Constant.Building.BLACKSMITH) BuildingDecMgr.getInstance().checkForGearSys();
            DailyQuestManager.Instance.CheckQuestProgress(DailyQuestType.Building, new HashObject(new Hashtable
            {
                ["buildingId"] = job.itemType, ["level"] = job.level, ["lastLevel"] = job.lastLevel,
            }));
            if (cityId == GameMain.Instance.getCurCityId()) GameMain.Instance.onBuildingFinish(job.slotId, job.itemType, job.level, job.lastLevel);
            else Quests.Instance.checkForBuilding();
            MenuMgr.Instance?.sendNotification(Constant.Notice.BUILDING_PROGRESS_COMPLETE, job);
            FTEMgr.Instance?.checkNextFTE(StepsAfterBuilding);
        }
    }
}
