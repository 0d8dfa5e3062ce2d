using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The rallies of the player's alliance. The war hall shows them.</summary>
public sealed class RallyController
{
    /// <summary>The state of a rally that can be joined.</summary>
    public const int Waiting = 1;
    private const int Returning = 3, Cancelled = 4, Outbound = 1;

    private readonly OrderedDictionary<int, PBMsgRallySocket> rallyLists = [];

    public static RallyController instance => Stage.Current.One<RallyController>();

    /// <summary>A new connection changes nothing: who has missed news of a rally asks for the list.</summary>
    public void Init() { }

    public List<PBMsgRallySocket> GetRallyList() => [.. rallyLists.Values];

    /// <summary>For how many more troops the rally has room, as far as anybody has told.</summary>
    public long RoomIn(int rallyId) => rallyLists.GetValueOrDefault(rallyId) is { } rally ? RoomIn(rally) : long.MaxValue;

    /// <summary>The ruler against whom the rally goes; 0 for a camp, and for a rally of which nobody has told.</summary>
    public int EnemyOf(int rallyId) => rallyLists.GetValueOrDefault(rallyId)?.toUserId ?? 0;

    public static long RoomIn(PBMsgRallySocket rally) => rally.curSize >= rally.maxSize ? 0 : Math.Max(0, rally.maxCount - rally.curCount);

    public void getRallList() =>
        VeskNet.getRallyList(GameMain.Instance.getUserId(), Alliance.Instance.MyAllianceId(), GameMain.Instance.getCurCityId(), getRallyListOK, _ => { });

    /// <param name="quiet">The player hasn't asked for it: he may be clicking just now, so the screen isn't covered.</param>
    public void getRallyDetailedInfo(int rallyId, bool quiet = false) =>
        VeskNet.getRallyDetailedInfo(
            GameMain.Instance.getUserId(), Alliance.Instance.MyAllianceId(), GameMain.Instance.getCurCityId(), rallyId, getRallyDetailedInfoOK, _ => { }, quiet);

    public void getRallyMarchList() => VeskNet.getRallyMarchList(getRallyMarchListOK, error =>
    {
        if (error.ElementAtOrDefault(1) == VeskNet.NET_ERROR) March.Instance.AskForRallies();
    }, true);

    /// <summary>Takes over a rally's new state. A known one that has ended leaves the list; a new one stays, whatever its state.</summary>
    public void AddRally(PBMsgRallySocket rally)
    {
        if (rally.rallyStatus is Returning or Cancelled && rallyLists.Remove(rally.rallyId))
            MenuMgr.Instance?.sendNotification(Constant.Action.RALLY_DATA_REMOVE, rally.rallyId);
        else rallyLists[rally.rallyId] = rally;
    }

    /// <summary>The player has left his alliance, or was put out: its rallies are none of his, and his armies turn back.</summary>
    public void OnLeaveAlliance()
    {
        int[] all = [.. rallyLists.Keys];
        rallyLists.Clear();
        foreach (var rally in all) MenuMgr.Instance?.sendNotification(Constant.Action.RALLY_DATA_REMOVE, rally);
        March.Instance.AskForRallies();
    }

    public void OnRallySocketMsgReceive(byte[]? bytes)
    {
        if (bytes == null)
        {
            _GlobalLog.LogWarning("RallyController.OnRallySocketMsgReceive recive a empty packet!");
            return;
        }
        var rally = _Global.DeserializePBMsgFromBytes<PBMsgRallySocket>(bytes);
        AddRally(rally);
        if (rally.rallyStatus != Returning) MenuMgr.Instance?.sendNotification(Constant.Action.RALLY_DATA_UPDATE, rally);
    }

    public void getRallyListOK(HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        rallyLists.Clear();
        foreach (var rally in _Global.GetObjectValues(reply["rally"])) AddRally(PBMsgRallySocket.Of(rally));
        MenuMgr.Instance?.sendNotification(Constant.Action.RALLY_DATA_UPDATE, null);
    }

    /// <summary>Of a rally that has ended meanwhile nothing is told: the list may hold others that are over, too.</summary>
    public void getRallyDetailedInfoOK(HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        if (reply["rally"] is not { } told) getRallList();
        else if (rallyLists.GetValueOrDefault(_Global.INT32(told["rallyId"])) is { } rally)
            MenuMgr.Instance?.sendNotification(Constant.Action.RALLY_DETAILED_INFO_PUSH, new RallyDetailedData(rally, told));
    }

    /// <summary>The player's own rally marches go to his queues; those that are not told are over.</summary>
    public void getRallyMarchListOK(HashObject reply)
    {
        var own = new List<PBMsgMarchInfo>();
        foreach (var march in _Global.GetObjectValues(reply["marches"]).Select(PBMsgMarchInfo.Of))
            if (MarchListHandler.IsMyMarch(march.fromPlayerId))
            {
                changeRallyMarchItem(march);
                own.Add(march);
            }
            else if (march.marchStatus != Outbound) RallyBossMarchController.instance.AddMarch(march);
        if (own.Count > 0) GameMain.Instance.checkMySelfRallyMarchIsReturn(own);
    }

    public void changeRallyMarchItem(PBMsgMarchInfo march) => GameMain.Instance.changeRallyMarchItem(march);
}
