namespace Highmarch.Client;

/// <summary>The boosts of the player's alliance and things: at home, and of both sides of a war.</summary>
public sealed class PlayerBuff
{
    public RunningBuffs HomeRunningBuffs { get; } = new();
    public RunningBuffs AvaSelfRunningBuffs { get; } = new();
    public RunningBuffs AvaEnemyRunningBuffs { get; } = new();

    /// <summary>What is not told has ended.</summary>
    public void InitHomeBuffs(HashObject seed)
    {
        HomeRunningBuffs.Clear();
        foreach (var (_, told) in seed["buff"] ?? [])
            if (RunningBuffItem.IsKnown(_Global.INT32(told["id"])) && Enum.TryParse<BuffSource>(_Global.GetString(told["src"]), out var source))
                HomeRunningBuffs.Add(new(_Global.INT32(told["id"]), _Global.INT64(told["eta"]), source));
    }

    public void InitAvaSelfBuffs(List<PBMsgAvaBuffList.BuffItem> told) => Take(AvaSelfRunningBuffs, told);
    public void InitAvaEnemyBuffs(List<PBMsgAvaBuffList.BuffItem> told) => Take(AvaEnemyRunningBuffs, told);

    /// <summary>What no table knows is left out.</summary>
    private static void Take(RunningBuffs side, List<PBMsgAvaBuffList.BuffItem> told)
    {
        side.Clear();
        foreach (var buff in told)
            if (RunningBuffItem.IsKnown(buff.buffId)) side.Add(new(buff.buffId, buff.endTime, (BuffSource)buff.from));
    }

    /// <summary>The boost's own table tells where it acts.</summary>
    public void AddTimeToRunningBuff(int buffId, BuffSource source, long seconds)
    {
        var isWar = GameMain.GdsManager.GetGds<GDS_Buff>()?.GetItemById(buffId)?.SCENE == (int)BuffScene.Ava;
        (isWar ? AvaSelfRunningBuffs : HomeRunningBuffs).AddTimeToRunningBuff(buffId, source, seconds);
    }
}
