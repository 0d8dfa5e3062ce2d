namespace Highmarch.Client;

/// <summary>A list of jobs that drops those that are due and tells its manager.</summary>
public class BaseQueue
{
    protected List<QueueItem> queueList = [];
    /// <summary>The manager who is told what happens to jobs. A queue without one has this, which does nothing.</summary>
    public BaseQueueMgr queueMgr = new();
    public int queueId;
    /// <summary>How many jobs the queue takes; below 1 there is no limit.</summary>
    public int max_num = -1;

    public void setMaxItemNum(int n) => max_num = n;

    public bool isFull => max_num >= 1 && queueList.Count >= max_num;

    public List<QueueItem> GetData() => queueList;
    public List<QueueItem> itemList => queueList;

    public QueueItem? getItemAt(int index) => index >= 0 && index < queueList.Count ? queueList[index] : null;

    public bool addItem(QueueItem qItem) => addItem(qItem, true);

    /// <summary>False when the queue is full or the job is due already. Without the flag the manager's hook decides where the job goes.</summary>
    public bool addItem(QueueItem qItem, bool ifAdd2QueueListNow)
    {
        if (isFull) return false;
        qItem.calcRemainingTime();
        if (qItem.timeRemaining <= 0)
        {
            queueMgr.queueItemRemoved(qItem, queueId);
            return false;
        }
        if (ifAdd2QueueListNow) queueList.Add(qItem);
        queueMgr.queueItemAdded(qItem, queueId);
        return true;
    }

    /// <summary>Takes a job out, found as the very object. No hook runs.</summary>
    public bool cancelItem(QueueItem qItem) => queueList.Remove(qItem);

    /// <summary>Passes one second: each job that is due is told while it is still in the list, then leaves it.</summary>
    public void updateItems()
    {
        List<QueueItem>? due = null;
        // A hook may change the list, so the jobs are counted anew and the due ones leave by themselves, not by place.
        for (var i = 0; i < queueList.Count; i++)
        {
            var item = queueList[i];
            if (item.timeRemaining >= 1) item.calcRemainingTime();
            if (item.timeRemaining >= 1 || due?.Contains(item) == true) continue;
            (due ??= []).Add(item);
            queueMgr.queueItemRemoved(item, queueId);
        }
        if (due == null) return;
        foreach (var item in due) queueList.Remove(item);
    }

    /// <summary>Brings the list into order; the comparer is true when its second job is to come first.</summary>
    public void Sort(Func<QueueItem, QueueItem, bool>? comparer)
    {
        if (comparer == null) return;
        for (var place = 0; place < queueList.Count; place++)
        {
            var best = place;
            for (var other = place; other < queueList.Count; other++)
                if (comparer(queueList[best], queueList[other])) best = other;
            (queueList[place], queueList[best]) = (queueList[best], queueList[place]);
        }
    }
}
