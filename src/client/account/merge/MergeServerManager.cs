using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Worlds that become one, and which of his accounts there the player keeps.</summary>
public sealed class MergeServerManager
{
    public static MergeServerManager Instance => Stage.Current.One<MergeServerManager>();
    public static MergeServerManager getInstance() => Instance;

    public List<MergerServerUnit> AllMergerServerList { get; private set; } = [];
    /// <summary>The accounts of which the player keeps one; null when he has nothing to choose.</summary>
    public ServerMergeDetail? MyServerMergeDetail { get; private set; }

    public void RequestAllServerMergeMsg() => VeskNet.RequestForGPB("mergeServerList.php", new PBMsgReqMergeServer(), OnGetAllMsgOK);

    /// <summary>Chooses the account to keep, by its world; 0 takes the choice back.</summary>
    public void RequestChoice(int serverId)
    {
        if (MyServerMergeDetail is { } mine)
            VeskNet.RequestForGPB("mergeServerSave.php", new PBMsgReqServerMergeChoice { selectedServerId = serverId, targetServerId = mine.TargetServerId }, OnChoiceOk);
    }

    public void OnGetAllMsgOK(byte[]? data)
    {
        var reply = data == null ? new() : _Global.DeserializePBMsgFromBytes<PBMsgMergeServer>(data);
        AllMergerServerList = reply.mergerServerList?.serverList.ConvertAll(MergerServerUnit.Of) ?? [];
        MyServerMergeDetail = reply.myMergeServerDetail is { } mine ? ServerMergeDetail.Of(mine) : null;
        MenuMgr.Instance?.SendNotification(Constant.MergeServer.GetAllServerMergeMsgOk, null);
    }

    /// <summary>When the merge has begun, the game must start anew.</summary>
    public void OnChoiceOk(byte[]? data)
    {
        if (data == null || MyServerMergeDetail is not { } mine) return;
        mine.LastChoiceServerId = _Global.DeserializePBMsgFromBytes<PBMsgMergeServerChoice>(data).saveServerId;
        MenuMgr.Instance?.SendNotification(Constant.MergeServer.SaveServerOK, null);
        if (GameMain.unixtime >= mine.StartTime)
            ErrorMgr.Instance.PushError("", Datas.getArString("MergeServer.Confirm_Wait"), false, Datas.getArString("FTE.Restart"), GameMain.Instance.restartGame);
    }
}
