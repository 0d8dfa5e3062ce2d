using Highmarch.Engine;

namespace Highmarch.Client;

// Each new job gets a row in the overlay's queues.
public sealed partial class MainChrom
{
    /// <summary>What every row is a copy of.</summary>
    public ProgressSlot? progressSlot;
    /// <summary>Behind a construction: what is pulled down, and what is built.</summary>
    public ITexture? redBackground, blueBackground;

    private readonly ProgressRows studySlots = new(), trainSlots = new(), marchSlots = new(), wildernessSlots = new();
    private ProgressSlot? buildSlot;

    private void initItemToList(int city)
    {
        if (BuildingQueueMgr.instance.first(city) != null) AddBuildProgress(null);
        if (Technology.Instance.getFirstQueue() is { } technology) addBuildProgress(technology);
        if (Research.Instance.getItemAtQueue(0, city) is { } research) addBuildProgress(research);
        AddTrainProgress();
        foreach (var tile in WildernessMgr.Instance.getQueue(city)?.itemList ?? [])
            if (tile is WildernessVO { tileStatus: 0 }) Add(exploreList, wildernessSlots, tile);
        foreach (var march in March.Instance.getQueue(city)?.itemList ?? []) Add(marchList, marchSlots, march);
        foreach (var scout in Scout.Instance.getQueue(city)?.itemList ?? []) Add(marchList, marchSlots, scout);
    }

    /// <summary>A construction has started; without one, the city's running job is shown.</summary>
    public void AddBuildProgress(QueueItem? item)
    {
        if (item is { needed: 0 } || buidingList == null || progressSlot == null) return;
        buidingList.UpdateData();
        var job = item ?? BuildingQueueMgr.instance.first(GameMain.Instance.getCurCityId());
        if (job == null) return;
        if (buildSlot is not { Alive: true }) buildSlot = Copies.Of(progressSlot);
        buildSlot.Init(job);
        buildSlot.changeBackground(job.level < 1 ? redBackground : blueBackground);
        if (buidingList.items?.Contains(buildSlot) == true) buidingList.UpdateData();
        else Add(buidingList, buildSlot);
    }

    /// <summary>A study or a technology has started.</summary>
    public void addBuildProgress(QueueItem item) => Add(buidingList, studySlots, item);

    /// <summary>The queues of troops, defences or wounded have changed.</summary>
    public void AddTrainProgress()
    {
        if (trainList == null) return;
        trainList.Clear();
        var city = GameMain.Instance.getCurCityId();
        Add(trainList, trainSlots, Barracks.Instance.Queue.GetTraiQueue().FirstOrDefault());
        Add(trainList, trainSlots, Walls.Instance.queue.GetTraiQueue().FirstOrDefault());
        foreach (var healing in HealQueue.Instance.GetQueueByCityId(city)) Add(trainList, trainSlots, healing);
        shortcutsOffered = -1;      // with nothing to train the offer comes back at once
        Arranged(trainList);
    }

    public void AddConqueredWild(QueueItem item)
    {
        Add(exploreList, wildernessSlots, item);
        if (curProgressList != exploreList || exploreList?.IsHide() == true) ChooseList(exploreList);
    }

    /// <summary>A march or a scout has left: the list of marches opens.</summary>
    public void addMarchProgress(QueueItem item)
    {
        Add(marchList, marchSlots, item);
        if (curProgressList == marchList) return;
        ChooseList(marchList);
        marchList?.Hide();
    }

    /// <summary>A march is another object now, or has other news.</summary>
    public void updateMarchProgress(QueueItem item, int marchId)
    {
        if (marchList?.GetItemsCnt() > 0) marchSlots.Find(marchId)?.Init(item);
    }

    private void Add(ProgressList? list, ProgressRows rows, QueueItem? item)
    {
        if (list == null || progressSlot == null || item == null) return;
        list.UpdateData();
        Add(list, rows.Take(progressSlot, list, item));
    }

    private void Add(ProgressList list, ListItem row)
    {
        ShortcutOf(list)?.SetVisible(false);
        list.AddItem(row);
        list.UpdateData();
        Arranged(list);
    }

    /// <summary>The list has other rows: they show at once if it is the current one.</summary>
    private void Arranged(ProgressList list)
    {
        if (list != curProgressList) return;
        list.ShowAll();
        ShowArrow(true);
        m_needResort = true;
    }
}
