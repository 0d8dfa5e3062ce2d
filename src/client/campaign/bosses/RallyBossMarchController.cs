using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Other players' marches to rallies, monsters and resources, by their ids. The map draws them.</summary>
public sealed class RallyBossMarchController
{
    private const int Room = 1000;

    private readonly Dictionary<int, PBMsgMarchInfo> MarchDic = [];

    public static RallyBossMarchController instance => Stage.Current.One<RallyBossMarchController>();

    public Dictionary<int, PBMsgMarchInfo> getMarchDic() => MarchDic;
    public PBMsgMarchInfo? getMarch(int marchId) => MarchDic.GetValueOrDefault(marchId);

    /// <summary>Takes the place of what was known of that march. The map need not draw one that is fighting already.</summary>
    public void AddMarch(PBMsgMarchInfo march)
    {
        if (MarchDic.Count > Room) Forget();
        MarchDic[march.marchId] = march;
        if (GameMain.Instance.getMapController() is not { } map) return;
        if (map.IsFire(march.fromX, march.fromY, march.marchId, march.fromPlayerSkinId)) return;
        if (!map.IsFire(march.toX, march.toY, march.marchId, march.fromPlayerSkinId)) map.AddRallyAndBossMarchsInfo(march);
    }

    /// <summary>Forgets marches that have arrived, except those that fight a monster.</summary>
    private void Forget()
    {
        foreach (var (id, march) in MarchDic)
            if (march.endTimeStamp < GameMain.unixtime && march.worldBossId == 0) MarchDic.Remove(id);
    }

    public void OnMarchReceive(PBMsgMarchInfo march) => AddMarch(march);
    public void DelMarch(PBMsgMarchInfo march) => MarchDic.Remove(march.marchId);
}
