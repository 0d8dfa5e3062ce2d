namespace Highmarch.Client;

/// <summary>What has happened in the war, line by line. It survives a restart, and stays until the next war begins.</summary>
public sealed partial class AvaActivityLog(AvaManager avaEntry) : AvaModule(avaEntry)
{
    private const string stringKey = "activityLog";

    private int currentEventId;
    /// <summary>Lines that have come, by their wars: one that is not the running one yet must wait.</summary>
    private readonly Dictionary<int, List<AvaActivityLogDataItem>> waiting = [];

    public List<AvaActivityLogDataItem> Data { get; private set; } = [];
    /// <summary>The entries in which the player takes part.</summary>
    public List<AvaActivityLogDataItem> DataFilter0 { get; private set; } = [];

    public static bool IsMine(AvaActivityLogDataItem log) => log.ContainsPlayer(Datas.Instance.worldid(), Datas.Instance.tvuid());

    public override void Init()
    {
        Reset();
        (currentEventId, Data) = ReadLogsFromFile();
        DataFilter0 = Data.FindAll(IsMine);
    }

    public override void Clear() => Reset();

    public void Reset()
    {
        (Data, DataFilter0, currentEventId) = ([], [], 0);
        waiting.Clear();
    }

    public void UpdateActivityLog(List<PBMsgAVASocket.kv> data)
    {
        if (data.Find(pair => pair.key == stringKey) is not { value: { Length: > 0 } line }) return;
        AvaActivityLogDataItem log;
        try
        {
            log = new(line);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            _GlobalLog.LogWarning($"A line of the war's log can't be read: {e.Message}");
            return;
        }
        if (log.EventId < currentEventId) return;
        if (!waiting.TryGetValue(log.EventId, out var queue)) waiting[log.EventId] = queue = [];
        queue.Add(log);
    }

    public override void Update()
    {
        var war = AvaEntry.Event.GetActId();
        if (AvaEntry.Event.CurStatus is >= AvaEvent.AvaStatus.Prepare and <= AvaEvent.AvaStatus.EndFrozen && war != currentEventId)
            (currentEventId, Data, DataFilter0) = (war, [], []);
        if (!waiting.Remove(currentEventId, out var news)) return;
        Data = [.. Data.Concat(news).OrderBy(log => log.Timestamp)];
        DataFilter0 = Data.FindAll(IsMine);
        WriteLogsToFile(currentEventId, Data);
        MenuMgr.Instance?.SendNotification(Constant.AvaNotification.ActivityLogUpdated, null);
    }
}
