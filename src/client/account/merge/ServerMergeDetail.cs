namespace Highmarch.Client;

/// <summary>The merge that concerns the player, with his accounts on the worlds that go.</summary>
public sealed class ServerMergeDetail(string targetServerName, int targetServerId, int lastChoiceServerId, long startTime, List<FromServerDetail> servers)
{
    public List<FromServerDetail> MyDetailServerList => servers;
    public string TargetServerName => targetServerName;
    public int TargetServerId => targetServerId;
    /// <summary>The world whose account he keeps; 0 while he has not chosen.</summary>
    public int LastChoiceServerId { get; set; } = lastChoiceServerId;
    public long StartTime => startTime;

    /// <summary>The account that lives on as things stand: the marked one, or the one that was chosen before. 0 for none.</summary>
    public int KeptServerId => GetSelectServerId() is not 0 and var marked ? marked : LastChoiceServerId;
    /// <summary>The gems that the player gets back for all accounts that he doesn't keep.</summary>
    public int GetTotalReturnGems() => servers.Where(server => server.serverId != KeptServerId).Sum(server => server.returnGems);
    public int GetSelectServerId() => servers.Find(server => server.bSelected)?.serverId ?? 0;
    public string GetCurServerName() => servers.Find(server => server.serverId == Datas.Instance.worldid())?.serverName ?? "";

    internal static ServerMergeDetail Of(PBMsgMergeServer.PBMsgMyMergeServerDetail told) =>
        new(told.toServerName ?? "", told.toServerId, told.lastSaveServerId, told.startTime, told.fromServerDetailList.ConvertAll(FromServerDetail.Of));
}
