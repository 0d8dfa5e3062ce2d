namespace Highmarch.Client;

// What is being raised. It ends on the device when its time has come.
public sealed partial class Technology
{
    private readonly List<TechnologyQueueElement> technologyQueues = [];

    /// <summary>Reads levels and jobs anew, after the whole tree has been replaced.</summary>
    public void Refill()
    {
        TechnologyQueueElement[] known = [.. technologyQueues];
        ReadQueue(known);
        QueueItem.EndLost(known, technologyQueues);
        ShowWork();
    }

    private void ReadQueue(TechnologyQueueElement[] known)
    {
        technologyQueues.Clear();
        InitTechnologyList();
        foreach (var (_, jobs) in seed["queue_technology"] ?? [])
            foreach (var (_, job) in jobs) Add(job, known);
    }

    public bool isTechnologyQueueFull => technologyQueues.Count >= MAX_COUNT;

    /// <summary>The technology that is being raised.</summary>
    public TechnologyQueueElement? getFirstQueue() => isTechnologyQueueFull ? technologyQueues[0] : null;

    public TechnologyQueueElement? getTechnologyQueueById(int skill) => technologyQueues.Find(job => job.id == skill);

    /// <summary>The player begins to raise a technology.</summary>
    public void addTechnologyQueue(HashObject entry)
    {
        Add(entry, []);
        MenuMgr.Instance?.sendNotification(Constant.Action.TECHNOLOGY_START, null);
        ShowWork();
    }

    /// <summary>Takes a record as the player's tree has it.</summary>
    private void Add(HashObject entry, TechnologyQueueElement[] known)
    {
        var study = entry.AsStudy;
        var job = new TechnologyQueueElement
        {
            id = study.Type, level = study.Level, startTime = study.Start, endTime = study.End,
            progress = study.Progress, needed = study.Seconds, help_cur = study.Helps, help_max = study.MostHelps,
            classType = QueueType.TechnologyQueue,
        };
        job.timeRemaining = job.endTime - GameMain.unixtime;
        job.itemName = NameOf(job.id);
        job = QueueItem.Renewed(known, job);
        technologyQueues.Add(job);
        if (!known.Contains(job)) MenuMgr.Instance?.onResearch(job);
        updateTechResearch(job.id);
    }

    public void removeTechnologyQueue(TechnologyQueueElement element)
    {
        technologyQueues.Remove(element);
        // The level may have been bought meanwhile.
        if (element.level > TechnologyRules.Level(seed, element.id)) seed.Make("technology", Key("tech", element.id)).Value = _Global.GetString(element.level);
        InitTechnologyList();
        Resource.Instance.UpdateRates();
        MenuMgr.Instance?.sendNotification(Constant.Action.TECHNOLOGY_COMPLETE, null);
        ShowWork();
        SoundMgr.Instance.PlayEffect("end_construction", TextureType.AUDIO);
    }

    /// <summary>Passes one second of all studies.</summary>
    public void updateQueue()
    {
        for (var i = technologyQueues.Count - 1; i >= 0; i--)
        {
            var job = technologyQueues[i];
            if (job.timeRemaining < 1) removeTechnologyQueue(job);
            else job.calcRemainingTime();
        }
    }

    /// <summary>Marks a technology as being raised.</summary>
    public void updateTechResearch(int skill)
    {
        if (GetTechnologySkillById(skill) is { } info) info.isResearch = true;
    }

    /// <summary>The building shows whether something is being raised.</summary>
    public void checkAnimationState()
    {
        InitTechnologyList();
        ShowWork();
    }

    private void ShowWork() => Game.setBuildingAnimationOfCity(Constant.Building.TECHNOLOGY_TREE, isTechnologyQueueFull ? "Open" : "Close");
}
