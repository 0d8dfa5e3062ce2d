namespace Highmarch.Client;

/// <summary>The worlds that become one at a given time, and what that one is called.</summary>
public sealed record MergerServerUnit(string TargetServerName, long StartTime, List<FromServerMsg> FromServerList)
{
    internal static MergerServerUnit Of(PBMsgMergeServer.MergeServerUnit told) =>
        new(told.toServerName ?? "", told.startTime, told.fromServerMsgList.ConvertAll(server => new FromServerMsg(server.serverId, server.serverName ?? "")));
}

public sealed record FromServerMsg(int ServerId, string ServerName);
