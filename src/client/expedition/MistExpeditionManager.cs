using Highmarch.Engine;
using static Highmarch.Rules.Constant.MistExpeditionConst;

namespace Highmarch.Client;

/// <summary>
/// What the client knows of the expedition into the mist: the entrance with its tickets, and the expedition under way as the server
/// told it last. Screens read it, and hand it whatever a reply brings.
/// </summary>
public sealed partial class MistExpeditionManager
{
    public const int DEFAULT_LEADER_ID = MistRules.DefaultLeader, SLOT_ROW_COUNT = MistSlot.Floors, SLOT_IN_ROW_MAX_COUNT = MistSlot.Positions;

    private readonly List<Action?> expeditionDataUpdateCallbackList = [];
    private readonly Dictionary<string, Action> expeditionDataUpdateCallbackDic = [];
    private HashObject? expeditionEntranceData, expeditionData;

    public static MistExpeditionManager GetInstance() => Stage.Current.One<MistExpeditionManager>();
    public static void Free() => Stage.Current.Set<MistExpeditionManager>(null);

    public static int GetEventTypeCount() => (int)MistExpeditionMapSlotEventType.Battle_Boss;

    public bool IsHaveExpeditionEntranceData() => expeditionEntranceData != null;
    public bool IsHaveExpeditionData() => expeditionData != null;

    /// <summary>Whoever is here hears of all news of the expedition.</summary>
    public void AddExpeditionDataUpdateCallback(Action func)
    {
        if (!expeditionDataUpdateCallbackList.Contains(func)) expeditionDataUpdateCallbackList.Add(func);
    }

    public void RemoveExpeditionDataUpdateCallback(Action func) => expeditionDataUpdateCallbackList.Remove(func);

    /// <summary>Whoever is here is called by name. The first of a name stays.</summary>
    public void AddExpeditionDataUpdateCallbackDic(string funcName, Action func) => expeditionDataUpdateCallbackDic.TryAdd(funcName, func);
    public void RemoveExpeditionDataUpdateCallbackDic(string funcName) => expeditionDataUpdateCallbackDic.Remove(funcName);
    public void ExecuteExpeditionDataUpdateCallbackDic(string funcName) => expeditionDataUpdateCallbackDic.GetValueOrDefault(funcName)?.Invoke();

    /// <summary>Asks how things stand at the entrance.</summary>
    public void RequestMistExpeditionEntranceInfo(Action<HashObject>? okFuncCallback, Action? failed = null) => VeskNet.reqMistExpeditionEntranceInfo(reply =>
    {
        expeditionEntranceData = reply["result"];
        UpdateUnlockLeaderLst();
        okFuncCallback?.Invoke(reply);
    }, errors =>
    {
        Failed("entrance", errors);
        failed?.Invoke();
    });

    /// <summary>Fetches the expedition. Who asked is called in any case, without a reply when it failed.</summary>
    public void RequestMistExpeditionMapInfo(Action<HashObject?>? okFuncCallback) => VeskNet.reqMistExpeditionMapInfo(reply =>
    {
        HandleExpeditionInitData(reply["result"]);
        foreach (var func in expeditionDataUpdateCallbackList.ToArray()) func?.Invoke();
        okFuncCallback?.Invoke(reply);
    }, errors =>
    {
        Failed("map", errors);
        okFuncCallback?.Invoke(null);
    });

    /// <summary>After whatever has changed the expedition: fetches it, draws the map anew and closes the screen that asked.</summary>
    public void MoveOn(string? menu, Action? done = null) => RequestMistExpeditionMapInfo(_ =>
    {
        Game.Event?.Fire(this, new MistExpeditionEventArgs());
        if (menu != null) MenuMgr.Instance.PopMenu(menu);
        done?.Invoke();
    });

    /// <summary>
    /// The whole state has come anew, perhaps because an answer was lost: what waited at the point may have been taken, and then its page is over.
    /// The entrance is asked first, for who asks for an expedition when none is under way begins one.
    /// </summary>
    public void Renew()
    {
        if (expeditionData == null || GameMain.Instance.curSceneLev() != GameMain.MISTEXPEDITION_LEVEL) return;
        var before = Stands();
        RequestMistExpeditionEntranceInfo(_ =>
        {
            if (IsMistExpeditionContinue()) MoveOn(null, () =>
            {
                if (Stands() != before)
                    foreach (var page in PagesOfPoints.Where(MenuMgr.Instance.hasMenuByName)) MenuMgr.Instance.PopMenu(page);
            });
        });

        (int, bool, bool) Stands() => (GetExpeditionCurrentEventPointId(), StateOf(Here).win, StateOf(Here).reward);
    }

    private static readonly string[] PagesOfPoints = [SceneMenu_BattleEventReward, SceneMenu_ChestEvent, SceneMenu_SupplyStationEvent, SceneMenu_MerchantEvent];

    /// <summary>Takes the expedition as the reply to another request brought it.</summary>
    public void RefreshMistExpeditionMapInfo(HashObject? data) => HandleExpeditionInitData(data);

    public void HandleExpeditionInitData(HashObject? data)
    {
        if (data == null) return;
        expeditionData = data;
        TakeCounts();
        UpdateExpeditionMapData();
        UpdateLeaderID();
        UpdateRevivalCount();
        UpdateRevivalLimit();
        ReadFinds();
        UpdateTroopInfoFromRawData();
        UpdateExpeditionRouteState();
    }

    internal static void Failed(string what, object?[] errors) => _GlobalLog.Log($"Expedition, {what}: {string.Join(" | ", errors)}");

    /// <summary>A tree that is told as such or as a text that holds it. What can't be read counts as none.</summary>
    internal static HashObject? Nested(HashObject? node)
    {
        if (node == null || node.HasChildren) return node;
        if (node.Value is not string { Length: > 0 } text) return null;
        try
        {
            return JSONParse.ParseStatic(text);
        }
        catch (JSONParseError fault)
        {
            _GlobalLog.LogWarning("The expedition has a part that can't be read: " + fault.Message);
            return null;
        }
    }

    /// <summary>Counts by id, as "buffs" tells them. Entries that are no numbers are left out.</summary>
    private static Dictionary<int, int> Counts(HashObject? node)
    {
        var counts = new Dictionary<int, int>();
        foreach (var (key, value) in Nested(node) ?? [])
            if (int.TryParse(key, System.Globalization.CultureInfo.InvariantCulture, out var id)) counts[id] = (int)_Global.DOULBE64(value);
        return counts;
    }
}
