/*
 * Holds the map of the expedition and the points it has passed, both rebuilt from the server's
 * expedition data. UpdateExpeditionMapData and UpdateExpeditionRouteState each fill a list and,
 * beside it, a dictionary by slot for quick lookups. The last point of the sorted route is where
 * the expedition stands, and Here, the boss checks and the current slot follow from it. After
 * expeditionData changes, both updates have to run again, or the lookups answer from the old
 * state.
 */
namespace Highmarch.Client;

// The map of the expedition, and the road that it has taken.
public sealed partial class MistExpeditionManager
{
    private const int Columns = 6;

    private readonly List<DataTable.ExpeditionMap> expeditionMapConfigDataList = [];
    /// <summary>
    /// Sorted by point id after each update. The dictionary of the route shares these same objects,
    /// so a change to one is seen through both.
    /// </summary>
    private readonly List<MistExpeditionEventPointState> expeditionRouteList = [];
    // PERF: the map asks for every place of its fifteen floors at each redraw.
    private readonly Dictionary<MistSlot, MistExpeditionMapSlotEventType> types = [];
    private readonly Dictionary<MistSlot, MistExpeditionEventPointState> route = [];

    private void UpdateExpeditionMapData()
    {
        expeditionMapConfigDataList.Clear();
        types.Clear();
        foreach (var (_, point) in Nested(expeditionData?["mapDetails"]) ?? [])
        {
            var cells = _Global.GetObjectValues(point);
            // The cells are read by position, so a row with fewer than six would fail at an index
            // below. It is skipped, and cells beyond the sixth are ignored.
            if (cells.Length < Columns) continue;
            var row = new DataTable.ExpeditionMap
            {
                ID = _Global.INT32(cells[0]), RANDOMID = _Global.INT32(cells[1]), RCORD = _Global.INT32(cells[2]),
                CCORD = _Global.INT32(cells[3]), TYPE = _Global.INT32(cells[4]), DROP = _Global.GetString(cells[5]),
            };
            expeditionMapConfigDataList.Add(row);
            // The list keeps the rows of all maps sent, but the lookup only those of the current
            // one, since a slot does not say which map it belongs to. If two rows name the same
            // slot, the first gives the type.
            if (MistSlot.MapOf(row.ID) == GetCurrentMapID()) types.TryAdd(MistSlot.Of(row.ID), (MistExpeditionMapSlotEventType)row.TYPE);
        }
    }

    /// <summary>Points that are won, and the one that is chosen and not finished; the highest floor comes last.</summary>
    private void UpdateExpeditionRouteState()
    {
        expeditionRouteList.Clear();
        foreach (var (_, point) in Nested(expeditionData?["towerRoute"]) ?? [])
            expeditionRouteList.Add(new()
            {
                pointId = _Global.INT32(point["pointId"]), win = _Global.INT32(point["win"]) != 0,
                reward = _Global.INT32(point["reward"]) == 1, rewardBuffId = _Global.GetString(point["rewardBuffId"]),
                rewardList = [.. (Nested(point["rewardList"]) ?? []).Select(entry => entry.Value.Value as string ?? "")],
            });
        var underWay = _Global.INT32(expeditionData?["checkedPoint"]);
        // The point under way may be in the route already, and is then not added again. Otherwise
        // it enters with its id alone, so it counts as neither won nor rewarded.
        if (underWay != 0 && !expeditionRouteList.Exists(point => point.pointId == underWay)) expeditionRouteList.Add(new() { pointId = underWay });
        // GetExpeditionCurrentEventPointId takes the last entry, so the order decides where the
        // expedition stands. With points 3 and 1 in the route and 5 under way, the list becomes 1,
        // 3, 5 and the answer is 5.
        expeditionRouteList.Sort((one, other) => one.pointId.CompareTo(other.pointId));
        route.Clear();
        // Filled only after the point under way was added and the list sorted: IsOnRoute has to
        // know that point, too, and of two points on one slot the lower id is kept.
        foreach (var point in expeditionRouteList) route.TryAdd(point.Slot, point);
    }

    public List<DataTable.ExpeditionMap> GetCurrentMapConfigData() => expeditionMapConfigDataList;
    public int GetCurrentMapID() => _Global.INT32(expeditionData?["towerMapId"]);
    /// <summary>A fight that was begun and whose result has not been fetched, 0 for none.</summary>
    public int GetCurrentMarchID() => _Global.INT32(expeditionData?["march"]);
    public List<MistExpeditionEventPointState> GetSelectedEventPointRouteList() => expeditionRouteList;

    /// <summary>Where the expedition stands; 0 before its first point.</summary>
    public int GetExpeditionCurrentEventPointId() => expeditionRouteList.Count == 0 ? 0 : expeditionRouteList[^1].pointId;
    internal MistSlot Here => MistSlot.Of(GetExpeditionCurrentEventPointId());
    public string GetCurrentSlotID() => Here.ToString();
    public int[] GetCurrentSlotPosInfo() => GetSlotPosInfo(GetCurrentSlotID());

    public static int[] GetSlotPosInfo(string slotIDStr)
    {
        var slot = MistSlot.Parse(slotIDStr);
        // Callers read this by index: floor first, then position.
        return [slot.Floor, slot.Position];
    }

    /// <summary>
    /// A new list at each call, in the order of the route and with the point under way included.
    /// </summary>
    public List<string> GetSelectedSlotList() => expeditionRouteList.ConvertAll(point => point.Slot.ToString());
    public bool IsSelectedSlotListContains(string slotId) => IsOnRoute(MistSlot.Parse(slotId));
    internal bool IsOnRoute(MistSlot slot) => route.ContainsKey(slot);

    /// <summary>A place that the expedition did not come to is neither won nor rewarded.</summary>
    public MistExpeditionEventPointState GetSelectSlotStateBySlotID(string slotID) => StateOf(MistSlot.Parse(slotID));
    /// <summary>
    /// For a place off the route the state is a fresh object that is not stored, so changes to it
    /// are lost.
    /// </summary>
    internal MistExpeditionEventPointState StateOf(MistSlot slot) => route.GetValueOrDefault(slot) ?? new();

    public bool IsBossBattle() => Here.IsBoss;
    /// <summary>The road is at its end, and the hoard lies open.</summary>
    internal bool IsBossBeaten => Here.IsBoss && StateOf(Here).win;

    /// <summary>
    /// A slot names a place without its map, so the current map's id is needed to form a point id.
    /// GetMapSlotIdByEventPointId goes the other way and drops the map.
    /// </summary>
    public int GetExpeditionCurrentEventPointIdBySlotId(string slotId) => MistSlot.Parse(slotId).PointId(GetCurrentMapID());
    public int GetCurrentMapEventPointIdBySlotId(string slotId) => GetExpeditionCurrentEventPointIdBySlotId(slotId);
    public string GetMapSlotIdByEventPointId(int eventPointId) => MistSlot.Of(eventPointId).ToString();
    public string GetMapSlotIdByEventPointId(string eventPointId) => GetMapSlotIdByEventPointId(_Global.INT32(eventPointId));
    public MistExpeditionMapSlotEventType GetCurrentMapSlotEventType(string slotID) => TypeOf(MistSlot.Parse(slotID));
    /// <summary>
    /// A slot without a row gives the enum's zero value, not an error.
    /// </summary>
    internal MistExpeditionMapSlotEventType TypeOf(MistSlot slot) => types.GetValueOrDefault(slot);

    /// <summary>
    /// Reads the client's own table for any map, while GetCurrentMapConfigData returns the rows
    /// that the server sent.
    /// </summary>
    public List<DataTable.ExpeditionMap>? GetMapConfigDataByMapID(int id) => GameMain.GdsManager.GetGds<GDS_ExpeditionMap>()?.GetMapConfigDataByMapID(id);
    public Dictionary<string, IDataItem>? GetMerChantDic() => GameMain.GdsManager.GetGds<GDS_ExpeditionMerChant>()?.GetItemDictionary();
}
