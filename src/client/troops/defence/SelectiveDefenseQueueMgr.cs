using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The deployments that are going on, in all cities. One that ends becomes its city's defence.</summary>
public sealed class SelectiveDefenseQueueMgr : TroopJobMgr<SelectiveDefenseQueueItem>
{
    private const int CountsCome = 2;

    public static SelectiveDefenseQueueMgr Instance => Stage.Current.One<SelectiveDefenseQueueMgr>();

    protected override string Node => "selective_defense_queue";

    /// <summary>The current city's deployments.</summary>
    public List<QueueItem> Queue() => GetQueueByCityId(GameMain.Instance.getCurCityId());

    public bool HaveEmptyDeployingSlot => First(GameMain.Instance.getCurCityId()) == null;

    protected override void CityRead() => MenuMgr.Instance?.sendNotification(Constant.Notice.SelectiveDefenseQueueUpdate, null);

    /// <summary>The troops stand in their places at once, even while the game still starts.</summary>
    public override void queueItemRemoved(QueueItem qItem, int qId)
    {
        if (qItem is SelectiveDefenseQueueItem job) CityDefence.Replace(job.cityId, job.GetUnitsData());
        base.queueItemRemoved(qItem, qId);
    }

    protected override void Ended(SelectiveDefenseQueueItem job) => GameMain.Instance.invokeUpdateSeedInTime(CountsCome);

    protected override IEnumerable<KeyValuePair<int, int>> TroopsOf(HashObject job) => TroopCounts.Read(job["data"], "u");

    protected override SelectiveDefenseQueueItem Make(int cityId, int queueId, long startTime, long endTime, IEnumerable<KeyValuePair<int, int>> troops) =>
        new(cityId, queueId, startTime, endTime, troops);
}
