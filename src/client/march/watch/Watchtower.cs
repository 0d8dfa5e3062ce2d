/*
 * Keeps the seed and the AttackComing queue built from it, and answers questions about both for
 * the menus. init must run before the rest is of use; Update then drops arrived marches and asks
 * for news. useHide writes its result into the same seed that remainingAntiScoutingTime reads.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Sees who marches against the player, and hides the city from scouts.</summary>
public sealed class Watchtower
{
    private const long Day = 86_400;
    private const int HideGems = 5, HideBuff = 2, NewsSoon = 2;

    private HashObject seed = new();
    private AttackComing attackQueue = new();

    public static Watchtower Instance => Stage.Current.One<Watchtower>();

    public void init(HashObject sd)
    {
        (seed, attackQueue) = (sd, new());
        // The seed must be in place by now, because reading each march calls back into
        // cityIdToName, which searches it.
        attackQueue.SynDataWithSeed(seed);
    }

    private static string Here => "city" + _Global.GetString(GameMain.Instance.getCurCityId());

    /// <summary>
    /// Reads the kept seed again, so that rows and count fit the city that is current now.
    /// </summary>
    public void SynDataWithSeed() => attackQueue.SynDataWithSeed(seed);

    /// <summary>Each second. When somebody has arrived, the server tells soon what became of it.</summary>
    public void Update()
    {
        var before = attackQueue.GetData().Count;
        attackQueue.updateItems();
        // Fewer rows after the update mean an arrival; several at once still ask only once.
        // attackCnt stays as it was until the next sync.
        if (attackQueue.GetData().Count < before) GameMain.Instance.dealyCallUpdateSeed(NewsSoon);
        BuffAndAlert.Instance.updateAlert();
    }

    public List<QueueItem> GetAttackList() => attackQueue.GetData();
    public int GetAttackNumOfCurCity() => attackQueue.attackCnt;
    /// <summary>
    /// Never negative: an end of 1000 at time 1100 gives 0, as does a city that was never hidden.
    /// </summary>
    public long remainingAntiScoutingTime() => Math.Max(0, _Global.INT64(seed.At("antiscouting", Here)) - GameMain.unixtime);
    public AttackInfo? FindAttackItem(string marchKey) => GetAttackList().Find(item => ((AttackInfo)item).marchKey == marchKey) as AttackInfo;
    public void UpdateAtkinc(string marchKey, HashObject march, HashObject sd) => attackQueue.UpdateAtkinc(marchKey, march, sd);

    public string cityIdToName(int cityId)
    {
        foreach (var (_, city) in seed["cities"] ?? [])
            if (_Global.INT32(city["a0"]) == cityId) return _Global.GetString(city["a1"]);
        return "";
    }

    /// <summary>Hides the current city from all scouts for a day.</summary>
    public void useHide()
    {
        if (!Payment.IsMeant) return;
        // Taken before the request, so the reply marks the city that was hidden even if another is
        // current by then.
        var city = Here;
        VeskNet.reqUseHide([GameMain.Instance.getCurCityId()], reply =>
        {
            var end = GameMain.unixtime + Day;
            // Written into the kept seed, so the remaining time is right before the server sends a
            // new state.
            seed.Make("antiscouting", city).Value = end;
            BuffAndAlert.Instance.updateBuff(HideBuff, -1);
            Payment.Instance.SubtractGems(HideGems, !_Global.GetBoolean(reply["isWorldGem"]));
        }, null);
    }
}
