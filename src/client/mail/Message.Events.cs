namespace Highmarch.Client;

// Which events and seasons the player has looked at.
public sealed partial class Message
{
    /// <summary>What is new in the event center has not been looked at.</summary>
    public void UpdateEventCenterTabel(HashObject seed)
    {
        var told = Ids("events", "eventId").Concat(Ids("seasons", "seasonId")).ToHashSet();
        if (told.Count == 0 || ReadEventCenterTable() is not { } known) return;
        told.ExceptWith(known.Values.Select(entry => entry.eventId));
        Guarded(() => dao.InsertEventCenterMessage([.. told.Select(id => new HashObject { { "eventId", id } })]));

        IEnumerable<int> Ids(string list, string key) => (seed.At("geEvent", list) ?? []).Where(entry => entry.Value.Contains(key)).Select(entry => _Global.INT32(entry.Value[key]));
    }

    public Dictionary<string, EventCenterTableInfo>? ReadEventCenterTable() => dao.ReadEventCenterTable();
}
