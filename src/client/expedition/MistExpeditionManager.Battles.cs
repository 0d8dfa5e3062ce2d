/*
 * Tells what guards, coins and finds a fight of the expedition holds, and keeps how fights ended.
 * Coins, guards and the boss's finds come from the battle table at each call, by the row that
 * MistRules.BattleRow picks from event type and layer. Results enter through SetBattleResultData
 * and are kept by event point, a later one replacing the earlier. Previews and results leave as
 * loose records made by Record, which the finds and offers of this class use, too.
 */
using System.Globalization;

namespace Highmarch.Client;

// What a fight promises, and how it ended.
public sealed partial class MistExpeditionManager
{
    private const int Stars = 3, UsualFind = 10001;
    private static readonly int[] EliteFinds = [10002, 10003];

    /// <summary>
    /// The key is the event point id as culture-invariant text. Writer and reader must form it
    /// alike, or a stored result is not found and the default is shown.
    /// </summary>
    private readonly Dictionary<string, HashObject> battleResultData = [];

    public DataTable.ExpeditionBattle? GetExpeditionBattleGDSInfo(int id) => GameMain.GdsManager.GetGds<GDS_ExpeditionBattle>()?.GetItemById(id);

    public int GetRewardExpeditionCoinCountBySlotLayerID(int battleEventType, int layer) =>
        GetExpeditionBattleGDSInfo(MistRules.BattleRow(battleEventType, layer))?.REWARD_COIN ?? 0;
    public int GetRewardExpeditionCoinCountBySlotLayerID(MistExpeditionMapSlotEventType battleEventType, int layer) =>
        GetRewardExpeditionCoinCountBySlotLayerID((int)battleEventType, layer);
    /// <summary>
    /// Only the floor of the slot counts, as the layer: all places of one floor promise the same
    /// coins for the same type of event.
    /// </summary>
    public int GetRewardExpeditionCoinCountBySlotID(int battleEventType, string slotID) => GetRewardExpeditionCoinCountBySlotLayerID(battleEventType, MistSlot.Parse(slotID).Floor);
    public int GetRewardExpeditionCoinCountBySlotID(MistExpeditionMapSlotEventType battleEventType, string slotID) =>
        GetRewardExpeditionCoinCountBySlotID((int)battleEventType, slotID);

    /// <summary>The might of the guards. Of a kind that is named twice the first counts.</summary>
    public long GetBattleEventMightBySlotID(int battleEventType, int layer)
    {
        if (GetExpeditionBattleGDSInfo(MistRules.BattleRow(battleEventType, layer)) is not { } battle || GameMain.GdsManager.GetGds<GDS_Troop>() is not { } troops) return 0;
        var counts = new Dictionary<int, long>();
        // TryAdd passes over a repeated kind, where Add would throw. With 5 of kind 1, 3 of kind 2
        // and then 9 of kind 1, the sum takes 5 and 3.
        foreach (var kind in Cells.Pairs(battle.UNIT, ';')) counts.TryAdd(Cells.Int(kind.Key), kind.Number);
        return counts.Sum(kind => kind.Value * troops.GetTroopMight("u", kind.Key));
    }

    public long GetBattleEventMightBySlotID(MistExpeditionMapSlotEventType battleEventType, int layer) => GetBattleEventMightBySlotID((int)battleEventType, layer);

    /// <summary>What can be found there: "battleType" and "itemID".</summary>
    public List<HashObject> GetPreviewRewardItemDataListByBattleType(MistExpeditionMapSlotEventType battleType)
    {
        // Only the boss needs the table: its row is the one for layer SLOT_ROW_COUNT, and the
        // number of dragons beaten goes into the choice of items. A type that is no fight has an
        // empty preview.
        IEnumerable<int> items = battleType switch
        {
            MistExpeditionMapSlotEventType.Battle_Normal => [UsualFind],
            MistExpeditionMapSlotEventType.Battle_Elite => EliteFinds,
            MistExpeditionMapSlotEventType.Battle_Boss => MistRules.BossItems(
                GetExpeditionBattleGDSInfo(MistRules.BattleRow((int)battleType, SLOT_ROW_COUNT))?.DROP_BUFF ?? "",
                GetExpeditionRewardCount()),
            _ => [],
        };
        return [.. items.Select(item => Record(("battleType", (int)battleType), ("itemID", item)))];
    }

    public List<HashObject> GetPreviewRewardItemDataListByBattleType(int battleType) => GetPreviewRewardItemDataListByBattleType((MistExpeditionMapSlotEventType)battleType);

    public List<string> GetRewardDataListByEventPointId(int eventPointId) => expeditionRouteList.Find(point => point.pointId == eventPointId)?.rewardList ?? [];
    public string[] GetRewardDataArrayByEventPointId(int eventPointId) => [.. GetRewardDataListByEventPointId(eventPointId)];

    /// <summary>What lies in the dragon's hoard, by item.</summary>
    public Dictionary<string, int> GetBossChestRewardData() =>
        Counts(expeditionData?["bossChest"]).ToDictionary(item => item.Key.ToString(CultureInfo.InvariantCulture), item => item.Value);

    public void SetBattleResultData(int eventPointId, HashObject? data)
    {
        // Without data, an earlier result of this point stays as it is.
        if (data == null) return;
        var won = _Global.GetBoolean(data["win"]);
        var coin = data["Coin"];
        // A victory gives 3 stars and a defeat 0, with nothing between. A won fight with getCoin
        // 40 is kept as victory true, star 3, coin 40.
        battleResultData[eventPointId.ToString(CultureInfo.InvariantCulture)] = Record(
            ("victory", won), ("star", won ? Stars : 0), ("coin", _Global.INT32(coin?["getCoin"])),
            ("remain", _Global.INT32(coin?["residueCoin"])), ("consume", _Global.INT32(coin?["consumeCoin"])));
    }

    /// <summary>
    /// A stored record is handed out itself, so what a caller changes in it stays changed. A point
    /// without a result reads as a defeat without coins.
    /// </summary>
    public HashObject GetBattleResultDataByEventId(int eventPointId) =>
        battleResultData.GetValueOrDefault(eventPointId.ToString(CultureInfo.InvariantCulture)) ?? GetDefaultBattleResult();
    public static HashObject GetDefaultBattleResult() => Record(("victory", false), ("star", 0), ("coin", 0), ("remain", 0), ("consume", 0));

    /// <summary>
    /// Wraps each value in a HashObject of its own, as readers of the record expect. If a key is
    /// given twice, the later value wins.
    /// </summary>
    internal static HashObject Record(params ReadOnlySpan<(string Key, object? Value)> parts)
    {
        var record = new HashObject();
        foreach (var (key, value) in parts) record[key] = new(value);
        return record;
    }
}
