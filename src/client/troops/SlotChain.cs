using System.Globalization;

namespace Highmarch.Client;

/// <summary>
/// The orders of barracks or walls. The player's tree holds the slots of all cities; the current city's orders are counted down
/// here, and end on the device.
/// </summary>
public abstract class SlotChain<TJob> : ITrainingQueue where TJob : Barracks.TrainInfo
{
    private readonly List<TJob> m_trainQueue = [];
    /// <summary>When the other cities' orders were looked at.</summary>
    private long looked;

    /// <summary>Where the player's tree keeps the slots.</summary>
    protected abstract string Node { get; }
    /// <summary>The letter with which the names of slots begin.</summary>
    protected abstract string Letter { get; }

    protected abstract TJob Make(HashObject slot, int cityId);

    /// <summary>Called when an order has ended, while it is still in the list.</summary>
    protected abstract void Ended(TJob job);

    /// <summary>Called when the list of orders has changed.</summary>
    protected virtual void Changed() { }

    /// <summary>The end of a slot that was called off at this time.</summary>
    protected abstract long StoppedAt(long now);

    protected static int CurrentCity => GameMain.Instance.getCurCityId();

    public HashObject[] slots(int cityId) => City(cityId) is { HasChildren: true } city ? [.. city.Table.Values] : [];

    public HashObject[] emptySlots(int cityId) => [.. slots(cityId).Where(slot => !SlotRules.IsBusy(slot, GameMain.unixtime))];

    /// <summary>The slot that runs. An order that waits though nobody is before it begins now.</summary>
    public HashObject? current(int cityId) => SlotRules.Running(slots(cityId), GameMain.unixtime);

    /// <summary>All busy slots: the one that runs, then those that wait.</summary>
    public virtual HashObject[] queuedSlotsSorted(int cityId) =>
        current(cityId) == null ? [] : [.. SlotRules.Busy(slots(cityId), GameMain.unixtime)];

    /// <summary>The first free slot of the current city; null when there is none.</summary>
    public HashObject? nextEmpty() => slots(CurrentCity).FirstOrDefault(slot => !SlotRules.IsBusy(slot, GameMain.unixtime));

    public HashObject? getSlot(int slotId, int cityId) => City(cityId)?[Key(slotId)];

    public HashObject updateSlot(int slotId, HashObject values) => updateSlotWithCityID(slotId, values, CurrentCity);

    /// <summary>Writes values into a slot, which is made when the player's tree lacks it.</summary>
    public HashObject updateSlotWithCityID(int slotId, HashObject values, int cityId)
    {
        var slot = GameMain.Instance.getSeed().Make(Node, CityKey(cityId), Key(slotId));
        if (!slot.Contains("id")) slot.Make("id").Value = slotId;
        foreach (var (name, value) in values) slot.Make(name).Value = value.Value;
        return slot;
    }

    /// <summary>An order was accepted: the reply tells its slot and its times.</summary>
    internal void Take(HashObject reply, string idName, int type, int count, int cityId, HashObject more)
    {
        var start = _Global.INT64(reply["initTS"]);
        updateSlotWithCityID(_Global.INT32(reply[idName]), new()
        {
            { "type", type }, { "quant", count }, { "ticker", start }, { "eta", start + _Global.INT64(reply["timeNeeded"]) }, { "progress", 0 },
            { "status", _Global.INT32(reply["status"]) }, { "canCancel", _Global.INT32(reply["canCancel"]) },
        }, cityId);
        updateSlotWithCityID(_Global.INT32(reply[idName]), more, cityId);
    }

    /// <summary>Ends what is due, then reads the current city's orders anew.</summary>
    internal void Refresh()
    {
        UpdateData();
        SynDataWithSeed();
    }

    protected static void Read(TJob job, HashObject slot, int cityId)
    {
        (job.id, job.itemType, job.quant, job.cityId) = (_Global.INT32(slot["id"]), _Global.INT32(slot["type"]), _Global.INT32(slot["quant"]), cityId);
        (job.startTime, job.endTime) = (SlotRules.Start(slot), SlotRules.End(slot));
        (job.needed, job.timeRemaining) = (job.endTime - job.startTime, job.endTime - GameMain.unixtime);
        job.canCancel = _Global.INT32(slot["canCancel"]) == 1;
    }

    /// <summary>The order that runs in any city.</summary>
    public TJob? FirstByCityId(int cityId) => current(cityId) is { } slot ? Make(slot, cityId) : null;

    /// <summary>The order that runs in the current city.</summary>
    public TJob? First() => m_trainQueue.FirstOrDefault();

    /// <summary>The current city's orders, the one that runs first.</summary>
    public TJob[] GetTraiQueue() => [.. m_trainQueue];
    QueueItem[] ITrainingQueue.GetTraiQueue() => GetTraiQueue();

    /// <summary>The list itself, for screens that show it.</summary>
    public List<TJob> GetTraiQueueList() => m_trainQueue;

    /// <summary>Reads the current city's orders anew.</summary>
    public void SynDataWithSeed()
    {
        TJob[] known = [.. m_trainQueue];
        m_trainQueue.Clear();
        var city = CurrentCity;
        if (current(city) != null)
            foreach (var slot in SlotRules.Busy(slots(city), GameMain.unixtime)) m_trainQueue.Add(QueueItem.Renewed(known, Make(slot, city)));
        Changed();
    }

    /// <summary>Passes one second. What comes out of ended orders is told by the next news.</summary>
    public void UpdateData()
    {
        foreach (var job in m_trainQueue) job.timeRemaining = Math.Max(0, job.endTime - GameMain.unixtime);
        if (HasEndedElsewhere(GameMain.unixtime)) DailyQuestManager.Instance.Ask(DailyQuestType.Training);
        if (!m_trainQueue.Exists(IsDue)) return;
        var ended = m_trainQueue.FindAll(IsDue);
        foreach (var job in ended)
        {
            Ended(job);
            DailyQuestManager.Instance.CheckQuestProgress(DailyQuestType.Training, new HashObject { { "uid", job.itemType }, { "qty", job.quant } });
        }
        // More may have come out of them than were ordered.
        if (ended.Exists(job => job.realRatio > 0)) DailyQuestManager.Instance.Ask(DailyQuestType.Training);
        m_trainQueue.RemoveAll(ended.Contains);
        ended.ForEach(Free);
        ShowRest();
        MenuMgr.Instance?.sendNotification(Constant.Notice.TRAIN_COMPLETED, null);
        MenuMgr.Instance?.UpdateData();
        SoundMgr.Instance.PlayEffect("end_construction", TextureType.AUDIO);
        GameMain.Instance.seedUpdateAfterQueue(true);
        GameMain.Instance.invokeUpdateSeedInTime(1);
    }

    /// <summary>
    /// An order was called off: its slot is free, those behind it move up by what was left of it when the server took it out. An
    /// answer may come late, so the server tells these seconds.
    /// </summary>
    public void stopSlotId(int slotId, int cityId, HashObject? moved = null)
    {
        var now = GameMain.unixtime;
        if (getSlot(slotId, cityId) is { } slot) SlotRules.Stop(slots(cityId), slot, moved == null ? SlotRules.Left(slot, now) : _Global.DOULBE64(moved), StoppedAt(now));
        if (cityId != CurrentCity) return;
        if (m_trainQueue.Find(job => job.id == slotId) is { } stopped)
        {
            // Rows that still show the order see by these times that it is over.
            (stopped.endTime, stopped.timeRemaining) = (now - SlotRules.LongAgo, 0);
            m_trainQueue.Remove(stopped);
        }
        UpdateData();
        ShowRest();
        MenuMgr.Instance?.UpdateData();
    }

    /// <summary>The whole chain moves, whichever order it is meant for.</summary>
    public void SpeedUp(int slotId, long reduceTime, int cityId)
    {
        SlotRules.MoveUp(slots(cityId), reduceTime);
        if (cityId != CurrentCity) return;
        foreach (var job in m_trainQueue)
        {
            job.startTime -= reduceTime;
            job.endTime -= reduceTime;
        }
        Changed();
    }

    /// <summary>Only the current city's orders are counted here.</summary>
    private bool HasEndedElsewhere(long now)
    {
        var (since, here) = (looked == 0 ? now : looked, CityKey(CurrentCity));
        looked = now;
        return since < now && (GameMain.Instance.getSeed()[Node] ?? [])
            .Any(city => city.Key != here && city.Value.Any(slot => SlotRules.End(slot.Value) is var end && end > since && end <= now));
    }

    private static bool IsDue(TJob job) => job.timeRemaining < 1;

    /// <summary>The news may set the clock back a little: what has ended stays ended, and its place free.</summary>
    private void Free(TJob ended)
    {
        var now = GameMain.unixtime;
        if (getSlot(ended.id, ended.cityId) is { } slot && !SlotRules.IsBusy(slot, now)) slot.Make("eta").Value = now - SlotRules.LongAgo;
    }

    private void ShowRest()
    {
        if (m_trainQueue.Count == 0)
        {
            Changed();
            return;
        }
        SynDataWithSeed();
        MenuMgr.Instance?.UpdateTrainProgress();
    }

    private HashObject? City(int cityId) => GameMain.Instance.getSeed().At(Node, CityKey(cityId));
    private string Key(int slotId) => Letter + slotId.ToString(CultureInfo.InvariantCulture);
    private static string CityKey(int cityId) => "c" + cityId.ToString(CultureInfo.InvariantCulture);
}
