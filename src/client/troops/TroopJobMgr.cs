namespace Highmarch.Client;

/// <summary>The jobs that some troops of all cities are busy with. The server names each; the player's tree holds them by city.</summary>
public abstract class TroopJobMgr<TJob> : BaseQueueMgr where TJob : TroopJob
{
    private HashSet<(int City, int Id, long End)> ended = [];

    /// <summary>Where the player's tree keeps the jobs.</summary>
    protected abstract string Node { get; }

    /// <summary>The troops of a job, read from its record in the tree.</summary>
    protected abstract IEnumerable<KeyValuePair<int, int>> TroopsOf(HashObject job);

    protected abstract TJob Make(int cityId, int queueId, long startTime, long endTime, IEnumerable<KeyValuePair<int, int>> troops);

    /// <summary>A job is over. Told once, even if the server still lists it later.</summary>
    protected abstract void Ended(TJob job);

    /// <summary>Called when the jobs of one more city have been read.</summary>
    protected virtual void CityRead() { }

    /// <summary>Reads all jobs anew.</summary>
    public virtual void init(HashObject seed)
    {
        QueueItem[] known = [.. queueArray.SelectMany(queue => queue.itemList)];
        clearAll();
        if (GameMain.Instance.getSeed()[Node] is not { } cities) return;
        var told = new HashSet<(int, int, long)>();
        foreach (var (cityKey, jobs) in cities)
        {
            foreach (var (jobKey, node) in jobs)
            {
                if (_Global.INT32(node["status"]) == 0) continue;
                var job = QueueItem.Renewed(known, Make(Id(cityKey), Id(jobKey), _Global.INT64(node["startTime"]), _Global.INT64(node["endTime"]), TroopsOf(node)));
                told.Add(Mark(job));
                add2Queue(job, job.id);
            }
            CityRead();
        }
        ended.IntersectWith(told);
        WhenRunning(ShowRows);
    }

    /// <summary>The server has accepted a job.</summary>
    public void AddQueue(int queueId, int cityId, long startTime, long endTime, IEnumerable<KeyValuePair<int, int>> troopCnt)
    {
        add2Queue(Make(cityId, queueId, startTime, endTime, troopCnt), queueId);
        ShowRows();
    }

    /// <summary>The jobs of a city, in a list of their own.</summary>
    public List<QueueItem> GetQueueByCityId(int cityId)
    {
        var jobs = new List<QueueItem>();
        foreach (var queue in queueArray)
            foreach (var job in queue.itemList)
                if (job.cityId == cityId) jobs.Add(job);
        return jobs;
    }

    /// <summary>The first job of a city.</summary>
    // PERF: screens ask in every frame, so no list is made.
    public TJob? First(int cityId)
    {
        foreach (var queue in queueArray)
            foreach (var job in queue.itemList)
                if (job.cityId == cityId) return (TJob)job;
        return null;
    }

    public override void queueItemRemoved(QueueItem qItem, int qId)
    {
        if (qItem is TJob job && ended.Add(Mark(job))) WhenRunning(() => Ended(job));
    }

    private static void ShowRows() => MenuMgr.Instance?.UpdateTrainProgress();

    private static (int, int, long) Mark(TJob job) => (job.cityId, job.id, job.endTime);

    /// <summary>The number in a job's key, which begins with one letter for its kind.</summary>
    private static int Id(string key) => _Global.INT32(key[1..]);
}
