namespace Highmarch.Client;

/// <summary>One of the player's accounts. The gems come back when he keeps another one.</summary>
public sealed record FromServerDetail(int serverId, string serverName, long might, int cityCount, int returnGems, int level)
{
    /// <summary>The player has marked this account on the screen.</summary>
    public bool bSelected;

    internal static FromServerDetail Of(PBMsgMergeServer.FromServerDetail told) =>
        new(told.serverId, told.serverName ?? "", told.might, told.cityCount, told.returnGems, told.level);
}
