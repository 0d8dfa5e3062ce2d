namespace Highmarch.Client;

// Which events and seasons the player has looked at.
public sealed partial class Message
{
    /// <summary>What is new in the event center has not been looked at.</summary>
    public void UpdateEventCenterTabel(HashObject seed)
    {
        var told = EventIds(seed);
        if (told.Count == 0 || ReadEventCenterTable() is not { } known) return;
        told.ExceptWith(known.Values.Select(entry => entry.eventId));
        Guarded(() => dao.InsertEventCenterMessage([.. told.Select(id => new HashObject { { "eventId", (object)id } })]));
    }

    /// <summary>Forgets all events that the server no longer tells.</summary>
    public void DeleteEventerCenterById(HashObject seed)
    {
        var told = EventIds(seed);
        if (ReadEventCenterTable() is not { } known) return;
        foreach (var entry in known.Values)
            if (!told.Contains(entry.eventId)) DeleteEventCenterTable(entry.eventId);
    }

    public Dictionary<string, EventCenterTableInfo>? ReadEventCenterTable() => dao.ReadEventCenterTable();
    public void SetEventCenterRead(int eventId) => Guarded(() => dao.SetEventCenterRead([eventId]));
    public void DeleteEventCenterTable(int eventId) => Guarded(() => dao.DeleteEventCenterById(eventId));

    private static HashSet<int> EventIds(HashObject seed)
    {
        return [.. Ids("events", "eventId"), .. Ids("seasons", "seasonId")];

        IEnumerable<int> Ids(string list, string key) =>
            (seed.At("geEvent", list) ?? []).Where(entry => entry.Value.Contains(key)).Select(entry => _Global.INT32(entry.Value[key]));
    }
}
