using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Other players' marches on the war's map, by their ids.</summary>
public sealed class AvaMarchController
{
    private readonly Dictionary<int, PBMsgMarchInfo> marches = [];
    private readonly List<int> over = [];

    public static AvaMarchController instance => Stage.Current.One<AvaMarchController>();

    public static bool IsMyMarch(int playerId) => MarchListHandler.IsMyMarch(playerId);

    public Dictionary<int, PBMsgMarchInfo> getMarchDic() => marches;
    public PBMsgMarchInfo? getMarch(int marchId) => marches.GetValueOrDefault(marchId);

    /// <summary>Runs after each new connection of the push socket.</summary>
    public void Init(Action connected) => NewSocketNet.Instance.RegisterConnectedHandlers(connected);

    /// <summary>News of a march; the player may not want to see any.</summary>
    public void OnMarchReceive(PBMsgMarchInfo march)
    {
        if (GameMain.Instance.GetIsShowAVAMarch()) AddMarch(march);
    }

    /// <summary>Takes over a march of others; those that have ended meanwhile leave.</summary>
    public void AddMarch(PBMsgMarchInfo march)
    {
        if (IsMyMarch(march.fromPlayerId)) return;
        foreach (var (id, known) in marches)
            if (known.endTimeStamp > 0 && known.endTimeStamp < GameMain.unixtime) over.Add(id);
        foreach (var id in over) marches.Remove(id);
        over.Clear();
        marches[march.marchId] = march;
        GameMain.Instance.getMapController2()?.AddRallyAndBossMarchsInfo(march);
    }

    public void DelMarch(PBMsgMarchInfo march) => marches.Remove(march.marchId);
}
