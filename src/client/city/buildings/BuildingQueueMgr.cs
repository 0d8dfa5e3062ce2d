using System.Collections;
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The constructions of all cities. They end on the device when their time has come; the next refresh confirms it.</summary>
public sealed partial class BuildingQueueMgr
{
    private readonly List<CityQueue> cities = [];
    private QueueElement[] known = [];
    private HashObject seed = new();

    public static BuildingQueueMgr instance => Stage.Current.One<BuildingQueueMgr>();

    public void init(HashObject sd)
    {
        seed = sd;
        foreach (var (city, jobs) in sd["queue_con"] ?? [])
            foreach (var (_, job) in jobs) add(_Global.INT32(city["city".Length..]), job);
    }

    /// <summary>Forgets all jobs and reads them anew, after the whole tree has been replaced.</summary>
    public void Refill()
    {
        known = [.. cities.SelectMany(city => city.buildingQueue)];
        cities.Clear();
        init(seed);
        QueueItem.EndLost(known, cities.SelectMany(city => city.buildingQueue));
        known = [];
    }

    /// <summary>Takes a job as a reply or the tree brings it. False when its slot is unknown or the queue is full.</summary>
    public bool add(int cityId, object? buildingArray)
    {
        if (parseQueue(cityId, buildingArray) is not { } job) return false;
        if (getCityQueue(cityId) is not { } queue) cities.Add(queue = new(cityId));
        return queue.add(QueueItem.Renewed(known, job));
    }

    /// <summary>Called once a second.</summary>
    public void update()
    {
        for (var i = 0; i < cities.Count; i++) cities[i].update();
    }

    public bool full(int cityId) => getCityQueue(cityId)?.IsFull ?? false;

    /// <summary>The city's running job; null for none.</summary>
    public QueueElement? first(int cityId) => getCityQueue(cityId)?.buildingQueue.FirstOrDefault();

    /// <summary>Lets the job on a slot end within the next two updates.</summary>
    public bool finish(int cityId, int slotId)
    {
        if (getCityQueue(cityId)?.buildingQueue.Find(job => job.slotId == slotId) is not { } job) return false;
        job.endTime = 0;
        return true;
    }

    public bool slotBusy(int cityId, int slotId) => getCityQueue(cityId)?.buildingQueue.Exists(job => job.slotId == slotId) ?? false;

    /// <summary>Ends the running job with the next update. The caller sets the level that the slot is to keep.</summary>
    public QueueElement? cancel(int cityId)
    {
        if (first(cityId) is not { } job) return null;
        job.endTime = GameMain.unixtime;
        job.timeRemaining = 0;
        return job;
    }

    /// <summary>Ends the running job as <see cref="cancel"/> does, but only when it is on that slot.</summary>
    public QueueElement? cancelSlot(int slotId, int cityId) => first(cityId)?.slotId == slotId ? cancel(cityId) : null;

    /// <summary>Takes over the job's new times when the alliance has helped.</summary>
    public void updateBuildingQueueWithHelpData(int cid, HashObject hObj)
    {
        if (first(cid) is not { } job || job.id != _Global.INT32(hObj["bid"]) || job.endTime < _Global.INT64(hObj["endTime"])) return;
        job.startTime = _Global.INT64(hObj["beginTime"]);
        job.endTime = _Global.INT64(hObj["endTime"]);
        job.help_cur = _Global.INT32(hObj["help_cur"]);
        job.help_max = _Global.INT32(hObj["help_max"]);
        job.calcRemainingTime();
    }

    public CityQueue? getCityQueue(int cityId) => cities.Find(queue => queue.cityId == cityId);

    /// <summary>Reads a job from the player's state; null when its slot cannot be found.</summary>
    public QueueElement? parseQueue(int cityId, object? buildingArray)
    {
        var record = buildingArray as HashObject ?? (buildingArray is IDictionary ? new HashObject(buildingArray) : null);
        if (record == null) return null;
        var told = record.AsConstruction;
        var job = new QueueElement
        {
            cityId = cityId,
            itemType = told.Type,
            level = told.Level,
            id = _Global.INT32(told.Id),
            startTime = told.Start,
            endTime = told.End,
            progress = told.Progress,
            help_cur = told.Helps,
            help_max = told.MostHelps,
            lastLevel = told.Before,
        };
        job.needed = job.endTime - job.startTime;
        job.timeRemaining = job.endTime - GameMain.unixtime;
        job.itemName = Datas.getArString("buildingName.b" + job.itemType.ToString(CultureInfo.InvariantCulture));
        job.slotId = told.HasSlot ? told.Slot : getBuildingSlotIdById(cityId, job.id);
        return job.slotId < 0 ? null : job;
    }

    /// <summary>The slot of the building with that id, or -1.</summary>
    public int getBuildingSlotIdById(int cityId, int bid) =>
        Building.Instance.getAll(cityId).FindLast(record => record.AsSlot.Id == bid) is { } found ? found.AsSlot.Slot : -1;

    /// <summary>A construction; level 0 stands for a demolition.</summary>
    public sealed class QueueElement : QueueItem
    {
        /// <summary>The level that the building has until the job ends.</summary>
        public int lastLevel;
        public int progress, slotId;

        public override string ToString() => $"QueueElement: lastLevel={lastLevel}, progress={progress}, slotId={slotId}, classType={classType}";
    }
}
