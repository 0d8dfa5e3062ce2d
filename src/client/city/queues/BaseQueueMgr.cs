using System.Globalization;

namespace Highmarch.Client;

/// <summary>Queues by id. A kind of job derives from it and answers its hooks.</summary>
public class BaseQueueMgr
{
    protected Dictionary<string, BaseQueue> queueHash = [];
    protected List<BaseQueue> queueArray = [];
    private List<Action>? early = [];

    /// <summary>
    /// At once while the game runs. While it starts, other managers and the overlay may not be ready: what happens then
    /// waits for the first second.
    /// </summary>
    protected void WhenRunning(Action act)
    {
        if (early == null) act();
        else early.Add(act);
    }

    /// <summary>Called when a job has joined a queue.</summary>
    public virtual void queueItemAdded(QueueItem qItem, int qId) { }
    /// <summary>A job is due. It is still in its queue, unless it was due when it came.</summary>
    public virtual void queueItemRemoved(QueueItem qItem, int qId) { }
    public virtual void queueItemChanged(QueueItem qItem, int qId) { }
    public virtual BaseQueue creatQueueClass(int qId) => new();
    public virtual bool add2Queue(QueueItem qItem, int qId) => getAndCreatQueue(qId).addItem(qItem, true);

    public virtual void updateQueue()
    {
        for (var i = queueArray.Count - 1; i >= 0; i--)
            if (i < queueArray.Count) queueArray[i].updateItems();
        BeginRunning();
    }

    /// <summary>The first second has come: what has waited for it happens.</summary>
    protected void BeginRunning()
    {
        if (early is not { } waiting) return;
        early = null;
        foreach (var act in waiting) act();
    }

    public BaseQueue? getQueue(int qId) => queueHash.GetValueOrDefault(Key(qId));

    public BaseQueue getAndCreatQueue(int qId)
    {
        if (getQueue(qId) is { } queue) return queue;
        queue = creatQueueClass(qId);
        queue.queueId = qId;
        queue.queueMgr = this;
        queueHash[Key(qId)] = queue;
        queueArray.Add(queue);
        return queue;
    }

    public bool cancelQueue(QueueItem qItem, int qId) => getQueue(qId)?.cancelItem(qItem) ?? false;

    public bool isQueueFull(int qId) => getAndCreatQueue(qId).isFull;

    public QueueItem? getItemAtQueue(int itemIndex, int qId) => getQueue(qId)?.getItemAt(itemIndex);

    public BaseQueue[] GetQueueList() => [.. queueArray];

    /// <summary>Forgets all queues; no hook runs.</summary>
    public void clearAll()
    {
        queueHash = [];
        queueArray = [];
    }

    private static string Key(int qId) => "a" + qId.ToString(CultureInfo.InvariantCulture);
}
