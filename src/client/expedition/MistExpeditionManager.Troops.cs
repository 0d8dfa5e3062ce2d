using System.Globalization;
using Highmarch.Engine;
using TroopInfo = Highmarch.Client.BarracksBase.TroopInfo;

namespace Highmarch.Client;

// Who is still on his feet, and who of them goes into the next fight.
public sealed partial class MistExpeditionManager
{
    private const string ChoiceKey = "local_mist_expedition_troop_select_";

    private readonly Dictionary<int, TroopInfo> troopInfoDic = [];
    private long troopLimit;

    /// <summary>How many of each kind the player sent last. It outlives this manager.</summary>
    public static Dictionary<string, int> local_mist_expedition_troop_select_cache_data_Dict => Stage.Current.One<Choice>().Counts;

    private sealed class Choice
    {
        public Dictionary<string, int> Counts { get; } = [];
        // PERF: a slider asks for its key at each step.
        public Dictionary<int, string> Keys { get; } = [];
    }

    private static string KeyOf(int type)
    {
        var keys = Stage.Current.One<Choice>().Keys;
        if (!keys.TryGetValue(type, out var key)) keys[type] = key = ChoiceKey + type.ToString(CultureInfo.InvariantCulture);
        return key;
    }

    /// <summary>What was chosen before counts again, as far as the troops are left. A new expedition forgets it.</summary>
    public void UpdateTroopInfoFromRawData()
    {
        troopInfoDic.Clear();
        var chosen = local_mist_expedition_troop_select_cache_data_Dict;
        if (leaderID == 0) chosen.Clear();
        foreach (var (type, owned) in Counts(expeditionData?["survivedPlayerUnits"]))
        {
            var id = type.ToString(CultureInfo.InvariantCulture);
            troopInfoDic[type] = new() {
                typeId = type, owned = owned, selectNum = chosen.GetValueOrDefault(KeyOf(type)),
                troopName = Datas.getArString("unitName.u" + id), troopTexturePath = "ui_" + id };
        }
        CheckSelectNumAndUpdateLocalTroopInfo();
    }

    public void CheckSelectNumAndUpdateLocalTroopInfo()
    {
        var chosen = local_mist_expedition_troop_select_cache_data_Dict;
        chosen.Clear();
        foreach (var troop in troopInfoDic.Values)
        {
            troop.selectNum = Math.Min(troop.selectNum, troop.owned);
            if (troop.owned >= 1) chosen[KeyOf(troop.typeId)] = (int)troop.selectNum;
        }
    }

    public void UpdateTroopInfo(TroopInfo troop)
    {
        if (troopInfoDic.TryGetValue(troop.typeId, out var known))
            (known.owned, known.selectNum, known.troopName, known.troopTexturePath) = (troop.owned, troop.selectNum, troop.troopName, troop.troopTexturePath);
        else troopInfoDic[troop.typeId] = troop;
        Keep(troopInfoDic[troop.typeId]);
    }

    // PERF: a slider calls it at each step, and only its own kind changes.
    private static void Keep(TroopInfo troop)
    {
        troop.selectNum = Math.Min(troop.selectNum, troop.owned);
        if (troop.owned >= 1) local_mist_expedition_troop_select_cache_data_Dict[KeyOf(troop.typeId)] = (int)troop.selectNum;
        else local_mist_expedition_troop_select_cache_data_Dict.Remove(KeyOf(troop.typeId));
    }

    public Dictionary<int, TroopInfo> GetTroopInfoDic() => troopInfoDic;
    public List<TroopInfo> GetTroopInfoList() => [.. troopInfoDic.Values];
    public TroopInfo[] GetTroopInfoArr() => [.. troopInfoDic.Values];
    /// <summary>As lists show them: those of whom nobody is left come last.</summary>
    public TroopInfo[] GetTroopsOnTheirFeetFirst() => [.. troopInfoDic.Values.OrderBy(troop => troop.owned < 1)];
    public TroopInfo? GetTroopInfoByID(int id) => troopInfoDic.GetValueOrDefault(id);

    public long GetChooseTroopCount()
    {
        var sum = 0L;
        foreach (var troop in troopInfoDic.Values) sum += troop.selectNum;
        return sum;
    }

    public bool IsHaveTroop()
    {
        foreach (var troop in troopInfoDic.Values)
            if (troop.owned > 0) return true;
        return false;
    }

    /// <summary>How many troops may go into one fight.</summary>
    public long GetTroopTotalCount() => troopLimit;

    /// <summary>The finds that let more troops fight, each as often as it is held.</summary>
    public List<int> GetBuffTroopsIncrease() =>
        [.. finds.Where(find => BuffTable?.GetItemById(find.Key)?.EFFECTTYPE == MistRules.MoreTroops).SelectMany(find => Enumerable.Repeat(find.Key, find.Value))];
}
