namespace Highmarch.Client;

// New jobs get their rows.
public sealed partial class MainChrom
{
    public ProgressSlot? progressSlot;

    private readonly List<ProgressSlot> marchSlots = [];
    private ProgressSlot? buildSlot;

    private void initItemToList(int city)
    {
        if (BuildingQueueMgr.instance.first(city) != null) AddBuildProgress(null);
        if (Technology.Instance.getFirstQueue() is { } technology) Add(buidingList, NewRow(technology));
        if (Research.Instance.getItemAtQueue(0, city) is { } research) Add(buidingList, NewRow(research));
        AddTrainProgress();
        foreach (var march in March.Instance.getQueue(city)?.itemList ?? []) Add(marchList, NewRow(march));
        foreach (var scout in Scout.Instance.getQueue(city)?.itemList ?? []) Add(marchList, NewRow(scout));
        foreach (var tile in WildernessMgr.Instance.getQueue(city)?.itemList ?? [])
            if (tile is WildernessVO { tileStatus: 0 }) Add(exploreList, NewRow(tile));
    }

    /// <summary>A construction has started; without one, the city's running job is shown.</summary>
    public void AddBuildProgress(QueueItem? item)
    {
        if (item is { needed: 0 } || buidingList == null || progressSlot == null) return;
        var job = item ?? BuildingQueueMgr.instance.first(GameMain.Instance.getCurCityId());
        if (job == null) return;
        if (buildSlot is not { Alive: true }) buildSlot = Copies.Of(progressSlot);
        buildSlot.Init(job);
        buildSlot.changeBackground(TextureMgr.Instance.LoadTexture(job.level < 1 ? "progress_rate_red" : "progress_bar2_rate", TextureType.DECORATION));
        buidingList.items!.Remove(buildSlot);
        researchShortcut?.SetVisible(false);
        Add(buidingList, buildSlot);
    }

    /// <summary>A study or a technology has started.</summary>
    public void addBuildProgress(QueueItem item)
    {
        researchShortcut?.SetVisible(false);
        Add(buidingList, NewRow(item));
    }

    /// <summary>The queues of troops, defences or wounded have changed.</summary>
    public void AddTrainProgress()
    {
        if (trainList == null) return;
        trainList.Clear(true);
        trainShortcut?.SetVisible(false);
        var city = GameMain.Instance.getCurCityId();
        var jobs = new[] { First(Barracks.Instance.Queue), First(Walls.Instance.queue) }.OfType<QueueItem>().Concat(HealQueue.Instance.GetQueueByCityId(city));
        foreach (var job in jobs) Add(trainList, NewRow(job));
    }

    private static QueueItem? First(ITrainingQueue queue) => queue.GetTraiQueue().FirstOrDefault();

    public void AddConqueredWild(QueueItem item)
    {
        Add(exploreList, NewRow(item));
        if (curProgressList != exploreList) ClickExploreQueue();
    }

    public void addMarchProgress(QueueItem item)
    {
        if (NewRow(item) is not { } row) return;
        marchSlots.Add(row);
        Add(marchList, row);
        if (curProgressList == marchList) return;
        ClickMarchQueue();
        marchList?.Hide();
    }

    /// <summary>A march has other news now.</summary>
    public void updateMarchProgress(QueueItem item, int marchId) => marchSlots.Find(row => row.getElement() is MarchVO march && march.marchId == marchId)?.Init(item);

    private ProgressSlot? NewRow(QueueItem item)
    {
        if (progressSlot == null) return null;
        var row = Copies.Of(progressSlot);
        row.Init(item);
        return row;
    }

    private void Add(ProgressList? list, ListItem? row)
    {
        if (list == null || row == null) return;
        list.AddItem(row);
        list.UpdateData();
        if (list != curProgressList) return;
        list.ShowAll();
        ShowArrow(true);
        m_needResort = true;
    }

    /// <summary>An empty list says where something could be started.</summary>
    private void OfferShortcuts()
    {
        var city = GameMain.Instance.getCurCityId();
        Offer(buidingList, researchShortcut, Constant.Building.ACADEMY, "Common.StartResearch", city);
        Offer(trainList, trainShortcut, Constant.Building.BARRACKS, "Common.StartTrain", city);
    }

    private void Offer(ProgressList? list, ShortcutSlot? slot, int building, string text, int city)
    {
        if (list == null || slot == null || list != curProgressList || list.GetItemsCnt() > 0 || Building.Instance.getPositionForType(building) < 0) return;
        slot.SetVisible(true);
        slot.description?.txt = Datas.getArString(text);
        slot.btnSelect?.txt = Datas.getArString("Common.BtnNow");
        slot.btnSelect?.OnClick = () => Building.Instance.openStandardBuilding(building, Building.Instance.getPositionForType(building));
        Add(list, slot);
    }
}
