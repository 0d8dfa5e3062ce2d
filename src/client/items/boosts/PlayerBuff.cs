namespace Highmarch.Client;

/// <summary>The boosts of the player's alliance and things: at home, and of both sides of a war.</summary>
public sealed class PlayerBuff
{
    public RunningBuffs HomeRunningBuffs { get; } = new();
    public RunningBuffs AvaSelfRunningBuffs { get; } = new();
    public RunningBuffs AvaEnemyRunningBuffs { get; } = new();

    /// <summary>Reads all boosts that run at home. One that is not told has ended.</summary>
    public void InitHomeBuffs(HashObject seed)
    {
        HomeRunningBuffs.Clear();
        foreach (var (_, told) in seed["buff"] ?? [])
            if (RunningBuffItem.IsKnown(_Global.INT32(told["id"])) && Enum.TryParse<BuffSource>(_Global.GetString(told["src"]), out var source))
                HomeRunningBuffs.Add(new(_Global.INT32(told["id"]), _Global.INT64(told["eta"]), source));
    }

    /// <summary>By how much a skill of the alliance raises each step that its tiles give, as a ratio; and the enemy's.</summary>
    public float mySkill24BuffsValue { get; private set; }
    public float emptySkill24BuffsValue { get; private set; }

    public void InitAvaSelfBuffs(List<PBMsgAvaBuffList.BuffItem> told) => mySkill24BuffsValue = Take(AvaSelfRunningBuffs, told);
    public void InitAvaEnemyBuffs(List<PBMsgAvaBuffList.BuffItem> told) => emptySkill24BuffsValue = Take(AvaEnemyRunningBuffs, told);

    /// <summary>Takes over one side's boosts. One that no table knows is left out.</summary>
    private static float Take(RunningBuffs side, List<PBMsgAvaBuffList.BuffItem> told)
    {
        side.Clear();
        var ofTiles = 0f;
        foreach (var buff in told)
        {
            if (!RunningBuffItem.IsKnown(buff.buffId)) continue;
            var item = new RunningBuffItem(buff.buffId, buff.endTime, (BuffSource)buff.from);
            side.Add(item);
            if (item.ValueType == BuffValueType.Thethousand) ofTiles = item.Value / 10000f;
        }
        return ofTiles;
    }

    /// <summary>Lets a boost run longer. Its table tells whether it acts at home or in the war.</summary>
    public void AddTimeToRunningBuff(int buffId, BuffSource source, long seconds)
    {
        var isWar = GameMain.GdsManager.GetGds<GDS_Buff>()?.GetItemById(buffId)?.SCENE == (int)BuffScene.Ava;
        (isWar ? AvaSelfRunningBuffs : HomeRunningBuffs).AddTimeToRunningBuff(buffId, source, seconds);
    }
}
