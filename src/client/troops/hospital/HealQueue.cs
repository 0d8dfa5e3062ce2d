/*
 * Keeps the healing jobs of all cities on top of TroopJobMgr, which gets the node name, the troop
 * reader and the job factory from the overrides here. The hospital's animation follows the current
 * city's jobs: it starts when one is added and is worked out again when one ends. An ending job
 * also reports its troops to the daily quests, notifies the menus and asks for fresh seed data.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The wounded who are being healed, in all cities.</summary>
public sealed class HealQueue : TroopJobMgr<HealQueue.HealQueueItem>
{
    private const string Busy = "Open", Still = "Close";
    private const int TroopsReturn = 2;

    public static HealQueue Instance => Stage.Current.One<HealQueue>();

    private static int CurrentCity => GameMain.Instance.getCurCityId();

    protected override string Node => "hospital_queue";

    /// <summary>The current city's healings.</summary>
    public List<QueueItem> Queue => GetQueueByCityId(CurrentCity);

    public int TotalInHealCountInCurrentCity => GetTotalInHealCountInCity(CurrentCity);

    public int GetTotalInHealCountInCity(int cityId)
    {
        // Goes through every queue and picks by the item's own city, so the sum counts troops and
        // not jobs: two jobs of 30 and 20 give 50.
        var total = 0;
        foreach (var queue in queueArray)
            foreach (var item in queue.itemList)
                if (item.cityId == cityId) total += ((HealQueueItem)item).TotalHeal;
        return total;
    }

    /// <summary>Whether the hospital of the current city is at work.</summary>
    public bool NeedShowAnimation => First(CurrentCity) != null;
    public bool IsHaveEmptySlotByHeal => !NeedShowAnimation;

    public void checkAnimationState() => Animate(NeedShowAnimation);

    public override void queueItemAdded(QueueItem qItem, int qId)
    {
        // Only the current city's building is animated; jobs of other cities leave it alone.
        if (qItem.cityId == CurrentCity) Animate(true);
    }

    /// <summary>The troops come back with the news that are asked for here.</summary>
    protected override void Ended(HealQueueItem job)
    {
        CheckDailyQuestProgress(job);
        MenuMgr.Instance?.sendNotification(Constant.Notice.HEAL_COMPLETED, null);
        // The job is still in its queue, and another one may go on.
        if (job.cityId == CurrentCity) Animate(Queue.Exists(other => other != job));
        GameMain.Instance.invokeUpdateSeedInTime(TroopsReturn);
    }

    /// <summary>
    /// A job without unit data reports an empty set instead of failing.
    /// </summary>
    public void CheckDailyQuestProgress(HealQueueItem qItem) => TellQuests(qItem.UnitData ?? Enumerable.Empty<KeyValuePair<int, int>>());

    /// <summary>Counts healed troops towards the player's tasks.</summary>
    public static void TellQuests(IEnumerable<KeyValuePair<int, int>> troops)
    {
        var healed = new HashObject();
        // Keys are troop ids as text, values the healed counts: 50 of troop 3 becomes "3" with 50.
        foreach (var (troop, count) in troops) healed.Add(_Global.ToString(troop), count);
        DailyQuestManager.Instance.CheckQuestProgress(DailyQuestType.Healing, healed);
    }

    protected override IEnumerable<KeyValuePair<int, int>> TroopsOf(HashObject job) => TroopCounts.Read(job, "unit");

    protected override HealQueueItem Make(int cityId, int queueId, long startTime, long endTime, IEnumerable<KeyValuePair<int, int>> troops) =>
        new(cityId, queueId, startTime, endTime, troops);

    private static void Animate(bool busy) => GameMain.Instance.setBuildingAnimationOfCity(Constant.Building.HOSPITAL, busy ? Busy : Still);

    public sealed class HealQueueItem : TroopJob
    {
        internal HealQueueItem(int cityId, int id, long startTime, long endTime, IEnumerable<KeyValuePair<int, int>> troops)
            : base(cityId, id, startTime, endTime, troops)
        {
            classType = QueueType.HealQueue;
            itemName = Datas.getArString("Hospital.Barname");
        }

        public IReadOnlyDictionary<int, int>? UnitData => Troops;
        public int TotalHeal => Total;
    }
}
