/*
 * Builds the rows and the count of hostile marches from the seed's queue_atkinc. SynDataWithSeed
 * starts over each time, marks attacked cities in CityQueue, hands the marches to AttackFlash and
 * then notifies the menus. UpdateAtkinc changes single marches between syncs, finding them through
 * attackHash.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>Who marches against the current city, the first to arrive first.</summary>
public sealed class AttackComing : BaseQueue
{
    private readonly Dictionary<string, AttackInfo> attackHash = [];

    /// <summary>Hostile marches against the current city.</summary>
    public int attackCnt { get; private set; }

    public void SynDataWithSeed(HashObject seed)
    {
        queueList.Clear();
        attackCnt = 0;
        var (cities, elsewhere) = (CityQueue.instance, false);
        List<string> attacks = [];
        cities.ClearAttackInfo();
        foreach (var (key, march) in seed["queue_atkinc"] ?? [])
        {
            // A sender of 0 never counts as the player, so such a march stays in.
            if (_Global.INT32(march["fromPlayerId"]) is not 0 and var sender && sender == GameMain.Instance.getUserId()) continue;     // his own troops
            var (type, city) = (march["marchType"] is { } told ? _Global.INT32(told) : -1, _Global.INT32(march["toCityId"]));
            var here = city == GameMain.Instance.getCurCityId();
            // A score alone makes a march count as an attack, whatever its type; the type below
            // decides only about rows. A scored march without a type (-1) raises attackCnt but
            // gets no row.
            if (march["score"] != null)
            {
                if (here) attackCnt++;
                else elsewhere = true;
                cities.GetCity(city)?.bAttacked = true;
                attacks.Add(key);
            }
            if (type is not (MarchType.ATTACK or MarchType.COLLECT or MarchType.COLLECT_RESOURCE)) continue;
            var info = Parse(key, march, seed, type);
            if (here) addItem(info);
            else elsewhere = true;
            // Keeps the hash on the newest object, so a later UpdateAtkinc does not change a
            // discarded one.
            if (attackHash.ContainsKey(NameOf(city, key))) attackHash[NameOf(city, key)] = info;
        }
        Sort(Compare);
        cities.NotifyAttack = elsewhere;
        // After loading an empty set goes in, so neither flash nor bell starts; a later call that
        // passes these marches treats them as new.
        AttackFlash.SetAttacks(GameMain.Instance.IsComeFromLoading ? [] : attacks);
        MenuMgr.Instance?.sendNotification(Constant.Notice.ATTACKINFO, null);
    }

    private static string NameOf(int city, string key) => $"a_{city}_{key}";

    private static AttackInfo Parse(string key, HashObject march, HashObject seed, int type)
    {
        var info = new AttackInfo { marchKey = key };
        info.Read(march, seed);
        info.ReadPlace(march);
        if (type == MarchType.ATTACK) return info;
        // Must follow ReadPlace, which sets toTileName from the tile type and would overwrite
        // this.
        if (type == MarchType.COLLECT) info.toTileName = Datas.getArString("Newresource.tile_name_Nolevel");
        info.marchStatus = march["marchStatus"] is { } status ? _Global.INT32(status) : MarchStatus.OUTBOUND;
        return info;
    }

    /// <summary>
    /// True when the second arrives earlier: 500 against 300 gives true, equal times give false. An
    /// unknown arrival is long.MaxValue and so goes last.
    /// </summary>
    public static bool Compare(QueueItem first, QueueItem second) => second.endTime < first.endTime;

    /// <summary>Takes news of an attack: a known one changes, a new one is added.</summary>
    public void UpdateAtkinc(string key, HashObject march, HashObject seed)
    {
        var name = NameOf(_Global.INT32(march["toCityId"]), key);
        if (attackHash.TryGetValue(name, out var known)) known.Read(march, seed);
        else
        {
            var info = new AttackInfo { marchKey = key };
            info.Read(march, seed);
            addItem(info);
            attackHash[name] = info;
        }
    }
}
