namespace Highmarch.Client;

/// <summary>What a member of the alliance has sent to his outpost.</summary>
public sealed class AvaAllianceDeployment(HashObject told)
{
    public int userId = _Global.INT32(told["userId"]);
    public string displayName = _Global.GetString(told["displayName"]);
    public string avatarId = _Global.GetString(told["avatarId"]);
    public long unitNum = _Global.INT64(told["unitNum"]);
    public int knightNum = _Global.INT32(told["knightNum"]);
    public int heroNum = _Global.INT32(told["heroNum"]);
    public long might = _Global.INT64(told["might"]);
    public long power = _Global.INT64(told["power"]);
    /// <summary>The frame around the member's portrait.</summary>
    public string avatarFrame = _Global.GetString(told["avatarFrameImg"]);
}
