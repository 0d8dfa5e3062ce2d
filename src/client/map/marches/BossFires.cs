namespace Highmarch.Client;

/// <summary>The armies that have reached a monster and fire at it. The monster suffers as long as there are any.</summary>
public sealed class BossFires
{
    private const int Known = 2, Longest = 30, UnderFire = 1, Calm = 2, Front = 101;

    private readonly Dictionary<(int X, int Y, int Skin), HashSet<int>> allFireDic = [];

    public bool IsFire(int x, int y, int marchId, int fromPlayerSkinId) => allFireDic.TryGetValue((x, y, fromPlayerSkinId), out var marches) && marches.Contains(marchId);

    /// <summary>
    /// Whether an army that has arrived goes on firing. It is asked for every few seconds; once its state has changed it is told anew
    /// as another march. Who looks elsewhere meanwhile never hears that it goes home: so no army fires for long.
    /// </summary>
    internal bool CheckFire(MapMoveAnim army, PBMsgMarchInfo? march, long now, Action<PBMsgMarchInfo> again)
    {
        if (march == null || !WorldBossController.instance.isWorldBoss(march.toX, march.toY)) return Stop(army);
        if (army.FireTime + Known >= now) return true;
        if (RallyBossMarchController.instance.getMarch(army.Id) is not { } told) return Stop(army);
        if (army.Status != Constant.MarchStatus.OUTBOUND || army.End + Longest < now)
        {
            Stop(army);
            again(told);
            return false;
        }
        (army.FireTime, army.Status) = (now, told.marchStatus);
        var key = (march.toX, march.toY, march.fromPlayerSkinId);
        if (!allFireDic.TryGetValue(key, out var marches)) allFireDic[key] = marches = [];
        marches.Add(army.Id);
        return true;
    }

    /// <summary>What was told of the army last may be about another way already.</summary>
    private bool Stop(MapMoveAnim army)
    {
        foreach (var (lair, armies) in allFireDic)
        {
            if ((lair.X, lair.Y) != army.Target || !armies.Remove(army.Id)) continue;
            if (armies.Count == 0) allFireDic.Remove(lair);
            WorldBossController.instance.SetBossState(lair.X, lair.Y, 1, Calm, Random.Shared.Next(101), -1);
        }
        return false;
    }

    /// <summary>Keeps the attacked bosses burning; called in each frame.</summary>
    internal void SetBossState()
    {
        foreach (var ((x, y, skin), _) in allFireDic) WorldBossController.instance.SetBossState(x, y, 1, UnderFire, Front, skin);
    }
}
