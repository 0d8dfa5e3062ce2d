namespace Highmarch.Client;

/// <summary>Another ruler, as "PlayerProfile" is opened with: who he is, and what is known of him already.</summary>
public sealed class UserDetailInfo
{
    public const string ViewFromChat = "ChatMenu", ViewFromMail = "Mail", ViewFromOne2OneChat = "PrivateDetail", ViewFromLeaderBoard = "LeaderboardMenu";

    public string userId = "", userName = "", userLevel = "", might = "", allianceName = "", allianceDip = "", desc = "", avatar = "", badge = "";
    /// <summary>"0" for none.</summary>
    public string allianceId = "0";
    public string avatarFrame = "img0";
    public string kills = "", rank = "", bestKnight = "";
    public AllianceEmblemData? allianceEmblem;
    /// <summary>The kind of screen that he was seen on.</summary>
    public string viewFrom = "";
}
