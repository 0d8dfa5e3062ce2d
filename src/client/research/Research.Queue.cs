namespace Highmarch.Client;

// The running studies. They end on the device when their time has come.
public sealed partial class Research
{
    private const int StepAfterStudy = 1099;

    private readonly List<QueueItem> endedAway = [];
    private bool _inited;

    public void init(HashObject seed) => init(seed, []);

    private void init(HashObject seed, QueueItem[] known)
    {
        clearAll();
        endedAway.Clear();
        this.seed = seed;
        _inited = false;
        MakeRows();
        foreach (var (city, jobs) in seed["queue_tch"] ?? [])
            foreach (var (_, job) in jobs) Add(job, _Global.INT32(city["city".Length..]), known);
        _inited = true;
    }

    /// <summary>Forgets all jobs and reads them anew, after the whole tree has been replaced.</summary>
    public void Refill()
    {
        QueueItem[] known = [.. GetQueueList().SelectMany(queue => queue.itemList)];
        init(seed, known);
        QueueItem.EndLost(known, GetQueueList().SelectMany(queue => queue.itemList));
        if (getItemAtQueue(0, Game.getCurCityId()) is { } running && !known.Contains(running)) MenuMgr.Instance?.onResearch(running);
        updateAllTVO();
        checkAnimationState();
    }

    public override BaseQueue creatQueueClass(int city)
    {
        var queue = base.creatQueueClass(city);
        queue.setMaxItemNum(1);
        return queue;
    }

    public override void updateQueue()
    {
        // What ended while the player was away is told now, when everybody who hears it is ready.
        var ended = endedAway.ToArray();
        endedAway.Clear();
        foreach (var job in ended) TellEnd(job);
        base.updateQueue();
    }

    public override void queueItemAdded(QueueItem qItem, int city)
    {
        if (!_inited) return;
        if (city == Game.getCurCityId()) MenuMgr.Instance?.onResearch(qItem);
        updateAllTVO();
        MenuMgr.Instance?.sendNotification(Constant.Notice.RESEARCH_START, null);
        checkAnimationState();
    }

    public override void queueItemRemoved(QueueItem qItem, int city)
    {
        // The record of a study that has ended stays, and a level may have been bought since.
        var news = qItem.level > getMaxLevelForType(qItem.id);
        if (news) seed.Make("tech", Key("tch", qItem.id)).Value = _Global.GetString(qItem.level);
        if (_inited) TellEnd(qItem);
        else if (news) endedAway.Add(qItem);
    }

    private void TellEnd(QueueItem job)
    {
        updateTVO(job.id);
        Resource.Instance.UpdateRates();
        Quests.Instance.checkForTechnology();
        MenuMgr.Instance?.sendNotification(Constant.Notice.RESEARCH_COMPLETE, null);
        ShowWork(itemAt => itemAt != job);
        FTEMgr.Instance?.checkNextFTE(StepAfterStudy);
        SoundMgr.Instance.PlayEffect("end_construction", TextureType.AUDIO);
    }

    /// <summary>The academy shows whether the current city studies.</summary>
    public void checkAnimationState() => ShowWork(_ => true);

    private void ShowWork(Func<QueueItem, bool> counts)
    {
        var works = getQueue(Game.getCurCityId())?.itemList.Any(counts) == true;
        Game.setBuildingAnimationOfCity(Constant.Building.ACADEMY, works ? "Open" : "Close");
    }

    public bool priv_isHaveActiveQueue(int city) => getItemAtQueue(0, city) != null;

    /// <summary>Whether another city studies the line: two never study the same one.</summary>
    public bool otherCityIsResearching(int line) =>
        GetQueueList().Any(queue => queue.queueId != Game.getCurCityId() && queue.getItemAt(0)?.id == line);

    /// <summary>The alliance has helped; it only ever shortens a study.</summary>
    public void updateSearchWithHelpData(int city, HashObject help)
    {
        if (getItemAtQueue(0, city) is not { } job || job.id != _Global.INT32(help["tid"]) || job.endTime < _Global.INT64(help["endTime"])) return;
        job.startTime = _Global.INT64(help["beginTime"]);
        job.endTime = _Global.INT64(help["endTime"]);
        job.help_cur = _Global.INT32(help["help_cur"]);
        job.help_max = _Global.INT32(help["help_max"]);
        job.calcRemainingTime();
    }

    private void Add(HashObject record, int city, QueueItem[] known)
    {
        var job = new ResearchQueueElement { cityId = city };
        job.mergeDataFrom(record);
        add2Queue(QueueItem.Renewed(known, job), city);
    }

    /// <summary>A study; its level is the one that it leads to.</summary>
    public sealed class ResearchQueueElement : QueueItem
    {
        public int progress;

        /// <summary>Reads a record of the player's tree.</summary>
        public override void mergeDataFrom(object? src)
        {
            base.mergeDataFrom(src);
            if (rawData is not { } entry) return;
            var study = entry.AsStudy;
            (id, level, progress) = (study.Type, study.Level, study.Progress);
            (startTime, endTime, needed) = (study.Start, study.End, study.Seconds);
            (help_cur, help_max) = (study.Helps, study.MostHelps);
            timeRemaining = endTime - GameMain.unixtime;
            classType = QueueType.ResearchQueue;
            itemName = NameOf(id);
        }
    }
}
