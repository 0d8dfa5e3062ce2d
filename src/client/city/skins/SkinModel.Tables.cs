/*
 * Turns game data rows into the items and buffs of a skin, and time texts into Unix seconds.
 * Subclasses supply the rows, and Describe calls Items, Buffs and EndTime whenever records are
 * made. Counts come from the shared items field, so TakeItems has to run before a rebuild for new
 * counts to show.
 */
namespace Highmarch.Client;

// What the game data tell of skins, and how their times are read.
public abstract partial class SkinModel<TSkin, TItem, TBuff>
{
    protected abstract IEnumerable<SkinRow> Rows();
    protected abstract SkinRow? Row(string id);
    protected abstract IEnumerable<SkinItemRow> ItemRows(string id);

    protected static DataTable.CitySkinBuff? BuffRow(string id) => GameMain.GdsManager.GetGds<GDS_CitySkinBuff>()?.GetCitySkinData(id);

    protected List<SkinBuffData> Buffs(string skin) => Row(skin) is { Buffs: { Length: > 0 } ids } ? [.. ids.Split('_').Select(Buff)] : [];

    /// <summary>
    /// An id without a row still gives a buff, with val 0 and isPercent false, so it adds nothing
    /// to a sum.
    /// </summary>
    private static TBuff Buff(string id) => BuffRow(id) is { } row
        ? new() { id = id, val = _Global.INT32(row.VALUE), isPercent = _Global.INT32(row.ISPERCENT) == 1 }
        : new() { id = id };

    protected List<SkinItemData> Items(string skin)
    {
        if (Row(skin) is not { Items: { Length: > 0 } ids }) return [];
        var list = ids.Split('_').Select(id => (SkinItemData)new TItem { id = _Global.INT32(id), skinid = skin }).ToList();
        // A listed item without a row keeps the empty frame and a term of 0.
        foreach (var row in ItemRows(skin))
            if (list.Find(item => item.id == row.Item) is { } item) (item.bgItem, item.validityTerm) = (row.Frame, row.Term);
        // Until the server has told of items this is null, and the counts stay 0.
        foreach (var (id, held) in items ?? [])
            if (list.Find(item => _Global.GetString(item.id) == id) is { } item) item.count = _Global.INT32(held["count"]);
        return list;
    }

    public long DateTimeChatToTicksWithFormat(object? value) => _Global.DateTimeChatToTicksWithFormat(_Global.GetString(value), "yyyy-MM-dd HH:mm:ss");

    /// <summary>Seconds since 1970; 0 for what is no time.</summary>
    public long GetSkinTimeStamp(object? value) => DateTimeChatToTicksWithFormat(value) is >= 0 and var ticks ? _Global.DateTimeTicksToUnixTimestamp(ticks) : 0;

    /// <summary>
    /// Negative once the time has passed.
    /// </summary>
    public long GetRemainTimeOfSkin(object? value) => GetSkinTimeStamp(value) - GameMain.unixtime;

    protected virtual long EndTime(object? value) => GetSkinTimeStamp(value);
}
